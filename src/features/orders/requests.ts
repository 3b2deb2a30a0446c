import type { EditionBase } from '../edition-base'
import type { AfterSalesCase, AfterSalesQuery, SettlementBatch, SettlementCounts, SettlementOrder, SettlementQuery } from '@/records/orders'
import type { ApiReply, ExportLinkReply, Id } from '@/records/reply'
import type { LogisticsRoute, RouteQuery } from '@/records/shipping'

/** Machines that were sent back, of one state. Only the question tells which: every row is given it. */
export async function getAfterSales({ request }: EditionBase, query: AfterSalesQuery) {
  const { rows, ...reply } = await request.page<AfterSalesCase>('/erp/centerOrderAfterSales/getAppAfterSalesOrdersList', { body: query })
  return { ...reply, rows: rows.map(row => ({ ...row, state: query.saleAfterStatus })) }
}

/** The machine that was sent back has arrived. */
export const confirmReceipt = ({ request }: EditionBase, id: Id) =>
  request.saveByGet('/erp/centerOrderAfterSales/manualDeliverySigning', { id })

/** Of a machine that was sent back; none before its parcel has been anywhere. */
export const getReturnRoute = ({ request }: EditionBase, parcel: RouteQuery) =>
  request.ask<ApiReply<LogisticsRoute | null>>('/erp/centerOrderAfterSales/getLogisticsInformation', parcel)

const dueLists = { all: 'getAllPendingSettlementsList', closed: 'getAppCenterMerchantDetailedList', underWay: 'getAppPendingPlatformSettlementList' }

/** What hasn't been paid yet: all of it, what is over in one of the three ways, or what is under way. */
export const getDueOrders = ({ request }: EditionBase, which: keyof typeof dueLists, query: SettlementQuery) =>
  request.page<SettlementOrder>(`/erp/centerSettlement/${dueLists[which]}`, { body: query })

/** The machines of an order may share its number. */
export const settlementKey = ({ orderNo, machineId, imei }: SettlementOrder) => [orderNo, machineId, imei].join()

export const getPayouts = ({ request }: EditionBase, query: SettlementQuery) =>
  request.page<SettlementBatch>('/erp/centerSettlement/getAppCenterMerchantSettledList', { body: query })

/** All at once. */
export const getPayoutOrders = ({ request }: EditionBase, settlementBatchId: Id) =>
  request.list<SettlementOrder>('/erp/centerSettlement/getAppCenterMerchantDetailListByBatchId', { params: { settlementBatchId } })

export const getSettlementCounts = ({ request }: EditionBase) =>
  request.figures<SettlementCounts>('/erp/centerSettlement/getAppSettlementDetailsStatistics')

/** Of the months from the first day to the last. */
export const exportSettlements = ({ request }: EditionBase, months: { payTimeStart: string, payTimeEnd: string }) =>
  request.ask<ExportLinkReply>('/erp/centerSettlement/getExportUrl', months)
