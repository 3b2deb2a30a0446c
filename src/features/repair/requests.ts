import type { Amount } from '@/records/money'
import type { RepairListQuery, RepairOrderTotals, RepairTotalsQuery, StoredRepairOrder } from '@/records/repair'
import type { Id } from '@/records/reply'
import { path } from '@/service/path'
import { storeRequest } from '@/service/store-request/client'
import { sentRecord } from '@/utils/common/amounts'

export const getRepairOrderList = (params: RepairListQuery) =>
  storeRequest.page<StoredRepairOrder>('/erp/repair/getRepairOrderList', { params })

export const getRepairOrderStatisticalData = (params: RepairTotalsQuery) =>
  storeRequest.figures<RepairOrderTotals>('/erp/repair/getRepairOrderStatisticalData', { params })

/** Its faults and their parts. */
export const updateRepairOrder = (order: StoredRepairOrder) =>
  storeRequest.post('/erp/repair/updateRepairOrder', sentRecord(order))

/** Everything but faults, progress and payment. */
export const updateRepairOrderDetail = (order: StoredRepairOrder) =>
  storeRequest.post('/erp/repair/updateRepairOrderDetail', sentRecord(order))

export const updateRepairStatus = (orderId: Id, repairStatus: Id) =>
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
