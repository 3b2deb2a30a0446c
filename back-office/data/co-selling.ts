import type { CompanyTables, SharedTables, StoreTables } from '../table'
import type { Id } from '@/records/reply'
import { table } from '../table'

declare module '../table' {
  interface SharedTables {
    /** Which outside platforms a tenant sells on. `openStep` is what its registration still lacks: 1 the deposit, 2 the contract. */
    coSelling: Table<{ tenantId: Id, platType: number[], platTypeNameStr: string, newOrders: number, openStep?: 1 | 2 }>
    /** The machines on those platforms: 4 under review, 1 on sale, 5 ordered, 2 sold, 3 withdrawn, 7 rejected. */
    listings: Table<{ id: Id, tenantId: Id, machineId: Id, productStatus: number }>
  }
}

export function both(): Partial<SharedTables> {
  return {
    coSelling: table('tenantId', [
      { tenantId: 1, platType: [1, 2, 3, 4, 5], platTypeNameStr: '饿了么、美团、拍拍寄卖、鱼市、零售', newOrders: 2 },
      { tenantId: 2, platType: [], platTypeNameStr: '', newOrders: 0, openStep: 1 },
      { tenantId: 3, platType: [], platTypeNameStr: '', newOrders: 0, openStep: 2 },
    ]),
  }
}

export function store(): Partial<StoreTables> {
  return {
    listings: table('id', [
      { id: 1, tenantId: 1, machineId: 2, productStatus: 1 },
      { id: 2, tenantId: 1, machineId: 3, productStatus: 5 },
      { id: 3, tenantId: 1, machineId: 5, productStatus: 4 },
    ]),
  }
}

/** A company's machines stand in them by their `orderId`. */
export function company(): Partial<CompanyTables> {
  return {
    listings: table('id', [
      { id: 1, tenantId: 1, machineId: 9001, productStatus: 1 },
      { id: 2, tenantId: 1, machineId: 9005, productStatus: 5 },
      { id: 3, tenantId: 1, machineId: 9023, productStatus: 7 },
    ]),
  }
}
