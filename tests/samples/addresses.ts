import type { Sample } from '.'

export default [
  { route: '/pages-store/my/address/index/index', as: 'administrator' },
  { route: '/pages-store/my/address/add/index', as: 'administrator' },
] satisfies Sample[]
