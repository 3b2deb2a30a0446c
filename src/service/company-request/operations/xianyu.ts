import type { Id } from '@/records/reply'
import type { ListingReadiness } from '@/records/xianyu'
import { companyRequest } from '../client'

export const xianyuOperations = {
  /** `msg` is the address of a page for the system browser. A dealer's first shop has no id yet. */
  getXyStoreAuthorizeQrCode: (query: { storeId?: Id }) =>
    companyRequest.get('/erp/xy/getXyStoreAuthorizeQrCode', { params: query }),
  /** Whether a machine may go into the shop. */
  getXyAuthByOrderId: (query: { orderId: Id }) =>
    companyRequest.record<ListingReadiness>('/erp/xy/store/getAuthByOrderId', { params: query }),
}
