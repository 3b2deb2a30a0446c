import type { Amount } from '@/records/money'
import { fenToYuan, isHidden, yuanToFen } from '@/utils/common/amounts'

/** What a price on 饿了么 brings: 5 % and 6 yuan stay there. Who may not see the cost doesn't see the profit. */
export function eleEstimateOf(price: Amount, totalCost: Amount) {
  const costPrice = fenToYuan(yuanToFen(price, 'number') * 95 / 100 - 600)
  const profit = isHidden(totalCost) ? totalCost : fenToYuan(yuanToFen(costPrice, 'number') - yuanToFen(totalCost, 'number'))
  return { costPrice, profit }
}
