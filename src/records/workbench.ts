import type { CompanyMachine } from './company-stock'
import type { Amount } from './money'
import type { Id, PageQuery } from './reply'

/** 1 handed over for inspection, 2 for repair; 3 under inspection, 4 under repair. */
export type WorkbenchQueue = 1 | 2 | 3 | 4

/** 1 not received yet, 2 received. */
export type HandoverState = 1 | 2

export type WorkRole = 'keeper' | 'checker' | 'repairer'

export interface WorkbenchQuery extends Partial<PageQuery> {
  logo: WorkbenchQueue
  distributeStatu?: HandoverState
  machineOrImei?: string
  batchNo?: string
}

export interface HandoverQuery extends PageQuery {
  logo: WorkbenchQueue
  distributeStatu: HandoverState
  beginTime?: string
  endTime?: string
}

/** What hand-overs go by, and a user finds a machine by. */
interface OnItsWay extends Pick<CompanyMachine, 'imeiNoFirst' | 'productName'> {
  machineNo: string
  distributeTime: string
}

/** A machine that waits for an inspector or a repairer, or is under work. */
export interface HandoverMachineRow extends OnItsWay, Pick<CompanyMachine, 'orderId' | 'skuName' | 'productId' | 'pjtColor' | 'pjtMemory' | 'pjtVersion' | 'phoneDescribe'> {
  /** A `HandoverState`. */
  distributeStatu: Id
  distributeByName: string
  /** To whom it was handed, where the search finds other people's machines, too. */
  applyBy?: Id | null
}

/** A machine that the user has handed on. It may come more than once, each time under another `distributeTime`. */
export interface HandOverEntry extends OnItsWay, Pick<CompanyMachine, 'status'> {
  /** To whom it was handed. */
  applyByName: string
  /** Once it is received. */
  applyTime?: string | null
  /** 1: handed on before the work was done. */
  statusChange?: Id | null
}

/** A machine whose result is still to be recorded, with what it is to go on sale with. */
export interface InspectedMachine extends HandoverMachineRow {
  saleNo?: string
  salePrice?: string
  platParentOrderId?: string
}

/** Machines that were handed over at once. */
export interface HandoverBatchRow {
  batchNo: string
  productCount: number
  distributeByName: string
}

/** A machine as the warehouse sees it. */
export interface WorkbenchMachineRow extends Pick<CompanyMachine, 'orderId' | 'machineNo' | 'imeiNoFirst' | 'purchaseMachineNo' | 'brandName' | 'productName' | 'skuName' | 'status' | 'purchaseAmount'> {
  /** The arrival that it came with. */
  parentId: Id
  arrivalType: Id
  /** The supplier. */
  channelName?: string | null
  distributeByName?: string | null
  distributeTime?: string | null
  /** What goes wherever it goes. */
  orderMachines?: WorkbenchMachineRow[] | null
}

/** What arrives at once. */
export interface ArrivalRow {
  orderId: Id
  /** Stands for it where it is a first purchase. */
  sourceOrderId?: Id | null
  arrivalType: Id
  status: Id
  /** The supplier. */
  channelName?: string | null
  productCount: number
  totalCost?: Amount | null
  logisticsNo?: string | null
  createTime: string
  editFinish?: Id | null
}

/** A machine by one of its numbers, or a part of it. */
export interface MachineNumbers {
  machineNo?: string
  imeiNoFirst?: string
  purchaseMachineNo?: string
}

/** Hands machines to another user. Workbenches send a page along. */
export interface DistributeRecord extends Partial<PageQuery> {
  /** 1 by the warehouse, 2 from a workbench. */
  distributeType: 1 | 2
  /** The receiver's role: "400" keeper, "500" inspector, "550" repairer. */
  intention: string
  userIdChecked: Id
  /** The same; workbenches tell the receiver under both names. */
  applyBy?: Id
  distributeRemark?: string
  orderIds: Id[]
  statusChange?: 1
}

export type Takeover = { orderId: Id } | { orderIds: Id[] }

export interface BatchTakeover {
  logo: WorkbenchQueue
  batchNoList: string[]
}

interface WorkResult {
  orderId: Id
  productId: Id
  /** Who takes the machine next, and as what. */
  nextHandler: Id
  intention: string
  /** What a machine that goes on sale needs. */
  groundChannelId: Id
  platParentOrderId: string
  groundAppearanceLevel: Id
  groundNumLevel: Id
  phoneDescribe: string
  synchronizationPlatform: 0 | 1
  repairItems: []
}

/** The result of an inspection. */
export interface CheckFinishRequest extends WorkResult {
  checkResult: string
  categoryId: Id
  groundReference: string
}

/** One machine of several that are inspected together: as it came, with its result. */
export interface CheckFinishedItem extends InspectedMachine, Partial<Pick<WorkResult, 'groundChannelId' | 'groundAppearanceLevel' | 'groundNumLevel'>> {
  phoneDescribe: string
  checkResult: string
  nextHandler: Id
}

export interface CheckFinishedList extends Refusals {
  successList?: unknown[] | null
}

/** Machines that somebody else has, or that were sold meanwhile; the others went through. */
export interface Refusals {
  failedList?: RefusedMachine[] | null
}

export interface RefusedMachine {
  machineNo: string
  resultMsg: string
}

/** The result of a repair. */
export interface RepairFinishRequest extends WorkResult {
  machineNo: string
  /** It was chosen among those under repair. */
  flag?: 1
  repairResult: string
  accessoriesShow: boolean
  repairItem: ConsumedAccessory[]
  maintenanceCost: string
  originMaintenanceCost: Amount
  repairRemark: string
}

export interface ConsumedAccessory {
  accessoriesId: Id
  accessoriesNo: string
  accessoriesName: string
  accessoriesAmount: number
  accessoriesPrice?: Amount | null
  brandName?: string | null
  productName?: string | null
}

/** A repair without a hand-over. */
export interface SimpleRepair {
  orderId: Id
  productId: Id
  maintenanceItems: string
  maintenanceCost: string
  phoneDescribe: string
}
