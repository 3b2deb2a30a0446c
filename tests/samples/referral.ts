/*
 * Opens the store's distribution screen as administrator.
 */
import type { Sample } from '.'

export default [
  { route: '/pages-store/my/distribution/index', as: 'administrator' },
] satisfies Sample[]
