/*
 * Fetches the purchase orders a page at a time, with the whole query sent as `params`.
 */
import type { PurchaseQuery } from '@/records/company-stock'
import type { PurchaseOrderRow } from '@/records/purchase'
import { companyRequest } from '../client'

export const purchaseOperations = {
  listPurchases: (query: PurchaseQuery) =>
    companyRequest.page<PurchaseOrderRow>('/erp/purchase/list', { params: query }),
}
