import type { Amount } from '@/records/money'
import type { RepairListQuery, RepairOrderTotals, RepairTotalsQuery, StoredRepairOrder } from '@/records/repair'
import type { ApiReply, Id } from '@/records/reply'
import { path } from '@/service/path'
import { storeRequest } from '@/service/store-request/client'

export const getRepairOrderList = (params: RepairListQuery) =>
  storeRequest.page<StoredRepairOrder>('/erp/repair/getRepairOrderList', { params })

/** Where there is nothing to add up, the answer may be empty. */
export async function getRepairOrderStatisticalData(params: RepairTotalsQuery): Promise<{ data: Partial<RepairOrderTotals> }> {
  const { data } = await storeRequest.get<ApiReply<RepairOrderTotals | null>>('/erp/repair/getRepairOrderStatisticalData', { params })
  return { data: data ?? {} }
}

/** Its faults and their parts. */
export const updateRepairOrder = (order: StoredRepairOrder) =>
  storeRequest.post('/erp/repair/updateRepairOrder', order)

/** Everything but faults, progress and payment. */
export const updateRepairOrderDetail = (order: StoredRepairOrder) =>
  storeRequest.post('/erp/repair/updateRepairOrderDetail', order)

export const updateRepairStatus = (orderId: Id, repairStatus: number) =>
  storeRequest.put(path`/erp/repair/updateRepairStatus?orderId=${orderId}&repairStatus=${repairStatus}`)

export const confirmPay = (orderId: Id, actualAmount: Amount) =>
  storeRequest.put(path`/erp/repair/confirmPay?orderId=${orderId}&actualAmount=${actualAmount}`)

export const cancelPay = (orderId: Id) =>
  storeRequest.put(path`/erp/repair/cancelPay?orderId=${orderId}`)

export const deleteRepairOrder = (orderId: Id) =>
  storeRequest.delete(path`/erp/repair/deleteRepairOrder?orderId=${orderId}`)

/** The customer takes the machine along, having signed for it before. */
export const machineRetrievalV2 = (orderId: Id) =>
  storeRequest.post('/erp/repair/machineRetrievalV2', { orderId })
