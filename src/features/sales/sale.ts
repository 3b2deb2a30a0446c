import type { Rule } from '@/framework'
import type { OutboundRequest } from '@/records/sales'
import dayjs from 'dayjs'
import { StoreApi } from '@/service/store-request'
import { amountPattern } from '@/utils/common/patterns'

/** What every sale says, whatever is sold. */
export type SaleTerms = Pick<OutboundRequest, 'paymentStatus' | 'sellChannelId' | 'sellChannelIdStr' | 'outboundDate'> & { remark: string }

export interface MachineSale extends SaleTerms {
  sellAmount: string
  otherAmount: string
}

export const saleTime = () => dayjs().format('YYYY-MM-DD HH:mm:ss')

export const newSaleTerms = (): SaleTerms => ({ paymentStatus: '2', sellChannelId: '', sellChannelIdStr: '', outboundDate: saleTime(), remark: '' })

/** The user may have chosen a channel before the reply comes. */
export async function fillDefaultChannel(terms: SaleTerms) {
  const { data } = await StoreApi.getListFirst({ channelType: '1' })
  if (data && !terms.sellChannelId)
    Object.assign(terms, { sellChannelId: data.id, sellChannelIdStr: data.channelName })
}

export const saleRules: Rule<MachineSale>[] = [
  [sale => amountPattern.test(sale.sellAmount), '请输入正确的销售金额'],
  [sale => Number(sale.sellAmount) <= 1_000_000, '销售金额不能大于100万'],
  [sale => !sale.otherAmount || amountPattern.test(sale.otherAmount), '请输入正确的其他金额'],
  [sale => Number(sale.otherAmount) <= 1_000_000, '其他金额不能大于100万'],
]
