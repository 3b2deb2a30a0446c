import type { SysConfigValue } from '@/records/settings'
import { storeRequest } from '../client'

export const accountOperations = {
  /** Sends a code by SMS in return for a captcha's answer. */
  authVerifyCode: (captcha: { phone: string, code: string, uuid: string, isReg?: false }) =>
    storeRequest.ask('/auth/verifyCode', captcha),
  /** The same for the wallet, which asks for no captcha. */
  zelvoliteAuthVerifyCode: (receiver: { phone: string, isReg: false }) =>
    storeRequest.ask('/zelvolite-auth/verifyCode', receiver),
  /** `msg` is empty where the sales channels and the referral centre are closed. */
  getSysOpenDisConfig: () =>
    storeRequest.get<SysConfigValue>('/system/config/configKey/sys.open.dis'),
}
