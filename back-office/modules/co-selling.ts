/*
 * Handles the listing of machines on selling platforms for both editions: registering with a
 * platform, pricing, publishing, review, taking off and the journal. Handlers find the row in
 * own.listings and leave most changes of state to the functions of '../listings'. A listing's
 * productStatus steers which list, count or review queue it appears in. The review queue spans
 * all.listings and moves a listing from 4 to 1 or 7. The editions differ in how they look up a
 * machine and in whether its id is called machineId or orderId.
 */
import type { Colleague } from '../company-stock'
import type { Clerk } from '../machines'
import type { Call, Operations } from '../operation'
import type { Task } from '../tasks'
import type { ListingStatus, PlatformPriceLine } from '@/records/co-selling'
import type { Id } from '@/records/reply'
import { platformOf } from '@/features/co-selling/platforms'
import { holdsId } from '@/utils/common/ids'
import { sum } from '../amounts'
import { stockByNumber } from '../company-stock'
import { reviewer, steps } from '../data/co-selling'
import { bring, changePrices, isListable, listingIn, listingOf, listingReportOf, openPlatforms, publish, quote, referencePrice, revoke, takeOff } from '../listings'
import { rowOf, stockOf } from '../machines'
import { newestBy } from '../matching'
import { given, ok, paged, refuse } from '../reply'
import { ago } from '../sample-time'
import { tasks } from '../tasks'

/** Those of one state, the newest first, by a part of a machine's number. */
function listings(call: Call) {
  const { productStatus, imei = '', machineNo = '', purchaseMachineNo = '' } = given<Record<string, string>>(call.query)
  // Each state names the time field that its list is sorted by.
  const { time } = steps[Number(productStatus) as ListingStatus]
  // The numbers are searched in the finished rows, so the rows are built before the filter. A
  // missing machineNo counts as empty text: the row passes when that field isn't searched and
  // drops out when it is.
  return call.own.listings.filter({ productStatus: Number(productStatus) as ListingStatus })
    .toSorted(newestBy(time))
    .map(listing => listingOf(call, listing))
    .filter((row: any) => row.imeiNoFirst.includes(imei) && (row.machineNo ?? '').includes(machineNo) && (row.purchaseMachineNo ?? '').includes(purchaseMachineNo))
}

/**
 * Reversing the log puts the entries added last on the first page.
 */
const journal = ({ own, query }: Call, machineId: Id) => paged(own.listingLog.filter({ machineId }).toReversed(), query)

/** Whether a machine can be listed now, and where its listing stands. */
function stateOf({ own }: Call, machineId: Id) {
  // A machine that was never listed has no row here; isListable decides on undefined then, and the
  // status goes out as null.
  const listing = own.listings.find({ machineId })
  return { publishFlag: isListable(listing), productStatus: listing?.productStatus ?? null }
}

/** What the maker's people look at, everybody's. */
const reviews = (all: Call['all']) => all.listings.filter({ productStatus: 4 }).map((listing): Task => {
  // Unlike the request handlers, this looks through the machines of all, because the listings come
  // from everybody as well.
  const machine = all.machines.find(listing.machineId)
  const prices = listing.lines.map(({ platType, retailAmount }) => `${platformOf(platType).name}${retailAmount}元`)
  // Approving brings the listing to state 1, rejecting to state 7 together with the reason typed.
  // Either way it leaves state 4 and so drops out of this queue.
  return {
    key: String(listing.id),
    text: `${machine?.productName}：${prices.join('、')}`,
    input: '照片不清晰，请重新拍摄',
    choices: { 通过: () => bring({ all }, listing, 1, reviewer), 驳回: reason => bring({ all }, listing, 7, reviewer, reason) },
  }
})

/**
 * The requests that both editions share. getSoldMachineStatistics adds up the platform lines in
 * state 2, not whole listings: a listing with a line of 3000 in state 2 and one of 3100 in state 3
 * adds 3000.
 */
export const both: Operations = {
  ...tasks('reviews', reviews),

  'GET /erp/syncSell/getSyncSellStatus': (call) => {
    const platType = openPlatforms(call)
    const status = { isOpen: platType.length > 0, platType, platTypeNameStr: platType.map(type => platformOf(type).name).join('、') }
    // Null means that no platform was ever applied for; isOpen false means that there are
    // applications but no open platform.
    return ok(call.own.platformRegistrations.rows.length ? status : null)
  },
  'GET /erp/zvt/getTenantSignAndUnpaid': ({ own }) => {
    // The first row with an openStep counts, 0 included, since the test is for undefined. Without
    // one the answer is an empty object.
    const [registered] = own.coSelling.filter(({ openStep }) => openStep !== undefined)
    return ok(registered ? { collectDataId: registered.tenantId, type: registered.openStep, tenantId: registered.tenantId } : {})
  },
  'GET /erp/zvt/earnestMoneyOrder/getQrCode': ({ query }) => ok({ payUrl: `https://pay.zelvo.example/deposit/${query.dataId}`, earnestMoney: '2000.00' }),
  'GET /erp/zvt/getCollectDataQysUrl': ({ query }) => ok(`https://sign.zelvo.example/contract/${query.dataId}`),

  'GET /erp/erpPlatSaleCollectData/getSalePlatformStatusList': ({ own }) => ok(own.platformRegistrations.rows.map(({ platType, dataStatus }) => ({ platType, dataStatus }))),
  'POST /erp/erpPlatSaleCollectData/submitData': ({ own, body }) => {
    // A form may send the number as text, and the strict comparison below would miss it.
    const platType = Number(body.platType)
    // An application in state 3 may be replaced; one in any other state blocks a second for the
    // same platform.
    if (own.platformRegistrations.some(row => row.platType === platType && row.dataStatus !== 3))
      refuse('该平台已提交申请，请勿重复提交')
    // Removing the old application first leaves one row per platform.
    own.platformRegistrations.remove({ platType })
    // platType and dataStatus follow the body so that they override what it sends; an application
    // starts at 0.
    own.platformRegistrations.insert({ ...body, platType, dataStatus: 0 })
    return ok()
  },

  'GET /erp/syncSell/getSyncSellMachineCount': ({ own }) => {
    const count = (productStatus: ListingStatus) => own.listings.filter({ productStatus }).length
    return ok({ waitAuditCount: count(4), rejectedCount: count(7), sellingCount: count(1), notPayCount: count(5), soldCount: count(2), outOfShelfCount: count(3) })
  },

  'GET /erp/syncSell/getMachineList': call => paged(listings(call), call.query),
  'GET /erp/syncSell/getSoldMachineStatistics': call =>
    ok(sum(listings(call).flatMap(({ platDetailList }) => platDetailList.filter(({ productStatus }) => productStatus === 2)).map(({ retailAmount }) => retailAmount!))),
  'GET /erp/syncSell/getMachineDetailInfo': (call) => {
    // Stores send machineId and companies orderId; both are looked up as the listing's machineId.
    const listing = call.own.listings.find({ machineId: call.query.machineId ?? call.query.orderId })
    return ok(listing ? listingOf(call, listing) : null)
  },
  'GET /erp/syncSell/selectReportByMachineId': (call) => {
    const listing = call.own.listings.find({ platProductId: call.query.platProductId })
    return ok(listing ? listingReportOf(call, listing) : null)
  },
  'GET /erp/syncSell/checkIsReviewByMachineId': (call) => {
    // Asks for the listing in state 4 and drops the result, as the reply carries no data.
    listingIn(call, { platProductId: call.query.platProductId }, 4)
    return ok()
  },

  'POST /erp/syncSell/getPrice': ({ body }) => ok(body.priceReqList.map((line: PlatformPriceLine) => quote(line))),
  'POST /erp/syncSell/queryPaiPaiReportMaxPrice': call => ok(referencePrice(call, call.body, 3)),
  'POST /erp/syncSell/queryYsReportPrice': call => ok(referencePrice(call, call.body, 4)),
  'POST /erp/syncSell/queryXyYxPrice': call => ok(referencePrice(call, call.body, 5)),

  'POST /erp/syncSell/listingPush': (call) => {
    // What remains in rest, after the machine's id and the platform lines, goes on to publish
    // unchanged.
    const { zvMachineId, orderId, machineChannelVOS, ...rest } = call.body
    publish(call, zvMachineId ?? orderId, machineChannelVOS, rest)
    return ok()
  },
  'POST /erp/syncSell/updatePrice': (call) => {
    changePrices(call, call.body.id, call.body.machineChannelVOS)
    return ok()
  },
  'GET /erp/syncSell/offShelf': (call) => {
    // Taking off starts from a listing in state 1, the state counted as selling.
    takeOff(call, listingIn(call, { id: call.query.id }, 1), '商家主动下架')
    return ok()
  },
  'GET /erp/syncSell/revoke': (call) => {
    revoke(call, call.query.id)
    return ok()
  },

  'GET /erp/syncSell/getNewHotSalesProduct': ({ own, query }) => {
    const { scarceGoodsFlag, channelType, productName = '' } = given<Record<string, string>>(query)
    // The channel must match exactly, while the name is searched by a part in any case. An empty
    // name lets all through.
    const rows = own.hotModels.filter(model => model.channelType === channelType && (!scarceGoodsFlag || model.scarceGoodsFlag === 1) && model.productName.toLowerCase().includes(productName.toLowerCase()))
    // The time travels in data, beside the rows that paged gives.
    return { ...paged(rows, query), data: { time: ago(1) } }
  },

  'GET /erp/syncUpdatePrice/getUpdatePriceConfig': ({ own }) => ok(own.priceDrops.rows[0] ?? null),
  'POST /erp/syncUpdatePrice/saveOrUpdate': ({ own, body }) => {
    // Clearing the table before the insert leaves a single setting, which getUpdatePriceConfig
    // reads as the first row.
    own.priceDrops.remove(() => true)
    own.priceDrops.insert(body)
    return ok()
  },
}

/**
 * getObligationByMachineIds answers true as soon as one of the machines has a listing in state 2
 * or 5 and itself has machineStatus 2. A machine with such a listing but another status doesn't
 * count.
 */
export const store: Operations<'store'> = {
  'POST /erp/syncSell/getObligationByMachineIds': ({ own, body }) =>
    ok(own.listings.rows.some(({ machineId, productStatus }) => [2, 5].includes(productStatus) && holdsId(body.machineIdList, machineId) && own.machines.find(machineId)?.machineStatus === 2)),
  'GET /erp/syncSell/getMachineInfo': (call: Clerk) => ok(stockOf(call)
    .filter(({ imeiNoFirst }) => imeiNoFirst.endsWith(call.query.queryValue))
    .map(machine => ({ ...rowOf(call, machine), ...stateOf(call, machine.machineId) }))),
  'GET /erp/syncSell/getOperationLogByPlatType': call => journal(call, call.query.machineId),
}

/**
 * Stock rows carry orderId here, and that id is what listings and journal know as machineId.
 */
export const company: Operations<'company'> = {
  'GET /erp/syncSell/getMachineInfo': (call: Colleague) =>
    ok(stockByNumber(call, call.query).map(machine => ({ ...machine, ...stateOf(call, machine.orderId) }))),
  'GET /erp/platSale/getOperationLogByPlatType': call => journal(call, call.query.orderId),
}
