import type { ApiReply, Id } from '@/records/reply'
import type { SaleSummary } from '@/records/sales'
import { storeRequest } from '@/service/store-request/client'

export const getSaleSummary = (sellParentNo: Id) =>
  storeRequest.get<ApiReply<SaleSummary>>('/erp/sell/getAllSellDetailByParentNo', { params: { sellParentNo } })
