import type { Edition } from '@/features/edition'
import { companyEdition, storeEdition } from '@/features/edition'

/** What differs between the template screens of the two editions. */
export interface TemplateEdition extends Edition {
  detailScreen: '/pages-store/my/quality/custom-model/details' | '/pages-company/quality/custom-model/details'
  categoryScreen: '/pages-store/my/quality/custom-model/add' | '/pages-company/quality/custom-model/add'
  /** An item's first result keeps its name, and a category its first item. */
  keepsFirst?: boolean
  /** Beside the heading of an item's results. */
  note?: string
  /** What a result is called by its status. */
  tags: [normal: string, abnormal: string]
  normalHint: string
  addResult: string
  addItem: string
}

export const abnormalHint = '示例：屏幕内爆'

export const storeTemplates: TemplateEdition = {
  ...storeEdition,
  detailScreen: '/pages-store/my/quality/custom-model/details',
  categoryScreen: '/pages-store/my/quality/custom-model/add',
  tags: ['正常', '异常'],
  normalHint: '示例：正常或无',
  addResult: '+添加',
  addItem: '添加质检项',
}

export const companyTemplates: TemplateEdition = {
  ...companyEdition,
  detailScreen: '/pages-company/quality/custom-model/details',
  categoryScreen: '/pages-company/quality/custom-model/add',
  keepsFirst: true,
  note: '注：第一个默认【正常】，不可修改',
  tags: ['正常项', '异常项'],
  normalHint: abnormalHint,
  addResult: '+增加异常项',
  addItem: '增加质检项',
}
