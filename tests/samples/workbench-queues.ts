/*
 * Lists the work queues for checking and repairing; the checking queue also opens narrowed to one
 * machine number.
 */
import type { Sample } from '.'

export default [
  { route: '/pages-company/zj-workbench/checkOperate/index', as: 'company' },
  { route: '/pages-company/zj-workbench/checkOperate/index', as: 'company', query: { machineNo: '2612' }, mode: 'for a machine' },
  { route: '/pages-company/wx-workbench/repairOperate/index', as: 'company' },
] satisfies Sample[]
