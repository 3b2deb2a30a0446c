/*
 * Opens the screens by which a company takes machines into stock, by hand, by photo or from a
 * purchase. One model is shared by the rows that come after choosing it.
 */
import type { Sample } from '.'

/**
 * The confirm screens take these fields directly in the query, while the quality screen takes them
 * inside params, together with IMEI, colour and memory.
 */
const model = { categoryId: 1, categoryName: '手机', brandId: 1, brandName: '苹果', productId: 14, productName: 'iPhone 13 Pro' }

export default [
  { route: '/pages-company/purchase-enter-library/index/index', as: 'company' },
  { route: '/pages-company/purchase-enter-library/index/index-simple', as: 'companyClerk' },
  { route: '/pages-company/purchase-enter-library/manual-entry/index', as: 'company' },
  { route: '/pages-company/purchase-enter-library/confirm/index', as: 'company', query: model },
  { route: '/pages-company/purchase-enter-library/photo/index', as: 'company', query: { brand: '苹果' } },
  { route: '/pages-company/purchase/manual-entry/index', as: 'company', query: { orderId: 9001 } },
  { route: '/pages-company/purchase/confirm/index', as: 'company', query: { orderId: 9001, ...model } },
  { route: '/pages-company/purchase/purchase-add/search-machines', as: 'company' },
  { route: '/pages-company/purchase-enter-library/quality/index', as: 'company', query: { params: { ...model, imei: '359999000000001', color: '银色', memory: '256G' } } },
] satisfies Sample[]
