import type { Id, PageQuery } from './reply'

/** "0" not counted yet, "1" counted, "2" not in stock. */
export type StocktakingStatus = '0' | '1' | '2'

export interface StocktakingMachineQuery extends PageQuery {
  stocktakingId: Id
  detailStatus: StocktakingStatus
}

/** While a batch runs its accessories are told apart by `detailStatus`, afterwards by `statusHandleFlag`. */
export interface StocktakingCategoryQuery {
  stocktakingId: Id
  detailStatus?: StocktakingStatus
  statusHandleFlag?: string
}

export interface StocktakingAccessoryQuery extends StocktakingCategoryQuery, PageQuery {
  oneCategoryId: Id | null
  /** Of what is counted: 0 as many as in stock, 1 fewer, 2 more. */
  detailChildStatus?: 0 | 1 | 2
}

export interface StocktakingCounts {
  shouldStocktakingNum: number
  stocktakingNum: number
  notStocktakingNum: number
  notInStockNum: number
}

export interface CountedAccessory {
  stocktakingId: Id
  detailId: Id
  stocktakingNumber: number
}
