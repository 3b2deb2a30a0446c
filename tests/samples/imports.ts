/*
 * Opens the four import lists of a store, then one machine from each source in its detail screen.
 */
import type { Sample } from '.'

/**
 * Each machineId belongs with the source in its route, so ids cannot be swapped between the detail
 * rows. One detail is opened as clerk.
 */
export default [
  { route: '/pages-store/start/varido-entry/index', as: 'administrator' },
  { route: '/pages-store/start/shanhui-entry/index', as: 'administrator' },
  { route: '/pages-store/start/fanxing-entry/index', as: 'administrator' },
  { route: '/pages-store/start/zelvo-entry/index', as: 'administrator' },
  { route: '/pages-store/start/varido-detail/index', as: 'administrator', query: { machineId: 68 } },
  { route: '/pages-store/start/shanhui-detail/index', as: 'administrator', query: { machineId: 61 } },
  { route: '/pages-store/start/fanxing-detail/index', as: 'clerk', query: { machineId: 63 } },
  { route: '/pages-store/start/zelvo-detail/index', as: 'administrator', query: { machineId: 401 } },
] satisfies Sample[]
