import type { SharedTables } from '../table'
import type { Id } from '@/records/reply'
import { table } from '../table'

declare module '../table' {
  interface SharedTables {
    /** Which outside platforms a tenant sells on. */
    coSelling: Table<{ tenantId: Id, platType: number[], platTypeNameStr: string, newOrders: number }>
  }
}

export function both(): Partial<SharedTables> {
  return {
    coSelling: table('tenantId', [
      { tenantId: 1, platType: [1, 2, 3, 4, 5], platTypeNameStr: '饿了么、美团、拍拍寄卖、鱼市、零售', newOrders: 2 },
    ]),
  }
}
