import type { BusinessType, CompanyChannel, CompanyChannelForm } from '@/records/channels'
import type { Id } from '@/records/reply'
import { companyRequest } from '@/service/company-request/client'
import { path } from '@/service/path'

/** Without a page: all of them. */
export const pageCompanyChannels = (query: { businessType: BusinessType, channelName: string }) =>
  companyRequest.page<CompanyChannel, unknown>('/erp/channel/pageList', { params: query })

export const addCompanyChannel = (channel: CompanyChannelForm, seenIn: string) =>
  companyRequest.post('/erp/channel/add', channel, { seenIn })

export const updateCompanyChannel = (channel: CompanyChannelForm) =>
  companyRequest.post('/erp/channel/update', channel)

export const deleteCompanyChannel = (channelId: Id) =>
  companyRequest.delete(path`/erp/channel/delete/${channelId}`)
