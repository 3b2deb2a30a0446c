import { toast, useBusy, useScreen } from '@/framework'
import { useStoreAuthStore } from '@/store/modules/auth'

/** For changes of what a user signs in with: they end the session. */
export function useCredentialChange() {
  const { leave } = useScreen()
  const { loading, busy } = useBusy()
  return {
    loading,
    async change(call: () => Promise<unknown>) {
      await busy(async () => {
        await call()
        toast('修改成功')
        await useStoreAuthStore().userLogOut()
      })
      leave({ after: 1000, relaunch: '/pages/common/login/index' })
    },
  }
}
