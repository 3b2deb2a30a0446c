import type { WholeSaleRecord } from '@/records/sales'
import type { WholeStockRow } from '@/records/stock'
import { mask, sum, total } from './amounts'

/** What its sale adds to a machine. All that it has cost is taken off: the purchase, and what the sale itself cost. */
export function soldAs(row: WholeStockRow, { sellId, sellType, sellTime, sellAmount, sellChannelName, collectionStatus, otherAmount, remark }: WholeSaleRecord) {
  const totalCost = total([row.totalCost, otherAmount])
  return {
    sellId,
    sellType,
    sellTime,
    sellAmount,
    sellChannelName,
    collectionStatus,
    totalCost,
    sellGrossProfit: [sellAmount, totalCost].includes(mask) ? mask : sum([sellAmount, -Number(totalCost)]),
    sellRemark: remark,
  }
}
