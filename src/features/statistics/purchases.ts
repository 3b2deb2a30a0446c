/*
 * Describes the analysis of purchases as data: where rows and sums come from, how they are
 * labelled and how they can be sorted. One builder makes the figures of the days and those of the
 * other tabs, which differ only in how amounts are written.
 */
import type { Analysis } from './analysis'
import type { Fact } from '@/components/facts'
import type { Amount } from '@/records/money'
import type { PurchaseAnalysisRow, PurchaseSum } from '@/records/statistics'
import { StoreApi } from '@/service/store-request'
import { formatAmount } from '@/utils/common/amounts'

/**
 * Missing amounts become 0 before `written` gets them, so it never has to deal with null.
 */
const figuresWith = (written: (amount: Amount) => Amount) => ({ invNum, totalCost, avgCost }: PurchaseAnalysisRow): Fact[] => [
  { label: '入库数：', text: invNum || 0 },
  { label: '总成本：', text: written(totalCost || 0) },
  { label: '均台成本：', text: written(avgCost || 0) },
]

/** Which machines came into stock, and what they cost. */
export const purchaseAnalysis: Analysis<PurchaseAnalysisRow, PurchaseSum> = {
  tabs: ['入库报表', '按型号汇总', '按入库人汇总', '按供应商汇总'],
  title: '进货明细',
  rows: StoreApi.procurementAnalysisDetail,
  sum: StoreApi.procurementAnalysisSum,
  // `sum &&` hands undefined on until the sum is there. After that an empty record gives 0, "¥ 0"
  // and "¥ 0".
  totals: sum => [
    { name: '入库总数', value: sum && (sum.invTotalNum || 0) },
    { name: '入库总成本', value: sum && `¥ ${sum.totalCost || 0}`, tone: 'text-danger' },
    { name: '均台成本', value: sum && `¥ ${sum.avgCost || 0}`, tone: 'text-danger' },
  ],
  curve: { name: '入库数', of: 'invNum' },
  sortings: [
    { text: '入库数优先', by: 'invNum', column: 'invNum' },
    { text: '总成本优先', by: 'totalCost', column: 'totalCost' },
    { text: '均台成本优先', by: 'avgCost', column: 'avg_cost' },
  ],
  dayFigures: figuresWith(amount => amount),
  figures: figuresWith(amount => `¥ ${formatAmount(amount)}`),
}
