import type { Amount } from './money'
import type { Id, Sparse } from './reply'

/** Money that came in or went out. */
export type BookkeepingEntry = Sparse<{
  flowId: Id
  /** 1 sale, 2 purchase, or something else. */
  reType: Id
  accountsTypeName: string
  /** "新机" or "二手". */
  machineTypeName: string
  /** Of its machine, once it has one. */
  productName: string
  remark: string
  accountsAmount: Amount
}, 'flowId' | 'reType' | 'accountsTypeName' | 'accountsAmount'>

export type BookkeepingDay = Sparse<{
  date: string
  week: string
  expendAmount: Amount
  incomeAmount: Amount
  machineDataList: BookkeepingEntry[]
}>
