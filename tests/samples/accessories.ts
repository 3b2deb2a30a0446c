import type { Sample } from '.'

export default [
  { route: '/pages-store/library/accessory/index', as: 'administrator' },
  { route: '/pages-store/library/accessory/detail', as: 'administrator', query: { id: 1 } },
  { route: '/pages-store/out-lib/select-pj/index', as: 'administrator' },
] satisfies Sample[]
