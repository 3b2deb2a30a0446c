/*
 * Opens the screens for setting up a mini shop and sharing it, for a store and a company.
 */
import type { Sample } from '.'

/**
 * The store's machine goes by machineId 2 and the company's by orderId 9001, in the detail and the
 * moments screens alike. The QR code screen is opened once for peers and once for customers. The
 * shared detail also names the tenant.
 */
export default [
  { route: '/pages-store/mall/store-setting/index', as: 'administrator' },
  { route: '/pages-store/mall/store-setting/index', as: 'newStore', mode: 'none' },
  { route: '/pages-company/mall/store-setting/index', as: 'company' },
  { route: '/pages-store/mall/share-setting/index', as: 'administrator' },
  { route: '/pages-store/mall/create-qrcode/index', as: 'administrator', query: { type: 'peer' } },
  { route: '/pages-company/mall/create-qrcode/index', as: 'company', query: { type: 'customer' } },
  { route: '/pages-store/mall/detail/index', as: 'administrator', query: { machineId: 2 } },
  { route: '/pages-store/mall/share-detail/index', as: 'administrator', query: { machineId: 2, type: 'customer', tenantId: 1 } },
  { route: '/pages-company/mall/detail/index', as: 'company', query: { orderId: 9001 } },
  { route: '/pages-store/mall/share-moments/index', as: 'administrator', query: { machineId: 2, uId: 1 } },
  { route: '/pages-company/mall/share-moments/index', as: 'company', query: { orderId: 9001, uId: 1 } },
] satisfies Sample[]
