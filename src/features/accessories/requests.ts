import type { AccessoryCategory, AccessoryInbound, AccessoryStatistics, BranchAccessoryQuery, CategoryOrder, SavedAccessory } from '@/records/accessories'
import type { ApiReply, Id } from '@/records/reply'
import { path } from '@/service/path'
import { storeRequest } from '@/service/store-request/client'

type InBranch = Pick<BranchAccessoryQuery, 'shopId' | 'repair'>

export const getAccessoryListStatistics = () =>
  storeRequest.figures<AccessoryStatistics>('/erp/accessory/getAccessoryListStatistics')

/** Those under which something has been booked in. */
export const getOneCategoryInventory = () =>
  storeRequest.list<AccessoryCategory>('/erp/accessory/getOneCategoryInventory')

export const getTwoCategoryInventory = (oneCategoryId: Id) =>
  storeRequest.list<AccessoryCategory>(path`/erp/accessory/getTwoCategoryInventory/${oneCategoryId}`)

export const getAccessoryListStatisticsForSelect = (params: InBranch) =>
  storeRequest.figures<AccessoryStatistics>('/erp/accessory/getAccessoryListStatisticsForSelect', { params })

export const getOneCategoryForSelect = (params: InBranch) =>
  storeRequest.list<AccessoryCategory>('/erp/accessory/getOneCategoryForSelect', { params })

export const getTwoCategoryForSelect = (params: InBranch & { oneCategoryId: Id }) =>
  storeRequest.list<AccessoryCategory>('/erp/accessory/getTwoCategoryForSelect', { params })

export const addFirstCategory = (categoryName: string) =>
  storeRequest.post('/erp/accessory/insertAccessoryOneCategory', { categoryName }, { seenIn: '分类设置', entry: categoryName })

export const addSecondCategory = (oneCategoryId: Id, categoryName: string) =>
  storeRequest.post('/erp/accessory/insertAccessoryTwoCategory', { id: null, oneCategoryId, categoryName }, { seenIn: '分类设置', entry: `${oneCategoryId} ${categoryName}` })

export const updateFirstCategory = (category: { id: Id, categoryName: string }) =>
  storeRequest.post('/erp/accessory/updateAccessoryOneCategory', category)

/** Another first level moves it there. */
export const updateSecondCategory = (category: { id: Id, categoryName: string, oneCategoryId: Id }) =>
  storeRequest.post('/erp/accessory/updateAccessoryTwoCategory', category)

export const updateCategorySort = (order: CategoryOrder) =>
  storeRequest.post('/erp/accessory/updateCategorySort', order)

/** A number that no accessory has yet. */
export const getAccessoryNo = () =>
  storeRequest.record<string>('/erp/accessory/getAccessoryNo')

/** Answers with the new one's id. */
export const insertAccessory = (accessory: SavedAccessory) =>
  storeRequest.post<ApiReply<Id | null>>('/erp/accessory/insertAccessory', accessory, { seenIn: '配件管理' })

export const updateAccessory = (accessory: SavedAccessory) =>
  storeRequest.post('/erp/accessory/updateAccessory', accessory)

export const deleteAccessory = (id: Id) =>
  storeRequest.saveByGet(path`/erp/accessory/deleteAccessory/${id}`)

export const insertAccessoryIn = (inbound: AccessoryInbound) =>
  storeRequest.post('/erp/accessory/insertAccessoryIn', inbound, { seenIn: '配件库存' })
