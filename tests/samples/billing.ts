import type { Sample } from '.'

export default [
  { route: '/pages-store/start/manual-entry/index', as: 'administrator' },
  { route: '/pages-store/start/manual-entry/index', as: 'clerk', query: { machineType: 'new', editModlID: 1 }, mode: 'for a machine in stock' },
  { route: '/pages-store/start/manual-entry/index', as: 'administrator', query: { machineType: 'old', varidoEditModel: true }, mode: 'for an import' },
] satisfies Sample[]
