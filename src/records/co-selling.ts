import type { Amount } from './money'
import type { Id, PageQuery } from './reply'

/** 1 饿了么, 2 美团, 3 拍拍寄卖, 4 鱼市, 5 零售, 8 the Paipai shop of one's own, 10 the maker's own channel. */
export type PlatformType = 1 | 2 | 3 | 4 | 5 | 8 | 10

/** Where a dealer may co-sell. */
export interface SyncSellStatus {
  isOpen: boolean
  platType: PlatformType[]
  platTypeNameStr: string
}

/** What a dealer who has registered must still do; nothing where the id is empty. */
export interface OpenRegistration {
  collectDataId: Id | null
  /** 1 pay the deposit, 2 sign the contract. */
  type: Id
}

export interface DepositPayment {
  /** What the payment's QR code says. */
  payUrl: string
  /** In yuan. */
  earnestMoney: Amount
}

/** What a machine costs on one platform. */
export interface PlatformPriceLine {
  /** Only the lines of a listing have one. */
  id?: Id
  platType: PlatformType
  platName: string
  platIcon: string
  retailAmount: Amount
  /** What is left of the price after the platform's charges. */
  receivedPrice: Amount
  totalCost: Amount
  profitAmount: Amount
  brandName: string
  switch?: boolean
}

export interface ListingPushRequest {
  /** The platforms switched on. */
  machineChannelVOS: PlatformPriceLine[]
  /** The machine, of a store. */
  zvMachineId?: Id
  /** The machine, of a company. */
  orderId?: Id
  /** 1 a new listing, 3 from the stock, 4 changed while it is reviewed, 5 changed after its refusal. */
  operateType?: 1 | 3 | 4 | 5
  /** The machine's quality report. */
  machineReportVO?: unknown
}

export interface PlatformQuote {
  platType: PlatformType
  receivedPrice: Amount
  profitAmount: Amount
}

/** In fen. Each platform names some of them. */
export interface ReferencePrice {
  downPrice?: number
  upPrice?: number
  advantagePrice?: number
  avgSellPrice?: number
  limitPrice?: number
}

export interface ListingPriceChange {
  id: Id
  /** Prices are whole yuan. */
  machineChannelVOS: PlatformPriceLine[]
}

export interface CoSellOrderQuery extends PageQuery {
  orderStatus: number | string
  /** 2 within the city, 3 by courier. */
  orderType: 2 | 3
  imei?: string
  orderNo?: string
  logisticsNo?: string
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

export interface SettlementQuery extends Partial<PageQuery> {
  settlementType: 0 | 1 | 2
  imei?: string
  orderStatus?: string | null
}

export interface SettlementSummary {
  totalOrderNum: number
  totalOrderPrice: Amount
}
