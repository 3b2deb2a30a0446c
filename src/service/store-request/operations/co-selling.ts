import type { ApiReply, Id } from '@/records/reply'
import type { DeliveryBooking, DeliveryResult, TenantAddress, TenantAddressForm } from '@/records/shipping'
import { storeRequest } from '../client'

export const coSellingOperations = {
  /** True when one of the machines is sold already, on a platform. */
  getObligationByMachineIds: (machines: { machineIdList: Id[] }) =>
    storeRequest.ask<ApiReply<boolean | null>>('/erp/syncSell/getObligationByMachineIds', machines),

  getDefaultAddress: () =>
    storeRequest.get<ApiReply<TenantAddress | null>>('/erp/erpTenantAddress/getDefaultAddress'),
  insertOrUpdateTenantAddress: (address: TenantAddressForm) =>
    storeRequest.post('/erp/erpTenantAddress/insertOrUpdate', address, { seenIn: '寄件管理' }),
  /** For platform 3. */
  noticePaiPai: (booking: DeliveryBooking) =>
    storeRequest.post<ApiReply<DeliveryResult | null>>('/erp/syncSell/noticePaiPai', booking, { seenIn: '电商订单' }),
  /** For all other platforms. */
  syncSellDelivery: (booking: DeliveryBooking) =>
    storeRequest.post<ApiReply<DeliveryResult | null>>('/erp/syncSell/syncSellDelivery', booking, { seenIn: '电商订单' }),
}
