import type { CompanyMachine } from './company-stock'
import type { Amount } from './money'
import type { Id, PageQuery } from './reply'

/** Machines that a company bought at once. */
export interface PurchaseOrderRow {
  /** The purchase. It may stand in several rows. */
  orderId: Id
  /** Tells the rows apart. */
  machineId: Id
  /** The supplier. */
  channelName: string
  /** 215 not shipped yet, 220 on its way, 230 received. */
  status: Id
  productCount: number
  purchaseAmount: Amount
  logisticsNo?: string | null
  purchaseTime: string
}

export interface PurchaseTotals {
  productCount: number | null
  purchaseAmount: Amount | null
}

export interface PurchaseDetailTotals {
  totalCount: number | null
  totalAmount: Amount | null
}

/** What an adjustment changed of one machine. */
export interface CostAdjustmentDetail extends Pick<CompanyMachine, 'categoryName' | 'productName' | 'skuName' | 'imeiNoFirst' | 'machineNo'> {
  /** 1 a cost, 2 an income. */
  adjustType: Id
  /** A code of `adjustReasons`. */
  adjustReason: Id
  createTime: string
  createBy: Id
  beforeAmount?: Amount | null
  afterAmount?: Amount | null
  remark?: string | null
}

export interface CostAdjustmentQuery extends Omit<PageQuery, 'isAsc'> {
  isAsc: 'descending'
  machineNo: string
  imeiNoFirst: string
  purchaseMachineNo: ''
  dataType: '0'
  machineSortRules: 0
}
