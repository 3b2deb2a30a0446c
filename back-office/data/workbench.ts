import type { CompanyMachineRecord } from './company-stock'
import type { PurchaseRecord } from './purchase'
import type { Id } from '@/records/reply'
import type { DictEntry, DictType } from '@/records/settings'
import type { WorkRole } from '@/records/workbench'
import dayjs from 'dayjs'
import { orderStatusEnum } from '@/utils/common/machine-status'

/** A machine passes from one person to the next. */
export interface HandoverRecord {
  id: Id
  tenantId: Id
  orderId: Id
  /** What was handed over at once has one. */
  batchNo: string
  distributeBy: Id
  applyBy: Id
  /** As what they take it. */
  role: WorkRole
  remark: string
  distributeTime: string
  /** '' until it is received. */
  applyTime: string
  /** The state in which it was handed over. */
  status: number
  /** 1: before the work was done. */
  statusChange: 0 | 1
  /** The workbench that it left: 1 inspection, 2 repair, 0 neither. */
  logo: 0 | 1 | 2
}

declare module '../table' {
  interface CompanyTables {
    /** The newest is the last. Who has a machine, and what was done with it, follows from them. */
    handovers: Table<HandoverRecord>
  }
}

type Step = Pick<HandoverRecord, 'distributeBy' | 'applyBy' | 'role' | 'status'> & {
  /** How long ago it was handed over, and received, in hours. */
  given: number
  received?: number
  unfinished?: true
}

const { TO_BE_CHECK, CHECK_ING, TO_BE_REPAIR, REPAIR_ING, TO_BE_GROUND, SELLED } = orderStatusEnum
const underWork: Record<WorkRole, number | undefined> = { keeper: undefined, checker: CHECK_ING.code, repairer: REPAIR_ING.code }

function step(distributeBy: Id, applyBy: Id, role: WorkRole, status: number, given: number, received?: number): Step {
  return { distributeBy, applyBy, role, status, given, received }
}

const toCheck = (from: Id, to: Id, given: number, received?: number) => step(from, to, 'checker', TO_BE_CHECK.code, given, received)
const toRepair = (from: Id, to: Id, given: number, received?: number) => step(from, to, 'repairer', TO_BE_REPAIR.code, given, received)
const back = (from: Id, status: number, given: number, received?: number, keeper: Id = 1) => step(from, keeper, 'keeper', status, given, received)
const forSale = (from: Id, given: number, received?: number) => back(from, TO_BE_GROUND.code, given, received)

const sellTime = dayjs().subtract(6, 'day').format('YYYY-MM-DD HH:mm:ss')
const soldMeanwhile = { status: SELLED.code, sellTime, deliveryTime: sellTime }
const withGaps: Partial<CompanyMachineRecord>[] = [{ imeiNoFirst: '' }, { pjtColor: '' }, { productId: '', pjtMemory: '', pjtColor: '' }]

interface Lot {
  count: number
  /** How they came where they are. */
  steps: Step[]
  /** What is special about the first ones. */
  special?: Partial<CompanyMachineRecord>[]
}

/** What lies on the workbenches of "demo" (1), "demo3" and "demo4". */
const lots: Lot[] = [
  // One batch waits for its inspection, another is under inspection.
  { count: 30, steps: [toCheck(3, 1, 40)], special: [...withGaps, soldMeanwhile] },
  { count: 4, steps: [toCheck(1, 1, 20)] },
  { count: 12, steps: [toCheck(1, 1, 70, 66)], special: withGaps },
  { count: 5, steps: [toCheck(1, 4, 60, 50)], special: [soldMeanwhile] },
  { count: 2, steps: [toCheck(1, 4, 26)] },
  // The same for repairs.
  { count: 3, steps: [toCheck(1, 4, 90, 88), toRepair(4, 1, 22)] },
  { count: 12, steps: [toCheck(1, 4, 92, 91), toRepair(4, 1, 44, 43)], special: withGaps },
  { count: 2, steps: [toCheck(1, 1, 130, 129), toRepair(1, 3, 80, 75)] },
  // Inspected or repaired, and on their way back.
  { count: 12, steps: [toCheck(1, 1, 100, 99), forSale(1, 18)], special: withGaps },
  { count: 2, steps: [toRepair(1, 1, 100, 99), toCheck(1, 4, 17)] },
  { count: 2, steps: [toRepair(1, 1, 120, 119), forSale(1, 72, 70)] },
  { count: 1, steps: [toCheck(1, 1, 40 * 24, 39 * 24), forSale(1, 33 * 24, 32 * 24)] },
  // Back unfinished.
  { count: 2, steps: [toCheck(1, 4, 96, 95), { ...back(4, TO_BE_CHECK.code, 50, 49), unfinished: true }] },
  { count: 2, steps: [toRepair(1, 3, 96, 95), { ...back(3, TO_BE_REPAIR.code, 16), unfinished: true }] },
]

/** Machines that were purchased at once, for the samples of the stock. */
export const workbenchLots = lots.map(({ count, steps, special = [] }) => {
  const { role, status, received, applyBy, distributeBy } = steps.at(-1)!
  return {
    ownerId: received ? applyBy : distributeBy,
    status: (received ? underWork[role] : undefined) ?? status,
    days: Math.ceil(steps[0].given / 24) + 8,
    count,
    special,
  }
})

/** Beside purchases. The last is of a kind that the app doesn't know; the first two lie in one parcel. */
export const otherArrivals: Pick<PurchaseRecord, 'arrivalType' | 'logisticsNo'>[] = [6, 7, 8, 9, 10, 11, 12]
  .map((arrivalType, at) => ({ arrivalType, logisticsNo: `SF150026${3100 + Math.max(at, 1)}` }))

/** How a machine came to its state if there is nothing special about it. */
function usualSteps({ status, orderId, ownerId, purchaseTime, maintenanceCost }: CompanyMachineRecord): Step[] {
  const turn = Number(orderId) % 2
  const checker = status === 520 || status === 540 ? ownerId : turn ? 4 : 1
  const repairer = status === 560 ? ownerId : turn ? 3 : 1
  const age = dayjs().diff(purchaseTime, 'hour')
  const inspected = toCheck(1, checker, age * 0.7, age * 0.65)
  const repaired = toRepair(checker, repairer, age * 0.5, age * 0.45)
  const kept = (from: Id, code: number) => back(from, code, age * 0.3, age * 0.25, ownerId)
  switch (status) {
    case 510: return [{ ...inspected, distributeBy: ownerId, received: undefined }]
    case 520: return [inspected]
    case 540: return [inspected, { ...repaired, received: undefined }]
    case 560: return [inspected, repaired]
    case 800:
    case 810: return [inspected, repaired, kept(repairer, 800)]
    case 710:
    case 720:
    case 730: return [inspected, kept(checker, 710)]
    default:
      if (status < TO_BE_GROUND.code)
        return []
      return maintenanceCost ? [inspected, repaired, kept(repairer, TO_BE_GROUND.code)] : [inspected, kept(checker, TO_BE_GROUND.code)]
  }
}

const hoursAgo = (hours: number | undefined) => hours === undefined ? '' : dayjs().subtract(hours, 'hour').format('YYYY-MM-DD HH:mm:ss')

/** Of the company that has workbenches. Its last machines are those of `lots`, and then what is still to arrive. */
export function sampleHandovers(machines: CompanyMachineRecord[]): HandoverRecord[] {
  const theirs = machines.filter(({ tenantId }) => tenantId === 1)
  const special = lots.flatMap(({ count, steps }) => Array.from<Step[]>({ length: count }).fill(steps))
  const first = theirs.length - otherArrivals.length - special.length
  const batches = new Map<string, string>()
  return theirs
    .flatMap((machine, at) => {
      const steps = special[at - first] ?? usualSteps(machine)
      return steps.map(({ given, received, unfinished, ...step }, done) => ({
        ...step,
        given,
        tenantId: machine.tenantId,
        orderId: machine.orderId,
        batchNo: '',
        remark: '',
        distributeTime: hoursAgo(given),
        applyTime: hoursAgo(received),
        statusChange: unfinished ? 1 as const : 0 as const,
        logo: ({ keeper: 0, checker: 1, repairer: 2 } as const)[steps[done - 1]?.role ?? 'keeper'],
      }))
    })
    .toSorted((one, other) => other.given - one.given)
    .map(({ given, ...handover }, at) => {
      const batch = `${given} ${handover.applyBy}`
      if (!batches.has(batch))
        batches.set(batch, `PC${dayjs(handover.distributeTime).format('YYMMDD')}${String(at + 1).padStart(4, '0')}`)
      return { ...handover, id: at + 1, batchNo: batches.get(batch)! }
    })
}

const entries = (labels: Record<string, string>): DictEntry[] =>
  Object.entries(labels).map(([dictValue, dictLabel], dictSort) => ({ dictValue, dictLabel, dictSort }))

const toBeSentAway = { 800: '待送修' }
export const dictionaries: Record<DictType, DictEntry[]> = {
  erp_order_status: entries({ ...Object.fromEntries(Object.values(orderStatusEnum).map(({ code, label }) => [code, label])), ...toBeSentAway, 810: '送修中' }),
  erp_transfer_intention: entries({ 400: '仓管', 500: '质检', 550: '维修' }),
  erp_check_result: entries({ 530: '待销售上架', 540: '待维修', 710: '待采购退货', ...toBeSentAway }),
  erp_repair_result: entries({ 510: '待质检', 530: '待销售上架', 590: '待拆配件', 710: '待采购退货', ...toBeSentAway }),
}
