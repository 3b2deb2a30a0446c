import type { Amount } from './money'
import type { CheckResult } from './quality'
import type { Id, PageQuery, Sparse } from './reply'
import type { InboundRequest } from './stock'

/** Whose waiting machines are asked for by a code: 3 闪回收, 6 繁星, 9 the maker's assistant. */
export type ImportSource = 3 | 6 | 9

/** A machine that came from outside, and that nobody has booked in yet. */
export type WaitingMachine = Sparse<{
  machineId: Id
  categoryName: string
  brandName: string
  productName: string
  memory: string
  color: string
  guarantee: string
  fineness: string
  batteryHealth: Id
  imeiNoFirst: string
  createTime: string
  purchaseAmount: Amount
  /** What the platform's inspection found: how many items, and which. */
  abnormalCount: number
  normalCount: number
  abnormalList: CheckResult[]
  normalList: CheckResult[]
}, 'machineId' | 'productName' | 'createTime'>

export interface WaitingQuery extends PageQuery {
  orderByColumn: 'em.create_time'
  /** Empty is the back office's own order. */
  isAsc: '' | 'desc' | 'asc'
}

export interface ImportQuery extends WaitingQuery {
  source: ImportSource
  imei: string
}

/** Books a waiting machine in. Co-selling is asked for under one of two names. */
export interface ImportReceipt extends Omit<InboundRequest, 'switchSyncSell'>, Partial<Record<'switchSyncSell' | 'switchEle', '0' | '1'>> {
  machineId: Id
}
