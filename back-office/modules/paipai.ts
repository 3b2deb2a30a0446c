/*
 * Runs a company's sales on Paipai, from releasing a machine to the figures of what was sold. A
 * machine has at most one listing, found by the machine's own id under the name orderId. Its
 * status is 1 on sale, 5 ordered, 2 sent and 3 taken off; requests move it between 1 and 3, and
 * the tasks at the shop let a buyer order, cancel and sign and the company send. Each change of
 * status also adds a log entry, and the newest entry decides which listings are offered as tasks.
 */
import type { Colleague } from '../company-stock'
import type { PaipaiListingRecord } from '../data/paipai'
import type { Operations } from '../operation'
import type { CompanyTables } from '../table'
import type { Task } from '../tasks'
import type { PaipaiEstimateRequest, PaipaiOperationLogEntry, PaipaiPriceQuery, PaipaiReleaseRequest, PaipaiSalesFigures, PaipaiSellingMachine, PaipaiSoldMachine, PaipaiSpecField } from '@/records/paipai'
import type { Id } from '@/records/reply'
import { platformName } from '@/features/co-selling/platforms'
import { sameId } from '@/utils/common/ids'
import { now } from '@/utils/common/times'
import { sum } from '../amounts'
import { sell, withdraw } from '../company-sales'
import { companyMachineOf, isInStock, stockByNumber } from '../company-stock'
import { paipaiShop } from '../data/channels'
import { orderNumber, waybillNumber } from '../data/orders'
import { checkGroups, paipaiImage, specItemsOf } from '../data/paipai'
import { paipaiFee } from '../data/sold-samples'
import { newestBy, onDays } from '../matching'
import { companyPlatformChannel } from '../orders'
import { estimateOf, note, reportOf } from '../paipai'
import { given, ok, paged, refuse } from '../reply'
import { tasks } from '../tasks'
import { addressOf } from './files'

const platType = 8
const { channelName: shopName } = paipaiShop

/**
 * Relies on a log that isn't empty. A listing starts with an empty one, but release notes its
 * first entry before it returns.
 */
const newest = ({ log }: PaipaiListingRecord) => log.at(-1)!.operateTime
const byTime = (listings: PaipaiListingRecord[]) => listings.toSorted((one, other) => newest(other).localeCompare(newest(one)))

/** The buyer or a colleague may have been faster. */
const listingIn = ({ own }: Colleague, orderId: Id, status: PaipaiListingRecord['status']) =>
  own.paipaiListings.find({ orderId, status }) ?? refuse('商品状态已变化，请刷新后重试')

const machineOf = (call: Colleague, { orderId }: PaipaiListingRecord) => companyMachineOf(call, call.own.machines.get(orderId))

function wholePrice(price: string) {
  // Whole amounts from 1 up without leading zeros: 100 passes, while 0, 012 and 9.5 are refused.
  return /^[1-9]\d*$/.test(price) ? Number(price) : refuse('请输入正确的定价金额')
}

/**
 * Under which name a request carries the answer to each field of the specification; memory and
 * colour are named differently on the two sides.
 */
const answers = { platMemory: 'pjtMemory', platColor: 'pjtColor', platBuyChannel: 'platBuyChannel', platNetWork: 'platNetWork', platFineness: 'platFineness' } as const satisfies Record<PaipaiSpecField, keyof PaipaiPriceQuery>

/** Paipai takes only its own words; what isn't said yet isn't looked at. */
function refuseUnknown(said: Partial<PaipaiPriceQuery>) {
  const items = specItemsOf(said.productId!)
  if (!items.length)
    refuse('拍拍暂不支持该型号')
  // Finds the first answer that isn't among the words allowed for its field; for platColor,
  // said.pjtColor has to be an attrValueName of that item's list. Skipping unanswered fields lets
  // the same check serve a half-filled form and the final release.
  const wrong = items.find(({ value, list }) => said[answers[value]] !== undefined && !list.some(({ attrValueName }) => attrValueName === said[answers[value]]))
  if (wrong)
    refuse(`拍拍没有该型号的此项${wrong.key}，请重新选择`)
}

function release(call: Colleague) {
  const { own, user } = call
  // costPrice is taken out here so that it isn't stored with the listing, which receives the rest
  // of the request as it is.
  const { price, costPrice, ...said }: PaipaiReleaseRequest = call.body
  const machine = own.machines.get(said.orderId)
  if (!isInStock(machine))
    refuse('机器不在库存中，请刷新后重试')
  refuseUnknown(said)
  if (!said.appearanceImg.length)
    refuse('请至少上传一张商品主图')
  // Expects an answer for each group of checks.
  if (said.childrenGroupList.length < checkGroups.length)
    refuse('请填写质检报告')
  // A listing that was taken off, by a colleague or through a buyer's cancellation, may be
  // released again; one that is on sale, ordered or sold may not.
  const old = own.paipaiListings.find(said.orderId)
  if (old && old.status !== 3)
    refuse('该机器已在拍拍销售，请勿重复发布')
  // The price is checked here, before the insert below, so that a wrong one doesn't leave an
  // unfinished listing behind.
  const offer = { ...said, price: wholePrice(price), status: 1, releaseTime: now() } as const
  // An old listing is used again, which keeps its log and its count of cancellations.
  const listing = Object.assign(old ?? own.paipaiListings.insert({ orderId: said.orderId, cancelled: 0, log: [] }), offer)
  note(listing, `发布商品：${price}元`, user.userName)
}

/** Also tells when the machine has another model now, so that the listing would be wrong. */
function putBack(call: Colleague, orderId: Id) {
  const listing = listingIn(call, orderId, 3)
  const machine = call.own.machines.get(orderId)
  if (!isInStock(machine))
    refuse('机器不在库存中，请刷新后重试')
  // Answers 2 without changing anything, and the listing stays off sale; 1 means that it is on
  // sale again.
  if (!sameId(machine.productId, listing.productId))
    return 2
  Object.assign(listing, { status: 1, releaseTime: now() })
  note(listing, '上架', call.user.userName)
  return 1
}

function takeOff(call: Colleague, orderId: Id) {
  // Needs status 1, so a machine that a buyer has just ordered can't be taken off any more.
  const listing = listingIn(call, orderId, 1)
  listing.status = 3
  note(listing, '下架', call.user.userName)
  return 1
}

/**
 * Sorts while the listing is still at hand, then searches by the numbers of the machine. In the
 * answer id is set after the machine's own fields, so it is the orderId whatever they contain.
 */
function selling(call: Colleague): PaipaiSellingMachine[] {
  const { imei = '', machineNo = '', purchaseMachineNo = '' } = given(call.query)
  return call.own.paipaiListings.filter({ status: 1 })
    .toSorted(newestBy('releaseTime'))
    .map(listing => ({ listing, machine: machineOf(call, listing) }))
    .filter(({ machine }) => machine.imeiNoFirst.includes(imei) && machine.machineNo.includes(machineNo) && machine.purchaseMachineNo.includes(purchaseMachineNo))
    .map(({ listing: { orderId, platFineness: fineness, price, salePrice }, machine }) =>
      ({ ...machine, brandName: machine.brandName ?? '', id: orderId, platDetailList: [{ orderId, platType, fineness, price, salePrice }] }))
}

function sold(call: Colleague) {
  const { saleStartTime, saleEndTime } = call.query
  // The machine tells when it was sold, the listing for how much; the listing's price is set last
  // and wins over a field of the same name.
  return call.own.paipaiListings.filter({ status: 2 })
    .map(listing => ({ ...machineOf(call, listing), price: listing.price }))
    .filter(({ sellTime }) => onDays(saleStartTime, saleEndTime, sellTime))
    .toSorted(newestBy('sellTime'))
}

function figuresOf(machines: ReturnType<typeof sold>): PaipaiSalesFigures {
  // Adds each income and the negative of each cost in one sum. Incomes of 1100 and 900 with costs
  // of 1000 and 850 give a profit of 150.
  const profit = sum(machines.flatMap(({ totalIncome, totalCost }) => [totalIncome, -Number(totalCost)]))
  const saleNum = machines.length
  // platformMargin is the profit per machine, rounded to two places: 150 for two machines is 75,
  // 100 for three is 33.33. Without sales the && stops at 0 and avoids dividing by zero.
  return { saleNum, saleAmount: sum(machines.map(({ price }) => price)), profit, platformMargin: saleNum && Math.round(profit / saleNum * 100) / 100 }
}

/** Buyers order what is on sale, and a company sends it from its PC. */
function shopTasks(all: CompanyTables, { for: inNameOf }: Colleague): Task[] {
  // Offers at most the six listings of a state with the newest log entries. They come from all
  // companies, so each choice gets a call in the name of the listing's own company.
  const tasksFor = (state: string, listings: PaipaiListingRecord[], choicesOf: (listing: PaipaiListingRecord, call: Colleague) => Task['choices']) =>
    byTime(listings).slice(0, 6).map((listing): Task => {
      const { productName, imeiNoFirst } = all.machines.get(listing.orderId)
      return { key: String(listing.orderId), text: `${state} ${productName} ${imeiNoFirst.slice(-4)} ${listing.price}元`, choices: choicesOf(listing, inNameOf(listing.tenantId)) }
    })
  return [
    ...tasksFor('待发货', all.paipaiListings.filter({ status: 5 }), (listing, call) => ({
      PC端发货: () => ship(call, listing),
      买家取消: () => {
        // The count grows with each cancellation and outlives a new release, as the row is used
        // again.
        Object.assign(listing, { status: 3, cancelled: listing.cancelled + 1 })
        note(listing, '买家取消订单，下架')
      },
    })),
    ...tasksFor('在售', all.paipaiListings.filter({ status: 1 }), (listing, call) => ({
      买家下单: () => {
        listing.status = 5
        note(listing, '买家下单')
        // The machine is withdrawn as soon as it is ordered, not when it is sent.
        withdraw(call, call.own.machines.get(listing.orderId), '拍拍买家已下单')
      },
    })),
    ...tasksFor('已发货', all.paipaiListings.filter(({ status, received }) => status === 2 && !received), listing => ({
      签收: () => {
        // Receipt is a flag beside status 2 and not a status of its own, so a signed sale still
        // counts as sold.
        listing.received = true
        note(listing, '买家签收')
      },
    })),
  ]
}

/** The machine leaves the stock for its price; Paipai's part of it is the fee. */
function ship(call: Colleague, listing: PaipaiListingRecord) {
  const { orderId, price } = listing
  const machine = call.own.machines.get(orderId)
  // Taken once, so that the sale and the order number made from it carry the same time.
  const sellTime = now()
  sell(call, [{ orderId, sellOrderAmount: price }], {
    sellChannelId: companyPlatformChannel(call, shopName).channelId,
    sellBy: call.user.userId!,
    sellTime,
    collectionStatus: '1',
    sellPlatParentOrderId: orderNumber(orderId, sellTime),
    sellLogisticsNo: waybillNumber(orderId, 2),
  })
  // Written after the sale has gone through. If sell fails, neither the fee nor the listing's
  // status has changed, and the listing still waits to be sent.
  machine.sellFee = paipaiFee(price, machine.brandName ?? '')
  listing.status = 2
  note(listing, '已发货', call.user.userName)
}

export const company: Operations<'company'> = {
  ...tasks('paipai', shopTasks),

  'GET /system/sysPlatformCommission/getAllPlatform': () =>
    ok([...[1, 2, 3, 4, 5].map(code => ({ code, name: platformName(code) })), { code: platType, name: shopName }, { code: 10, name: 'Zelvo同售' }]),
  'GET /system/sync/sale/getSyncSaleConfig': ({ own }) => ok(own.coSelling.rows[0]?.paipaiShop ? { platType } : null),
  'GET /erp/platSale/getSaleStatistics': ({ own }) => {
    const count = (which: Partial<PaipaiListingRecord>) => own.paipaiListings.filter(which).length
    // Received sales are a part of the sold ones, so the difference is what is still on its way: 5
    // sold and 3 received leave 2. cancelNum counts cancellations and not listings, so a machine
    // cancelled twice adds 2.
    const successNum = count({ status: 2, received: true })
    const soldNum = count({ status: 2 })
    return ok({
      toBeNum: count({ status: 5 }),
      deliveredNum: soldNum - successNum,
      successNum,
      cancelNum: sum(own.paipaiListings.rows.map(({ cancelled }) => cancelled)),
      sellingNum: count({ status: 1 }),
      soldNum,
      outNum: count({ status: 3 }),
    })
  },

  'POST /erp/paipai/queryInLibraryList': call => ok(stockByNumber(call, call.body).map(machine =>
    ({ ...machine, paipaiProductStatus: call.own.paipaiListings.find(machine.orderId)?.status ?? null }))),
  'GET /erp/paipai/checkWalletAmount': ({ own }) => own.coSelling.some({ paipaiShop: true }) ? ok() : refuse('拍拍店铺暂未开通'),
  'GET /erp/paipai/upDownProduct': call => ok(sameId(call.query.type, 1) ? putBack(call, call.query.orderId) : takeOff(call, call.query.orderId)),

  'POST /erp/base/thirdZelvoProduct/getZvproductMapping': ({ body }) =>
    ok((body.productIds as Id[]).filter(productId => specItemsOf(productId).length).map(productId => ({ productId, mappingType: body.mappingType }))),
  'GET /erp/paipai/getProductItems': ({ query }) => ok(specItemsOf(query.productId)),
  'POST /erp/paipai/checkNext': ({ body }) => {
    refuseUnknown(body)
    return ok()
  },
  'GET /erp/paipai/getCheckItems': () => ok(checkGroups),
  'GET /erp/paipai/getCheckImages': ({ own, query }) => {
    // Before the first release the machine's own pictures are offered, and there are none for the
    // report yet.
    const { appearanceImg, reportImg } = own.paipaiListings.find(query.orderId) ?? { appearanceImg: own.machines.get(query.orderId).images.map(paipaiImage), reportImg: [] }
    return ok({ appearanceImg, reportImg })
  },
  'POST /erp/paipai/uploadFile': ({ body }) => {
    const file: File = body.file instanceof File ? body.file : refuse('请选择文件')
    return ok({ ...paipaiImage(addressOf(file), 0), imageName: file.name })
  },
  // By what the company itself has paid for the model.
  'POST /erp/paipai/queryPrice': ({ own, body }) => {
    const amounts = own.machines.filter({ productId: body.productId }).map(({ purchaseAmount }) => purchaseAmount)
    // The average purchase amount plus 15 percent, rounded to tens: 2000 gives 230 and so 2300,
    // 1234 gives 142 and so 1420. A model never bought gets no salePrice, which also avoids
    // dividing by zero.
    return ok(amounts.length ? { salePrice: Math.round(sum(amounts) / amounts.length * 0.115) * 10 } : {})
  },
  'POST /erp/paipai/getPaiPaiPriceBatch': ({ body }) =>
    ok(Object.fromEntries((body as PaipaiEstimateRequest[]).map(({ id, price, totalCost, brandName }) => [id, estimateOf(price, totalCost, brandName)]))),
  'POST /erp/paipai/release': (call) => {
    release(call)
    return ok()
  },

  'GET /erp/platSale/getSellingMachineList': call => paged(selling(call), call.query),
  'POST /erp/platSale/updatePrice': (call) => {
    const listing = listingIn(call, call.body.orderId, 1)
    const price = wholePrice(call.body.price)
    // Noted before the price is overwritten, since the text tells the old one as well.
    note(listing, `改价：由${listing.price}元改为${price}元`, call.user.userName)
    listing.price = price
    return ok()
  },
  'GET /erp/platSale/getOperationLog': ({ own, query }) => {
    const elsewhere = own.listingLog.filter({ machineId: query.orderId }).map(({ operateTime, operateBy, operateContent }): PaipaiOperationLogEntry => ({ platType: 10, operateTime, operateBy, operateContent }))
    const here = own.paipaiListings.find(query.orderId)?.log.map(entry => ({ ...entry, platType })) ?? []
    // Reversed before sorting: the sort is stable, so of entries with the same time the one
    // written last comes first.
    return paged([...elsewhere, ...here].toReversed().toSorted(newestBy('operateTime')), query)
  },
  'GET /erp/platSale/selectReportDetail': call => ok(reportOf(call, call.own.paipaiListings.get(call.query.orderId))),

  'GET /erp/platSale/getSoldMachineList': call => paged(sold(call).map((machine): PaipaiSoldMachine => ({ ...machine, platType, soldTime: machine.sellTime })), call.query),
  'GET /erp/platSale/getSoldMachineListStatistics': (call) => {
    const machines = sold(call)
    return ok({ count: machines.length, totalCost: sum(machines.map(({ price }) => price)) })
  },
  'GET /erp/platSale/getDataCenterSummary': call => ok(figuresOf(sold(call))),
  'GET /erp/platSale/getDataCenterList': (call) => {
    const machines = sold(call)
    // The list has a single row for this platform, or none when nothing was sold in these days.
    return paged(machines.length ? [{ platType, ...figuresOf(machines) }] : [], call.query)
  },
}
