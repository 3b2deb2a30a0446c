import type { SharedTables, StoreTables } from '../table'
import type { Id } from '@/records/reply'
import { table } from '../table'

declare module '../table' {
  interface SharedTables {
    /** The last code that each number got. */
    smsCodes: Table<{ phone: string, code: string }>
    /** Companies that would like an account. */
    applications: Table<{ id: Id, companyName: string, mobile: string }>
  }

  interface StoreTables {
    /** Pictures that nobody has read yet. */
    captchas: Table<{ uuid: string, text: string }>
  }
}

export const both = (): Partial<SharedTables> => ({ smsCodes: table('phone', []), applications: table('id', []) })
export const store = (): Partial<StoreTables> => ({ captchas: table('uuid', []) })
