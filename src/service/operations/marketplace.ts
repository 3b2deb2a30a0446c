import type { RequestClient } from '../client'
import type { MarketplaceCategory, MarketplaceDictionaries } from '@/records/marketplace'
import type { ApiReply } from '@/records/reply'

/** The marketplace; its dictionaries have a base path of each edition's own. */
export const marketplaceOperations = (request: () => RequestClient, dictionaries: string) => ({
  getDictData: () =>
    request().get<ApiReply<MarketplaceDictionaries>>(`${dictionaries}/getDictData`),
  getCategoryList: () =>
    request().get<ApiReply<MarketplaceCategory[]>>(`${dictionaries}/getCategoryList`),
  getZvtFineness: () =>
    request().get<ApiReply<{ fineness: string[] }>>('/erp/zvt/getZvtFineness'),
  /** What the user wants to buy. */
  getSubscribeList: () =>
    request().get<ApiReply<unknown[]>>('/erp/erpZvtSubscribe/getSubscribeList'),
})
