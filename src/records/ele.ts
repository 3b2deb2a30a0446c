import type { Amount } from './money'
import type { Id, PageQuery } from './reply'

/** A store's shop on 饿了么. */
export interface EleShop {
  id: Id
  /** What the store calls it. */
  shopName: string
  eleShopName: string
  /** Its id there. */
  eleBaiduShopId: Id
}

export interface EleGoodsCounts {
  listingNum?: number | null
  delistingNum?: number | null
  soldNum?: number | null
}

/** "1" on sale, "2" sold, "3" taken off. */
export type EleGoodsStatus = '1' | '2' | '3'

/** A machine of the store in one of its shops there. */
export interface EleGoods {
  id: Id
  machineId: Id
  imgUrl: string | null
  productName: string
  memory: string
  color: string
  fineness: string
  buyChannel: string
  guarantee: string
  batteryHealth: string
  imei: string
  price: Amount
  /** What is left of the price after the platform's charges. */
  costPrice: Amount
  totalCost: Amount
  profit: Amount
  /** 4: it is gone, and `soldDel` says how. */
  machineStatus: number
  /** 1 deleted, 2 sold. */
  soldDel?: number | null
  listingTime: string | null
  delistingTime: string | null
  soldTime: string | null
}

/** The days are those of the status's own time. */
export interface EleGoodsQuery extends PageQuery, Partial<Record<`${'listing' | 'delisting' | 'sold'}${'Start' | 'End'}Time`, string>> {
  productStatus: EleGoodsStatus
  platShopPrimaryId?: Id
  productNameList: string[]
  imei: string
}

/** Of which shop and status models are on offer. */
export interface EleModelQuery {
  platShopPrimaryId?: Id
  productStatus: EleGoodsStatus
}
