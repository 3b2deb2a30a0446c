import type { Twin } from '@/framework'
import type { Id } from '@/records/reply'
import type { XianyuGoodsStatus, XianyuOrderStatus } from '@/records/xianyu'

/** A machine in stock that is to be offered, or goods that are there already. */
interface GoodsEditorQuery { libraryId?: Id, id?: Id }

declare module '@/framework/routes' {
  interface ScreenQueries extends
    Record<Twin<'xianyu/store/detail'>, { xyStoreId: Id }>,
    Record<Twin<'xianyu/sell-order/index'>, { /** Opens the list at a state. */ type?: XianyuOrderStatus }>,
    Record<Twin<'xianyu/sell-order/detail'>, { id: Id, type: XianyuOrderStatus }>,
    Record<Twin<'xianyu/service-order/index'>, { /** 1 to 4, in the order of the tabs. */ type?: number }>,
    Record<Twin<'xianyu/service-order/detail'>, { id: Id, /** 5: the refund was closed. */ type: number }>,
    Record<Twin<'xianyu/goods-order/index'>, { type?: XianyuGoodsStatus }>,
    Record<Twin<'xianyu/goods-order/detail'>, { id: Id, type?: XianyuGoodsStatus }>,
    Record<Twin<'xianyu/create-goods/index'>, GoodsEditorQuery> {
    '/pages-company/xianyu/quality/index': { /** The machine. */ oid?: Id | null }
    '/pages-company/tongshou/index/index': { orderId: Id, type: 'release' | 'remove' }
  }
}
