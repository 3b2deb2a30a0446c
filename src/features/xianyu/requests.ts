import type { EditionBase } from '../edition-base'
import type { ApiReply, Id } from '@/records/reply'
import type { XianyuCourierCompany, XianyuHeadCounts, XianyuListingConfig, XianyuListingDraft, XianyuProductMatch, XianyuProperty, XianyuPropertyGroup, XianyuShipRequest, XianyuShopQuery, XianyuStore } from '@/records/xianyu'
import { companyRequest } from '@/service/company-request/client'

export const getShop = ({ request }: EditionBase, storeId: Id) =>
  request.record<XianyuStore>('/erp/xy/store/getXyStoreDetailById', { params: { storeId } })

/** Of one shop. */
export const getGoodsCounts = ({ request }: EditionBase, query: XianyuShopQuery) =>
  request.record<XianyuHeadCounts>('/erp/xy/product/getProductHeadStatistics', { params: query })

export const getPropertyGroups = ({ request }: EditionBase) =>
  request.list<XianyuPropertyGroup>('/erp/xy/getPropertyList')

export const getBrands = ({ request }: EditionBase) =>
  request.record<XianyuProperty>('/erp/xy/getBrands')

/** By a brand's `subValueId`. */
export const getModels = ({ request }: EditionBase, subPropertyId: Id) =>
  request.record<XianyuProperty>('/erp/xy/getProducts', { params: { subPropertyId } })

/** What Xianyu calls a model of our catalogue, if it has it. */
export const getMatch = ({ request }: EditionBase, zelvoBrandId?: Id, zelvoProductId?: Id) =>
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
  companyRequest.get<ApiReply<XianyuListingConfig | null>>('/erp/erpXyConfig/getXyConfig')

export const saveListingConfig = (config: XianyuListingConfig) =>
  companyRequest.post('/erp/erpXyConfig/updateXyConfig', config)
