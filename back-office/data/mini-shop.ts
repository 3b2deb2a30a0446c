import type { CompanyTables } from '../table'
import type { ShopProfile } from '@/records/quality'
import type { Id } from '@/records/reply'
import { table } from '../table'

declare module '../table' {
  interface CompanyTables {
    /** The mini-shops that companies have set up. */
    miniShops: Table<ShopProfile & { tenantId: Id }>
  }
}

export function company(): Partial<CompanyTables> {
  return {
    miniShops: table('tenantId', [
      { tenantId: 1, storeName: '鹏城数码优选' },
      { tenantId: 2, storeName: '小陈二手机行' },
    ]),
  }
}
