import type { EditionBase } from '../edition-base'
import type { ShareSetting, ShareSettingGroup, ShopProfileForm } from '@/records/mini-shop'
import type { QualityReport } from '@/records/quality'
import type { ApiReply, Id } from '@/records/reply'
import { companyRequest } from '@/service/company-request/client'
import { storeRequest } from '@/service/store-request/client'

/** Creates the profile when there is none yet. One's own is read by `getMallStoreInfo`, a shared shop's by `getStoreVO`. */
export const saveShopProfile = ({ request }: EditionBase, profile: ShopProfileForm) =>
  request.post('/erp/store/insertOrUpdate', profile)

/** A group for each audience. */
export const getShareSettings = () =>
  storeRequest.list<ShareSettingGroup>('/erp/share/getList')

export const saveShareSettings = (settings: ShareSetting[]) =>
  storeRequest.post('/erp/share/save', settings)

/** A link for chats and moments that opens a page of the mini-program, named with its query. */
export const getShortLink = ({ name, request }: EditionBase, page: string) =>
  request.record<string>(`/${name === 'store' ? 'third' : 'erp'}/api/common/miniapp/getShortLink`, { params: { path: page } })

/** Of a company's machine in the shop, with its whole IMEI. */
export const getCompanyReport = (orderId: Id) =>
  companyRequest.get<ApiReply<QualityReport | null>>('/erp/api/store/getMachineReport', { params: { orderId, maskFlag: 0 } })
