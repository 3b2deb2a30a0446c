/*
 * Calls to the back office about machines sold through Paipai and other platforms, from the choice
 * of stock, through the checks, pictures and release, to prices, logs and sales figures. Each
 * function makes one request through `companyRequest` and keeps no state, so the order of the
 * steps is up to the caller. The helper it uses (`list`, `page`, `record`, `figures`) goes with
 * the shape of the reply that is expected.
 */
import type { ListableQuery } from '@/records/co-selling'
import type { PaipaiCheckGroup, PaipaiImage, PaipaiImages, PaipaiOperationLogEntry, PaipaiPlatformSales, PaipaiPriceChange, PaipaiPriceQuery, PaipaiQualityReport, PaipaiReleaseRequest, PaipaiSalesFigures, PaipaiSellingMachine, PaipaiSellingQuery, PaipaiShopCounts, PaipaiSoldMachine, PaipaiSoldTotals, PaipaiSpecItem, PaipaiStockMachine, SaleDays } from '@/records/paipai'
import type { ApiReply, Id, PageQuery } from '@/records/reply'
import type { UploadOptions } from '@/service/client'
import { paipaiShop } from '@/features/co-selling/platforms'
import { companyRequest } from '@/service/company-request/client'

/**
 * Takes no shop or platform: the request carries no parameters.
 */
export const getPaipaiShopCounts = () =>
  companyRequest.figures<PaipaiShopCounts>('/erp/platSale/getSaleStatistics')

/** None while the company can't sell there. */
export const getPaipaiShopSettings = () =>
  companyRequest.get<ApiReply<object | null>>('/system/sync/sale/getSyncSaleConfig', { params: { platType: paipaiShop } })

/** All at once. */
export const findStockMachines = (query: ListableQuery) =>
  companyRequest.list<PaipaiStockMachine>('/erp/paipai/queryInLibraryList', { body: query })

/** Rejects while the company owes too much to list anything. */
export const checkWalletAmount = () =>
  companyRequest.get('/erp/paipai/checkWalletAmount')

/**
 * Asked per product, so the items have to be fetched again when another model is chosen.
 */
export const getProductItems = (productId: Id) =>
  companyRequest.list<PaipaiSpecItem>('/erp/paipai/getProductItems', { params: { productId } })

/** Rejects what doesn't exist, such as a colour that the model never had. */
export const checkSpecs = (machine: Pick<PaipaiPriceQuery, 'productId' | 'pjtColor' | 'pjtMemory' | 'platFineness'>) =>
  companyRequest.ask('/erp/paipai/checkNext', machine)

/**
 * Takes no machine, unlike `getCheckImages`, which needs the order's id.
 */
export const getCheckItems = () =>
  companyRequest.list<PaipaiCheckGroup>('/erp/paipai/getCheckItems')

/** Those of the machine that are known already. */
export const getCheckImages = (orderId: Id) =>
  companyRequest.get<ApiReply<PaipaiImages | null>>('/erp/paipai/getCheckImages', { params: { orderId } })

/**
 * Reshapes the reply: `url` is the picture's address alone, `stored` the whole record that the
 * server returned. The other fields of the reply are kept as they came.
 */
export async function uploadPaipaiImage(file: UploadOptions & { name: 'file' }) {
  // `data` may be missing in a reply; then `url` is undefined, and nothing throws here.
  const { data, ...reply } = await companyRequest.upload<ApiReply<PaipaiImage>>('/erp/paipai/uploadFile', file)
  return { ...reply, data: { url: data?.imageUrl, stored: data } }
}

/**
 * `seenIn` is passed beside the machine, not as a part of it.
 */
export const releaseToPaipai = (machine: PaipaiReleaseRequest) =>
  companyRequest.post('/erp/paipai/release', machine, { seenIn: '拍拍自有店铺-销售中' })

/**
 * The query goes out whole, so whatever the caller puts into it becomes a parameter.
 */
export const getSellingMachines = (query: PaipaiSellingQuery) =>
  companyRequest.page<PaipaiSellingMachine>('/erp/platSale/getSellingMachineList', { params: query })

export const changePaipaiPrice = (change: PaipaiPriceChange) =>
  companyRequest.post('/erp/platSale/updatePrice', change)

/** On all platforms, the newest first. */
export const getOperationLog = (orderId: Id, { pageNum, pageSize }: PageQuery) =>
  companyRequest.page<PaipaiOperationLogEntry>('/erp/platSale/getOperationLog', { params: { orderId, pageNum, pageSize } })

/**
 * Needs the platform as well as the order, while `getOperationLog` covers all platforms with the
 * order alone.
 */
export const getPaipaiReport = (query: { orderId: Id, platType: Id }) =>
  companyRequest.record<PaipaiQualityReport>('/erp/platSale/selectReportDetail', { params: query })

export const getPaipaiSoldMachines = (query: SaleDays & PageQuery) =>
  companyRequest.page<PaipaiSoldMachine>('/erp/platSale/getSoldMachineList', { params: query })

/**
 * Picks out the two days, so a caller can hand over the query of `getPaipaiSoldMachines` without
 * sending its page numbers along.
 */
export const getPaipaiSoldTotals = ({ saleStartTime, saleEndTime }: SaleDays) =>
  companyRequest.figures<PaipaiSoldTotals>('/erp/platSale/getSoldMachineListStatistics', { params: { saleStartTime, saleEndTime } })

export const getSalesFigures = ({ saleStartTime, saleEndTime }: SaleDays) =>
  companyRequest.figures<PaipaiSalesFigures>('/erp/platSale/getDataCenterSummary', { params: { saleStartTime, saleEndTime } })

/** The platforms that have sold something, the best first, all at once. */
export const getSalesRanking = ({ saleStartTime, saleEndTime }: SaleDays) =>
  companyRequest.list<PaipaiPlatformSales>('/erp/platSale/getDataCenterList', { params: { saleStartTime, saleEndTime } })
