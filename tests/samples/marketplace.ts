/*
 * Opens the marketplace from both sides: finding goods and subscribing to models, setting up a
 * shop, following its listings, and publishing a machine. Store and company have routes of their
 * own, so most steps come in pairs. The account decides how far the shop has come: newStore shows
 * the empty list and the introduction, while administrator and marketCompany open the screens of a
 * shop that is already running.
 */
import type { Sample } from '.'

/**
 * The store's add-sku row describes a new subscription, while the company's carries an id and the
 * chosen memory, fineness and battery health. The order lists step through tabsIndex 1 to 4, the
 * last three being off, failed and sold. The detail screens take machineId in two forms, a number
 * for the store and a string for the company. Publishing follows order 9010 from the quality form
 * to its result: status 1 comes with a product id, status 3 with the error message to show.
 */
export default [
  { route: '/pages/find-goods/home/index', as: 'administrator' },
  { route: '/pages-company/find-goods/home/index', as: 'company' },
  { route: '/pages/find-goods/select-city/index', as: 'administrator' },
  { route: '/pages-company/find-goods/select-city/index', as: 'company' },
  { route: '/pages/find-goods/subscribe/index', as: 'administrator' },
  { route: '/pages-company/find-goods/subscribe/index', as: 'company' },
  { route: '/pages/find-goods/subscribe/add-brand', as: 'administrator' },
  { route: '/pages-company/find-goods/subscribe/add-brand', as: 'company' },
  { route: '/pages/find-goods/subscribe/add-sku', as: 'administrator', query: { categoryId: 1, brandId: 1, productId: 1, productName: 'iPhone 13' } },
  { route: '/pages-company/find-goods/subscribe/add-sku', as: 'company', query: { id: 3, categoryId: 1, brandId: 1, productId: 1, productName: 'iPhone 14 Pro', memory: '256G', fineness: '95新', batteryHealth: '85' } },

  { route: '/pages-store/find-goods/store-add-first/index', as: 'newStore' },
  { route: '/pages-company/zelvotang/store-add-first/index', as: 'company' },
  { route: '/pages-store/find-goods/store-add/index', as: 'newStore' },
  { route: '/pages-company/zelvotang/store-add/index', as: 'company' },
  { route: '/pages-store/find-goods/store-edit/index', as: 'administrator' },
  { route: '/pages-company/zelvotang/store-edit/index', as: 'marketCompany' },
  { route: '/pages-store/find-goods/stores/index', as: 'administrator' },
  { route: '/pages-store/find-goods/stores/index', as: 'newStore', mode: 'none' },
  { route: '/pages-company/zelvotang/index/index', as: 'marketCompany' },
  { route: '/pages-store/tongshou/index/index', as: 'administrator', query: { tabIndex: 1 }, mode: 'marketplace' },
  { route: '/pages-store/tongshou/index/index', as: 'newStore', query: { tabIndex: 1 }, mode: 'introduction' },

  { route: '/pages-store/find-goods/orders/index', as: 'administrator', query: { tabsIndex: 1 } },
  { route: '/pages-store/find-goods/orders/index', as: 'administrator', query: { tabsIndex: 2 }, mode: 'off' },
  { route: '/pages-store/find-goods/orders/index', as: 'administrator', query: { tabsIndex: 3 }, mode: 'failed' },
  { route: '/pages-store/find-goods/orders/index', as: 'administrator', query: { tabsIndex: 4 }, mode: 'sold' },
  { route: '/pages-company/zelvotang/orders/index', as: 'marketCompany', query: { tabsIndex: 2 } },
  { route: '/pages-store/find-goods/orders-detail/index', as: 'administrator', query: { machineId: 2001 } },
  { route: '/pages-company/zelvotang/orders-detail/index', as: 'marketCompany', query: { machineId: 'ZVT88007' } },

  { route: '/pages-company/zelvotang/create/query-machines/index', as: 'marketCompany' },
  { route: '/pages-company/zelvotang/create/quality/index', as: 'company', query: { orderId: 9010 } },
  { route: '/pages-company/zelvotang/create/result/index', as: 'company', query: { zvOrderId: 9010, machineStatus: 1, zvtProductId: 730003 } },
  { route: '/pages-company/zelvotang/create/result/index', as: 'company', query: { zvOrderId: 9010, machineStatus: 3, zvtErrorMsg: '同行价不能为空，请填写后重新发布' }, mode: 'failed' },
] satisfies Sample[]
