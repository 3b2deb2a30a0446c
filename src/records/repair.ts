import type { MediaEntry } from './media'
import type { Amount } from './money'
import type { Id, PageQuery } from './reply'

/** A part used for one fault. One without `accessoryId` was typed by hand. */
export interface RepairPart {
  /** Of the stored line. */
  id?: Id
  accessoryId?: Id | null
  accessoryName: string
  accessoryNo?: string
  /** The branch that gives it. */
  shopId?: Id | null
  shopName?: string | null
  /** Of one piece. */
  accessoryCostAmount: Amount
  useNum: number
  /** What the branch has beside the pieces used here. */
  invNum?: number | null
  custom?: boolean
  /** The cost as it is typed. */
  purchaseAmount?: Amount
  /** Pieces that the fault held when its parts were opened, and with them all that it may take. */
  lastTimeUsenum?: number
  totalInvNum?: number
}

/** One fault of an order. Without `itemId`, or with `coustom`, it was typed by hand. */
export interface FaultLine {
  /** Of the stored line; until it is stored, of the catalogue's fault. */
  id?: Id
  itemId?: Id | null
  itemName: string
  /** What the catalogue asks. */
  price?: Amount | null
  /** What the customer is asked. */
  actualPrice: Amount | null
  warrantyDay?: Amount | null
  repairUserId?: Id | null
  /** The repairer, as whoever made the line wrote it. */
  employeeName?: string
  /** The repairer, as the back office knows them. */
  repairUserName?: string
  /** Of a fault typed by hand its cost, of others what it costs beside the parts. */
  faultCostAmount?: Amount | null
  /** The customer reads it. */
  disclaimers?: string | null
  coustom?: boolean
  orderAccessoryVOList?: RepairPart[] | null
}

/** What the counter notes of a machine that is brought in. */
export interface RepairFacts {
  orderTime: string
  channelId: Id
  channelName: string
  /** Where the customer came from. */
  source: number
  productId: Id
  productName: string
  imei: string
  /** Unlocks the customer's screen; goes into no log. */
  password: string
  /** The machine's condition. */
  notes: string
  /** The deposit. */
  frontAmount: Amount
  stayMachineStatus: number
  repairStatus: number
  payStatus: number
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

export interface StoredRepairOrder extends RepairFacts {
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

/** How a new order is answered. */
export interface RepairSummary extends Pick<StoredRepairOrder, 'channelName' | 'channelPhone' | 'stayMachineStatus' | 'repairStatus' | 'payStatus'> {
  orderId: Id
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

export interface RepairOrderTotals {
  repairOrderNum: number
  repairOrderAmount: Amount
  repairOrderGrossProfit: Amount
  /** Still to be collected. */
  unresolvedAmount: Amount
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
