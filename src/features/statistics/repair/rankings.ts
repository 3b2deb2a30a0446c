/*
 * Holds the repair rankings as data: a request type, texts, the orders to choose from and a
 * function that turns a row into labelled figures. The figures are put together from small shared
 * builders, so a label or a format changed there changes in each ranking that uses it.
 */
import type { Sorting } from '../sorting'
import type { Fact } from '@/components/facts'
import type { RepairAnalysisQuery, RepairStatisticsRow } from '@/records/statistics'
import { formatAmount, withPercent } from '@/utils/common/amounts'

/** A view of the repairs by those who have a share in them. */
export interface Ranking {
  /**
   * `getRepairSummary` asks with 1 for the summary; the rankings here use 2 to 5.
   */
  type: RepairAnalysisQuery['type']
  name: string
  /** Which of them there are. */
  note: string
  /** The first one holds until the user chooses. Without any the rows stay as they come. */
  sortings: Sorting<RepairStatisticsRow>[]
  figures: (row: RepairStatisticsRow) => Fact[]
}

const topTen = '只统计前10名数据'

const orders = ({ repairOrderNum }: RepairStatisticsRow): Fact => ({ label: '维修单量：', text: `${repairOrderNum || 0}单` })
const received = ({ actualTotalAmount }: RepairStatisticsRow): Fact => ({ label: '实收合计：', text: formatAmount(actualTotalAmount || 0) })
/**
 * A pair, so it has to be spread into the list. A missing profit counts as 0, while the ratio goes
 * to `withPercent` as it came.
 */
const earned = ({ repairOrderGrossProfit, repairGrossProfitRatio }: RepairStatisticsRow): Fact[] => [
  { label: '毛利：', text: formatAmount(repairOrderGrossProfit || 0), tone: 'text-warning' },
  { label: '毛利率：', text: withPercent(repairGrossProfitRatio), tone: 'text-warning' },
]

const byProfit: Sorting<RepairStatisticsRow> = { text: '毛利优先', by: 'repairOrderGrossProfit' }
const byOrders: Sorting<RepairStatisticsRow> = { text: '维修单量优先', by: 'repairOrderNum' }

export const rankings: Ranking[] = [
  {
    type: 2,
    name: '按维修员汇总',
    note: topTen,
    sortings: [byProfit, byOrders, { text: '故障数量优先', by: 'faultTotalNum' }],
    figures: row => [
      orders(row),
      { label: '故障数量：', text: row.faultTotalNum || 0 },
      received(row),
      { label: '成本合计：', text: formatAmount(row.totalCost || 0) },
      ...earned(row),
    ],
  },
  { type: 3, name: '按开单员汇总', note: topTen, sortings: [byProfit, byOrders], figures: row => [orders(row), received(row), ...earned(row)] },
  {
    type: 4,
    name: '按故障汇总',
    note: `${topTen}（注：自定义故障不计入统计）`,
    sortings: [],
    // The same field that counts faults for type 2 stands here as the number of repairs, in place
    // of the order count.
    figures: row => [{ label: '维修次数：', text: row.faultTotalNum || 0 }, received(row), ...earned(row)],
  },
  { type: 5, name: '按型号汇总', note: topTen, sortings: [], figures: row => [orders(row), received(row), ...earned(row)] },
]
