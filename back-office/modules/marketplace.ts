/*
 * Answers marketplace requests for two editions, stores and companies, which share the saving of a
 * shop, the picking of listings by state and the deletion of a listing. Lists and totals both go
 * through one filter, so they agree on what is visible. A listing is joined with its machine on
 * each read, in the row shape of the edition that asks. Publishing runs the other way: the
 * listing's state or the machine's stock is checked first, and the offer is made after that.
 * States are 1 published, 2 taken down, 3 failed and 4 sold.
 */
import type { Colleague } from '../company-stock'
import type { MarketplaceListingRecord } from '../data/marketplace'
import type { Clerk } from '../machines'
import type { Call, Operations } from '../operation'
import type { ListingState, MarketplaceShopForm, ReleaseRequest, ReleaseResult, WholeCompanyListing, WholeStoreListing } from '@/records/marketplace'
import type { Id } from '@/records/reply'
import dayjs from 'dayjs'
import { sameId } from '@/utils/common/ids'
import { changePrices, hasAllRights, isInStock, noteOperation, stockByNumber } from '../company-stock'
import { finenessNames } from '../data/catalogue'
import { cityAt } from '../data/location'
import { dictionaries, hostCategories } from '../data/marketplace'
import { everMachine, factsOf, rowOf } from '../machines'
import { listingIn, listingOf, listingsIn, machineNumberOf, marketIdOf, offerOnMarketplace, offerPriced, takeDown } from '../marketplace'
import { newestBy } from '../matching'
import { companyOffer, storeOffer } from '../mini-shop'
import { saveReport } from '../quality'
import { ok, paged, refuse } from '../reply'
import { redeemCode } from './account-codes'

/** Opens the shop, or changes the one that is there. `proves` refuses a number that isn't the dealer's. */
function saveShop({ own, edition }: Call, isAdministrator: boolean, shop: MarketplaceShopForm, proves = () => {}) {
  // The checks rely on refuse ending the call, as nothing further down tests again before the
  // record is written.
  if (!isAdministrator)
    refuse('只有管理员才能设置Zelvo塘店铺')
  // A dealer has at most one shop here: a row is inserted only when this finds none.
  const [old] = own.marketplaceShops.rows
  // With both coordinates empty no city is looked up; one of them is enough for the lookup, and
  // both are passed on as numbers.
  const place = shop.latitude || shop.longitude ? cityAt(Number(shop.latitude), Number(shop.longitude)) : undefined
  // Only a company that opens its first shop must have a place. Stores, and companies changing a
  // shop, get past this without one.
  if (!place && !old && edition === 'company')
    refuse('请定位店铺地址')
  // An id in the form means a change, no id means an opening, and either must match what is
  // stored. Only its presence is compared: the record changed is the dealer's own row, whatever id
  // was sent.
  if (Boolean(old) !== Boolean(shop.id))
    refuse(old ? '您已开通Zelvo塘店铺，请勿重复提交' : '请先开通Zelvo塘店铺')
  // This is the last check, so the code isn't spent on a form that is refused for another reason.
  // Changing an existing shop doesn't need it.
  if (!old)
    proves()
  // A new shop is inserted empty first, because the number given to it below is derived from the
  // id of its record.
  const record = old ?? own.marketplaceShops.insert({})
  // The computed fields come after the form and win over it, so a sent id can't replace the
  // record's own. Record 7 gets zelvotangId 80007.
  Object.assign(record, shop, { id: record.id, zelvotangId: 80000 + Number(record.id), provinceName: place?.province, cityName: place?.city, shopStatus: Number(shop.shopStatus) })
  return ok()
}

/** Of one state, the newest first. Failures and sales are shown for thirty days. */
const inState = (call: Call, state: ListingState) => listingsIn(call.own)
  .filter(({ machineStatus, since }) => machineStatus === state && (state < 3 || dayjs().diff(since, 'day') < 30))
  .toSorted(newestBy('since'))

/**
 * The order matters: counts answers in it, and the store's statistics take the numbers by
 * position. State 5 isn't counted, though some handlers below accept it.
 */
const states = [1, 2, 3, 4] as const
/**
 * Counting through inState applies the thirty-day limit here as well. Whole days are compared, so
 * a failure of 29 days and 23 hours still counts and one of 30 days doesn't.
 */
const counts = (call: Call) => states.map(state => inState(call, state).length)

/** Times and reasons by the state that they belong to. */
const progress = ({ id, machineStatus, since, reason }: MarketplaceListingRecord) => ({
  id,
  machineStatus,
  releaseTime: machineStatus === 1 ? since : null,
  offShelfTime: machineStatus === 2 ? since : null,
  offShelfReason: machineStatus === 2 ? reason : null,
})

/**
 * The machine comes from everMachine because it may have left the store's own machines while its
 * listing is still shown; parentMachineStatus is then 3.
 */
function storeListing(call: Clerk, listing: MarketplaceListingRecord): WholeStoreListing {
  const machine = everMachine(call, listing.machineId)
  const { wholesaleAmount, appearanceImg = null } = rowOf(call, machine)
  const offer = storeOffer(machine)
  const { machineType, imeiNoFirst, machineDescribe, source, errList, sucList } = offer
  // Later keys win, so the fields written out below replace those of the same name from progress
  // or factsOf. The reason appears as msg only for a failure, and the time as operTime only for a
  // sale.
  return {
    ...progress(listing),
    ...factsOf(offer),
    ...{ machineType, imeiNoFirst, machineDescribe, source, errList, sucList },
    machineId: machine.machineId,
    parentMachineStatus: call.own.machines.some(machine.machineId) ? machine.machineStatus : 3,
    wholesaleAmount,
    msg: listing.machineStatus === 3 ? listing.reason : null,
    operTime: listing.machineStatus === 4 ? listing.since : null,
    soldDel: listing.soldDel ?? null,
    images: appearanceImg,
  }
}

/**
 * For a company, the machineId of a listing holds the order id of the machine, which is also how
 * the handlers below look listings up.
 */
function companyListing({ own }: Colleague, listing: MarketplaceListingRecord): WholeCompanyListing {
  const machine = own.machines.get(listing.machineId)
  const offer = companyOffer(machine)
  const { imeiNoFirst, machineDescribe, source, errList, sucList } = offer
  // Two fields tell the same thing: a machine in stock gives parentMachineStatus 2 and storeFlag
  // 1, any other gives 3 and 0.
  return {
    ...progress(listing),
    ...factsOf(offer),
    ...{ imeiNoFirst, machineDescribe, source, errList, sucList },
    batteryHealth: machine.battery_health,
    zvOrderId: machine.orderId,
    zvMachineNo: machineNumberOf(listing),
    parentMachineStatus: isInStock(machine) ? 2 : 3,
    storeFlag: isInStock(machine) ? 1 : 0,
    skuName: machine.skuName,
    wholesalePrice: machine.wholesaleAmount,
    zvtErrorMsg: listing.machineStatus === 3 ? listing.reason : null,
  }
}

const remove = ({ own, params }: Call) => {
  // Called for its check alone, before anything is removed. State 1 is left out, so a published
  // listing has to be taken down first.
  listingIn({ own }, { id: params.id }, [2, 3, 4, 5])
  own.marketplaceListings.remove(params.id)
  return ok()
}

/**
 * Both editions serve the same two lists under different paths, so the keys are built from the
 * prefix and spread into each table.
 */
const dictionariesAt = (base: string): Operations => ({
  [`GET ${base}/getCategoryList`]: () => ok(hostCategories),
  [`GET ${base}/getDictData`]: () => ok(dictionaries),
})

export const both: Operations = {
  'GET /erp/zvt/getZvtFineness': () => ok({ fineness: ['新机', ...finenessNames] }),
}

/** Only what is in stock can be published again. */
function storeMachine({ own }: Clerk, machineId: Id) {
  // A machine that isn't found is refused with the same message as one whose status isn't 2,
  // thanks to the optional chaining.
  const machine = own.machines.find(machineId)
  return machine?.machineStatus === 2 ? machine : refuse('机器不在库存中，请刷新后重试')
}

export const store: Operations<'store'> = {
  ...dictionariesAt('/erp/dict'),

  /** 0: open, 1: not opened yet, 2: only an administrator can open it. */
  'GET /erp/zvt/getShopAuth': ({ own, user }) =>
    ok(own.marketplaceShops.rows.length ? 0 : user.tenantAdminFlag ? 1 : 2, { isAdmin: user.tenantAdminFlag }),
  'GET /erp/zvt/getShop': ({ own }) => ok(own.marketplaceShops.rows[0] ?? null),
  'POST /erp/zvt/insertOrUpdateShop': (call) => {
    // The code is split off so that saveShop doesn't copy it into the stored shop.
    const { verCode, ...shop }: MarketplaceShopForm = call.body
    // Passed as a function, not called here, so that saveShop can redeem the code after its own
    // checks and only for a new shop.
    return saveShop(call, call.user.tenantAdminFlag, shop, () => redeemCode(call, shop.phoneNumber, verCode))
  },

  'GET /erp/zvt/getZvtHeadStatistics': (call) => {
    // Taken by position from counts, in the order of states: 1, 2, 3, 4.
    const [publishedNum, delistedNum, pubFailedNum, soldDelNum] = counts(call)
    return ok({ publishedNum, delistedNum, pubFailedNum, soldDelNum })
  },
  'GET /erp/zvt/getPage': call =>
    paged(inState(call, Number(call.query.machineStatus) as ListingState).map(listing => storeListing(call, listing)), call.query),
  'GET /erp/zvt/getProductDetail/:id': (call) => {
    // An unknown id answers null instead of a refusal. The search isn't limited by state or age,
    // so a listing that has dropped out of the lists can still be opened.
    const listing = listingsIn(call.own).find(({ id }) => sameId(id, call.params.id))
    return ok(listing ? storeListing(call, listing) : null)
  },
  'PUT /erp/zvt/productOff/:id': (call) => {
    takeDown(call, { id: call.params.id })
    return ok()
  },
  'PUT /erp/zvt/listingPush/:id': (call) => {
    const { machineId } = listingIn(call, { id: call.params.id }, [2, 3])
    // storeMachine is evaluated before offerPriced runs, so a machine out of stock is refused
    // before anything is offered.
    offerPriced(call, machineId, storeMachine(call, machineId).wholesaleAmount)
    return ok()
  },
  'DELETE /erp/zvt/del/:id': remove,
}

/**
 * The company's counterpart of storeMachine, with stock judged by isInStock instead of a status
 * number.
 */
function companyMachine({ own }: Colleague, orderId: Id) {
  const machine = own.machines.get(orderId)
  return isInStock(machine) ? machine : refuse('机器不在库存中，请刷新后重试')
}

export const company: Operations<'company'> = {
  ...dictionariesAt('/erp/erpZvtDict'),

  /** 1: not opened yet, 2: open. */
  'GET /erp/erpZvtShop/checkZvtShop': ({ own }) => ok(own.marketplaceShops.rows.length ? 2 : 1),
  'GET /erp/erpZvtShop/getShopInfo': ({ own }) => ok(own.marketplaceShops.rows[0] ?? null),
  'POST /erp/erpZvtShop/registerShop': call => saveShop(call, hasAllRights(call), call.body),
  'POST /erp/erpZvtShop/editShop': call => saveShop(call, hasAllRights(call), call.body),

  'GET /erp/erpZvtMachine/getTotalCount': (call) => {
    const numbers = counts(call)
    // Keyed by state: counts of 4, 0, 1 and 2 give totalCount 4 under 1, 0 under 2, 1 under 3 and
    // 2 under 4.
    return ok(Object.fromEntries(states.map((state, at) => [state, { totalCount: numbers[at] }])))
  },
  'GET /erp/erpZvtMachine/getMachineListByStatus': (call) => {
    const { machineStatus, offShelfReason } = call.query
    // The reason is an optional filter and has to match exactly; without it the whole state is
    // listed.
    const listings = inState(call, Number(machineStatus) as ListingState).filter(({ reason }) => !offShelfReason || reason === offShelfReason)
    return paged(listings.map(listing => companyListing(call, listing)), call.query)
  },
  'GET /erp/erpZvtMachine/getMachineByZvMachineNo': (call) => {
    const listing = listingsIn(call.own).find(listing => machineNumberOf(listing) === call.query.machineNo)
    return ok(listing ? companyListing(call, listing) : null)
  },
  'PUT /erp/erpZvtMachine/delistingByOrderId': (call) => {
    takeDown(call, { machineId: call.query.orderId })
    // Noted after the listing is taken down, so that a refusal there leaves no note on the
    // machine.
    noteOperation(call, call.own.machines.get(call.query.orderId), '下架', '从Zelvo塘下架')
    return ok()
  },
  'PUT /erp/erpZvtMachine/againRelease': (call) => {
    // State 5 can be published again here, unlike in the store's listingPush.
    const { machineId } = listingIn(call, { machineId: call.query.orderId }, [2, 3, 5])
    const machine = companyMachine(call, machineId)
    offerPriced(call, machineId, machine.wholesaleAmount)
    noteOperation(call, machine, '发布', '发布到Zelvo塘')
    return ok()
  },
  'DELETE /erp/erpZvtMachine/del/:id': remove,

  'POST /erp/erpZvtMachine/queryInLibraryList': call => ok(stockByNumber(call, call.body).map((machine) => {
    // A machine without a listing gets null for both fields; the reason is passed on only while
    // the listing is in state 3.
    const listing = listingOf(call, machine.orderId)
    return { ...machine, zvtProductStatus: listing?.machineStatus ?? null, zvtErrorMsg: listing?.machineStatus === 3 ? listing.reason : null }
  })),
  'GET /erp/erpZvtMachine/checkCategoryId': ({ query }) =>
    sameId(query.categoryId, 5) ? refuse('该类目暂不支持发布到Zelvo塘') : ok(),
  'POST /erp/erpZvtMachine/release': (call) => {
    const { orderId, wholesalePrice, orderCheckDetail }: ReleaseRequest = call.body
    // Stock is checked before the report and the prices are written, so a refused release changes
    // neither.
    const machine = companyMachine(call, orderId)
    saveReport(call, machine.orderId, orderCheckDetail)
    changePrices(call, machine, { wholesaleAmount: wholesalePrice, retailAmount: null })
    // The price is read from the machine after changePrices, not from the request, so these two
    // steps can't be swapped.
    const listing = offerOnMarketplace(call, machine.orderId, machine.wholesaleAmount)
    noteOperation(call, machine, '发布', '发布到Zelvo塘')
    // Publishing may end in a failed listing. The call still answers ok, and the caller has to
    // read machineStatus and zvtErrorMsg.
    return ok({ zvOrderId: machine.orderId, machineStatus: listing.machineStatus, zvtProductId: marketIdOf('company', listing), zvtErrorMsg: listing.reason } satisfies ReleaseResult)
  },
}
