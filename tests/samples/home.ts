import type { Sample } from '.'

export default [
  { route: '/pages-company/home/index-more/index', as: 'company' },
] satisfies Sample[]
