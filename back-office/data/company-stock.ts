/*
 * Builds sample stock for four companies and the tables that hang on it. company() starts it:
 * companyMachines() passes the shared samples through companyMachine, adds the lots that company 1
 * bought at once, and then gives out order ids. Operations, purchases, handovers and adjustments
 * are derived from that finished list, so they refer to the same machines. A machine's position
 * picks its variable details, and its status decides which costs, sale fields and times are
 * filled. Times are counted back from now.
 */
import type { CompanyTables } from '../table'
import type { MachineRecord } from './stock'
import type { InspectionTrail, OperationRecord, RepairTrail, WholeCompanyMachine } from '@/records/company-stock'
import type { Id } from '@/records/reply'
import dayjs from 'dayjs'
import { sameId } from '@/utils/common/ids'
import { statusLabel } from '@/utils/common/machine-status'
import { table } from '../table'
import { companyChannels } from './channels'
import { sampleAdjustments, samplePurchases } from './purchase'
import { paipaiSales } from './sold-samples'
import { sampleMachines } from './stock'
import { otherArrivals, sampleHandovers, workbenchLots } from './workbench'

/** What replies add to a machine. */
type Computed = keyof InspectionTrail | keyof RepairTrail | 'statusName' | 'stockAgeStr' | 'purchaseDays' | 'totalCost' | 'totalIncome' | 'sellChannelName' | 'simpleDeliveryTime' | 'anyImg'

/**
 * Computed fields are left out because a stored total or status name could contradict the amounts
 * and the status beside it.
 */
export interface CompanyMachineRecord extends Omit<WholeCompanyMachine, Computed>, Partial<Pick<MachineRecord, 'source' | 'errList' | 'sucList'>> {
  tenantId: Id
  /** Without those of which it is computed. */
  publishPlatforms: string[]
  /** When it was put into the mini-shop, unless that was when it came in. */
  offeredTime?: string
  images: string[]
}

/** Only for who holds the right. */
export interface GuardedText {
  right: 'totalCost' | 'totalIncome' | 'peerPrice' | 'retailPrice'
  text: string
}

declare module '../table' {
  interface CompanyTables {
    /** Every machine that a company has ever purchased; its status says where it is. */
    machines: Table<CompanyMachineRecord>
    /** What was done with the machines. */
    operations: Table<OperationRecord & { id: Id, tenantId: Id, orderId: Id, amounts?: GuardedText }>
  }
}

type Sample = ReturnType<typeof sampleMachines>[number]

/**
 * The lists are walked round by position, so repeating a status makes it more frequent. None may
 * be empty, as the pick would be undefined.
 */
interface SampleCompany {
  tenantId: Id
  /** Who purchases, who sells, and who may hold a machine. */
  buyers: Id[]
  sellers: Id[]
  staff: Id[]
  /** Taken in turns by the sample machines that wait (1), are in stock (2) and are sold (3). */
  states: Record<number, number[]>
}

/**
 * companyMachine recognises small companies by this very object, compared by reference. A copy
 * with the same numbers would get accessory costs and fees.
 */
const simpleStates = { 1: [230], 2: [610, 530, 310], 3: [620, 620, 620, 650] }

const companies: SampleCompany[] = [
  {
    tenantId: 1,
    buyers: [1, 3],
    sellers: [4, 2],
    staff: [1, 2, 3, 4],
    states: {
      1: [220, 215, 230, 720, 810, 730, 220, 810],
      2: [610, 530, 310, 510, 610, 520, 530, 540, 560, 610, 710, 800, 530],
      3: [620, 620, 614, 620, 650, 620, 660, 620],
    },
  },
  ...[2, 3, 4].map(tenantId => ({ tenantId, buyers: [tenantId + 3], sellers: [tenantId + 3], staff: [tenantId + 3], states: simpleStates })),
]

const platforms = [['小店'], ['小店'], ['小店'], []]
/** Companies show in their mini-shops what isn't on sale elsewhere yet. */
const soonOnSale = [310, 510, 520, 530]

/** The way of a machine that is bought, inspected and sold. */
const road = [200, 230, 310, 510, 520, 530, 610, 620]
/** Where other ways leave it. */
const branches: Record<number, number> = { 540: 530, 560: 530, 800: 530, 810: 530, 710: 530, 720: 530, 730: 530 }
/**
 * For 610 this gives 200, 230, 310, 510, 520 and 530. 810 counts as 530 through branches and gives
 * 200 to 520; by its own number it would seem to have passed 610 and 620 too.
 */
const passed = (status: number) => road.filter(code => code < (branches[status] ?? status))

/** 800 and 810 aren't in the table. */
export const statusName = (status: number) => statusLabel(status) ?? { 800: '待送修', 810: '送修中' }[status] ?? ''

/**
 * The seventh machine of company 1 ends in 10007: the company, then the count padded to four
 * digits.
 */
export const machineNumber = (time: string, tenantId: Id, at: number) => `${dayjs(time).format('YYMMDD')}${tenantId}${String(at).padStart(4, '0')}`
/**
 * Equal day and count give an equal number, which is how the machines of a lot come to share one
 * purchase.
 */
export const purchaseNumber = (time: string, at: number) => `CG${dayjs(time).format('YYYYMMDD')}${String(at).padStart(3, '0')}`

/** `at` spreads what the sample leaves open; machines with the same `purchase` were bought at once. */
function companyMachine(sample: Sample, at: number, { tenantId, buyers, sellers, staff, states }: SampleCompany, purchase = at, itsStatus?: number): Omit<CompanyMachineRecord, 'orderId'> {
  const turn = <Choice>(choices: Choice[], by = 1) => choices[Math.floor(at / by) % choices.length]
  // Goes by purchase, not by position, so that buyer, channel and payment status agree within a
  // lot.
  const ofPurchase = <Choice>(choices: Choice[]) => choices[purchase % choices.length]
  // A status passed in wins, and the sample's machineStatus isn't looked up then. Otherwise that
  // has to be 1, 2 or 3.
  const status = itsStatus ?? turn(states[sample.machineStatus])
  // Comparing codes only works on the main road. 810 is greater than 530 but that machine isn't
  // past it, so branches and codes from 700 are ruled out.
  const after = (code: number) => status > code && status < 700 && !(status in branches)
  /** Between the purchase and now. */
  const moment = (share: number) => dayjs(sample.purchaseTime || sample.createTime).add(share * dayjs().diff(sample.purchaseTime || sample.createTime), 'ms').format('YYYY-MM-DD HH:mm:ss')

  const cost = Number(sample.purchaseAmount)
  // Type 1 serves purchases and type 2 sales. Reading channelId below throws if a company has no
  // channel of the type needed.
  const channels = (businessType: number) => companyChannels.filter(channel => channel.tenantId === tenantId && channel.businessType === businessType)
  const purchaseBy = ofPurchase(buyers)
  const sellBy = turn(sellers)
  // Besides the machines in a repair state, those past 530 at positions 1, 6, 11 and so on keep
  // the cost of an earlier repair.
  const repaired = [540, 560, 800, 810].includes(status) || (after(530) && at % 5 === 1)
  // Holds from 610 on, while gone starts beyond it. So a machine at 610 has a selling channel and
  // a groundTime but no sale order.
  const onSale = after(530)
  const gone = after(610)
  // 614 has a sale order and a delivery time, but no income and no sellTime.
  const sold = gone && status !== 614
  // Cost plus 14 percent, rounded to tens: 2999 gives 3418.86 and so 3420.
  const income = Math.round(cost * 1.14 / 10) * 10
  // Positions 3, 10, 17 and so on. The adjustment fields and the two adjust amounts in the record
  // repeat the same figures, 15.5 on cost or -20 on income, and have to change together.
  const adjusted = at % 7 === 3
  /** Such companies neither keep accessories nor pay fees. */
  const isSimple = states === simpleStates
  const adjustment = !adjusted
    ? { adjustUser: '', adjustType: '', adjustReason: '', topAmount: '', adjustedAmount: '', adjustedTime: '' }
    : {
        adjustUser: purchaseBy,
        ...sold
          ? { adjustType: '收入调整', adjustReason: '其他收入调价', adjustedAmount: -20 }
          : { adjustType: '成本调整', adjustReason: '其他成本调价', adjustedAmount: 15.5 },
        topAmount: 0,
        adjustedTime: moment(0.9),
      }

  // The shares given to moment keep events in order: purchase at 0, on sale at 0.7, sale at 0.8,
  // adjustment at 0.9.
  return {
    tenantId,
    categoryId: sample.categoryId,
    categoryName: sample.categoryName,
    brandId: sample.brandId,
    brandName: sample.brandName,
    productId: sample.productId,
    productName: sample.productName,
    skuName: [sample.buyChannel, sample.memory, sample.color, sample.fineness || '全新'].filter(Boolean).join(' '),
    pjtMemory: sample.memory,
    pjtColor: sample.color,
    pjtVersion: sample.buyChannel,
    pjtNet: '全网通',
    pjtGuarantee: sample.guarantee,
    battery_health: sample.batteryHealth,
    purchaseGoodsLevel: sample.fineness,
    phoneDescribe: sample.machineDescribe,
    machineNo: machineNumber(sample.createTime, tenantId, at + 1),
    imeiNoFirst: sample.imeiNoFirst,
    images: sample.imageList.filter(({ type }) => type !== 'video').map(({ url }) => url),
    source: sample.source,
    errList: sample.errList,
    sucList: sample.sucList,
    status,
    ownerId: turn(staff),
    publishPlatforms: onSale && !gone ? turn(platforms) : at > 11 && soonOnSale.includes(status) ? ['小店'] : [],

    wholesaleAmount: sample.wholesaleAmount,
    retailAmount: sample.retailAmount,
    purchaseAmount: cost,
    maintenanceCost: repaired ? 30 : 0,
    consumptionCost: repaired && !isSimple ? 120 : 0,
    sendRepairCostAmount: status === 810 ? 200 : 0,
    purchaseReturnAmount: status === 730 ? cost : 0,
    purchaseAdjustAmount: adjusted && !sold ? 15.5 : 0,
    sellOrderAmount: sold ? income : 0,
    sellFee: sold && !isSimple && at % 2 ? 20 : 0,
    sellReturnAmount: status === 650 ? 100 : 0,
    sellAdjustAmount: adjusted && sold ? -20 : 0,

    purchaseParentId: purchaseNumber(sample.createTime, purchase + 1),
    purchaseMachineNo: at % 3 ? `PT${8800120 + at * 37}` : '',
    platChildOrderId: '',
    purchaseChannelId: ofPurchase(channels(1)).channelId,
    purchaseBy,
    purchaseTime: moment(0),
    accountName: purchase % 2 ? '' : '采购账号01',
    paymentStatus: ofPurchase(['0', '0', '1', '5']),
    isReturn: status === 730 ? '1' : '0',

    sellParentId: gone ? `XS${dayjs().format('YYYYMMDD')}${String(at).padStart(3, '0')}` : '',
    sellPlatParentOrderId: onSale && at % 2 ? `XY${5500310 + at * 41}` : '',
    sellLogisticsNo: gone && at % 2 ? `SF10${77001200 + at * 13}` : '',
    sellChannelId: onSale ? turn(channels(2)).channelId : '',
    sellBy: onSale ? sellBy : '',
    deliveryTime: gone ? moment(0.8) : '',
    sellTime: sold ? moment(0.8) : '',
    sellReturnFlag: status === 650 || status === 660 ? 1 : 0,
    collectionStatus: at % 3 ? '0' : '1',

    ...adjustment,

    groundBy: onSale ? sellBy : '',
    groundTime: onSale ? moment(0.7) : '',
  }
}

/** One operation a state that it came through, spread between the purchase and now. */
function operationsOf({ tenantId, orderId, status, ownerId, purchaseBy, purchaseTime }: CompanyMachineRecord) {
  const states = [...passed(status), status]
  const age = dayjs().diff(purchaseTime)
  // A machine at 510 has four states, placed at 0, 1/4, 1/2 and 3/4 of its age. The buyer did the
  // first two, the present owner the others.
  return states.map((state, at) => ({
    tenantId,
    orderId,
    operateType: statusName(state),
    ownerId: at < states.length / 2 ? purchaseBy : ownerId,
    operateTime: dayjs(purchaseTime).add(age * at / states.length, 'ms').format('YYYY-MM-DD HH:mm:ss'),
    remarkMsg: at ? `机器状态由「${statusName(states[at - 1])}」变为「${statusName(state)}」` : '采购单录入机器',
  }))
}

interface Lot {
  status: number
  days: number
  count: number
  ownerId?: Id
  /** What is special about the first ones. */
  special?: Partial<CompanyMachineRecord>[]
}

/** Machines that were bought at once: not shipped yet, on their way, sold over two months, and on the workbenches. The last ones come back. */
const lots: Lot[] = [
  ...Array.from({ length: 12 }, (_, at) => [
    { status: 215, days: at, count: 1 + at % 3 },
    { status: 220, days: at + 1, count: at === 2 ? 100 : 1 + at % 3 },
    { status: 620, days: at * 5 + 4, count: 3 },
  ]).flat(),
  ...workbenchLots,
  ...otherArrivals.map((_, at) => ({ status: 220, days: at + 1, count: 1, special: at ? [] : [{ imeiNoFirst: '' }] })),
]

/** A moment of that day which isn't still to come today. */
function onDay(daysAgo: number, share: number) {
  // Only the part of today that has passed is shared out. At 10:00, a share of 0.4 means 04:00, on
  // whichever day is asked for.
  const midnight = dayjs().startOf('day')
  return midnight.add(share * dayjs().diff(midnight), 'ms').subtract(daysAgo, 'day').format('YYYY-MM-DD HH:mm:ss')
}

function inLots(samples: Sample[], company: SampleCompany) {
  // Goes on after the positions of company 1's single samples, so the counts in machine and
  // purchase numbers don't repeat.
  let at = samples.length
  return lots.flatMap(({ status, days, count, ownerId, special = [] }) => {
    // Taken before the machines move the position on, so the whole lot keeps its first machine's
    // position as its purchase.
    const purchase = at
    const purchaseTime = onDay(days, 0.4)
    return Array.from({ length: count }, (_, place) => {
      // Products come from the first 40 samples, so there must be that many. The IMEI is 869 and
      // twelve digits that grow with the position.
      const sample = { ...samples[at % 40], imeiNoFirst: `869${100200300400 + at * 7919013}`, imageList: [], purchaseTime, createTime: purchaseTime }
      // A special status must go in here, not only into the spread below, because costs and sale
      // fields are worked out from it.
      const machine = companyMachine(sample, at++, company, purchase, special[place]?.status ?? status)
      if (status !== 620)
        return { ...machine, ownerId: ownerId ?? machine.ownerId, ...special[place] }
      // A lot bought 9 days ago is sold 5, 3 and 1 days ago. One bought 4 days ago is sold today,
      // at three different moments; without the floor of 0 its later sales would lie in the
      // future.
      const sellTime = onDay(Math.max(0, days - 4 - place * 2), 0.9 - place * 0.1)
      return { ...machine, sellTime, deliveryTime: sellTime }
    })
  })
}

export function companyMachines() {
  const samples = sampleMachines()
  // Company 1 gets every sample, company 2 those at 1, 5, 9 and so on. Positions are counted anew
  // after the filter, while order ids run on across companies from 9001.
  return companies
    .flatMap(company => samples.filter((_, at) => sameId(company.tenantId, 1) || at % 4 === Number(company.tenantId) - 1).map((sample, at) => companyMachine(sample, at, company)))
    .concat(inLots(samples, companies[0]))
    .map((machine, at): CompanyMachineRecord => ({ orderId: 9001 + at, ...machine }))
}

export function company(): Partial<CompanyTables> {
  const machines = companyMachines()
  // The arrivals are laid over the last purchases, with three of them from at(-3) on. That needs
  // their lots to stay last in lots, and samplePurchases to keep the order of the machines.
  const purchases = samplePurchases(machines)
  otherArrivals.forEach((arrival, at) => Object.assign(purchases.at(at - otherArrivals.length)!, arrival))
  // The machines from paipaiSales join this table only; the other tables are made without them.
  return {
    machines: table('orderId', [...machines, ...paipaiSales(machines)]),
    handovers: table('id', sampleHandovers(machines)),
    operations: table('id', machines.flatMap(operationsOf).map((operation, at) => ({ id: at + 1, ...operation }))),
    purchases: table('purchaseParentId', purchases),
    adjustments: table('id', sampleAdjustments(machines)),
  }
}
