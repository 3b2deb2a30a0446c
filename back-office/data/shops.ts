import type { StoreTables } from '../table'
import type { Id } from '@/records/reply'
import type { BranchShop } from '@/records/shops'
import { table } from '../table'

declare module '../table' {
  interface StoreTables {
    shops: Table<Pick<BranchShop, 'id' | 'shopName'> & { tenantId: Id }>
  }
}

/** The last one has just been opened: nobody works there, and nothing is in stock. */
export const branchNames = ['华强北总店', '龙华分店', '宝安分店']

export function store(): Partial<StoreTables> {
  return {
    shops: table('id', [
      ...branchNames.map((shopName, at) => ({ id: at + 1, tenantId: 1, shopName })),
      { id: 4, tenantId: 2, shopName: '总店' },
    ]),
  }
}
