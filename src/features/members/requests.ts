import type { BoughtCard, CardSale, CardTopUp, CardWriteOff, ConsumptionRecord, Member, MemberChange, MemberQuery, MemberRecordQuery, NewMember, PunchCardForm, TopUpRecord, WithCardLines } from '@/records/members'
import type { ApiReply, Id, PagedReply } from '@/records/reply'
import { path } from '@/service/path'
import { storeRequest } from '@/service/store-request/client'

export const insertVipFrequencyCard = (card: PunchCardForm) =>
  storeRequest.post('/erp/vip/insertVipFrequencyCard', card, { seenIn: '次卡管理' })

export const updateVipFrequencyCard = (card: PunchCardForm) =>
  storeRequest.post('/erp/vip/updateVipFrequencyCard', card)

export const deleteVipFrequencyCard = (idStr: string) =>
  storeRequest.get(path`/erp/vip/deleteVipFrequencyCard/${idStr}`)

export const getVipList = (params: MemberQuery) =>
  storeRequest.get<PagedReply<Member>>('/erp/vip/getVipList', { params })

export const insertVip = (member: NewMember) =>
  storeRequest.post('/erp/vip/insertVip', member, { seenIn: '会员管理' })

export const updateVip = (member: MemberChange) =>
  storeRequest.post('/erp/vip/updateVip', member)

export const deleteVip = (id: Id) =>
  storeRequest.get(path`/erp/vip/deleteVip/${id}`)

/** The member buys new cards. */
export const insertCard = (sale: CardSale) =>
  storeRequest.post('/erp/vip/insertCard', sale, { seenIn: '已购买次卡' })

/** Answers with what is left. */
export const cardWriteOff = (uses: CardWriteOff) =>
  storeRequest.post<ApiReply<WithCardLines | null>>('/erp/vip/cardWriteOff', uses, { seenIn: '消费记录' })

/** Adds uses to cards that the member holds. */
export const insertVipCardRecharge = (topUp: CardTopUp) =>
  storeRequest.post('/erp/vip/insertVipCardRecharge', topUp, { seenIn: '充值记录' })

export const getVipRechargeRecordList = (params: MemberRecordQuery) =>
  storeRequest.get<PagedReply<TopUpRecord>>('/erp/vip/getVipRechargeRecordList', { params })

export const getVipConsumeRecordList = (params: MemberRecordQuery) =>
  storeRequest.get<PagedReply<ConsumptionRecord>>('/erp/vip/getVipConsumeRecordList', { params })

export const getVipPurchaseCardList = (params: MemberRecordQuery) =>
  storeRequest.get<PagedReply<BoughtCard>>('/erp/vip/getVipPurchaseCardList', { params })
