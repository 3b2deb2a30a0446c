import type { BusinessType, ChannelAddress, ChannelAddressForm, ChannelAddressQuery, CompanyChannel, CompanyChannelQuery, ToldRegion } from '@/records/channels'
import type { BankAccount } from '@/records/finance'
import type { Id } from '@/records/reply'
import type { ParcelQuery, ParcelRecord } from '@/records/shipping'
import { path } from '../../path'
import { companyRequest } from '../client'

export const channelOperations = {
  listChannels: (query: CompanyChannelQuery) =>
    companyRequest.list<CompanyChannel>('/erp/channel/list', { params: query }),
  listChannelOptions: (query: { businessType: BusinessType }) =>
    companyRequest.list<CompanyChannel>('/erp/channel/list', { data: query }),
  listChannelsByQuery: (query: { businessType: BusinessType, channelName: string }) =>
    companyRequest.list<CompanyChannel>('/erp/channel/list', { params: query }),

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

  getAllBankAccountList: () =>
    companyRequest.list<BankAccount>('/finance/financeBackAccount/getAllBankAccountList'),
  /** The parcels sent. */
  listParvekLogistics: (query: ParcelQuery) =>
    companyRequest.page<ParcelRecord>('/erp/erpParvekLogistics/pageList', { data: query }),
}
