/*
 * Lists the machines that wait to be taken into stock, by the source they came from, and answers a
 * few small requests around such imports. A waiting machine is one with machineStatus 1.
 */
import type { Clerk } from '../machines'
import type { Operations } from '../operation'
import type { WaitingMachine } from '@/records/imports'
import { rowOf } from '../machines'
import { newestBy } from '../matching'
import { ok, paged } from '../reply'

/** The newest first, unless the user wants them otherwise. */
function waiting(call: Clerk, source: number) {
  const { own, query } = call
  // The order is settled before paging, so that with 'asc' the first page begins with the oldest
  // machine.
  const rows = own.machines
    .filter({ machineStatus: 1, source })
    .filter(({ imeiNoFirst }) => imeiNoFirst.includes(query.imei ?? ''))
    .toSorted(newestBy('createTime'))
    .map((machine): WaitingMachine => {
      // The two check lists are taken out of the row and go back under other names, with their
      // lengths beside them.
      const { errList, sucList, ...row } = rowOf(call, machine)
      return { ...row, createTime: machine.createTime, abnormalCount: errList?.length, normalCount: sucList?.length, abnormalList: errList, normalList: sucList }
    })
  return paged(query.isAsc === 'asc' ? rows.toReversed() : rows, query)
}

export const store: Operations<'store'> = {
  'GET /erp/purchase/getVarIdoToBeStore': call => waiting(call, 2),
  'GET /erp/purchase/getToBeStoreListBySource': call => waiting(call, Number(call.query.source)),
  'GET /system/auth/authorizationToken': ({ user, query }) => ok(null, { msg: `ZV${query.plat}-${user.tenantId}-7K2M9Q4T` }),
  'GET /erp/check/checkGrounding': () => ok(),
}
