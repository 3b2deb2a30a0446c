/*
 * Takes a company's machines from stock to sale: finding them, checking for open listings,
 * selling, putting on a channel and adjusting costs. Searches go through withNumber and are
 * narrowed here before companyMachineOf makes the rows. The writing routes rename request fields
 * and leave the work to sell, offer and adjust.
 */
import type { Colleague } from '../company-stock'
import type { Operations } from '../operation'
import type { SaleOutboundRequest, ShelfSaleRequest } from '@/records/company-sales'
import type { ReceivedQuery } from '@/records/company-stock'
import type { Id } from '@/records/reply'
import { adjustReason } from '@/utils/common/adjust-reasons'
import { holdsId } from '@/utils/common/ids'
import { adjust, adjustedFields, offer, sell } from '../company-sales'
import { companyMachineOf, isInStock, withNumber } from '../company-stock'
import { among, is } from '../matching'
import { given, ok, paged, refuse } from '../reply'

function waiting(call: Colleague) {
  // What isn't named here stays in numbers and is left to withNumber.
  const { statusList, logisticsNo = '', ownerId, purchaseBy, sellBy, ...numbers } = given<ReceivedQuery>(call.body)
  // The logistics number belongs to the purchase, not the machine, so it is read through
  // purchaseParentId. An empty one matches every purchase.
  return withNumber(call, numbers).filter(machine => among(statusList, machine.status)
    && is(ownerId, machine.ownerId)
    && is(purchaseBy, machine.purchaseBy)
    && is(sellBy, machine.sellBy)
    && call.own.purchases.get(machine.purchaseParentId).logisticsNo.includes(logisticsNo))
}

/**
 * checkSaleObligation answers true when one of the orders is still in stock and has a listing in
 * state 2 or 5. The machine is fetched last, after its listing has passed the other two tests.
 */
export const company: Operations<'company'> = {
  'GET /erp/sell/searchSaleMachines': call => paged(withNumber(call, call.query).filter(isInStock).map(machine => companyMachineOf(call, machine))),
  'POST /erp/sell/checkSaleObligation': ({ own, body }) =>
    ok(own.listings.some(({ machineId, productStatus }) => holdsId([2, 5], productStatus) && holdsId(body.orderIdList, machineId) && isInStock(own.machines.get(machineId)))),
  'POST /erp/sell/saleOutbound': (call) => {
    // nowDate becomes the sellTime of the sale; the remaining fields pass through as they are.
    const { orderList, nowDate, ...sale }: SaleOutboundRequest = call.body
    sell(call, orderList, { ...sale, sellTime: nowDate })
    return ok()
  },

  'POST /erp/purchase/simpleReceivedList': call => paged(waiting(call).map(machine => companyMachineOf(call, machine)), call.query),
  'POST /erp/sell/simpleGroundOn': (call) => {
    const { orderIds, sellChannelId, platParentOrderId }: ShelfSaleRequest = call.body
    offer(call, orderIds, { sellChannelId, sellPlatParentOrderId: platParentOrderId })
    return ok()
  },

  'GET /erp/erpCostAdjustDetail/selectMachineList': (call) => {
    // An unknown reason is refused here, since both the filter and the amount below depend on it.
    const { code, adjustType } = adjustReason(call.query.adjustReason as Id) ?? refuse('调整原因有误')
    // With adjustType 1 every machine found is offered; with another type it needs a sellTime. The
    // amount shown is the present value of the field that belongs to the reason.
    return ok(withNumber(call, call.query)
      .filter(({ sellTime }) => adjustType === 1 || sellTime)
      .map(machine => ({ ...companyMachineOf(call, machine), amount: machine[adjustedFields[code]] })))
  },
  'POST /erp/erpCostAdjust/insertErpCostAdjust': (call) => {
    adjust(call, call.body.adjustReason, call.body.erpCostAdjustDetailDOList)
    return ok()
  },
}
