/*
 * Lists sample machines in two Ele shops of company 1. store() picks machines from the shared
 * stock by category, state and position, pairs each with a shop and a product status, and turns
 * the pairs into goods that refer to the machine by id only.
 */
import type { StoreTables } from '../table'
import type { MachineRecord } from './stock'
import type { EleGoodsStatus, EleShop } from '@/records/ele'
import type { Id } from '@/records/reply'
import { ago } from '../sample-time'
import { table } from '../table'
import { sampleDeletedMachines, sampleMachines } from './stock'

/** What is computed of it stands in no table: the machine, and what is left of the price. */
export interface EleGoodsRecord {
  id: Id
  tenantId: Id
  shopId: Id
  machineId: Id
  productStatus: EleGoodsStatus
  price: number
  listingTime: string
  delistingTime?: string
  soldTime?: string
}

declare module '../table' {
  interface StoreTables {
    eleShops: Table<EleShop & { tenantId: Id }>
    eleGoods: Table<EleGoodsRecord>
  }
}

type Sample = [machine: MachineRecord, shopId: Id, productStatus: EleGoodsStatus]

export function store(): Partial<StoreTables> {
  const machines = sampleMachines()
  // Used phones in stock; those without a fineness are left out.
  const phones = machines.filter(({ categoryName, machineStatus, fineness }) => categoryName === '手机' && machineStatus === 2 && fineness)
  const sold = machines.filter(({ machineStatus }) => machineStatus === 3)
  // The slices don't overlap, so no machine is listed twice. Goods ids follow this order. sold[1]
  // and the first deleted machine must exist, or reading machineId below throws.
  const samples = [
    ...phones.slice(3, 17).map((machine): Sample => [machine, 31, '1']),
    ...phones.slice(17, 19).map((machine): Sample => [machine, 31, '3']),
    // The store sold one of them itself, and deleted the other.
    ...[sold[1], sampleDeletedMachines()[0]].map((machine): Sample => [machine, 31, '1']),
    ...sold.slice(2, 5).map((machine): Sample => [machine, 31, '2']),
    ...phones.slice(19, 22).map((machine): Sample => [machine, 32, '1']),
  ]
  // Prices are 8 percent above retail, or above the purchase amount where retail is empty: 2000
  // becomes 2160. Listing passes at least 3 to ago, delisting and sale at most 2, which keeps the
  // listing earliest.
  return {
    eleShops: table('id', [
      { id: 31, tenantId: 1, shopName: '天河店', eleShopName: '志强二手手机（天河店）', eleBaiduShopId: '1138204576' },
      { id: 32, tenantId: 1, shopName: '', eleShopName: '志强数码（番禺店）', eleBaiduShopId: '1140956213' },
    ]),
    eleGoods: table('id', samples.map(([machine, shopId, productStatus], at) => ({
      id: at + 1,
      tenantId: 1,
      shopId,
      machineId: machine.machineId,
      productStatus,
      price: Math.round(Number(machine.retailAmount || machine.purchaseAmount) * 1.08),
      listingTime: ago(at % 9 + 3, at * 7),
      ...productStatus === '3' && { delistingTime: ago(1, at * 7) },
      ...productStatus === '2' && { soldTime: ago(at % 3, at * 7) },
    }))),
  }
}
