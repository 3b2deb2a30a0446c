/*
 * Supplies the sample sign-ins and user records for two sets of tables, the store's and the
 * company's. An account row holds the name and password, and its `userId` leads to the row in
 * `users`; rights that hang on the sign-in stay on the account row. `store` and `company` fill
 * separate sets, so both can count user ids from 1. The row types are merged into the interfaces
 * of `../table`, so a new table needs a declaration as well as rows.
 */
import type { CompanyTables, StoreTables } from '../table'
import type { ReferralCentre } from '@/records/referral'
import type { Id } from '@/records/reply'
import type { CompanyUserInfo, MenuRouter, StoreUserInfo, TenantPurview } from '@/records/session'
import { samplePassword as password } from '../accounts'
import { table } from '../table'
import { fullMenu, smallMenu } from './menu'

/** What a user signs in with, and the rights that arrive beside the user record. */
interface Account {
  account: string
  password: string
  userId: Id
}

interface StoreAccount extends Account {
  /**
   * The administrator holds the single key `*:*:*`, the clerk only `syncSell_select`.
   */
  functionPurviewKey: string[]
}

interface CompanyAccount extends Account {
  permissionsApp: string[]
  userDataPermissions: string[]
  /**
   * Kept with the account, not the user: `demo` gets `fullMenu`, `demo2` gets `smallMenu`.
   */
  menu: MenuRouter[]
}

/**
 * This block merges with the interfaces declared in that module, which is also why `Table` can be
 * used here without an import.
 */
declare module '../table' {
  interface StoreTables {
    accounts: Table<StoreAccount>
    users: Table<StoreUserInfo>
    tenants: Table<TenantPurview & ReferralCentre & { tenantId: Id, tenantName: string }>
  }

  interface CompanyTables {
    accounts: Table<CompanyAccount>
    users: Table<CompanyUserInfo>
  }
}

/** Of whoever has opened the store. */
export const fullRights = {
  roles: [{ roleKey: 'tenant_admin', roleName: '管理员' }],
  tenantAdminFlag: true,
  tenantAdmin: true,
  agent: true,
  allAuth: 1,
  viewScope: 1,
  updateScope: 1,
  delScope: 1,
  sellData: 0,
  isCost: 1,
  isWholesale: 1,
  isRetail: 1,
  accountDetail: 1,
  xyView: 1,
  findGoods: 1,
}

/**
 * Unlike `fullRights` this has no roles and no tenant flags, so a user who spreads it must spell
 * those out, as the clerk and the guest do.
 */
const clerkRights = {
  allAuth: 0,
  viewScope: 2,
  updateScope: 3,
  delScope: 3,
  sellData: 1,
  isCost: 0,
  isWholesale: 0,
  isRetail: 1,
  accountDetail: 0,
  xyView: 0,
  findGoods: 0,
}

/**
 * User 3, the guest, has no row in `accounts` pointing at it, belongs to no shop, and has a tenant
 * id that doesn't occur in `tenants`.
 */
export function store(): Partial<StoreTables> {
  return {
    tenants: table('tenantId', [
      { tenantId: 1, tenantName: '华强手机店', accountDetail: 1, eleFlag: 0, invCode: 'ZV138000', inviterPhone: '' },
    ]),
    users: table('userId', [
      {
        userId: 1,
        tenantId: 1,
        userName: '陈志强',
        phonenumber: '13800138000',
        avatar: '',
        shopId: [1, 2],
        ...fullRights,
      },
      {
        userId: 2,
        tenantId: 1,
        userName: '林小芳',
        phonenumber: '13800138001',
        avatar: '',
        roles: [{ roleKey: 'tenant_clerk', roleName: '店员' }],
        tenantAdminFlag: false,
        tenantAdmin: false,
        agent: false,
        shopId: [1],
        ...clerkRights,
      },
      {
        userId: 3,
        tenantId: -1001,
        userName: '游客',
        phonenumber: '',
        avatar: '',
        roles: [],
        tenantAdminFlag: false,
        tenantAdmin: false,
        agent: false,
        shopId: [],
        ...clerkRights,
      },
    ]),
    accounts: table('account', [
      { account: '13800138000', password, userId: 1, functionPurviewKey: ['*:*:*'] },
      { account: '13800138001', password, userId: 2, functionPurviewKey: ['syncSell_select'] },
    ]),
  }
}

/**
 * No tenants are filled in here, so each user row carries `tenantName` and `tenantType` itself;
 * rows with the same `tenantId` have to agree on them.
 */
export function company(): Partial<CompanyTables> {
  return {
    users: table('userId', [
      {
        userId: 1,
        tenantId: 1,
        tenantName: '鹏城数码有限公司',
        tenantType: 2,
        userName: '王建国',
        phonenumber: '13900139000',
        email: 'wang@example.com',
        avatar: '',
        createTime: '2024-03-18 09:30:00',
        dataScope: '1',
        roles: [{ roleName: '系统管理员' }, { roleName: '库管' }],
      },
      {
        userId: 2,
        tenantId: 1,
        tenantName: '鹏城数码有限公司',
        tenantType: 2,
        userName: '李晓梅',
        phonenumber: '13900139001',
        email: '',
        avatar: '',
        createTime: '2025-06-02 14:05:00',
        dataScope: '5',
        roles: [{ roleName: '销售' }],
      },
    ]),
    accounts: table('account', [
      { account: 'demo', password, userId: 1, permissionsApp: ['*:*:*'], userDataPermissions: ['*:*:*'], menu: fullMenu },
      { account: 'demo2', password, userId: 2, permissionsApp: ['erp:sell:customer'], userDataPermissions: ['retailPrice'], menu: smallMenu },
    ]),
  }
}
