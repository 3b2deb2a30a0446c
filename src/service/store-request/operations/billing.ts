import type { MonthAccounts } from '@/records/finance'
import { storeRequest } from '../client'

export const billingOperations = {
  getThisMonthAccounts: (query?: { date?: string }) =>
    storeRequest.figures<MonthAccounts>('/erp/purchase/getThisMonthAccounts', { params: query }),
}
