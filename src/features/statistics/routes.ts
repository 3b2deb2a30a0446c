import type { AnalysisPeriod, AnalysisRow, WorkloadQuery } from '@/records/statistics'

/** The row that was tapped, and the first and the last day of its analysis. */
export type AnalysedRow = AnalysisRow & Pick<AnalysisPeriod, 'type'> & { startTime: string[] }

declare module '@/framework/routes' {
  interface ScreenQueries {
    '/pages-store/member/analyze/purchase-details': { pageParams: AnalysedRow }
    '/pages-store/member/analyze/sale-details': { pageParams: AnalysedRow }
    '/pages-company/statistics/detail': { param?: WorkloadQuery }
  }
}
