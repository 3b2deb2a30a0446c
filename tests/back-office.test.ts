import type { BackOffice } from '#back-office/index'
import { expect, test } from 'vitest'
import { createBackOffice } from '#back-office/index'
import { refuse } from '#back-office/reply'

/** `call`: "GET /lite-api/system/user/getInfo". */
async function ask(backOffice: BackOffice, call: string, { token = '', body }: { token?: string, body?: object } = {}) {
  const [method, path] = call.split(' ')
  const response = await backOffice.fetch(new Request(new URL(path, location.href), {
    method,
    headers: { 'Authorization': token && `Bearer ${token}`, 'content-type': 'application/json' },
    body: body && JSON.stringify(body),
  }))
  return response.json()
}

async function signIn(backOffice: BackOffice, prefix: string, username: string) {
  const { data } = await ask(backOffice, `POST ${prefix}/auth/login`, { body: { username, password: '123456' } })
  return data.access_token as string
}

test.each([
  ['/lite-api', '13800138000', { functionPurviewKey: ['*:*:*'], user: { tenantAdminFlag: true } }],
  ['/lite-api', '13800138001', { functionPurviewKey: ['syncSell_select'], user: { isCost: 0 } }],
  ['/web-api', 'demo', { permissionsApp: ['*:*:*'], userDataPermissions: ['*:*:*'] }],
  ['/web-api', 'demo2', { userDataPermissions: ['retailPrice'] }],
])('%s: %s signs in with the sample password only', async (prefix, username, rights) => {
  const backOffice = createBackOffice()
  const refused = await ask(backOffice, `POST ${prefix}/auth/login`, { body: { username, password: '654321' } })
  expect(refused).toEqual({ code: 500, msg: '账号或密码错误' })

  const info = await ask(backOffice, `GET ${prefix}/system/user/getInfo`, { token: await signIn(backOffice, prefix, username) })
  expect(info).toMatchObject({ code: 200, ...rights })
  expect(JSON.stringify(info)).not.toContain('123456')
})

test('only a session that has ended answers 401', async () => {
  const backOffice = createBackOffice()
  const info = 'GET /lite-api/system/user/getInfo'
  expect(await ask(backOffice, info)).toMatchObject({ code: 500 })

  const signedOut = await signIn(backOffice, '/lite-api', '13800138000')
  const expired = await signIn(backOffice, '/lite-api', '13800138000')
  await ask(backOffice, 'DELETE /lite-api/auth/logout', { token: signedOut })
  expect(await ask(backOffice, info, { token: signedOut })).toEqual({ code: 401, msg: '登录状态已过期，请重新登录' })
  expect(await ask(backOffice, info, { token: expired })).toMatchObject({ code: 200 })

  backOffice.endSessions()
  expect(await ask(backOffice, info, { token: expired })).toMatchObject({ code: 401 })
})

test('an operation that nobody has written is named', async () => {
  expect(await ask(createBackOffice(), 'POST /web-api/erp/nobody/wroteThis')).toEqual({
    code: 500,
    msg: '演示后台还没有此接口：POST /erp/nobody/wroteThis',
  })
})

test('a tenant works on its own rows, in one back office', () => {
  const [backOffice, other] = [createBackOffice(), createBackOffice()]
  const { users } = backOffice.store
  const ours = users.of(1)
  const stranger = users.insert({ tenantId: 2, userName: '外人' })

  const added = ours.insert({ userId: '', tenantId: 2, userName: '新店员' })
  expect(added).toMatchObject({ tenantId: 1, userId: Number(stranger.userId) + 1 })
  expect(ours.find(String(added.userId))).toBe(added)
  expect(ours.find(stranger.userId)).toBeUndefined()
  expect(ours.remove({ userName: '外人' })).toEqual([])

  expect(other.store.users.find({ userName: '新店员' })).toBeUndefined()
})

test('a test answers in place of an operation', async () => {
  const backOffice = createBackOffice()
  const call = 'GET /lite-api/system/config/configKey/wallet_ids'
  const asked = () => ask(backOffice, call)

  backOffice.answer('GET', '/system/config/configKey/wallet_ids', () => refuse('无权限', 5002))
  expect(await asked()).toEqual({ code: 5002, msg: '无权限' })

  const restore = backOffice.answer('GET', '/system/config/configKey/wallet_ids', () => {
    throw new Error('No connection')
  })
  await expect(asked()).rejects.toThrow('No connection')

  restore()
  expect(await asked()).toMatchObject({ code: 200, msg: '1' })
  expect(backOffice.requests).toHaveLength(3)
})
