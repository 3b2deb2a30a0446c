/*
 * Turns the machine records of stores and companies into one common Offer shape and answers a shop
 * window's questions from lists of them. storeOffer and companyOffer do the mapping; the functions
 * after them take such a list and narrow it with inWindow first, so that counts, filter choices
 * and the listing agree on what is on display. No state is kept here: filtering and sorting work
 * on new arrays, and the list passed in stays as it was.
 */
import type { CompanyMachineRecord } from './data/company-stock'
import type { MachineRecord } from './data/stock'
import type { ShopBrand, ShopCategory, ShopWindowQuery } from '@/records/mini-shop-machines'
import type { Id } from '@/records/reply'
import type { MachineModel, MachineProperties, WholeStoreMachine } from '@/records/stock'
import dayjs from 'dayjs'
import { isInStock } from './company-stock'
import { mainPicture } from './machines'
import { groups, is, newestBy } from './matching'
import { given, refuse } from './reply'

/** A machine as everybody may see it, with what a shop window is filtered and sorted by. */
export interface Offer extends MachineModel, MachineProperties, Pick<WholeStoreMachine, 'machineType' | 'machinePropertyList' | 'imeiNoFirst' | 'wholesaleAmount' | 'retailAmount' | 'machineDescribe' | 'imageList' | 'homeImageUrl' | 'isReport' | 'source' | 'errList' | 'sucList' | 'storeMallFlag' | 'machineStatus'> {
  /** Of a store's machine; a company's has an `orderId`. */
  machineId?: Id
  orderId?: Id
  /**
   * Where no time of offering is recorded, the mappers fill in when a store's record was created
   * or when a company bought the machine, so that sorting and newIn have a time to work with.
   */
  offeredTime: string
}

/**
 * Callers pass whole records. Picking the six fields here keeps everything else, such as the
 * purchase price, out of the object that they spread.
 */
const modelOf = ({ categoryId, categoryName, brandId, brandName, productId, productName }: MachineModel): MachineModel =>
  ({ categoryId, categoryName, brandId, brandName, productId, productName })

/** Field by field: nobody outside may learn what a machine has cost. */
export const storeOffer = (machine: MachineRecord & { isReport?: boolean }): Offer => ({
  ...modelOf(machine),
  machineId: machine.machineId,
  machineType: machine.machineType,
  memory: machine.memory,
  color: machine.color,
  fineness: machine.fineness,
  buyChannel: machine.buyChannel,
  guarantee: machine.guarantee,
  batteryHealth: machine.batteryHealth,
  systemVersion: machine.systemVersion,
  machinePropertyList: machine.machinePropertyList,
  imeiNoFirst: machine.imeiNoFirst,
  wholesaleAmount: machine.wholesaleAmount,
  retailAmount: machine.retailAmount,
  machineDescribe: machine.machineDescribe,
  imageList: machine.imageList,
  homeImageUrl: mainPicture(machine.imageList),
  isReport: machine.isReport ?? false,
  source: machine.source,
  errList: machine.errList,
  sucList: machine.sucList,
  storeMallFlag: machine.storeMallFlag,
  machineStatus: machine.machineStatus,
  offeredTime: machine.offeredTime ?? machine.createTime,
})

/**
 * Translates a company's fields into the codes of a store's machine, so that inWindow can judge
 * both alike: being published to 小店 gives flag 2, and being in stock gives status 2. A machine
 * with a purchaseGoodsLevel gets type 1, any other type 2. A battery_health of 87 becomes '87%',
 * while a missing one becomes an empty text instead of 'undefined%'. As in storeOffer, a field
 * that isn't named here doesn't get out, so new fields of the record stay private until they are
 * added.
 */
export const companyOffer = (machine: CompanyMachineRecord): Offer => ({
  ...modelOf(machine),
  orderId: machine.orderId,
  machineType: machine.purchaseGoodsLevel ? 1 : 2,
  memory: machine.pjtMemory,
  color: machine.pjtColor,
  fineness: machine.purchaseGoodsLevel,
  buyChannel: machine.pjtVersion,
  guarantee: machine.pjtGuarantee,
  batteryHealth: machine.battery_health ? `${machine.battery_health}%` : '',
  systemVersion: '',
  machinePropertyList: [],
  imeiNoFirst: machine.imeiNoFirst,
  wholesaleAmount: machine.wholesaleAmount,
  retailAmount: machine.retailAmount,
  machineDescribe: machine.phoneDescribe,
  imageList: machine.images.map(url => ({ url, type: 'image' })),
  homeImageUrl: machine.images[0] ?? '',
  isReport: false,
  source: machine.source ?? null,
  errList: machine.errList,
  sucList: machine.sucList,
  storeMallFlag: machine.publishPlatforms.includes('小店') ? 2 : 1,
  machineStatus: isInStock(machine) ? 2 : 3,
  offeredTime: machine.offeredTime ?? machine.purchaseTime,
})

/**
 * Both have to be 2. A company's machine that is no longer in stock gets status 3 from
 * companyOffer and so leaves the window even while its flag still says 2.
 */
const inWindow = ({ storeMallFlag, machineStatus }: Offer) => storeMallFlag === 2 && machineStatus === 2

/** "上新": what has come into the shop within a week. */
export const newIn = (offers: Offer[]) =>
  offers.filter(offer => inWindow(offer) && dayjs().diff(offer.offeredTime, 'day') < 7).length

/**
 * Grouped by name, so two ids under the same name make one entry, with the id of the group's first
 * offer. Ids are compared as numbers, because as text '10' would come before '9'.
 */
export const categoriesOf = (offers: Offer[]): ShopCategory[] =>
  groups(offers.filter(inWindow), ({ categoryName }) => categoryName, ([{ categoryId, categoryName }]) => ({ categoryId, categoryName }))
    .toSorted((one, other) => Number(one.categoryId) - Number(other.categoryId))

/** A model typed by hand has no brand. */
export const brandsOf = (offers: Offer[], { categoryId }: Partial<ShopWindowQuery>): ShopBrand[] =>
  groups(offers.filter(offer => inWindow(offer) && offer.brandId && is(categoryId, offer.categoryId)), ({ brandName }) => brandName!, ([{ brandId, brandName }]) => ({ brandId: brandId!, brandName: brandName! }))
    .toSorted((one, other) => Number(one.brandId) - Number(other.brandId))

/**
 * Without a part everything matches, since every text includes the empty one; filters can
 * therefore pass on what may be undefined. Case and blanks around the part don't count: ' Ab ' is
 * found in 'xAB1'.
 */
const contains = (text: string, part = '') => text.toLowerCase().includes(part.trim().toLowerCase())

/**
 * Here productName may be any part of a name, whereas windowOf compares it through `is`. The name
 * in the result is the key of its group.
 */
export const modelsOf = (offers: Offer[], { categoryId, brandId, productName }: Partial<ShopWindowQuery>) =>
  groups(
    offers.filter(offer => inWindow(offer) && is(categoryId, offer.categoryId) && is(brandId, offer.brandId) && contains(offer.productName, productName)),
    offer => offer.productName,
    (_, productName) => ({ productName }),
  ).toSorted((one, other) => one.productName.localeCompare(other.productName))

/** Machines without a price, or with one that the user may not see, come last. */
const priceOrder = (field: 'wholesaleAmount' | 'retailAmount', direction: 1 | -1) => (one: Offer, other: Offer) =>
  Number(!Number(one[field])) - Number(!Number(other[field])) || (Number(one[field]) - Number(other[field])) * direction || 0

/**
 * Used as it stands when no order is asked for, and with its arguments swapped for the oldest
 * first.
 */
const newestFirst = newestBy('offeredTime')

/** All that a list can be sorted by. */
const orders: Record<string, (one: Offer, other: Offer) => number> = {
  'em.store_mall_listing_time desc, em.machine_id': newestFirst,
  'em.store_mall_listing_time asc, em.machine_id': (one, other) => newestFirst(other, one),
  'emp.wholesale_amount asc, em.machine_id': priceOrder('wholesaleAmount', 1),
  'emp.wholesale_amount desc, em.machine_id': priceOrder('wholesaleAmount', -1),
  'emp.retail_amount asc, em.machine_id': priceOrder('retailAmount', 1),
  'emp.retail_amount desc, em.machine_id': priceOrder('retailAmount', -1),
}

/** What a shop window shows; `query` as it stands in the address. */
export function windowOf(offers: Offer[], query: Record<string, string>) {
  // The brackets belong to the key: the query is a flat record, so the first entry of the list
  // arrives under exactly this name.
  const { categoryId, brandId, imei, 'productNames[0]': productName, orderByColumn } = given(query)
  // The text of the column is only looked up in `orders` and never interpreted. Without one the
  // newest come first; an unknown one such as 'price' is refused instead of falling back to some
  // order.
  const order = orderByColumn === undefined ? newestFirst : orders[orderByColumn] ?? refuse('不支持该排序方式')
  // `filter` makes a new array, so sorting in place further down doesn't reorder the caller's
  // offers.
  return offers
    .filter(offer => inWindow(offer)
      && is(categoryId, offer.categoryId)
      && is(brandId, offer.brandId)
      && is(productName, offer.productName)
      && contains(offer.imeiNoFirst, imei))
    .sort(order)
}
