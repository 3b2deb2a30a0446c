import type { MarketplaceShop, MarketplaceShopAuth, MarketplaceShopForm, StoreListingCounts } from '@/records/marketplace'
import type { ApiReply, Id } from '@/records/reply'
import { path } from '../../path'
import { storeRequest } from '../client'

export const marketplaceOperations = {
  getShopAuth: () =>
    storeRequest.get<MarketplaceShopAuth>('/erp/zvt/getShopAuth'),
  getShop: () =>
    storeRequest.get<ApiReply<MarketplaceShop | null>>('/erp/zvt/getShop'),
  insertOrUpdateShop: (shop: MarketplaceShopForm) =>
    storeRequest.post('/erp/zvt/insertOrUpdateShop', shop, shop.id ? {} : { seenIn: '卖货-Zelvo塘' }),

  /** How many listings there are in each state. */
  getZvtHeadStatistics: () =>
    storeRequest.figures<StoreListingCounts>('/erp/zvt/getZvtHeadStatistics'),
  syncZvtMachine: (machineId: Id) =>
    storeRequest.put(path`/erp/zvt/sync/${machineId}`),
  zvtProductOff: (id: Id) =>
    storeRequest.put(path`/erp/zvt/productOff/${id}`),
  zvtListingPush: (id: Id) =>
    storeRequest.put(path`/erp/zvt/listingPush/${id}`),
  deleteZvtMachine: (id: Id) =>
    storeRequest.delete(path`/erp/zvt/del/${id}`),
}
