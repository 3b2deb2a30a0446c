import type { Id } from '@/records/reply'
import type { SaleSummary } from '@/records/sales'
import { storeRequest } from '@/service/store-request/client'

export const getSaleSummary = (sellParentNo: Id) =>
  storeRequest.record<SaleSummary>('/erp/sell/getAllSellDetailByParentNo', { params: { sellParentNo } })
