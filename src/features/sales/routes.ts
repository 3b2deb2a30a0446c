import type { ReturnToStockForm } from './return'
import type { Id } from '@/records/reply'

declare module '@/framework/routes' {
  interface ScreenQueries {
    '/pages-store/out-lib/out-lib-result/index': { sellParentNo: string }
    /** 1 machines, 2 accessories. */
    '/pages-store/statistic/outlib-list/index': { type: 1 | 2 }
    '/pages-store/statistic/accessory-detail/index': { id: Id }
    '/pages-store/statistic/accessory-detail/change': { id: Id }
    '/pages-store/statistic/return-entry-lib/index': ReturnToStockForm
  }
}
