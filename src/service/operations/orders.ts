/*
 * Reads co-selling orders, by the page or singly, and the figures on after-sales and settlements.
 * Each method calls `request` when it runs, not when the object is built, so the client is looked
 * up anew for every question.
 */
import type { RequestClient } from '../client'
import type { AfterSalesCounts, CoSellOrder, CoSellOrderQuery, SettlementQuery, SettlementSummary } from '@/records/orders'
import type { Id } from '@/records/reply'

export const orderOperations = (request: () => RequestClient) => ({
  getOrderList: (query: CoSellOrderQuery) =>
    request().page<CoSellOrder>('/erp/syncSell/getOrderList', { params: query }),
  getOrderDetail: (query: { id: Id }) =>
    request().record<CoSellOrder>('/erp/syncSell/getOrderDetail', { params: query }),
  getAppAfterOrderDataStatistics: () =>
    request().figures<AfterSalesCounts>('/erp/centerOrderAfterSales/getAppAfterOrderDataStatistics'),
  getCenterMerchantsSettlementInfoNum: (filter: SettlementQuery & { settlementType: 0 | 1 | 2 }) =>
    request().figures<SettlementSummary>('/erp/centerSettlement/getCenterMerchantsSettlementInfoNum', { body: filter }),
})
