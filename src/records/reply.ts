/** A wire id: 32-bit ones arrive as numbers, 64-bit ones as text. Compare with `sameId`. */
export type Id = number | string

/** The envelope of every back-office reply. */
export interface ApiReply<Data = unknown> {
  /** 200 is success; such a reply reaches the caller, every other one rejects. */
  code: number
  /** A message for the user, or the result itself (export links, configuration values, checks). */
  msg?: string
  data: Data
}

export interface PagedReply<Row> {
  code: number
  msg?: string
  rows: Row[]
  /** How many rows there are in all, where the back office counts them. */
  total?: number
}

/**
 * A record as it crosses the network when only some fields are sure to be in it: `Sparse<CompanyMachine, 'orderId'>`.
 * Any other may be missing or null.
 */
export type Sparse<Whole, Promised extends keyof Whole = never>
  = & Pick<Whole, Promised>
    & { [Field in keyof Omit<Whole, Promised>]?: Whole[Field] | null }

export interface PageQuery {
  /** From 1. */
  pageNum: number
  pageSize: number
  /** A back-office column such as "em.create_time"; empty for the default order. */
  orderByColumn?: string
  isAsc?: 'asc' | 'desc' | ''
}

export type UploadReply = ApiReply<{ url: string }>

/** `msg` holds the download link of the file that the back office made. */
export type ExportLinkReply = ApiReply<unknown>

/** The codes that callers or the request layer tell apart. */
export enum ReplyCode {
  success = 200,
  unauthorized = 401,
  failed = 500,
  addressBlocked = 4001,
  sessionEnded = 4002,
  noPermission = 5002,
  shopAuthorisationExpired = 5003,
  noPublishingPermission = 5004,
  upgrading = 10101,
}
