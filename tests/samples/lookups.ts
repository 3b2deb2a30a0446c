/*
 * Opens the guarantee lookups of a store and a company, from choosing a brand to the results and
 * the history, and the store's points screens.
 */
import type { Sample } from '.'

/**
 * Three shapes of input: fifteen digits, a number far too short for an IMEI, and a serial number
 * with letters. The result screens get them together as a list under imei; the search screens
 * before them take the same params without it.
 */
const codes = ['356789104522702', '12345', 'F9GX4615Q6L4']

export default [
  { route: '/pages/start/index/inquire', as: 'administrator', query: { brand: '苹果' } },
  { route: '/pages-store/mall/guarantee/index', as: 'administrator' },
  { route: '/pages-store/mall/guarantee/imeiSearch', as: 'administrator', query: { params: { name: '苹果', type: '1', integral: 1 } } },
  { route: '/pages-store/mall/guarantee/resultSearch', as: 'administrator', query: { params: { name: '苹果', type: '1', integral: 1, imei: codes } } },
  { route: '/pages-store/mall/guarantee/guarantee-history/index', as: 'administrator' },
  { route: '/pages-store/mall/integral/index', as: 'administrator' },
  { route: '/pages-store/mall/integral/inte-history/index', as: 'administrator' },
  { route: '/pages-company/guarantee/index', as: 'company' },
  { route: '/pages-company/guarantee/imeiSearch', as: 'company', query: { params: { name: '华为', type: '2', integral: 1 } } },
  { route: '/pages-company/guarantee/resultSearch', as: 'company', query: { params: { name: '华为', type: '2', integral: 1, imei: codes } } },
  { route: '/pages-company/guarantee/guarantee-history/index', as: 'company' },
] satisfies Sample[]
