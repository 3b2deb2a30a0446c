import type { StoreTables } from '../table'
import type { Id } from '@/records/reply'
import dayjs from 'dayjs'
import { table } from '../table'

/** An amount that came in or went out. */
interface BookkeepingEntry {
  flowId: Id
  tenantId: Id
  /** 1 sale, 2 purchase. */
  reType: 1 | 2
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
  const createTime = dayjs().format('YYYY-MM-DD HH:mm:ss')
  return {
    bookkeeping: table('flowId', [
      { flowId: 1, tenantId: 1, reType: 2, accountsAmount: 1850, remark: '收一台苹果12，型号待补', createTime, machineId: '' },
      { flowId: 2, tenantId: 1, reType: 1, accountsAmount: 2560, remark: '老客户拿走一台', createTime, machineId: '' },
    ]),
  }
}
