/*
 * Runs repair orders from acceptance to payment and return of the machine. Payment and the
 * machine's whereabouts are tracked apart: `payStatus` 2 closes an order to edits until the
 * payment is cancelled, and `stayMachineStatus` 3 means that the customer has the machine. Fault
 * lines are worked out and their parts checked before anything is stored, then `exchangeParts` is
 * told of the new lines. The totals of the list are exported for the statistics.
 */
import type { RepairRecord } from '../data/repair-orders'
import type { Clerk } from '../machines'
import type { Operations } from '../operation'
import type { RepairFacts, RepairOrder, WholeRepairOrder } from '@/records/repair'
import { now } from '@/utils/common/times'
import { kept, sum, total } from '../amounts'
import { numbered, repairNumber } from '../data/repair-orders'
import { refuseOthersThanAdministrator } from '../machines'
import { among, is, listIn, newestBy, onDays } from '../matching'
import { exchangeParts, faultLinesOf, refuseMissingParts, repairOf } from '../repairs'
import { given, ok, paged, refuse } from '../reply'
import { addressOf } from './files'

/** The newest first. */
function repairsFound(call: Clerk): WholeRepairOrder[] {
  const { startTime, endTime, customerNameOrPhone = '', imei = '', payStatus } = given(call.query)
  const wanted = (name: string) => listIn(call.query, name)
  // Records are filtered first, and only those found are worked out by `repairOf`. The repairer
  // test is skipped when none is asked for, because `some` is false for an order without lines and
  // would drop it.
  return call.own.repairOrders
    .filter(order => onDays(startTime, endTime, order.orderTime)
      && (order.channelName.includes(customerNameOrPhone) || order.channelPhone.includes(customerNameOrPhone))
      && order.imei.includes(imei)
      && is(payStatus, order.payStatus)
      && among(wanted('stayMachineStatus'), order.stayMachineStatus)
      && among(wanted('repairStatus'), order.repairStatus)
      && (!wanted('repairUserId').length || order.orderFaultVOList.some(({ repairUserId }) => among(wanted('repairUserId'), repairUserId))))
    .sort(newestBy('orderTime'))
    .map(order => repairOf(call, order))
}

/**
 * `unresolvedAmount` takes in only orders with `payStatus` 1: an open one with a `receAmount` of
 * 60 beside a settled one gives 60. An unknown profit counts as 0.
 */
export function totalsOf(orders: WholeRepairOrder[]) {
  return {
    repairOrderNum: orders.length,
    repairOrderAmount: sum(orders.map(({ totalAmount }) => totalAmount)),
    repairOrderGrossProfit: total(orders.map(({ grossProfit }) => grossProfit ?? 0)),
    unresolvedAmount: sum(orders.filter(({ payStatus }) => payStatus === 1).map(({ receAmount }) => receAmount)),
  }
}

/** What the counter notes. */
function factsOf({ own }: Clerk, order: RepairFacts) {
  if (!order.productId)
    refuse('请选择型号')
  if (Number(order.frontAmount) < 0)
    refuse('请输入正确的定金金额')
  // Phone, payment, repair status and fault lines are left out on purpose of what is returned, as
  // creating and correcting an order treat them differently. For a known channel its recorded name
  // wins over the typed one.
  const { orderTime, channelId, channelName, source, productId, productName, imei, password, notes, stayMachineStatus, imageLists = null } = order
  return {
    orderTime,
    channelId,
    channelName: own.channels.find(channelId)?.channelName ?? channelName ?? '',
    source,
    productId,
    productName,
    imei: imei ?? '',
    password: password ?? '',
    notes: notes ?? '',
    frontAmount: kept(order.frontAmount),
    stayMachineStatus,
    imageLists,
  }
}

/** One that isn't paid for yet. */
function openOrder({ own }: Clerk, id: string) {
  // Guards the edits of lines and facts. `cancelPay` sets the status back to 1, after which they
  // are possible again.
  const order = own.repairOrders.get(id)
  return order.payStatus === 2 ? refuse('已结算状态不可修改订单') : order
}

function create(call: Clerk) {
  const { own, user } = call
  const order: RepairOrder = call.body
  // Everything that can be refused for the form or the parts comes before the insert, so a refusal
  // leaves no half-made order.
  const facts = factsOf(call, order)
  const lines = faultLinesOf(call, order.orderFaultVOList)
  refuseMissingParts(call, lines)
  const record = own.repairOrders.insert({
    ...facts,
    channelPhone: order.phone ?? '',
    repairStatus: order.repairStatus,
    payStatus: order.payStatus,
    actualAmount: order.payStatus === 2 ? Number(order.actualAmount) : null,
    createBy: user.userName,
    takeTime: null,
    stayMachineSign: null,
    takeMachineSign: null,
  })
  // The order number and the numbering of the lines are built from the record's id, which exists
  // only after the insert.
  Object.assign(record, { orderNo: repairNumber(record.id), orderFaultVOList: numbered(record.id, lines) })
  exchangeParts(call, record.id, lines)
  const { id: orderId, channelName, channelPhone, stayMachineStatus, repairStatus, payStatus } = record
  return ok({ orderId, channelName, channelPhone, stayMachineStatus, repairStatus, payStatus })
}

/** The customer takes the machine along. */
function handBack({ own, body }: Clerk, sign: (order: RepairRecord) => string) {
  const order = own.repairOrders.get(body.orderId)
  // Only a machine with status 2 can be handed back. `sign` runs after this check and before the
  // order is written, so a missing signature changes nothing. One route takes the signature from
  // an uploaded file, the other the one already on the order.
  if (order.stayMachineStatus !== 2)
    refuse(order.stayMachineStatus === 3 ? '该机器已取走' : '该机器未留店')
  Object.assign(order, { takeMachineSign: sign(order), stayMachineStatus: 3, takeTime: now() })
  return ok()
}

export const store: Operations<'store'> = {
  'GET /erp/repair/getRepairOrderList': call => paged(repairsFound(call), call.query),
  'GET /erp/repair/getRepairOrderStatisticalData': call => ok(totalsOf(repairsFound(call))),
  'GET /erp/repair/getRepairOrderDetailById': call => ok(repairOf(call, call.own.repairOrders.get(call.query.orderId))),

  'POST /erp/repair/createOrder': create,
  'POST /erp/repair/updateRepairOrder': (call) => {
    const order = openOrder(call, call.body.id)
    // The present lines are passed along with the sent ones. The check for parts precedes the
    // exchange and the new lines, so a refusal leaves the order as it was.
    const lines = faultLinesOf(call, call.body.orderFaultVOList, order.orderFaultVOList)
    refuseMissingParts(call, lines, order.id)
    exchangeParts(call, order.id, lines)
    order.orderFaultVOList = numbered(order.id, lines)
    return ok()
  },
  'POST /erp/repair/updateRepairOrderDetail': (call) => {
    refuseOthersThanAdministrator(call)
    const order = openOrder(call, call.body.id)
    // Taken out of the facts so that the assignment below can't write it unconditionally.
    const { stayMachineStatus, ...facts } = factsOf(call, call.body)
    Object.assign(order, facts, { channelPhone: call.body.channelPhone ?? '' })
    // Whoever has taken the machine along doesn't leave it by a correction.
    if (order.stayMachineStatus !== 3)
      order.stayMachineStatus = stayMachineStatus
    return ok()
  },
  'PUT /erp/repair/updateRepairStatus': ({ own, query }) => {
    // The query carries text, while the lists compare numbers. A settled order may change its
    // repair status too.
    own.repairOrders.get(query.orderId).repairStatus = Number(query.repairStatus)
    return ok()
  },
  'DELETE /erp/repair/deleteRepairOrder': (call) => {
    refuseOthersThanAdministrator(call)
    const { id } = call.own.repairOrders.get(call.query.orderId)
    // An empty list says that the order no longer uses any parts; it has to be handed over before
    // the record goes.
    exchangeParts(call, id, [])
    call.own.repairOrders.remove(id)
    return ok()
  },

  'PUT /erp/repair/confirmPay': (call) => {
    const order = call.own.repairOrders.get(call.query.orderId)
    // A second payment would overwrite the amount received with the first.
    if (order.payStatus === 2)
      refuse('该订单已结算')
    Object.assign(order, { payStatus: 2, actualAmount: Number(call.query.actualAmount) })
    return ok()
  },
  'PUT /erp/repair/cancelPay': (call) => {
    refuseOthersThanAdministrator(call)
    // The amount is cleared with the status, so an open order never keeps the sum of a cancelled
    // payment.
    Object.assign(call.own.repairOrders.get(call.query.orderId), { payStatus: 1, actualAmount: null })
    return ok()
  },

  'POST /erp/repair/machineRetrieval': call => handBack(call, () => call.body.signFile instanceof File ? addressOf(call.body.signFile) : refuse('请签名')),
  'POST /erp/repair/machineRetrievalV2': call => handBack(call, ({ takeMachineSign }) => takeMachineSign ?? refuse('请签名')),
}
