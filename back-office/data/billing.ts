/*
 * Gives the store of tenant 1 a few bookkeeping entries, some tied to a machine and some still
 * without one.
 */
import type { StoreTables } from '../table'
import type { Id } from '@/records/reply'
import { ago } from '../sample-time'
import { table } from '../table'

/** An amount that came in or went out. */
interface BookkeepingEntry {
  flowId: Id
  tenantId: Id
  /** 1 sale, 2 purchase, 4 other costs. */
  reType: 1 | 2 | 4
  /**
   * Positive in the sample rows whichever way the money went; the direction has to be read from
   * `reType`.
   */
  accountsAmount: number
  remark: string
  createTime: string
  /** Empty while the entry lacks its machine. */
  machineId: Id
}

declare module '../table' {
  interface StoreTables {
    bookkeeping: Table<BookkeepingEntry>
  }
}

export function store(): Partial<StoreTables> {
  // The type leaves out `flowId` and `tenantId`, which are added below for all entries alike.
  const entries: Omit<BookkeepingEntry, 'flowId' | 'tenantId'>[] = [
    { reType: 2, accountsAmount: 1850, remark: '收一台苹果12，型号待补', createTime: ago(0), machineId: '' },
    { reType: 1, accountsAmount: 2560, remark: '老客户拿走一台', createTime: ago(0), machineId: '' },
    { reType: 4, accountsAmount: 68.5, remark: '快递费', createTime: ago(0), machineId: '' },
    { reType: 2, accountsAmount: 4150, remark: '', createTime: ago(1), machineId: 4 },
    { reType: 2, accountsAmount: 8650, remark: '', createTime: ago(1), machineId: 42 },
    { reType: 1, accountsAmount: 5763, remark: '', createTime: ago(33), machineId: 315 },
  ]
  // The position gives the id, starting at 1, so an entry put in the middle moves the ids of those
  // after it: the shipping costs are 3 only because they stand third.
  return { bookkeeping: table('flowId', entries.map((entry, place) => ({ flowId: place + 1, tenantId: 1, ...entry }))) }
}
