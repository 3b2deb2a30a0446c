/*
 * Asks for the figures of the statistics, partly through the store's client and partly through the
 * company's. Two functions reshape what they get: the repair summary and the sales board come as
 * lists, of which the first row is handed on as `data`, or an empty record if there is none. Their
 * callers thus read a single record either way.
 */
import type { Id, PageQuery } from '@/records/reply'
import type { AnalysedPurchase, AnalysedSale, AnalysisDetailQuery, AnalysisDetailSum, PurchaseSum, RepairStatisticsRow, SalesBoard, SalesFigures, SalesSum, SpanOfDays, StockFigures, WorkloadMachine, WorkloadQuery, WorkloadRow } from '@/records/statistics'
import { companyRequest } from '@/service/company-request/client'
import { StoreApi } from '@/service/store-request'
import { storeRequest } from '@/service/store-request/client'

export const getStockData = (params: { shopId: Id }) =>
  storeRequest.figures<StockFigures>('/erp/statistics/getStockData', { params })

/** Of today. */
export const getOutboundData = (params: { shopId: Id }) =>
  storeRequest.figures<SalesFigures>('/erp/statistics/getOutboundData', { params })

/** The same of what was offered on Xianyu. */
export const getXyOutboundData = (params: { shopId: Id }) =>
  storeRequest.figures<SalesFigures>('/erp/statistics/getXyOutboundData', { params })

export const getAnalysedPurchases = (query: AnalysisDetailQuery) =>
  storeRequest.page<AnalysedPurchase, AnalysisDetailSum<PurchaseSum>>('/erp/statistics/selectStatisticsReportForm', { body: query })

export const getAnalysedSales = (query: AnalysisDetailQuery) =>
  storeRequest.page<AnalysedSale, AnalysisDetailSum<SalesSum>>('/erp/statistics/selectStatisticsSellReportForm', { body: query })

/** Without repairs it is an empty record. */
export async function getRepairSummary(period: SpanOfDays) {
  const { rows } = await StoreApi.repairStatisticsData({ type: 1, ...period })
  // The cast only satisfies the type checker: with no rows each field reads as undefined, so
  // whoever shows one needs a fallback of their own.
  return { data: rows[0] ?? {} as RepairStatisticsRow }
}

/** Without sales there may be no row. */
export async function getSaleBulletinBoard([beginTime, endTime]: string[]) {
  // The default stands in for a row that is absent, not for one that is null: `data: []` gives {}.
  // The dates go in a `params` object inside the body, not as query parameters.
  const { data: [board = {}], ...reply } = await companyRequest.list<Partial<SalesBoard>>('/erp/report/saleBulletinBoard', { body: { params: { beginTime, endTime } } })
  return { ...reply, data: board }
}

export const getRepairStatisticsInTime = () =>
  companyRequest.list<WorkloadRow>('/erp/repair/getRepairStatisticsInTime/v3')

export const getCheckStatisticsInTime = () =>
  companyRequest.list<WorkloadRow>('/erp/check/getCheckStatisticsInTime/v3')

export const getInventoryStaticsMachine = (query: WorkloadQuery & PageQuery) =>
  companyRequest.page<WorkloadMachine>('/erp/store/getInventoryStaticsMachine', { params: query })
