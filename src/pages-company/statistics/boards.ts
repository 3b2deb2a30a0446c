import type { Figure } from '@/components/facts'
import type { CompanyRight } from '@/records/account'
import type { BoardQuery } from '@/records/company-stock'
import type { SalesBoard } from '@/records/statistics'

const salesFields = [
  ['sellCount', '销售数量'],
  ['sellAmount', '销售金额'],
  ['totalIncome', '总收入'],
  ['grossProfit', '销售毛利'],
  ['grossProfitPerUnit', '均台毛利'],
  ['grossProfitRate', '毛利率', '%'],
  ['salesCycle', '平均销售周期'],
  ['sellReturnCount', '销售退货台数'],
] as const

/** As the back office has computed them; none is 0. */
export const salesFigures = (board?: Partial<SalesBoard>): Figure[] =>
  salesFields.map(([field, name, sign = '']) => ({ name, value: board && `${board[field] || 0}${sign}` }))

type States = [code: number, name: string][]

const stockStates: States = [
  [310, '待分货'],
  [710, '待采购售后'],
  [510, '待质检'],
  [520, '质检中'],
  [540, '待维修'],
  [560, '维修中'],
  [530, '待销售上架'],
  [800, '待送修'],
  [610, '销售上架中'],
]

const inTransitStates: States = [
  [215, '采购未发货'],
  [220, '未收货'],
  [720, '采购售后中'],
  [650, '销售售后中'],
  [810, '送修中'],
  [614, '仅出库'],
]

interface MachineBoard {
  right: CompanyRight
  title?: string
  name: string
  tone: string
  states: States
  /** Asks for one state more than there are figures: its machines are in the total. */
  query: BoardQuery
}

/** Where the company's machines are. */
export const machineBoards: MachineBoard[] = [
  {
    right: 'erp:store:board:stockboard',
    title: '库存数据看板',
    name: '在库',
    tone: 'text-danger',
    states: stockStates,
    query: { statusList: [310, 510, 520, 530, 540, 560, 590, 610, 710, 800], inStock: 0 },
  },
  {
    right: 'erp:store:board:onTheWayStoreBoard',
    name: '在途',
    tone: 'text-accent-text',
    states: inTransitStates,
    query: { statusList: [215, 220, 615, 720, 650, 810, 614], inStock: 1 },
  },
]

/** On the list of somebody's machines; other states have none. */
export const stateNames = new Map([...stockStates, ...inTransitStates, [215, '已采购未发货'], [620, '已销售'], [730, '采购退货完成']] as const)
