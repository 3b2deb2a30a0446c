import type { Amount } from './money'
import type { Id } from './reply'

/** A machine in the words of Paipai. */
export interface PaipaiPriceQuery {
  productName: string
  productId: Id
  pjtColor: string
  pjtMemory: string
  platBuyChannel: string
  platNetWork: string
  platFineness: string
}

export interface PaipaiQuote {
  salePrice?: Amount
  costPrice?: Amount
}

export interface PaipaiEstimateRequest {
  id: Id
  brandName: string
  price: Amount
  totalCost: Amount
}

export interface PaipaiEstimate {
  costPrice: Amount
  grossProfit: Amount
}
