/*
 * Opens the store's manual entry and the confirm screen that follows it, for used and new
 * machines.
 */
import type { Sample } from '.'

/**
 * A const keeps the literal path as its type, which is what gets matched against Route.
 */
const confirm = '/pages-store/start/confirm/index'
/**
 * The key names differ from those of the model in inbound-company.ts.
 */
const model = { category: 1, categoryStr: '手机', brand: 1, brandStr: '苹果', model: 14, modelStr: 'iPhone 13 Pro' }

export default [
  { route: '/pages-store/start/manual-entry/index', as: 'administrator' },
  { route: '/pages-store/start/manual-entry/index', as: 'clerk', query: { machineType: 'new', editModlID: 1 }, mode: 'for a machine in stock' },
  { route: '/pages-store/start/manual-entry/index', as: 'administrator', query: { machineType: 'old', varidoEditModel: true }, mode: 'for an import' },
  { route: confirm, as: 'administrator', query: { machineType: 'old', ...model }, mode: 'used' },
  { route: confirm, as: 'administrator', query: { machineType: 'new', ...model }, mode: 'new' },
] satisfies Sample[]
