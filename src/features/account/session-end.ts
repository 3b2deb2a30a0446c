import type { AccountInfo } from '@/records/account'
import { promiseTimeout } from '@vueuse/core'
import { relaunch, toast, useBusy } from '@/framework'
import { storeBase } from '../edition-base'

/** Changes after which the user signs in again, also one who has gone back meanwhile. */
export function useSessionEnd(edition = storeBase) {
  const { loading, busy } = useBusy()
  const auth = edition.auth()

  async function end(change: () => Promise<unknown>) {
    await busy(change)
    await relaunch('/pages/common/login/index')
  }

  return {
    loading,
    /** The sign-in form offers what holds `now`, if it remembers the user at all. */
    changeCredentials: (change: () => Promise<unknown>, now: Partial<AccountInfo>) => end(async () => {
      await change()
      const { account, password } = auth.accountInfo
      if (account && password)
        auth.setAccountInfo({ account, password, ...now })
      toast('修改成功')
      await promiseTimeout(1000)
      await auth.userLogOut()
    }),
    /** There is no account any more. */
    cancelAccount: (change: () => Promise<unknown>) => end(async () => {
      await change()
      auth.forgetUser()
      auth.forgetAccount()
      await promiseTimeout(1500)
    }),
  }
}
