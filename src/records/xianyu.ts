import type { Amount } from './money'
import type { ApiReply, Id, PageQuery } from './reply'

/** 0 ready, 1 the user has no permission, 4 no shop is linked. */
export type XianyuAuthStatus = 0 | 1 | 4

/** These fields stand beside `data`, not in it. */
export interface XianyuStateReply extends ApiReply {
  authStatus: XianyuAuthStatus
  isAdmin?: boolean
  viewXyName?: unknown
}

interface LinkedShop {
  xyUserName: string
}

/** Mind how each edition spells the shop's id. Queries of both spell it `xyStroreId`. */
export interface XianyuStore extends LinkedShop {
  xyStroreId: Id
}

export interface CompanyXianyuStore extends LinkedShop {
  xyStoreId: Id
}

export interface ShipFromAddress {
  provinceCode: string
  provinceName: string
  cityCode: string
  cityName: string
  districtCode: string
  districtName: string
}

export interface XianyuShopQuery {
  xyStroreId: Id
}

export interface XianyuGoodsQuery extends XianyuShopQuery, PageQuery {}

export interface XianyuOrderQuery extends XianyuShopQuery, PageQuery {
  orderStatus: number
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
  repairList: { valueId: Id, valueName: string }[]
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

/** Whether a machine of a company is, or could be, on offer. */
export interface ListingReadiness {
  xyProductId: Id
  /** 1: the quality report is filled in. */
  isReport: number
  productStatus: string
}
