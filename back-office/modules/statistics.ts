import type { Clerk } from '../machines'
import type { Operations } from '../operation'
import type { OutboundMachineRecord } from '@/records/sales'
import dayjs from 'dayjs'
import { mask, sum } from '../amounts'
import { rowOf, stockOf } from '../machines'
import { is, onDays } from '../matching'
import { given, ok } from '../reply'
import { machineSales, machineTotals } from './sales-records'

const today = () => dayjs().format('YYYY-MM-DD')
const rounded = (value: number) => Number(value.toFixed(2))

/** What today's sales come to, and which share of the machines on offer at midnight they are. */
function salesOfToday(call: Clerk, isWanted: (row: Pick<OutboundMachineRecord, 'isCosell'>) => boolean) {
  const { shopId } = given(call.query)
  const isOf = (row: Pick<OutboundMachineRecord, 'isCosell' | 'shopId'>) => is(shopId, row.shopId) && isWanted(row)
  const sold = machineSales(call).filter(row => row.sellType === 1 && isOf(row) && onDays(today(), today(), row.sellTime))
  const { sellNum, sellAmount, sellGrossProfit } = machineTotals(sold)
  const atMidnight = stockOf(call).filter(row => isOf(row) && row.purchaseTime < today()).length + sold.filter(({ purchaseTime }) => purchaseTime < today()).length
  const isKnown = sellGrossProfit !== mask
  return ok({
    sellNum,
    sellAmount,
    sellGrossProfit,
    avgGrossProfit: isKnown ? sellNum && rounded(Number(sellGrossProfit) / sellNum) : mask,
    cusUnitPrice: sellNum && rounded(Number(sellAmount) / sellNum),
    grossMargin: isKnown ? sellNum && rounded(Number(sellGrossProfit) / Number(sellAmount) * 100) : mask,
    turnoverRate: atMidnight && rounded(sellNum / atMidnight * 100),
  })
}

export const store: Operations<'store'> = {
  'GET /erp/statistics/getStockData': (call) => {
    const { shopId } = given(call.query)
    const costs = stockOf(call).filter(row => is(shopId, row.shopId)).map(machine => rowOf(call, machine).totalCost)
    return ok({ stockNum: costs.length, purchaseAmount: costs.includes(mask) ? mask : sum(costs) })
  },
  'GET /erp/statistics/getOutboundData': call => salesOfToday(call, () => true),
  'GET /erp/statistics/getXyOutboundData': call => salesOfToday(call, ({ isCosell }) => !isCosell),
  'POST /erp/statistics/procurementAnalysisSum': (call) => {
    const { startDate, endDate } = call.body
    const bought = call.own.machines.filter(({ machineStatus, purchaseTime }) => machineStatus !== 1 && onDays(startDate, endDate, purchaseTime))
    const costs = bought.map(machine => rowOf(call, machine).totalCost)
    return ok({ invTotalNum: bought.length, totalCost: costs.includes(mask) ? mask : sum(costs) })
  },
}
