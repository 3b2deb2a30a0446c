/*
 * Reports on member top-ups and consumption for stores, as totals, as paged lists and as single
 * entries. Lists and totals draw on the same entries, chosen by kind, type and period, so a total
 * covers the whole period and not just the page shown. The handlers are built once from a kind
 * and, for totals, a function that adds up the entries.
 */
import type { MemberEntry } from '../data/members'
import type { Clerk } from '../machines'
import type { Operations } from '../operation'
import { sum } from '../amounts'
import { onDays } from '../matching'
import { packed } from '../members'
import { ok, paged } from '../reply'

type Kind = Pick<MemberEntry, 'kind' | 'type'>

/**
 * An entry can hold several cards, so uses are added across them: cards with thisNum 2 and 3 count
 * as 5.
 */
const usesOf = (entries: MemberEntry[]) => sum(entries.flatMap(({ cards }) => cards).map(({ thisNum }) => thisNum))
const amountOf = (entries: MemberEntry[]) => sum(entries.map(({ amount }) => amount))
/**
 * Ids are compared as text, so one member with many entries counts once, even if the id is a
 * number in one and a string in another.
 */
const peopleOf = (entries: MemberEntry[]) => new Set(entries.map(({ channelId }) => String(channelId))).size

/** Newest first. */
const entriesOf = ({ own, query: { startTime, endTime } }: Clerk, kind: Kind) =>
  own.memberRecords.filter(kind).filter(({ createTime }) => onDays(startTime, endTime, createTime)).toReversed()

/**
 * One shape serves both kinds: the amount goes out under the top-up name and the consumption name
 * alike.
 */
const recordOf = (entry: MemberEntry) => ({
  id: entry.id,
  recordTime: entry.createTime,
  channelName: entry.channelName,
  channelPhone: entry.channelPhone,
  rechargeAmount: entry.amount,
  rechargeGiftAmount: entry.giftAmount,
  consumeAmount: entry.amount,
  cardNum: usesOf([entry]),
})

const detailOf = ({ own, params }: Clerk, kind: MemberEntry['kind']) => {
  // Searching by id and kind together keeps a top-up from being shown as a consumption, and the
  // other way round.
  const entry = own.memberRecords.get({ id: params.id, kind })
  const { createTime, afterBalance, operateBy, remark, cards } = entry
  return ok({ ...recordOf(entry), createTime, afterBalance, operateBy, remark, detailsItem: packed(cards) })
}

/**
 * Type 2 stands for punch cards and type 1 for stored money; together with the kind it selects one
 * of the four reports.
 */
const cardTopUps: Kind = { kind: 'topUp', type: 2 }
const cardUses: Kind = { kind: 'use', type: 2 }
const storedTopUps: Kind = { kind: 'topUp', type: 1 }
const storedUses: Kind = { kind: 'use', type: 1 }

/**
 * Returns the handler: kind and sum are fixed when the table is built, while the entries are read
 * afresh on each call.
 */
const totals = (kind: Kind, sumOf: (entries: MemberEntry[]) => object) => (call: Clerk) => ok(sumOf(entriesOf(call, kind)))
const list = (kind: Kind) => (call: Clerk) => paged(entriesOf(call, kind).map(recordOf), call.query)

export const store: Operations<'store'> = {
  'GET /erp/vip/getVipCardRechargeStatistics': totals(cardTopUps, entries => ({ totalRechargeMoney: amountOf(entries), totalRechargeNum: usesOf(entries) })),
  'GET /erp/vip/getVipCardRechargeList': list(cardTopUps),
  'GET /erp/vip/getVipCardWriteOffStatistics': totals(cardUses, entries => ({ totalWriteOffNum: usesOf(entries), totalWriteOffPersonNum: peopleOf(entries) })),
  'GET /erp/vip/getVipCardWriteOffList': list(cardUses),
  'GET /erp/vip/getVipRechargeStatistics': totals(storedTopUps, entries => ({ totalRechargeMoney: amountOf(entries), totalGiveMoney: sum(entries.map(({ giftAmount }) => giftAmount)) })),
  'GET /erp/vip/getVipRechargeList': list(storedTopUps),
  'GET /erp/vip/getVipConsumeStatistics': totals(storedUses, entries => ({ totalConsumeMoney: amountOf(entries), totalConsumePersonNum: peopleOf(entries) })),
  'GET /erp/vip/getVipConsumeList': list(storedUses),

  'GET /erp/vip/getVipRechargeDetail/:id': call => detailOf(call, 'topUp'),
  'GET /erp/vip/getVipConsumeDetail/:id': call => detailOf(call, 'use'),
}
