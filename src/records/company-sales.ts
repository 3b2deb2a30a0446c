import type { CompanyMachine } from './company-stock'
import type { Amount } from './money'
import type { Id } from './reply'

/** A machine found for a sale. Its cost may come as `tatalCost`. */
export interface SaleableMachine extends CompanyMachine {
  tatalCost?: Amount | null
}

/** One number of a machine, or a part of it. */
export interface SaleNumber {
  imeiNo?: string
  machineNo?: string
  purchaseMachineNo?: string
  /** The outside platform's number of the sale. */
  platParentOrderIdSelect?: string
}

/** With the price that was typed for it. */
export interface SaleLine extends SaleableMachine {
  sellOrderAmount: string
}

export interface SaleOutboundRequest {
  /** "0" collected, "1" still owed. */
  collectionStatus: string
  bankAccountId: Id | null
  sellChannelId: Id
  sellChannelName: string
  nowDate: string
  /** The outside platform's number of the sale. */
  sellPlatParentOrderId: string
  remark: string
  /** Of the package. */
  sellLogisticsNo: string
  sellBy: Id
  /** 0: the user may choose the time. */
  isModifiedSalesTime?: 0 | 1
  orderList: SaleLine[]
}

/** Puts machines on sale for a customer. */
export interface ShelfSaleRequest {
  orderIds: Id[]
  sellChannelId: Id
  sellChannelName: string
  platParentOrderId: string
  groundAppearanceLevel: Id
  groundAppearanceLevelName: ''
  collectionStatus: '1'
  synchronizationPlatform: 0
  orderList: []
  /** Of a machine that was searched for. */
  orderId?: Id
  productId?: Id
}

/** A machine with the amount that is to be adjusted. */
export interface AdjustableMachine extends CompanyMachine {
  amount?: Amount | null
  remark?: string | null
}

/** A machine of an adjustment. */
export interface CostAdjustmentLine extends AdjustableMachine {
  adjustedAmount: string
  remark: string
  /** "1" still owed, "0" paid. */
  paymentStatus: string
  /** "3" still owed, "2" received. */
  receiveStatus: string
  payBankAccountId?: Id
  receiveBankAccountId?: Id
}

export interface CostAdjustment {
  /** 1 of costs, 2 of incomes. */
  adjustType: 1 | 2
  adjustReason: string
  erpCostAdjustDetailDOList: CostAdjustmentLine[]
  totalMoney: 0
}
