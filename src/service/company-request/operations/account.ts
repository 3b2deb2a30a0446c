import type { CompanyApplication, MenuEntry, MenuGroup } from '@/records/account'
import type { StaffMember } from '@/records/operators'
import type { ApiReply } from '@/records/reply'
import type { DictEntry, DictType } from '@/records/settings'
import type { WorkRole } from '@/records/workbench'
import { path } from '../../path'
import { companyRequest } from '../client'

export const accountOperations = {
  registerUser: (application: CompanyApplication) =>
    companyRequest.post('/system/api/user/register', application, { ifLost: '申请可能已经提交成功，不需要重复提交。' }),
  /** What the user has chosen for the home, in order. */
  getUserOftenMenu: () =>
    companyRequest.list<MenuEntry>('/system/app/menu/getUserOftenMenu'),
  getUserNotSettingOftenMenu: () =>
    companyRequest.list<MenuGroup>('/system/app/menu/getUserNotSettingOftenMenu'),
  putUserOftenMenu: (chosen: MenuEntry[]) =>
    companyRequest.post('/system/app/menu/putUserOftenMenu', chosen.map((entry, sort) => ({ ...entry, sort }))),
  /** A picture that each user sees once. */
  getUserPopUp: () =>
    companyRequest.get<ApiReply<{ isPopUp: boolean, imgUrl: string } | null>>('/system/sysBannerInfo/getUserPopUp'),
  readPopUp: () =>
    companyRequest.get('/system/sysBannerInfo/readPopUp'),
  /** Without a role, everybody. */
  getUserInfoByRoleKeys: (query?: { roleKey?: string }) =>
    companyRequest.list<StaffMember>('/system/user/getUserInfoByRoleKeys', { params: query }),
  /** "user_all_withStopUseing" includes those who have left. */
  getUserInfoByRoleKey: (roleKey: WorkRole | 'user_all_withStopUseing') =>
    companyRequest.list<StaffMember>(path`/system/user/getUserInfoByRoleKeys?roleKey=${roleKey}`),
  getDictDataByType: (dictType: DictType) =>
    companyRequest.list<DictEntry>(path`/system/dict/data/type/${dictType}`),
  /** The platforms that sales may come from. */
  getAllPlatform: () =>
    companyRequest.list<{ code: number, name: string }>('/system/sysPlatformCommission/getAllPlatform'),
}
