import type { Amount } from './money'
import type { Id, PageQuery } from './reply'

/** A card that the store sells: so many uses of a service, paid in advance. */
export interface PunchCard {
  id: Id
  /** The id as text, exact however long it is. */
  idStr: string
  cardName: string
  cardPrice: number
  /** The uses that a card grants. */
  numberOfUsers: number
  /** 1: it never expires. 0: it does, `expireDay` days after the sale. */
  permanentFlag: number
  expireDay: number | null
}

/** With an id, as the store sent it, it changes a card. */
export interface PunchCardForm extends Omit<PunchCard, 'id' | 'idStr'> {
  id?: Id
}

/** A page of punch cards, or a single one. */
export type PunchCardQuery = PageQuery & { vipCardName: string } | { id: Id }

/** A card that a member has bought. */
interface OwnedCard {
  id: Id
  cardName: string
  /** The uses left. */
  numberOfUsers: number
}

/** One that hasn't expired. */
export interface MemberCard extends OwnedCard {
  /** Null: it never expires. */
  remainingDays: number | null
}

export interface BoughtCard extends OwnedCard {
  createTime: string
  /** Empty: it never expires. */
  expireTime: string
  /** 1 used up, 2 expired. */
  unavailableFlag: number
}

/** A customer whom the store keeps cards and a balance for. The id is that of the sales channel. */
export interface Member {
  id: Id
  channelName: string
  phone: string
  vipOpenTime: string
  /** Stored value, in yuan. */
  walletBalance: number
  /** How many cards, without expired ones. */
  cardNumber: number
  /** The uses left on all of them. */
  numberOfUsers: number
}

export interface MemberDetail extends Member {
  /** 1 a man, 2 a woman. */
  gender: number
  /** The code of a `CustomerSource`. */
  channelSource: number
  channelSourceStr: string
  cardList: MemberCard[]
}

/** What a top-up or write-off did to one card. */
export interface CardUsageLine {
  cardName: string
  /** The uses added or written off. */
  thisNum: number
  /** Left afterwards. */
  remainingNum: number
}

/** Card lines travel as the text of a record, `{ cardDetailList: CardUsageLine[] }`. */
export interface WithCardLines {
  detailsItem?: string | null
}

interface MemberRecord extends WithCardLines {
  id: Id
  createTime: string
  rechargeAmount: number
  operateBy: Id | null
  remark: string | null
}

export interface TopUpRecord extends MemberRecord {
  /** 0 unknown, 1 stored value, 2 punch cards. */
  rechargeType: number
  /** Stored value that came on top. */
  rechargeGiftAmount: number
}

export interface ConsumptionRecord extends MemberRecord {
  /** 0 unknown, 1 stored value, 2 punch cards. */
  consumeType: number
}

/** Of all members; which fields there are depends on what is told of. */
export interface MemberTotals {
  totalRechargeMoney?: number
  totalRechargeNum?: number
  totalWriteOffNum?: number
  totalWriteOffPersonNum?: number
  totalGiveMoney?: number
  totalConsumeMoney?: number
  totalConsumePersonNum?: number
}

/** A top-up or a write-off among those of all members. */
export interface MemberStatisticsRecord {
  id: Id
  recordTime: string
  channelName: string
  channelPhone: string
  rechargeAmount: number
  /** The uses topped up or written off. */
  cardNum: number
  rechargeGiftAmount: number
  consumeAmount: number
}

export interface MemberStatisticsDetail extends MemberStatisticsRecord, WithCardLines {
  createTime: string
  /** The stored value left. */
  afterBalance: number
  operateBy: Id | null
  remark: string | null
}

export type MemberQuery = PageQuery & { channelNameOrPhone: string }

export type MemberRecordQuery = PageQuery & { channelId: Id }

export interface MemberChange extends Pick<MemberDetail, 'channelName' | 'phone' | 'channelSource' | 'gender'> {
  channelId: Id
}

interface SoldCard {
  /** Of the `PunchCard`. */
  cardId: Id
  /** The uses granted with it. */
  numberOfUsers: number
}

/** With the first cards. */
export interface NewMember extends Omit<MemberChange, 'channelId'> {
  /** "2": punch cards. */
  rechargeType: string
  rechargeMoney: Amount
  giveMoney: Amount
  rechargeBy: Id
  remark: string
  frequencyCardList: SoldCard[]
}

export interface CardSale {
  channelId: Id
  tenantId: ''
  rechargeBy: Id
  rechargeMoney: number | null
  remark: string
  frequencyCardList: SoldCard[]
}

export interface CardWriteOff {
  channelId: Id
  writeOffDetailList: { id: Id, useNum: number }[]
  remark: string
}

/** All cards that the member holds; `useNum` are the uses added. */
export interface CardTopUp {
  channelId: Id
  writeOffDetailList: (MemberCard & { useNum?: number })[]
  amount: Amount
  operator: Id
  remark: string
}
