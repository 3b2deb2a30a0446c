/*
 * Describes the analysis of sales in the same shape as that of purchases, so one screen can show
 * either. Rows and sums come from separate requests, and the functions here only turn them into
 * labelled figures. The days show amounts as they came, the other tabs formatted.
 */
import type { Analysis } from './analysis'
import type { Fact } from '@/components/facts'
import type { Amount } from '@/records/money'
import type { SalesAnalysisRow, SalesSum } from '@/records/statistics'
import { StoreApi } from '@/service/store-request'
import { formatAmount, withPercent } from '@/utils/common/amounts'

/**
 * The currency sign is added here and not by `written`, which also gets the profit rate, where the
 * sign would be wrong.
 */
const figuresWith = (written: (amount: Amount) => Amount) => ({ sellNum, sellTotalCost, grossProfit, grossProfitRate, returnNum }: SalesAnalysisRow): Fact[] => [
  { label: '销售数：', text: sellNum || 0 },
  { label: '销售金额：', text: `¥ ${written(sellTotalCost || 0)}` },
  { label: '毛利：', text: `¥ ${written(grossProfit || 0)}` },
  { label: '毛利率：', text: withPercent(written(grossProfitRate || 0), ' %') },
  { label: '退货数：', text: returnNum || 0 },
]

/** Which machines were sold, what that earned, and which came back. */
export const salesAnalysis: Analysis<SalesAnalysisRow, SalesSum> = {
  tabs: ['销售报表', '按型号汇总', '按销售人汇总', '按客户汇总'],
  title: '销售明细',
  rows: StoreApi.sellAnalysisDetail,
  sum: StoreApi.sellAnalysisSum,
  // Undefined until the sum is there. Then { sellNum: 3 } gives 3, "¥ 0" and 0 for the first
  // three; the rate alone goes on without a fallback to 0.
  totals: sum => [
    { name: '销售总数', value: sum && (sum.sellNum || 0) },
    { name: '销售总额', value: sum && `¥ ${sum.sellTotalCost || 0}`, tone: 'text-danger' },
    { name: '毛利', value: sum && (sum.grossProfit || 0), tone: 'text-danger' },
    { name: '毛利率', value: sum && withPercent(sum.grossProfitRate), tone: 'text-danger' },
    { name: '退货数', value: sum && (sum.returnNum || 0) },
  ],
  curve: { name: '销售数', of: 'sellNum' },
  sortings: [
    { text: '销售数量优先', by: 'sellNum', column: 'sell_num' },
    { text: '销售金额优先', by: 'sellTotalCost', column: 'sell_total_cost' },
    { text: '毛利优先', by: 'grossProfit', column: 'gross_profit' },
    { text: '毛利率优先', by: 'grossProfitRate', column: 'gross_profit_rate' },
    { text: '退货数优先', by: 'returnNum', column: 'return_num' },
  ],
  dayFigures: figuresWith(amount => amount),
  figures: figuresWith(formatAmount),
}
