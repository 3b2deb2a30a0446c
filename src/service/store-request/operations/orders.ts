import type { ApiReply } from '@/records/reply'
import type { DeliveryBooking, DeliveryResult } from '@/records/shipping'
import { storeRequest } from '../client'

export const orderOperations = {
  /** For platform 3. */
  noticePaiPai: (booking: DeliveryBooking) =>
    storeRequest.post<ApiReply<DeliveryResult | null>>('/erp/syncSell/noticePaiPai', booking, { seenIn: '电商订单' }),
  /** For all other platforms. */
  syncSellDelivery: (booking: DeliveryBooking) =>
    storeRequest.post<ApiReply<DeliveryResult | null>>('/erp/syncSell/syncSellDelivery', booking, { seenIn: '电商订单' }),
}
