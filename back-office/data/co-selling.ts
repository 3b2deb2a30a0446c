/*
 * Sets up sample data for selling machines on several platforms at once: registrations, listings,
 * their journal and the models in demand. `store` and `company` pick machines and give each a
 * state; `sampleListings` then follows `roads` to that state and derives from the same steps both
 * the times on the listing and the journal entries, so the two agree. `steps` supplies the time
 * field and the wording for each state. Machines from sold orders pass through `soldOnes` first,
 * which turns them into samples of state 2.
 */
import type { CompanyTables, SharedTables, StoreTables } from '../table'
import type { OrderSample } from './sold-samples'
import type { HotModel, ListingStatus, PlatformRegistrationRequest, PlatformType, PriceDropSettings, WholeListing } from '@/records/co-selling'
import type { Amount } from '@/records/money'
import type { QualityReport } from '@/records/quality'
import type { Id } from '@/records/reply'
import { sameId } from '@/utils/common/ids'
import { ago } from '../sample-time'
import { table } from '../table'
import { companyMachines } from './company-stock'
import { companyOrders, companyPhones, storeOrders } from './sold-samples'
import { sampleMachines, sampleSoldMachines } from './stock'

/**
 * Each name is the field that one state fills in, as `steps` lays down; a listing has only those
 * of the states it went through.
 */
type Times = 'releaseTime' | 'listingTime' | 'orderTime' | 'payTime' | 'delistingTime' | 'rejectTime'

/** What is computed of it stands in no table: the machine, the estimates, the platforms' grades. */
export interface ListingRecord extends Partial<Record<Times, string>>, Pick<WholeListing, 'id' | 'platProductId'> {
  tenantId: Id
  productStatus: ListingStatus
  /** A company's machine has its `orderId` here. */
  machineId: Id
  /** Without one it has the machine's own. */
  report?: QualityReport
  /**
   * A platform's line has a state of its own, which can differ from the listing's: after an order
   * on one platform the others may still show 1.
   */
  lines: { id: Id, platType: PlatformType, retailAmount: Amount, productStatus: ListingStatus }[]
  /** Why it was taken off, or rejected. */
  reason?: string
}

interface LogRecord {
  id: Id
  tenantId: Id
  machineId: Id
  /**
   * Sorted as text, so it needs a format in which the order of the letters is the order of time.
   */
  operateTime: string
  /** Buyers have no name. */
  operateBy: string | null
  operateContent: string
}

declare module '../table' {
  interface SharedTables {
    /** `openStep` is what a tenant's registration still lacks: 1 the deposit, 2 the contract. `paipaiShop`: they have one of their own. */
    coSelling: Table<{ tenantId: Id, openStep?: 1 | 2, paipaiShop?: true }>
    /** One a platform; 4 stands for both of Xianyu's. */
    platformRegistrations: Table<Partial<PlatformRegistrationRequest> & { id: Id, tenantId: Id, platType: number, dataStatus: number }>
    /** One a machine. */
    listings: Table<ListingRecord>
    listingLog: Table<LogRecord>
    /**
     * The key is the tenant, so there is one set of settings for each, and none to begin with.
     */
    priceDrops: Table<PriceDropSettings & { tenantId: Id }>
    /** The best first. */
    hotModels: Table<HotModel & { channelType: string }>
  }
}

/** Into which state each time leads, and what the journal says of it. */
export const steps: Record<ListingStatus, { time: Times, text: string }> = {
  4: { time: 'releaseTime', text: '提交审核' },
  1: { time: 'listingTime', text: '审核通过，同售至平台' },
  5: { time: 'orderTime', text: '买家下单' },
  2: { time: 'payTime', text: '买家付款，已售出' },
  3: { time: 'delistingTime', text: '下架' },
  7: { time: 'rejectTime', text: '审核驳回' },
}
export const reviewer = '平台审核'

/** How a listing came to its state. */
const roads: Record<ListingStatus, ListingStatus[]> = { 4: [4], 1: [4, 1], 5: [4, 1, 5], 2: [4, 1, 5, 2], 3: [4, 1, 3], 7: [4, 7] }

interface Listed { tenantId: Id, machineId: Id, retailAmount: Amount, wholesaleAmount: Amount, purchaseAmount: Amount }
/**
 * `lines` goes by position along `platforms`, and a place without an entry takes the state of the
 * listing. `days` replaces the spread of dates that otherwise follows from the position.
 */
type Sample = [machine: Listed, productStatus: ListingStatus, special?: { platforms?: PlatformType[], lines?: ListingStatus[], reason?: string, days?: number }]

const usualPlatforms: PlatformType[] = [3, 2, 4, 5]

function sampleListings(samples: Sample[], user: string, first: number) {
  const log: Omit<LogRecord, 'id'>[] = []
  const listings = samples.map(([{ tenantId, machineId, retailAmount, wholesaleAmount, purchaseAmount }, productStatus, { platforms = usualPlatforms, lines = [], reason, days } = {}], at): ListingRecord => {
    const road = roads[productStatus]
    // The first argument of `ago` falls by one with each step, which keeps the steps in order. A
    // sold listing with `days` 3 has four steps and gets 7, 6, 5 and 4.
    const times = road.map((_, step) => ago((days ?? at % 9) + road.length - step, 20 + at * 5))
    // Submitting and delisting are done by the user, the order and the payment by a nameless
    // buyer, the rest by the reviewer. Only the state where the road ends is given the reason, as
    // in "下架：商家主动下架"; `filter` drops it where there is none, so no colon is left hanging.
    road.forEach((state, step) => log.push({
      tenantId,
      machineId,
      operateTime: times[step],
      operateBy: state === 4 || state === 3 ? user : state === 5 || state === 2 ? null : reviewer,
      operateContent: [steps[state].text, state === productStatus && reason].filter(Boolean).join('：'),
    }))
    // With an empty retail amount the price is estimated from the purchase: 2000 gives 2300 here,
    // and 2120 as the peer price below when the wholesale amount is empty too. Platform 4 gets the
    // peer price, the others this one.
    const price = Math.round(Number(retailAmount || Number(purchaseAmount) * 1.15))
    const peerPrice = Math.round(Number(wholesaleAmount || Number(purchaseAmount) * 1.06))
    return {
      id: first + at,
      platProductId: first * 100 + at * 3 + 1,
      tenantId,
      machineId,
      productStatus,
      reason,
      lines: platforms.map((platType, place) => ({
        id: (first + at) * 10 + place,
        platType,
        retailAmount: platType === 4 ? peerPrice : price,
        productStatus: lines[place] ?? productStatus,
      })),
      ...Object.fromEntries(road.map((state, step) => [steps[state].time, times[step]])),
    }
  })
  // The journal is collected listing by listing, so it is sorted by time before it is numbered; a
  // higher id is never an earlier entry.
  return {
    listings: table<ListingRecord>('id', listings),
    listingLog: table<LogRecord>('id', log.toSorted((one, other) => one.operateTime.localeCompare(other.operateTime)).map((entry, at) => ({ id: at + 1, ...entry }))),
  }
}

/**
 * The first platform has the order, while the other two still offer the machine.
 */
const ordered = { platforms: [3, 2, 5], lines: [5, 1, 1] } satisfies Sample[2]

/** Those that were paid for: on one platform, and gone from the others. */
const soldOnes = <Machine extends Listed>(orders: OrderSample[], machines: Machine[]) =>
  orders.filter(({ orderStatus, orderType, shipped }) => shipped || orderStatus !== (orderType === 2 ? 7 : 4)).map(({ machineId, platType, days }): Sample =>
    [machines.find(machine => sameId(machine.machineId, machineId))!, 2, { platforms: [platType, ...usualPlatforms.filter(other => other !== platType).slice(0, 2)], lines: [2, 3, 3], days }])

/** The models that sell well on 拍拍寄卖 and on 闲鱼鱼市. */
const sampleHotModels = () => {
  // Phones without a model or a grade are passed over. Channel "3" takes the first 24 and "4" the
  // last 24 in reverse, with ids from 100 and from 200, so that the two rankings differ. The
  // suggested price is about 1.2 times the purchase, rounded to tens: 1850 * 0.12 = 222, hence
  // 2220. One row in eight has none.
  const phones = sampleMachines().filter(({ categoryId, productId, fineness }) => sameId(categoryId, 1) && productId && fineness)
  return ['3', '4'].flatMap((channelType, turn) => (turn ? phones.toReversed() : phones).slice(0, 24).map((phone, at) => ({
    id: (turn + 1) * 100 + at,
    channelType,
    productName: phone.productName,
    memory: phone.memory,
    color: phone.color,
    fineness: phone.fineness,
    buyChannel: phone.buyChannel,
    guarantee: phone.guarantee && '在保',
    batteryHealth: phone.batteryHealth || null,
    systemVersion: phone.systemVersion || null,
    scarceGoodsFlag: Number(at % 3 === 1),
    suggestedFacePrice: at % 8 === 5 ? null : Math.round(Number(phone.purchaseAmount) * 0.12) * 10,
  })))
}

export function both(): Partial<SharedTables> {
  return { hotModels: table('id', sampleHotModels()), priceDrops: table('tenantId', []) }
}

export function store(): Partial<StoreTables> {
  const machines = sampleMachines()
  // Takes the number as a position counted from 1, so the sample machines have to stand in the
  // order of their ids.
  const machine = (id: number) => machines[id - 1]
  const isPhone = (id: number) => sameId(machine(id).categoryId, 1) && Boolean(machine(id).productId)
  // Number 2 and the phones among 19 to 40, so the samples must hold at least 40 machines. Number
  // 28 is used again below as rejected; it must fail `isPhone` to have a single listing.
  const onSale = [2, ...Array.from({ length: 22 }, (_, at) => 19 + at).filter(isPhone)]
  // `soldOnes` leaves out an unshipped order with status 4, or 7 for `orderType` 2. It searches
  // the stock and the sold machines together, and each order must find its machine in one of them,
  // or `sampleListings` fails on taking it apart. The order of the samples decides ids and times,
  // so a new one disturbs least at the end.
  return {
    coSelling: table('tenantId', [{ tenantId: 1 }, { tenantId: 2, openStep: 1 }]),
    platformRegistrations: table('id', [
      ...[3, 2, 1, 4].map((platType, at) => ({ id: at + 1, tenantId: 1, platType, dataStatus: 2 })),
      ...[3, 2, 1, 4].map((platType, at) => ({ id: at + 5, tenantId: 2, platType, dataStatus: at ? 0 : 1 })),
    ]),
    ...sampleListings([
      ...onSale.map((id): Sample => [machine(id), 1]),
      [machine(3), 5, ordered],
      [machine(5), 4],
      [machine(12), 4, { platforms: [3] }],
      [machine(13), 3, { reason: '商家主动下架' }],
      [machine(15), 3, { reason: '超过30天未售出' }],
      [machine(17), 7, { reason: '照片不清晰，请重新拍摄屏幕正面' }],
      [machine(28), 7, { reason: '暂不支持该类目' }],
      ...soldOnes(storeOrders, [...machines, ...sampleSoldMachines()]),
    ], '陈志强', 701),
  }
}

export function company(): Partial<CompanyTables> {
  // The `orderId` takes the place of the machine's own id before anything is picked, since
  // listings, journal and `soldOnes` all go by `machineId`.
  const machines = companyMachines().filter(({ tenantId }) => sameId(tenantId, 1)).map(machine => ({ ...machine, machineId: machine.orderId }))
  // Compares strictly, so it finds only ids stored as numbers; the `!` hides a miss until the
  // machine is used.
  const machine = (id: number) => machines.find(({ orderId }) => orderId === id)!
  const { inStock } = companyPhones(machines)
  // The first machine in category 2 with status 610 and an `orderId` above 9010. If there is none,
  // 9007 stands in, so the rejected sample always has a candidate.
  const tablet = machines.find(({ orderId, status, categoryId }) => Number(orderId) > 9010 && sameId(categoryId, 2) && status === 610) ?? machine(9007)
  // Tenant 1 is set up with a shop of its own, tenant 2 lacks the deposit and tenant 3 the
  // contract; tenant 3 has no platform rows at all. The slices of `inStock` don't overlap, which
  // keeps each phone to one listing, and they need at least 19 phones, as number 18 is taken
  // directly.
  return {
    coSelling: table('tenantId', [
      { tenantId: 1, paipaiShop: true },
      { tenantId: 2, openStep: 1 },
      { tenantId: 3, openStep: 2 },
    ]),
    platformRegistrations: table('id', [
      ...[3, 2, 4, 1].map((platType, at) => ({ id: at + 1, tenantId: 1, platType, dataStatus: at === 3 ? 3 : 2 })),
      ...[3, 2, 1, 4].map((platType, at) => ({ id: at + 5, tenantId: 2, platType, dataStatus: at ? 0 : 1 })),
    ]),
    ...sampleListings([
      [machine(9001), 1],
      [machine(9005), 5, ordered],
      [inStock[18], 7, { reason: '照片不清晰，请重新拍摄屏幕正面' }],
      ...inStock.slice(0, 14).map((machine): Sample => [machine, 1]),
      ...inStock.slice(14, 16).map((machine): Sample => [machine, 4]),
      ...inStock.slice(16, 18).map((machine): Sample => [machine, 3, { reason: '商家主动下架' }]),
      [tablet, 7, { reason: '暂不支持该类目' }],
      ...soldOnes(companyOrders(machines), machines),
    ], '王建国', 801),
  }
}
