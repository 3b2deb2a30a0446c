import type { ApiReply, Id, Sparse } from './reply'

/** `account` is the phone number of a store user, the account name of a company user. */
export interface AccountInfo {
  account: string
  password: string
}

export interface LoginRequest {
  username: string
  password: string
  /** Answer and id of a picture captcha. */
  code?: string
  uuid?: string
}

/** What the user read in a picture captcha; a code by SMS is sent only in return for it. */
export interface CaptchaAnswer {
  codeValue: string
  uuid: string
}

/** What an operator of a store may see and do. Switches are 1 for on, 0 for off. */
export interface ClerkPermissionFlags {
  /** 1: every permission, whatever the other flags say. */
  allAuth: number
  /** 1 all records, 2 only the operator's own. */
  viewScope: number
  /** 1 all records, 2 only the operator's own, 3 none. */
  updateScope: number
  /** 1 all records, 2 only the operator's own, 3 none. */
  delScope: number
  /** Counts from 0, unlike the scopes: 0 all sales, 1 only the operator's own, 2 none. */
  sellData: number
  /** See and change other people's cost prices, peer prices, retail prices. */
  isCost: number
  isWholesale: number
  isRetail: number
  accountDetail: number
  xyView: number
  findGoods: number
}

/** A flag that isn't told refuses nothing. */
export interface StoreUserInfo extends Sparse<ClerkPermissionFlags> {
  userId: Id
  userName: string
  avatar?: string | null
  phonenumber: string
  /** -1001 for a visitor. */
  tenantId: Id
  /** A first role with the key "tenant_admin" marks the store's administrator. */
  roles: { roleKey: string, roleName: string }[]
  /** Opens what only an administrator may do. */
  tenantAdminFlag: boolean
  tenantAdmin: boolean
  /** The user is a referral agent. */
  agent: boolean
  /** The branches that the user belongs to. */
  shopId: Id[]
}

/** What store operators may be allowed to do. All rights are spelled as the back office spells them, mistakes included. */
export type StoreRight
  = | 'store_delete'
    | 'store_delete_batch'
    | 'store_delete_record'
    | 'syncSell_select'
    | 'syncSell_release'
    | 'syncSell_updatePrice'
    | 'syncSell_offSale'
    | 'syncSell_operate_syncUpdatePrice'

export interface StoreInfoReply extends ApiReply {
  user: StoreUserInfo
  /** `StoreRight`s and others, or "*:*:*" for everything. */
  functionPurviewKey?: string[] | null
}

export interface TenantPurview {
  /** 1 or none shows the bookkeeping details. */
  accountDetail?: number | null
  /** The tenant sells through Ele.me. */
  eleFlag?: number | null
}

/** The class of a company; the back office gives the numbers their meaning. */
export type TenantType = 1 | 2 | 3 | 4 | 5 | 6 | 7 | 8

export interface CompanyUserInfo {
  userId: Id
  userName: string
  avatar?: string | null
  phonenumber: string
  email: string
  createTime: string
  tenantId: Id
  tenantName: string
  tenantType: TenantType
  /** "5", "6" and "7" narrow lists to what the user owns, purchased or sold. */
  dataScope: string
  roles: { roleName: string }[]
}

/** What company operators may be allowed to do. */
export type CompanyRight
  = | 'erp:pruchase:supplier'
    | 'erp:sell:board'
    | 'erp:sell:customer'
    | 'erp:sell:serviceFee'
    | 'erp:store:board:onTheWayStoreBoard'
    | 'erp:store:board:stockboard'
    | 'erp:update:sell:time'
    | 'erp:update:sell:time:7'
    | 'erp:update:sell:time:15'
    | 'erp:update:sell:time:30'
    | 'erp:workbench:checkOpreate:colorAndMemory'
    | 'erp:workbench:statisticsInTime:appCheckOperate'
    | 'erp:workbench:statisticsInTime:appRepairCount'

/** What company operators may be allowed to see of a machine. */
export type SensitiveField = 'totalCost' | 'totalIncome' | 'grossProfit' | 'supplier' | 'customer' | 'peerPrice' | 'retailPrice'

export interface CompanyInfoReply extends ApiReply {
  user: CompanyUserInfo
  /** `CompanyRight`s and others, or "*:*:*" for everything. */
  permissionsApp?: string[] | null
  /** `SensitiveField`s, likewise. */
  userDataPermissions?: string[] | null
}

/** One tab of the company edition. The first one's `path` is where a company user lands. */
export interface MenuRouter {
  menuName: string
  /** Two pictures joined by ";", the selected one first. */
  icon: string
  path: string
  children: MenuSection[]
}

export interface MenuSection {
  /** The title, such as "主要功能". */
  perms: string
  children: MenuEntry[]
}

export interface MenuEntry {
  menuId: Id
  menuName: string
  icon?: string | null
  /** "?" while the entry isn't available yet. */
  path: string
  /** The name of the group to which it belongs. */
  perms: string
}

/** Functions that the user has not chosen for the home. */
export interface MenuGroup {
  menuName: string
  children: MenuEntry[]
}

/** Asks for a company account. */
export interface CompanyApplication {
  companyName: string
  mobile: string
  password: number | string
  code: number | string
  /** 5 Android, 6 iOS. */
  terminalType: 5 | 6 | ''
  teamSize?: string
  businessModel?: string
  manageInvType?: string
}
