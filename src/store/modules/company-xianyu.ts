import type { ApiReply } from '@/records/reply'
import { defineStore } from 'pinia'
import { computed, ref } from 'vue'
import { companyRequest } from '@/service/company-request/client'
import { sameId } from '@/utils/common/ids'
import { useCompanyAuthStore } from './auth'
import { ofThisSession } from './of-this-session'

/** Whether the company's Xianyu shops are linked. */
export const useCompanyXianyuStore = defineStore('company-xianyu-store', () => {
  /** The link's state; 1 means the company has no permission. */
  const permissions = ref(1)

  async function updatePermission(): Promise<number> {
    const { authStatus } = await ofThisSession(
      useCompanyAuthStore,
      () => companyRequest.get<ApiReply & { authStatus: number }>('/erp/xy/store/getStoreStatistics'),
      ({ authStatus }) => permissions.value = authStatus,
    )
    return authStatus
  }

  const forgetPermission = () => void (permissions.value = 1)

  return { permissions, isPermission: computed(() => !sameId(permissions.value, 1)), updatePermission, forgetPermission }
})
