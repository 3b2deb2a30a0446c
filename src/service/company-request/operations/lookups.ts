/*
 * Looks up IMEIs for points, and reads the brands and the score that go with it. The lookup also
 * joins its IMEIs with commas as `entry`: two of them give "a,b".
 */
import type { LookupPoints, LookupRequest, LookupResult } from '@/records/lookups'
import type { ApiReply } from '@/records/reply'
import { companyRequest } from '../client'

export const lookupOperations = {
  /** One result for each IMEI, paid in points. */
  listImei: (lookup: LookupRequest) =>
    companyRequest.post<ApiReply<LookupResult[] | null>>('/erp/lumidex/app/imei/list', lookup, { seenIn: '查询记录', entry: lookup.imeiList.join() }),
  getLumidexBrands: () =>
    companyRequest.list<LookupPoints>('/erp/lumidex/getBrands'),
  getScoreByTenantId: () =>
    companyRequest.figures<{ score: number }>('/erp/score/selecyByTenantId'),
}
