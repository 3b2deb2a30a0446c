/*
 * Opens the company's purchases and cost adjustments, with ids read from its stock data.
 */
import type { Sample } from '.'
import { company } from '#back-office/data/company-stock'

/**
 * The purchase shown is the one that the last machine came in with.
 */
const { machines, adjustments } = company()
/**
 * The first adjustment gives an orderId, which finds the machine whose number narrows the list.
 */
const [{ orderId: adjusted }] = adjustments!.rows

export default [
  { route: '/pages-company/purchase/PurchaseList', as: 'company' },
  { route: '/pages-company/arrivalOrder/List', as: 'company' },
  { route: '/pages-company/purchase/PurchaseListDetail', as: 'company', query: { orderId: machines!.rows.at(-1)!.purchaseParentId } },
  { route: '/pages-company/cost-adjustment/adjust-list', as: 'company' },
  { route: '/pages-company/cost-adjustment/adjust-list', as: 'company', query: { machineNo: machines!.get(adjusted).machineNo }, mode: 'of one machine' },
  { route: '/pages-company/cost-adjustment/index', as: 'company' },
] satisfies Sample[]
