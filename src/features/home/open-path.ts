import { readAddress, toast, useScreen } from '@/framework'
import { useCompanyUserInfoStore } from '@/store/modules/user-info'

/** Opens what a menu names. The back office may know screens that this version of the app doesn't have. */
export function useOpenPath() {
  const { openAddress } = useScreen()
  const { routers } = useCompanyUserInfoStore()
  return (path: string) => {
    const isTab = routers.some(tab => tab.path === path)
    return readAddress(path).then(() => openAddress(path, isTab ? 'redirect' : 'open'), () => toast('开发中'))
  }
}
