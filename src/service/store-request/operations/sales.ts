/*
 * Books sales and reads the record of an accessory sale. Both bookings pass `seenIn` with 出库明细,
 * and the accessory or machine sale sets `remembered` too. The lookup builds its address with the
 * `path` tag instead of a params object.
 */
import type { ApiReply, Id } from '@/records/reply'
import type { AccessorySaleRecord, BasketSale, OutboundRequest } from '@/records/sales'
import { path } from '../../path'
import { storeRequest } from '../client'

export const saleOperations = {
  /** `data` is the number of the sale. */
  sellAccessoryOrMachine: (sale: BasketSale) =>
    storeRequest.post<ApiReply<string | null>>('/erp/accessory/or/machine/sell', sale, { seenIn: '出库明细', remembered: true }),
  getAccessorySellDetailById: (id: Id) =>
    storeRequest.record<AccessorySaleRecord>(path`/erp/accessory/getAccessorySellDetailById?id=${id}`),

  /** `data` is the number of the sale. */
  outboundMachineBatch: (sale: OutboundRequest) =>
    storeRequest.post<ApiReply<string | null>>('/erp/sell/outboundMachineBatch', sale, { seenIn: '出库明细' }),
}
