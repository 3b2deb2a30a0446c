/*
 * Declares for the compiler which query each order screen takes: lists a state that may be left
 * out, details a required order id.
 */
import type { Twin } from '@/framework'
import type { Id } from '@/records/reply'

type Orders = `${'/pages-store/tongshou/zelvo-order' | '/pages-company/tongshou/zv-orders'}/${'e-commerce-orders' | 'same-city-order'}`

/** Opens a list at one of its states. */
interface AtState { type?: number }

declare module '@/framework/routes' {
  interface ScreenQueries extends Record<`${Orders}/index` | Twin<'tongshou/after-sales/index'>, AtState>, Record<`${Orders}/detail`, { id: Id }> {}
}
