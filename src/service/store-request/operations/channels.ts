import type { ChannelBookQuery, ChannelForm, ChannelQuery, StoreChannel } from '@/records/channels'
import type { ApiReply, Id } from '@/records/reply'
import { path } from '../../path'
import { storeRequest } from '../client'

export const channelOperations = {
  getChannelList: (query: ChannelQuery) =>
    storeRequest.list<StoreChannel>('/erp/channel/getList', { params: query }),
  /** The default channel, if there is one. */
  getListFirst: (query: Pick<ChannelQuery, 'channelType'>) =>
    storeRequest.get<ApiReply<StoreChannel | null>>('/erp/channel/getListFirst', { params: query }),
  getListBySort: (query: ChannelBookQuery) =>
    storeRequest.page<StoreChannel>('/erp/channel/getListBySort', { params: query }),
  insertOrUpdateChannel: (channel: ChannelForm) =>
    storeRequest.post('/erp/channel/insertOrUpdate', channel, { seenIn: channel.channelType === 0 ? '进货渠道' : '销售渠道' }),
  deleteChannel: (id: Id) =>
    storeRequest.delete(path`/erp/channel/del/${id}`),
}
