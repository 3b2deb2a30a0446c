import type { Id } from './reply'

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

/** What a lookup tells of one IMEI. */
export interface LookupAnswer {
  /** 0 found, 1 failed. */
  code: number
  errorMsg?: string | null
  /** The IMEI. */
  queryParam: string
  categoryName: string
  brand: string
  model: string
  color: string
  memory: string
}

export interface ModelMatchQuery {
  categoryName: string
  brandName: string
  productName: string
}

export interface ModelMatch {
  /** Empty when the catalogue has no such model. */
  productId?: Id
}
