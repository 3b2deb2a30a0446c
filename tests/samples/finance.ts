import type { Sample } from '.'

export default [
  { route: '/pages/finance/index/index', as: 'administrator' },
] satisfies Sample[]
