import type { Twin } from '@/framework'
import type { ShareAudience } from '@/records/mini-shop'
import type { Id } from '@/records/reply'

/** What a shared card brings along: whose shop it is, for whom it was shared, and by whom. */
interface Shared {
  tenantId?: Id
  type?: ShareAudience
  uId?: Id
}

declare module '@/framework/routes' {
  interface ScreenQueries extends Record<Twin<'mall/create-qrcode/index'>, { type: ShareAudience }> {
    '/pages-store/mall/detail/index': { machineId: Id } & Shared
    '/pages-company/mall/detail/index': { orderId: Id } & Shared
    /** `q`: the address that a poster's code holds, encoded. */
    '/pages-store/mall/share-index/index': Shared & { indexStyle?: number, q?: string }
    '/pages-store/mall/share-detail/index': { machineId: Id } & Shared
    '/pages-store/mall/share-moments/index': { machineId: Id, uId?: Id }
    '/pages-company/mall/share-moments/index': { orderId: Id, uId?: Id }
  }
}
