import type { Id } from './reply'

export interface BranchShop {
  id: Id
  shopName: string
  /** The user works in this branch; only `getUserShopList` says so. */
  ownerShop?: boolean | null
  /** The branch to begin with; only `getUserShops` says so. */
  isDefault?: boolean | null
}
