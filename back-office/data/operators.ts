/*
 * Holds the tree of functions that a store's people can be given, and the sample operators with
 * the functions selected for them. The two are tied by number alone: `selectedId` refers to ids in
 * `storeFunctions`, and nothing here checks that an id exists.
 */
import type { StoreTables } from '../table'
import type { Id } from '@/records/reply'
import { table } from '../table'

declare module '../table' {
  interface StoreTables {
    /** What a user record doesn't hold of a store's people. */
    operators: Table<{ userId: Id, tenantId: Id, relationship: string, selectedId: Id[] }>
  }
}

export interface StoreFunction {
  id: number
  name: string
  /** What the app asks for before it offers the function. */
  key?: string
  /** The function without which this one is of no use. */
  needs?: number
  parts?: StoreFunction[]
}

/**
 * An id begins with that of its group: 141 is in 14, which is in 1. `needs` can form a chain and
 * cross groups, so 142 leads to 141 and on to 11, and 65 leads over 63 to 61.
 */
export const storeFunctions: StoreFunction[] = [
  { id: 1, name: '库存', parts: [
    { id: 11, name: '查看库存' },
    { id: 12, name: '修改机器信息', needs: 11 },
    { id: 13, name: '打印标签', needs: 11 },
    { id: 14, name: '删除机器', parts: [
      { id: 141, name: '删除单台', key: 'store_delete', needs: 11 },
      { id: 142, name: '批量删除', key: 'store_delete_batch', needs: 141 },
      { id: 143, name: '查看删除记录', key: 'store_delete_record' },
    ] },
  ] },
  { id: 2, name: '采购', parts: [
    { id: 21, name: '机器入库' },
    { id: 22, name: '批量入库', needs: 21 },
    { id: 23, name: '配件入库' },
    { id: 24, name: '管理进货渠道' },
  ] },
  { id: 3, name: '销售', parts: [
    { id: 31, name: '销售出库' },
    { id: 32, name: '销售退货', needs: 31 },
    { id: 33, name: '查看销售明细' },
    { id: 34, name: '管理销售渠道' },
  ] },
  { id: 4, name: '维修', parts: [
    { id: 41, name: '查看维修单' },
    { id: 42, name: '新建维修单', needs: 41 },
    { id: 43, name: '维修结算', needs: 41 },
  ] },
  { id: 5, name: '统计', parts: [
    { id: 51, name: '销售统计' },
    { id: 52, name: '库存统计' },
    { id: 53, name: '导出报表', needs: 51 },
  ] },
  { id: 6, name: 'Zelvo同售', parts: [
    { id: 61, name: '查看同售', key: 'syncSell_select' },
    { id: 62, name: '发布商品', key: 'syncSell_release', needs: 61 },
    { id: 63, name: '修改价格', key: 'syncSell_updatePrice', needs: 61 },
    { id: 64, name: '下架商品', key: 'syncSell_offSale', needs: 61 },
    { id: 65, name: '同步改价', key: 'syncSell_operate_syncUpdatePrice', needs: 63 },
  ] },
]

export function store(): Partial<StoreTables> {
  // Keyed by `userId`, so a user has one row. User 2 has just 61, which needs no other function.
  return {
    operators: table('userId', [
      { userId: 1, tenantId: 1, relationship: '店主', selectedId: [] },
      { userId: 2, tenantId: 1, relationship: '表妹', selectedId: [61] },
    ]),
  }
}
