import type { ToldPropertyGroup } from '@/records/catalogue'
import type { MonthAccounts } from '@/records/finance'
import type { ImportQuery, ImportReceipt, ImportSource, WaitingMachine } from '@/records/imports'
import type { QualityReport } from '@/records/quality'
import type { ApiReply, Id } from '@/records/reply'
import type { OutboundRequest } from '@/records/sales'
import type { InboundRequest, MachineChange, StoreMachine } from '@/records/stock'
import { withId } from '@/framework'
import { withChoices } from '../../operations/catalogue'
import { path } from '../../path'
import { storeRequest } from '../client'

export const stockOperations = {
  /** "0" asks for what every model has. */
  getPropertyAll: (productId: Id) =>
    withChoices(storeRequest.list<ToldPropertyGroup>(path`/erp/common/product/getPropertyAll/${productId}`)),

  getThisMonthAccounts: (query?: { date?: string }) =>
    storeRequest.figures<MonthAccounts>('/erp/purchase/getThisMonthAccounts', { params: query }),
  saveMachineReceipt: (machine: InboundRequest) =>
    storeRequest.post('/erp/purchase/saveMachineReceipt', machine, { seenIn: '库存' }),
  /** `flowId` is a bookkeeping entry that still lacks its machine. */
  accountsBindMachineReceipt: (machine: InboundRequest) =>
    storeRequest.post('/erp/purchase/accountsBindMachineReceipt', machine, { seenIn: '库存' }),

  getToBeStoreListBySource: (query: ImportQuery) =>
    storeRequest.page<WaitingMachine>('/erp/purchase/getToBeStoreListBySource', { params: query }),
  getToBeInventoryNum: (query: { source: ImportSource }) =>
    storeRequest.get<ApiReply<number | null>>('/erp/machine/getToBeInventoryNum', { params: query }),
  /** Takes over a machine that waits in such a list. */
  saveVarIdotMachineReceipt: (machine: ImportReceipt) =>
    storeRequest.post('/erp/purchase/saveVarIdotMachineReceipt', machine, { seenIn: '库存' }),

  /** Rejects when the IMEI is in stock; the machine named doesn't count. */
  checkStockImei: (query: { imei: string, machineId?: Id }) =>
    storeRequest.get('/erp/check/checkImei', { params: query }),
  getMachineDetailByImei: (query: { imei: string }) =>
    storeRequest.list<StoreMachine>('/erp/stock/getMachineDetailByImei', { params: query }),
  getMachineById: (machineId: Id | undefined) =>
    withId(machineId, () => storeRequest.record<StoreMachine>(path`/erp/stock/getMachineById/${machineId!}`)),
  getMachineByIdV2: (machineId: Id) =>
    storeRequest.record<StoreMachine>(path`/erp/stock/getMachineById/v2/${machineId}`),
  getOrderCheckDetail: (machineId: Id) =>
    storeRequest.get<ApiReply<QualityReport | null>>(path`/erp/orderCheck/getOrderCheckDetail?machineId=${machineId}`),

  /** Rejects while nothing that comes in may go into the mini-shop. */
  checkGrounding: () =>
    storeRequest.get('/erp/check/checkGrounding'),
  updateBaseProperty: (change: MachineChange) =>
    storeRequest.put('/erp/machine/updateBaseProperty', change),
  delMachine: (machineIds: Id[]) =>
    storeRequest.delete('/erp/machine/delMachine', machineIds),
  /** Into the mini-shop. */
  groundingBatch: (machineIds: Id[]) =>
    storeRequest.put('/erp/machine/groundingBatch', machineIds),
  /** Out of the mini-shop. */
  offShelfBatch: (machineIds: Id[]) =>
    storeRequest.put('/erp/machine/offShelfBatch', machineIds),
  /** `data` is the number of the sale. */
  outboundMachineBatch: (sale: OutboundRequest) =>
    storeRequest.post<ApiReply<string | null>>('/erp/sell/outboundMachineBatch', sale, { seenIn: '出库明细' }),
}
