/*
 * Opens the remaining co-selling screens: sale journals, hot models, quick price changes and the
 * information forms, mostly in pairs of store and company.
 */
import type { Sample } from '.'

/**
 * The unpaid deposit and the unsigned contract are shown on ordinary library and start screens,
 * without a query, so these states hang on the account. A different account there would show
 * something else under the same mode.
 */
export default [
  { route: '/pages-company/tongshou/home/index', as: 'company' },
  { route: '/pages/library/index/index', as: 'newStore', mode: 'deposit unpaid' },
  { route: '/pages/start/index/index', as: 'newStore', mode: 'deposit unpaid' },
  { route: '/pages-company/library/index/index', as: 'smallCompany', mode: 'contract unsigned' },
  { route: '/pages-store/tongshou/zelvo-order/sell-order/journal', as: 'administrator', query: { orderId: 53 } },
  { route: '/pages-company/tongshou/zv-orders/sell-order/journal', as: 'company', query: { orderId: 9005 } },
  { route: '/pages-store/tongshou/hot-model/index', as: 'administrator' },
  { route: '/pages-company/tongshou/hot-model/index', as: 'company' },
  { route: '/pages-store/tongshou/changePrice-quick/index', as: 'administrator' },
  { route: '/pages-company/tongshou/changePrice-quick/index', as: 'company' },
  { route: '/pages-store/tongshou/information/index', as: 'newStore', query: { type: 3 } },
  { route: '/pages-company/tongshou/information/index', as: 'smallCompany', query: { type: 3 } },
  { route: '/pages-company/tongshou/information/index', as: 'smallCompany', query: { type: 2 }, mode: 'of another platform' },
] satisfies Sample[]
