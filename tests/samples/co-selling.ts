import type { Sample } from '.'

export default [
  { route: '/pages-company/tongshou/home/index', as: 'company' },
] satisfies Sample[]
