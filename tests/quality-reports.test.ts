/*
 * Shows quality reports on the screens of both editions, the store's as administrator and the
 * company's, and checks how they are loaded, edited, deleted and saved as photos. Tests change the
 * back office's rows directly, as if another screen had done it, then come back or open the screen
 * again and expect the new state. The same steps run for either edition where only routes, keys
 * and texts differ.
 */
import { expect, test } from 'vitest'
import { back, open, topScreen } from '@/framework/stack'
import { standIn } from '@/platform/stand-in'
import { launch, screen, told } from './launch'

const button = (name: string) => screen.getByRole('button', { name, exact: true })
/**
 * Looks inside the top screen alone, so an article of a screen beneath it can't answer. Without an
 * article it gives undefined, which the polling expectation takes as not yet.
 */
const sheet = () => document.querySelector(`[data-route="${topScreen()!.route}"] article`)?.textContent.replace(/\s/g, '')

const editions = {
  administrator: { route: '/pages-store/library/quality-detail/index', query: { machineId: 2 }, writing: '/pages-store/library/add-quality/index', models: '/pages-store/start/manual-entry/index' },
  company: { route: '/pages-company/publicPage/qualityDetail', query: { orderId: 9001 }, writing: '/pages-company/publicPage/addQuality', models: '/pages-company/purchase/manual-entry/index' },
} as const

test.each(Object.keys(editions) as (keyof typeof editions)[])('%s: a report is shown, edited and deleted, and the next one needs a model', async (as) => {
  const { route, query, writing, models } = editions[as]
  const { backOffice } = await launch({ as, open: route, query })
  const { reports, machines } = backOffice[as === 'company' ? 'company' : 'store']
  // The one value of the query, a machineId or an orderId, is the key of the report and of the
  // machine alike.
  const [id] = Object.values(query)
  await expect.poll(sheet).toMatch(as === 'company' ? /^质检报告本质检报告由鹏城数码优选出具苹果iPhone13128G午夜色电池100%IMEI/ : /^质检报告本质检报告由华强手机店出具iPhone15ProMax.*外观检测（实拍图）细节图\(2\)/)

  await button('编辑').click()
  await expect.poll(() => topScreen()).toMatchObject({ route: writing, query: { edit: 'true' } })
  // As if it had been changed there.
  reports.get(id).checkUser = '刘洋'
  // Returning has to load the report again, otherwise the former inspector would stay on the
  // sheet.
  back()
  await expect.element(screen.getByText('刘洋')).toBeVisible()

  await button('删除').click()
  await button('确认').click()
  await told('删除成功')
  await expect.poll(() => topScreen()!.route).not.toBe(route)
  expect(reports.find(id)).toBeUndefined()

  const machine = (machines as typeof backOffice.store.machines).get(id)
  // A machine without a productId can't get a report: adding one leads to the screen for choosing
  // the model instead.
  machine.productId = ''
  await open(route, query as never)
  await button('+添加').click()
  await screen.getByText('去修改').click()
  await expect.poll(() => topScreen()!.route).toBe(models)
  // Stands for a choice made on that screen. The return must notice it, as the next tap on "+添加"
  // goes straight to the writing.
  machine.productId = 14
  back()
  await button('+添加').click()
  await expect.poll(() => topScreen()!.route).toBe(writing)

  machine.categoryId = 4
  back()
  await expect.element(screen.getByText('该类目暂无质检报告')).toBeVisible()
  await expect.element(button('+添加')).not.toBeInTheDocument()
})

test('photos go into the album one after another, and the user hears how many are there', async () => {
  const { backOffice } = await launch({ as: 'administrator', open: '/pages-store/library/quality-detail/index', query: { machineId: 2 } })
  const report = backOffice.store.reports.get(2)
  // Report pictures come first, then those of the appearance; either list may be null.
  const photos = [...report.reportImg ?? [], ...report.appearanceImg ?? []]
  const saved = () => standIn.departures.map(({ picture }) => picture)

  await button('保存到相册').click()
  await told(`下载图片失败，已保存${photos.length - 1}/${photos.length}张`)
  // The photo that can't be fetched is left out and doesn't stop those after it, and the rest keep
  // their order.
  expect(saved()).toEqual(photos.filter(photo => photo !== 'data:image/png,gone'))

  standIn.album = false
  await button('保存到相册').click()
  await told('未开启相册权限，请开启后再试')

  standIn.album = true
  for (const [reportImg, message] of [[[], '图片保存成功'], [null, '无可保存的照片']] as const) {
    // An empty array is truthy, so the first round keeps appearanceImg and saves those photos
    // without a failure. In the second round null clears both lists, and nothing is left to save.
    Object.assign(report, { reportImg, ...!reportImg && { appearanceImg: null } })
    await open('/pages-store/library/quality-detail/index', { machineId: 2 })
    await button('保存到相册').click()
    await told(message)
  }
})

test.each([
  ['administrator', '/pages-store/library/quality-detail/index', { machineId: 2 }, '老板，快去添加质检报告吧~'],
  ['company', '/pages-company/xianyu/quality/index', { oid: 9001 }, '暂无质检报告'],
] as const)('%s: an empty answer at %s is no report', async (as, route, query, text) => {
  // The answer succeeds and its data is an object, if an empty one, so checking for data alone
  // would show a blank report.
  await launch({ as, open: route, query, before: ({ answer }) => answer('GET', '/erp/orderCheck/getOrderCheckDetail', { code: 200, data: {} }) })
  await expect.element(screen.getByText(text)).toBeVisible()
})

test.each([
  ['administrator', '/pages-store/tongshou/quality/index', 70101, '质检报告本质检报告由华强手机店出具iPhone15ProMax'],
  ['administrator', '/pages-store/tongshou/quality/index', 3, '暂无质检报告'],
  ['company', '/pages-company/tongshou/quality/index', 80101, '质检报告本质检报告由鹏城数码优选出具苹果iPhone13'],
  ['company', '/pages-company/tongshou/quality/index', 3, '暂无质检报告'],
  ['company', '/pages-company/tongshou/quality/index', '', '参数异常，请重试或截图给客服反馈'],
  ['administrator', '/pages-store/statistic/quality-detail/index', 53, '质检报告本质检报告由华强手机店出具iPhone13'],
] as const)('%s reads the report at %s of %s', async (as, route, id, text) => {
  // The id goes out under both names, and each screen takes the one it reads.
  await launch({ as, open: route, query: { platProductId: id, machineId: id } })
  await expect.poll(() => document.body.textContent.replace(/\s/g, '')).toContain(text)
})
