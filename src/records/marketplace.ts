import type { CompanyMachine } from './company-stock'
import type { Amount } from './money'
import type { AttachedReport, CheckResult, ReportDefect, SparseReport } from './quality'
import type { ApiReply, Id } from './reply'
import type { MachineSource } from './stock'

/** `data` is 0 when the shop is open, 1 when there is none, 2 when only an administrator may open it. */
export interface MarketplaceShopAuth extends ApiReply<number | null> {
  isAdmin?: boolean
}

export interface MarketplaceShop {
  /** Both are absent until the shop is open. */
  id?: Id
  zelvotangId?: Id
  shopName: string
  /** The place picked on the map. */
  addressDetailed: string
  latitude: number
  longitude: number
  /** What was typed beside it: `address` of a store, `locationAddress` of a company. */
  address?: string
  locationAddress?: string
  provinceName?: string
  cityName?: string
  phoneNumber: string
  hostCategory: MarketplaceCategory[]
  identityType: string
  receiverType: string
  sellType: string
  wechatUrl: string
  /** "1" shown, "2" hidden; a number in replies. */
  shopStatus: string | number
}

export interface MarketplaceShopForm extends MarketplaceShop {
  /** The code sent by SMS; only opening a shop asks for it. */
  verCode?: string
}

export interface MarketplaceCategory {
  categoryId: Id
  categoryName: string
}

export interface MarketplaceDictionaries {
  identity_type: string[]
  receiver_type: string[]
  sell_type: string[]
}

export interface OfferedModel {
  zvProductId: Id
  zvProductName: string
  /** How many of them are on offer. */
  number: number
}

/** Counts only what is on offer there. */
export interface OfferedQuery {
  /** 1: only machines with a quality report. */
  isQualityReport?: 0 | 1
  /** Empty is the whole country. */
  cityName: string
}

export interface OfferedProperties {
  /** The field: "buyChannel", "memory", "color" and others. */
  value: string
  list: string[]
}

/** A machine that another dealer offers, on a card. */
export interface MarketplaceMachine extends Partial<Pick<MarketplaceShop, 'phoneNumber' | 'latitude' | 'longitude'>> {
  /** Its id on the marketplace. */
  machineId: Id
  productName: string
  fineness: string
  memory: string
  color: string
  buyChannel: string
  /** In percent; a company's value may bring the sign along. */
  batteryHealth: Id
  guarantee: string
  wholesaleAmount: Amount
  groundTime: string
  /** In metres; null while either place is unknown. */
  distance: number | null
  /** The shop's address. */
  position?: string
}

export interface MarketplaceMachineDetail extends MarketplaceMachine {
  images: string[] | null
  reportImg: string[] | null
  imeiNoFirst: string
  machineDescribe: string
  isReport: boolean
  reportVO: SparseReport | null
  reportErrList: ReportDefect[] | null
  source: MachineSource | number | null
  errList?: CheckResult[]
  sucList?: CheckResult[]
  weChatCode?: string
}

export type MarketplaceOrder = 'distance' | 'a.wholesale_amount' | 'a.grounding_time'

/** What both lists of offers are narrowed by. Empty texts and lists stand for all. */
export interface MarketplaceQuery {
  /** Where the user is; 0 and 0 while that is unknown. */
  lng: number
  lat: number
  finenessType: '1'
  distance: ''
  productIds: Id[]
  buyChannel: string
  memory: string
  color: string
  finenessList: string[]
  orderByColumn: MarketplaceOrder
  isAsc: 'asc' | 'desc'
  /** Of the marketplace's own brands, such as "1" for 苹果. */
  brandId?: Id
  provinceName?: string
  cityName?: string
  isQualityReport?: 0 | 1
}

/** What a user wants to buy. A property that isn't chosen is an empty text. */
export interface BuyPreference {
  /** Absent while it is new. */
  id?: Id
  categoryId: Id
  categoryName?: string
  brandId: Id
  brandName?: string
  productId: Id
  productName: string
  memory: string
  color: string
  buyChannel: string
  fineness: string
  /** In percent. */
  batteryHealth: string
  /** Only a store's. */
  systemVersion?: string
}

/** 1 published, 2 off the shelf, 3 failed, 4 sold. A company's 5 can be put up again like 2. */
export type ListingState = 1 | 2 | 3 | 4 | 5

interface ListedMachine {
  /** Of the listing itself. */
  id: Id
  machineStatus: ListingState
  /** Of the machine: 3 once it has left the stock. */
  parentMachineStatus: number
  productName: string
  fineness: string
  memory: string
  color: string
  buyChannel: string
  guarantee: string
  batteryHealth: Id
  imeiNoFirst: string
  releaseTime: string | null
  offShelfTime: string | null
  offShelfReason: string | null
  machineDescribe: string
  source: MachineSource | number | null
  errList?: CheckResult[]
  sucList?: CheckResult[]
}

/** A machine that a store has put on the marketplace. */
export interface StoreListing extends ListedMachine {
  machineId: Id
  /** 1 used, 2 new. */
  machineType: number
  wholesaleAmount: Amount
  /** Why it couldn't be published. */
  msg: string | null
  /** When it was sold or deleted, and which of them: 1 deleted, 2 sold. */
  operTime: string | null
  soldDel: 1 | 2 | null
  images: string[] | null
}

export interface CompanyListing extends ListedMachine {
  /** The machine's `orderId`. */
  zvOrderId: Id
  /** The listing's number on the marketplace. */
  zvMachineNo: string
  skuName: string
  wholesalePrice: Amount
  zvtErrorMsg: string | null
  /** 1 while the machine is in stock. */
  storeFlag: 0 | 1
}

export interface StoreListingCounts {
  publishedNum: number
  delistedNum: number
  pubFailedNum: number
  soldDelNum: number
}

/** By `ListingState`; a state without listings may be missing. */
export type CompanyListingCounts = Partial<Record<ListingState, { totalCount: number | null }>>

/** A company's machine that can be put on the marketplace. */
export interface PublishableMachine extends CompanyMachine {
  /** Null for a machine that never was there. */
  zvtProductStatus: ListingState | null
  zvtErrorMsg: string | null
}

export interface ReleaseRequest {
  orderId: Id
  totalCost: Amount
  wholesalePrice: string
  /** With the photos' addresses. */
  orderCheckDetail: AttachedReport & { appearanceImg: string[] }
}

export interface ReleaseResult {
  zvOrderId: Id
  machineStatus: ListingState
  /** The machine's id on the marketplace. */
  zvtProductId: Id
  zvtErrorMsg: string | null
}
