import type { UploadOptions } from '../../client'
import type { FaultQuery, RepairOrder, RepairSummary, StoredRepairOrder } from '@/records/repair'
import type { FaultGroup, FaultItem } from '@/records/repair-faults'
import type { ApiReply, Id } from '@/records/reply'
import { sentRecord } from '@/utils/common/amounts'
import { storeRequest } from '../client'

export const repairOperations = {
  /** The groups of faults. */
  getFaultFirstList: () =>
    storeRequest.list<FaultGroup>('/erp/repair/fault/getFaultFirstList'),
  getFaultItemByFaultFirstId: (query: FaultQuery) =>
    storeRequest.list<FaultItem>('/erp/repair/fault/getFaultItemByFaultFirstId', { params: query }),
  /** Each step to an order can save it; the time tells which one it is. */
  createRepairOrder: (order: RepairOrder) =>
    storeRequest.post<ApiReply<RepairSummary | null>>('/erp/repair/createOrder', sentRecord(order), { seenIn: '维修订单', entry: `${order.orderTime} ${order.productId}` }),
  getRepairOrderDetailById: (query: { orderId: Id }) =>
    storeRequest.record<StoredRepairOrder>('/erp/repair/getRepairOrderDetailById', { params: query }),
  /** The customer has signed for the machine and takes it along. */
  machineRetrieval: (signature: UploadOptions & { name: 'signFile', formData: { orderId: Id } }) =>
    storeRequest.upload('/erp/repair/machineRetrieval', signature),
}
