/*
 * Opens the repair order list, the choice of models and faults, and single orders of a store.
 */
import type { Sample } from '.'

/**
 * The detail screen comes three times, and the order id makes the difference: 25 is the plain one,
 * 16 is settled and opened as clerk, 23 has photos.
 */
export default [
  { route: '/pages-store/repair/mall/index', as: 'administrator', query: { dayText: '全部', dayVal: ',' } },
  { route: '/pages-store/repair/billing/signature', as: 'administrator', query: { id: 1 } },
  { route: '/pages-store/repair/billing/select-model', as: 'administrator' },
  { route: '/pages-store/fittings/select-model/index', as: 'administrator' },
  { route: '/pages-store/repair/fault/select', as: 'administrator' },
  { route: '/pages-store/repair/billing/detail', as: 'administrator', query: { id: 25 } },
  { route: '/pages-store/repair/billing/detail', as: 'clerk', query: { id: 16 }, mode: 'settled' },
  { route: '/pages-store/repair/billing/detail', as: 'administrator', query: { id: 23 }, mode: 'photos' },
  { route: '/pages-store/repair/fault/index', as: 'administrator' },
  { route: '/pages-store/repair/fault/add', as: 'administrator', query: { parId: 1 } },
] satisfies Sample[]
