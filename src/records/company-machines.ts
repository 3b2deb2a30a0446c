import type { Amount } from './money'
import type { Id, PageQuery } from './reply'

/** A machine of a company; `orderId` is its id. */
export interface CompanyMachine {
  orderId: Id
  categoryId: Id
  imeiNoFirst: string
  pjtColor: string
  pjtMemory: string
  wholesaleAmount: Amount
  retailAmount: Amount
}

export interface MachineInfoChange extends Partial<Omit<CompanyMachine, 'wholesaleAmount' | 'retailAmount'>> {
  orderId: Id
  /** 0 takes the new IMEI, 2 the colour and memory. */
  updateType: 0 | 2
  pjtVersion?: string
  phoneDescribe?: string
  skuName?: string
}

export interface MachinePrices {
  orderId: Id
  /** Null for a price that the user may not see. */
  wholesaleAmount: Amount | null
  retailAmount: Amount | null
}

/** Narrows lists for users who may see only what is theirs. */
export interface OwnRecords {
  ownerId?: Id
  purchaseBy?: Id
  sellBy?: Id
}

export interface InventoryQuery extends OwnRecords, Partial<PageQuery> {
  status?: number
  statusList?: number[]
  /** The supplier; the list of machines wants both. */
  purchaseChannelId?: Id
  channelId?: Id
  productIdList?: Id[]
  brandIdList?: Id[]
  /** 0 paid, 1 unpaid. */
  paymentStatus?: number
  sellChannelId?: Id
  /** 1 not in the mini-shop, 2 offered there. */
  smallStoreStatus?: number
  purchaseBeginTime?: string
  purchaseEndTime?: string
}

export interface PurchaseQuery extends Omit<PageQuery, 'isAsc'> {
  status?: number | string
  channelName?: string
  channelId?: Id
  logisticsNo?: string
  /** Written out, unlike elsewhere. */
  isAsc?: 'ascending' | 'descending'
}

export interface ReceivedQuery extends Partial<PageQuery>, OwnRecords {
  machineNo?: string
  imeiNoFirst?: string
  purchaseMachineNo?: string
  logisticsNo?: string
  statusList?: string[]
}

export interface BoardQuery {
  statusList: number[]
  inStock: 0 | 1
}
