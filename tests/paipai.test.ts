/*
 * Takes phones through their sale on Paipai: listing, repricing, orders, going off sale, and what
 * the sales lists and figures say afterwards. Mostly launch opens a screen against a back office
 * kept in memory, the helpers tap and type there, and the outcome is looked for on the screen, in
 * the back office's tables or in its log of requests. colleague puts questions to the same back
 * office without a screen. Where a reply must fail, come late or be fixed, the test sets it with
 * answer, inside before if the first screen already needs it.
 */
import type { BackOffice } from '#back-office/index'
import { expect, test } from 'vitest'
import { createBackOffice } from '#back-office/index'
import { topScreen, userBack } from '@/framework/stack'
import { giveFiles } from './files'
import { colleague, launch, screen, shown, told } from './launch'

/**
 * A string must be the button's whole name; a pattern such as /发布商品$/ also finds a button with
 * more text in front. Of several matches the first is tapped.
 */
const tap = (name: string | RegExp) => screen.getByRole('button', { name, exact: true }).first().click()
const confirm = () => screen.getByRole('dialog').getByRole('button', { name: '确认', exact: true }).click()
const card = (text: string) => screen.getByRole('article').filter({ hasText: text })
/**
 * Looks within the question's own group, so the same answer under another question is not hit.
 */
const answer = (question: string, text: string) => screen.getByRole('group', { name: question }).getByText(text, { exact: true }).click()
const price = () => screen.getByLabelText('定价', { exact: true })
const isOn = (route: string) => expect.poll(() => topScreen()!.route).toBe(route)

/** What buyers and the company's PC do, as in the demo tray. */
async function play(backOffice: BackOffice, orderId: number, choice: string) {
  // Checking the code here makes a move that the back office refuses fail at once, not at some
  // later expectation.
  expect(await colleague(backOffice, 'company')('/demo/paipai', { key: String(orderId), choice })).toMatchObject({ code: 200 })
}

const wizard = '/pages-company/tongshou/paipai-create'
const home = '/pages-company/tongshou/home/index'

test('a phone is listed in three steps, repriced, ordered and sent; all lists tell the same sale', async () => {
  const { backOffice } = await launch({ as: 'company', open: home, query: { type: 2 } })
  const { machines, paipaiListings, listings } = backOffice.company
  expect(listings.get({ machineId: 9001 }).productStatus).toBe(1)
  await tap(/发布商品$/)
  // 2345 is the end of 356789104512345, the IMEI by which the card is found further down.
  await screen.getByPlaceholder('请输入IMEI（后4位）').fill('2345')
  await tap('查询')
  await tap('发布')

  await shown('128G')
  await answer('成色', '99新')
  await tap('下一步，选择质检报告')
  await answer('屏幕外观', '细微划痕')
  // A second tap takes nothing back.
  await answer('屏幕外观', '细微划痕')
  await tap('下一步')

  await shown('商品主图（2/8）')
  giveFiles(new File(['detail'], 'scratch.png', { type: 'image/png' }))
  // The last of these buttons belongs to the detail pictures: the listing shows 细节图(1) later. The
  // file has to be handed over before the album is tapped.
  await screen.getByRole('button', { name: '添加' }).last().click()
  await screen.getByText('相册选照片').click()
  await price().fill('2600')
  // The payout is the price less 4 percent: 2600 - 104 = 2496. Less the machine's cost of 2180,
  // that leaves the profit of 316.
  await shown('￥2496')
  await shown('￥316')
  await expect.element(screen.getByText('上传成功')).toHaveLength(3)
  // Quicker than the estimate, which goes out with the price.
  await price().fill('2500')
  await tap('确认发布')
  await shown('发布成功！')
  // The cost price must be that of the last price typed, 2500 × 0.96 = 2400, and not the 2496
  // still on the screen from before. The price goes out as the text typed, the estimate as a
  // number.
  expect(backOffice.requests.find(({ path }) => path === '/erp/paipai/release')!.body).toMatchObject({ price: '2500', costPrice: 2400 })
  await tap('查看详情')
  await shown('99')
  await shown('细微划痕')
  await shown('细节图(1)')
  const listing = paipaiListings.get(9001)
  expect(listing.reportImg).toMatchObject([{ imageName: expect.stringMatching(/\.png$/), platUrl: expect.stringMatching(/^https/) }])

  // One step back must lead home, past the steps of the wizard, so that a finished listing can't
  // be sent again from there.
  await userBack('arrow')
  await isOn(home)
  await tap(/销售中$/)
  await card('356789104512345').getByText('改价').click()
  await price().fill('2550')
  await tap('确认改价')
  await told('操作成功')
  await expect.element(card('356789104512345').getByText('¥ 2550')).toBeVisible()

  await play(backOffice, 9001, '买家下单')
  expect(listings.get({ machineId: 9001 })).toMatchObject({ productStatus: 3, reason: '拍拍买家已下单' })
  // The card is out of date by now, as the order came in behind the screen's back. The refusal
  // must also take the card out of the list.
  await card('356789104512345').getByText('下架').click()
  await confirm()
  await told('商品状态已变化，请刷新后重试')
  await expect.element(card('356789104512345')).not.toBeInTheDocument()
  await play(backOffice, 9001, 'PC端发货')

  const ask = colleague(backOffice, 'company')
  const { sellTime } = machines.get(9001)
  // The first ten characters are the date, so both ends of the range are the day of the sale.
  const days = `saleStartTime=${sellTime.slice(0, 10)}&saleEndTime=${sellTime.slice(0, 10)}`
  const { rows } = await ask(`/erp/platSale/getSoldMachineList?${days}`)
  expect(rows[0]).toMatchObject({ orderId: 9001, price: 2550, soldTime: sellTime, totalCost: 2180 })
  const { data: machine } = await ask('/erp/purchase/selectStockDetail/9001')
  // Income is the price after the same 4 percent: 2550 - 102 = 2448.
  expect(machine).toMatchObject({ status: 620, sellOrderAmount: 2550, totalIncome: 2448, publishPlatforms: [] })
  const { data: totals } = await ask(`/erp/platSale/getSoldMachineListStatistics?${days}`)
  const { data: summary } = await ask(`/erp/platSale/getDataCenterSummary?${days}`)
  expect(totals).toEqual({ count: summary.saleNum, totalCost: summary.saleAmount })
  expect(totals.count).toBe(rows.length)
})

test('what leaves the stock goes off sale; what has another model since is listed anew', async () => {
  const backOffice = createBackOffice()
  const ask = colleague(backOffice, 'company')
  const { machines, paipaiListings, channels } = backOffice.company
  // The checks below read these rows again without fetching them, so they rely on filter giving
  // the stored rows themselves. At least three listings must be on sale at the start.
  const [sold, changed, ordered] = paipaiListings.filter({ status: 1 })
  // Type 1 puts a listing up, type 2 takes it off.
  const turn = (orderId: unknown, type: 1 | 2) => ask(`/erp/paipai/upDownProduct?orderId=${orderId}&type=${type}`)

  await ask('/erp/sell/saleOutbound', { orderList: [{ orderId: sold.orderId, sellOrderAmount: 2000 }], sellChannelId: channels.find({ tenantId: 1, businessType: 2 })!.channelId, sellBy: 1, nowDate: '2026-01-01 10:00:00', collectionStatus: '0' })
  expect(sold).toMatchObject({ status: 3, log: expect.arrayContaining([expect.objectContaining({ operateContent: '下架：机器已出库' })]) })
  expect(await turn(sold.orderId, 1)).toMatchObject({ code: 500, msg: '机器不在库存中，请刷新后重试' })

  expect(await turn(changed.orderId, 2)).toMatchObject({ code: 200 })
  machines.get(changed.orderId).productId = 15
  // The code is 200 here as well; what tells that the phone has to be listed anew is the 2 in
  // data, so a caller can't go by the code alone.
  expect(await turn(changed.orderId, 1)).toMatchObject({ code: 200, data: 2 })

  await play(backOffice, Number(ordered.orderId), '买家下单')
  await play(backOffice, Number(ordered.orderId), '买家取消')
  expect((await ask('/erp/platSale/getSaleStatistics')).data).toMatchObject({ cancelNum: 1, outNum: paipaiListings.filter({ status: 3 }).length })
})

test('only phones of the catalogue can be listed; a machine that must be listed anew leads there', async () => {
  const { backOffice } = await launch({ as: 'company', open: `${wizard}/query-machines/index`, before: ({ company }) => company.paipaiListings.insert({ ...company.paipaiListings.get({ status: 3 }), orderId: 9010 }) })
  await screen.getByPlaceholder('请输入IMEI（后4位）').fill('866')
  await tap('查询')
  // Three digits are too few to search by, so no request may have gone out. The same field with
  // four digits finds the machines.
  expect(backOffice.requests.some(({ path }) => path.endsWith('/queryInLibraryList'))).toBe(false)
  await screen.getByPlaceholder('请输入IMEI（后4位）').fill('8866')
  await tap('查询')
  await card('iPad Air').getByText('发布').click()
  await told('只能发布手机类目')
  await card('老年机').getByText('发布').click()
  await shown('同售三方平台，型号需为系统内置型号，请重新选择')
  await tap('取消')
  await card('iPhone 11').getByText('上架', { exact: true }).click()
  await confirm()
  await isOn(`${wizard}/step-one/index`)
  // Coming from the search, the way back leads to the search again and not home.
  await userBack('arrow')
  await isOn(`${wizard}/query-machines/index`)
  await tap('返回')
  await isOn(home)
})

test('another model has none of the answers of the last one; a question that failed can be asked again', async () => {
  const { backOffice } = await launch({ as: 'company', open: `${wizard}/step-one/index`, query: { orderId: 9008 } })
  // Paipai spells this memory otherwise.
  await expect.element(screen.getByRole('button', { name: '岩石青' })).toHaveAttribute('aria-pressed', 'true')
  await tap('下一步，选择质检报告')
  await told('请选择内存')

  const heal = backOffice.answer('GET', '/erp/paipai/getProductItems', { code: 500, msg: '稍后再试' })
  await screen.getByText('小米14').click()
  await screen.getByText('iPhone 16', { exact: true }).click()
  await shown('加载失败，点击重试')
  // A question that failed must not pass for a model that Paipai doesn't know. That message is
  // kept for a case like Redmi K70 below.
  await expect.element(screen.getByText('拍拍型号映射失败，请反馈业务')).not.toBeInTheDocument()
  await expect.element(screen.getByRole('button', { name: '下一步，选择质检报告' })).toBeDisabled()
  heal()
  await tap('加载失败，点击重试')
  await shown('群青色')
  // The new model's colours are on the screen by now, so a choice left over from 小米14 would show
  // up as pressed.
  expect(screen.getByRole('button', { pressed: true }).elements()).toEqual([])

  await screen.getByText('iPhone 16', { exact: true }).click()
  await tap('小米')
  await screen.getByText('Redmi K70', { exact: true }).click()
  await shown('拍拍型号映射失败，请反馈业务')
})

test('an estimate belongs to its price, and who may not see costs sees no profit', async () => {
  const { backOffice, handTo } = await launch({ as: 'company', open: '/pages-company/tongshou/orders/sell-order/index' })
  expect(backOffice.requests.find(({ path }) => path.endsWith('/getSellingMachineList'))!.query).toEqual({ imei: '', pageNum: '1', pageSize: '10' })
  let answerFirst = () => {}
  // The price decides the reply: 3000 waits until answerFirst is called, 4000 fails, and the
  // others get the usual estimate.
  backOffice.answer('POST', '/erp/paipai/getPaiPaiPriceBatch', async (usual, { body: [{ price }] }) => {
    if (price === '3000')
      await new Promise<void>(resolve => answerFirst = resolve)
    return price === '4000' ? { code: 500, msg: '稍后再试' } : usual()
  })
  await tap('改价')
  await price().fill('3000')
  // Until the request for 3000 has arrived, answerFirst is still the empty function and calling it
  // would release nothing.
  await expect.poll(() => backOffice.requests.some(({ body }) => body?.[0]?.price === '3000')).toBe(true)
  await price().fill('5000')
  await shown('￥4800')
  // The estimate for 3000 comes after the one for 5000 and must not replace its 4800.
  answerFirst()
  await shown('￥4800')
  await price().fill('4000')
  await shown('重试')
  // Without a price there is nothing to ask for.
  await price().fill('')
  await expect.element(screen.getByText('重试')).not.toBeInTheDocument()
  for (const [typed, message] of [['', '改价价格不能为空'], ['0', '金额不得为0'], ['12.5', '请输入正确的定价金额']]) {
    await price().fill(typed)
    await tap('确认改价')
    await told(message)
  }

  await handTo('companyClerk', '/pages-company/tongshou/orders/sell-order/index')
  await tap('改价')
  // Waiting for the payout first makes sure the form is there; on an empty screen the next check
  // would pass without proving anything.
  await shown('预估到手价')
  await expect.element(screen.getByText(/预估毛利|总成本/)).not.toBeInTheDocument()
})

const sellingList = '/pages-company/tongshou/orders/sell-order/index'
const soldList = '/pages-company/tongshou/orders/sell-done-order/index'
const journal = '/pages-company/tongshou/orders/sell-order/journal'
const operateTime = '2026-03-02 10:00:00'

// Rows 9 and 10 differ in one thing only. Both sales have order 9, but fall on 2026-03-01 and
// 2026-03-02; both journal entries have the same order and second, but platforms 9 and 10. A list
// that told its rows apart by less would lose one.
test.each<[what: string, path: string, rows: (at: number) => object, route: typeof soldList | typeof journal, query?: object]>([
  ['a phone that was sold twice', 'getSoldMachineList', at => ({ orderId: Math.min(at, 9), platType: 8, soldTime: `2026-03-0${1 + Math.floor(at / 10)} 10:00:00` }), soldList],
  ['what two platforms say in the same second', 'getOperationLog', at => ({ platType: at < 10 ? at : 10, operateTime }), journal, { orderId: 9501 }],
])('%s stands in the list twice', async (_, path, row, route, query) => {
  await launch({
    as: 'company',
    open: route,
    query,
    // Page 1 holds ten rows and the next page the eleventh, so the twins also come in separate
    // replies.
    before: ({ answer }) => answer('GET', `/erp/platSale/${path}`, async (_, { query: { pageNum } }) => ({ code: 200, total: 11, rows: pageNum === '1' ? Array.from({ length: 10 }, (_, at) => row(at)) : [row(10)] })),
  })
  await expect.poll(() => screen.getByRole('article').elements().length).toBe(11)
})

test('a machine goes off sale by the platform\'s number for it', async () => {
  const { backOffice } = await launch({
    as: 'company',
    open: sellingList,
    before({ answer }) {
      // The row has three numbers, 1, 9001 and P77. Only the one in the platform's own details may
      // be sent when it goes off sale.
      answer('GET', '/erp/platSale/getSellingMachineList', { code: 200, total: 1, rows: [{ id: 1, orderId: 9001, platDetailList: [{ orderId: 'P77', platType: '8' }] }] })
      answer('GET', '/erp/paipai/upDownProduct', { code: 200 })
    },
  })
  await tap('下架')
  await confirm()
  await told('下架成功')
  expect(backOffice.requests.find(({ path }) => path === '/erp/paipai/upDownProduct')!.query).toMatchObject({ orderId: 'P77', type: '2' })
})

test('a first day alone is one day in the data centre: more than three months are never asked for', async () => {
  const { backOffice } = await launch({ as: 'company', open: '/pages-company/tongshou/statistics/index' })
  await tap('选择时间')
  await tap('上一年')
  // Day buttons end in their date, so this is the tenth of the month shown. Going back a year
  // first makes sure that the day is past.
  await tap(/-10$/)
  await tap('确认')
  // The last request counts, since the screen may have asked for its figures before a day was
  // chosen.
  const asked = () => backOffice.requests.findLast(({ path }) => path.endsWith('/getDataCenterSummary'))!.query
  // The month stays open because it depends on the day the test is run.
  const day = expect.stringMatching(`^${new Date().getFullYear() - 1}-..-10$`)
  await expect.poll(asked).toMatchObject({ saleStartTime: day, saleEndTime: day })
})
