/*
 * Keeps the Xianyu listings of machines and prepares what the app shows of them, for both
 * editions. machineOf brings the machines of either edition into one shape, on which rows, drafts
 * and checks build. Saving and publishing run their checks first and change the record last, so a
 * refusal leaves the listing as it was. The rest derives order rows, counts and readiness answers
 * from the stored records.
 */
import type { Colleague } from './company-stock'
import type { XianyuGoodsRecord, XianyuOrderRecord, XianyuStoreRecord } from './data/xianyu'
import type { Call } from './operation'
import type { Id } from '@/records/reply'
import type { XianyuGoods, XianyuGoodsDetail, XianyuGoodsRow, XianyuGoodsStatus, XianyuHeadCounts, XianyuListingRequest, XianyuMachine, XianyuOrder } from '@/records/xianyu'
import dayjs from 'dayjs'
import { defaultDescription } from '@/features/xianyu/goods-rules'
import { shipFromText } from '@/features/xianyu/ship-from'
import { holdsId, sameId } from '@/utils/common/ids'
import { mask, sum } from './amounts'
import { companyMachineOf, isInStock } from './company-stock'
import { companySays, inState, newGoods, storeSays } from './data/xianyu'
import { everMachine, isClerk, rowOf } from './machines'
import { refuse } from './reply'

export const isLinked = ({ xyUserIdentity }: XianyuStoreRecord) => Boolean(xyUserIdentity)

/** Companies send everything from where their listing defaults say. */
export function shopsOf({ edition, own, all }: Call) {
  // False for a store and undefined for a company without defaults; either way the shops keep
  // their own address. Without shops there is no tenant id to search by, but nothing to fill in
  // either.
  const config = edition === 'company' && (all as Colleague['all']).xianyuConfig.find({ tenantId: own.xianyuStores.rows[0]?.tenantId })
  const { provinceCode, provinceName, cityCode, cityName, districtCode, districtName } = config || {}
  // With defaults the shops come out as copies, otherwise as the records themselves. Treat the
  // result as read-only.
  return own.xianyuStores.rows.map(shop => config ? { ...shop, provinceCode, provinceName, cityCode, cityName, districtCode, districtName } : shop)
}

/**
 * The first linked shop decides, even if the goods are meant for another one.
 */
const shipFrom = (call: Call) => shipFromText(shopsOf(call).find(isLinked))

/** What a machine says of itself, what it has cost, and whether it can be sold. */
function machineOf(call: Call, machineId: Id) {
  // Either branch returns exactly one field in `cost`, named differently for each edition.
  // `offered` relies on that when it takes the first value.
  if (isClerk(call)) {
    const machine = everMachine(call, machineId)
    // A hidden retail price turns into an empty one, so that the mask doesn't end up as a price in
    // a listing. The cost keeps its mask, for `offered` to pass on.
    const { totalCost, retailAmount } = rowOf(call, machine)
    return {
      says: { ...storeSays(machine), priceAmount: retailAmount === mask ? '' : retailAmount },
      cost: { totalCost },
      inStock: machine.machineStatus === 2 && call.own.machines.some(machineId),
    }
  }
  const machine = (call as Colleague).own.machines.get(machineId)
  return { says: companySays(machine), cost: { purchaseAmount: companyMachineOf(call as Colleague, machine).totalCost }, inStock: isInStock(machine) }
}

/** A machine with what it is offered for. */
function offered(call: Call, { machineId, images, priceAmount, originalAmount, freightAmount }: XianyuGoodsRecord): XianyuMachine {
  const { says, cost } = machineOf(call, machineId)
  // With a price of 1000, freight of 20 and a cost of 900, this is 1020 and the gross profit 120.
  // A masked cost masks the profit too, which would otherwise give the cost away.
  const amountTo = sum([priceAmount, freightAmount])
  const spent = Object.values(cost)[0]!
  const grossProfit = spent === mask ? mask : sum([amountTo, -Number(spent)])
  // The order matters: pictures and price of the listing replace those that the machine brings
  // along.
  return { ...says, ...cost, images, imageUrl: images[0], priceAmount, originalAmount, freightAmount, amountTo, grossProfit }
}

/** In the order in which the dealer fills them in. */
function lacking(call: Call, { title, describes, images, priceAmount, senderAddress }: XianyuGoodsRecord) {
  // The names come out in the order written here. No pictures and a price of 0 count as lacking;
  // an address of the shop makes up for a missing one. If nothing is lacking the result is an
  // empty text, which the callers test for.
  return Object.entries({ 标题: title, 描述: describes, 商品图片: images.length, 售价: Number(priceAmount), 发货地: senderAddress || shipFrom(call) })
    .filter(([, value]) => !value)
    .map(([name]) => name)
    .join('、')
}

export function goodsRow(call: Call, goods: XianyuGoodsRecord): XianyuGoodsRow {
  const { repairList, remark, ...fields } = goods
  // Only drafts are checked. For them the hint about what is missing takes the place of the stored
  // remark; a complete draft and goods in other states show their own.
  const lacks = goods.productStatus === 1 && lacking(call, goods)
  return { ...fields, ...offered(call, goods), repair: repairList.map(({ valueName }) => valueName), senderAddress: goods.senderAddress || shipFrom(call), remark: lacks ? `请完善：${lacks}` : remark }
}

/** For a machine that has none yet. */
export function preparedGoods(call: Call, machineId: Id): XianyuGoodsDetail {
  const { says, cost } = machineOf(call, machineId)
  return { ...says, ...cost, senderAddress: shipFrom(call) }
}

/**
 * Has to agree with the states that saveGoods accepts for a given id: 1, 2, 4 and 6.
 */
const isUnsold = ({ productStatus }: XianyuGoodsRecord) => productStatus !== 3 && productStatus !== 5

/**
 * Returns the stored record, so what callers assign to it is saved. The list of states protects
 * against a page that still shows an older one.
 */
export function goodsIn({ own }: Call, id: Id, ...states: XianyuGoodsStatus[]) {
  const goods = own.xianyuGoods.get(id)
  return states.includes(goods.productStatus) ? goods : refuse('商品状态已变化，请刷新后重试')
}

function refuseEnded({ own }: Call, shopIds: Id[]) {
  // A shop drops out if it isn't linked, or if its authorization has run out by now. Those
  // concerned are named together in one refusal, not one after another.
  const ended = own.xianyuStores.filter(shop => holdsId(shopIds, shop.xyStroreId) && !(isLinked(shop) && dayjs().isBefore(shop.authorizeExpires)))
  if (ended.length)
    refuse(ended.map(({ xyUserName }) => xyUserName).join(','), 5003)
}

/**
 * From the listing's own gaps to the shops: the authorization is checked last, once it is certain
 * that a shop was chosen.
 */
function refuseUnready(call: Call, goods: XianyuGoodsRecord) {
  const lacks = lacking(call, goods)
  if (lacks)
    refuse(`请完善：${lacks}`)
  if (!goods.xyStroreIdList.length)
    refuse('请选择发布的闲鱼店铺')
  refuseEnded(call, goods.xyStroreIdList)
}

function refuseGone(call: Call, { machineId }: Pick<XianyuGoodsRecord, 'machineId'>) {
  if (!machineOf(call, machineId).inStock)
    refuse('机器不在库存中，请刷新后重试')
}

/**
 * A number that the goods already have survives being published again. Otherwise it is made from
 * the id, 5 giving XY70018005, so the record must have been inserted before.
 */
const onSale = ({ id, xyProductNo = `XY${70018000 + Number(id)}` }: XianyuGoodsRecord) => ({ ...inState(2), xyProductNo })

/** Goods that lie in the draft box, were taken off or came back. */
export function publishGoods(call: Call, id: Id) {
  // A draft, goods taken off by hand, or goods back from after-sales. Those on sale, sold or
  // deleted are refused.
  const goods = goodsIn(call, id, 1, 4, 6)
  refuseGone(call, goods)
  refuseUnready(call, goods)
  Object.assign(goods, onSale(goods))
}

/** A machine has one record that isn't sold or deleted; what is saved changes that one. */
export function saveGoods(call: Call, { id, xyProductNo, ...request }: XianyuGoods & Pick<XianyuGoodsRecord, 'senderAddress'>, publishes: boolean) {
  const { own } = call
  // With an id, that record must still be open to change. Without one, the machine's unsold record
  // is looked up, so that saving twice doesn't create a second. The id and product number are kept
  // out of `request` and can't overwrite the stored ones.
  const known = id ? goodsIn(call, id, 1, 2, 4, 6) : own.xianyuGoods.find(goods => isUnsold(goods) && sameId(goods.machineId, request.machineId))
  refuseGone(call, request)
  // Checks the request and not the stored record, so whoever publishes must send the complete
  // listing. Goods on sale may be published again with changes, but not turned into a draft.
  if (publishes)
    refuseUnready(call, request as XianyuGoodsRecord)
  else if (known?.productStatus === 2)
    refuse('商品已在销售中，请先下架')
  // Inserting the empty row first provides the id from which onSale makes the product number. It
  // comes after the checks, since a refusal would otherwise leave an empty row behind.
  const goods = Object.assign(known ?? own.xianyuGoods.insert({}), request)
  // Saving without publishing leads to state 1, also for goods that had been taken off or had come
  // back.
  Object.assign(goods, publishes ? onSale(goods) : inState(1))
}

const customText = ({ own }: Call) => own.xianyuDescriptions.rows[0]?.descValue ?? ''

/** Of a machine that has just come in. */
export function draftGoods(call: Call, machineId: Id) {
  const shops = shopsOf(call)
  // Linked shops come first, the others only serve as a fallback. The linked ones appear twice in
  // the list, which doesn't matter as only the first entry is used. Without shops no draft is
  // made.
  const [shop] = [...shops.filter(isLinked), ...shops]
  if (shop)
    saveGoods(call, newGoods(machineOf(call, machineId).says, [shop.xyStroreId], customText(call)), false)
}

/** How long something has waited. */
function waitedSince(time: string | null | undefined) {
  // Full hours only: 50 become 2天2小时, 24 become 1天0小时, and 5 become 5小时 without days. A missing
  // time is returned as it came.
  const hours = time ? dayjs().diff(time, 'hour') : 0
  return time && `${Math.floor(hours / 24) ? `${Math.floor(hours / 24)}天` : ''}${hours % 24}小时`
}

export function orderRow(call: Call, { goodsId, xyStroreId, orderStatus, ...order }: XianyuOrderRecord): XianyuOrder {
  const { own } = call
  // Counts calendar days, not spans of 24 hours: something delivered late yesterday evening is at
  // 1 this morning. Without a delivery time the number is not used below.
  const days = dayjs().startOf('day').diff(dayjs(order.deliveryTime).startOf('day'), 'day')
  // The order's fields follow those of the goods and win where names agree. The wait is only given
  // in states 7, 8 and 9, and starts at the return if there is one, else at the handling, else at
  // the application.
  return {
    ...offered(call, own.xianyuGoods.get(goodsId)),
    ...order,
    sellerName: own.xianyuStores.find(xyStroreId)?.xyUserName,
    betweentNum: order.deliveryTime ? days : undefined,
    betweentDay: order.deliveryTime && `${days}天`,
    waitTime: [7, 8, 9].includes(orderStatus) ? waitedSince(order.returnTime ?? order.handleTime ?? order.refundApplicationTime) : undefined,
  }
}

/** What is over is listed for thirty days. */
export const isListed = ({ orderStatus, confirmTime, refundTime }: XianyuOrderRecord) =>
  ![4, 11].includes(orderStatus) || dayjs().diff(orderStatus === 4 ? confirmTime : refundTime, 'day') < 30

/** Of one shop, or of all. */
export function headCounts({ own }: Call, xyStroreId?: Id): XianyuHeadCounts {
  // Goods can be in several shops and then count for each of them, so the figures of single shops
  // may add up to more than the total.
  const isWanted = (ids: Id[]) => !xyStroreId || holdsId(ids, xyStroreId)
  const orders = own.xianyuOrders.filter(order => isListed(order) && isWanted([order.xyStroreId]))
  const goods = own.xianyuGoods.filter(({ xyStroreIdList }) => isWanted(xyStroreIdList))
  const ordersIn = (state: XianyuOrderRecord['orderStatus']) => orders.filter(({ orderStatus }) => orderStatus === state).length
  // Hides the exported goodsIn within this function: this one counts and refuses nothing.
  const goodsIn = (state: XianyuGoodsStatus) => goods.filter(({ productStatus }) => productStatus === state).length
  return {
    tobeShippedTotal: ordersIn(2),
    shippedTotal: ordersIn(3),
    tranSuccessTotal: ordersIn(4),
    pendingTotal: ordersIn(7),
    tobeBuyerReturnTotal: ordersIn(8),
    tobeReceivedTotal: ordersIn(9),
    refundedTotal: ordersIn(11),
    draftsTotal: goodsIn(1),
    saleTotal: goodsIn(2),
    soldTotal: goodsIn(3),
    handOffShelfTotal: goodsIn(4),
  }
}

/**
 * The pattern in listingDraft lists the same names. A new tag has to be added in both places, or
 * it stays in the text as typed.
 */
const tags = { 型号: 'erpProductName', 内存: 'erpMemory', 颜色: 'erpColor', 成色: 'erpFineness', 电池: 'erpBatteryHealth', 版本: 'erpBuyChannel' } as const

/** What the company's defaults make of a machine: for the form of a listing, and for a listing without one. */
export function listingDraft(call: Colleague, orderId: Id) {
  const { says } = machineOf(call, orderId)
  const config = call.own.xianyuConfig.rows[0]
  // The flags pass through Number below because a text '0' would otherwise count as true.
  const { defaultTitleFlag = 1, customDescribe = '', retailPriceFlag = 1, parcelFlag = 1, provinceCode = '', cityCode = '', districtCode = '' } = config ?? {}
  // A tag without a value disappears. A battery value of 87 becomes 87%, while 87% stays as it is.
  // If nothing but blanks is left in the end, the default description steps in.
  const described = customDescribe.replace(/#(型号|内存|颜色|成色|电池|版本)#/g, (_, name: keyof typeof tags) => {
    const text = String(says[tags[name]] ?? '')
    return name === '电池' && text && !text.includes('%') ? `${text}%` : text
  })
  return {
    title: Number(defaultTitleFlag) ? [says.erpFineness, says.erpProductName, says.erpMemory, says.erpColor].filter(Boolean).join(' ') : says.erpProductName!,
    description: described.trim() || defaultDescription(says),
    price: says.priceAmount ?? '',
    originalPrice: Number(retailPriceFlag) ? says.priceAmount ?? '' : '',
    deliveryPlace: shipFrom(call),
    parcelFlag,
    provinceCode,
    cityCode,
    districtCode,
  }
}

/** Lists a machine directly: as the form says, or as the defaults do. */
export function listDirectly(call: Colleague, { orderId, xyStroreIdList, isUpdate, ...form }: XianyuListingRequest) {
  const { says } = machineOf(call, orderId)
  const draft = listingDraft(call, orderId)
  // Title, description and price fall back to the draft even when sent empty. The original price
  // differs: in an update an empty one is taken as it is, so that it can be cleared. This
  // publishes at once, so all checks of saveGoods apply.
  saveGoods(call, {
    ...newGoods(says, xyStroreIdList),
    title: form.title || draft.title,
    describes: form.describes || draft.description,
    priceAmount: form.priceAmount || draft.price,
    originalAmount: isUpdate ? form.originalAmount ?? '' : draft.originalPrice,
    freightAmount: form.freightAmount ?? '',
    isMail: form.isMail ?? (Number(draft.parcelFlag) ? '1' : '0'),
    senderAddress: form.senderAddress,
  }, true)
}

const stateNames: Record<XianyuGoodsStatus, string> = { 1: '草稿箱', 2: '销售中', 3: '已售出', 4: '手动下架', 5: '已删除', 6: '售后待恢复' }

/**
 * The same data goes along with each code, so the state can be shown even when something is
 * missing.
 */
const ready = (code: number, msg: string, data: object) => ({ code, msg, data })

export function xianyuReadiness(call: Colleague, orderId: Id) {
  // New records are added at the end, so this is the latest one, which may also be sold or
  // deleted.
  const goods = call.own.xianyuGoods.filter({ machineId: orderId }).at(-1)
  const isReport = Number(call.own.reports.some(orderId))
  const data = { status: goods?.productStatus === 2 ? 2 : 1, productStatus: goods ? stateNames[goods.productStatus] : '未发布', isReport, xyProductId: goods?.id ?? '' }
  if (!shopsOf(call).some(isLinked))
    return ready(5001, '请先关联闲鱼店铺', data)
  // The form of a listing has no place for pictures.
  if (!machineOf(call, orderId).says.images?.length)
    return ready(5001, '请完善商品图片', data)
  // If both price and address are missing, the address is asked for first; the price comes up on
  // the next try.
  if (!Number(listingDraft(call, orderId).price) || !shipFrom(call))
    return ready(5002, shipFrom(call) ? '请完善定价' : '请完善发货地', data)
  // Comes last, as the message only recommends a report, whereas the earlier ones ask for
  // something that is missing.
  return isReport ? ready(200, '', data) : ready(5003, '未填写质检报告，建议填写后再发布', data)
}

export function miniShopReadiness({ own }: Colleague, orderId: Id) {
  const { publishPlatforms, retailAmount } = own.machines.get(orderId)
  const isThere = publishPlatforms.includes('小店')
  const data = { status: isThere ? 2 : 1, productStatus: isThere ? '销售中' : '未发布' }
  if (!own.miniShops.rows.length)
    return ready(5001, '请先完善小店信息', data)
  // An empty price and a price of 0 both become 0 and count as missing.
  return Number(retailAmount) ? ready(200, '', data) : ready(5002, '请完善零售价', data)
}
