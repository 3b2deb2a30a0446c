import type { RequestClient } from '../client'
import type { ShopProfile } from '@/records/mini-shop'
import type { ApiReply, Id } from '@/records/reply'

export const miniShopOperations = (request: () => RequestClient) => ({
  /** The profile of one's own mini-shop; empty while there is none. */
  getMallStoreInfo: () =>
    request().get<ApiReply<ShopProfile | null>>('/erp/store/getList'),
  /** What everybody may know of a shared mini-shop. */
  getStoreVO: (query: { tenantId: Id }) =>
    request().get<ApiReply<ShopProfile | null>>('/erp/api/store/getStoreVO', { params: query, custom: { hideToken: true } }),
})
