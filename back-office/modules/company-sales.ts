/*
 * Reports on a company's sold machines as lists, totals and a sales board. Each route turns its
 * own parameter names into a SoldQuery and passes it to sold, which filters, sorts and builds the
 * rows. summary adds those rows up, so a list and its totals agree when they are asked with the
 * same conditions. Nothing is stored; each request calculates afresh.
 */
import type { Colleague } from '../company-stock'
import type { Operations } from '../operation'
import type { Amount } from '@/records/money'
import type { Id } from '@/records/reply'
import type { SoldGoodsSummary } from '@/records/sales'
import type { SalesBoard } from '@/records/statistics'
import dayjs from 'dayjs'
import { average } from '@/utils/common/amounts'
import { sameId } from '@/utils/common/ids'
import { orderStatusEnum } from '@/utils/common/machine-status'
import { sum } from '../amounts'
import { companyMachineOf, isInScope } from '../company-stock'
import { among, is, newestBy, onDays } from '../matching'
import { given, ok, paged } from '../reply'

/**
 * channelId is where a machine was bought and sellChannelId where it was sold. The dates from and
 * to apply to sellTime, also when returns are asked for.
 */
interface SoldQuery {
  statusList: Id[]
  channelId?: Id
  sellChannelId?: Id
  sellBy?: Id
  imei?: string
  from?: string
  to?: string
}

/** The newest first. Whoever has sold a machine sees that, whatever else they may see. */
function sold(call: Colleague, asked: SoldQuery) {
  const { statusList, channelId, sellChannelId, sellBy, imei = '', from, to } = given(asked)
  return call.own.machines
    .filter(machine => (isInScope(call, machine) || sameId(machine.sellBy, call.user.userId))
      && among(statusList, machine.status)
      && is(channelId, machine.purchaseChannelId)
      && is(sellChannelId, machine.sellChannelId)
      && is(sellBy, machine.sellBy)
      && machine.imeiNoFirst.includes(imei)
      && onDays(from, to, machine.sellTime))
    .toSorted(newestBy('sellTime'))
    .map((machine) => {
      const row = companyMachineOf(call, machine)
      // Profit is income plus the negated cost: 3200 and 2900 give 300. A purchase channel that
      // can't be found leaves its name empty.
      return {
        ...row,
        purchaseChannelName: call.own.channels.find(machine.purchaseChannelId)?.channelName ?? '',
        grossProfit: sum([row.totalIncome, -Number(row.totalCost)]),
      }
    })
}

/** What the list and the board tell alike. */
function summary(rows: ReturnType<typeof sold>) {
  const total = (field: 'totalCost' | 'totalIncome' | 'grossProfit') => sum(rows.map(row => row[field]))
  return { unitCount: rows.length, totalCost: total('totalCost'), totalIncome: total('totalIncome'), grossProfit: total('grossProfit') } satisfies SoldGoodsSummary
}

function salesBoard(call: Colleague): SalesBoard {
  const { beginTime: from, endTime: to } = call.body.params
  const rows = sold(call, { statusList: [orderStatusEnum.SELLED.code], from, to })
  const { unitCount, totalIncome, grossProfit } = summary(rows)
  const sellAmount = sum(rows.map(row => row.sellOrderAmount))
  // With nothing sold this gives 0 instead of dividing by zero. A profit of 600 on 3 machines
  // gives 200.
  const ofEach = (whole: Amount) => unitCount && average(whole, unitCount)
  // The rate is a percentage: a profit of 300 on sales of 3000 is 300 * 100 / 3000 = 10, and 0
  // when there are no sales. The cycle counts full days, so 3 days and 23 hours count as 3.
  // Finished returns have a status of their own and need a second query; they aren't part of
  // sellCount.
  return {
    sellCount: unitCount,
    sellAmount,
    totalIncome,
    grossProfit,
    grossProfitPerUnit: ofEach(grossProfit),
    grossProfitRate: sellAmount && average(Number(grossProfit) * 100, sellAmount),
    salesCycle: ofEach(sum(rows.map(({ sellTime, purchaseTime }) => dayjs(sellTime).diff(purchaseTime, 'day')))),
    sellReturnCount: sold(call, { statusList: [orderStatusEnum.SELL_RETURN_FINISHED.code], from, to }).length,
  }
}

function soldGoods(call: Colleague) {
  // The query calls the selling channel marketingChannel, while channelId is the purchase channel.
  // The dates come under flat keys that contain the brackets, not in a nested object.
  const { status, marketingChannel, imeiNo, channelId, sellBy } = call.query
  return sold(call, { statusList: [status], channelId, sellBy, sellChannelId: marketingChannel, imei: imeiNo, from: call.query['params[beginTime]'], to: call.query['params[endTime]'] })
}

function simpleSoldGoods(call: Colleague) {
  // Only the number and the dates are named differently here; the other conditions pass through
  // rest under the names that sold knows.
  const { imeiNoFirst, sellBeginTime, sellEndTime, ...rest } = call.body
  return sold(call, { ...rest, imei: imeiNoFirst, from: sellBeginTime, to: sellEndTime })
}

/**
 * The board goes out as a page with a single row.
 */
export const company: Operations<'company'> = {
  'POST /erp/report/saleBulletinBoard': call => paged([salesBoard(call)]),

  'GET /erp/sell/getSoldList': call => paged(soldGoods(call), call.query),
  'GET /erp/data/sell/toBeSellData': call => ok(summary(soldGoods(call))),
  'POST /erp/purchase/simpleStoreOutedList': call => paged(simpleSoldGoods(call), call.query),
  'POST /erp/data/simple/sell/toBeSellData': call => ok(summary(simpleSoldGoods(call))),
}
