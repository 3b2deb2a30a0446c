import type { ApiReply } from '@/records/reply'
import type { TenantAddress, TenantAddressForm } from '@/records/shipping'
import { storeRequest } from '../client'

export const addressOperations = {
  getDefaultAddress: () =>
    storeRequest.get<ApiReply<TenantAddress | null>>('/erp/erpTenantAddress/getDefaultAddress'),
  insertOrUpdateTenantAddress: (address: TenantAddressForm) =>
    storeRequest.post('/erp/erpTenantAddress/insertOrUpdate', address, { seenIn: '寄件管理' }),
}
