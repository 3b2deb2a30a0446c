/*
 * Corrects what has already been booked: accessory sales, the purchase of a machine, its sale, and
 * the return of a sold machine. `purchaseOf` checks the purchase part of a form and turns it into
 * fields, for corrections as well as returns. `saleOf` finds the sale and refuses one that was
 * returned before. Handlers write only after these checks have passed.
 */
import type { MachineRecord } from '../data/stock'
import type { Clerk } from '../machines'
import type { Operations } from '../operation'
import type { AccessorySaleUpdate, SaleUpdate } from '@/records/sales'
import type { PurchaseUpdate, ReturnReceiptRequest } from '@/records/stock'
import { holdsId, sameId } from '@/utils/common/ids'
import { now } from '@/utils/common/times'
import { kept, mask, sum } from '../amounts'
import { machineOf, maySee, reaches, refuseTakenImei, rowOf } from '../machines'
import { ok, refuse } from '../reply'
import { accessorySales } from './sales-records'

const amounts = ['purchaseAmount', 'otherCostsAmount', 'wholesaleAmount', 'retailAmount'] as const

/** What a form says of the purchase. Amounts that the user may not see keep their value, whatever it says. */
function purchaseOf(call: Clerk, machine: MachineRecord, body: PurchaseUpdate) {
  const { own, user } = call
  if (!reaches(user, 'updateScope', machine))
    refuse('暂无权限修改该机器')
  // The machine's own id is passed so that its unchanged IMEI doesn't count as taken.
  refuseTakenImei(call, body.imeiNoFirst, machine.machineId)
  const row = rowOf(call, machine)
  // `rowOf` masks what the user may not see. A masked amount is missing from the result, so
  // merging it leaves the stored value alone.
  const known = amounts.filter(field => row[field] !== mask)
  // Written as a negated comparison to catch NaN as well: '' becomes 0 and 'abc' NaN, and both are
  // refused. The check applies only if the user can see the amount, as otherwise the form can't
  // hold it.
  if (known.includes('purchaseAmount') && !(Number(body.purchaseAmount) > 0))
    refuse('请输入正确的入库金额')
  const { shopId, imeiNoFirst, storeWarranty, innerRemark, machineDescribe, channelId, purchaseTime } = body
  return {
    ...Object.fromEntries(known.map(field => [field, kept(body[field])])),
    shopId,
    shopName: own.shops.find(shopId)?.shopName ?? '',
    imeiNoFirst,
    storeWarranty,
    innerRemark,
    machineDescribe,
    paymentStatus: Number(body.paymentStatus),
    channelId,
    channelName: own.channels.find(channelId)?.channelName ?? body.channelStr,
    purchaseTime,
  }
}

/** A sale that still stands. */
function saleOf(call: Clerk, { sellId, machineId }: SaleUpdate | ReturnReceiptRequest) {
  const machine = machineOf(call, machineId)
  const sale = call.own.sales.get(sellId)
  if (!maySee(call)(sale))
    refuse('暂无权限')
  // Sale and machine must belong together; a pair that doesn't match gets the same refusal as a
  // returned sale.
  return sale.sellType === 1 && sameId(sale.machineId, machineId) ? { machine, sale } : refuse('该机器已退货')
}

export const store: Operations<'store'> = {
  'GET /erp/accessory/getAccessorySellDetailById': call => ok(accessorySales(call).find(({ id }) => sameId(id, call.query.id)) ?? refuse('记录不存在')),
  'POST /erp/accessory/updateAccessorySellDetail': (call) => {
    const { id, sellAmount, otherAmount, isGift, collectionStatus, sellChannelId, sellTime, remark }: AccessorySaleUpdate = call.body
    // With `isGift` 2 the sale may have no amount.
    if (isGift !== 2 && !(Number(sellAmount) > 0))
      refuse('请输入正确的销售金额')
    const sale = call.own.accessorySales.get(id)
    if (!maySee(call)(sale))
      refuse('记录不存在')
    Object.assign(sale, {
      sellAmount: kept(sellAmount),
      otherAmount: kept(otherAmount),
      isGift,
      collectionStatus,
      sellChannelId,
      sellChannelName: call.own.channels.find(sellChannelId)?.channelName ?? '',
      sellTime,
      remark,
    })
    return ok()
  },

  'PUT /erp/machine/updateWarehousing': (call) => {
    const machine = machineOf(call, call.body.machineId)
    // `purchaseOf` is evaluated before the assignment starts, so a refusal leaves the machine
    // unchanged.
    Object.assign(machine, purchaseOf(call, machine, call.body))
    return ok()
  },
  'PUT /erp/sell/updateOutbound': (call) => {
    const body: SaleUpdate = call.body
    const { sale } = saleOf(call, body)
    if (!(Number(body.sellAmount) > 0))
      refuse('请输入正确的销售金额')
    // An unknown channel keeps the name sent with the form, whereas a corrected accessory sale
    // gets an empty one.
    Object.assign(sale, {
      sellAmount: Number(body.sellAmount),
      otherAmount: kept(body.otherAmount),
      collectionStatus: Number(body.paymentStatus),
      sellChannelId: body.sellChannelId,
      sellChannelName: call.own.channels.find(body.sellChannelId)?.channelName ?? body.sellChannelIdStr,
      sellTime: body.outboundDate,
      remark: body.remark,
    })
    return ok()
  },
  /** The record of the sold machine stays as it is; the machine in stock gets a new one. */
  'POST /erp/return/sellSaveMachineReceipt': (call) => {
    const { own, user } = call
    const body: ReturnReceiptRequest = call.body
    const { machine, sale } = saleOf(call, body)
    const time = now()
    // The order of the spreads matters: the form overrides the copied machine, and the fixed
    // fields override both. `machineId` is emptied so that the new record doesn't take over the id
    // of the sold one, which `returnSourceMachineId` keeps.
    const { machineId } = own.machines.insert({
      ...machine,
      ...purchaseOf(call, machine, body),
      machineId: undefined,
      machineStatus: 2,
      returnSourceMachineId: machine.machineId,
      storeMallFlag: 1,
      ownerId: user.userId,
      createBy: user.userName,
      createTime: time,
    })
    // What a Xianyu buyer sends back can go on sale again, whether the refund has been made or is still to come.
    const received = own.xianyuOrders.filter({ orderStatus: 4 }).map(({ goodsId }) => goodsId)
    // Goods of the sold machine with status 3 or 6 are pointed to the new record, except those in
    // an order of status 4, which stay with the old one.
    own.xianyuGoods
      .filter(goods => sameId(goods.machineId, machine.machineId) && [3, 6].includes(goods.productStatus) && !holdsId(received, goods.id))
      .forEach(goods => goods.machineId = machineId)
    // With `collectionStatus` 1 the sale amount is added to the bill: a refund of 500 on a sale of
    // 800 gives 1300, otherwise 500.
    const owed = sale.collectionStatus === 1 ? sale.sellAmount : 0
    // `sellType` 2 is what makes `saleOf` refuse a second return or a later correction.
    Object.assign(sale, { sellType: 2, returnTime: time, refundAmount: Number(body.refundAmount), billAmount: sum([body.refundAmount, owed]) })
    return ok()
  },
}
