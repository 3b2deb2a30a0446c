import type { CompanyTables } from '../table'
import type { CompanyMachine, OperationRecord } from '@/records/company-stock'
import type { Id } from '@/records/reply'
import dayjs from 'dayjs'
import { sameId } from '@/utils/common/ids'
import { statusLabel } from '@/utils/common/machine-status'
import { table } from '../table'
import { companyChannels } from './channels'
import { sampleAdjustments, samplePurchases } from './purchase'
import { sampleMachines } from './stock'

/** What replies add to a machine. */
type Computed = 'statusName' | 'stockAgeStr' | 'purchaseDays' | 'totalCost' | 'totalIncome' | 'sellChannelName' | 'simpleDeliveryTime' | 'anyImg'

export interface CompanyMachineRecord extends Omit<CompanyMachine, Computed> {
  tenantId: Id
  publishPlatforms: string[]
  images: string[]
  /** The hand-over under way: its batch, who is to receive it, and whether they have: 1 not yet, 2 yes. */
  batchNo: string
  applyBy: Id
  distributeStatu: 1 | 2
  /** 1: handed on before the work was done. */
  statusChange: 0 | 1
}

declare module '../table' {
  interface CompanyTables {
    /** Every machine that a company has ever purchased; its status says where it is. */
    machines: Table<CompanyMachineRecord>
    /** What was done with the machines. */
    operations: Table<OperationRecord & { id: Id, tenantId: Id, orderId: Id }>
  }
}

type Sample = ReturnType<typeof sampleMachines>[number]

interface SampleCompany {
  tenantId: Id
  /** Who purchases, who sells, and who may hold a machine. */
  buyers: Id[]
  sellers: Id[]
  staff: Id[]
  /** Taken in turns by the sample machines that wait (1), are in stock (2) and are sold (3). */
  states: Record<number, number[]>
}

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

const platforms = [['小店', 'Zelvo同售'], ['小店'], ['闲鱼', '拍拍'], []]

/** The way of a machine that is bought, inspected and sold. */
const road = [200, 230, 310, 510, 520, 530, 610, 620]
/** Where other ways leave it. */
const branches: Record<number, number> = { 540: 530, 560: 530, 800: 530, 810: 530, 710: 530, 720: 530, 730: 530 }
const passed = (status: number) => road.filter(code => code < (branches[status] ?? status))

/** 800 and 810 aren't in the table. */
export const statusName = (status: number) => statusLabel(status) ?? { 800: '待送修', 810: '送修中' }[status] ?? ''

export const machineNumber = (time: string, tenantId: Id, at: number) => `${dayjs(time).format('YYMMDD')}${tenantId}${String(at).padStart(4, '0')}`
export const purchaseNumber = (time: string, at: number) => `CG${dayjs(time).format('YYYYMMDD')}${String(at).padStart(3, '0')}`

/** `at` spreads what the sample leaves open; machines with the same `purchase` were bought at once. */
function companyMachine(sample: Sample, at: number, { tenantId, buyers, sellers, staff, states }: SampleCompany, purchase = at, itsStatus?: number): Omit<CompanyMachineRecord, 'orderId'> {
  const turn = <Choice>(choices: Choice[], by = 1) => choices[Math.floor(at / by) % choices.length]
  const ofPurchase = <Choice>(choices: Choice[]) => choices[purchase % choices.length]
  const status = itsStatus ?? turn(states[sample.machineStatus])
  const after = (code: number) => status > code && status < 700 && !(status in branches)
  /** Between the purchase and now. */
  const moment = (share: number) => dayjs(sample.purchaseTime || sample.createTime).add(share * dayjs().diff(sample.purchaseTime || sample.createTime), 'ms').format('YYYY-MM-DD HH:mm:ss')

  const cost = Number(sample.purchaseAmount)
  const channels = (businessType: number) => companyChannels.filter(channel => channel.tenantId === tenantId && channel.businessType === businessType)
  const purchaseBy = ofPurchase(buyers)
  const sellBy = turn(sellers)
  const inspected = status in branches || after(510)
  const repaired = [540, 560, 800, 810].includes(status) || (after(530) && at % 5 === 1)
  const onSale = after(530)
  const gone = after(610)
  const sold = gone && status !== 614
  const income = Math.round(cost * 1.14 / 10) * 10
  const adjusted = at % 7 === 3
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
    images: sample.imageList.map(({ url }) => url),
    status,
    ownerId: turn(staff),
    publishPlatforms: onSale && !gone ? turn(platforms) : [],

    wholesaleAmount: sample.wholesaleAmount,
    retailAmount: sample.retailAmount,
    purchaseAmount: cost,
    maintenanceCost: repaired ? 30 : 0,
    consumptionCost: repaired ? 120 : 0,
    sendRepairCostAmount: status === 810 ? 200 : 0,
    purchaseReturnAmount: status === 730 ? cost : 0,
    purchaseAdjustAmount: adjusted && !sold ? 15.5 : 0,
    sellOrderAmount: sold ? income : 0,
    sellFee: sold && at % 2 ? 20 : 0,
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
    sellBy,
    deliveryTime: gone ? moment(0.8) : '',
    sellTime: sold ? moment(0.8) : '',
    sellReturnFlag: status === 650 || status === 660 ? 1 : 0,
    collectionStatus: at % 3 ? '0' : '1',

    ...adjustment,

    firstCheck: inspected ? turn(staff) : '',
    checkDistributeBy: inspected ? turn(buyers) : '',
    checkDistributeTime: inspected ? moment(0.3) : '',
    checkBy: inspected ? turn(staff) : '',
    checkApplyTime: inspected ? moment(0.35) : '',
    checkStatus: inspected ? (repaired ? '待维修' : '待销售上架') : '',
    firstRepair: repaired ? turn(staff) : '',
    repairDistributeBy: repaired ? turn(buyers) : '',
    repairDistributeTime: repaired ? moment(0.5) : '',
    repairBy: repaired ? turn(staff) : '',
    repairApplyTime: repaired ? moment(0.55) : '',
    repairStatus: repaired && onSale ? '待销售上架' : '',
    fixFlag: repaired && onSale ? '1' : '',

    groundBy: onSale ? sellBy : '',
    groundTime: onSale ? moment(0.7) : '',

    batchNo: `PC${dayjs(sample.createTime).format('YYMMDD')}${Math.floor(at / 5) % 3 + 1}`,
    applyBy: turn(staff),
    distributeStatu: [510, 540].includes(status) ? turn([1, 2], 13) as 1 | 2 : 2,
    statusChange: at % 11 === 6 ? 1 : 0,
  }
}

/** One operation a state that it came through, spread between the purchase and now. */
function operationsOf({ tenantId, orderId, status, ownerId, purchaseBy, purchaseTime }: CompanyMachineRecord) {
  const states = [...passed(status), status]
  const age = dayjs().diff(purchaseTime)
  return states.map((state, at) => ({
    tenantId,
    orderId,
    operateType: statusName(state),
    ownerId: at < states.length / 2 ? purchaseBy : ownerId,
    operateTime: dayjs(purchaseTime).add(age * at / states.length, 'ms').format('YYYY-MM-DD HH:mm:ss'),
    remarkMsg: at ? `机器状态由「${statusName(states[at - 1])}」变为「${statusName(state)}」` : '采购单录入机器',
  }))
}

/** Machines that were bought at once, the first companies' first: not shipped yet, on their way, and sold over two months. */
const lots = Array.from({ length: 12 }, (_, at) => [
  { status: 215, days: at, count: 1 + at % 3 },
  { status: 220, days: at + 1, count: at === 2 ? 100 : 1 + at % 3 },
  { status: 620, days: at * 5 + 4, count: 3 },
]).flat()

/** A moment of that day which isn't still to come today. */
function onDay(daysAgo: number, share: number) {
  const midnight = dayjs().startOf('day')
  return midnight.add(share * dayjs().diff(midnight), 'ms').subtract(daysAgo, 'day').format('YYYY-MM-DD HH:mm:ss')
}

function inLots(samples: Sample[], company: SampleCompany) {
  let at = samples.length
  return lots.flatMap(({ status, days, count }) => {
    const purchase = at
    const purchaseTime = onDay(days, 0.4)
    return Array.from({ length: count }, (_, place) => {
      const sample = { ...samples[at % 40], imeiNoFirst: `869${100200300400 + at * 7919013}`, imageList: [], purchaseTime, createTime: purchaseTime }
      const machine = companyMachine(sample, at++, company, purchase, status)
      const sellTime = onDay(Math.max(0, days - 4 - place * 2), 0.9 - place * 0.1)
      return status === 620 ? { ...machine, sellTime, deliveryTime: sellTime } : machine
    })
  })
}

export function companyMachines() {
  const samples = sampleMachines()
  return companies
    .flatMap(company => samples.filter((_, at) => sameId(company.tenantId, 1) || at % 4 === Number(company.tenantId) - 1).map((sample, at) => companyMachine(sample, at, company)))
    .concat(inLots(samples, companies[0]))
    .map((machine, at): CompanyMachineRecord => ({ orderId: 9001 + at, ...machine }))
}

export function company(): Partial<CompanyTables> {
  const machines = companyMachines()
  return {
    machines: table('orderId', machines),
    operations: table('id', machines.flatMap(operationsOf).map((operation, at) => ({ id: at + 1, ...operation }))),
    purchases: table('purchaseParentId', samplePurchases(machines)),
    adjustments: table('id', sampleAdjustments(machines)),
  }
}
