/*
 * Plays bookkeeping through the screens, then checks the store and the request log of the test
 * back office that launch hands over. A test seeds that back office in before, or overrides one
 * endpoint with answer, whose return value lifts the override again. An entry is tied to a sale by
 * its flowId, which goes from the route query of the search screen into the body that the outbound
 * form posts.
 */
import { expect, test } from 'vitest'
import { userEvent } from 'vitest/browser'
import { topScreen } from '@/framework/stack'
import { launch, screen } from './launch'

const route = '/pages-store/start/order-detail/index'

test('a sale that was only written down gets its machine, and a mistake goes', async () => {
  const { backOffice } = await launch({ as: 'administrator', open: route })
  const entry = (text: string) => screen.getByRole('article').filter({ hasText: text })
  await expect.element(entry('快递费').getByText('￥68.50', { exact: true })).toBeVisible()
  await entry('老客户拿走一台').getByText('机器出库').click()
  await userEvent.type(screen.getByPlaceholder('请输入IMEI(任意4位)'), '2345{Enter}')
  await screen.getByText('出库', { exact: true }).first().click()
  await expect.element(screen.getByLabelText('销售金额')).toHaveValue('2560')
  await screen.getByText('确认出库').click()
  await screen.getByText('返回', { exact: true }).click()
  // The sale has written its machine into entry 2, so the card is now looked up by that machine's
  // product name instead of its earlier text.
  const { machineId } = backOffice.store.bookkeeping.get(2)
  await expect.element(entry(backOffice.store.machines.get(machineId).productName).getByText('￥2,560.00')).toBeVisible()

  await entry('快递费').getByText('删除').click()
  await screen.getByText('确定', { exact: true }).click()
  await expect.element(screen.getByText('操作成功')).toBeVisible()
  await expect.element(entry('快递费')).not.toBeInTheDocument()
})

// The last two columns are what the second sale starts from: the amount in its form and the flowId
// it posts. With 'told' and 'lost' the first sale is stored, so the next form is blank; with
// 'refused' both 2560 and '2' carry over.
test.each([
  ['has nothing to do with the next sale once it has its machine', 'told', '', undefined],
  ['has nothing to do with the next sale once it has its machine', 'lost', '', undefined],
  ['still waits for its machine where a colleague has sold that one', 'refused', '2560', '2'],
])('an entry %s: the answer is %s', async (_, answer, amount, flowId) => {
  const { backOffice } = await launch({ as: 'administrator', open: '/pages-store/library/search/index', query: { searchValue: '3567', flowId: 2, accountsAmount: '2560' } })
  await screen.getByRole('article').first().getByRole('heading').click()
  await expect.element(screen.getByText('入库信息')).toBeVisible()
  await screen.getByRole('button', { name: '出库', exact: true }).click()
  await expect.element(screen.getByLabelText('销售金额')).toHaveValue('2560')
  // The status changes after the form has opened, so the refusal comes only with the confirmation.
  if (answer === 'refused')
    backOffice.store.machines.update(topScreen()!.query.machineId as string, { machineStatus: 3 })
  // usual() stores the sale before the throw loses its reply: the app sees a failure where the
  // back office has a sale. In the other cases found is false.
  const found = answer === 'lost' && backOffice.answer('POST', '/erp/sell/outboundMachine', async (usual) => {
    await usual()
    throw new Error('Connection lost')
  })
  await screen.getByText('确认出库').click()
  if (answer !== 'refused')
    await screen.getByText(answer === 'lost' ? '知道了' : '返回', { exact: true }).click()
  await expect.poll(() => topScreen()!.route).toBe('/pages-store/library/search/index')
  if (found)
    found()

  await screen.getByRole('article').first().getByText('出库', { exact: true }).click()
  await expect.element(screen.getByLabelText('销售金额')).toHaveValue(amount)
  await screen.getByLabelText('销售金额').fill('2600')
  await screen.getByText('确认出库').click()
  await expect.element(screen.getByText('售出出库成功')).toBeVisible()
  // The route query held the number 2, but the body carries it as text.
  expect(backOffice.requests.filter(({ path }) => path.includes('/erp/sell/outbound')).map(({ body }) => (body as { flowId?: string }).flowId)).toEqual(['2', flowId])
})

test('days without a date all show, and a month without sums comes to nothing', async () => {
  const entry = { accountsTypeName: '进货', accountsAmount: 850, reType: '2' }
  await launch({ as: 'administrator', open: route, before(backOffice) {
    // Two days without a date, with one entry each. The flowIds differ, so these are two entries
    // of the same amount, and 850 must show twice.
    backOffice.answer('GET', '/erp/purchase/getMonthAccountsDetail', { code: 200, data: [{ machineDataList: [{ ...entry, flowId: 1 }] }, { machineDataList: [{ ...entry, flowId: 2 }] }] })
    backOffice.answer('GET', '/erp/purchase/getThisMonthAccounts', { code: 200, data: null })
  } })
  await expect.poll(() => screen.getByText('-￥850.00').elements()).toHaveLength(2)
  await expect.element(screen.getByText('补型号').first()).toBeVisible()
  await expect.poll(() => screen.getByText('0.00', { exact: true }).elements()).toHaveLength(2)
})

test.each([
  ['a clerk', 'clerk', undefined],
  ['whoever is refused without a word', 'administrator', { code: 500 }],
] as const)('%s is told that the books are closed', async (_, as, refusal) => {
  // The clerk gets the back office's own answer. The other refusal has no msg, so the app must
  // find its own words for it.
  await launch({ as, open: route, before: backOffice => void (refusal && backOffice.answer('GET', '/erp/purchase/getMonthAccountsDetail', refusal)) })
  await expect.element(screen.getByText('暂无权限').last()).toBeVisible()
  await screen.getByText('返回', { exact: true }).click()
  await expect.element(screen.getByText('记账明细')).not.toBeInTheDocument()
})
