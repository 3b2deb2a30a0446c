import type { MachineEntries } from './baskets'
import type { Amount } from './money'
import type { Id, PageQuery, Sparse } from './reply'
import type { MachineModel } from './stock'

/** A machine of a company as it arrives, alone or in a list. Only its id is sure. */
export type CompanyMachine = Sparse<WholeCompanyMachine, 'orderId'>

/** All that there may be to know of a company's machine. People and channels stand in it by their ids. */
export interface WholeCompanyMachine extends MachineModel, MachineCosts, InspectionTrail, RepairTrail {
  /** The machine's id in every route and request. */
  orderId: Id
  machineNo: string
  imeiNoFirst: string
  /** The property values in one line. */
  skuName: string
  pjtMemory: string
  pjtColor: string
  /** Where it was first sold. */
  pjtVersion: string
  pjtNet: string
  pjtGuarantee: string
  battery_health: Id
  /** The grade at which it was purchased. */
  purchaseGoodsLevel: string
  phoneDescribe: string
  /** A code of `orderStatusEnum`, or 800 or 810. */
  status: number
  statusName: string
  stockAgeStr: string
  purchaseDays: number
  /** Who holds it now. */
  ownerId: Id
  /** Has pictures. */
  anyImg: boolean
  /** The names of the platforms on which it is on sale. */
  publishPlatforms: string[] | null

  /** The price for other dealers. */
  wholesaleAmount: Amount
  retailAmount: Amount

  totalIncome: Amount
  sellOrderAmount: Amount
  sellFee: Amount
  sellReturnAmount: Amount
  sellAdjustAmount: Amount

  purchaseParentId: string
  /** The outside platform's number of the purchase. */
  purchaseMachineNo: string
  platChildOrderId: string
  purchaseChannelId: Id
  purchaseBy: Id
  purchaseTime: string
  accountName: string
  /** "0" paid, "5" settled by offset, else unpaid. */
  paymentStatus: string
  /** "1": went through after-sales with the supplier. */
  isReturn: string

  sellParentId: string
  /** The outside platform's number of the sale. */
  sellPlatParentOrderId: string
  sellLogisticsNo: string
  sellChannelId: Id
  sellChannelName: string
  sellBy: Id
  deliveryTime: string
  /** The same for companies that sell in one step. */
  simpleDeliveryTime: string
  sellTime: string
  /** 1: went through after-sales. */
  sellReturnFlag: number
  /** "0" collected. */
  collectionStatus: string

  adjustUser: Id
  adjustType: string
  adjustReason: string
  topAmount: Amount
  adjustedAmount: Amount
  adjustedTime: string

  /** Who put it on sale. */
  groundBy: Id
  groundTime: string
}

/** What it has cost, part by part. */
export interface MachineCosts {
  totalCost: Amount
  purchaseAmount: Amount
  maintenanceCost: Amount
  consumptionCost: Amount
  sendRepairCostAmount: Amount
  purchaseReturnAmount: Amount
  purchaseAdjustAmount: Amount
}

/** Its newest inspection. */
export interface InspectionTrail {
  firstCheck: Id
  checkDistributeBy: Id
  checkDistributeTime: string
  checkBy: Id
  checkApplyTime: string
  checkStatus: string
}

export interface RepairTrail {
  firstRepair: Id
  repairDistributeBy: Id
  repairDistributeTime: string
  repairBy: Id
  repairApplyTime: string
  repairStatus: string
  /** "1" repaired, "0" not repaired. */
  fixFlag: string
}

/** Something that was done with a machine. */
export interface OperationRecord {
  operateType: string
  /** Who held the machine then. */
  ownerId: Id
  operateTime: string
  remarkMsg: string
}

/** The machines of one model in stock. One that was typed by hand has no id. */
export interface ModelStockRow {
  productId?: Id | null
  productName?: string | null
  productIdCount: number
  totalCount: Amount
  averageUnitCost: Amount
}

export interface StockTotals {
  stockTotal: number
  purchaseTotalAmount: Amount | null
}

export interface MachineInfoChange extends Partial<Omit<WholeCompanyMachine, 'wholesaleAmount' | 'retailAmount'>> {
  orderId: Id
  /** 0 takes the new IMEI, 2 everything else. */
  updateType: 0 | 2
}

export interface MachinePrices {
  orderId: Id
  /** Null for a price that the user may not see. */
  wholesaleAmount: Amount | null
  retailAmount: Amount | null
}

/** Another model, other properties and numbers for a machine that is there. */
export interface MachineCorrection extends MachineModel, MachinePrices, Omit<MachineEntries, keyof MachinePrices | 'skuExt' | 'small_model'> {
  /** These two are absent where nothing was said: the record doesn't tell what there was. */
  skuExt?: string
  small_model?: string
  skuName: string
  pjtColor: string
  pjtMemory: string
  pjtVersion: string
  pjtNet?: string
  /** What is chosen of the model's other property groups. */
  [group: string]: Id | null | undefined
}

/** Narrows lists for users who may see only what is theirs. */
export interface OwnRecords {
  ownerId?: Id
  purchaseBy?: Id
  sellBy?: Id
}

export interface InventoryQuery extends OwnRecords, Partial<PageQuery> {
  status?: number
  statusList?: number[]
  /** The supplier; the list of machines wants both. */
  purchaseChannelId?: Id
  channelId?: Id
  productIdList?: Id[]
  brandIdList?: Id[]
  /** 0 paid, 1 unpaid. */
  paymentStatus?: number
  sellChannelId?: Id
  /** 1 not in the mini-shop, 2 offered there. */
  smallStoreStatus?: number
  purchaseBeginTime?: string
  purchaseEndTime?: string
  /** A part of any of the three. */
  machineNoOrImeiOrPurchaseNo?: string
}

/** The machines of one model, by memory and colour; '' is any. */
export interface ModelStockQuery extends InventoryQuery {
  productId: Id
  productName: string
  memory: string
  color: string
}

export interface ModelStockCounts {
  memory: { memory?: string | null }[] | null
  color: { color?: string | null, productIdCount: number }[] | null
}

/** Finds machines by one of their numbers; the others are empty. */
export interface ItemListQuery extends PageQuery {
  imeiNoFirst: string
  machineNo: string
  purchaseMachineNo: string
  /** 1: in every state. */
  queryAllStatus: 1
  ownerId: Id
}

export interface FoundItem extends Pick<CompanyMachine, 'orderId' | 'productName' | 'skuName' | 'imeiNoFirst' | 'totalCost' | 'totalIncome'> {
  machineId: Id
}

export interface PurchaseQuery extends Omit<PageQuery, 'isAsc'> {
  status?: number | string
  channelName?: string
  channelId?: Id
  logisticsNo?: string
  /** Written out, unlike elsewhere. */
  isAsc?: 'ascending' | 'descending'

  // The back office wants these with the arrivals:
  isTrue?: boolean
  sortFlag?: number
  myRequired?: boolean
  activeModel?: number
  activeModelValue?: number
}

export interface ReceivedQuery extends Partial<PageQuery>, OwnRecords {
  machineNo?: string
  imeiNoFirst?: string
  purchaseMachineNo?: string
  logisticsNo?: string
  statusList?: string[]
}

export interface BoardQuery {
  statusList: number[]
  inStock: 0 | 1
}
