/*
 * Guards the changes to a stocktaking batch and sums up its lines. A change of remark first looks
 * up the line, then checks through the line's batch that counting still goes on, and only then
 * writes. The counts are worked out from the lines that the caller passes in.
 */
import type { BatchRecord } from './data/stocktaking'
import type { Clerk } from './machines'
import type { Id } from '@/records/reply'
import type { StocktakingCounts, StocktakingDetailStatus } from '@/records/stocktaking'
import { ok, refuse } from './reply'

/** One in which something is still to be counted. */
export function runningBatch({ own }: Clerk, stocktakingId: Id): BatchRecord {
  const batch = own.stocktakings.find(stocktakingId) ?? refuse('该盘点已被删除')
  return batch.stocktakingStatus ? refuse('该盘点已结束') : batch
}

export function changeRemark(call: Clerk, lines: Clerk['own']['stocktakingMachines' | 'stocktakingAccessories']) {
  const { id, remark } = call.body
  const line = lines.get(id)
  // Has to come before the assignment: `line` is the stored record, so a remark written first
  // would stay even if the batch is refused.
  runningBatch(call, line.stocktakingId)
  line.remark = remark ?? ''
  return ok()
}

export function countsOf({ own }: Clerk, stocktakingId: Id, lines: { detailStatus: StocktakingDetailStatus, isExtra?: boolean }[]): StocktakingCounts {
  // Extra lines count here by their status, but not in shouldStocktakingNum. Lines '0', '1' and an
  // extra '2' give 2 to count, and 1 for each status.
  const count = (status: StocktakingDetailStatus) => lines.filter(({ detailStatus }) => detailStatus === status).length
  return {
    shouldStocktakingNum: lines.filter(({ isExtra }) => !isExtra).length,
    notStocktakingNum: count('0'),
    stocktakingNum: count('1'),
    notInStockNum: count('2'),
    stocktakingEndTime: own.stocktakings.get(stocktakingId).stocktakingEndTime,
  }
}
