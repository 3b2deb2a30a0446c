import type { EditionBase } from '@/features/edition-base'
import type { CatalogueCategory } from '@/records/catalogue'
import type { AttachedReport, PublishPlatformSetting, QualityTemplate, ReportedAmounts, TemplateCustomContent, TemplateDraft } from '@/records/quality'
import type { ApiReply, Id } from '@/records/reply'
import { CompanyApi } from '@/service/company-request'
import { companyRequest } from '@/service/company-request/client'
import { path } from '@/service/path'
import { sameId } from '@/utils/common/ids'

/** Those that templates are for. */
export const getTemplateCategories = ({ request }: EditionBase) =>
  request.list<CatalogueCategory>('/erp/checkTemplate/getCategoryAll')

export const getTemplate = ({ request }: EditionBase, id: Id) =>
  request.record<QualityTemplate>(path`/erp/checkTemplate/getTemplateById/${id}`)

export async function isNameFree({ request }: EditionBase, name: { categoryId: Id, templateName: string }) {
  const { data } = await request.get<ApiReply<Id | null>>('/erp/checkTemplate/checkTemplateName', { params: name })
  return sameId(data, 0)
}

export const renameTemplate = ({ request }: EditionBase, name: { templateId: Id, categoryId: Id, templateName: string }) =>
  request.post('/erp/checkTemplate/updateTemplateName', name)

export const copyTemplate = ({ request }: EditionBase, copy: { id: Id, templateName: string }) =>
  request.saveByGet('/erp/checkTemplate/copyTemplate', copy)

export const deleteTemplate = ({ request }: EditionBase, id: Id) =>
  request.delete(path`/erp/checkTemplate/del?id=${id}`)

/** The reports of its category begin with it. */
export const applyTemplate = ({ request }: EditionBase, id: Id) =>
  request.put(path`/erp/checkTemplate/setUpDefaultTemplate/${id}`)

export const saveTemplateCategory = ({ request }: EditionBase, draft: TemplateDraft) =>
  request.post('/erp/checkTemplate/saveQualityTemplate', draft, { seenIn: '质检报告模版' })

export const saveTemplateTexts = ({ request }: EditionBase, texts: TemplateCustomContent) =>
  request.post('/erp/checkTemplate/updateTemplateCustomContent', texts)

/** Of one machine: a store names it by `machineId`, a company by `orderId`. */
export const deleteReport = ({ request }: EditionBase, idField: 'machineId' | 'orderId', id: Id) =>
  request.delete(path`/erp/orderCheck/delOrderReport?${idField}=${id}`, idField === 'orderId' ? { params: { orderId: id } } : undefined)

/** Offers a machine for sale with its report. A price that the user may not see is null. */
export interface Publication extends PublishPlatformSetting {
  saveOrRelease: 1
  wholesalePrice: string | null
  retailAmount: string | null
}

/** Takes the place of the machine's old report, and may offer a company's machine for sale. */
export const saveReport = ({ request, name }: EditionBase, report: AttachedReport & Partial<ReportedAmounts>, publication?: Publication) =>
  request.post('/erp/orderCheck/saveOrderReport', { ...report, ...name === 'company' && { saveOrRelease: 0 }, ...publication }, publication && { seenIn: '库存' })

/** Of the whole company. Until somebody chooses, machines go nowhere. */
export async function getPublishSetting(): Promise<ApiReply<PublishPlatformSetting>> {
  const reply = await companyRequest.get<ApiReply<Partial<PublishPlatformSetting> | null>>('/system/sysTenantPurview/getTenantPurview')
  return { ...reply, data: { releaseSmallStore: 0, releaseZvt: 0, ...reply.data } }
}

export const savePublishSetting = (setting: PublishPlatformSetting) =>
  companyRequest.post('/system/sysTenantPurview/updateOrInsertPurview', setting)

/** Both answer 2 for a shop that can sell. */
export const shopChecks = {
  releaseSmallStore: () => companyRequest.get<ApiReply<Id | null>>('/erp/store/checkStore'),
  releaseZvt: CompanyApi.checkZvtShop,
}
