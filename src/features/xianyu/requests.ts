/*
 * Wraps the HTTP calls for a shop, its goods, their properties, shipping and listing, and gives
 * each reply its type. Most functions take the `request` of the edition they are called with,
 * while those for the listing draft and its configuration always go through `companyRequest`.
 * Properties, brands and models also pass through `withValues`, which evens out their values
 * before the caller gets them; the other replies are handed on as they come.
 */
import type { EditionBase } from '../edition-base'
import type { ApiReply, Id } from '@/records/reply'
import type { ToldXianyuStore, ToldXianyuValue, XianyuCourierCompany, XianyuGoodsQuery, XianyuHeadCounts, XianyuListingConfig, XianyuListingDraft, XianyuProductMatch, XianyuProperty, XianyuPropertyGroup, XianyuPropertyValue, XianyuShipRequest } from '@/records/xianyu'
import { companyRequest } from '@/service/company-request/client'

export const getShop = ({ request }: EditionBase, storeId: Id) =>
  request.record<ToldXianyuStore>('/erp/xy/store/getXyStoreDetailById', { params: { storeId } })

/** Of one shop, whatever page of its goods is asked for. */
export const getGoodsCounts = ({ request }: EditionBase, query: XianyuGoodsQuery) =>
  request.figures<XianyuHeadCounts>('/erp/xy/product/getProductHeadStatistics', { params: query })

/** What has no name can't be chosen, and takes nothing else along. */
function withValues<Of extends { valueVOList?: ToldXianyuValue[] | null }>(told: Of) {
  // A missing or null list becomes an empty one, and names become text before they are filtered:
  // null turns into '' and is dropped, while a number 0 turns into '0' and stays.
  const valueVOList = (told.valueVOList ?? []).map((value): XianyuPropertyValue => ({ ...value, valueName: String(value.valueName ?? '') }))
  return { ...told, valueVOList: valueVOList.filter(({ valueName }) => valueName) }
}

export async function getXianyuProperties({ request }: EditionBase): Promise<XianyuPropertyGroup[]> {
  const { data } = await request.list<XianyuPropertyGroup<ToldXianyuValue>>('/erp/xy/getPropertyList')
  // A group whose values are all dropped stays, with an empty list.
  return data.map(withValues)
}

export async function getBrands({ request }: EditionBase): Promise<XianyuProperty> {
  const { data } = await request.record<XianyuProperty<ToldXianyuValue>>('/erp/xy/getBrands')
  // Unlike the property groups, the brands are the values of a single property, so `withValues`
  // runs once on the whole record.
  return withValues(data)
}

/** By a brand's `subValueId`. */
export async function getModels({ request }: EditionBase, subPropertyId: Id | null | undefined): Promise<XianyuProperty> {
  const { data } = await request.record<XianyuProperty<ToldXianyuValue>>('/erp/xy/getProducts', { params: { subPropertyId } })
  return withValues(data)
}

/** What Xianyu calls a model of our catalogue, if it has it. */
export const getMatch = ({ request }: EditionBase, zelvoBrandId?: Id | null, zelvoProductId?: Id | null) =>
  request.get<ApiReply<XianyuProductMatch | null>>('/erp/xy/product/xyProductMatching', { params: { zelvoBrandId, zelvoProductId } })

/** The text that ends every description. */
export const saveDescription = ({ request }: EditionBase, descValue: string) =>
  request.post('/erp/xy/desc/insertDesc', { descValue })

export const getCouriers = ({ request }: EditionBase) =>
  request.list<XianyuCourierCompany>('/erp/xy/getLogisticsCompanyList')

export const ship = ({ request }: EditionBase, shipment: XianyuShipRequest) =>
  request.put('/erp/xy/order/sendGoods', shipment)

export const getListingDraft = (orderId: Id) =>
  companyRequest.record<XianyuListingDraft>('/erp/xy/product/getMachineInfoByOrderId', { params: { orderId } })

/** A new company has none. */
export const getListingConfig = () =>
  companyRequest.get<ApiReply<Partial<XianyuListingConfig> | null>>('/erp/erpXyConfig/getXyConfig')

/**
 * Takes a whole configuration, though `getListingConfig` may give a part of one or null: the
 * caller fills the gaps before saving.
 */
export const saveListingConfig = (config: XianyuListingConfig) =>
  companyRequest.post('/erp/erpXyConfig/updateXyConfig', config)
