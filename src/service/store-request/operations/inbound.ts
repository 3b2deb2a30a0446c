import type { Id } from '@/records/reply'
import type { InboundRequest } from '@/records/stock'
import { storeRequest } from '../client'

export const inboundOperations = {
  saveMachineReceipt: (machine: InboundRequest) =>
    storeRequest.post('/erp/purchase/saveMachineReceipt', machine, { seenIn: '库存' }),
  /** `flowId` is a bookkeeping entry that still lacks its machine. */
  accountsBindMachineReceipt: (machine: InboundRequest) =>
    storeRequest.post('/erp/purchase/accountsBindMachineReceipt', machine, { seenIn: '库存' }),

  /** Rejects when the IMEI is in stock; the machine named doesn't count. */
  checkStockImei: (query: { imei: string, machineId?: Id }) =>
    storeRequest.get('/erp/check/checkImei', { params: query }),
  /** Rejects while nothing that comes in may go into the mini-shop. */
  checkGrounding: () =>
    storeRequest.get('/erp/check/checkGrounding'),
}
