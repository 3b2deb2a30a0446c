import type { Id } from '@/records/reply'

interface MachineQuery {
  machineId: Id
  /** Begins with a sale. */
  openOutLibDrawer?: boolean
  /** A bookkeeping entry that still lacks its sale, and its amount. */
  flowId?: Id
  accountsAmount?: string
}

declare module '@/framework/channel' {
  interface ChannelEvents {
    /** The bookkeeping entry has got its machine; the next sale isn't for it. */
    entryCompleted: []
  }
}

declare module '@/framework/routes' {
  interface ScreenQueries {
    /** With `type` "sell-out" it only sells. */
    '/pages-store/library/search/index': { searchValue?: string, type?: 'sell-out', flowId?: Id, accountsAmount?: string }
    '/pages-store/mall/search/index': { searchValue?: string }
    '/pages-store/start/scan-code-result/index': { imei: string }
    '/pages-store/library/delete-record/index': { shopId?: Id }
    '/pages-store/library/delete-machine-detail/index': { machineId: Id }
    '/pages-store/library/edit-entry-lib/index': MachineQuery
    '/pages-store/library/edit-entry-lib-price/index': { machineId: Id }
    '/pages-store/library/edit-entry-out-price/index': { machineId: Id }
    '/pages-store/statistic/detail/index': { machineId: Id }
    '/pages-store/statistic/return-detail/index': { machineId: Id }
  }
}
