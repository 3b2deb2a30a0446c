import type { MediaEntry } from './media'
import type { Amount } from './money'
import type { Id, PageQuery, Sparse } from './reply'
import type { SettleStatus } from './sales'

/** An accessory as it arrives, alone or in a list. */
export type Accessory = Sparse<WholeAccessory, 'id' | 'oneCategoryId' | 'oneCategoryName'>

/** All that there may be to know of an accessory. */
export interface WholeAccessory {
  id: Id
  accessoryName: string
  accessoryNo: string
  img: string
  oneCategoryId: Id
  oneCategoryName: string
  /** Not every category has a second level. */
  twoCategoryId?: Id
  twoCategoryName?: string
  /** The model that it is made for. */
  productId: Id
  productName: string
  /** "1": repairs use it. */
  repair: Id
  /** Pieces in stock. */
  invNum: number
  /** Of these pieces. */
  totalCost: Amount
  /** Of one piece. */
  purchaseAmount: Amount
  wholesaleAmount: Amount
  retailAmount: Amount
}

export type AccessoryDetail = Accessory & { accessoryDetailList?: BranchPieces[] | null }

/** What one branch has of an accessory. */
export interface BranchPieces {
  shopId?: Id | null
  /** Pieces left, and their cost. */
  residueNum: number
  totalCost: Amount
}

/** Where there is nothing, figures may be missing. */
export interface AccessoryStatistics {
  inStockNum?: number | null
  inStockCost?: Amount | null
}

/** Taken out of a branch's stock: `sellNum` pieces. */
export type PickedAccessory = Accessory & { sellNum: number, shopId: Id | null, shopName: string | null }

export interface AccessoryCategory {
  id: Id
  categoryName: string
  /** How many second levels it has. */
  twoCount?: number | null
}

export interface AccessoryQuery extends Partial<PageQuery> {
  oneCategoryId?: Id
  twoCategoryId?: Id
  accessoryNoOrName?: string
  useFlag?: 1
}

/** What one branch has in stock. */
export interface BranchAccessoryQuery extends Omit<AccessoryQuery, 'useFlag'> {
  shopId: Id
  /** Only what repairs use. */
  repair?: 1
}

/** The new order of a level: all first ones, or the second ones under one of them. */
export interface CategoryOrder {
  sortType: '1' | '2'
  categorySortList: (AccessoryCategory & { sort: number })[]
}

/** What the editor knows of an accessory; amounts as typed. */
export interface AccessoryForm {
  accessoryName: string
  accessoryNo: string
  oneCategoryId: Id
  oneCategoryIdStr: string
  twoCategoryId?: Id
  twoCategoryIdStr: string
  productId: Id
  productName: string
  repair: '0' | '1'
  /** The picture, if there is one. */
  fileList: MediaEntry[]
  purchaseAmount: string
  wholesaleAmount: string
  retailAmount: string
}

export interface SavedAccessory extends AccessoryForm {
  /** A new one has none yet. */
  id?: Id
  img: string
}

/** Pieces that come into stock; cost of one and count as typed. */
export interface InboundAccessory extends Pick<WholeAccessory, 'id' | 'accessoryName' | 'accessoryNo'> {
  purchaseAmount: string
  num: string
}

export interface AccessoryInbound {
  shopId: Id
  paymentStatus: SettleStatus
  purchaseChannelId: Id
  purchaseTime: string
  accessoryList: InboundAccessory[]
}

export interface AccessoryCategoryRef {
  /** 1 first level, 2 second level. */
  categoryType: 1 | 2
  categoryId: Id
}

export interface AccessoryCheck {
  successFlag: boolean
  /** What has been deleted in the meantime. */
  failedList?: Id[] | null
}
