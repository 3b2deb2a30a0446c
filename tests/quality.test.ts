/*
 * Draws the quality report and the fold list in a launched app, in place of the login screen, and
 * checks what a person can read there and what a tap does. Each test mounts its component through
 * show, either directly or by way of showReport. Whole reports are compared as text with the
 * whitespace taken out, so spacing may change freely while wording and order may not. Those checks
 * poll, since rendering, pictures and answers come later than the call that causes them.
 */
import type { CheckResult, QualityReport, ReportGroup } from '@/records/quality'
import { expect, test } from 'vitest'
import { defineComponent, h, nextTick, ref } from 'vue'
import ZvFoldList from '@/components/zv-fold-list/zv-fold-list.vue'
import ZvStoreQualityResult from '@/components/zv-store-quality-result/zv-store-quality-result.vue'
import { userBack } from '@/framework/stack'
import { launchScreens, screen } from './launch'

/**
 * The setup function returns render itself, so a ref that is read inside it draws the screen again
 * when it changes.
 */
const show = (render: () => unknown) => launchScreens({ '/pages/common/login/index': defineComponent(() => render as () => null) })
/**
 * The case's own props are spread last and therefore win over hideStoreName.
 */
const showReport = (data: QualityReport, props: object = {}) => show(() => h(ZvStoreQualityResult, { data, hideStoreName: true, ...props }))
/** All that each report says, without blanks. */
const reports = () => Array.from(document.querySelectorAll('article'), ({ textContent }) => textContent.replace(/\s/g, ''))
/**
 * It stays a function so that a poll reads the page afresh; without an article it gives undefined.
 */
const report = () => reports()[0]

/** A picture that tells its name in its address. */
const photo = (name: string) => `data:image/svg+xml,<svg xmlns="http://www.w3.org/2000/svg" width="90" height="90" id="${name}"/>`
/**
 * Asks the browser for the topmost element at the centre of the window, so a picture that is
 * covered or off to the side does not count. Anything without a picture address gives undefined.
 */
const inTheMiddle = () => /id="(.+)"/.exec(document.elementFromPoint(innerWidth / 2, innerHeight / 2)?.getAttribute('src') ?? '')?.[1]

test('a tapped picture opens among its like', async () => {
  await showReport({
    reportImg: ['d1', 'd2'].map(photo),
    // The empty one is a place that was left without a photo.
    appearanceImg: ['a1', 'a2', '', 'a3', 'a4', 'a5', 'a6', 'a7', 'a8'].map(name => name && photo(name)),
    errorList: [{ name: '屏幕', pic: photo('screen') }, { name: '边框' }, { name: '后盖', pic: photo('back') }],
    reportContentList: [{ name: '功能', successCount: 1, errorCount: 0, isOpen: true, subList: [{ name: '通话', parentStatus: 0, pic: photo('call') }] }],
  })
  // The locator is evaluated at each use, so it can be set up before the buttons exist.
  const pictures = screen.getByRole('button', { name: /^照片/ })
  // Eight appearance pictures remain without the empty one; six are shown, hence +2.
  await expect.poll(report).toContain('细节图(2)+2')
  // One detail, six of the machine, two of defects and one of a normal item.
  expect(pictures.elements()).toHaveLength(10)

  // Places count the ten buttons, positions count what the viewer holds. Button 3 is a3, but d1,
  // d2, a1 and a2 go before it among ten pictures, which makes 5 / 10. The two defects form a set
  // of their own, while the normal item comes third, after two others.
  for (const [place, name, position] of [[3, 'a3', '5 / 10'], [8, 'back', '2 / 2'], [9, 'call', '3 / 3'], [0, 'd1', '1 / 10']] as const) {
    await pictures.nth(place).click()
    await expect.element(screen.getByText(position)).toBeVisible()
    await expect.poll(inTheMiddle).toBe(name)
    await userBack('system')
    // The viewer has to be gone before the next round taps a button beneath it.
    await expect.element(screen.getByText(position)).not.toBeInTheDocument()
  }
})

test('a picture that no longer loads says so', async () => {
  // The first address holds no valid PNG data, so the browser fails to load it and only the second
  // keeps its picture button.
  await showReport({ appearanceImg: ['data:image/png,gone', photo('a')] })
  await expect.element(screen.getByRole('button', { name: '图片已失效' })).toBeVisible()
  expect(screen.getByRole('button', { name: /^照片/ }).elements()).toHaveLength(1)
})

test('a folded group shows only what is abnormal, and the host\'s record keeps the fold', async () => {
  // The object is kept in a variable because the test later looks for the new isOpen in this very
  // record.
  const group: ReportGroup = {
    name: '外观检测',
    successCount: 3,
    errorCount: 1,
    isOpen: false,
    subList: [['屏幕', 0], ['边框', 1], ['后盖', 0], ['镜头', 0]].map(([name, parentStatus]) => ({ name, parentStatus, subList: [] }) as never),
  }
  await showReport({ totalSize: 4, reportContentList: [group] })
  const head = screen.getByRole('button', { name: /^外观检测/ })
  // The closing $ matters: 边框 has parentStatus 1 and must be the last word, so none of the three
  // normal items may follow.
  await expect.poll(report).toMatch(/全部检测项·4外观检测3项正常1项需注意边框$/)
  await head.click()
  await expect.poll(report).toMatch(/屏幕边框后盖镜头$/)
  expect(group.isOpen).toBe(true)
  await head.click()
  await expect.poll(report).toMatch(/需注意边框$/)
})

test.each<[string, QualityReport, object, string]>([
  ['nothing', { imei: null, reportImg: null, appearanceImg: null, errorList: null, reportContentList: null, remark: null }, { machinePropertyList: null }, '质检报告 IMEI：-'],
  ['answers, typed ones in their own words', { errorList: [{ name: '屏幕', subList: [{ name: '划痕', inputName: '' }, { name: '' }, { name: '其他', inputName: '左上角亮点' }] }] }, {}, '质检报告 IMEI：- 异常检测项·1 屏幕划痕，左上角亮点'],
  ['the report\'s properties', { productName: 'iPhone 13', color: '蓝色', batteryHealth: '88%', pjtGuarantee: '过保', imei: '3567' }, { hideCopyImei: true }, '质检报告 iPhone 13 蓝色 电池88% 过保 IMEI：3567'],
  ['the machine\'s properties', { batteryHealth: '88%', imei: '3567' }, { machinePropertyList: [['memory', '128G'], ['batteryHealth', '90'], ['guarantee', ''], ['systemVersion', '17.1']].map(([propertyKey, propertyValue]) => ({ propertyKey, propertyValue })) }, '质检报告 128G 电池90% 版本17.1 IMEI：3567复制'],
  ['notes, never as HTML', { warrantyContent: '<b>主板</b>质保', reportTime: '2024-05-06' }, { remarkStr: '<img src=x>' }, '质检报告 IMEI：- <b>主板</b>质保 备注 <img src=x> 本报告于2024-05-06出具'],
])('a report shows %s', async (_, data, props, text) => {
  // Further props carry the rest of the case. In the machine's case its battery value 90 replaces
  // the report's 88% and gains the percent sign, and the empty guarantee leaves no gap.
  await showReport(data, props)
  await expect.poll(report).toBe(text.replace(/\s/g, ''))
})

test('the issuer is named where there is a shop profile', async () => {
  // Nothing is mounted until the answers are in place, or the first requests would miss them.
  const open = ref(false)
  const { backOffice } = await show(() => open.value && [1, 2, 3].map(() => h(ZvStoreQualityResult, { data: {} })))
  // One answer for each of the three reports, handed out in the order of the requests: no profile,
  // a failure, a name. Only the last may add a sentence, and the failure must not keep its report
  // from showing.
  const profiles = [{ code: 200, data: null }, { code: 500, msg: '系统繁忙' }, { code: 200, data: { storeName: '华强手机店' } }]
  backOffice.answer('GET', '/erp/store/getList', () => profiles.shift()!)
  open.value = true
  await expect.element(screen.getByText('系统繁忙')).toBeVisible()
  await expect.poll(reports).toEqual(['质检报告IMEI：-', '质检报告IMEI：-', '质检报告本质检报告由华强手机店出具IMEI：-'])
})

test('a tap anywhere folds the check results, and a new list begins anew', async () => {
  const list = ref<CheckResult[] | null>([{ name: '屏幕', status: 'N', msg: '<i>划痕</i>' }])
  await show(() => h(ZvFoldList, { list: list.value, open: true, title: '异常项' }))
  const head = screen.getByRole('button', { name: /^异常项/ })
  await expect.element(head).toHaveTextContent('异常项1项')
  // The tap lands on the message, not on the heading. Finding the tags as text also shows that
  // they were not rendered as HTML.
  await screen.getByText('<i>划痕</i>').click()
  await expect.element(screen.getByText('屏幕')).not.toBeInTheDocument()
  await head.click()
  await expect.element(screen.getByText('屏幕')).toBeVisible()

  // The list is folded first, so that 无 can only become visible if the new list opens again by
  // itself.
  await head.click()
  list.value = null
  await nextTick()
  await expect.element(head).toHaveTextContent('异常项0项')
  await expect.element(screen.getByText('无', { exact: true })).toBeVisible()
})
