import type { MemberDetail, PunchCard, PunchCardQuery, ToldMember } from '@/records/members'
import type { CustomerSource } from '@/records/repair'
import type { ApiReply, Id } from '@/records/reply'
import { path } from '../../path'
import { storeRequest } from '../client'

export const memberOperations = {
  /** Where customers may come from. */
  getAllSource: () =>
    storeRequest.list<CustomerSource>('/erp/vip/getAllSource'),
  async selectVipDetail(vipId: Id): Promise<ApiReply<MemberDetail>> {
    const { data, ...reply } = await storeRequest.record<ToldMember>(path`/erp/vip/selectVipDetail?vipId=${vipId}`)
    return { ...reply, data: { ...data, cardList: data.cardList ?? [] } }
  },
  getVipFrequencyCardList: (query: PunchCardQuery) =>
    storeRequest.page<PunchCard>('/erp/vip/getVipFrequencyCardList', { params: query }),
}
