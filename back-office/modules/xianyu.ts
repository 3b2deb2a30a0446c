import type { Operations } from '../operation'
import { ok } from '../reply'

/** 0: usable, 1: the user has no Xianyu permission. */
function statistics(allowed: boolean, isAdmin: boolean) {
  const state = { authStatus: allowed ? 0 : 1, isAdmin }
  return ok(state, state)
}

export const store: Operations<'store'> = {
  'GET /erp/xy/store/getStoreStatistics': ({ user }) => statistics(user.xyView === 1, user.tenantAdminFlag),
}

export const company: Operations<'company'> = {
  'GET /erp/xy/store/getStoreStatistics': ({ all, user }) => {
    const allRights = all.accounts.get({ userId: user.userId }).permissionsApp.includes('*:*:*')
    return statistics(allRights, allRights)
  },
}
