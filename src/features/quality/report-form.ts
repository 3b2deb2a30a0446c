import type { CompanyMachine } from '@/records/company-stock'
import type { AttachedReport, CategoryAnswer, PhotoSlot, QualityReport, QualityReportForm, ReportedAmounts } from '@/records/quality'
import type { Sparse } from '@/records/reply'
import type { MachineModel, StoreMachine } from '@/records/stock'
import dayjs from 'dayjs'
import { hasSensitivityData } from '@/utils/common/hasSensitivityData'
import { fillSlots, isFilled } from './photo-slots'

/** The user, who signs a new report. */
interface Inspector { userName?: string | null, avatar?: string | null }

/** What a report says until its template has its say. */
export const usualTexts = {
  remark: '商品的拆修情况目前仅针对第三方拆修进行检测，厂商官方的维修因技术原因无法判断，详见验机报告',
  qualityServiceTitle: '提供1年质保服务',
  qualityServiceDesc: '外观问题、已标明的瑕疵问题、电池损耗及收货后人为损坏无法质保',
}

const today = () => dayjs().format('YYYY年MM月DD日')

/** What a record tells, without the fields that say nothing: they would take the place of what is known already. */
export const told = <Known extends object>(known: Known) =>
  Object.fromEntries(Object.entries(known).filter(([, value]) => value !== null && value !== undefined)) as { [Field in keyof Known]?: NonNullable<Known[Field]> }

/** What is known of a report before it is written. */
export type KnownReport = Sparse<QualityReportForm>

/** `known` is what the machine says of itself, or an earlier report; the last has the last word. What nobody says stays empty. */
export const newReport = ({ userName, avatar }: Inspector, ...known: KnownReport[]): QualityReportForm => ({
  templateId: '',
  templateType: 0,
  templateSimple: 0,
  categoryId: '',
  categoryName: '',
  brandId: '',
  brandName: '',
  productId: '',
  productName: '',
  memory: '',
  pjtMemory: '',
  color: '',
  batteryHealth: '',
  pjtNet: '',
  pjtVersion: '',
  pjtGuarantee: '',
  imei: '',
  fineness: '',
  goodsLevel: '',
  finenessValue: null,
  finenessPrefix: '',
  finenessSuffix: '',
  finenessContent: '',
  realshotFile: [],
  reportList: [],
  remark: '',
  qualityServiceTitle: '',
  qualityServiceDesc: '',
  userAvatar: avatar ?? '',
  userName: userName ?? '',
  dateTime: today(),
  ...Object.fromEntries(known.map(told).flatMap(Object.entries)),
})

export const modelOf = ({ categoryId, categoryName, brandId, brandName, productId, productName }: Sparse<MachineModel>) =>
  ({ categoryId, categoryName, brandId, brandName, productId, productName })

/** What a store's machine says of itself. */
export const knownOfStore = (machine: StoreMachine): KnownReport => ({
  ...modelOf(machine),
  imei: machine.imeiNoFirst,
  memory: machine.memory,
  pjtMemory: machine.pjtMemory,
  color: machine.color,
  batteryHealth: machine.batteryHealth,
  pjtVersion: machine.pjtVersion,
  pjtGuarantee: machine.pjtGuarantee,
  goodsLevel: machine.fineness,
})

export const knownOfCompany = (machine: CompanyMachine): KnownReport => ({
  ...modelOf(machine),
  imei: machine.imeiNoFirst,
  memory: machine.pjtMemory,
  pjtMemory: machine.pjtMemory,
  color: machine.pjtColor,
  batteryHealth: String(machine.battery_health ?? ''),
  pjtNet: machine.pjtNet,
  pjtVersion: machine.pjtVersion,
  pjtGuarantee: machine.pjtGuarantee,
  goodsLevel: machine.purchaseGoodsLevel,
})

/** The prices and costs of a company's machine that go with its report. */
export const amountsOf = (machine: CompanyMachine): ReportedAmounts => ({
  wholesaleAmount: hasSensitivityData(['peerPrice']) ? machine.wholesaleAmount ?? 0 : null,
  retailAmount: hasSensitivityData(['retailPrice']) ? machine.retailAmount ?? 0 : null,
  totalCost: machine.totalCost ?? 0,
  purchaseAmount: machine.purchaseAmount ?? 0,
  maintenanceCost: machine.maintenanceCost ?? 0,
  consumptionCost: machine.consumptionCost ?? 0,
  sendRepairCostAmount: machine.sendRepairCostAmount ?? 0,
  purchaseReturnAmount: machine.purchaseReturnAmount ?? 0,
  purchaseAdjustAmount: machine.purchaseAdjustAmount ?? 0,
})

/** The answers in a saved report, without what the back office has counted there. */
const answersIn = (groups: QualityReport['reportContentList']): CategoryAnswer[] => (groups ?? []).map(({ successCount, errorCount, isOpen, subList, ...category }) => ({
  ...category,
  subList: (subList ?? []).map(({ parentStatus, subList, ...item }) => ({ ...item, subList: subList ?? [] })),
}))

/** A saved report to go on with. What it lacks comes from whoever opens it. */
export const savedReport = (report: QualityReport, slots: PhotoSlot[], { userName, avatar }: Inspector) => ({
  ...report,
  templateSimple: Number(report.templateSimple ?? 0),
  reportList: answersIn(report.reportContentList),
  finenessValue: report.fineness,
  finenessPrefix: report.prefix,
  finenessSuffix: report.suffix,
  finenessContent: report.errorContent,
  goodsLevel: report.goodsLevel || report.zvFineness,
  userName: report.checkUser || userName,
  userAvatar: report.checkAvatar || avatar,
  dateTime: report.reportTime || today(),
  qualityServiceTitle: report.warranty,
  qualityServiceDesc: report.warrantyContent,
  // Older reports don't know which view a photo shows.
  realshotFile: fillSlots(slots, report.erpMachineImageList?.length ? report.erpMachineImageList : (report.appearanceImg ?? []).map(imgUrl => ({ imgUrl }))),
})

/**
 * A saved report that goes on for a machine in stock. What the machine is, it says itself, as far as it does:
 * it may have been corrected since. Grade, battery and all else stay the report's.
 */
export function reportInStock(known: KnownReport, saved: KnownReport): KnownReport {
  const { memory, pjtMemory, color, imei } = known
  const own = Object.fromEntries(Object.entries({ ...modelOf(known), memory, pjtMemory, color, imei }).filter(([, value]) => (value ?? '') !== ''))
  const isCorrected = (field: 'productName' | 'memory') => own[field] && own[field] !== saved[field]
  // Of another model, nothing of the old one is true; one that was typed has no ids.
  const gone = { ...isCorrected('productName') && { brandId: '', brandName: '', productId: '' }, ...isCorrected('memory') && { pjtMemory: '' } }
  return { ...known, ...told(saved), ...gone, ...own }
}

/** The same for who reads it. What else the machine tells is no part of the report. */
export const reportAsRead = ({ brandName, productName, memory, color, imei }: QualityReport, report: QualityReport) =>
  reportInStock({ brandName, productName, memory, color, imei }, report as KnownReport) as QualityReport

export const reportOf = (form: QualityReportForm): AttachedReport => ({
  ...form,
  errorContent: form.finenessContent,
  fineness: form.finenessValue ?? '',
  checkUser: form.userName,
  checkAvatar: form.userAvatar,
  checkPosition: '资深验货工程师',
  warranty: form.qualityServiceTitle,
  warrantyContent: form.qualityServiceDesc,
  reportTime: form.dateTime,
  imgList: form.realshotFile.filter(isFilled) as AttachedReport['imgList'],
})
