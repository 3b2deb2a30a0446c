/*
 * Keeps a member's stored value and cards with limited uses, and enters each change in the
 * member's records. No field holds the present balance by itself: a record carries the balance
 * after it, and the next one starts from the last. `sellCards` and `countUses` change the cards
 * first and then call `enter`, which leaves the stored value as it is for them. The caller's
 * receipt gives the time that expiry is reckoned by.
 */
import type { ChannelRecord } from './data/channels'
import type { CardRecord, MemberEntry } from './data/members'
import type { StoreTables } from './table'
import type { Id } from '@/records/reply'
import dayjs from 'dayjs'
import { sameId } from '@/utils/common/ids'
import { now } from '@/utils/common/times'
import { sum } from './amounts'
import { refuse } from './reply'

type Books = Pick<StoreTables, 'memberCards' | 'memberRecords'>

/** Every record tells what is left of the stored value. */
export const balanceOf = ({ memberRecords }: Books, member: Id) => memberRecords.filter({ channelId: member }).at(-1)?.afterBalance ?? 0

/** Cards that haven't expired; one that is used up can be topped up. */
export const heldCards = ({ memberCards }: Books, member: Id, time = now()) =>
  memberCards.filter(({ channelId, expireTime }) => sameId(channelId, member) && (!expireTime || expireTime > time))

export type Receipt = Pick<MemberEntry, 'createTime' | 'operateBy' | 'remark' | 'amount'>

export function enter(own: Books, { id: channelId, channelName, phone: channelPhone }: ChannelRecord, entry: Receipt & Pick<MemberEntry, 'kind' | 'type'> & Partial<MemberEntry>) {
  const { kind, type, amount, giftAmount = 0 } = entry
  // Type 2 is about cards and moves no stored value. Otherwise a balance of 50 becomes 170 by a
  // top-up of 100 with 20 as a gift, and 140 when 30 are then spent.
  const stored = type === 2 ? [] : kind === 'topUp' ? [amount, giftAmount] : [-amount]
  own.memberRecords.insert({ channelId, channelName, channelPhone, giftAmount, afterBalance: sum([balanceOf(own, channelId), ...stored]), cards: [], ...entry })
}

/** The member has new cards, each with as many uses as were agreed on. */
export function sellCards(own: Books, member: ChannelRecord, cards: { card: Pick<CardRecord, 'cardName' | 'permanentFlag' | 'expireDay'>, uses: number }[], receipt: Receipt) {
  const { createTime } = receipt
  for (const { card: { cardName, permanentFlag, expireDay }, uses } of cards) {
    // A card for 7 days sold on the 1st lasts until the end of the 8th; an empty time means that
    // it doesn't expire.
    const expireTime = permanentFlag ? '' : dayjs(createTime).add(Number(expireDay), 'day').endOf('day').format('YYYY-MM-DD HH:mm:ss')
    own.memberCards.insert({ channelId: member.id, cardName, numberOfUsers: uses, createTime, expireTime })
  }
  enter(own, member, { kind: 'topUp', type: 2, cards: cards.map(({ card: { cardName }, uses }) => ({ cardName, thisNum: uses, remainingNum: uses })), ...receipt })
}

/** Uses are added to cards or written off. Nothing is, unless all of it can be. */
export function countUses(own: Books, member: ChannelRecord, kind: MemberEntry['kind'], counts: { id: Id, uses: number }[], receipt: Receipt) {
  const held = heldCards(own, member.id, receipt.createTime)
  // Works out all counts before the loop below writes one: with 5 uses left, writing off 6 refuses
  // the whole, and the other cards stay as they were.
  const changes = counts.map(({ id, uses }) => {
    const card = held.find(card => sameId(card.id, id)) ?? refuse('次卡已过期，请刷新后重试')
    const left = card.numberOfUsers + (kind === 'topUp' ? uses : -uses)
    return left < 0 ? refuse(`“${card.cardName}”只剩${card.numberOfUsers}次，请刷新后重试`) : { card, uses, left }
  })
  for (const { card, left } of changes)
    card.numberOfUsers = left
  const cards = changes.map(({ card: { cardName }, uses, left }) => ({ cardName, thisNum: uses, remainingNum: left }))
  enter(own, member, { kind, type: 2, cards, ...receipt })
  return cards
}

/** Card lines travel as a text. */
export const packed = (cardDetailList: MemberEntry['cards']) => cardDetailList.length ? JSON.stringify({ cardDetailList }) : ''
