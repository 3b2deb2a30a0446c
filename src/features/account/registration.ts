import type { Rule } from '@/framework'
import type { CaptchaAnswer } from '@/records/account'
import { system } from '@/platform/device'

export interface StoreRegistration extends CaptchaAnswer {
  userName: string
  /** The mobile number to sign in with. */
  account: string
  password: string
  repeatPassword: string
  invitationCode: string
}

export interface CompanyRegistration {
  companyName: string
  mobile: string
  password: string
  repeatPassword: string
}

declare module '@/framework/channel' {
  interface ChannelEvents {
    /** What the user has filled in, for the screen that proves the number. */
    registerForm: [{ registerData: StoreRegistration | CompanyRegistration }]
  }
}

export const newPasswordRules: Rule<{ password: string, repeatPassword: string }>[] = [
  [({ password }) => password, '请输入密码', 'password'],
  [({ repeatPassword }) => repeatPassword, '请再次输入密码', 'repeatPassword'],
  [({ password, repeatPassword }) => password === repeatPassword, '两次密码输入不一致', 'repeatPassword'],
]

/** How the company's back office numbers the systems. */
export const terminalType = () => system() === 'ios' ? 6 : 5
