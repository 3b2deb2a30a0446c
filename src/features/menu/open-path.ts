import { readAddress, toast, useScreen } from '@/framework'

/** Opens what a menu names. The back office may know screens that this version of the app doesn't have. */
export function useOpenPath() {
  const { openAddress } = useScreen()
  return (path: string, how?: 'open' | 'redirect') =>
    readAddress(path).then(() => openAddress(path, how), () => toast('开发中'))
}
