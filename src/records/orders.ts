import type { PlatformType } from './co-selling'
import type { Amount } from './money'
import type { Id, PageQuery } from './reply'

/** 2 within the city, by a rider; 3 by courier. */
export type OrderType = 2 | 3

/** A machine of an order. What the platform hasn't told is empty. */
export interface CoSellOrderLine {
  bannerMainImg: string | null
  fineness: string | null
  brandName: string
  productName: string
  pjtMemory: string | null
  pjtColor: string | null
  /** A store's is a number, a company's brings its "%" along. */
  batteryHealth: Id | null
  buyChannel: string | null
  guarantee: string | null
  amount: Amount
  productNum: number
  imei: string | null
  /** The listing that was sold; it names the quality report. */
  platProductId: Id | null
}

/** What a buyer ordered on one of the platforms, and paid for. Times are texts to show. */
export interface CoSellOrder {
  id: Id
  platOrderNo: string
  platType: PlatformType
  orderType: OrderType
  /** By courier: 1 to be shipped, 2 shipped, 3 received, 4 cancelled. Within the city: 1 to be accepted, 2 to be picked, 3 waits for its rider, 4 with the rider, 6 received, 7 cancelled. */
  orderStatus: number
  orderTime: string
  payTime: string
  deliverTime: string | null
  successTime: string | null
  cancelTime: string | null
  cancelReason: string | null
  receiver: string
  receiverPhone: string
  receiverAddress: string
  logisticsNo: string | null
  amountTotal: Amount
  /** 2 unsettled, 3 settled. */
  ifSettlement: number | null
  orderDetailList: CoSellOrderLine[]
  /** The rider. */
  deliveryName: string | null
  deliveryPhone: string | null
}

export interface CoSellOrderCounts {
  waitDeliveryCount: number
  deliveryCount: number
  successCount: number
  cancelCount: number
  toBePickedCount: number
  toBeDeliveredCount: number
  deliveryProgressCount: number
  completedCount: number
}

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

export interface AfterSalesCounts {
  machineReviewNum: number
  sjToBeReceivedNum: number
  sjIsReceivedNum: number
  returnedBuyerNum: number
}

/** 1 the platform inspects the machine, 4 it is on its way back, 5 the dealer has it, 6 it went back to the buyer. */
export type AfterSalesStatus = 1 | 4 | 5 | 6

/** A machine that its buyer sent back. */
export interface AfterSalesCase {
  id: Id
  saleAfterStatus: AfterSalesStatus
  channelType: PlatformType
  /** When it was sent back. */
  createTime: string
  orderNo: string
  firstImg: string | null
  productName: string
  imei: string | null
  /** For how much it was sold. */
  centerSettlementFee: Amount | null
  totalCost: Amount | null
  /** The listing's `platProductId`. */
  machineId: Id | null
  afterSalesDesc: string | null
  imageList: string[] | null
  logisticsNo: string | null
  logisticsType: number | null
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
export interface SettlementOrder {
  orderNo: string
  channelType: PlatformType
  payTime: string
  /** 2 received, 3 sent back, 4 cancelled, 5 under way. */
  orderStatus: number
  productName: string
  imei: string | null
  /** What the dealer gets. */
  merchantSettlementPayment: Amount | null
  totalCost: Amount | null
  profitAmount: Amount | null
  logisticsNo: string | null
  logisticsType: number | null
  /** The listing's `platProductId`. */
  machineId: Id | null
}

/** What was paid out at once. */
export interface SettlementBatch {
  id: Id
  paymentNum: string | null
  operateTime: string
  /** How many machines. */
  efficientOrderNum: number | null
  settlementPayment: Amount
  /** The address of the proof, a picture or a PDF. */
  settlementVoucherImage: string | null
}

export interface SettlementQuery extends Partial<PageQuery> {
  imei: string
  /** 2 received, 3 sent back, 4 cancelled, 5 under way, null all. */
  orderStatus: string | null
  /** The first and the last day of a month. */
  payTimeStart?: string
  payTimeEnd?: string
}

export interface SettlementSummary {
  totalOrderNum: number
  totalOrderPrice: Amount
}

/** How many machines wait for their money, and how many payouts there were. */
export interface SettlementCounts {
  pendingSettlementNum: number
  already: number
}
