/*
 * Checks how requests are written, sent and answered, and what the user is told when they fail.
 * The query and reply functions are called directly; the rest goes through launch, so that calls
 * reach a simulated back office that records them in backOffice.requests and replies as answer()
 * sets. A failed call has two outcomes, a rejection for its caller and an alert on the screen, and
 * most tests look at both. Whatever is shared by the page, such as patience, the clock, the
 * console and the toast, is put back after use.
 */
import { expect, onTestFinished, test, vi } from 'vitest'
import { feedback } from '@/framework/feedback'
import { ReplyCode } from '@/records/reply'
import { CompanyApi, companyRequest } from '@/service/company-request'
import { RequestFailure } from '@/service/failure'
import { encodeQueryParams } from '@/service/query'
import { parseReply } from '@/service/reply-text'
import { StoreApi, storeRequest } from '@/service/store-request'
import { patience } from '@/service/transport'
import { launch, screen, told } from './launch'

// Null and undefined are left out, but an empty text and false are values and are sent. Lists get
// numbered brackets, ids[0]=3, in encoded form. If nothing remains there is no question mark
// either.
test.each([
  [{ a: 1, b: null }, '?a=1'],
  [{ a: null, b: undefined }, ''],
  [{ ids: [3, 4] }, '?ids%5B0%5D=3&ids%5B1%5D=4'],
  [{ name: 'a b&c', empty: '', flag: false }, '?name=a%20b%26c&empty=&flag=false'],
])('the query of %o', (params, text) => expect(encodeQueryParams(params)).toBe(text))

test('long ids stay exact, and what tells no code is no reply', () => {
  // JSON.parse rounds whole numbers beyond 2^53, about 9.007e15, so the 19-digit id has to become
  // text while 12 stays a number. The same digits inside a text, next to an escaped quote, must be
  // left alone.
  const reply = parseReply(`{"code":200,"data":{"id":1871234567890123456,"short":12,"price":0.123456789012345000,"text":"1871234567890123456 \\" 1"}}`)
  expect(reply?.data).toEqual({ id: '1871234567890123456', short: 12, price: 0.123456789012345, text: '1871234567890123456 " 1' })
  // Some of these are valid JSON, but without a code they can't be judged as success or refusal,
  // so the result is undefined rather than an exception.
  for (const text of ['', 'null', '[1]', '<html>', '{"status":504,"error":"Gateway Timeout"}'])
    expect(parseReply(text)).toBeUndefined()
})

test('each edition sends its own headers, and ids travel as one part of the path', async () => {
  const { backOffice } = await launch({ as: 'administrator' })
  // Waits for the first screen to show the user's name, so that its requests don't mix with those
  // made below.
  await screen.getByText('陈志强').findElement()
  backOffice.requests.length = 0

  const asked = [
    StoreApi.getStoreVO({ tenantId: 1 }),
    StoreApi.switchTemplate('7/../8?x', 3),
    CompanyApi.getMallStoreInfo(),
    storeRequest.upload('/third/api/common/hw_obs/uploadFile', { filePath: 'data:text/plain,photo', name: 'file', formData: { orderId: 5 } }),
  ]
  // Only what was sent matters here, so a call that fails must not end the test.
  await Promise.allSettled(asked)
  const [hidden, path, company, upload] = ['/getStoreVO', '/switchTemplate', '/store/getList', '/uploadFile'].map(part =>
    backOffice.requests.find(({ path }) => path.includes(part))!)

  expect(hidden.headers).toMatchObject({ authorization: '', plat_source: 'APP', app_version: expect.stringMatching(/^\d/) })
  expect(hidden.query).toEqual({ tenantId: '1' })
  // The slashes become %2F and the question mark %3F. Left as they are, the dots would lead to
  // another path and the rest would be read as a query.
  expect(path.path).toBe('/erp/print/switchTemplate/7%2F..%2F8%3Fx')
  expect(path.headers.authorization).toMatch(/^Bearer ./)
  expect(path.headers).not.toHaveProperty('plattype')
  // The company edition describes its device in plattype as encoded JSON; the store edition sends
  // plat_source and must not carry that header.
  expect(JSON.parse(decodeURIComponent(company.headers.plattype))).toMatchObject({ type: 'APP', osName: 'android' })
  expect(company.headers.authorization).toBe('')
  // Form fields travel as text, so the number 5 arrives as '5'.
  expect(upload.body.orderId).toBe('5')
  expect(await upload.body.file.text()).toBe('photo')
})

// With code 500 the back office's own words are shown, and a general text if they are empty. Code
// 10101 has a fixed text whatever msg says, 5003 raises no alert, and no reply at all counts as a
// lost connection.
test.each([
  [{ code: 500, msg: '库存不足' }, '库存不足'],
  [{ code: 500, msg: '' }, '系统错误，请稍后再试'],
  [{ code: 4001 }, 'IP封禁，请稍候再试'],
  [{ code: 10101, msg: 'anything' }, '系统升级中，请稍后再试'],
  [{ code: 5003, msg: '授权过期' }, undefined],
  [undefined, '请检查网络连接'],
])('a reply %o tells the user: %s', async (reply, message) => {
  const { backOffice } = await launch()
  backOffice.answer('GET', '/erp/wallet/info', () => {
    if (!reply)
      throw new Error('Connection lost')
    return reply
  })
  // Turns the rejection into a value. Should the call succeed, the value is no RequestFailure and
  // the next check fails.
  const failure = await StoreApi.getWalletInfo().catch((error: unknown) => error)
  expect(failure).toBeInstanceOf(RequestFailure)
  expect((failure as RequestFailure).code).toBe(reply?.code)
  if (message)
    await expect.element(screen.getByRole('alert')).toHaveTextContent(message)
  else
    expect(screen.getByRole('alert').query()).toBeNull()
})

test.each([
  [{ code: ReplyCode.noPermission, msg: '您没有出库的权限' }, '您没有出库的权限'],
  [{ code: ReplyCode.shopAuthorisationExpired, msg: '授权过期' }, '授权过期'],
  [{ code: ReplyCode.noPublishingPermission }, '没有权限'],
])('a save refused with %o says why, unless its caller does', async (reply, message) => {
  const { backOffice } = await launch({ as: 'administrator' })
  for (const method of ['GET', 'POST'] as const)
    backOffice.answer(method, '/erp/refusing', reply)
  // A caller that lists the code in handles takes over the telling: the error carries the reason,
  // and no alert appears.
  await expect(storeRequest.post('/erp/refusing', {}, { handles: [reply.code] })).rejects.toMatchObject({ refused: true, message })
  expect(screen.getByRole('alert').query()).toBeNull()
  for (const save of [storeRequest.saveByGet, storeRequest.post]) {
    await expect(save('/erp/refusing')).rejects.toMatchObject({ refused: true })
    await told(message)
    // Clears the first message; otherwise it could satisfy the check for the second way of saving.
    feedback.toast = undefined
  }
})

test('a page without rows has none, however the back office says so', async () => {
  const { backOffice } = await launch({ as: 'company' })
  backOffice.answer('POST', '/erp/check/toBeCheckList', { code: 200, data: null, rows: null, total: 0 })
  expect(await companyRequest.page('/erp/check/toBeCheckList', { body: {} })).toMatchObject({ rows: [], total: 0 })
})

test('an answer to a request without a session ends none', async () => {
  // The version is asked for during the start, so the refusal must be set before launch. Nobody is
  // signed in, so this 401 has no session to end.
  const { backOffice } = await launch({ before: backOffice => backOffice.answer('GET', '/third/api/base/getVersionUpdate', { code: 401, msg: '请先登录' }) })
  await expect.element(screen.getByText('请先登录')).toBeVisible()
  await screen.getByRole('tab', { name: '门店版' }).click()
  // A second request that must not come can't be waited for, so the test gives it 300 ms to
  // appear.
  await new Promise(resolve => setTimeout(resolve, 300))
  expect(backOffice.requests.filter(({ path }) => path.includes('getVersionUpdate'))).toHaveLength(1)
})

test('an upload whose file can\'t be read is reported like a lost connection', async () => {
  await launch()
  await expect(storeRequest.upload('/erp/ocr/generalBasic', { filePath: 'blob:gone', name: 'file' })).rejects.toBeInstanceOf(RequestFailure)
  await expect.element(screen.getByText('请检查网络连接')).toBeVisible()
})

test('a request without an answer ends after a minute', async () => {
  const { backOffice } = await launch()
  backOffice.answer('GET', '/erp/wallet/info', () => new Promise(() => {}))
  // patience is shared by all requests of the page. It goes back to ten minutes even if a check
  // below fails.
  onTestFinished(() => void (patience.most = 600_000))
  patience.most = 60_000
  vi.useFakeTimers()
  // The expectation is attached before the clock moves, so the rejection finds a handler when it
  // happens.
  const asked = expect(StoreApi.getWalletInfo()).rejects.toBeInstanceOf(RequestFailure)
  await vi.advanceTimersByTimeAsync(60_000)
  await asked
  // The check for the message retries on real timers and would hang on the fake clock.
  vi.useRealTimers()
  await expect.element(screen.getByText('请检查网络连接')).toBeVisible()
})

test('the log keeps secrets to itself', async () => {
  const written: string[] = []
  vi.spyOn(console, 'warn').mockImplementation((...parts) => void written.push(parts.join(' ')))
  const { backOffice } = await launch({ as: 'company' })
  backOffice.answer('PUT', '/system/user/profile/updateNewPwd', { code: 200, data: { access_token: 'S1' } })
  await companyRequest.put('/system/user/profile/updateNewPwd?newPassword=S2&code=S3')
  // S1 to S7 mark secrets in a reply, a query, a body, a nested list and a message. The card
  // number is a number, so masking texts alone would not be enough.
  await storeRequest.post('/auth/login', { username: 'open', password: 'S4', code: 'S5', cardNo: 62270000, list: [{ idCard: 'S6' }] }).catch(() => {})
  backOffice.answer('GET', '/system/auth/authorizationToken', { code: 200, msg: 'S7' })
  await storeRequest.get('/system/auth/authorizationToken', { params: { plat: 3 } }).catch(() => {})
  vi.restoreAllMocks()
  const log = written.join('\n')
  // Proves that something was logged at all; on an empty log the last check would pass without
  // meaning.
  expect(log).toContain('接口入参：')
  expect(log).toContain('open')
  expect(log).not.toMatch(/S\d|62270000|Bearer/)
})

// The texts 'undefined' and 'null' are what a missing id turns into when it is put into an
// address, so they count as missing, too.
test.each([undefined, '', 0, 'undefined', 'null'])('a machine without id (%o) is not asked for, and the screen goes back', async (id) => {
  const { backOffice } = await launch({ as: 'administrator', open: '/pages/my/index/index' })
  backOffice.requests.length = 0
  await expect(StoreApi.getMachineById(id as string)).rejects.toThrow()
  await screen.getByText('确定').click()
  await expect.element(screen.getByText('我的小店')).toBeVisible()
  expect(backOffice.requests.filter(({ path }) => path.includes('getMachineById'))).toEqual([])
})
