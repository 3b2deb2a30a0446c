/*
 * Brings the offers of both editions and of the sample dealers together into one marketplace, and
 * searches, counts and describes them. allOffers joins each listing with its machine, shop and
 * report, and market leaves out the asking tenant's own. Searches, filter counts and subscriptions
 * start from market, while the detail page starts from allOffers. Cards are made from offers by
 * cardOf, which also works out the distance, and contact details pass through contactOf, so a
 * hidden shop stays hidden everywhere.
 */
import type { Offer } from '../mini-shop'
import type { Call, Edition, Operations } from '../operation'
import type { BuyPreferenceForm, MarketplaceOrder, MarketplaceQuery, MarketplaceShop, OfferedProperties, WholeMarketplaceMachine, WholeMarketplaceMachineDetail } from '@/records/marketplace'
import type { QualityReport } from '@/records/quality'
import type { Id, PageQuery } from '@/records/reply'
import { areaList } from '@vant/area-data'
import { sameId } from '@/utils/common/ids'
import { brands } from '../data/catalogue'
import { factsOf } from '../machines'
import { listingsIn, marketIdOf } from '../marketplace'
import { among, groups, is } from '../matching'
import { companyOffer, storeOffer } from '../mini-shop'
import { given, ok, paged, refuse } from '../reply'
import { named } from './catalogue'

/** A machine on the marketplace, whoever offers it. */
interface Offered {
  /**
   * Made by marketIdOf from edition and listing for the listings of the two editions, and it is
   * what the detail request sends back.
   */
  id: Id
  /**
   * A time as text, which the orders compare as text.
   */
  since: string
  offer: Offer
  shop: MarketplaceShop
  report: QualityReport | null
  /**
   * True only if both edition and tenant match, as tenants of different editions could bear the
   * same id.
   */
  isOwn: boolean
}

/** What the dealers of one edition offer. */
function offeredBy(edition: Edition, { editions, edition: asking, user }: Call): Offered[] {
  // These are the tables of a whole edition, not only those of the asking tenant.
  const tables = editions[edition]
  return listingsIn(tables).filter(({ machineStatus }) => machineStatus === 1).flatMap((listing) => {
    const machine = tables.machines.find(listing.machineId)
    // The shop is found through the tenant of the listing, not through the machine.
    const shop = tables.marketplaceShops.find({ tenantId: listing.tenantId })
    // Without a shop there is nobody to call.
    return machine && shop
      ? {
          id: marketIdOf(edition, listing),
          since: listing.since,
          offer: 'orderId' in machine ? companyOffer(machine) : storeOffer(machine),
          shop,
          report: tables.reports.find(listing.machineId) ?? null,
          isOwn: edition === asking && sameId(listing.tenantId, user.tenantId),
        }
      : []
  })
}

/**
 * Dealer offers are stored nearly complete: only the shop is joined through dealerId, and they are
 * nobody's own.
 */
const allOffers = (call: Call): Offered[] => [
  ...offeredBy('store', call),
  ...offeredBy('company', call),
  ...call.editions.store.dealerOffers.rows.map(({ dealerId, ...offered }) => ({ ...offered, shop: call.editions.store.dealers.get(dealerId), isOwn: false })),
]

/** What others offer. */
const market = (call: Call) => allOffers(call).filter(({ isOwn }) => !isOwn)

const radians = (degrees: unknown) => Number(degrees) * Math.PI / 180

/** In metres, over the ground. */
function distanceBetween(one: { latitude: number, longitude: number }, other: { latitude: number, longitude: number }) {
  // The haversine formula: each entry is the sine of half the difference, first in latitude and
  // then in longitude.
  const halves = [radians(one.latitude - other.latitude) / 2, radians(one.longitude - other.longitude) / 2].map(Math.sin)
  // 6371000 is the radius of the earth in metres. One degree of latitude apart gives 111195; a
  // degree of longitude is shorter by the cosine of the latitude.
  return Math.round(2 * 6371000 * Math.asin(Math.sqrt(halves[0] ** 2 + Math.cos(radians(one.latitude)) * Math.cos(radians(other.latitude)) * halves[1] ** 2)))
}

/** A shop that isn't shown gives nothing of itself away. */
function contactOf(shop: MarketplaceShop) {
  // locationAddress falls back to address when the shop has none.
  const { phoneNumber, wechatUrl, latitude, longitude, addressDetailed, address = '', locationAddress = address } = shop
  // Coordinates are withheld too, so the card of a hidden shop has no distance either.
  return sameId(shop.shopStatus, 1) ? { phoneNumber, weChatCode: wechatUrl, latitude, longitude, position: addressDetailed + locationAddress } : {}
}

function cardOf({ id, since, offer, shop }: Offered, { lat, lng }: Partial<Pick<MarketplaceQuery, 'lat' | 'lng'>> = {}): WholeMarketplaceMachine {
  // The WeChat code is taken out here, as cards go without it; detailOf asks contactOf for it
  // again.
  const { weChatCode, ...contact } = contactOf(shop)
  return {
    machineId: id,
    ...factsOf(offer),
    wholesaleAmount: offer.wholesaleAmount,
    groundTime: since,
    distance: contact.latitude && (lat || lng) ? distanceBetween({ latitude: lat!, longitude: lng! }, shop) : null,
    ...contact,
  }
}

/**
 * No position is handed to cardOf, so the distance in a detail is null.
 */
function detailOf(offered: Offered): WholeMarketplaceMachineDetail {
  const { offer, shop, report } = offered
  const { imeiNoFirst, machineDescribe, source, errList, sucList, imageList } = offer
  return {
    ...cardOf(offered),
    ...{ imeiNoFirst, machineDescribe, source, errList, sucList },
    weChatCode: contactOf(shop).weChatCode,
    // Who publishes a machine with a report has photographed it for that.
    images: [...new Set([...imageList.filter(({ type }) => type !== 'video').map(({ url }) => url), ...report?.appearanceImg ?? []])],
    reportImg: report?.reportImg ?? null,
    isReport: Boolean(report),
    reportVO: report,
    reportErrList: report?.errorList ?? null,
  }
}

/** The marketplace counts a maker as one brand in all categories; two are series in the catalogue. */
const brandNames: Record<string, string> = { 1: '苹果', 2: '华为', 3: '荣耀', 4: 'vivo', 5: 'OPPO', 6: '小米', 7: '三星', 93: 'iQOO', 95: 'realme' }
/**
 * The start of the product name catches the two series: 93 finds a product called 'iQOO …'
 * whatever its brandName. An unknown id compares with '?' instead, as startsWith needs a text.
 */
const isOfBrand = (brandId: Id | undefined, { brandName = '', productName }: Offer) =>
  brandId === undefined || brandNames[brandId] === brandName || productName.startsWith(brandNames[brandId] ?? '?')

/** In a city, or all over the country. */
const isIn = ({ provinceName, cityName }: { provinceName?: string, cityName?: string }, { shop }: Offered) =>
  is(provinceName, shop.provinceName) && is(cityName, shop.cityName)

/**
 * Each function sorts ascending and found reverses it when asked. Two machines without a distance
 * give Infinity - Infinity, which is NaN and falsy, so their times decide; one with a distance
 * comes before one without.
 */
const orders: Record<MarketplaceOrder, (one: WholeMarketplaceMachine, other: WholeMarketplaceMachine) => number> = {
  // Who knows no distances sees the newest first.
  'distance': (one, other) => (one.distance ?? Infinity) - (other.distance ?? Infinity) || other.groundTime.localeCompare(one.groundTime),
  'a.wholesale_amount': (one, other) => Number(one.wholesaleAmount) - Number(other.wholesaleAmount),
  'a.grounding_time': (one, other) => one.groundTime.localeCompare(other.groundTime),
}

function found(offers: Offered[], body: MarketplaceQuery & PageQuery) {
  const query = given(body)
  // Only the keys of orders are accepted, and a missing column is refused as well.
  const order = orders[body.orderByColumn] ?? refuse('不支持该排序方式')
  const direction = body.isAsc === 'desc' ? -1 : 1
  // Every condition has to hold, and the report is asked for only if isQualityReport is set.
  const machines = offers.filter((offered) => {
    const { offer, report } = offered
    return isIn(query, offered)
      && isOfBrand(query.brandId, offer)
      && among(query.productIds, offer.productId)
      && among(query.finenessList, offer.fineness)
      && is(query.memory, offer.memory)
      && is(query.color, offer.color)
      && is(query.buyChannel, offer.buyChannel)
      && (!query.isQualityReport || report !== null)
  })
  // Cards are made before sorting because the distance exists only on them. The paging values are
  // read from the untouched body.
  return paged(machines.map(offered => cardOf(offered, query)).sort((one, other) => direction * order(one, other)), body)
}

/** The battery may be better than asked for. */
const fits = ({ offer }: Offered) => (wanted: BuyPreferenceForm) => {
  // parseInt reads a battery text such as '92%' as 92, which fits a wish for 90. A machine of
  // unknown battery health counts as 0 and fits only a wish without a minimum.
  const { memory, color, buyChannel, fineness, systemVersion, batteryHealth = 0 } = given(wanted)
  return sameId(wanted.productId, offer.productId)
    && is(memory, offer.memory)
    && is(color, offer.color)
    && is(buyChannel, offer.buyChannel)
    && is(fineness, offer.fineness)
    && is(systemVersion, offer.systemVersion)
    && Number.parseInt(String(offer.batteryHealth || 0)) >= Number(batteryHealth)
}

/**
 * Subscriptions belong to one user, not to the whole tenant, and the requests below find them
 * through this filter.
 */
const own = ({ own, user: { userId } }: Call) => own.subscriptions.filter({ userId })

/** What the marketplace's filter counts. */
const counted = (call: Call) => market(call)
  .filter(offered => isIn(given(call.query), offered) && (call.query.isQualityReport !== '1' || offered.report !== null))
  .map(({ offer }) => offer)

const catalogue = '/erp/zvt/common/product'

export const both: Operations = {
  'POST /erp/zvt/find/goods/getMachineByPositionAndSubscribeList': (call) => {
    const wanted = own(call)
    // Tenant -1001 sees the whole market here. For anyone else without subscriptions, some finds
    // nothing and the list is empty.
    const isVisitor = sameId(call.user.tenantId, -1001)
    return found(market(call).filter(offered => isVisitor || wanted.some(fits(offered))), call.body)
  },
  'POST /erp/zvt/find/goods/getMachineByPosition': call => found(market(call), call.body),
  /** Who has just published a machine looks at it, too. */
  'GET /erp/zvt/find/goods/getMachineDetailById/:id': (call) => {
    // allOffers rather than market, or the user's own machine would not be found. An id that is no
    // longer offered gives null instead of a refusal.
    const offered = allOffers(call).find(({ id }) => sameId(id, call.params.id))
    return ok(offered ? detailOf(offered) : null)
  },

  /** Without the headings that stand for a province's counties. */
  'GET /erp/zvt/getAllCity': () => ok([...new Set(Object.values(areaList.city_list))].filter(name => !/^县$|直辖县/.test(name))),

  // Offers are grouped by name and the first of each group lends its id. The ids are compared as
  // numbers, so that 10 comes after 9.
  [`GET ${catalogue}/getCategoryAll`]: call => ok(groups(counted(call), ({ categoryName }) => categoryName, ([{ categoryId }], zvCategoryName) => ({ zvCategoryId: categoryId, zvCategoryName }))
    .toSorted((one, other) => Number(one.zvCategoryId) - Number(other.zvCategoryId))),
  [`GET ${catalogue}/getBrands/:categoryId`]: (call) => {
    const offers = counted(call)
    // Brands come from the catalogue, in its order, and only those with at least one counted offer
    // remain.
    return ok(brands.filter(({ zvBrandId, zvCategoryId }) => sameId(zvCategoryId, call.params.categoryId) && offers.some(({ brandId }) => sameId(brandId, zvBrandId))))
  },
  // number tells how many offers share the product name, and the id is that of the first.
  [`GET ${catalogue}/getSeriesAndProductList/:brandId`]: call => ok(groups(
    counted(call).filter(({ brandId, productName }) => sameId(brandId, call.params.brandId) && named(productName, call.query.value)),
    ({ productName }) => productName,
    (offers, zvProductName) => ({ zvProductId: offers[0].productId, zvProductName, number: offers.length }),
  )),
  [`GET ${catalogue}/getProductPropertyAll/:productId`]: (call) => {
    const offers = counted(call).filter(({ productId }) => sameId(productId, call.params.productId))
    // Each property lists its distinct values, without those that offers leave blank.
    return ok((['buyChannel', 'memory', 'color'] as const).map((value): OfferedProperties => ({ value, list: [...new Set(offers.map(offer => offer[value]))].filter(Boolean) })))
  },

  'GET /erp/erpZvtSubscribe/getSubscribeList': call => ok(own(call)),
  'POST /erp/erpZvtSubscribe/insertSubscribe': (call) => {
    // Checked before inserting, so the tenth subscription still goes in and the eleventh is
    // refused.
    if (own(call).length >= 10)
      refuse('只可订阅10个型号')
    // The id is left to the table, and userId comes after the spread so that it is the caller's,
    // whatever the body holds.
    call.own.subscriptions.insert({ ...call.body, id: undefined, userId: call.user.userId })
    return ok()
  },
  'POST /erp/erpZvtSubscribe/updateSubscribe': (call) => {
    // Looking only among the user's own means that another user's subscription counts as deleted.
    const subscription = own(call).find(({ id }) => sameId(id, call.body.id)) ?? refuse('该订阅已删除，请刷新后重试')
    // The stored id is put back last, so the body can't change it, not even from number to text.
    Object.assign(subscription, call.body, { id: subscription.id })
    return ok()
  },
  'GET /erp/erpZvtSubscribe/deleteSubscribe/:id': (call) => {
    // Both conditions together keep a user from removing what another has subscribed to. An id
    // that matches nothing is still answered with ok.
    call.own.subscriptions.remove({ id: call.params.id, userId: call.user.userId })
    return ok()
  },
}
