import type { Sample } from '.'

export default [
  { route: '/pages-company/tongshou/home/index', as: 'company' },
  { route: '/pages/library/index/index', as: 'newStore', mode: 'deposit unpaid' },
  { route: '/pages/start/index/index', as: 'newStore', mode: 'deposit unpaid' },
  { route: '/pages-company/library/index/index', as: 'smallCompany', mode: 'contract unsigned' },
] satisfies Sample[]
