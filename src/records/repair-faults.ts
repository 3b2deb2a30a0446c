import type { Id } from './reply'

/** The store's own price list of repairs is kept in groups. */
export interface FaultGroup {
  id: Id
  groupName: string
  faultItemCount: number
}

export interface FaultItem {
  id: Id
  itemName: string
  /** Whole yuan, as typed or as loaded; null where none was given. */
  price?: number | string | null
  /** Whole days. */
  warrantyDay?: number | string | null
  /** The customer reads it. */
  disclaimers?: string | null
  faultGroupId: Id
  /** 1 for every fault of the catalogue. */
  permanentFlag: number
  expireDay: null
}
