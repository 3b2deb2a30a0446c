/*
 * Manages stocktaking batches as a whole: listing, creating, deleting and finishing them, and
 * turning all lines of one into a table. Creating a batch writes the batch first and then one line
 * per accessory or machine, taken from the stock as it is at that moment; the two accompanying
 * modules do the counting on those lines. `stocktakingType` decides throughout which of the two
 * line tables is meant, 0 for machines and 1 for accessories. A batch has status 0 until it is
 * confirmed, then 1 and an end time.
 */
import type { Clerk } from '../machines'
import type { Operations } from '../operation'
import type { Id } from '@/records/reply'
import type { NewStocktaking } from '@/records/stocktaking'
import dayjs from 'dayjs'
import { now } from '@/utils/common/times'
import { accessoryLines, machineLines } from '../data/stocktaking'
import { is, onDays } from '../matching'
import { given, ok, paged, refuse } from '../reply'
import { runningBatch } from '../stocktaking'
import { tableLink } from '../table-link'
import { resultOf } from './stocktaking-accessories'
import { machineLineOf } from './stocktaking-machines'

/** In one order, so that they can be compared. */
const sorted = (ids: Id[]) => ids.map(String).sort().join()

/** As the finished batch calls them. */
const machineStates = { 0: '未盘到', 1: '库存正常', 2: '未在库' } as const
/**
 * Keyed by what `resultOf` returns. There is no 1, because a counted line comes out as 3, 4 or 5.
 */
const accessoryStates = { 0: '未盘到', 2: '未在库', 3: '正常', 4: '缺少', 5: '多出' } as const
/**
 * Column headings, each with the field of the line that fills it; `state` is added when the table
 * is built.
 */
const machineColumns = { 盘点结果: 'state', 型号: 'productName', 内存: 'memory', 颜色: 'color', 成色: 'fineness', IMEI: 'imei', 成本: 'totalCost', 盘点人: 'stocktakingBy', 备注: 'remark' } as const
const accessoryColumns = { 盘点结果: 'state', 配件: 'accessoryName', 编码: 'accessoryNo', 当前库存: 'inventoryNumber', 盘点库存: 'stocktakingNumber', 盘点人: 'stocktakingBy', 备注: 'remark' } as const

/** All lines of a batch. */
export function stocktakingTable(call: Clerk, stocktakingId: Id) {
  const { own } = call
  const { stocktakingType } = own.stocktakings.get(stocktakingId)
  return stocktakingType
    ? tableLink('盘点数据-配件', accessoryColumns, own.stocktakingAccessories.filter({ stocktakingId }).map(line => ({ ...line, state: accessoryStates[resultOf(line)] })))
    : tableLink('盘点数据-机器', machineColumns, own.stocktakingMachines.filter({ stocktakingId }).map(line => ({ ...machineLineOf(call, line), state: machineStates[line.detailStatus] })))
}

export const store: Operations<'store'> = {
  'GET /erp/erpStocktaking/selectStocktakingRecord': ({ own, query }) => {
    const { stocktakingStatus, stocktakingType, stocktakingStartTimeStart, stocktakingStartTimeEnd } = given(query)
    // Newest start first; batches with the same start time follow the higher id, so pages don't
    // shift.
    const batches = own.stocktakings
      .filter(batch => is(stocktakingStatus, batch.stocktakingStatus) && is(stocktakingType, batch.stocktakingType) && onDays(stocktakingStartTimeStart, stocktakingStartTimeEnd, batch.stocktakingStartTime))
      .sort((one, other) => other.stocktakingStartTime.localeCompare(one.stocktakingStartTime) || Number(other.id) - Number(one.id))
    return paged(batches, query)
  },
  'GET /erp/erpStocktaking/getLastStocktakingDays': ({ own }) => {
    // End times are compared as text, so their format has to sort in the order of time.
    const last = own.stocktakings.filter({ stocktakingStatus: 1 }).map(({ stocktakingEndTime }) => stocktakingEndTime).sort().at(-1)
    // Counts calendar days, not spans of 24 hours: finished at 23:00 and asked at 01:00 the next
    // night gives 1. Null means that no batch was ever finished.
    return ok(last ? dayjs().startOf('day').diff(dayjs(last).startOf('day'), 'day') : null)
  },
  'POST /erp/erpStocktaking/createStocktaking': ({ own, body }) => {
    const { stocktakingScope, stocktakingType, stocktakingShopId: shopIds }: NewStocktaking = body
    if (stocktakingScope === '1' && !shopIds.length)
      refuse('请选择门店')
    const type = Number(stocktakingType)
    // Only the same set of shops in the same type counts as a repeat: [3, 1] meets [1, 3], but [1]
    // doesn't meet [1, 2].
    const first = own.stocktakings.filter({ stocktakingStatus: 0, stocktakingType: type }).find(batch => sorted(batch.shopIds) === sorted(shopIds))
    if (first) {
      // A batch without shops covers all of them; its joined names are '', hence `||` and not
      // `??`.
      const where = first.stocktakingShopName?.join('、') || '全部门店'
      return ok({ stocktakingId: first.id, isPopUp: true, message: `${where}于${first.stocktakingStartTime}开始的${type ? '配件' : '机器'}盘点还未完成，请先处理` })
    }
    // Has to come before the lines, which need its id.
    const { id: stocktakingId } = own.stocktakings.insert({
      shopIds,
      stocktakingStartTime: now(),
      stocktakingEndTime: '',
      stocktakingStatus: 0,
      stocktakingType: type,
      stocktakingScope: Number(stocktakingScope),
      stocktakingShopName: shopIds.map(id => own.shops.get(id).shopName),
    })
    // Machines are narrowed to status 2, in stock, before the shops are applied.
    if (type)
      accessoryLines(own.accessories.rows, own.accessoryPieces.rows, shopIds).forEach(line => own.stocktakingAccessories.insert({ ...line, stocktakingId }))
    else
      machineLines(own.machines.filter({ machineStatus: 2 }), shopIds).forEach(line => own.stocktakingMachines.insert({ ...line, stocktakingId }))
    return ok({ stocktakingId, isPopUp: false, message: '' })
  },
  'GET /erp/erpStocktaking/deleteStocktaking': (call) => {
    const { own } = call
    const { id: stocktakingId } = runningBatch(call, call.query.stocktakingId)
    // The lines go with their batch. Both tables are cleared, so the type needn't be looked up.
    own.stocktakings.remove(stocktakingId)
    own.stocktakingMachines.remove({ stocktakingId })
    own.stocktakingAccessories.remove({ stocktakingId })
    return ok()
  },
  /** Without an answer the app asks once more. */
  'GET /erp/erpStocktaking/confirmStocktaking': ({ own, query }) => {
    const batch = own.stocktakings.get(query.stocktakingId)
    // A repeated confirmation leaves the first end time alone, and with it the days since the last
    // stocktaking.
    if (!batch.stocktakingStatus)
      Object.assign(batch, { stocktakingStatus: 1, stocktakingEndTime: now() })
    return ok()
  },
}
