/*
 * Opens the start screen and an order detail, both as administrator.
 */
import type { Sample } from '.'

export default [
  { route: '/pages/start/index/index', as: 'administrator' },
  { route: '/pages-store/start/order-detail/index', as: 'administrator' },
] satisfies Sample[]
