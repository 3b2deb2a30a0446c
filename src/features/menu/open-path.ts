import { readAddress, toast, useScreen } from '@/framework'

/** Opens what a menu names. The back office may know screens that this version of the app doesn't have. */
export function useOpenPath() {
  const { openAddress } = useScreen()
  return async (path: string, how?: 'open' | 'redirect') => {
    const exists = await readAddress(path).then(() => true, () => false)
    if (!exists)
      return toast('开发中')
    await openAddress(path, how)
  }
}
