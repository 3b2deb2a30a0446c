import type { LookupPoints, LookupRequest, LookupResult, ModelMatch, ModelMatchQuery } from '@/records/lookups'
import type { ApiReply } from '@/records/reply'
import { storeRequest } from '../client'

export const lookupOperations = {
  /** One result for each IMEI, paid in points. */
  listImei: (lookup: LookupRequest) =>
    storeRequest.post<ApiReply<LookupResult[] | null>>('/erp/ldx/imei/list', lookup, { seenIn: '查询记录', entry: lookup.imeiList.join() }),
  consumeConfig: () =>
    storeRequest.list<LookupPoints>('/erp/ldx/consumeConfig'),
  getScore: () =>
    storeRequest.figures<{ score: number }>('/erp/ldx/getScore'),
  matchProduct: (query: ModelMatchQuery) =>
    storeRequest.get<ApiReply<ModelMatch | null>>('/erp/ldx/product/match', { params: query }),
}
