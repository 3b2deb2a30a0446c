import type { CompanyMachine, PurchaseQuery } from '@/records/company-stock'
import type { CostAdjustmentDetail, CostAdjustmentQuery, PurchaseDetailTotals, PurchaseTotals } from '@/records/purchase'
import type { ApiReply, Id } from '@/records/reply'
import { companyRequest } from '@/service/company-request/client'
import { path } from '@/service/path'
import { sumsOf } from '@/service/sums'
import { withPlaces } from '@/utils/common/places'

export const getPurchaseTotals = (query: PurchaseQuery) =>
  sumsOf(companyRequest.get<ApiReply<PurchaseTotals | null>>('/erp/purchase/listTotalCount', { params: query }))

export const getPurchaseDetailTotals = ({ orderId }: { orderId: Id }) =>
  sumsOf(companyRequest.get<ApiReply<PurchaseDetailTotals | null>>(path`/erp/purchase/getDetailStatics/${orderId}`))

/** All machines of a purchase. */
export const getPurchaseMachines = (orderId: Id) =>
  companyRequest.list<CompanyMachine>(path`/erp/purchase/detail/${orderId}`)

/** A machine may stand twice in one adjustment. */
export const listCostAdjustDetails = async (query: CostAdjustmentQuery) =>
  withPlaces(await companyRequest.page<CostAdjustmentDetail>('/erp/erpCostAdjustDetail/pageList', { params: query }), query)
