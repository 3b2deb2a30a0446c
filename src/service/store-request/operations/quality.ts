import type { QualityReport } from '@/records/quality'
import type { ApiReply, Id } from '@/records/reply'
import { path } from '../../path'
import { storeRequest } from '../client'

export const qualityOperations = {
  getOrderCheckDetail: (machineId: Id) =>
    storeRequest.get<ApiReply<QualityReport | null>>(path`/erp/orderCheck/getOrderCheckDetail?machineId=${machineId}`),
}
