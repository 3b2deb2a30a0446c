import type { Id } from './reply'
import type { ClerkPermissionFlags } from './session'

/** An employee's account in a store. */
export interface SubUser extends ClerkPermissionFlags {
  userId: Id
  userName: string
  /** Also the account to sign in with. */
  phone: string
  relationship: string
  isTenAdmin: boolean
  shopIds: Id[]
  shopNames: string[]
}

/** A user as pickers offer them. */
export interface StaffMember {
  userId: Id
  userName: string
}
