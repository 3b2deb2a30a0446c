import type { ArrearsQuery, ArrearsStatistics, ArrearsTotal } from '@/records/finance'
import type { MemberDetail, PunchCard, PunchCardQuery, ToldMember } from '@/records/members'
import type { CustomerSource } from '@/records/repair'
import type { ApiReply, Id } from '@/records/reply'
import type { AnalysisPeriod, AnalysisQuery, PurchaseAnalysisRow, PurchaseSum, RepairAnalysisQuery, RepairStatisticsRow, SalesAnalysisRow, SalesSum } from '@/records/statistics'
import { path } from '../../path'
import { storeRequest } from '../client'

/** Money owed, members, and how the business goes. */
export const businessOperations = {
  getArrearsStatistics: () =>
    storeRequest.figures<ArrearsStatistics>('/erp/finance/getArrearsStatistics'),
  getArrearsTotal: (filter: ArrearsQuery) =>
    storeRequest.figures<ArrearsTotal>('/erp/finance/getArrearsTotal', { body: filter }),

  /** Where customers may come from. */
  getAllSource: () =>
    storeRequest.list<CustomerSource>('/erp/vip/getAllSource'),
  async selectVipDetail(vipId: Id): Promise<ApiReply<MemberDetail>> {
    const { data, ...reply } = await storeRequest.record<ToldMember>(path`/erp/vip/selectVipDetail?vipId=${vipId}`)
    return { ...reply, data: { ...data, cardList: data.cardList ?? [] } }
  },
  getVipFrequencyCardList: (query: PunchCardQuery) =>
    storeRequest.page<PunchCard>('/erp/vip/getVipFrequencyCardList', { params: query }),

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
