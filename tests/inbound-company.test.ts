/*
 * Follows a company's purchase from the entry form through the basket to the booked machines, and
 * the correction of a machine already booked. Drafts live in local storage under one key:
 * openBasket writes them there and restarts the app, while drafts() reads them back, so the checks
 * see what would outlast a restart. From the basket the way is the same throughout: tick drafts,
 * confirm, choose a supplier and, unless that supplier is paid later, an account, then book.
 * Machines that were booked leave the basket and appear at the end of
 * backOffice.company.machines.rows. Several tests hold back, lose or refuse an answer, or let the
 * storage fail, to show that nothing is lost or booked twice.
 */
import type { PurchaseDraft } from '@/records/baskets'
import { expect, test, vi } from 'vitest'
import { userEvent } from 'vitest/browser'
import { createPreviewPrinter } from '#back-office/labels/preview-printer'
import { refuse } from '#back-office/reply'
import { open } from '@/framework'
import { topScreen, userBack } from '@/framework/stack'
import { standIn } from '@/platform/stand-in'
import { storage } from '@/platform/storage'
import { useInboundBasket } from '@/store/modules/baskets'
import { launch, screen, told } from './launch'

const basketRoute = '/pages-company/purchase-enter-library/index/index'
const formRoute = '/pages-company/purchase-enter-library/confirm/index'
/**
 * Serves both as the query that opens the form and as the base of the drafts, so both speak of the
 * same catalogue model.
 */
const model = { categoryId: 1, categoryName: '手机', brandId: 1, brandName: '苹果', productId: 14, productName: 'iPhone 13 Pro' }

const top = () => topScreen()!.route
/**
 * Exact, because 确认 is also the beginning of 确认入库.
 */
const button = (name: string) => screen.getByRole('button', { name, exact: true })
/**
 * Read from the storage at each call, so it tells what was really written. Before anything has
 * been stored it gives an empty list.
 */
const drafts = () => storage.get<{ dataList: PurchaseDraft[] }>('company-purchase-enter-library')?.dataList ?? []
const imei = () => screen.getByPlaceholder('必填')

/** Drafts as the form leaves them. */
const draft = (at: number, more: Partial<PurchaseDraft> = {}) => ({
  ...model,
  uuid: `draft ${at}`,
  imeiNoFirst: `35999900000000${at}`,
  purchaseAmount: '1000.1',
  wholesaleAmount: '',
  retailAmount: '',
  skuName: '256G',
  skuExt: '',
  memory: '256G',
  color: '银色',
  buy_channel: '国行',
  tabsActive: 'single',
  zvtFlag: '2',
  orderCheckDetail: null,
  ...more,
}) as PurchaseDraft

/**
 * Puts drafts into the storage past the running app, then restarts it so that it reads them as
 * after a real start. The owner has to go with the account: 1/1 for company, 1/2 for companyClerk.
 */
async function openBasket(lines: PurchaseDraft[], route: typeof basketRoute | '/pages-company/purchase-enter-library/index/index-simple' = basketRoute, as: 'company' | 'companyClerk' = 'company') {
  const launched = await launch({ as })
  await storage.set('company-purchase-enter-library', { owner: as === 'company' ? '1/1' : '1/2', dataList: lines })
  await launched.restart()
  await open(route)
  return launched
}

/**
 * This supplier is paid at once, so the account row stays and chooseAccount has to follow before a
 * booking.
 */
async function chooseSupplier() {
  await screen.getByText('请选择供应商').click()
  await screen.getByText('8号仓回收').click()
}

async function chooseAccount() {
  await screen.getByText('请选择付款账户').click()
  await screen.getByText('支付宝').click()
}

test('machines gather in the basket, survive a restart and come into stock as one purchase', async () => {
  const { backOffice, restart } = await launch({ as: 'company', open: basketRoute })
  await screen.getByText('手动选择').click()
  await screen.getByText('iPhone 13 Pro系列').first().click()
  await button('iPhone 13 Pro').click()

  await screen.getByText('256G').click()
  await screen.getByText('远峰蓝色').click()
  // Above what a percentage can be; the draft checked below holds 100%.
  await screen.getByLabelText('电池健康百分比').fill('101')
  await imei().fill('359999000000001')
  await screen.getByLabelText('采购金额').fill('3000.5')
  // 继续添加 stores the draft and returns to the choice of models, while 完成录入 further down stores and
  // returns to the basket.
  await button('继续添加').click()
  await told('添加成功')
  await expect.poll(top).toBe('/pages-company/purchase-enter-library/manual-entry/index')

  await button('iPhone 13 Pro').click()
  await screen.getByText('批量无串号录入').click()
  await screen.getByRole('spinbutton').fill('3')
  await screen.getByLabelText('采购金额').fill('2000')
  await button('完成录入').click()
  await expect.poll(top).toBe(basketRoute)
  // One machine at 3000.5 and three at 2000 make 3000.5 + 6000 = 9000.50.
  await expect.element(screen.getByText('￥9000.50')).toBeVisible()
  expect(drafts()).toMatchObject([
    { imeiNoFirst: '359999000000001', productName: 'iPhone 13 Pro', color: '远峰蓝色', battery_health: '100%', skuName: '256G 远峰蓝色   100%  ' },
    ...Array.from({ length: 3 }, () => ({ tabsActive: 'multiple', imeiNumber: 3 })),
  ])
  // A batch without serial numbers still becomes one draft for each machine, each with a number of
  // its own: one typed and three made up give four different ones.
  expect(new Set(drafts().map(({ imeiNoFirst }) => imeiNoFirst)).size).toBe(4)

  await restart()
  await open(basketRoute)
  const boxes = screen.getByRole('checkbox', { name: '选择' })
  // Ticked in reverse on purpose: the machines booked below still come in the order of the basket.
  await boxes.nth(1).click()
  await boxes.nth(0).click()
  await button('确认').click()
  await chooseSupplier()
  await chooseAccount()
  await screen.getByText('在路上').click()
  await button('确认入库').click()
  // A parcel that is on its way needs its number; the booking is refused until it is there.
  await told('请输入包裹单号')
  await screen.getByPlaceholder('请输入包裹单号').fill('SF1')
  await button('确认入库').click()
  await told('录入成功，请在采购订单中查看')
  // Four drafts less the two booked. The rest of the batch stays although one of its three
  // machines has gone.
  expect(drafts()).toHaveLength(2)
  const purchase = backOffice.company.purchases.rows.at(-1)!
  expect(purchase).toMatchObject({ logisticsNo: 'SF1' })
  // Machines on the road get status 220, whereas those booked without a parcel in the later tests
  // get 310.
  expect(backOffice.company.machines.filter({ purchaseParentId: purchase.purchaseParentId }))
    .toMatchObject([{ imeiNoFirst: '359999000000001', purchaseAmount: 3000.5, status: 220, pjtColor: '远峰蓝色' }, { purchaseAmount: 2000, status: 220 }])
  // The totals cover the ticked drafts and not the whole basket: 3000.5 + 2000 = 5000.5 for two
  // machines.
  expect(backOffice.requests.find(({ path }) => path.endsWith('purchaseManuRecord'))!.body).toMatchObject({ totalFee: 5000.5, productCount: 2, logisticsStatus: 1 })
})

test('booked machines have left the basket before their labels print, each with its report', async () => {
  const photographed = { realshotFile: [{ viewType: 1, title: '屏幕正面', imgUrl: '/front.png', status: 'success' }] }
  // Only the first draft has a photo to go with a report; the second has none, so saving its
  // report must fail.
  const { backOffice } = await openBasket([draft(1, { orderCheckDetail: photographed as never }), draft(2)])
  // Waits for the machine's name on the report, so that the next 保存 is pressed there and not too
  // early.
  const openReport = async (place: number) => {
    await button('质检报告').nth(place).click()
    await expect.element(screen.getByText('苹果 iPhone 13 Pro 256G 银色')).toBeVisible()
  }
  await openReport(1)
  await button('保存').click()
  await told('请上传至少一张实拍图')
  await userBack('system')
  // Leaving the refused report must not attach a half-finished one to the draft.
  expect(drafts()[1].orderCheckDetail).toBeNull()
  await openReport(0)
  await button('保存').click()
  await expect.poll(top).toBe(basketRoute)
  // Saving takes the number from the draft and turns the uploaded photo into an entry of imgList.
  expect(drafts()[0].orderCheckDetail).toMatchObject({ imei: '359999000000001', checkPosition: '资深验货工程师', imgList: [{ imgUrl: '/front.png' }] })

  await screen.getByText('全选').click()
  await button('确认').click()
  await screen.getByText('请选择供应商').click()
  // This one is paid later.
  await screen.getByText('赛格广场陈姐').click()
  await expect.element(screen.getByText('付款账户')).not.toBeInTheDocument()
  await button('入库并打印').click()
  // Without a printer the app asks for one before it books, so both drafts are still there after
  // going back.
  await expect.element(screen.getByText(/打印需设置默认打印机并连接/)).toBeVisible()
  await userBack('system')
  expect(drafts()).toHaveLength(2)

  const printer = createPreviewPrinter()
  printer.behaviour = 'prints'
  standIn.labelPrinter = printer
  // The printer has to be opened as well as put in place; the earlier attempt showed that printing
  // needs a connected one.
  await printer.call('openPrinter', { name: printer.name })
  let left: number | undefined
  // Looks into the basket at the moment a label is asked for and then answers as usual. Had no
  // label been asked for, left would be undefined and the check for 0 would fail.
  backOffice.answer('POST', '/erp/print/printer', (usual) => {
    left = drafts().length
    return usual()
  })
  await button('入库并打印').click()
  await expect.poll(() => printer.labels.length).toBe(2)
  expect(left).toBe(0)
  const booked = backOffice.company.machines.rows.slice(-2)
  expect(booked).toMatchObject([{ status: 310, paymentStatus: '1' }, { status: 310 }])
  // The report follows its own machine: the first draft had one, the second had none.
  expect(booked.map(({ orderId }) => backOffice.company.reports.some(orderId))).toEqual([true, false])
})

test('a paid lookup is asked for once, also when the model could not be matched', async () => {
  const { backOffice } = await launch({ as: 'company', open: '/pages-company/purchase-enter-library/photo/index', query: { brand: '苹果' } })
  const { points } = backOffice.company
  // The number is copied now, since the score in the record goes down when the lookup is paid.
  const before = points.get(1).score
  await button('手动输入').click()
  const query = async (imei: string) => {
    await screen.getByPlaceholder('请输入IMEI(精准查询)').fill(imei)
    await button('立即查询').click()
  }
  await query('359')
  await told('请输入大于4位的IMEI')
  // The lookup itself succeeds and is paid; only the step after it, finding the model, fails.
  // Calling matching() later brings the usual answer back.
  const matching = backOffice.answer('POST', '/erp/lumidex/productMatching', () => refuse('系统繁忙'))
  await query('359999000000011')
  await told('系统繁忙')
  matching()
  await query('359999000000011')
  await expect.element(imei()).toHaveValue('359999000000011')
  // The same number was queried twice, yet one point is gone and not two: the second attempt uses
  // what the first had already paid for.
  expect(points.get(1).score).toBe(before - 1)
})

test('a corrected machine goes back as the form shows it, and only what was touched is another', async () => {
  const { backOffice, restart } = await launch({ as: 'company' })
  // A live record of the back office, so the assignments below change what the form is told when
  // it asks.
  const machine = backOffice.company.machines.get(9001)
  const described = '外观九五新，'.repeat(10)
  // One price is a number and the other a text with needless zeros, since the form has to cope
  // with both. It sends them as the texts 2499.5, after the colleague's change, and 2799.
  Object.assign(machine, { wholesaleAmount: 2599.5, retailAmount: '2799.00', phoneDescribe: described, skuName: '国行 全网通 128G 午夜色' })
  const correct = () => open('/pages-company/purchase/confirm/index', { orderId: 9001, ...model })
  const sent = () => backOffice.requests.findLast(({ path }) => path.endsWith('updateMachineModel'))?.body
  await correct()
  // The form must have loaded the old values before the colleague changes them, or there would be
  // nothing outdated in it.
  await expect.element(imei()).toHaveValue(machine.imeiNoFirst)
  // A colleague changes a price, a number and the colour meanwhile.
  Object.assign(machine, { wholesaleAmount: 2499.5, purchaseMachineNo: 'PT9900', pjtColor: '远峰蓝色', skuName: '国行 全网通 128G 远峰蓝色' })
  const description = screen.getByPlaceholder('非必填', { exact: true })
  await userEvent.click(description)
  // Goes to the end of the text, removes the last comma and types a full stop, so the description
  // is the single field the user touched.
  await userEvent.keyboard('{Control>}{End}{/Control}{Backspace}。')
  await button('保存').click()
  await told('修改成功')
  // What the user left alone goes back as the colleague set it: 2499.5 and not the 2599.5 that the
  // form had loaded. The description alone is the user's own.
  expect(sent()).toMatchObject({ wholesaleAmount: '2499.5', retailAmount: '2799', purchaseMachineNo: 'PT9900', pjtColor: '远峰蓝色', skuName: '国行 全网通 128G 远峰蓝色', phoneDescribe: described.replace(/，$/, '。') })

  await restart()
  await correct()
  // Another memory is a real change, so this time the name of the variant has to be made anew.
  await screen.getByText('256G').click()
  await imei().fill('123')
  await button('保存').click()
  await told('请输入IMEI')
  await imei().fill('359999000000099')
  const retail = screen.getByPlaceholder('非必填（可共享到闲鱼、小店等）')
  await retail.fill('1..2')
  await button('保存').click()
  await told('请输入正确的零售价')
  await retail.fill('1999')
  await button('保存').click()
  await told('修改成功')
  expect(sent().skuName).toContain('256G')
  // The wholesale price was not touched and keeps the colleague's 2499.5, while the corrected
  // fields reach the record as numbers again where they are prices.
  expect(machine).toMatchObject({ productName: 'iPhone 13 Pro', pjtMemory: '256G', imeiNoFirst: '359999000000099', wholesaleAmount: 2499.5, retailAmount: 1999 })

  // Leaves the account the retail price alone. The restart makes the app work with the changed
  // permissions.
  await backOffice.company.accounts.update('demo', { userDataPermissions: ['retailPrice'] })
  await restart()
  await correct()
  await button('保存').click()
  await told('修改成功')
  // A price the user may not see is sent as null and not as a value they never saw; the retail
  // price still goes as text.
  expect(sent()).toMatchObject({ wholesaleAmount: null, retailAmount: '1999' })
})

test('a report is about the machine as it was corrected last', async () => {
  // The report already describes the machine as it was first entered: 256G, silver and the old
  // number.
  const { backOffice } = await openBasket([draft(1, { orderCheckDetail: { imei: '359999000000001', memory: '256G', color: '银色', goodsLevel: '', templateId: 1 } as never })])
  await button('编辑').click()
  await screen.getByText('远峰蓝色').click()
  await screen.getByText('512G').click()
  await imei().fill('359999000000022')
  await button('保存').click()
  await told('修改成功')
  await expect.poll(top).toBe(basketRoute)
  await screen.getByText('全选').click()
  await button('确认').click()
  await chooseSupplier()
  await chooseAccount()
  await button('确认入库').click()
  await told('录入成功，请在采购订单中查看')
  const { orderId } = backOffice.company.machines.rows.at(-1)!
  // Number, memory and colour follow the correction although the report itself wasn't opened
  // again. The template stays, as it is no property of the machine.
  expect(backOffice.company.reports.get(orderId)).toMatchObject({ imei: '359999000000022', memory: '512G', color: '远峰蓝色', templateId: 1 })
})

test('what a lookup has told is of one machine, and goes no further than its model allows', async () => {
  const picker = '/pages-company/purchase-enter-library/manual-entry/index'
  // Neither this colour nor 3T is on offer for the model chosen below, so both must be dropped
  // while the number is kept.
  await launch({ as: 'company', open: picker, query: { photo: { imeiNoFirst: '359999000000001', color: '深空黑色', memory: '3T' } } })
  await screen.getByText('iPhone 13 Pro系列').first().click()
  await button('iPhone 13 Pro').click()
  await expect.element(imei()).toHaveValue('359999000000001')
  await screen.getByLabelText('采购金额').fill('3000')
  await button('继续添加').click()
  await told('添加成功')
  // Without a choice there is an empty text, not nothing.
  expect(drafts()).toMatchObject([{ imeiNoFirst: '359999000000001', color: '', memory: '' }])
  await expect.poll(top).toBe(picker)
  await button('iPhone 13 Pro').click()
  // The number belonged to the machine just stored. If it were offered again, a second machine
  // would enter the basket under it.
  await expect.element(imei()).toHaveValue('')
})

test('only who wants to share on the marketplace needs a shop there', async () => {
  const usual = 'storage_zvtflag_switch_key'
  const { backOffice } = await launch({ as: 'company' })
  // This answer means that there is no shop yet, as the message below shows.
  backOffice.answer('GET', '/erp/erpZvtShop/checkZvtShop', { code: 200, data: 1 })
  // 1 stands for on and 2 for off, so the first click switches the default off. That needs no
  // shop; switching it on again does, and is refused.
  await storage.set(usual, '1')
  await open(formRoute, model)
  await screen.getByText('更多信息').click()
  await button('设置').click()
  const toggle = screen.getByRole('switch', { name: '是否默认发布至Zelvo塘' })
  await toggle.click()
  await told('设置成功')
  expect(storage.get(usual)).toBe('2')
  await toggle.click()
  await told('暂未开通“Zelvo塘”店铺')
  await button('取消').click()
  // The exact name keeps the form's own switch apart from the one for the default, whose name
  // contains it. It must be off as well after the refusal.
  await expect.element(screen.getByRole('switch', { name: 'Zelvo塘', exact: true })).not.toBeChecked()
})

// Each row names the page, its query, the request that is held back with its method, the button
// that causes it and the message at the end. as const keeps the literal types, so path and method
// remain as precise as they are written.
test.each([
  ['put into the basket', formRoute, model, '/erp/purchase/checkPurchaseSimpleProductImei', 'POST', '完成录入', '添加成功'],
  ['corrected', '/pages-company/purchase/confirm/index', { orderId: 9001, ...model }, '/erp/purchase/selectStockDetail/9001', 'GET', '保存', '修改成功'],
] as const)('a back waits while a machine is %s', async (_, route, query, path, method, save, done) => {
  const { backOffice } = await launch({ as: 'company', open: route, query })
  await imei().fill('359999000000001')
  if (route === formRoute)
    await screen.getByLabelText('采购金额').fill('3000')
  const answered = Promise.withResolvers<void>()
  const asked = vi.fn()
  backOffice.answer(method, path, async (usual) => {
    asked()
    await answered.promise
    return usual()
  })
  await button(save).click()
  // The back must come while the request is under way, so the test waits until it has arrived
  // before it goes on.
  await expect.poll(() => asked.mock.calls.length).toBe(1)
  // Neither leaves nor asks.
  await userBack('system')
  expect(top()).toBe(route)
  // Releases the held answer; the saving then ends as if nobody had pressed back.
  answered.resolve()
  await told(done)
})

test('a machine that can\'t be stored isn\'t in the basket, and the user hears it', async () => {
  await launch({ as: 'company', open: formRoute, query: model })
  await imei().fill('359999000000001')
  await screen.getByLabelText('采购金额').fill('100')
  // Fails the next write and no other. The spy sits on the prototype because that is where the
  // browser keeps setItem.
  vi.spyOn(Storage.prototype, 'setItem').mockImplementationOnce(() => {
    throw new DOMException('Full', 'QuotaExceededError')
  })
  await button('继续添加').click()
  await told('保存失败，请检查手机存储空间')
  // Looks at the store in memory: a draft that could not be written must not linger there either,
  // or it would vanish at the next start.
  expect(useInboundBasket().dataList).toEqual([])
  vi.restoreAllMocks()
})

test.each([
  ['went through', true],
  ['never arrived', false],
])('a booking without an answer that %s is asked about, also after a restart, and never booked in twice', async (_, arrives) => {
  const { backOffice, restart } = await openBasket([draft(1), draft(2)])
  const { machines } = backOffice.company
  const before = machines.rows.length
  // In both cases the app sees a lost connection. Only with arrives does usual() run first, so
  // that the machines are booked without the app knowing.
  const lost = backOffice.answer('POST', '/erp/purchase/purchaseManuRecord', async (usual) => {
    if (arrives)
      await usual()
    throw new Error('Lost')
  })
  // The app could find out by asking for the numbers, so that question is refused too and the
  // outcome stays open until the restart.
  const unreachable = backOffice.answer('POST', '/erp/purchase/checkPurchaseSimpleProductImei', () => refuse('服务繁忙'))
  const book = async () => {
    await screen.getByText('全选').click()
    await button('确认').click()
    await chooseSupplier()
    await chooseAccount()
    await button('确认入库').click()
  }
  await book()
  // The click also waits for the text, which tells the user to look at the orders before trying
  // again.
  await screen.getByText(/请先到“采购单”查看/).click()
  await button('知道了').click()
  lost()
  await button('确认入库').click()
  // The booking would work again by now, but since the earlier one is still unclear the app asks
  // first. Cancelling sends nothing.
  await screen.getByText(/上次提交没有收到回复/).click()
  await button('取消').click()
  await restart()
  // From here on the numbers can be checked, so opening the basket settles what became of the lost
  // booking.
  unreachable()
  await open(basketRoute)
  if (arrives) {
    await told('上次的入库已成功')
    await expect.element(screen.getByText('暂无机器')).toBeVisible()
  }
  else {
    // The booking never arrived, so the drafts are still there and can be sent again once the user
    // agrees to it.
    await book()
    await button('继续提交').click()
    await told('录入成功，请在采购订单中查看')
  }
  expect(drafts()).toEqual([])
  // Two more in either case: four would mean booked twice, none would mean lost.
  expect(machines.rows.length).toBe(before + 2)
})

test('of two bookings without an answer, only the one that went through leaves the basket', async () => {
  const { backOffice, restart } = await openBasket([draft(1), draft(2)])
  // The first booking is stored and the second isn't, yet both end in the same error, so the app
  // has to tell them apart later.
  let first = true
  backOffice.answer('POST', '/erp/purchase/purchaseManuRecord', async (usual) => {
    if (first)
      await usual()
    first = false
    throw new Error('Lost')
  })
  const unreachable = backOffice.answer('POST', '/erp/purchase/checkPurchaseSimpleProductImei', () => refuse('服务繁忙'))
  const boxes = screen.getByRole('checkbox', { name: '选择' })
  for (const at of [0, 1]) {
    await boxes.nth(at).click()
    await button('确认').click()
    await chooseSupplier()
    await chooseAccount()
    await button('确认入库').click()
    await button('知道了').click()
    await told('服务繁忙')
    await userBack('system')
    // Takes the tick off again, so that the second round books the other draft alone.
    await boxes.nth(at).click()
  }
  await restart()
  unreachable()
  await open(basketRoute)
  await told('上次的入库已成功')
  // The unclear bookings are judged one by one: the first draft is found in stock and leaves, the
  // second stays to be booked.
  expect(drafts()).toMatchObject([{ uuid: 'draft 2' }])
})

test('a simple company books in, also on a phone that is full', async () => {
  const { backOffice } = await openBasket([draft(1), draft(2)], '/pages-company/purchase-enter-library/index/index-simple', 'companyClerk')
  await screen.getByRole('checkbox', { name: '选择' }).first().click()
  await button('确认').click()
  await chooseSupplier()
  await chooseAccount()
  await expect.element(screen.getByText('包裹状态')).not.toBeInTheDocument()
  // Unlike the test with a single failing write, each write fails here until mockRestore is
  // called.
  const full = vi.spyOn(Storage.prototype, 'setItem').mockImplementation(() => {
    throw new DOMException('Full', 'QuotaExceededError')
  })
  await button('确认入库').click()
  // The machine is booked at this point, so a basket that can't be written must not turn the
  // success into a failure.
  await told('录入成功，请在采购订单中查看')
  full.mockRestore()
  // The tick is gone, so the booked draft can't be sent once more by a second press.
  await expect.element(screen.getByText('已选：0台')).toBeVisible()
  await expect.element(screen.getByText('入库信息')).not.toBeInTheDocument()
  expect(backOffice.company.machines.rows.at(-1)).toMatchObject({ imeiNoFirst: '359999000000001', status: 310 })
})

test('a model found by its name comes into the basket with its place in the catalogue', async () => {
  const search = '/pages-company/purchase/purchase-add/search-machines'
  const { backOffice } = await launch({ as: 'company', open: search })
  const field = screen.getByPlaceholder('请输入型号')
  await expect.element(field).toHaveFocus()
  await field.fill('1')
  await button('查询').click()
  await told('未查询到此型号')
  // One character is too little to search for, so the refusal must come without any request.
  expect(backOffice.requests.some(({ path }) => path.endsWith('/search'))).toBe(false)
  // Upper and lower case don't matter: this finds iPhone 13 Pro.
  await field.fill('13 pro')
  await button('查询').click()
  await screen.getByRole('button', { name: 'iPhone 13 Pro 苹果' }).click()
  await imei().fill('359999000000001')
  await screen.getByLabelText('采购金额').fill('100')
  await button('继续添加').click()
  await told('添加成功')
  // The user typed part of a name, but the draft also carries category and brand, as it would
  // after a choice from the catalogue.
  expect(drafts()).toMatchObject([{ categoryName: '手机', brandName: '苹果', productName: 'iPhone 13 Pro' }])
  await expect.poll(top).toBe(search)
})
