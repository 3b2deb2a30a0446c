import type { StaffMember, SubUser } from '@/records/operators'
import type { Id } from '@/records/reply'
import { storeRequest } from '../client'

export const operatorOperations = {
  getSubUserList: (query?: { userId?: Id }) =>
    storeRequest.list<SubUser>('/system/user/getSubUserList', { params: query }),
  getUsersByTenantId: () =>
    storeRequest.list<StaffMember>('/system/user/getUsersByTenantId'),
  /** Whom pickers offer. */
  getUsersByStatus: () =>
    storeRequest.list<StaffMember>('/system/user/getUsersByStatus'),
}
