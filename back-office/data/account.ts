/*
 * Builds the sample sign-ins, users and tenants for stores and for companies. What somebody signs
 * in with is kept apart from who they are: an account row holds the name, the password and some of
 * the rights, and its `userId` leads to the user row, whose `tenantId` says where they belong.
 * `store` has its rows written out by hand, while `company` derives both of its tables from the
 * one list `people`, so the ids on the two sides agree. All the accounts share one password.
 */
import type { CompanyTables, StoreTables } from '../table'
import type { CompanyUserInfo, MenuRouter, StoreUserInfo, TenantPurview } from '@/records/account'
import type { ReferralCentre } from '@/records/referral'
import type { Id } from '@/records/reply'
import { samplePassword as password } from '../accounts'
import { table } from '../table'
import { fullMenu, smallMenu, smallMenuWithCoSelling, smallMenuWithPackages } from './home'

/** What a user signs in with, and the rights that arrive beside the user record. */
interface Account {
  /**
   * A phone number in the store's rows, "demo" with or without a number in the company's.
   */
  account: string
  password: string
  userId: Id
}

interface StoreAccount extends Account {
  functionPurviewKey: string[]
}

/**
 * Each of the three can be replaced for one person through the last column of `people`; what is
 * left out there stays unrestricted.
 */
interface CompanyAccount extends Account {
  permissionsApp: string[]
  userDataPermissions: string[]
  menu: MenuRouter[]
}

/**
 * These merge into the interfaces of the table module. Stores and companies each have `accounts`
 * and `users`, with different rows, so a row type belongs in the interface of its own side.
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
 * Shared by the clerk and the visitor. The visitor's own `findGoods: 1` stands after the spread,
 * since the 0 from here would win if the order were turned round.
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
 * Ids are written by hand here, so a new user needs a free `userId`, and an account row repeating
 * it in order to sign in by password. User 3 has no account row, and its tenant -1001 has no row
 * in `tenants` either.
 */
export function store(): Partial<StoreTables> {
  return {
    tenants: table('tenantId', [
      { tenantId: 1, tenantName: '华强手机店', accountDetail: 1, eleFlag: 0, invCode: 'ZV138000', inviterPhone: '' },
      { tenantId: 2, tenantName: '嘉怡手机店', accountDetail: 1, eleFlag: 0, invCode: 'ZV138002', inviterPhone: '' },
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
        findGoods: 1,
      },
      {
        userId: 4,
        tenantId: 2,
        userName: '何嘉怡',
        phonenumber: '13800138002',
        avatar: '',
        shopId: [4],
        ...fullRights,
      },
    ]),
    accounts: table('account', [
      { account: '13800138000', password, userId: 1, functionPurviewKey: ['*:*:*'] },
      { account: '13800138001', password, userId: 2, functionPurviewKey: ['syncSell_select'] },
      { account: '13800138002', password, userId: 4, functionPurviewKey: ['*:*:*'] },
    ]),
  }
}

type Company = Pick<CompanyUserInfo, 'tenantId' | 'tenantName' | 'tenantType'>

const largeCompany: Company = { tenantId: 1, tenantName: '鹏城数码有限公司', tenantType: 2 }
/**
 * The order counts: `people` takes the owner's name and the menu for each company by position from
 * two lists of three. A fourth company without additions there would get `undefined` for both, and
 * that `undefined` would even replace `fullMenu`, because a spread copies it.
 */
const smallCompanies: Company[] = [
  { tenantId: 2, tenantName: '小陈二手机行', tenantType: 1 },
  { tenantId: 3, tenantName: '永兴通讯商行', tenantType: 7 },
  { tenantId: 4, tenantName: '佳美数码店', tenantType: 8 },
]

/** The first is "demo", the next "demo2", and so on. */
const people: [company: Company, userName: string, roles: string[], dataScope: string, rights: Partial<CompanyAccount>][] = [
  [largeCompany, '王建国', ['系统管理员', '库管', '质检', '维修'], '1', {}],
  [largeCompany, '李晓梅', ['销售'], '5', { permissionsApp: ['erp:sell:customer', 'erp:update:sell:time:7'], userDataPermissions: ['retailPrice'], menu: smallMenu }],
  [largeCompany, '周海涛', ['采购', '维修'], '6', { permissionsApp: ['erp:pruchase:supplier', 'erp:store:board:onTheWayStoreBoard'], userDataPermissions: ['totalCost', 'supplier', 'peerPrice'] }],
  [largeCompany, '吴静怡', ['销售', '质检'], '7', { permissionsApp: ['erp:sell:customer', 'erp:workbench:statisticsInTime:appCheckOperate'], userDataPermissions: ['totalIncome', 'customer', 'peerPrice', 'retailPrice'] }],
  ...smallCompanies.map((company, at): typeof people[number] =>
    [company, ['陈小军', '何永兴', '佳佳'][at], ['老板'], '1', { menu: [smallMenuWithPackages, smallMenuWithCoSelling, smallMenu][at] }]),
]

/**
 * Both tables number `people` by position. The fifth row has index 4 and so becomes user 5,
 * "demo5", with phone 13900139004 and a `createTime` in 2025-05. Moving a row changes all of these
 * together. The single digit in the phone and in the month holds for nine rows at most. `rights`
 * is spread last so that it can narrow the unrestricted defaults.
 */
export function company(): Partial<CompanyTables> {
  return {
    users: table('userId', people.map(([company, userName, roles, dataScope], at) => ({
      userId: at + 1,
      ...company,
      userName,
      phonenumber: `1390013900${at}`,
      email: at ? '' : 'wang@example.com',
      avatar: '',
      createTime: `2025-0${at + 1}-18 09:30:00`,
      dataScope,
      roles: roles.map(roleName => ({ roleName })),
    }))),
    accounts: table('account', people.map(([, , , , rights], at) => ({
      account: `demo${at ? at + 1 : ''}`,
      password,
      userId: at + 1,
      permissionsApp: ['*:*:*'],
      userDataPermissions: ['*:*:*'],
      menu: fullMenu,
      ...rights,
    }))),
  }
}
