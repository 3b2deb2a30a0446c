/*
 * Opens the home screens of a store and a company; the visitor's row leaves out the account on
 * purpose of its mode.
 */
import type { Sample } from '.'

export default [
  { route: '/pages/mall/index/index', as: 'administrator' },
  { route: '/pages/mall/index/index', mode: 'of a visitor' },
  { route: '/pages-company/home/index/index', as: 'company' },
  { route: '/pages-company/home/search/index', as: 'company', query: { searchValue: '35' } },
  { route: '/pages-company/home/index-more/index', as: 'company' },
] satisfies Sample[]
