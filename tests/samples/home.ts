import type { Sample } from '.'

export default [
  { route: '/pages/mall/index/index', as: 'administrator' },
  { route: '/pages-company/home/index/index', as: 'company' },
  { route: '/pages-company/home/index-more/index', as: 'company' },
] satisfies Sample[]
