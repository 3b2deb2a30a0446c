import type { Rule } from '@/framework'
import type { ApiReply, Id } from '@/records/reply'
import type { OutboundRequest } from '@/records/sales'
import type { StoreMachine } from '@/records/stock'
import { amountPattern } from '@/utils/common/patterns'
import { now } from '@/utils/common/times'

/** A machine as a sale names it. */
export type SoldMachine = Pick<StoreMachine, 'machineId' | 'productName'> & Partial<Pick<StoreMachine, 'imeiNoFirst' | 'shopId'>>

/** How a screen sells machines. */
export interface SaleOptions {
  /** What the amount begins with. */
  amount?: string
  /** The bookkeeping entry that the sale belongs to. */
  flowId?: Id
  /** What takes the place of this screen; unless given, the result opens above it. */
  replaceBy?: 'result' | 'records'
  /** The host's lines bear their amounts themselves. What else was said stays while the drawer is closed. */
  basket?: boolean
  /** Begins with the first customer of all, whether it is the default or not. */
  firstCustomer?: boolean
  /** Answers the number of the sale. */
  save?: (sale: OutboundRequest) => Promise<ApiReply<string | null>>
}

/** Such as "iPhone 13×2、iPhone 14". */
export function modelsOf(machines: readonly { productName?: string | null }[]) {
  const counts = new Map<string, number>()
  for (const { productName } of machines) {
    if (productName)
      counts.set(productName, (counts.get(productName) ?? 0) + 1)
  }
  return [...counts].map(([name, count]) => count > 1 ? `${name}×${count}` : name).join('、')
}

/** What every sale says, whatever is sold. */
export type SaleTerms = Pick<OutboundRequest, 'paymentStatus' | 'sellChannelId' | 'sellChannelIdStr' | 'outboundDate'> & { remark: string }

export interface MachineSale extends SaleTerms {
  sellAmount: string
  otherAmount: string
}

export const newSaleTerms = (): SaleTerms => ({ paymentStatus: '2', sellChannelId: '', sellChannelIdStr: '', outboundDate: now(), remark: '' })

export const basketSaleRules: Rule<SaleTerms>[] = [[sale => sale.sellChannelId, '请选择销售渠道', 'sellChannelId']]

export const saleRules: Rule<MachineSale>[] = [
  [sale => amountPattern.test(sale.sellAmount), '请输入正确的销售金额', 'sellAmount'],
  [sale => Number(sale.sellAmount) <= 1_000_000, '销售金额不能大于100万', 'sellAmount'],
  [sale => !sale.otherAmount || amountPattern.test(sale.otherAmount), '请输入正确的其他金额', 'otherAmount'],
  [sale => Number(sale.otherAmount) <= 1_000_000, '其他金额不能大于100万', 'otherAmount'],
]
