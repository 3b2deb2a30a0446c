/*
 * Adds the queries of the Paipai wizard and sell-order screens, and the payloads of two channel
 * events, to the framework's types. Step one gets only an order id, step two the wizard's data
 * under `params`, and the result screen an id again.
 */
import type { PaipaiWizardData } from '@/records/paipai'
import type { Id } from '@/records/reply'
import type { MachineModel } from '@/records/stock'

/**
 * Both ids are required, as `getPaipaiReport` takes the same pair.
 */
interface ListingQuery { orderId: Id, platType: Id }

declare module '@/framework/routes' {
  interface ScreenQueries {
    /** `routerBack`: back leads to where it was opened. */
    '/pages-company/tongshou/paipai-create/query-machines/index': { routerBack?: boolean }
    '/pages-company/tongshou/paipai-create/step-one/index': { orderId: Id }
    '/pages-company/tongshou/paipai-create/step-two/index': { params: PaipaiWizardData }
    '/pages-company/tongshou/paipai-create/result/index': { orderId: Id }
    '/pages-company/tongshou/orders/sell-order/journal': { orderId: Id }
    '/pages-company/tongshou/orders/sell-order/quality': ListingQuery
  }
}

declare module '@/framework/channel' {
  interface ChannelEvents {
    selectModelEvent: [model: MachineModel]
    /** The machine with its quality report, for the last step. */
    openPageData: [machine: PaipaiWizardData]
  }
}
