import type { CompanyListingCounts, MarketplaceShop } from '@/records/marketplace'
import type { PaipaiEstimate, PaipaiEstimateRequest, PaipaiPriceQuery, PaipaiQuote } from '@/records/paipai'
import type { ApiReply, Id } from '@/records/reply'
import type { ListingReadiness } from '@/records/xianyu'
import { path } from '../../path'
import { companyRequest } from '../client'

/** Xianyu, Paipai and the marketplace. */
export const sellingOperations = {
  /** `msg` is the address of a page for the system browser. A dealer's first shop has no id yet. */
  getXyStoreAuthorizeQrCode: (query: { storeId?: Id }) =>
    companyRequest.get('/erp/xy/getXyStoreAuthorizeQrCode', { params: query }),
  /** For the Xianyu shop. */
  getXyAuthByOrderId: (query: { orderId: Id }) =>
    companyRequest.record<ListingReadiness>('/erp/xy/store/getAuthByOrderId', { params: query }),
  /** For the mini-shop. */
  getAuthByOrderId: (query: { orderId: Id }) =>
    companyRequest.record<ListingReadiness>('/erp/store/getAuthByOrderId', { params: query }),

  queryPrice: (machine: PaipaiPriceQuery) =>
    companyRequest.record<PaipaiQuote>('/erp/paipai/queryPrice', { body: machine }),
  /** Answers by the ids that were sent. */
  getPaiPaiPriceBatch: (machines: PaipaiEstimateRequest[]) =>
    companyRequest.record<Record<Id, PaipaiEstimate>>('/erp/paipai/getPaiPaiPriceBatch', { body: machines }),
  /** 1 puts the machine on sale, 2 takes it off; `data` 2 asks for the steps of a first listing. */
  upDownProduct: (query: { orderId: Id, type: 1 | 2 }) =>
    companyRequest.saveByGet<ApiReply<number | null>>('/erp/paipai/upDownProduct', query),

  /** `data` is 1 while the company has no shop. */
  checkZvtShop: () =>
    companyRequest.get<ApiReply<Id | null>>('/erp/erpZvtShop/checkZvtShop'),
  getShopInfo: () =>
    companyRequest.get<ApiReply<MarketplaceShop | null>>('/erp/erpZvtShop/getShopInfo'),
  /** How many listings there are in each state. */
  getTotalCount: () =>
    companyRequest.figures<CompanyListingCounts>('/erp/erpZvtMachine/getTotalCount'),
  delistingByOrderId: (orderId: Id) =>
    companyRequest.put(path`/erp/erpZvtMachine/delistingByOrderId?orderId=${orderId}`),
  againRelease: (orderId: Id) =>
    companyRequest.put(path`/erp/erpZvtMachine/againRelease?orderId=${orderId}`),
  deleteZvtListing: (id: Id) =>
    companyRequest.delete(path`/erp/erpZvtMachine/del/${id}`),
}
