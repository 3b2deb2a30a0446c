/*
 * Holds requests for two separate sets of addresses: `erpTenantAddress` through the store's
 * client, `erpUserAddress` and a company's partners through the company's. Records pass through
 * unchanged; `contact-books` converts those of the company before and after.
 */
import type { ChannelAddressForm } from '@/records/channels'
import type { ApiReply, Id } from '@/records/reply'
import type { TenantAddress, UserAddress, UserAddressForm, UserAddressQuery } from '@/records/shipping'
import { companyRequest } from '@/service/company-request/client'
import { path } from '@/service/path'
import { storeRequest } from '@/service/store-request/client'

/** By a part of the name, the number or the address. */
export const findAddresses = (value: string) =>
  storeRequest.list<TenantAddress>('/erp/erpTenantAddress/queryAddressList', { params: { value } })

/**
 * Changes data although it is a GET, hence `saveByGet`. The id goes as a parameter here, but into
 * the path in `makeDefaultUserAddress`.
 */
export const makeDefaultAddress = (id: Id) =>
  storeRequest.saveByGet('/erp/erpTenantAddress/defaultAddress', { id })

export const deleteAddress = (id: Id) =>
  storeRequest.delete(path`/erp/erpTenantAddress/del/${id}`)

/** Where a company sends from, all at once. */
export const listUserAddresses = (query: UserAddressQuery) =>
  companyRequest.list<UserAddress>('/erp/erpUserAddress/list', { params: query })

export const insertUserAddress = (address: UserAddressForm) =>
  companyRequest.post('/erp/erpUserAddress/insert', address, { seenIn: '地址簿' })

/**
 * The path names no address: the `id` in the body has to tell which one is meant.
 */
export const updateUserAddress = (address: UserAddressForm) =>
  companyRequest.post('/erp/erpUserAddress/update', address)

export const makeDefaultUserAddress = (id: Id) =>
  companyRequest.saveByGet(path`/erp/erpUserAddress/updateDefault/${id}`)

/**
 * Deletes by GET, unlike the store's `deleteAddress`, so the two can't share a helper by swapping
 * the client.
 */
export const deleteUserAddress = (id: Id) =>
  companyRequest.saveByGet(path`/erp/erpUserAddress/delete/${id}`)

/** Answers with the new address's id. */
export const insertAddressByChannelId = (address: ChannelAddressForm) =>
  companyRequest.post<ApiReply<Id | null>>('/erp/channel/insertAddressByChannelId', address, { seenIn: '地址簿' })

/** Where the company's parcels usually go. */
export const setTenantDefaultFlagById = (address: { id: Id, channelId?: Id }) =>
  companyRequest.saveByGet('/erp/channel/setTenantDefaultFlagById', address)
