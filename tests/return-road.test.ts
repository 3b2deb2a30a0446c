/*
 * Follows one machine through its whole life in a single session: corrected, offered, sold,
 * returned, deleted, and finally seen by a clerk. Every step relies on what the step before has
 * stored, so the order can't be changed. The same records are visited from several screens, and
 * the test checks after each return that the screen shows the new state. Both accounts sign in by
 * hand and share one back office, which lets the clerk meet what the administrator left behind.
 */
import { expect, test } from 'vitest'
import { userEvent } from 'vitest/browser'
import { relaunch } from '@/framework'
import { topScreen, userBack } from '@/framework/stack'
import { giveFiles } from './files'
import { fieldOf, launch, screen, shown, signInByHand, told } from './launch'
import { connected } from './printer'

const tap = (name: string) => screen.getByRole('button', { name, exact: true }).first().click()
const search = (text: string) => userEvent.fill(screen.getByRole('searchbox'), text).then(() => userEvent.keyboard('{Enter}'))
/**
 * A locator, not an element: it searches the current screen at each use, so one constant serves
 * all screens. Where several cards are expected, first() or last() must choose.
 */
const card = screen.getByRole('article')

/** Back to the screen at this route, as a person goes. */
async function goBackTo(route: string) {
  // Compares ids for each step, because the same route can lie on the stack twice. Waiting for the
  // top to change keeps one tap from being counted as two steps. If the route is not below, the
  // wait fails at the bottom of the stack.
  while (topScreen()!.route !== route) {
    const { id } = topScreen()!
    userBack('arrow')
    await expect.poll(() => topScreen()!.id).not.toBe(id)
  }
}

test('a machine is corrected, offered, sold, taken back at its new cost and deleted; the clerk learns no cost and takes nothing back', async () => {
  const { backOffice } = await launch()
  const printer = await connected()
  await signInByHand('administrator')

  await tap('库存')
  await screen.getByText('IMEI查询').click()
  // These four digits stand in the middle of the number 356789104512345, so the search is not
  // bound to its end.
  await search('4512')
  await card.getByRole('heading').click()
  await tap('粉色')
  giveFiles(new File(['content'], 'picked', { type: 'image/png' }))
  await screen.getByLabelText('添加').click()
  await screen.getByText('相册选照片').click()
  await shown('照片/视频（3/12）')
  await screen.getByText('修改', { exact: true }).click()
  await shown('选择门店')
  await fieldOf('零售价').fill('2666')
  await tap('保存')
  await told('修改成功')
  await expect.poll(() => topScreen()!.route).toBe('/pages-store/library/edit-entry-lib/index')
  await shown('￥2666')
  // Agrees with the 3/12 shown before saving, now in the store.
  expect(backOffice.store.machines.get(1).imageList).toHaveLength(3)
  await goBackTo('/pages-store/library/search/index')
  // The search result was loaded before the correction, so the new price shows that it is brought
  // up to date on return.
  await expect.element(card).toMatchTextContent('零售:￥2666')
  await expect.element(card).toMatchTextContent('128G 粉色')

  await tap('上架小店')
  await tap('确认')
  await told('上架成功')
  await expect.element(card).toMatchTextContent('下架小店')
  await tap('打印')
  await told('打印成功')
  // One tap must give exactly one label.
  expect(printer.labels).toHaveLength(1)
  await tap('出库')
  await screen.getByLabelText('销售金额').fill('2600')
  await screen.getByText('未结清', { exact: true }).last().click()
  await tap('确认出库')
  await shown('出库成功！')
  await screen.getByText('返回', { exact: true }).click()

  await tap('首页')
  await screen.getByText('请输入IMEI(可查在库或已销售)').click()
  await expect.poll(() => topScreen()!.route).toBe('/pages-store/mall/search/index')
  await search('4512')
  await expect.element(card).toMatchTextContent('出未结清')
  await card.getByRole('heading').click()
  await shown('已出库')
  await tap('修改')
  await shown('是否结清')
  await screen.getByText('已结清', { exact: true }).last().click()
  await tap('保存')
  await told('修改成功')
  await tap('退货入库')
  await screen.getByLabelText('退给顾客金额').fill('2500')
  // Sold for 2600 and 2500 paid back leaves 100 with the shop.
  await shown('赚100元')
  await tap('确认')
  // The cost is proposed, not typed: the machine comes back into stock at 2080, and the card
  // repeats this below.
  await expect.element(screen.getByLabelText('入库成本')).toHaveValue('2080.00')
  await tap('确认入库')
  await told('保存成功')
  await shown('已退货')
  await shown('￥2500')

  await goBackTo('/pages-store/mall/search/index')
  // The one machine now has two cards, first the new entry in stock, last the sale that was
  // returned.
  await expect.element(card.first()).toMatchTextContent('成本:￥2080')
  await expect.element(card.last()).toMatchTextContent('已退货')
  await card.first().getByRole('heading').click()
  await screen.getByText('查看退货记录').click()
  await shown('退货信息')
  await goBackTo('/pages-store/library/edit-entry-lib/index')
  await screen.getByText('删除', { exact: true }).click()
  await tap('确认')
  await told('已从库存中删除')
  // With the entry in stock deleted a single card remains, and the record of the returned sale
  // outlives it.
  await expect.element(card).toMatchTextContent('已退货')
  await goBackTo('/pages/mall/index/index')
  await tap('库存')
  await screen.getByLabelText('删除记录').click()
  await expect.element(card.first()).toMatchTextContent('IMEI：356789104512345')
  await expect.element(card.first()).toMatchTextContent('人：陈志强')

  await relaunch('/pages/common/login/index')
  await signInByHand('clerk')
  await tap('首页')
  await screen.getByText('请输入IMEI(可查在库或已销售)').click()
  await expect.poll(() => topScreen()!.route).toBe('/pages-store/mall/search/index')
  // Status 3 is sold, and ownerId 2 makes it one of the clerk's own, so the clerk can find it and
  // only the cost is hidden.
  await search(backOffice.store.machines.get({ machineStatus: 3, ownerId: 2 }).imeiNoFirst)
  await expect.element(card.first()).toMatchTextContent('总成本:￥***')
  await tap('退货入库')
  await told('当前账号暂无权限')
})
