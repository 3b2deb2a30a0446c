import type { TenantPurview } from '@/records/account'
import { defineStore } from 'pinia'
import { computed, ref } from 'vue'
import { storeRequest } from '@/service/store-request/client'
import { useStoreAuthStore } from './auth'
import { ofThisSession } from './of-this-session'

/** What the tenant may use. */
export const useStorePermissionStore = defineStore('store-permission-store', () => {
  const accountDetail = ref<number | null>(0)
  const elmPermissions = ref<number | null>(0)

  async function updatePermission(): Promise<TenantPurview> {
    const { data } = await ofThisSession(useStoreAuthStore, () => storeRequest.record<TenantPurview>('/system/tenant/getTenantPurview'), ({ data }) => {
      accountDetail.value = data.accountDetail
      elmPermissions.value = data.eleFlag
    })
    return data
  }

  const forgetPermission = () => void (accountDetail.value = elmPermissions.value = 0)

  return {
    accountDetail,
    elmPermissions,
    showAccountDetail: computed(() => accountDetail.value === 1 || accountDetail.value === null),
    showElm: computed(() => elmPermissions.value),
    updatePermission,
    forgetPermission,
  }
})
