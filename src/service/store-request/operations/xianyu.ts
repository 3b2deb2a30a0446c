import type { ApiReply, Id } from '@/records/reply'
import type { ShipFromAddress, XianyuShopQuery } from '@/records/xianyu'
import { ReplyCode } from '@/records/reply'
import { path } from '../../path'
import { storeRequest } from '../client'

export const xianyuOperations = {
  /** `msg` is the address of a page for the system browser. A dealer's first shop has no id yet. */
  getXyStoreAuthorizeLink: (query: { storeId?: Id }) =>
    storeRequest.get('/erp/xy/getXyStoreAuthorizeLink', { params: query }),
  /** Lets a linked shop publish goods. */
  getOpenUserAuthorizeBuy: (query: { storeId: Id }) =>
    storeRequest.get('/erp/xy/getOpenUserAuthorizeBuy', { params: query }),
  updateSendAddress: (address: ShipFromAddress & XianyuShopQuery) =>
    storeRequest.post('/erp/xy/store/updateSendAddress', address),

  /** Publishes a draft, or goods taken off sale. */
  xyListingPush: (id: Id) =>
    storeRequest.put(path`/erp/xy/product/listingPush/${id}`, undefined, { handles: [ReplyCode.shopAuthorisationExpired] }),
  /** Publishes goods that came back from a buyer. */
  afterSalesPush: (id: Id) =>
    storeRequest.put(path`/erp/xy/product/afterSalesPush/${id}`, undefined, { handles: [ReplyCode.shopAuthorisationExpired] }),
  /** The text that ends every description. */
  getDesc: () =>
    storeRequest.get<ApiReply<string | null>>('/erp/xy/desc/getDesc'),
}
