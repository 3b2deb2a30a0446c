import type { Sorting } from './sorting'
import type { Fact, Figure } from '@/components/facts'
import type { ApiReply, PagedReply } from '@/records/reply'
import type { AnalysisPeriod, AnalysisQuery, AnalysisRow } from '@/records/statistics'

/** What a store did in some days: by day, by model, by whoever did it, and by supplier or customer. */
export interface Analysis<Row extends AnalysisRow, Sum extends object> {
  /** In this order. */
  tabs: readonly [byDay: string, byModel: string, byStaff: string, byPartner: string]
  /** Above the rows, and behind the name of one that was opened. */
  title: string
  rows: (query: AnalysisQuery) => Promise<PagedReply<Row>>
  sum: (period: AnalysisPeriod) => Promise<ApiReply<Partial<Sum>>>
  /** Undefined until they are known. */
  totals: (sum: Partial<Sum> | undefined) => Figure[]
  /** What the chart shows of each day. */
  curve: { name: string, of: keyof Row & string }
  /** `column` is the back office's name for the figure. */
  sortings: readonly (Sorting<Row> & { column: string })[]
  /** As the days show them. */
  dayFigures: (row: Row) => Fact[]
  /** As all others show them. */
  figures: (row: Row) => Fact[]
}
