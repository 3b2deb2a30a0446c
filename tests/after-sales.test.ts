/*
 * Follows returned machines through the after-sales lists of stores and companies. The first test
 * runs the same steps for both sides: it looks at the parcel, confirms a receipt, and meets a case
 * that a colleague has settled in the meantime. The second works on the store's list alone and
 * reads the recorded requests to see which order, days and search text reach the back office.
 */
import type { BackOffice } from '#back-office/index'
import type { Account } from './launch'
import dayjs from 'dayjs'
import { expect, test } from 'vitest'
import { topScreen, userBack } from '@/framework/stack'
import { colleague, launch, screen, shown, told } from './launch'

const storeScreen = '/pages-store/tongshou/after-sales/index'
const companyScreen = '/pages-company/tongshou/after-sales/index'
const cards = () => screen.getByRole('article')
/**
 * Several cards carry buttons of the same name; the first one is tapped.
 */
const tap = (name: string) => screen.getByRole('button', { name, exact: true }).first().click()
/**
 * The bodies of the list requests in the order they were sent, so the last one belongs to the
 * latest change.
 */
const asked = ({ requests }: BackOffice) => requests.filter(({ path }) => path.endsWith('/getAppAfterSalesOrdersList')).map(({ body }) => body as any)

test.each<[as: Account, route: typeof storeScreen | typeof companyScreen]>([
  ['administrator', storeScreen],
  ['company', companyScreen],
])('the %s follows a machine that was sent back, and confirms its receipt', async (as, route) => {
  // Type 4 opens the list on the machines that are waiting to be received.
  const { backOffice } = await launch({ as, open: route, query: { type: 4 } })
  await expect.element(screen.getByRole('radio', { checked: true })).toHaveTextContent('待收货(2)')
  const damaged = cards().filter({ hasText: '售后原因' })
  await expect.element(damaged).toMatchTextContent('屏幕有一条细划痕')
  // The other one has neither reason nor parcel, but can be received.
  const silent = cards().filter({ hasNotText: '售后原因' })
  await expect.element(silent.getByRole('button', { name: '确认收货' })).toBeVisible()
  await expect.element(silent.getByRole('button', { name: '查看物流' })).not.toBeInTheDocument()

  await tap('查看物流')
  await shown(/已收取快件/)
  await userBack('system')

  await damaged.getByRole('button', { name: '确认收货' }).click()
  await shown('确认收货？')
  await tap('确认')
  await told('操作成功')
  await expect.element(screen.getByRole('radio', { checked: true })).toHaveTextContent('待收货(1)')

  // A colleague is faster with the second one.
  await tap('确认收货')
  // With the first case received, this is the only one of the tenant left in status 4. The account
  // decides whose tables are searched.
  const { id } = backOffice[as === 'company' ? 'company' : 'store'].orderReturns.find({ tenantId: 1, saleAfterStatus: 4 })!
  // Has to happen between opening the dialog and confirming it: the screen still offers a step
  // that the back office no longer allows.
  await colleague(backOffice, as)(`/erp/centerOrderAfterSales/manualDeliverySigning?id=${id}`)
  await tap('确认')
  await told('状态已变化，请刷新后重试')
  await shown('暂无数据')

  await screen.getByRole('radio', { name: /已签收/ }).click()
  await expect.poll(() => cards().elements()).toHaveLength(3)
  await cards().first().getByText(/售价/).click()
  // The end of the route is the same for stores and companies.
  await expect.poll(() => topScreen()!.route).toMatch(/tongshou\/quality\/index$/)
  expect(topScreen()!.query).toHaveProperty('platProductId')
})

test('cases are found by numbers and days, and turned round', async () => {
  const { backOffice } = await launch({ as: 'administrator', open: storeScreen })
  await shown('平台正在实物审核中，请耐心等待')
  // The array has one element, so this also proves that opening the screen asks for the list once.
  expect(asked(backOffice)).toMatchObject([{ saleAfterStatus: 1, imei: '', orderNo: '', afterSalesStartTime: null, isAsc: 'desc', orderByColumn: 'coas.create_time' }])

  // The list starts with "desc"; three taps lead through no order and "asc" back to it.
  for (const isAsc of ['', 'asc', 'desc']) {
    await screen.getByRole('button', { name: /最新售后在上/ }).click()
    await expect.poll(() => asked(backOffice).at(-1).isAsc).toBe(isAsc)
  }
  await tap('售后时间')
  await tap('确认')
  await told('请选择日期')
  await screen.getByText('昨日', { exact: true }).click()
  await tap('确认')
  await expect.poll(() => asked(backOffice).at(-1).afterSalesStartTime).toMatch(/^\d{4}/)
  const { afterSalesStartTime, afterSalesEndTime } = asked(backOffice).at(-1)
  // Yesterday is a range of one day, with the same date at both ends.
  expect(afterSalesEndTime).toBe(afterSalesStartTime)
  // The button now bears the chosen range as its name, and tapping it removes the filter.
  await tap(`${afterSalesStartTime}-${afterSalesEndTime}`)
  await expect.poll(() => asked(backOffice).at(-1).afterSalesStartTime).toBe(null)

  const field = screen.getByPlaceholder('请输入订单编号')
  await field.fill('nothing')
  // Typing alone doesn't search. The list changes when the form is submitted.
  await expect.poll(() => cards().elements()).toHaveLength(1)
  ;(field.element() as HTMLInputElement).form!.requestSubmit()
  await shown('暂无数据')

  await tap('售后时间')
  await tap('上月')
  await tap('确认')
  // Day 0 of a month is the last day of the one before: on 15 May this gives 30 April.
  await expect.poll(() => asked(backOffice).at(-1).afterSalesEndTime).toBe(dayjs().date(0).format('YYYY-MM-DD'))
})
