/*
 * Lists the Xianyu screens for stores and companies. The shared index is opened on tab 0 twice,
 * since a new store without a linked account sees it differently.
 */
import type { Sample } from '.'

export default [
  { route: '/pages-store/tongshou/index/index', as: 'administrator', query: { tabIndex: 0 }, mode: 'Xianyu' },
  { route: '/pages-store/tongshou/index/index', as: 'newStore', query: { tabIndex: 0 }, mode: 'Xianyu, not linked' },
  { route: '/pages-store/xianyu/store/index', as: 'administrator' },
  { route: '/pages-company/xianyu/store/index', as: 'company' },
  { route: '/pages-store/xianyu/store/detail', as: 'administrator', query: { xyStoreId: 1 } },
  { route: '/pages-company/xianyu/store/detail', as: 'company', query: { xyStoreId: 1 } },
] satisfies Sample[]
