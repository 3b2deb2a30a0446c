/*
 * Opens the printer settings, templates, printing and the label designer, for a store and a
 * company.
 */
import type { Sample } from '.'

/**
 * The `as const` keeps templateType at the literal 1 instead of widening it to number. The store's
 * row adds a labelId, the company's does without.
 */
const designer = { templateName: '模板一', templateSize: '50,30', templateType: 1 as const }

export default [
  { route: '/pages-store/printer/setting/index', as: 'administrator' },
  { route: '/pages-company/printer/setting/index', as: 'company' },
  { route: '/pages-store/printer/template/index', as: 'administrator' },
  { route: '/pages-company/printer/template/index', as: 'company' },
  { route: '/pages-store/printer/print/index', as: 'administrator', query: { id: 1 } },
  { route: '/pages-company/printer/print/index', as: 'company', query: { id: 2 } },
  { route: '/pages-store/printer/webview/index', as: 'administrator', query: { ...designer, labelId: 1 } },
  { route: '/pages-company/printer/webview/index', as: 'company', query: designer },
] satisfies Sample[]
