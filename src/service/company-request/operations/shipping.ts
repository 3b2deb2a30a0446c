/*
 * Fetches the parcels sent, a page at a time; the query goes as `data`, not `params`.
 */
import type { ParcelQuery, ParcelRecord } from '@/records/shipping'
import { companyRequest } from '../client'

export const shippingOperations = {
  /** The parcels sent. */
  listParvekLogistics: (query: ParcelQuery) =>
    companyRequest.page<ParcelRecord>('/erp/erpParvekLogistics/pageList', { data: query }),
}
