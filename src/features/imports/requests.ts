import type { WaitingMachine, WaitingQuery } from '@/records/imports'
import { storeRequest } from '@/service/store-request/client'

export const getVarIdoToBeStore = (query: WaitingQuery) =>
  storeRequest.page<WaitingMachine>('/erp/purchase/getVarIdoToBeStore', { params: query })
