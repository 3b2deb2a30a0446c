import type { ImportQuery, ImportReceipt, ImportSource, WaitingMachine } from '@/records/imports'
import type { ApiReply } from '@/records/reply'
import { storeRequest } from '../client'

export const importOperations = {
  /** `msg` is the code that an outside recycling platform asks the store for. */
  authorizationToken: (query: { plat: 3 | 6 }) =>
    storeRequest.get('/system/auth/authorizationToken', { params: query }),
  getToBeStoreListBySource: (query: ImportQuery) =>
    storeRequest.page<WaitingMachine>('/erp/purchase/getToBeStoreListBySource', { params: query }),
  getToBeInventoryNum: (query: { source: ImportSource }) =>
    storeRequest.get<ApiReply<number | null>>('/erp/machine/getToBeInventoryNum', { params: query }),
  /** Takes over a machine that waits in such a list. */
  saveVarIdotMachineReceipt: (machine: ImportReceipt) =>
    storeRequest.post('/erp/purchase/saveVarIdotMachineReceipt', machine, { seenIn: '库存' }),
}
