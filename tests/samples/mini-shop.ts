/*
 * Opens the company's mini shop, set up and not, and the store's shop as shared with a customer.
 */
import type { Sample } from '.'

export default [
  { route: '/pages-company/mall/index/index', as: 'company' },
  { route: '/pages-company/mall/index/index', as: 'smallCompany', mode: 'of a company that has not set it up' },
  { route: '/pages-store/mall/share-index/index', as: 'administrator', query: { tenantId: 1, type: 'customer', uId: 1 } },
] satisfies Sample[]
