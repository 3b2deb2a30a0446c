import type { StoreTables } from '../table'
import type { BoughtCard, PunchCardForm } from '@/records/members'
import type { Id } from '@/records/reply'
import dayjs from 'dayjs'
import { sum } from '../amounts'
import { countUses, enter, sellCards } from '../members'
import { ago } from '../sample-time'
import { table } from '../table'
import { store as channelTables } from './channels'

/** A top-up or a write-off. What a deleted member has paid stays. */
export interface MemberEntry {
  id: Id
  tenantId: Id
  channelId: Id
  channelName: string
  channelPhone: string
  kind: 'topUp' | 'use'
  /** 1 stored value, 2 punch cards. */
  type: 1 | 2
  createTime: string
  /** What came in, or what was paid from the stored value. */
  amount: number
  /** Stored value that came on top. */
  giftAmount: number
  /** The stored value left. */
  afterBalance: number
  /** The uses added or written off, and what is left. */
  cards: { cardName: string, thisNum: number, remainingNum: number }[]
  operateBy: Id | null
  remark: string
}

/** A card on offer. */
export interface CardRecord extends Pick<PunchCardForm, 'cardName' | 'cardPrice' | 'numberOfUsers'> {
  id: Id
  tenantId: Id
  permanentFlag: number
  expireDay: number | null
}

/** A card that a member has bought. */
interface BoughtCardRecord extends Pick<BoughtCard, 'cardName' | 'numberOfUsers' | 'createTime'> {
  id: Id
  tenantId: Id
  channelId: Id
  expireTime: string
}

declare module '../table' {
  interface StoreTables {
    punchCards: Table<CardRecord>
    memberCards: Table<BoughtCardRecord>
    /** Oldest first. */
    memberRecords: Table<MemberEntry>
  }
}

const cards: [cardName: string, cardPrice: number, numberOfUsers: number, expireDay?: number][] = [
  ['贴膜10次卡', 199, 10],
  ['手机清洁5次卡', 50, 5, 30],
  ['屏幕保养6次卡', 168, 6, 60],
  ['数据迁移2次卡', 60, 2, 180],
  ['全家贴膜30次卡（含防窥膜、磨砂膜）', 499, 30, 365],
  ['清灰保养10次卡', 150, 10],
  ['新客电池检测卡', 0, 3, 90],
  ['旧机消毒8次卡', 79.9, 8, 120],
  ['贴膜5次卡', 109, 5, 90],
  ['键盘清洁4次卡', 88, 4, 60],
  ['平板贴膜3次卡', 129, 3],
]

interface Visit {
  /** Counted from the first one. */
  day: number
  buys?: number[]
  /** Uses of the cards, in the order in which they were bought. */
  uses?: number[]
  adds?: number[]
  paid?: number
  /** Into the stored value, and what came on top. */
  stores?: [amount: number, giftAmount: number]
  spends?: number
  remark?: string
}

const histories: Record<string, Visit[]> = {
  // One card has expired, one is about to, one is used up.
  张伟: [
    { day: 0, buys: [0, 1], remark: '老客户介绍' },
    { day: 5, buys: [2] },
    { day: 12, uses: [1, 2] },
    { day: 20, buys: [3], uses: [2, 1, 1] },
    { day: 41, uses: [0, 0, 1, 2], remark: '换新机，两台一起导' },
    { day: 52, adds: [5], paid: 99 },
    { day: 60, uses: [1, 0, 1] },
  ],
  王小明: [
    { day: 0, buys: [5] },
    { day: 3, stores: [500, 50], remark: '充500送50' },
    { day: 9, uses: [1] },
    { day: 14, spends: 88 },
    { day: 30, uses: [2] },
    { day: 37, spends: 159.5 },
    { day: 48, stores: [200, 10] },
    { day: 52, spends: 35 },
  ],
  // Has no cards.
  刘倩: [
    { day: 0, stores: [300, 20] },
    { day: 12, spends: 45 },
    { day: 40, stores: [100, 0] },
  ],
}

/** What most members do with their cards. */
const usual = (at: number): Visit[] => [
  { day: 0, buys: at % 3 ? [at % cards.length] : [at % cards.length, 0] },
  { day: 2 + at % 3, uses: [1] },
  { day: 9 + at % 4, uses: [1], remark: at % 2 ? '' : '朋友代用' },
  { day: 15 + at % 5, adds: [5], paid: 50 },
  { day: 24 + at % 3, uses: [2] },
]

/** All of it, as it came. */
function play(own: Pick<StoreTables, 'punchCards' | 'memberCards' | 'memberRecords'>) {
  const today = dayjs().startOf('day')
  channelTables().channels!.filter({ vipFlag: 1 }).flatMap((member, at) => (histories[member.channelName] ?? usual(at)).map((visit) => {
    const daysAgo = today.diff(dayjs(member.vipOpenTime).startOf('day'), 'day') - visit.day
    return { member, visit, daysAgo, createTime: visit.day ? ago(daysAgo, 40 + at * 53) : member.vipOpenTime! }
  })).filter(({ daysAgo }) => daysAgo >= 0).toSorted((one, other) => one.createTime < other.createTime ? -1 : 1).forEach(({ member, visit: { buys, uses, adds, paid = 0, stores, spends, remark = '' }, createTime }, at) => {
    const receipt = { createTime, amount: paid, operateBy: at % 2 + 1, remark }
    const counted = (counts: number[]) => counts.flatMap((count, place) => count ? [{ id: own.memberCards.filter({ channelId: member.id })[place].id, uses: count }] : [])
    if (buys) {
      const sold = buys.map(place => own.punchCards.rows[place])
      sellCards(own, member, sold.map(card => ({ card, uses: card.numberOfUsers })), { ...receipt, amount: sum(sold.map(({ cardPrice }) => cardPrice)) })
    }
    if (uses)
      countUses(own, member, 'use', counted(uses), receipt)
    if (adds)
      countUses(own, member, 'topUp', counted(adds), receipt)
    if (stores)
      enter(own, member, { ...receipt, kind: 'topUp', type: 1, amount: stores[0], giftAmount: stores[1] })
    if (spends)
      enter(own, member, { ...receipt, kind: 'use', type: 1, amount: spends })
  })
}

export function store(): Partial<StoreTables> {
  const punchCards = table<CardRecord>('id', cards.map(([cardName, cardPrice, numberOfUsers, expireDay = null], at) =>
    ({ id: at + 1, tenantId: 1, cardName, cardPrice, numberOfUsers, permanentFlag: Number(!expireDay), expireDay })))
  const memberCards = table<BoughtCardRecord>('id', [])
  const memberRecords = table<MemberEntry>('id', [])
  play({ punchCards, memberCards: memberCards.of(1), memberRecords: memberRecords.of(1) })
  return { punchCards, memberCards, memberRecords }
}
