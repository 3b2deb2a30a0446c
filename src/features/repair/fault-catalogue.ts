import type { FaultGroup, FaultItem } from '@/records/repair-faults'
import type { Id } from '@/records/reply'
import { path } from '@/service/path'
import { storeRequest } from '@/service/store-request/client'

declare module '@/framework/routes' {
  interface ScreenQueries {
    /** A new fault, in the group `parId` if there is one, or `editObj` to change. */
    '/pages-store/repair/fault/add': { parId?: Id, editObj?: FaultItem }
  }
}

const seenIn = '故障管理'

/** Without an id it is a new one. */
export const saveFaultGroup = (group: Pick<FaultGroup, 'groupName'> & { id: Id | '' }) => group.id
  ? storeRequest.post('/erp/repair/fault/updateFaultFirstData', group)
  : storeRequest.post('/erp/repair/fault/insertFaultFirstData', group, { seenIn, entry: group.groupName })

export const createFault = (fault: Omit<FaultItem, 'id'>) =>
  storeRequest.post('/erp/repair/fault/insertFaultItem', fault, { seenIn })

export const updateFault = (fault: FaultItem) =>
  storeRequest.post('/erp/repair/fault/updateFaultItem', fault)

/** Its faults go with it. */
export const deleteFaultGroup = (id: Id) =>
  storeRequest.saveByGet(path`/erp/repair/fault/deleteFaultFirstDataAndChild/${id}`)

export const deleteFault = (id: Id) =>
  storeRequest.saveByGet(path`/erp/repair/fault/deleteFaultItem/${id}`)
