import type { EditionBase } from '../edition-base'
import type { AfterSalesCase, AfterSalesQuery, SettlementBatch, SettlementCounts, SettlementOrder, SettlementQuery } from '@/records/orders'
import type { ExportLinkReply, Id } from '@/records/reply'
import type { LogisticsRoute, RouteQuery } from '@/records/shipping'

/** Machines that were sent back, of one state. */
export const getAfterSales = ({ request }: EditionBase, query: AfterSalesQuery) =>
  request.page<AfterSalesCase>('/erp/centerOrderAfterSales/getAppAfterSalesOrdersList', { body: query })

/** The machine that was sent back has arrived. */
export const confirmReceipt = ({ request }: EditionBase, id: Id) =>
  request.saveByGet('/erp/centerOrderAfterSales/manualDeliverySigning', { id })

/** Of a machine that was sent back. */
export const getReturnRoute = ({ request }: EditionBase, parcel: RouteQuery) =>
  request.record<LogisticsRoute>('/erp/centerOrderAfterSales/getLogisticsInformation', { body: parcel })

const dueLists = { all: 'getAllPendingSettlementsList', closed: 'getAppCenterMerchantDetailedList', underWay: 'getAppPendingPlatformSettlementList' }

/** What hasn't been paid yet: all of it, what is over in one of the three ways, or what is under way. */
export const getDueOrders = ({ request }: EditionBase, which: keyof typeof dueLists, query: SettlementQuery) =>
  request.page<SettlementOrder>(`/erp/centerSettlement/${dueLists[which]}`, { body: query })

export const getPayouts = ({ request }: EditionBase, query: SettlementQuery) =>
  request.page<SettlementBatch>('/erp/centerSettlement/getAppCenterMerchantSettledList', { body: query })

/** All at once. */
export const getPayoutOrders = ({ request }: EditionBase, settlementBatchId: Id) =>
  request.list<SettlementOrder>('/erp/centerSettlement/getAppCenterMerchantDetailListByBatchId', { params: { settlementBatchId } })

export const getSettlementCounts = ({ request }: EditionBase) =>
  request.record<SettlementCounts>('/erp/centerSettlement/getAppSettlementDetailsStatistics')

/** Of the months from the first day to the last. */
export const exportSettlements = ({ request }: EditionBase, months: { payTimeStart: string, payTimeEnd: string }) =>
  request.ask<ExportLinkReply>('/erp/centerSettlement/getExportUrl', months)
