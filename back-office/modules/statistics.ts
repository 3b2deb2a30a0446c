import type { Clerk } from '../machines'
import type { Operations } from '../operation'
import type { Amount } from '@/records/money'
import type { OutboundMachineRecord } from '@/records/sales'
import dayjs from 'dayjs'
import { average } from '@/utils/common/amounts'
import { mask, total } from '../amounts'
import { reaches, rowOf, stockOf } from '../machines'
import { is, onDays } from '../matching'
import { given, ok } from '../reply'
import { machineSales, machineTotals } from './sales-records'

const today = () => dayjs().format('YYYY-MM-DD')
const percent = (part: Amount, whole: Amount) => average(Number(part) * 100, Number(whole))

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
    avgGrossProfit: isKnown ? sellNum && average(sellGrossProfit, sellNum) : mask,
    cusUnitPrice: sellNum && average(sellAmount, sellNum),
    grossMargin: isKnown ? sellNum && percent(sellGrossProfit, sellAmount) : mask,
    turnoverRate: atMidnight && percent(sellNum, atMidnight),
  })
}

export const store: Operations<'store'> = {
  'GET /erp/statistics/getStockData': (call) => {
    const { shopId } = given(call.query)
    const costs = stockOf(call).filter(row => is(shopId, row.shopId)).map(machine => rowOf(call, machine).totalCost)
    return ok({ stockNum: costs.length, purchaseAmount: total(costs) })
  },
  'GET /erp/statistics/getOutboundData': call => salesOfToday(call, () => true),
  'GET /erp/statistics/getXyOutboundData': call => salesOfToday(call, ({ isCosell }) => !isCosell),
  'POST /erp/statistics/procurementAnalysisSum': (call) => {
    const { startDate, endDate } = call.body
    const bought = call.own.machines.filter(machine => machine.machineStatus !== 1 && reaches(call.user, 'viewScope', machine) && onDays(startDate, endDate, machine.purchaseTime))
    const costs = bought.map(machine => rowOf(call, machine).totalCost)
    return ok({ invTotalNum: bought.length, totalCost: total(costs) })
  },
}
