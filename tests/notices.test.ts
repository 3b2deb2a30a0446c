import type { VersionUpdate } from '@/records/notices'
import { expect, test, vi } from 'vitest'
import { switchTab } from '@/framework'
import { userBack } from '@/framework/stack'
import { installPackage } from '@/platform/app-package'
import { installedVersion, restartApp } from '@/platform/runtime'
import { standIn } from '@/platform/stand-in'
import { storage } from '@/platform/storage'
import { launch, screen, told } from './launch'

// With `spy` the real functions keep running and are only watched, so a test can replace a single
// call and leave the others as they are.
vi.mock('@/platform/runtime', { spy: true })
vi.mock('@/platform/app-package', { spy: true })

/**
 * Lays the given fields over an optional update from 2.9.10 to 2.9.11, so a test names only what
 * differs.
 */
function launchWith(update: Partial<VersionUpdate>) {
  const data = { isUpdate: true, updateTips: '修复已知问题', forceupgrade: 0, updateUrl: 'https://zelvo.example/app.apk', version: '2.9.11', ...update }
  return launch({ before: backOffice => backOffice.answer('GET', '/third/api/base/getVersionUpdate', { code: 200, data }) })
}

test('an update is downloaded, can be broken off, and starts with nothing stored', async () => {
  // A real restart would take the page from under the test; the empty one leaves it standing and
  // counts the calls.
  const restart = vi.mocked(restartApp).mockImplementation(() => {})
  await launchWith({})
  storage.set('store-repair', '1')
  await expect.element(screen.getByText('2.9.10->2.9.11')).toBeVisible()

  // This download reports 40% and then stays pending. Only the abort signal settles it, by
  // rejecting, so the test gets on only if 中断升级 really reaches the signal.
  standIn.download = (progress, signal) => {
    progress(40)
    return new Promise((_, reject) => signal.addEventListener('abort', () => reject(new Error('Aborted'))))
  }
  await screen.getByText('确认升级').click()
  await expect.element(screen.getByText('40%')).toBeVisible()
  await screen.getByText('中断升级').click()

  // A download fails in two ways: it resolves with a status other than 200, or it throws, and then
  // the error's own text follows the colon.
  for (const [download, message] of [
    [async () => 404, '下载失败，网络错误'],
    [async () => { throw new Error('没有空间') }, '下载失败:没有空间'],
  ] as const) {
    standIn.download = download
    await screen.getByText('确认升级').click()
    await told(message)
  }
  standIn.download = async () => 200
  // Refused once only: the next tap installs for real. Between the two, storage must still hold
  // its value, because it may be emptied only after an installation that worked.
  vi.mocked(installPackage).mockRejectedValueOnce(new Error('Refused'))
  await screen.getByText('确认升级').click()
  await told('升级失败')
  expect(storage.get('store-repair')).toBe('1')
  await screen.getByText('确认升级').click()
  await expect.poll(() => restart.mock.calls).toHaveLength(1)
  expect(storage.get('store-repair')).toBeUndefined()
})

test('a phone that has replaced the app by itself starts with nothing stored', async () => {
  const { restart } = await launch()
  storage.set('store-repair', '1')
  // Equal versions mean nothing was replaced, so the first restart keeps storage. With 2.9.9 noted
  // and 2.9.10 installed, the second one empties it.
  storage.set('updated-from', installedVersion())
  await restart()
  expect(storage.get('store-repair')).toBe('1')
  storage.set('updated-from', '2.9.9')
  await restart()
  expect(storage.get('store-repair')).toBeUndefined()
})

test('a forced update has no way around it, and a package comes only over HTTPS', async () => {
  await launchWith({ forceupgrade: '1', updateUrl: 'http://zelvo.example/app.apk', version: '' })
  await expect.element(screen.getByText('2.9.10')).toBeVisible()
  await expect.element(screen.getByText('取消升级')).not.toBeInTheDocument()
  // Going back must not close the prompt either; the next tap would find no button if it did.
  await userBack('system')
  await screen.getByText('确认升级').click()
  await told('下载失败:安装包地址不安全')
  await expect.element(screen.getByText('确认升级')).toBeVisible()
})

// The second column is the message expected, or undefined where the link must be handed to the
// system instead.
test.each([
  ['itms-apps://apps.apple.com/app/1', undefined],
  ['javascript:alert(1)', '跳转AppStore失败：Not a web address: javascript:alert(1)'],
])('on iOS %s opens the store or says why not', async (updateUrl, message) => {
  await launchWith({ updateUrl })
  // Set after the launch, so the system has to be looked up when the button is tapped.
  standIn.system = 'ios'
  await screen.getByText('确认升级').click()
  await expect.element(screen.getByText('发现新版本')).not.toBeInTheDocument()
  if (message)
    await told(message)
  else
    expect(standIn.departures).toMatchObject([{ kind: 'link', text: updateUrl }])
})

test.each([
  ['administrator', '停止登录和访问（包括APP/小程序）'],
  ['company', '停止登录和访问（包括APP）'],
] as const)('planned maintenance is announced to the %s', async (as, closed) => {
  const plan = { changeTime: '12月28日23:00', duration: '预计2小时', repairDate: '2026年12月23日' }
  // The same plan goes into both stores, so the difference in the text can come only from who is
  // signed in.
  await launch({ as, before: ({ store, company }) => [store, company].forEach(({ maintenance }) => maintenance.insert(plan)) })
  await screen.getByText(/^尊贵的Zelvo管家VIP用户：为进一步.*12月28日23:00.*（包括APP）。请/).click()
  await expect.element(screen.getByText(closed)).toBeVisible()
})

test('a dealer pays the deposit with a picture, then signs the contract', async () => {
  // Step 1 asks for the deposit, step 2 further down for the signature.
  const { backOffice } = await launch({ as: 'administrator', before: ({ store }) => store.coSelling.get(1).openStep = 1 })
  await screen.getByText('去缴纳').click()
  await expect.element(screen.getByAltText('保证金付款码')).toBeVisible()
  await screen.getByText('保存图片').click()
  await told('保存成功')
  const first = standIn.departures.at(-1)!.picture
  await screen.getByLabelText('关闭').click()

  // The amount has changed, and the picture with it.
  backOffice.answer('GET', '/erp/zvt/earnestMoneyOrder/getQrCode', { code: 200, data: { payUrl: 'https://pay.zelvo.example/other', earnestMoney: 500 } })
  await screen.getByText('去缴纳').click()
  await screen.getByText('保存图片').click()
  // Without waiting for the second departure, `at(-1)` could still be the first picture and the
  // comparison would fail.
  await expect.poll(() => standIn.departures.length).toBe(2)
  expect(standIn.departures.at(-1)!.picture).not.toBe(first)
  await screen.getByLabelText('关闭').click()

  backOffice.store.coSelling.get(1).openStep = 2
  await switchTab('/pages/library/index/index')
  await screen.getByText('去签署').click()
  await expect.poll(() => standIn.departures.at(-1)).toMatchObject({ kind: 'link', text: 'https://sign.zelvo.example/contract/1' })
})
