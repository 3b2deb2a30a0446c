/*
 * Lists sales of machines and accessories, filters and totals them, and turns them into tables for
 * export. machineSales and accessorySales build the rows: each keeps the sales maySee lets
 * through, sorts them newest first and adds the computed amounts. The filters work on those
 * finished rows, and the totals work on what the filters leave, so a list and its figures agree.
 * Choice lists such as categories, brands, colours and memory sizes also come from machineSales,
 * so they offer just what occurs in visible sales. The rows of machineSales and the figures of
 * machineTotals also feed the statistics module.
 */
import type { Clerk } from '../machines'
import type { Operations } from '../operation'
import { sameId } from '@/utils/common/ids'
import { paidFor, piecesOf } from '../accessories'
import { mask, sum, total } from '../amounts'
import { everMachine, mayKnow, maySee, refuseOthersThanAdministrator, rowOf } from '../machines'
import { among, groups, is, listIn, newestBy, onDays } from '../matching'
import { repairsOn } from '../repairs'
import { given, ok, paged } from '../reply'
import { soldAs } from '../sold-machines'
import { tableLink } from '../table-link'
import { stocktakingTable } from './stocktaking'

/** The newest first. */
export const machineSales = (call: Clerk) => call.own.sales.filter(maySee(call)).sort(newestBy('sellTime')).map((sale) => {
  // A sale holds a machineId, so the machine's own row has to be looked up before the two can be
  // merged.
  const row = rowOf(call, everMachine(call, sale.machineId))
  // Later entries win: soldAs overrides fields of the machine's row. The purchase channel is read
  // from the untouched row, so it stays the machine's own channel whatever soldAs puts in
  // channelName.
  return { ...row, ...soldAs(row, sale), sellUserId: sale.sellUserId, purchaseChannelName: row.channelName }
})

/**
 * Derived from the function, so a field added to or dropped from its rows changes this type and
 * whatever is checked against it.
 */
export type MachineSale = ReturnType<typeof machineSales>[number]

/**
 * cost is split off before the rest is spread, so the raw figure never travels with the row, not
 * even for those who may see costs.
 */
export const accessorySales = (call: Clerk) =>
  call.own.accessorySales.filter(maySee(call)).sort(newestBy('sellTime')).map(({ cost, ...sale }) => {
    // Whoever lacks this right gets the mask for total cost and for profit alike, since the profit
    // and the amount paid together would give the cost away.
    const sees = mayKnow(call.user, 'isCost')
    const totalSellAmount = paidFor(sale)
    // With 100 paid, a cost of 60 and other expenses of 5, the total cost is 65 and the profit 35.
    // The profit is worked out from the real total, never from the mask.
    const totalCost = sum([cost, sale.otherAmount])
    return { ...sale, totalSellAmount, totalCost: sees ? totalCost : mask, grossProfit: sees ? sum([totalSellAmount, -totalCost]) : mask }
  })

/** What came back counts in no figure. */
export function machineTotals(rows: MachineSale[]) {
  // Sales of 500 and 300 with sellType 1 and one of 200 with another sellType give a count of 2
  // and an amount of 800. If just the 300 has collectionStatus 1, the uncleared amount is 300.
  const sold = rows.filter(({ sellType }) => sellType === 1)
  return {
    sellNum: sold.length,
    sellAmount: total(sold.map(({ sellAmount }) => sellAmount)),
    sellGrossProfit: total(sold.map(({ sellGrossProfit }) => sellGrossProfit)),
    unclearedAmount: total(sold.filter(({ collectionStatus }) => collectionStatus === 1).map(({ sellAmount }) => sellAmount)),
  }
}

/**
 * Here sellNum counts pieces, not sales: rows of 3 and 2 pieces make 5. Profits may be masked, so
 * they go through total rather than sum.
 */
const accessoryTotals = (rows: ReturnType<typeof accessorySales>) => ({
  sellNum: sum(rows.map(({ sellNum }) => sellNum)),
  totalSellAmount: total(rows.map(({ totalSellAmount }) => totalSellAmount)),
  sellGrossProfit: total(rows.map(({ grossProfit }) => grossProfit)),
  unclearedAmount: total(rows.filter(({ collectionStatus }) => collectionStatus === 1).map(({ totalSellAmount }) => totalSellAmount)),
})

/**
 * A row must pass every condition. A text that wasn't given becomes the empty string, which every
 * text includes, so it excludes nothing. The sell channel is read from the sale record by sellId,
 * because channelId on the row is compared with the purchase channels.
 */
function soldMachines(call: Clerk) {
  const query = given(call.query)
  return machineSales(call).filter(row => onDays(query.startDate, query.endDate, row.sellTime)
    && row.imeiNoFirst.includes(query.imeiNoFirst ?? '')
    && (row.sellRemark ?? '').includes(query.remark ?? '')
    && is(query.shopId, row.shopId)
    && is(query.paymentStatus, row.paymentStatus)
    && is(query.collectionStatus, row.collectionStatus)
    && is(query.sellType, row.sellType)
    && is(query.machineType, row.machineType)
    && is(query.sellUserId, row.sellUserId)
    && among(listIn(call.query, 'productNames'), row.productName)
    && among(listIn(call.query, 'memoryList'), row.memory)
    && among(listIn(call.query, 'colorList'), row.color)
    && among(listIn(call.query, 'purchaseChannelIdList'), row.channelId)
    && among(listIn(call.query, 'sellChannelIds'), call.own.sales.get(row.sellId).sellChannelId))
}

/**
 * Purchase channels belong to an accessory's pieces, not to its sale, so a sale matches as soon as
 * one piece has one wanted channel. Without such a list the lookup is skipped; otherwise an
 * accessory with no pieces would fail even when nobody asked for a channel.
 */
function soldAccessories(call: Clerk) {
  const { startDate, endDate, accessoryNo, sellChannelIds, purchaseChannelIdList, remark, collectionStatus }: Record<string, any> = given(call.body)
  return accessorySales(call).filter(row => onDays(startDate, endDate, row.sellTime)
    && row.accessoryNo.includes(accessoryNo ?? '')
    && row.remark.includes(remark ?? '')
    && is(collectionStatus, row.collectionStatus)
    && among(sellChannelIds, row.sellChannelId)
    && (!purchaseChannelIdList?.length || piecesOf(call, row.accessoryId).some(({ channelIds }) => channelIds.some(id => among(purchaseChannelIdList, id)))))
}

/**
 * Works for both kinds of sale, as all it needs of a row is its sellTime.
 */
const exportOf = <Row extends { sellTime: string }>(rows: Row[], from: string, to: string) => rows.filter(({ sellTime }) => onDays(from, to, sellTime))

/**
 * Maps each heading to the field of a row that fills it; a renamed field has to be renamed here
 * too.
 */
const machineColumns = { 出库时间: 'sellTime', 型号: 'productName', 内存: 'memory', 颜色: 'color', IMEI: 'imeiNoFirst', 销售金额: 'sellAmount', 总成本: 'totalCost', 毛利: 'sellGrossProfit', 销售渠道: 'sellChannelName', 出库备注: 'sellRemark' } as const
/**
 * The same headings as for machines read other fields here: totalSellAmount, grossProfit and
 * remark.
 */
const accessoryColumns = { 出库时间: 'sellTime', 配件: 'accessoryName', 编号: 'accessoryNo', 数量: 'sellNum', 销售金额: 'totalSellAmount', 总成本: 'totalCost', 毛利: 'grossProfit', 销售渠道: 'sellChannelName', 出库备注: 'remark' } as const
const repairColumns = { 单号: 'orderNo', 下单时间: 'orderTime', 客户: 'channelName', 手机号: 'channelPhone', 型号: 'productName', IMEI: 'imei', 合计金额: 'totalAmount', 定金: 'frontAmount', 实收金额: 'actualAmount', 维修毛利: 'grossProfit' } as const

export const store: Operations<'store'> = {
  'GET /erp/statistics/getOutboundMachineDetail': call => paged(soldMachines(call), call.query),
  'GET /erp/statistics/getOutboundAmountDetail': call => ok(machineTotals(soldMachines(call))),
  'POST /erp/accessory/getAccessorySellList': (call) => {
    // Filtered once and used twice: the statistics cover all matching sales, while the list holds
    // one page of them.
    const rows = soldAccessories(call)
    return { ...paged(rows, call.body), data: { statisticsData: accessoryTotals(rows) } }
  },
  'POST /erp/sell/outBoundExportUrl': async (call) => {
    // Stands before the table is built, so a refused user causes no export.
    refuseOthersThanAdministrator(call)
    return ok(null, { msg: await tableLink('销售数据', machineColumns, exportOf(machineSales(call), call.body.sellStartTime, call.body.sellEndTime)) })
  },
  'POST /erp/common/getExportUrl': async (call) => {
    // Type 2 exports repairs and type 3 a stocktaking; whatever else arrives falls through to the
    // accessory sales.
    if (sameId(call.body.exportType, '2'))
      return ok(null, { msg: await tableLink('维修数据', repairColumns, repairsOn(call, call.body.startTime, call.body.endTime)) })
    if (sameId(call.body.exportType, '3'))
      return ok(null, { msg: await stocktakingTable(call, call.body.stocktakingId) })
    // Placed after the first two branches, so within this handler it applies to the accessory
    // export alone.
    refuseOthersThanAdministrator(call)
    return ok(null, { msg: await tableLink('销售数据', accessoryColumns, exportOf(accessorySales(call), call.body.startTime, call.body.endTime)) })
  },

  'GET /erp/sell/getCategoryAll': call => ok(groups(machineSales(call), row => row.categoryName, ([{ categoryId, categoryName }]) => ({ categoryId, categoryName }))),
  'GET /erp/sell/getBrandAll': call => ok(groups(
    machineSales(call).filter(row => is(call.query.categoryId, row.categoryId)),
    row => row.brandName ?? '其他',
    ([{ brandId, brandName }]) => ({ brandId: brandId ?? '', brandName: brandName ?? '其他' }),
  )),
  'GET /erp/sell/getProductAll': call => ok(groups(
    machineSales(call).filter(row => is(call.query.brandId, row.brandId ?? '') && row.productName.includes(call.query.productName ?? '')),
    row => row.productName,
    ([{ productId, productName }]) => ({ productId: productId ?? '', productName }),
  )),
  'GET /erp/sell/getColorAndMemoryList': (call) => {
    // The choices narrow to one product.
    const rows = machineSales(call).filter(row => is(call.query.productId, row.productId ?? ''))
    // The Set drops duplicates but keeps the order of first appearance, so what sold most recently
    // leads. Empty values are left out: 128G, nothing, 256G, 128G becomes 128G, 256G.
    const texts = (field: 'memory' | 'color') => [...new Set(rows.map(row => row[field]).filter(Boolean))]
    return ok({ memory: texts('memory'), color: texts('color') })
  },
}
