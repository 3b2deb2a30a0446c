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

/** A machine on its way from hand to hand. Any field may be missing or empty. */
interface OnItsWay extends Pick<CompanyMachine, 'orderId' | 'machineNo' | 'imeiNoFirst' | 'productName' | 'skuName' | 'status'> {
  distributeByName: string
  distributeTime: string
}

/** As inspectors and repairers see it. */
export interface HandoverMachineRow extends OnItsWay, Pick<CompanyMachine, 'productId' | 'pjtColor' | 'pjtMemory' | 'pjtVersion' | 'phoneDescribe'> {
  /** To whom it was handed. */
  applyBy: Id
  applyByName: string
  applyTime: string
  distributeStatu: HandoverState
  /** 1: handed on before the work was done. */
  statusChange: 0 | 1
}

/** A machine whose result is still to be recorded, with what it is to go on sale with. */
export interface InspectedMachine extends HandoverMachineRow {
  salePrice?: string
  platParentOrderId?: string
}

/** Machines that were handed over at once. */
export interface HandoverBatchRow {
  batchNo: string
  productCount: number
  distributeByName: string
}

/** As the warehouse sees it. */
export interface WorkbenchMachineRow extends OnItsWay, Pick<CompanyMachine, 'purchaseMachineNo' | 'brandName' | 'purchaseAmount'> {
  /** The arrival that it came with. */
  parentId: Id
  arrivalType: Id
  /** The supplier. */
  channelName: string
  /** What goes wherever it goes. */
  orderMachines?: WorkbenchMachineRow[]
}

/** What arrives at once. */
export interface ArrivalRow {
  orderId: Id
  /** Stands for it where it is a first purchase. */
  sourceOrderId: Id
  arrivalType: Id
  status: number
  /** The supplier. */
  channelName: string
  productCount: number
  totalCost: Amount
  logisticsNo: string
  createTime: string
  editFinish?: Id
}

/** A machine by one of its numbers, or a part of it. */
export interface MachineNumbers {
  machineNo?: string
  imeiNoFirst?: string
  purchaseMachineNo?: string
}

/** Hands machines to another user. */
export interface DistributeRecord {
  /** 1 by the warehouse, 2 from a workbench. */
  distributeType: 1 | 2
  /** The receiver's role: "400" keeper, "500" inspector, "550" repairer. */
  intention: string
  userIdChecked: Id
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
}

/** The result of an inspection. */
export interface CheckFinishRequest extends WorkResult {
  checkResult: string
  categoryId: Id
  groundReference: string
}

/** One machine of several that are inspected together. */
export interface CheckFinishedItem {
  machineNo: string
  productName: string
  imeiNoFirst: string
  phoneDescribe: string
  checkResult: string
  nextHandler: Id
  groundChannelId?: Id
  salePrice?: string
  platParentOrderId?: string
}

export interface CheckFinishedList extends Refusals {
  successList: unknown[]
}

/** Machines that somebody else has, or that were sold meanwhile; the others went through. */
export interface Refusals {
  failedList?: RefusedMachine[] | null
}

export interface RefusedMachine {
  orderId?: Id
  machineNo: string
  resultMsg: string
}

/** The result of a repair. */
export interface RepairFinishRequest extends WorkResult {
  machineNo: string
  flag: 1
  repairResult: string
  accessoriesShow: boolean
  repairItem: ConsumedAccessory[]
  maintenanceCost: string
  originMaintenanceCost: number
  repairRemark: string
}

export interface ConsumedAccessory {
  accessoriesId: Id
  accessoriesNo: string
  accessoriesName: string
  accessoriesAmount: number
  accessoriesPrice: number
  brandName: string
  productName: string
}

/** A repair without a hand-over. */
export interface SimpleRepair {
  orderId: Id
  productId: Id
  maintenanceItems: string
  maintenanceCost: string
  phoneDescribe: string
}
