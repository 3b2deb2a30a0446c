import type { Amount } from './money'
import type { Id, PageQuery } from './reply'

/** 0 purchase (suppliers), 1 sales (customers). */
export type ChannelType = 0 | 1

export interface StoreChannel {
  id: Id
  channelType: ChannelType
  channelName: string
  phone: string
  /** 0 to 999; the larger, the further up. */
  channelSort: number
  /** 1: the customer is a member. */
  vipFlag: number
  /** 1: nobody may change or delete it. */
  isSystem: number
}

/** Without an id it becomes a new channel. */
export interface ChannelForm extends Pick<StoreChannel, 'channelType' | 'channelName' | 'phone' | 'channelSort'> {
  id?: Id
}

export interface ChannelQuery {
  channelType: `${ChannelType}`
  /** A name, or the end of a phone number. */
  keywords?: string
}

export interface ChannelBookQuery extends PageQuery {
  channelType: ChannelType
  keywords: string
  /** 1 lists members too. */
  vipFlag?: 0 | 1
}

/** 1 suppliers, 2 customers. */
export type BusinessType = 1 | 2

export interface CompanyChannel {
  channelId: Id
  tenantId: Id
  channelName: string
  businessType: BusinessType
  /** 6 suppliers, 100 customers. */
  channelType: number
  /** How purchases and sales begin: "-1" open, "0" settled, "1" owed. */
  collectionType: string
  /** The account that the money usually goes through. */
  bankAccountId: Id
  supplierPartnerPhone: string | null
  provinceCode: string | null
  provinceName: string | null
  cityCode: string | null
  cityName: string | null
  townCode: string | null
  townName: string | null
  /** The three codes. */
  address: string[] | null
  /** The street. */
  afterSaleAddress: string | null
  /** Of a supplier: 0 a platform, whose purchases and returns are accounted for; 1 another dealer. */
  purchaseReturnChargebackType?: number | null
  /** The same of a customer. */
  sellReturnChargebackType?: number | null
  /** "Y": a fee goes off what the customer pays. */
  enable?: string | null
  /** 0 in percent, 1 in yuan. */
  feeType?: number | null
  feeRate?: Amount | null
  /** 0: the company's own, which may delete it. */
  commen?: number | null
}

/** Without its ids it becomes a new one. */
export interface CompanyChannelForm extends Omit<CompanyChannel, 'channelId' | 'tenantId' | 'commen'> {
  channelId?: Id
  tenantId?: Id
}

export interface CompanyChannelQuery extends Partial<PageQuery> {
  businessType: BusinessType
  plat?: number
}

/** An address of a customer. */
export interface ChannelAddress {
  addressId: Id
  channelId?: Id
  channelName?: string
  contactName: string
  contactPhontNumber: string
  provinceCode: string
  provinceName: string
  cityCode: string
  cityName: string
  townCode: string
  townName: string
  detailedAddress: string
  fullAddress: string
  /** 1: the customer's default address. */
  defaultFlag: number
  /** 1: the company's default receiver. */
  tenantDefaultFlag: number
}

/** The address's id is called `id` here; without one it becomes a new address. */
export interface ChannelAddressForm extends Omit<ChannelAddress, 'addressId' | 'fullAddress' | 'defaultFlag' | 'tenantDefaultFlag'> {
  id?: Id
  tenantDefaultFlag?: number
  /** The codes of province, city and district. */
  provincial: string[]
}

export interface ChannelAddressQuery extends Partial<PageQuery> {
  channelId?: Id
  /** A name, a phone number or a part of the address. */
  selectParam?: string
  tenantDefaultFlag?: 1
  onlySellAndSendFlag?: 1
}

/** A province, a city or a district. */
export interface RegionNode {
  code: string
  fullname: string
  children?: RegionNode[]
}
