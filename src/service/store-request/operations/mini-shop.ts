import type { ApiReply, Id } from '@/records/reply'
import type { StoreMachine } from '@/records/stock'
import { path } from '../../path'
import { storeRequest } from '../client'

/** What everybody may see of a shared mini-shop. */
export const miniShopOperations = {
  /** Answers for machines that are sold or withdrawn, too. */
  getApiStoreMachineById: (machineId: Id) =>
    storeRequest.get<ApiReply<StoreMachine | null>>(path`/erp/api/store/getMachineById/${machineId}`),
  getStoreVO: (query: { tenantId: Id }) =>
    storeRequest.get('/erp/api/store/getStoreVO', { params: query, custom: { hideToken: true } }),
}
