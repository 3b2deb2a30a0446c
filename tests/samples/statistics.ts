import type { Sample } from '.'

export default [
  { route: '/pages/statistic/index/index', as: 'administrator' },
  { route: '/pages-company/statistics/index', as: 'company' },
] satisfies Sample[]
