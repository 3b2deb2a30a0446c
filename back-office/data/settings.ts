import type { SharedTables } from '../table'
import type { Id } from '@/records/reply'
import type { UserSetting } from '@/records/settings'
import { table } from '../table'

declare module '../table' {
  interface SharedTables {
    /** Of those who have changed something. */
    settings: Table<UserSetting & { userId: Id }>
  }
}

export function both(): Partial<SharedTables> {
  return { settings: table('userId', []) }
}
