/*
 * Reads and changes the machines a company has bought: the purchase list, a machine's stock detail
 * and quality report, its data and prices, and the stock lists. Each method hands one request to
 * companyRequest and keeps no state. Where the query goes differs: listPurchases sends it as
 * `params`, the stock lists as `body`, and two of those repeat the page in the address.
 */
import type { BoardQuery, CompanyMachine, InventoryQuery, MachineInfoChange, MachinePrices, ModelStockRow, PurchaseQuery, ReceivedQuery } from '@/records/company-stock'
import type { CompanyShopMachine } from '@/records/mini-shop-machines'
import type { PurchaseOrderRow } from '@/records/purchase'
import type { QualityReport } from '@/records/quality'
import type { ApiReply, Id, PageQuery } from '@/records/reply'
import type { StatusBoard } from '@/records/statistics'
import { withId } from '@/framework'
import { path } from '../../path'
import { encodeQueryParams } from '../../query'
import { companyRequest } from '../client'

export const machineOperations = {
  listPurchases: (query: PurchaseQuery) =>
    companyRequest.page<PurchaseOrderRow>('/erp/purchase/list', { params: query }),
  selectStockDetail: (orderId: Id) =>
    companyRequest.record<CompanyMachine>(path`/erp/purchase/selectStockDetail/${orderId}`),
  // `data` may be null, so a caller has to cope with a machine that has no report.
  getOrderCheckDetail: (orderId: Id) =>
    companyRequest.get<ApiReply<QualityReport | null>>(path`/erp/orderCheck/getOrderCheckDetail?orderId=${orderId}`),
  productInfoAlter: (change: MachineInfoChange) =>
    companyRequest.post('/erp/purchase/productInfoAlter', change),
  updateMachinePriceV2: (prices: MachinePrices) =>
    companyRequest.post('/erp/store/updateMachinePriceV2', prices),
  /** Stand-ins for machines without an IMEI. */
  getSimpleProductVrImei: (count: number) =>
    companyRequest.list<string>(path`/erp/purchase/getSimpleProductVrImei/${count}`),

  // The page travels twice: pageNum and pageSize are picked out for the address, while the whole
  // query, page included, is the body. Page 2 of 20 rows is pageNum 2 and pageSize 20 in both.
  simpleReceivedList: (query: ReceivedQuery) =>
    companyRequest.page<CompanyMachine>(
      `/erp/purchase/simpleReceivedList${encodeQueryParams({ pageNum: query.pageNum, pageSize: query.pageSize })}`,
      { body: query },
    ),
  // Nothing goes into the address here, so any paging has to be part of the filter.
  appInLibraryList: (filter: InventoryQuery) =>
    companyRequest.page<CompanyMachine>('/erp/purchase/appInLibraryList', { body: filter }),
  /** The stock by model; without a page, all of it. */
  appStoreListCountV2: (filter: InventoryQuery, page?: PageQuery) =>
    companyRequest.page<ModelStockRow>(
      `/erp/store/appStoreListCountV2${encodeQueryParams({ pageNum: page?.pageNum, pageSize: page?.pageSize, reasonable: false })}`,
      { body: filter },
    ),
  /** How many machines there are in each state. */
  getBoardByStatus: (query: BoardQuery) =>
    companyRequest.figures<StatusBoard>('/erp/board/byStatus/v106', { body: query }),

  /** A machine as the mini-shop shows it. */
  getShopMachineDetail: (orderId: Id | undefined) =>
    withId(orderId, () => companyRequest.record<CompanyShopMachine>(path`/erp/store/getShopMachineDetail?orderId=${orderId!}`)),
}
