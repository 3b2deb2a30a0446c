/*
 * Covers the writing of a quality report from its single rules up to whole journeys. Plain
 * functions are checked first: choosing results, laying photos into slots, and bringing a saved
 * report in line with its machine. The photo component then runs alone with uploads the test
 * settles by hand. After that, whole screens are driven against the back office, with answers
 * delayed, refused or changed midway, and the requests and rows are compared with what the user
 * saw and typed.
 */
import type { KnownReport } from '@/features/quality/report-form'
import type { CheckItem, PhotoSlot, QualityTemplate, ReportAnswer } from '@/records/quality'
import type { Id } from '@/records/reply'
import { expect, test, vi } from 'vitest'
import { page, userEvent } from 'vitest/browser'
import { defineComponent, h, reactive } from 'vue'
import { refuse } from '#back-office/reply'
import { choose, defaultAnswers } from '@/features/quality/answers'
import { fillSlots, placePhotos } from '@/features/quality/photo-slots'
import PhotoSlots from '@/features/quality/PhotoSlots.vue'
import { reportInStock } from '@/features/quality/report-form'
import { Reported } from '@/framework'
import { back, open, topScreen, userBack } from '@/framework/stack'
import { standIn } from '@/platform/stand-in'
import { giveFiles } from './files'
import { launch, launchScreens, screen, told } from './launch'
import samples from './samples/quality-writing'

const button = (name: string) => screen.getByRole('button', { name, exact: true })

/** A result of an item: the row under the item's name. */
async function answer(item: string, result: string) {
  // Result names such as 碎裂 may occur under several items, so the button is looked for inside the
  // parent of the item's heading. The heading must be there first, because `element()` throws when
  // it finds nothing.
  const name = screen.getByRole('heading', { name: item, exact: true })
  await expect.element(name).toBeVisible()
  await page.elementLocator(name.element().parentElement!).getByRole('button', { name: result, exact: true }).click()
}

/** The phone's own dialog gives these files next. */
async function pick(slot: string, ...files: File[]) {
  // Must come before the taps, as the files have to be ready when the dialog is opened.
  giveFiles(...files)
  await screen.getByLabelText(`添加${slot}`, { exact: true }).click()
  await screen.getByText('相册选照片').click()
}
/**
 * The name has no extension, so the kind of file can be told from its type alone.
 */
const photo = (content: string, type = 'image/jpeg') => new File([content], 'picked', { type })

const option = (name: string, status: Id, defaultSelect: Id = 1) => ({ name, status, defaultSelect, id: name, qualityId: name })
/**
 * `normal` serves as both status and defaultSelect of 完好, once as the number 0 and once as the
 * text "0". The two others have 1 in both places and aren't chosen at the start.
 */
const itemOf = (multiSelect: boolean, normal: Id): CheckItem => ({ name: '屏幕', qualityId: 1, multiSelect, subList: [option('完好', normal, normal), option('划痕', 1), option('碎裂', 1)] })

// Each row starts with 完好 chosen. With one result allowed, the latest tap wins, and tapping it
// again keeps it. With several, a tap adds or removes a fault, the last one can't be removed, and
// 完好 and the faults drive each other out.
test.each<[multi: boolean, taps: string, left: string, normal?: Id]>([
  [false, '划痕 碎裂', '碎裂'],
  [false, '划痕 划痕', '划痕'],
  [true, '划痕', '划痕'],
  [true, '划痕 碎裂', '划痕 碎裂'],
  [true, '划痕 碎裂 划痕', '碎裂'],
  [true, '划痕 划痕', '划痕'],
  [true, '划痕 碎裂 完好', '完好'],
  [true, '划痕 碎裂 完好', '完好', '0'],
])('several results: %s, after taps on %s stays %s', (multi, taps, left, normal = 0) => {
  const item = itemOf(multi, normal)
  // 边框 has no result chosen by default and 功能 has no items at all. Neither may turn up among the
  // default answers, so the report begins with 屏幕 alone.
  const category = { name: '外观', qualityId: 2, ids: [], subList: [item, { ...item, name: '边框', subList: [option('磕碰', 1)] }] }
  const report = defaultAnswers({ checkContentVOList: [category, { ...category, name: '功能', subList: [] }] } as Partial<QualityTemplate> as QualityTemplate)
  expect(report).toEqual([{ name: '外观', subList: [{ name: '屏幕', subList: [{ name: '完好', status: normal }] }] }])

  taps.split(' ').forEach(tap => choose(report, category, item, item.subList.find(({ name }) => name === tap)!))
  // The lists must be of equal length to match, so a result left over from an earlier tap would
  // fail here.
  expect(report[0].subList[0]).toMatchObject({ pic: '', subList: left.split(' ').map((name): Partial<ReportAnswer> => ({ name })) })
})

const slots = (count: number) => Array.from({ length: count }, (_, at) => ({ title: `第${at + 1}面`, viewType: at + 1, photosType: 0 }) as PhotoSlot)

// Each letter is the photo in that slot and "-" a free one. Photos with a view are laid first: in
// the first row b takes slot 1, then a and c fill 2 and 3. In the second, a and b both want slot
// 2: `fillSlots` drops b and the unknown view 9, while `placePhotos` moves them to 1 and 3. A
// fifth photo has no slot and is left out.
test.each<[what: string, photos: [imgUrl: string, viewType?: number | string][], filled: string, ofMachine?: string]>([
  ['without a view fill the free slots', [['a'], ['b', 1], ['c']], 'bac-'],
  ['of the same or an unknown view have a slot in the machine\'s first report alone', [['a', 2], ['b', 2], ['c', 9]], '-a--', 'bac-'],
  ['keep the place of an empty one', [['a'], [''], ['c']], 'a-c-'],
  ['know their view as text, too', [['a', '3']], '--a-'],
  ['may be too many', [['a'], ['b'], ['c'], ['d'], ['e']], 'abcd'],
])('photos %s', (_, photos, filled, ofMachine = filled) => {
  const lay = (how: typeof fillSlots) => how(slots(4), photos.map(([imgUrl, viewType]) => ({ imgUrl, viewType })))
    .map(({ imgUrl, status }) => status === 'success' ? imgUrl : '-')
    .join('')
  expect([lay(fillSlots), lay(placePhotos)]).toEqual([filled, ofMachine])
})

// The last column lists just the fields that change. Empty values of the machine leave the report
// as it is, and its goodsLevel is not taken over. A new model without a brand clears the saved
// brand, and a typed one without a productId clears both ids, so no id is left pointing at the
// former model.
test.each<[what: string, machine: KnownReport, report: KnownReport]>([
  ['says no more', { productName: '', memory: null, goodsLevel: '99新' }, {}],
  ['was corrected', { productId: 15, productName: 'iPhone 14', memory: '512G', imei: '3567' }, { productId: 15, productName: 'iPhone 14', memory: '512G', pjtMemory: '', imei: '3567', brandId: '', brandName: '' }],
  ['has a typed model now', { brandName: '苹果', productName: '苹果14国行' }, { brandId: '', brandName: '苹果', productId: '', productName: '苹果14国行' }],
])('a saved report follows a machine that %s', (_, machine, report) => {
  const saved = { brandId: 1, brandName: '苹果', productId: 14, productName: 'iPhone 13', memory: '128G', pjtMemory: '128G', imei: '3500', goodsLevel: '95新', batteryHealth: '90' }
  expect(reportInStock(machine, saved)).toEqual({ ...saved, ...report })
})

/** A picture that tells its name in its address. */
const address = (name: string) => `data:image/svg+xml,<svg xmlns="http://www.w3.org/2000/svg" width="9" height="9" id="${name}"/>`

test('picked photos fill the free slots from the tapped one, and each upload finds its own', async () => {
  const form = reactive(fillSlots(slots(4), [{ imgUrl: address('old'), viewType: 2 }]))
  // Every upload that has begun puts its resolver here under the content of its file. The size
  // therefore counts the uploads begun so far, and the test decides when and how each one ends.
  const uploads = new Map<string, (url?: string) => void>()
  const upload = async ({ filePath }: { filePath: string }) => {
    const content = await (await fetch(filePath)).text()
    const url = await new Promise<string | undefined>(resolve => uploads.set(content, resolve))
    // Settling without an address stands for a failed upload.
    if (!url)
      throw new Reported('Lost')
    return { code: 200, data: { url } }
  }
  await launchScreens({ '/pages/common/login/index': defineComponent(() => () => h(PhotoSlots, { slots: form, upload })) })
  // One word for each slot: the picture's name once it is there, else its status, or "-" when it
  // is free.
  const states = () => form.map(({ imgUrl, status }) => status === 'success' ? /id="(.+)"/.exec(imgUrl!)![1] : status ?? '-').join(' ')

  // One unfit file spoils the whole selection: the good photo picked with it isn't taken either.
  for (const [file, message] of [[photo('x', 'image/gif'), '格式仅支持jpg、jpeg、png、bmp'], [photo('x'.repeat(10_000_000)), '图片大小不得超出']] as const) {
    await pick('第1面', photo('1'), file)
    await told(message)
    expect(states()).toBe('- old - -')
  }

  // Starts at the tapped slot and wraps around: 1 goes to slot 3, 2 to slot 4 and 3 to slot 1.
  // Slot 2 is taken, so the fourth photo finds no room.
  await pick('第3面', photo('1'), photo('2'), photo('3'), photo('4'))
  await expect.poll(states).toBe('uploading old uploading uploading')
  // Three slots are waiting, but one upload has begun: they go out one at a time.
  await expect.poll(() => uploads.size).toBe(1)

  // Dragged to the first place, the old photo pushes the one under way aside.
  const [from, to] = [screen.getByAltText('照片').element(), screen.getByText('第1面').element()].map(element => element.getBoundingClientRect())
  const pointer = (type: string, x: number) => screen.getByAltText('照片').element().dispatchEvent(new PointerEvent(type, { bubbles: true, isPrimary: true, pointerId: 1, pointerType: 'mouse', clientX: x, clientY: from.y + 9 }))
  // The browser throws when asked to capture a pointer that isn't really down, as with these
  // made-up events.
  vi.spyOn(Element.prototype, 'setPointerCapture').mockImplementation(() => {})
  pointer('pointerdown', from.x + 9)
  pointer('pointermove', to.x + 9)
  pointer('pointerup', to.x + 9)
  // The old photo now has slot 1, and photo 3, which was waiting there, has moved on to slot 2.
  await expect.poll(states).toBe('old uploading uploading uploading')

  uploads.get('1')!(address('one'))
  await expect.poll(() => uploads.size).toBe(2)
  // This one fails, and the queue must still go on to the third.
  uploads.get('2')!()
  await expect.poll(() => uploads.size).toBe(3)
  uploads.get('3')!(address('three'))
  // Photo 3 arrives in slot 2, where the drag has put it, and not in slot 1, where it was picked.
  // An upload tied to a slot's number would overwrite the old photo.
  await expect.poll(states).toBe('old three one error')
  // Dragging moves the photos and leaves the titles in their places.
  expect(form.map(({ title }) => title)).toEqual(['第1面', '第2面', '第3面', '第4面'])
  await expect.element(screen.getByText('上传失败')).toBeVisible()
  await screen.getByLabelText('删除').first().click()
  // A deleted photo leaves a gap; the others don't move up.
  expect(states()).toBe('old - one error')
})

/**
 * The text of the last article in the document without white space, or an empty text while there
 * is none, so that it can be polled.
 */
const heading = () => Array.from(document.querySelectorAll('article')).at(-1)?.textContent.replace(/\s/g, '') ?? ''

test('a store inspects by a template of its own while it books a machine in, and goes on with the report afterwards', async () => {
  const { backOffice } = await launch({ as: 'administrator', open: '/pages-store/my/quality/custom-model/index' })
  await screen.getByText('复制').first().click()
  // The underscore marks the copy, whose name is the original's with a number added.
  await screen.getByText(/^手机标准质检模版_/).click()
  await screen.getByText('+继续添加').click()
  await screen.getByPlaceholder('示例：外观成色').fill('使用痕迹')
  await screen.getByPlaceholder('示例：屏幕显示').fill('气味')
  await screen.getByText('+添加', { exact: true }).click()
  await screen.getByPlaceholder('示例：屏幕内爆').fill('烟味')
  await button('保存').click()
  await expect.element(screen.getByText('使用痕迹')).toBeVisible()
  back()
  await screen.getByText('使用', { exact: true }).last().click()
  await expect.element(screen.getByRole('article').last().getByText('使用中')).toBeVisible()

  const model = { category: 1, categoryStr: '手机', brand: 1, brandStr: '苹果', model: 14, modelStr: 'iPhone 13 Pro' }
  await open('/pages-store/start/confirm/index', { machineType: 'old', ...model })
  // The slot has no title on this screen, so the label is just 添加.
  await pick('', photo('1'), photo('2'))
  // Both uploads have to be finished before the report is opened, which is expected to show these
  // two photos.
  await expect.poll(() => screen.getByText('上传成功').elements().length).toBe(2)
  await screen.getByRole('button', { name: /质检报告/ }).click()

  // The battery's health isn't known, so nobody has answered for it.
  await expect.element(button('完成')).toBeVisible()
  expect(screen.getByLabelText('删除').elements()).toHaveLength(2)
  await expect.element(screen.getByText('99新')).toBeVisible()
  await button('完成').click()
  await told('请选择电池健康度')
  await answer('电池健康度', '95%-99%')
  await answer('气味', '烟味')
  // 烟味 is the one fault so far; the engraving below makes it two.
  await expect.element(screen.getByText('1处异常')).toBeVisible()
  await answer('刻字', '有刻字')
  await screen.getByPlaceholder('请输入').fill('小王')
  await expect.element(screen.getByText(/刻字小王/)).toBeVisible()
  await button('完成').click()

  await screen.getByLabelText('入库成本').fill('3000')
  await screen.getByRole('button', { name: '确认入库' }).first().click()
  await told('入库成功')
  // The machine just booked in is the last row, and its id also finds the report.
  const { machineId } = backOffice.store.machines.rows.at(-1)!
  await expect.poll(() => topScreen()!.route).toBe('/pages/library/index/index')

  await open('/pages-store/library/edit-entry-lib/index', { machineId })
  await button('查看').click()
  await expect.poll(heading).toMatch(/异常检测项·2刻字小王气味烟味/)
  // Looked up anew on each call, so that the check after saving sees the row as it is stored then.
  const report = () => backOffice.store.reports.get(machineId)
  // Whoever corrects it promises no more than it did.
  Object.assign(report(), { warranty: null, warrantyContent: '进水不保' })
  await button('编辑').click()
  await expect.element(screen.getByPlaceholder('请输入')).toHaveValue('小王')
  expect(screen.getByLabelText('删除').elements()).toHaveLength(2)
  await answer('刻字', '无刻字')
  // The screen waits for the answer.
  userBack('system')
  await button('保存').click()
  await told('保存成功')
  await expect.poll(heading).toMatch(/异常检测项·1气味烟味/)
  // The missing warranty is sent as an empty text and its wording is kept: no default promise has
  // slipped in through the editing.
  expect(report()).toMatchObject({ warranty: '', warrantyContent: '进水不保' })

  await button('删除').click()
  await button('确认').click()
  await expect.element(screen.getByText('填写报告')).toBeVisible()
})

test('another template brings its own answers, and the simple mode asks less', async () => {
  const [{ route, query }] = samples
  await launch({ as: 'administrator', open: route, query })
  await expect.element(screen.getByText(/全部检测项·61/)).toBeVisible()
  await button('简易模式').click()
  await expect.element(screen.getByRole('heading', { name: '卡托' })).not.toBeInTheDocument()
  // An answer under the first template, given so that the switch has something to discard.
  await answer('屏幕外观', '碎裂')
  await screen.getByText('质检报告模板').click()
  await screen.getByText('快速收机').click()
  await expect.element(screen.getByText(/全部检测项·7/)).toBeVisible()
  await expect.element(button('简易模式')).not.toBeInTheDocument()
  // The new template has a result of the same name, which must not take over the earlier choice.
  await expect.element(button('碎裂').first()).toHaveAttribute('aria-pressed', 'false')
})

test('only the newest answers are graded, and a lost reply to older ones holds up nobody', async () => {
  const [{ route, query }] = samples
  const { backOffice } = await launch({ as: 'administrator' })
  await open(route, query as never)
  await expect.element(screen.getByText('95新')).toBeVisible()
  const lookup = ['POST', '/erp/checkTemplate/selectFinenessByIds'] as const
  // Does nothing until the delayed request has arrived and replaced it.
  let answerLate = () => {}
  // Holds the grade for the first change back until `answerLate` is called. It reads 功能正常, which
  // no longer fits once there are faults.
  backOffice.answer(...lookup, () => new Promise(resolve => answerLate = () => resolve({ code: 200, data: { fineness: 1, prefix: '99新', suffix: '功能正常', errorMsg: '' } })))
  await answer('屏幕外观', '碎裂')
  await button('完成').click()
  // While a grade is under way, the report can't be finished, or it would be saved with the former
  // one.
  await told('正在获取成色，请稍候')
  // Applies to requests from here on; the one held back is still open.
  backOffice.answer(...lookup, usual => usual())
  await answer('边框', '变形')
  await expect.element(screen.getByText('2处异常')).toBeVisible()
  // The older grade comes in after the newer one. It must be ignored, which the saved suffix 2处异常
  // proves.
  answerLate()
  await button('完成').click()
  await told('保存成功')
  expect(backOffice.requests.findLast(({ path }) => path.endsWith('saveOrderReport'))!.body.finenessSuffix).toBe('2处异常')
})

test('nothing is saved over what has not loaded', async () => {
  const { backOffice } = await launch({ as: 'administrator' })
  const below = topScreen()!.route
  const [{ route }] = samples
  backOffice.answer('GET', '/erp/orderCheck/getOrderCheckDetail', { code: 500, msg: '系统繁忙' })
  await open(route, { machineId: 2, edit: true })
  await told('模版内容获取失败')
  // Without the saved report the form offers no way to finish, so blank answers can't replace what
  // is stored.
  await expect.element(button('完成')).not.toBeInTheDocument()
  await userBack('system')
  await expect.poll(() => topScreen()!.route).toBe(below)

  // A successful answer without a template is no failure to load: the user gets a message of its
  // own, and confirming it closes the screen.
  backOffice.answer('GET', '/erp/checkTemplate/getDefaultTemplateById', { code: 200, data: null })
  await open(route, samples[0].query as never)
  await expect.element(screen.getByText('该类目暂无质检报告模版')).toBeVisible()
  await expect.element(screen.getByText('加载失败')).not.toBeInTheDocument()
  await button('我知道了').click()
  await expect.poll(() => topScreen()!.route).toBe(below)
})

test('a company publishes a machine with its report', async () => {
  const { backOffice } = await launch({ as: 'company', open: '/pages-company/library/index/index' })
  const machine = backOffice.company.machines.find({ imeiNoFirst: '356789104522702' })!
  // The sample machine comes without a report this way, so the test begins with writing one.
  backOffice.company.reports.remove(machine.orderId)
  // A locator searches again at every use, so it still finds the row after the journey through
  // other screens.
  const row = screen.getByRole('article').filter({ hasText: machine.imeiNoFirst })
  await expect.element(row.getByText('暂未发布到任何平台售卖')).toBeVisible()
  await row.getByRole('heading').click()
  await expect.element(button('日志')).toBeVisible()
  await button('质检报告').last().click()
  await button('保存并发布').click()
  await told('请选择发布平台')
  await screen.getByRole('switch', { name: 'Zelvo塘' }).click()
  await expect.element(screen.getByText('暂未开通“Zelvo塘”店铺')).toBeVisible()
  await button('取消').click()
  const miniShop = screen.getByRole('switch', { name: '小店' })
  // `answer` returns a function that takes the replacement back, used below as `heal` and `allow`.
  const heal = backOffice.answer('POST', '/system/sysTenantPurview/updateOrInsertPurview', { code: 500, msg: '稍后再试' })
  await miniShop.click()
  await told('稍后再试')
  // The setting wasn't stored, so the switch must fall back instead of showing a platform as
  // chosen.
  await expect.element(miniShop).not.toBeChecked()
  heal()
  await miniShop.click()
  await expect.poll(() => backOffice.company.publishSettings.rows[0]).toMatchObject({ releaseSmallStore: 1, releaseZvt: 0 })
  // Until the answer is there, a back waits.
  await expect.poll(() => topScreen()!.held).toBe(0)
  // Closes the choice of platforms and leaves the report, whose button is tapped next.
  await userBack('system')

  await button('保存并发布').click()
  await told('请上传至少一张实拍图')
  // Fetched as a picture's own bytes, since this photo is shown and goes into the album later on.
  const pixel = await fetch('data:image/png;base64,iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNk+M9QDwADhgGAWjR9awAAAABJRU5ErkJggg==')
  await pick('屏幕正面', new File([await pixel.blob()], 'picked', { type: 'image/png' }))
  await expect.element(screen.getByLabelText('删除')).toBeVisible()
  // Who may not ask for the machine once more publishes it all the same.
  const allow = backOffice.answer('GET', `/erp/purchase/selectStockDetail/${machine.orderId}`, () => refuse('', 5002))
  await button('保存并发布').click()
  // Two points in a row make no number, and the dialog stays open for another try.
  await screen.getByPlaceholder('0.00').first().fill('1..2')
  await button('确认发布').click()
  await told('请输入正确的零售价')
  await screen.getByPlaceholder('0.00').first().fill('4321')
  await button('确认发布').click()
  await told('发布成功')
  allow()

  await expect.element(screen.getByText(/零售价:￥4,321/)).toBeVisible()
  await button('查看').click()
  await button('保存到相册').click()
  await told('图片保存成功')
  // The report has a single photo, so one picture leaves for the album.
  expect(standIn.departures).toHaveLength(1)
  await button('删除').click()
  await button('确认').click()
  await expect.element(button('质检报告')).toBeVisible()
  back()
  // Deleting the report doesn't withdraw the machine, which is still listed as published.
  await expect.poll(() => row.element().textContent).toMatch(/已发布平台：.*小店/s)
  await row.getByText('改价').click()
  await expect.element(screen.getByPlaceholder('0.00').last()).toHaveValue('4321')
})

// Rows give the permissions, then what is sent on saving and on publishing. A writer without
// retailPrice sends null for it, and the stored retail price must survive that.
test.each([
  [['peerPrice', 'retailPrice', 'totalCost'], { wholesaleAmount: 2500, retailAmount: 2800, purchaseAmount: 2100 }, { wholesalePrice: '2599.5', retailAmount: '2900' }],
  [['peerPrice'], { wholesaleAmount: 2500, retailAmount: null, purchaseAmount: 2100 }, { wholesalePrice: '2599.5', retailAmount: null }],
])('a report goes with the prices of its machine, as far as its writer knows them: %s', async (userDataPermissions, saved, published) => {
  const { backOffice } = await launch({
    as: 'company',
    // Both platforms are switched on beforehand, so publishing isn't held up by the choice of one.
    before({ company }) {
      company.accounts.update('demo', { userDataPermissions })
      company.publishSettings.insert({ releaseSmallStore: 1, releaseZvt: 1, tenantId: 1 } as never)
    },
  })
  // `Object.assign` returns the stored row itself, so each later change to `machine` is a change
  // in the back office.
  const machine = Object.assign(backOffice.company.machines.get(9001), { wholesaleAmount: 2500, retailAmount: 2800, purchaseAmount: 2000 })
  const sent = () => backOffice.requests.findLast(({ path }) => path.endsWith('saveOrderReport'))?.body
  const write = async () => {
    await open('/pages-company/publicPage/addQuality', { oid: 9001, machObj: machine, edit: true })
    await expect.element(screen.getByText(/全部检测项/)).toBeVisible()
  }
  await write()
  // A colleague's, meanwhile; so below.
  machine.purchaseAmount = 2100
  await button('仅保存').click()
  await told('保存成功')
  // The cost sent is 2100 from the back office, not the 2000 it had when the screen was opened. A
  // stale copy would undo the colleague's change.
  expect(sent()).toMatchObject({ ...saved, saveOrRelease: 0 })

  // The former writing screen has to be gone before the next one is opened on the same route.
  await expect.poll(() => topScreen()!.route).not.toContain('addQuality')
  await write()
  machine.wholesaleAmount = 2550
  await button('保存并发布').click()
  const wholesale = screen.getByPlaceholder('0.00').last()
  // The dialog offers the price as it is now, 2550, and not the 2500 of when the report was
  // opened.
  await expect.element(wholesale).toHaveValue('2550')
  // Changed while the dialog is already open: publishing must send 2900 or null, never the former
  // 2800.
  machine.retailAmount = 2900
  await wholesale.fill('')
  // Typed key by key into the field just cleared, so that Enter is pressed there too; publishing
  // still takes the button.
  await userEvent.keyboard('2599.5{Enter}')
  await button('确认发布').click()
  await told('发布成功')
  expect(sent()).toMatchObject({ ...published, saveOrRelease: 1 })
  // The typed price is stored as a number, and the colleague's 2900 stands in both cases.
  expect(machine).toMatchObject({ wholesaleAmount: 2599.5, retailAmount: 2900 })
})
