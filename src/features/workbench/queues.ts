import type { ApiReply, PagedReply, PageQuery } from '@/records/reply'
import type { HandOverEntry, HandoverMachineRow, Refusals, RefusedMachine } from '@/records/workbench'
import dayjs from 'dayjs'
import { ref } from 'vue'
import { usePagedList } from '@/composables/usePagedList'
import { useSelection } from '@/composables/useSelection'
import { toast, useBusy, useScreen } from '@/framework'
import { CompanyApi } from '@/service/company-request'
import { waitingFor } from './requests'

/** What differs between inspectors and repairers. */
export interface Workbench {
  requests: typeof waitingFor.inspection
  /** The queue of what waits for somebody, and that of what they work on. */
  waiting: 1 | 2
  working: { logo: 3 | 4, distributeStatu?: 2 }
  /** The state of a machine that waits, and of one that is worked on. */
  waits: string
  underWork: string
  /** No such machine waits. */
  notFound: string
  /** Records the result. */
  finish: string
  /** Hands on without one. */
  handOn: string
  /** Only they see before the back office does that a machine is somebody else's, read bar codes, and supplement memory and colour. */
  inspects: boolean
}

export const inspectionWorkbench: Workbench = {
  requests: waitingFor.inspection,
  waiting: 1,
  working: { logo: 3, distributeStatu: 2 },
  waits: '待质检',
  underWork: '质检中',
  notFound: '未查询到物品信息或当前物品非验货状态',
  finish: '验完提交',
  handOn: '未验移单',
  inspects: true,
}

export const repairWorkbench: Workbench = {
  requests: waitingFor.repair,
  waiting: 2,
  working: { logo: 4 },
  waits: '待维修',
  underWork: '维修中',
  notFound: '未查询到物品信息或当前物品非待维修状态',
  finish: '修完提交',
  handOn: '未修移单',
  inspects: false,
}

/** What comes all at once, for a list that shows it page by page. */
const atOnce = ({ rows, ...reply }: PagedReply<HandoverMachineRow>): ApiReply<HandoverMachineRow[]> => ({ ...reply, data: rows })

/** A user's machines, from the batches that wait for them to what they have handed on. */
export function useQueues({ requests, waiting, working }: Workbench, tellRefused: (machines: RefusedMachine[]) => void) {
  const batches = usePagedList(requests.batches, () => ({ logo: waiting, distributeStatu: 1 as const }), { key: 'batchNo', loads: 'asked' })

  const batchNo = ref('')
  const opened = usePagedList(
    async ({ pageNum, pageSize, ...query }: { logo: 1 | 2, distributeStatu: 1, batchNo: string } & PageQuery) => atOnce(await requests.machines(query)),
    () => ({ logo: waiting, distributeStatu: 1 as const, batchNo: batchNo.value }),
    { key: 'orderId', loads: 'asked' },
  )

  /** Part of a number; the count stays that of all machines. */
  const wanted = ref('')
  const count = ref<number>()
  const underWork = usePagedList(
    async ({ machineOrImei, ...page }: { machineOrImei: string } & PageQuery): Promise<PagedReply<HandoverMachineRow> | ApiReply<HandoverMachineRow[]>> => {
      if (machineOrImei)
        return atOnce(await CompanyApi.getCheckPageList({ logo: working.logo, distributeStatu: 2, machineOrImei }))
      const reply = await CompanyApi.getCheckPageList({ ...working, ...page })
      count.value = reply.total
      return reply
    },
    () => ({ machineOrImei: wanted.value }),
    { key: 'orderId', loads: 'asked' },
  )

  const handedOn = usePagedList(
    CompanyApi.getDistributeDataByCurrentUser,
    () => ({ logo: waiting, distributeStatu: 1 as const }),
    { key: handoverKey, loads: 'asked' },
  )

  const refresh = () => Promise.allSettled([batches, underWork, handedOn, ...batchNo.value ? [opened] : []].map(list => list.refresh()))
  useScreen().onEachShow(refresh)

  const { loading, busy } = useBusy()

  return {
    batches,
    /** The machines of the batch that is open. */
    opened,
    get isOpen() { return !!batchNo.value },
    async openBatch(chosen: string) {
      batchNo.value = chosen
      await opened.reload({ clear: true })
    },
    closeBatch() {
      batchNo.value = ''
      batches.refresh()
    },
    underWork,
    /** Shows only the machines with this number, or all again. */
    async find(number = '') {
      wanted.value = number
      await underWork.reload()
    },
    /** How many are under work in all. */
    get count() { return count.value },
    handedOn,
    ticks: {
      batches: useSelection(() => batches.rows, { key: 'batchNo', whileListed: true }),
      opened: useSelection(() => opened.reply?.data ?? [], { key: 'orderId', whileListed: true }),
      underWork: useSelection(() => underWork.rows, { key: 'orderId', whileListed: true }),
    },
    refresh,
    get moving() { return loading.value },
    /**
     * Machines change hands. What was refused is named, in place of the success. Until the lists know of it, nothing can
     * be touched. Answers whether all went through.
     */
    move: (send: () => Promise<ApiReply<Refusals | null>>, success: string) => busy(async () => {
      const refused = (await send()).data?.failedList ?? []
      if (refused.length)
        tellRefused(refused)
      else
        toast(success)
      await refresh()
      return !refused.length
    }),
  }
}

export type Queues = ReturnType<typeof useQueues>

/** One machine may have been handed on more than once. */
export const handoverKey = ({ machineNo, distributeTime }: HandOverEntry) => `${machineNo} ${distributeTime}`

/** From seven days ago to today, "YYYY-MM-DD" each. */
export const lastWeek = () => [7, 0].map(ago => dayjs().subtract(ago, 'day').format('YYYY-MM-DD'))
