import type { PickedAccessory } from './accessories'
import type { MediaEntry } from './media'
import type { Amount } from './money'
import type { FaultItem } from './repair-faults'
import type { Id, PageQuery, Sparse } from './reply'

/** A part used for one fault. One without `accessoryId` was typed by hand; others bring along what was known when they were picked. */
export interface RepairPart extends Partial<Omit<PickedAccessory, 'accessoryName' | 'sellNum'>> {
  accessoryId?: Id | null
  accessoryName: string
  /** Of one piece. */
  accessoryCostAmount?: Amount | null
  useNum: number
  /** What the branch has beside the pieces used here. */
  invNum?: number | null
  custom?: boolean | null
  /** Pieces that the fault held when its parts were opened, and with them all that it may take. */
  lastTimeUsenum?: number
  totalInvNum?: number
}

/** One fault of an order. Without `itemId`, or with `coustom`, it was typed by hand; others bring along what the catalogue says. */
export interface FaultLine extends Partial<Omit<FaultItem, 'itemName'>> {
  /** Of the stored line; until it is stored, of the catalogue's fault. */
  id?: Id
  itemId?: Id | null
  itemName: string
  /** What the customer is asked. */
  actualPrice: Amount | null
  repairUserId?: Id | null
  /** The repairer, as whoever made the line wrote it. */
  employeeName?: string | null
  /** The repairer, as the back office knows them. */
  repairUserName?: string | null
  /** Of a fault typed by hand its cost, of others what it costs beside the parts. */
  faultCostAmount?: Amount | null
  coustom?: boolean | null
  orderAccessoryVOList?: RepairPart[] | null
}

/** What the counter notes of a machine that is brought in. */
export interface RepairFacts {
  orderTime: string
  channelId: Id
  channelName: string
  /** Where the customer came from. */
  source: Id
  productId: Id
  productName: string
  imei: string
  /** Unlocks the customer's screen; goes into no log. */
  password: string
  /** The machine's condition. */
  notes: string
  /** The deposit. */
  frontAmount: Amount
  stayMachineStatus: Id
  repairStatus: Id
  payStatus: Id
  /** Addresses of photos; absent where there are none. */
  imageLists?: string[] | null
  /** The same photos with what has become of their uploads. */
  fileList?: MediaEntry[]
}

/** An order that isn't saved yet. */
export interface RepairOrder extends RepairFacts {
  phone: string
  orderFaultVOList?: FaultLine[]
  settleMethod?: number
  totalAmount?: Amount
  actualAmount?: Amount
}

/** A stored order, alone or in a list. Codes may come as texts. */
export type StoredRepairOrder = Sparse<WholeRepairOrder, 'id' | 'orderNo' | 'stayMachineStatus' | 'repairStatus' | 'payStatus'>

/** All that there may be to know of a stored order. */
export interface WholeRepairOrder extends RepairFacts {
  id: Id
  orderNo: string
  channelPhone: string
  orderFaultVOList: FaultLine[]
  /** Of all faults, and the same less the deposit. */
  totalAmount: Amount
  receAmount: Amount
  /** What was collected beside the deposit, and what the order has earned; once it is settled. */
  actualAmount: Amount | null
  grossProfit: Amount | null
  createBy: string
  /** When the customer took the machine along. */
  takeTime: string | null
  /** The customer's signatures when they left the machine, and when they took it. */
  stayMachineSign: string | null
  takeMachineSign: string | null
}

/** How a new order is answered. What was paid, whoever has made it knows. */
export interface RepairSummary extends Pick<StoredRepairOrder, 'channelName' | 'channelPhone' | 'stayMachineStatus' | 'repairStatus'> {
  orderId: Id
  payStatus?: Id
  actualAmount?: Amount | null
}

export interface RepairListFilter {
  repairUserId: Id[]
  stayMachineStatus: number[]
  repairStatus: number[]
  /** Null is any. */
  payStatus: number | null
  /** Days of the user's own, the first and the last; or none. */
  dateRang: string[]
}

export interface RepairTotalsQuery extends RepairListFilter {
  /** Days; empty for all. */
  startTime: string
  endTime: string
  customerNameOrPhone: string
  imei: string
}

export type RepairListQuery = RepairTotalsQuery & PageQuery

/** Where there is nothing to add up, figures may be missing. */
export interface RepairOrderTotals {
  repairOrderNum?: number | null
  repairOrderAmount?: Amount | null
  repairOrderGrossProfit?: Amount | null
  /** Still to be collected. */
  unresolvedAmount?: Amount | null
}

/** Where customers come from. */
export interface CustomerSource {
  name: string
  code: number
}

export interface FaultQuery {
  /** A group of faults; absent when all are searched. */
  id?: Id
  faultName?: string
}
