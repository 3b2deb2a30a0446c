import type { StoreTables } from '../table'
import type { Id } from '@/records/reply'
import type { XianyuStore } from '@/records/xianyu'
import { table } from '../table'

declare module '../table' {
  interface StoreTables {
    /** The Xianyu shops that stores have linked. */
    xianyuStores: Table<XianyuStore & { tenantId: Id }>
  }
}

export function store(): Partial<StoreTables> {
  return { xianyuStores: table('xyStroreId', [{ xyStroreId: 1, tenantId: 1, xyUserName: '华强二手优品' }]) }
}
