/*
 * Checks the store's arithmetic through back office requests alone, without opening a page.
 * Replies are compared with changes worked out beforehand, with sums over paged lists, or with the
 * tables themselves, and money is turned into fen before it is added or subtracted. Each test
 * creates its own back office, so what one records doesn't reach another. The first test is a
 * chain whose steps build on one another, so their order matters.
 */
import type { PageQuery } from '@/records/reply'
import dayjs from 'dayjs'
import { afterEach, expect, test, vi } from 'vitest'
import { createBackOffice } from '#back-office/index'
import { colleague } from './launch'

// The midnight test leaves the clock at a made-up time, which would otherwise shift now and today
// in whatever runs after it.
afterEach(() => void vi.useRealTimers())

const now = () => dayjs().format('YYYY-MM-DD HH:mm:ss')
const today = () => now().slice(0, 10)
const toFen = (yuan: unknown) => Math.round(Number(yuan) * 100)

type Ask = ReturnType<typeof colleague>

/** What the screens say of the first branch, and of all where they don't ask for one. */
async function figuresOf(ask: Ask) {
  // Type 1 is what the store owes its suppliers, type 2 what customers owe the store.
  const arrears = async (type: 1 | 2) => (await ask('/erp/finance/getArrearsTotal', { type, channelNameOrPhone: '' })).data.totalAmount
  const { data: stock } = await ask('/erp/statistics/getStockData?shopId=1')
  const { data: sales } = await ask('/erp/statistics/getOutboundData?shopId=1')
  const { data: accessories } = await ask('/erp/accessory/getAccessoryListStatistics')
  const { data: repairs } = await ask('/erp/repair/getRepairOrderStatisticalData')
  return {
    stock: stock.stockNum,
    cost: stock.purchaseAmount,
    sold: sales.sellNum,
    income: sales.sellAmount,
    profit: sales.sellGrossProfit,
    payable: await arrears(1),
    receivable: await arrears(2),
    pieces: accessories.inStockNum,
    piecesCost: accessories.inStockCost,
    repairsOpen: repairs.unresolvedAmount,
    repairProfit: repairs.repairOrderGrossProfit,
  }
}

test('what is done in a day moves each figure by just that', async () => {
  const backOffice = createBackOffice()
  const { machines, sales, repairOrders } = backOffice.store
  const ask = colleague(backOffice, 'administrator')
  // Looks the machine up when called, so a step works on the one that is last in the table at that
  // moment, not when the steps were listed.
  const newest = () => machines.rows.at(-1)!.machineId
  const purchase = { categoryId: 1, categoryName: '手机', productName: '诺基亚 1110', machineType: '1', imeiNoFirst: '', imageList: [], channelId: 3, shopId: 1, purchaseAmount: '1000.1', otherCostsAmount: '0.2', paymentStatus: '1' }
  const buy = (more: object) => ask('/erp/purchase/saveMachineReceipt', { ...purchase, purchaseTime: now(), ...more })
  const sell = (more: object) => ask('/erp/sell/outboundMachineBatch', { machineIds: [newest()], sellChannelId: 9, outboundDate: now(), ...more })
  const theSale = () => ({ machineId: newest(), sellId: sales.rows.at(-1)!.sellId })
  // Of the 480.25 charged, 50.5 is paid in advance, which leaves 429.75 open. The profit is 480.25
  // - 5.05 - 320 = 155.2, using the accessory cost given in the order, while the stock falls by
  // its own value of 660 / 2 = 330.
  const repair = {
    productId: 1,
    orderTime: now(),
    frontAmount: '50.5',
    payStatus: 1,
    orderFaultVOList: [{ itemName: '换屏', actualPrice: 480.25, faultCostAmount: 5.05, orderAccessoryVOList: [{ accessoryId: 20, shopId: 2, accessoryCostAmount: 320, useNum: 1 }] }],
  }
  const theRepair = () => `orderId=${repairOrders.rows.at(-1)!.id}`

  // Each step names the figures it moves, and an empty object means that none may move. The first
  // sale earns 1500.5 - 1000.3 - 10 = 490.2, the lower price brings that to 390.2, and the return
  // takes just this away. The machine comes back at 990.1 plus 0.2 in other costs, so selling it
  // for 1200 earns 209.7. Three cases are worth 410 / 28 * 3 = 43.93.
  const doings: [what: string, act: () => Promise<{ code: number }>, change: Partial<Awaited<ReturnType<typeof figuresOf>>>][] = [
    ['bought for another branch', () => buy({ shopId: 2, paymentStatus: '2' }), {}],
    ['bought on credit', () => buy({}), { stock: 1, cost: 1000.3, payable: 1000.1 }],
    ['sold on credit', () => sell({ sellAmount: '1500.5', otherAmount: '10', paymentStatus: '1' }), { stock: -1, cost: -1000.3, sold: 1, income: 1500.5, profit: 490.2, receivable: 1500.5 }],
    ['sold for less, as it turns out', () => ask('/erp/sell/updateOutbound', { ...theSale(), sellAmount: '1400.5', otherAmount: '10', paymentStatus: '1', sellChannelId: 9, outboundDate: now() }, 'PUT'), { income: -100, profit: -100, receivable: -100 }],
    ['the customer leaves the address book', () => ask('/erp/channel/del/9', undefined, 'DELETE'), {}],
    ['the customer pays', () => ask('/erp/finance/batchSettlement', { type: '2', machineIds: [newest()] }), { receivable: -1400.5 }],
    // The store keeps 10 of what was paid, and still owes the supplier all of it.
    ['it comes back', () => ask('/erp/return/sellSaveMachineReceipt', { ...purchase, ...theSale(), purchaseAmount: '990.1', purchaseTime: now(), refundAmount: '1390.5' }), { stock: 1, cost: 990.3, sold: -1, income: -1400.5, profit: -390.2 }],
    ['sold again', () => sell({ sellAmount: '1200', paymentStatus: '2' }), { stock: -1, cost: -990.3, sold: 1, income: 1200, profit: 209.7 }],
    ['the supplier is paid', () => ask('/erp/finance/batchSettlement', { type: '1', machineIds: [newest()] }), { payable: -1000.1 }],
    ['three of 28 cases for 410', () => ask('/erp/accessory/or/machine/sell', { collectionStatus: '1', sellChannelId: 8, machineDetails: [], accessoryDetails: [{ accessoryManagementId: 4, sellNum: 3, sellAmount: 39.9, isGift: 1, shopId: 1 }] }), { pieces: -3, piecesCost: -43.93 }],
    ['one of two screens for 660 into a repair', () => ask('/erp/repair/createOrder', repair), { pieces: -1, piecesCost: -330, repairsOpen: 429.75 }],
    ['the repair is paid', () => ask(`/erp/repair/confirmPay?${theRepair()}&actualAmount=429.75`, undefined, 'PUT'), { repairsOpen: -429.75, repairProfit: 155.2 }],
    ['the repair is deleted', () => ask(`/erp/repair/deleteRepairOrder?${theRepair()}`, undefined, 'DELETE'), { pieces: 1, piecesCost: 330, repairProfit: -155.2 }],
  ]
  let before = await figuresOf(ask)
  for (const [what, act, change] of doings) {
    expect(await act(), what).toMatchObject({ code: 200 })
    const after = await figuresOf(ask)
    // Subtracts in fen and drops the figures that stood still. What remains must equal the change
    // exactly, so a side effect on a figure the step doesn't name fails the test.
    const moved = Object.entries(after).map(([name, figure]) => [name, (toFen(figure) - toFen(before[name as keyof typeof before])) / 100]).filter(([, by]) => by)
    expect(Object.fromEntries(moved), what).toEqual(change)
    // The next step is measured from here, so its change stands apart from those before it.
    before = after
  }
})

test.each(['administrator', 'clerk'] as const)('the lists of the %s add up to the figures above them, and screens agree', async (account) => {
  const ask = colleague(createBackOffice(), account)
  const seesCosts = account === 'administrator'
  /** Of all pages. */
  async function sumOf(load: (page: PageQuery) => Promise<any>, field: string) {
    const rows: any[] = []
    // Starting total at 1 lets the first page load; from then on the reply's own total decides. An
    // empty list sets it to 0 and ends after one request.
    for (let pageNum = 1, total = 1; rows.length < total; pageNum++) {
      const reply = await load({ pageNum, pageSize: 10 })
      total = reply.total
      rows.push(...reply.rows)
    }
    // Returns the number of rows and their sum in fen. Rows with sellType 2 are counted but add no
    // money.
    return [rows.length, rows.reduce((fen, row) => fen + (row.sellType === 2 ? 0 : toFen(row[field])), 0)]
  }

  // Gathered over both machine types, to be set against the stock figure of the branch, which is
  // asked for without a type.
  let [count, cost] = [0, 0]
  for (const machineType of ['1', '2']) {
    const { data } = await ask('/erp/stock/selectMachineDetailStatistics', { machineType, shopId: 1 })
    expect(await sumOf(page => ask('/erp/stock/selectMachineDetail', { machineType, shopId: 1, ...page }), 'totalCost')).toEqual([data.inventoryNum, toFen(data.totalCost)])
    count += data.inventoryNum
    cost += toFen(data.totalCost)
  }
  const { data: stock } = await ask('/erp/statistics/getStockData?shopId=1')
  expect([stock.stockNum, toFen(stock.purchaseAmount)]).toEqual([count, cost])

  // The empty string leaves the dates out of the query; the other entry narrows it to today.
  for (const days of ['', `startDate=${today()}&endDate=${today()}`]) {
    const query = `shopId=1&collectionStatus=&${days}`
    const { data } = await ask(`/erp/statistics/getOutboundAmountDetail?${query}`)
    // Takes just the money from sumOf and passes over the row count.
    const [, amount] = await sumOf(({ pageNum }) => ask(`/erp/statistics/getOutboundMachineDetail?${query}&pageNum=${pageNum}&pageSize=10`), 'sellAmount')
    expect(toFen(data.sellAmount)).toBe(amount)
    // getOutboundData is asked without dates and tells of the current day, so it is held against
    // today's range and not the open one.
    if (days)
      expect((await ask('/erp/statistics/getOutboundData?shopId=1')).data).toMatchObject({ sellNum: data.sellNum, sellAmount: data.sellAmount, sellGrossProfit: data.sellGrossProfit })
  }

  // The clerk gets an empty list of types, so no arrears are requested for that account. For the
  // administrator, the amount of each partner must equal what is uncleared on that partner's
  // machines.
  for (const type of seesCosts ? [1, 2] : []) {
    const { data } = await ask('/erp/finance/getArrearsTotal', { type, channelNameOrPhone: '' })
    for (const { channelId, amount } of data.detailList)
      expect((await sumOf(page => ask('/erp/finance/getArrearsMachineList', { type, channelId, imei: '', ...page }), 'unclearedAmount'))[1]).toBe(toFen(amount))
  }
})

test('the analyses tell what the tables hold, from each side and down to the machine', async () => {
  const backOffice = createBackOffice()
  const { machines, deletedMachines, sales } = backOffice.store
  const ask = colleague(backOffice, 'administrator')
  // From nobody, to nobody, of a model typed by hand, and back.
  const purchase = { categoryId: 1, categoryName: '手机', productName: '诺基亚 1110', machineType: '1', imeiNoFirst: '', imageList: [], shopId: 1, purchaseAmount: '1000.1', paymentStatus: '2', purchaseTime: now() }
  // Picks the last machine at the time of the call, so the second sale takes up what the return
  // left at the end of the table.
  const sell = () => ask('/erp/sell/outboundMachineBatch', { machineIds: [machines.rows.at(-1)!.machineId], sellAmount: '1500.5', otherAmount: '10', paymentStatus: '2', outboundDate: now() })
  await ask('/erp/purchase/saveMachineReceipt', purchase)
  await sell()
  // Needs the sale just made, as it refers to the last sale by its id. It refunds the full price
  // of 1500.5.
  await ask('/erp/return/sellSaveMachineReceipt', { ...purchase, machineId: machines.rows.at(-1)!.machineId, sellId: sales.rows.at(-1)!.sellId, refundAmount: '1500.5' })
  await sell()

  const days = { startDate: dayjs().subtract(2, 'month').format('YYYY-MM-DD'), endDate: today() }
  // Dates written year first sort correctly as text, so comparing strings is enough. The end needs
  // no test for what is recorded now, since it is today.
  const isWithin = (time: string) => time.slice(0, 10) >= days.startDate
  const add = <Row>(rows: Row[], fenOf: (row: Row) => number) => rows.reduce((fen, row) => fen + fenOf(row), 0)
  // A missing other cost has to become 0 first, because Number(undefined) is NaN and would spoil
  // the whole sum.
  const costOf = (machine: { purchaseAmount: unknown, otherCostsAmount?: unknown }) => toFen(machine.purchaseAmount) + toFen(machine.otherCostsAmount || 0)
  const bought = machines.filter({ tenantId: 1 }).filter(({ machineStatus, purchaseTime }) => machineStatus !== 1 && isWithin(purchaseTime))
  const outbound = sales.filter({ tenantId: 1 }).filter(({ sellTime }) => isWithin(sellTime))
  // Outbound rows of another sellType are left out of income and cost, and are expected below as
  // returnNum.
  const sold = outbound.filter(({ sellType }) => sellType === 1)
  const income = add(sold, ({ sellAmount }) => toFen(sellAmount))
  // A sale can outlast its machine's row, so the cost is then looked up among the deleted
  // machines. The sale's own other amount counts as spent too.
  const spent = add(sold, ({ machineId, otherAmount }) => toFen(otherAmount || 0) + costOf(machines.find(machineId) ?? deletedMachines.get(machineId)))

  // Pairs the request for grouped rows with the one that opens up a single row, and with the
  // totals reckoned from the tables.
  for (const [rowsOf, machinesOf, expected] of [
    ['procurementAnalysisDetail', 'selectStatisticsReportForm', { invNum: bought.length, totalCost: add(bought, costOf) / 100 }],
    ['sellAnalysisDetail', 'selectStatisticsSellReportForm', { sellNum: sold.length, sellTotalCost: income / 100, grossProfit: (income - spent) / 100, returnNum: outbound.length - sold.length }],
  ] as const) {
    for (const type of [0, 1, 2, 3]) {
      const { rows } = await ask(`/erp/statistics/${rowsOf}`, { type, ...days })
      // However type groups them, the rows must add up to the same totals. Counts pass through fen
      // unharmed: 3 becomes 300 and then 3 again.
      expect(Object.fromEntries(Object.keys(expected).map(field => [field, add(rows as any[], row => toFen(row[field])) / 100])), `${rowsOf} ${type}`).toEqual(expected)
      for (const { id, name, ...figures } of rows) {
        // Days, models typed by hand and partners nobody knows have no id.
        expect([id, name]).not.toContain('undefined')
        // What is left of the row without id and name must be repeated by the machines behind it,
        // found again by that same id and name.
        expect((await ask(`/erp/statistics/${machinesOf}`, { type, id, name, ...days })).data.data, name).toEqual(figures)
      }
    }
  }
})

test('soon after midnight, today\'s samples are of today', async () => {
  const soldToday = async () => (await colleague(createBackOffice(), 'administrator')('/erp/statistics/getOutboundData')).data.sellNum
  vi.setSystemTime(dayjs().endOf('day').toDate())
  const late = await soldToday()
  // Without this, two counts of 0 would agree and prove nothing.
  expect(late).toBeGreaterThan(0)
  // dayjs() reads the time set above, so this is 00:05 of the same day. Samples placed at fixed
  // hours would still lie ahead at that time, yet the count must match the one from the day's last
  // moment.
  vi.setSystemTime(dayjs().startOf('day').add(5, 'minute').toDate())
  expect(await soldToday()).toBe(late)
})
