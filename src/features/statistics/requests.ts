import type { Id } from '@/records/reply'
import type { SalesFigures, StockFigures } from '@/records/statistics'
import { storeRequest } from '@/service/store-request/client'

export const getStockData = (params: { shopId: Id }) =>
  storeRequest.record<StockFigures>('/erp/statistics/getStockData', { params })

/** Of today. */
export const getOutboundData = (params: { shopId: Id }) =>
  storeRequest.record<SalesFigures>('/erp/statistics/getOutboundData', { params })

/** The same of what was offered on Xianyu. */
export const getXyOutboundData = (params: { shopId: Id }) =>
  storeRequest.record<SalesFigures>('/erp/statistics/getXyOutboundData', { params })
