/*
 * Lists company-side screens for selling and handing out goods, two of them opened as
 * `companyClerk`, none with a query.
 */
import type { Sample } from '.'

export default [
  { route: '/pages-company/sale/outbound/index', as: 'company' },
  { route: '/pages-company/simple-sale/outbound/index', as: 'companyClerk' },
  { route: '/pages-company/sale/shelf-sale/index', as: 'company' },
  { route: '/pages-company/sell-goods/index', as: 'company' },
  { route: '/pages-company/simple-sell-goods/index', as: 'companyClerk' },
] satisfies Sample[]
