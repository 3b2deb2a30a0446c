import type { Sample } from '.'

export default [
  { route: '/pages/library/index/index', as: 'administrator' },
  { route: '/pages-store/library/delete-record/index', as: 'administrator' },
] satisfies Sample[]
