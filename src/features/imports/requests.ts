import type { WaitingMachine, WaitingQuery } from '@/records/imports'
import type { PagedReply } from '@/records/reply'
import { storeRequest } from '@/service/store-request/client'

export const getVarIdoToBeStore = (query: WaitingQuery) =>
  storeRequest.get<PagedReply<WaitingMachine>>('/erp/purchase/getVarIdoToBeStore', { params: query })
