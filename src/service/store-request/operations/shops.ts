import type { BranchShop } from '@/records/shops'
import { storeRequest } from '../client'

export const shopOperations = {
  /** The branches that the user may see. */
  getUserShopList: () =>
    storeRequest.list<BranchShop>('/system/shop/getUserShopList'),
  /** The branches that the user may book into. */
  getUserShops: () =>
    storeRequest.list<BranchShop>('/system/shop/getUserShops'),
  getShopList: () =>
    storeRequest.list<BranchShop>('/system/shop/getList'),
}
