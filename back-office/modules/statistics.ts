/*
 * Computes today's figures, the present stock and the analyses of purchases and sales. For an
 * analysis, the rows of the period are loaded, grouped by the kind that body.type picks, summed
 * group by group, ranked and paged. The detail view behind one group repeats the same loading and
 * the same keys, so its rows are exactly those summed in the group. Where costs are masked, the
 * figures derived from them are masked too, and divisions by a count or amount of zero are skipped
 * and give 0.
 */
import type { Clerk } from '../machines'
import type { Operations } from '../operation'
import type { MachineSale } from './sales-records'
import type { Amount } from '@/records/money'
import type { Id } from '@/records/reply'
import dayjs from 'dayjs'
import { average } from '@/utils/common/amounts'
import { mask, total } from '../amounts'
import { reaches, rowOf, stockOf } from '../machines'
import { groups, is, newestBy, onDays } from '../matching'
import { given, ok, paged } from '../reply'
import { machineSales, machineTotals } from './sales-records'

const today = () => dayjs().format('YYYY-MM-DD')
/**
 * Multiplies before dividing: 30 of 120 is 3000 / 120, so 25.
 */
const percent = (part: Amount, whole: Amount) => average(Number(part) * 100, Number(whole))

/** What today's sales come to, and which share of the machines on offer at midnight they are. */
function salesOfToday(call: Clerk, isWanted: (row: Pick<MachineSale, 'isCosell'>) => boolean) {
  const { shopId } = given(call.query)
  // Used for sold machines and for stock alike, so that the turnover rate compares the same shop
  // and kind on both sides.
  const isOf = (row: Pick<MachineSale, 'isCosell' | 'shopId'>) => is(shopId, row.shopId) && isWanted(row)
  // Sales with another sellType are left out here already, which also keeps them from the count at
  // midnight.
  const sold = machineSales(call).filter(row => row.sellType === 1 && isOf(row) && onDays(today(), today(), row.sellTime))
  const { sellNum, sellAmount, sellGrossProfit } = machineTotals(sold)
  // Nobody recorded the stock at midnight, so it is rebuilt: machines still here that were bought
  // before today, plus those bought before today and sold since. With 8 of the former and 3 sales
  // today, 2 of them of older machines, it is 10 and the turnover rate 30. A purchase time of
  // today is longer than the bare date and so never sorts before it.
  const atMidnight = stockOf(call).filter(({ purchaseTime }) => purchaseTime < today()).filter(machine => isOf(rowOf(call, machine))).length + sold.filter(({ purchaseTime }) => purchaseTime < today()).length
  // A masked profit can't be averaged or divided, so the mask is passed on.
  const isKnown = sellGrossProfit !== mask
  return ok({
    sellNum,
    sellAmount,
    sellGrossProfit,
    avgGrossProfit: isKnown ? sellNum && average(sellGrossProfit, sellNum) : mask,
    cusUnitPrice: sellNum && average(sellAmount, sellNum),
    grossMargin: isKnown ? sellNum && percent(sellGrossProfit, sellAmount) : mask,
    turnoverRate: atMidnight && percent(sellNum, atMidnight),
  })
}

/** What the rows of an analysis tell of: days, models, staff, partners. Days and models typed by hand have no id. */
type Keys<Row> = ((row: Row) => [id: Id | null | undefined, name: string | null | undefined])[]

/**
 * A day has no id, so its name, the first ten characters of the time, identifies it.
 */
const dayOf = (time: string): [undefined, string] => [undefined, time.slice(0, 10)]

/**
 * Machines that have been sold since still count as purchases; those with machineStatus 1, not yet
 * booked in, don't.
 */
function purchases(call: Clerk) {
  const { startDate, endDate } = call.body
  return call.own.machines
    .filter(machine => machine.machineStatus !== 1 && reaches(call.user, 'viewScope', machine) && onDays(startDate, endDate, machine.purchaseTime))
    .sort(newestBy('purchaseTime'))
    .map(machine => rowOf(call, machine))
}

/**
 * The position is the value of body.type: 0 days, 1 models, 2 staff, 3 partners. saleKeys must
 * keep the same order.
 */
const purchaseKeys: Keys<ReturnType<typeof purchases>[number]> = [
  row => dayOf(row.purchaseTime),
  row => [row.productId, row.productName],
  row => [row.ownerId, row.createBy],
  row => [row.channelId, row.channelName],
]

function purchaseSum(rows: ReturnType<typeof purchases>) {
  // Costs of 300 and 500 give 800 and an average of 400.
  const totalCost = total(rows.map(row => row.totalCost))
  return { invNum: rows.length, invTotalNum: rows.length, totalCost, avgCost: totalCost === mask ? mask : rows.length && average(totalCost, rows.length) }
}

/** With those that came back. */
const salesOn = (call: Clerk) => machineSales(call)
  .filter(({ sellTime }) => onDays(call.body.startDate, call.body.endDate, sellTime))
  .map((row) => {
    // These come from the sale's own record. Its createBy is renamed to seller, as the row may
    // carry the createBy of the machine.
    const { sellChannelId, createBy: seller, refundAmount } = call.own.sales.get(row.sellId)
    return { ...row, sellChannelId, seller, refundAmount }
  })

/**
 * Staff and partners here are the seller and the sell channel, not those of the purchase.
 */
const saleKeys: Keys<ReturnType<typeof salesOn>[number]> = [
  row => dayOf(row.sellTime),
  row => [row.productId, row.productName],
  row => [row.sellUserId, row.seller],
  row => [row.sellChannelId, row.sellChannelName],
]

function salesSum(rows: MachineSale[]) {
  // Returned sales are in rows but not in sellNum, so the difference is the number of returns: 5
  // rows with 4 sold make 1. sellTotalCost carries the amount sold for, not a cost.
  const { sellNum, sellAmount, sellGrossProfit } = machineTotals(rows)
  return {
    sellNum,
    sellTotalCost: sellAmount,
    grossProfit: sellGrossProfit,
    grossProfitRate: sellGrossProfit === mask ? mask : Number(sellAmount) && percent(sellGrossProfit, sellAmount),
    returnNum: rows.length - sellNum,
  }
}

/** What has no id goes by its name; machines without a partner stand together. */
const placeOf = ([id, name]: [id?: Id | null, name?: string | null]) => String(id || name || 0)

/** The days come oldest first, also those on which nothing happened: without them a curve would lie. */
function byWhat<Row, Sum>({ body: { type, startDate, endDate } }: Clerk, rows: Row[], keys: Keys<Row>, sumOf: (rows: Row[]) => Sum) {
  const keyOf = keys[type]
  // Days are type 0, which must arrive as a number, since the text "0" would count as true and
  // lead into this branch.
  if (type)
    return groups(rows, row => placeOf(keyOf(row)), rows => ({ id: keyOf(rows[0])[0], name: keyOf(rows[0])[1], ...sumOf(rows) }))
  // Both ends belong to the period: from the 1st to the 3rd the difference is 2, so three days are
  // made.
  return Array.from({ length: dayjs(endDate).diff(startDate, 'day') + 1 }, (_, at) => dayjs(startDate).add(at, 'day').format('YYYY-MM-DD'))
    .map(day => ({ name: day, ...sumOf(rows.filter(row => placeOf(keyOf(row)) === day)) }))
}

/** The largest first, by a column such as "sell_num" or "sellNum". */
function ranked({ body: { orderByColumn = '' } }: Clerk, rows: object[]) {
  // Turns sell_num into sellNum and leaves sellNum as it is.
  const field = orderByColumn.replace(/_(\w)/g, (_: string, letter: string) => letter.toUpperCase())
  // A missing column or a value that isn't a number counts as 0. With no known column all rows
  // tie, and as the sort is stable, the days stay oldest first.
  const valueOf = (row: object) => Number(Object.entries(row).find(([name]) => name === field)?.[1]) || 0
  return rows.toSorted((one, other) => valueOf(other) - valueOf(one))
}

/**
 * Id and name pass through placeOf just as in byWhat, so a group without an id is found again by
 * its name.
 */
const behind = <Row>({ body: { type, id, name } }: Clerk, rows: Row[], keys: Keys<Row>) =>
  rows.filter(row => placeOf(keys[type](row)) === placeOf([id, name]))

export const store: Operations<'store'> = {
  'GET /erp/statistics/getStockData': (call) => {
    const { shopId } = given(call.query)
    // Costs come from rowOf and may be masked, which is why total adds them up.
    const costs = stockOf(call).filter(row => is(shopId, row.shopId)).map(machine => rowOf(call, machine).totalCost)
    return ok({ stockNum: costs.length, purchaseAmount: total(costs) })
  },
  'GET /erp/statistics/getOutboundData': call => salesOfToday(call, () => true),
  'GET /erp/statistics/getXyOutboundData': call => salesOfToday(call, ({ isCosell }) => !isCosell),

  'POST /erp/statistics/procurementAnalysisDetail': call => paged(ranked(call, byWhat(call, purchases(call), purchaseKeys, purchaseSum)), call.body),
  'POST /erp/statistics/procurementAnalysisSum': call => ok(purchaseSum(purchases(call))),
  'POST /erp/statistics/selectStatisticsReportForm': (call) => {
    const rows = behind(call, purchases(call), purchaseKeys)
    // The sums cover all rows behind the group, not just the page. An unsold machine has no
    // sellType.
    return { ...paged(rows.map(({ sellVOList, ...row }) => ({ ...row, imei: row.imeiNoFirst, sellType: sellVOList[0]?.sellType })), call.body), data: { data: purchaseSum(rows) } }
  },

  'POST /erp/statistics/sellAnalysisDetail': call => paged(ranked(call, byWhat(call, salesOn(call), saleKeys, salesSum)), call.body),
  'POST /erp/statistics/sellAnalysisSum': call => ok(salesSum(salesOn(call))),
  'POST /erp/statistics/selectStatisticsSellReportForm': (call) => {
    // The profit is sent a second time as grossProfit, the name this report reads.
    const rows = behind(call, salesOn(call), saleKeys)
    return { ...paged(rows.map(row => ({ ...row, imei: row.imeiNoFirst, grossProfit: row.sellGrossProfit })), call.body), data: { data: salesSum(rows) } }
  },
}
