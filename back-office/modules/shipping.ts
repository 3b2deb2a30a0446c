/*
 * Books couriers for a company, follows the parcels and keeps the wallet that can pay for them. A
 * booking stores a parcel in state 0; the tasks offered by waiting then move it to 1 at the pickup
 * and to 2 on delivery, or to 3 if it is cancelled. The booking only compares the wallet with the
 * estimated price; the real freight is deducted at the pickup. The remaining handlers read those
 * parcels and the machines they carry.
 */
import type { Colleague } from '../company-stock'
import type { StoredParcel } from '../data/shipping'
import type { Operations } from '../operation'
import type { Task } from '../tasks'
import type { Id } from '@/records/reply'
import type { MachineParcelOrder, PlainParcelOrder } from '@/records/shipping'
import { holdsId } from '@/utils/common/ids'
import { now } from '@/utils/common/times'
import { sum } from '../amounts'
import { shipOut } from '../company-sales'
import { companyMachineOf, isInStock, withNumber } from '../company-stock'
import { waybillNumber } from '../data/orders'
import { firstParcel, freightPrice, parcelStates } from '../data/shipping'
import { stepsOf } from '../orders'
import { ok, paged, refuse } from '../reply'
import { tasks } from '../tasks'

/** Calls a courier, unless the same booking has already done so. */
function book(call: Colleague, order: MachineParcelOrder | PlainParcelOrder) {
  const { own, all } = call
  const { customOrderNo, logisticsType, payMethod, nowDate, sendStartTime } = order
  // Comes before every check, so a repeated booking gets its first waybill number again, even if
  // the pickup time has passed meanwhile, and ships nothing twice.
  const known = own.parcels.find({ customOrderNo })
  if (known)
    return ok({ mailNumber: known.logisticsNo })

  // These are order ids, not machine ids, and they are stored in the parcel's machineIds; a later
  // lookup must compare them with orderId. A plain parcel has no orderList and leaves this empty.
  const machineIds: Id[] = 'orderList' in order ? order.orderList.map(({ orderId }) => orderId) : []
  // Without a weight, each machine counts as 0.25, so four machines are priced as a weight of 1.
  const price = freightPrice(logisticsType, 'weight' in order ? Number(order.weight) : machineIds.length * 0.25)
  // Both times are compared as text, so they must be written in the same format.
  if (sendStartTime < now())
    refuse('取件时间已过，请重新选择')
  // Applies to payment from the wallet, payMethod 1. Nothing is deducted or set aside here.
  if (payMethod === '1' && Number(own.parvekAccounts.get(call.user.tenantId!).accountBalance) < price)
    refuse('商家钱包余额不足，请充值后再预约')

  // Counts the parcels of all companies, so two companies don't get the same number. Cancelled
  // parcels keep their row, which matters: were rows removed, the count would fall and a number
  // could come up again.
  const logisticsNo = waybillNumber(firstParcel + all.parcels.rows.length, logisticsType)
  // Runs before the parcel is stored, so if the machines can't leave, no parcel remains.
  if ('orderList' in order)
    shipOut(call, machineIds, { sellChannelId: order.sellChannelId!, sellBy: order.sellBy!, sellTime: nowDate }, logisticsNo)
  // freight stays null until the pickup; price keeps the estimate.
  own.parcels.insert({
    customOrderNo,
    logisticsNo,
    logisticsType,
    payMethod,
    operateType: machineIds.length ? '4' : '5',
    createTime: now(),
    freight: null,
    sender: order.senderName,
    senderCity: order.senderCity,
    receiver: order.receiverName,
    receiverTel: order.receiverTel,
    receiverCity: order.receiverCity,
    remark: 'remark' in order ? order.remark : '',
    state: 0,
    price,
    machineIds,
  })
  return ok({ mailNumber: logisticsNo })
}

/** The courier says at the pickup what it costs, and the wallet's owner tops it up on the web site. */
function waiting({ parcels, parvekAccounts }: Colleague['all']): Task[] {
  // Covers the parcels and wallets of all companies. Each state offers just the steps that may
  // follow it, and a parcel in state 2 or 3 yields no task. Cancelling is left out when the parcel
  // carries machines, as spreading false adds nothing.
  const nameOf = ({ logisticsNo, sender, receiver }: StoredParcel) => `${logisticsNo}：${sender} → ${receiver}`
  return [
    ...parcels.filter({ state: 0 }).map((parcel): Task => ({
      key: `pickup-${parcel.orderId}`,
      text: `${nameOf(parcel)}，实际运费`,
      input: String(parcel.price),
      choices: {
        // The field starts with the estimated price, but what is typed counts.
        揽件(input) {
          const freight = Number(input)
          if (!(freight > 0))
            refuse('请输入实际运费')
          Object.assign(parcel, { state: 1, freight, sentTime: now() } satisfies Partial<StoredParcel>)
          // The account is that of the parcel's company. A balance of 100 and a freight of 18
          // leave 82; with another payMethod the wallet stays as it is.
          const account = parvekAccounts.get(parcel.tenantId)
          if (parcel.payMethod === '1')
            account.accountBalance = sum([account.accountBalance, -freight])
        },
        // Machines that have left the stock would be nowhere.
        ...!parcel.machineIds.length && { 取消: () => parcel.state = 3 },
      },
    })),
    ...parcels.filter({ state: 1 }).map((parcel): Task => ({
      key: `delivery-${parcel.orderId}`,
      text: nameOf(parcel),
      choices: { 签收: () => Object.assign(parcel, { state: 2, arrivedTime: now() } satisfies Partial<StoredParcel>) },
    })),
    ...parvekAccounts.rows.map((account): Task => ({
      key: `account-${account.tenantId}`,
      text: `企业${account.tenantId}的商家钱包：￥${account.accountBalance}`,
      input: '200',
      choices: {
        充值(input) {
          if (!(Number(input) > 0))
            refuse('请输入充值金额')
          // The input is text, so sum is needed: 50 and "200" make 250, where a plus sign could
          // join them as text.
          account.accountBalance = sum([account.accountBalance, input])
        },
      },
    })),
  ]
}

export const company: Operations<'company'> = {
  ...tasks<'company'>('couriers', waiting),

  'GET /erp/store/getPvkDepositAmount': ({ own, user }) => ok(own.parvekAccounts.get(user.tenantId!)),
  'POST /erp/store/getPvkFreightEstimate': ({ body }) => ok({ price: freightPrice(body.logisticsType, Number(body.cargoTotalWeight)) }),
  'POST /erp/store/sellOnlyOutBound': call => book(call, call.body),
  'POST /erp/store/ToPvkCreatOrder': call => book(call, call.body),

  'GET /erp/erpParvekLogistics/pageList': ({ own, query }) => {
    // With nothing to search for, the empty text matches every parcel.
    const text = query.logisticsNoOrReceiverOrPhone ?? ''
    // An orderBy of 0 puts the oldest first, anything else the newest. The number of the state is
    // replaced by its name, and the machine ids and booking number are held back.
    const rows = own.parcels
      .filter(({ logisticsNo, receiver, receiverTel }) => [logisticsNo, receiver, receiverTel].some(part => part.includes(text)))
      .toSorted((one, other) => (query.orderBy === '0' ? 1 : -1) * one.createTime.localeCompare(other.createTime))
    return paged(rows.map(({ state, machineIds, customOrderNo, ...parcel }) => ({ ...parcel, statusName: parcelStates[state] })), query)
  },
  'GET /erp/sell/getSellOnlyOutDetail': (call) => {
    // machineIds holds order ids, hence the comparison with orderId.
    const { machineIds } = call.own.parcels.get(call.query.onlySellOutId)
    const machines = call.own.machines.filter(({ orderId }) => holdsId(machineIds, orderId))
    return paged(machines.map(machine => ({ ...companyMachineOf(call, machine), imeiNo: machine.imeiNoFirst })), call.query)
  },
  'POST /erp/check/getLogisticsInformation': ({ own, body }) => {
    const { sentTime, arrivedTime, logisticsType, senderCity, receiverCity } = own.parcels.get({ logisticsNo: body.logisticsNo })
    // No route exists before the pickup; until delivery the arrival is passed as null.
    return ok({ routeList: sentTime ? stepsOf(sentTime, arrivedTime ?? null, logisticsType, [senderCity, receiverCity]) : [] })
  },

  'GET /erp/distribute/listByMachineNo': (call) => {
    // The last digits are enough: 3456 finds a number ending in 123456. With none given, every
    // machine in stock that withNumber returns fits.
    const { machineNoOrImei = '', ...numbers } = call.query
    return paged(withNumber(call, numbers)
      .filter(machine => isInStock(machine) && [machine.imeiNoFirst, machine.machineNo].some(number => number.endsWith(machineNoOrImei)))
      .map(machine => companyMachineOf(call, machine)))
  },
}
