import type { ApiReply, Id, PagedReply } from '@/records/reply'
import type { BatchTakeover, CheckFinishedItem, CheckFinishedList, CheckFinishRequest, DistributeRecord, HandoverQuery, RepairFinishRequest, Takeover, WorkbenchQuery } from '@/records/workbench'
import { path } from '../../path'
import { encodeQueryParams } from '../../query'
import { companyRequest } from '../client'

export const workbenchOperations = {
  getCheckPageList: (query: WorkbenchQuery) =>
    companyRequest.post<PagedReply<unknown>>(
      `/erp/check/getCheckPageList${encodeQueryParams({ pageSize: query.pageSize, pageNum: query.pageNum })}`,
      query,
    ),
  checkFinish: (result: CheckFinishRequest) =>
    companyRequest.post('/erp/check/checkFinish', result),
  checkFinishList: (results: { checkFinishedParams: CheckFinishedItem[] }) =>
    companyRequest.post<ApiReply<CheckFinishedList>>('/erp/check/checkFinishList', results),
  /** Those that lack memory or colour. */
  checkMemoryAndColor: (machines: { machineNoList: string[] }) =>
    companyRequest.post<ApiReply<unknown[]>>('/erp/check/checkMemoryAndColor', machines),

  getDistributeDataByCurrentUser: (query: HandoverQuery) =>
    companyRequest.get<PagedReply<unknown>>('/erp/store/getDistributeDataByCurrentUser', { data: query }),
  handlerTake: (machines: Takeover) =>
    companyRequest.post('/erp/store/handlerTake', machines),
  handlerTakeByBatchNo: (batches: BatchTakeover) =>
    companyRequest.post('/erp/store/handlerTakeByBatchNo', batches),
  distributeAdd: (handover: DistributeRecord) =>
    companyRequest.post('/erp/distribute/distributeAdd', handover),

  repairFinish: (result: RepairFinishRequest) =>
    companyRequest.post('/erp/repair/repairFinish', result),
  /** Whether a repair may use up accessories. */
  getAccessoriesListWithParent: (query: Partial<RepairFinishRequest>) =>
    companyRequest.get<ApiReply<{ haveAccessories: boolean }>>('/erp/repair/accessories/getAccessoriesListWithParent', { data: query }),
  queryMaintenanceCost: (orderId: Id) =>
    companyRequest.get<ApiReply<number>>(path`/erp/store/queryMaintenanceCost/${orderId}`),
}
