/*
 * Opens the quality templates of a store and a company, with their details and forms, and then
 * finished reports of machines in stock, sold or co-sold.
 */
import type { Sample } from '.'
import { customTemplate } from '#back-office/data/quality-templates'
import { templateOf } from '#back-office/quality'

/**
 * Takes the first check of the custom template, after templateOf has turned it into the shape the
 * screens use.
 */
const [editObj] = templateOf(customTemplate()).checkContentVOList

/**
 * The store's form starts a template from a name alone, while the company's gets a templateId and
 * the check to edit. Machine 1 shows a screen without a report, so it must stay without one in the
 * data.
 */
export default [
  { route: '/pages-store/my/quality/custom-model/index', as: 'administrator' },
  { route: '/pages-company/quality/custom-model/index', as: 'company' },
  { route: '/pages-store/my/quality/custom-model/details', as: 'administrator', query: { templateId: 3, type: 1 } },
  { route: '/pages-company/quality/custom-model/details', as: 'company', query: { templateId: 1, type: 0 } },
  { route: '/pages-store/my/quality/custom-model/add', as: 'administrator', query: { tempName: '验机快检', cId: 1 } },
  { route: '/pages-company/quality/custom-model/add', as: 'company', query: { templateId: 3, tempName: '快速收机', cId: 1, editObj } },
  { route: '/pages-store/library/quality-detail/index', as: 'administrator', query: { machineId: 2 } },
  { route: '/pages-store/library/quality-detail/index', as: 'administrator', query: { machineId: 1 }, mode: 'none' },
  { route: '/pages-store/statistic/quality-detail/index', as: 'administrator', query: { machineId: 53 } },
  { route: '/pages-company/publicPage/qualityDetail', as: 'company', query: { orderId: 9001 } },
  { route: '/pages-store/tongshou/quality/index', as: 'administrator', query: { platProductId: 70101 } },
  { route: '/pages-company/tongshou/quality/index', as: 'company', query: { platProductId: 80101 } },
] satisfies Sample[]
