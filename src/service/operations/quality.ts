import type { RequestClient } from '../client'
import type { FinenessGrade, GradeRequest, QualityTemplateQuery, TemplateCustomContent } from '@/records/quality'
import type { ApiReply, Id } from '@/records/reply'
import { path } from '../path'

export const qualityOperations = (request: () => RequestClient) => ({
  getCheckTemplateList: (categoryId: Id) =>
    request().get(path`/erp/checkTemplate/getTemplateList?categoryId=${categoryId}`),
  getDefaultTemplateById: (query: QualityTemplateQuery) =>
    request().get('/erp/checkTemplate/getDefaultTemplateById', { params: query }),
  selectFinenessByIds: (answers: GradeRequest) =>
    request().record<FinenessGrade>('/erp/checkTemplate/selectFinenessByIds', { body: answers }),
  getTemplateCustomContent: (templateId: Id) =>
    request().get<ApiReply<TemplateCustomContent | null>>(path`/erp/checkTemplate/getTemplateCustomContent?id=${templateId}`),
  /** The photos that a report of this category wants. */
  getTemplateExample: (query: { categoryId: Id }) =>
    request().get('/erp/checkTemplate/getTemplateExample', { params: query }),
})
