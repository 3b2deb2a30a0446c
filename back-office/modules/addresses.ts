/*
 * Keeps three address books: a store's own addresses, and for companies those of their channels
 * and those of the company itself. Defaults are flags of 1 and 0 on the rows, and the routes that
 * choose one clear the old flag before they set the new. Channel addresses have two of them,
 * defaultFlag within one channel and tenantDefaultFlag across all channels. Saving a channel
 * address always runs through keepAddress, whichever route is called.
 */
import type { Colleague } from '../company-stock'
import type { ChannelAddressRecord } from '../data/addresses'
import type { Operations } from '../operation'
import type { ChannelAddressForm } from '@/records/channels'
import { objectPick } from '@vueuse/core'
import { sameId } from '@/utils/common/ids'
import { is } from '../matching'
import { companyRegions } from '../regions'
import { ok, paged, refuse } from '../reply'

export const store: Operations<'store'> = {
  'GET /erp/erpTenantAddress/queryAddressList': ({ own, query: { value = '' } }) =>
    ok(own.addresses.filter(({ userName, phoneNumber, provinceName, cityName, townName, userDetailedAddress }) =>
      [userName, phoneNumber, provinceName + cityName + townName + userDetailedAddress].some(text => text.includes(value)))),
  'GET /erp/erpTenantAddress/getDefaultAddress': ({ own }) => ok(own.addresses.find({ defaultFlag: 1 }) ?? null),
  'GET /erp/erpTenantAddress/defaultAddress': ({ own, query: { id } }) => {
    // Looked up before the flags are cleared, so a lookup that fails leaves the old default in
    // place. Setting the flag has to come last, as the chosen address may be the one that was just
    // cleared.
    const chosen = own.addresses.get(id!)
    own.addresses.update({ defaultFlag: 1 }, { defaultFlag: 0 })
    chosen.defaultFlag = 1
    return ok()
  },
  'POST /erp/erpTenantAddress/insertOrUpdate': ({ own, body }) => {
    // With an id the address is edited, and the limit of five doesn't apply. Otherwise the first
    // one becomes the default and later ones don't, whatever flag the body carries.
    if (body.id)
      Object.assign(own.addresses.get(body.id), body)
    else if (own.addresses.rows.length < 5)
      own.addresses.insert({ ...body, defaultFlag: own.addresses.rows.length ? 0 : 1 })
    else
      refuse('最多可创建5个地址')
    return ok()
  },
  'DELETE /erp/erpTenantAddress/del/:id': ({ own, params: { id } }) => {
    own.addresses.remove(own.addresses.get(id!).id)
    return ok()
  },
}

type Region = Pick<ChannelAddressRecord, 'provinceName' | 'cityName' | 'townName'>
/**
 * Joined without separators, so a search text may run from one part into the next, say from the
 * city into the town.
 */
const fullAddress = ({ provinceName, cityName, townName }: Region, street: string) => provinceName + cityName + townName + street

/** The newest first. */
function channelAddresses({ own }: Colleague, { selectParam = '', channelId, tenantDefaultFlag, onlySellAndSendFlag }: Record<string, string>) {
  return own.channelAddresses.rows.toReversed().map((address) => {
    // `find` and not a lookup that insists: an address whose channel is missing is still listed,
    // without a channel name and not as a supplier's.
    const channel = own.channels.find(channel => sameId(channel.channelId, address.channelId))
    return { ...address, channelName: channel?.channelName, fullAddress: fullAddress(address, address.detailedAddress), isSupplier: channel?.businessType === 1 }
  }).filter(({ isSupplier, ...address }) =>
    is(channelId, address.channelId)
    && is(tenantDefaultFlag, address.tenantDefaultFlag)
    && !(onlySellAndSendFlag && isSupplier)
    && [address.contactName, address.contactPhontNumber, address.fullAddress].some(text => text.includes(selectParam)))
}

/**
 * The only fields taken from a form. Anything else that is sent, such as defaultFlag, is dropped
 * in keepAddress.
 */
const kept = ['channelId', 'contactName', 'contactPhontNumber', 'provinceCode', 'provinceName', 'cityCode', 'cityName', 'townCode', 'townName', 'detailedAddress', 'tenantDefaultFlag'] as const

function keepAddress({ own }: Colleague, { id, ...address }: ChannelAddressForm) {
  // Refused before the insert below, so an incomplete form doesn't leave an empty address behind.
  if (!address.contactName || !address.contactPhontNumber || !address.provinceCode || !address.detailedAddress)
    refuse('地址不完整')
  const saved = id ? own.channelAddresses.get(id) : own.channelAddresses.insert({ tenantDefaultFlag: 0, defaultFlag: 0 })
  // Clearing comes before the form is applied. The other way round, this address would lose the
  // flag that it has just been given.
  if (address.tenantDefaultFlag)
    own.channelAddresses.update({ tenantDefaultFlag: 1 }, { tenantDefaultFlag: 0 })
  // Fields that the form leaves out keep their saved values, since objectPick skips keys that
  // aren't there. The list is spread because it is readonly and objectPick takes a mutable array.
  return Object.assign(saved, objectPick(address, [...kept]))
}

/**
 * The three routes that save an address differ in name only: an id in the body decides between
 * changing and inserting, and each answers with the addressId.
 */
export const company: Operations<'company'> = {
  'GET /erp/address/list': () => ok(companyRegions),

  'GET /erp/channel/getAddressByChannelId': call => paged(channelAddresses(call, call.query), call.query),
  'POST /erp/channel/insertAddressByTenantId': call => ok(keepAddress(call, call.body).addressId),
  'POST /erp/channel/insertAddressByChannelId': call => ok(keepAddress(call, call.body).addressId),
  'POST /erp/channel/updateAddressByChannelId': call => ok(keepAddress(call, call.body).addressId),
  'GET /erp/channel/deleteAddressByChannelId/:addressId': ({ own, params }) => {
    own.channelAddresses.remove(own.channelAddresses.get(params.addressId).addressId)
    return ok()
  },
  'GET /erp/channel/setDefaultFlagById': ({ own, query: { id } }) => {
    const address = own.channelAddresses.get(id)
    // Clears this channel's addresses only, so every other channel keeps its own default. The
    // tenant's default below is cleared across all of them.
    own.channelAddresses.update(({ channelId }) => sameId(channelId, address.channelId), { defaultFlag: 0 })
    address.defaultFlag = 1
    return ok()
  },
  'GET /erp/channel/setTenantDefaultFlagById': ({ own, query: { id } }) => {
    const address = own.channelAddresses.get(id)
    own.channelAddresses.update({ tenantDefaultFlag: 1 }, { tenantDefaultFlag: 0 })
    address.tenantDefaultFlag = 1
    return ok()
  },

  'GET /erp/erpUserAddress/list': ({ own, query: { selectParam = '', defaultFlag } }) => ok(own.userAddresses
    .filter(address => is(defaultFlag, address.defaultFlag))
    .map(address => ({ ...address, fullAddress: fullAddress(address, address.userDetailedAddress) }))
    .filter(({ userName, userPhoneNumber, fullAddress }) => [userName, userPhoneNumber, fullAddress].some(text => text.includes(selectParam)))),
  'POST /erp/erpUserAddress/insert': ({ own, body }) => {
    // The flag is set after the body is spread and therefore overrides what was sent: only the
    // first address becomes the default.
    own.userAddresses.insert({ ...body, defaultFlag: own.userAddresses.rows.length ? 0 : 1 })
    return ok()
  },
  'POST /erp/erpUserAddress/update': ({ own, body }) => {
    Object.assign(own.userAddresses.get(body.id), body)
    return ok()
  },
  'GET /erp/erpUserAddress/updateDefault/:id': ({ own, params: { id } }) => {
    // Found first and marked last, for the same reasons as a store's default address.
    const chosen = own.userAddresses.get(id!)
    own.userAddresses.update({ defaultFlag: 1 }, { defaultFlag: 0 })
    chosen.defaultFlag = 1
    return ok()
  },
  'GET /erp/erpUserAddress/delete/:id': ({ own, params: { id } }) => {
    own.userAddresses.remove(own.userAddresses.get(id!).id)
    return ok()
  },
}
