/*
 * Lets users change their own picture, name, phone number and password, or close their account.
 * Their data lies in two records, the user and the account that belongs to it by userId. The phone
 * number stands in both, as the account's login name and as the user's phonenumber, and has to
 * change in both at once. Closing removes the account and then ends the session.
 */
import type { Call, Operations } from '../operation'
import { sameId } from '@/utils/common/ids'
import { ok, refuse } from '../reply'
import { redeemCode } from './account-codes'
import { addressOf } from './files'

const accountOf = ({ all, user }: Pick<Call<'store'>, 'all' | 'user'>) => all.accounts.get({ userId: user.userId })

/** What users change of themselves. */
export const both: Operations = {
  'POST /system/user/profile/avatar': ({ user, body }) => {
    user.avatar = addressOf(body.avatarfile)
    return ok()
  },
}

export const store: Operations<'store'> = {
  'PUT /system/user/profile': ({ user, body: { userName } }) => {
    user.userName = userName
    return ok()
  },
  'PUT /system/user/profile/updatePhone': (call) => {
    const { all, user, query: { phone = '', code } } = call
    if (all.accounts.some({ account: phone }))
      refuse('该手机号已被使用')
    // Redeeming uses the code up, so it waits until the number is known to be free. A refusal
    // before this line leaves the code valid for another try.
    redeemCode(call, phone, code)
    accountOf(call).account = user.phonenumber = phone
    return ok()
  },
  'PUT /system/user/profile/updateNewPwd': (call) => {
    accountOf(call).password = call.body.newPassword
    return ok()
  },
  'DELETE /system/user/profile/delAccount': (call) => {
    const { all, body: { pwd }, signOut } = call
    const account = accountOf(call)
    if (account.password !== pwd)
      refuse('密码错误')
    all.accounts.remove(account.account)
    signOut()
    return ok()
  },
}

export const company: Operations<'company'> = {
  'PUT /system/user/changeStatus': ({ all, user, body: { status, userId }, signOut }) => {
    if (status !== 1 || !sameId(userId, user.userId))
      refuse('只能注销自己的账号')
    all.accounts.remove({ userId })
    signOut()
    return ok()
  },
}
