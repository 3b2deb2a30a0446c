/*
 * Opens the start-up and login screens without an account, then the main screens of a store as
 * administrator and those of a company.
 */
import type { Sample } from '.'

/**
 * Some rows return in other files, such as the finance screen in finance.ts. index.ts joins the
 * lists without removing repeats, so these are opened more than once.
 */
export default [
  { route: '/pages/common/init/index' },
  { route: '/pages/common/login/index' },
  { route: '/pages/mall/index/index', as: 'administrator' },
  { route: '/pages/library/index/index', as: 'administrator' },
  { route: '/pages/start/index/index', as: 'administrator' },
  { route: '/pages/find-goods/home/index', as: 'administrator' },
  { route: '/pages/statistic/index/index', as: 'administrator' },
  { route: '/pages/finance/index/index', as: 'administrator' },
  { route: '/pages/my/index/index', as: 'administrator' },
  { route: '/pages-company/home/index/index', as: 'company' },
  { route: '/pages-company/library/index/index', as: 'company' },
  { route: '/pages-company/tongshou/home/index', as: 'company' },
  { route: '/pages-company/find-goods/home/index', as: 'company' },
  { route: '/pages-company/statistics/index', as: 'company' },
  { route: '/pages-company/my/index/index', as: 'company' },
] satisfies Sample[]
