/*
 * Takes company machines out of stock and corrects their amounts. Selling, shipping and offering
 * first pass the chosen ids through the same stock check, then write the customer and the new
 * status onto the machines. Selling and shipping also withdraw them from other platforms, which
 * offering does not. Adjusting works on any machine, in stock or not. Each change ends with a note
 * in the machine's operations.
 */
import type { Colleague } from './company-stock'
import type { CompanyMachineRecord } from './data/company-stock'
import type { CompanyChannel } from '@/records/channels'
import type { Amount } from '@/records/money'
import type { Id } from '@/records/reply'
import type { AdjustReason } from '@/utils/common/adjust-reasons'
import dayjs from 'dayjs'
import { adjustReason, adjustRight, adjustTypeName } from '@/utils/common/adjust-reasons'
import { orderStatusEnum } from '@/utils/common/machine-status'
import { now } from '@/utils/common/times'
import { kept } from './amounts'
import { isInStock, noteOperation } from './company-stock'
import { withdrawListing } from './listings'
import { leaveMarketplace } from './marketplace'
import { leavePaipai } from './paipai'
import { refuse } from './reply'

/** Somebody may have sold one of them meanwhile; the user hears which. */
function inStock({ own }: Colleague, orderIds: Id[]) {
  if (orderIds.length === 0)
    refuse('请选择机器')
  // Keeps the order of the ids, on which sell relies to match machines with lines by position. The
  // list is complete before a caller changes the first machine.
  return orderIds.map((orderId) => {
    const machine = own.machines.get(orderId)
    return isInStock(machine) ? machine : refuse(`${machine.productName} ${machine.imeiNoFirst || machine.machineNo}不在库存中，请移除后重试`)
  })
}

/** From all platforms. */
export function withdraw(call: Colleague, machine: CompanyMachineRecord, reason?: string) {
  // Clears only the names kept on the machine itself; the listings in the other tables are ended
  // by the calls below.
  machine.publishPlatforms = []
  withdrawListing(call, machine.orderId, reason)
  leavePaipai(call, machine.orderId, reason)
  leaveMarketplace(call, machine.orderId, 2)
}

/**
 * What is the same for all machines of one sale; price and fee differ by line.
 */
type Sale
  = & Pick<CompanyMachineRecord, 'sellChannelId' | 'sellBy' | 'sellTime' | 'collectionStatus'>
    & Partial<Pick<CompanyMachineRecord, 'sellPlatParentOrderId' | 'sellLogisticsNo'>>
    & { remark?: string }

/** What a customer keeps of a price. */
const feeOf = ({ enable, feeType, feeRate }: CompanyChannel, price: Amount) =>
  enable !== 'Y' ? 0 : feeType === 1 ? Number(feeRate) : Math.round(Number(price) * Number(feeRate)) / 100

/** Of the lines only the ids and the prices count. */
export function sell(call: Colleague, lines: { orderId: Id, sellOrderAmount: Amount }[], sale: Sale) {
  const machines = inStock(call, lines.map(({ orderId }) => orderId))
  // The whole channel is kept, as feeOf needs its fee settings. A rate is a percentage rounded to
  // the fen: 1999 at 1.5 gives Math.round(2998.5) / 100, so 29.99. With feeType 1 the rate is
  // itself the amount, and a channel that isn't enabled takes none.
  const customer = call.own.channels.get(sale.sellChannelId)
  const { channelId: sellChannelId, channelName } = customer
  // Blank is refused by name because Number('') is 0, and 0 is a valid price here.
  if (lines.some(({ sellOrderAmount }) => sellOrderAmount === '' || !(Number(sellOrderAmount) >= 0)))
    refuse('请输入正确的销售金额')

  machines.forEach((machine, at) => {
    withdraw(call, machine)
    // sellParentId is built from the first machine, so all lines share it: machines 12 and 15 both
    // get a number ending in 12. The platform's order number falls back to the one that offer may
    // have stored.
    Object.assign(machine, {
      status: orderStatusEnum.SELLED.code,
      sellOrderAmount: kept(lines[at].sellOrderAmount),
      sellFee: feeOf(customer, lines[at].sellOrderAmount),
      sellParentId: `XS${dayjs().format('YYYYMMDD')}${machines[0].orderId}`,
      sellChannelId,
      sellBy: sale.sellBy,
      sellTime: sale.sellTime,
      deliveryTime: now(),
      collectionStatus: sale.collectionStatus,
      sellPlatParentOrderId: sale.sellPlatParentOrderId || machine.sellPlatParentOrderId,
      sellLogisticsNo: sale.sellLogisticsNo ?? '',
    } satisfies Partial<CompanyMachineRecord>)
    // Filtering drops an absent remark, so no comma is left hanging.
    noteOperation(call, machine, '销售出库', [`售给${channelName}`, sale.remark].filter(Boolean).join('，'))
  })
}

/** Machines leave the stock with a parcel to whoever buys them; nobody has said for how much. */
export function shipOut(call: Colleague, orderIds: Id[], { sellChannelId, sellBy, sellTime }: Pick<CompanyMachineRecord, 'sellChannelId' | 'sellBy' | 'sellTime'>, sellLogisticsNo: string) {
  const machines = inStock(call, orderIds)
  const { channelId, channelName } = call.own.channels.get(sellChannelId)
  for (const machine of machines) {
    withdraw(call, machine)
    // Price, fee and collection status stay as they are. The status still counts as gone, so the
    // IMEI may be booked in again.
    Object.assign(machine, {
      status: orderStatusEnum.SELLE_OUT_ONLY.code,
      sellChannelId: channelId,
      sellBy,
      sellTime,
      deliveryTime: now(),
      sellLogisticsNo,
    } satisfies Partial<CompanyMachineRecord>)
    noteOperation(call, machine, '仅出库', `寄给${channelName}，快递单号${sellLogisticsNo}`)
  }
}

/** Puts machines on sale for a customer. */
export function offer(call: Colleague, orderIds: Id[], { sellChannelId, sellPlatParentOrderId }: Pick<CompanyMachineRecord, 'sellChannelId' | 'sellPlatParentOrderId'>) {
  const { channelId, channelName } = call.own.channels.get(sellChannelId)
  for (const machine of inStock(call, orderIds)) {
    // Whoever offers the machine becomes its seller, even if it had another.
    Object.assign(machine, {
      status: orderStatusEnum.SELL_ING.code,
      sellChannelId: channelId,
      sellPlatParentOrderId,
      sellBy: call.user.userId!,
      groundBy: call.user.userId,
      groundTime: now(),
    } satisfies Partial<CompanyMachineRecord>)
    noteOperation(call, machine, '上架销售', `上架给${channelName}`)
  }
}

/**
 * Which amount a reason overwrites. The type demands an entry for each reason code, so a new
 * reason can't be added without naming its field.
 */
export const adjustedFields = {
  110: 'purchaseAmount',
  120: 'maintenanceCost',
  140: 'purchaseAdjustAmount',
  150: 'sellOrderAmount',
  170: 'sellAdjustAmount',
} as const satisfies Record<AdjustReason['code'], keyof CompanyMachineRecord>

/** Corrects one amount of each machine. */
export function adjust(call: Colleague, reasonCode: Id, lines: { orderId: Id, adjustedAmount: Amount, remark: string }[]) {
  const { own, user } = call
  const { code, adjustType, name } = adjustReason(reasonCode) ?? refuse('调整原因有误')
  // Zero and negative amounts pass; blank is tested apart because it would turn into 0.
  if (lines.some(({ adjustedAmount }) => adjustedAmount === '' || !Number.isFinite(Number(adjustedAmount))))
    refuse('请填写调整后金额')
  // All ids are looked up before the first amount changes.
  const machines = lines.map(({ orderId }) => own.machines.get(orderId))

  const field = adjustedFields[code]
  const createTime = now()
  machines.forEach((machine, at) => {
    // Must be read before the assignment below, which overwrites it; the record, the machine and
    // the note all need the old amount.
    const beforeAmount = machine[field]
    const afterAmount = Number(lines[at].adjustedAmount)
    own.adjustments.insert({ orderId: machine.orderId, adjustType, adjustReason: code, beforeAmount, afterAmount, remark: lines[at].remark, createBy: user.userId, createTime })
    // The machine remembers just its latest adjustment, while the inserted rows keep the earlier
    // ones.
    Object.assign(machine, {
      [field]: afterAmount,
      adjustUser: user.userId,
      adjustType: adjustTypeName(adjustType),
      adjustReason: name,
      topAmount: beforeAmount,
      adjustedAmount: afterAmount,
      adjustedTime: createTime,
    })
    // The amounts go in as guarded text, so operationsOf shows them only to users with the
    // matching right.
    noteOperation(call, machine, name, '', { right: adjustRight(adjustType), text: `由「${beforeAmount}」改为「${afterAmount}」` })
  })
}
