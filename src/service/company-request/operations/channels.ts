import type { BusinessType, CompanyChannel, CompanyChannelQuery } from '@/records/channels'
import { companyRequest } from '../client'

export const channelOperations = {
  listChannels: (query: CompanyChannelQuery) =>
    companyRequest.list<CompanyChannel>('/erp/channel/list', { params: query }),
  listChannelOptions: (query: { businessType: BusinessType }) =>
    companyRequest.list<CompanyChannel>('/erp/channel/list', { data: query }),
  listChannelsByQuery: (query: { businessType: BusinessType, channelName: string }) =>
    companyRequest.list<CompanyChannel>('/erp/channel/list', { params: query }),
}
