/*
 * Fetches the tenant's rights once per session and turns them into what the screens show or hide.
 */
import type { TenantPurview } from '@/records/account'
import type { ApiReply } from '@/records/reply'
import { defineStore } from 'pinia'
import { computed, ref } from 'vue'
import { storeRequest } from '@/service/store-request/client'
import { sameId } from '@/utils/common/ids'
import { useStoreAuthStore } from './auth'
import { oncePerSession } from './of-this-session'

/** What the tenant may use. */
export const useStorePermissionStore = defineStore('store-permission-store', () => {
  // 0 means not told yet and hides the account detail; null means that the back office named no
  // value, and shows it. For `elmPermissions` both hide.
  const accountDetail = ref<number | null>(0)
  const elmPermissions = ref<number | null>(0)

  const permission = oncePerSession(useStoreAuthStore, () => storeRequest.get<ApiReply<TenantPurview | null>>('/system/tenant/getTenantPurview'), ({ data }) => {
    accountDetail.value = data?.accountDetail ?? null
    elmPermissions.value = data?.eleFlag ?? null
  })

  // Back to 0, not null: null would show the account detail to whoever comes next.
  const forgetPermission = () => void (accountDetail.value = elmPermissions.value = 0)

  return {
    accountDetail,
    elmPermissions,
    showAccountDetail: computed(() => sameId(accountDetail.value, 1) || accountDetail.value === null),
    showElm: computed(() => elmPermissions.value),
    updatePermission: async () => (await permission.ask()).data,
    ensurePermission: permission.ensure,
    forgetPermission,
  }
})
