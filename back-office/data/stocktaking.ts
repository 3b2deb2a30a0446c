/*
 * Makes twelve sample stocktakings with the lines counted in them, and the helpers that draw up
 * the lines of a batch. `store` first dates the batches, then works out what was in stock when
 * each began, marks most lines as counted and adds finds that nobody expected. Machines and
 * accessories have separate tables of lines, tied to their batch by `stocktakingId`.
 */
import type { StoreTables } from '../table'
import type { AccessoryRecord } from './accessories'
import type { MachineRecord } from './stock'
import type { Id } from '@/records/reply'
import type { StocktakingAccessoryLine, StocktakingBatch, StocktakingDetailStatus } from '@/records/stocktaking'
import dayjs from 'dayjs'
import { sum } from '../amounts'
import { among } from '../matching'
import { ago } from '../sample-time'
import { table } from '../table'
import { store as accessoryTables } from './accessories'
import { store as saleTables } from './sales'
import { branchNames } from './shops'
import { sampleMachines, sampleSoldMachines } from './stock'

interface Line {
  id: Id
  tenantId: Id
  stocktakingId: Id
  /**
   * '0' not counted yet, '1' counted, '2' found without being expected.
   */
  detailStatus: StocktakingDetailStatus
  stocktakingBy: string
  remark: string
  /** Found without being expected. */
  isExtra?: boolean
}

export interface MachineLine extends Line {
  /** Also when it has left the stock meanwhile. */
  machineId?: Id | null
  imei: string
}

export interface AccessoryLine extends Line, Pick<StocktakingAccessoryLine, 'accessoryName' | 'inventoryNumber'> {
  accessoryNo: string
  /**
   * Empty until somebody has counted, which is different from a count of 0.
   */
  stocktakingNumber: number | ''
  oneCategoryId?: Id
}

export interface BatchRecord extends StocktakingBatch {
  tenantId: Id
  /** None stands for all. */
  shopIds: Id[]
  /**
   * Empty while the batch is running.
   */
  stocktakingEndTime: string
}

declare module '../table' {
  interface StoreTables {
    stocktakings: Table<BatchRecord>
    stocktakingMachines: Table<MachineLine>
    stocktakingAccessories: Table<AccessoryLine>
  }
}

/**
 * `as const` keeps '0' a literal, so that the spread lines fit the type of `detailStatus`.
 */
const uncounted = { detailStatus: '0', stocktakingBy: '', remark: '' } as const

/** What a batch begins with. */
export const machineLines = (inStock: MachineRecord[], shopIds: Id[]) => inStock
  .filter(({ shopId }) => among(shopIds, shopId))
  .map(({ machineId, imeiNoFirst: imei }) => ({ ...uncounted, machineId, imei }))

/** One for each accessory ever booked in there, with what these branches have of it. */
export const accessoryLines = (accessories: AccessoryRecord[], allPieces: StoreTables['accessoryPieces']['rows'], shopIds: Id[]) => accessories.flatMap(({ id, accessoryName, accessoryNo, oneCategoryId }) => {
  const pieces = allPieces.filter(({ accessoryId, shopId }) => accessoryId === id && among(shopIds, shopId))
  // Without any piece in these branches there is no line. If pieces exist but are used up, the
  // line stays, with an expected number of 0.
  return pieces.length
    ? [{ ...uncounted, accessoryName, accessoryNo, oneCategoryId, inventoryNumber: sum(pieces.map(({ residueNum }) => residueNum)), stocktakingNumber: '' as const }]
    : []
})

/** The newest first; 0 counts machines, 1 accessories. */
const batches: [days: number, type: 0 | 1, shopIds: number[], running?: 'running'][] = [
  [1, 1, [2], 'running'],
  [1, 0, [1], 'running'],
  [3, 0, []],
  [4, 1, []],
  [17, 0, [1]],
  [24, 0, [2]],
  [33, 0, [1, 2]],
  [34, 1, [1]],
  [48, 0, []],
  [63, 0, [1, 2]],
  [64, 1, []],
  [80, 0, []],
]

const counters = ['陈志强', '林小芳']

/** Not all have been counted yet, and of a finished batch some never were. */
const isCounted = (at: number, running: boolean) => running ? at < 6 : at % 9 !== 4

/** One too few, one too many, and so on. */
const differences = [0, -2, 0, 1, 0, 0, 0, 0]

export function store(): Partial<StoreTables> {
  const { accessories, accessoryPieces } = accessoryTables()
  // Leaves out those that wait to be taken over, which aren't stock yet. The new store's machines
  // aren't among these, so tenant 1 fits all lines.
  const machines = [...sampleMachines(), ...sampleSoldMachines()].filter(({ machineStatus }) => machineStatus > 1)
  const soldTimes = new Map(saleTables().sales!.rows.map(({ machineId, sellTime }) => [machineId, sellTime]))
  // The times are compared as text, which works because they begin with the year. A machine never
  // sold gets '9', which sorts after any such time.
  const soldBy = (time: string) => ({ machineId }: MachineRecord) => (soldTimes.get(machineId) ?? '9') <= time

  // Ids run backwards, so the newest batch has 12 and the oldest 1.
  const made = batches.map(([days, type, shopIds, running], at) => {
    const start = ago(days, 300)
    return {
      id: batches.length - at,
      tenantId: 1,
      shopIds,
      stocktakingStartTime: start,
      stocktakingEndTime: running ? '' : dayjs(start).add(95, 'minute').format('YYYY-MM-DD HH:mm:ss'),
      stocktakingStatus: running ? 0 : 1,
      stocktakingType: type,
      stocktakingScope: shopIds.length ? 1 : 0,
      stocktakingShopName: shopIds.map(id => branchNames[id - 1]),
    }
  })

  const countedMachines = made.filter(({ stocktakingType }) => !stocktakingType).flatMap(({ id: stocktakingId, stocktakingStatus, stocktakingStartTime: start, shopIds }) => {
    // What came in later can't have been expected by the batch.
    const known = machines.filter(({ purchaseTime }) => purchaseTime <= start)
    // In a finished batch the lines at 4, 13, 22 and so on stay uncounted; in a running one only
    // the first six are done.
    const lines = machineLines(known.filter(machine => !soldBy(start)(machine)), shopIds).map((line, at) => isCounted(at, !stocktakingStatus)
      ? { ...line, detailStatus: '1' as const, stocktakingBy: counters[at % 2], remark: at % 7 === 2 ? '包装盒缺失' : '' }
      : line)
    // A machine that was gone by then but turned up on the shelf; undefined if none had been sold,
    // and then no line is added.
    const sold = known.find(soldBy(start))
    const extra = { detailStatus: '2' as const, stocktakingBy: counters[0], remark: '', isExtra: true }
    // The batch's id goes into the IMEI, so each batch finds a different unknown machine. It has
    // no `machineId`, since no record exists for it.
    return [
      ...lines,
      { ...extra, imei: `8641230${50000000 + Number(stocktakingId) * 7919}`, remark: '供应商寄来，还没有入库' },
      ...sold && stocktakingStatus ? [{ ...extra, machineId: sold.machineId, imei: sold.imeiNoFirst }] : [],
    ].map(line => ({ ...line, stocktakingId }))
  })

  // The count is the expected number plus a difference, but never below 0: with 1 expected and -2
  // it is 0. The extra line expects 0 and finds 3.
  const countedAccessories = made.filter(({ stocktakingType }) => stocktakingType).flatMap(({ id: stocktakingId, stocktakingStatus, shopIds }) => [
    ...accessoryLines(accessories!.rows, accessoryPieces!.rows, shopIds).map((line, at) => isCounted(at, !stocktakingStatus)
      ? { ...line, detailStatus: '1' as const, stocktakingBy: counters[at % 2], stocktakingNumber: Math.max(0, line.inventoryNumber + differences[at % differences.length]), remark: at % 7 === 2 ? '另有样品在柜台' : '' }
      : line),
    { detailStatus: '2' as const, stocktakingBy: counters[1], remark: '', isExtra: true, accessoryName: '车载手机支架', accessoryNo: 'PJ990001', inventoryNumber: 0, stocktakingNumber: 3 },
  ].map(line => ({ ...line, stocktakingId })))

  // Runs over the lines of all batches together, so that an id occurs once in the whole table and
  // doesn't start again in each batch.
  const numbered = <Row extends object>(rows: Row[]) => rows.map((row, at) => ({ id: at + 1, tenantId: 1, ...row }))
  return {
    stocktakings: table('id', made),
    stocktakingMachines: table('id', numbered(countedMachines)),
    stocktakingAccessories: table('id', numbered(countedAccessories)),
  }
}
