import type { MenuRouter } from '@/records/account'
import { isBuilt, readAddress, Reported, toast, useScreen } from '@/framework'

/** The back office may know screens that this version of the app doesn't have. */
const exists = (path: string) => readAddress(path).then(({ route }) => isBuilt(route), () => false)

/** Takes a company user to the first screen of their menu. Rejects when there is none. */
export function useLanding() {
  const { openAddress } = useScreen()

  return async (menu: MenuRouter[]) => {
    for (const { path } of menu) {
      if (await exists(path))
        return openAddress(path, 'relaunch')
    }
    const message = menu.length ? '当前版本暂不支持您的功能，请升级后再试' : '没有找到routers菜单，请检查routers'
    toast(message)
    throw new Reported(message)
  }
}
