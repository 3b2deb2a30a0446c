import type { RequestClient } from '../client'
import type { ListingPriceChange, ListingPushRequest, ListingReport, PlatformPriceLine, PlatformQuote, PlatformRegistration, ReferencePrice, SyncSellStatus } from '@/records/co-selling'
import type { ApiReply, Id } from '@/records/reply'

export const coSellingOperations = (request: () => RequestClient) => ({
  /** None for whoever has never registered. */
  getSyncSellStatus: () =>
    request().get<ApiReply<SyncSellStatus | null>>('/erp/syncSell/getSyncSellStatus'),
  /** How far the registration on each platform is. */
  getSalePlatformStatusList: () =>
    request().list<PlatformRegistration>('/erp/erpPlatSaleCollectData/getSalePlatformStatusList'),
  listingPush: (listing: ListingPushRequest) =>
    request().post('/erp/syncSell/listingPush', listing, { seenIn: '同售商品' }),
  getPrice: (prices: { priceReqList: PlatformPriceLine[] }) =>
    request().list<PlatformQuote>('/erp/syncSell/getPrice', { body: prices }),
  /** Platform 4. None where it doesn't know the model; so with the next two. */
  queryYsReportPrice: (listing: ListingPushRequest) =>
    request().ask<ApiReply<ReferencePrice | null>>('/erp/syncSell/queryYsReportPrice', listing),
  /** Platform 3. */
  queryPaiPaiReportMaxPrice: (listing: ListingPushRequest) =>
    request().ask<ApiReply<ReferencePrice | null>>('/erp/syncSell/queryPaiPaiReportMaxPrice', listing),
  /** Platform 5. */
  queryXyYxPrice: (listing: ListingPushRequest) =>
    request().ask<ApiReply<ReferencePrice | null>>('/erp/syncSell/queryXyYxPrice', listing),
  /** The quality report of a listing, where it has one. */
  selectReportByMachineId: (query: { platProductId: Id }) =>
    request().get<ApiReply<ListingReport | null>>('/erp/syncSell/selectReportByMachineId', { params: query }),
  /** Rejects while the report of a listing may not be changed. */
  checkIsReviewByMachineId: (query: { platProductId: Id }) =>
    request().get('/erp/syncSell/checkIsReviewByMachineId', { params: query }),
  updateSyncSellPrice: (change: ListingPriceChange) =>
    request().post('/erp/syncSell/updatePrice', change),
  offShelf: (listing: { id: Id }) =>
    request().saveByGet('/erp/syncSell/offShelf', listing),
  revoke: (listing: { id: Id, status: 3 }) =>
    request().saveByGet('/erp/syncSell/revoke', listing),
})
