/*
 * Reads purchase totals, machines and cost adjustment details for a company, all through
 * companyRequest. Filters travel as params, while an order's id becomes part of the address
 * through the path tag.
 */
import type { CompanyMachine, PurchaseQuery } from '@/records/company-stock'
import type { CostAdjustmentDetail, CostAdjustmentQuery, PurchaseDetailTotals, PurchaseTotals } from '@/records/purchase'
import type { Id } from '@/records/reply'
import { companyRequest } from '@/service/company-request/client'
import { path } from '@/service/path'

export const getPurchaseTotals = (query: PurchaseQuery) =>
  companyRequest.figures<PurchaseTotals>('/erp/purchase/listTotalCount', { params: query })

/**
 * Takes an object that has the orderId, unlike getPurchaseMachines, which takes the bare id.
 */
export const getPurchaseDetailTotals = ({ orderId }: { orderId: Id }) =>
  companyRequest.figures<PurchaseDetailTotals>(path`/erp/purchase/getDetailStatics/${orderId}`)

/** All machines of a purchase. */
export const getPurchaseMachines = (orderId: Id) =>
  companyRequest.list<CompanyMachine>(path`/erp/purchase/detail/${orderId}`)

export const listCostAdjustDetails = (query: CostAdjustmentQuery) =>
  companyRequest.page<CostAdjustmentDetail>('/erp/erpCostAdjustDetail/pageList', { params: query })
