import type { Id } from './reply'

/** The two fund pools of a store and their sum; all in fen. */
export interface WalletAccount {
  walletId: Id
  buyCapitalBalance: number
  sellCapitalBalance: number
  balanceAll: number
}

/** 0 to recharge from, 1 to withdraw to. */
export type WalletCardType = 0 | 1

export type WalletCardChange = WalletCardBinding | WalletCardUnbinding

interface WalletCardBinding {
  oprType: 1
  walletId: Id
  type: WalletCardType
  name: string
  idCard: string
  openBankName: string
  bankAccount: string
  reservedMobileNumber: string
  bankType: number
}

interface WalletCardUnbinding {
  oprType: 2
  walletId: Id
  type: WalletCardType
  id: Id
}

/** Moves fen between the fund pools. */
export interface CapitalTrade {
  walletId: Id
  type: number
  payMoney: number
}

/** In fen. */
export interface DepositFigures {
  minAmountPaid: number
  amountPaid: number
}
