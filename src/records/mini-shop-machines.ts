import type { MediaEntry } from './media'
import type { Amount } from './money'
import type { CheckResult } from './quality'
import type { Id, PageQuery, Sparse } from './reply'
import type { MachineProperties, MachineProperty } from './stock'

/** What the shop window may tell of any machine. */
interface WindowMachine extends MachineProperties {
  productName: string
  /** For other dealers. */
  wholesaleAmount: Amount
  retailAmount: Amount
}

/** A store's machine in its shop window. */
export interface ShopWindowMachine extends Sparse<WindowMachine, 'productName'> {
  machineId: Id
  /** The main picture. */
  homeImageUrl?: string | null
  /** 1 used, 2 new. */
  machineType?: Id | null
}

/** A company's machine in its shop window. */
export interface ShopMachineItem extends Sparse<WindowMachine, 'productName'> {
  orderId: Id
  imageList?: string[] | null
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
  /** 2: it came with the results of an outside inspection. */
  source: Id
  errList: CheckResult[]
  sucList: CheckResult[]
}

/** A company's machine as its own people see it in the shop. */
export interface CompanyShopMachine extends Sparse<ShopMachineDetail, 'productName'> {
  orderId: Id
  brandName?: string | null
  imageList?: string[] | null
  /** Has a quality report. */
  isReport?: boolean | null
}

/** A machine of a store or a company, as everybody may see it who got it shared. */
export interface SharedMachine extends Sparse<ShopMachineDetail, 'productName'> {
  /** 1 used, 2 new. */
  machineType?: Id | null
  machinePropertyList?: MachineProperty[] | null
  machineDescribe?: string | null
  imageList?: MediaEntry[] | null
  /** 2: offered in the mini-shop. */
  storeMallFlag: Id
  /** 2: in stock. */
  machineStatus: Id
}
