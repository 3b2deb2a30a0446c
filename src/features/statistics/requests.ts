import type { Id, PageQuery } from '@/records/reply'
import type { AnalysisDetailQuery, AnalysisDetailSum, PurchasedMachine, PurchaseSum, RepairAnalysisQuery, RepairStatisticsRow, SalesBoard, SalesFigures, SalesSum, SoldMachine, SpanOfDays, StockFigures, WorkloadMachine, WorkloadQuery, WorkloadRow } from '@/records/statistics'
import { companyRequest } from '@/service/company-request/client'
import { StoreApi } from '@/service/store-request'
import { storeRequest } from '@/service/store-request/client'

export const getStockData = (params: { shopId: Id }) =>
  storeRequest.record<StockFigures>('/erp/statistics/getStockData', { params })

/** Of today. */
export const getOutboundData = (params: { shopId: Id }) =>
  storeRequest.record<SalesFigures>('/erp/statistics/getOutboundData', { params })

/** The same of what was offered on Xianyu. */
export const getXyOutboundData = (params: { shopId: Id }) =>
  storeRequest.record<SalesFigures>('/erp/statistics/getXyOutboundData', { params })

export const getPurchasedMachines = (query: AnalysisDetailQuery) =>
  storeRequest.page<PurchasedMachine, AnalysisDetailSum<PurchaseSum>>('/erp/statistics/selectStatisticsReportForm', { body: query })

export const getSoldMachines = (query: AnalysisDetailQuery) =>
  storeRequest.page<SoldMachine, AnalysisDetailSum<SalesSum>>('/erp/statistics/selectStatisticsSellReportForm', { body: query })

/** The rows have no ids, and two parts may have one name: their places tell them apart. */
export async function getRepairStatistics(query: RepairAnalysisQuery) {
  const { pageNum = 1, pageSize = 0 } = query
  const reply = await StoreApi.repairStatisticsData(query)
  return { ...reply, rows: (reply.rows ?? []).map((row, at) => ({ ...row, id: (pageNum - 1) * pageSize + at })) }
}

/** Without repairs it is an empty record. */
export async function getRepairSummary(period: SpanOfDays) {
  const { rows } = await StoreApi.repairStatisticsData({ type: 1, ...period })
  return { data: rows?.[0] ?? {} as Partial<RepairStatisticsRow> }
}

/** Without sales there may be no row. */
export async function getSaleBulletinBoard([beginTime, endTime]: string[]) {
  const { data: [board = {}], ...reply } = await companyRequest.list<Partial<SalesBoard>>('/erp/report/saleBulletinBoard', { body: { params: { beginTime, endTime } } })
  return { ...reply, data: board }
}

export const getRepairStatisticsInTime = () =>
  companyRequest.list<WorkloadRow>('/erp/repair/getRepairStatisticsInTime/v3')

export const getCheckStatisticsInTime = () =>
  companyRequest.list<WorkloadRow>('/erp/check/getCheckStatisticsInTime/v3')

export const getInventoryStaticsMachine = (query: WorkloadQuery & PageQuery) =>
  companyRequest.page<WorkloadMachine>('/erp/store/getInventoryStaticsMachine', { params: query })
