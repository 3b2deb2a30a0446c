import type { SharedTables } from '../table'
import type { Id } from '@/records/reply'
import { table } from '../table'

declare module '../table' {
  interface SharedTables {
    /** The shops that dealers have opened on the marketplace. */
    marketplaceShops: Table<{ tenantId: Id, shopName: string }>
  }
}

export function store(): Partial<SharedTables> {
  return { marketplaceShops: table('tenantId', [{ tenantId: 1, shopName: '华强手机店' }]) }
}

export function company(): Partial<SharedTables> {
  return { marketplaceShops: table('tenantId', [{ tenantId: 2, shopName: '小陈二手机行' }]) }
}
