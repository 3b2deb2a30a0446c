/*
 * Puts a shop's sales, refunds and goods into one shape, as plain data with two functions for each
 * kind. `counts` fetches the head figures, among which a tab's `count` names its own, and `load`
 * takes a tab and fetches its rows. For orders the tab gives a status that goes into the query;
 * for goods it gives the name of the API method to call. The module itself keeps no state between
 * calls.
 */
import type { Edition } from '../edition'
import type { ApiReply, PagedReply } from '@/records/reply'
import type { XianyuGoodsQuery, XianyuGoodsRow, XianyuGoodsStatus, XianyuHeadCounts, XianyuOrder, XianyuOrderQuery } from '@/records/xianyu'
import { getGoodsCounts } from './requests'

/** A time, or another fact of a state. */
type Note<Row> = readonly [label: string, field: keyof Row & string, missing?: string]

export interface State<Row> {
  /** As routes call it. */
  state: number
  name: string
  /** What its tab shows. */
  count?: keyof XianyuHeadCounts
  /** When it began. */
  since?: Note<Row>
  /** Above its rows. */
  note?: string
}

/** What a shop has of one kind, a state at a time. */
export interface Kind<Row, Tab extends State<Row>> {
  title: string
  /** Where there is nothing. */
  none: string
  id: keyof Row & string
  tabs: readonly Tab[]
  counts: (edition: Edition, query: XianyuGoodsQuery) => Promise<ApiReply<XianyuHeadCounts>>
  load: (edition: Edition, tab: Tab, query: XianyuGoodsQuery) => Promise<PagedReply<Row>>
}

export interface OrderState extends State<XianyuOrder> {
  state: 1 | 2 | 3 | 4
  orderStatus: XianyuOrderQuery['orderStatus']
  since: Note<XianyuOrder>
  /** What the detail says of it. */
  headline: string
}

export interface XianyuOrderKind extends Kind<XianyuOrder, OrderState> {
  detail: 'xianyu/sell-order/detail' | 'xianyu/service-order/detail'
  /** The way to its end. */
  steps: readonly OrderState[]
  /** Where it ended early. */
  closed: Pick<OrderState, 'headline' | 'since'> & { reason: Note<XianyuOrder> }
  /** What came before the first step. */
  before: readonly Note<XianyuOrder>[]
}

/**
 * Both order kinds spread this. `satisfies` checks it and types the parameters, yet leaves its
 * members required; annotated as a `Partial` they would be optional, and the kinds built on it
 * wouldn't compile.
 */
const orders = {
  none: '暂无订单',
  id: 'xyOrderId',
  counts: (edition, { xyStroreId }) => edition.api.getOrderHeadStatistics({ xyStroreId }),
  // `orderStatus` comes last, so the tab's status replaces one that the query carries.
  load: (edition, { orderStatus }, query) => edition.api.selectXyOrderList({ ...query, orderStatus }),
} satisfies Partial<XianyuOrderKind>

const onlyNewest = '仅展示近30天的数据'

const ordered: Note<XianyuOrder> = ['下单时间：', 'orderTime']

const saleSteps: OrderState[] = [
  { state: 1, orderStatus: 1, name: '待付款', headline: '等待买家付款', since: ordered },
  { state: 2, orderStatus: 2, name: '待发货', headline: '买家已付款，等待卖家发货', since: ['付款时间：', 'payTime'], count: 'tobeShippedTotal' },
  { state: 3, orderStatus: 3, name: '已发货', headline: '已发货，等待买家收货', since: ['发货时间：', 'deliveryTime'], count: 'shippedTotal' },
  { state: 4, orderStatus: 4, name: '交易成功', headline: '交易成功', since: ['成交时间：', 'confirmTime'], note: onlyNewest },
]

/**
 * `tabs` leaves out the first step, so position 0 holds state 2: find a tab by its `state`, not by
 * its position.
 */
export const xianyuSales: XianyuOrderKind = {
  ...orders,
  title: '订单列表',
  detail: 'xianyu/sell-order/detail',
  steps: saleSteps,
  tabs: saleSteps.slice(1),
  closed: { headline: '交易关闭', reason: ['取消原因：', 'cancelReason', '无取消原因'], since: ['取消时间：', 'cancelTime'] },
  before: [],
}

/** The buyer may want the money alone. */
const nothingBack = '买家仅退款，无该时间'

/**
 * `state` counts the steps, while `orderStatus` is what the query sends: 1, 2, 3 and 4 go with 7,
 * 8, 9 and 11, so neither can stand in for the other.
 */
const refundSteps: OrderState[] = [
  { state: 1, orderStatus: 7, name: '待处理', headline: '买家申请退款，等待卖家处理', since: ['申请退款：', 'refundApplicationTime'], count: 'pendingTotal' },
  { state: 2, orderStatus: 8, name: '待买家寄回', headline: '卖家同意退款，等待买家退货', since: ['处理时间：', 'handleTime', nothingBack], count: 'tobeBuyerReturnTotal' },
  { state: 3, orderStatus: 9, name: '待收货', headline: '买家已经寄回，等待卖家确认收货', since: ['寄回时间：', 'returnTime', nothingBack], count: 'tobeReceivedTotal' },
  { state: 4, orderStatus: 11, name: '已退款', headline: '已退款', since: ['退款时间：', 'refundTime'], note: onlyNewest },
]

export const xianyuRefunds: XianyuOrderKind = {
  ...orders,
  title: '售后列表',
  detail: 'xianyu/service-order/detail',
  steps: refundSteps,
  tabs: refundSteps,
  closed: { headline: '退款关闭', reason: ['退款原因：', 'sellerNote'], since: ['退款时间：', 'refundTime'] },
  before: [ordered],
}

export interface GoodsState extends State<XianyuGoodsRow> {
  state: XianyuGoodsStatus
  reason?: Note<XianyuGoodsRow>
  list: 'getDraftBoxList' | 'getForSaleList' | 'getSoldList' | 'getOffShelfList' | 'getAfterSalesList' | 'getDeleteList'
}

/**
 * The order of `tabs` isn't that of the states: position 4 holds state 6, and position 5 holds
 * state 5. A tab without `count` has no figure among the head counts.
 */
export const xianyuGoods: Kind<XianyuGoodsRow, GoodsState> = {
  title: '物品列表',
  none: '暂无物品',
  id: 'id',
  tabs: [
    { state: 1, name: '草稿箱', list: 'getDraftBoxList', count: 'draftsTotal' },
    { state: 2, name: '销售中', list: 'getForSaleList', count: 'saleTotal', since: ['发布时间：', 'listingTime'] },
    { state: 3, name: '已售出', list: 'getSoldList', count: 'soldTotal', since: ['售出时间：', 'soldTime'] },
    { state: 4, name: '手动下架', list: 'getOffShelfList', since: ['下架时间：', 'delistingTime'] },
    { state: 6, name: '售后待恢复', list: 'getAfterSalesList', since: ['退款时间：', 'refundTime'] },
    { state: 5, name: '已删除', list: 'getDeleteList', since: ['删除时间：', 'delTime'], reason: ['删除原因：', 'remark'] },
  ],
  counts: getGoodsCounts,
  // The method chosen by the tab is the whole filter; the query goes to it unchanged.
  load: (edition, { list }, query) => edition.api[list](query),
}
