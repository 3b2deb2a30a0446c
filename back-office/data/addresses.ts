/*
 * Supplies the addresses that a store keeps for itself and those that companies send from and to.
 * The company rows come from short lists, `receivers` and `senders`, which are repeated for
 * tenants 1 and 2, while `region` unfolds a compact `Place` into the six region fields. A receiver
 * is tied to a customer by name, through the channels computed in the channels module, so the
 * names in both places have to agree to the letter.
 */
import type { CompanyTables, StoreTables } from '../table'
import type { WholeChannelAddress } from '@/records/channels'
import type { Id } from '@/records/reply'
import type { WholeTenantAddress, WholeUserAddress } from '@/records/shipping'
import { table } from '../table'
import { companyChannels } from './channels'

/** Without what replies add. */
export type ChannelAddressRecord = Omit<WholeChannelAddress, 'channelName' | 'fullAddress'> & { tenantId: Id }
/**
 * `fullAddress` is left out because it can be put together from the other fields; storing it would
 * leave a second copy to keep in step.
 */
type UserAddressRecord = Omit<WholeUserAddress, 'fullAddress'> & { tenantId: Id }

declare module '../table' {
  interface StoreTables {
    addresses: Table<WholeTenantAddress & { tenantId: Id }>
  }

  interface CompanyTables {
    /** Where partners are, and others who only receive parcels. */
    channelAddresses: Table<ChannelAddressRecord>
    /** Where the company sends from. */
    userAddresses: Table<UserAddressRecord>
  }
}

/**
 * The store's rows carry short codes for province and city, "44" and "4403", where the company's
 * `Place` values have six digits throughout. The two forms don't compare as equal.
 */
const shenzhen = { tenantId: 1, provinceCode: '44', cityCode: '4403', provinceName: '广东省', cityName: '深圳市' }

export const store = (): Partial<StoreTables> => ({
  addresses: table('id', [
    { ...shenzhen, id: 1, userName: '陈志强', phoneNumber: '13800138000', townCode: '440304', townName: '福田区', userDetailedAddress: '华强北路1002号赛格广场3楼3B021', defaultFlag: 1 },
    { ...shenzhen, id: 2, userName: '林小芳', phoneNumber: '13800138001', townCode: '440309', townName: '龙华区', userDetailedAddress: '人民路2020号龙华天虹旁', defaultFlag: 0 },
  ]),
})

/**
 * Each string holds province, city and town in this order, parted by single spaces, so no name may
 * contain a space itself.
 */
type Place = [codes: string, names: string]

const futian: Place = ['440000 440300 440304', '广东省 深圳市 福田区']
const luohu: Place = ['440000 440300 440303', '广东省 深圳市 罗湖区']
const longhua: Place = ['440000 440300 440309', '广东省 深圳市 龙华区']
const yuexiu: Place = ['440000 440100 440104', '广东省 广州市 越秀区']
/**
 * The city's name is repeated as the town, since `region` needs three parts; with two, `townName`
 * would be `undefined`.
 */
const dongguan: Place = ['440000 441900 441999', '广东省 东莞市 东莞市']
const haidian: Place = ['110000 110100 110108', '北京市 北京市 海淀区']
const yiwu: Place = ['330000 330700 330782', '浙江省 金华市 义乌市']

/**
 * For `futian` this gives `provinceCode` "440000", `cityCode` "440300" and `townCode` "440304",
 * with the names matched by position.
 */
function region([codes, names]: Place) {
  const [provinceCode, cityCode, townCode] = codes.split(' ')
  const [provinceName, cityName, townName] = names.split(' ')
  return { provinceCode, provinceName, cityCode, cityName, townCode, townName }
}

/** The last two have no customer: they only receive parcels. */
const receivers: [customer: string, contactName: string, contactPhontNumber: string, place: Place, detailedAddress: string][] = [
  ['李记手机维修', '李师傅', '13544443333', longhua, '民治街道民治大道180号李记手机维修'],
  ['A1数码批发', '周经理', '13922221111', futian, '华强北路1019号华强广场2楼A1'],
  ['赛格广场陈姐', '陈姐', '0755-83661234', futian, '华强北路1002号赛格广场5楼5C12'],
  ['中关村老周', '周建国', '13801012233', haidian, '中关村大街18号中关村科贸大厦3层'],
  ['东莞同行刘总', '刘总', '13466667777', dongguan, '长安镇长青南路303号地王广场1楼'],
  ['广州大沙头阿明', '阿明', '13711118888', yuexiu, '沿江东路466号大沙头二手市场B区12档'],
  ['义乌数码城', '王老板', '0579-85331122', yiwu, '稠州北路598号义乌数码城1楼118'],
  ['张伟', '张伟', '13911112222', luohu, '东门中路2020号太阳广场1208'],
  ['', '陈志强', '13800138000', longhua, '人民路2020号龙华天虹旁'],
  ['', '官方售后服务中心', '0755-83665500', futian, '深南中路2018号兴华大厦6楼'],
]

/**
 * The first row becomes the default sender of each company.
 */
const senders: [userName: string, userPhoneNumber: string, place: Place, userDetailedAddress: string][] = [
  ['王仓管', '13600001002', futian, '华强北路1058号远望数码城3楼A301'],
  ['林小芳', '13600001003', longhua, '大浪街道华荣路496号德泰科技园2栋1楼'],
]

/**
 * Ids are the tenant times 100 plus the position, so tenant 1 has 100 to 109 for its receivers and
 * tenant 2 has 200 to 209; a list of more than 100 rows would run into the next tenant's. The
 * channel is sought among the same tenant's customers (`businessType` 2): 李记手机维修 finds channel 13
 * for tenant 1 and 33 for tenant 2. Without a match, as for an empty name, `channelId` stays
 * `undefined`.
 */
export const company = (): Partial<CompanyTables> => ({
  channelAddresses: table('addressId', [1, 2].flatMap(tenantId => receivers.map(([customer, contactName, contactPhontNumber, place, detailedAddress], at) => ({
    addressId: tenantId * 100 + at,
    tenantId,
    channelId: companyChannels.find(channel => channel.tenantId === tenantId && channel.businessType === 2 && channel.channelName === customer)?.channelId,
    contactName,
    contactPhontNumber,
    ...region(place),
    detailedAddress,
    defaultFlag: customer ? 1 : 0,
    tenantDefaultFlag: at ? 0 : 1,
  })))),
  userAddresses: table('id', [1, 2].flatMap(tenantId => senders.map(([userName, userPhoneNumber, place, userDetailedAddress], at) => ({
    id: tenantId * 100 + at,
    tenantId,
    userName,
    userPhoneNumber,
    ...region(place),
    userDetailedAddress,
    defaultFlag: at ? 0 : 1,
  })))),
})
