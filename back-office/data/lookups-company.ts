import type { CompanyTables } from '../table'
import type { Id } from '@/records/reply'
import { table } from '../table'

declare module '../table' {
  interface CompanyTables {
    /** What a company has left for paid lookups. */
    points: Table<{ tenantId: Id, score: number }>
  }
}

export function company(): Partial<CompanyTables> {
  return { points: table('tenantId', [1, 2, 3, 4].map(tenantId => ({ tenantId, score: 26 }))) }
}
