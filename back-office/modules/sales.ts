import type { Operations } from '../operation'
import type { OutboundRequest } from '@/records/sales'
import dayjs from 'dayjs'
import { sameId } from '@/utils/common/ids'
import { share, sum } from '../amounts'
import { saleNumber } from '../data/sales'
import { stockOf } from '../machines'
import { ok, refuse } from '../reply'
import { openEntry } from './inbound'

export const store: Operations<'store'> = {
  'POST /erp/sell/outboundMachineBatch': (call) => {
    const { own, user } = call
    const sale: OutboundRequest = call.body
    const stock = stockOf(call)
    const machines = [...new Set(sale.machineIds.map(String))]
      .map(id => stock.find(({ machineId }) => sameId(machineId, id)) ?? refuse('机器不在库存中，请刷新后重试'))
    if (machines.length === 0)
      refuse('请选择机器')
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
  },
  'GET /erp/sell/getAllSellDetailByParentNo': ({ own, query: { sellParentNo } }) => {
    const lines = own.sales.filter({ sellParentNo })
    if (lines.length === 0)
      refuse('记录不存在')
    return ok({ channelName: lines[0].sellChannelName, totalAmount: sum(lines.map(({ sellAmount }) => sellAmount)), machineSellDetailResps: lines })
  },
}
