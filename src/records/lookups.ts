import type { Amount } from './money'
import type { Id } from './reply'
import type { MachineModel } from './stock'

/** A paid question about machines by their IMEI. */
export interface LookupRequest {
  terminalType: 2
  brand: string
  imeiList: string[]
}

/** What a lookup costs for machines of a brand, in points. */
export interface LookupPoints {
  brand: string
  img: string
  procureApi: number
  /** Of a lookup of the maker's warranty. */
  baoxiuApi: number
}

/** "1" asks for the model, "2" for the maker's warranty. */
export type LookupKind = '1' | '2'

/** What the user wants to know. */
export interface LookupOrder {
  /** The brand. */
  name: string
  type: LookupKind
  /** Points for each code. */
  integral: number
}

/** What a lookup tells of one code. */
export interface LookupResult {
  /** 0 found, 1 failed. */
  code: Id
  errorMsg?: string | null
  /** The IMEI or serial number that was asked for. */
  queryParam: string
  /** As the service knows it; empty for a failed lookup. */
  imeiNoFirst?: string | null
  categoryName?: string | null
  brand?: string | null
  model?: string | null
  color?: string | null
  memory?: string | null
  /** The whole result as one text. */
  guarantee?: string | null
  /** Points. */
  expendScore: number
  /** 3 for a lookup of the warranty. */
  apiType?: Id | null
}

/** A lookup as the back office has logged it. What was asked for is the `imei` in a store, and the `parameter` in a company. */
export type LookupLogEntry = LoggedLookup & ({ imei: string, parameter?: undefined } | { imei?: undefined, parameter: string })

interface LoggedLookup extends Pick<LookupResult, 'code' | 'errorMsg' | 'brand' | 'apiType' | 'categoryName' | 'model' | 'color' | 'memory'> {
  id: Id
  consumeTime: string
  consumeScore: number
  returnMsg?: string | null
}

export interface ModelMatchQuery {
  categoryName?: string | null
  brandName?: string | null
  productName?: string | null
}

/** Null, or without a `productId`, when the catalogue has no such model. */
export type ModelMatch = Partial<MachineModel>

/** Points that a store can buy. */
export interface RechargePackage {
  /** Yuan. */
  amount: number
  totalScore: number
}

/** What WeChat is to collect. */
export interface PointsOrder {
  xyOrderNum: string
  amount: Amount
}

export interface RechargeLogEntry {
  id: Id
  rechargeAmount: Amount
  rechargeTime: string
  rechargeScore: number
}
