import type { Twin } from '@/framework'
import type { ListingStatus } from '@/records/co-selling'
import type { Id } from '@/records/reply'

declare module '@/framework/routes' {
  interface ScreenQueries extends Record<Twin<'tongshou/information/index'>, { /** The platform. */ type: Id }> {
    /** 3 Zelvo同售, 0 闲鱼C2C, 1 Zelvo塘, 2 饿了么. */
    '/pages-store/tongshou/index/index': { tabIndex?: number }
    /** 3 Zelvo同售, 2 拍拍自有店铺. */
    '/pages-company/tongshou/home/index': { type?: number }

    '/pages-store/tongshou/zelvo-create/quality/index': { machineId: Id }
    '/pages-company/tongshou/zelvo-create/quality/index': { orderId: Id }
    /** `operateType`: 4 while the listing waits for its review, 5 once it is rejected. */
    '/pages-store/tongshou/quality/edit': { platProductId: Id, machineId: Id, operateType: 4 | 5 }
    '/pages-company/tongshou/quality/edit': { platProductId: Id, orderId: Id }

    '/pages-store/tongshou/zelvo-order/sell-order/index': { type?: ListingStatus }
    '/pages-company/tongshou/zv-orders/sell-order/index': { type?: ListingStatus }
    /** `orderId` is the machine's id, in a store, too. */
    '/pages-store/tongshou/zelvo-order/sell-order/journal': { orderId: Id }
    '/pages-company/tongshou/zv-orders/sell-order/journal': { orderId: Id }
  }
}
