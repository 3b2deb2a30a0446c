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

export interface StockFigures {
  stockNum: number
  purchaseAmount: Amount
}

/** What was sold on one day. */
export interface SalesFigures {
  sellNum: number
  sellAmount: Amount
  sellGrossProfit: Amount
  /** Of one machine. */
  avgGrossProfit: Amount
  cusUnitPrice: Amount
  /** In percent, as is the share of the stock that was sold. */
  grossMargin?: Amount
  turnoverRate?: number
}

export interface PurchaseSum {
  invTotalNum: number
  totalCost: Amount
}
