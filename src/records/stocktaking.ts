import type { Amount } from './money'
import type { Id, PageQuery, Sparse } from './reply'
import type { MachineProperties } from './stock'

export interface StocktakingBatch {
  id: Id
  stocktakingStartTime: string
  /** 0 running, 1 finished. */
  stocktakingStatus: Id
  /** 0 machines, 1 accessories. */
  stocktakingType: Id
  /** 0 all branches, 1 those that are named. */
  stocktakingScope: Id
  stocktakingShopName?: string[] | null
}

/** What isn't set is absent. The days are those of the start. */
export interface StocktakingFilter {
  stocktakingStatus?: 0 | 1
  stocktakingType?: 0 | 1
  stocktakingStartTimeStart?: string
  stocktakingStartTimeEnd?: string
}

export interface NewStocktaking {
  stocktakingScope: '0' | '1'
  stocktakingType: '0' | '1'
  stocktakingShopId: Id[]
  /** In the order of the ids. */
  stocktakingShopName: string[]
}

export interface StocktakingCreation {
  stocktakingId: Id
  /** The user is shown the message; nothing was begun. */
  isPopUp: boolean
  message?: string | null
}

/** "0" not counted yet, "1" counted, "2" found although it isn't in stock. */
export type StocktakingDetailStatus = '0' | '1' | '2'

/** Of counted accessories: 0 as many as in stock, 1 fewer, 2 more. */
export type StocktakingDifference = 0 | 1 | 2

/** What has become of an accessory: "0" never counted, "2" not in stock, "3" as many as in stock, "4" fewer, "5" more. */
export type StocktakingResultFlag = '0' | '2' | '3' | '4' | '5'

/** Of lines, also those of accessories. */
export interface StocktakingCounts {
  shouldStocktakingNum: number
  stocktakingNum: number
  notStocktakingNum: number
  notInStockNum: number
  /** Of a finished batch. */
  stocktakingEndTime?: string
}

export interface StocktakingMachineQuery extends PageQuery {
  stocktakingId: Id
  detailStatus: StocktakingDetailStatus
}

/** A machine of a batch. One that only its IMEI tells has nothing else. */
export type StocktakingMachineLine = Sparse<WholeMachineLine, 'id'>

interface WholeMachineLine extends MachineProperties {
  id: Id
  machineId: Id
  imei: string
  productName: string
  totalCost: Amount
  wholesaleAmount: Amount
  retailAmount: Amount
  stockDays: number
  /** 3 is sold. */
  machineStatus: Id
  /** Who counted it. */
  stocktakingBy: string
  remark: string
}

export type FoundMachineLine = StocktakingMachineLine & {
  /** 3: counted already. */
  listMachineStatus?: Id | null
}

export interface CountedMachine {
  stocktakingId: Id
  machineId?: Id | null
  imeiNo: string
}

export interface MarkedMachine {
  stocktakingId: Id
  machineId?: Id | null
  imei: string
}

export interface MachineScanResult {
  /** 0 counted now, 1 sold, 2 unknown, 3 counted before, 4 outside the batch. */
  machineStatus: Id
  machineId?: Id | null
  imeiNo: string
  productName?: string | null
  stocktakingBy?: string | null
  sellName?: string | null
  sellAmount?: Amount | null
  sellChannelName?: string | null
  sellTime?: string | null
}

/** While a batch runs its accessories are told apart by `detailStatus`, afterwards by `statusHandleFlag`. */
export interface StocktakingCategoryQuery {
  stocktakingId: Id
  detailStatus?: StocktakingDetailStatus
  /** Only where `detailStatus` is "1". */
  detailChildStatus?: StocktakingDifference
  statusHandleFlag?: StocktakingResultFlag
}

export interface StocktakingAccessoryQuery extends StocktakingCategoryQuery, PageQuery {
  oneCategoryId: Id | null
}

export interface StocktakingCategory {
  oneCategoryId: Id
  oneCategoryName: string
}

export interface StocktakingAccessoryLine {
  id: Id
  accessoryName: string
  accessoryNo?: string | null
  /** Pieces in stock when the batch began. */
  inventoryNumber: number
  /** Pieces counted; empty where nobody has. */
  stocktakingNumber?: number | '' | null
  stocktakingBy?: string | null
  remark?: string | null
}

export interface CountedAccessory {
  stocktakingId: Id
  /** The line. */
  detailId: Id
  /** Empty takes the count back. */
  stocktakingNumber: number | ''
}

export interface AccessoryScanResult extends Sparse<Omit<StocktakingAccessoryLine, 'id' | 'remark'>> {
  /** 0 the batch has a line for the code, 1 it has none. */
  accessoryStatus: Id
  detailId?: Id | null
}

export interface AccessoryScanCounts {
  notInStockCount: number
  inStockCount: number
  notInStockInventoryCount: number
}

export interface MarkedAccessory {
  stocktakingId: Id
  accessoryName: string
  accessoryNo: string
  accessoryNum: number
}
