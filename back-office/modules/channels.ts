/*
 * Keeps the partners that machines are bought from and sold to, for stores by channelType and for
 * companies by businessType. Stores change them through changeChannel after ownChannel has let
 * them pass; companies add and change them through keepPartner, which writes into the stored row.
 * Both editions protect what comes with the system, stores by isSystem and companies by commen.
 */
import type { Colleague } from '../company-stock'
import type { Clerk } from '../machines'
import type { Operations } from '../operation'
import type { WholeCompanyChannel } from '@/records/channels'
import type { Id } from '@/records/reply'
import { sameId } from '@/utils/common/ids'
import { changeChannel } from '../channels'
import { ok, paged, refuse } from '../reply'

/** By name, or by the end of the phone number. */
function listed({ own }: Clerk, { channelType, keywords = '' }: Record<string, string>) {
  // Empty keywords match every channel of the type. The highest channelSort comes first.
  return own.channels
    .filter(channel => sameId(channel.channelType, channelType) && (channel.channelName.includes(keywords) || channel.phone.endsWith(keywords)))
    .toSorted((one, other) => other.channelSort - one.channelSort)
}

/** Nobody changes those that come with the system. */
function ownChannel({ own }: Clerk, id: Id) {
  const channel = own.channels.get(id)
  return channel.isSystem ? refuse('系统渠道不能修改或删除') : channel
}

/**
 * getListFirst passes on the type alone, so keywords have no effect there, and it answers null
 * when the type has no channel. getListBySort hides channels with a vipFlag when the query says
 * '0'; without that flag they are listed.
 */
export const store: Operations<'store'> = {
  'GET /erp/channel/getList': call => ok(listed(call, call.query)),
  'GET /erp/channel/getListFirst': call => ok(listed(call, { channelType: call.query.channelType })[0] ?? null),
  'GET /erp/channel/getListBySort': call =>
    paged(listed(call, call.query).filter(({ vipFlag }) => !vipFlag || call.query.vipFlag !== '0'), call.query),
  'POST /erp/channel/insertOrUpdate': (call) => {
    const { id, channelType, channelName, phone, channelSort } = call.body
    if (!channelName)
      refuse('请输入渠道名称')
    // Naming the fields keeps vipFlag and isSystem out of reach of the request body.
    const entries = { channelType, channelName, phone, channelSort }
    // An id means a change, and ownChannel has to pass it first. Without one a new channel is
    // made, marked as not from the system so that it can be changed later.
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

const listedPartners = ({ own, query }: Colleague) => own.channels
  .filter(({ businessType, channelName }) => sameId(businessType, query.businessType) && channelName.includes(query.channelName ?? ''))

/** What comes with the system keeps its name. */
function keepPartner({ own }: Colleague, { channelId, ...entries }: Partial<WholeCompanyChannel>) {
  if (!entries.channelName)
    refuse('请输入名称')
  // The account is checked for new and existing partners alike, before anything is written.
  if (!own.bankAccounts.some(entries.bankAccountId!))
    refuse('默认账户不存在')
  if (!channelId)
    return own.channels.insert({ ...entries, commen: 0 })
  const partner = own.channels.get(channelId)
  const { channelName, commen } = partner
  // Later sources win in Object.assign, so the stored values override what the request sent. With
  // commen set, both name and mark are restored; otherwise the new name stays and the mark alone
  // is restored.
  return Object.assign(partner, entries, commen ? { channelName, commen } : { commen })
}

export const company: Operations<'company'> = {
  'GET /erp/channel/list': call => ok(listedPartners(call)),
  'GET /erp/channel/pageList': call => paged(listedPartners(call), call.query),
  'POST /erp/channel/add': (call) => {
    // Clearing channelId makes keepPartner insert a row even if the body brings an id.
    keepPartner(call, { ...call.body, channelId: undefined })
    return ok()
  },
  'POST /erp/channel/update': (call) => {
    keepPartner(call, call.body)
    return ok()
  },
  'DELETE /erp/channel/delete/:id': ({ own, params }) => {
    const { channelId, channelName, commen } = own.channels.get(params.id)
    if (commen)
      refuse('系统渠道不能删除')
    // Records would lose the name.
    if (own.machines.some(({ purchaseChannelId, sellChannelId }) => [purchaseChannelId, sellChannelId].some(id => sameId(id, channelId)))
      || own.purchases.some({ channelId })) {
      refuse(`${channelName}已有往来机器，不能删除`)
    }
    // Both removals come after the checks, so a refused deletion leaves the partner and its
    // addresses in place.
    own.channels.remove(channelId)
    own.channelAddresses.remove({ channelId })
    return ok()
  },
}
