/*
 * Answers the requests about orders, returns and settlements, and offers tasks that play the
 * buyers, couriers and platforms. A buyer's task turns a listing into an order; booking a courier
 * or a task ships it, and another task marks it received. From there it can be sent back, and a
 * payout closes it together with the other finished orders of its company. A payout writes
 * payoutId and ifSettlement 3 on the orders, which moves them from the pending lists to the paid
 * ones. All lists are worked out from the stored rows on each request.
 */
import type { OrderRecord, ReturnRecord } from '../data/orders'
import type { Clerk } from '../machines'
import type { Call, Operations } from '../operation'
import type { Task } from '../tasks'
import type { PlatformType } from '@/records/co-selling'
import type { SettlementOrder } from '@/records/orders'
import type { Id } from '@/records/reply'
import type { DeliveryBooking, DeliveryResult } from '@/records/shipping'
import { platformName } from '@/features/co-selling/platforms'
import { sameId } from '@/utils/common/ids'
import { now } from '@/utils/common/times'
import { sum } from '../amounts'
import { buyer, orderLine, orderNumber, rider, waybillNumber } from '../data/orders'
import { bring } from '../listings'
import { onDays } from '../matching'
import { isCancelled, isReceived, orderOf, returnOf, routeOf, settlementsOf, ship } from '../orders'
import { given, ok, paged, Refusal, refuse } from '../reply'
import { tableLink } from '../table-link'
import { tasks } from '../tasks'
import { waybillOf } from '../waybill'

/**
 * From the column names a request sorts by to the fields of the stored order.
 */
const times = { 'parent.order_time': 'orderTime', 'parent.pay_time': 'payTime', 'parent.success_time': 'successTime', 'parent.cancel_time': 'cancelTime' } as const

/** The newest first, unless it is asked for otherwise. */
function inOrder<Row extends object>(rows: Row[], field: keyof Row, isAsc?: string) {
  // Compares as text, so a time field has to be written in a form whose text order is its time
  // order. A missing value counts as empty text and comes last, or first when ascending. The sort
  // works on a copy and leaves the given rows as they are.
  const sorted = rows.toSorted((one, other) => String(other[field] ?? '').localeCompare(String(one[field] ?? '')))
  return isAsc === 'asc' ? sorted.reverse() : sorted
}

function orders({ own, query }: Call) {
  const { orderStatus, orderType, imei = '', orderNo = '', logisticsNo = '', orderStartTime, orderEndTime, successStartTime, successEndTime, orderByColumn = 'parent.order_time', isAsc } = given<Record<string, string>>(query)
  const time = times[orderByColumn as keyof typeof times]
  // The query brings text, while the stored status and type are numbers.
  const rows = own.orders.filter({ orderStatus: Number(orderStatus), orderType: Number(orderType) as 2 | 3 })
    .filter(order => order.orderDetailList.some(line => (line.imei ?? '').includes(imei))
      && order.platOrderNo.includes(orderNo)
      && (order.logisticsNo ?? '').includes(logisticsNo)
      // A completed order is looked for by its receipt, although the days of the order come along.
      && (successStartTime ? onDays(successStartTime, successEndTime, order.successTime ?? '') : onDays(orderStartTime, orderEndTime, order.orderTime)))
  // Sorted before orderOf, because the field names in times are those of the stored record and not
  // of the answer.
  return inOrder(rows, time, isAsc).map(orderOf)
}

/**
 * States of orders of type 3: 1 waits for the courier, 2 is on its way, 3 is received, 4 is
 * cancelled.
 */
const courierState = { 1: 'waitDeliveryCount', 2: 'deliveryCount', 3: 'successCount', 4: 'cancelCount' }
/**
 * Orders of type 2 go through 1, 2, 3, 4 and 6, and 7 is cancelled. The states 1 and 7 have no
 * count here.
 */
const cityState = { 2: 'toBePickedCount', 3: 'toBeDeliveredCount', 4: 'deliveryProgressCount', 6: 'completedCount' }
/**
 * Object.entries hands the states over as text, hence the conversion back to a number. With two
 * orders in state 1, the entry 1: 'waitDeliveryCount' becomes waitDeliveryCount: 2.
 */
const counts = (states: Record<number, string>, count: (state: number) => number) =>
  Object.fromEntries(Object.entries(states).map(([state, name]) => [name, count(Number(state))]))

function returns(call: Call) {
  const { saleAfterStatus, imei = '', orderNo = '', afterSalesStartTime, afterSalesEndTime, isAsc } = given(call.body)
  // returnOf comes before the search, as the stored return refers to its order and machine by id,
  // and the IMEI and order number are compared on the finished row.
  const rows = call.own.orderReturns.filter({ saleAfterStatus }).map(row => returnOf(call, row)).filter(row => (row.imei ?? '').includes(imei) && row.orderNo.includes(orderNo) && onDays(afterSalesStartTime, afterSalesEndTime, row.createTime))
  return inOrder(rows, 'createTime', isAsc)
}

/**
 * The same two bounds serve for the payment time of pending orders and for the time of a payout.
 */
const ofMonth = ({ body }: Call, time: string) => onDays(body.payTimeStart, body.payTimeEnd, time)

/** What hasn't been paid out; of one state, or all. */
function due(call: Call, state: Id | null) {
  // An order may give several settlement rows, so the length of this list counts rows and not
  // orders. A state of null lets every state through.
  const rows = call.own.orders.filter(({ ifSettlement }) => ifSettlement !== 3).flatMap(order => settlementsOf(call, order)).filter(row => (state === null || sameId(state, row.orderStatus)) && (row.imei ?? '').includes(call.body?.imei ?? '') && ofMonth(call, row.payTime))
  return inOrder(rows, 'payTime')
}

/**
 * A row that has no settlement amount yet counts as 0.
 */
const payment = (rows: SettlementOrder[]) => sum(rows.map(({ merchantSettlementPayment }) => merchantSettlementPayment ?? 0))
/**
 * Finds the orders of a payout by the payoutId that the payout task writes on them.
 */
const ofPayout = (call: Call, payoutId: Id) => inOrder(call.own.orders.filter({ payoutId }).flatMap(order => settlementsOf(call, order)), 'payTime')

function payouts(call: Call) {
  return inOrder(call.own.payouts.rows, 'operateTime').filter(({ operateTime }) => ofMonth(call, operateTime)).map((payout) => {
    // The rows are kept only for the IMEI search below and are taken out again before the answer.
    // One matching machine keeps the whole payout with its full total: rows of 100 and 250 give 2
    // orders and 350, even if the IMEI fits just one of them. A payout without rows is dropped.
    const rows = ofPayout(call, payout.id)
    return { ...payout, efficientOrderNum: rows.length, settlementPayment: payment(rows), rows }
  }).filter(({ rows }) => rows.some(({ imei }) => (imei ?? '').includes(call.body.imei ?? ''))).map(({ rows, ...payout }) => payout)
}

/** The courier comes, and the machine is sold. What stands against it is an answer, too. */
function book(call: Clerk) {
  // Takes just the first of the order ids.
  const { orderIds: [id], logisticsType, senderName, senderPhone, senderProvince, senderCity, senderDistrict, senderAddress }: DeliveryBooking = call.body
  const order = call.own.orders.get(id)
  // Success and refusal both travel inside an ok reply, with the status as text, so the caller has
  // to read detail and not the reply's own state.
  const answer = (status: 'true' | 'false', msg: string, logisticsNo = '') => ok({ detail: [{ status, msg, logisticsNo, orderNo: order.platOrderNo }] } satisfies DeliveryResult)
  try {
    // Only an order of type 3 in state 1 can be booked. A second booking finds state 2 and ends
    // here.
    if (order.orderType !== 3 || order.orderStatus !== 1)
      refuse(isCancelled(order) ? '买家已取消订单' : '订单已发货，请勿重复预约')
    // Comes before the order gets its new state and waybill number, so that a refusal from ship
    // doesn't leave it marked as sent.
    ship(call, order)
  }
  catch (error) {
    // Only refusals become an answer; any other error is passed on as the failure it is.
    if (error instanceof Refusal)
      return answer('false', error.message)
    throw error
  }
  const logisticsNo = waybillNumber(order.id, logisticsType)
  Object.assign(order, {
    orderStatus: 2,
    deliverTime: now(),
    logisticsType,
    logisticsNo,
    sender: [`${senderName} ${senderPhone}`, [senderProvince, senderCity, senderDistrict, senderAddress].join('')],
  } satisfies Partial<OrderRecord>)
  return answer('true', '', logisticsNo)
}

/** Buyers order what is on sale, and pay for it. */
function buyerTasks({ all, for: inNameOf }: Call): Task[] {
  // Status 1 is on sale, 5 is ordered but not paid yet.
  return inOrder(all.listings.filter(({ productStatus }) => [1, 5].includes(productStatus)), 'listingTime').map((listing) => {
    // The listings of all companies are gone through, so each one is handled in the name of the
    // company it belongs to.
    const { own } = inNameOf(listing.tenantId)
    const machine = own.machines.get(listing.machineId)
    const text = `${machine.productName} ${machine.imeiNoFirst.slice(-4)}`
    // A line in status 5 tells on which platform the buyer has ordered. Without one the task
    // offers ordering on each platform, with one it offers just the payment.
    const ordered = listing.lines.find(({ productStatus }) => productStatus === 5)
    // Sets the listing and its lines together. Ordering on platform 2 puts that line to 5 and the
    // others to 1; paying then puts it to 2 and the others to 3, as the machine can be sold just
    // once.
    const sellOn = (platType: PlatformType, state: 2 | 5, others: 1 | 3) => {
      bring({ all }, listing, state, null)
      listing.lines.forEach(line => line.productStatus = line.platType === platType ? state : others)
    }
    if (!ordered) {
      return { key: `${listing.id}`, text: `在售 ${text}`, choices: Object.fromEntries(listing.lines.map(({ platType }) => [platformName(platType), () => sellOn(platType, 5, 1)])) }
    }
    return {
      key: `${listing.id}`,
      text: `${platformName(ordered.platType)}已下单 ${text}`,
      choices: {
        付款: () => {
          sellOn(ordered.platType, 2, 3)
          // Platform types 1 and 2 give an order of type 2, those from 3 on an order of type 3.
          // The type decides which states the order goes through later.
          const isCity = ordered.platType < 3
          const order = own.orders.insert({
            platType: ordered.platType,
            orderType: isCity ? 2 : 3,
            orderStatus: 1,
            orderTime: listing.orderTime!,
            payTime: listing.payTime!,
            ...buyer(isCity ? 2 : 3, all.orders.rows.length),
            ifSettlement: 2,
            orderDetailList: [orderLine(machine, listing.platProductId, ordered.retailAmount!)],
            ...{ deliverTime: null, successTime: null, cancelTime: null, cancelReason: null, logisticsNo: null, logisticsType: null, deliveryName: null, deliveryPhone: null },
          })
          // The number is made from the order's id, which exists only after the insert.
          order.platOrderNo = orderNumber(order.id, order.payTime)
        },
      },
    }
  })
}

/** What riders, couriers, platforms and a company's PC do next with an order. */
function nextSteps(call: Call, order: OrderRecord): Task['choices'] {
  // Changes nothing yet, but returns the function that will. The changes are worked out when to is
  // called, not when the task is chosen.
  const to = (orderStatus: number, changes: Partial<OrderRecord> = {}) => () => void Object.assign(order, { orderStatus, ...changes })
  // Wrapped in a function and called at once inside, so that successTime is the moment of arrival
  // and not the moment the tasks were listed.
  const arrive = () => to(order.orderType === 2 ? 6 : 3, { successTime: now() })()
  // The choices are looked up by the present state; a state without an entry offers none.
  if (order.orderType === 2) {
    return {
      1: { 接单: to(2) },
      2: { 拣货完成: to(3, rider) },
      3: {
        骑手取货: () => {
          ship(call, order)
          to(4, { deliverTime: now() })()
        },
      },
      4: { 送达: arrive },
    }[order.orderStatus] as Task['choices'] ?? {}
  }
  if (order.orderStatus === 2)
    return { 签收: arrive }
  // In the store edition the courier is booked by request instead, so no task ships the order.
  if (order.orderStatus !== 1 || call.edition === 'store')
    return {}
  return {
    PC端发货: () => {
      const logisticsNo = waybillNumber(order.id, 1)
      // ship gets a copy that already has the waybill number. The order itself is written only by
      // the next line, so a refusal from ship leaves it unsent.
      ship(call, { ...order, logisticsNo })
      to(2, { logisticsNo, logisticsType: 1, deliverTime: now() })()
    },
  }
}

function orderTasks({ all, for: inNameOf }: Call): Task[] {
  // A cancelled or paid out order offers nothing further.
  return inOrder(all.orders.rows.filter(order => !isCancelled(order) && order.ifSettlement !== 3), 'payTime').flatMap((order): Task[] => {
    const call = inNameOf(order.tenantId)
    const isSentBack = call.own.orderReturns.some({ orderId: order.id })
    const text = `${platformName(order.platType)} ${order.orderDetailList[0].productName} ${order.platOrderNo.slice(-4)}`
    if (isReceived(order)) {
      // Sends back the whole order: one return in review for each of its lines, all with the same
      // reason. Once there is a return, the task isn't offered again.
      const sendBack = (afterSalesDesc: string) => order.orderDetailList.forEach(({ machineId }) =>
        call.own.orderReturns.insert({ orderId: order.id, machineId, saleAfterStatus: 1, createTime: now(), afterSalesDesc, imageList: null, logisticsNo: null }))
      return isSentBack ? [] : [{ key: `${order.id}`, text: `已收货 ${text}`, input: '七天无理由退货', choices: { 买家退货: sendBack } }]
    }
    const cancel = (cancelReason: string) => {
      // deliverTime stays null until the order leaves, in both types, so it tells sent from unsent
      // whatever the state number is.
      const isSent = order.deliverTime !== null
      Object.assign(order, { orderStatus: order.orderType === 2 ? 7 : 4, cancelTime: now(), cancelReason })
      // Sent already, the machine stays sold until it is taken back.
      if (!isSent) {
        // Only sold listings of the order's own machines are brought from 2 to 3; other listings
        // of the company stay untouched.
        call.own.listings.filter({ productStatus: 2 })
          .filter(({ machineId }) => order.orderDetailList.some(line => sameId(line.machineId, machineId)))
          .forEach(listing => bring(call, listing, 3, null, '订单已取消'))
      }
    }
    // Cancelling is offered beside the next step for as long as the order hasn't been received.
    return [{ key: `${order.id}`, text, input: '买家不想要了', choices: { ...nextSteps(call, order), 取消: cancel } }]
  })
}

/**
 * Only returns in state 1 wait for a decision. 4 sends the machine to the merchant, who signs for
 * it with a request of its own that leads to 5; 6 gives it back to the buyer.
 */
const returnTasks = ({ all }: Call) => inOrder(all.orderReturns.filter({ saleAfterStatus: 1 }), 'createTime').map((back): Task => {
  const order = all.orders.get(back.orderId)
  const to = (changes: Partial<ReturnRecord>) => () => void Object.assign(back, changes)
  return {
    key: `return ${back.id}`,
    text: `退货审核 ${order.orderDetailList[0].productName} ${order.platOrderNo.slice(-4)}`,
    choices: { 寄回商家: to({ saleAfterStatus: 4, createTime: now(), logisticsNo: waybillNumber(Number(order.id) + 500, 1) }), 退给买家: to({ saleAfterStatus: 6 }) },
  }
})

/**
 * One task for each company that has something to be paid. The Set keeps a company with several
 * orders from appearing more than once.
 */
const payoutTasks = ({ all, for: inNameOf }: Call) => [...new Set(all.orders.rows.map(({ tenantId }) => tenantId))].flatMap((tenantId): Task[] => {
  const call = inNameOf(tenantId)
  // Cancelled orders are closed as well and go into the payout beside the received ones.
  const closed = call.own.orders.filter(order => order.ifSettlement !== 3 && (isCancelled(order) || isReceived(order)))
  if (!closed.length)
    return []
  return [{
    key: `payout ${tenantId}`,
    text: `待打款${closed.length}单，共${payment(closed.flatMap(order => settlementsOf(call, order)))}元`,
    choices: {
      打款: () => {
        // The payout is inserted first, since the orders need its id. Its number takes the last
        // ten digits of the clock: 1234567890123 gives JS4567890123.
        const { id } = call.own.payouts.insert({ paymentNum: `JS${Date.now().toString().slice(-10)}`, operateTime: now(), settlementVoucherImage: null })
        closed.forEach(order => Object.assign(order, { payoutId: id, ifSettlement: 3 }))
      },
    },
  }]
})

export const both: Operations = {
  ...tasks('orders', (_, call) => [payoutTasks, returnTasks, orderTasks, buyerTasks].flatMap(tasksOf => tasksOf(call))),

  'GET /erp/syncSell/getOrderList': call => paged(orders(call), call.query),
  'GET /erp/syncSell/getOrderDetail': ({ own, query }) => ok(orderOf(own.orders.get(query.id))),
  'GET /erp/syncSell/getOrderDeliveryCount': ({ own }) => ok(own.orders.filter({ orderType: 3, orderStatus: 1 }).length),
  'GET /erp/syncSell/getOrderCount': ({ own }) => ok({
    ...counts(courierState, orderStatus => own.orders.filter({ orderType: 3, orderStatus }).length),
    ...counts(cityState, orderStatus => own.orders.filter({ orderType: 2, orderStatus }).length),
  }),
  'POST /erp/syncSell/getLogisticsInformation': call => ok({ routeList: routeOf(call, call.body.logisticsNo) }),

  'POST /erp/centerOrderAfterSales/getAppAfterSalesOrdersList': call => paged(returns(call), call.body),
  'GET /erp/centerOrderAfterSales/getAppAfterOrderDataStatistics': ({ own }) =>
    ok(counts({ 1: 'machineReviewNum', 4: 'sjToBeReceivedNum', 5: 'sjIsReceivedNum', 6: 'returnedBuyerNum' }, saleAfterStatus => own.orderReturns.filter({ saleAfterStatus: saleAfterStatus as 1 }).length)),
  'GET /erp/centerOrderAfterSales/manualDeliverySigning': ({ own, query }) => {
    const back = own.orderReturns.get(query.id)
    // Only a return on its way to the merchant can be signed for, so a second signing is refused
    // and doesn't overwrite receiptTime.
    if (back.saleAfterStatus !== 4)
      refuse('状态已变化，请刷新后重试')
    Object.assign(back, { saleAfterStatus: 5, receiptTime: now() })
    return ok()
  },
  'POST /erp/centerOrderAfterSales/getLogisticsInformation': call => ok({ routeList: routeOf(call, call.body.logisticsNo) }),

  'POST /erp/centerSettlement/getAllPendingSettlementsList': call => paged(due(call, null), call.body),
  'POST /erp/centerSettlement/getAppCenterMerchantDetailedList': call => paged(due(call, call.body.orderStatus), call.body),
  'POST /erp/centerSettlement/getAppPendingPlatformSettlementList': call => paged(due(call, 5), call.body),
  'POST /erp/centerSettlement/getAppCenterMerchantSettledList': call => paged(payouts(call), call.body),
  'POST /erp/centerSettlement/getCenterMerchantsSettlementInfoNum': (call) => {
    // Type 2 sums up the payouts; otherwise the orders still to be paid are counted.
    if (call.body.settlementType === 2) {
      const paid = payouts(call)
      return ok({ totalOrderNum: sum(paid.map(({ efficientOrderNum }) => efficientOrderNum!)), totalOrderPrice: sum(paid.map(({ settlementPayment }) => settlementPayment)) })
    }
    const rows = due(call, call.body.orderStatus)
    return ok({ totalOrderNum: rows.length, totalOrderPrice: payment(rows) })
  },
  'GET /erp/centerSettlement/getAppSettlementDetailsStatistics': call => ok({ pendingSettlementNum: due(call, null).length, already: call.own.payouts.rows.length }),
  'GET /erp/centerSettlement/getAppCenterMerchantDetailListByBatchId': call => ok(ofPayout(call, call.query.settlementBatchId)),
  'POST /erp/centerSettlement/getExportUrl': async (call) => {
    // Exports every row of the payouts found, each with the number and time of its payout. An IMEI
    // in the search picks payouts, not single rows.
    const rows = payouts(call).flatMap(({ id, paymentNum, operateTime }) => ofPayout(call, id).map(row => ({ ...row, paymentNum, operateTime, platform: platformName(row.channelType) })))
    const columns = { 打款单号: 'paymentNum', 打款时间: 'operateTime', 平台: 'platform', 订单编号: 'orderNo', 付款时间: 'payTime', 型号: 'productName', IMEI: 'imei', 已结算: 'merchantSettlementPayment', 总成本: 'totalCost', 毛利: 'profitAmount' } as const
    // The link travels in msg, and the data stays null.
    return ok(null, { msg: await tableLink('结算数据', columns, rows) })
  },
}

/**
 * Both delivery requests are booked in the same way. Printing is all or nothing: one order without
 * a waybill number refuses the whole request.
 */
export const store: Operations<'store'> = {
  'POST /erp/syncSell/noticePaiPai': book,
  'POST /erp/syncSell/syncSellDelivery': book,
  'POST /erp/print/sendGoodsPrinter': ({ own, body }) =>
    ok((body.platSaleOrderIds as Id[]).map(id => own.orders.get(id)).map(order => order.logisticsNo ? waybillOf(order) : refuse('该订单没有快递单号'))),
}
