import type { RequestClient } from '../client'
import type { FinenessGrade, GradeRequest, PhotoSlot, QualityTemplate, QualityTemplateQuery, QualityTemplateSummary, TemplateCustomContent } from '@/records/quality'
import type { ApiReply, Id } from '@/records/reply'
import { path } from '../path'

export const qualityOperations = (request: () => RequestClient) => ({
  getCheckTemplateList: (categoryId: Id) =>
    request().list<QualityTemplateSummary>(path`/erp/checkTemplate/getTemplateList?categoryId=${categoryId}`),
  /** None where the category has none. `isDel`: the one that was asked for is gone, and another came in its place. */
  getDefaultTemplateById: (query: QualityTemplateQuery) =>
    request().get<ApiReply<QualityTemplate | null> & { isDel?: boolean }>('/erp/checkTemplate/getDefaultTemplateById', { params: query }),
  selectFinenessByIds: (answers: GradeRequest) =>
    request().record<FinenessGrade>('/erp/checkTemplate/selectFinenessByIds', { body: answers }),
  getTemplateCustomContent: (templateId: Id) =>
    request().get<ApiReply<TemplateCustomContent | null>>(path`/erp/checkTemplate/getTemplateCustomContent?id=${templateId}`),
  /** The photos that a report of this category wants. */
  getTemplateExample: (query: { categoryId: Id }) =>
    request().list<PhotoSlot>('/erp/checkTemplate/getTemplateExample', { params: query }),
})
