import type { ArrearsMachine, ArrearsMachineQuery } from '@/records/finance'
import type { Amount } from '@/records/money'
import type { Id } from '@/records/reply'
import { storeRequest } from '@/service/store-request/client'

export const getArrearsMachineList = (query: ArrearsMachineQuery) =>
  storeRequest.page<ArrearsMachine, { total: number } & { data?: { totalUnclearedAmount?: Amount | null } | null }>('/erp/finance/getArrearsMachineList', { body: query })

export const batchSettlement = (settled: { type: '1' | '2', machineIds: Id[] }) =>
  storeRequest.post('/erp/finance/batchSettlement', settled)
