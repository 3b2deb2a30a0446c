import type { Id } from './reply'

/** The saved inspection of a machine. */
export interface QualityReport {
  productName: string
  memory: string
  color: string
  batteryHealth: string
  pjtNet: string
  pjtGuarantee: string
  imei: string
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
  checkUser: string
  checkPosition: string
  checkAvatar: string
  warranty: string
  warrantyContent: string
  reportTime: string
}

/** A report of which any part may be missing, as older ones are. */
export type SparseReport = { [Field in keyof QualityReport]?: QualityReport[Field] | null }

/** The profile of a dealer's mini-shop, which issues the reports. */
export interface ShopProfile {
  storeName: string
}

/** A line of an inspection that an outside platform made. */
export interface CheckResult {
  name: string
  /** "Y" passed, "N" failed. */
  status: string
  msg: string
}

/** A report as its page hands it back, before the machine that it describes is booked in. */
export interface AttachedReport {
  imgList: { imgUrl: string, viewType: unknown }[]
  imei?: string
  color?: string
  memory?: string
  batteryHealth?: string
  [field: string]: unknown
}

export interface ReportGroup {
  name: string
  successCount: number
  errorCount: number
  /** Unfolded; the screen changes it. */
  isOpen: boolean
  subList?: ReportItem[] | null
}

export interface ReportDefect {
  name: string
  subList?: ReportAnswer[] | null
  pic?: string | null
}

export interface ReportItem extends ReportDefect {
  /** 1: abnormal. */
  parentStatus: number
}

export interface ReportAnswer {
  name: string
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
  /** What was answered. */
  reportList: unknown[]
  customFineness: string
  templateType: number
  productId: Id
}

export interface FinenessGrade {
  /** -1: no grade. */
  fineness: number
  prefix: string
  suffix: string
  errorMsg: string
}

export interface TemplateCustomContent {
  contentOne: string
  contentTwo: string
  contentThree: string
}
