import type { ReportEdition } from './reports'
import type { TemplateEdition } from './templates'
import type { UploadsOptions } from '@/composables/useUploads'
import type { Edition } from '@/features/edition'
import type { Rule } from '@/framework'
import type { QualityReportForm } from '@/records/quality'
import type { MachineModel } from '@/records/stock'
import { batteryText } from '@/components/machine/texts'
import { CompanyApi } from '@/service/company-request'
import { StoreApi } from '@/service/store-request'
import { isFilled } from './photo-slots'
import { companyReports, storeReports } from './reports'
import { companyTemplates, storeTemplates } from './templates'

/** What differs between the editions while a report is written. */
export interface WritingEdition extends Edition, Pick<ReportEdition<MachineModel>, 'idField' | 'getReport'>, Pick<TemplateEdition, 'detailScreen'> {
  /** Asks before entries get lost also when the user goes back by the bar's arrow. */
  asksOnArrow?: boolean
  upload: UploadsOptions['upload']
  /** The battery's health decides on an answer, which then mustn't be missing. */
  judgesBattery?: boolean
  /** Also reports of the dealer's own templates need a photo. */
  alwaysPhotos?: boolean
  /** What stands under the model. */
  propertiesOf: (form: QualityReportForm) => string[]
  /** In place of a shop without a name; without it nothing is said of the shop. */
  nameless?: string
  templateHint?: string
  /** "全选正常" stands at the bottom of the screen, otherwise above the items. */
  resetsBelow?: boolean
  finish: string
  /** The back office names the template, and nothing is shown below its items. */
  short?: boolean
  /** The template's remark and promise stay out. */
  wordless?: boolean
}

export const storeWriting: WritingEdition = {
  ...storeReports,
  upload: StoreApi.uploadFile,
  judgesBattery: true,
  alwaysPhotos: true,
  propertiesOf: ({ batteryHealth, pjtNet, pjtGuarantee }) => [batteryText(batteryHealth), pjtNet, pjtGuarantee],
  nameless: '暂未设置店铺名称',
  resetsBelow: true,
  finish: '完成',
  detailScreen: storeTemplates.detailScreen,
}

export const companyWriting: WritingEdition = {
  ...companyReports,
  asksOnArrow: true,
  upload: CompanyApi.uploadFile,
  propertiesOf: ({ batteryHealth, pjtVersion, pjtGuarantee }) => [batteryText(batteryHealth), pjtVersion, pjtGuarantee],
  templateHint: '多平台同售，请选择同售模板',
  finish: '保存',
  detailScreen: companyTemplates.detailScreen,
}

/** For a machine that goes on sale on other platforms. */
const forListing = { short: true, resetsBelow: false, finish: '确认发布' }
export const storeListingReport: WritingEdition = { ...storeWriting, ...forListing }
export const companyListingReport: WritingEdition = { ...companyWriting, ...forListing, wordless: true }

export const photoRules: Record<'some' | 'sent', Rule<QualityReportForm>> = {
  some: [({ realshotFile }) => realshotFile.some(isFilled), '请上传至少一张实拍图', 'realshotFile'],
  sent: [({ realshotFile }) => realshotFile.every(({ status }) => status !== 'uploading'), '请等待图片上传完成', 'realshotFile'],
}
