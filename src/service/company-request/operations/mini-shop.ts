/*
 * Fetches a machine as the mini-shop has it and tells whether it may be listed there. The detail
 * accepts an undefined id, so its address is built only inside the callback handed to withId.
 */
import type { CompanyShopMachine } from '@/records/mini-shop-machines'
import type { Id } from '@/records/reply'
import type { ListingReadiness } from '@/records/xianyu'
import { withId } from '@/framework'
import { path } from '../../path'
import { companyRequest } from '../client'

export const miniShopOperations = {
  /** A machine as the mini-shop shows it. */
  getShopMachineDetail: (orderId: Id | undefined) =>
    withId(orderId, () => companyRequest.record<CompanyShopMachine>(path`/erp/store/getShopMachineDetail?orderId=${orderId!}`)),

  /** Whether it may go there. */
  getAuthByOrderId: (query: { orderId: Id }) =>
    companyRequest.record<ListingReadiness>('/erp/store/getAuthByOrderId', { params: query }),
}
