import type { RequestClient } from '../client'
import type { AfterSalesCounts, CoSellOrderQuery, ListingPushRequest, PlatformPriceLine, PlatformQuote, ReferencePrice, SettlementQuery, SettlementSummary, SyncSellStatus } from '@/records/co-selling'
import type { ApiReply, Id, PagedReply } from '@/records/reply'
import type { LogisticsRoute, RouteQuery } from '@/records/shipping'

export const coSellingOperations = (request: () => RequestClient) => ({
  getSyncSellStatus: () =>
    request().get<ApiReply<SyncSellStatus>>('/erp/syncSell/getSyncSellStatus'),
  listingPush: (listing: ListingPushRequest) =>
    request().post('/erp/syncSell/listingPush', listing),
  getPrice: (prices: { priceReqList: PlatformPriceLine[] }) =>
    request().post<ApiReply<PlatformQuote[]>>('/erp/syncSell/getPrice', prices),
  /** Platform 4. */
  queryYsReportPrice: (listing: ListingPushRequest) =>
    request().post<ApiReply<ReferencePrice>>('/erp/syncSell/queryYsReportPrice', listing),
  /** Platform 3. */
  queryPaiPaiReportMaxPrice: (listing: ListingPushRequest) =>
    request().post<ApiReply<ReferencePrice>>('/erp/syncSell/queryPaiPaiReportMaxPrice', listing),
  /** Platform 5. */
  queryXyYxPrice: (listing: ListingPushRequest) =>
    request().post<ApiReply<ReferencePrice>>('/erp/syncSell/queryXyYxPrice', listing),
  selectReportByMachineId: (query: { platProductId: Id }) =>
    request().get('/erp/syncSell/selectReportByMachineId', { params: query }),
  getOrderList: (query: CoSellOrderQuery) =>
    request().get<PagedReply<unknown>>('/erp/syncSell/getOrderList', { params: query }),
  getOrderDetail: (query: { id: Id }) =>
    request().get('/erp/syncSell/getOrderDetail', { params: query }),
  getLogisticsInformation: (parcel: RouteQuery) =>
    request().post<ApiReply<LogisticsRoute>>('/erp/syncSell/getLogisticsInformation', parcel),
  getAppAfterOrderDataStatistics: () =>
    request().get<ApiReply<AfterSalesCounts>>('/erp/centerOrderAfterSales/getAppAfterOrderDataStatistics'),
  getCenterMerchantsSettlementInfoNum: (filter: SettlementQuery) =>
    request().post<ApiReply<SettlementSummary>>('/erp/centerSettlement/getCenterMerchantsSettlementInfoNum', filter),
})
