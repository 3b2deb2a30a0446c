/*
 * Types the queries with which the company's stock screens are opened, and leaves nothing behind
 * at run time.
 */
import type { ModelStockEntry } from './model-stock'
import type { Id, Sparse } from '@/records/reply'
import type { MachineModel } from '@/records/stock'

/**
 * The imports above make this file a module, so the block adds to the framework's routes instead
 * of declaring them anew.
 */
declare module '@/framework/routes' {
  interface ScreenQueries {
    '/pages-company/home/search/index': { searchValue?: string }
    '/pages-company/library/search-imei/index': { searchVal?: string }
    '/pages-company/publicPage/MachineDetail': { orderId: Id, type?: number }
    '/pages-company/purchase/new-repertory/flow-record': { orderId: Id, title: string }
    '/pages-company/purchase/new-repertory/search-color': ModelStockEntry
    /** `editModel`: the machine gets another model, whose properties are open. */
    '/pages-company/purchase/manual-entry/index': { orderId: Id, editModel?: boolean }
    '/pages-company/purchase/confirm/index': { orderId: Id, editModel?: boolean } & Sparse<MachineModel>
    '/pages-company/cost-adjustment/adjust-list': { machineNo?: string }
  }
}
