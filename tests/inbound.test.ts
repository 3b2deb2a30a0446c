/*
 * Checks the form with which a shop takes a single machine into stock, from the choice of a model
 * to the saved record. openForm starts it with a query, and its before hook can replace answers
 * before the form asks for them. fill, switchOf and addMedia work the fields, confirm presses the
 * button, and newest and saves then tell what reached the back office. Besides the plain case the
 * tests cover the order of the rules, lost and late answers, leaving with unsaved input, and what
 * the form gets from and gives to other screens: model choice, supplier book, quality report and
 * bookkeeping.
 */
import type { Answer, BackOffice } from '#back-office/index'
import type { AttachedReport } from '@/records/quality'
import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { refuse } from '#back-office/reply'
import { open } from '@/framework'
import { back, living, topScreen, userBack } from '@/framework/stack'
import { giveFiles } from './files'
import { launch, screen, told } from './launch'

const route = '/pages-store/start/confirm/index'
const choice = '/pages-store/start/manual-entry/index'
/**
 * The choice of a model hands these keys over directly in the query, while a lookup comes under
 * params with other names for the same things.
 */
const model = { category: 1, categoryStr: '手机', brand: 1, brandStr: '苹果', model: 14, modelStr: 'iPhone 13 Pro' }

/** As a lookup tells them. */
const lookedUp = { categoryId: 1, categoryName: '手机', brandId: 1, brandName: '苹果', productId: 14, productName: 'iPhone 13 Pro' }

/**
 * Passing undefined as the query gives the default one, which is how a test reaches the second
 * parameter alone.
 */
const openForm = (query: object = { machineType: 'old', ...model }, before?: (backOffice: BackOffice) => void) =>
  launch({ as: 'administrator', open: route, query, before })

/**
 * Once the drawer is open it has a button of the same name. This one takes the form's; tests that
 * mean the drawer's ask for last().
 */
const confirm = () => screen.getByRole('button', { name: '确认入库' }).first().click()
/** What stands behind a label; the newest popup's, where there are several. */
async function fill(label: string, text: string) {
  const title = screen.getByText(label, { exact: true }).last()
  // element() on the next line doesn't wait, so the label must be there first.
  await expect.element(title).toBeVisible()
  await page.elementLocator(title.element().closest('.van-field')!.querySelector('input, textarea')!).fill(text)
}

const switchOf = (name: string) => screen.getByRole('switch', { name, exact: true })
const newest = ({ store }: BackOffice) => store.machines.rows.at(-1)!
/**
 * Counts the requests that save a machine, so a test can show that none was sent or just one.
 */
const saves = ({ requests }: BackOffice) => requests.filter(({ path }) => path.endsWith('MachineReceipt'))

const givePhone = (...types: string[]) => giveFiles(...types.map(type => new File(['content'], 'picked', { type })))

async function addMedia(source: string, ...types: string[]) {
  // The files must be ready before the picker is opened, because the choice is made at the moment
  // the app asks.
  givePhone(...types)
  await screen.getByLabelText('添加').click()
  await screen.getByText(source).click()
}

test('a machine goes into stock with its photo, its supplier and its prices', async () => {
  const { backOffice } = await openForm()
  await screen.getByText('256G').click()
  await screen.getByText('远峰蓝色').click()
  await screen.getByText('99新').click()
  // The second grade replaces the first, as a machine has one. Pressing 国行 twice below takes that
  // choice back, so no such property is saved.
  await screen.getByText('95新').click()
  await screen.getByText('国行').click()
  await screen.getByText('国行').click()
  await fill('电池健康', '92')
  await screen.getByText('选择门店').click()
  await screen.getByText('龙华分店').click()
  // What looks like no machine's number is for the user to correct.
  for (const [texts, imei] of [[['S/N O0I', '128G'], 'S/N O0I'], [['设备信息', 'IMEI2 35 800000 000001 7'], '358000000000017']] as const) {
    // In the first round nothing looks like a number, so the first text is entered as it is. In
    // the second, the digits after IMEI2 are taken and their gaps closed: 35 800000 000001 7
    // becomes 358000000000017.
    backOffice.answer('POST', '/erp/ocr/generalBasic', { code: 200, data: [...texts] })
    givePhone('image/png')
    await screen.getByLabelText('拍照识别IMEI').click()
    await expect.element(screen.getByPlaceholder('非必填（拨号页输入 *#06#）')).toHaveValue(imei)
  }
  await screen.getByText('90天').click()
  // Ten characters more than are kept: the saved record holds 150 of the 160.
  await fill('外部备注', '好'.repeat(160))
  await addMedia('相册选照片', 'image/png')
  // An upload that isn't finished stops the booking, so the test waits for it here.
  await expect.element(screen.getByText('上传成功')).toBeVisible()

  await screen.getByLabelText('入库成本').fill('3050.5')
  await screen.getByText('+ 更多入库信息').click()
  const drawer = screen.getByRole('dialog')
  await fill('其他成本', '20')
  await fill('零售价', '3699')
  await drawer.getByText('未结清').click()
  await drawer.getByText('进货渠道').click()
  await screen.getByText('华强北批发档口').click()
  // The bare element is clicked, since a locator waits before each click and two such clicks would
  // not fall so close together.
  const button = drawer.getByText('确认入库').element() as HTMLElement
  button.click()
  button.click()

  await told('入库成功')
  // A third press after the success, while the form is on its way out; it must not save again
  // either.
  button.click()
  await expect.poll(() => topScreen()!.route).toBe('/pages/library/index/index')
  // The stock, opened for the first time, shows where the machine is.
  await expect.element(screen.getByText('IMEI：358000000000017')).toBeVisible()
  await expect.element(screen.getByText('龙华分店')).toBeVisible()
  // The form has been taken off the stack, so no back can lead to it and save the same machine
  // twice.
  expect(living.some(screen => screen.route === route)).toBe(false)
  expect(saves(backOffice)).toHaveLength(1)
  expect(newest(backOffice)).toMatchObject({
    productId: '14',
    productName: 'iPhone 13 Pro',
    machineType: 1,
    memory: '256G',
    color: '远峰蓝色',
    fineness: '95新',
    buyChannel: '',
    machinePropertyList: [
      { propertyKey: 'memory', propertyValue: '256G' },
      { propertyKey: 'color', propertyValue: '远峰蓝色' },
      { propertyKey: 'fineness', propertyValue: '95新' },
      { propertyKey: 'batteryHealth', propertyValue: '92' },
    ],
    // The form came to light again with the usual branch on offer.
    shopName: '龙华分店',
    imeiNoFirst: '358000000000017',
    storeWarranty: '90天',
    machineDescribe: '好'.repeat(150),
    imageList: [{ type: 'image', status: 'success', url: expect.stringMatching(/^blob:/) }],
    purchaseAmount: 3050.5,
    otherCostsAmount: 20,
    retailAmount: 3699,
    paymentStatus: 1,
    channelName: '华强北批发档口',
    storeMallFlag: 1,
  })
})

test('what is wrong is told one after another, in the order of the rules', async () => {
  // The typed model is unknown to the catalogue, which the last rule needs. With branch 2 alone on
  // offer the form starts without a branch, which the third step needs.
  const { backOffice } = await openForm({ modelStr: '老年机 大字', category: 1 }, backOffice =>
    backOffice.answer('GET', '/system/shop/getUserShops', { code: 200, data: [{ id: 2, shopName: '龙华分店' }] }))
  await switchOf('Zelvo塘').click()
  await switchOf('Zelvo同售').click()
  // Selling through this channel makes both prices compulsory, so the switch must be on before the
  // rules are tried.
  await expect.element(switchOf('Zelvo同售')).toBeChecked()
  await fill('电池健康', '101')
  await fill('系统版本', '17.6.1.2')
  await fill('其他成本', '0')

  const cost = (amount: string) => screen.getByLabelText('入库成本').fill(amount)
  // Each step mends the fault of the step before, so the next rule in line is the first to fail.
  // The values sit at the limits: a cost of 1000000.01 is refused and 1000000 passes, and a
  // battery of 101 is refused and 100 passes.
  const steps: [mend: () => unknown, message: string, field: string][] = [
    [() => {}, '电池健康不能大于100', '电池健康'],
    [() => fill('电池健康', '100'), '版本号格式有误', '系统版本'],
    [() => fill('系统版本', '17.6.1'), '请选择门店', '选择门店'],
    [async () => {
      await screen.getByText('选择门店').click()
      await screen.getByText('龙华分店').click()
    }, '请输入正确的入库金额', '￥'],
    [() => cost('0'), '请输入正确的入库金额', '￥'],
    [() => cost('1000000.01'), '入库金额不能大于100万', '￥'],
    [() => cost('1000000'), '请输入正确的其他成本', '其他成本'],
    [() => fill('其他成本', '12.5'), '其他成本不能大于100万并且只能为整数', '其他成本'],
    [() => fill('其他成本', ''), '同售Zelvo，零售价必填', '零售价'],
    [() => fill('零售价', '0'), '请输入正确的零售金额', '零售价'],
    [() => fill('零售价', '99.5'), '零售金额不能大于100万并且只能为整数', '零售价'],
    [() => fill('零售价', '1000000'), '同售Zelvo，同行价必填', '同行价'],
    [() => fill('同行价', '0'), '请输入正确的同行金额', '同行价'],
    [() => fill('同行价', '1000001'), '同行金额不能大于100万并且只能为整数', '同行价'],
    [() => fill('同行价', '1'), '共享至“Zelvo塘”，型号需为系统内置型号，请重新选择', '型号'],
  ]
  const marked = () => Array.from(document.querySelectorAll('[data-marked]'), field => field.textContent)
  for (const [mend, message, field] of steps) {
    await mend()
    // Mending a field must take its mark away at once. Otherwise the check below could find the
    // mark of the previous step.
    await expect.poll(marked).toEqual([])
    await confirm()
    await told(message)
    expect(marked()).toEqual([expect.stringContaining(field)])
    // A ratio of 1 asks for the whole field to be in view, since the user has to see what to mend
    // without scrolling.
    await expect.element(document.querySelector<HTMLElement>('[data-marked]')).toBeInViewport({ ratio: 1 })
  }
  await screen.getByRole('button', { name: /质检报告/ }).click()
  await told('该型号未与Zelvo库匹配成功，请重新选择型号')
  // All the faults are found on the phone; not one request that could save anything was sent.
  expect(backOffice.requests.filter(({ method }) => method === 'POST')).toEqual([])
})

test('a new machine has no grade, and needs none for the marketplace', async () => {
  const { backOffice } = await openForm({ machineType: 'new', ...model })
  await expect.element(screen.getByText('系统版本')).toBeVisible()
  // These three describe a used machine. The test waits for 系统版本 first, so their absence isn't
  // just a form that hasn't been drawn yet.
  for (const label of ['成色', '保修时长', '电池健康'])
    await expect.element(screen.getByText(label)).not.toBeInTheDocument()

  await switchOf('Zelvo塘').click()
  await screen.getByLabelText('入库成本').fill('5000')
  await confirm()
  await told('入库成功')
  expect(newest(backOffice)).toMatchObject({ machineType: 2, fineness: '', guarantee: '', batteryHealth: '', machinePropertyList: [] })
  // The switch has to lead to a listing for this very machine, not only to a flag in its record.
  expect(backOffice.store.marketplaceListings.some({ machineId: newest(backOffice).machineId })).toBe(true)
})

// 远峰蓝 lacks the last character of an option and still finds it. 蓝色 is also part of 远峰蓝色 but
// chooses nothing; it is sent just as the lookup told it.
test.each([
  ['远峰蓝', '远峰蓝色', '远峰蓝色'],
  ['银色', '银色', '银色'],
  ['蓝色', undefined, '蓝色'],
])('of the looked-up colour %s, %s is chosen and %s sent', async (color, chosen, sent) => {
  const { backOffice } = await openForm({ params: { ...lookedUp, color, memory: '2T' } })
  await expect.element(screen.getByText('石墨色')).toBeVisible()
  // Reads the pressed chips of the whole form, so it also shows that 2T, which was looked up too,
  // presses none. The memory is sent nevertheless.
  expect(Array.from(topScreen()!.scroller!.querySelectorAll('[aria-pressed=true]'), chip => chip.textContent.trim())).toEqual(chosen ? [chosen] : [])
  await screen.getByLabelText('入库成本').fill('3000')
  await confirm()
  await told('入库成功')
  expect(newest(backOffice)).toMatchObject({ color: sent, memory: '2T', categoryName: '手机', machinePropertyList: chosen ? [{ propertyValue: chosen }] : [] })
})

test('what did not come can be asked for again, and nothing moves when it comes', async () => {
  // Holds the properties back, so the form can be measured while it loads, after the failure and
  // after the arrival.
  const properties = Promise.withResolvers<void>()
  let reconnect: (() => void)[] = []
  await openForm(undefined, ({ answer }) => reconnect = [
    answer('GET', '/erp/common/product/getPropertyAll/14', () => properties.promise.then(() => refuse('系统繁忙'))),
    answer('GET', '/system/shop/getUserShops', () => refuse('系统繁忙')),
  ])
  const retry = screen.getByText('加载失败，点击重试')
  // The branch row lies beneath the properties, so its top edge moves as soon as their area
  // changes its height.
  const place = () => screen.getByText('选择门店').element().getBoundingClientRect().top
  const before = place()
  await expect.element(screen.getByRole('progressbar')).toBeVisible()
  properties.resolve()
  await expect.element(retry).toBeVisible()
  expect(place()).toBe(before)

  // The functions stand in the order of the answers above: 0 brings the properties back, 1 the
  // branches.
  reconnect[0]()
  await retry.click()
  await expect.element(screen.getByText('石墨色')).toBeVisible()
  expect(place()).toBe(before)

  // That the branches are missing shows when the user opens their list, with its own button to try
  // again.
  await screen.getByText('选择门店').click()
  await expect.element(retry).toBeVisible()
  reconnect[1]()
  await retry.click()
  await screen.getByText('龙华分店').click()
  await expect.element(screen.getByText('龙华分店')).toBeVisible()
})

const catalogue = '/erp/common/product'

// In each row, late is a text from the answer that is held back, and below is a text further down
// that must stay where it is.
test.each([
  { above: 'categories', to: choice, path: `${catalogue}/getCategoryAll`, late: '平板', below: 'iPhone 16 Pro' },
  { above: 'sources', to: '/pages-store/repair/billing/detail-change', path: '/erp/vip/getAllSource', late: '美团', below: '型号' },
] as const)('late $above push nothing down that a finger aims at', async ({ to, path, late, below }) => {
  const answered = Promise.withResolvers<void>()
  await launch({ as: 'administrator', open: to, query: { id: 25 }, before: ({ answer }) => answer('GET', path, usual => answered.promise.then(usual)) })
  // Rounded, because the browser gives fractions of a pixel that no finger would notice.
  const place = async () => Math.round((await screen.getByText(below, { exact: true }).findElement()).getBoundingClientRect().top)
  // The rest of the page must have finished loading before the place is taken, or its arrival
  // would be mistaken for a shift.
  await expect.poll(() => screen.getByRole('progressbar').query()).toBeNull()
  const before = await place()
  answered.resolve()
  await expect.element(screen.getByText(late)).toBeVisible()
  expect(await place()).toBe(before)
})

test('after a lost connection, one button brings the whole catalogue', async () => {
  let reconnect: (() => void)[] = []
  // Categories, brands, series and models are asked for separately, and all four are refused. Each
  // answer() gives its own function to undo that.
  await launch({ as: 'administrator', open: choice, before: ({ answer }) => reconnect = ['getCategoryAll', 'getBrands/1', 'getSeriesList/1', 'getSeriesAndProductList/1']
    .map(question => answer('GET', `${catalogue}/${question}`, () => refuse('系统繁忙'))) })
  const retry = screen.getByText('加载失败，点击重试')
  await expect.element(retry).toBeVisible()
  reconnect.forEach(again => again())
  await retry.click()
  // One text from each of the four answers, so a retry that repeats just one of the questions
  // would fail here.
  for (const text of ['平板', '华为', 'iPhone 16系列', 'iPhone 16 Pro'])
    await expect.element(screen.getByText(text, { exact: true }).first()).toBeVisible()
})

test('what was filled in is thrown away only when the user says so', async () => {
  await launch({ as: 'administrator', open: choice })
  const leaveFor = async (leave: () => unknown, answer: string) => {
    // Some callers pass void userBack(...), so nothing waits for the back to finish before the
    // question it raises is answered below.
    await leave()
    await screen.getByRole('button', { name: answer }).click()
  }
  // Filled in by a lookup and not by the user, so the back leaves without asking.
  await open(route, { ...model, params: lookedUp })
  await expect.element(screen.getByText('石墨色')).toBeVisible()
  await userBack('system')
  expect(topScreen()!.route).toBe(choice)

  await open(route, model)
  await fill('IMEI', '358000000000017')
  await leaveFor(() => void userBack('system'), '继续填写')
  // Choosing another model leaves the form as well, so it asks the same question, and staying
  // keeps the number.
  await leaveFor(() => screen.getByText('型号').click(), '继续填写')
  await expect.element(screen.getByPlaceholder('非必填（拨号页输入 *#06#）')).toHaveValue('358000000000017')
  await leaveFor(() => void userBack('arrow'), '离开')
  await expect.poll(() => topScreen()!.route).toBe(choice)
})

test('a supplier who was renamed or deleted in the book is not kept by the open form', async () => {
  const { backOffice } = await openForm()
  const supplier = screen.getByText('进货渠道').last()
  // Opens the supplier book from the form, does something there and returns with the arrow. No
  // supplier is chosen again, so the form has to notice the change by itself.
  const inBook = async (act: () => Promise<unknown>) => {
    await supplier.click()
    await act()
    await userBack('arrow')
  }
  await screen.getByText('+ 更多入库信息').click()
  await supplier.click()
  await screen.getByText('华强北批发档口').click()
  await inBook(async () => {
    await screen.getByRole('button', { name: '编辑' }).first().click()
    await screen.getByPlaceholder('请输入供应商名称').fill('华强北三楼')
    await screen.getByText('保存').click()
    await expect.element(screen.getByText('已选：华强北三楼')).toBeVisible()
  })
  // The form was told the old name when the supplier was chosen; it must now show the new one.
  await expect.element(screen.getByText('华强北三楼')).toBeVisible()

  await inBook(async () => {
    await screen.getByRole('button', { name: '删除' }).first().click()
    await screen.getByRole('button', { name: '确认删除' }).click()
    await told('删除成功')
  })
  await expect.element(screen.getByText('请选择进货渠道')).toBeVisible()
  // The drawer lies over the form and has a cost field of its own, hence last().
  await screen.getByLabelText('入库成本').last().fill('3000')
  await screen.getByRole('button', { name: '确认入库' }).last().click()
  await told('入库成功')
  expect(newest(backOffice)).toMatchObject({ channelId: '' })
})

test('a rule that fails in the drawer leads to the field beneath it', async () => {
  await openForm(model, ({ answer }) => answer('GET', '/system/shop/getUserShops', { code: 200, data: [{ id: 2, shopName: '龙华分店' }] }))
  await screen.getByText('+ 更多入库信息').click()
  await screen.getByRole('button', { name: '确认入库' }).last().click()
  await told('请选择门店')
  // The drawer would cover the field that is wrong, so it has to close before the user can mend
  // it.
  await expect.element(screen.getByText('进货渠道')).not.toBeInTheDocument()
  await screen.getByText('选择门店').click()
  await expect.element(screen.getByText('龙华分店')).toBeVisible()
})

test('an IMEI in stock leads there, a lost connection only says so; neither saves', async () => {
  const { backOffice } = await openForm()
  const taken = backOffice.store.machines.find({ machineStatus: 2 })!.imeiNoFirst
  await fill('IMEI', taken)
  await screen.getByLabelText('入库成本').fill('3000')

  // Keeps the check of the number open until the test rejects it, which leaves time to press back
  // in between.
  const lost = Promise.withResolvers<never>()
  const reconnect = backOffice.answer('GET', '/erp/check/checkImei', () => lost.promise)
  await confirm()
  // Whoever is impatient keeps the form.
  await userBack('system')
  lost.reject(new Error('lost'))
  await told('请检查网络连接')
  await expect.element(screen.getByLabelText('入库成本')).toHaveValue('3000')
  await expect.element(screen.getByText('正在处理')).not.toBeInTheDocument()
  // A check that failed says nothing about the number, so the app may not claim that it is a
  // duplicate.
  await expect.element(screen.getByText('重复入库')).not.toBeInTheDocument()

  reconnect()
  await confirm()
  await expect.element(screen.getByText('重复入库')).toBeVisible()
  await screen.getByText('在库存中查看').click()
  // The number is handed over as the search text, so the stock opens on the machine that is
  // already there.
  await expect.poll(() => topScreen()).toMatchObject({ route: '/pages-store/library/search/index', query: { searchValue: taken } })
  expect(saves(backOffice)).toEqual([])

  back()
  // Without a number there is nothing that could be a duplicate, so the same form now saves.
  await fill('IMEI', '')
  await confirm()
  await told('入库成功')
})

test('a bookkeeping entry gets its machine, also after another choice of the model', async () => {
  // The amount of the bookkeeping entry becomes the cost, and flowId tells which entry is waiting
  // for its machine.
  const { backOffice } = await openForm({ ...model, flowId: 1, accountsAmount: '1850', params: { imeiNoFirst: '358000000000017' } })
  await expect.element(screen.getByLabelText('入库成本')).toHaveValue('1850')
  await screen.getByText('型号').click()
  await expect.poll(() => topScreen()!.route).toBe('/pages-store/start/manual-entry/index')
  await screen.getByText('新机').click()
  await screen.getByText('手写型号').click()
  await screen.getByPlaceholder('请输入具体型号+内存+颜色').fill('诺基亚 3310')
  await screen.getByText('确认', { exact: true }).click()

  await expect.element(screen.getByText('诺基亚 3310')).toBeVisible()
  await screen.getByLabelText('入库成本').fill('60')
  await confirm()
  await told('入库成功')
  const machine = newest(backOffice)
  // The number came with the entry and not with the model, so it outlasts the change to one typed
  // by hand.
  expect(machine).toMatchObject({ productName: '诺基亚 3310', machineType: 2, imeiNoFirst: '358000000000017' })
  // The name typed by hand has no place in the catalogue; product and brand of the first choice
  // must not stay attached to it.
  expect([machine.productId, machine.brandName]).toEqual([undefined, undefined])
  // The entry still finds its machine after the detour through the model choice, so flowId was not
  // lost on the way.
  expect(backOffice.store.bookkeeping.get(1).machineId).toBe(machine.machineId)
})

test('the mini-shop wants prices, or a second thought; a photo that is not stored goes nowhere', async () => {
  const { backOffice } = await openForm()
  const repair = backOffice.answer('POST', '/third/api/common/hw_obs/uploadFile', { code: 500, msg: '存储已满' })
  await addMedia('相册选照片', 'image/png')
  await expect.element(screen.getByText('当前网络不稳定，请重新上传')).toBeVisible()
  await switchOf('小店').click()
  await screen.getByLabelText('入库成本').fill('3000')
  await fill('零售价', '3500')

  // The question has a button 确认入库 just as the form does, so the clicks are confined to the
  // dialog.
  const question = screen.getByRole('dialog')
  await confirm()
  await expect.element(question.getByText('未填写零售价或同行价，是否继续？')).toBeVisible()
  await question.getByText('取消').click()
  await confirm()
  // Going on without the second price lifts that one objection. The photo that failed is checked
  // all the same and stops the booking.
  await question.getByText('确认入库').click()
  await told('照片/视频未上传完成或上传失败')
  expect(saves(backOffice)).toEqual([])

  repair()
  // Removing the failed photo is enough to go on; a machine needs none. With both prices filled
  // in, the question doesn't come up again.
  await screen.getByLabelText('删除').click()
  await fill('同行价', '3300')
  await confirm()
  await told('入库成功')
  expect(newest(backOffice)).toMatchObject({ storeMallFlag: 2, imageList: [] })
})

test('a quality report is lent its machine, and brings its photos', async () => {
  const { backOffice } = await openForm({ params: { ...lookedUp, imeiNoFirst: '358000000000017' } })
  await screen.getByText('256G').click()
  await screen.getByText('95新').click()
  await addMedia('相册选照片', 'image/png', 'image/png')
  await addMedia('相册选视频', 'video/mp4')
  // All three files must be stored first, since the report is lent those that the form already
  // has.
  await expect.poll(() => screen.getByText('上传成功').elements().length).toBe(3)

  const openReport = async () => {
    await screen.getByRole('button', { name: /质检报告/ }).click()
    await expect.poll(() => topScreen()!.route).toBe('/pages-store/start/quality/index')
    return topScreen()!
  }
  const { query, opener } = await openReport()
  // The two photos are lent and the video is not. The grade goes under goodsLevel, and what wasn't
  // chosen goes along empty.
  expect(query.params).toMatchObject({ ...lookedUp, imei: '358000000000017', memory: '256G', color: '', batteryHealth: '', goodsLevel: '95新', realshotFile: [{ type: 'image' }, { type: 'image' }] })
  back()
  const report = { templateId: 7, imei: '358000000000017', imgList: [{ imgUrl: 'data:,front', viewType: 1 }, { imgUrl: 'data:,back', viewType: 2 }] }
  // Plays the report screen, which hands its result to the form that opened it through this event.
  opener.emit('addQualityDataEvent', report as AttachedReport)
  // The report's two photos take the place of the two that were lent, and the video stays: 2 + 1 =
  // 3, not 5.
  await expect.element(screen.getByText('照片/视频（3/12）')).toBeVisible()

  await screen.getByLabelText('删除').last().click()
  await fill('IMEI', '')
  // The photo deleted in the form is gone from the report as well, and the number is the form's
  // present one, not that of the saved report.
  expect((await openReport()).query.params).toMatchObject({ templateId: 7, imei: '', imgList: [{ viewType: 1 }] })
  back()
  // Who reads the report reads of the machine as it was corrected.
  await fill('IMEI', '358000000000025')
  await screen.getByText('512G').click()
  await screen.getByText('99新').click()
  await screen.getByLabelText('入库成本').fill('3000')
  await confirm()
  await told('入库成功')
  const machine = newest(backOffice)
  expect(machine).toMatchObject({ imageList: [{ url: 'data:,front', viewType: 1 }, { type: 'video' }] })
  // Number, memory and grade are those of the moment of booking, not those the report was written
  // with, while the template and the remaining photo come from the report.
  expect(backOffice.store.reports.get(machine.machineId)).toMatchObject({
    templateId: 7,
    erpMachineImageList: report.imgList.slice(0, 1),
    imei: '358000000000025',
    memory: '512G',
    zvFineness: '99新',
  })
})

// tab tells where the offered button leads. Rows without it get a message and no way on, because
// the user can't solve the matter there.
test.each<[channel: string, path: string, answer: Answer, told: string, tab?: string]>([
  ['Zelvo塘', '/erp/zvt/getShopAuth', { code: 200, data: 2 }, '只有管理员才能设置Zelvo塘店铺'],
  ['Zelvo塘', '/erp/zvt/getShopAuth', { code: 200, data: 1 }, '暂未开通“Zelvo塘”店铺', '1'],
  ['闲鱼C2C', '/erp/xy/store/getStoreStatistics', { code: 200, authStatus: 1 }, '账号暂无闲鱼权限，请联系管理员给予权限'],
  ['闲鱼C2C', '/erp/xy/store/getStoreStatistics', { code: 200, authStatus: 4, isAdmin: false }, '请联系管理员订购闲鱼'],
  ['闲鱼C2C', '/erp/xy/store/getStoreStatistics', { code: 200, authStatus: 4, isAdmin: true }, '您暂未关联闲鱼店铺，请关联后继续！', '0'],
  ['Zelvo同售', '/erp/syncSell/getSyncSellStatus', { code: 200, data: { isOpen: false } }, '暂未开通Zelvo同售 （拍拍寄卖、美团、饿了么、闲鱼其他）', ''],
  ['Zelvo同售', '/erp/syncSell/getSyncSellStatus', { code: 500, msg: '稍后再试' }, '稍后再试'],
])('%s stays off: %s answers %o', async (channel, path, answer, message, tab) => {
  await openForm(undefined, backOffice => backOffice.answer('GET', path, answer))
  await switchOf(channel).click()
  await expect.element(screen.getByText(message)).toBeVisible()
  await expect.element(switchOf(channel)).not.toBeChecked()
  // Compared with undefined and not just tested for truth: an empty tab still means that there is
  // a button, only that no tabIndex is expected.
  if (tab !== undefined) {
    await screen.getByText(/^去(?:开通|关联)$/).click()
    await expect.poll(() => topScreen()).toMatchObject({ route: '/pages-store/tongshou/index/index', query: tab ? { tabIndex: tab } : {} })
  }
})

test('a default holds for this machine and the next, a switch of the form for this one only', async () => {
  const { backOffice } = await openForm()
  await screen.getByText('设置').click()
  await switchOf('默认发布到闲鱼').click()
  await told('设置成功')
  await screen.getByText('取消').click()
  // The new default reaches the form that is already open, not just later ones.
  await expect.element(switchOf('闲鱼C2C')).toBeChecked()
  await switchOf('闲鱼C2C').click()
  await switchOf('小店').click()
  await expect.element(switchOf('闲鱼C2C')).not.toBeChecked()

  back()
  // Empties the log, so that the last check sees the requests of the second form alone.
  backOffice.requests.length = 0
  await open(route, model)
  await expect.element(switchOf('闲鱼C2C')).toBeChecked()
  // Switched on in the first form without being made a default, so the next machine starts without
  // it.
  await expect.element(switchOf('小店')).not.toBeChecked()
  // Switching off needs no permission, so the back office must not be asked about the shop's
  // state.
  await switchOf('闲鱼C2C').click()
  expect(backOffice.requests.some(({ path }) => path.includes('getStoreStatistics'))).toBe(false)
})
