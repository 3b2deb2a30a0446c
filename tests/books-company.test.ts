/*
 * Checks that the totals on the company pages, and in the requests behind them, agree with the
 * machine records the back office holds. workADay takes six phones through purchase, inspection,
 * repair, sale and correction under four accounts, and tests then read the outcome through pages
 * and requests. Expected sums are added up in fen from the machines table and divided by 100 where
 * they meet a figure on screen. Two further tests cover costs withheld from the clerk and pages
 * whose totals request comes back with null.
 */
import type { BackOffice } from '#back-office/index'
import type { Account } from './launch'
import type { InventoryQuery, PurchaseQuery } from '@/records/company-stock'
import type { Amount } from '@/records/money'
import type { Id, PagedReply, PageQuery } from '@/records/reply'
import dayjs from 'dayjs'
import { expect, test } from 'vitest'
import { getModelStock, getStockTotals } from '@/features/company-stock/requests'
import { getPurchaseTotals } from '@/features/purchase/requests'
import { soldGoods } from '@/features/sales/sold-goods'
import { open } from '@/framework/stack'
import { CompanyApi } from '@/service/company-request'
import { colleague, launch, screen } from './launch'

type Machine = BackOffice['company']['machines']['rows'][number]

// Reckoned here a second way, in fen, from what is written down of each machine.
const fen = (amount: Amount | null | undefined) => Math.round(Number(amount) * 100)
/**
 * Each amount is turned into whole fen before it is added, so decimals in yuan leave no fraction
 * behind: 1001.11 counts as 100111, and null counts as 0. A purchase return lowers the cost.
 */
const costOf = (machine: Machine) => fen(machine.purchaseAmount) + fen(machine.maintenanceCost) + fen(machine.consumptionCost)
  + fen(machine.sendRepairCostAmount) + fen(machine.purchaseAdjustAmount) - fen(machine.purchaseReturnAmount)
/**
 * The fee and the sale return come off the income and not onto the cost, so gross profit is simply
 * incomeOf less costOf.
 */
const incomeOf = (machine: Machine) => fen(machine.sellOrderAmount) + fen(machine.sellAdjustAmount) - fen(machine.sellFee) - fen(machine.sellReturnAmount)
const total = <Row>(rows: Row[], amountOf: (row: Row) => number) => rows.reduce((sum, row) => sum + amountOf(row), 0)

/**
 * Statuses that count as stock. 620, which marks a sold machine further down, is not among them.
 */
const inStock = [310, 510, 520, 530, 540, 560, 610, 710, 800]

/**
 * Collects a paged list ten rows at a time: 23 rows take pages of 10, 10 and 3. An empty page ends
 * the loop too, so a total larger than what the pages yield can't keep it running.
 */
async function allPages<Row>(load: (page: PageQuery) => Promise<PagedReply<Row>>) {
  const rows: Row[] = []
  for (let pageNum = 1; ; pageNum++) {
    const page = await load({ pageNum, pageSize: 10 })
    rows.push(...page.rows)
    if (rows.length >= page.total! || !page.rows.length)
      return rows
  }
}

/** What the user reads above the list. */
const figures = () => Object.fromEntries(Array.from(document.querySelectorAll('dl > div'))
  .filter(figure => figure.checkVisibility())
  .map((figure) => {
    const [name, text] = ['dt', 'dd'].map(part => figure.querySelector(part)!.textContent.trim())
    // Text with a digit in it loses ￥ and commas and becomes a number, so ￥1,234.50 reads 1234.5.
    // Text without digits stays as it is, which lets a masked figure be compared as well.
    return [name, /\d/.test(text) ? Number(text.replace(/[￥,]/g, '')) : text]
  }))

/** Six phones come in a parcel. They are inspected, repaired, sold and corrected, and one is bought back. */
async function workADay(backOffice: BackOffice) {
  const { channels, repairAccessories } = backOffice.company
  // Fails at once, naming the path, when a reply's code isn't 200. Otherwise a refused step would
  // surface much later as a puzzling difference in the sums.
  const as = (account: Account) => async (path: string, body: object) => {
    const reply = await colleague(backOffice, account)(path, body)
    expect(reply, path).toMatchObject({ code: 200 })
    return reply.data
  }
  const [boss, clerk, buyer, seller] = (['company', 'companyClerk', 'companyBuyer', 'companySeller'] as const).map(as)
  const now = dayjs().format('YYYY-MM-DD HH:mm:ss')
  const { channelId } = channels.get({ tenantId: 1, businessType: 1, channelName: '龙岗回收老李' })
  const { channelId: groundChannelId } = channels.get({ tenantId: 1, businessType: 2, channelName: '王小明' })

  // The prices differ, from 1001.11 for the first phone to 1006.16 for the sixth, so counting the
  // wrong one changes the sum.
  const phone = (at: number) => ({ uuid: `${at}`, productId: '', productName: 'iPhone 13', pjtColor: '红色', imeiNoFirst: `35000000000000${at}`, purchaseAmount: `${1000 + at}.1${at}` })
  const buy = { channelId, purchaseBy: 3, purchaseTime: now, paymentStatus: 1, remark: '' }
  const { childOrderIds: ids }: { childOrderIds: Id[] } = await buyer('/erp/purchase/purchaseManuRecord', { ...buy, logisticsStatus: 1, logisticsNo: 'SF9', productParamList: [1, 2, 3, 4, 5, 6].map(phone) })
  // The phones came in one request, so the first id is enough to find their parcel. The arrival
  // type set next is the one the purchase check of the first test filters on.
  const { purchaseParentId } = backOffice.company.machines.get(ids[0])
  await boss('/erp/warehouse/receiveArrivals', [{ orderId: purchaseParentId, arrivalType: 5 }])
  await boss('/erp/distribute/distributeAdd', { orderIds: ids, userIdChecked: 4, intention: '500' })

  const sell = (seller: typeof boss, sellBy: Id, sold: Id[], price: string) =>
    seller('/erp/sell/saleOutbound', { orderList: sold.map(orderId => ({ orderId, sellOrderAmount: price })), sellChannelId: groundChannelId, sellBy, nowDate: now, collectionStatus: '0' })
  // The clerk sells the sixth phone before the seller takes the other five, so it skips inspection
  // and the clerk has a sale too.
  await sell(clerk, 2, [ids[5]], '1500.55')

  // Five phones are taken but four are finished here; the fifth gets no result. The third and
  // fourth are passed on to user 3, the buyer, for repair.
  await seller('/erp/store/handlerTake', { orderIds: ids.slice(0, 5) })
  const result = { phoneDescribe: '', groundChannelId, nextHandler: 1, intention: '400' }
  await seller('/erp/check/checkFinish', { ...result, orderId: ids[0], checkResult: '530' })
  await seller('/erp/check/checkFinish', { ...result, orderId: ids[1], checkResult: '710' })
  for (const orderId of ids.slice(2, 4))
    await seller('/erp/check/checkFinish', { ...result, orderId, checkResult: '540', nextHandler: 3, intention: '550' })
  await buyer('/erp/store/handlerTake', { orderIds: ids.slice(2, 4) })
  const { accessoriesId, accessoriesName } = repairAccessories.get({ accessoriesName: '电池背胶' })
  // The index pairs 530 with the third phone and 590 with the fourth. Both cost 50.05, an amount
  // the second test looks for on the page.
  for (const [at, repairResult] of ['530', '590'].entries())
    await buyer('/erp/repair/repairFinish', { ...result, orderId: ids[2 + at], repairResult, maintenanceCost: '50.05', repairItem: [{ accessoriesId, accessoriesName, accessoriesAmount: 3 }] })
  const accepted = await boss('/erp/store/handlerTake', { orderIds: ids.slice(0, 4) })
  expect(accepted.failedList).toEqual([])

  await sell(seller, 4, [ids[0], ids[2]], '1800.99')
  // These come after the sale, so the first and third phones are corrected when already sold. The
  // last amount is negative, so corrections go both ways.
  const corrections = [['110', ids[0], '999.99'], ['120', ids[2], '40'], ['140', ids[1], '7.07'], ['150', ids[0], '1750.5'], ['170', ids[2], '-20.1']]
  for (const [adjustReason, orderId, adjustedAmount] of corrections)
    await boss('/erp/erpCostAdjust/insertErpCostAdjust', { adjustReason, erpCostAdjustDetailDOList: [{ orderId, adjustedAmount, remark: '' }] })
  // Repeats the uuid, IMEI and price of the first phone, which has been sold by now, so one
  // handset has two records. The purchaser is user 1, outside the buyer's scope, and the new order
  // isn't among the returned ids.
  await boss('/erp/purchase/purchaseManuRecord', { ...buy, purchaseBy: 1, productParamList: [phone(1)] })
  return ids
}

// Each row holds an account, the filter that picks its machines and the money figures it may read.
// The company account's empty filter takes in the whole tenant.
test.each([
  ['company', {}, ['总成本', '总收入', '毛利']],
  ['companyClerk', { ownerId: 2 }, []],
  ['companyBuyer', { purchaseBy: 3 }, ['总成本']],
  ['companySeller', { sellBy: 4 }, ['总收入']],
] as [Account, Pick<InventoryQuery, 'ownerId' | 'purchaseBy' | 'sellBy'>, ('总成本' | '总收入' | '毛利')[]][])('after a day of all sorts, what %s reads agrees with the records', async (account, scope, seen) => {
  const { backOffice } = await launch({ as: account })
  await workADay(backOffice)
  const { machines, purchases } = backOffice.company
  const theirs = machines.filter({ tenantId: 1, ...scope })

  const stock = theirs.filter(({ status }) => inStock.includes(status))
  const expected = [stock.length, total(stock, costOf)]
  await open('/pages-company/library/index/index')
  await expect.poll(figures).toEqual({ 库存数量: stock.length, 总成本: seen.includes('总成本') ? expected[1] / 100 : '****' })
  const rows = await allPages(page => CompanyApi.appInLibraryList({ ...page, ...scope }))
  // Distinct ids are counted, so a machine repeated on a second page in place of another shows up
  // as a lower count.
  expect([new Set(rows.map(({ orderId }) => orderId)).size, total(rows, row => fen(row.totalCost))]).toEqual(expected)
  const models = await allPages(page => CompanyApi.appStoreListCountV2(scope, page))
  expect([total(models, row => row.productIdCount), total(models, row => fen(row.totalCount))]).toEqual(expected)
  for (const { productId, productName, productIdCount } of models)
    expect(await allPages(page => getModelStock({ ...page, productId: productId!, productName: productName!, memory: '', color: '', ...scope })), productName!).toHaveLength(productIdCount)
  // Payment statuses 0 and 1 split the stock, and both parts together must give the whole count.
  const settled = await Promise.all([0, 1].map(paymentStatus => getStockTotals({ paymentStatus, ...scope })))
  expect(total(settled, ({ data }) => data.stockTotal!)).toBe(stock.length)

  // Whoever sold a machine sees that, whatever else they may see.
  const today = dayjs().format('YYYY-MM-DD')
  const [userId] = Object.values(scope)
  // Status is tested first, so sellTime is read on sold machines alone. A machine that is both
  // theirs and sold by them still counts once.
  const sold = machines.filter(machine => machine.status === 620 && machine.sellTime.startsWith(today) && (theirs.includes(machine) || machine.sellBy === userId))
  const sums = { 总成本: total(sold, costOf), 总收入: total(sold, incomeOf), 毛利: total(sold, incomeOf) - total(sold, costOf) }
  await open('/pages-company/sell-goods/index')
  // The comparison is exact: a money figure that isn't in seen fails the test if it appears.
  await expect.poll(figures).toEqual({ 销售台数: sold.length, ...Object.fromEntries(seen.map(name => [name, sums[name] / 100])) })
  const sales = await allPages(page => soldGoods.list({ ...page, imei: '', days: [today, today] }))
  expect([sales.length, total(sales, row => fen(row.grossProfit))]).toEqual([sold.length, sums.毛利])

  const bought = ('purchaseBy' in scope ? theirs : machines.filter({ tenantId: 1 }))
    .filter(({ purchaseParentId }) => purchases.get({ tenantId: 1, purchaseParentId }).arrivalType === 5)
  const orders = await allPages(page => CompanyApi.listPurchases(page as PurchaseQuery))
  const { data: sum } = await getPurchaseTotals({ pageNum: 1, pageSize: 10 })
  // The totals are wrapped as a list of one row, so the same check serves them and the listed
  // orders.
  for (const told of [orders, [sum]])
    expect([total(told, row => row.productCount!), total(told, row => fen(row.purchaseAmount))]).toEqual([bought.length, total(bought, machine => fen(machine.purchaseAmount))])
})

test('who may not see what a machine has cost doesn\'t learn it from its corrections and its log', async () => {
  const { backOffice, handTo } = await launch({ as: 'company' })
  const [, , orderId] = await workADay(backOffice)
  const read = async () => {
    await open('/pages-company/publicPage/MachineDetail', { orderId })
    await expect.element(screen.getByText('调价信息')).toBeVisible()
    await screen.getByText('日志').click()
    // Text read before the log has loaded would lack the amounts, and the clerk's check would pass
    // for the wrong reason.
    await expect.element(screen.getByRole('heading', { name: /维修工费调价/ }).first()).toBeVisible()
    return document.body.textContent
  }
  await colleague(backOffice, 'company')('/erp/erpCostAdjust/insertErpCostAdjust', { adjustReason: '120', erpCostAdjustDetailDOList: [{ orderId, adjustedAmount: '41.5', remark: '' }] })
  const amounts = /50\.05|41\.5/
  // Shows that the amounts do appear for an account that may see them. Either one satisfies the
  // pattern, so the clerk's page must hold neither.
  expect(await read()).toMatch(amounts)
  await handTo('companyClerk', '/pages-company/home/search/index')
  expect(await read()).not.toMatch(amounts)
})

test.each([
  ['/pages-company/library/index/index', 'POST', '/erp/purchase/selectCountForAppStoreCount', '库存数量0总成本￥0'],
  ['/pages-company/arrivalOrder/List', 'GET', '/erp/purchase/listTotalCount', '总数量：0总金额：¥0.00'],
  ['/pages-company/sell-goods/index', 'GET', '/erp/data/sell/toBeSellData', '销售台数0总成本0总收入0毛利0'],
  ['/pages-company/statistics/index', 'POST', '/erp/board/byStatus/v106', '总数量：0总成本：00待分货0'],
  ['/pages-company/pvk/index', 'GET', '/erp/store/getPvkDepositAmount', '商家钱包：￥0.00'],
] as const)('%s: what nothing comes to is 0', async (route, method, path, sums) => {
  // The stubbed reply reports success but carries no data, and is in place before the page opens.
  await launch({ as: 'company', open: route, before: ({ answer }) => answer(method, path, { code: 200, data: null }) })
  await expect.poll(() => document.body.textContent.replace(/\s/g, '')).toContain(sums)
})
