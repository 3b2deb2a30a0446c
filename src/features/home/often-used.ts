import { computed } from 'vue'
import { useLatest, useScreen } from '@/framework'
import { CompanyApi } from '@/service/company-request'
import { useCompanyUserInfoStore } from '@/store/modules/user-info'

/** As many as the home shows. */
export const oftenUsedLimit = 8

/** What the user has chosen for the home. The last answer stands until the next one comes, also after a restart. */
export function useOftenUsed() {
  const user = useCompanyUserInfoStore()
  const newest = useLatest()

  useScreen().onShow(async () => {
    const { data } = await newest(CompanyApi.getUserOftenMenu)
    user.keepOftenUsed(data)
  })

  return computed(() => user.oftenUsed)
}
