/*
 * Searches a company's machines by parts of their numbers and pages them, latest purchase first.
 * The conditions add up, and a number left out narrows nothing.
 */
import type { Operations } from '../operation'
import { companyMachineOf, isInStock } from '../company-stock'
import { is, newestBy } from '../matching'
import { given, paged } from '../reply'

export const company: Operations<'company'> = {
  /** By a part of one of its numbers; with `queryAllStatus` also what was sold. */
  'POST /erp/purchase/v1/getItemList': (call) => {
    const { imeiNoFirst = '', machineNo = '', purchaseMachineNo = '', queryAllStatus, ownerId } = given<Record<string, any>>(call.body)
    const found = call.own.machines
      .filter(machine => (Number(queryAllStatus) === 1 || isInStock(machine))
        && is(ownerId, machine.ownerId)
        && machine.imeiNoFirst.includes(imeiNoFirst)
        && machine.machineNo.includes(machineNo)
        && machine.purchaseMachineNo.includes(purchaseMachineNo))
      .toSorted(newestBy('purchaseTime'))
    // The row's orderId goes out a second time as machineId, set last so that it overrides a field
    // of that name.
    return paged(found.map(machine => ({ ...companyMachineOf(call, machine), machineId: machine.orderId })), call.body)
  },
}
