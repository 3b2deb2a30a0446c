import type { MachineRecord } from '../data/stock'
import type { Clerk } from '../machines'
import type { Operations } from '../operation'
import type { SoldAccessoryLine } from '@/records/baskets'
import type { Amount } from '@/records/money'
import type { BasketSale, OutboundRequest } from '@/records/sales'
import { sameId } from '@/utils/common/ids'
import { now } from '@/utils/common/times'
import { accessoryOf, paidFor, refuseShortage, takePieces } from '../accessories'
import { kept, share, sum } from '../amounts'
import { saleNumber } from '../data/sales'
import { withdrawListing } from '../listings'
import { inStock, stockOf } from '../machines'
import { ok, refuse } from '../reply'
import { openEntry } from './inbound'

interface Line { sellAmount: Amount, otherAmount?: Amount }

/** What goes out at once shares a number, which it answers. */
function record(
  call: Clerk,
  { paymentStatus, sellChannelId, sellChannelIdStr, outboundDate, remark }: Omit<OutboundRequest, 'machineIds' | 'sellAmount'>,
  machines: (Line & { machine: MachineRecord })[],
  accessories: SoldAccessoryLine[] = [],
) {
  const { own, all, user } = call
  const sellTime = outboundDate || now()
  const sale = {
    collectionStatus: Number(paymentStatus),
    sellChannelId,
    sellChannelName: own.channels.find(sellChannelId)?.channelName ?? sellChannelIdStr,
    sellTime,
    sellUserId: user.userId,
    remark: remark ?? '',
    sellParentNo: saleNumber(all.sales.rows.length + all.accessorySales.rows.length + 101),
  }
  for (const { accessoryManagementId, sellNum, shopId, sellAmount, otherAmount, isGift } of accessories) {
    const { accessoryName, accessoryNo, oneCategoryName } = accessoryOf(call, own.accessories.get(accessoryManagementId))
    const cost = takePieces(call, accessoryManagementId, Number(sellNum), shopId)
    own.accessorySales.insert({
      ...sale,
      accessoryId: accessoryManagementId,
      accessoryName,
      accessoryNo,
      oneCategoryName,
      sellNum: Number(sellNum),
      sellAmount,
      otherAmount: kept(otherAmount),
      isGift,
      cost,
      sellUserName: user.userName,
    })
  }
  for (const { machine, sellAmount, otherAmount } of machines) {
    machine.machineStatus = 3
    withdrawListing(call, machine.machineId)
    own.sales.insert({
      ...sale,
      machineId: machine.machineId,
      sellType: 1,
      sellAmount: kept(sellAmount),
      otherAmount: kept(otherAmount),
      // Screens that correct a sale begin with this time and send it back as that of the sale.
      createTime: sellTime,
      createBy: user.userName,
    })
  }
  return ok(sale.sellParentNo)
}

/** Machines for one amount. */
function sell(call: Clerk, sale: OutboundRequest) {
  const machines = inStock(call, sale.machineIds)
  if (!(Number(sale.sellAmount) > 0))
    refuse('请输入正确的销售金额')
  const entry = sale.flowId && openEntry(call, sale.flowId, 1)
  const amounts = share(sale.sellAmount, machines.length)
  const otherAmounts = share(sale.otherAmount, machines.length)
  const reply = record(call, sale, machines.map((machine, at) => ({ machine, sellAmount: amounts[at], otherAmount: otherAmounts[at] })))
  if (entry)
    entry.machineId = machines[0].machineId
  return reply
}

/** Of the records in a basket only ids and what was typed count. */
function sellBasket(call: Clerk, { machineDetails, accessoryDetails = [], collectionStatus, ...sale }: BasketSale) {
  const stock = stockOf(call)
  const machines = machineDetails.map(({ machineId, productName, sellAmount, otherAmount }) => ({
    machine: stock.find(machine => sameId(machine.machineId, machineId)) ?? refuse(`${productName}已不在库存，请移除后重试`),
    sellAmount,
    otherAmount,
  }))
  if (!machines.length && !accessoryDetails.length)
    refuse('请选择机器或配件')
  if (machines.some(({ sellAmount }) => !(Number(sellAmount) > 0)))
    refuse('请输入正确的销售金额')
  for (const { accessoryManagementId, sellNum, shopId } of accessoryDetails)
    refuseShortage(call, accessoryManagementId, Number(sellNum), shopId)
  return record(call, { ...sale, paymentStatus: collectionStatus, sellChannelIdStr: '' }, machines, accessoryDetails)
}

export const store: Operations<'store'> = {
  'POST /erp/sell/outboundMachineBatch': call => sell(call, call.body),
  'POST /erp/sell/outboundMachine': call => sell(call, { ...call.body, machineIds: [call.body.machineId] }),
  'POST /erp/accessory/or/machine/sell': call => sellBasket(call, call.body),
  'GET /erp/sell/getAllSellDetailByParentNo': ({ own, query: { sellParentNo } }) => {
    const machines = own.sales.filter({ sellParentNo })
    const accessories = own.accessorySales.filter({ sellParentNo })
    const { sellChannelName } = machines[0] ?? accessories[0] ?? refuse('记录不存在')
    const totalAmount = sum([...machines.map(({ sellAmount }) => sellAmount), ...accessories.map(paidFor)])
    return ok({ channelName: sellChannelName, totalAmount, machineSellDetailResps: machines, accessorySellVOS: accessories.map(({ cost, ...sale }) => sale) })
  },
}
