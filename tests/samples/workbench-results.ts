/*
 * Samples of the screens where checks and repairs are finished. Their orders are looked up by
 * status in the company's data while the module loads, so the screens open on work that is really
 * under way there.
 */
import type { Sample } from '.'
import type { HandoverMachineRow } from '@/records/workbench'
import { company } from '#back-office/data/company-stock'
import { orderStatusEnum } from '@/utils/common/machine-status'

const { machines } = company()
const underWork = (status: number) => machines!.filter({ status, ownerId: 1 })
/**
 * Takes the first match; without any, the destructuring fails the import.
 */
const [{ orderId }] = underWork(orderStatusEnum.CHECK_ING.code)
const [{ orderId: repaired, machineNo }] = underWork(orderStatusEnum.REPAIR_ING.code)
/**
 * At most five rows. The way through `object[]` switches off the comparison of the two row types,
 * so the compiler won't notice a field that the screens need and the data lacks.
 */
const several = underWork(orderStatusEnum.CHECK_ING.code).slice(0, 5) as object[] as HandoverMachineRow[]
/**
 * Spread beside `checkFinishedParams` in the query of the onSales screen.
 */
const sale = { onSales: '530', sellChannelName: '李记手机维修', groundChannelId: 21, applyUserName: '王建国', nextHandler: 1, groundNumLevelName: 'A+级', phoneDescribe: '成色好' }

export default [
  { route: '/pages-company/zj-workbench/checking/detail', as: 'company', query: { orderId } },
  { route: '/pages-company/zj-workbench/checkOperate/detail', as: 'company', query: { orderId } },
  { route: '/pages-company/zj-workbench/checking/detailBatch', as: 'company', query: { checkFinishedParams: several } },
  { route: '/pages-company/zj-workbench/checking/onSales', as: 'company', query: { checkFinishedParams: several, ...sale } },
  { route: '/pages-company/wx-workbench/underRepair/toRepair', as: 'company', query: { orderId: repaired, machineNo } },
  { route: '/pages-company/wx-workbench/repairOperate/detail', as: 'company', query: { param: { orderId: repaired, machineNo } } },
  { route: '/pages-company/wx-workbench/repairOperate/repairItem', as: 'company', query: { orderId: repaired } },
  { route: '/pages-company/repair/addIndex', as: 'company' },
] satisfies Sample[]
