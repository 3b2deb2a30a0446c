import type { Amount } from './money'
import type { Id, PageQuery } from './reply'
import type { StoreMachine } from './stock'

export interface MonthAccounts {
  expendAmount: Amount
  incomeAmount: Amount
  varIdoCount: number
}

export interface ArrearsQuery {
  /** 1 payable, 2 receivable. */
  type: 1 | 2
  channelNameOrPhone: string
}

/** What one customer owes the store, or the store a supplier. */
export interface ArrearsRecord {
  channelId: Id
  channelName: string
  channelPhone: string | null
  amount: Amount
}

export interface ArrearsTotal {
  /** How many channels there are. */
  num: number
  totalAmount: Amount
  detailList: ArrearsRecord[] | null
}

/** How many customers and suppliers have something open. */
export interface ArrearsStatistics {
  customer: number
  supplier: number
}

export interface ArrearsMachineQuery extends PageQuery {
  type: 1 | 2
  channelId: Id
  imei: string
}

/** A machine whose purchase or sale isn't paid for. */
export interface ArrearsMachine extends StoreMachine {
  sellTime: string
  unclearedAmount: Amount
}

/** A company's settlement account. */
export interface BankAccount {
  bankAccountId: Id
  bankAccountName: string
}
