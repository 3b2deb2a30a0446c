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
  data?: { data?: Sum | null } | null
}

/** A day, a model, a member of the staff, or a supplier or customer. Days have no id, nor have models that were typed by hand. */
export interface AnalysisRow {
  id?: Id | null
  name?: string | null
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
  name?: string | null
  repairOrderNum?: number | null
  /** Of a part the pieces used. */
  faultTotalNum?: number | null
  actualTotalAmount?: Amount | null
  totalCost?: Amount | null
  repairOrderGrossProfit?: Amount | null
  /** In percent. */
  repairGrossProfitRatio?: Amount | null
}

export interface PurchaseAnalysisRow extends AnalysisRow {
  invNum: number | null
  totalCost: Amount | null
  avgCost: Amount | null
}

export interface SalesSum {
  sellNum: number | null
  /** What came in for them. */
  sellTotalCost: Amount | null
  grossProfit: Amount | null
  /** In percent. */
  grossProfitRate: Amount | null
  returnNum: number | null
}

export type SalesAnalysisRow = AnalysisRow & SalesSum

interface AnalysedMachine extends Pick<StoreMachine, 'machineId' | 'fineness' | 'productName' | 'memory' | 'color' | 'totalCost'> {
  imei?: string | null
}

export interface AnalysedPurchase extends AnalysedMachine, Pick<StoreMachine, 'wholesaleAmount' | 'retailAmount' | 'machineStatus'> {
  purchaseTime: string
  /** Of its last sale: 1 sold, 2 returned. */
  sellType?: Id | null
}

export interface AnalysedSale extends AnalysedMachine, Pick<StoreMachine, 'paymentStatus'>, Pick<SaleRecord, 'sellTime' | 'sellType' | 'sellAmount' | 'collectionStatus' | 'refundAmount'> {
  grossProfit?: Amount | null
}

export interface StockFigures {
  stockNum: number | null
  purchaseAmount: Amount | null
}

/** What was sold on one day. */
export interface SalesFigures {
  sellNum: number | null
  sellAmount: Amount | null
  sellGrossProfit: Amount | null
  /** Of one machine. */
  avgGrossProfit: Amount | null
  cusUnitPrice: Amount | null
  /** In percent, as is the share of the stock that was sold. */
  grossMargin?: Amount | null
  turnoverRate?: number | null
}

export interface PurchaseSum {
  invTotalNum: number | null
  totalCost: Amount | null
  /** Of one machine. */
  avgCost: Amount | null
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
  storeCount: number | null
  totalCost: Amount | null
  /** How many machines are in each state, by its code. */
  statusCount: Partial<Record<string, number | null>> | null
}

/** How many machines stand with somebody who repairs or inspects. Either has some of the fields. */
export interface WorkloadRow extends Partial<Record<'waitReceive' | 'total' | 'repairing' | 'checking' | 'toPurchaseReturn' | 'toSell' | 'toCheck' | 'toRepair', number | null>> {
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
  purchaseChannelName?: string | null
  imei?: string | null
  /** Who handed the machine over, and when. */
  distributorId?: Id | null
  distributorTime?: string | null
}
