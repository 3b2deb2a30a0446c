/*
 * Adds two shared tables, for planned maintenance and for users' feedback; `both` creates them
 * empty, keyed by `id`, so neither has a sample row.
 */
import type { SharedTables } from '../table'
import type { MaintenanceNotice } from '@/records/notices'
import type { Id } from '@/records/reply'
import { table } from '../table'

declare module '../table' {
  interface SharedTables {
    /** Planned ones. */
    maintenance: Table<MaintenanceNotice & { id: Id }>
    /** What users report and wish for. */
    feedback: Table<{ id: Id, demandDescribe: string }>
  }
}

export const both = (): Partial<SharedTables> => ({ maintenance: table('id', []), feedback: table('id', []) })
