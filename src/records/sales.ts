import type { OutboundMachineLine, SoldAccessoryLine } from './baskets'
import type { CompanyMachine } from './company-stock'
import type { Amount } from './money'
import type { Id, PageQuery, Sparse } from './reply'
import type { StoreMachine } from './stock'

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

/** One sale of a machine. A customer is never sure; codes may come as texts. */
export type SaleRecord = Sparse<WholeSaleRecord, 'sellId' | 'machineId' | 'sellType' | 'sellAmount' | 'collectionStatus' | 'sellTime' | 'createTime' | 'createBy'>

/** All that there may be to know of a sale. */
export interface WholeSaleRecord {
  sellId: Id
  machineId: Id
  /** 1 sold, 2 returned. */
  sellType: Id
  sellAmount: Amount
  otherAmount: Amount
  /** 1 still owed, 2 settled. */
  collectionStatus: Id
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

type SoldFacts = 'memory' | 'color' | 'fineness' | 'buyChannel' | 'batteryHealth' | 'guarantee' | 'imeiNoFirst'

/** A sold machine in the book of sales. */
export interface OutboundMachineRecord
  extends Pick<SaleRecord, 'sellId' | 'machineId' | 'sellType' | 'sellTime' | 'sellAmount' | 'sellChannelName' | 'collectionStatus' | 'remark'>,
  Pick<StoreMachine, 'productName' | SoldFacts | 'purchaseAmount' | 'totalCost' | 'paymentStatus' | 'isViewCost'> {
  sellGrossProfit?: Amount | null
  sellUserId?: Id | null
  /** It may come as `remark`. */
  sellRemark?: string | null
  purchaseChannelName?: string | null
}

/** Empty texts and lists don't narrow; without days, all count. */
interface SalesQuery extends PageQuery {
  startDate?: string
  endDate?: string
  /** Customers. */
  sellChannelIds: Id[]
  /** Suppliers. */
  purchaseChannelIdList: Id[]
  remark: string
}

/** Which machines the book of sales shows, and its totals count. */
export interface OutboundMachineQuery extends SalesQuery {
  imeiNoFirst: string
  /** Empty for all branches. */
  shopId: Id
  /** Of the models. */
  productNames: string[]
  memoryList: string[]
  colorList: string[]
  /** "1" used, "2" new. */
  machineType: string
  /** Of the purchase, and of the sale: "1" still owed, "2" settled. */
  paymentStatus: string
  collectionStatus: string
  /** "2" came back. */
  sellType: string
  sellUserId: Id
}

export interface AccessorySaleQuery extends SalesQuery {
  accessoryNo: string
  /** 1 still owed, 2 settled. */
  collectionStatus: number | ''
}

/** What the sales of some days come to. Where there were none, amounts may be missing. */
export type OutboundTotals = Sparse<{
  sellNum: number
  sellAmount: Amount
  /** The same of accessories. */
  totalSellAmount: Amount
  sellGrossProfit: Amount
  /** Still owed. */
  unclearedAmount: Amount
}>

/** One sale of an accessory. */
export type AccessorySaleRecord = Sparse<WholeAccessorySale, 'id' | 'accessoryName' | 'sellAmount' | 'sellNum' | 'isGift' | 'collectionStatus'>

/** All that there may be to know of an accessory's sale. */
export interface WholeAccessorySale {
  id: Id
  accessoryName: string
  accessoryNo: string
  /** Told in lists. */
  oneCategoryName: string
  /** Of one piece. */
  sellAmount: Amount
  sellNum: number
  totalSellAmount: Amount
  otherAmount: Amount
  /** 1 sold, 2 given away. */
  isGift: Id
  /** 1 still owed, 2 settled. */
  collectionStatus: Id
  sellChannelId: Id
  sellChannelName: string
  sellTime: string
  sellUserName: string
  /** With the extra cost; both are told in lists. */
  totalCost: Amount
  grossProfit: Amount
  remark: string
  sellParentNo: string
}

/** Corrects the sale of an accessory. */
export interface AccessorySaleUpdate extends Pick<WholeAccessorySale, 'id' | 'sellAmount' | 'sellNum' | 'otherAmount' | 'sellChannelId' | 'sellChannelName' | 'sellTime' | 'remark'> {
  isGift: 1 | 2
  collectionStatus: number
}

/** All that went out in one sale. */
export interface SaleSummary {
  channelName?: string | null
  totalAmount: Amount | null
  machineSellDetailResps?: unknown[] | null
  accessorySellVOS?: unknown[] | null
}

/** A machine that a company has sold. */
export interface SoldGoodsRow extends Pick<CompanyMachine, 'orderId' | 'paymentStatus' | 'collectionStatus' | 'sellTime' | 'productName' | 'skuName' | 'imeiNoFirst' | 'sellChannelName' | 'totalIncome' | 'totalCost'> {
  purchaseChannelName?: string | null
  grossProfit?: Amount | null
}

export interface SoldGoodsSummary extends Pick<SoldGoodsRow, 'totalIncome' | 'totalCost' | 'grossProfit'> {
  unitCount?: number | null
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
