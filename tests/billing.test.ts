/*
 * Walks through the billing tab and the model choice behind it by tapping what a user taps and
 * waiting for what shows. Two techniques recur: answer replaces one endpoint and returns the
 * function that lifts the replacement, and a promise from withResolvers holds a reply back until
 * the test lets it go. An answer has to be set before the screen asks, which means in before when
 * the first screen asks at once. The store is checked after the message or route that tells that a
 * save is over.
 */
import { expect, test, vi } from 'vitest'
import { userEvent } from 'vitest/browser'
import { refuse } from '#back-office/reply'
import { open, relaunch, switchTab } from '@/framework'
import { topScreen, userBack } from '@/framework/stack'
import { storage } from '@/platform/storage'
import { fieldOf, launch, screen, told } from './launch'

const billing = '/pages/start/index/index'
const modelChoice = '/pages-store/start/manual-entry/index'

/**
 * The match is exact, so the whole accessible name is needed, with its second part and its count,
 * as in '三星 30积分'.
 */
const tapped = (name: string) => screen.getByRole('button', { name, exact: true }).click()
const shown = (role: 'button' | 'radio', name: string) => expect.element(screen.getByRole(role, { name, exact: true }))
const opened = (route: string) => expect.poll(() => topScreen()!.route).toBe(route)

test('the billing tab opens on repairs when another screen asks for it, once', async () => {
  await launch({ as: 'administrator', open: billing })
  await shown('button', '进 货').toHaveAttribute('aria-current', 'true')

  await switchTab('/pages/mall/index/index')
  storage.set('switchStartIndex', '2')
  await switchTab(billing)
  await shown('button', '维 修').toHaveAttribute('aria-current', 'true')
  // A '2' is used up on arrival; if it were kept, later visits would be pulled back to repairs.
  expect(storage.get('switchStartIndex')).toBeUndefined()

  await tapped('销 售')
  await switchTab('/pages/mall/index/index')
  storage.set('switchStartIndex', '1')
  await switchTab(billing)
  await shown('button', '销 售').toHaveAttribute('aria-current', 'true')
  // A '1' is left in storage, and the tab keeps 销售, which had been tapped before.
  expect(storage.get('switchStartIndex')).toBe('1')

  await relaunch(billing, { invoiceReturn: true })
  await shown('button', '维 修').toHaveAttribute('aria-current', 'true')
})

test('buying begins with the saved kind, and a kind only tapped lasts until the next visit', async () => {
  const { backOffice } = await launch({ as: 'administrator', open: billing })
  await tapped('设置默认')
  const refused = backOffice.answer('POST', '/erp/user/setting/update', { code: 500, msg: '保存失败' })
  // last() takes the radio in the dialog, because the page behind it has the same kinds. The
  // dialog stays usable after the refusal, so another kind can be tried.
  await screen.getByRole('radio', { name: '新机' }).last().click()
  await told('保存失败')
  refused()
  await screen.getByRole('radio', { name: '配件' }).last().click()
  await told('设置成功')
  await tapped('手动入库 选择配件入库')
  await opened('/pages-store/fittings/manual_enter_lib/index')
  await userBack('arrow')

  // The page's own radio changes the button and where it leads, but on return the saved 配件 is
  // chosen again.
  await screen.getByRole('radio', { name: '新机' }).click()
  await tapped('手动入库 选择型号入库')
  await opened(modelChoice)
  await expect.element(screen.getByRole('radio', { name: /新机/ })).toBeChecked()
  await userBack('arrow')
  await shown('radio', '配件').toBeChecked()

  backOffice.answer('GET', '/erp/user/setting/getSettingData', { code: 200, data: { purchaseType: null } })
  await switchTab('/pages/mall/index/index')
  await switchTab(billing)
  await expect.element(screen.getByText('入库方式')).not.toBeInTheDocument()
})

test('each import tells how many machines wait, whatever becomes of the others', async () => {
  const { backOffice } = await launch({
    as: 'administrator',
    open: billing,
    // Source 3 alone fails, so -- must stand on its button while 28 and 2 still show on the
    // others.
    before: backOffice => backOffice.answer('GET', '/erp/machine/getToBeInventoryNum', (usual, { query }) =>
      query.source === '3' ? { code: 500, msg: '查询失败' } : usual()),
  })
  await shown('button', 'Zelvo助手入库 待确认：28台').toBeVisible()
  await shown('button', '繁星自动入库 待确认：2台').toBeVisible()
  await shown('button', '闪回自动入库 待确认：--台').toBeVisible()

  backOffice.answer('GET', '/erp/machine/getToBeInventoryNum', { code: 200, data: 7 })
  await tapped('记 账')
  await tapped('进 货')
  await shown('button', '闪回自动入库 待确认：7台').toBeVisible()
})

test('an inbound by photo costs points, which a visitor can neither spend nor buy', async () => {
  const { backOffice } = await launch({ as: 'administrator', open: billing })
  const prices = backOffice.answer('GET', '/erp/ldx/consumeConfig', { code: 500, msg: '查询失败' })
  await tapped('拍照入库 拍照自动识别型号')
  await expect.element(screen.getByText('Lumidex积分：26')).toBeVisible()
  await userBack('system')
  prices()

  // As many points as there are.
  backOffice.store.points.rows[0].score = 30
  await tapped('拍照入库 拍照自动识别型号')
  await tapped('三星 30积分')
  await tapped('取消')
  // One point less than the price. 30 against 30 was enough to be asked for confirmation; 29
  // brings the offer to top up. The choice is closed and opened again so that it reads the new
  // balance.
  backOffice.store.points.rows[0].score = 29
  await userBack('system')
  await tapped('拍照入库 拍照自动识别型号')
  await tapped('三星 30积分')
  await expect.element(screen.getByText('本次将扣除30积分 您的积分不足，请充值')).toBeVisible()
  await tapped('去充值')
  await opened('/pages-store/mall/integral/index')
  backOffice.store.points.rows[0].score = 129
  await userBack('arrow')
  await expect.element(screen.getByText('Lumidex积分：129')).toBeVisible()

  await tapped('苹果(仅IMEI) 1积分')
  await expect.element(screen.getByText('本次将扣除1积分 请核对品牌是否选择正确')).toBeVisible()
  await tapped('确认')
  await opened('/pages/start/index/inquire')
  expect(topScreen()!.query).toEqual({ brand: '苹果' })

  await launch()
  await switchTab(billing)
  await tapped('拍照入库 拍照自动识别型号')
  for (const button of ['苹果(仅IMEI) 1积分', '充值']) {
    await tapped(button)
    await told('请登录后继续')
  }
})

test('a customer who is chosen brings their phone number, or none', async () => {
  await launch({ as: 'administrator', open: billing, before: ({ store }) => void store.channels.update({ channelName: '微信老客户' }, { phone: undefined }) })
  await tapped('维 修')
  const phone = fieldOf('手机号')
  // The second round starts from 张伟, whose number is then in the field, so an empty field proves
  // that it was cleared.
  for (const [before, customer, number] of [['门店散客', '张伟', '13911112222'], ['张伟', '微信老客户', '']]) {
    await screen.getByText(before!).click()
    await screen.getByText(customer!).click()
    await expect.element(screen.getByText(customer!)).toBeVisible()
    await opened(billing)
    await expect.element(phone).toHaveValue(number!)
  }
})

test('whoever is quicker than the usual customer goes on with them', async () => {
  const customer = Promise.withResolvers<void>()
  const { backOffice } = await launch({ as: 'administrator', open: billing })
  // Set before 维修 is tapped, because the usual customer is asked for then; the reply stays open
  // until resolve.
  backOffice.answer('GET', '/erp/channel/getListFirst', () => customer.promise.then(() => ({ code: 200, data: { id: 8, channelName: '张伟' } })))
  await tapped('维 修')
  await screen.getByText('请选择型号').click()
  await screen.getByText('iPhone 16 Plus').click()
  await opened(billing)
  await screen.getByRole('button', { name: /下一步/ }).click()
  // 下一步 was tapped while there was no customer yet. It goes on once the reply is in, and customer
  // 8 lands in the form data.
  customer.resolve()
  await opened('/pages-store/repair/billing/failure-quote')
  expect(topScreen()!.query.formData).toMatchObject({ channelId: 8, channelName: '张伟' })
})

test('a bookkeeping entry is checked, saved, and makes room for the next', async () => {
  const { backOffice } = await launch({ as: 'administrator', open: billing })
  const amount = screen.getByLabelText('记账金额')
  // Empties the field first, since a refused amount stays in it. 删除 is tapped until nothing is
  // left, then one button for each character.
  const type = async (keys: string) => {
    while ((amount.element() as HTMLInputElement).value)
      await tapped('删除')
    for (const key of keys)
      await tapped(key)
  }
  const entries = backOffice.store.bookkeeping
  const before = entries.rows.length

  await tapped('记 账')
  // Keys, what the field shows of them, and the message. 1.234 keeps its third decimal and is
  // refused on confirming, while the last 9 of 1000000.019 is not taken; the 1000000.01 that
  // remains is just over a million.
  for (const [keys, shown, message] of [
    ['', '', '请输入正确的金额'],
    ['0.00', '0.00', '请输入正确的金额'],
    ['01', '01', '请输入正确的金额'],
    ['1.234', '1.234', '请输入正确的金额'],
    ['1000000.019', '1000000.01', '金额不能大于100万'],
  ]) {
    await type(keys)
    await expect.element(amount).toHaveValue(shown)
    await tapped('确认')
    await told(message)
  }
  expect(entries.rows).toHaveLength(before)

  // The second point is ignored, which makes this 1.55.
  await type('1.5.5')
  await screen.getByRole('radio', { name: '销售' }).click()
  await screen.getByPlaceholder('请输入备注').click()
  await userEvent.keyboard('手机壳{Enter}两个')
  // Going to another kind and back must not lose the draft: what is saved below was entered before
  // it.
  await tapped('进 货')
  await tapped('记 账')

  const refused = backOffice.answer('POST', '/erp/purchase/saveAccounts', { code: 500, msg: '保存失败' })
  await tapped('确认')
  await told('保存失败')
  refused()
  await tapped('确认')
  await told('记账成功，请在【统计-记账明细】查看')
  expect(entries.rows.at(-1)).toMatchObject({ reType: 1, accountsAmount: 1.55, remark: '手机壳\n两个' })
  // A save clears amount and remark but leaves the type chosen. The refused save cleared nothing,
  // or the second 确认 could not have stored 1.55.
  await expect.element(amount).toHaveValue('')
  await expect.element(screen.getByPlaceholder('请输入备注')).toHaveValue('')
  await shown('radio', '销售').toBeChecked()
})

test('a model from the catalogue goes on to the confirm form', async () => {
  const { backOffice } = await launch({ as: 'administrator', open: modelChoice, query: { machineType: 'new', flowId: 7, accountsAmount: '2600' } })
  const model = (name: string) => expect.element(screen.getByRole('button', { name, exact: true }))

  await model('iPhone 16 Pro Max').toBeVisible()
  await tapped('全部系列')
  await screen.getByRole('button', { name: 'iPhone 15系列' }).last().click()
  await model('iPhone 16 Pro Max').not.toBeInTheDocument()
  await model('iPhone 15 Plus').toBeVisible()
  const search = screen.getByPlaceholder('请输入该品牌的型号')
  await search.fill('pro')
  await userEvent.keyboard('{Enter}')
  await expect.element(screen.getByText('暂无型号')).toBeVisible()
  await tapped('iPhone 15系列')
  await model('iPhone 15 Pro').toBeVisible()

  // The first brand of the category, all its series, and still the same search.
  await screen.getByRole('radio', { name: '平板' }).click()
  // iPad Air does not contain the searched "pro", so its absence shows that the search outlived
  // the change of category.
  await model('iPad Pro 11英寸 第4代').toBeVisible()
  await model('iPad Air 第5代').not.toBeInTheDocument()
  await tapped('华为')
  await screen.getByRole('radio', { name: /二手/ }).click()
  await tapped('MatePad Pro 13.2')
  await opened('/pages-store/start/confirm/index')
  const { zvProductId, zvBrandId } = (await import('#back-office/data/catalogue')).models.find(({ zvProductName }) => zvProductName === 'MatePad Pro 13.2')!
  const route = { machineType: 'old', flowId: '7', accountsAmount: '2600', category: '2', categoryStr: '平板' }
  // Query values come out as text: flowId went in as 7 and is '7' here. The radio tapped above has
  // also replaced new by old.
  expect(topScreen()!.query).toEqual({ ...route, brand: String(zvBrandId), brandStr: '华为', model: String(zvProductId), modelStr: 'MatePad Pro 13.2' })

  await userBack('arrow')
  await tapped('手写型号')
  await tapped('确认')
  await told('请输入机器型号')
  await userEvent.type(screen.getByPlaceholder('请输入具体型号+内存+颜色'), '台电 P25T 64G{Enter}')
  expect(topScreen()!.route).toBe(modelChoice)
  await tapped('确认')
  await opened('/pages-store/start/confirm/index')
  // A model written by hand brings no brand, brandStr or model, even though 华为 had been chosen
  // before.
  expect(topScreen()!.query).toEqual({ ...route, modelStr: '台电 P25T 64G' })
  expect(backOffice.requests.every(({ method }) => method === 'GET')).toBe(true)
})

test('a machine in stock gets another model; a way back waits until it is saved', async () => {
  const { backOffice } = await launch({ as: 'administrator', open: '/pages-store/library/edit-entry-lib/index', query: { machineId: 1 } })
  const init = vi.fn()
  // The spy has to be placed while the edit screen is on top. The model choice calls init on the
  // screen below it after a save, and not after a refused one.
  Object.assign(topScreen()!.methods, { init })
  const below = topScreen()!.route
  const [{ machineId }] = backOffice.store.machines.rows
  const machine = () => backOffice.store.machines.get(machineId)

  await open(modelChoice, { editModlID: machineId, machineType: 'new' })
  const refused = backOffice.answer('PUT', '/erp/machine/updateBaseProperty', { code: 500, msg: '保存失败' })
  await tapped('iPhone 16 Plus')
  await told('保存失败')
  refused()
  await tapped('iPhone 16 Plus')
  await told('型号修改成功')
  expect(machine()).toMatchObject({ productName: 'iPhone 16 Plus', brandName: '苹果', categoryName: '手机' })
  expect(init).toHaveBeenCalledOnce()
  await opened(below)

  await open(modelChoice, { editModlID: machineId })
  const saving = Promise.withResolvers<void>()
  // The save hangs until resolve, so the back below falls into the time before it is done. That
  // back is held: the route changes only once the reply is in.
  backOffice.answer('PUT', '/erp/machine/updateBaseProperty', usual => saving.promise.then(usual))
  await tapped('手写型号')
  await screen.getByPlaceholder('请输入具体型号+内存+颜色').fill('山寨机')
  await tapped('确认')
  await userBack('system')
  await opened(modelChoice)
  saving.resolve()
  await opened(below)
  expect(init).toHaveBeenCalledTimes(2)
  // findLast skips the earlier PUT requests. The body has no brand, and machineType is '1'
  // although the route gave none.
  expect(backOffice.requests.findLast(({ method }) => method === 'PUT')!.body)
    .toEqual({ machineId: String(machineId), machineType: '1', categoryId: 1, categoryName: '手机', productName: '山寨机' })
})

test('models of another brand never show, whatever fails or comes late', async () => {
  const { backOffice } = await launch({ as: 'administrator', open: modelChoice })
  const catalogue = '/erp/common/product'
  const late = Promise.withResolvers<void>()
  // Brand 2 fails in one request and is slow in the other, so nothing arrives that could replace
  // the models of 苹果; they have to go all the same.
  backOffice.answer('GET', `${catalogue}/getSeriesList/2`, { code: 500, msg: '查询失败' })
  backOffice.answer('GET', `${catalogue}/getSeriesAndProductList/2`, usual => late.promise.then(usual))

  await expect.element(screen.getByText('iPhone 16 Plus')).toBeVisible()
  await tapped('华为')
  await told('查询失败')
  await expect.element(screen.getByText('iPhone 16 Plus')).not.toBeInTheDocument()
  await expect.element(screen.getByText('iPhone 16系列')).not.toBeInTheDocument()
  await tapped('小米')
  await expect.element(screen.getByText('小米14 Pro')).toBeVisible()
  late.resolve()
  // A check for absence can pass at once, so the late reply first gets time to show up, should it
  // not be dropped.
  await new Promise(resolve => setTimeout(resolve, 50))
  await expect.element(screen.getByText('Mate 60 Pro')).not.toBeInTheDocument()

  // What came last time shows before the reply, for the same brand only.
  backOffice.answer('GET', `${catalogue}/getSeriesAndProductList/1`, { code: 500, msg: '列表查询失败' })
  // This request fails, so iPhone 16 Plus must come from what was kept of the earlier visit to the
  // brand.
  await tapped('苹果')
  await told('列表查询失败')
  await expect.element(screen.getByText('iPhone 16 Plus')).toBeVisible()
  await expect.element(screen.getByText('小米14 Pro')).not.toBeInTheDocument()
})

test('what the model choice could not load is offered again, and is not said to be missing', async () => {
  const catalogue = '/erp/common/product'
  const refused = () => refuse('查询失败')
  let reconnect: (() => void)[] = []
  // Both refusals must stand before the first screen asks. The functions that lift them are kept
  // in order: the categories first, then the brands of category 2.
  await launch({ as: 'administrator', open: modelChoice, before: ({ answer }) => reconnect = [
    answer('GET', `${catalogue}/getCategoryAll`, refused),
    answer('GET', `${catalogue}/getBrands/2`, refused),
  ] })
  const retry = screen.getByText('加载失败，点击重试')
  await expect.element(retry).toBeVisible()
  reconnect[0]()
  await retry.click()

  await screen.getByRole('radio', { name: '平板' }).click()
  await expect.element(retry).toBeVisible()
  // A failed load is not an empty result; 暂无型号 would claim that there are no models.
  await expect.element(screen.getByText('暂无型号')).not.toBeInTheDocument()
  reconnect[1]()
  await retry.click()
  await expect.element(screen.getByText('iPad Air 第5代')).toBeVisible()
})
