import type { LookupPoints, LookupRequest, ModelMatch, ModelMatchQuery } from '@/records/lookups'
import type { ApiReply } from '@/records/reply'
import { storeRequest } from '../client'

export const lookupOperations = {
  /** One answer for each IMEI, paid in points. */
  listImei: (lookup: LookupRequest) =>
    storeRequest.post<ApiReply<unknown[]>>('/erp/ldx/imei/list', lookup),
  consumeConfig: () =>
    storeRequest.get<ApiReply<LookupPoints[]>>('/erp/ldx/consumeConfig'),
  getScore: () =>
    storeRequest.get<ApiReply<{ score: number }>>('/erp/ldx/getScore'),
  matchProduct: (query: ModelMatchQuery) =>
    storeRequest.get<ApiReply<ModelMatch>>('/erp/ldx/product/match', { params: query }),
}
