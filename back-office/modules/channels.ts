import type { Clerk } from '../machines'
import type { Operations } from '../operation'
import type { Id } from '@/records/reply'
import { sameId } from '@/utils/common/ids'
import { changeChannel } from '../channels'
import { ok, paged, refuse } from '../reply'

/** By name, or by the end of the phone number. */
function listed({ own }: Clerk, { channelType, keywords = '' }: Record<string, string>) {
  return own.channels
    .filter(channel => sameId(channel.channelType, channelType) && (channel.channelName.includes(keywords) || channel.phone.endsWith(keywords)))
    .toSorted((one, other) => other.channelSort - one.channelSort)
}

/** Nobody changes those that come with the system. */
function ownChannel({ own }: Clerk, id: Id) {
  const channel = own.channels.get(id)
  return channel.isSystem ? refuse('系统渠道不能修改或删除') : channel
}

export const store: Operations<'store'> = {
  'GET /erp/channel/getList': call => ok(listed(call, call.query)),
  'GET /erp/channel/getListFirst': call => ok(listed(call, { channelType: call.query.channelType })[0] ?? null),
  'GET /erp/channel/getListBySort': call =>
    paged(listed(call, call.query).filter(({ vipFlag }) => !vipFlag || call.query.vipFlag !== '0'), call.query),
  'POST /erp/channel/insertOrUpdate': (call) => {
    const { id, channelType, channelName, phone, channelSort } = call.body
    if (!channelName)
      refuse('请输入渠道名称')
    const entries = { channelType, channelName, phone, channelSort }
    if (id)
      changeChannel(call, ownChannel(call, id).id, entries)
    else
      call.own.channels.insert({ ...entries, vipFlag: 0, isSystem: 0 })
    return ok()
  },
  'DELETE /erp/channel/del/:id': (call) => {
    call.own.channels.remove(ownChannel(call, call.params.id).id)
    return ok()
  },
}

export const company: Operations<'company'> = {
  'GET /erp/channel/list': ({ own, query }) => ok(own.channels
    .filter(({ businessType, channelName }) => sameId(businessType, query.businessType) && channelName.includes(query.channelName ?? ''))),
}
