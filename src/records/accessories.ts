import type { Amount } from './money'
import type { Id, PageQuery } from './reply'

export interface Accessory {
  id: Id
  accessoryName: string
  accessoryNo: string
  img: string
  /** Pieces in stock. */
  invNum: number
  totalCost: Amount
  purchaseAmount: Amount
  wholesaleAmount: Amount
  retailAmount: Amount
}

export interface AccessoryCategory {
  id: Id
  categoryName: string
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

export interface AccessoryCategoryRef {
  /** 1 first level, 2 second level. */
  categoryType: 1 | 2
  categoryId: Id
}

export interface AccessoryCheck {
  successFlag: boolean
  /** What has been deleted in the meantime. */
  failedList: Id[]
}
