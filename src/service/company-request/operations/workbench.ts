import type { ApiReply, Id, PagedReply } from '@/records/reply'
import type { BatchTakeover, CheckFinishedItem, CheckFinishedList, CheckFinishRequest, DistributeRecord, HandoverQuery, RepairFinishRequest, Takeover, WorkbenchQuery } from '@/records/workbench'
import { path } from '../../path'
import { encodeQueryParams } from '../../query'
import { companyRequest } from '../client'

export const workbenchOperations = {
  getCheckPageList: (query: WorkbenchQuery) =>
    companyRequest.ask<PagedReply<unknown>>(
      `/erp/check/getCheckPageList${encodeQueryParams({ pageSize: query.pageSize, pageNum: query.pageNum })}`,
      query,
    ),
  checkFinish: (result: CheckFinishRequest) =>
    companyRequest.post('/erp/check/checkFinish', result, { seenIn: '质检工作台' }),
  checkFinishList: (results: { checkFinishedParams: CheckFinishedItem[] }) =>
    companyRequest.post<ApiReply<CheckFinishedList>>('/erp/check/checkFinishList', results, { seenIn: '质检工作台' }),
  /** Those that lack memory or colour. */
  checkMemoryAndColor: (machines: { machineNoList: string[] }) =>
    companyRequest.list<unknown>('/erp/check/checkMemoryAndColor', { body: machines }),

  getDistributeDataByCurrentUser: (query: HandoverQuery) =>
    companyRequest.get<PagedReply<unknown>>('/erp/store/getDistributeDataByCurrentUser', { data: query }),
  handlerTake: (machines: Takeover) =>
    companyRequest.post('/erp/store/handlerTake', machines),
  handlerTakeByBatchNo: (batches: BatchTakeover) =>
    companyRequest.post('/erp/store/handlerTakeByBatchNo', batches),
  distributeAdd: (handover: DistributeRecord) =>
    companyRequest.post('/erp/distribute/distributeAdd', handover, { seenIn: '工作台' }),

  repairFinish: (result: RepairFinishRequest) =>
    companyRequest.post('/erp/repair/repairFinish', result, { seenIn: '维修工作台' }),
  /** Whether a repair may use up accessories. */
  getAccessoriesListWithParent: (query: Partial<RepairFinishRequest>) =>
    companyRequest.record<{ haveAccessories: boolean }>('/erp/repair/accessories/getAccessoriesListWithParent', { data: query }),
  queryMaintenanceCost: (orderId: Id) =>
    companyRequest.get<ApiReply<number | null>>(path`/erp/store/queryMaintenanceCost/${orderId}`),
}
