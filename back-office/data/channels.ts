/*
 * Lists the suppliers and customers of stores and companies, called channels here. Both sides
 * start from the same two books, `suppliers` and `customers`; `store` adds members to them, and
 * `companyChannels` adds partners and repeats the result for four tenants. Ids come from the
 * position in the finished list, so the order of the books matters. `companyChannels` is computed
 * when the module loads, since the addresses look up channels in it, and by then `accountsOf` has
 * to be able to answer.
 */
import type { CompanyTables, StoreTables } from '../table'
import type { BusinessType, StoreChannel, WholeCompanyChannel } from '@/records/channels'
import type { Id } from '@/records/reply'
import { ago } from '../sample-time'
import { table } from '../table'
import { accountsOf } from './finance'

/** Members have more to them. */
export type ChannelRecord = StoreChannel & { tenantId: Id, phone: string, gender?: number, channelSource?: number, vipOpenTime?: string }

declare module '../table' {
  interface StoreTables {
    channels: Table<ChannelRecord>
  }

  interface CompanyTables {
    channels: Table<WholeCompanyChannel>
  }
}

/**
 * `special` is spread over the defaults last in the store's rows, whereas the company's rows take
 * only `isSystem` from it.
 */
type Row = [channelName: string, phone: string, channelSort: number, special?: Partial<ChannelRecord>]

/**
 * Any row added here moves the ids of all customers, in the store and in each company, as
 * suppliers are numbered first.
 */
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

/**
 * The position of the book is the `channelType`: 0 for suppliers, 1 for customers. Only rows with
 * a `vipFlag` get a source and an opening time, because spreading `undefined` adds nothing. 张伟 has
 * index 7 of 23 rows, hence id 8, source 7 % 5 + 1 = 3, and 4 * (22 - 7) = 60 as the first
 * argument of `ago`; the last row gets 0 there.
 */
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

/** A supplier (1) or a customer (2) of whom nothing else is known. */
const newPartner = (businessType: BusinessType, channelName: string) => ({
  businessType,
  channelName,
  channelType: businessType === 1 ? 6 : 100,
  collectionType: '-1',
  bankAccountId: '',
  supplierPartnerPhone: '',
  provinceCode: null,
  provinceName: null,
  cityCode: null,
  cityName: null,
  townCode: null,
  townName: null,
  address: null,
  afterSaleAddress: '',
  [businessType === 1 ? 'purchaseReturnChargebackType' : 'sellReturnChargebackType']: 1,
  ...businessType === 2 && { enable: 'N', feeType: null, feeRate: null },
  commen: 0,
}) satisfies Partial<WholeCompanyChannel>

/** A platform that sells for the company. */
export const newPlatform = (channelName: string) => ({ ...newPartner(2, channelName), sellReturnChargebackType: 0, collectionType: '1', commen: 1 })

/**
 * `address` repeats the three codes as a list, so a change of place has to be made in both.
 */
const futian = {
  provinceCode: '440000',
  provinceName: '广东省',
  cityCode: '440300',
  cityName: '深圳市',
  townCode: '440304',
  townName: '福田区',
  address: ['440000', '440300', '440304'],
}
/** Fees differ by customer, and most pay none. */
const fees = [{}, { enable: 'Y', feeType: 0, feeRate: 2.5 }, {}, { enable: 'Y', feeType: 1, feeRate: 20 }]

/**
 * Each tenant has ten suppliers and then ten customers, so tenant 2 starts at id 21. Settings
 * rotate with the place in the book: every third row, from the first on, has `collectionType` "-1"
 * and no bank account, while the others use the tenant's first account, which must exist. Places
 * 1, 5 and 9 get the Futian address. Fees go to customers of tenant 1 only, and have to follow
 * `newPartner`, whose `enable: 'N'` they replace.
 */
export const companyChannels: WholeCompanyChannel[] = [1, 2, 3, 4]
  .flatMap(tenantId => [suppliers, customers].flatMap((book, at) => [...book, ...partners[at].map((name): Row => [name, '', 0])].map(([channelName, phone, , special], place) => ({
    ...newPartner(at + 1 as BusinessType, channelName),
    tenantId,
    supplierPartnerPhone: phone,
    collectionType: ['-1', '0', '1'][place % 3],
    bankAccountId: place % 3 ? accountsOf(tenantId)[0].bankAccountId : '',
    ...place % 4 === 1 && { ...futian, afterSaleAddress: `华强北路1002号赛格广场${place + 1}楼` },
    ...at && tenantId === 1 && fees[place % 4],
    commen: Number(special?.isSystem ?? 0),
  }))))
  .map((channel, at) => ({ channelId: at + 1, ...channel }))

/** There is another customer of this name, and one who has never bought anything. */
const others = [
  { ...newPartner(2, '张伟'), collectionType: '0', bankAccountId: accountsOf(1)[1].bankAccountId },
  newPartner(2, '惠州新开档口'),
  newPlatform('拍拍自有店铺'),
].map((channel, at): WholeCompanyChannel => ({ tenantId: 1, channelId: companyChannels.length + 1 + at, ...channel }))
/**
 * Taken from the end of `others`, so the platform has to remain the last row there. With 80
 * channels before them, these three have ids 81 to 83.
 */
export const paipaiShop = others.at(-1)!

/**
 * `others` joins only in the table. A search by name in `companyChannels` therefore finds the
 * first 张伟 and never the second.
 */
export const company = (): Partial<CompanyTables> => ({ channels: table('channelId', [...companyChannels, ...others]) })
