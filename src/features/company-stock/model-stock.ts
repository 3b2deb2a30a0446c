import type { InventoryQuery, ModelStockRow } from '@/records/company-stock'
import type { Id } from '@/records/reply'

/** Stands for the name of what has no model. */
export const unmatchedModel = '未匹配到型号'

/** How the screen with a model's memories and colours is opened. */
export interface ModelStockEntry {
  productId: Id
  productName: string
  /** Of the screen. */
  title: string
  /** Narrows the stock there as it was narrowed here. */
  params?: InventoryQuery
}

export const modelStockEntry = ({ productId, productName, productIdCount }: ModelStockRow, params?: InventoryQuery): ModelStockEntry =>
  ({ productId: productId ?? '', productName: productName ?? '', title: `${productName || unmatchedModel} ${productIdCount}台`, params })
