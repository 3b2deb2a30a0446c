import type { Operations } from '../operation'
import type { XianyuAuthStatus } from '@/records/xianyu'
import { ok } from '../reply'

function statistics(authStatus: XianyuAuthStatus, isAdmin: boolean) {
  const state = { authStatus, isAdmin }
  return ok(state, state)
}

export const store: Operations<'store'> = {
  'GET /erp/xy/store/getStoreStatistics': ({ own, user }) =>
    statistics(user.xyView !== 1 ? 1 : own.xianyuStores.rows.length ? 0 : 4, user.tenantAdminFlag),
}

export const company: Operations<'company'> = {
  'GET /erp/xy/store/getStoreStatistics': ({ all, user }) => {
    const allRights = all.accounts.get({ userId: user.userId }).permissionsApp.includes('*:*:*')
    return statistics(allRights ? 0 : 1, allRights)
  },
}
