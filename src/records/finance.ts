import type { Amount } from './money'
import type { Id, PageQuery } from './reply'
import type { StoreMachine } from './stock'

/** Of a month without entries, figures may be missing. */
export interface MonthAccounts {
  expendAmount?: Amount | null
  incomeAmount?: Amount | null
  varIdoCount?: number | null
}

export interface ArrearsQuery {
  /** 1 payable, 2 receivable. */
  type: 1 | 2
  channelNameOrPhone: string
}

/** What one customer owes the store, or the store a supplier. */
export interface ArrearsRecord {
  /** Missing where nobody is named, such as the customer of a sale that was booked without one. */
  channelId?: Id | null
  channelName?: string | null
  channelPhone?: string | null
  amount: Amount
}

/** Where nothing is open, figures may be missing. */
export interface ArrearsTotal {
  /** How many channels there are. */
  num?: number | null
  totalAmount?: Amount | null
  detailList?: ArrearsRecord[] | null
}

/** How many customers and suppliers have something open. */
export interface ArrearsStatistics {
  customer?: number | null
  supplier?: number | null
}

export interface ArrearsMachineQuery extends PageQuery {
  type: 1 | 2
  /** Null is nobody. */
  channelId: Id | null
  imei: string
}

type OpenFacts = 'memory' | 'color' | 'fineness' | 'buyChannel' | 'batteryHealth' | 'guarantee' | 'imeiNoFirst' | 'source'

/** A machine whose purchase or sale isn't paid for. */
export interface ArrearsMachine extends Pick<StoreMachine, 'machineId' | 'productName' | 'machineType' | 'machineStatus' | 'purchaseTime' | OpenFacts> {
  /** If it is sold. */
  sellTime?: string | null
  unclearedAmount: Amount
}

/** A company's settlement account. */
export interface BankAccount {
  bankAccountId: Id
  bankAccountName: string
}
