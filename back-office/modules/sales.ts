/*
 * Books machines and accessories out as sales and reads back what was sold together under one
 * sellParentNo. A request is either some machines for one amount or a basket with an amount for
 * each machine; a single machine is treated as a list of one. Both paths finish their checks first
 * and then hand over to recordSale, so a refused request records nothing.
 */
import type { Clerk } from '../machines'
import type { Operations } from '../operation'
import type { BasketSale, OutboundRequest } from '@/records/sales'
import { sameId } from '@/utils/common/ids'
import { paidFor, refuseShortage } from '../accessories'
import { share, sum } from '../amounts'
import { inStock, stockOf } from '../machines'
import { ok, refuse } from '../reply'
import { recordSale } from '../store-sales'
import { openEntry } from './inbound'

/** Machines for one amount. */
function sell(call: Clerk, sale: OutboundRequest) {
  const machines = inStock(call, sale.machineIds)
  // Written as a negation so that text that isn't a number is refused along with zero and negative
  // amounts.
  if (!(Number(sale.sellAmount) > 0))
    refuse('请输入正确的销售金额')
  // Looked up before the sale is recorded, so an entry that can't be used stops the request in
  // time. Without a flowId there is none.
  const entry = sale.flowId && openEntry(call, sale.flowId, 1)
  // Shares are matched to machines by position: 900 for three machines puts 300 on each.
  const amounts = share(sale.sellAmount, machines.length)
  const otherAmounts = share(sale.otherAmount, machines.length)
  const reply = recordSale(call, sale, machines.map((machine, at) => ({ machine, sellAmount: amounts[at], otherAmount: otherAmounts[at] })))
  // The entry can name one machine, so it gets the first.
  if (entry)
    entry.machineId = machines[0].machineId
  return reply
}

/** Of the records in a basket only ids and what was typed count. */
function sellBasket(call: Clerk, { machineDetails, accessoryDetails = [], collectionStatus, ...sale }: BasketSale) {
  // The machine is taken from the present stock by its id; the name sent along serves just for the
  // message when it is gone.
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
  // Every accessory is checked before recordSale takes anything out.
  for (const { accessoryManagementId, sellNum, shopId } of accessoryDetails)
    refuseShortage(call, accessoryManagementId, Number(sellNum), shopId)
  // The basket's collectionStatus is recorded as the paymentStatus.
  return recordSale(call, { ...sale, paymentStatus: collectionStatus, sellChannelIdStr: '' }, machines, accessoryDetails)
}

export const store: Operations<'store'> = {
  'POST /erp/sell/outboundMachineBatch': call => sell(call, call.body),
  'POST /erp/sell/outboundMachine': call => sell(call, { ...call.body, machineIds: [call.body.machineId] }),
  'POST /erp/accessory/or/machine/sell': call => sellBasket(call, call.body),
  'GET /erp/sell/getAllSellDetailByParentNo': ({ own, query: { sellParentNo } }) => {
    const machines = own.sales.filter({ sellParentNo })
    const accessories = own.accessorySales.filter({ sellParentNo })
    // The channel name comes from the first machine, or from the first accessory if no machine was
    // sold; with neither, the record doesn't exist.
    const { sellChannelName } = machines[0] ?? accessories[0] ?? refuse('记录不存在')
    const totalAmount = sum([...machines.map(({ sellAmount }) => sellAmount), ...accessories.map(paidFor)])
    return ok({ channelName: sellChannelName, totalAmount, machineSellDetailResps: machines, accessorySellVOS: accessories.map(({ cost, ...sale }) => sale) })
  },
}
