/*
 * Works out the repair statistics for a span of days. The request's `type` picks the view: 1 is a
 * single row over all orders, 2 to 5 group them by a name, and 6 counts the parts used. For views
 * by fault or repairer an order is first cut into partial orders, one per name, so `figuresOf` can
 * treat whole and partial orders alike.
 */
import type { RepairRecord } from '../data/repair-orders'
import type { Clerk } from '../machines'
import type { Operations } from '../operation'
import type { FaultLine } from '@/records/repair'
import type { RepairStatisticsRow } from '@/records/statistics'
import { average } from '@/utils/common/amounts'
import { mask, sum } from '../amounts'
import { mayKnow } from '../machines'
import { groups, onDays } from '../matching'
import { repairOf } from '../repairs'
import { paged } from '../reply'
import { totalsOf } from './repair-orders'

/** An order, or what one of its faults or repairers has to do with it. */
interface Share {
  /**
   * The stored order in views 3 and 5; in 2 and 4 a copy that holds only the lines of this name.
   */
  order: RepairRecord
  name: string
}

const priceOf = (lines: FaultLine[]) => sum(lines.map(({ actualPrice }) => actualPrice ?? 0))

/** The order as if it had only these faults: of what was paid, it has what their prices make up. */
function partOf(order: RepairRecord, lines: FaultLine[]): RepairRecord {
  const price = priceOf(order.orderFaultVOList)
  // With lines of 100 and 300, the first gets a quarter: 10 of a deposit of 40, and 90 of the 360
  // paid later. Where all prices are 0 the share is 0, which avoids a division by zero.
  const shareOf = (amount: unknown) => price && average(Number(amount) * priceOf(lines), price)
  return { ...order, frontAmount: shareOf(order.frontAmount), actualAmount: shareOf(order.actualAmount), orderFaultVOList: lines }
}

/** The money is that of settled orders, as in their list. */
function figuresOf(call: Clerk, records: RepairRecord[]): RepairStatisticsRow {
  const { repairOrderNum, repairOrderGrossProfit } = totalsOf(records.map(order => repairOf(call, order)))
  const isKnown = mayKnow(call.user, 'isCost')
  // A settled order brings in its deposit and the final payment; open ones add nothing, not even
  // their deposit.
  const actualTotalAmount = sum(records.filter(({ payStatus }) => payStatus === 2).flatMap(({ frontAmount, actualAmount }) => [frontAmount, actualAmount ?? 0]))
  // Cost is derived from income and profit: 400 taken with a profit of 150 means a cost of 250 and
  // a ratio of 37.5. All three are masked together, since any one of them would give away the
  // others. Without income the ratio is 0.
  return {
    repairOrderNum,
    faultTotalNum: records.flatMap(({ orderFaultVOList }) => orderFaultVOList).length,
    actualTotalAmount,
    totalCost: isKnown ? sum([actualTotalAmount, -Number(repairOrderGrossProfit)]) : mask,
    repairOrderGrossProfit: isKnown ? repairOrderGrossProfit : mask,
    repairGrossProfitRatio: isKnown ? actualTotalAmount && average(Number(repairOrderGrossProfit) * 100, actualTotalAmount) : mask,
  }
}

/**
 * Lines without a name are dropped before grouping, which is what makes the `!` hold. Two lines of
 * one name in an order make one share, so the order counts once for that name.
 */
const byLine = (order: RepairRecord, nameOf: (line: FaultLine) => string | null | undefined): Share[] =>
  groups(order.orderFaultVOList.filter(nameOf), line => nameOf(line)!, (lines, name) => ({ name, order: partOf(order, lines) }))

/** What each view tells of. Faults typed by hand have no place among the others. */
const sharesOf: Record<number, (call: Clerk, order: RepairRecord) => Share[]> = {
  // The user's present name comes before the one noted on the line, so a renamed repairer isn't
  // split into two rows.
  2: ({ own }, order) => byLine(order, ({ repairUserId, employeeName }) => (repairUserId && own.users.find(repairUserId)?.userName) || employeeName),
  3: (_, order) => [{ name: order.createBy, order }],
  4: (_, order) => byLine(order, ({ itemId, coustom, itemName }) => itemId && !coustom ? itemName : undefined),
  5: (_, order) => [{ name: order.productName, order }],
}

/**
 * Grouped by id, as names may differ; the first part found gives the name. The quantity goes into
 * `faultTotalNum`, so that `mostFirst` can sort these rows too.
 */
const partsUsed = (orders: RepairRecord[]) => groups(
  orders.flatMap(({ orderFaultVOList }) => orderFaultVOList).flatMap(({ orderAccessoryVOList }) => orderAccessoryVOList ?? []).filter(({ accessoryId, custom }) => accessoryId && !custom),
  ({ accessoryId }) => String(accessoryId),
  parts => ({ name: parts[0].accessoryName, faultTotalNum: sum(parts.map(({ useNum }) => useNum)) }),
)

const mostFirst = (one: RepairStatisticsRow, other: RepairStatisticsRow) => Number(other.faultTotalNum) - Number(one.faultTotalNum)

export const store: Operations<'store'> = {
  'POST /erp/repair/repairStatisticsData': (call) => {
    const { type, startTime, endTime, ...page } = call.body
    const orders = call.own.repairOrders.filter(({ orderTime }) => onDays(startTime, endTime, orderTime))
    if (type === 6)
      return paged(partsUsed(orders).sort(mostFirst), page)
    if (type === 1)
      return paged([figuresOf(call, orders)])
    const shares = orders.flatMap(order => sharesOf[type](call, order))
    // Shares of one name from different orders are merged here. Only the ten rows with the most
    // faults are returned, unlike the parts, which are paged in full.
    return paged(groups(shares, ({ name }) => name, (shares, name) => ({ name, ...figuresOf(call, shares.map(({ order }) => order)) })).sort(mostFirst).slice(0, 10))
  },
}
