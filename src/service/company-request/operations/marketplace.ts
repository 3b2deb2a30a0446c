/*
 * Tells whether the company has a marketplace shop and how its listings stand, and takes listings
 * off, puts them up again or deletes them.
 */
import type { CompanyListingCounts, MarketplaceShop } from '@/records/marketplace'
import type { ApiReply, Id } from '@/records/reply'
import { path } from '../../path'
import { companyRequest } from '../client'

export const marketplaceOperations = {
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
  // Wants `id`, where the two methods above want an orderId. Both have the type Id, so the
  // compiler won't notice a mix-up.
  deleteZvtListing: (id: Id) =>
    companyRequest.delete(path`/erp/erpZvtMachine/del/${id}`),
}
