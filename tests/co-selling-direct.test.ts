/*
 * Checks direct co-selling on Xianyu for a company: what is sent when machines are released, and
 * what is shown to someone without the right to use it. Machines and replies are prepared in
 * before, ahead of the first screen, and the requests recorded by the back office prove what was
 * or was not sent.
 */
import { expect, test } from 'vitest'
import { userEvent } from 'vitest/browser'
import { open as goTo } from '@/framework'
import { launch, screen, shown, told } from './launch'

const open = '/pages-company/tongshou/index/index'
const tap = (name: string) => screen.getByRole('button', { name, exact: true }).click()

test('without a linked shop nothing goes to Xianyu; a price that was loaded with cents is corrected, not cut', async () => {
  const { backOffice } = await launch({ as: 'company', open, query: { orderId: 9002, type: 'release' }, before: ({ company }) => company.machines.update(9002, { retailAmount: 12599.5 }) })
  const releases = () => backOffice.requests.filter(({ path }) => path === '/erp/xy/product/productRelease')
  // An empty list means no shop is linked; link() later restores the usual one.
  const link = backOffice.answer('GET', '/erp/xy/store/getStoreList', { code: 200, data: [] })
  await tap('同售发布')
  await told('请完善闲鱼信息')
  expect(releases()).toEqual([])

  link()
  await screen.getByText('闲鱼', { exact: true }).click()
  const price = screen.getByPlaceholder('0.00').first()
  await expect.element(price).toHaveValue('12599.5')
  await price.click()
  // Three backspaces turn 12599.5 into 1259, and the 8 makes it 12598.
  await userEvent.keyboard('{End}{Backspace}{Backspace}{Backspace}8{Enter}')
  await expect.element(price).toHaveValue('12598')
  await tap('保存')
  await tap('同售发布')
  await told('同售成功')
  expect(releases()).toMatchObject([{ body: { priceAmount: '12598' } }])
})

test('who may not use Xianyu takes nothing off there, and reads why', async () => {
  const { backOffice } = await launch({
    as: 'company',
    open: '/pages-company/library/index/index',
    before({ answer, company }) {
      company.machines.update(9001, { publishPlatforms: ['闲鱼', '小店'] })
      company.machines.update(9002, { publishPlatforms: ['闲鱼'] })
      answer('GET', '/erp/xy/store/getStoreStatistics', { code: 200, authStatus: 1 })
      answer('GET', '/erp/xy/store/getAuthByOrderId', { code: 200, data: { code: 200, data: { status: 2, xyProductId: 1 } } })
    },
  })
  // Finds the machine's card by its IMEI, then the button inside it.
  const takeOff = (orderId: number) => screen.getByRole('article').filter({ hasText: backOffice.company.machines.get(orderId).imeiNoFirst }).getByText('下架', { exact: true })
  // 9001 is also published on 小店, so something remains to be taken off; 9002 is only on 闲鱼.
  await expect.element(takeOff(9001)).toBeVisible()
  await expect.element(takeOff(9002)).not.toBeInTheDocument()

  await goTo(open, { orderId: 9002, type: 'remove' })
  await shown('账号暂无闲鱼权限，请联系管理员给予权限')
  // Saying that nothing is co-sold would hide the real reason, the missing right.
  await expect.element(screen.getByText('还没同售到任何平台哦~')).not.toBeInTheDocument()
})
