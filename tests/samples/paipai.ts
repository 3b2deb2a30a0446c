/*
 * Opens the Paipai screens of a company: the steps to publish a phone, the result, the orders and
 * the statistics. Phone 9001 goes through the first two steps, and order 9501 is followed from its
 * result to its journal and quality report.
 */
import type { Sample } from '.'

/**
 * Stands for what step one hands on, so that step two can be opened by itself; its orderId is the
 * one that step one is opened with.
 */
const phone = { orderId: 9001, productId: 15, productName: 'iPhone 13', brandName: '苹果', platMemory: '128G', platColor: '午夜色', platBuyChannel: '国行', platNetWork: '全网通', platFineness: '95新' }

/**
 * Step three is opened without a query, as if the earlier steps had been skipped. For the clerk's
 * orders and the small company's statistics the account alone changes the picture.
 */
export default [
  { route: '/pages-company/tongshou/paipai-create/paipai-introduce/index', as: 'company' },
  { route: '/pages-company/tongshou/paipai-create/query-machines/index', as: 'company' },
  { route: '/pages-company/tongshou/paipai-create/step-one/index', as: 'company', query: { orderId: 9001 } },
  { route: '/pages-company/tongshou/paipai-create/step-one/index', as: 'company', query: { orderId: 9020 }, mode: 'a model that Paipai does not take' },
  { route: '/pages-company/tongshou/paipai-create/select-model/index', as: 'company' },
  { route: '/pages-company/tongshou/paipai-create/step-two/index', as: 'company', query: { params: phone } },
  { route: '/pages-company/tongshou/paipai-create/step-three/index', as: 'company', mode: 'without the steps before' },
  { route: '/pages-company/tongshou/paipai-create/result/index', as: 'company', query: { orderId: 9501 } },
  { route: '/pages-company/tongshou/orders/sell-order/index', as: 'company' },
  { route: '/pages-company/tongshou/orders/sell-order/index', as: 'companyClerk', mode: 'without costs' },
  { route: '/pages-company/tongshou/orders/sell-order/journal', as: 'company', query: { orderId: 9501 } },
  { route: '/pages-company/tongshou/orders/sell-order/quality', as: 'company', query: { orderId: 9501, platType: 8 } },
  { route: '/pages-company/tongshou/orders/sell-done-order/index', as: 'company' },
  { route: '/pages-company/tongshou/statistics/index', as: 'company' },
  { route: '/pages-company/tongshou/statistics/index', as: 'smallCompany', mode: 'without sales' },
] satisfies Sample[]
