/*
 * Asks for a company's stock, by machine and by model, and changes a machine's description, all
 * through the one `companyRequest` client. Filters travel in the body, while a machine's history
 * is asked for by its id in the params.
 */
import type { CompanyMachine, FoundItem, InventoryQuery, ItemListQuery, MachineInfoChange, ModelStockCounts, ModelStockQuery, OperationRecord, StockTotals } from '@/records/company-stock'
import type { Id, PageQuery } from '@/records/reply'
import { companyRequest } from '@/service/company-request/client'
import { encodeQueryParams } from '@/service/query'

export const getStockTotals = (query: InventoryQuery) =>
  companyRequest.figures<StockTotals>('/erp/purchase/selectCountForAppStoreCount', { body: query })

/** Nobody counts them. */
export const getModelStock = ({ pageNum, pageSize, ...query }: ModelStockQuery & PageQuery) =>
  companyRequest.page<CompanyMachine, unknown>(`/erp/store/appStoreListByProductNameV2${encodeQueryParams({ pageNum, pageSize, reasonable: false })}`, { body: query })

/**
 * Takes the filters of `getModelStock` without its page numbers, as the figures don't depend on
 * the page.
 */
export const getModelStockCounts = (query: ModelStockQuery) =>
  companyRequest.figures<ModelStockCounts>('/erp/store/appStoreListByProductNameCountV2', { body: query })

/**
 * Unlike in `getModelStock`, the whole query goes into the body and nothing into the address.
 */
export const getItemList = (query: ItemListQuery) =>
  companyRequest.page<FoundItem>('/erp/purchase/v1/getItemList', { body: query })

export const updatePhoneDescribe = (change: MachineInfoChange) =>
  companyRequest.post('/erp/purchase/updatePhoneDescribe', change)

/** What was done with a machine, the newest first. */
export const getOperations = (orderId: Id) =>
  companyRequest.list<OperationRecord>('/erp/order/handleOperateDetail', { params: { orderId } })
