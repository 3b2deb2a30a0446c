import type { CompanyMachineRecord } from './company-stock'
import type { PlatformType } from '@/records/co-selling'
import type { Amount } from '@/records/money'
import type { AfterSalesStatus, OrderType } from '@/records/orders'
import type { Id } from '@/records/reply'
import { holdsId, sameId } from '@/utils/common/ids'
import { MachineStatusFilter } from '@/utils/common/machine-status'
import { paipaiShop } from './channels'

/** A machine that was sold on a platform: what its listing and its order have in common. */
export interface OrderSample {
  machineId: Id
  platType: PlatformType
  orderStatus: number
  /** How long ago it was paid for. */
  days: number
  /** By courier, unless it says otherwise. */
  orderType?: OrderType
  /** With a machine that the platform can't tell. */
  isTwo?: boolean
  cancelReason?: string
  /** Cancelled too late. */
  shipped?: boolean
  noWaybill?: boolean
  /** It came back: how far that is, why, and with how many photos. */
  back?: { state: AfterSalesStatus, reason?: string, photos?: number }
  payoutId?: Id
}

type Kind = Omit<OrderSample, 'machineId' | 'platType'> & Partial<Pick<OrderSample, 'platType'>>

/** Their machines are still in stock. */
const toBeSent: Kind[] = [
  { orderStatus: 1, days: 0, platType: 5 },
  { orderStatus: 1, days: 0, platType: 3, isTwo: true },
  ...Array.from({ length: 9 }, (_, at) => ({ orderStatus: 1, days: Math.floor(at / 4) })),
  { orderType: 2, orderStatus: 1, days: 0, platType: 2 },
  { orderType: 2, orderStatus: 2, days: 0, platType: 1 },
  { orderType: 2, orderStatus: 3, days: 0, platType: 2 },
]

const gone: Kind[] = [
  // Sold to somebody else all the same.
  { orderStatus: 1, days: 1, platType: 3 },
  { orderType: 2, orderStatus: 6, days: 2, platType: 2 },
  { orderStatus: 2, days: 1, platType: 4 },
  { orderStatus: 2, days: 1, platType: 3 },
  { orderStatus: 2, days: 2, platType: 5, noWaybill: true },
  { orderType: 2, orderStatus: 4, days: 0, platType: 1 },
  { orderType: 2, orderStatus: 6, days: 3, platType: 1 },
  { orderStatus: 4, days: 4, platType: 5, shipped: true, cancelReason: '买家拒收，快递退回' },
  ...[4, 5, 6].map(days => ({ orderStatus: 3, days })),
  { orderStatus: 3, days: 7, back: { state: 1 } },
  { orderStatus: 3, days: 7, back: { state: 4, reason: '屏幕有一条细划痕，与描述的99新不符，协商后退货', photos: 3 } },
  { orderStatus: 3, days: 8, back: { state: 4 } },
  { orderStatus: 3, days: 9, back: { state: 5, reason: '七天无理由退货' } },
  { orderStatus: 3, days: 10, back: { state: 6, reason: '电池健康度低于描述', photos: 1 } },
  ...Array.from({ length: 11 }, (_, at) => ({ orderStatus: 3, days: 11 + at, payoutId: 33 })),
  { orderStatus: 3, days: 40, payoutId: 32 },
  { orderStatus: 3, days: 47, payoutId: 31 },
  { orderStatus: 3, days: 48, payoutId: 31 },
]

/** Their machines are on sale again. */
const cancelled: Kind[] = [
  { orderStatus: 4, days: 2, platType: 3, cancelReason: '买家不想要了' },
  { orderStatus: 4, days: 3, platType: 4 },
  { orderType: 2, orderStatus: 7, days: 1, platType: 2, cancelReason: '超时未接单' },
]

const turns = [5, 3, 4, 2, 5, 1, 3] as const

function orders(machines: { inStock: Id[], sold: Id[], onSale: Id[] }): OrderSample[] {
  return ([[toBeSent, machines.inStock], [gone, machines.sold], [cancelled, machines.onSale]] as const)
    .flatMap(([kinds, ids]) => kinds.map((kind, at) => ({ platType: turns[at % turns.length], ...kind, machineId: ids[at] })))
}

export const storeOrders = orders({
  inStock: [41, 42, 43, 44, 45, 46, 47, 51, 9, 10, 14, 48, 50, 52],
  sold: [53, 55, 54, 56, 57, 58, 59, ...Array.from({ length: 23 }, (_, at) => 301 + at)],
  onSale: [19, 20, 21],
})

/** A company's phones that can be listed, beside the few that other samples use, and those that it has sold. */
export function companyPhones<Machine extends CompanyMachineRecord>(machines: Machine[]) {
  const phones = machines.filter(({ tenantId, categoryId }) => sameId(tenantId, 1) && sameId(categoryId, 1))
  return {
    inStock: phones.filter(({ orderId, status, productId }) => Number(orderId) > 9016 && productId && holdsId(MachineStatusFilter.map(({ status }) => status), status)),
    sold: phones.filter(({ status }) => status === 620),
  }
}

export function companyOrders(machines: CompanyMachineRecord[]) {
  const { inStock, sold } = companyPhones(machines)
  const ids = (phones: CompanyMachineRecord[]) => phones.map(({ orderId }) => orderId)
  return orders({ inStock: ids(inStock.slice(19)), sold: ids(sold), onSale: ids(inStock) })
}

/** What Paipai keeps of a price. */
export const paipaiFee = (price: Amount, brandName: string) => Math.round(Number(price) * (brandName === '苹果' ? 4 : 5)) / 100

/** What the company's own Paipai shop has sold: phones that were bought and sold at the same time as others. */
export const paipaiSales = (machines: CompanyMachineRecord[]) => companyPhones(machines).sold.slice(0, 24).map((machine, at): CompanyMachineRecord => ({
  ...machine,
  orderId: 9501 + at,
  machineNo: `${machine.machineNo.slice(0, -4)}${9501 + at}`,
  imeiNoFirst: `868${500600700800 + at * 6917029}`,
  sellChannelId: paipaiShop.channelId,
  sellFee: paipaiFee(machine.sellOrderAmount, machine.brandName ?? ''),
  collectionStatus: '1',
  sellPlatParentOrderId: `PP${6600210 + at * 43}`,
}))
