/*
 * Works out what a store owes its suppliers (type 1) and what customers owe the store (type 2),
 * and settles it. No debt is stored as such: openMachines derives it anew for each request from
 * the status of machines and sales, and `partners` adds it up per supplier or customer. Settling
 * sets that status to 2, after which the machine no longer turns up. Every route passes through
 * openMachines and so refuses users who may not know the cost.
 */
import type { MachineRecord } from '../data/stock'
import type { Clerk } from '../machines'
import type { Operations } from '../operation'
import type { Amount } from '@/records/money'
import type { Id } from '@/records/reply'
import { holdsId, sameId } from '@/utils/common/ids'
import { sum } from '../amounts'
import { mayKnow, rowOf } from '../machines'
import { groups } from '../matching'
import { ok, paged, refuse } from '../reply'

const payable = 1

/** What was agreed with the supplier. A machine that came back from a customer costs more or less than that since. */
function agreedFor(call: Clerk, machine: MachineRecord): Amount {
  // Goes back from record to record as long as the supplier stays the same. A machine bought for
  // 1000 and taken back from a customer at 1200 has 1200 in its new record, but the supplier is
  // still owed 1000. With no earlier record, or one from another supplier, the machine's own
  // amount counts.
  const before = machine.returnSourceMachineId && call.own.machines.find(machine.returnSourceMachineId)
  return before && sameId(before.channelId, machine.channelId) ? agreedFor(call, before) : machine.purchaseAmount
}

/** What is still open: with suppliers (1), or with customers (2). A sale that was taken back is nobody's debt. */
function openMachines(call: Clerk, type: number) {
  const { own, user } = call
  if (!mayKnow(user, 'isCost'))
    refuse('暂无权限')
  // A machine may have been sold more than once; the last sale decides. One that was never sold
  // has none.
  const saleOf = (machineId: Id) => own.sales.filter({ machineId }).at(-1)
  return own.machines.rows.flatMap((machine) => {
    // May be undefined. Such a machine can still be owed to its supplier, but never by a customer,
    // as that takes a collectionStatus of 1; this is why `sale!` holds below for type 2.
    const sale = saleOf(machine.machineId)
    // What the store owes for it counts with the record that it got when it came back.
    const isOpen = sale?.sellType !== 2 && (type === payable ? machine.paymentStatus === 1 && machine.channelId : sale?.collectionStatus === 1)
    return isOpen
      ? [{
          ...rowOf(call, machine),
          sellTime: sale?.sellTime ?? '',
          unclearedAmount: type === payable ? agreedFor(call, machine) : sale!.sellAmount,
          partnerId: type === payable ? machine.channelId : sale!.sellChannelId,
          partnerName: type === payable ? machine.channelName : sale!.sellChannelName,
        }]
      : []
  })
}

type OpenMachine = ReturnType<typeof openMachines>[number]

const owed = (machines: OpenMachine[]) => sum(machines.map(({ unclearedAmount }) => unclearedAmount))
/**
 * The key is made a text, so that an id counts as the same partner whether it is stored as number
 * or text.
 */
const partners = (call: Clerk, type: number) => groups(openMachines(call, type), ({ partnerId }) => String(partnerId), (machines) => {
  const [{ partnerId, partnerName }] = machines
  // Who was deleted still owes, and is still owed. A sale may name no customer.
  return { channelId: partnerId || null, channelName: partnerName, channelPhone: call.own.channels.find(partnerId)?.phone ?? '', amount: owed(machines) }
})

export const store: Operations<'store'> = {
  'GET /erp/finance/getArrearsStatistics': call => ok({ customer: partners(call, 2).length, supplier: partners(call, payable).length }),
  'POST /erp/finance/getArrearsTotal': (call) => {
    const { type, channelNameOrPhone: text } = call.body
    const detailList = partners(call, type).filter(({ channelName, channelPhone }) => channelName.includes(text) || channelPhone.includes(text))
    return ok({ num: detailList.length, totalAmount: sum(detailList.map(({ amount }) => amount)), detailList })
  },
  'POST /erp/finance/getArrearsMachineList': (call) => {
    const { type, channelId, imei } = call.body
    // A debt to a supplier dates from the purchase, a customer's from the sale.
    const since = ({ sellTime, purchaseTime }: OpenMachine) => type === payable ? purchaseTime : sellTime
    const machines = openMachines(call, type)
      .filter(({ partnerId, imeiNoFirst }) => String(partnerId) === String(channelId ?? '') && imeiNoFirst.includes(imei))
      .sort((one, other) => since(other).localeCompare(since(one)))
    // The total covers all machines that match, not just those on the page sent.
    return { ...paged(machines, call.body), data: { totalUnclearedAmount: owed(machines) } }
  },
  'POST /erp/finance/batchSettlement': (call) => {
    const { type, machineIds } = call.body
    // Only machines that are open right now are settled; other ids in the request are passed over,
    // so sending it twice does no harm. For customers it marks the last sale, the same one by
    // which openMachines judged the machine. The type is made a number because it is compared
    // strictly.
    for (const { machineId } of openMachines(call, Number(type)).filter(({ machineId }) => holdsId(machineIds, machineId))) {
      if (Number(type) === payable)
        call.own.machines.update(machineId, { paymentStatus: 2 })
      else
        call.own.sales.filter({ machineId }).at(-1)!.collectionStatus = 2
    }
    return ok()
  },
}
