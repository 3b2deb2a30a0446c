/*
 * Opens the Ele.me tab of co-selling and the goods list of shop 31, where tabsIndex goes in as a
 * string.
 */
import type { Sample } from '.'

export default [
  { route: '/pages-store/tongshou/index/index', as: 'administrator', query: { tabIndex: 2 }, mode: '饿了么' },
  { route: '/pages-store/tongshou/elm-goods-list/index', as: 'administrator', query: { tabsIndex: '1', shopId: 31 } },
  { route: '/pages-store/tongshou/elm-goods-list/index', as: 'clerk', query: { tabsIndex: '3', shopId: 31 }, mode: 'taken off' },
] satisfies Sample[]
