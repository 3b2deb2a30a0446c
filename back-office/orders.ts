/*
 * Turns stored co-selling orders and their returns into what the screens read, and books the
 * machines out when an order is shipped. `ship` checks the stock first and then takes one of two
 * roads: a store's sale goes through `recordSale`, a company's through `sell`. The rows for
 * returns and settlements share `numberOf` and `costOf`, so a machine carries the same number and
 * cost in both. Parcel routes aren't read from a table but worked out from the times of sending
 * and arrival.
 */
import type { Colleague } from './company-stock'
import type { OrderLineRecord, OrderRecord, ReturnRecord } from './data/orders'
import type { Clerk } from './machines'
import type { Call } from './operation'
import type { AfterSalesCase, CoSellOrder, SettlementOrder } from '@/records/orders'
import type { Id } from '@/records/reply'
import type { RouteStep } from '@/records/shipping'
import dayjs from 'dayjs'
import { platformName } from '@/features/co-selling/platforms'
import { sameId } from '@/utils/common/ids'
import { formatTime, now } from '@/utils/common/times'
import { sum } from './amounts'
import { sell } from './company-sales'
import { newPlatform } from './data/channels'
import { courierOf } from './data/orders'
import { listedMachine, quote } from './listings'
import { isClerk } from './machines'
import { refuse } from './reply'
import { recordSale } from './store-sales'

/** As lists and details show it. */
export const orderOf = (order: OrderRecord): CoSellOrder => ({ ...order, amountTotal: sum(order.orderDetailList.map(({ amount }) => amount)) })

/**
 * The status numbers depend on the order's type: type 2 is received at 6 and cancelled at 7, the
 * other types at 3 and 4. A bare status therefore says nothing without `orderType`.
 */
export const isReceived = ({ orderType, orderStatus }: OrderRecord) => orderStatus === (orderType === 2 ? 6 : 3)
export const isCancelled = ({ orderType, orderStatus }: OrderRecord) => orderStatus === (orderType === 2 ? 7 : 4)

/** Platforms book in under their own names. */
function platformChannel({ own }: Clerk, channelName: string) {
  // The first sale on a platform creates its channel and later ones find it by the same three
  // fields. What is inserted must keep matching what is searched for, or each shipment would add
  // another row.
  return own.channels.find({ channelName, channelType: 1, isSystem: 1 })
    ?? own.channels.insert({ channelName, phone: '', channelType: 1, channelSort: 0, vipFlag: 0, isSystem: 1 })
}

export function companyPlatformChannel({ own }: Colleague, channelName: string) {
  return own.channels.find({ channelName, businessType: 2 })
    ?? own.channels.insert(newPlatform(channelName))
}

/** What the platform leaves of a line's price. */
const received = ({ platType }: OrderRecord, { amount }: OrderLineRecord) => Number(quote({ platType, retailAmount: amount, totalCost: 0 }).receivedPrice)

/** The machines leave the stock, as sold to the platform when the buyer paid. Refuses what was sold elsewhere all the same. */
export function ship(call: Call, order: OrderRecord) {
  // A line without a `machineId` has no machine in stock, so it is neither checked nor sold. All
  // lines are checked before the first write: a refusal leaves channels, stock and sales as they
  // were, even if only the last machine is missing.
  const lines = order.orderDetailList.filter(({ machineId }) => machineId !== null)
  const missing = lines.find(({ machineId }) => !listedMachine(call, machineId!).inStock)
  if (missing)
    refuse(`${missing.productName}已不在库存中，无法发货`)
  // An order whose lines all lack a machine ends here, without a channel or a sale.
  if (!lines.length)
    return
  const channelName = platformName(order.platType)
  // Tells a store's call from a company's. The cast in the other branch rests on there being just
  // these two editions.
  if (isClerk(call)) {
    const { id: sellChannelId } = platformChannel(call, channelName)
    recordSale(
      call,
      { paymentStatus: '1', sellChannelId, sellChannelIdStr: channelName, outboundDate: order.payTime, remark: '' },
      lines.map(line => ({ machine: call.own.machines.get(line.machineId!), sellAmount: received(order, line) })),
    )
  }
  else {
    const colleague = call as Colleague
    // `orderId` is here the id of the machine, not of the order; the platform's order number
    // travels as `sellPlatParentOrderId`.
    sell(colleague, lines.map(line => ({ orderId: line.machineId!, sellOrderAmount: received(order, line) })), {
      sellChannelId: companyPlatformChannel(colleague, channelName).channelId,
      sellBy: colleague.user.userId!,
      sellTime: order.payTime,
      collectionStatus: '1',
      sellPlatParentOrderId: order.platOrderNo,
      sellLogisticsNo: order.logisticsNo ?? '',
    })
  }
}

/** Each machine of an order has a number of its own here. */
const numberOf = ({ platOrderNo, orderDetailList }: OrderRecord, line: OrderLineRecord) =>
  [platOrderNo, orderDetailList.indexOf(line) + 1].slice(0, orderDetailList.indexOf(line) ? 2 : 1).join('-')

/**
 * Null means that the cost is unknown, which `settlementsOf` keeps apart from a cost of 0.
 */
const costOf = (call: Call, machineId: OrderLineRecord['machineId']) => machineId === null ? null : listedMachine(call, machineId).row.totalCost

/**
 * The line is found by strict equality, so the return must hold the `machineId` exactly as the
 * order does, type included. In the result `machineId` is the platform's product id. The first
 * line of order P100 is numbered P100, the second P100-2.
 */
export function returnOf(call: Call, { id, createTime, orderId, machineId, afterSalesDesc, imageList, logisticsNo }: ReturnRecord) {
  const order = call.own.orders.get(orderId)
  const line = order.orderDetailList.find(line => line.machineId === machineId)!
  return {
    id,
    channelType: order.platType,
    createTime,
    orderNo: numberOf(order, line),
    firstImg: line.bannerMainImg,
    productName: line.productName,
    imei: line.imei,
    centerSettlementFee: line.amount,
    totalCost: costOf(call, machineId),
    machineId: line.platProductId,
    afterSalesDesc,
    imageList,
    logisticsNo,
    logisticsType: logisticsNo ? 1 : null,
  } satisfies AfterSalesCase
}

/** Every machine, as the platforms settle it. What was cancelled or sent back brings nothing. */
export function settlementsOf(call: Call, order: OrderRecord) {
  // A machine that went back to its buyer stays sold.
  const isBack = (line: OrderLineRecord) => call.own.orderReturns.some(({ orderId, machineId, saleAfterStatus }) => sameId(orderId, order.id) && machineId === line.machineId && saleAfterStatus !== 6)
  return order.orderDetailList.map((line) => {
    // The order of the tests matters: a cancelled order gives 4 whatever else is true, one not yet
    // received gives 5, and only a received one is asked about returns, giving 3 or 2. The payment
    // is unknown (null) at 5, the received price at 2, and 0 otherwise.
    const orderStatus = isCancelled(order) ? 4 : !isReceived(order) ? 5 : isBack(line) ? 3 : 2
    const totalCost = costOf(call, line.machineId)
    // An unknown cost counts as 0 only to get the received price; the profit reckoned with it is
    // dropped again below.
    const { receivedPrice, profitAmount } = quote({ platType: order.platType, retailAmount: line.amount, totalCost: totalCost ?? 0 })
    return {
      orderNo: numberOf(order, line),
      channelType: order.platType,
      payTime: order.payTime,
      orderStatus,
      productName: line.productName,
      imei: line.imei,
      merchantSettlementPayment: orderStatus === 5 ? null : orderStatus === 2 ? receivedPrice : 0,
      totalCost,
      profitAmount: orderStatus === 2 && totalCost !== null ? profitAmount : null,
      logisticsNo: order.logisticsNo,
      logisticsType: order.logisticsType,
      machineId: line.platProductId,
    } satisfies SettlementOrder
  })
}

/** How far a parcel is: the steps that its hours on the road have brought. */
export function stepsOf(sent: string, arrived: string | null, logisticsType: Id | null, [from, to]: string[]): RouteStep[] {
  // Hours since sending, paired with what is reported then.
  const steps = [
    [0, `${courierOf(logisticsType)}已收取快件`],
    [3, `快件已到达【${from}集散中心】`],
    [9, `快件在【${from}集散中心】完成分拣，准备发往【${to}】`],
    [26, `快件已到达【${to}集散中心】`],
    [44, '快件正在派送途中，请保持电话畅通'],
  ] as const
  // The times are compared as text, so `now`, `formatTime` and the stored times must share one
  // format that sorts by time. Arrival cuts the list short: a parcel signed for after 20 hours
  // shows the steps of hours 0, 3 and 9, then the signature, and never those of 26 and 44.
  const end = arrived ?? now()
  return [
    ...steps.map(([hours, routeRemark]) => ({ routeTime: formatTime(dayjs(sent).add(hours, 'hour').valueOf()), routeRemark })).filter(({ routeTime }) => routeTime <= end),
    ...arrived ? [{ routeTime: arrived, routeRemark: '快件已签收，感谢使用，期待再次为您服务' }] : [],
  ]
}

/** Of a parcel to a buyer, or back. */
export function routeOf({ own }: Call, logisticsNo: string): RouteStep[] {
  // The city is the second part of an address divided by spaces; an address without spaces gives
  // an empty name.
  const cityOf = ({ receiverAddress }: OrderRecord) => receiverAddress.split(' ')[1] ?? ''
  // Outgoing parcels are looked up first, then those coming back, which run the other way and with
  // courier 1. A number that neither table knows gives an empty route.
  const order = own.orders.find({ logisticsNo })
  if (order)
    return stepsOf(order.deliverTime!, order.successTime, order.logisticsType, ['深圳市', cityOf(order)])
  const back = own.orderReturns.find({ logisticsNo })
  return back ? stepsOf(back.createTime, back.receiptTime ?? null, 1, [cityOf(own.orders.get(back.orderId)), '深圳市']) : []
}
