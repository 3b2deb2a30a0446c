import type { EditionBase } from '../edition-base'
import type { CatalogueBrand, CatalogueCategory } from '@/records/catalogue'
import type { GeoAddress } from '@/records/location'
import type { BuyPreferenceForm, CompanyListing, ListingState, MarketplaceMachine, MarketplaceMachineDetail, MarketplaceQuery, MarketplaceShopForm, OfferedModel, OfferedProperties, OfferedQuery, PublishableMachine, ReleaseRequest, ReleaseResult, StoreListing } from '@/records/marketplace'
import type { ApiReply, Id, PageQuery } from '@/records/reply'
import { companyRequest } from '@/service/company-request/client'
import { path } from '@/service/path'
import { storeRequest } from '@/service/store-request/client'

/** What fits one of the user's subscriptions. */
export const getSubscribedOffers = ({ request }: EditionBase, query: MarketplaceQuery & PageQuery) =>
  request.page<MarketplaceMachine>('/erp/zvt/find/goods/getMachineByPositionAndSubscribeList', { body: query })

export const getOffers = ({ request }: EditionBase, query: MarketplaceQuery & PageQuery) =>
  request.page<MarketplaceMachine>('/erp/zvt/find/goods/getMachineByPosition', { body: query })

/** None once it is no longer offered. */
export const getOffer = ({ request }: EditionBase, machineId: Id) =>
  request.get<ApiReply<MarketplaceMachineDetail | null>>(path`/erp/zvt/find/goods/getMachineDetailById/${machineId}`)

/** The names of all cities of the country. One that is missing takes no other along. */
export async function getCities({ request }: EditionBase) {
  const { data } = await request.list<Id | null>('/erp/zvt/getAllCity')
  return data.flatMap(name => name ? String(name) : [])
}

/** What is on offer, from the categories down to a model's properties. */
const offered = '/erp/zvt/common/product'

export const getOfferedCategories = ({ request }: EditionBase, query: OfferedQuery) =>
  request.list<CatalogueCategory>(`${offered}/getCategoryAll`, { params: query })

export const getOfferedBrands = ({ request }: EditionBase, categoryId: Id, query: OfferedQuery) =>
  request.list<CatalogueBrand>(offered + path`/getBrands/${categoryId}`, { params: query })

export const getOfferedModels = ({ request }: EditionBase, brandId: Id, query: OfferedQuery & { value: string }) =>
  request.list<OfferedModel>(offered + path`/getSeriesAndProductList/${brandId}`, { params: query })

export const getOfferedProperties = ({ request }: EditionBase, productId: Id, query: Pick<OfferedQuery, 'cityName'>) =>
  request.list<OfferedProperties>(offered + path`/getProductPropertyAll/${productId}`, { params: query })

/** One without an id is a new one. */
export const saveSubscription = ({ request }: EditionBase, preference: BuyPreferenceForm) =>
  request.post(`/erp/erpZvtSubscribe/${preference.id ? 'update' : 'insert'}Subscribe`, preference, preference.id ? {} : { seenIn: '我的订阅' })

export const deleteSubscription = ({ request }: EditionBase, id: Id) =>
  request.saveByGet(path`/erp/erpZvtSubscribe/deleteSubscribe/${id}`)

/** Where a company's shop is. */
export const getShopCity = ({ latitude, longitude }: Pick<MarketplaceShopForm, 'latitude' | 'longitude'>) =>
  companyRequest.record<GeoAddress>('/erp/erpZvtShop/getAddress', { params: { location: `${latitude},${longitude}` } })

export const openCompanyShop = (shop: MarketplaceShopForm) =>
  companyRequest.post('/erp/erpZvtShop/registerShop', shop, { seenIn: '首页-Zelvo塘' })

export const editCompanyShop = (shop: MarketplaceShopForm) =>
  companyRequest.post('/erp/erpZvtShop/editShop', shop)

export const getStoreListings = (query: { machineStatus: ListingState } & PageQuery) =>
  storeRequest.page<StoreListing>('/erp/zvt/getPage', { params: query })

export const getStoreListing = (id: Id) =>
  storeRequest.get<ApiReply<StoreListing | null>>(path`/erp/zvt/getProductDetail/${id}`)

/** An empty reason is any. */
export const getCompanyListings = (query: { machineStatus: ListingState, offShelfReason: string } & PageQuery) =>
  companyRequest.page<CompanyListing>('/erp/erpZvtMachine/getMachineListByStatus', { params: query })

export const getCompanyListing = (machineNo: Id) =>
  companyRequest.get<ApiReply<CompanyListing | null>>('/erp/erpZvtMachine/getMachineByZvMachineNo', { params: { machineNo } })

/** All machines of which that number ends so: "1" the IMEI, "2" the machine's, "3" that of its purchase. */
export const findPublishable = (query: { queryType: '1' | '2' | '3', queryValue: string }) =>
  companyRequest.list<PublishableMachine>('/erp/erpZvtMachine/queryInLibraryList', { body: query })

/** Refuses categories that the marketplace doesn't take. */
export const checkCategory = (categoryId: Id | null | undefined) =>
  companyRequest.get<ApiReply<unknown>>('/erp/erpZvtMachine/checkCategoryId', { params: { categoryId } })

/** Saves report and price, and puts the machine on the marketplace. */
export const release = (request: ReleaseRequest) =>
  companyRequest.post<ApiReply<ReleaseResult | null>>('/erp/erpZvtMachine/release', request)
