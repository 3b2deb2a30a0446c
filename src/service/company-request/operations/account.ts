import type { CompanyApplication } from '@/records/company-account'
import type { StaffMember } from '@/records/operators'
import type { ApiReply } from '@/records/reply'
import type { MenuEntry } from '@/records/session'
import type { DictEntry, DictType } from '@/records/settings'
import type { WorkRole } from '@/records/workbench'
import { path } from '../../path'
import { companyRequest } from '../client'

export const accountOperations = {
  registerUser: (application: CompanyApplication) =>
    companyRequest.post('/system/api/user/register', application),
  getUserOftenMenu: () =>
    companyRequest.get<ApiReply<MenuEntry[]>>('/system/app/menu/getUserOftenMenu'),
  /** Without a role, everybody. */
  getUserInfoByRoleKeys: (query?: { roleKey?: string }) =>
    companyRequest.get<ApiReply<StaffMember[]>>('/system/user/getUserInfoByRoleKeys', { params: query }),
  /** "user_all_withStopUseing" includes those who have left. */
  getUserInfoByRoleKey: (roleKey: WorkRole | 'user_all_withStopUseing') =>
    companyRequest.get<ApiReply<StaffMember[]>>(path`/system/user/getUserInfoByRoleKeys?roleKey=${roleKey}`),
  getDictDataByType: (dictType: DictType) =>
    companyRequest.get<ApiReply<DictEntry[]>>(path`/system/dict/data/type/${dictType}`),
  /** The platforms that sales may come from. */
  getAllPlatform: () =>
    companyRequest.get('/system/sysPlatformCommission/getAllPlatform'),
}
