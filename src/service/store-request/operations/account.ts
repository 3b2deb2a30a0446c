import type { StaffMember, SubUser } from '@/records/operators'
import type { Id } from '@/records/reply'
import type { SysConfigValue } from '@/records/settings'
import type { BranchShop } from '@/records/shops'
import { storeRequest } from '../client'

export const accountOperations = {
  /** Sends a code by SMS in return for a captcha's answer. */
  authVerifyCode: (captcha: { phone: string, code: string, uuid: string, isReg?: false }) =>
    storeRequest.ask('/auth/verifyCode', captcha),
  /** The same for the wallet, which asks for no captcha. */
  zelvoliteAuthVerifyCode: (receiver: { phone: string, isReg: false }) =>
    storeRequest.ask('/zelvolite-auth/verifyCode', receiver),
  /** `msg` is the code that an outside recycling platform asks the store for. */
  authorizationToken: (query: { plat: 3 | 6 }) =>
    storeRequest.get('/system/auth/authorizationToken', { params: query }),
  /** `msg` is empty where the sales channels and the referral centre are closed. */
  getSysOpenDisConfig: () =>
    storeRequest.get<SysConfigValue>('/system/config/configKey/sys.open.dis'),

  /** The branches that the user may see. */
  getUserShopList: () =>
    storeRequest.list<BranchShop>('/system/shop/getUserShopList'),
  /** The branches that the user may book into. */
  getUserShops: () =>
    storeRequest.list<BranchShop>('/system/shop/getUserShops'),
  getShopList: () =>
    storeRequest.list<BranchShop>('/system/shop/getList'),

  getSubUserList: (query?: { userId?: Id }) =>
    storeRequest.list<SubUser>('/system/user/getSubUserList', { params: query }),
  getUsersByTenantId: () =>
    storeRequest.list<StaffMember>('/system/user/getUsersByTenantId'),
  /** Whom pickers offer. */
  getUsersByStatus: () =>
    storeRequest.list<StaffMember>('/system/user/getUsersByStatus'),
}
