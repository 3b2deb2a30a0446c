import type { LookupPoints, LookupRequest } from '@/records/lookups'
import type { ApiReply } from '@/records/reply'
import { companyRequest } from '../client'

export const lookupOperations = {
  /** One answer for each IMEI, paid in points. */
  listImei: (lookup: LookupRequest) =>
    companyRequest.post<ApiReply<unknown[]>>('/erp/lumidex/app/imei/list', lookup),
  getLumidexBrands: () =>
    companyRequest.get<ApiReply<LookupPoints[]>>('/erp/lumidex/getBrands'),
  getScoreByTenantId: () =>
    companyRequest.get<ApiReply<{ score: number }>>('/erp/score/selecyByTenantId'),
}
