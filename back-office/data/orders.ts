/*
 * Turns short order samples into full orders, returns and payouts, for `store` and `company`
 * alike. Each passes its samples, its co-selling listings, a way to find a machine and a sender to
 * `sampleOrders`, which derives times, parcel data and buyer from the status, the order type and
 * the position. A sample's machine must therefore be found both among the listings and among the
 * machines. The small exported helpers for buyers, couriers and numbers keep made-up details the
 * same wherever they are used.
 */
import type { CompanyTables, SharedTables, StoreTables } from '../table'
import type { CompanyMachineRecord } from './company-stock'
import type { OrderSample } from './sold-samples'
import type { MachineRecord } from './stock'
import type { PlatformType } from '@/records/co-selling'
import type { AfterSalesStatus, CoSellOrderLine, OrderType, WholeOrder } from '@/records/orders'
import type { Id } from '@/records/reply'
import dayjs from 'dayjs'
import { sameId } from '@/utils/common/ids'
import { addressOf } from '../modules/files'
import { ago } from '../sample-time'
import { table } from '../table'
import { company as companyListings, store as storeListings } from './co-selling'
import { companyMachines } from './company-stock'
import { companyOrders, storeOrders } from './sold-samples'
import { phonePicture, sampleMachines, sampleSoldMachines } from './stock'

/** `machineId` is nobody's where the platform couldn't tell the machine. */
export type OrderLineRecord = CoSellOrderLine & { machineId: Id | null }

export interface OrderRecord extends Pick<WholeOrder, 'id' | 'platOrderNo' | 'orderTime' | 'payTime' | 'receiver' | 'receiverPhone' | 'receiverAddress'>,
  Record<'deliverTime' | 'successTime' | 'cancelTime' | 'cancelReason' | 'logisticsNo' | 'deliveryName' | 'deliveryPhone', string | null> {
  tenantId: Id
  platType: PlatformType
  orderType: OrderType
  /**
   * Its meaning depends on `orderType`. For type 2, 3 has a rider but isn't shipped, 4 is shipped,
   * 6 received and 7 cancelled; for the others 2 is shipped, 3 received and 4 cancelled.
   */
  orderStatus: number
  /**
   * 3 where the order has a `payoutId`, 2 where it has none.
   */
  ifSettlement: 2 | 3
  orderDetailList: OrderLineRecord[]
  /** 1 顺丰, 2 京东. */
  logisticsType: number | null
  /** Who sent the parcel, a line each. */
  sender?: string[]
  /** The payout that it came with. */
  payoutId?: Id
}

/** A machine that came back. Its photos are the buyer's. */
export interface ReturnRecord {
  id: Id
  tenantId: Id
  orderId: Id
  /** Of the order's line. */
  machineId: Id | null
  saleAfterStatus: AfterSalesStatus
  createTime: string
  afterSalesDesc: string | null
  imageList: string[] | null
  logisticsNo: string | null
  /** When the dealer had it again. */
  receiptTime?: string
}

declare module '../table' {
  interface SharedTables {
    /** Those that were paid for. */
    orders: Table<OrderRecord>
    orderReturns: Table<ReturnRecord>
    payouts: Table<{ id: Id, tenantId: Id, paymentNum: string, operateTime: string, settlementVoucherImage: string | null }>
  }
}

const buyers = [
  ['赵先生', '13923456701', '广东省 广州市 天河区 体育西路103号维多利广场A座1806'],
  ['孙女士', '18620345512', '浙江省 杭州市 余杭区 文一西路969号3幢2单元502室'],
  ['周同学', '15071234498', '湖北省 武汉市 洪山区 珞喻路1037号韵苑学生公寓12栋菜鸟驿站'],
  ['吴女士', '13761120943', '上海市 浦东新区 张杨路500号华润时代广场22楼前台'],
  ['郑先生', '18980014467', '四川省 成都市 武侯区 天府二街138号蜀都中心二期1号楼'],
] as const
const neighbours = [
  ['刘女士', '13510028876', '广东省 深圳市 福田区 福华三路88号时代财富大厦19B'],
  ['何先生', '13823780165', '广东省 深圳市 罗湖区 深南东路5002号地王大厦公寓1205'],
] as const

/** Who buys, by turns. Whoever buys within the city lives there. */
export function buyer(orderType: OrderType, at: number) {
  // Type 2 takes turns between the two neighbours, and other types go through the five buyers, so
  // an order at 7 gets the third buyer.
  const [receiver, receiverPhone, receiverAddress] = orderType === 2 ? neighbours[at % neighbours.length] : buyers[at % buyers.length]
  return { receiver, receiverPhone, receiverAddress }
}

export const rider = { deliveryName: '马师傅', deliveryPhone: '17304012233' }
/**
 * Whatever isn't 2 counts as 顺丰, null included, so callers must check first whether there is a
 * parcel.
 */
export const courierOf = (logisticsType: Id | null) => sameId(logisticsType, 2) ? '京东快递' : '顺丰速运'
/**
 * Worked out from the id alone, so the same order has the same number at each call: 6001 with type
 * 1 gives SF7300192521919.
 */
export const waybillNumber = (id: Id, logisticsType: Id | null) => `${sameId(logisticsType, 2) ? 'JDV' : 'SF'}${7300145000000 + Number(id) * 7919}`
/**
 * Six digits of the date, then the multiplied id filled up with threes to twelve digits: 6001
 * becomes 628478729 and then 333628478729.
 */
export const orderNumber = (id: Id, time: string) => `${dayjs(time).format('YYMMDD')}${String(Number(id) * 104729).padStart(12, '3')}`

/** How a platform shows the machine that it sold. */
export function orderLine(machine: MachineRecord | CompanyMachineRecord, platProductId: Id, amount: OrderLineRecord['amount']): OrderLineRecord {
  // The presence of `orderId` tells a company's record from a store's, whose fields have other
  // names. A company's battery health is a bare number and gets its percent sign here, while an
  // empty value stays as it is. For a store's machine the first file that isn't a video becomes
  // the picture.
  const said = 'orderId' in machine
    ? {
        machineId: machine.orderId,
        bannerMainImg: machine.images[0] ?? null,
        fineness: machine.purchaseGoodsLevel,
        pjtMemory: machine.pjtMemory,
        pjtColor: machine.pjtColor,
        batteryHealth: machine.battery_health && `${machine.battery_health}%`,
        buyChannel: machine.pjtVersion,
        guarantee: machine.pjtGuarantee,
      }
    : {
        machineId: machine.machineId,
        bannerMainImg: machine.imageList.find(({ type }) => type !== 'video')?.url ?? null,
        fineness: machine.fineness,
        pjtMemory: machine.memory,
        pjtColor: machine.color,
        batteryHealth: machine.batteryHealth,
        buyChannel: machine.buyChannel,
        guarantee: machine.guarantee,
      }
  return { ...said, brandName: machine.brandName ?? '', productName: machine.productName, imei: machine.imeiNoFirst, amount, productNum: 1, platProductId }
}

/** A second machine, of which the platform says little. */
const unknownMachine: OrderLineRecord = { machineId: null, bannerMainImg: null, fineness: null, brandName: '小米', productName: 'Redmi Note 12 Turbo', pjtMemory: '12G+256G', pjtColor: '碳纤黑', batteryHealth: null, buyChannel: '国行', guarantee: null, amount: 899.5, productNum: 1, imei: null, platProductId: null }

type Listings = NonNullable<Partial<SharedTables>['listings']>

/**
 * `listings` must hold each sample's machine, with a line for the platform that sold it, as the
 * price is read from that line.
 */
function sampleOrders(samples: OrderSample[], listings: Listings, machineOf: (id: Id) => MachineRecord | CompanyMachineRecord, sender: string[]) {
  const orders: OrderRecord[] = []
  const returns: ReturnRecord[] = []
  samples.forEach(({ machineId, platType, orderType = 3, orderStatus, days, isTwo, cancelReason = null, shipped, noWaybill, back, payoutId }, at) => {
    const id = 6001 + at
    const listing = listings.get({ machineId })
    const payTime = listing.payTime ?? ago(days, 25)
    // Moves the payment time on by some hours, but not past the present: for an order paid two
    // hours ago, `after(5)` is now, not three hours ahead. Later steps of a fresh order can thus
    // fall on the same time.
    const after = (hours: number) => dayjs(payTime).add(Math.min(hours, dayjs().diff(payTime, 'minute') / 60), 'hour').format('YYYY-MM-DD HH:mm:ss')
    const isCity = orderType === 2
    const isReceived = orderStatus === (isCity ? 6 : 3)
    const isCancelled = orderStatus === (isCity ? 7 : 4)
    // `shipped` is for orders whose status no longer shows it, such as one that was cancelled on
    // its way.
    const isShipped = isReceived || shipped || orderStatus === (isCity ? 4 : 2)
    // City orders go by rider and have no courier. Otherwise 京东 carries those of platform 3 at odd
    // positions, and 顺丰 the rest.
    const logisticsType = isCity || !isShipped ? null : platType === 3 && at % 2 ? 2 : 1
    const line = orderLine(machineOf(machineId), listing.platProductId, listing.lines.find(line => line.platType === platType)!.retailAmount!)
    // The order time lies 3 to 11 minutes before payment. A waybill number can be missing although
    // a courier is set, where the sample has `noWaybill`.
    orders.push({
      id,
      tenantId: 1,
      platOrderNo: orderNumber(id, payTime),
      platType,
      orderType,
      orderStatus,
      orderTime: dayjs(payTime).subtract(3 + at % 9, 'minute').format('YYYY-MM-DD HH:mm:ss'),
      payTime,
      deliverTime: isShipped ? after(isCity ? 0.6 : 5) : null,
      successTime: isReceived ? after(isCity ? 1.2 : 53) : null,
      cancelTime: isCancelled ? after(shipped ? 20 : 2) : null,
      cancelReason,
      ...buyer(orderType, at),
      ...isCity && (isShipped || orderStatus === 3) ? rider : { deliveryName: null, deliveryPhone: null },
      logisticsType,
      logisticsNo: logisticsType && !noWaybill ? waybillNumber(id, logisticsType) : null,
      sender,
      ifSettlement: payoutId ? 3 : 2,
      payoutId,
      orderDetailList: isTwo ? [line, unknownMachine] : [line],
    })
    if (back) {
      // The id is taken before the row is added, so returns count from 901 whatever their orders'
      // ids. Three photos are turned by -20, 20 and 60. A waybill needs state 4 or 5 and a reason,
      // and its number is made from the order's id plus 500, so that it differs from that of the
      // parcel sent out.
      returns.push({
        id: 901 + returns.length,
        tenantId: 1,
        orderId: id,
        machineId,
        saleAfterStatus: back.state,
        createTime: after(72),
        afterSalesDesc: back.reason ?? null,
        imageList: back.photos ? Array.from({ length: back.photos }, (_, turn) => phonePicture(line.pjtColor ?? '', turn * 40 - 20)) : null,
        receiptTime: back.state === 5 ? after(120) : undefined,
        logisticsNo: [4, 5].includes(back.state) && back.reason ? waybillNumber(id + 500, 1) : null,
      })
    }
  })
  return { orders: table<OrderRecord>('id', orders), orderReturns: table<ReturnRecord>('id', returns), payouts: samplePayouts() }
}

const picture = '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 360 480" width="720" height="960" font-family="sans-serif"><rect width="360" height="480" fill="#fff"/><circle cx="180" cy="90" r="34" fill="#1F9D55"/><path d="M164 90l12 12 22-24" fill="none" stroke="#fff" stroke-width="6"/><g text-anchor="middle"><text x="180" y="170" font-size="22">转账成功</text><text x="180" y="215" font-size="15" fill="#666">同售平台结算款</text></g></svg>'
/**
 * Hides the browser's global `document` throughout this module.
 */
const document = `%PDF-1.4
1 0 obj<</Type/Catalog/Pages 2 0 R>>endobj
2 0 obj<</Type/Pages/Kids[3 0 R]/Count 1>>endobj
3 0 obj<</Type/Page/Parent 2 0 R/MediaBox[0 0 300 200]/Contents 4 0 R/Resources<</Font<</F 5 0 R>>>>>>endobj
4 0 obj<</Length 45>>stream
BT /F 18 Tf 40 110 Td (Payment received) Tj ET
endstream endobj
5 0 obj<</Type/Font/Subtype/Type1/BaseFont/Helvetica>>endobj
trailer<</Root 1 0 R>>`

/** What the end of an address says need not be what the file is. */
const proof = (content: string, type: string, end: string) => `${addressOf(new File([content], `proof.${end}`, { type }))}#proof.${end}`

/**
 * Three cases for a voucher: a PDF, none at all, and an SVG whose address ends in png. Orders
 * refer to these rows by `payoutId`, so the ids must stay in step with the order samples.
 */
const samplePayouts = (): NonNullable<Partial<SharedTables>['payouts']> => table('id', [
  { id: 31, tenantId: 1, paymentNum: 'JS2300045127', operateTime: ago(44, 60), settlementVoucherImage: proof(document, 'application/pdf', 'pdf') },
  { id: 32, tenantId: 1, paymentNum: 'JS2300046033', operateTime: ago(36, 50), settlementVoucherImage: null },
  { id: 33, tenantId: 1, paymentNum: 'JS2300047261', operateTime: ago(2, 40), settlementVoucherImage: proof(picture, 'image/svg+xml', 'png') },
])

export function store(): Partial<StoreTables> {
  // Sold machines are kept apart from the stock, and an order may concern either, so both lists
  // are searched.
  const machines = [...sampleMachines(), ...sampleSoldMachines()]
  const sender = ['陈志强 13800138000', '广东省深圳市福田区华强北路1002号赛格广场3楼3B021']
  return sampleOrders(storeOrders, storeListings().listings!, id => machines.find(({ machineId }) => sameId(machineId, id))!, sender)
}

export function company(): Partial<CompanyTables> {
  const machines = companyMachines()
  const sender = ['王建国 13900139000', '广东省深圳市南山区科技园南区高新南一道8号']
  // A company's machines are found by `orderId`, which is what `machineId` holds in its samples.
  // The samples are chosen from the same `machines` array that the lookup searches.
  return sampleOrders(companyOrders(machines), companyListings().listings!, id => machines.find(({ orderId }) => sameId(orderId, id))!, sender)
}
