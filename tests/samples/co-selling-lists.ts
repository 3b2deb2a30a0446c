/*
 * Opens the co-selling home screens, the machine queries that begin a listing, and the lists of
 * co-sold orders, for stores and companies.
 */
import type { Sample } from '.'

/**
 * The two company home rows share route and query, so the account alone makes the difference
 * between having a Paipai shop and not. The same holds for the first two store rows.
 */
export default [
  { route: '/pages-store/tongshou/index/index', as: 'administrator' },
  { route: '/pages-store/tongshou/index/index', as: 'newStore', mode: 'registered' },
  { route: '/pages-store/tongshou/index/index', as: 'clerk', query: { tabIndex: 0 }, mode: 'a channel for others' },
  { route: '/pages-company/tongshou/home/index', as: 'smallCompany', query: { type: 2 }, mode: 'without a Paipai shop' },
  { route: '/pages-company/tongshou/home/index', as: 'company', query: { type: 2 }, mode: 'Paipai shop' },
  { route: '/pages-store/tongshou/zelvo-create/query-machines/index', as: 'administrator' },
  { route: '/pages-company/tongshou/zelvo-create/query-machines/index', as: 'company' },
  { route: '/pages-store/tongshou/zelvo-order/sell-order/index', as: 'administrator' },
  { route: '/pages-store/tongshou/zelvo-order/sell-order/index', as: 'clerk', query: { type: 7 }, mode: 'rejected' },
  { route: '/pages-company/tongshou/zv-orders/sell-order/index', as: 'company', query: { type: 2 }, mode: 'sold' },
] satisfies Sample[]
