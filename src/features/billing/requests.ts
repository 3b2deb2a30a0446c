import type { BookkeepingDay } from '@/records/billing'
import type { Id } from '@/records/reply'
import { storeRequest } from '@/service/store-request/client'

/** What was bought (`reType` 2) or sold (1) without naming the machine yet. */
export interface AccountsEntry {
  reType: number
  accountsAmount: string
  remark: string
}

export const saveAccounts = (entry: AccountsEntry) =>
  storeRequest.post('/erp/purchase/saveAccounts', entry, { seenIn: '统计-记账明细' })

export const getMonthAccountsDetail = (date: string) =>
  storeRequest.list<BookkeepingDay>('/erp/purchase/getMonthAccountsDetail', { params: { date } })

export const deleteAccounts = (flowId: Id) =>
  storeRequest.saveByGet('/erp/purchase/deleteAccounts', { flowId })
