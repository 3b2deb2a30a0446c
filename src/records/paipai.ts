import type { ListingLogEntry } from './co-selling'
import type { CompanyMachine, MachineCosts } from './company-stock'
import type { MediaEntry } from './media'
import type { Amount } from './money'
import type { ReportDefect, ReportGroup } from './quality'
import type { Id, PageQuery } from './reply'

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
  salePrice?: Amount
  costPrice?: Amount
}

export interface PaipaiEstimateRequest {
  id: Id
  brandName: string
  price: Amount
  totalCost: Amount
}

export interface PaipaiEstimate {
  costPrice: Amount
  grossProfit: Amount
}

/** Of a machine in the company's own Paipai shop: 1 on sale, 2 sold, 3 taken off, 5 ordered. */
export type PaipaiStatus = 1 | 2 | 3 | 5

/** A machine in stock that may be sold there. */
export interface PaipaiStockMachine extends CompanyMachine {
  /** Empty or 0 where it has never been offered. */
  paipaiProductStatus: PaipaiStatus | 0 | null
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
  attrValueLevel: number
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
  appearanceImg: PaipaiImage[] | null
  /** Its details. */
  reportImg: PaipaiImage[] | null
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

export interface PaipaiListingLine {
  /** Names the listing in all that is done with it. */
  orderId: Id
  platType: number
  fineness: string | null
  price: Amount | null
  salePrice: Amount | null
}

/** A machine on sale in the Paipai shop. */
export interface PaipaiSellingMachine extends Pick<CompanyMachine, 'orderId' | 'productName' | 'brandName' | 'purchaseGoodsLevel' | 'pjtMemory' | 'pjtColor' | 'pjtVersion' | 'imeiNoFirst' | 'stockAgeStr'>, MachineCosts {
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
  platType: number
}

/** Paipai's words for a machine and for what was found. */
export interface PaipaiQualityReport {
  platBrandName: string | null
  productName: string | null
  pjtMemory: string | null
  platColor: string | null
  platBuyChannel: string | null
  platNetWork: string | null
  imei: string | null
  price: Amount | null
  /** The grade, in two parts. */
  prefix: string | null
  suffix: string | null
  reportImg: string[] | null
  appearanceImg: string[] | null
  /** How many items there are. */
  reportNum: number
  reportContentList: ReportGroup[] | null
  errorList: ReportDefect[] | null
}

/** Days, "YYYY-MM-DD". */
export interface SaleDays {
  saleStartTime: string
  saleEndTime: string
}

export interface PaipaiSoldMachine extends Pick<CompanyMachine, 'productName' | 'purchaseGoodsLevel' | 'pjtMemory' | 'pjtColor' | 'pjtVersion' | 'imeiNoFirst' | 'totalCost'> {
  orderId: Id
  platType: number
  soldTime: string | null
  price: Amount | null
}

export interface PaipaiSoldTotals {
  count: number
  /** The sum of the prices. */
  totalCost: Amount
}

export interface PaipaiSalesFigures {
  saleNum: number | null
  saleAmount: Amount | null
  /** The profit, on average. */
  platformMargin: Amount | null
  profit: Amount | null
}

export interface PaipaiPlatformSales extends PaipaiSalesFigures {
  platType: number
}

/** How far the sales of the shop are. */
export interface PaipaiShopCounts {
  toBeNum: number
  deliveredNum: number
  successNum: number
  cancelNum: number
  sellingNum: number
  soldNum: number
  outNum: number
}
