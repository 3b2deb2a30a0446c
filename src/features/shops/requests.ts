/*
 * Saves and deletes branches; one request takes a shop with or without an `id`, so adding and
 * editing share it.
 */
import type { Id } from '@/records/reply'
import { path } from '@/service/path'
import { storeRequest } from '@/service/store-request/client'

export const saveShop = (shop: { id?: Id, shopName: string }) =>
  storeRequest.post('/system/shop/insertOrUpdate', shop, { seenIn: '分店管理' })

export const deleteShop = (id: Id) =>
  storeRequest.delete(path`/system/shop/del/${id}`)
