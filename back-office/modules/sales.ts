import type { Clerk } from '../machines'
import type { Operations } from '../operation'
import type { OutboundRequest } from '@/records/sales'
import dayjs from 'dayjs'
import { share, sum } from '../amounts'
import { saleNumber } from '../data/sales'
import { inStock } from '../machines'
import { ok, refuse } from '../reply'
import { openEntry } from './inbound'

function sell(call: Clerk, sale: OutboundRequest) {
  const { own, user } = call
  const machines = inStock(call, sale.machineIds)
  if (!(Number(sale.sellAmount) > 0))
    refuse('请输入正确的销售金额')
  const entry = sale.flowId && openEntry(call, sale.flowId, 1)

  const sellTime = sale.outboundDate || dayjs().format('YYYY-MM-DD HH:mm:ss')
  const sellParentNo = saleNumber(call.all.sales.rows.length + 1)
  const amounts = share(sale.sellAmount, machines.length)
  const otherAmounts = share(sale.otherAmount, machines.length)
  machines.forEach((machine, at) => {
    machine.machineStatus = 3
    own.sales.insert({
      machineId: machine.machineId,
      sellType: 1,
      sellAmount: amounts[at],
      otherAmount: otherAmounts[at],
      collectionStatus: Number(sale.paymentStatus),
      sellChannelId: sale.sellChannelId,
      sellChannelName: own.channels.find(sale.sellChannelId)?.channelName ?? sale.sellChannelIdStr,
      sellTime,
      // Screens that correct a sale begin with this time and send it back as that of the sale.
      createTime: sellTime,
      sellUserId: user.userId,
      createBy: user.userName,
      remark: sale.remark ?? '',
      sellParentNo,
    })
  })
  if (entry)
    entry.machineId = machines[0].machineId
  return ok(sellParentNo)
}

export const store: Operations<'store'> = {
  'POST /erp/sell/outboundMachineBatch': call => sell(call, call.body),
  'POST /erp/sell/outboundMachine': call => sell(call, { ...call.body, machineIds: [call.body.machineId] }),
  'GET /erp/sell/getAllSellDetailByParentNo': ({ own, query: { sellParentNo } }) => {
    const lines = own.sales.filter({ sellParentNo })
    if (lines.length === 0)
      refuse('记录不存在')
    return ok({ channelName: lines[0].sellChannelName, totalAmount: sum(lines.map(({ sellAmount }) => sellAmount)), machineSellDetailResps: lines })
  },
}
