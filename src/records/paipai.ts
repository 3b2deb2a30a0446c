import type { ListingLogEntry } from './co-selling'
import type { CompanyMachine, MachineCosts, WholeCompanyMachine } from './company-stock'
import type { MediaEntry } from './media'
import type { Amount } from './money'
import type { ReportDefect, ReportGroup } from './quality'
import type { Id, PageQuery, Sparse } from './reply'

/** A machine in the words of Paipai. */
export interface PaipaiPriceQuery {
  productName: string
  productId: Id
  pjtColor: string
  pjtMemory: string
  platBuyChannel: string
  platNetWork: string
  platFineness: string
}

export interface PaipaiQuote {
  salePrice?: Amount | null
}

export interface PaipaiEstimateRequest {
  id: Id
  brandName: string
  price: Amount
  totalCost: Amount
}

export interface PaipaiEstimate {
  costPrice?: Amount | null
  grossProfit?: Amount | null
}

/** Of a machine in the company's own Paipai shop: 1 on sale, 2 sold, 3 taken off, 5 ordered. */
export type PaipaiStatus = 1 | 2 | 3 | 5

/** A machine in stock that may be sold there. */
export interface PaipaiStockMachine extends Pick<CompanyMachine, 'orderId' | 'status' | 'categoryId' | 'productId' | 'productName' | 'skuName' | 'imeiNoFirst' | 'stockAgeStr' | 'purchaseAmount' | 'totalCost' | 'ownerId' | 'purchaseChannelId'> {
  /** A `PaipaiStatus`; empty or 0 where it has never been offered. */
  paipaiProductStatus?: Id | null
}

/** What Paipai wants to know of a model, and the answers that it takes. */
export interface PaipaiSpecItem {
  /** For people. */
  key: string
  /** The field of `PaipaiWizardData` that holds the answer. */
  value: PaipaiSpecField
  list: { attrValueName: string }[]
}

export type PaipaiSpecField = 'platMemory' | 'platColor' | 'platBuyChannel' | 'platNetWork' | 'platFineness'

/** A machine on its way into the Paipai shop. */
export interface PaipaiWizardData extends Record<PaipaiSpecField, string> {
  orderId: Id
  productName: string
  productId: Id
  brandName: string
  /** The quality report. */
  checkData?: PaipaiCheckAnswer[]
}

export interface PaipaiCheckValue {
  attrValueId: Id
  attrValueName: string
  /** 1: chosen unless the user says otherwise. */
  attrValueLevel: Id
}

interface PaipaiCheckAttr {
  attrId: Id
  attrName: string
  attrValueList: PaipaiCheckValue[]
}

/** What Paipai's quality report asks about one part of a phone. */
export interface PaipaiCheckGroup {
  groupId: Id
  groupName: string
  inspectAttrList: PaipaiCheckAttr[]
}

export interface PaipaiCheckAnswer {
  groupId: Id
  /** Each with one answer, or none. */
  inspectAttrList: Pick<PaipaiCheckAttr, 'attrId' | 'attrValueList'>[]
}

export interface PaipaiImage {
  imageName: string
  imageUrl: string
  /** Where Paipai has it. */
  platUrl: string
}

export interface PaipaiImages {
  /** The whole machine. */
  appearanceImg?: PaipaiImage[] | null
  /** Its details. */
  reportImg?: PaipaiImage[] | null
}

/** With what its editor holds. */
export interface PaipaiImageEntry extends PaipaiImage, Omit<MediaEntry, 'stored'> {
  message: ''
}

export interface PaipaiReleaseRequest extends PaipaiPriceQuery {
  orderId: Id
  /** Whole yuan. */
  price: string
  /** Paipai's own idea of the price. */
  salePrice: Amount
  /** What will be left of the price; 0 while that isn't known. */
  costPrice: Amount
  appearanceImg: PaipaiImageEntry[]
  reportImg: PaipaiImageEntry[]
  childrenGroupList: PaipaiCheckAnswer[]
}

export type PaipaiListingLine = Sparse<WholePaipaiLine, 'orderId' | 'platType'>

export interface WholePaipaiLine {
  /** Names the listing in all that is done with it, not the machine. */
  orderId: Id
  /** A `PlatformType`, or 8: the company's own Paipai shop. */
  platType: Id
  fineness: string
  price: Amount
  /** Paipai's own idea of the price. */
  salePrice: Amount
}

/** A machine on sale in the Paipai shop. */
export type PaipaiSellingMachine = Sparse<WholePaipaiSelling, 'id' | 'platDetailList'>

export interface WholePaipaiSelling extends Pick<WholeCompanyMachine, 'orderId' | 'productName' | 'brandName' | 'purchaseGoodsLevel' | 'pjtMemory' | 'pjtColor' | 'pjtVersion' | 'imeiNoFirst' | 'stockAgeStr'>, MachineCosts {
  id: Id
  platDetailList: PaipaiListingLine[]
}

/** The search text stands in one of them. */
export interface PaipaiSellingQuery extends PageQuery {
  imei?: string
  machineNo?: string
  purchaseMachineNo?: string
}

export interface PaipaiPriceChange extends Pick<PaipaiListingLine, 'orderId' | 'platType'> {
  price: string
}

/** Something that was done with a machine on one of the platforms. */
export interface PaipaiOperationLogEntry extends ListingLogEntry {
  platType: Id
}

/** Paipai's words for a machine and for what was found. */
export type PaipaiQualityReport = Sparse<WholePaipaiReport>

export interface WholePaipaiReport {
  platBrandName: string
  productName: string
  pjtMemory: string
  platColor: string
  platBuyChannel: string
  platNetWork: string
  imei: string
  price: Amount
  /** The grade, in two parts. */
  prefix: string
  suffix: string
  reportImg: string[]
  appearanceImg: string[]
  /** How many items there are. */
  reportNum: number
  reportContentList: ReportGroup[]
  errorList: ReportDefect[]
}

/** Days, "YYYY-MM-DD". */
export interface SaleDays {
  saleStartTime: string
  saleEndTime: string
}

export type PaipaiSoldMachine = Sparse<WholePaipaiSold, 'orderId' | 'platType'>

export interface WholePaipaiSold extends Pick<WholeCompanyMachine, 'productName' | 'purchaseGoodsLevel' | 'pjtMemory' | 'pjtColor' | 'pjtVersion' | 'imeiNoFirst' | 'totalCost'> {
  orderId: Id
  /** A `PlatformType`, or 8: the company's own Paipai shop. */
  platType: Id
  soldTime: string
  price: Amount
}

export type PaipaiSoldTotals = Sparse<{
  count: number
  /** The sum of the prices. */
  totalCost: Amount
}>

export type PaipaiSalesFigures = Sparse<{
  saleNum: number
  saleAmount: Amount
  /** The profit, on average. */
  platformMargin: Amount
  profit: Amount
}>

export type PaipaiPlatformSales = PaipaiSalesFigures & { platType: Id }

/** How far the sales of the shop are. */
export type PaipaiShopCounts = Sparse<Record<'toBeNum' | 'deliveredNum' | 'successNum' | 'cancelNum' | 'sellingNum' | 'soldNum' | 'outNum', number>>
