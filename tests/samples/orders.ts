/*
 * Opens the lists and details of e-commerce and same-city orders, for a store and a company. The
 * type in a list's query picks the orders shown, as the modes for 2 and 4 tell.
 */
import type { Sample } from '.'

/**
 * Both prefixes are constants, so the joined paths keep literal types and are still checked
 * against Route.
 */
const store = '/pages-store/tongshou/zelvo-order'
const company = '/pages-company/tongshou/zv-orders'

/**
 * The detail ids must exist among the orders of the account that opens them.
 */
export default [
  { route: `${store}/e-commerce-orders/index`, as: 'administrator' },
  { route: `${store}/e-commerce-orders/index`, as: 'administrator', query: { type: 2 }, mode: 'shipped' },
  { route: `${store}/e-commerce-orders/index`, as: 'administrator', query: { type: 4 }, mode: 'cancelled' },
  { route: `${store}/e-commerce-orders/detail`, as: 'administrator', query: { id: 6002 } },
  { route: `${store}/e-commerce-orders/detail`, as: 'administrator', query: { id: 6023 }, mode: 'received' },
  { route: `${store}/same-city-order/index`, as: 'administrator', query: { type: 4 } },
  { route: `${store}/same-city-order/detail`, as: 'administrator', query: { id: 6020 } },
  { route: `${company}/e-commerce-orders/index`, as: 'company' },
  { route: `${company}/e-commerce-orders/detail`, as: 'company', query: { id: 6045 }, mode: 'cancelled' },
  { route: `${company}/same-city-order/index`, as: 'company', query: { type: 6 } },
  { route: `${company}/same-city-order/detail`, as: 'company', query: { id: 6014 } },
] satisfies Sample[]
