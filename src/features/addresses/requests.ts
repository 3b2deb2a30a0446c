import type { Id } from '@/records/reply'
import type { TenantAddress } from '@/records/shipping'
import { path } from '@/service/path'
import { storeRequest } from '@/service/store-request/client'

/** By a part of the name, the number or the address. */
export const findAddresses = (value: string) =>
  storeRequest.list<TenantAddress>('/erp/erpTenantAddress/queryAddressList', { params: { value } })

export const makeDefaultAddress = (id: Id) =>
  storeRequest.get('/erp/erpTenantAddress/defaultAddress', { params: { id } })

export const deleteAddress = (id: Id) =>
  storeRequest.delete(path`/erp/erpTenantAddress/del/${id}`)
