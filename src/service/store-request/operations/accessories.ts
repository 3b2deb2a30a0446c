import type { Accessory, AccessoryCategory, AccessoryCategoryRef, AccessoryCheck, AccessoryDetail, AccessoryQuery, BranchAccessoryQuery } from '@/records/accessories'
import type { ApiReply, Id } from '@/records/reply'
import type { AccessorySaleRecord, BasketSale } from '@/records/sales'
import { path } from '../../path'
import { storeRequest } from '../client'

export const accessoryOperations = {
  getOneCategory: () =>
    storeRequest.list<AccessoryCategory>('/erp/accessory/getOneCategory'),
  getTwoCategory: (oneCategoryId: Id) =>
    storeRequest.list<AccessoryCategory>(path`/erp/accessory/getTwoCategory/${oneCategoryId}`),
  deleteCategory: (category: AccessoryCategoryRef) =>
    storeRequest.post('/erp/accessory/deleteCategory', category),

  getAccessoryList: (query: AccessoryQuery) =>
    storeRequest.page<Accessory>('/erp/accessory/getAccessoryList', { params: query }),
  getAccessoryListForSelect: (query: BranchAccessoryQuery) =>
    storeRequest.page<Accessory>('/erp/accessory/getAccessoryListForSelect', { params: query }),
  getAccessoryDetail: (id: Id) =>
    storeRequest.record<AccessoryDetail>(path`/erp/accessory/getAccessoryDetail/${id}`),
  /** `idList` joins the ids with commas. */
  checkAccessoryExist: (query: { idList: string }) =>
    storeRequest.record<AccessoryCheck>('/erp/accessory/checkAccessoryExist', { params: query }),

  /** `data` is the number of the sale. The basket remembers itself what wasn't answered, so each attempt is an entry of its own. */
  sellAccessoryOrMachine: (sale: BasketSale) =>
    storeRequest.post<ApiReply<string | null>>('/erp/accessory/or/machine/sell', sale, { seenIn: '出库明细', entry: String(Date.now()) }),
  getAccessorySellDetailById: (id: Id) =>
    storeRequest.record<AccessorySaleRecord>(path`/erp/accessory/getAccessorySellDetailById?id=${id}`),
}
