/*
 * Asks for repair, purchase and sales statistics. Purchases and sales come in pairs: the detail
 * call takes the full query and gives pages of rows, the sum call takes only a period and goes
 * through `figures`. In all five calls the criteria travel as `body`, not as `params`.
 */
import type { AnalysisPeriod, AnalysisQuery, PurchaseAnalysisRow, PurchaseSum, RepairAnalysisQuery, RepairStatisticsRow, SalesAnalysisRow, SalesSum } from '@/records/statistics'
import { storeRequest } from '../client'

export const statisticsOperations = {
  repairStatisticsData: (query: RepairAnalysisQuery) =>
    storeRequest.page<RepairStatisticsRow>('/erp/repair/repairStatisticsData', { body: query }),
  procurementAnalysisDetail: (query: AnalysisQuery) =>
    storeRequest.page<PurchaseAnalysisRow>('/erp/statistics/procurementAnalysisDetail', { body: query }),
  procurementAnalysisSum: (period: AnalysisPeriod) =>
    storeRequest.figures<PurchaseSum>('/erp/statistics/procurementAnalysisSum', { body: period }),
  sellAnalysisDetail: (query: AnalysisQuery) =>
    storeRequest.page<SalesAnalysisRow>('/erp/statistics/sellAnalysisDetail', { body: query }),
  sellAnalysisSum: (period: AnalysisPeriod) =>
    storeRequest.figures<SalesSum>('/erp/statistics/sellAnalysisSum', { body: period }),
}
