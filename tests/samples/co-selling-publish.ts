import type { Sample } from '.'

export default [
  { route: '/pages-store/tongshou/zelvo-create/quality/index', as: 'administrator', query: { machineId: 1 } },
  { route: '/pages-company/tongshou/zelvo-create/quality/index', as: 'company', query: { orderId: 9002 } },
  { route: '/pages-store/tongshou/quality/edit', as: 'administrator', query: { platProductId: 70155, machineId: 5, operateType: 4 } },
  { route: '/pages-store/tongshou/quality/edit', as: 'administrator', query: { platProductId: 70176, machineId: 28, operateType: 5 }, mode: 'of no phone' },
] satisfies Sample[]
