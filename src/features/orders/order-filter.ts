/*
 * Describes the order filter, its empty state and its chips.
 */
import type { Said } from '@/composables/useFilter'

export interface OrderFilterFields {
  logisticsNo: string
  /** The first and the last. */
  days: string[]
  isAsc: '' | 'asc' | 'desc'
}

/**
 * Builds a new object each time, so no two filters share a `days` array.
 */
export const emptyOrderFilter = (): OrderFilterFields => ({ logisticsNo: '', days: [], isAsc: '' })

export const orderChipsOf = ({ logisticsNo, days }: OrderFilterFields): Said<OrderFilterFields>[] => [
  { text: logisticsNo && `快递单号: ${logisticsNo}`, fields: ['logisticsNo'] },
  { text: days.length > 0 && days.join('至'), fields: ['days'] },
]
