import type { Fact } from '@/components/facts'
import type { Amount } from '@/records/money'
import type { Id, Sparse } from '@/records/reply'
import type { WholeSaleRecord } from '@/records/sales'
import { sameId } from '@/utils/common/ids'

const yuan = (amount: Amount | null | undefined) => amount || amount === 0 ? `￥${amount}` : '--'

export const settleFact = (status: Id | null | undefined): Fact => sameId(status, 1)
  ? { label: '结算状态：', text: '未结清', tone: 'text-warning' }
  : { label: '结算状态：', text: '已结清', tone: 'text-success' }

export const saleFacts = (sale: Sparse<WholeSaleRecord>): Fact[] => [
  { label: '销售渠道：', text: sale.sellChannelName },
  settleFact(sale.collectionStatus),
  { label: '销售金额：', text: yuan(sale.sellAmount), tone: 'text-danger' },
  { label: '额外成本：', text: yuan(sale.otherAmount) },
  { label: '出库时间：', text: sale.sellTime || '--' },
  { label: '销售人：', text: sale.createBy || '--' },
  { label: '出库备注：', text: sale.remark || '--' },
]

export const parentFact = ({ sellParentNo }: Sparse<Pick<WholeSaleRecord, 'sellParentNo'>>): Fact => ({ label: '父单号：', text: sellParentNo || '--' })

export const returnFacts = (sale?: Sparse<WholeSaleRecord>): Fact[] => [
  { label: '退给顾客金额：', text: yuan(sale?.refundAmount), tone: 'text-danger' },
  { label: '退账金额：', text: yuan(sale?.billAmount), tone: 'text-danger' },
  { label: '退货时间：', text: sale?.returnTime },
]
