import type { CompanyMachine } from './company-stock'
import type { Amount } from './money'
import type { AttachedReport, CheckResult, QualityReport, ReportDefect } from './quality'
import type { ApiReply, Id, Sparse } from './reply'
import type { MachineSource } from './stock'

/** `data` is 0 when the shop is open, 1 when there is none, 2 when only an administrator may open it. */
export interface MarketplaceShopAuth extends ApiReply<number | null> {
  isAdmin?: boolean
}

/** A dealer's shop as it arrives. */
export type MarketplaceShop = Sparse<
  Omit<MarketplaceShopForm, 'verCode' | 'shopStatus'> & { shopStatus: Id },
  'id' | 'zelvotangId' | 'shopName' | 'addressDetailed' | 'latitude' | 'longitude' | 'phoneNumber' | 'identityType' | 'receiverType' | 'sellType' | 'wechatUrl'
>

/** The same as its dealer fills it in. */
export interface MarketplaceShopForm {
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
  /** A company says them when it opens its shop; of a store's, the back office finds them. */
  provinceName?: string
  cityName?: string
  phoneNumber: string
  hostCategory: MarketplaceCategory[]
  identityType: string
  receiverType: string
  sellType: string
  wechatUrl: string
  /** "1" shown, "2" hidden. */
  shopStatus: '1' | '2'
  /** The code sent by SMS; only opening a store's shop asks for it. */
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
export type MarketplaceMachine = Sparse<WholeMarketplaceMachine, 'machineId'>

export interface WholeMarketplaceMachine {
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
  /** In metres; none while either place is unknown. */
  distance: number | null
  phoneNumber?: string
  latitude?: Id
  longitude?: Id
  /** The shop's address. */
  position?: string
}

export type MarketplaceMachineDetail = Sparse<WholeMarketplaceMachineDetail>

export interface WholeMarketplaceMachineDetail extends WholeMarketplaceMachine {
  images: string[]
  /** Some may be empty. */
  reportImg: (string | null)[] | null
  imeiNoFirst: string
  machineDescribe: string
  isReport: boolean
  reportVO: QualityReport | null
  reportErrList: ReportDefect[] | null
  source: MachineSource | Id | null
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

/** What a user wants to buy, as it arrives. */
export type BuyPreference = Sparse<BuyPreferenceForm & { id: Id }, 'id' | 'categoryId' | 'brandId' | 'productId'>

/** The same as it is saved. A property that isn't chosen is an empty text. */
export interface BuyPreferenceForm {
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
  /** A `ListingState`. */
  machineStatus: Id
  /** Of the machine: 3 once it has left the stock. */
  parentMachineStatus: Id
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
  source: MachineSource | Id | null
  errList?: CheckResult[]
  sucList?: CheckResult[]
}

/** A machine that a store has put on the marketplace. */
export type StoreListing = Sparse<WholeStoreListing, 'id'>

export interface WholeStoreListing extends ListedMachine {
  machineId: Id
  /** 1 used, 2 new. */
  machineType: Id
  wholesaleAmount: Amount
  /** Why it couldn't be published. */
  msg: string | null
  /** When it was sold or deleted, and which of them: 1 deleted, 2 sold. */
  operTime: string | null
  soldDel: Id | null
  images: string[] | null
}

/** A company's. */
export type CompanyListing = Sparse<WholeCompanyListing, 'id' | 'zvOrderId'>

export interface WholeCompanyListing extends ListedMachine {
  /** The machine's `orderId`. */
  zvOrderId: Id
  /** The listing's number on the marketplace; none where it never got there. */
  zvMachineNo: string
  /** The IMEI, where `imeiNoFirst` doesn't say it. */
  imeiNo?: string
  skuName: string
  wholesalePrice: Amount
  zvtErrorMsg: string | null
  /** 1 while the machine is in stock. */
  storeFlag: Id
}

/** A shop without listings may have none. */
export type StoreListingCounts = Sparse<Record<'publishedNum' | 'delistedNum' | 'pubFailedNum' | 'soldDelNum', number>>

/** By `ListingState`; a state without listings may be missing. */
export type CompanyListingCounts = Partial<Record<ListingState, { totalCount?: number | null } | null>>

/** A company's machine that can be put on the marketplace. */
export interface PublishableMachine extends CompanyMachine {
  /** A `ListingState`; none for a machine that never was there. */
  zvtProductStatus?: Id | null
  zvtErrorMsg?: string | null
}

export interface ReleaseRequest {
  orderId: Id
  totalCost: Amount
  /** Null where the user may not see it. */
  wholesalePrice: string | null
  /** With the photos' addresses. */
  orderCheckDetail: AttachedReport & { appearanceImg: string[] }
}

export interface ReleaseResult {
  zvOrderId: Id
  /** A `ListingState`. */
  machineStatus: Id
  /** The machine's id on the marketplace, once it is published there. */
  zvtProductId?: Id | null
  zvtErrorMsg?: string | null
}
