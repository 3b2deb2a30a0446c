import type { Amount } from './money'
import type { Id, PageQuery, Sparse } from './reply'

/** 2 within the city, by a rider; 3 by courier. */
export type OrderType = 2 | 3

/** A machine of an order. What the platform hasn't told is missing. */
export type CoSellOrderLine = Sparse<WholeOrderLine, 'productName' | 'amount' | 'productNum'>

export interface WholeOrderLine {
  bannerMainImg: string
  fineness: string
  brandName: string
  productName: string
  pjtMemory: string
  pjtColor: string
  /** A store's is a number, a company's brings its "%" along. */
  batteryHealth: Id
  buyChannel: string
  guarantee: string
  amount: Amount
  productNum: number
  imei: string
  /** The listing that was sold; it names the quality report. */
  platProductId: Id
}

/** What a buyer ordered on one of the platforms, and paid for. Times are texts to show. */
export type CoSellOrder = Sparse<WholeOrder, 'id' | 'platType' | 'orderType' | 'orderStatus' | 'orderDetailList'>

export interface WholeOrder {
  id: Id
  platOrderNo: string
  /** A `PlatformType`. */
  platType: Id
  /** An `OrderType`. */
  orderType: Id
  /** By courier: 1 to be shipped, 2 shipped, 3 received, 4 cancelled. Within the city: 1 to be accepted, 2 to be picked, 3 waits for its rider, 4 with the rider, 6 received, 7 cancelled. */
  orderStatus: Id
  orderTime: string
  payTime: string
  deliverTime: string
  successTime: string
  cancelTime: string
  cancelReason: string
  receiver: string
  receiverPhone: string
  receiverAddress: string
  logisticsNo: string
  amountTotal: Amount
  /** 2 unsettled, 3 settled. */
  ifSettlement: Id
  orderDetailList: CoSellOrderLine[]
  /** The rider. */
  deliveryName: string
  deliveryPhone: string
}

export type CoSellOrderCounts = Sparse<Record<
  | 'waitDeliveryCount' | 'deliveryCount' | 'successCount' | 'cancelCount'
  | 'toBePickedCount' | 'toBeDeliveredCount' | 'deliveryProgressCount' | 'completedCount',
  number
>>

export interface CoSellOrderQuery extends PageQuery {
  orderStatus: number
  orderType: OrderType
  imei: string
  orderNo?: string
  logisticsNo?: string
  /** Days, as the next three. */
  orderStartTime?: string
  orderEndTime?: string
  successStartTime?: string
  successEndTime?: string
}

export type AfterSalesCounts = Sparse<Record<'machineReviewNum' | 'sjToBeReceivedNum' | 'sjIsReceivedNum' | 'returnedBuyerNum', number>>

/** 1 the platform inspects the machine, 4 it is on its way back, 5 the dealer has it, 6 it went back to the buyer. */
export type AfterSalesStatus = 1 | 4 | 5 | 6

/** A machine that its buyer sent back. Its state is the one that was asked for. */
export type AfterSalesCase = Sparse<WholeAfterSalesCase, 'id' | 'channelType' | 'productName'>

export interface WholeAfterSalesCase {
  id: Id
  /** A `PlatformType`. */
  channelType: Id
  /** When it was sent back. */
  createTime: string
  orderNo: string
  firstImg: string
  productName: string
  imei: string
  /** For how much it was sold. */
  centerSettlementFee: Amount
  totalCost: Amount
  /** The listing's `platProductId`. */
  machineId: Id
  afterSalesDesc: string
  imageList: string[]
  logisticsNo: string
  logisticsType: Id
}

export interface AfterSalesQuery extends PageQuery {
  saleAfterStatus: AfterSalesStatus
  imei: string
  orderNo: string
  /** Days. */
  afterSalesStartTime: string | null
  afterSalesEndTime: string | null
  dateRang: string[]
}

/** A sold machine, as the platforms pay for it. */
export type SettlementOrder = Sparse<WholeSettlementOrder, 'orderNo' | 'channelType' | 'orderStatus' | 'productName'>

export interface WholeSettlementOrder {
  orderNo: string
  /** A `PlatformType`. */
  channelType: Id
  payTime: string
  /** 2 received, 3 sent back, 4 cancelled, 5 under way. */
  orderStatus: Id
  productName: string
  imei: string
  /** What the dealer gets. */
  merchantSettlementPayment: Amount
  totalCost: Amount
  profitAmount: Amount
  logisticsNo: string
  logisticsType: Id
  /** The listing's `platProductId`. */
  machineId: Id
}

/** What was paid out at once. */
export type SettlementBatch = Sparse<WholeSettlementBatch, 'id' | 'operateTime'>

export interface WholeSettlementBatch {
  id: Id
  paymentNum: string
  operateTime: string
  /** How many machines. */
  efficientOrderNum: number
  settlementPayment: Amount
  /** The address of the proof, a picture or a PDF. */
  settlementVoucherImage: string
}

export interface SettlementQuery extends Partial<PageQuery> {
  imei: string
  /** 2 received, 3 sent back, 4 cancelled, 5 under way, null all. */
  orderStatus: string | null
  /** The first and the last day of a month. */
  payTimeStart?: string
  payTimeEnd?: string
}

export type SettlementSummary = Sparse<{ totalOrderNum: number, totalOrderPrice: Amount }>

/** How many machines wait for their money, and how many payouts there were. */
export type SettlementCounts = Sparse<Record<'pendingSettlementNum' | 'already', number>>
