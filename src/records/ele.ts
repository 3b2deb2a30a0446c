import type { Amount } from './money'
import type { Id, PageQuery, Sparse } from './reply'

/** A store's shop on 饿了么. */
export interface EleShop {
  id: Id
  /** What the store calls it. */
  shopName?: string | null
  eleShopName: string
  /** Its id there. */
  eleBaiduShopId: Id
}

export type EleGoodsCounts = Sparse<Record<'listingNum' | 'delistingNum' | 'soldNum', number>>

/** "1" on sale, "2" sold, "3" taken off. */
export type EleGoodsStatus = '1' | '2' | '3'

/** A machine of the store in one of its shops there. */
export type EleGoods = Sparse<WholeEleGoods, 'id' | 'machineId' | 'productName'>

export interface WholeEleGoods {
  id: Id
  machineId: Id
  imgUrl: string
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
  machineStatus: Id
  /** 1 deleted, 2 sold. */
  soldDel: Id
  listingTime: string
  delistingTime: string
  soldTime: string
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
