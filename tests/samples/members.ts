/*
 * Opens the screens for a store's members and their cards: making and selling a card, writing off
 * its uses, adding a member, topping up, and the records of both. Most rows follow member 8, and
 * the result screens are given their contents in the query.
 */
import type { Sample } from '.'

/**
 * Has the id that the other rows pass as vipId or id, so the result screen speaks of the same
 * member.
 */
const member = { id: 8, channelName: '张伟', phone: '13911112222', vipOpenTime: '2026-10-25 10:03:20', walletBalance: 0, cardNumber: 1, numberOfUsers: 11, gender: 1, channelSource: 3, channelSourceStr: '高德', cardList: [] }
const card = { id: 1, cardName: '贴膜10次卡', numberOfUsers: 11, remainingDays: null }

/**
 * The query forms differ by screen: magList is a JSON string, while pageParams is a plain object.
 * In magList the first card has 2 written off and 9 left, which agrees with the 11 in card above;
 * the second has 1 written off and 29 left. Member 13 stands for one without cards.
 */
export default [
  { route: '/pages-store/member/ck-manage/index', as: 'administrator' },
  { route: '/pages-store/member/ck-manage/editing', as: 'administrator' },
  { route: '/pages-store/member/ck-manage/editing', as: 'administrator', query: { id: '2' }, mode: 'known' },
  { route: '/pages-store/member/ck-manage/buy-ck', as: 'administrator', query: { vipId: 8 } },
  { route: '/pages-store/member/ck-manage/buy-success', as: 'administrator', query: { vipId: 8 } },
  { route: '/pages-store/member/ck-manage/write-off-ck', as: 'clerk', query: { vipId: 8 } },
  { route: '/pages-store/member/ck-manage/write-off-ck', as: 'administrator', query: { vipId: 13 }, mode: 'no-cards' },
  { route: '/pages-store/member/ck-manage/write-off-success', as: 'administrator', query: { magList: JSON.stringify({ cardDetailList: [{ cardName: '贴膜10次卡', thisNum: 2, remainingNum: 9 }, { cardName: '全家贴膜30次卡（含防窥膜、磨砂膜）', thisNum: 1, remainingNum: 29 }] }) } },
  { route: '/pages-store/member/vip-manage/index', as: 'administrator' },
  { route: '/pages-store/member/vip-manage/add-vip', as: 'administrator' },
  { route: '/pages-store/member/vip-manage/add-vip', as: 'administrator', query: { id: 8 }, mode: 'known' },
  { route: '/pages-store/member/vip-manage/detail', as: 'administrator', query: { id: 8 } },
  { route: '/pages-store/member/vip-manage/record/recharge', as: 'administrator', query: { vipId: 8 } },
  { route: '/pages-store/member/vip-manage/record/consumption', as: 'administrator', query: { vipId: 8 } },
  { route: '/pages-store/member/vip-manage/purchased/secondary-card', as: 'administrator', query: { vipId: 8 } },
  { route: '/pages-store/member/vip-manage/recharge/index', as: 'administrator', query: { vipId: 8 } },
  { route: '/pages-store/member/vip-manage/resulte', as: 'administrator', query: { pageParams: { userInfo: member, type: 2, ckList: [{ ...card, useNum: 5 }] } } },
] satisfies Sample[]
