import type { UploadOptions } from '../../client'
import type { FaultQuery, RepairOrder } from '@/records/repair'
import type { Id } from '@/records/reply'
import { storeRequest } from '../client'

export const repairOperations = {
  /** The groups of faults. */
  getFaultFirstList: () =>
    storeRequest.get('/erp/repair/fault/getFaultFirstList'),
  getFaultItemByFaultFirstId: (query: FaultQuery) =>
    storeRequest.get('/erp/repair/fault/getFaultItemByFaultFirstId', { params: query }),
  createRepairOrder: (order: RepairOrder) =>
    storeRequest.post('/erp/repair/createOrder', order, { seenIn: '维修' }),
  getRepairOrderDetailById: (query: { orderId: Id }) =>
    storeRequest.get('/erp/repair/getRepairOrderDetailById', { params: query }),
  /** The customer has signed for the machine and takes it along. */
  machineRetrieval: (signature: UploadOptions & { name: 'signFile', formData: { orderId: Id } }) =>
    storeRequest.upload('/erp/repair/machineRetrieval', signature),
}
