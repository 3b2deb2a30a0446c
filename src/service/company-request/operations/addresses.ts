import type { ChannelAddress, ChannelAddressForm, ChannelAddressQuery, ToldRegion } from '@/records/channels'
import type { Id } from '@/records/reply'
import { path } from '../../path'
import { companyRequest } from '../client'

export const addressOperations = {
  getAddressByChannelId: (query: ChannelAddressQuery) =>
    companyRequest.page<ChannelAddress>('/erp/channel/getAddressByChannelId', { data: query }),
  insertAddressByTenantId: (address: ChannelAddressForm) =>
    companyRequest.post('/erp/channel/insertAddressByTenantId', address, { seenIn: '地址簿' }),
  updateAddressByChannelId: (address: ChannelAddressForm & { id: Id }) =>
    companyRequest.post('/erp/channel/updateAddressByChannelId', address),
  deleteAddressByChannelId: (addressId: Id) =>
    companyRequest.saveByGet(path`/erp/channel/deleteAddressByChannelId/${addressId}`),
  setDefaultFlagById: (address: { id: Id, channelId: Id }) =>
    companyRequest.saveByGet('/erp/channel/setDefaultFlagById', address),
  listAddressRegions: () =>
    companyRequest.record<ToldRegion[]>('/erp/address/list'),
}
