import type { Id } from '@/records/reply'
import { sameId } from './ids'

/** Which amount of a machine was corrected: 1 a cost, 2 an income. */
export const adjustReasons = [
  { code: '110', adjustType: 1, name: '采购金额调价' },
  { code: '120', adjustType: 1, name: '维修工费调价' },
  { code: '140', adjustType: 1, name: '其他成本调价' },
  { code: '150', adjustType: 2, name: '销售金额调价' },
  { code: '170', adjustType: 2, name: '其他收入调价' },
] as const

export type AdjustReason = typeof adjustReasons[number]

/** Undefined for a code that the table lacks. */
export const adjustReason = (code: Id) => adjustReasons.find(reason => sameId(reason.code, code))

export const adjustTypeName = (adjustType: Id) => sameId(adjustType, 1) ? '成本调整' : '收入调整'

/** The right to see such amounts. */
export const adjustRight = (adjustType: Id) => sameId(adjustType, 1) ? 'totalCost' : 'totalIncome'
