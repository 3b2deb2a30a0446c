import type { MediaEntry } from './media'
import type { Amount } from './money'
import type { AttachedReport, CheckResult } from './quality'
import type { Id, PageQuery, Sparse } from './reply'
import type { SaleRecord, SettleStatus, WholeSaleRecord } from './sales'

/** The kind as routes carry it. Requests send "1" for used and "2" for new, replies hold 1 and 2. */
export type MachineKind = 'old' | 'new'

/** How a machine came into stock: 2 Varido, 3 闪回收, 6 繁星, 9 the maker's assistant; anything else by hand. */
export type MachineSource = 2 | 3 | 6 | 9

/** What a machine is, as the model catalogue says; a model typed by hand has neither brand nor product id. */
export interface MachineModel {
  categoryId: Id
  categoryName: string
  brandId?: Id
  brandName?: string
  productId?: Id
  productName: string
}

/** Top-level copies of the property rows; empty when not set. */
export interface MachineProperties {
  memory: string
  color: string
  /** Where the machine was first sold. */
  buyChannel: string
  fineness: string
  /** The last day of the maker's warranty. */
  guarantee: string
  /** In whole percent. */
  batteryHealth: string
  systemVersion: string
}

export interface MachineProperty {
  /** Such as "batteryHealth". */
  propertyKey: string
  propertyValue: string
}

/** How long a machine has been in stock; the back office writes the text. */
export interface StockAge {
  betweentNum: number
  betweentDay: string
}

/** Whether the operator may see and change an amount; only `getMachineByIdV2` says so. */
export interface AmountRights {
  purchaseAmountAuth?: boolean
  otherCostsAmountAuth?: boolean
  wholesaleAmountAuth?: boolean
  retailAmountAuth?: boolean
}

/**
 * A machine of a store as it arrives, alone or in a list. Its id and its name are sure; codes, such as `machineStatus`,
 * may come as texts: compare them with `sameId`.
 */
export type StoreMachine = Sparse<WholeStoreMachine, 'machineId' | 'productName'>

/** All that there may be to know of a store's machine. */
export interface WholeStoreMachine extends MachineModel, MachineProperties, StockAge, AmountRights {
  machineId: Id
  /** Or the serial number. */
  imeiNoFirst: string
  /** 1 used, 2 new. */
  machineType: Id
  machinePropertyList: MachineProperty[]
  /** 1 waits to be taken over, 2 in stock, 3 sold. */
  machineStatus: Id
  /** How it came in, a `MachineSource`; anything else by hand. */
  source: Id | null

  purchaseAmount: Amount
  otherCostsAmount: Amount
  wholesaleAmount: Amount
  retailAmount: Amount
  totalCost: Amount
  /** Null where there is no amount, or none that the operator may see. */
  retailAmountNot: number | null
  wholesaleAmountNot: number | null
  /** What is left of a price is reckoned with it. Not to be shown: `totalCost` is. */
  totalCostNot: number
  /** The operator may see what it cost. */
  isViewCost: boolean
  /** Of the purchase: 1 still owed, 2 settled. */
  paymentStatus: Id

  /** The supplier. */
  channelId: Id
  /** The same. */
  purchaseChannelId: Id
  channelName: string
  shopId: Id
  shopName: string
  purchaseTime: string
  /** Who booked it in. */
  createBy: string

  storeWarranty: string
  innerRemark: string
  /** For customers. */
  machineDescribe: string

  /** 1 not in the mini-shop, 2 offered there. */
  storeMallFlag: Id
  /** Not on the marketplace yet. */
  isAddZvt: boolean
  /** Not on Xianyu yet. */
  isCosell: boolean
  /** Where customers find it: "小店", "Zelvo同售", "Zelvo塘", "闲鱼C2C". */
  publishPlatforms: string[]

  imageList: MediaEntry[]
  /** The first photo; empty where there is none. */
  homeImageUrl: string
  /** The addresses of all its photos. */
  appearanceImg?: string[] | null
  /** Has a quality report. */
  isReport: boolean
  /** What reports say of the machine; not every one has them. */
  pjtMemory?: string
  pjtVersion?: string
  pjtGuarantee?: string
  purchaseGoodsLevel?: string
  /** What an outside platform's inspection found. */
  errList?: CheckResult[]
  sucList?: CheckResult[]
  /** The machine that came back with this one. */
  returnSourceMachineId?: Id
  /** The newest first. */
  sellVOList: SaleRecord[]
}

/** What the stock list and searches tell of every machine: with it goes what can be done there. */
type Offered = 'machineId' | 'productName' | 'machineType' | 'storeMallFlag' | 'isAddZvt' | 'isCosell'

/** A row of the stock list. */
export type StockRow = Sparse<WholeStockRow, Offered | 'isDelAuth'>

export interface WholeStockRow extends WholeStoreMachine {
  /** The operator may delete it. */
  isDelAuth: boolean
}

/** A machine in any state, with what its last sale says. */
export type MachineSearchItem = Sparse<WholeStoreMachine, Offered | 'machineStatus'> & Sparse<SaleOfMachine>

interface SaleOfMachine extends Pick<WholeSaleRecord, 'sellId' | 'sellType' | 'sellTime' | 'sellAmount' | 'sellChannelName' | 'collectionStatus'> {
  sellGrossProfit: Amount
  sellRemark: string
}

/** A machine that was in stock; nothing can be done with it any more. */
export type DeletedMachine = StoreMachine & {
  delUserName: string
  delTime: string
}

/** In yuan, as typed. */
export interface PriceBounds {
  purchaseAmountBegin: string
  purchaseAmountEnd: string
  wholesaleAmountBegin: string
  wholesaleAmountEnd: string
  retailAmountBegin: string
  retailAmountEnd: string
}

/** Narrows the stock list; what isn't set is empty or absent. */
export interface StockFilter extends PriceBounds {
  /** "1" used, "2" new. */
  machineType: string
  shopId: Id
  productNames: string[]
  channelIdList: Id[]
  paymentStatus: string
  /** "0" not on the marketplace, "1" there. */
  zvtShare: string
  /** "1" not in the mini-shop, "2" offered there. */
  storeMallFlag: string
  purchaseTimeBegin: string
  purchaseTimeEnd: string
  colorList: string[]
  memoryList: string[]
  finenessList: string[]
  ownerId: Id
}

export type StockListQuery = Partial<StockFilter> & PageQuery

/** Where there is nothing in stock, either may be missing. */
export type StockStatistics = Sparse<{
  inventoryNum: number
  totalCost: Amount
}>

/** What is in stock, by category, brand and model. */
export interface StockCategory {
  categoryId: Id
  categoryName: string
  brandData: StockBrand[]
}

export interface StockBrand {
  brandName: string
  productData: StockModel[]
}

export interface StockModelName {
  /** A model typed by hand has none. */
  productId?: Id | null
  productName: string
}

export interface StockModel extends StockModelName {
  /** How many are in stock. */
  machineNum?: number | null
}

export interface ModelTreeQuery {
  tenantId?: Id
  shopId?: Id
  machineType: string
}

export type ModelOptions = Sparse<Record<'memory' | 'color', string[]>>

/** Changes the properties of a machine in stock, or its model. */
export interface MachineChange extends Partial<MachineModel & MachineProperties> {
  machineId: Id
  /** "1" used, "2" new. */
  machineType?: string
  machinePropertyList?: MachineProperty[]
}

/** Books a machine in. Codes are texts here, and true asks for a machine to be published. */
export interface InboundRequest extends MachineModel, MachineProperties {
  /** The bookkeeping entry that still lacks its machine. */
  flowId?: Id
  machineType: string
  imeiNoFirst: string
  machinePropertyList: MachineProperty[]

  channelId: Id
  purchaseAmount: string
  otherCostsAmount: string
  wholesaleAmount: string
  retailAmount: string
  paymentStatus: SettleStatus
  purchaseTime: string
  shopId: Id
  shopName: string

  storeWarranty: string
  innerRemark: string
  machineDescribe: string

  /** "2": into the mini-shop. */
  storeMallFlag: '1' | '2'
  /** Onto the marketplace. */
  isAddZvt: boolean
  /** Into Xianyu's draft box. */
  isCosell: boolean
  /** "1": to co-selling. */
  switchSyncSell: '0' | '1'

  imageList: MediaEntry[]
  orderCheckDetail: AttachedReport | null
}

/** Corrects what is known of a machine's purchase. */
export interface PurchaseUpdate extends Pick<InboundRequest, 'purchaseAmount' | 'otherCostsAmount' | 'wholesaleAmount' | 'retailAmount'
  | 'paymentStatus' | 'channelId' | 'purchaseTime' | 'shopId' | 'imeiNoFirst' | 'storeWarranty' | 'innerRemark' | 'machineDescribe'> {
  machineId: Id
  channelStr: string
  shopStr: string
}

/** Takes a sold machine back into stock. */
export interface ReturnReceiptRequest extends PurchaseUpdate {
  sellId: Id
  /** What the customer got back. */
  refundAmount: string
  isViewCost: false
}
