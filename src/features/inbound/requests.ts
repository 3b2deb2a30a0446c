import type { ManualInboundRequest } from '@/records/baskets'
import type { MachineCorrection } from '@/records/company-stock'
import type { ModelMatch, ModelMatchQuery } from '@/records/lookups'
import type { ApiReply, Id } from '@/records/reply'
import type { PurchaseUpdate, ReturnReceiptRequest } from '@/records/stock'
import { companyRequest } from '@/service/company-request/client'
import { storeRequest } from '@/service/store-request/client'

export const updateMachineModel = (correction: MachineCorrection) =>
  companyRequest.post('/erp/store/updateMachineModel', correction)

/** Books machines in as one purchase, and answers with their ids. */
export async function bookPurchaseIn(purchase: ManualInboundRequest): Promise<Id[]> {
  const { data } = await companyRequest.post<ApiReply<{ childOrderIds: Id[] } | null>>('/erp/purchase/purchaseManuRecord', purchase, { seenIn: '采购单', remembered: true })
  return data?.childOrderIds ?? []
}

/** The same for companies that don't follow packages. */
export async function bookSimplePurchaseIn(purchase: ManualInboundRequest): Promise<Id[]> {
  const { data } = await companyRequest.post<ApiReply<{ orderId: Id }[] | null>>('/erp/purchase/simplePurchaseManuRecord', purchase, { seenIn: '库存', remembered: true })
  return (data ?? []).map(({ orderId }) => orderId)
}

export const matchModel = (looked: ModelMatchQuery) =>
  companyRequest.ask<ApiReply<ModelMatch | null>>('/erp/lumidex/productMatching', looked)

export const updateWarehousing = (purchase: PurchaseUpdate) =>
  storeRequest.put('/erp/machine/updateWarehousing', purchase)

export const sellSaveMachineReceipt = (receipt: ReturnReceiptRequest) =>
  storeRequest.post('/erp/return/sellSaveMachineReceipt', receipt, { seenIn: '库存' })
