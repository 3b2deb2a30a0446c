import type { Amount } from './money'
import type { Id, PageQuery, Sparse } from './reply'

/** 0 purchase (suppliers), 1 sales (customers). */
export type ChannelType = 0 | 1

export interface StoreChannel {
  id: Id
  channelType: ChannelType
  channelName: string
  phone?: string | null
  /** 0 to 999; the larger, the further up. */
  channelSort: number
  /** 1: the customer is a member. */
  vipFlag?: Id | null
  /** 1: nobody may change or delete it. */
  isSystem?: Id | null
}

/** Without an id it becomes a new channel. */
export interface ChannelForm extends Pick<StoreChannel, 'channelType' | 'channelName' | 'channelSort'> {
  id?: Id
  phone: string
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

/** A company's supplier or customer as it arrives. */
export type CompanyChannel = Sparse<WholeCompanyChannel, 'channelId' | 'tenantId' | 'businessType' | 'channelType'>

/** All that there may be to know of it. */
export interface WholeCompanyChannel {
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
  supplierPartnerPhone: string
  provinceCode: string | null
  provinceName: string | null
  cityCode: string | null
  cityName: string | null
  townCode: string | null
  townName: string | null
  /** The three codes. */
  address: string[] | null
  /** The street. */
  afterSaleAddress: string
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
export interface CompanyChannelForm extends Omit<WholeCompanyChannel, 'channelId' | 'tenantId' | 'commen'> {
  channelId?: Id
  tenantId?: Id
}

export interface CompanyChannelQuery extends Partial<PageQuery> {
  businessType: BusinessType
  plat?: number
}

/** An address of a customer as it arrives. */
export type ChannelAddress = Sparse<WholeChannelAddress, 'addressId' | 'contactName' | 'contactPhontNumber' | 'fullAddress'>

/** All that there may be to know of it. */
export interface WholeChannelAddress {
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
export interface ChannelAddressForm extends Omit<WholeChannelAddress, 'addressId' | 'fullAddress' | 'defaultFlag' | 'tenantDefaultFlag'> {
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

/** The same as it arrives. Not every back office says what it calls the name. */
export interface ToldRegion {
  code: Id
  fullname?: string | null
  name?: string | null
  /** None beneath a district, nor beneath a city that has no districts. */
  children?: ToldRegion[] | null
}
