import type { Accessory, AccessoryCategory, AccessoryCategoryRef, AccessoryCheck, AccessoryDetail, AccessoryQuery, BranchAccessoryQuery } from '@/records/accessories'
import type { Id } from '@/records/reply'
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
}
