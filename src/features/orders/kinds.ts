/*
 * Holds the states of courier and city orders as tables, and derives from them what an order is
 * worth and what can be done with it. An order first gets its kind from its type, then its state
 * from that kind's table. Kinds and states are compared by reference, so callers must use these
 * very objects and not copies.
 */
import type { Edition } from '../edition'
import type { CoSellOrder, OrderType } from '@/records/orders'
import { fenToYuan, yuanToFen } from '@/utils/common/amounts'
import { sameId } from '@/utils/common/ids'

type Moment = readonly [label: string, field: 'orderTime' | 'payTime' | 'deliverTime' | 'successTime' | 'cancelTime']

interface OrderState {
  state: number
  name: string
  /** What the detail says of it. */
  headline: string
  /** What counts while it lasts. */
  moment: Moment
  /** Lists go by it. */
  column: string
}

/** How orders by courier and orders within the city differ. */
export interface CoSellOrderKind {
  orderType: OrderType
  /** In the order of the tabs; the last is that of cancelled ones. */
  states: readonly OrderState[]
  /** Until which state each time is unknown. */
  moments: readonly (readonly [...Moment, from: number])[]
}

const ordered: Moment = ['下单时间：', 'orderTime']
const cancelled: Moment = ['取消时间：', 'cancelTime']

export const courierOrders: CoSellOrderKind = {
  orderType: 3,
  states: [
    { state: 1, name: '待发货', headline: '买家已付款，等待卖家发货', moment: ordered, column: 'parent.order_time' },
    { state: 2, name: '已发货', headline: '卖家已发货，等待买家收货', moment: ['发货时间：', 'deliverTime'], column: 'parent.pay_time' },
    { state: 3, name: '已收货', headline: '买家确认收货', moment: ['收货时间：', 'successTime'], column: 'parent.pay_time' },
    { state: 4, name: '已取消', headline: '交易关闭', moment: cancelled, column: 'parent.cancel_time' },
  ],
  moments: [[...ordered, 0], ['付款时间：', 'payTime', 1], ['发货时间：', 'deliverTime', 2], ['收货时间：', 'successTime', 3]],
}

/**
 * State numbers aren't places in the list: 5 is missing, so an order with 5 finds no entry and
 * falls back to the last one, cancelled.
 */
export const cityOrders: CoSellOrderKind = {
  orderType: 2,
  states: [
    { state: 1, name: '待接单', headline: '买家已付款，等待卖家接单', moment: ordered, column: 'parent.order_time' },
    { state: 2, name: '待拣货', headline: '卖家请尽快拣货', moment: ordered, column: 'parent.order_time' },
    { state: 3, name: '待配送', headline: '拣货完成，请呼叫骑手', moment: ordered, column: 'parent.order_time' },
    { state: 4, name: '配送中', headline: '骑手正在配送中', moment: ordered, column: 'parent.order_time' },
    { state: 6, name: '已完成', headline: '买家已收货，交易完成', moment: ['完成时间：', 'successTime'], column: 'parent.success_time' },
    { state: 7, name: '已取消', headline: '交易关闭', moment: cancelled, column: 'parent.cancel_time' },
  ],
  moments: [[...ordered, 0], ['付款时间：', 'payTime', 1], ['完成时间：', 'successTime', 6]],
}

/**
 * Any type other than 2 is handled as a courier order, not just 3.
 */
export const kindOf = ({ orderType }: CoSellOrder) => sameId(orderType, 2) ? cityOrders : courierOrders

/** A state that nobody knows counts as cancelled. */
export const stateOf = (order: CoSellOrder) => kindOf(order).states.find(({ state }) => sameId(state, order.orderStatus)) ?? kindOf(order).states.at(-1)!
/**
 * Also true for an order whose state is unknown, because `stateOf` gives it the same last entry.
 */
export const isCancelled = (order: CoSellOrder) => stateOf(order) === kindOf(order).states.at(-1)

export function amountOf({ name }: Edition, order: CoSellOrder) {
  const { amountTotal, orderDetailList } = order
  // Only a store's courier orders use the stored total. A total of 0 still counts as told; just
  // null, undefined and the empty text lead to the sum.
  const isTold = name === 'store' && kindOf(order) === courierOrders && (amountTotal ?? '') !== ''
  // Adding in whole fen avoids the rounding errors of decimals: 0.1 and 0.2 yuan are added as 10
  // and 20. An order without details comes to 0 fen.
  return isTold ? amountTotal : fenToYuan(orderDetailList.reduce((fen, { amount }) => fen + yuanToFen(amount, 'number'), 0))
}

/**
 * Missing parts are dropped before joining, so no stray spaces remain.
 */
export const receiverText = ({ receiver, receiverPhone, receiverAddress }: CoSellOrder) => [receiver, receiverPhone, receiverAddress].filter(Boolean).join(' ')

export type OrderAct = '预约快递' | '打单' | '查看物流'

/** What can be done with an order by courier. A company ships from its PC. */
export function actsOf({ name }: Edition, order: CoSellOrder): OrderAct[] {
  const isStore = name === 'store'
  if (kindOf(order) !== courierOrders)
    return []
  // Must come before the check of `logisticsNo`, or an order still waiting without a number could
  // never be booked.
  if (stateOf(order).state === 1)
    return isStore ? ['预约快递'] : []
  if (!order.logisticsNo)
    return []
  // A cancelled order that has a number can still be tracked, but no longer printed.
  return isStore && !isCancelled(order) ? ['打单', '查看物流'] : ['查看物流']
}

export const shippedElsewhere = '请在PC端【同售-Zelvo同售-电商订单-待发货】发货'
