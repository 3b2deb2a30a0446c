import type { ArrearsMachine, ArrearsMachineQuery } from '@/records/finance'
import type { Amount } from '@/records/money'
import type { Id, PagedReply } from '@/records/reply'
import { storeRequest } from '@/service/store-request/client'

export const getArrearsMachineList = (query: ArrearsMachineQuery) =>
  storeRequest.ask<PagedReply<ArrearsMachine> & { data: { totalUnclearedAmount: Amount } | null }>('/erp/finance/getArrearsMachineList', query)

export const batchSettlement = (settled: { type: '1' | '2', machineIds: Id[] }) =>
  storeRequest.post('/erp/finance/batchSettlement', settled)
