import type { StoreTables } from '../table'
import type { Id } from '@/records/reply'
import dayjs from 'dayjs'
import { table } from '../table'

/** An amount that came in or went out. */
interface BookkeepingEntry {
  flowId: Id
  tenantId: Id
  /** 1 sale, 2 purchase, 4 other costs. */
  reType: 1 | 2 | 4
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
  const at = (days: number) => dayjs().subtract(days, 'day').format('YYYY-MM-DD HH:mm:ss')
  const entries: Omit<BookkeepingEntry, 'flowId' | 'tenantId'>[] = [
    { reType: 2, accountsAmount: 1850, remark: '收一台苹果12，型号待补', createTime: at(0), machineId: '' },
    { reType: 1, accountsAmount: 2560, remark: '老客户拿走一台', createTime: at(0), machineId: '' },
    { reType: 4, accountsAmount: 68.5, remark: '快递费', createTime: at(0), machineId: '' },
    { reType: 2, accountsAmount: 2180, remark: '', createTime: at(1), machineId: 1 },
    { reType: 2, accountsAmount: 5050, remark: '', createTime: at(1), machineId: 41 },
    { reType: 1, accountsAmount: 2441, remark: '', createTime: at(32), machineId: 53 },
  ]
  return { bookkeeping: table('flowId', entries.map((entry, place) => ({ flowId: place + 1, tenantId: 1, ...entry }))) }
}
