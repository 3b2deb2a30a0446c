import type { MenuEntry, MenuGroup } from '@/records/account'
import type { ApiReply } from '@/records/reply'
import { companyRequest } from '../client'

export const homeOperations = {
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
}
