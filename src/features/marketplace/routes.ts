import type { BuyPreference, ListingState, MarketplaceMachine, ReleaseResult } from '@/records/marketplace'
import type { Id } from '@/records/reply'

/** What the home narrows the list of offers to. */
interface OfferedPart {
  /** A brand of the marketplace, and its name for the list's chip. */
  id?: string
  name?: string
  /** Only machines with a quality report. */
  dataType?: 'quality'
  fineness: string[]
}

/** The model and, for a subscription that there is, what it says already. */
type SubscriptionDraft = Partial<BuyPreference> & Pick<BuyPreference, 'categoryId' | 'brandId' | 'productId' | 'productName'>

declare module '@/framework/routes' {
  interface ScreenQueries extends
    Record<'/pages/find-goods/list/index' | '/pages-company/find-goods/list/index', { pageParams?: OfferedPart }>,
    Record<'/pages/find-goods/subscribe/add-brand' | '/pages-company/find-goods/subscribe/add-brand', { subscribeId?: Id }>,
    Record<'/pages/find-goods/subscribe/add-sku' | '/pages-company/find-goods/subscribe/add-sku', SubscriptionDraft> {
    /** `distance` as it shows. */
    '/pages/find-goods/detail/index': Pick<MarketplaceMachine, 'machineId'> & { distance?: string }
    /** `hideBottom`: nobody calls themselves. */
    '/pages-company/find-goods/detail/index': Pick<MarketplaceMachine, 'machineId'> & { distance?: string, hideBottom?: true }

    /** `newPage` returns to the opener once the shop is open; `type` "back" does so in a company. */
    '/pages-store/find-goods/store-add/index': { newPage?: true }
    '/pages-company/zelvotang/store-add/index': { type?: 'back' }

    '/pages-store/find-goods/orders/index': { tabsIndex: ListingState }
    '/pages-company/zelvotang/orders/index': { tabsIndex: ListingState }
    /** Of the listing: a store's `id`, a company's `zvMachineNo`. */
    '/pages-store/find-goods/orders-detail/index': { machineId: Id }
    '/pages-company/zelvotang/orders-detail/index': { machineId: Id }

    '/pages-company/zelvotang/create/quality/index': { orderId: Id }
    '/pages-company/zelvotang/create/result/index': ReleaseResult
  }
}

declare module '@/framework/channel' {
  interface ChannelEvents {
    /** From a machine's page: its dealer doesn't offer it any more. */
    offerGone: []
  }
}

declare module '@/framework/screen' {
  interface ScreenMethods {
    /** Another city has been chosen, or the user's place is known anew. */
    reloadData: () => void
  }
}
