/*
 * Samples of the statistics screens of stores and companies. Most open without a query; the
 * details screens get theirs nested in one object, under `param` or `pageParams`.
 */
import type { Sample } from '.'

/**
 * Computed when the module loads, so the range covers the running year: in 2026 it goes from
 * 2026-01-01 to 2026-12-31. Fixed dates would drift out of the present.
 */
const thisYear = [`${new Date().getFullYear()}-01-01`, `${new Date().getFullYear()}-12-31`]

export default [
  { route: '/pages/statistic/index/index', as: 'administrator' },
  { route: '/pages-company/statistics/index', as: 'company' },
  { route: '/pages-company/statistics/repertory', as: 'company' },
  { route: '/pages-company/statistics/detail', as: 'company', query: { param: { beforeStatus: '520', userId: 1, status: '0' } } },
  { route: '/pages-company/statistics/totality-index', as: 'company' },
  { route: '/pages-store/member/analyze/vip-statistics', as: 'administrator' },
  { route: '/pages-store/member/analyze/repair-statistics', as: 'administrator' },
  { route: '/pages-store/member/analyze/wareEntry-statistics', as: 'administrator' },
  { route: '/pages-store/member/analyze/purchase-details', as: 'administrator', query: { pageParams: { id: '1', name: '陈志强', type: 2, startTime: thisYear } } },
  { route: '/pages-store/member/analyze/sale-statistics', as: 'administrator' },
  { route: '/pages-store/member/analyze/sale-details', as: 'administrator', query: { pageParams: { id: '1', name: '陈志强', type: 2, startTime: thisYear } } },
] satisfies Sample[]
