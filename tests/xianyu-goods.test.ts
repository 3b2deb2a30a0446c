/*
 * Walks through the lists of goods on Xianyu, for a shop and for a company, and follows goods as
 * they are taken off, published again or deleted. The cards, the detail behind a card's heading
 * and the questions before an action are used like a dealer would, and the rows of the back office
 * show the outcome. A status change moves goods from one list to another, so tests wait for the
 * list before they touch the next card.
 */
import { expect, test } from 'vitest'
import { topScreen } from '@/framework/stack'
import { launch, screen, shown, told } from './launch'

/**
 * The last match is the button of the question or screen that came up latest.
 */
const tap = (name: string | RegExp) => screen.getByRole('button', { name }).last().click()
/**
 * A locator, looked up anew at each use: after the list has changed it means the new first card.
 */
const card = screen.getByRole('article').first()

test('goods are taken off, and a shop whose authorisation has ended can\'t have them back', async () => {
  const { backOffice } = await launch({ as: 'administrator', open: '/pages-store/xianyu/goods-order/index', query: { type: 2 } })
  await screen.getByRole('radio', { name: '华强数码闲置' }).click()
  await expect.poll(() => screen.getByRole('article').elements().length).toBe(1)
  // An exact comparison: the figures are asked for the chosen shop, and for nothing besides the
  // page.
  expect(backOffice.requests.findLast(({ path }) => path.endsWith('getProductHeadStatistics'))!.query).toEqual({ xyStroreId: '2', pageNum: '1', pageSize: '10' })
  await card.getByText('下架').click()
  await shown('确认下架该机器？下架后，可在【手动下架】查看')
  await tap('确认')
  await shown('暂无物品')
  await screen.getByRole('radio', { name: '手动下架' }).click()

  await card.getByRole('heading').click()
  await shown('商品标题')
  await tap('发布')
  await shown('确认重新发布该机器？')
  await tap('确认')
  await shown('闲鱼账号授权已过期')
  // Once is enough.
  expect(screen.getByRole('alert').query()).toBeNull()
  // The refused release leaves the goods among those taken off, with their shop.
  expect(backOffice.store.xianyuGoods.filter({ productStatus: 4 }).at(-1)!.xyStroreIdList).toEqual([2])
  await tap('重新授权')
  await expect.element(screen.getByRole('radio', { checked: true })).toHaveTextContent('闲鱼C2C')
})

test('a draft says what it lacks; it is published or deleted from its detail', async () => {
  const { backOffice } = await launch({ as: 'administrator', open: '/pages-store/xianyu/goods-order/index', before: ({ store }) => void (store.xianyuGoods.filter({ productStatus: 1 }).at(-1)!.title = '') })
  // The list runs from the last row to the first, so drafts[0] is the one whose title was emptied
  // and also the first card.
  const drafts = backOffice.store.xianyuGoods.filter({ productStatus: 1 }).toReversed()
  await expect.element(card).toMatchTextContent('请完善：标题')
  await card.getByRole('heading').click()
  await shown('未编辑标题')
  // The detail offers publishing even so; what is lacking is said after the question has been
  // confirmed.
  await tap('发布')
  await tap('确认')
  await told('请完善：标题')
  await tap('删除')
  await tap('确认')
  await told('删除成功')
  await expect.poll(() => topScreen()!.route).toContain('index')
  await expect.poll(() => screen.getByRole('article').elements().length).toBe(drafts.length - 1)
  // Deleting keeps the row and marks it with status 5 and a remark; it merely leaves the list.
  expect(drafts[0]).toMatchObject({ productStatus: 5, remark: '商家删除' })
})

test('a company chooses the platforms before it publishes, and doesn\'t edit', async () => {
  const { backOffice } = await launch({ as: 'company', open: '/pages-company/xianyu/goods-order/index' })
  const { machineId } = backOffice.company.xianyuGoods.get({ tenantId: 1, productStatus: 1 })
  // Wait for the cards, or the two checks for missing texts would pass on an empty page.
  await shown('发布')
  await expect.element(screen.getByText('编辑')).not.toBeInTheDocument()
  await expect.element(screen.getByText('毛利：')).not.toBeInTheDocument()
  await card.getByText('发布').click()
  // Publishing leads to the choice of platforms. The machine's number arrives there as text.
  await expect.poll(() => topScreen()).toMatchObject({ route: '/pages-company/tongshou/index/index', query: { orderId: String(machineId), type: 'release' } })
})
