/*
 * Lists a company's purchases with their totals, the machines of a single purchase, and the cost
 * adjustments. The list and its totals share `purchases`, so they agree on filters and on what the
 * user may see. The detail and its statistics likewise share `ofPurchase`.
 */
import type { Colleague } from '../company-stock'
import type { Operations } from '../operation'
import type { CostAdjustmentDetail, PurchaseOrderRow } from '@/records/purchase'
import { DataScope } from '@/utils/common/data-scope'
import { sum } from '../amounts'
import { summaries } from '../company-purchases'
import { companyMachineOf } from '../company-stock'
import { is } from '../matching'
import { given, ok, paged } from '../reply'

/** Who may see only what they purchased finds only that. */
function purchases(call: Colleague): PurchaseOrderRow[] {
  const { status, channelId, logisticsNo = '', isAsc } = given(call.query)
  // An empty object adds no condition below. With `purchaseBy` set, a purchase is found as soon as
  // one of its machines was bought by the user.
  const bought = call.user.dataScope === DataScope.purchased.keys ? { purchaseBy: call.user.userId } : {}
  // `arrivalType` serves the selection and is then dropped from the rows. Times are compared as
  // text, and anything but 'ascending' puts the newest first.
  return summaries(call, purchase => purchase.arrivalType === 5 && is(channelId, purchase.channelId) && purchase.logisticsNo.includes(logisticsNo)
    && call.own.machines.some({ purchaseParentId: purchase.purchaseParentId, ...bought }))
    .map(({ arrivalType, ...purchase }) => purchase)
    .filter(purchase => is(status, purchase.status))
    .toSorted((one, other) => one.purchaseTime.localeCompare(other.purchaseTime) * (isAsc === 'ascending' ? 1 : -1))
}

const ofPurchase = ({ own, params }: Colleague) => own.machines.filter({ purchaseParentId: params.orderId })

function adjustments({ own, query }: Colleague) {
  const { machineNo = '', imeiNoFirst = '' } = query
  // A reversed copy shows the latest entries first and leaves the stored order alone.
  return own.adjustments.rows.toReversed()
    .map(({ id, tenantId, orderId, ...adjustment }) => {
      // These names hide those of the query inside this callback; the filter after it compares the
      // row with the query's values again.
      const { categoryName, productName, skuName, imeiNoFirst, machineNo } = own.machines.get(orderId)
      return { ...adjustment, categoryName, productName, skuName, imeiNoFirst, machineNo } satisfies CostAdjustmentDetail
    })
    .filter(row => row.machineNo.includes(machineNo) && row.imeiNoFirst.includes(imeiNoFirst))
}

export const company: Operations<'company'> = {
  'GET /erp/purchase/list': call => paged(purchases(call), call.query),
  'GET /erp/purchase/listTotalCount': (call) => {
    // Adds up the rows of all pages, not just the one on show.
    const rows = purchases(call)
    return ok({ productCount: sum(rows.map(({ productCount }) => productCount)), purchaseAmount: sum(rows.map(({ purchaseAmount }) => purchaseAmount)) })
  },
  'GET /erp/purchase/getDetailStatics/:orderId': (call) => {
    const machines = ofPurchase(call)
    // Costs come from `companyMachineOf`, as in the detail rows, so the total matches what they
    // list.
    return ok({ totalCount: machines.length, totalAmount: sum(machines.map(machine => companyMachineOf(call, machine).totalCost)) })
  },
  'GET /erp/purchase/detail/:orderId': call => paged(ofPurchase(call).map(machine => companyMachineOf(call, machine))),
  'GET /erp/erpCostAdjustDetail/pageList': call => paged(adjustments(call), call.query),
}
