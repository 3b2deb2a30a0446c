/*
 * Handles a store's punch cards, its members and what members buy, top up and use. A member is a
 * channel with vipFlag 1, and balances, held cards and records are kept apart from it and joined
 * by the channel's id. Handlers that change something first find the member and check counts and
 * amounts, then hand over to the shared functions that write.
 */
import type { ChannelRecord } from '../data/channels'
import type { MemberEntry } from '../data/members'
import type { Clerk } from '../machines'
import type { Receipt } from '../members'
import type { Operations } from '../operation'
import type { CardSale, CardTopUp, CardWriteOff, ListedMember, MemberChange, NewMember, PunchCardForm } from '@/records/members'
import type { Amount } from '@/records/money'
import type { Id } from '@/records/reply'
import dayjs from 'dayjs'
import { sameId } from '@/utils/common/ids'
import { now } from '@/utils/common/times'
import { changeChannel } from '../channels'
import { newestBy } from '../matching'
import { balanceOf, countUses, heldCards, packed, sellCards } from '../members'
import { ok, paged, refuse } from '../reply'

/**
 * Codes follow from the position, 1 to 5. Members store the code, so a new source belongs at the
 * end; inserting one earlier would rename the sources of existing members.
 */
const sources = ['线下', '私域', '高德', '抖音', '美团'].map((name, at) => ({ name, code: at + 1 }))

const memberOf = ({ own }: Clerk, id: Id) =>
  own.channels.find({ id: id || 0, vipFlag: 1 }) ?? refuse('会员不存在')

/**
 * cardNumber counts the cards, numberOfUsers adds up the uses on them: two cards with 3 and 5 uses
 * give 2 and 8.
 */
function summaryOf({ own }: Clerk, { id, channelName, phone, vipOpenTime = '' }: ChannelRecord): ListedMember {
  const cards = heldCards(own, id)
  return {
    id,
    channelName,
    phone,
    vipOpenTime,
    walletBalance: balanceOf(own, id),
    cardNumber: cards.length,
    numberOfUsers: cards.reduce((uses, { numberOfUsers }) => uses + numberOfUsers, 0),
  }
}

function receiptOf(operateBy: Id, amount: Amount | null, remark: string): Receipt {
  // Written as a negation so that NaN is refused along with negative amounts. Null becomes 0 and
  // passes.
  if (!(Number(amount) >= 0))
    refuse('收款金额有误')
  return { createTime: now(), operateBy: operateBy || null, amount: Number(amount), remark }
}

/**
 * Nothing is converted: 0 passes, while -1, 1.5 and the string "3" are refused.
 */
const countOf = (typed: number) => Number.isInteger(typed) && typed >= 0 ? typed : refuse('次数有误')

/** What can't be sold is refused before anything is written. */
function saleOf({ own }: Clerk, { frequencyCardList, rechargeMoney, rechargeBy, remark }: Pick<CardSale | NewMember, 'frequencyCardList' | 'rechargeMoney' | 'rechargeBy' | 'remark'>) {
  const cards = frequencyCardList.map(({ cardId, numberOfUsers }) => ({ card: own.punchCards.get(cardId), uses: countOf(numberOfUsers) }))
  // A fixed pair, in the order in which sellCards takes its last two arguments, so that callers
  // can spread it.
  return [cards, receiptOf(rechargeBy, rechargeMoney, remark)] as const
}

/**
 * Cards with no number or 0 are dropped instead of refused, so a form may send all its cards.
 * Numbers 2 and 0 leave one card with 2 uses; -1 is refused by countOf.
 */
const counted = (cards: { id: Id, useNum?: number }[]) => cards.flatMap(({ id, useNum }) => useNum ? [{ id, uses: countOf(useNum) }] : [])

/** Newest first. */
const recordsOf = ({ own, query }: Clerk, kind: MemberEntry['kind']) => own.memberRecords
  .filter({ channelId: query.channelId, kind })
  .toReversed()
  .map(({ id, createTime, type, amount, giftAmount, cards, operateBy, remark }) =>
    ({ id, createTime, type, rechargeAmount: amount, rechargeGiftAmount: giftAmount, detailsItem: packed(cards), operateBy, remark }))

/**
 * Picks the editable fields, so an id or anything else in the body never reaches the stored card.
 */
const toCard = ({ cardName, cardPrice, numberOfUsers, permanentFlag, expireDay }: PunchCardForm) =>
  ({ cardName, cardPrice, numberOfUsers, permanentFlag, expireDay })

export const store: Operations<'store'> = {
  'GET /erp/vip/getAllSource': () => ok(sources),

  'GET /erp/vip/getVipFrequencyCardList': ({ own, query: { id, vipCardName = '', ...page } }) => paged(own.punchCards
    .filter(card => id ? sameId(card.id, id) : card.cardName.includes(vipCardName))
    .toReversed()
    .map(card => ({ ...card, idStr: String(card.id) })), page),
  'POST /erp/vip/insertVipFrequencyCard': ({ own, body }) => {
    own.punchCards.insert(toCard(body))
    return ok()
  },
  'POST /erp/vip/updateVipFrequencyCard': ({ own, body }) => {
    Object.assign(own.punchCards.get(body.id), toCard(body))
    return ok()
  },
  'GET /erp/vip/deleteVipFrequencyCard/:id': ({ own, params }) => {
    // The id removed is that of the record found, not the text from the path.
    own.punchCards.remove(own.punchCards.get(params.id).id)
    return ok()
  },

  'GET /erp/vip/getVipList': (call) => {
    // The text may be anywhere in a name but has to end a phone number, so the last four digits
    // find a member. Empty text matches all members.
    const { channelNameOrPhone: text = '' } = call.query
    return paged(call.own.channels
      .filter(({ vipFlag, channelName, phone }) => vipFlag === 1 && (channelName.includes(text) || phone.endsWith(text)))
      .toSorted(newestBy('vipOpenTime'))
      .map(member => summaryOf(call, member)), call.query)
  },
  'GET /erp/vip/selectVipDetail': (call) => {
    const member = memberOf(call, call.query.vipId)
    const { gender, channelSource } = member
    // Days left are counted from midnight, so the time of the request makes no difference: a card
    // that expires late today has 0 days left, and one without an expiry gets null.
    const today = dayjs().startOf('day')
    return ok({
      ...summaryOf(call, member),
      gender,
      channelSource,
      channelSourceStr: sources.find(({ code }) => code === channelSource)?.name ?? '来源未知',
      cardList: heldCards(call.own, member.id).map(({ id, cardName, numberOfUsers, expireTime }) =>
        ({ id, cardName, numberOfUsers, remainingDays: expireTime ? dayjs(expireTime).diff(today, 'day') : null })),
    })
  },
  'POST /erp/vip/insertVip': (call) => {
    const { channelName, phone, gender, channelSource }: NewMember = call.body
    // Must come before the insert: a bad count or amount is refused here, and no member is left
    // behind without the cards.
    const sale = saleOf(call, call.body)
    const member = call.own.channels.insert({ channelName, phone, gender, channelSource, channelType: 1, channelSort: 1, vipFlag: 1, isSystem: 0, vipOpenTime: now() })
    sellCards(call.own, member, ...sale)
    return ok()
  },
  'POST /erp/vip/updateVip': (call) => {
    const { channelId, channelName, phone, gender, channelSource }: MemberChange = call.body
    // memberOf makes sure that the channel is a member before it is changed.
    changeChannel(call, memberOf(call, channelId).id, { channelName, phone, gender, channelSource })
    return ok()
  },
  'GET /erp/vip/deleteVip/:id': (call) => {
    const { id } = memberOf(call, call.params.id)
    call.own.channels.remove(id)
    // The cards held go with the member, while the entries in memberRecords aren't touched here.
    call.own.memberCards.remove({ channelId: id })
    return ok()
  },

  'POST /erp/vip/insertCard': (call) => {
    // The arguments are evaluated in order, so both the member and the sale are checked before
    // sellCards writes.
    sellCards(call.own, memberOf(call, call.body.channelId), ...saleOf(call, call.body))
    return ok()
  },
  'POST /erp/vip/cardWriteOff': (call) => {
    const { channelId, writeOffDetailList, remark }: CardWriteOff = call.body
    // A write-off takes no money, so its receipt has amount 0, and the operator is the signed-in
    // user, not one named in the form.
    const cards = countUses(call.own, memberOf(call, channelId), 'use', counted(writeOffDetailList), receiptOf(call.user.userId, 0, remark))
    return ok({ detailsItem: packed(cards) })
  },
  'POST /erp/vip/insertVipCardRecharge': (call) => {
    const { channelId, writeOffDetailList, amount, operator, remark }: CardTopUp = call.body
    // The same function as for a write-off, told apart by the kind; here the form names the
    // operator and the amount.
    countUses(call.own, memberOf(call, channelId), 'topUp', counted(writeOffDetailList), receiptOf(operator, amount, remark))
    return ok()
  },

  'GET /erp/vip/getVipRechargeRecordList': call =>
    paged(recordsOf(call, 'topUp').map(({ type, ...record }) => ({ ...record, rechargeType: type })), call.query),
  'GET /erp/vip/getVipConsumeRecordList': call =>
    paged(recordsOf(call, 'use').map(({ type, ...record }) => ({ ...record, consumeType: type })), call.query),
  'GET /erp/vip/getVipPurchaseCardList': ({ own, query }) => paged(own.memberCards
    .filter({ channelId: query.channelId })
    .toReversed()
    .map(({ id, cardName, createTime, expireTime, numberOfUsers }) =>
      ({ id, cardName, createTime, expireTime, numberOfUsers, unavailableFlag: expireTime && expireTime <= now() ? 2 : Number(!numberOfUsers) })), query),
}
