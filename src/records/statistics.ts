import type { CompanyMachine } from './company-stock'
import type { Amount } from './money'
import type { Id, PageQuery } from './reply'
import type { SaleRecord } from './sales'
import type { StoreMachine } from './stock'

/** Days as "YYYY-MM-DD", both included. */
export interface AnalysisPeriod {
  /** What the figures are grouped by. */
  type: 0 | 1 | 2 | 3
  startDate: string
  endDate: string
}

export type AnalysisQuery = AnalysisPeriod & Partial<PageQuery>

/** The machines behind one row of an analysis. */
export type AnalysisDetailQuery = AnalysisPeriod & PageQuery & Pick<AnalysisRow, 'id' | 'name'>

/** Comes with each page: the sum of all rows. */
export interface AnalysisDetailSum<Sum> {
  total: number
  data: { data: Sum | null } | null
}

/** A day, a model, a member of the staff, or a supplier or customer. */
export interface AnalysisRow {
  id: Id
  name: string
}

/** Days as "YYYY-MM-DD", both included. */
export interface SpanOfDays {
  startTime: string
  endTime: string
}

export interface RepairAnalysisQuery extends SpanOfDays, Partial<PageQuery> {
  type: 1 | 2 | 3 | 4 | 5 | 6
}

/** Which of the fields there are depends on what is told of: faults, say, have no orders. */
export interface RepairStatisticsRow {
  name?: string
  repairOrderNum: number
  /** Of a part the pieces used. */
  faultTotalNum: number
  actualTotalAmount: Amount
  totalCost: Amount
  repairOrderGrossProfit: Amount
  /** In percent. */
  repairGrossProfitRatio: Amount
}

export interface PurchaseAnalysisRow extends AnalysisRow {
  invNum: number
  totalCost: Amount
  avgCost: Amount
}

export interface SalesSum {
  sellNum: number
  /** What came in for them. */
  sellTotalCost: Amount
  grossProfit: Amount
  /** In percent. */
  grossProfitRate: Amount
  returnNum: number
}

export type SalesAnalysisRow = AnalysisRow & SalesSum

interface AnalysedMachine extends Pick<StoreMachine, 'machineId' | 'fineness' | 'productName' | 'memory' | 'color' | 'totalCost'> {
  imei: string
}

export interface PurchasedMachine extends AnalysedMachine, Pick<StoreMachine, 'purchaseTime' | 'wholesaleAmount' | 'retailAmount' | 'machineStatus'> {
  /** Of its last sale: 1 sold, 2 returned. */
  sellType?: number
}

export interface SoldMachine extends AnalysedMachine, Pick<StoreMachine, 'paymentStatus'>, Pick<SaleRecord, 'sellTime' | 'sellType' | 'sellAmount' | 'collectionStatus' | 'refundAmount'> {
  grossProfit: Amount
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
  /** Of one machine. */
  avgCost: Amount
}

/** What a company sold in some days, and what it earned by that. */
export interface SalesBoard {
  sellCount: number
  sellAmount: Amount
  totalIncome: Amount
  grossProfit: Amount
  grossProfitPerUnit: Amount
  /** In percent. */
  grossProfitRate: Amount
  /** The days from purchase to sale, on average. */
  salesCycle: Amount
  sellReturnCount: number
}

export interface StatusBoard {
  storeCount: number
  totalCost: Amount
  /** How many machines are in each state, by its code. */
  statusCount: Partial<Record<string, number>>
}

/** How many machines stand with somebody who repairs or inspects. Either has some of the fields. */
export interface WorkloadRow extends Partial<Record<'waitReceive' | 'total' | 'repairing' | 'checking' | 'toPurchaseReturn' | 'toSell' | 'toCheck' | 'toRepair', number>> {
  userId: Id
}

/** The machines behind one of these figures. All codes travel as texts. */
export interface WorkloadQuery {
  /** "560" repair, "520" inspection. */
  beforeStatus: string
  userId: Id
  /** Where the machines are now; "0" is the total. */
  status: string
}

export interface WorkloadMachine extends Pick<CompanyMachine, 'machineNo' | 'status' | 'productName'> {
  machineId: Id
  purchaseChannelName: string
  imei: string
  /** Who handed the machine over, and when. */
  distributorId: Id
  distributorTime: string
}
