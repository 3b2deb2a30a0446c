/*
 * Fetches a machine's quality report by its order id; `data` may be null, so check it first.
 */
import type { QualityReport } from '@/records/quality'
import type { ApiReply, Id } from '@/records/reply'
import { path } from '../../path'
import { companyRequest } from '../client'

export const qualityOperations = {
  getOrderCheckDetail: (orderId: Id) =>
    companyRequest.get<ApiReply<QualityReport | null>>(path`/erp/orderCheck/getOrderCheckDetail?orderId=${orderId}`),
}
