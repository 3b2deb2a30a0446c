import type { AccessoryCategory, AccessoryStatistics, BranchAccessoryQuery } from '@/records/accessories'
import type { Id } from '@/records/reply'
import { path } from '@/service/path'
import { storeRequest } from '@/service/store-request/client'

type InBranch = Pick<BranchAccessoryQuery, 'shopId' | 'repair'>

export const getAccessoryListStatistics = () =>
  storeRequest.record<AccessoryStatistics>('/erp/accessory/getAccessoryListStatistics')

/** Those under which something has been booked in. */
export const getOneCategoryInventory = () =>
  storeRequest.list<AccessoryCategory>('/erp/accessory/getOneCategoryInventory')

export const getTwoCategoryInventory = (oneCategoryId: Id) =>
  storeRequest.list<AccessoryCategory>(path`/erp/accessory/getTwoCategoryInventory/${oneCategoryId}`)

export const getAccessoryListStatisticsForSelect = (params: InBranch) =>
  storeRequest.record<AccessoryStatistics>('/erp/accessory/getAccessoryListStatisticsForSelect', { params })

export const getOneCategoryForSelect = (params: InBranch) =>
  storeRequest.list<AccessoryCategory>('/erp/accessory/getOneCategoryForSelect', { params })

export const getTwoCategoryForSelect = (params: InBranch & { oneCategoryId: Id }) =>
  storeRequest.list<AccessoryCategory>('/erp/accessory/getTwoCategoryForSelect', { params })
