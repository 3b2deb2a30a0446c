import type { MediaEntry } from './media'
import type { Id, PageQuery } from './reply'

// All amounts of a wallet are whole fen.

/** The two fund pools of a store and their sum. */
export interface WalletAccount {
  walletId: Id
  /** 采货资金 */
  buyCapitalBalance?: number | null
  /** 卖货资金 */
  sellCapitalBalance?: number | null
  balanceAll?: number | null
}

/** 2 a company, 3 an individual business. */
export type EnterpriseType = 2 | 3

/** 0 a person's account, 1 a company's. */
export type AccountType = 0 | 1

/** What a store sends to open its wallet. An earlier one, or what the back office knows already, may lack any field. */
export interface WalletApplication {
  /** Addresses of photos. */
  companyLicenseImage: string
  idCardImage: string
  idCardImageBack: string
  idCardHandImage: string
  idCardHandImageBack: string

  auditType: EnterpriseType
  companyName: string
  companyId: string
  /** The legal representative's name, identity card number and phone. */
  idName: string
  idCard: string
  authPhone: string

  /** The card to recharge from. */
  buyBuildCardType: AccountType
  buyCapitalBankOpenName: string
  buyCapitalCardId: string
  /** The card to withdraw to. */
  sellBuildCardType: AccountType
  sellCapitalBankOpenName: string
  sellCapitalCardId: string
}

/** With what the bank said of it, for one why it was rejected. */
export type StoredWalletApplication = { [Field in keyof WalletApplication]?: WalletApplication[Field] | null } & { remark?: string | null }

/** The back office takes some fields under a second name, too, and the photos of identity as the form holds them. */
export interface WalletApplicationRequest extends WalletApplication {
  legalIdName: string
  legalIdNo: string
  phone: string
  frontIdPhoto: MediaEntry[]
  reverseIdPhoto: MediaEntry[]
  handleIdPhoto: MediaEntry[]
  handleReverseIdPhoto: MediaEntry[]
}

/** Read from the photo of a licence or an identity card. */
export interface RecognisedDocument {
  name?: string | null
  cardNo?: string | null
  /** Of a licence. */
  type?: EnterpriseType | null
}

export interface BankOption {
  bankName: string
  interbankNumber?: Id | null
  iconUrl?: string | null
  /** A picture of the steps of a transfer in this bank's own app. */
  flowUrl?: string | null
}

/** "0" to recharge from, "1" to withdraw to. */
export type WalletCardType = '0' | '1'

export interface WalletBankCard {
  id: Id
  bankName?: string | null
  /** The whole number. */
  bankCard?: Id | null
}

export type WalletCardChange = WalletCardBinding | WalletCardUnbinding

export interface WalletCardBinding {
  oprType: 1
  walletId: Id
  type: WalletCardType
  /** Of the person or company whose account it is. */
  name: string
  idCard: string
  openBankName: string
  bankAccount: string
  /** Empty for a company's account. */
  reservedMobileNumber: string
  bankType: AccountType
}

interface WalletCardUnbinding {
  oprType: 2
  walletId: Id
  type: WalletCardType
  id: Id
}

/** The fee is `rate` of the amount ("0.001"), and within these bounds. */
export interface RechargeRate {
  rate: number | string
  minRate: number
  maxRate: number
}

export interface WithdrawalRate extends RechargeRate {
  /** 0 arrives the next day, 1 within half an hour. */
  realType: Id
  /** The smallest amount. */
  minQuota: number
}

/** Where money from a bound card goes. */
export interface WalletPublicAccount {
  accountName: string
  account: string
  bankName: string
}

/** An open recharge code, and where the money goes that is sent with it. */
export interface TopUpTransfer {
  id: Id
  /** To be transferred exactly. */
  money: number
  uniqueCode: string
  account: string
  accountName: string
  openingBank: string
}

export interface Withdrawal {
  walletId: Id
  /** The `id` of the card. */
  bankId: Id
  money: number
  /** The `realType` of the rate. */
  withdrawType: Id
}

/** 0 sell to buy funds, 1 buy to sell funds, 2 sell funds to deposit, 3 buy funds to deposit, 4 deposit to buy funds. */
export type CapitalTradeType = 0 | 1 | 2 | 3 | 4

export interface CapitalTrade {
  walletId: Id
  type: CapitalTradeType
  payMoney: number
}

export interface DepositFigures {
  /** What the store has to pay. */
  minAmountPaid?: number | null
  amountPaid?: number | null
}

export interface CapitalFlowQuery extends PageQuery {
  walletId: Id
  /** "0" buy funds, "1" sell funds. */
  type: '0' | '1'
  /** The chosen month, "202512", or empty for all. */
  dataKey: string
  /** The month of the last row that is there already: its head isn't sent again. */
  unDataKey: string
}

/** The head of a month. It has no id. */
export interface CapitalFlowMonth {
  type: 1
  /** "202512" */
  dateKey: string | number
  totalTopUpAmount?: number | null
  /** Withdrawn. */
  totalAmount?: number | null
}

export interface CapitalFlowEntry {
  type: 2
  dateKey: string | number
  id: Id
  operTypeName: string
  /** 0 in, any other out. */
  amountStatus: Id
  money: number
  payTime?: string | null
  /** A text. */
  payStatus?: string | null
}

export type CapitalFlowRow = CapitalFlowMonth | CapitalFlowEntry

/** What there is of the rest depends on the kind. */
export interface CapitalFlowDetail {
  /** 1 a withdrawal; 2, 3 and 11 recharges; 5, 6, 7 and 8 transfers. There are others. */
  operType: Id
  operTypeName: string
  /** 0 in, any other out. */
  amountStatus: Id
  payMoney?: number | null
  /** What arrived. */
  reallyMoney?: number | null
  /** The fee. */
  zvChargeMoney?: number | null
  /** 1 arrived, 2 sent back. */
  payStatus?: Id | null
  payStatusName?: string | null
  payTypeName?: string | null
  /** The bank withdrawn to, or the card that paid. */
  payAccountInfo?: string | null
  opName?: string | null
  /** Of the pool, after it. */
  balance?: number | null
  submitTime?: string | null
  payTime?: string | null
  paySn: string
}
