import type { CompanyMachine } from './company-stock'
import type { Amount } from './money'
import type { Id, PageQuery } from './reply'

/** Machines that a company bought at once. */
export interface PurchaseOrderRow {
  /** The purchase, not a machine. */
  orderId: Id
  /** The supplier. */
  channelName: string
  /** 215 not shipped yet, 220 on its way, 230 received. */
  status: number
  productCount: number
  purchaseAmount: Amount
  logisticsNo: string
  purchaseTime: string
}

export type PurchaseTotals = Pick<PurchaseOrderRow, 'productCount' | 'purchaseAmount'>

export interface PurchaseDetailTotals {
  totalCount: number
  totalAmount: Amount
}

/** What an adjustment changed of one machine. */
export interface CostAdjustmentDetail extends Pick<CompanyMachine, 'categoryName' | 'productName' | 'skuName' | 'imeiNoFirst' | 'machineNo'> {
  id: Id
  /** 1 a cost, 2 an income. */
  adjustType: number
  /** A code of `adjustReasons`. */
  adjustReason: Id
  createTime: string
  createBy: Id
  beforeAmount: Amount
  afterAmount: Amount
  remark: string
}

export interface CostAdjustmentQuery extends Omit<PageQuery, 'isAsc'> {
  isAsc: 'descending'
  machineNo: string
  imeiNoFirst: string
  purchaseMachineNo: ''
  dataType: '0'
  machineSortRules: 0
}
