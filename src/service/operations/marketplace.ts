import type { RequestClient } from '../client'
import type { BuyPreference, MarketplaceCategory, MarketplaceDictionaries } from '@/records/marketplace'

/** The marketplace; its dictionaries have a base path of each edition's own. */
export const marketplaceOperations = (request: () => RequestClient, dictionaries: string) => ({
  getDictData: () =>
    request().record<MarketplaceDictionaries>(`${dictionaries}/getDictData`),
  getCategoryList: () =>
    request().list<MarketplaceCategory>(`${dictionaries}/getCategoryList`),
  getZvtFineness: () =>
    request().record<{ fineness: string[] }>('/erp/zvt/getZvtFineness'),
  /** What the user wants to buy. */
  getSubscribeList: () =>
    request().list<BuyPreference>('/erp/erpZvtSubscribe/getSubscribeList'),
})
