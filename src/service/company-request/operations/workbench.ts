/*
 * Serves the workbench, where machines pass between members of staff: it lists those under
 * inspection or repair, records finished work, and hands machines over or takes them in. Nothing
 * is kept between calls. Finishing work and handing over add a `seenIn` label that names a
 * workbench; taking over adds none.
 */
import type { Amount } from '@/records/money'
import type { ApiReply, Id } from '@/records/reply'
import type { DictEntry, DictType } from '@/records/settings'
import type { BatchTakeover, CheckFinishedItem, CheckFinishedList, CheckFinishRequest, DistributeRecord, HandOverEntry, HandoverMachineRow, HandoverQuery, Refusals, RepairFinishRequest, Takeover, WorkbenchQuery } from '@/records/workbench'
import { path } from '../../path'
import { encodeQueryParams } from '../../query'
import { companyRequest } from '../client'

export const workbenchOperations = {
  /** Under inspection and under repair. */
  getCheckPageList: (query: WorkbenchQuery) =>
    companyRequest.page<HandoverMachineRow>(
      `/erp/check/getCheckPageList${encodeQueryParams({ pageSize: query.pageSize, pageNum: query.pageNum })}`,
      { body: query },
    ),
  checkFinish: (result: CheckFinishRequest) =>
    companyRequest.post('/erp/check/checkFinish', result, { seenIn: '质检工作台' }),
  // Sends several results in one request. Unlike with checkFinish, the reply has typed `data`,
  // which may be null.
  checkFinishList: (results: { checkFinishedParams: CheckFinishedItem[] }) =>
    companyRequest.post<ApiReply<CheckFinishedList | null>>('/erp/check/checkFinishList', results, { seenIn: '质检工作台' }),
  /** Those that lack memory or colour. */
  checkMemoryAndColor: (machines: { machineNoList: string[] }) =>
    companyRequest.list<unknown>('/erp/check/checkMemoryAndColor', { body: machines }),

  getDistributeDataByCurrentUser: (query: HandoverQuery) =>
    companyRequest.page<HandOverEntry>('/erp/store/getDistributeDataByCurrentUser', { data: query }),
  // Refusals come back in `data` of an ordinary reply, so a caller has to look there, and allow
  // for null, before treating the machines as taken. The same holds for the next two methods.
  handlerTake: (machines: Takeover) =>
    companyRequest.post<ApiReply<Refusals | null>>('/erp/store/handlerTake', machines),
  handlerTakeByBatchNo: (batches: BatchTakeover) =>
    companyRequest.post<ApiReply<Refusals | null>>('/erp/store/handlerTakeByBatchNo', batches),
  distributeAdd: (handover: DistributeRecord) =>
    companyRequest.post<ApiReply<Refusals | null>>('/erp/distribute/distributeAdd', handover, { seenIn: '工作台' }),

  repairFinish: (result: RepairFinishRequest) =>
    companyRequest.post('/erp/repair/repairFinish', result, { seenIn: '维修工作台' }),
  // A null amount is not the same as a cost of zero.
  queryMaintenanceCost: (orderId: Id) =>
    companyRequest.get<ApiReply<Amount | null>>(path`/erp/store/queryMaintenanceCost/${orderId}`),

  getDictDataByType: (dictType: DictType) =>
    companyRequest.list<DictEntry>(path`/system/dict/data/type/${dictType}`),
}
