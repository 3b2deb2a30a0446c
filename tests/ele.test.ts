/*
 * Tests the goods list of a shop and the counts that lead to it: delisting, relisting at a new
 * price, hidden costs, and filters. Small helpers tap buttons, choose radios and find a product's
 * card, while lastQuery shows what the list last asked the back office for. Where a test needs a
 * certain cost or a sale made elsewhere, it changes the store behind the screen's back and then
 * watches how the screen copes.
 */
import type { BackOffice } from '#back-office/index'
import { expect, test } from 'vitest'
import { topScreen } from '@/framework/stack'
import { standIn } from '@/platform/stand-in'
import { colleague, launch, screen, shown, told } from './launch'

const goodsList = '/pages-store/tongshou/elm-goods-list/index'
/**
 * Cards repeat the same button names, so a tap meant for one product has to pass its card as the
 * scope; otherwise the first match on the screen is hit.
 */
const tap = (name: string | RegExp, within: Pick<typeof screen, 'getByRole'> = screen) => within.getByRole('button', { name }).first().click()
const choose = (name: string) => screen.getByRole('radio', { name }).click()
const card = (text: string) => screen.getByRole('article').filter({ hasText: text })
/**
 * Looks at the requests made so far, so it has to be polled after a tap. It throws while no
 * product list has been asked for.
 */
const lastQuery = ({ requests }: BackOffice) => requests.filter(({ path }) => path.endsWith('/getProductList')).at(-1)!.query

test('a shop without a name can be chosen, and its counts lead to its goods', async () => {
  await launch({ as: 'administrator', open: '/pages-store/tongshou/index/index', query: { tabIndex: 2 } })
  await expect.element(screen.getByRole('button', { name: /已上架$/ })).toHaveTextContent('14已上架')
  await choose('无')
  await shown('志强数码（番禺店）')
  await expect.element(screen.getByRole('button', { name: /已上架$/ })).toHaveTextContent('3已上架')
  await tap(/已下架$/)
  // Query values reach a screen as text, hence '32' and not 32.
  await expect.poll(() => topScreen()!.query).toEqual({ tabsIndex: '3', shopId: '32' })
  await shown('暂无数据')
})

test('a machine is taken off, and listed again at another price', async () => {
  const { backOffice } = await launch({ as: 'administrator', open: goodsList, query: { tabsIndex: '1', shopId: 31 } })
  const machine = backOffice.store.machines.find({ productName: 'Mate 60 Pro' })!
  // Fixes the cost for the sums below: at a price of 200 the screen shows 184.00, and 184 less 150
  // leaves 34.00. The empty other costs have to count as nothing.
  Object.assign(machine, { purchaseAmount: 150, otherCostsAmount: '' })
  await tap('下架', card('Mate 60 Pro'))
  await tap('确认')
  await told('下架成功')

  await choose('已下架')
  await tap('上架', card('Mate 60 Pro'))
  const price = screen.getByLabelText('售价')
  // Empty and zero count as no price at all; 199.5 is a price, but not an acceptable one, and gets
  // its own message.
  for (const [typed, refusal] of [['', '请输入售价'], ['0', '请输入售价'], ['199.5', '请输入正确的售价']]) {
    await price.fill(typed)
    await tap('重新上架')
    await told(refusal)
  }
  await price.fill('200')
  await shown('￥184.00')
  await shown('￥34.00')
  await tap('重新上架')
  await told('上架成功')
  await expect.element(card('Mate 60 Pro')).not.toBeInTheDocument()

  await choose('已上架')
  await expect.element(card('Mate 60 Pro')).toMatchTextContent(/¥ 200.*¥ 184.00.*¥ 150.*¥ 34.00/)
})

test('what a colleague has sold meanwhile is marked, and can\'t be listed again', async () => {
  const { backOffice } = await launch({ as: 'administrator', open: goodsList, query: { tabsIndex: '1', shopId: 31 } })
  // The card has to be loaded before the store changes, or the list would arrive with the sale
  // already in it and there would be no stale button to tap.
  await card('Mate 60 Pro').findElement()
  const { machineId } = backOffice.store.machines.find({ productName: 'Mate 60 Pro' })!
  backOffice.store.machines.update(machineId, { machineStatus: 3 })
  await tap('改价', card('Mate 60 Pro'))
  await tap('确认')
  await told('商品状态已变化，请刷新后重试')
  await expect.element(card('Mate 60 Pro')).not.toBeInTheDocument()
  await choose('已下架')
  await expect.element(card('Mate 60 Pro')).toMatchTextContent('已售')
  await expect.element(card('Mate 60 Pro').getByRole('button', { name: '上架' })).not.toBeInTheDocument()
  // Hiding the button is not enough: the same listing sent straight to the back office has to be
  // refused too.
  expect(await colleague(backOffice, 'administrator')(`/erp/ele/product/listing?machineId=${machineId}&price=200`)).toMatchObject({ code: 500 })
})

test('whoever may not see costs sees no profit either', async () => {
  await launch({ as: 'clerk', open: goodsList, query: { tabsIndex: '1', shopId: 31 } })
  await expect.element(card('Mate 60 Pro')).toMatchTextContent(/总成本 ¥ \*{3}预估毛利 ¥ \*{3}/)
  await tap('改价', card('Mate 60 Pro'))
  await expect.poll(() => screen.getByText('￥***').elements()).toHaveLength(2)
})

test('filters stay when the status changes, and the days are those of the new one', async () => {
  const { backOffice } = await launch({ as: 'administrator', open: goodsList, query: { tabsIndex: '1', shopId: 31 } })
  await tap('型号')
  // Typed in lower case and without spaces, it still has to find the spaced name. The exact match
  // below keeps longer model names out.
  await screen.getByPlaceholder('请输入型号(模糊搜索)').fill('iphone13pro')
  await screen.getByRole('checkbox', { name: 'iPhone 13 Pro', exact: true }).click()
  await tap('上架时间')
  await expect.element(screen.getByPlaceholder('请输入型号(模糊搜索)')).not.toBeInTheDocument()
  await tap('确认')
  await told('请选择日期')
  await screen.getByText('本月', { exact: true }).click()
  await tap('确认')
  await tap('IMEI')
  // Set before the tap, since this is what the scan gives back.
  standIn.scanResult = '356789104553773'
  await tap('扫码')
  await shown('IMEI: 356789104553773')
  await expect.poll(() => screen.getByRole('article').elements()).toHaveLength(1)

  await tap(/时间排序/)
  // Waits until the sorted request has gone out, so that the status changes only after the sorting
  // took effect.
  await expect.poll(() => lastQuery(backOffice).isAsc).toBe('asc')
  await choose('已售出')
  await shown('销售时间')
  // Model and IMEI carry over, while the chosen month moves from the listing time to the time of
  // sale. It begins on the first, hence the ending -01.
  await expect.poll(() => lastQuery(backOffice)).toMatchObject({
    'productStatus': '2',
    'productNameList[0]': 'iPhone 13 Pro',
    'imei': '356789104553773',
    'orderByColumn': 'epsp.sold_time',
    'soldStartTime': expect.stringMatching(/-01$/),
  })
  expect(lastQuery(backOffice)).not.toHaveProperty('listingStartTime')
})
