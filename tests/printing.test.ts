import type { LabelDrawing, LabelObject } from '@/records/printing'
import { expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { createBackOffice } from '#back-office/index'
import { fill } from '#back-office/labels/fields'
import { pictureOf } from '#back-office/labels/label-picture'
import { labelObject } from '#back-office/labels/objects'
import { refuse } from '#back-office/reply'
import { labelSteps } from '@/features/printing/label-steps'
import { printAll } from '@/features/printing/printing'
import { usePrinter } from '@/features/printing/usePrinter'
import { userBack } from '@/framework/stack'
import { standIn } from '@/platform/stand-in'
import { RequestFailure } from '@/service/failure'
import { svgAddress } from '@/utils/common/addresses'
import { drawPicture, loadPicture } from '@/utils/common/drawing'
import { accounts, launch, launchScreens, screen } from './launch'
import { connected, scan } from './printer'

const label = (...objects: LabelObject[]) => ({ width: 50, height: 30, templateData: { objects } }) as LabelDrawing
const text = (text: string) => label(labelObject('textbox', { width: 300, height: 30, text }))

test('a label is drawn, made the default and printed for a stocked machine, and a scanner reads its IMEI', async () => {
  const { backOffice } = await launch({ as: 'administrator', open: '/pages/library/index/index' })
  const printer = await connected({ open: false })
  const machine = screen.getByRole('article').first()
  await machine.getByText('打印').click()
  await expect.element(screen.getByText(/打印需设置默认打印机并连接/)).toBeVisible()
  await screen.getByText('去连接').click()

  await screen.getByText('K4T-预览').click()
  await expect.element(screen.getByText('已连接')).toBeVisible()
  await screen.getByText('机器模板').click()
  await screen.getByText('新建模板').click()
  await screen.getByPlaceholder('请输入模板名称').fill('串号')
  await screen.getByText('50*20mm').click()
  await screen.getByText('确认', { exact: true }).click()

  const designer = page.frameLocator(screen.getByTitle('自定义打印'))
  await designer.getByRole('navigation').getByText('条码').click()
  await designer.getByLabelText('内容').selectOptions('IMEI')
  // What could not be saved is still there to be saved again.
  const accept = backOffice.answer('POST', '/erp/print/insertOrUpdate', { code: 500, msg: '系统繁忙' })
  await designer.getByText('保存').click()
  await expect.element(screen.getByText('系统繁忙')).toBeVisible()
  accept()
  await designer.getByText('保存').click()
  await expect.element(screen.getByText('模板添加成功')).toBeVisible()
  expect(backOffice.store.printTemplates.rows.at(-1)).toMatchObject({ templateName: '串号', printType: 1, labelId: '1', width: 50, height: 20 })

  userBack('system')
  await screen.getByText('机器模板').click()
  await screen.getByRole('article').filter({ hasText: '串号' }).getByText('设为默认').click()
  await expect.element(screen.getByRole('button', { name: /机器模板.*串号/ })).toBeVisible()

  userBack('system')
  await machine.getByText('打印').click()
  await expect.element(screen.getByText('打印成功')).toBeVisible()
  expect(await scan(printer.labels[0]!.picture)).toBe('356789104512345')
})

test.each<[what: string, object: LabelObject, printed: object]>([
  ['a scaled barcode on its side', labelObject('barcode', { left: 100, top: 50, width: 160, height: 40, scaleX: 1.5, angle: 90 }), { x: 0, y: 13.7635, width: 30.0296, height: 5.0049 }],
  ['a text upside down', labelObject('textbox', { left: 220, top: 60, width: 200, height: 30, angle: 180, fontSize: 22 }), { x: 2.5025, y: 3.7537, width: 25.0246, height: 3.7537, fontHeight: 2.7527 }],
  ['a scaled text on its side', labelObject('textbox', { left: 220, top: 60, width: 200, height: 30, angle: 90, scaleX: 2, fontWeight: 'bold', fontStyle: 'italic' }), { x: 23.7734, y: 7.5074, width: 3.7537, height: 25.0246, fontStyle: 3 }],
  ['a text aslant', labelObject('textbox', { left: 220, top: 60, width: 200, height: 30, angle: 45 }), { x: 0, y: 0, width: 0, height: 0 }],
  ['a line', labelObject('line', { left: 203, top: 0, width: 203, scaleX: 0.5 }), { x1: 25.4, y1: 0, x2: 38.1, y2: 0 }],
])('%s lies where the designer shows it', (_, object, printed) => {
  expect(labelSteps(label(object)).at(-1)![1]).toMatchObject(Object.fromEntries(Object.entries(printed).map(([name, value]) => [name, expect.closeTo(value, 3)])))
})

test('codes and texts can be read however they are turned', async () => {
  await launchScreens({ '/pages/common/login/index': () => null })
  const printer = await connected()
  const { startDraw } = usePrinter()
  for (const [angle, left, top] of [[0, 40, 20], [90, 200, 10], [180, 360, 200], [270, 100, 235]] as const)
    await startDraw(label(labelObject('qrcode', { left, top, angle, width: 150, height: 150, custom_content: `正${angle}` })))
  expect(await Promise.all(printer.labels.map(({ picture }) => scan(picture)))).toEqual(['正270', '正180', '正90', '正0'])
})

test('a long model name stays above the line below it', async () => {
  const { data } = createBackOffice().store.printTemplates.get(1)
  async function below(productName: string) {
    const picture = await loadPicture(svgAddress(pictureOf(fill(data, { productName, memory: '256G' }))))
    return drawPicture(picture.width, picture.height, canvas => canvas.drawImage(picture, 0, -57))
  }
  expect(await below('OPPO Find X5 Pro 天玑版 5G全网通 探索限定套装')).toBe(await below('iPhone 13'))
})

test.each([
  ['android', { bluetooth: false }, '手机系统蓝牙未开启，请开启', []],
  ['android', { position: null }, '未授权蓝牙权限，请授权后重新搜索', ['k4t-1', 'K4T 2']],
  ['android', {}, undefined, ['k4t-1', 'K4T 2']],
  ['ios', { bluetooth: false, position: null }, undefined, ['k4t-1', 'K4T 2', 'Label']],
] as const)('a search on %s with %o', async (system, settings, told, names) => {
  await launchScreens({ '/pages/common/login/index': () => null })
  const found = [{ name: 'k4t-1' }, { name: 'K4T 2' }, { name: 'My K4T' }, { name: 'K4' }, { name: '' }, {}]
  Object.assign(standIn, settings, {
    system,
    labelPrinter: { call: async (operation: string) => ({ getPrinters: found, getPrinterName: 'Label', isPrinterOpened: true })[operation] },
  })
  const { searchPrinter, printerList } = usePrinter()
  expect(await searchPrinter()).toHaveLength(told ? 0 : names.length)
  expect(printerList.value.map(({ name }) => name)).toEqual(names)
  if (told)
    await expect.element(screen.getByText(told)).toBeVisible()
})

test('a printer that refuses, falls silent or vanishes fails its own label only, and says so', async () => {
  await launchScreens({ '/pages/common/login/index': () => null })
  const printer = await connected()
  const errors = vi.spyOn(console, 'error').mockImplementation(() => {})
  const { startDraw } = usePrinter()

  printer.behaviour = 'refuses'
  expect(await printAll(async () => [text('密码1234')])).toBe(false)
  await expect.element(screen.getByText('打印失败')).toBeVisible()

  for (const [reply, reason] of [[{ code: 500, msg: '请先设置默认模板', data: null }, '请先设置默认模板'], [undefined, '请检查网络连接']] as const) {
    expect(await printAll(() => Promise.reject(new RequestFailure(reply)))).toBe(false)
    await expect.element(screen.getByText(`打印失败：${reason}`)).toBeVisible()
  }

  printer.behaviour = 'prints'
  const twoTaps = [1, 2].map(() => printAll(async () => [label()]))
  expect(await Promise.all(twoTaps)).toEqual([true, false])

  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] })
  const usual = printer.call
  printer.call = async (operation, given) => operation === 'drawText' && given.text === '密码1234' ? new Promise(() => {}) : usual(operation, given)
  // Two screens print at once: the second label waits, and has only its own text.
  const silent = startDraw(text('密码1234')).catch(() => 'failed')
  const second = startDraw(label())
  await vi.advanceTimersByTimeAsync(10_000)
  vi.useRealTimers()
  expect(await silent).toBe('failed')
  expect(await second).toBe(true)
  await startDraw(label())
  const [alone, beside] = printer.labels
  expect(beside!.picture).toBe(alone!.picture)

  printer.behaviour = 'vanishes'
  expect(await printAll(async () => [label()])).toBe(false)
  expect(await printAll(async () => [label()])).toBe(false)
  await expect.element(screen.getByText(/保持打印机与蓝牙处于开启状态/)).toBeVisible()
  expect(JSON.stringify(errors.mock.calls)).not.toContain('密码')
})

test('who stops a run of labels gets the one under way and no more', async () => {
  await launchScreens({ '/pages/common/login/index': () => null })
  const printer = await connected()
  const usual = printer.call
  let go = () => {}
  printer.call = async (operation, given) => {
    if (operation === 'commitJob' && printer.labels.length === 1)
      await new Promise<void>(resolve => go = resolve)
    return usual(operation, given)
  }
  const run = printAll(async () => [label(), label(), label()], { done: '打印完成', total: 3 })
  await expect.element(screen.getByText('正在打印 2/3')).toBeVisible()
  await screen.getByText('取消').click()
  go()
  expect(await run).toBe(true)
  await expect.element(screen.getByText('打印完成')).toBeVisible()
  expect(printer.labels).toHaveLength(2)
})

test('own templates can be renamed, edited and deleted, and there are at most three', async () => {
  const { backOffice } = await launch({
    as: 'administrator',
    open: '/pages-store/printer/template/index',
    before: ({ store }) => store.printTemplates.insert({ ...store.printTemplates.get(1), printTemplateId: 9, templateName: '我的', isSystem: 0, isEnabled: false }),
  })
  const system = screen.getByRole('article').filter({ hasText: '机器标签' })
  await expect.element(system.getByRole('button')).toHaveTextContent('测试打印')
  const mine = screen.getByRole('article').filter({ hasText: '我的' })
  await mine.getByLabelText('修改名称').click()
  await screen.getByText('确定').click()
  await expect.element(screen.getByText('请输入模板名称')).toBeVisible()
  await screen.getByPlaceholder('请输入模板名称').fill('价签')
  await screen.getByText('确定').click()
  await expect.element(screen.getByText('价签')).toBeVisible()

  backOffice.store.printTemplates.insert({ ...backOffice.store.printTemplates.get(9), printTemplateId: 10, templateName: '二' })
  backOffice.store.printTemplates.insert({ ...backOffice.store.printTemplates.get(9), printTemplateId: 11, templateName: '三' })
  await screen.getByText('默认', { exact: true }).last().click()
  await expect.poll(() => screen.getByRole('article').all()).toHaveLength(4)
  await screen.getByText('新建模板').click()
  await expect.element(screen.getByText('最多可创建3个模板', { exact: true })).toBeVisible()

  await screen.getByText('删除').first().click()
  await screen.getByText('确认', { exact: true }).click()
  await expect.element(screen.getByText('删除成功')).toBeVisible()
  await expect.element(screen.getByText('价签')).not.toBeInTheDocument()
})

test.each([
  ['/pages-store/printer/template/index', []],
  ['/pages-store/printer/setting/index', ['机器模板']],
] as const)('templates that don\'t come to %s are not none: they can be asked for again, and no new one is made before', async (open, way) => {
  const { backOffice } = await launch({
    as: 'administrator',
    open,
    before: ({ answer, store }) => {
      answer('GET', '/erp/print/getTemplateList/1', () => refuse('系统繁忙'))
      for (const printTemplateId of [9, 10, 11])
        store.printTemplates.insert({ ...store.printTemplates.get(1), printTemplateId, isSystem: 0, isEnabled: false })
    },
  })
  for (const step of way)
    await screen.getByText(step).click()
  await expect.element(screen.getByText('加载失败，点击重试')).toBeVisible()
  const asked = () => backOffice.requests.filter(({ path }) => path.endsWith('/getTemplateList/1')).length
  const before = asked()
  await screen.getByText('新建模板').click()
  await expect.poll(asked).toBe(before + 1)
  await expect.element(screen.getByText('加载失败，点击重试')).toBeVisible()
  await expect.element(screen.getByText('新增模板')).not.toBeInTheDocument()

  backOffice.answer('GET', '/erp/print/getTemplateList/1', usual => usual())
  await screen.getByText('新建模板').click()
  await expect.element(screen.getByText('最多可创建3个模板', { exact: true })).toBeVisible()
  expect(screen.getByRole('article').elements()).toHaveLength(4)
})

test.each(['administrator', 'company'] as const)('the designer of %s is told who asks, and only it is heard', async (as) => {
  const { edition } = accounts[as]
  const logs = vi.spyOn(console, 'log')
  const { backOffice } = await launch({
    as,
    open: edition === 'store' ? '/pages-store/printer/webview/index' : '/pages-company/printer/webview/index',
    query: { templateName: '甲&乙', templateSize: '50,30', templateType: 2, templateId: 7, baseurl: 'https://elsewhere.example', ...edition === 'store' && { labelId: 1 } },
  })
  const token = JSON.parse(localStorage.getItem(`${edition}-token`)!)
  const frame = document.querySelector('iframe')!
  const { pathname, searchParams } = new URL(frame.src)
  expect(pathname).toBe('/print_config')
  expect(Object.fromEntries(searchParams)).toMatchObject({ templateName: '甲&乙', templateId: '7', authorization: `Bearer ${token}` })
  expect(searchParams.get('baseurl')).toBe(edition === 'store' ? null : '/web-api')

  // A template that didn't come can't be overwritten with nothing.
  await expect.element(page.frameLocator(screen.getByTitle('自定义打印')).getByText('加载失败')).toBeDisabled()

  const drawing = { ...text('密码1234'), templateId: 7, templateName: '甲&乙', templateType: '2', labelId: 1, dataURL: 'data:,' }
  const post = (from: object) => window.dispatchEvent(new MessageEvent('message', { data: [drawing], origin: location.origin, source: frame.contentWindow, ...from }))
  backOffice.answer('POST', '/erp/print/insertOrUpdate', { code: 200 })
  backOffice.requests.length = 0
  post({ origin: 'https://elsewhere.example' })
  post({ source: window })
  expect(backOffice.requests).toEqual([])

  post({})
  await expect.poll(() => backOffice.requests).toHaveLength(1)
  const { body } = backOffice.requests[0]!
  expect(body).toMatchObject({ printTemplateId: 7, templateName: '甲&乙', printType: 2, width: 50, height: 30, thumbnail: 'data:,', data: drawing })
  expect('labelId' in body).toBe(edition === 'store')
  expect(JSON.stringify(logs.mock.calls)).not.toMatch(new RegExp(`密码|${token}`))
})

test('a template prints as it was drawn, as often as wanted', async () => {
  await launch({ as: 'company', open: '/pages-company/printer/print/index', query: { id: 2 } })
  const printer = await connected()
  await expect.element(screen.getByText('标签纸尺寸：50mm * 30mm')).toBeVisible()
  await screen.getByText('自定义', { exact: true }).click()
  await expect.element(screen.getByText('系统模板无法编辑')).toBeVisible()

  await screen.getByText('打印多张').click()
  await screen.getByRole('spinbutton').fill('3')
  await screen.getByText('确认', { exact: true }).click()
  await expect.element(screen.getByText('打印完成')).toBeVisible()
  expect(printer.labels).toHaveLength(3)

  printer.behaviour = 'refuses'
  await screen.getByRole('button', { name: '打印', exact: true }).click()
  await expect.element(screen.getByText('打印失败')).toBeVisible()
})
