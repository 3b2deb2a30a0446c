import type { OutboundMachineLine, SoldAccessoryLine } from './baskets'
import type { CompanyMachine } from './company-stock'
import type { Amount } from './money'
import type { Id } from './reply'
import type { MachineSearchItem } from './stock'

/** "1" still owed, "2" settled. */
export type SettleStatus = '1' | '2'

export interface OutboundRequest {
  machineIds: Id[]
  /** For all the machines together. */
  sellAmount: Amount
  paymentStatus: SettleStatus
  sellChannelId: Id
  sellChannelIdStr: string
  outboundDate: string
  otherAmount?: Amount
  remark?: string
  /** The bookkeeping entry that the sale belongs to. */
  flowId?: Id
}

/** Corrects the sale of one machine. */
export interface SaleUpdate extends Omit<OutboundRequest, 'machineIds' | 'flowId'> {
  machineId: Id
  sellId: Id
}

/** Sells what is in the basket. */
export interface BasketSale {
  collectionStatus: SettleStatus
  sellChannelId: Id
  outboundDate: string
  remark: string
  machineDetails: OutboundMachineLine[]
  accessoryDetails?: SoldAccessoryLine[]
}

/** One sale of a machine. */
export interface SaleRecord {
  sellId: Id
  machineId: Id
  /** 1 sold, 2 returned. */
  sellType: number
  sellAmount: Amount
  otherAmount: Amount
  /** 1 still owed, 2 settled. */
  collectionStatus: number
  sellChannelId: Id
  sellChannelName: string
  sellTime: string
  createTime: string
  createBy: string
  remark: string
  /** Machines sold together share it. */
  sellParentNo: string
  returnTime?: string
  refundAmount?: Amount
  billAmount?: Amount
}

/** A sold machine in the book of sales. */
export interface OutboundMachineRecord extends MachineSearchItem {
  sellUserId: Id
  purchaseChannelName: string
}

/** What the sales of some days come to. */
export interface OutboundTotals {
  sellNum: number
  sellAmount?: Amount
  totalSellAmount?: Amount
  sellGrossProfit: Amount
  /** Still owed. */
  unclearedAmount: Amount
}

/** One sale of an accessory. */
export interface AccessorySaleRecord {
  id: Id
  accessoryName: string
  accessoryNo: string
  oneCategoryName: string
  /** Of one piece. */
  sellAmount: Amount
  sellNum: number
  totalSellAmount: Amount
  otherAmount: Amount
  /** 1 sold, 2 given away. */
  isGift: number
  /** 1 still owed, 2 settled. */
  collectionStatus: number
  sellChannelId: Id
  sellChannelName: string
  sellTime: string
  sellUserName: string
  /** With the extra cost. */
  totalCost?: Amount
  grossProfit?: Amount
  remark: string
  sellParentNo: string
}

/** Corrects the sale of an accessory. */
export interface AccessorySaleUpdate extends Pick<AccessorySaleRecord, 'id' | 'sellAmount' | 'sellNum' | 'isGift' | 'collectionStatus' | 'sellChannelId' | 'sellChannelName' | 'sellTime' | 'remark'> {
  otherAmount: Amount
}

/** All that went out in one sale. */
export interface SaleSummary {
  channelName: string
  totalAmount: Amount
  machineSellDetailResps: unknown[]
  accessorySellVOS?: unknown[]
}

/** A machine that a company has sold. */
export interface SoldGoodsRow extends Pick<CompanyMachine, 'orderId' | 'paymentStatus' | 'collectionStatus' | 'sellTime' | 'productName' | 'skuName' | 'imeiNoFirst' | 'sellChannelName' | 'totalIncome' | 'totalCost'> {
  purchaseChannelName: string
  grossProfit: Amount
}

export interface SoldGoodsSummary extends Pick<SoldGoodsRow, 'totalIncome' | 'totalCost' | 'grossProfit'> {
  unitCount: number
}

export interface SoldGoodsQuery {
  imei: string
  /** The first and the last day. */
  days: string[]
  /** The supplier. */
  channelId?: Id
  /** The customer. */
  sellChannelId?: Id
  sellBy?: Id
}
