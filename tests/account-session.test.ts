import { expect, test, vi } from 'vitest'
import { userEvent } from 'vitest/browser'
import { relaunch, switchTab } from '@/framework'
import { feedback } from '@/framework/feedback'
import { living, topScreen, userBack } from '@/framework/stack'
import { hide, show } from '@/lifecycle'
import { leaveApp, restartApp } from '@/platform/runtime'
import { standIn } from '@/platform/stand-in'
import { storage } from '@/platform/storage'
import { CompanyApi } from '@/service/company-request'
import { StoreApi, storeRequest } from '@/service/store-request'
import { useCompanyAuthStore, useStoreAuthStore } from '@/store/modules/auth'
import { useStoreUserInfoStore } from '@/store/modules/user-info'
import { launch, screen, told } from './launch'

// A page that reloads would take the tests along.
vi.mock('@/platform/runtime', { spy: true })

async function signIn(account: string, password = '123456') {
  await screen.getByPlaceholder(/请输入(手机号|账号)/).fill(account)
  await screen.getByPlaceholder('请输入密码').fill(password)
  await screen.getByRole('button', { name: '登录' }).click()
}

/** What the topmost screen shows, without any toast. */
const shows = () => document.querySelector(`[data-route="${route()}"]`)!.textContent

const stored = () => Object.keys(localStorage).filter(key => /token|userInfo|routers|permissions|purview/i.test(key)).sort()
const route = () => topScreen()!.route

test('a store user signs in, signs out and is remembered', async () => {
  const { backOffice, restart } = await launch()

  await screen.getByRole('button', { name: '登录' }).click()
  await expect.element(screen.getByRole('alert')).toHaveTextContent('请输入手机号')
  await signIn('1380013')
  await expect.element(screen.getByRole('alert')).toHaveTextContent('请输入正确的手机号')
  expect(backOffice.requests.filter(({ path }) => path === '/auth/login')).toHaveLength(0)

  await signIn('13800138000')
  await screen.getByText('取消').click()
  // The keyboard's own key signs in, too.
  await screen.getByPlaceholder('请输入密码').click()
  await userEvent.keyboard('{Enter}')
  await screen.getByText('同意并登录').click()
  await expect.element(screen.getByText('登录成功')).toBeVisible()
  await expect.element(screen.getByRole('button', { name: '首页' })).toHaveAttribute('aria-current', 'page')

  await restart()
  await expect.element(screen.getByText('陈志强')).toBeVisible()
  await screen.getByRole('button', { name: '统计' }).click()
  await expect.element(screen.getByRole('button', { name: '统计' })).toHaveAttribute('aria-current', 'page')

  await screen.getByText('陈志强').click()
  await screen.getByText('退出当前账号').click()
  await screen.getByText('取消').click()
  await screen.getByText('退出当前账号').click()
  await screen.getByText('确认', { exact: true }).click()
  await expect.element(screen.getByPlaceholder('请输入手机号')).toHaveValue('13800138000')
  await expect.element(screen.getByPlaceholder('请输入密码')).toHaveValue('123456')
  expect(stored()).toEqual([])
  expect(JSON.stringify(localStorage)).not.toContain('123456')
})

test('a company user lands on the first screen of the menu, and a store session ends', async () => {
  const { backOffice, restart } = await launch({ as: 'administrator' })
  await screen.getByText('陈志强').click()
  await relaunch('/pages/common/login/index')

  await screen.getByRole('tab', { name: '企业版' }).click()
  await screen.getByText('记住密码').click()
  await signIn('demo')
  await screen.getByText('同意并登录').click()
  await expect.element(screen.getByText(/^新订单\d+个$/)).toBeVisible()
  expect(route()).toBe('/pages-company/home/index/index')
  expect(stored()).toEqual(['company-permissions', 'company-routers', 'company-token', 'company-userDataPermissions', 'company-userInfo'])
  expect(useCompanyAuthStore().accountInfo).toEqual({})

  await screen.getByRole('button', { name: '库存' }).click()
  await expect.element(screen.getByRole('button', { name: '库存' })).toHaveAttribute('aria-current', 'page')

  for (const [data, message] of [
    [[], '没有找到routers菜单，请检查routers'],
    [[{ menuName: '标题' }], '当前版本暂不支持您的功能，请升级后再试'],
    [[{ menuName: '新功能', path: '/pages-company/unheard/of' }], '当前版本暂不支持您的功能，请升级后再试'],
  ] as const) {
    backOffice.answer('GET', '/system/app/menu/getRoutersNew', { code: 200, data })
    await restart()
    expect(shows()).toContain(message)
  }
})

test.each([
  ['13800138000', '门店版', '/system/tenant/getTenantPurview', '统计', '记账明细'],
  ['demo', '企业版', '/erp/xy/store/getStoreStatistics', '王建国', '同售配置'],
] as const)('%s finds every function, although an answer got lost at the sign-in', async (account, edition, path, way, name) => {
  const { backOffice } = await launch()
  const restore = backOffice.answer('GET', path, () => {
    restore()
    throw new Error('Lost')
  })
  await screen.getByRole('tab', { name: edition }).click()
  await signIn(account)
  await screen.getByText('同意并登录').click()
  await screen.getByRole('button', { name: way, exact: true }).click()
  await expect.element(screen.getByText(name)).toBeVisible()
})

test('a menu may begin with a screen that this version lacks', async () => {
  const { restart } = await launch({
    before: ({ answer }) => answer('GET', '/system/app/menu/getRoutersNew', async (usual) => {
      const { data } = await usual() as { data?: unknown } as { data: object[] }
      return { code: 200, data: [{ menuName: '新功能', path: '/pages-company/unheard/of' }, ...data.slice(1)] }
    }),
  })
  await screen.getByRole('tab', { name: '企业版' }).click()
  await signIn('demo')
  await screen.getByText('同意并登录').click()
  await expect.poll(route).toBe('/pages-company/library/index/index')
  await restart()
  expect(route()).toBe('/pages-company/library/index/index')
})

test('an ended session returns to the sign-in screen with its message, a late answer to an older one does not', async () => {
  const { backOffice, restart } = await launch({ as: 'administrator', open: '/pages/my/index/index' })
  const notice = '登录已过期 100% & #1'

  const late = Promise.withResolvers<void>()
  backOffice.answer('GET', '/erp/channel/getListFirst', async () => {
    await late.promise
    return { code: 401, msg: 'too late' }
  })
  const old = StoreApi.getListFirst({ channelType: '0' })

  backOffice.answer('GET', '/system/user/getInfo', { code: 4002, msg: notice })
  StoreApi.getShopList().catch(() => {})
  await expect(useStoreUserInfoStore().updateUserInfo()).rejects.toMatchObject({ code: 4002 })
  await expect.element(screen.getByText(notice)).toBeVisible()
  expect(route()).toBe('/pages/common/login/index')
  await expect.poll(stored).toEqual([])
  expect(useStoreUserInfoStore().functionPurviewKey).toEqual([])
  expect(living.map(({ route }) => route)).toEqual(['/pages/common/login/index'])

  backOffice.answer('GET', '/system/user/getInfo', usual => usual())
  await signIn('13800138001')
  await screen.getByText('同意并登录').click()
  await expect.element(screen.getByText('林小芳')).toBeVisible()
  late.resolve()
  await expect(old).rejects.toMatchObject({ code: 401 })
  expect(useStoreAuthStore().isLogin).toBe(true)
  expect(route()).toBe('/pages/mall/index/index')

  backOffice.endSessions()
  const blamed = vi.fn()
  const observer = new MutationObserver(() => document.body.textContent.includes('刷新重试') && blamed())
  observer.observe(document.body, { subtree: true, childList: true })
  await restart()
  await expect.element(screen.getByText('登录状态已过期，请重新登录')).toBeVisible()
  await expect.poll(route).toBe('/pages/common/login/index')
  observer.disconnect()
  expect(blamed).not.toHaveBeenCalled()
})

test.each([
  ['somebody else', '13800138001', { code: 200 }, { name: 'Reported' }],
  ['somebody else', '13800138001', { code: 500, msg: '库存不足' }, { code: 500 }],
  ['somebody else', '13800138001', undefined, { name: 'Reported' }],
  ['the same user', '13800138000', { code: 200 }, undefined],
])('once %s (%s) has signed in, a late answer %o to a sale comes to %o', async (_, account, reply, failure) => {
  const { backOffice } = await launch({ as: 'administrator' })
  const late = Promise.withResolvers<void>()
  backOffice.answer('POST', '/erp/sell', async () => {
    await late.promise
    if (!reply)
      throw new Error('Lost')
    return reply
  })
  const sale = storeRequest.post('/erp/sell', {}, { seenIn: '库存' })
  await expect.poll(() => backOffice.requests.some(({ path }) => path === '/erp/sell')).toBe(true)
  await useStoreAuthStore().userLogin({ account, password: '123456' })
  late.resolve()
  if (failure)
    await expect(sale).rejects.toMatchObject(failure)
  else
    await expect(sale).resolves.toEqual(reply)
  // The next user has sold nothing.
  expect([feedback.toast, feedback.modals]).toEqual([undefined, []])
})

test('nor does what the last user has asked for reach the next one', async () => {
  const { backOffice } = await launch({ as: 'administrator' })
  const late = Promise.withResolvers<void>()
  backOffice.answer('GET', '/erp/channel/getListFirst', usual => late.promise.then(usual))
  const question = StoreApi.getListFirst({ channelType: '0' })
  await expect.poll(() => backOffice.requests.some(({ path }) => path === '/erp/channel/getListFirst')).toBe(true)
  await useStoreAuthStore().userLogin({ account: '13800138001', password: '123456' })
  late.resolve()
  await expect(question).rejects.toMatchObject({ name: 'Reported' })
})

test('whoever has tapped for what they may not do reads why', async () => {
  const { backOffice } = await launch()
  backOffice.answer('POST', '/auth/login', { code: 5002, msg: '此账号已停用' })
  await signIn('13800138000')
  await screen.getByText('同意并登录').click()
  await told('此账号已停用')
})

test('the questions of a session go with it, and from a store\'s sign-in screen a visitor may look around', async () => {
  const { backOffice } = await launch({ as: 'administrator', open: '/pages-store/my/account/index' })
  await screen.getByText('删除', { exact: true }).first().click()
  await expect.element(screen.getByText('确认删除此账号？')).toBeVisible()
  backOffice.endSessions()
  StoreApi.getShopList().catch(() => {})
  await expect.element(screen.getByPlaceholder('请输入手机号')).toBeVisible()
  await expect.element(screen.getByText('确认删除此账号？')).not.toBeInTheDocument()
  expect(backOffice.requests.filter(({ method }) => method === 'DELETE')).toEqual([])

  await userBack('system')
  await expect.element(screen.getByText('游客')).toBeVisible()
  expect(living.map(({ route }) => route)).toEqual(['/pages/mall/index/index'])
  await screen.getByRole('button', { name: '开单' }).click()
  await screen.getByText('手动入库').click()
  await expect.element(screen.getByText('请登录后继续')).toBeVisible()

  // A back while somebody signs in would leave them among the visitors' screens.
  await relaunch('/pages/common/login/index')
  const signingIn = Promise.withResolvers<void>()
  backOffice.answer('POST', '/auth/login', async (usual) => {
    await signingIn.promise
    return usual()
  })
  await screen.getByRole('tab', { name: '企业版' }).click()
  await signIn('demo')
  await screen.getByText('同意并登录').click()
  await expect.element(screen.getByRole('progressbar')).toBeInTheDocument()
  await userBack('system')
  signingIn.resolve()
  await expect.poll(route).toBe('/pages-company/home/index/index')

  vi.mocked(leaveApp).mockClear()
  const company = await launch({ as: 'company' })
  company.backOffice.endSessions()
  CompanyApi.getUserOftenMenu().catch(() => {})
  await expect.poll(route).toBe('/pages/common/login/index')
  await userBack('system')
  expect(leaveApp).toHaveBeenCalledOnce()
})

test('a notice that is a web address shows as a picture, or as a text when there is none', async () => {
  await launch()
  const picture = 'http://localhost/nothing.png'
  await relaunch('/pages/common/login/index', { notifyShow: 'yes', notify: picture })
  await expect.element(screen.getByRole('alert')).toHaveTextContent(picture)
})

test('without a network the app offers to try again', async () => {
  const { backOffice, restart } = await launch({ as: 'administrator' })
  await expect.element(screen.getByRole('article').first()).toBeVisible()
  backOffice.requests.length = 0
  standIn.network = 'none'
  await restart()
  await screen.getByText('刷新重试').click()
  await expect.element(screen.getByText('无网络，请检查手机网络')).toBeVisible()
  expect(backOffice.requests).toHaveLength(0)

  standIn.network = 'wifi'
  await screen.getByText('刷新重试').click()
  await expect.element(screen.getByText('陈志强')).toBeVisible()
})

test('whoever can\'t get in reads why, and may sign in as somebody else', async () => {
  await launch({ as: 'administrator', before: ({ answer }) => answer('GET', '/system/tenant/getTenantPurview', { code: 500, msg: '系统繁忙' }) })
  expect(shows()).toContain('系统繁忙')
  await screen.getByText('登录其他账号').click()
  await signIn('13800138001')
  await screen.getByText('同意并登录').click()
  await expect.element(screen.getByText('林小芳')).toBeVisible()
})

test('on a silent line the app soon offers to try again, and a late answer still leads on', async () => {
  const late = Promise.withResolvers<void>()
  await launch({
    as: 'administrator',
    before: ({ answer }) => answer('GET', '/system/user/getInfo', async (usual) => {
      await late.promise
      return usual()
    }),
  })
  expect(shows()).toContain('网络错误，请检查网络连接后重试')
  late.resolve()
  await expect.element(screen.getByText('陈志强')).toBeVisible()
})

test('a visitor browses the store until the next start', async () => {
  const { restart } = await launch()
  await switchTab('/pages/library/index/index')
  await expect.element(screen.getByText('欢迎使用Zelvo管家进销存~')).toBeVisible()
  await expect.element(screen.getByText('游客')).toBeVisible()
  expect(storage.get('store-token')).toBeUndefined()
  await screen.getByText('点击登录').click()
  await expect.element(screen.getByPlaceholder('请输入手机号')).toBeVisible()

  // A visitor's token that comes late is no reason to sign anybody out.
  const late = useStoreAuthStore()
  late.clearStorage()
  const visit = late.touristLogin()
  late.token = 'signed in meanwhile'
  await visit
  expect(late.token).toBe('signed in meanwhile')

  await restart()
  expect(useStoreAuthStore().isLogin).toBe(false)
})

test.each([
  ['ios', 1_200_001, true],
  ['ios', 1_200_000, false],
  ['android', 9_000_000, false],
] as const)('on %s, %i ms in the background restart the app: %s', async (system, away, restarts) => {
  const restart = vi.mocked(restartApp).mockClear().mockImplementation(() => {})
  vi.useFakeTimers({ toFake: ['Date'] })
  standIn.system = system
  hide()
  vi.setSystemTime(Date.now() + away)
  show()
  vi.useRealTimers()
  expect(restart.mock.calls.length > 0).toBe(restarts)
  expect(storage.get('backgroundTime')).toBeUndefined()
})

test('a form that was begun outlasts a long call', async () => {
  const restart = vi.mocked(restartApp).mockClear().mockImplementation(() => {})
  await launch({ as: 'administrator', open: '/pages-store/start/confirm/index', query: { machineType: 'old', category: 1, brand: 1, model: 14, modelStr: 'iPhone 13 Pro' } })
  standIn.system = 'ios'
  const returnLate = () => {
    storage.set('backgroundTime', Date.now() - 9_000_000)
    show()
  }
  await screen.getByLabelText('入库成本').fill('2500')
  returnLate()
  expect(restart).not.toHaveBeenCalled()
  await screen.getByLabelText('入库成本').fill('')
  returnLate()
  expect(restart).toHaveBeenCalledOnce()
})
