import type { StoreTables } from '../table'
import type { Id } from '@/records/reply'
import { table } from '../table'

declare module '../table' {
  interface StoreTables {
    /** The shops that stores have opened on the marketplace. */
    marketplaceShops: Table<{ tenantId: Id, shopName: string }>
  }
}

export function store(): Partial<StoreTables> {
  return { marketplaceShops: table('tenantId', [{ tenantId: 1, shopName: '华强手机店' }]) }
}
