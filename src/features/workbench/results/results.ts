import type { Rule } from '@/framework'
import type { Id } from '@/records/reply'
import type { DictType } from '@/records/settings'
import type { ConsumedAccessory } from '@/records/workbench'

/** What a result asks for beside its text. */
export type ResultRow = 'channel' | 'saleNumber' | 'price' | 'grades' | 'accessories' | 'labour' | 'receiver'

interface ResultKind {
  /** In the order in which they stand on the form. */
  rows: readonly ResultRow[]
  /** Who may take the machine next: "400" the warehouse, "500" inspection, "550" repair. */
  roles: readonly string[]
  text: {
    label: string
    placeholder?: string
    max: number
    /** It goes on with what is known of the machine, and takes its place. */
    describes?: boolean
  }
}

/** One kind of work at machines and what can come of it. */
export interface Work {
  label: string
  missing: string
  dictionary: DictType
  /** By the codes of the dictionary. */
  results: Partial<Record<string, ResultKind>>
  /** Where the dictionary's own word isn't the right one. */
  labels?: Record<string, string>
}

const returned: ResultKind = { rows: ['receiver'], roles: ['400'], text: { label: '退货原因:', max: 20 } }

const inspectionOf = (saleRows: readonly ResultRow[], max: number): Work => ({
  label: '验货结果：',
  missing: '请选择验货结果',
  dictionary: 'erp_check_result',
  results: {
    530: { rows: saleRows, roles: ['400'], text: { label: '机器描述:', max, describes: true } },
    540: { rows: ['receiver'], roles: ['400', '550'], text: { label: '原因:', max, describes: true } },
    710: returned,
  },
})

export const inspection = inspectionOf(['channel', 'saleNumber', 'price', 'grades', 'receiver'], 500)

/** Of several machines at once: each gets its own price and number afterwards. */
export const inspections = inspectionOf(['channel', 'grades', 'receiver'], 200)

const repaired = { label: '机器描述:', placeholder: '请输入维修结果描述', max: 500, describes: true }

export const repair: Work = {
  label: '维修结果：',
  missing: '请选择维修结果',
  dictionary: 'erp_repair_result',
  results: {
    510: { rows: ['receiver', 'accessories', 'labour'], roles: ['400', '500'], text: repaired },
    530: { rows: ['channel', 'saleNumber', 'accessories', 'labour', 'grades', 'receiver'], roles: ['400'], text: repaired },
    590: { rows: ['receiver'], roles: ['400'], text: { label: '原因:', max: 20 } },
    710: returned,
  },
  labels: { 510: '待质检(复检)' },
}

/** Who takes the machine next and as what, and what it needs to go on sale. */
const newHandover = () => ({
  intention: '400',
  nextHandler: '' as Id,
  groundChannelId: '' as Id,
  platParentOrderId: '',
  groundAppearanceLevel: '' as Id,
  groundNumLevel: '' as Id,
})

/** What the user enters once a result is chosen. Another result begins anew. */
export const newResultEntries = () => ({
  ...newHandover(),
  groundReference: '',
  repairItem: [] as ConsumedAccessory[],
  maintenanceCost: '',
  text: '',
})

/** What was chosen by its name. */
export const newNames = () => ({ applyUserName: '', sellChannelName: '', groundNumLevelName: '' })

export interface Result extends Pick<ReturnType<typeof newResultEntries>, 'groundReference' | 'repairItem' | 'maintenanceCost'> {
  /** Its code. */
  result: string
  handover: ReturnType<typeof newHandover> & { synchronizationPlatform: 0, repairItems: [] }
  /** Whether a repair has used up accessories. */
  accessoriesShow: boolean
  /** What is known of the machine from now on. */
  phoneDescribe: string
  /** Why it goes where it goes, where that is a text of its own. */
  reason: string
  names: ReturnType<typeof newNames>
}

type Checked = ReturnType<typeof newResultEntries> & { rows: readonly ResultRow[], accessoriesShow: boolean }

export const resultRules: readonly Rule<Checked>[] = [
  [({ accessoriesShow, repairItem }) => !accessoriesShow || repairItem.some(({ accessoriesAmount }) => accessoriesAmount > 0), '请选择消耗配件', 'repairItem'],
  [({ rows, groundChannelId }) => !rows.includes('channel') || groundChannelId, '请选择销售渠道', 'groundChannelId'],
  [({ nextHandler }) => nextHandler, '请选择接收人', 'nextHandler'],
]

/** What is known of a machine, and what is said beside it. */
export const joinTexts = (...texts: (string | null | undefined)[]) => texts.filter(Boolean).join(',')
