import type { OwnShopEdition } from './own-shop'
import type { Text } from '@/components/machine/texts'
import type { ShownMachine, Telling } from '@/features/mini-shop/machine/shown'
import type { Way } from '@/framework'
import type { CompanyListing, ListingState, StoreListing } from '@/records/marketplace'
import type { Amount } from '@/records/money'
import type { QualityReport } from '@/records/quality'
import type { ApiReply, Id, PagedReply, PageQuery } from '@/records/reply'
import { gradeTag, propertyTexts } from '@/components/machine/texts'
import { inFull, inShort } from '@/features/mini-shop/machine/shown'
import { reportAsRead } from '@/features/quality/report-form'
import { companyReports, storeReports } from '@/features/quality/reports'
import { CompanyApi } from '@/service/company-request'
import { StoreApi } from '@/service/store-request'
import { amountMasks } from '@/utils/common/amounts'
import { hasSensitivityData } from '@/utils/common/hasSensitivityData'
import { sameId } from '@/utils/common/ids'
import { formatTime } from '@/utils/common/times'
import { companyOwnShop, storeOwnShop } from './own-shop'
import { presented } from './presented'
import { getCompanyListing, getCompanyListings, getStoreListing, getStoreListings } from './requests'

/** One of the dealer's own machines on the marketplace, whatever its edition calls the fields. */
export interface OwnListing {
  id: Id
  /** By which its page finds it. What never reached the marketplace has none. */
  pageId: Id | null | undefined
  /** Empty once the machine has been deleted. */
  machineId: Id
  /** None where a page can't tell; in a list it is the list's. */
  state?: ListingState
  /** The machine has left the stock. */
  isGone: boolean
  tag: Text
  productName: Text
  texts: Text[]
  imei: string | null | undefined
  price: Amount | null | undefined
  /** Over a machine that is sold or deleted. */
  stamp?: string
  releaseTime: string | null | undefined
  offShelfTime: string | null | undefined
  offShelfReason: string | null | undefined
  failure: string | null | undefined
  /** When it was sold or deleted, where that is known. */
  leftTime?: string | null
}

/** With all that its page shows. */
interface ListingPage {
  listing: OwnListing
  machine: ShownMachine
  report: QualityReport | null | undefined
}

export interface MarketplaceEdition extends OwnShopEdition {
  getListings: (query: { state: ListingState, reason: string } & PageQuery) => Promise<PagedReply<OwnListing>>
  /** None once it is deleted. */
  getPage: (id: Id) => Promise<ListingPage | null>
  takeDown: (listing: OwnListing) => Promise<unknown>
  publish: (listing: OwnListing) => Promise<unknown>
  remove: (listing: OwnListing) => Promise<unknown>
  machineScreen: (id: Id) => Way
  listingScreen: '/pages-store/find-goods/orders-detail/index' | '/pages-company/zelvotang/orders-detail/index'
  /** By which those off the shelf are narrowed. */
  reasons: readonly string[]
  telling: Telling
  removed: string
}

const stateOf = ({ machineStatus }: StoreListing | CompanyListing) => (Number(machineStatus) || undefined) as ListingState | undefined

const ofStore = (row: StoreListing, state = stateOf(row)): OwnListing => ({
  id: row.id,
  pageId: row.id,
  machineId: row.machineId ?? '',
  state,
  isGone: sameId(row.parentMachineStatus, 3),
  tag: row.fineness,
  productName: row.productName,
  texts: propertyTexts(row),
  imei: row.imeiNoFirst,
  price: row.wholesaleAmount,
  stamp: state === 4 ? { 1: '已删除', 2: '已售' }[Number(row.soldDel)] : undefined,
  releaseTime: row.releaseTime,
  offShelfTime: row.offShelfTime,
  offShelfReason: row.offShelfReason,
  failure: row.msg,
  leftTime: row.operTime,
})

const toTheSecond = (time: string | null | undefined) => time && formatTime(time)

const ofCompany = (row: CompanyListing, state = stateOf(row)): OwnListing => ({
  id: row.id,
  pageId: row.zvMachineNo,
  machineId: row.zvOrderId,
  state,
  isGone: !sameId(row.storeFlag, 1),
  tag: row.fineness,
  productName: row.productName,
  texts: [row.skuName],
  imei: row.imeiNoFirst || row.imeiNo,
  price: hasSensitivityData(['peerPrice']) ? row.wholesalePrice : amountMasks.company,
  stamp: state === 4 ? '已售' : undefined,
  releaseTime: toTheSecond(row.releaseTime),
  offShelfTime: toTheSecond(row.offShelfTime),
  offShelfReason: row.offShelfReason,
  failure: row.zvtErrorMsg,
})

/** What is known of a machine elsewhere. A listing opens without it, too; that it can't be had the user has been told. */
const ifKnown = async <Data>(id: Id, ask: (id: Id) => Promise<ApiReply<Data>>) =>
  id ? ask(id).then(({ data }) => data, () => undefined) : undefined

/** A machine that is no longer in stock may be deleted: then the listing alone says what it was. */
const propertiesOf = async ({ machineId, isGone, state }: OwnListing) =>
  isGone || state === 4 ? undefined : (await ifKnown(machineId, StoreApi.getMachineById))?.machinePropertyList

/** What the machine is, its listing says: it may have been corrected since the report. */
const reportOf = (report: QualityReport | null | undefined, { productName, memory, color }: StoreListing | CompanyListing, { imei }: OwnListing) =>
  report && reportAsRead({ productName, memory, color, imei }, report)

export const storeMarketplace: MarketplaceEdition = {
  ...storeOwnShop,
  async getListings({ state, reason, ...page }) {
    const reply = await getStoreListings({ ...page, machineStatus: state })
    return { ...reply, rows: reply.rows.map(row => ofStore(row, stateOf(row) ?? state)) }
  },
  async getPage(id) {
    const { data: row } = await getStoreListing(id)
    if (!row)
      return null
    const listing = ofStore(row)
    const [report, machinePropertyList] = await Promise.all([ifKnown(listing.machineId, storeReports.getReport), propertiesOf(listing)])
    return { listing, report: reportOf(report, row, listing), machine: presented(row, { ...listing, tag: gradeTag(row), photos: row.images, machinePropertyList }) }
  },
  takeDown: ({ id }) => StoreApi.zvtProductOff(id),
  publish: ({ id }) => StoreApi.zvtListingPush(id),
  remove: ({ id }) => StoreApi.deleteZvtMachine(id),
  machineScreen: machineId => ['/pages-store/library/edit-entry-lib/index', { machineId }],
  listingScreen: '/pages-store/find-goods/orders-detail/index',
  reasons: [],
  telling: inFull,
  removed: '删除成功，即将返回',
}

export const companyMarketplace: MarketplaceEdition = {
  ...companyOwnShop,
  async getListings({ state, reason, ...page }) {
    const reply = await getCompanyListings({ ...page, machineStatus: state, offShelfReason: reason })
    return { ...reply, rows: reply.rows.map(row => ofCompany(row, stateOf(row) ?? state)) }
  },
  async getPage(id) {
    const { data: row } = await getCompanyListing(id)
    if (!row)
      return null
    const report = await ifKnown(row.zvOrderId, companyReports.getReport)
    const listing = ofCompany(row)
    return { listing, report: reportOf(report, row, listing), machine: presented(row, { ...listing, photos: report?.appearanceImg, details: report?.errorList?.map(({ pic }) => pic) }) }
  },
  takeDown: ({ machineId }) => CompanyApi.delistingByOrderId(machineId),
  publish: ({ machineId }) => CompanyApi.againRelease(machineId),
  remove: ({ id }) => CompanyApi.deleteZvtListing(id),
  machineScreen: orderId => ['/pages-company/publicPage/MachineDetail', { orderId, type: 0 }],
  listingScreen: '/pages-company/zelvotang/orders-detail/index',
  reasons: ['手动下架', '机器已售，自动下架', '已发布超7天，商品自动下架'],
  telling: inShort,
  removed: '删除成功,即将返回',
}
