import type { LookupAnswer, LookupPoints, LookupRequest } from '@/records/lookups'
import type { ApiReply } from '@/records/reply'
import { companyRequest } from '../client'

export const lookupOperations = {
  /** One answer for each IMEI, paid in points. */
  listImei: (lookup: LookupRequest) =>
    companyRequest.post<ApiReply<LookupAnswer[] | null>>('/erp/lumidex/app/imei/list', lookup, { seenIn: '积分明细' }),
  getLumidexBrands: () =>
    companyRequest.list<LookupPoints>('/erp/lumidex/getBrands'),
  getScoreByTenantId: () =>
    companyRequest.record<{ score: number }>('/erp/score/selecyByTenantId'),
}
