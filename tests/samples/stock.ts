import type { Sample } from '.'

export default [
  { route: '/pages/library/index/index', as: 'administrator' },
] satisfies Sample[]
