import type { Amount } from './money'
import type { ApiReply, Id, PageQuery, Sparse } from './reply'

/** 0 ready, 1 the user has no permission, 4 no shop is linked. */
export type XianyuAuthStatus = 0 | 1 | 4

/** These fields stand beside `data`, not in it. */
export interface XianyuStateReply extends ApiReply {
  authStatus: XianyuAuthStatus
  isAdmin?: boolean
}

export interface ShipFromAddress {
  provinceCode: string
  provinceName: string
  cityCode: string
  cityName: string
  districtCode: string
  districtName: string
}

/** A shop that is linked to a Xianyu account, or is to be. Queries of both editions call its id `xyStroreId`. */
export interface XianyuStore extends Omit<ToldXianyuStore, 'xyStroreId' | 'xyStoreId'> {
  id?: Id
}

/** One that is linked. */
export type LinkedXianyuStore = XianyuStore & { id: Id }

/** The same as it arrives: stores spell the id in one way, companies in the other. */
export type ToldXianyuStore = Sparse<WholeXianyuStore & { xyStroreId: Id, xyStoreId: Id }>

export interface WholeXianyuStore extends ShipFromAddress {
  xyUserName: string
  xyUserNick: string
  /** Empty until the shop is linked. */
  xyUserIdentity: string
  authorizeTime: string
  /** An authorisation lasts half a year. */
  authorizeExpires: string
  /** The same moment, of which the reminder is computed. */
  expireTime: string
  /** 2: holds Xianyu's qualification for inspected goods. */
  storeType: Id
}

export interface XianyuShopQuery {
  xyStroreId: Id
}

/** Of orders, cases and goods in each state. */
export type XianyuHeadCounts = Sparse<Record<
  | 'tobeShippedTotal' | 'shippedTotal' | 'tranSuccessTotal'
  | 'pendingTotal' | 'tobeBuyerReturnTotal' | 'tobeReceivedTotal' | 'refundedTotal'
  | 'draftsTotal' | 'saleTotal' | 'soldTotal' | 'handOffShelfTotal',
  number
>>

/** The machine behind goods or an order. */
export type XianyuMachine = Sparse<WholeXianyuMachine>

interface WholeXianyuMachine {
  /** In a store. */
  machineId: Id
  /** In a company. */
  orderId: Id
  imei: string
  imageUrl: string
  images: string[]
  erpProductName: string
  erpMemory: string
  erpColor: string
  erpFineness: string
  erpBuyChannel: string
  erpBatteryHealth: Id
  erpGuarantee: string
  erpPjtNet: string

  priceAmount: Amount
  originalAmount: Amount
  freightAmount: Amount
  amountTo: Amount
  /** What the machine has cost: a store's. */
  totalCost: Amount
  /** A company's. */
  purchaseAmount: Amount
  grossProfit: Amount
}

/** 1 draft, 2 on sale, 3 sold, 4 taken off by hand, 5 deleted, 6 came back from a buyer and can go on sale again. */
export type XianyuGoodsStatus = 1 | 2 | 3 | 4 | 5 | 6

export interface XianyuGoodsQuery extends XianyuShopQuery, PageQuery {}

/** A machine that is or was on offer, or lies in the draft box. */
export type XianyuGoodsRow = Sparse<WholeXianyuGoods, 'id'>

/** The same with a machine that is to become one: it has neither `id` nor `productStatus` yet. */
export type XianyuGoodsDetail = Sparse<WholeXianyuGoods>

interface WholeXianyuGoods extends WholeXianyuMachine, Omit<XianyuGoods, keyof WholeXianyuMachine | 'id' | 'repairList' | 'isMail'> {
  id: Id
  /** A `XianyuGoodsStatus`. */
  productStatus: Id
  erpBrandId: Id
  erpBrandName: string
  erpProductId: Id
  /** The names of what was repaired, one by one or in one text. */
  repair: string[] | string
  /** 1: the seller pays the freight. */
  isMail: Id
  senderAddress: string

  /** What a draft lacks, or why goods were deleted. */
  remark: string
  listingTime: string
  soldTime: string
  delistingTime: string
  delTime: string
  refundTime: string
}

/** A machine as it is offered on Xianyu. */
export interface XianyuGoods {
  id?: Id
  xyProductNo?: string
  machineId: Id
  brandPropertyName: string
  brandPropertyId: Id
  brandName: string
  brandId: Id
  productPropertyName: string
  productPropertyId: Id
  productName: string
  productId: Id
  memory: string
  memoryId: Id
  version: string
  versionId: Id
  fineness: string
  finenessId: Id
  repairList: Pick<XianyuPropertyValue, 'valueId' | 'valueName'>[]
  title: string
  describes: string
  /** The shops to offer it in. */
  xyStroreIdList: Id[]
  /** The first one is the main picture. */
  images: string[]
  priceAmount: Amount
  originalAmount: Amount
  freightAmount: Amount
  /** "1": the seller pays the freight. */
  isMail: '0' | '1'
}

/** A choice of Xianyu's own catalogue. */
export interface XianyuPropertyValue {
  valueId: Id
  valueName: string
  /** Of a brand: what its models are asked by. */
  subValueId?: Id | null
}

/** The same as it arrives: the name may be missing, or a number. */
export interface ToldXianyuValue extends Omit<XianyuPropertyValue, 'valueName'> {
  valueName?: Id | null
}

/** What can be said of goods: "memory", "version", "fineness", "repair". */
export interface XianyuPropertyGroup<Value = XianyuPropertyValue> {
  key: 'memory' | 'version' | 'fineness' | 'repair'
  label: string
  valueVOList: Value[]
}

/** Xianyu's brands, or a brand's models. */
export interface XianyuProperty<Value = XianyuPropertyValue> {
  propertyId: Id
  propertyName: string
  valueVOList: Value[]
}

/** A model of our catalogue in Xianyu's; where it has none, ids and names are missing. */
export interface XianyuProductMatch {
  thirdBrandId?: Id | null
  thirdBrandName?: string | null
  thirdProductId?: Id | null
  thirdProductName?: string | null
  thirdBrandPropertyId?: Id | null
  thirdBrandPropertyName?: string | null
  thirdProductPropertyId?: Id | null
  thirdProductPropertyName?: string | null
}

/** 1 to be paid, 2 to be shipped, 3 shipped, 4 completed, 5 closed. */
export type XianyuOrderStatus = 1 | 2 | 3 | 4 | 5

/** A refund asked for (7), agreed to (8), sent back (9), paid (11). */
export type XianyuAfterSalesCode = 7 | 8 | 9 | 11

export interface XianyuOrderQuery extends XianyuShopQuery, PageQuery {
  orderStatus: XianyuOrderStatus | XianyuAfterSalesCode
}

export type XianyuOrder = Sparse<WholeXianyuOrder, 'xyOrderId'>

interface WholeXianyuOrder extends WholeXianyuMachine {
  xyOrderId: Id
  xyOrderNo: string
  orderTime: string
  payTime: string
  deliveryTime: string
  confirmTime: string
  cancelTime: string
  cancelReason: string
  /** Days since it was shipped, and the same as a text. */
  betweentNum: number
  betweentDay: string
  logisticsCompany: string
  logisticsNo: string
  receivingName: string
  receivingPhone: string
  receivingAddress: string
  buyerNickName: string
  sellerName: string

  refundApplicationTime: string
  /** This time and the next are missing where the buyer keeps nothing to send back. */
  handleTime: string
  returnTime: string
  refundTime: string
  /** Why a refund was closed. */
  sellerNote: string
  /** How long the case has waited. */
  waitTime: string
}

export interface XianyuCourierCompany {
  code: string
  expressName: string
}

export interface XianyuShipRequest {
  xyOrderId: Id
  /** 1 by a courier, 2 without one: that is done in Xianyu's own app. */
  deliveryType: 1 | 2
  logisticsCode: string
  logisticsCompany: string
  logisticsNo: string
  sender: string
  senderMobile: string
}

/** What keeps a company's machine from being offered somewhere. */
export enum Readiness {
  ready = 200,
  /** The shop isn't set up. */
  noShop = 5001,
  /** The machine lacks a price or the like. */
  incomplete = 5002,
  /** It can be offered, but should have a quality report. */
  unreported = 5003,
}

/** Whether a machine of a company could be on offer on Xianyu, or in the mini-shop. */
export interface ListingReadiness {
  code: Readiness
  msg?: string | null
  data?: Sparse<{
    /** 1 not on offer, 2 on offer. */
    status: Id
    productStatus: string
    /** 1: the quality report is filled in. */
    isReport: Id
    xyProductId: Id
  }> | null
}

type RegionCodes = Pick<ShipFromAddress, 'provinceCode' | 'cityCode' | 'districtCode'>

/** What the company's defaults make of a machine; what neither says is missing. */
export type XianyuListingDraft = Sparse<RegionCodes & {
  title: string
  description: string
  price: Amount
  deliveryPlace: string
  parcelFlag: Id
}>

/** Without content the back office makes it of the defaults. */
export interface XianyuListingRequest extends Partial<RegionCodes> {
  orderId: Id
  xyStroreIdList: Id[]
  /** The content was edited. */
  isUpdate: boolean
  title?: string
  describes?: string
  priceAmount?: Amount
  originalAmount?: Amount
  freightAmount?: Amount
  senderAddress?: string
  isMail?: '0' | '1'
}

/** How a company's machines are offered on Xianyu unless somebody says otherwise. */
export interface XianyuListingConfig extends ShipFromAddress {
  id: Id
  /** "1": the title is made of grade, model, memory and colour. */
  defaultTitleFlag: Id
  /** May hold tags such as "#型号#". */
  customDescribe: string
  /** "1": the original price is the machine's retail price. */
  retailPriceFlag: Id
  /** "1": the seller pays the freight. */
  parcelFlag: Id
  /** The names of the place in one text. */
  detailedAddress?: string
}
