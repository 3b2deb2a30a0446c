/*
 * Opens the after-sales and settlement lists of a store and a company. The clerk's row repeats the
 * administrator's route with type 4, so its mode tells them apart.
 */
import type { Sample } from '.'

export default [
  { route: '/pages-store/tongshou/after-sales/index', as: 'administrator' },
  { route: '/pages-store/tongshou/after-sales/index', as: 'clerk', query: { type: 4 }, mode: 'on its way back' },
  { route: '/pages-company/tongshou/after-sales/index', as: 'company', query: { type: 4 } },
  { route: '/pages-store/tongshou/settlement-manage/index/index', as: 'administrator' },
  { route: '/pages-company/tongshou/settlement-manage/index/index', as: 'company' },
] satisfies Sample[]
