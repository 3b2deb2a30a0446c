import type { Amount } from './money'
import type { Id } from './reply'

/** Money that came in or went out. */
export interface BookkeepingEntry {
  flowId: Id
  /** 1 sale, 2 purchase, or something else. */
  reType: number
  accountsTypeName: string
  /** "新机" or "二手". */
  machineTypeName: string | null
  /** Of its machine, once it has one. */
  productName: string | null
  remark: string | null
  accountsAmount: Amount
}

export interface BookkeepingDay {
  date: string
  week: string
  expendAmount: Amount
  incomeAmount: Amount
  machineDataList: BookkeepingEntry[]
}
