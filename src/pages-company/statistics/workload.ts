import type { CompanyRight } from '@/records/account'
import type { ApiReply } from '@/records/reply'
import type { WorkloadRow } from '@/records/statistics'
import { getCheckStatisticsInTime, getRepairStatisticsInTime } from '@/features/statistics/requests'

type Figure = [name: string, field: Exclude<keyof WorkloadRow, 'userId'>, status: string]

/** What people do with machines, and what of it is counted. */
export interface Workload {
  name: string
  right: CompanyRight
  load: () => Promise<ApiReply<WorkloadRow[]>>
  /** The state of a machine that is worked on. */
  beforeStatus: string
  /** The status asks for the machines behind a figure. */
  totals: Figure[]
  parts: Figure[]
}

const handedOn: Figure[] = [
  ['提交待采购售后数量', 'toPurchaseReturn', '710'],
  ['提交待上架数量', 'toSell', '530'],
]

export const works: Workload[] = [
  {
    name: '维修',
    right: 'erp:workbench:statisticsInTime:appRepairCount',
    load: getRepairStatisticsInTime,
    beforeStatus: '560',
    totals: [['已接收总数', 'waitReceive', '540'], ['维修完成总数', 'total', '0']],
    parts: [['维修中数量', 'repairing', '560'], ...handedOn, ['提交待质检数量', 'toCheck', '510']],
  },
  {
    name: '质检',
    right: 'erp:workbench:statisticsInTime:appCheckOperate',
    load: getCheckStatisticsInTime,
    beforeStatus: '520',
    totals: [['待接收总数', 'waitReceive', '510'], ['名下总数量', 'total', '0']],
    parts: [['质检中数量', 'checking', '520'], ...handedOn, ['提交待维修数量', 'toRepair', '540']],
  },
]
