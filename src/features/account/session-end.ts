import { promiseTimeout } from '@vueuse/core'
import { relaunch, toast, useBusy } from '@/framework'
import { useStoreAuthStore } from '@/store/modules/auth'

/** Changes after which the user signs in again, also one who has gone back meanwhile. */
export function useSessionEnd() {
  const { loading, busy } = useBusy()
  const auth = useStoreAuthStore()

  async function end(change: () => Promise<unknown>) {
    await busy(change)
    await relaunch('/pages/common/login/index')
  }

  return {
    loading,
    /** What the user signs in with is another now. */
    changeCredentials: (change: () => Promise<unknown>) => end(async () => {
      await change()
      toast('修改成功')
      await promiseTimeout(1000)
      await auth.userLogOut()
    }),
    /** There is no account any more. */
    cancelAccount: (change: () => Promise<unknown>) => end(async () => {
      await change()
      auth.forgetUser()
      await promiseTimeout(1500)
    }),
  }
}
