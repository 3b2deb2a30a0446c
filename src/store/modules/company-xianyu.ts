/*
 * Holds the state of the company's Xianyu link and tells whether it amounts to a permission. The
 * state starts at 1 and goes back to it when forgotten, so nothing is permitted before an answer
 * has come.
 */
import type { ApiReply } from '@/records/reply'
import { defineStore } from 'pinia'
import { computed, ref } from 'vue'
import { companyRequest } from '@/service/company-request/client'
import { sameId } from '@/utils/common/ids'
import { useCompanyAuthStore } from './auth'
import { oncePerSession } from './of-this-session'

/** Whether the company's Xianyu shops are linked. */
export const useCompanyXianyuStore = defineStore('company-xianyu-store', () => {
  /** The link's state; 1 means the company has no permission. */
  const permissions = ref(1)

  const permission = oncePerSession(
    useCompanyAuthStore,
    () => companyRequest.get<ApiReply & { authStatus: number }>('/erp/xy/store/getStoreStatistics'),
    ({ authStatus }) => permissions.value = authStatus,
  )

  const forgetPermission = () => void (permissions.value = 1)

  return {
    permissions,
    isPermission: computed(() => !sameId(permissions.value, 1)),
    // Asks anew at each call, whereas `ensurePermission` is content with an answer this session
    // already has.
    updatePermission: async () => (await permission.ask()).authStatus,
    ensurePermission: permission.ensure,
    forgetPermission,
  }
})
