import type { ManualInboundRequest } from '@/records/baskets'
import type { MachineCorrection } from '@/records/company-stock'
import type { ModelMatch, ModelMatchQuery } from '@/records/lookups'
import type { ApiReply, Id } from '@/records/reply'
import { companyRequest } from '@/service/company-request/client'

export const updateMachineModel = (correction: MachineCorrection) =>
  companyRequest.post('/erp/store/updateMachineModel', correction)

/** Books machines in as one purchase, and answers with their ids. */
export async function bookPurchaseIn(purchase: ManualInboundRequest): Promise<Id[]> {
  const { data } = await companyRequest.post<ApiReply<{ childOrderIds: Id[] } | null>>('/erp/purchase/purchaseManuRecord', purchase, { seenIn: '采购单' })
  return data?.childOrderIds ?? []
}

/** The same for companies that don't follow packages. */
export async function bookSimplePurchaseIn(purchase: ManualInboundRequest): Promise<Id[]> {
  const { data } = await companyRequest.post<ApiReply<{ orderId: Id }[] | null>>('/erp/purchase/simplePurchaseManuRecord', purchase, { seenIn: '库存' })
  return (data ?? []).map(({ orderId }) => orderId)
}

export const matchModel = (looked: ModelMatchQuery) =>
  companyRequest.record<ModelMatch>('/erp/lumidex/productMatching', { body: looked })
