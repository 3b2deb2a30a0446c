/*
 * Signs users in and out and tells the app who they are and what they may use. Login looks for an
 * account in which name and password both match, so the same message answers a wrong name and a
 * wrong password. signIn turns the user's id into the token that is returned.
 */
import type { Operations } from '../operation'
import { ok, refuse } from '../reply'

export const both: Operations = {
  'POST /auth/login': ({ all, body, signIn }) => {
    const account = all.accounts.find({ account: body.username, password: body.password }) ?? refuse('账号或密码错误')
    return ok({ access_token: signIn(account.userId) })
  },
  'DELETE /auth/logout': ({ signOut }) => {
    signOut()
    return ok()
  },
}

/**
 * Visitors share the user of tenant -1001. Users without an account get an empty list of rights,
 * and without a tenant row both flags are 0, so neither question fails for them.
 */
export const store: Operations<'store'> = {
  'POST /auth/getVisitorToken': ({ all, signIn }) => ok({ access_token: signIn(all.users.get({ tenantId: -1001 }).userId) }),
  'GET /system/user/getInfo': ({ all, user }) =>
    ok(null, { user, functionPurviewKey: all.accounts.find({ userId: user.userId })?.functionPurviewKey ?? [] }),
  'GET /system/tenant/getTenantPurview': ({ own }) => ok(own.tenants.rows[0] ?? { accountDetail: 0, eleFlag: 0 }),
}

export const company: Operations<'company'> = {
  'GET /system/user/getInfo': ({ all, user }) => {
    const { permissionsApp, userDataPermissions } = all.accounts.get({ userId: user.userId })
    return ok(null, { user, permissionsApp, userDataPermissions })
  },
  'GET /system/app/menu/getRoutersNew': ({ all, user }) => ok(all.accounts.get({ userId: user.userId }).menu),
}
