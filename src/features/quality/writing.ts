import type { UploadsOptions } from '@/composables/useUploads'
import type { Edition } from '@/features/edition'
import type { QualityReportForm } from '@/records/quality'
import { batteryText } from '@/components/machine/texts'
import { companyEdition, storeEdition } from '@/features/edition'
import { CompanyApi } from '@/service/company-request'
import { StoreApi } from '@/service/store-request'

/** What differs between the editions wherever a report is written. */
export interface WritingEdition extends Edition {
  upload: UploadsOptions['upload']
  /** The battery's health decides on an answer, which then mustn't be missing. */
  judgesBattery?: boolean
  /** What stands under the model. */
  propertiesOf: (form: QualityReportForm) => string[]
  /** In place of a shop without a name; without it nothing is said of the shop. */
  nameless?: string
}

export const storeWriting: WritingEdition = {
  ...storeEdition,
  upload: StoreApi.uploadFile,
  judgesBattery: true,
  propertiesOf: ({ batteryHealth, pjtNet, pjtGuarantee }) => [batteryText(batteryHealth), pjtNet, pjtGuarantee],
  nameless: '暂未设置店铺名称',
}

export const companyWriting: WritingEdition = {
  ...companyEdition,
  upload: CompanyApi.uploadFile,
  propertiesOf: ({ batteryHealth, pjtVersion, pjtGuarantee }) => [batteryText(batteryHealth), pjtVersion, pjtGuarantee],
}
