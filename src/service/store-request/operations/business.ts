import type { ArrearsQuery, ArrearsStatistics, ArrearsTotal } from '@/records/finance'
import type { MemberDetail, PunchCard, PunchCardQuery } from '@/records/members'
import type { CustomerSource } from '@/records/repair'
import type { Id } from '@/records/reply'
import type { AnalysisPeriod, AnalysisQuery, PurchaseAnalysisRow, PurchaseSum, RepairAnalysisQuery, RepairStatisticsRow, SalesAnalysisRow, SalesSum } from '@/records/statistics'
import { path } from '../../path'
import { storeRequest } from '../client'

/** Money owed, members, and how the business goes. */
export const businessOperations = {
  getArrearsStatistics: () =>
    storeRequest.record<ArrearsStatistics>('/erp/finance/getArrearsStatistics'),
  getArrearsTotal: (filter: ArrearsQuery) =>
    storeRequest.record<ArrearsTotal>('/erp/finance/getArrearsTotal', { body: filter }),

  /** Where customers may come from. */
  getAllSource: () =>
    storeRequest.list<CustomerSource>('/erp/vip/getAllSource'),
  selectVipDetail: (vipId: Id) =>
    storeRequest.record<MemberDetail>(path`/erp/vip/selectVipDetail?vipId=${vipId}`),
  getVipFrequencyCardList: (query: PunchCardQuery) =>
    storeRequest.page<PunchCard>('/erp/vip/getVipFrequencyCardList', { params: query }),

  repairStatisticsData: (query: RepairAnalysisQuery) =>
    storeRequest.page<RepairStatisticsRow>('/erp/repair/repairStatisticsData', { body: query }),
  procurementAnalysisDetail: (query: AnalysisQuery) =>
    storeRequest.page<PurchaseAnalysisRow>('/erp/statistics/procurementAnalysisDetail', { body: query }),
  procurementAnalysisSum: (period: AnalysisPeriod) =>
    storeRequest.record<PurchaseSum>('/erp/statistics/procurementAnalysisSum', { body: period }),
  sellAnalysisDetail: (query: AnalysisQuery) =>
    storeRequest.page<SalesAnalysisRow>('/erp/statistics/sellAnalysisDetail', { body: query }),
  sellAnalysisSum: (period: AnalysisPeriod) =>
    storeRequest.record<SalesSum>('/erp/statistics/sellAnalysisSum', { body: period }),
}
