/*
 * Merges the purchase detail screen's required orderId into the framework's ScreenQueries.
 */
import type { Id } from '@/records/reply'

declare module '@/framework/routes' {
  interface ScreenQueries {
    /** The purchase. */
    '/pages-company/purchase/PurchaseListDetail': { orderId: Id }
  }
}
