import type { Fact } from '@/components/facts'
import type { Amount } from '@/records/money'
import type { SaleRecord } from '@/records/sales'

const yuan = (amount: Amount | null | undefined) => amount || amount === 0 ? `￥${amount}` : '--'

export const settleFact = (status: number | null | undefined): Fact => Number(status) === 1
  ? { label: '结算状态：', text: '未结清', tone: 'text-warning' }
  : { label: '结算状态：', text: '已结清', tone: 'text-success' }

export const saleFacts = (sale: Omit<SaleRecord, 'sellId' | 'machineId' | 'sellType' | 'createTime'>): Fact[] => [
  { label: '销售渠道：', text: sale.sellChannelName },
  settleFact(sale.collectionStatus),
  { label: '销售金额：', text: yuan(sale.sellAmount), tone: 'text-danger' },
  { label: '额外成本：', text: yuan(sale.otherAmount) },
  { label: '出库时间：', text: sale.sellTime },
  { label: '销售人：', text: sale.createBy },
  { label: '出库备注：', text: sale.remark || '--' },
]

export const parentFact = ({ sellParentNo }: Pick<SaleRecord, 'sellParentNo'>): Fact => ({ label: '父单号：', text: sellParentNo || '--' })

export const returnFacts = (sale?: SaleRecord): Fact[] => [
  { label: '退给顾客金额：', text: yuan(sale?.refundAmount), tone: 'text-danger' },
  { label: '退账金额：', text: yuan(sale?.billAmount), tone: 'text-danger' },
  { label: '退货时间：', text: sale?.returnTime },
]
