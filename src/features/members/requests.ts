/*
 * Sends what a store does with its members and their punch cards to the back office, and reads
 * back lists, totals and single records. Everything goes through `storeRequest`: changes are
 * posted, deletions go by `saveByGet` with the id in the address, and lists come in pages. The
 * statistics at the end are built by two small factories, so that each kind of record has totals
 * and a list that take the same span of days.
 */
import type { BoughtCard, CardSale, CardTopUp, CardWriteOff, ConsumptionRecord, ListedMember, MemberChange, MemberQuery, MemberRecordQuery, MemberStatisticsDetail, MemberStatisticsRecord, MemberTotals, NewMember, PunchCardForm, TopUpRecord, WithCardLines } from '@/records/members'
import type { ApiReply, Id, PageQuery } from '@/records/reply'
import type { SpanOfDays } from '@/records/statistics'
import { path } from '@/service/path'
import { storeRequest } from '@/service/store-request/client'

export const insertVipFrequencyCard = (card: PunchCardForm) =>
  storeRequest.post('/erp/vip/insertVipFrequencyCard', card, { seenIn: '次卡管理' })

/**
 * Unlike the insertion above, a change names no `seenIn`. The same holds for `updateVip` beside
 * `insertVip`.
 */
export const updateVipFrequencyCard = (card: PunchCardForm) =>
  storeRequest.post('/erp/vip/updateVipFrequencyCard', card)

export const deleteVipFrequencyCard = (idStr: string) =>
  storeRequest.saveByGet(path`/erp/vip/deleteVipFrequencyCard/${idStr}`)

export const getVipList = (params: MemberQuery) =>
  storeRequest.page<ListedMember>('/erp/vip/getVipList', { params })

export const insertVip = (member: NewMember) =>
  storeRequest.post('/erp/vip/insertVip', member, { seenIn: '会员管理' })

export const updateVip = (member: MemberChange) =>
  storeRequest.post('/erp/vip/updateVip', member)

export const deleteVip = (id: Id) =>
  storeRequest.saveByGet(path`/erp/vip/deleteVip/${id}`)

/** The member buys new cards. */
export const insertCard = (sale: CardSale) =>
  storeRequest.post('/erp/vip/insertCard', sale, { seenIn: '已购买次卡' })

/** Answers with what is left. */
export const cardWriteOff = (uses: CardWriteOff) =>
  storeRequest.post<ApiReply<WithCardLines | null>>('/erp/vip/cardWriteOff', uses, { seenIn: '消费记录' })

/** Adds uses to cards that the member holds. */
export const insertVipCardRecharge = (topUp: CardTopUp) =>
  storeRequest.post('/erp/vip/insertVipCardRecharge', topUp, { seenIn: '充值记录' })

/**
 * Not to be confused with `getVipRechargeList` below: this one takes a `MemberRecordQuery` instead
 * of a span of days, and its rows are of another type.
 */
export const getVipRechargeRecordList = (params: MemberRecordQuery) =>
  storeRequest.page<TopUpRecord>('/erp/vip/getVipRechargeRecordList', { params })

export const getVipConsumeRecordList = (params: MemberRecordQuery) =>
  storeRequest.page<ConsumptionRecord>('/erp/vip/getVipConsumeRecordList', { params })

export const getVipPurchaseCardList = (params: MemberRecordQuery) =>
  storeRequest.page<BoughtCard>('/erp/vip/getVipPurchaseCardList', { params })

/** Of all members. */
const totalsFrom = (address: string) => (params: SpanOfDays) =>
  storeRequest.figures<MemberTotals>(address, { params })
/**
 * Takes the span that `totalsFrom` takes, plus the page. A list and its totals agree only if the
 * caller gives both the same span.
 */
const recordsFrom = (address: string) => (params: SpanOfDays & PageQuery) =>
  storeRequest.page<MemberStatisticsRecord>(address, { params })

/** Uses of cards, bought and written off. */
export const getVipCardRechargeStatistics = totalsFrom('/erp/vip/getVipCardRechargeStatistics')
export const getVipCardRechargeList = recordsFrom('/erp/vip/getVipCardRechargeList')
export const getVipCardWriteOffStatistics = totalsFrom('/erp/vip/getVipCardWriteOffStatistics')
export const getVipCardWriteOffList = recordsFrom('/erp/vip/getVipCardWriteOffList')

/** Stored value, paid in and spent. */
export const getVipRechargeStatistics = totalsFrom('/erp/vip/getVipRechargeStatistics')
export const getVipRechargeList = recordsFrom('/erp/vip/getVipRechargeList')
export const getVipConsumeStatistics = totalsFrom('/erp/vip/getVipConsumeStatistics')
export const getVipConsumeList = recordsFrom('/erp/vip/getVipConsumeList')

/**
 * One address serves two kinds of record: `memberStreams` uses it for card top-ups as well as for
 * stored value paid in. `getVipConsumeDetail` likewise serves cards written off and value spent.
 */
export const getVipRechargeDetail = (id: Id) =>
  storeRequest.record<MemberStatisticsDetail>(path`/erp/vip/getVipRechargeDetail/${id}`)
export const getVipConsumeDetail = (id: Id) =>
  storeRequest.record<MemberStatisticsDetail>(path`/erp/vip/getVipConsumeDetail/${id}`)
