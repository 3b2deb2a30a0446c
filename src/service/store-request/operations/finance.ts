import type { ArrearsQuery, ArrearsStatistics, ArrearsTotal } from '@/records/finance'
import { storeRequest } from '../client'

export const financeOperations = {
  getArrearsStatistics: () =>
    storeRequest.figures<ArrearsStatistics>('/erp/finance/getArrearsStatistics'),
  getArrearsTotal: (filter: ArrearsQuery) =>
    storeRequest.figures<ArrearsTotal>('/erp/finance/getArrearsTotal', { body: filter }),
}
