import type { MenuEntry } from '@/records/session'
import { shallowRef } from 'vue'
import { useLatest, useScreen } from '@/framework'
import { storage } from '@/platform/storage'
import { CompanyApi } from '@/service/company-request'
import { useCompanyUserInfoStore } from '@/store/modules/user-info'

declare module '@/framework/screen' {
  interface ScreenMethods {
    /** The user has chosen others. */
    loadOftenUsed: () => void
  }
}

/** What the user has chosen for the home. The last answer stands until the next one comes, also after a restart. */
export function useOftenUsed() {
  const key = `company-often-used/${useCompanyUserInfoStore().userInfo.userId}`
  const oftenUsed = shallowRef(storage.get<MenuEntry[]>(key) ?? [])
  const newest = useLatest()
  const { onShow, expose } = useScreen()

  async function loadOftenUsed() {
    const { data } = await newest(CompanyApi.getUserOftenMenu)
    oftenUsed.value = data ?? []
    storage.set(key, oftenUsed.value)
  }
  onShow(loadOftenUsed)
  expose({ loadOftenUsed })

  return oftenUsed
}
