import type { Amount } from './money'
import type { Id, PageQuery } from './reply'

/** What a card grants. The codes are also told as texts. */
type CardTerms<Permanent = 1 | '1', Limited = 0 | '0'> = {
  cardName: string
  cardPrice: number
  /** The uses. */
  numberOfUsers: number
} & (
  /** It never expires, whatever the days say. */
  | { permanentFlag: Permanent, expireDay?: number | null }
  /** It does, so many days after the sale. */
  | { permanentFlag: Limited, expireDay: number }
)

/** A card that the store sells: so many uses of a service, paid in advance. */
export type PunchCard = CardTerms & {
  id: Id
  /** The id as text, exact however long it is. */
  idStr: string
}

/** With an id, as the store sent it, it changes a card. */
export type PunchCardForm = CardTerms<1, 0> & { id?: Id }

/** A page of punch cards, or a single one. */
export type PunchCardQuery = PageQuery & { vipCardName: string } | { id: Id }

/** A card that a member has bought. */
interface OwnedCard {
  cardName: string
  /** The uses left. */
  numberOfUsers: number
}

/** One that hasn't expired. */
export interface MemberCard extends OwnedCard {
  id: Id
  /** None: it never expires. */
  remainingDays?: number | null
}

export interface BoughtCard extends OwnedCard {
  createTime: string
  /** None: it never expires. */
  expireTime?: string | null
  /** 1 used up, 2 expired. */
  unavailableFlag?: number | null
}

/** A customer whom the store keeps cards and a balance for. The id is that of the sales channel. */
export interface Member {
  id: Id
  channelName: string
  phone: string
  /** Stored value, in yuan. */
  walletBalance?: number | null
  /** How many cards, without expired ones. */
  cardNumber?: number | null
  /** The uses left on all of them. */
  numberOfUsers?: number | null
}

export interface ListedMember extends Member {
  vipOpenTime: string
}

export interface MemberDetail extends Member {
  /** 1 a man, 2 a woman. */
  gender?: Id | null
  /** The code of a `CustomerSource`. */
  channelSource?: Id | null
  channelSourceStr?: string | null
  cardList: MemberCard[]
}

/** Whoever holds no cards may come without a list. */
export type ToldMember = Omit<MemberDetail, 'cardList'> & { cardList?: MemberCard[] | null }

/** What a top-up or write-off did to one card. */
export interface CardUsageLine {
  cardName?: string | null
  /** The uses added or written off. */
  thisNum?: number | null
  /** Left afterwards. */
  remainingNum?: number | null
}

/** Card lines travel as the text of a record, `{ cardDetailList: CardUsageLine[] }`. */
export interface WithCardLines {
  detailsItem?: string | null
}

/** It has no id. */
export interface MemberRecord extends WithCardLines {
  createTime: string
  rechargeAmount?: number | null
  operateBy?: Id | null
  remark?: string | null
}

export interface TopUpRecord extends MemberRecord {
  /** 0 unknown, 1 stored value, 2 punch cards. */
  rechargeType: number
  /** Stored value that came on top. */
  rechargeGiftAmount?: number | null
}

export interface ConsumptionRecord extends MemberRecord {
  /** 0 unknown, 1 stored value, 2 punch cards. */
  consumeType: number
}

/** Of all members; which fields there are depends on what is told of. */
export type MemberTotals = Partial<Record<
  'totalRechargeMoney' | 'totalRechargeNum' | 'totalWriteOffNum' | 'totalWriteOffPersonNum' | 'totalGiveMoney' | 'totalConsumeMoney' | 'totalConsumePersonNum',
  number | null
>>

/** A top-up or a write-off among those of all members. Which figures there are depends on what was done. */
export interface MemberStatisticsRecord {
  id: Id
  recordTime: string
  channelName: string
  channelPhone?: string | null
  rechargeAmount?: number | null
  /** The uses topped up or written off. */
  cardNum?: number | null
  rechargeGiftAmount?: number | null
  consumeAmount?: number | null
}

export interface MemberStatisticsDetail extends MemberStatisticsRecord, WithCardLines {
  createTime: string
  /** The stored value left. */
  afterBalance?: number | null
  operateBy?: Id | null
  remark?: string | null
}

export type MemberQuery = PageQuery & { channelNameOrPhone: string }

export type MemberRecordQuery = PageQuery & { channelId: Id }

export interface MemberChange extends Pick<Member, 'channelName' | 'phone'> {
  channelId: Id
  channelSource: number
  gender: number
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
