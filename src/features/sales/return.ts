import type { Sparse } from '@/records/reply'
import type { SaleRecord } from '@/records/sales'
import type { StoreMachine } from '@/records/stock'
import { fenToYuan, yuanToFen } from '@/utils/common/amounts'
import { sameId } from '@/utils/common/ids'
import { amountOrZeroPattern } from '@/utils/common/patterns'

/** A sold machine with its sale: a record that has both, or a row of a list. */
export type ReturnableSale = Pick<StoreMachine, 'machineId' | 'purchaseAmount' | 'isViewCost'> & Sparse<Pick<SaleRecord, 'sellId' | 'sellAmount' | 'collectionStatus'>>

/** What the form that books the machine in again is opened with. */
export type ReturnToStockForm = Omit<ReturnableSale, 'purchaseAmount'> & {
  /** What the customer gets back, as typed. */
  returnAmount: string
  /** What the machine cost so far. */
  totalCostAmount: StoreMachine['purchaseAmount']
  /** What it costs from now on. */
  resetEntryLib: string
}

/** What a return does to the books, in yuan. */
export function returnFigures({ sellAmount, collectionStatus, purchaseAmount }: ReturnableSale, returnAmount: string) {
  const sold = yuanToFen(sellAmount, 'number')
  const owed = sameId(collectionStatus, 1) ? sold : 0
  const takenOff = amountOrZeroPattern.test(returnAmount) ? yuanToFen(returnAmount, 'number') + owed : 0
  /** The store loses it; below zero, the store keeps it. */
  const difference = returnAmount ? takenOff - sold : 0
  return {
    owed: fenToYuan(owed, 'number'),
    takenOff: fenToYuan(takenOff, 'number'),
    difference: fenToYuan(difference, 'number'),
    newCost: fenToYuan(yuanToFen(purchaseAmount, 'number') + difference),
  }
}
