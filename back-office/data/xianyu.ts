/*
 * Makes the sample shops, goods and orders for Xianyu, once for stores and once for companies, and
 * holds the rules for states and times that they follow. Machines of both sides are first brought
 * to one shape by storeSays or companySays, and from then on share the same path. sampleGoods
 * sends each through newGoods, which fills in the listing form, and then adds ids, state and
 * times, with an order where the sample asks for one. `stages` and `timeOf` say which times belong
 * to which state.
 */
import type { CompanyTables, SharedTables, StoreTables } from '../table'
import type { CompanyMachineRecord } from './company-stock'
import type { MachineRecord } from './stock'
import type { Amount } from '@/records/money'
import type { Id } from '@/records/reply'
import type { WholeXianyuStore, XianyuAfterSalesCode, XianyuGoods, XianyuGoodsDetail, XianyuGoodsStatus, XianyuListingConfig, XianyuOrder, XianyuOrderStatus } from '@/records/xianyu'
import dayjs from 'dayjs'
import { goodsForm, goodsRequest } from '@/features/xianyu/goods-rules'
import { sameId } from '@/utils/common/ids'
import { ago } from '../sample-time'
import { table } from '../table'
import { companyMachines } from './company-stock'
import { sampleMachines, sampleSoldMachines } from './stock'
import { matchOf, propertyGroups } from './xianyu-catalogue'

type GoodsTime = 'listingTime' | 'soldTime' | 'delistingTime' | 'delTime' | 'refundTime'

/** Companies' shops are kept as stores' are. */
export type XianyuStoreRecord = Pick<WholeXianyuStore, 'xyUserName'> & Partial<WholeXianyuStore> & { xyStroreId: Id, tenantId: Id }

/** What the machine says of itself stands in no table. */
export interface XianyuGoodsRecord extends Omit<XianyuGoods, 'id'>, Partial<Record<GoodsTime, string>> {
  id: Id
  tenantId: Id
  /** A company's machine has its `orderId` here. */
  machineId: Id
  /**
   * As `timeOf` has it: 1 draft, 2 listed, 3 sold, 4 taken off, 5 deleted, 6 refunded.
   */
  productStatus: XianyuGoodsStatus
  /** Why it was deleted. */
  remark?: string
  /** Without one of their own, goods are sent from the shop's. */
  senderAddress?: string
}

/**
 * The steps that `stages` puts in order; each is also the name of a field of the order.
 */
type Times = 'orderTime' | 'payTime' | 'deliveryTime' | 'confirmTime' | 'cancelTime' | 'refundApplicationTime' | 'handleTime' | 'returnTime' | 'refundTime'

export interface XianyuOrderRecord extends Pick<XianyuOrder, 'xyOrderId' | Times | 'xyOrderNo' | 'cancelReason' | 'logisticsCompany' | 'logisticsNo' | 'receivingName' | 'receivingPhone' | 'receivingAddress' | 'buyerNickName'> {
  tenantId: Id
  /**
   * The `id` of the goods, not their machineId.
   */
  goodsId: Id
  xyStroreId: Id
  /**
   * Ordinary states and after-sales cases share this one field. `stages` needs an entry for each
   * code, since lastChange looks its times up there.
   */
  orderStatus: XianyuOrderStatus | XianyuAfterSalesCode
}

declare module '../table' {
  // Both store() and company() below fill these, which is why a shop and its goods have the same
  // shape on either side.
  interface SharedTables {
    /** Linked to Xianyu, or still to be. */
    xianyuStores: Table<XianyuStoreRecord>
    xianyuGoods: Table<XianyuGoodsRecord>
    xianyuOrders: Table<XianyuOrderRecord>
    /** What each dealer ends descriptions with. */
    xianyuDescriptions: Table<{ tenantId: Id, descValue: string }>
  }
  interface CompanyTables {
    xianyuConfig: Table<XianyuListingConfig & { tenantId: Id }>
  }
}

/** Every dealer has one from the start. */
export const unlinkedShop = { xyUserName: '', xyUserNick: '', xyUserIdentity: '', authorizeTime: '', authorizeExpires: '', expireTime: '' }

/** For half a year from then. */
export function authorisation(from = dayjs()) {
  // dayjs leaves `from` as it is and returns a new date. Where the sixth month is too short, its
  // last day is taken: 31 August gives 28 or 29 February.
  const authorizeExpires = from.add(6, 'month').format('YYYY-MM-DD HH:mm:ss')
  return { authorizeTime: from.format('YYYY-MM-DD HH:mm:ss'), authorizeExpires, expireTime: authorizeExpires }
}

/** What a machine says of itself. */
export const storeSays = (machine: MachineRecord): XianyuGoodsDetail => ({
  machineId: machine.machineId,
  erpBrandId: machine.brandId,
  erpBrandName: machine.brandName,
  erpProductId: machine.productId,
  erpProductName: machine.productName,
  erpMemory: machine.memory,
  erpColor: machine.color,
  erpFineness: machine.fineness,
  erpBuyChannel: machine.buyChannel,
  erpBatteryHealth: machine.batteryHealth,
  erpGuarantee: machine.guarantee,
  imei: machine.imeiNoFirst,
  images: machine.imageList.filter(({ type }) => type !== 'video').map(({ url }) => url),
  priceAmount: machine.retailAmount,
})

/**
 * The counterpart of storeSays for companies. `orderId` is given twice: as machineId, so that
 * goods find their machine by the same field on both sides, and under its own name. Pictures are
 * taken as they are, whereas storeSays has to leave out videos.
 */
export const companySays = (machine: CompanyMachineRecord): XianyuGoodsDetail => ({
  machineId: machine.orderId,
  orderId: machine.orderId,
  erpBrandId: machine.brandId,
  erpBrandName: machine.brandName,
  erpProductId: machine.productId,
  erpProductName: machine.productName,
  erpMemory: machine.pjtMemory,
  erpColor: machine.pjtColor,
  erpFineness: machine.purchaseGoodsLevel,
  erpBuyChannel: machine.pjtVersion,
  erpBatteryHealth: machine.battery_health,
  erpGuarantee: machine.pjtGuarantee,
  erpPjtNet: machine.pjtNet,
  imei: machine.imeiNoFirst,
  images: machine.images,
  priceAmount: machine.retailAmount,
})

/** Samples have a price, also where the machine has none. */
const priced = (says: XianyuGoodsDetail, cost: Amount): XianyuGoodsDetail => ({ ...says, priceAmount: says.priceAmount || Math.round(Number(cost) * 1.15) })

/** Goods as an editor would begin with them. */
export const newGoods = (machine: XianyuGoodsDetail, shopIds: Id[], custom = '') =>
  ({ ...goodsRequest({ ...goodsForm(machine, propertyGroups, matchOf(machine.erpProductId), custom), shopIds }, machine, propertyGroups), id: undefined })

/** When goods came into their state; a draft always was one. */
export const timeOf: Record<XianyuGoodsStatus, GoodsTime | undefined> = { 1: undefined, 2: 'listingTime', 3: 'soldTime', 4: 'delistingTime', 5: 'delTime', 6: 'refundTime' }

/** Goods in another state, since now unless it was earlier. */
export const inState = (productStatus: XianyuGoodsStatus, since = dayjs().format('YYYY-MM-DD HH:mm:ss')) =>
  ({ productStatus, ...timeOf[productStatus] && { [timeOf[productStatus]]: since } })

const buyers: [nick: string, name: string, phone: string, address: string][] = [
  ['爱摄影的小周', '周文博', '13512340001', '浙江省杭州市西湖区文三路478号华星时代广场A座1206'],
  ['tb_江边钓鱼翁', '李建军', '13612340002', '湖北省武汉市江汉区解放大道688号武汉广场32楼'],
  ['晚风拂柳_', '孙晓燕', '13712340003', '四川省成都市武侯区人民南路四段27号商鼎国际2栋1单元901'],
  ['数码捡漏王', '高远', '13812340004', '北京市海淀区中关村大街1号海龙大厦5层5018'],
  ['momo', '吴佳', '13912340005', '上海市浦东新区张杨路500号华润时代广场11层'],
]

/** How each state is reached: what happened, and so many days ago. */
const stages: Record<XianyuOrderRecord['orderStatus'], Times[]> = {
  1: ['orderTime'],
  2: ['orderTime', 'payTime'],
  3: ['orderTime', 'payTime', 'deliveryTime'],
  4: ['orderTime', 'payTime', 'deliveryTime', 'confirmTime'],
  5: ['orderTime', 'cancelTime'],
  7: ['orderTime', 'payTime', 'deliveryTime', 'refundApplicationTime'],
  8: ['orderTime', 'payTime', 'deliveryTime', 'refundApplicationTime', 'handleTime'],
  9: ['orderTime', 'payTime', 'deliveryTime', 'refundApplicationTime', 'handleTime', 'returnTime'],
  11: ['orderTime', 'payTime', 'deliveryTime', 'refundApplicationTime', 'handleTime', 'returnTime', 'refundTime'],
}

/**
 * The time of the last step in the order's stage: deliveryTime for state 3, refundTime for state
 * 11. If that time isn't set the result is '', which byLastChange puts at the end.
 */
const lastChange = (order: XianyuOrderRecord) => order[stages[order.orderStatus].at(-1)!] ?? ''

/** First what something has happened with last. */
export const byLastChange = (one: XianyuOrderRecord, other: XianyuOrderRecord) => lastChange(other).localeCompare(lastChange(one))

/** In which state the goods of an order are. */
export const goodsAfter = (orderStatus: XianyuOrderRecord['orderStatus']): XianyuGoodsStatus => ({ 5: 2, 11: 6 } as const)[orderStatus as 5 | 11] ?? 3

/**
 * The same `at` gives the same buyer and number each time. The buyers repeat after five, so 5 is
 * the first one again, but the order numbers differ: 0 gives 3100245566700088 and 1 gives
 * 3100245574619188.
 */
export function boughtBy(at: number) {
  const [buyerNickName, receivingName, receivingPhone, receivingAddress] = buyers[at % buyers.length]
  return { xyOrderNo: `${3100245566700 + at * 7919}${at % 10}88`, buyerNickName, receivingName, receivingPhone, receivingAddress }
}

interface Sample {
  machine: XianyuGoodsDetail
  /** Of the goods; those that were ordered follow their order unless it is given. */
  state?: XianyuGoodsStatus
  /**
   * Without it the goods get no order at all.
   */
  order?: XianyuOrderRecord['orderStatus']
  /** Since it is in that state. */
  days?: number
  /**
   * Laid over the finished order last, so that a field given as undefined removes a time which the
   * stage had set.
   */
  special?: Partial<XianyuOrderRecord>
  /**
   * The first shop passed to sampleGoods if it isn't given.
   */
  shop?: Id
}

/**
 * At least one sample must have a picture, because goods without any borrow the first pictures
 * found.
 */
function sampleGoods(samples: Sample[], tenantId: Id, firstShop: Id): Pick<SharedTables, 'xianyuGoods' | 'xianyuOrders'> {
  // Filled from within the `map` below, so it is complete only once `goods` has been built.
  const orders: XianyuOrderRecord[] = []
  /** Nothing is sold there without a picture. */
  const somePictures = samples.map(({ machine }) => machine.images!).find(images => images.length)!
  // The default of `state` reads `order`, which therefore has to stand before it in the pattern.
  // Order 11 alone would put the goods in state 6; a sample that gives state 5 as well keeps 5.
  // With neither, the goods are listed (2).
  const goods = samples.map(({ machine, order, state = order ? goodsAfter(order) : 2, days = 0, special, shop = firstShop }, at): XianyuGoodsRecord => {
    // Goods count from 5001 and orders from 8001 by the same place, so the goods 5012 have the
    // order 8012. Order ids have gaps where a sample has no order.
    const id = 5001 + at
    const since = ago(days, 15 + at * 17)
    if (order) {
      // The last step happened `days` ago and each earlier one a day before the next. For order 3
      // with 14 days that means ordered 16, paid 15 and shipped 14 days ago.
      const road = stages[order]
      orders.push({
        xyOrderId: 8001 + at,
        tenantId,
        goodsId: id,
        xyStroreId: shop,
        orderStatus: order,
        ...boughtBy(at),
        ...Object.fromEntries(road.map((time, step) => [time, ago(days + (road.length - 1 - step), 15 + at * 17)])),
        ...road.includes('deliveryTime') && { logisticsCompany: '顺丰速运', logisticsNo: `SF15${60077300 + at * 1373}` },
        ...special,
      })
    }
    // The same way that an editor's goods begin, so the samples follow the rules of the form.
    const request = newGoods(machine, [shop])
    // The order of the spreads matters. `request` brings an undefined id and has to come before
    // the real one. inState comes last, because for listed goods it replaces the listingTime of
    // `days` + 6 with one of `days` + 1. Goods sold 2 days ago keep theirs, from 8 days ago. A
    // draft has neither a number nor a listingTime.
    return {
      ...request,
      images: request.images.length ? request.images : somePictures,
      id,
      tenantId,
      machineId: machine.machineId!,
      xyProductNo: state === 1 ? undefined : `XY${70011220 + at * 97}`,
      listingTime: state === 1 ? undefined : ago(days + 6, 30 + at * 11),
      remark: state === 5 ? order ? '机器已出库' : '商家删除' : undefined,
      ...inState(state, state === 2 ? ago(days + 1, 15 + at * 17) : since),
    }
  })
  return { xianyuGoods: table('id', goods), xianyuOrders: table('xyOrderId', orders) }
}

/**
 * Shipped so long ago that the days change their colour; cases; a refund without anything to send back.
 * Their machines have been sold since, so that those that came back aren't on offer any more.
 */
const ordered: Pick<Sample, 'order' | 'state' | 'days' | 'special'>[] = [
  { order: 3, days: 1 },
  { order: 3, days: 14 },
  { order: 3, days: 20 },
  { order: 3, days: 31 },
  { order: 4, days: 2 },
  { order: 4, days: 12 },
  { order: 7, days: 0 },
  { order: 8, days: 1 },
  { order: 9, days: 1 },
  { order: 11, state: 5, days: 4 },
  { order: 11, state: 5, days: 7, special: { deliveryTime: undefined, handleTime: undefined, returnTime: undefined, logisticsCompany: undefined, logisticsNo: undefined } },
]

/**
 * Serves both as the place of a shop and as the place in a company's listing settings.
 */
const shenzhen = { provinceCode: '440000', provinceName: '广东省', cityCode: '440300', cityName: '深圳市', districtCode: '440304', districtName: '福田区' }

/**
 * The shops show three cases: the first has about five months of authorisation left, the second's
 * ran out about three days ago, and the third, of another tenant, isn't linked.
 */
export function store(): Partial<StoreTables> {
  const offer = (machine: MachineRecord) => priced(storeSays(machine), machine.purchaseAmount)
  const machines = sampleMachines().map(offer)
  // The machines for `ordered`, taken by place, so there must be at least as many as it has
  // entries, which is eleven.
  const sold = sampleSoldMachines().map(machine => offer(machine as MachineRecord))
  // Counts from 1: machine(19) is machines[18]. The numbers below therefore rely on the order of
  // sampleMachines().
  const machine = (id: number) => machines[id - 1]
  return {
    xianyuStores: table('xyStroreId', [
      { xyStroreId: 1, tenantId: 1, xyUserName: '华强二手优品', xyUserNick: '华强手机阿强', xyUserIdentity: '2208867001', ...authorisation(dayjs().subtract(1, 'month')), ...shenzhen },
      { xyStroreId: 2, tenantId: 1, xyUserName: '华强数码闲置', xyUserNick: '阿强的闲置小铺', xyUserIdentity: '2208867002', ...authorisation(dayjs().subtract(6, 'month').subtract(3, 'day')) },
      { xyStroreId: 3, tenantId: 2, ...unlinkedShop },
    ]),
    ...sampleGoods([
      ...[19, 20, 21, 22, 23, 24, 25, 26, 28, 29, 30].map(id => ({ machine: machine(id) })),
      // Of these, co-selling has an order for the first machine only.
      ...[3, 31, 32, 33, 34, 36, 37, 49, 12, 18, 7].map((id, at) => ({ machine: machine(id), order: 2 as const, days: at % 4 })),
      { machine: machine(38), order: 1 },
      { machine: machine(39), order: 5, days: 2, special: { cancelReason: '买家拍错了' } },
      { machine: machine(8), state: 1 },
      { machine: machine(10), state: 1 },
      { machine: machine(13), state: 4, days: 2 },
      { machine: machine(15), state: 4, days: 5 },
      { machine: machine(40), order: 11, days: 1 },
      { machine: machine(5), state: 5, days: 3 },
      { machine: machine(17), shop: 2 },
      ...ordered.map((order, at) => ({ machine: sold[at], ...order })),
    ], 1, 1),
    xianyuDescriptions: table('tenantId', [{ tenantId: 1, descValue: '支持验货宝，七天无理由退货。' }]),
  }
}

export function company(): Partial<CompanyTables> {
  const machines = companyMachines().filter(({ tenantId }) => sameId(tenantId, 1))
  // Machines without a productId are left out, since newGoods looks up the matching product by it.
  const samplesOf = (wanted: number) => machines
    .filter(({ status, productId }) => status === wanted && productId)
    .map(machine => priced(companySays(machine), machine.purchaseAmount))
  // The second list has to hold at least eleven machines, one for each entry of `ordered`; the
  // slices of the first simply come out shorter if it has too few.
  const [onSale, sold] = [samplesOf(610), samplesOf(620)]
  // The shop's authorisation has about six days left. The first two machines on sale stay without
  // goods. The next four are listed, two have paid orders, and one each is a draft, taken off and
  // refunded, so no machine is used twice.
  return {
    xianyuStores: table('xyStroreId', [
      { xyStroreId: 1, tenantId: 1, xyUserName: '鹏城数码严选', xyUserNick: '鹏城数码', xyUserIdentity: '2209900101', storeType: 2, ...authorisation(dayjs().subtract(6, 'month').add(6, 'day')) },
      ...[2, 3, 4].map(tenantId => ({ xyStroreId: tenantId, tenantId, ...unlinkedShop })),
    ]),
    ...sampleGoods([
      ...onSale.slice(2, 6).map(machine => ({ machine })),
      ...onSale.slice(6, 8).map(machine => ({ machine, order: 2 as const })),
      ...onSale.slice(8, 9).map(machine => ({ machine, state: 1 as const })),
      ...onSale.slice(9, 10).map(machine => ({ machine, state: 4 as const, days: 2 })),
      ...onSale.slice(10, 11).map(machine => ({ machine, order: 11 as const, days: 1 })),
      ...ordered.map((order, at) => ({ machine: sold[at], ...order })),
    ], 1, 1),
    xianyuDescriptions: table('tenantId', []),
    xianyuConfig: table('id', [{ id: 1, tenantId: 1, defaultTitleFlag: 1, customDescribe: '', retailPriceFlag: 1, parcelFlag: 1, ...shenzhen }]),
  }
}
