/*
 * Sends the requests behind co-selling: registration, order and listing counts, listings, hot
 * models and price drops. Each function takes an edition first and sends through that edition's
 * `request`, so one set of calls serves both store and company. Where the two differ, the edition
 * settles it: `idField` names the parameter that carries a machine's id, and `name` picks the
 * journal's path and the fallback sort. Nothing is kept between calls.
 */
import type { EditionBase } from '../edition-base'
import type { CoSellingEdition } from './editions'
import type { CoSellListing, DepositPayment, HotModel, HotModelQuery, HotModelsMade, ListableCompanyMachine, ListableQuery, ListableStoreMachine, ListingCounts, ListingLogEntry, ListingsQuery, OpenRegistration, PlatformRegistrationRequest, PriceDropSettings, SavedPriceDrop } from '@/records/co-selling'
import type { Amount } from '@/records/money'
import type { CoSellOrderCounts } from '@/records/orders'
import type { ApiReply, Id, PageQuery } from '@/records/reply'
import { coSellingChannel } from './platforms'

/** What a registration still lacks, if there is one. */
export const getOpenRegistration = ({ request }: EditionBase) =>
  request.get<ApiReply<OpenRegistration | null>>('/erp/zvt/getTenantSignAndUnpaid')

/**
 * Takes the same `dataId` as `getContractAddress`, so both ask about one registration.
 */
export const getDepositPayment = ({ request }: EditionBase, dataId: Id) =>
  request.record<DepositPayment>('/erp/zvt/earnestMoneyOrder/getQrCode', { params: { dataId } })

/** Where the contract is signed; none while there is no contract yet. */
export const getContractAddress = ({ request }: EditionBase, dataId: Id) =>
  request.get<ApiReply<string | null>>('/erp/zvt/getCollectDataQysUrl', { params: { dataId } })

/**
 * When the answer is lost, the registration may still have arrived. The `ifLost` text therefore
 * tells the user that it may have succeeded and not to submit again.
 */
export const register = ({ request }: EditionBase, registration: PlatformRegistrationRequest) =>
  request.post('/erp/erpPlatSaleCollectData/submitData', registration, { ifLost: '可能已经提交成功，运营人员会联系您，请勿重复提交。' })

/** How many orders wait to be sent. */
export const getWaitingOrders = ({ request }: EditionBase) =>
  request.get<ApiReply<number | null>>('/erp/syncSell/getOrderDeliveryCount')

export const getOrderCounts = ({ request }: EditionBase) =>
  request.figures<CoSellOrderCounts>('/erp/syncSell/getOrderCount')

export const getListingCounts = ({ request }: EditionBase) =>
  request.figures<ListingCounts>('/erp/syncSell/getSyncSellMachineCount')

/**
 * Keyed by `productStatus`, so each list is sorted by the time that matters to it: status 2 sorts
 * by `epsp.sold_time`. A status without an entry, such as 5, falls through to '' for a company and
 * to undefined for others. The keys must match the statuses that the query sends.
 */
const sortColumns: Partial<Record<ListingsQuery['productStatus'], string>> = {
  1: 'epsp.listing_time',
  2: 'epsp.sold_time',
  3: 'epsp.delisting_time',
  4: 'epsp.release_time',
  7: 'epsp.reject_time',
}
/** Ordered ones come as the back office likes: a company says so. */
const newestFirst = ({ name }: EditionBase, query: ListingsQuery): ListingsQuery =>
  ({ ...query, orderByColumn: sortColumns[query.productStatus] ?? (name === 'company' ? '' : undefined), isAsc: 'desc' })

/**
 * `newestFirst` spreads the query first, so a sort column or direction that the caller sets is
 * overwritten. `getSoldSum` builds its params the same way, so the same query gives both the same
 * filters.
 */
export const getListings = (edition: EditionBase, query: ListingsQuery) =>
  edition.request.page<CoSellListing>('/erp/syncSell/getMachineList', { params: newestFirst(edition, query) })

/** For how much they were sold, in yuan. */
export const getSoldSum = (edition: EditionBase, query: ListingsQuery) =>
  edition.request.get<ApiReply<Amount | null>>('/erp/syncSell/getSoldMachineStatistics', { params: newestFirst(edition, query) })

/** The machine's listing, if it has one. */
export const getListing = ({ request, idField }: CoSellingEdition, id: Id) =>
  request.get<ApiReply<CoSellListing | null>>('/erp/syncSell/getMachineDetailInfo', { params: { [idField]: id } })

/** What was done with the machine's listing. */
export const getJournal = ({ request, name, idField }: CoSellingEdition, id: Id, { pageNum, pageSize }: PageQuery) =>
  request.page<ListingLogEntry>(`/erp/${name === 'store' ? 'syncSell' : 'platSale'}/getOperationLogByPlatType`, { params: { [idField]: id, pageNum, pageSize, platType: coSellingChannel } })

/** All at once. */
export const findListable = <Machine extends ListableStoreMachine | ListableCompanyMachine>({ request }: EditionBase, query: ListableQuery) =>
  request.list<Machine>('/erp/syncSell/getMachineInfo', { params: { ...query, platformType: coSellingChannel } })

/**
 * Filters and page numbers go out together as one flat set of params.
 */
export const getHotModels = ({ request }: EditionBase, query: HotModelQuery & PageQuery) =>
  request.page<HotModel, HotModelsMade>('/erp/syncSell/getNewHotSalesProduct', { params: query })

/** None until they are first saved. */
export const getPriceDrop = ({ request }: EditionBase) =>
  request.get<ApiReply<SavedPriceDrop | null>>('/erp/syncUpdatePrice/getUpdatePriceConfig')

/**
 * Serves the first save, while `getPriceDrop` still gives null, as well as later changes.
 */
export const savePriceDrop = ({ request }: EditionBase, settings: PriceDropSettings) =>
  request.post('/erp/syncUpdatePrice/saveOrUpdate', settings)
