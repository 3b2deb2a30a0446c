import type { CompanyTables, StoreTables } from '../table'
import type { BusinessType, CompanyChannel, StoreChannel } from '@/records/channels'
import type { Id } from '@/records/reply'
import { table } from '../table'
import { accountsOf } from './finance'

declare module '../table' {
  interface StoreTables {
    channels: Table<StoreChannel & { tenantId: Id }>
  }

  interface CompanyTables {
    channels: Table<CompanyChannel & { tenantId: Id }>
  }
}

type Row = [channelName: string, phone: string, channelSort: number, special?: Partial<StoreChannel>]

export const suppliers: Row[] = [
  ['个人回收', '', 99, { isSystem: 1 }],
  ['华强北批发档口', '13612345678', 50],
  ['龙岗回收老李', '13798765432', 20],
  ['以旧换新', '', 10],
  ['远望数码城A203', '15012348899', 5],
  ['同行调货', '', 1],
]

export const customers: Row[] = [
  ['门店散客', '', 99, { isSystem: 1 }],
  ['张伟', '13911112222', 30, { vipFlag: 1 }],
  ['李记手机维修', '13544443333', 20],
  ['王小明', '18600001234', 10, { vipFlag: 1 }],
  ['东莞同行刘总', '13466667777', 5],
  ['微信老客户', '', 1],
]

export function store(): Partial<StoreTables> {
  const rows = [suppliers, customers].flatMap((book, channelType) => book.map(row => [channelType as 0 | 1, ...row] as const))
  return {
    channels: table('id', rows.map(([channelType, channelName, phone, channelSort, special], at) =>
      ({ id: at + 1, tenantId: 1, channelType, channelName, phone, channelSort, vipFlag: 0, isSystem: 0, ...special }))),
  }
}

/** Of companies, beside those of stores. */
const partners: [suppliers: string[], customers: string[]] = [
  ['8号仓回收', 'A1数码批发', '赛格广场陈姐', '中关村老周'],
  ['3C优选', '广州大沙头阿明', '义乌数码城', '赵经理'],
]

export const companyChannels = [1, 2, 3, 4]
  .flatMap(tenantId => [suppliers, customers].flatMap((book, at) => [...book.map(([name]) => name), ...partners[at]].map((channelName, place) => ({
    tenantId,
    channelName,
    businessType: at + 1 as BusinessType,
    collectionType: ['-1', '0', '1'][place % 3],
    bankAccountId: place % 3 ? accountsOf(tenantId)[0].bankAccountId : '',
  }))))
  .map((channel, at) => ({ channelId: at + 1, ...channel }))

export function company(): Partial<CompanyTables> {
  /** There is another customer of this name. */
  const namesake = { tenantId: 1, channelName: '张伟', businessType: 2 as const, collectionType: '0', bankAccountId: accountsOf(1)[1].bankAccountId }
  return { channels: table('channelId', [...companyChannels, { channelId: companyChannels.length + 1, ...namesake }]) }
}
