/*
 * Answers what the workbench and the warehouse ask: which machines wait for somebody, which lie
 * with them, and which can be handed out. Most lists start from the newest handover of each
 * machine, keep those with the right role, receiver and acceptance, and turn them into rows with
 * `rowOf` or `warehouseRow`. Accepting, handing out and booking in arrivals are left to `take`,
 * `handOver` and `receive`, for which the handlers only gather the machines and check the choices
 * made.
 */
import type { Colleague, Numbers } from '../company-stock'
import type { CompanyMachineRecord } from '../data/company-stock'
import type { HandoverRecord } from '../data/workbench'
import type { Operations } from '../operation'
import type { Id } from '@/records/reply'
import type { DictType } from '@/records/settings'
import type { ArrivalRow, BatchTakeover, DistributeRecord, HandoverBatchRow, HandOverEntry, HandoverMachineRow, WorkbenchMachineRow, WorkbenchQuery, WorkRole } from '@/records/workbench'
import { holdsId, sameId } from '@/utils/common/ids'
import { orderStatusEnum } from '@/utils/common/machine-status'
import { receive, summaries } from '../company-purchases'
import { companyMachineOf, isGone, withNumber } from '../company-stock'
import { dictionaries } from '../data/workbench'
import { groups, is, onDays } from '../matching'
import { given, ok, paged, refuse } from '../reply'
import { handOver, isReceived, newestHandovers, roleOf, take } from '../workbench'

const { TO_BE_RECEIVE, TO_BE_DISTRIBUTE, TO_BE_CHECK, TO_BE_REPAIR } = orderStatusEnum

/**
 * Joins a handover with its machine as it is now, so an old handover also shows the present state.
 * A user who can't be found gets an empty name. `distributeStatu` is 2 once received and 1 while
 * waiting.
 */
function rowOf({ own }: Colleague, handover: HandoverRecord) {
  const { orderId, machineNo, imeiNoFirst, productName, skuName, status, productId, pjtColor, pjtMemory, pjtVersion, phoneDescribe } = own.machines.get(handover.orderId)
  const { applyBy, applyTime, distributeBy, distributeTime, statusChange } = handover
  return {
    ...{ orderId, machineNo, imeiNoFirst, productName, skuName, status, productId, pjtColor, pjtMemory, pjtVersion, phoneDescribe },
    ...{ applyBy, applyTime, distributeTime, statusChange },
    distributeByName: own.users.find(distributeBy)?.userName ?? '',
    applyByName: own.users.find(applyBy)?.userName ?? '',
    distributeStatu: isReceived(handover) ? 2 : 1,
  } satisfies HandoverMachineRow & HandOverEntry
}

/** The newest is the last. */
function newest(call: Colleague, which: (handover: HandoverRecord) => boolean) {
  // The map holds one handover per machine under the id as text. Comparing the objects themselves
  // drops a machine's earlier handovers and keeps the stored order, which callers reverse to get
  // the newest first.
  const handovers = newestHandovers(call)
  return call.own.handovers.rows.filter(handover => handovers.get(String(handover.orderId)) === handover && which(handover))
}

/** What was sold meanwhile waits for nobody. */
const newestHere = (call: Colleague, which: (handover: HandoverRecord) => boolean) =>
  newest(call, handover => which(handover) && !isGone(call.own.machines.get(handover.orderId)))

/** What lies with whoever asks, the newest first. */
function queue(call: Colleague, { logo, batchNo, machineOrImei = '' }: WorkbenchQuery) {
  // `logo` holds two answers: odd is for the checker and even for the repairer, and above 2 means
  // already received. So 1 lists inspections still to accept, and 4 lists repairs that were
  // accepted.
  const role: WorkRole = logo % 2 ? 'checker' : 'repairer'
  return newestHere(call, handover => handover.role === role
    && sameId(handover.applyBy, call.user.userId)
    && isReceived(handover) === (logo > 2)
    && is(batchNo, handover.batchNo))
    .toReversed()
    .map(handover => rowOf(call, handover))
    .filter(({ machineNo, imeiNoFirst }) => [machineNo, imeiNoFirst].some(number => number.includes(machineOrImei)))
}

/**
 * Groups only what the asking user has still to accept, by batch number. Logo 1 picks the role
 * under 500, any other value the one under 550.
 */
function batches(call: Colleague): HandoverBatchRow[] {
  const { logo } = call.body as WorkbenchQuery
  const handed = newestHere(call, handover => handover.role === roleOf[logo === 1 ? 500 : 550] && sameId(handover.applyBy, call.user.userId) && !isReceived(handover))
  // The list is reversed first, so the batch with the newest handover leads. The distributor is
  // read from the first machine of each group.
  return groups(handed.toReversed(), ({ batchNo }) => batchNo, (ofBatch, batchNo) => ({
    batchNo,
    productCount: ofBatch.length,
    distributeByName: rowOf(call, ofBatch[0]).distributeByName,
  }))
}

/** By a number, what is to be inspected or repaired, whoever has it. */
function found(call: Colleague, role: WorkRole) {
  // Machines without a handover fall out at the role filter, which is why the later `handover!`
  // holds. The receiver isn't looked at here. Only the repair route narrows the result to the
  // asking user.
  const handovers = newestHandovers(call)
  return withNumber(call, given<Numbers>(call.body))
    .map(({ orderId }) => handovers.get(String(orderId)))
    .filter(handover => handover?.role === role)
    .map(handover => rowOf(call, handover!))
    .filter(({ status }) => status < orderStatusEnum.SELL.code)
}

/**
 * The handover is optional, and without it the distributor and the time stay empty. The purchase
 * must exist, as its arrival type is read without a fallback.
 */
function warehouseRow(call: Colleague, machine: CompanyMachineRecord, handover?: HandoverRecord): WorkbenchMachineRow {
  const { orderId, machineNo, imeiNoFirst, purchaseMachineNo, brandName, productName, skuName, status, purchaseAmount, purchaseParentId } = machine
  return {
    ...{ orderId, machineNo, imeiNoFirst, purchaseMachineNo, brandName, productName, skuName, status, purchaseAmount },
    parentId: purchaseParentId,
    arrivalType: call.own.purchases.get(purchaseParentId).arrivalType,
    channelName: call.own.channels.find(machine.purchaseChannelId)?.channelName ?? '',
    distributeByName: call.own.users.find(handover?.distributeBy ?? '')?.userName ?? '',
    distributeTime: handover?.distributeTime ?? '',
  }
}

/**
 * A machine that was never handed over has no role to compare and gives false.
 */
const isMineToAccept = ({ user }: Colleague, handover?: HandoverRecord) =>
  handover?.role === 'keeper' && sameId(handover.applyBy, user.userId) && !isReceived(handover)

/** What lies in the warehouse and isn't ready for sale. `withUnaccepted` adds what the keeper has still to accept. */
function distributable(call: Colleague, machines: CompanyMachineRecord[], withUnaccepted = false) {
  // Machines in the state to be distributed are included whatever their handover says. Those still
  // to be checked or repaired count only if the newest handover went to a keeper and was received,
  // by whichever keeper. With `withUnaccepted`, which the search route sets, the asking keeper's
  // own unaccepted ones are added, but not those waiting for another keeper.
  const handovers = newestHandovers(call)
  const unfinished: number[] = [TO_BE_CHECK.code, TO_BE_REPAIR.code]
  return machines
    .map(machine => ({ machine, handover: handovers.get(String(machine.orderId)) }))
    .filter(({ machine, handover }) => machine.status === TO_BE_DISTRIBUTE.code
      || (unfinished.includes(machine.status) && handover?.role === 'keeper' && (isReceived(handover) || (withUnaccepted && isMineToAccept(call, handover)))))
    .map(({ machine, handover }) => warehouseRow(call, machine, handover))
}

/**
 * Unlike `distributable`, this takes machines in any state as long as they aren't gone. The times
 * are compared as text with the operands swapped, which puts the latest first. The filter has
 * already made sure that each machine has a handover.
 */
function toAccept(call: Colleague, machines: CompanyMachineRecord[]) {
  const handovers = newestHandovers(call)
  return machines
    .map(machine => ({ machine, handover: handovers.get(String(machine.orderId)) }))
    .filter(({ machine, handover }) => !isGone(machine) && isMineToAccept(call, handover))
    .toSorted((one, other) => other.handover!.distributeTime.localeCompare(one.handover!.distributeTime))
    .map(({ machine, handover }) => warehouseRow(call, machine, handover))
}

const idsIn = (body: { orderId: Id }[]) => body.map(({ orderId }) => orderId)

/**
 * Goes through the purchase so that the machines are matched by the id stored there, not by the
 * form in which the request sent it.
 */
function arrivalOf({ own }: Colleague, id: Id) {
  return own.machines.filter({ purchaseParentId: own.purchases.get(id).purchaseParentId })
}

/**
 * Handlers that pass `call.query` to `paged` as well let the request choose the page. A dictionary
 * type that isn't known gives an empty list instead of a refusal.
 */
export const company: Operations<'company'> = {
  'GET /system/dict/data/type/:dictType': ({ params }) => ok(dictionaries[params.dictType as DictType] ?? []),

  'POST /erp/check/getCheckPageListGroupByBatch': call => paged(batches(call), call.query),
  'POST /erp/repair/getRepairPageListGroupByBatch': call => paged(batches(call), call.query),
  'POST /erp/check/getCheckPageList': call => paged(queue(call, call.body), call.query),
  'POST /erp/repair/getRepairPageList': call => paged(queue(call, call.body), call.query),
  'POST /erp/check/toBeCheckList': call => paged(found(call, 'checker')),
  'POST /erp/repair/toBeRepairList': call => paged(found(call, 'repairer').filter(({ applyBy }) => sameId(applyBy, call.user.userId))),
  'GET /erp/store/getDistributeDataByCurrentUser': (call) => {
    // Lists what the user handed out, from all handovers and not just the newest, so a machine can
    // appear more than once. The query brings text, hence the comparison with '2', and any other
    // value means still waiting. Received ones stay in the list after the machine is gone, while
    // waiting ones disappear.
    const { logo, distributeStatu, beginTime, endTime } = given(call.query)
    return paged(call.own.handovers
      .filter(handover => sameId(handover.distributeBy, call.user.userId)
        && is(logo, handover.logo)
        && isReceived(handover) === (distributeStatu === '2')
        && (isReceived(handover) || !isGone(call.own.machines.get(handover.orderId)))
        && onDays(beginTime, endTime, handover.applyTime))
      .toReversed()
      .map(handover => rowOf(call, handover)), call.query)
  },
  'POST /erp/check/checkMemoryAndColor': ({ own, body }) =>
    ok(own.machines.filter(({ machineNo, pjtMemory, pjtColor }) => body.machineNoList.includes(machineNo) && !(pjtMemory && pjtColor))),

  'POST /erp/store/handlerTake': (call) => {
    // Takes one machine or several: `orderId` is used only when `orderIds` is missing altogether,
    // not when it is an empty list.
    const { orderId, orderIds = [orderId] } = call.body
    return ok(take(call, orderIds))
  },
  'POST /erp/store/handlerTakeByBatchNo': (call) => {
    const { logo, batchNoList } = call.body as BatchTakeover
    // Only newest handovers count, so a machine that was handed on since no longer belongs to its
    // old batch. If that leaves nothing, the request is refused rather than accepted without
    // effect.
    const waiting = newest(call, ({ batchNo, role }) => batchNoList.includes(batchNo) && role === roleOf[logo === 1 ? 500 : 550])
    return ok(waiting.length ? take(call, idsIn(waiting)) : refuse('批次中的机器已不在待接收'))
  },
  'POST /erp/distribute/distributeAdd': (call) => {
    const { orderIds, userIdChecked, intention, distributeRemark, statusChange } = call.body as DistributeRecord
    if (!userIdChecked)
      refuse('请选择接收人')
    // An intention without a role is refused before `handOver` runs. No `from` state is given
    // here, unlike when the result of work is handed on.
    return ok(handOver(call, orderIds, { to: userIdChecked, role: roleOf[intention] ?? refuse('请选择移单目的'), remark: distributeRemark, statusChange }))
  },

  'GET /erp/warehouse/arrivals': (call) => {
    const { logisticsNo = '', status } = call.query
    // An empty tracking number is contained in every other one and so filters nothing. Arrivals of
    // type 5 are shown under a prefixed id with the plain one beside it: 1001 becomes DH1001 with
    // 1001 as `sourceOrderId`. The others keep their id and leave the source empty.
    return paged(summaries(call, purchase => purchase.logisticsNo.includes(logisticsNo))
      .filter(arrival => is(status, arrival.status))
      .map(({ orderId, purchaseAmount, purchaseTime, ...arrival }): ArrivalRow => ({
        ...arrival,
        orderId: arrival.arrivalType === 5 ? `DH${orderId}` : orderId,
        sourceOrderId: arrival.arrivalType === 5 ? orderId : '',
        totalCost: purchaseAmount,
        createTime: purchaseTime,
      })))
  },
  'GET /erp/warehouse/arrivalMachines': (call) => {
    // `status` is taken out because it filters the result, whereas what remains in `numbers` goes
    // into the search itself.
    const { machineNoLike: machineNo, status, ...numbers } = call.query
    return paged(withNumber(call, { machineNo, ...numbers })
      .filter(machine => is(status, machine.status))
      .map(machine => warehouseRow(call, machine)))
  },
  'POST /erp/purchase/detailV2': call => paged(arrivalOf(call, call.body.orderId).map(machine => companyMachineOf(call, machine))),
  'POST /erp/warehouse/receiveArrivals': (call) => {
    const machines = idsIn(call.body).flatMap(id => arrivalOf(call, id))
    // Some may have been booked in singly.
    const waiting = machines.filter(({ status }) => status === TO_BE_RECEIVE.code)
    // Of three machines with one already booked in, only the other two are passed on. When none is
    // waiting, the full list goes to `receive` instead of an empty one.
    receive(call, waiting.length ? waiting : machines)
    return ok()
  },
  'POST /erp/warehouse/receiveArrivalMachines': (call) => {
    const machines: { parentId: Id, machineNo: string }[] = call.body
    // A machine is looked up by its number together with its purchase, so the number alone need
    // not be enough. The purchase id is turned into text for that lookup.
    receive(call, machines.map(({ parentId, machineNo }) => call.own.machines.get({ purchaseParentId: String(parentId), machineNo })))
    return ok()
  },

  'GET /erp/warehouse/searchDistributable': call => paged(distributable(call, withNumber(call, call.query), true)),
  'GET /erp/warehouse/distributable': call => paged(distributable(call, call.own.machines.rows), call.query),
  'POST /erp/warehouse/unaccepted': call => ok(toAccept(call, call.own.machines.filter(({ orderId }) => holdsId(idsIn(call.body), orderId)))),
  'POST /erp/warehouse/autoAccept': (call) => {
    // Only the first failure is read, and the refusal names that machine even if others failed
    // too.
    const { failedList: [refused] } = take(call, idsIn(call.body))
    if (refused)
      refuse(`${refused.machineNo}：${refused.resultMsg}`)
    return ok()
  },
  'POST /erp/warehouse/toAccept': call => paged(toAccept(call, withNumber(call, call.body)), call.query),
}
