/*
 * Takes machines into a store's stock, whether typed in, waiting from an import or belonging to a
 * bookkeeping entry. All three requests end in bookIn, which checks the request, writes the
 * machine with machineStatus 2 and then saves its report and offers it wherever the switches say.
 * The callers settle beforehand which waiting machine or entry is meant.
 */
import type { MachineRecord } from '../data/stock'
import type { Clerk } from '../machines'
import type { Operations } from '../operation'
import type { ImportReceipt } from '@/records/imports'
import type { Id } from '@/records/reply'
import type { InboundRequest } from '@/records/stock'
import { sameId } from '@/utils/common/ids'
import { now } from '@/utils/common/times'
import { kept, mask } from '../amounts'
import { publish, usualLines } from '../listings'
import { refuseTakenImei, rowOf } from '../machines'
import { offerOnMarketplace } from '../marketplace'
import { saveReport } from '../quality'
import { ok, refuse } from '../reply'
import { draftGoods } from '../xianyu'
import { shopsOf } from './shops'

/** The request's codes are texts, and its true publishes; the record's are numbers, and true is not published yet. */
function bookIn(call: Clerk, { flowId, switchSyncSell, isAddZvt, isCosell, orderCheckDetail, ...request }: InboundRequest, waiting?: MachineRecord) {
  const { own, user } = call
  // The checks come before the first write, so a refused request leaves no machine behind.
  refuseTakenImei(call, request.imeiNoFirst)
  // This is the row as the user sees it, with the mask in place of amounts they may not see.
  const known = waiting && rowOf(call, waiting)
  // Who may not see an amount leaves it as it is, unless they tell a new one.
  for (const field of ['purchaseAmount', 'otherCostsAmount', 'retailAmount', 'wholesaleAmount'] as const)
    request[field] = known?.[field] === mask && !Number(request[field]) ? String(waiting![field]) : request[field]
  // The shop has to be among those shopsOf gives for this call, and the stored shopName is taken
  // from it, not from the request.
  const shop = shopsOf(call).find(({ id }) => sameId(id, request.shopId)) ?? refuse('请选择门店')
  // Written as a negation so that NaN, from a text that is no number, is refused along with zero
  // and less.
  if (!(Number(request.purchaseAmount) > 0))
    refuse('请输入正确的入库金额')

  // The lines are worked out from the request before the machine is written, but published only at
  // the end, when there is a machineId.
  const listed = switchSyncSell === '1' && usualLines(call, request)

  // The request is spread first, so that the converted numbers below replace its texts.
  const booked = {
    ...request,
    machineStatus: 2,
    machineType: Number(request.machineType),
    paymentStatus: Number(request.paymentStatus),
    purchaseAmount: kept(request.purchaseAmount),
    otherCostsAmount: kept(request.otherCostsAmount),
    wholesaleAmount: kept(request.wholesaleAmount),
    retailAmount: kept(request.retailAmount),
    storeMallFlag: Number(request.storeMallFlag),
    shopName: shop.shopName,
    channelName: own.channels.find(request.channelId)?.channelName ?? '',
    ownerId: user.userId,
    createBy: user.userName,
    createTime: now(),
  }
  // A waiting machine is overwritten in place and keeps its machineId, while a new one gets its id
  // on insertion. The amounts taken over from waiting above must therefore be read before this.
  const machine = waiting ? Object.assign(waiting, booked) : own.machines.insert({ ...booked, machineId: undefined, source: null })
  if (orderCheckDetail)
    saveReport(call, machine.machineId, orderCheckDetail)
  // From here on each step needs the machineId of the stored machine.
  if (isAddZvt)
    offerOnMarketplace(call, machine.machineId, machine.wholesaleAmount)
  if (listed)
    publish(call, machine.machineId, listed)
  if (isCosell)
    draftGoods(call, machine.machineId)
  return machine
}

/** An entry without a machine, which a purchase or a sale can complete. */
export function openEntry({ own }: Clerk, flowId: Id, reType: 1 | 2) {
  const entry = own.bookkeeping.get(flowId)
  // reType has to match the kind asked for, and an entry takes one machine only: once machineId is
  // set, a repeated request ends here.
  return entry.machineId || entry.reType !== reType ? refuse('该记账已关联机器，请刷新后重试') : entry
}

export const store: Operations<'store'> = {
  'POST /erp/purchase/saveMachineReceipt': (call) => {
    bookIn(call, call.body)
    return ok()
  },
  'POST /erp/purchase/saveVarIdotMachineReceipt': (call) => {
    // switchEle fills in for switchSyncSell when that is undefined, and '0', which publishes
    // nothing, when both are missing.
    const { machineId, switchEle, switchSyncSell = switchEle, ...receipt }: ImportReceipt = call.body
    // Booking sets machineStatus to 2, so sending the same receipt twice is refused the second
    // time.
    const waiting = call.own.machines.find({ machineId, machineStatus: 1 }) ?? refuse('该机器已入库或已移除，请刷新后重试')
    bookIn(call, { ...receipt, switchSyncSell: switchSyncSell ?? '0' }, waiting)
    return ok()
  },
  'POST /erp/purchase/accountsBindMachineReceipt': (call) => {
    // The entry is checked before booking, or a machine would be stored for an entry that can't
    // take it.
    const entry = openEntry(call, call.body.flowId, 2)
    entry.machineId = bookIn(call, call.body).machineId
    return ok()
  },
}
