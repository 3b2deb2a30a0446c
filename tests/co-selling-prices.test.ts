/*
 * Works the co-selling drawer in a browser against a simulated back office, from publishing
 * through repricing to taking off and withdrawing. A test launches the app, often after changing
 * stored rows or replacing an answer, then acts on the drawer by its visible texts and reads the
 * outcome from the store and the recorded requests. Rows that are changed in the middle of a test
 * stand for what somebody else does while the page still shows the old state. Most steps wait for
 * a text first, because a click that comes before the data has loaded would test something else.
 */
import type { BackOffice } from '#back-office/index'
import { expect, test } from 'vitest'
import { refuse } from '#back-office/reply'
import { relaunch } from '@/framework'
import { topScreen } from '@/framework/stack'
import { launch, screen, shown, told } from './launch'

const machinePage = '/pages-store/library/edit-entry-lib/index'
const path = (name: string) => `/erp/syncSell/${name}`

/**
 * The last dialog is taken because a question can lie on top of the drawer; the buttons are then
 * looked for in the topmost one.
 */
const drawer = () => screen.getByRole('dialog').last()
const button = (name: string) => drawer().getByRole('button', { name, exact: true }).last()
/**
 * 统一 is no platform: a price filled in there is written to the platforms that are on, while one
 * that is off stays empty.
 */
const priceOf = (platform: string) => drawer().getByLabelText(`${platform}售价`, { exact: true })
/** What is left of a price, the cost and the profit. */
const amountsOf = (platform: string) => expect.poll(() => Array.from(priceOf(platform).element().closest('tr')!.cells, ({ textContent }) => textContent.trim()).slice(3))
/**
 * Gives the stored row itself, not a copy, so tests also write to it to change a listing behind
 * the page's back. It is undefined as long as the machine has no listing.
 */
const listingOf = ({ store }: BackOffice, machineId: number) => store.listings.find({ machineId })
/**
 * Keyed by platType. A platform that was switched off has no line and thus no key. The listing
 * must exist, or reading its lines throws.
 */
const pricesOf = (backOffice: BackOffice, machineId: number) =>
  Object.fromEntries(listingOf(backOffice, machineId)!.lines.map(({ platType, retailAmount }) => [platType, retailAmount]))

async function openDrawer() {
  // A drawer that is still closing would satisfy the wait for the title below and be taken for the
  // new one.
  await expect.element(screen.getByRole('dialog')).not.toBeInTheDocument()
  await screen.getByRole('button', { name: '同售', exact: true }).click()
  await shown('Zelvo同售')
}

/** An iPhone 13 that has cost 2180, and is offered for 2510, to dealers for 2310. */
async function openPrices(before?: (backOffice: BackOffice) => void) {
  // `before` is handed on to the launch, so that replaced answers and changed rows are in place
  // before the page asks for anything.
  const app = await launch({ as: 'administrator', open: machinePage, query: { machineId: 1 }, before })
  await openDrawer()
  // The prices are opened only once the drawer knows which platforms are on.
  await shown(/已开通：饿了么/)
  await button('同售').click()
  return app
}

test('prices below the cost are asked about; better ones go up for review, on the platforms that are on', async () => {
  const { backOffice } = await openPrices()
  await expect.element(priceOf('零售')).toHaveValue('2510')
  await expect.element(priceOf('鱼市')).toHaveValue('2310')
  // Of 2510 the platform leaves 2359.4, and less the cost of 2180 that makes a profit of 179.4.
  await amountsOf('饿了么').toEqual(['2359.4', '2180', '179.4'])

  // Switched off before the common price is filled in, to show that 2200 doesn't reach a platform
  // that is off.
  await drawer().getByRole('switch', { name: '同售至美团' }).click()
  await priceOf('统一').fill('2200')
  await expect.element(priceOf('美团')).toHaveValue('')
  await expect.element(priceOf('美团')).toBeDisabled()
  // The profit of another price would hide the loss.
  await amountsOf('饿了么').toEqual(['--', '2180', '--'])
  await button('确认发布').click()
  await shown('毛利有亏损，确认卖出？')
  await button('取消').click()
  // Cancelling the question must leave nothing behind in the store, not even a listing that waits
  // for review.
  expect(listingOf(backOffice, 1)).toBeUndefined()

  // The common price has to come first: filled in second, it would overwrite the 2700. Platform 2,
  // 美团, is off and therefore missing from the stored prices below.
  await priceOf('统一').fill('2600')
  await priceOf('拍拍寄卖').fill('2700')
  await button('确认发布').click()
  await told('发布成功，审核通过后自动同售至平台')
  // Status 4 is a listing under review, 1 one on sale, 3 one taken off and 7 a rejected one.
  expect(listingOf(backOffice, 1)!.productStatus).toBe(4)
  expect(pricesOf(backOffice, 1)).toEqual({ 1: 2600, 3: 2700, 4: 2600, 5: 2600 })

  await openDrawer()
  await expect.element(button('撤销')).toBeVisible()

  // What was switched off stays off for the next machine.
  const { machineId } = backOffice.store.machines.filter({ machineStatus: 2, categoryId: 1 }).find(({ machineId }) => machineId !== 1 && !backOffice.store.listings.some({ machineId }))!
  // Another machine without a listing is opened, so the switch that is still off can't come from
  // the first machine's listing.
  await relaunch(machinePage, { machineId })
  await openDrawer()
  await button('同售').click()
  await expect.element(priceOf('饿了么')).toBeEnabled()
  await expect.element(priceOf('美团')).toBeDisabled()
})

test('a price that can\'t be right is refused where it stands', async () => {
  // The cap comes in hundredths: 300050 is 3000.5, which is rounded to 3001.
  await openPrices(({ answer }) => answer('POST', path('queryXyYxPrice'), { code: 200, data: { upPrice: 300_050 } }))
  await shown('零售最高价：3001')
  // The cases build on each other, so their order matters. 3489 goes to all platforms and fails at
  // 拍拍寄卖 first. With 3488 there, the 3489 left at 零售 is the next above its cap of 3001. With
  // exactly 3001 there, which is allowed, it is the turn of 鱼市, still at 3489.
  const cases: [platform: string, price: string, message: string, marked?: string][] = [
    ['饿了么', '0', '请填写正确的售价'],
    ['饿了么', '012', '请填写正确的售价'],
    ['饿了么', '12.5', '请填写正确的售价'],
    ['饿了么', '30001', '售价最高值为30000元'],
    // Too high for three of them: the first to be compared is told.
    ['统一', '3489', '拍拍定价不能高于拍拍最高价', '拍拍寄卖'],
    ['拍拍寄卖', '3488', '零售定价不能高于零售最高价', '零售'],
    ['零售', '3001', '鱼市定价不能高于鱼市最高价', '鱼市'],
  ]
  // Without a fourth entry the mark is expected at the field that was filled in; the later cases
  // find it at another one.
  for (const [platform, price, message, marked = platform] of cases) {
    await priceOf(platform).fill(price)
    await button('确认发布').click()
    await told(message)
    await expect.element(priceOf(marked)).toHaveAttribute('data-marked')
  }
  // With all five off, the 3489 that 鱼市 still holds no longer matters, and the missing platform is
  // what gets told.
  for (const platform of ['饿了么', '美团', '拍拍寄卖', '鱼市', '零售'])
    await drawer().getByRole('switch', { name: `同售至${platform}` }).click()
  await button('确认发布').click()
  await told('请至少开启一个同售平台')
})

test('platforms and amounts that come as texts cap a price all the same', async () => {
  await openPrices(({ answer }) => {
    // Platform types as texts match no number in a strict comparison, which would leave 饿了么 and
    // 拍拍寄卖 off and their caps unchecked.
    answer('GET', path('getSyncSellStatus'), { code: 200, data: { isOpen: true, platType: ['1', '3'], platTypeNameStr: '饿了么、拍拍寄卖' } })
    // As a text in hundredths, '230000' has to become 2300 to stop the 2510 that the drawer begins
    // with.
    answer('POST', path('queryPaiPaiReportMaxPrice'), { code: 200, data: { limitPrice: '230000' } })
    answer('POST', path('getPrice'), { code: 200, data: [{ platType: '3', receivedPrice: '2200', profitAmount: '20' }] })
  })
  await shown('拍拍最高价：2300')
  await amountsOf('拍拍寄卖').toEqual(['2200', '2180', '20'])
  await button('确认发布').click()
  await told('拍拍定价不能高于拍拍最高价')
})

test('an estimate that has failed hides no loss', async () => {
  let allow = () => {}
  // Replacing an answer returns a function that brings the usual one back; it is kept to let the
  // estimates succeed later on.
  const { backOffice } = await openPrices(({ answer }) => allow = answer('POST', path('getPrice'), () => refuse('服务繁忙')))
  // 2000 is below the cost of 2180 even before the platform takes its share, so a loss is certain.
  await priceOf('统一').fill('2000')
  // Without an estimate the loss can't be worked out, so the question is a different one, and
  // cancelling it must not publish.
  await button('确认发布').click()
  await shown(/仍要发布？/)
  await screen.getByRole('button', { name: '取消' }).click()
  expect(listingOf(backOffice, 1)).toBeUndefined()

  allow()
  // The second attempt has to ask for the estimate again. If the failure were remembered, the loss
  // would go unmentioned.
  await button('确认发布').click()
  await shown('毛利有亏损，确认卖出？')
  await button('确认').click()
  await told('发布成功，审核通过后自动同售至平台')
  expect(pricesOf(backOffice, 1)[4]).toBe(2000)
})

test('a machine that never gets an estimate is published once its dealer agrees', async () => {
  // Here the refusal is lasting. Publishing must remain possible, with the dealers' price of 2310
  // that 鱼市 began with.
  const { backOffice } = await openPrices(({ answer }) => answer('POST', path('getPrice'), () => refuse('暂无该机型')))
  await button('确认发布').click()
  await screen.getByRole('button', { name: '继续发布' }).click()
  await told('发布成功，审核通过后自动同售至平台')
  expect(pricesOf(backOffice, 1)[4]).toBe(2310)
})

test('who may not see costs is asked about a loss all the same', async () => {
  const { backOffice } = await launch({
    as: 'clerk',
    open: machinePage,
    query: { machineId: 2 },
    // The machine has a listing from the start, which has to go before it can be offered. The two
    // rights left to the clerk let him see and publish listings, but show no costs.
    before: ({ store }) => {
      store.listings.remove({ machineId: 2 })
      store.accounts.update('13800138001', { functionPurviewKey: ['syncSell_select', 'syncSell_release'] })
    },
  })
  await openDrawer()
  await button('同售').click()
  // The peer price is hidden, too.
  await expect.element(priceOf('鱼市')).toHaveValue('')
  await priceOf('统一').fill('5000')
  // Of 5000 there are 4920 left. The cost and profit are masked, yet the loss has to be noticed
  // when publishing.
  await amountsOf('鱼市').toEqual(['4920', '***', '***'])
  await button('确认发布').click()
  await shown('毛利有亏损，确认卖出？')
  expect(listingOf(backOffice, 2)).toBeUndefined()
})

test('a listing on sale takes new prices, and comes off; one under review is edited or withdrawn', async () => {
  const { backOffice } = await launch({ as: 'administrator', open: '/pages-store/library/search/index', query: { searchValue: '2702' } })
  await openDrawer()
  await button('改价').click()
  // An emptied price is refused, unlike a platform that is switched off, which simply has none.
  await priceOf('美团').fill('')
  await button('确认改价').click()
  await told('售价不能为空')
  // At once: prices of a moment ago would go out.
  await priceOf('统一').fill('7001')
  await button('确认改价').click()
  await told('操作成功')
  expect(new Set(Object.values(pricesOf(backOffice, 2)))).toEqual(new Set([7001]))
  // What is left of the new price goes out with it.
  const { machineChannelVOS } = backOffice.requests.find(request => request.path === path('updatePrice'))!.body
  // One request in all: neither opening the prices nor emptying a field asks for an estimate, only
  // the new price of 7001 does.
  const quoted = backOffice.requests.filter(request => request.path === path('getPrice'))
  expect(quoted).toHaveLength(1)
  for (const line of machineChannelVOS)
    expect(line).toMatchObject({ receivedPrice: expect.any(Number), profitAmount: expect.any(Number), platIcon: expect.stringMatching(/^http.{5,60}\.svg$/) })

  await openDrawer()
  await button('下架').click()
  await screen.getByRole('button', { name: '确认' }).click()
  await told('下架成功')
  expect(listingOf(backOffice, 2)!.productStatus).toBe(3)
  await expect.element(screen.getByText('Zelvo同售')).not.toBeInTheDocument()

  // Put back under review directly in the store, so that the drawer offers to withdraw the
  // listing.
  listingOf(backOffice, 2)!.productStatus = 4
  await openDrawer()
  await button('撤销').click()
  // The review was faster.
  listingOf(backOffice, 2)!.productStatus = 1
  // The status is asked for again before editing begins. As the listing is on sale by now, the
  // drawer shows that state and the page stays where it is.
  await screen.getByText('重新编辑').click()
  await expect.element(button('下架')).toBeVisible()
  expect(topScreen()!.route).toBe('/pages-store/library/search/index')

  const listing = listingOf(backOffice, 2)!
  listing.productStatus = 4
  await relaunch(machinePage, { machineId: 2 })
  await openDrawer()
  await button('撤销').click()
  await screen.getByText('重新编辑').click()
  await expect.poll(() => topScreen()!.route).toBe('/pages-store/tongshou/quality/edit')
  // Query values arrive as texts, even those that were numbers before.
  expect(topScreen()!.query).toEqual({ platProductId: String(listing.platProductId), machineId: '2', operateType: '4' })

  await relaunch(machinePage, { machineId: 2 })
  await openDrawer()
  await button('撤销').click()
  await screen.getByText('撤销并删除').click()
  await screen.getByRole('button', { name: '确认' }).click()
  await told('已撤销')
  // Withdrawing with deletion removes the row, whereas taking off keeps it with status 3.
  expect(listingOf(backOffice, 2)).toBeUndefined()
})

test('new prices go out with the machine\'s brand, and without a cost that the user may not see', async () => {
  const { backOffice } = await launch({
    as: 'clerk',
    open: machinePage,
    query: { machineId: 2 },
    before: office => office.store.accounts.update('13800138001', { functionPurviewKey: ['syncSell_select', 'syncSell_updatePrice'] }),
  })
  // Read before the answer is replaced, so that the replacement carries the real ids and prices of
  // the listing.
  const { id, platProductId, productStatus, lines } = listingOf(backOffice, 2)!
  // The listing itself tells neither its brand nor anything else of the machine.
  backOffice.answer('GET', path('getMachineDetailInfo'), {
    code: 200,
    data: { id, platProductId, machineId: 2, productStatus, price: 7000, platDetailList: lines.map(({ id, platType, retailAmount }) => ({ id, platType, retailAmount, totalCost: '***', profitAmount: '***' })) },
  })
  await openDrawer()
  await button('改价').click()
  await priceOf('统一').fill('7001')
  // A row has one cell less when prices are changed than when they are published, so only the cost
  // and the profit are left here.
  await amountsOf('美团').toEqual(['***', '***'])
  const sentTo = (name: string) => backOffice.requests.find(request => request.path === path(name))?.body
  // The estimate has to be on its way before the prices are confirmed, as its lines are checked as
  // well.
  await expect.poll(() => sentTo('getPrice')).toBeDefined()
  await button('确认改价').click()
  await told('操作成功')
  // The brand can only come from the machine, since the listing's answer lacks it. A masked '***'
  // has to go out as an empty text, not as an amount.
  for (const line of [...sentTo('getPrice').priceReqList, ...sentTo('updatePrice').machineChannelVOS])
    expect(line).toMatchObject({ brandName: '苹果', totalCost: '', profitAmount: '' })
})

test('a price is changed although nobody can tell what is left of it', async () => {
  // Unlike publishing, a change of prices asks no question when the estimate fails.
  const { backOffice } = await launch({ as: 'administrator', open: machinePage, query: { machineId: 2 }, before: ({ answer }) => answer('POST', path('getPrice'), () => refuse('服务繁忙')) })
  await openDrawer()
  await button('改价').click()
  await priceOf('统一').fill('7001')
  await button('确认改价').click()
  await told('操作成功')
  expect(new Set(Object.values(pricesOf(backOffice, 2)))).toEqual(new Set([7001]))
})

test('who changes the prices of what a colleague has taken off sees that it is off', async () => {
  const { backOffice } = await launch({ as: 'administrator', open: '/pages-store/library/search/index', query: { searchValue: '2702' } })
  await openDrawer()
  await button('改价').click()
  await priceOf('统一').fill('7001')
  // Taken off after the drawer has loaded, so the page still believes it to be on sale and the
  // back office has to refuse.
  listingOf(backOffice, 2)!.productStatus = 3
  await button('确认改价').click()
  await told('商品状态已变化，请刷新后重试')
  await expect.element(screen.getByText('下架', { exact: true })).not.toBeInTheDocument()
})

test('a machine isn\'t offered before it is known whether it is listed', async () => {
  let allow = () => {}
  const { backOffice } = await launch({
    as: 'administrator',
    open: machinePage,
    query: { machineId: 1 },
    // While this request fails the drawer can't tell a listed machine from an unlisted one, so it
    // offers another try instead of 同售.
    before: ({ answer }) => allow = answer('GET', path('getMachineDetailInfo'), () => refuse('服务繁忙')),
  })
  await openDrawer()
  await told('服务繁忙')
  allow()
  await button('重试').click()
  // Who may not ask for its prices once more begins with those that are known.
  backOffice.answer('GET', '/erp/stock/getMachineById/1', () => refuse('', 5002))
  await button('同售').click()
  await expect.element(priceOf('零售')).toHaveValue('2510')
})

test.each([
  ['store', '价格只允许整数', 'administrator', '/pages-store/tongshou/zelvo-order/sell-order/index'],
  ['company', '操作成功', 'companySeller', '/pages-company/tongshou/zv-orders/sell-order/index'],
] as const)('a %s whose listing has a broken price reads "%s"', async (edition, message, as, open) => {
  // The first line of each listing gets 2510.5, so whichever listing comes first on the page has a
  // price that isn't whole.
  const { backOffice } = await launch({ as, open, before: office => office[edition].listings.rows.forEach(({ lines: [line] }) => line!.retailAmount = 2510.5) })
  await screen.getByText('改价').first().click()
  // Whoever may not see costs in a company reads nothing of them.
  await expect.poll(() => drawer().getByRole('columnheader').elements().map(({ textContent }) => textContent.trim()))
    .toEqual(['平台', '售价', '预估到手价', ...as === 'administrator' ? ['总成本', '预估毛利'] : []])
  // The company's estimates are made anew.
  await expect.poll(() => backOffice.requests.some(({ path }) => path.endsWith('/getPrice'))).toBe(as === 'companySeller')
  await priceOf('统一').fill('2600')
  await button('确认改价').click()
  await told(message)
})

test('only the prices that were touched change, also once an answer was lost', async () => {
  const { backOffice } = await launch({
    as: 'company',
    open: '/pages-company/tongshou/zv-orders/sell-order/index',
    // No platform tells anything new: what is known of the old prices stays.
    before: ({ answer }) => answer('POST', path('getPrice'), { code: 200, data: [] }),
  })
  await screen.getByText('改价').first().click()
  await expect.poll(() => backOffice.requests.some(request => request.path === path('getPrice'))).toBe(true)
  // An empty list of estimates must not wipe out what was already known of the old prices.
  await amountsOf('美团').not.toContain('--')
  const before = (priceOf('美团').element() as HTMLInputElement).value
  await priceOf('美团').fill('7001')
  // The change is carried out first and only then the answer is lost, so the store holds 7001
  // while the page can't know it.
  const heal = backOffice.answer('POST', path('updatePrice'), async (usual) => {
    await usual()
    throw new Error('Connection lost')
  })
  await button('确认改价').click()
  await told('没有收到回复，请查看结果后再试')
  heal()

  // The page showed some listing first; the 7001 that did arrive tells which one it was.
  const { lines } = backOffice.company.listings.find(({ lines }) => lines.some(({ retailAmount }) => retailAmount === 7001))!
  // 美团 is moved to the front. The sorted array is new, but its lines are the stored ones, so
  // writing to them changes the store.
  const [touched, other] = lines.toSorted((one, next) => Number(next.platType === 2) - Number(one.platType === 2))
  // A colleague's, meanwhile.
  other!.retailAmount = 6900
  // The old price is back in the field, so it equals what the page once loaded. It has to be sent
  // nevertheless, because the store has 7001 by now.
  await priceOf('美团').fill(before)
  await button('确认改价').click()
  await told('操作成功')
  // The untouched line keeps the colleague's 6900: sending all the prices of the drawer would have
  // overwritten it.
  expect([touched!.retailAmount, other!.retailAmount]).toEqual([Number(before), 6900])
})

test('a company\'s prices begin with those that the user may see', async () => {
  await launch({ as: 'companyClerk', open: '/pages-company/tongshou/zelvo-create/quality/index', query: { orderId: 9002 } })
  await screen.getByRole('button', { name: '确认发布' }).click()
  // Waiting for the retail price first makes sure the prices have loaded, since 鱼市 would be empty
  // before that, too.
  await expect.element(priceOf('零售')).not.toHaveValue('')
  await expect.element(priceOf('鱼市')).toHaveValue('')
})

test('a company\'s listing without a price has nothing to ask about', async () => {
  const { backOffice } = await launch({
    as: 'company',
    open: '/pages-company/tongshou/zv-orders/sell-order/index',
    // A price of 0 counts as none: it is refused as empty, and no estimate is asked for.
    before: ({ company }) => company.listings.rows.forEach(({ lines }) => lines.forEach(line => line.retailAmount = 0)),
  })
  await screen.getByText('改价').first().click()
  await button('确认改价').click()
  await told('售价不能为空')
  expect(backOffice.requests.filter(request => request.path === path('getPrice'))).toEqual([])
})
