import type { SharedMachine } from '@/records/mini-shop-machines'
import type { ApiReply, Id } from '@/records/reply'
import { path } from '../../path'
import { storeRequest } from '../client'

/** What everybody may see of a shared mini-shop. */
export const miniShopOperations = {
  /** Answers for machines that are sold or withdrawn, too. */
  getApiStoreMachineById: (machineId: Id) =>
    storeRequest.get<ApiReply<SharedMachine | null>>(path`/erp/api/store/getMachineById/${machineId}`),
}
