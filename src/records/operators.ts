import type { ClerkPermissionFlags } from './account'
import type { Id, Sparse } from './reply'

/** An employee's account in a store, as it is saved. */
export interface SubUserForm extends ClerkPermissionFlags {
  /** Absent while the account is new. */
  userId?: Id
  userName: string
  /** Also the account to sign in with. */
  phone: string
  relationship: string
  shopIds: Id[]
  /** The functions that the operator may use. Left out, they stay as they are. */
  selectedId?: Id[]
}

export interface SubUser extends StaffMember, Sparse<ClerkPermissionFlags> {
  phone: string
  relationship?: string | null
  isTenAdmin: boolean
  shopIds?: Id[] | null
  shopNames?: string[] | null
}

/** A user as pickers offer them. */
export interface StaffMember {
  userId: Id
  userName: string
}

/** A function of the app that operators may be given, or a group of them. */
export interface FunctionPurviewNode {
  id: Id
  purviewName: string
  /** The function without which this one is of no use. */
  disableParentId?: Id | null
  /** The same as a number. */
  disableParentIdNum?: number | null
  /** Also an empty list makes a group. */
  children?: FunctionPurviewNode[] | null
}

export interface FunctionPurviewSet {
  purviewList?: FunctionPurviewNode[] | null
  selectedId?: Id[] | null
}
