import type { MediaEntry } from './media'
import type { Amount } from './money'
import type { CheckResult } from './quality'
import type { Id, PageQuery } from './reply'
import type { MachineProperties, MachineProperty } from './stock'

/** What the shop window tells of any machine. */
interface WindowMachine extends MachineProperties {
  productName: string
  /** For other dealers. */
  wholesaleAmount: Amount
  retailAmount: Amount
}

/** A store's machine in its shop window. */
export interface ShopWindowMachine extends WindowMachine {
  machineId: Id
  /** The main picture; may be empty. */
  homeImageUrl: string
  /** 1 used, 2 new. */
  machineType: number
}

/** A company's machine in its shop window. */
export interface ShopMachineItem extends WindowMachine {
  orderId: Id
  imageList: string[]
}

export interface ShopCategory {
  categoryId: Id
  categoryName: string
}

export interface ShopBrand {
  brandId: Id
  brandName: string
}

/** What isn't chosen is empty. */
export interface ShopWindowQuery extends PageQuery {
  categoryId: Id
  brandId: Id
  /** The place of the brand that was last chosen beside the models. */
  brandIndex: number
  productName: string
  productNames: string[] | ''
  /** A part of it. */
  imei: string
  /** Whose shop it is; the own one's needn't be said. */
  tenantId?: Id
}

interface ShopMachineDetail extends WindowMachine {
  homeImageUrl: string
  imeiNoFirst: string
  /** Has a quality report. */
  isReport: boolean
  /** 2: it came with the results of an outside inspection. */
  source: number | null
  errList?: CheckResult[]
  sucList?: CheckResult[]
}

/** A company's machine as its own people see it in the shop. */
export interface CompanyShopMachine extends ShopMachineDetail {
  orderId: Id
  imageList: string[]
}

/** A machine as everybody may see it who got it shared, be it a store's (`machineId`) or a company's (`orderId`). */
export interface SharedMachine extends ShopMachineDetail {
  machineId?: Id
  orderId?: Id
  /** 1 used, 2 new. */
  machineType: number
  machinePropertyList: MachineProperty[]
  machineDescribe: string
  imageList: MediaEntry[]
  /** 2: offered in the mini-shop. */
  storeMallFlag: number
  /** 2: in stock. */
  machineStatus: number
}
