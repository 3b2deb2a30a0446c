import type { FaultLine, RepairOrder, RepairPart, RepairSummary, StoredRepairOrder } from '@/records/repair'
import type { FaultItem } from '@/records/repair-faults'
import type { Id } from '@/records/reply'

declare module '@/framework/routes' {
  interface ScreenQueries {
    /** A new order on its way, or with `type` a stored one to change. */
    '/pages-store/repair/billing/failure-quote': { formData: RepairOrder | StoredRepairOrder, type?: 'editing' }
    /** A new order on its way, or with `type` a stored one that is paid now. */
    '/pages-store/repair/billing/settlement': { formData: RepairOrder | StoredRepairOrder, type?: 'editing' }
    /** With the parts of one fault; answers with `accessoryResultData`. */
    '/pages-store/repair/billing/add-repair-acc': { accDataList: NonNullable<FaultLine['orderAccessoryVOList']> }
    '/pages-store/repair/billing/billing-success': { message: Partial<RepairSummary> }
    '/pages-store/repair/billing/detail': { id: Id }
    '/pages-store/repair/billing/detail-change': { id: Id }
    '/pages-store/repair/billing/signature': { id: Id }
    /** Begins with a quick choice of days ("今日"), or with days of the opener's own: the first and the last, with a comma. */
    '/pages-store/repair/mall/index': { dayText?: string, dayVal?: string }
  }
}

declare module '@/framework/channel' {
  interface ChannelEvents {
    /** Chosen out of the catalogue. */
    onFaultListData: [faults: FaultItem[]]
    /** What a fault uses now. */
    accessoryResultData: [parts: RepairPart[]]
  }
}
