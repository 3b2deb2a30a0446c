import type { StaffMember, SubUser } from '@/records/operators'
import type { ApiReply, Id } from '@/records/reply'
import type { SysConfigValue } from '@/records/settings'
import type { BranchShop } from '@/records/shops'
import { storeRequest } from '../client'

export const accountOperations = {
  /** Sends a code by SMS in return for a captcha's answer. */
  authVerifyCode: (captcha: { phone: string, code: string, uuid: string, isReg?: false }) =>
    storeRequest.post('/auth/verifyCode', captcha),
  /** The same for the wallet, which asks for no captcha. */
  zelvoliteAuthVerifyCode: (receiver: { phone: string, isReg: false }) =>
    storeRequest.post('/zelvolite-auth/verifyCode', receiver),
  /** `msg` is the code that an outside recycling platform asks the store for. */
  authorizationToken: (query: { plat: 3 | 6 }) =>
    storeRequest.get('/system/auth/authorizationToken', { params: query }),
  /** `msg` is empty where the sales channels and the referral centre are closed. */
  getSysOpenDisConfig: () =>
    storeRequest.get<SysConfigValue>('/system/config/configKey/sys.open.dis'),

  /** The branches that the user may see. */
  getUserShopList: () =>
    storeRequest.get<ApiReply<BranchShop[]>>('/system/shop/getUserShopList'),
  /** The branches that the user may book into. */
  getUserShops: () =>
    storeRequest.get<ApiReply<BranchShop[]>>('/system/shop/getUserShops'),
  getShopList: () =>
    storeRequest.get<ApiReply<BranchShop[]>>('/system/shop/getList'),

  getSubUserList: (query?: { userId?: Id }) =>
    storeRequest.get<ApiReply<SubUser[]>>('/system/user/getSubUserList', { params: query }),
  getUsersByTenantId: () =>
    storeRequest.get<ApiReply<StaffMember[]>>('/system/user/getUsersByTenantId'),
  /** Whom pickers offer. */
  getUsersByStatus: () =>
    storeRequest.get<ApiReply<StaffMember[]>>('/system/user/getUsersByStatus'),
}
