import type { Amount } from './money'
import type { QualityReport, QualityReportForm } from './quality'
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

/** How far the registration on one platform is: 0 submitted, 1 under review, 2 open, 3 rejected, 100 closed. */
export interface PlatformRegistration {
  platType: number
  dataStatus: number
}

/** Asks to be called about a platform. */
export interface PlatformRegistrationRequest {
  platType: Id
  submitUser: string
  phoneNumber: string
  /** A day, a blank, and an hour such as "08:00~09:00" or "随时联系". */
  contactTime: string
  /** Only companies tell about a Paipai shop of their own: 1 there is one. */
  haveShopStatus?: 0 | 1
  jdBusinessId?: string
  jdLoginAccount?: string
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

/** The report with which a machine is listed, as it is sent. */
export interface ListingReportForm extends QualityReportForm {
  totalCost: Amount
  retailAmount: Amount
  wholesaleAmount: Amount
  /** The grade and its explanation once more. */
  errorContent: string
  /** One for each slot; null where it has no photo. */
  appearanceImg: (string | null)[]
  /** The slots that have one. */
  imgList: QualityReportForm['realshotFile']
}

export interface ListingPushRequest {
  /** The platforms switched on. */
  machineChannelVOS: PlatformPriceLine[]
  /** The machine, of a store. */
  zvMachineId?: Id
  /** The machine, of a company. */
  orderId?: Id
  /** 1 a new listing, 3 from the stock, 4 changed while it is reviewed, 5 changed after its refusal. Only stores send it. */
  operateType?: Id
  /** Without one the machine's own report is taken. */
  machineReportVO?: ListingReportForm
}

export interface PlatformQuote {
  platType: PlatformType
  receivedPrice: Amount
  profitAmount: Amount
}

/** In fen. Each platform names some of them. */
export interface ReferencePrice {
  downPrice?: number | null
  upPrice?: number | null
  advantagePrice?: number | null
  avgSellPrice?: number | null
  limitPrice?: number | null
  /** What the fish market calls the machine's grade. */
  degree?: string | null
}

/** 1 on sale, 2 sold, 3 taken off, 4 waits for its review, 5 ordered, 7 rejected. */
export type ListingStatus = 1 | 2 | 3 | 4 | 5 | 7

/** A listing on one platform. */
export interface ListingLine {
  id: Id
  /** Tells lines apart, no more. */
  orderId: Id
  platType: PlatformType
  /** The grade there. */
  fineness: string | null
  retailAmount: Amount | null
  receivedPrice: Amount | null
  profitAmount: Amount | null
  totalCost: Amount | null
  productStatus: ListingStatus
}

/** A machine on the outside platforms. Times are texts to show. */
export interface CoSellListing {
  id: Id
  /** Names the listing's report and its review. */
  platProductId: Id
  /** The machine: a store's has the first, a company's the second. */
  machineId?: Id
  orderId?: Id
  productStatus: ListingStatus
  productName: string
  brandName: string
  imeiNoFirst: string
  totalCost: Amount
  /** Its price can be changed while this is whole. */
  price: Amount
  /** Of a store's machine. */
  memory?: string
  color?: string
  betweentDay?: string
  /** Of a company's. */
  pjtMemory?: string
  pjtColor?: string
  stockAgeStr?: string
  pjtVersion: string
  releaseTime: string | null
  orderTime: string | null
  payTime: string | null
  delistingTime: string | null
  delistingReason: string | null
  rejectTime: string | null
  rejectReason: string | null
  platDetailList: ListingLine[]
}

export interface ListingsQuery extends PageQuery {
  productStatus: ListingStatus
  /** The search text stands in one of them; only companies have the last two. */
  imei?: string
  machineNo?: string
  purchaseMachineNo?: string
}

export interface ListingCounts {
  waitAuditCount: number
  rejectedCount: number
  sellingCount: number
  notPayCount: number
  soldCount: number
  outOfShelfCount: number
}

/** The report of a listing, and what it says of the machine beside it. */
export interface ListingReport extends QualityReport {
  categoryName: string
  brandId: Id
  productId: Id
  netWork: string
  /** The guarantee. */
  buyChannel: string
  purchaseGoodsLevel: string
  totalCost: Amount
  retailAmount: Amount
  wholesaleAmount: Amount
}

export interface ListingPriceChange {
  id: Id
  /** Prices are whole yuan. */
  machineChannelVOS: PlatformPriceLine[]
}

/** Finds machines to list by the end of one of their numbers. */
export interface ListableQuery {
  /** "1" IMEI, "2" the company's number, "3" the outside platform's. Stores know only the first. */
  queryType: '1' | '2' | '3'
  queryValue: string
}

/** A machine in stock that may be listed. */
export interface ListableMachine {
  categoryId: Id
  /** Empty where the model isn't the catalogue's. */
  productId: Id | null
  productName: string
  imeiNoFirst: string
  /** It can be listed now. */
  publishFlag: boolean
  /** Of its listing, if it has one. */
  productStatus: ListingStatus | null
  totalCost: Amount
}

export interface ListableStoreMachine extends ListableMachine {
  machineId: Id
  betweentNum: number
  betweentDay: string
  memory: string
  color: string
  fineness: string
  buyChannel: string
  batteryHealth: string
  guarantee: string
  wholesaleAmount: Amount
  retailAmount: Amount
}

export interface ListableCompanyMachine extends ListableMachine {
  orderId: Id
  status: number
  purchaseChannelId: Id
  ownerId: Id
  stockAgeStr: string
  skuName: string
  purchaseAmount: Amount
}

/** Something that was done with a listing. */
export interface ListingLogEntry {
  operateTime: string
  operateBy: string | null
  operateContent: string | null
}

export interface HotModelQuery {
  /** 1: only what is short of stock. */
  scarceGoodsFlag?: 1
  channelType: '3' | '4'
  productName: string
}

/** A model that sells well on a platform. */
export interface HotModel {
  id: Id
  productName: string
  memory: string
  color: string
  fineness: string
  buyChannel: string
  guarantee: string
  batteryHealth: Id | null
  systemVersion: string | null
  /** 1: short of stock. */
  scarceGoodsFlag: number
  suggestedFacePrice: Amount | null
}

/** Comes with the models: when they were counted. */
export interface HotModelsMade {
  total: number
  data: { time: string | null } | null
}

/** Lowers the price of what doesn't sell. Amounts are whole yuan. */
export interface PriceDropSettings {
  /** 1 off, 2 on. */
  status: number
  /** Where it ends. */
  minGross: number | ''
  days: number | ''
  fallAmount: number | ''
}
