/*
 * Deletes machines, puts them into the mini-shop or takes them out, shares them on the marketplace
 * and exports the stock. Apart from machines still waiting to be booked in, which can just be
 * deleted, it acts on machines that inStock or stockOf returns. Deleting also ends every offer and
 * keeps a copy among the deleted machines.
 */
import type { MachineRecord } from '../data/stock'
import type { Operations } from '../operation'
import type { Id } from '@/records/reply'
import { holdsId, sameId } from '@/utils/common/ids'
import { now } from '@/utils/common/times'
import { withdrawListing } from '../listings'
import { inStock, reaches, refuseOthersThanAdministrator, rowOf, stockOf } from '../machines'
import { leaveMarketplace, listingOf, offerOnMarketplace, offerPriced } from '../marketplace'
import { ok, refuse } from '../reply'
import { tableLink } from '../table-link'

/**
 * Laid over the copy of a deleted machine, so that it doesn't still appear as offered.
 */
const onNoChannel = { storeMallFlag: 1 }

/** Into the mini-shop, where the newest come first. */
function offer(machine: MachineRecord) {
  // A machine already on offer keeps its offeredTime; offering it again doesn't move it to the
  // front.
  if (machine.storeMallFlag !== 2)
    Object.assign(machine, { storeMallFlag: 2, offeredTime: now() })
}

/** The marketplace wants a model of the catalogue and, of a used machine, its grade. */
const mayBeShared = ({ productId, machineType, fineness }: MachineRecord) => productId && (machineType === 2 || fineness)

/**
 * Filled from the rows of rowOf, not from the stored records.
 */
const columns = {
  型号: 'productName',
  内存: 'memory',
  颜色: 'color',
  成色: 'fineness',
  IMEI: 'imeiNoFirst',
  总成本: 'totalCost',
  同行价: 'wholesaleAmount',
  零售价: 'retailAmount',
  供应商: 'channelName',
  门店: 'shopName',
  入库时间: 'purchaseTime',
} as const

export const store: Operations<'store'> = {
  'DELETE /erp/machine/delMachine': (call) => {
    const { own, user } = call
    // Those that wait were never the store's.
    const waiting = own.machines.filter({ machineStatus: 1 }).filter(({ machineId }) => holdsId(call.body, machineId))
    // Whatever isn't waiting has to be in stock. If ids 1 and 2 are sent and 1 is waiting, only 2
    // goes to inStock.
    const others = call.body.filter((id: Id) => !waiting.some(({ machineId }) => sameId(machineId, id)))
    // The stock check is skipped only when all the machines are waiting. An empty request still
    // reaches it.
    const machines = others.length || !waiting.length ? inStock(call, others) : []
    // All machines are checked before the first is removed, so one that may not be deleted stops
    // the whole request.
    if (!machines.every(machine => reaches(user, 'delScope', machine)))
      refuse('暂无权限删除该机器')
    waiting.forEach(({ machineId }) => own.machines.remove(machineId))
    for (const machine of machines) {
      // Listings are withdrawn while the machine is still in the records.
      withdrawListing(call, machine.machineId, '机器已删除')
      leaveMarketplace(call, machine.machineId, 1)
      own.machines.remove(machine.machineId)
      // The copy records who deleted the machine and when.
      own.deletedMachines.insert({ ...machine, ...onNoChannel, delUserName: user.userName, delTime: now() })
    }
    return ok()
  },

  'PUT /erp/machine/groundingBatch': (call) => {
    // inStock gets the whole list first, so no machine is offered before all have been looked up.
    inStock(call, call.body).forEach(offer)
    return ok()
  },
  'PUT /erp/machine/grounding/:machineId': (call) => {
    offer(inStock(call, [call.params.machineId])[0])
    return ok()
  },
  'PUT /erp/machine/offShelfBatch': (call) => {
    inStock(call, call.body).forEach(machine => machine.storeMallFlag = 1)
    return ok()
  },

  'PUT /erp/zvt/sync/:machineId': (call) => {
    const [machine] = inStock(call, [call.params.machineId])
    // A single machine that can't be shared is refused with a reason, whereas the batch passes
    // over it.
    if (!mayBeShared(machine))
      refuse('请完善机器型号和成色')
    // Unlike the batch, this doesn't ask whether a listing exists already.
    offerPriced(call, machine.machineId, machine.wholesaleAmount)
    return ok()
  },
  'GET /erp/zvt/batchSharing': (call) => {
    // Those that were taken off stay off.
    stockOf(call).filter(machine => mayBeShared(machine) && !listingOf(call, machine.machineId)).forEach(({ machineId, wholesaleAmount }) => offerOnMarketplace(call, machineId, wholesaleAmount))
    return ok()
  },

  'GET /erp/store/getExportStoreUrl': async (call) => {
    // Keeps the whole stock list, with costs and suppliers, to administrators.
    refuseOthersThanAdministrator(call)
    const rows = stockOf(call).map(machine => rowOf(call, machine))
    return ok(null, { msg: await tableLink('库存数据', columns, rows) })
  },
}
