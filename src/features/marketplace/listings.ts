import type { OwnShopEdition } from './own-shop'
import type { Text } from '@/components/machine/texts'
import type { ShownMachine, Telling } from '@/features/mini-shop/machine/shown'
import type { Way } from '@/framework'
import type { CompanyListing, ListingState, StoreListing } from '@/records/marketplace'
import type { Amount } from '@/records/money'
import type { QualityReport } from '@/records/quality'
import type { Id, PagedReply, PageQuery } from '@/records/reply'
import type { MachineProperty } from '@/records/stock'
import { gradeTag, propertyTexts } from '@/components/machine/texts'
import { inFull, inShort } from '@/features/mini-shop/machine/shown'
import { CompanyApi } from '@/service/company-request'
import { StoreApi } from '@/service/store-request'
import { amountMask } from '@/utils/common/amounts'
import { hasSensitivityData } from '@/utils/common/hasSensitivityData'
import { companyOwnShop, storeOwnShop } from './own-shop'
import { presented } from './presented'
import { getCompanyListing, getCompanyListings, getStoreListing, getStoreListings } from './requests'

/** One of the dealer's own machines on the marketplace, whatever its edition calls the fields. */
export interface OwnListing {
  id: Id
  /** By which its page finds it. */
  pageId: Id
  machineId: Id
  state: ListingState
  /** The machine has left the stock. */
  isGone: boolean
  tag: Text
  productName: string
  texts: Text[]
  imei: string
  price: Amount | null
  /** Over a machine that is sold or deleted. */
  stamp?: string
  releaseTime: string | null
  offShelfTime: string | null
  offShelfReason: string | null
  failure: string | null
  /** When it was sold or deleted, where that is known. */
  leftTime?: string | null
}

/** With all that its page shows. */
interface ListingPage {
  listing: OwnListing
  machine: ShownMachine
  report: QualityReport | null
}

export interface ListingsEdition extends OwnShopEdition {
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

const ofStore = (row: StoreListing): OwnListing => ({
  id: row.id,
  pageId: row.id,
  machineId: row.machineId,
  state: row.machineStatus,
  isGone: row.parentMachineStatus === 3,
  tag: row.fineness,
  productName: row.productName,
  texts: propertyTexts(row),
  imei: row.imeiNoFirst,
  price: row.wholesaleAmount,
  stamp: row.machineStatus === 4 ? row.soldDel === 1 ? '已删除' : '已售' : undefined,
  releaseTime: row.releaseTime,
  offShelfTime: row.offShelfTime,
  offShelfReason: row.offShelfReason,
  failure: row.msg,
  leftTime: row.operTime,
})

const ofCompany = (row: CompanyListing): OwnListing => ({
  id: row.id,
  pageId: row.zvMachineNo,
  machineId: row.zvOrderId,
  state: row.machineStatus,
  isGone: row.storeFlag !== 1,
  tag: row.fineness,
  productName: row.productName,
  texts: [row.skuName],
  imei: row.imeiNoFirst,
  price: hasSensitivityData(['peerPrice']) ? row.wholesalePrice : amountMask,
  stamp: row.machineStatus === 4 ? '已售' : undefined,
  releaseTime: row.releaseTime,
  offShelfTime: row.offShelfTime,
  offShelfReason: row.offShelfReason,
  failure: row.zvtErrorMsg,
})

/** A machine that is no longer in stock may be deleted: then the listing says what it was. */
async function propertiesOf(row: StoreListing): Promise<MachineProperty[]> {
  if (row.parentMachineStatus !== 3)
    return (await StoreApi.getMachineById(row.machineId)).data.machinePropertyList ?? []
  return (['memory', 'color', 'buyChannel', 'fineness', 'guarantee', 'batteryHealth'] as const)
    .flatMap(propertyKey => row[propertyKey] ? [{ propertyKey, propertyValue: String(row[propertyKey]) }] : [])
}

export const storeListings: ListingsEdition = {
  ...storeOwnShop,
  async getListings({ state, reason, ...page }) {
    const reply = await getStoreListings({ ...page, machineStatus: state })
    return { ...reply, rows: reply.rows.map(ofStore) }
  },
  async getPage(id) {
    const { data: row } = await getStoreListing(id)
    if (!row)
      return null
    const [{ data: report }, machinePropertyList] = await Promise.all([StoreApi.getOrderCheckDetail(row.machineId), propertiesOf(row)])
    const listing = ofStore(row)
    return { listing, report, machine: presented(row, { ...listing, tag: gradeTag(row), photos: row.images, machinePropertyList }) }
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

export const companyListings: ListingsEdition = {
  ...companyOwnShop,
  async getListings({ state, reason, ...page }) {
    const reply = await getCompanyListings({ ...page, machineStatus: state, offShelfReason: reason })
    return { ...reply, rows: reply.rows.map(ofCompany) }
  },
  async getPage(id) {
    const { data: row } = await getCompanyListing(id)
    if (!row)
      return null
    const { data: report } = await CompanyApi.getOrderCheckDetail(row.zvOrderId)
    const listing = ofCompany(row)
    const details = report?.errorList?.flatMap(({ pic }) => pic || [])
    return { listing, report, machine: presented(row, { ...listing, photos: report?.appearanceImg, details }) }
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
