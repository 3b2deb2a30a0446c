import type { CompanyTables, StoreTables } from '../table'
import type { BusinessType, CompanyChannel, StoreChannel } from '@/records/channels'
import type { MemberDetail } from '@/records/members'
import type { Id } from '@/records/reply'
import { ago } from '../sample-time'
import { table } from '../table'
import { accountsOf } from './finance'

/** Members have more to them. */
export type ChannelRecord = StoreChannel & Partial<Pick<MemberDetail, 'gender' | 'channelSource' | 'vipOpenTime'>> & { tenantId: Id }

declare module '../table' {
  interface StoreTables {
    channels: Table<ChannelRecord>
  }

  interface CompanyTables {
    channels: Table<CompanyChannel & { tenantId: Id }>
  }
}

type Row = [channelName: string, phone: string, channelSort: number, special?: Partial<ChannelRecord>]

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
  ['张伟', '13911112222', 30, { vipFlag: 1, gender: 1 }],
  ['李记手机维修', '13544443333', 20],
  ['王小明', '18600001234', 10, { vipFlag: 1, gender: 1 }],
  ['东莞同行刘总', '13466667777', 5],
  ['微信老客户', '', 1],
]

/** Customers who came as members. */
const members: Row[] = ([
  ['刘倩', '13728801156', 2],
  ['陈思远', '15915320087', 1],
  ['黄丽华', '13632901745', 2],
  ['周子航', '18926018832', 1],
  ['欧阳文静', '13480756621', 2],
  ['吴国栋', '13924607719', 1],
  ['郑晓燕', '0755-83261190', 2],
  ['林嘉豪', '18813902264', 1],
  ['何美玲', '13510987743', 2],
  ['罗志明', '17620435518', 1],
  ['宋雨桐', '15013776082', 2],
] as const).map(([channelName, phone, gender]) => [channelName, phone, 0, { vipFlag: 1, gender }])

export function store(): Partial<StoreTables> {
  const rows = [suppliers, [...customers, ...members]].flatMap((book, channelType) => book.map(row => [channelType as 0 | 1, ...row] as const))
  return {
    channels: table('id', rows.map(([channelType, channelName, phone, channelSort, special], at) => ({
      id: at + 1,
      tenantId: 1,
      channelType,
      channelName,
      phone,
      channelSort,
      vipFlag: 0,
      isSystem: 0,
      // The last one has come today.
      ...special?.vipFlag && { channelSource: at % 5 + 1, vipOpenTime: ago(4 * (rows.length - 1 - at), at * 37) },
      ...special,
    }))),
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
