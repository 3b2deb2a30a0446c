/*
 * Covers a company's stock from the list by machine and by model to searching, pricing and picking
 * a supplier. The tests launch the app on a screen, act on it, and compare the figures shown with
 * those reckoned from the stored machines, and the filters chosen with the bodies of the requests
 * sent. Many of them replace an answer of the back office with a refusal, a lost reply or one that
 * stays out, to see what the screen says meanwhile. The stored machines are live: tests change
 * them to play a colleague, and read them to see what was saved.
 */
import type { BackOffice } from '#back-office/index'
import type { Account } from './launch'
import { expect, test } from 'vitest'
import { userEvent } from 'vitest/browser'
import { defineComponent, h } from 'vue'
import { isInStock } from '#back-office/company-stock'
import { ok, refuse } from '#back-office/reply'
import { useCompanyChannelChoice } from '@/features/channels/channel-choice'
import { back, open, topScreen } from '@/framework/stack'
import SupplierPicker from '@/pages-company/my/procurChannels/supplier/index.vue'
import { standIn } from '@/platform/stand-in'
import { unilConverter } from '@/utils/common/amounts'
import { colleague, comeBack, launch, launchScreens, screen } from './launch'

const stock = '/pages-company/library/index/index'
const machineList = '/erp/purchase/appInLibraryList'
const modelList = '/erp/store/appStoreListCountV2'
const totals = '/erp/purchase/selectCountForAppStoreCount'

/**
 * Leaves out the paging, so that a filter can be compared whole. Requests to several paths come in
 * the order they were sent.
 */
const bodies = (backOffice: BackOffice, ...paths: string[]) =>
  backOffice.requests.filter(({ path }) => paths.includes(path)).map(({ body: { pageNum, pageSize, ...filter } }) => filter)
const lastBody = (backOffice: BackOffice, path: string) => bodies(backOffice, path).at(-1)
/**
 * Reckoned afresh from the stored machines at each call, so a count taken after a change already
 * follows it.
 */
const companyStock = ({ company }: BackOffice) => company.machines.filter(machine => machine.tenantId === 1 && isInStock(machine))
const top = () => topScreen()!
/** Heads whose choice the list doesn't follow yet. */
const pale = () => Array.from(document.querySelectorAll('header button .opacity-45'), head => head.textContent)

/**
 * Waits until the dialog has gone, since the next click is meant for what lies beneath it.
 */
async function confirm() {
  await screen.getByText('确认', { exact: true }).click()
  await expect.poll(() => screen.getByRole('dialog').elements()).toEqual([])
}

test('the stock by machine, narrowed by single choices that count together', async () => {
  const { backOffice } = await launch({ as: 'company', open: stock })
  await expect.element(screen.getByText('库存数量')).toBeVisible()
  await expect.element(screen.getByText(String(companyStock(backOffice).length), { exact: true })).toBeVisible()

  await screen.getByRole('button', { name: '状态' }).click()
  await screen.getByRole('checkbox', { name: '待维修' }).click()
  await screen.getByRole('button', { name: '供应商' }).click()
  // A choice is marked as soon as it is made, and stays so when another head is opened, but the
  // list follows only after confirming.
  expect(pale()).toEqual(['待维修'])
  await screen.getByRole('checkbox', { name: '个人回收' }).click()
  await confirm()
  const found = companyStock(backOffice).filter(({ status, purchaseChannelId }) => status === 540 && purchaseChannelId === 1)
  // One state goes out twice, as a number and as a list of one, and the supplier under two names.
  // The single toEqual holds both spellings in place.
  await expect.poll(() => lastBody(backOffice, machineList)).toEqual({ status: 540, statusList: [540], purchaseChannelId: 1, channelId: 1 })
  // Figures asked with another filter than the list would tell the sum of other machines.
  expect(lastBody(backOffice, totals)).toEqual(lastBody(backOffice, machineList))
  await expect.element(screen.getByText(String(found.length), { exact: true })).toBeVisible()
  // A name of four characters is cut to two and dots in the head.
  await expect.element(screen.getByRole('button', { name: '个人...' })).toBeVisible()

  await screen.getByText('更多筛选').click()
  await screen.getByRole('tab', { name: '付款状态' }).click()
  await screen.getByText('已付款').click()
  await confirm()
  // Here 0 stands for a real choice, "已付款", and must not be dropped as if nothing were chosen.
  await expect.poll(() => lastBody(backOffice, machineList)).toMatchObject({ status: 540, paymentStatus: 0 })

  await screen.getByRole('button', { name: '待维修' }).click()
  await screen.getByText('清除所选').click()
  // Clearing is a choice like any other: it waits for confirmation too, and then both fields for
  // the state are gone. The empty purchase times come from the further filters, which were
  // confirmed before.
  expect(pale()).toEqual(['待维修'])
  await confirm()
  expect(pale()).toEqual([])
  await expect.poll(() => lastBody(backOffice, machineList)).toEqual({ purchaseChannelId: 1, channelId: 1, paymentStatus: 0, purchaseBeginTime: '', purchaseEndTime: '' })

  await screen.getByText('按型号').click()
  // The view by model has filters of its own, so nothing chosen for the machines is carried over,
  // neither to its list nor to its figures.
  await expect.poll(() => lastBody(backOffice, modelList)).toEqual({})
  expect(lastBody(backOffice, totals)).toEqual({})
})

test('a machine of which little is told can go on sale, and off', async () => {
  await launch({
    as: 'company',
    open: stock,
    // The second row holds nothing but its ID: a missing name or list of platforms mustn't break
    // the card.
    before: ({ answer }) => answer('POST', machineList, { code: 200, total: 2, rows: [{ orderId: 1, productName: 'iPhone 13', publishPlatforms: ['闲鱼C2C'] }, { orderId: 2 }] }),
  })
  await expect.element(screen.getByText('未匹配到型号')).toBeVisible()
  for (const [action, type] of [['发布', 'release'], ['下架', 'remove']]) {
    await screen.getByRole('button', { name: action, exact: true }).click()
    // Both buttons lead to the same screen, and just the type in the query tells it what to do.
    await expect.poll(() => top()).toMatchObject({ route: '/pages-company/tongshou/index/index', query: { orderId: '1', type } })
    back()
  }
})

test('a phone that was put away shows what colleagues have sold meanwhile', async () => {
  const { backOffice } = await launch({ as: 'company', open: stock })
  // The machine taken out is the one to be sold, so the count starts at others.length + 1 and must
  // end at others.length.
  const [machine, ...others] = companyStock(backOffice)
  await expect.element(screen.getByText(String(others.length + 1), { exact: true })).toBeVisible()
  // Written straight to the store, so the app can't know of it until it asks again on coming back.
  machine.status = 620
  comeBack()
  await expect.element(screen.getByText(String(others.length), { exact: true })).toBeVisible()
})

test('choices that could not be loaded are not said to be none', async () => {
  const { backOffice } = await launch({ as: 'company', open: stock })
  await screen.getByText('按型号').click()
  // A locator looks anew each time it is used, so one serves the three rounds.
  const retry = screen.getByText('加载失败，点击重试')
  for (const [head, path, choice] of [
    ['型号', '/erp/base/product/getBrands/1', '不限型号'],
    ['供应商', '/erp/channel/list', '个人回收'],
    ['更多筛选', '/system/user/getUserInfoByRoleKeys', '全部'],
  ]) {
    // The refusal has to stand before the head is opened, since opening it shows the choices. It
    // is lifted before the retry, which must then bring the choice named in the table.
    const allow = backOffice.answer('GET', path!, () => refuse('服务繁忙'))
    await screen.getByRole('button', { name: head, exact: true }).click()
    await expect.element(retry).toBeVisible()
    allow()
    await retry.click()
    await expect.element(screen.getByText(choice!, { exact: true })).toBeVisible()
    await screen.getByRole('button', { name: head, exact: true }).click()
  }
})

test('the stock by model, narrowed to models or to whole brands', async () => {
  const { backOffice } = await launch({ as: 'company', open: stock })
  await screen.getByText('按型号').click()
  await screen.getByRole('button', { name: '型号', exact: true }).click()
  await screen.getByRole('checkbox', { name: 'iPhone 16', exact: true }).click()
  await screen.getByRole('checkbox', { name: 'iPhone 16 Pro', exact: true }).click()
  // The tab of a brand counts the models chosen in it.
  await expect.element(screen.getByRole('tab', { name: '苹果 2' })).toBeVisible()
  // Choosing the brand as a whole takes the place of its two models, which is why neither of them
  // is in the request below.
  await screen.getByText('不限型号').click()
  await screen.getByRole('tab', { name: '华为' }).click()
  await screen.getByRole('checkbox', { name: 'Mate 60 Pro', exact: true }).click()
  // Two choices, not two models: one whole brand and one model of another.
  await expect.element(screen.getByRole('radio', { name: '手机 2' })).toBeVisible()
  await confirm()
  const all = companyStock(backOffice).filter(({ productName }) => productName === 'Mate 60 Pro')
  const [huawei] = all
  // Single models and whole brands go out in separate lists. The brand of the single model must
  // not be in the second, or its other models would be found as well.
  await expect.poll(() => lastBody(backOffice, modelList)).toEqual({ productIdList: [huawei.productId], brandIdList: [1] })

  await screen.getByText('Mate 60 Pro', { exact: true }).click()
  // The next screen gets the filter along as params, so that it lists the same machines as were
  // counted in its title.
  await expect.poll(() => top().query).toEqual({
    productId: String(huawei.productId),
    productName: 'Mate 60 Pro',
    title: `Mate 60 Pro ${all.length}台`,
    params: { productIdList: [huawei.productId], brandIdList: [1] },
  })
})

// Each account is bound to one field: owner, buyer or seller. The last column names the head under
// which that person can be chosen, and is empty where there is none to look at.
test.each([
  ['companyClerk', { ownerId: 2 }, '所属人'],
  ['companyBuyer', { purchaseBy: 3 }, '更多筛选'],
  ['companySeller', { sellBy: 4 }, ''],
] as [Account, object, string][])('%s sees only %o, whatever the filters say', async (as, scope, head) => {
  const { backOffice } = await launch({ as, open: stock })
  if (head) {
    await screen.getByRole('button', { name: head }).click()
    // Nobody else may be offered, so a single checkbox is left. Confirming without touching it
    // must not widen the scope.
    await expect.poll(() => document.querySelectorAll('[role=dialog] [role=checkbox]').length).toBe(1)
    await confirm()
  }
  await screen.getByText('按型号').click()
  await expect.poll(() => lastBody(backOffice, modelList)).toEqual(scope)
  // Goes through the requests from the very first, so a list asked for without the scope on
  // opening would be found too.
  for (const body of bodies(backOffice, machineList, totals))
    expect(body).toMatchObject(scope)
})

test('who sees only their own sales puts on sale what a colleague has just bought', async () => {
  const { backOffice } = await launch({ as: 'companySeller' })
  const { channels, machines, users } = backOffice.company
  // Business type 1 is the supplier bought from, and 2 the customer sold to. "as const" keeps the
  // two numbers as literal types.
  const [supplier, customer] = ([1, 2] as const).map(businessType => channels.get({ tenantId: 1, businessType }))
  // Sent in the name of another account while the seller stays signed in on the screen.
  await colleague(backOffice, 'company')('/erp/purchase/purchaseManuRecord', {
    channelId: supplier.channelId,
    purchaseBy: users.get({ userName: '王建国' }).userId,
    purchaseTime: '2026-01-01 10:00:00',
    paymentStatus: 1,
    productParamList: [{ productName: 'iPhone 13', imeiNoFirst: '359999000000001', purchaseAmount: '2000' }],
  })
  // New machines are added at the end, so the last row is the one just bought.
  const machine = machines.rows.at(-1)!
  // Makes sure of the starting point: the sale below must take the machine from 310 to 610.
  expect(machine.status).toBe(310)

  await open('/pages-company/sale/shelf-sale/index')
  // The machine isn't one of the seller's own sales, so it is sought by its number here rather
  // than in the stock.
  await screen.getByPlaceholder('请输入机器编号').fill(machine.machineNo)
  await screen.getByText('查询', { exact: true }).click()
  await screen.getByText('上架', { exact: true }).click()
  await screen.getByText('请选择客户').click()
  await screen.getByText(customer.channelName!, { exact: true }).click()
  await screen.getByText('确定', { exact: true }).click()
  await expect.element(screen.getByText('提交成功')).toBeVisible()
  expect(machine).toMatchObject({ status: 610, sellChannelId: customer.channelId })
})

test('a code with several kinds of numbers is sought as it reads', async () => {
  const { backOffice } = await launch({ as: 'company', open: '/pages-company/library/search-imei/index' })
  standIn.scanResult = 'Xy202405120000123'
  await screen.getByLabelText('扫码').click()
  // The whole code is sent, with its letters, their case and its digits; picking out the fifteen
  // or so digits as an IMEI would find something else.
  await expect.poll(() => lastBody(backOffice, machineList)).toEqual({ machineNoOrImeiOrPurchaseNo: 'Xy202405120000123' })
})

test('a cost that isn\'t known is no 0', async () => {
  // The purchase price is given as 0 and the total cost isn't given. The first must read "￥0" and
  // the second "￥--".
  await launch({ as: 'company', open: stock, before: ({ answer }) => answer('POST', machineList, { code: 200, rows: [{ orderId: 1, purchaseAmount: 0 }], total: 1 }) })
  await expect.element(screen.getByText('采购价：￥0')).toBeVisible()
  await expect.element(screen.getByText('总成本：￥--')).toBeVisible()
})

test('who sees no costs and one price finds the rest masked, and changes only that price', async () => {
  const { backOffice } = await launch({ as: 'companyClerk', open: stock })
  // The list shows the latest purchase first, so sorting the clerk's own machines the same way
  // gives the one on the first card. The times are texts, which localeCompare puts in order, and
  // toSorted leaves the array it is called on as it was.
  const [machine] = backOffice.company.machines.filter(machine => machine.ownerId === 2 && isInStock(machine)).toSorted((one, other) => other.purchaseTime.localeCompare(one.purchaseTime))
  // Kept before the change, since the object is the stored machine and will show whatever is
  // saved.
  const { wholesaleAmount } = machine
  await expect.element(screen.getByText('供应商：****').first()).toBeVisible()
  await expect.element(screen.getByText('采购价：****').first()).toBeVisible()
  // Looks at the text of the whole page, so that the amount can't slip in beside its mask.
  expect(document.body.textContent).not.toContain(unilConverter(machine.purchaseAmount))

  await screen.getByText('改价').first().click()
  // One field for the one price this account may see.
  expect(screen.getByPlaceholder('0.00').elements()).toHaveLength(1)
  // 0 is no price, and 12.345 has a digit too many behind the point.
  for (const wrong of ['0', '12.345']) {
    await screen.getByPlaceholder('0.00').fill(wrong)
    await screen.getByText('保存').click()
    await expect.element(screen.getByText('请输入正确的零售价')).toBeVisible()
  }
  await screen.getByPlaceholder('0.00').fill('8888')
  await screen.getByText('保存').click()
  await expect.element(screen.getByText('更新成功')).toBeVisible()
  // The other price must come through untouched, although the clerk has no field for it.
  expect(machine).toMatchObject({ retailAmount: 8888, wholesaleAmount })
  await screen.getByText('改价').first().click()
  await expect.element(screen.getByPlaceholder('0.00')).toHaveValue('8888')

  // A colleague's machine isn't found either.
  await open('/pages-company/library/search-imei/index', { searchVal: companyStock(backOffice).find(({ ownerId }) => ownerId !== 2)!.imeiNoFirst })
  // That machine is in the company's stock, so it is the clerk's scope that leaves the search
  // empty.
  await expect.element(screen.getByText('未查询到相关机器')).toBeVisible()
})

test('only the price that was touched is changed: the other may be a colleague\'s newer one', async () => {
  const { backOffice } = await launch({ as: 'company', open: stock })
  const updates = () => bodies(backOffice, '/erp/store/updateMachinePriceV2')
  await screen.getByText('改价').first().click()
  await screen.getByText('保存').click()
  await expect.element(screen.getByText('保存')).not.toBeInTheDocument()
  // Saving without a change closes the dialog and sends nothing.
  expect(updates()).toEqual([])

  await screen.getByText('改价').first().click()
  // The first card again, being the latest purchase.
  const orderId = companyStock(backOffice).toSorted((one, other) => other.purchaseTime.localeCompare(one.purchaseTime))[0]!.orderId
  const machine = backOffice.company.machines.get(orderId)
  // Plays the colleague: the wholesale price changes while the dialog is open and still shows the
  // older one.
  machine.wholesaleAmount = 7777
  await screen.getByPlaceholder('0.00').last().fill('8888')
  await screen.getByText('保存').click()
  await expect.element(screen.getByText('更新成功')).toBeVisible()
  // The request carries both prices. The untouched one goes out as the colleague's 7777, so saving
  // the retail price doesn't set it back.
  expect(updates()).toEqual([{ orderId, wholesaleAmount: '7777', retailAmount: '8888' }])
  expect(machine).toMatchObject({ wholesaleAmount: 7777, retailAmount: 8888 })

  // Saved, but nobody heard of it: the old price is a change again.
  await screen.getByText('改价').first().click()
  // The usual handling runs first, so 9999 is really stored; the error afterwards loses just the
  // reply.
  const end = backOffice.answer('POST', '/erp/store/updateMachinePriceV2', async (usual) => {
    await usual()
    throw new Error('Connection lost')
  })
  await screen.getByPlaceholder('0.00').last().fill('9999')
  await screen.getByText('保存').click()
  await expect.element(screen.getByText(/没有收到回复/)).toBeVisible()
  end()
  // 8888 is the price the screen knew before, but the store now holds 9999. Taken for unchanged,
  // it would not be sent and 9999 would stay.
  await screen.getByPlaceholder('0.00').last().fill('8888')
  await screen.getByText('保存').click()
  await expect.element(screen.getByText('更新成功')).toBeVisible()
  expect(machine.retailAmount).toBe(8888)
})

test('figures are "--" until those of the shown list are known', async () => {
  // The machines load as usual and the totals alone are refused, so cards can stand beneath
  // figures that aren't known.
  const { backOffice } = await launch({ as: 'company', open: stock, before: ({ answer }) => answer('POST', totals, () => refuse('服务繁忙')) })
  const figures = () => document.querySelector('header dl')!.textContent
  // Once a card is there the list has loaded, and the figures must still be dashes rather than 0.
  await expect.element(screen.getByText('改价').first()).toBeVisible()
  expect(figures()).toMatch(/库存数量\s*--\s*总成本\s*--/)
  await screen.getByText('按型号').click()
  await expect.poll(figures).toMatch(/均台成本：--/)

  const search = '/pages-company/library/search-imei/index'
  await open(search, { searchVal: '356789104512345' })
  await expect.element(screen.getByText(/共查询到/)).toHaveTextContent('共查询到1条数据')
  // From here on the list gets no reply, so the next search stays under way.
  backOffice.answer('POST', machineList, () => new Promise(() => {}))
  // Four characters are enough for a search. The 1 belonged to the number before and mustn't be
  // shown for this one.
  await screen.getByPlaceholder('IMEI/机器编号/平台采购编号').fill('3567')
  await expect.element(screen.getByText(/共查询到/)).toHaveTextContent('共查询到--条数据')
})

test('names that couldn\'t be had come once they are needed again, and so do new ones', async () => {
  const staffList = '/system/user/getUserInfoByRoleKeys'
  // Both the names and the list fail at first, so there is one retry to press, and it is the
  // list's.
  const { backOffice } = await launch({ as: 'company', open: stock, before: ({ answer }) => {
    answer('GET', staffList, () => refuse('服务繁忙'))
    answer('POST', machineList, () => refuse('服务繁忙'))
  } })
  const retry = screen.getByText('加载失败，点击重试')
  await expect.element(retry).toBeVisible()
  // Passing the usual handling on puts an end to the refusal.
  backOffice.answer('GET', staffList, usual => usual())
  backOffice.answer('POST', machineList, usual => usual())
  await retry.click()
  // Just the list was asked for again by hand; the names have to come with it.
  await expect.element(screen.getByText('所属人：王建国').first()).toBeVisible()

  const [newest] = companyStock(backOffice).toSorted((one, other) => other.purchaseTime.localeCompare(one.purchaseTime))
  // An owner whom the names loaded so far don't include, so the refresh has to ask for them once
  // more.
  newest!.ownerId = 999
  backOffice.answer('GET', staffList, () => ok([{ userId: 999, userName: '新同事' }]))
  await screen.getByLabelText('刷新').click()
  await expect.element(screen.getByText('所属人：新同事')).toBeVisible()

  // That answer names nobody else, and isn't asked for again and again.
  await new Promise(resolve => setTimeout(resolve, 300))
  // The pause gives a loop time to show itself. The limit leaves room for the first attempts, the
  // retry and the refresh, but a request after every answer would soon exceed it.
  expect(backOffice.requests.filter(({ path }) => path === staffList).length).toBeLessThan(6)
})

test('a price changed anywhere shows everywhere, in the machine\'s record and its log', async () => {
  const { backOffice } = await launch({ as: 'company', open: stock })
  await screen.getByLabelText('搜索').click()
  await expect.element(screen.getByText('暂无历史记录')).toBeVisible()
  const field = screen.getByPlaceholder('IMEI/机器编号/平台采购编号')
  await field.fill('356')
  // Three characters are too few to search, and the blank at the end is cut off. One search goes
  // out for the two entries.
  await field.fill('356789104512345 ')
  await expect.element(screen.getByText(/共查询到/)).toHaveTextContent('共查询到1条数据')
  // The stock beneath uses the same path, so its requests are sifted out by the field only a
  // search has.
  expect(bodies(backOffice, machineList).filter(body => 'machineNoOrImeiOrPurchaseNo' in body)).toEqual([{ machineNoOrImeiOrPurchaseNo: '356789104512345' }])

  // Empty once the dialog has closed, which reprice() waits for; otherwise the values in order,
  // wholesale first and retail second.
  const prices = () => screen.getByPlaceholder('0.00').elements().map(input => (input as HTMLInputElement).value)
  // Enter must leave the dialog open, or the press on "保存" that follows would find no button.
  const reprice = async (at: number, price: string) => {
    await screen.getByPlaceholder('0.00').nth(at).fill('')
    // "完成" on a phone's keyboard leaves the field, and no more.
    await userEvent.keyboard(`${price}{Enter}`)
    await screen.getByText('保存').click()
    await expect.poll(prices).toEqual([])
  }
  await screen.getByText('改价').click()
  await reprice(1, '2599')
  await screen.getByText('iPhone 13 128G 午夜色').click()
  // Changed in the search results, and the record opened from there must already tell it.
  await expect.element(screen.getByText(/零售价:￥2,599.00/)).toBeVisible()
  // The third button of that caption in the record opens the prices; the two before it are for the
  // IMEI and the description.
  await screen.getByText('修改').nth(2).click()
  await reprice(0, '2299')
  await screen.getByText('日志').click()
  await expect.element(screen.getByText('详情：零售价由「2510」改为「2599」')).toBeVisible()
  await expect.element(screen.getByRole('heading', { name: /^9\s*改价/ })).toBeVisible()

  // The stock hasn't been asked again.
  back(3)
  await screen.getByText('改价').first().click()
  // 2599 was set in the search and 2299 in the record; the stock's own dialog must know both.
  await expect.poll(prices).toEqual(['2299', '2599'])

  // A reply that was under way still tells the old price.
  await screen.getByText('取消').click()
  // Does nothing until the request has been handled; then it is replaced by the function that lets
  // the reply go.
  let late = () => {}
  const end = backOffice.answer('POST', machineList, async (usual) => {
    // The copy fixes the prices as they are at this moment. Without it the reply could follow the
    // stored machine and tell the new price, and the test would prove nothing.
    const reply = structuredClone(await usual())
    return new Promise(resolve => late = () => resolve(reply))
  })
  await screen.getByLabelText('刷新').click()
  await screen.getByText('改价').first().click()
  // Lifted while the one reply is held back, so that later requests are answered as usual.
  end()
  await reprice(0, '2199')
  // The old reply, with 2299 in it, arrives after 2199 was saved.
  late()
  // Time enough for the late reply to be taken in before the prices are read.
  await new Promise(resolve => setTimeout(resolve, 50))
  await screen.getByText('改价').first().click()
  // The price saved later wins over the reply that was made earlier.
  await expect.poll(prices).toEqual(['2199', '2599'])
})

test('a search for less than four characters leaves the results as they were, whatever happens to them', async () => {
  const { backOffice } = await launch({ as: 'company', open: '/pages-company/library/search-imei/index', query: { searchVal: '356789104512345' } })
  await expect.element(screen.getByText(/共查询到/)).toHaveTextContent('共查询到1条数据')
  // An empty field falls under the four characters too: no search starts, and the result stays
  // usable for the steps below.
  await screen.getByPlaceholder('IMEI/机器编号/平台采购编号').fill('')
  await screen.getByText('改价').click()
  await screen.getByPlaceholder('0.00').last().fill('2588')
  await screen.getByText('保存').click()
  await expect.element(screen.getByText('更新成功')).toBeVisible()
  await screen.getByText('iPhone 13 128G 午夜色').click()
  await expect.poll(() => top().route).toBe('/pages-company/publicPage/MachineDetail')
  back()
  await expect.element(screen.getByText(/共查询到/)).toHaveTextContent('共查询到1条数据')
  // The search on opening is the single one. Neither the new price, nor the look at the record,
  // nor coming back has asked for the list again.
  expect(bodies(backOffice, machineList)).toHaveLength(1)
})

test('a model found by name tells its stock, also after a failure', async () => {
  const { backOffice } = await launch({ as: 'company', open: '/pages-company/library/search-type/index' })
  const field = screen.getByPlaceholder('请输入型号')
  // An empty field and a single character are each turned down with a message of their own.
  for (const [text, told] of [['', '搜索数据为空'], ['i', '至少需要搜索两个字符']]) {
    await field.fill(text)
    await userEvent.keyboard('{Enter}')
    await expect.element(screen.getByText(told)).toBeVisible()
  }
  const allow = backOffice.answer('GET', '/erp/product/getProducts/search', () => refuse('服务繁忙'))
  await field.fill('Mate 60 Pro')
  await userEvent.keyboard('{Enter}')
  await expect.element(screen.getByText('服务繁忙')).toBeVisible()
  // The failed search must be over before the refusal is lifted, so that the failure and the new
  // attempt don't mix.
  await expect.poll(() => document.querySelector('[role=progressbar]')).toBeNull()
  allow()

  // The name was kept although its search failed, and pressing it searches again.
  await screen.getByRole('button', { name: 'Mate 60 Pro' }).click()
  // Results bear the brand behind the name, which tells them from the kept search. The name with
  // the plus is another model, and its lack of stock must not be mixed up with the stock of the
  // one without.
  await screen.getByRole('button', { name: 'Mate 60 Pro+ 华为' }).click()
  await expect.element(screen.getByText('未查询到库存')).toBeVisible()
  await screen.getByRole('button', { name: 'Mate 60 Pro 华为' }).click()
  const count = companyStock(backOffice).filter(({ productName }) => productName === 'Mate 60 Pro').length
  await screen.getByText(`${count}台`).click()
  await expect.poll(() => top().query).toMatchObject({ productName: 'Mate 60 Pro', title: `Mate 60 Pro ${count}台` })
  back()
  await field.fill('')
  // With the field empty the kept searches are offered again.
  await expect.element(screen.getByRole('button', { name: 'Mate 60 Pro' })).toBeVisible()
})

test('a model\'s stock by memory and colour, once more after a look at a machine', async () => {
  const rows = (backOffice: BackOffice) => companyStock(backOffice).filter(({ productName }) => productName === 'iPhone 13')
  const before = (backOffice: BackOffice) => {
    const [sample] = rows(backOffice)
    // Fourteen copies of one machine in a memory size of their own: at 0 to 2 gives three green
    // ones, at 3 to 13 eleven red ones.
    for (let at = 0; at < 14; at++)
      backOffice.company.machines.insert({ ...sample, orderId: '', imeiNoFirst: `99${at}`, pjtMemory: '512G', pjtColor: at < 3 ? '绿色' : '红色' })
  }
  const { backOffice } = await launch({ as: 'company', open: '/pages-company/purchase/new-repertory/search-color', query: { productId: 15, productName: 'iPhone 13', title: 'iPhone 13' }, before })
  // Counted after the launch, so the fourteen copies are included.
  await expect.element(screen.getByRole('tab', { name: `全部 ${rows(backOffice).length}台` })).toBeVisible()
  await screen.getByRole('radio', { name: '512G' }).click()
  await expect.element(screen.getByRole('tab', { name: '全部 14台' })).toBeVisible()
  await expect.element(screen.getByRole('tab', { name: '绿色 3台' })).toBeVisible()
  // Choosing one size narrows the colours but not the sizes, or there would be no way to another.
  await expect.element(screen.getByRole('radio', { name: '128G' })).toBeVisible()
  await screen.getByRole('tab', { name: '红色 11台' }).click()
  await expect.poll(() => document.querySelectorAll('article').length).toBe(11)

  await screen.getByText('苹果 iPhone 13 512G 红色').first().click()
  await expect.poll(() => top().route).toBe('/pages-company/publicPage/MachineDetail')
  back()
  // Folding the colours away hides the tabs, but the choice of red holds, so eleven machines
  // remain.
  await screen.getByLabelText('收起颜色').click()
  expect(screen.getByRole('tab').elements()).toEqual([])
  await expect.poll(() => document.querySelectorAll('article').length).toBe(11)
})

test('counts that come as text are added up', async () => {
  await launch({
    as: 'company',
    open: '/pages-company/purchase/new-repertory/search-color',
    query: { productId: 15, productName: 'iPhone 13', title: 'iPhone 13' },
    // The counts are texts: added as they are, '3' and '11' would be strung together instead of
    // giving 14. The sizes are null, which must not keep the colours from being shown.
    before: ({ answer }) => answer('POST', '/erp/store/appStoreListByProductNameCountV2', { code: 200, data: { memory: null, color: [{ color: '绿色', productIdCount: '3' }, { color: '红色', productIdCount: '11' }] } }),
  })
  await expect.element(screen.getByRole('tab', { name: '全部 14台' })).toBeVisible()
})

test('a supplier is picked under their letter, and told to the chooser that asked', async () => {
  const [opener, picker] = ['/pages-company/home/index/index', '/pages-company/my/procurChannels/supplier/index'] as const
  const heard: unknown[] = []
  const listener = defineComponent(() => {
    // Listens for the other kind of channel. If it were told of a supplier, its entry would spoil
    // the comparison at the end.
    useCompanyChannelChoice(2, () => heard.push('the customer\'s'))
    // Notes the route at the moment of hearing, to prove that the chooser is told once its own
    // screen is on top again.
    const choose = useCompanyChannelChoice(1, channel => heard.push([top().route, channel]))
    return () => h('button', { onClick: choose }, '选择供应商')
  })
  const { backOffice } = await launchScreens({ [opener]: listener, [picker]: SupplierPicker })
  // A digit, a small and a capital letter, Chinese names and an empty one: each kind needs a place
  // in the grouping or must be left out without harm.
  const names = ['张姐', 'zoe', 'A1数码', '', '8号仓', '赵经理']
  const channels = names.map((channelName, at) => ({ channelId: at + 1, channelName, collectionType: '1', bankAccountId: 7 }))
  // Finds by part of the name as asked for; an empty text is part of every name and so brings the
  // whole list.
  const list = ({ query }: { query: Record<string, string> }) => ok(channels.filter(({ channelName }) => channelName.includes(query.channelName)))
  backOffice.answer('GET', '/erp/channel/list', (_, asked) => list(asked))
  await screen.getByText('选择供应商').click()

  // One child of each section is its heading, so it is taken off the count.
  const groups = () => Array.from(document.querySelectorAll('section[aria-label]'), ({ ariaLabel, children }) => [ariaLabel, children.length - 1])
  // Under Z stand "zoe" and the two Chinese names whose reading begins with zh. The nameless
  // channel is in no group, so five of the six are listed.
  await expect.poll(groups).toEqual([['8', 1], ['A', 1], ['Z', 3]])

  await screen.getByText('搜索', { exact: true }).click()
  await expect.element(screen.getByText('请输入供应商名称')).toBeVisible()
  const field = screen.getByPlaceholder('请输入供应商名称')
  await field.fill('查无此人')
  await userEvent.keyboard('{Enter}')
  await expect.element(screen.getByText('暂无供应商')).toBeVisible()
  expect(groups()).toEqual([])

  backOffice.answer('GET', '/erp/channel/list', () => refuse('服务繁忙'))
  // Emptying the field asks for the whole list again without Enter, and this time runs into the
  // refusal.
  await field.fill('')
  await expect.element(screen.getByText('查询异常')).toBeVisible()
  // The same answer as at first, put back so that the search after the failure can succeed.
  backOffice.answer('GET', '/erp/channel/list', (_, asked) => list(asked))
  await field.fill('张')
  await userEvent.keyboard('{Enter}')
  await screen.getByText('张姐').click()
  // Exactly one entry: the supplier's chooser heard once, back on its own screen, and got the
  // whole channel rather than its ID.
  await expect.poll(() => heard).toEqual([[opener, channels[0]]])
})
