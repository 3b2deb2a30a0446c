import type { Sample } from '.'

export default [
  { route: '/pages/start/index/index', as: 'administrator' },
] satisfies Sample[]
