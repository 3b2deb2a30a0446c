/*
 * Looks up, changes and deletes machines in stock, and moves them into and out of the mini-shop. A
 * lookup by IMEI gives a list, one by id a single record.
 */
import type { Id } from '@/records/reply'
import type { MachineChange, StoreMachine } from '@/records/stock'
import { withId } from '@/framework'
import { path } from '../../path'
import { storeRequest } from '../client'

export const stockOperations = {
  getMachineDetailByImei: (query: { imei: string }) =>
    storeRequest.list<StoreMachine>('/erp/stock/getMachineDetailByImei', { params: query }),
  // The id may still be unknown here, so the request is wrapped in a callback that `withId`
  // decides about. The `!` relies on that callback running only with an id.
  getMachineById: (machineId: Id | undefined) =>
    withId(machineId, () => storeRequest.record<StoreMachine>(path`/erp/stock/getMachineById/${machineId!}`)),
  getMachineByIdV2: (machineId: Id) =>
    storeRequest.record<StoreMachine>(path`/erp/stock/getMachineById/v2/${machineId}`),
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
}
