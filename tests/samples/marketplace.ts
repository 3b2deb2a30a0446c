import type { Sample } from '.'

export default [
  { route: '/pages/find-goods/home/index', as: 'administrator' },
  { route: '/pages-company/find-goods/home/index', as: 'company' },
] satisfies Sample[]
