import type { MachineCosts, MachinePrices } from './company-stock'
import type { Id, Sparse } from './reply'

/** What a report says of the machine. */
interface InspectedMachine {
  categoryId: Id
  brandName: string
  productName: string
  memory: string
  color: string
  /** In percent. */
  batteryHealth: string
  pjtNet: string
  pjtGuarantee: string
  /** The system's version. */
  pjtVersion: string
  imei: string
}

/** Who has inspected a machine, and what the buyer is promised. */
interface ReportSignature {
  checkUser: string
  checkPosition: string
  checkAvatar: string
  warranty: string
  warrantyContent: string
  /** Such as "2026年05月06日". */
  reportTime: string
}

/** The saved inspection of a machine, as it is read. Older ones lack this and that. */
export type QualityReport = Sparse<WholeQualityReport>

interface WholeQualityReport extends InspectedMachine, ReportSignature {
  templateId: Id
  templateType: Id
  templateSimple: Id
  /** The grade's value; -1: none. */
  fineness: Id
  /** The machine's own grade at that time. Companies' reports also call it `goodsLevel`. */
  zvFineness: string
  goodsLevel: string
  /** The photos by the slots that they fill; older reports lack it. */
  erpMachineImageList: { viewType: Id, imgUrl: string }[]
  /** Addresses of pictures: details, and the whole machine. */
  reportImg: string[]
  appearanceImg: string[]
  /** The grade in two texts. */
  prefix: string
  suffix: string
  /** The defects in one sentence, and one by one. */
  errorContent: string
  errorList: ReportDefect[]
  /** How many items were inspected. */
  totalSize: number
  reportContentList: ReportGroup[]
  remark: string
}

/** A line of an inspection that an outside platform made. */
export interface CheckResult {
  name: string
  /** "Y" passed, "N" failed. */
  status: string
  msg: string
}

export interface ReportGroup {
  name: string
  successCount: number
  errorCount: number
  /** Unfolded; the screen changes it. */
  isOpen?: boolean | null
  subList?: ReportItem[] | null
}

export interface ReportDefect {
  name: string
  subList?: ReportAnswer[] | null
  pic?: string | null
}

interface ReportItem extends ReportDefect {
  /** 1: abnormal. */
  parentStatus: Id
}

/** A result that was chosen. */
export interface ReportAnswer {
  name: string
  /** 0: normal. */
  status?: Id | null
  /** What was typed, in place of the name. */
  inputName?: string | null
}

export interface QualityTemplateQuery {
  /** Empty asks for the usual template of the category. */
  id: Id
  categoryId: Id
  brandName: string
  /** Only the store edition sends it. */
  batteryHealth?: string
  productId: Id
}

export interface GradeRequest {
  templateId: Id
  reportList: CategoryAnswer[]
  customFineness: string
  templateType: Id
  productId: Id
}

export interface FinenessGrade {
  /** -1: no grade. */
  fineness: Id
  prefix: string
  suffix: string
  errorMsg: string
}

/** What a new report says beside its answers. */
export interface TemplateCustomContent {
  id: Id
  /** The remark. */
  contentOne?: string | null
  /** What the buyer is promised: its title and its text. */
  contentTwo?: string | null
  contentThree?: string | null
}

/** What is inspected, and with which results. */
export interface QualityTemplate {
  templateId: Id
  /** 0: everybody's, above: the dealer's own. */
  templateType: Id
  templateName: string
  /** How many items it has, and how many of them in the simple mode. */
  checkTotal: number
  simpleTotal: number
  categoryId: Id
  /** A new one may have none. */
  checkContentVOList?: CheckCategory[] | null
}

interface CheckContentNode {
  name: string
  qualityId: Id
  /** 1: left out in the simple mode. */
  hide?: Id | null
}

export interface CheckCategory extends CheckContentNode {
  /** Unfolded; the screen changes it. */
  isOpen?: boolean
  subList: CheckItem[]
  /** Of all its nodes. */
  ids: Id[]
}

export interface CheckItem extends CheckContentNode {
  /** Several abnormal results can be chosen together. */
  multiSelect?: boolean | null
  subList: CheckOption[]
}

/** A result that can be chosen. */
export interface CheckOption extends CheckContentNode {
  id: Id
  /** 0: normal. */
  status: Id
  /** 0: chosen until the user says otherwise. */
  defaultSelect?: Id | null
  /** Asks for words when it is chosen. */
  input?: boolean | null
  /** What was typed. */
  inputName?: string | null
}

/** What the dealer writes has no ids until it is saved. */
export type DraftOption = Partial<CheckOption> & Pick<CheckOption, 'name' | 'status'>
export interface DraftItem extends Partial<Omit<CheckItem, 'subList'>> {
  name: string
  subList: DraftOption[]
}

/** A category as it is saved: of a template, or with a new one. */
export interface TemplateDraft {
  parentName: string
  templateType: '1'
  checkContentVOList: DraftItem[]
  templateName: string
  categoryId: Id
  /** Absent while the template is new. */
  templateId?: Id
  /** The nodes whose place it takes. */
  delIds?: Id[]
}

/** A template in the list of its category. */
export interface QualityTemplateSummary {
  id: Id
  templateId: Id
  templateName: string
  templateType: Id
  /** How many items, and how many results. */
  termNum: number
  termResultNum: number
  /** The category's reports begin with it. */
  templateApply?: boolean | null
}

/** What was answered: only the items with an answer, and only the results chosen. */
export interface CategoryAnswer {
  name: string
  status?: Id | null
  subList: ItemAnswer[]
}

interface ItemAnswer {
  name: string
  status?: Id | null
  pic?: string | null
  subList: ReportAnswer[]
}

/** A side of the machine that a report wants to see. */
export interface PhotoSlot {
  title?: string | null
  viewType: Id
  /** 1: has an example. */
  photosType?: Id | null
  thumExampleUrl?: string | null
  exampleUrl?: string | null
  imgUrl?: string | null
  status?: 'uploading' | 'success' | 'error' | null
  message?: string | null
}

/** A report while it is written. */
export interface QualityReportForm extends InspectedMachine {
  /** Of a store's machine; a company's has an `orderId`. */
  machineId?: Id
  orderId?: Id
  templateId: Id
  templateType: Id
  /** 1: the simple mode. */
  templateSimple: number
  categoryName: string
  brandId: Id
  productId: Id
  pjtMemory: string
  fineness: Id
  /** The machine's own grade. */
  goodsLevel: string
  /** What the answers make of it; null or -1: nothing to show. */
  finenessValue: Id | null
  finenessPrefix: string
  finenessSuffix: string
  finenessContent: string
  realshotFile: PhotoSlot[]
  reportList: CategoryAnswer[]
  remark: string
  qualityServiceTitle: string
  qualityServiceDesc: string
  userAvatar: string
  userName: string
  dateTime: string
}

/** A report as it is saved, alone or with the machine that is booked in. What an earlier one told beside that goes along. */
export interface AttachedReport extends QualityReportForm, ReportSignature, Omit<QualityReport, keyof QualityReportForm | keyof ReportSignature> {
  errorContent: string
  /** The slots that have a photo. */
  imgList: (PhotoSlot & { imgUrl: string })[]
}

/** With its report, a company's machine tells its prices and costs once more. */
export type ReportedAmounts = Omit<MachinePrices, 'orderId'> & MachineCosts

/** Where "保存并发布" offers a company's machines: 1 there, 0 not. */
export interface PublishPlatformSetting {
  releaseSmallStore: Id
  releaseZvt: Id
}
