import type { RequestClient } from '../client'
import type { ApiReply } from '@/records/reply'
import type { LogisticsRoute, RouteQuery } from '@/records/shipping'

export const shippingOperations = (request: () => RequestClient) => ({
  /** None for a parcel that hasn't been anywhere yet. */
  getLogisticsInformation: (parcel: RouteQuery) =>
    request().ask<ApiReply<LogisticsRoute | null>>('/erp/syncSell/getLogisticsInformation', parcel),
})
