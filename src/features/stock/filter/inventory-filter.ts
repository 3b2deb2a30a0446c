import type { Id } from '@/records/reply'
import type { PriceBounds, StockListQuery } from '@/records/stock'

/** What the stock list is narrowed to. Empty texts and lists don't narrow. */
export interface InventoryFilter extends PriceBounds {
  /** Names. */
  model: string[]
  /** Of the one chosen model. */
  memoryList: string[]
  colorList: string[]
  channelIdList: Id[]
  /** Of the purchase: "1" still owed, "2" settled. */
  settlementStatus: string
  /** "1" not in the mini-shop, "2" offered there. */
  xdsjShareStatus: string
  /** "0" not on the marketplace, "1" there. */
  zvtShareStatus: string
  /** When the machines came in: the first and the last day, or nothing. */
  dateRang: string[]
  orderByColumn: string
  isAsc: '' | 'asc' | 'desc'
  /** Who booked the machines in. */
  ownerId: Id
  ownerIdStr: string
  finessList: string[]
}

export const priceRanges = [
  { name: '成本价', from: 'purchaseAmountBegin', to: 'purchaseAmountEnd' },
  { name: '同行价', from: 'wholesaleAmountBegin', to: 'wholesaleAmountEnd' },
  { name: '零售价', from: 'retailAmountBegin', to: 'retailAmountEnd' },
] as const

export const noPrices = (): PriceBounds => ({
  purchaseAmountBegin: '',
  purchaseAmountEnd: '',
  wholesaleAmountBegin: '',
  wholesaleAmountEnd: '',
  retailAmountBegin: '',
  retailAmountEnd: '',
})

export const emptyInventoryFilter = (): InventoryFilter => ({
  model: [],
  memoryList: [],
  colorList: [],
  channelIdList: [],
  settlementStatus: '',
  xdsjShareStatus: '',
  zvtShareStatus: '',
  dateRang: [],
  orderByColumn: '',
  isAsc: '',
  ownerId: '',
  ownerIdStr: '',
  finessList: [],
  ...noPrices(),
})

/** As the back office calls it. */
export function toStockFilter(filter: InventoryFilter): Partial<StockListQuery> {
  const { model, settlementStatus, xdsjShareStatus, zvtShareStatus, dateRang, finessList, ownerIdStr, ...alike } = filter
  const [purchaseTimeBegin = '', purchaseTimeEnd = ''] = dateRang
  return {
    ...alike,
    productNames: model,
    paymentStatus: settlementStatus,
    storeMallFlag: xdsjShareStatus,
    zvtShare: zvtShareStatus,
    finenessList: finessList,
    purchaseTimeBegin,
    purchaseTimeEnd,
  }
}
