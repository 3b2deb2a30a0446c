import type { CompanyMachine } from './company-stock'
import type { Amount } from './money'
import type { AttachedReport, QualityReport } from './quality'
import type { Id, PageQuery, Sparse } from './reply'
import type { StoreMachine } from './stock'

/** 1 饿了么, 2 美团, 3 拍拍寄卖, 4 鱼市, 5 零售, 6 拼多多, 7 抖音. Beside them 8 is a company's own Paipai shop, and 10 all of Zelvo同售. */
export type PlatformType = 1 | 2 | 3 | 4 | 5 | 6 | 7

/** Where a dealer may co-sell. */
export interface SyncSellStatus {
  isOpen: boolean
  /** The open platforms, a `PlatformType` each. */
  platType?: Id[] | null
  platTypeNameStr: string
}

/** What a dealer who has registered must still do; nothing where the id is empty. */
export interface OpenRegistration {
  collectDataId?: Id | null
  /** 1 pay the deposit, 2 sign the contract. */
  type?: Id | null
}

export interface DepositPayment {
  /** What the payment's QR code says. */
  payUrl: string
  /** In yuan. */
  earnestMoney: Amount
}

/** How far the registration on one platform is: 0 submitted, 1 under review, 2 open, 3 rejected, 100 closed. */
export interface PlatformRegistration {
  platType: Id
  dataStatus: Id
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
export interface ListingReportForm extends Omit<AttachedReport, 'appearanceImg'> {
  totalCost: Amount
  retailAmount: Amount
  wholesaleAmount: Amount
  /** One for each slot; null where it has no photo. */
  appearanceImg: (string | null)[]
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
  platType: Id
  receivedPrice?: Amount | null
  profitAmount?: Amount | null
}

/** In fen. Each platform names some of them. */
export interface ReferencePrice {
  upPrice?: Amount | null
  advantagePrice?: Amount | null
  avgSellPrice?: Amount | null
  limitPrice?: Amount | null
  /** What the fish market calls the machine's grade. */
  degree?: string | null
}

/** 1 on sale, 2 sold, 3 taken off, 4 waits for its review, 5 ordered, 7 rejected. */
export type ListingStatus = 1 | 2 | 3 | 4 | 5 | 7

/** A listing on one platform, the amounts that are known. */
export type ListingLine = Sparse<WholeListingLine, 'id' | 'platType' | 'productStatus'>

export interface WholeListingLine {
  id: Id
  /** A `PlatformType`. */
  platType: Id
  /** The grade there. */
  fineness: string
  retailAmount: Amount
  receivedPrice: Amount
  profitAmount: Amount
  totalCost: Amount
  /** A `ListingStatus`. */
  productStatus: Id
}

/** A machine on the outside platforms. Times are texts to show. */
export type CoSellListing = Sparse<WholeListing, 'id' | 'productStatus' | 'platDetailList'>

export interface WholeListing {
  id: Id
  /** Names the listing's report and its review. */
  platProductId: Id
  /** The machine: a store's has the first, a company's the second. */
  machineId: Id
  orderId: Id
  /** A `ListingStatus`. */
  productStatus: Id
  productName: string
  brandName: string
  imeiNoFirst: string
  totalCost: Amount
  /** Its price can be changed while this is whole. Only stores are told it. */
  price: Amount
  /** Of a store's machine. */
  memory: string
  color: string
  betweentDay: string
  /** Of a company's. */
  pjtMemory: string
  pjtColor: string
  stockAgeStr: string
  pjtVersion: string
  releaseTime: string
  orderTime: string
  payTime: string
  delistingTime: string
  delistingReason: string
  rejectTime: string
  rejectReason: string
  platDetailList: ListingLine[]
}

export interface ListingsQuery extends PageQuery {
  productStatus: ListingStatus
  /** The search text stands in one of them; only companies have the last two. */
  imei?: string
  machineNo?: string
  purchaseMachineNo?: string
}

export type ListingCounts = Sparse<Record<'waitAuditCount' | 'rejectedCount' | 'sellingCount' | 'notPayCount' | 'soldCount' | 'outOfShelfCount', number>>

/** The report of a listing, and what it says of the machine beside it. */
export type ListingReport = QualityReport & Sparse<ListedMachine, 'categoryName'>

interface ListedMachine {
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

/** Whether a machine in stock can be listed, and what has become of it there. */
interface Listable {
  /** It can be listed now. */
  publishFlag?: boolean | null
  /** Of its listing, if it has one: a `ListingStatus`. */
  productStatus?: Id | null
}

/** A machine in stock that may be listed. Its `productId` is empty where the model isn't the catalogue's. */
export type ListableStoreMachine = Listable & Pick<StoreMachine, 'machineId' | 'categoryId' | 'productId' | 'productName' | 'betweentNum' | 'betweentDay' | 'memory' | 'color' | 'fineness' | 'buyChannel' | 'batteryHealth' | 'guarantee' | 'imeiNoFirst' | 'totalCost' | 'wholesaleAmount' | 'retailAmount'>

export type ListableCompanyMachine = Listable & Pick<CompanyMachine, 'orderId' | 'categoryId' | 'productId' | 'productName' | 'status' | 'purchaseChannelId' | 'ownerId' | 'stockAgeStr' | 'skuName' | 'imeiNoFirst' | 'purchaseAmount' | 'totalCost'>

/** Something that was done with a listing. */
export interface ListingLogEntry {
  operateTime?: string | null
  operateBy?: string | null
  operateContent?: string | null
}

export interface HotModelQuery {
  /** 1: only what is short of stock. */
  scarceGoodsFlag?: 1
  /** A `PlatformType`. */
  channelType: `${PlatformType}`
  productName: string
}

/** A model that sells well on a platform. */
export type HotModel = Sparse<WholeHotModel, 'id' | 'productName'>

export interface WholeHotModel {
  id: Id
  productName: string
  memory: string
  color: string
  fineness: string
  buyChannel: string
  guarantee: string
  batteryHealth: Id
  systemVersion: string
  /** 1: short of stock. */
  scarceGoodsFlag: Id
  suggestedFacePrice: Amount
}

/** Comes with the models: when they were counted. */
export interface HotModelsMade {
  total: number
  data?: { time?: string | null } | null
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

/** As they come back. What was never set is missing. */
export type SavedPriceDrop = Sparse<Record<keyof PriceDropSettings, Id>, 'status'>
