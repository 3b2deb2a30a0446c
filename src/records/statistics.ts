import type { Amount } from './money'
import type { Id, PageQuery } from './reply'

/** Days as "YYYY-MM-DD", both included. */
export interface AnalysisPeriod {
  /** What the figures are grouped by. */
  type: 0 | 1 | 2 | 3
  startDate: string
  endDate: string
}

export type AnalysisQuery = AnalysisPeriod & Partial<PageQuery>

export interface RepairAnalysisQuery extends Partial<PageQuery> {
  type: 1 | 2 | 3 | 4 | 5 | 6
  startTime: string
  endTime: string
}

export interface PurchaseAnalysisRow {
  id: Id
  name: string
  invNum: number
  totalCost: Amount
  avgCost: Amount
}

export interface SalesAnalysisRow {
  id: Id
  name: string
  sellNum: number
  sellTotalCost: Amount
  grossProfit: Amount
  grossProfitRate: number
  returnNum: number
}
