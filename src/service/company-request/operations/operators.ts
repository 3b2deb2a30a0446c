/*
 * Lists staff by role, or all of them. Both methods ask the same address: one passes an optional
 * query as `params`, the other writes a required role key into the address.
 */
import type { StaffMember } from '@/records/operators'
import type { WorkRole } from '@/records/workbench'
import { path } from '../../path'
import { companyRequest } from '../client'

export const operatorOperations = {
  /** Without a role, everybody. */
  getUserInfoByRoleKeys: (query?: { roleKey?: string }) =>
    companyRequest.list<StaffMember>('/system/user/getUserInfoByRoleKeys', { params: query }),
  /** "user_all_withStopUseing" includes those who have left. */
  getUserInfoByRoleKey: (roleKey: WorkRole | 'user_all_withStopUseing') =>
    companyRequest.list<StaffMember>(path`/system/user/getUserInfoByRoleKeys?roleKey=${roleKey}`),
}
