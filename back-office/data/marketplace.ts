/*
 * Builds the sample marketplace data: `store` for tenant 1 and `company` for tenant 2. Each
 * returns three shared tables with one shop, its listings and its wishes to buy. Listings are
 * derived from the sample stock by filters and by position, so a change in the order or number of
 * sample machines moves states and times to other machines. Shops take their place from `cities`,
 * and subscriptions copy category, brand and product ids from the catalogue.
 */
import type { SharedTables } from '../table'
import type { BuyPreferenceForm, ListingState, MarketplaceShop } from '@/records/marketplace'
import type { Id } from '@/records/reply'
import { sameId } from '@/utils/common/ids'
import { isInStock } from '../company-stock'
import { reasons } from '../marketplace'
import { ago } from '../sample-time'
import { table } from '../table'
import { models } from './catalogue'
import { companyMachines } from './company-stock'
import { cities } from './location'
import { sampleDeletedMachines, sampleMachines } from './stock'

/** What it offers, and for how much, is the machine's own. */
export interface MarketplaceListingRecord {
  id: Id
  tenantId: Id
  /** A company's machine has its `orderId` here. */
  machineId: Id
  /**
   * In these samples 1 is published, 2 taken off the shelf, 3 failed for want of a price and 4
   * gone; 5 is given to a company's machine alone.
   */
  machineStatus: ListingState
  /** When it came into that state. */
  since: string
  /** Why it is off the shelf, or has failed. */
  reason: string | null
  /** How a store's machine has left: 1 deleted, 2 sold. */
  soldDel?: 1 | 2 | null
}

declare module '../table' {
  interface SharedTables {
    /** The shops that dealers have opened on the marketplace. */
    marketplaceShops: Table<MarketplaceShop & { id: Id, tenantId: Id }>
    /** One a machine. */
    marketplaceListings: Table<MarketplaceListingRecord>
    /** What users want to buy. */
    subscriptions: Table<BuyPreferenceForm & { id: Id, tenantId: Id, userId: Id }>
  }
}

/**
 * Ids run from 11 to 16 in the order of the names, so a name put anywhere but at the end shifts
 * the ids after it.
 */
export const hostCategories = ['手机', '平板', '笔记本', '手表', '耳机', '配件'].map((categoryName, at) => ({ categoryId: 11 + at, categoryName }))

/**
 * `sampleShop` picks from these by position: it reaches just the first three identity types, but
 * all four entries of the other two lists.
 */
export const dictionaries = {
  identity_type: ['档口商家', '门店商家', '个人商家', '回收商', '维修商'],
  receiver_type: ['只收靓机', '靓机花机都收', '只收花机', '什么都收'],
  sell_type: ['只卖靓机', '靓机花机都卖', '只卖花机', '什么都卖'],
}

type Place = Pick<MarketplaceShop, 'shopName' | 'addressDetailed' | 'phoneNumber' | 'wechatUrl'>

/** A shop that is shown, with what a sample leaves open. */
export const sampleShop = (id: number, { province, city, latitude, longitude }: typeof cities[number], place: Place): MarketplaceShop & { id: Id } => ({
  id,
  zelvotangId: 80000 + id,
  ...place,
  // Not all of a city stand on one spot.
  latitude: latitude + id % 5 * 0.011,
  longitude: longitude - id % 4 * 0.013,
  provinceName: province,
  cityName: city,
  hostCategory: hostCategories.slice(0, 1 + id % 3),
  identityType: dictionaries.identity_type[id % 3],
  receiverType: dictionaries.receiver_type[id % 4],
  sellType: dictionaries.sell_type[id % 4],
  shopStatus: 1,
})

/** Most are published; some couldn't be, were taken off, or have gone. */
function storeListings() {
  // The first `at` counts all sample machines, the second just those that pass. Machines at 2, 8,
  // 13, 14 and 16 qualify if they have status 2 and a product. Among the chosen ones, the one at 5
  // was taken off by hand and the one at 14 has expired, unless an empty wholesale price has made
  // the listing fail first.
  const shared = sampleMachines()
    .filter(({ machineStatus, productId }, at) => machineStatus === 2 && productId && (at % 6 === 2 || (at > 12 && at < 52 && at % 3 === 1)))
    .map(({ machineId, wholesaleAmount }, at): Omit<MarketplaceListingRecord, 'id'> => ({
      tenantId: 1,
      machineId,
      ...wholesaleAmount === ''
        ? { machineStatus: 3, reason: reasons.priceless }
        : at % 9 === 5 ? { machineStatus: 2, reason: at > 9 ? reasons.expired : reasons.byHand } : { machineStatus: 1, reason: null },
      since: ago(at % 6, at * 5),
    }))
  // Needs at least three machines of status 3, and one deleted machine below, as their ids are
  // read without a check. The filter above takes status 2 alone, so none of these three is listed
  // twice.
  const [first, second, third] = sampleMachines().filter(({ machineStatus }) => machineStatus === 3)
  const [deleted] = sampleDeletedMachines()
  const gone: Omit<MarketplaceListingRecord, 'id'>[] = [
    { tenantId: 1, machineId: first.machineId, machineStatus: 4, since: ago(1, 40), reason: null, soldDel: 2 },
    { tenantId: 1, machineId: second.machineId, machineStatus: 2, since: ago(2, 30), reason: reasons.byHand },
    { tenantId: 1, machineId: third.machineId, machineStatus: 4, since: ago(3, 20), reason: null, soldDel: 2 },
    { tenantId: 1, machineId: deleted.machineId, machineStatus: 4, since: ago(20), reason: null, soldDel: 1 },
  ]
  // Ids are given after joining, from 2001 on, so those of the gone machines depend on how many
  // stand before them.
  return [...shared, ...gone].map((listing, at) => ({ id: 2001 + at, ...listing }))
}

function companyListings() {
  const machines = companyMachines().filter(({ tenantId, productId }) => sameId(tenantId, 2) && productId)
  const inStock = machines.filter(isInStock)
  // Being out of stock isn't enough: a machine without a `sellTime` gets no listing at all.
  const gone = machines.filter(machine => !isInStock(machine) && machine.sellTime)
  // Looks up `at - 2` in a list of two: the machine at 2 was taken off by hand, the one at 3 has
  // state 5, and other positions find nothing and fall back to published. A missing price goes
  // before the position.
  const state = (wholesaleAmount: unknown, at: number): Pick<MarketplaceListingRecord, 'machineStatus' | 'reason'> =>
    wholesaleAmount === ''
      ? { machineStatus: 3, reason: reasons.priceless }
      : [{ machineStatus: 2 as const, reason: reasons.byHand }, { machineStatus: 5 as const, reason: null }][at - 2] ?? { machineStatus: 1, reason: null }
  // Of the gone machines the first has state 4, and those after it are off the shelf with the
  // reason that they were sold.
  return [
    // The last ones were never there.
    ...inStock.slice(0, -2).map(({ orderId, wholesaleAmount }, at) => ({ machineId: orderId, ...state(wholesaleAmount, at), since: ago(at % 6, at * 5) })),
    ...gone.map(({ orderId }, at) => ({ machineId: orderId, ...at ? { machineStatus: 2 as const, reason: reasons.sold } : { machineStatus: 4 as const, reason: null }, since: ago(at + 2) })),
  ].map((listing, at) => ({ id: 4001 + at, tenantId: 2, ...listing }))
}

const subscription = (productName: string, properties: Partial<BuyPreferenceForm> = {}) => {
  // The name must be exactly that of a catalogue model; with no match the destructuring throws,
  // and the tables aren't built.
  const { zvCategoryId, zvCategoryName, zvBrandId, zvBrandName, zvProductId } = models.find(({ zvProductName }) => zvProductName === productName)!
  return {
    tenantId: 1,
    userId: 1,
    categoryId: zvCategoryId,
    categoryName: zvCategoryName,
    brandId: zvBrandId,
    brandName: zvBrandName,
    productId: zvProductId,
    productName,
    ...{ memory: '', color: '', buyChannel: '', fineness: '', batteryHealth: '' },
    ...properties,
  }
}
const numbered = (rows: ReturnType<typeof subscription>[]) => rows.map((row, at) => ({ id: at + 1, ...row }))

/**
 * Id 5 puts the shop on the city's own latitude and 0.013 below its longitude, with the first
 * three host categories.
 */
export const store = (): Partial<SharedTables> => ({
  marketplaceShops: table('id', [{ ...sampleShop(5, cities[0], { shopName: '华强手机店', addressDetailed: '广东省深圳市福田区华强北路1002号赛格电子市场', phoneNumber: '13800138000', wechatUrl: 'huaqiang_phone' }), tenantId: 1, address: '二楼B218' }]),
  marketplaceListings: table('id', storeListings()),
  subscriptions: table('id', numbered([subscription('iPhone 13 Pro'), subscription('iPhone 14', { memory: '128G' }), subscription('Mate 60 Pro')])),
})

/**
 * Id 6 adds 0.011 to the latitude, takes 0.026 from the longitude and leaves one host category.
 */
export const company = (): Partial<SharedTables> => ({
  marketplaceShops: table('id', [{ ...sampleShop(6, cities[0], { shopName: '小陈二手机行', addressDetailed: '广东省深圳市罗湖区东门中路2018号东门通讯市场', phoneNumber: '13900139004', wechatUrl: 'xiaochen_2hand' }), tenantId: 2, locationAddress: '一楼A16' }]),
  marketplaceListings: table('id', companyListings()),
  subscriptions: table('id', numbered([
    subscription('iPhone 15 Pro Max'),
    subscription('iPhone 15', { memory: '128G' }),
    subscription('iPhone 14 Pro', { memory: '256G', fineness: '95新', batteryHealth: '85' }),
    subscription('iPhone 13 Pro', { buyChannel: '国行' }),
    subscription('iPhone 12'),
    subscription('Mate 60 Pro'),
    subscription('小米14'),
    subscription('iPad Air 第5代', { color: '星光色' }),
    subscription('Galaxy S24 Ultra'),
  ])),
})
