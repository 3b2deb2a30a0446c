import type { Amount } from './money'
import type { Id } from './reply'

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

export interface ArrearsRecord {
  /** One for each channel. */
  detailList: unknown[]
}

/** A company's settlement account. */
export interface BankAccount {
  bankAccountId: Id
  bankAccountName: string
}
