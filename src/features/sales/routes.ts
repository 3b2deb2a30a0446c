import type { ReturnToStockForm } from './return'
import type { Id } from '@/records/reply'

declare module '@/framework/routes' {
  interface ScreenQueries {
    '/pages-store/out-lib/out-lib-result/index': { sellParentNo: string, shopId?: Id | null }
    /** 1 machines, 2 accessories; of the branch that has just sold some, or of the usual one. */
    '/pages-store/statistic/outlib-list/index': { type: 1 | 2, shopId?: Id | null }
    '/pages-store/statistic/accessory-detail/index': { id: Id }
    '/pages-store/statistic/accessory-detail/change': { id: Id }
    '/pages-store/statistic/return-entry-lib/index': ReturnToStockForm
  }
}
