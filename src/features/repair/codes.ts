import type { CustomerSource } from '@/records/repair'
import type { Id } from '@/records/reply'
import { sameId } from '@/utils/common/ids'

export interface Code {
  code: number
  name: string
  tone: 'bg-company' | 'bg-success' | 'bg-warning' | 'bg-danger'
}

/** How far a repair is. */
export const RepairStatus: Code[] = ['检测中', '待客户回复', '等待配件', '不同意维修', '维修中', '维修完成']
  .map((name, at) => ({ code: at + 1, name, tone: 'bg-company' }))

/** Where the customer's machine is. */
export const StayMachineStatus: Code[] = [
  { code: 1, name: '即修', tone: 'bg-success' },
  { code: 2, name: '未取机', tone: 'bg-danger' },
  { code: 3, name: '已取机', tone: 'bg-success' },
]

export const RepairPayStatus: Code[] = [
  { code: 1, name: '待收款', tone: 'bg-warning' },
  { code: 2, name: '已结算', tone: 'bg-success' },
]

/** As a new order asks for it: repaired at once, or left with the store. */
export const custodyChoices = [{ code: 1, name: '即修' }, { code: 2, name: '留机' }]

const sources: CustomerSource[] = ['线下', '私域', '高德', '抖音', '美团'].map((name, at) => ({ code: at + 1, name }))

const find = <Entry extends { code: number }>(codes: readonly Entry[], code: Id | null | undefined) => codes.find(entry => sameId(entry.code, code))

export const codeName = (codes: readonly { code: number, name: string }[], code: Id | null | undefined) => find(codes, code)?.name

/** A code that the table lacks is told as such. */
export const badgeOf = (codes: readonly Code[], code: Id | null | undefined) => find(codes, code) ?? { name: '状态未知', tone: 'bg-gray-400' }

/** The customer has paid. */
export const isSettled = ({ payStatus }: { payStatus?: Id }) => sameId(payStatus, 2)

export const sourceName = (code: Id | null | undefined) => codeName(sources, code) ?? '来源未知'
