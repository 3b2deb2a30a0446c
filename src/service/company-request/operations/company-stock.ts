import type { CompanyMachine, InventoryQuery, MachineInfoChange, MachinePrices, ModelStockRow, ReceivedQuery } from '@/records/company-stock'
import type { Id, PageQuery } from '@/records/reply'
import { path } from '../../path'
import { encodeQueryParams } from '../../query'
import { companyRequest } from '../client'

export const companyStockOperations = {
  selectStockDetail: (orderId: Id) =>
    companyRequest.record<CompanyMachine>(path`/erp/purchase/selectStockDetail/${orderId}`),
  productInfoAlter: (change: MachineInfoChange) =>
    companyRequest.post('/erp/purchase/productInfoAlter', change),
  updateMachinePriceV2: (prices: MachinePrices) =>
    companyRequest.post('/erp/store/updateMachinePriceV2', prices),
  simpleReceivedList: (query: ReceivedQuery) =>
    companyRequest.page<CompanyMachine>(
      `/erp/purchase/simpleReceivedList${encodeQueryParams({ pageNum: query.pageNum, pageSize: query.pageSize })}`,
      { body: query },
    ),
  appInLibraryList: (filter: InventoryQuery) =>
    companyRequest.page<CompanyMachine>('/erp/purchase/appInLibraryList', { body: filter }),
  /** The stock by model; without a page, all of it. */
  appStoreListCountV2: (filter: InventoryQuery, page?: PageQuery) =>
    companyRequest.page<ModelStockRow>(
      `/erp/store/appStoreListCountV2${encodeQueryParams({ pageNum: page?.pageNum, pageSize: page?.pageSize, reasonable: false })}`,
      { body: filter },
    ),
}
