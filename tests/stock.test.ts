/*
 * Drives the app in a browser through the stock screen: listing, filtering, selling, scanning,
 * booking in and looking up deletions. Tests of the whole app launch it with a back office whose
 * store and request log they can read, so expected figures come from the records the app is
 * served. They replace single answers with `answer`, act through visible texts and roles, then
 * check the screen, the route stack and the requests. What the first load must meet has to be set
 * up in `before`; a change made after `launch` only reaches later requests. The card tests at the
 * end mount the list card by itself.
 */
import type { MachineRecord } from '#back-office/data/stock'
import type { BackOffice } from '#back-office/index'
import type { StockRow } from '@/records/stock'
import { expect, test } from 'vitest'
import { userEvent } from 'vitest/browser'
import { defineComponent, h } from 'vue'
import ListCard from '@/features/stock/list-card.vue'
import { back, open, switchTab, topScreen } from '@/framework/stack'
import { standIn } from '@/platform/stand-in'
import { storage } from '@/platform/storage'
import { launch, launchScreens, screen } from './launch'

const route = '/pages/library/index/index'
const listPath = '/erp/stock/selectMachineDetail'

/**
 * Compares the whole path, so requests for the figures, whose path merely adds "Statistics", are
 * not counted as requests for rows.
 */
const asked = (backOffice: BackOffice, path = listPath) => backOffice.requests.filter(request => request.path === path)
/**
 * Filters the store anew on each call, so the same call gives a smaller result after a sale.
 * Status 2 is in stock, and a sold machine has 3; kind 1 is shown as 二手 and kind 2 as 新机.
 */
const inStock = ({ store }: BackOffice, shopId: number, machineType: number) => store.machines.filter({ machineStatus: 2, shopId, machineType })
/**
 * Must be called anew after each navigation, because another screen is then on top. The assertion
 * holds only once the app has been launched.
 */
const top = () => topScreen()!
/**
 * Without `exact` the text would also match longer labels such as 批量出库 and 确认出库.
 */
const sellFirst = () => screen.getByText('出库', { exact: true }).first().click()

/** By way of another tab. */
async function leaveAndReturn() {
  await screen.getByRole('button', { name: '统计' }).click()
  // The second tab is pressed only after the first switch is done. Otherwise the stock screen
  // might still be on top, and nothing would have been left.
  await expect.poll(() => top().route).toBe('/pages/statistic/index/index')
  await screen.getByRole('button', { name: '库存' }).click()
}

test('the stock by kind, and the way to a machine', async () => {
  const { backOffice } = await launch({ as: 'administrator', open: route })
  const [used, fresh] = [inStock(backOffice, 1, 1), inStock(backOffice, 1, 2)]
  await expect.element(screen.getByText(/在库数/)).toHaveTextContent(`在库数(二手)：${used.length}台`)
  await screen.getByText('新机', { exact: true }).first().click()
  await expect.element(screen.getByText(/在库数/)).toHaveTextContent(`在库数(新机)：${fresh.length}台`)
  // Each amount is converted before it is added, since adding strings would join them: 0 + '100' +
  // '20' gives '010020' instead of 120.
  await expect.element(screen.getByText(/在库成本/)).toHaveTextContent(`在库成本：￥${fresh.reduce((sum, { purchaseAmount, otherCostsAmount }) => sum + Number(purchaseAmount) + Number(otherCostsAmount), 0)}`)

  // Counted before leaving, so that the requests of the first load and of the switch to new
  // machines don't blur what coming back adds.
  const lists = asked(backOffice).length
  await screen.getByText('配件', { exact: true }).click()
  await expect.poll(() => top().route).toBe('/pages-store/library/accessory/index')
  back()
  await expect.element(screen.getByRole('button', { name: '新机' })).toHaveAttribute('aria-pressed', 'true')
  // Coming back asks for the loaded rows once more.
  await expect.poll(() => asked(backOffice).length).toBe(lists + 1)

  await screen.getByText(fresh[0].productName).first().click()
  await expect.poll(() => top().route).toBe('/pages-store/library/edit-entry-lib/index')
  // The route's query holds strings, so the numeric id has to be converted for `toEqual` to match.
  expect(top().query).toEqual({ machineId: String(fresh[0].machineId) })
})

test('the chosen branch is remembered', async () => {
  const { backOffice, restart } = await launch({ as: 'administrator', open: route })
  await screen.getByText('华强北总店').click()
  // A branch the user has no right to stays in the list, with the reason as part of its name, but
  // can't be chosen.
  await expect.element(screen.getByRole('radio', { name: '宝安分店 无权限' })).toBeDisabled()
  await screen.getByText('龙华分店').click()
  const second = `在库数(二手)：${inStock(backOffice, 2, 1).length}台`
  await expect.element(screen.getByText(/在库数/)).toHaveTextContent(second)
  // Read without polling: by the time the figure of branch 2 is shown, the choice must already be
  // saved for user 1.
  expect(backOffice.store.settings.get(1).inventoryShopId).toBe(2)

  await restart()
  // Only the tab is opened again and no branch is chosen, so the figure of branch 2 can only come
  // from the remembered choice.
  await switchTab(route)
  await expect.element(screen.getByText(/在库数/)).toHaveTextContent(second)
  await expect.element(screen.getByText('龙华分店')).toBeVisible()
})

test('machines of another branch or kind never stand in for those that could not be loaded', async () => {
  const { backOffice } = await launch({
    as: 'administrator',
    open: route,
    // Moved from the branch that was chosen last.
    before: ({ store }) => {
      // The remembered branch 1 is not among the user's branches 2 and 3, so the screen has to
      // settle on 龙华分店, branch 2. Both changes belong in `before`, as the first load reads them.
      store.settings.insert({ userId: 1, inventoryShopId: 1 })
      store.users.update(1, { shopId: [2, 3] })
    },
  })
  await expect.element(screen.getByText('龙华分店')).toBeVisible()
  await expect.element(screen.getByText(/在库数/)).toHaveTextContent(`在库数(二手)：${inStock(backOffice, 2, 1).length}台`)

  // Rows and figures are separate requests, so both are refused. Each `answer` returns a function
  // that restores the usual reply, and both must be called before the retry can succeed.
  const allow = backOffice.answer('POST', listPath, { code: 500, msg: '服务繁忙' })
  const allowCount = backOffice.answer('POST', `${listPath}Statistics`, { code: 500, msg: '服务繁忙' })
  await screen.getByText('新机', { exact: true }).first().click()
  await expect.element(screen.getByText(/在库数/)).toHaveTextContent('在库数(新机)：--台')
  // The used machines listed a moment ago have to be gone, not left standing under the heading for
  // new ones.
  expect(top().scroller!.querySelector('article')).toBeNull()
  allow()
  allowCount()
  // One tap has to load rows and figures alike; the figure is then that of branch 2 and kind 2, so
  // the failure has changed neither choice.
  await screen.getByText('加载失败，点击重试').click()
  await expect.element(screen.getByText(/在库数/)).toHaveTextContent(`在库数(新机)：${inStock(backOffice, 2, 2).length}台`)
})

// One code per outcome: the first finds nothing and stays on the stock screen, the second opens
// machine 1 directly, and the third is handed to the search screen as its search value.
test.each([
  ['000000', route, {}],
  ['4512345', '/pages-store/library/edit-entry-lib/index', { machineId: '1' }],
  ['3567', '/pages-store/library/search/index', { searchValue: '3567' }],
])('a scan of %s leads to %s', async (code, leadsTo, query) => {
  await launch({ as: 'administrator', open: route })
  // Has to be set before the button is pressed, as the press starts the scan that reads it.
  standIn.scanResult = code
  await screen.getByLabelText('扫码').click()
  // If the app stays where it is, route and query are right even before the scan, and the poll
  // below would pass at once. The message proves that the scan was handled.
  if (leadsTo === route)
    await expect.element(screen.getByText('没有搜索到相关机器')).toBeVisible()
  await expect.poll(() => [top().route, top().query]).toEqual([leadsTo, query])
})

test('several machines are sold together; the way to the customers keeps the ticks', async () => {
  const { backOffice } = await launch({ as: 'administrator', open: route })
  const chosen = Promise.withResolvers<void>()
  // The default customer is held back until `chosen` resolves, so the test can pick another one
  // first and then let the late answer arrive.
  backOffice.answer('GET', '/erp/channel/getListFirst', async (usual) => {
    await chosen.promise
    return usual()
  })
  const startBatch = async () => {
    await screen.getByText('批量操作').click()
    await screen.getByText('批量出库').click()
  }
  // Locators look up their elements at each use, so they can be made before any checkbox or
  // customer field is on the screen.
  const ticks = screen.getByRole('checkbox', { name: '选择' })
  const customer = screen.getByText('销售渠道')

  await startBatch()
  // With nothing ticked, confirming asks for a machine.
  await screen.getByText('确认出库').click()
  await expect.element(screen.getByText('请选择机器')).toBeVisible()
  await ticks.first().click()
  // Whoever leaves otherwise has done with it.
  await leaveAndReturn()
  await startBatch()
  await expect.element(screen.getByText('已选：0台')).toBeVisible()

  await ticks.nth(0).click()
  await ticks.nth(1).click()
  // Taken before the sale, because the sold machines no longer match the filter afterwards. The
  // list shows the machines in the store's order, so the first two ticks belong to the first two
  // records.
  const sold = inStock(backOffice, 1, 1).slice(0, 2)
  await screen.getByText('确认出库').click()
  await customer.click()
  await screen.getByText('李记手机维修').click()
  // The chosen customer must be on the screen before the default one is released, or the test
  // wouldn't show that a late answer leaves the choice alone.
  await expect.element(screen.getByText('李记手机维修')).toBeVisible()
  // The default customer comes too late.
  chosen.resolve()
  await expect.element(screen.getByText('已选：2台')).toBeVisible()

  await screen.getByPlaceholder('0.00').fill('5000.5')
  await screen.getByText('未结清', { exact: true }).last().click()
  await screen.getByPlaceholder(/快递费/).fill('12')
  await screen.getByPlaceholder('非必填', { exact: true }).fill('顺丰')
  // The page and the drawer both have a button of this name, and the drawer's comes last. The bare
  // element is clicked because two clicks in a row leave the app no time to redraw between them;
  // still only one request may go out.
  const save = screen.getByRole('button', { name: '确认出库' }).last().element() as HTMLElement
  save.click()
  save.click()

  await expect.element(screen.getByText('出库成功！')).toBeVisible()
  await expect.element(screen.getByText('机器数量: 2台')).toBeVisible()
  await expect.element(screen.getByText('¥5000.5')).toBeVisible()
  expect(asked(backOffice, '/erp/sell/outboundMachineBatch')).toHaveLength(1)
  // Totals are shared out evenly among the two machines: 5000.5 / 2 = 2500.25 and 12 / 2 = 6. The
  // number in the result screen's query ties together the sales made in one go.
  expect(backOffice.store.sales.filter({ sellParentNo: top().query.sellParentNo as string })).toMatchObject(sold.map(({ machineId }) =>
    ({ machineId, sellAmount: 2500.25, otherAmount: 6, collectionStatus: 1, sellChannelName: '李记手机维修', remark: '顺丰' })))

  // Going back must show the stock without the two sold machines and with batch mode ended, which
  // is when 批量操作 can be seen again.
  await screen.getByText('返回', { exact: true }).click()
  await expect.element(screen.getByText(/在库数/)).toHaveTextContent(`在库数(二手)：${inStock(backOffice, 1, 1).length}台`)
  await expect.element(screen.getByText('批量操作')).toBeVisible()
})

test('ticks outlive a filter: the drawer names what it sells, and leaves out what a colleague has sold', async () => {
  // With `false` no customer has ordered these machines, so the warning with its countdown doesn't
  // come between the button and the drawer.
  const { backOffice } = await launch({ as: 'administrator', open: route, before: ({ answer }) => answer('POST', '/erp/syncSell/getObligationByMachineIds', { code: 200, data: false }) })
  // These are the store's own records, not copies: a status set on one of them later is what the
  // back office goes by, and a sale shows on them.
  const [first, second, third] = inStock(backOffice, 1, 1) as [MachineRecord, MachineRecord, MachineRecord]
  const ticks = screen.getByRole('checkbox', { name: '选择' })
  const drawer = screen.getByRole('dialog')
  await screen.getByText('批量操作').click()
  await screen.getByText('批量出库').click()
  for (const at of [0, 1, 2])
    await ticks.nth(at).click()
  // None of them is on it.
  await screen.getByRole('button', { name: '状态' }).click()
  await screen.getByRole('checkbox', { name: '已结清' }).click()
  // Replaced before the filter is confirmed, since confirming sends the request. It is never put
  // back, so from here on the list stays empty and the drawer can't take its names from the
  // visible rows.
  backOffice.answer('POST', listPath, { code: 200, rows: [], total: 0 })
  await screen.getByText('确认', { exact: true }).click()
  await expect.element(screen.getByText('暂无机器')).toBeVisible()
  await expect.element(screen.getByText('已选：3台')).toBeVisible()

  await screen.getByText('确认出库').click()
  // The names stand in the order of ticking, joined by 、, although none of the three is listed any
  // more.
  await expect.element(drawer.getByText(/^3台：/)).toHaveTextContent(`3台： ${[first, second, third].map(({ productName }) => productName).join('、')}`)

  // The colleague's sale takes place while the drawer is open, so the app learns of it only from
  // the back office.
  first.machineStatus = 3
  await screen.getByPlaceholder('0.00').fill('9000')
  await drawer.getByText('确认出库').click()
  await expect.element(screen.getByText(new RegExp(`^${first.productName}已不在库存，不再出库。`))).toBeVisible()
  await screen.getByText('知道了').click()
  await expect.element(drawer.getByText(/^2台：/)).toBeVisible()
  await expect.element(screen.getByText('已选：2台')).toBeInTheDocument()
  // The typed amount is for the whole sale and stays as it is when the machines drop from 3 to 2;
  // it isn't scaled down to 6000.
  await expect.element(screen.getByPlaceholder('0.00')).toHaveValue('9000')
  await drawer.getByText('确认出库').click()
  await expect.element(screen.getByText('机器数量: 2台')).toBeVisible()
  expect([second, third]).toMatchObject([{ machineStatus: 3 }, { machineStatus: 3 }])
})

test('a machine that a colleague has sold leaves the list with the refused sale', async () => {
  const { backOffice } = await launch({ as: 'administrator', open: route })
  const [machine, ...others] = inStock(backOffice, 1, 1) as MachineRecord[]
  // The text of all cards now in the list. Machines are looked for by IMEI, because several cards
  // may carry the same product name.
  const shown = () => Array.from(top().scroller!.querySelectorAll('article'), ({ textContent }) => textContent).join()
  // Waits for the rows, since `sellFirst` takes whichever card comes first and that has to be
  // `machine`.
  await expect.poll(shown).toContain(machine!.imeiNoFirst)
  await sellFirst()
  await expect.element(screen.getByRole('dialog').getByText(machine!.productName)).toBeVisible()
  // The amount is typed thirty times a day.
  await expect.element(screen.getByPlaceholder('0.00')).toHaveFocus()
  // Keys go to whatever has the focus, so the amount arrives only if the drawer has focused the
  // field by itself.
  await userEvent.keyboard('2600')

  machine!.machineStatus = 3
  await screen.getByText('确认出库').click()
  await expect.element(screen.getByText(`${machine!.productName}已不在库存`)).toBeVisible()
  await expect.element(screen.getByPlaceholder('0.00')).not.toBeInTheDocument()
  // Checked at once, not polled: when the drawer has closed, the card must be gone as well.
  expect(shown()).not.toContain(machine!.imeiNoFirst)
  await expect.element(screen.getByText(/在库数/)).toHaveTextContent(`在库数(二手)：${others.length}台`)
})

test('along its whole left edge a card is ticked, not opened', async () => {
  await launch({ as: 'administrator', open: route })
  await screen.getByText('批量操作').click()
  await screen.getByText('批量出库').click()
  // Waits for batch mode to be drawn, because the positions measured next are read only once.
  await expect.element(screen.getByRole('checkbox', { name: '选择' }).first()).toBeVisible()
  const card = top().scroller!.querySelector('article')!.getBoundingClientRect()
  const text = top().scroller!.querySelector('article h3')!.getBoundingClientRect().left
  // The points lie just inside the card's left border and just left of its title, near the top and
  // the bottom. With the card at 10 and the title at 50 that is x = 11 and x = 49, so the whole
  // strip has to react, not just the box drawn in it.
  for (const [x, y] of [[card.left + 1, card.top + 30], [text - 1, card.top + 4], [text - 1, card.bottom - 4]] as const)
    expect(document.elementFromPoint(x, y)!.role).toBe('checkbox')
})

test('figures are "--", and there are no rows, until those of the shown list are known', async () => {
  const waiting = Promise.withResolvers<void>()
  const { backOffice } = await launch({
    as: 'administrator',
    open: route,
    // Refused from the first load on. Without branches there is no list whose figures could be
    // shown, so they have to read "--", not 0.
    before: ({ answer }) => answer('GET', '/system/shop/getUserShopList', { code: 500, msg: '服务繁忙' }),
  })
  const figures = screen.getByText(/在库数/)
  await expect.element(screen.getByText('加载失败，点击重试')).toBeVisible()
  await expect.element(figures).toHaveTextContent('在库数(二手)：--台')
  await expect.element(screen.getByText(/在库成本/)).toHaveTextContent('在库成本：￥--')

  // The function that undoes the refusal wasn't kept in `before`, so a handler that passes on the
  // usual reply takes its place.
  backOffice.answer('GET', '/system/shop/getUserShopList', usual => usual())
  await screen.getByText('加载失败，点击重试').click()
  await expect.element(figures).toHaveTextContent(`在库数(二手)：${inStock(backOffice, 1, 1).length}台`)
  for (const path of [listPath, `${listPath}Statistics`]) {
    // Both replies wait for the same promise, which gives the test as long as it needs to look at
    // the screen before either arrives.
    backOffice.answer('POST', path, async (usual) => {
      await waiting.promise
      return usual()
    })
  }
  await screen.getByText('新机', { exact: true }).first().click()
  await expect.element(figures).toHaveTextContent('在库数(新机)：--台')
  // Used machines would pass for new ones.
  expect(top().scroller!.querySelector('article')).toBeNull()
  waiting.resolve()
  await expect.element(figures).toHaveTextContent(`在库数(新机)：${inStock(backOffice, 1, 2).length}台`)
})

test('a machine that customers have ordered is sold only after a warning', async () => {
  const { backOffice } = await launch({ as: 'administrator', open: route, before: ({ answer }) => answer('POST', '/erp/syncSell/getObligationByMachineIds', { code: 200, data: true }) })
  await sellFirst()
  await expect.element(screen.getByText('确认出库(5s)')).toBeDisabled()
  await screen.getByText('暂不出库').click()
  await sellFirst()
  // Opening the warning again starts the countdown at 5 seconds anew; what ran down the first time
  // doesn't count.
  await expect.element(screen.getByText('确认出库(5s)')).toBeDisabled()
  await expect.element(screen.getByText('确认出库(1s)')).toBeDisabled()
  // `exact` matches the label only without its seconds, so this click waits until the countdown is
  // over.
  await screen.getByText('确认出库', { exact: true }).click()
  await expect.element(screen.getByText('门店散客')).toBeVisible()
  // Each attempt to sell asks anew whether customers have ordered the machine; the first answer
  // isn't reused.
  expect(asked(backOffice, '/erp/syncSell/getObligationByMachineIds')).toHaveLength(2)
})

test('what a sale must say', async () => {
  // Without a default customer the sale goes out with an empty channel, which the last line of
  // this test relies on.
  const { backOffice } = await launch({ as: 'administrator', open: route, before: ({ answer }) => answer('GET', '/erp/channel/getListFirst', { code: 200, data: null }) })
  await sellFirst()
  // Each row breaks one rule. 1000000 passes and 1000000.01 doesn't, so the limit itself is
  // allowed; '01' fails for its leading zero and '1.234' for its third decimal. In the last two
  // rows the sales amount is valid, so the message comes from the other amount. That one may be
  // left empty, as the sale below shows, but not be 0.
  for (const [amount, extra, message] of [
    ['', '', '请输入正确的销售金额'],
    ['01', '', '请输入正确的销售金额'],
    ['1.234', '', '请输入正确的销售金额'],
    ['1000000.01', '', '销售金额不能大于100万'],
    ['1000000', '0', '请输入正确的其他金额'],
    ['0.5', '1000001', '其他金额不能大于100万'],
  ]) {
    await screen.getByPlaceholder('0.00').fill(amount)
    await screen.getByPlaceholder(/快递费/).fill(extra)
    await screen.getByText('确认出库').click()
    await expect.element(screen.getByRole('alert')).toHaveTextContent(message)
  }
  expect(asked(backOffice, '/erp/sell/outboundMachineBatch')).toEqual([])

  // The keyboard's own key only puts it away.
  await userEvent.type(screen.getByPlaceholder('非必填', { exact: true }), '顺丰{Enter}')
  expect(asked(backOffice, '/erp/sell/outboundMachineBatch')).toEqual([])

  // A refused sale keeps what was typed.
  await screen.getByPlaceholder(/快递费/).fill('')
  // The refusal comes from the back office this time, after the app's own checks have passed.
  const allow = backOffice.answer('POST', '/erp/sell/outboundMachineBatch', { code: 500, msg: '机器已出库' })
  await screen.getByText('确认出库').click()
  await expect.element(screen.getByText('机器已出库')).toBeVisible()
  // 0.5 is left from the last row of the table above and has to survive the refusal, so that the
  // same sale can be sent again.
  await expect.element(screen.getByPlaceholder('0.00')).toHaveValue('0.5')
  allow()
  await screen.getByText('确认出库').click()
  await expect.element(screen.getByText('出库成功！')).toBeVisible()
  // The last request is the one that went through. The amount is sent as the typed string, and
  // fields left empty are sent as empty strings.
  expect(asked(backOffice, '/erp/sell/outboundMachineBatch').at(-1)!.body).toMatchObject({ sellAmount: '0.5', sellChannelId: '', otherAmount: '' })
})

test('a clerk sees masked amounts as they come, and no records of deleted machines', async () => {
  await launch({ as: 'clerk', open: route })
  // The mask is text and has to be shown as it came; converted to a number it would read NaN.
  await expect.element(screen.getByText('成本:￥***').first()).toBeVisible()
  await expect.element(screen.getByText('同行:￥***').first()).toBeVisible()
  await expect.element(screen.getByText(/在库成本/)).toHaveTextContent('在库成本：￥***')
  // Comes after the amounts are visible. On a screen still loading, the button would be missing
  // for everyone and the check would prove nothing.
  await expect.element(screen.getByLabelText('删除记录')).not.toBeInTheDocument()
})

test('the administrator finds out who deleted a machine of the chosen branch', async () => {
  const { backOffice } = await launch({ as: 'administrator', open: route })
  // Newest first, as `other` is compared with `one`. `toSorted` returns a copy and leaves the
  // order of the store's rows alone.
  const [newest] = backOffice.store.deletedMachines.filter({ tenantId: 1 }).toSorted((one, other) => other.delTime.localeCompare(one.delTime))
  await screen.getByLabelText('删除记录').click()
  await expect.element(screen.getByText(`删除时间：${newest.delTime}`)).toBeVisible()
  await expect.element(screen.getByText(/^删.除.人：陈志强$/).first()).toBeVisible()
  const { query } = asked(backOffice, '/erp/machine/getMachineDelList').at(-1)!
  // The request must name a branch; query values are strings, hence the conversion.
  expect(query.shopId).toBe(String(newest.shopId))
})

test('coming back refreshes the loaded rows where the user is, and the branches after a change', async () => {
  const { backOffice } = await launch({ as: 'administrator', open: route })
  await expect.element(screen.getByText('加载中...')).toBeInTheDocument()
  const rows = () => top().scroller!.querySelectorAll('article').length
  await expect.poll(rows).toBe(10)
  // The browser cuts the value down to the greatest possible offset, so this scrolls to the very
  // end and brings the second page: 10 rows become 20.
  top().scroller!.scrollTop = 1e6
  await expect.poll(rows).toBe(20)
  // Read back instead of using 1e6, because the real offset is what has to be found again.
  const place = top().scrollTop
  await leaveAndReturn()
  // The two loaded pages are refreshed by one request for page 1 with 20 rows, not by two requests
  // for 10 each.
  await expect.poll(() => asked(backOffice).at(-1)!.body).toMatchObject({ pageNum: 1, pageSize: 20 })
  expect([rows(), top().scrollTop]).toEqual([20, place])
  // The other tab asks once, too.
  expect(asked(backOffice, '/system/shop/getUserShopList')).toHaveLength(2)

  // This flag tells the stock screen that the branches have changed. It then loads them again on
  // return and resets the flag.
  storage.set('kcDataStoreUpload', true)
  backOffice.store.shops.get(1).shopName = '总店'
  await leaveAndReturn()
  await expect.element(screen.getByText('总店', { exact: true })).toBeVisible()
  expect(storage.get('kcDataStoreUpload')).toBe(false)
})

test('whoever has booked a machine in sees it, whatever the list showed before', async () => {
  const { backOffice } = await launch({ as: 'administrator', open: route })
  await screen.getByRole('button', { name: '状态' }).click()
  await screen.getByRole('checkbox', { name: '未结清' }).click()
  await screen.getByText('确认', { exact: true }).click()
  await expect.element(screen.getByText('1 状态')).toBeVisible()
  // Filter and offset are set so that both have to be undone by the booking; the kind and the
  // branch still shown differ from those of the new machine too.
  top().scroller!.scrollTop = 300

  await open('/pages-store/start/confirm/index', { machineType: 'new', category: 1, categoryStr: '手机', modelStr: '诺基亚 3310' })
  await screen.getByText('选择门店').click()
  await screen.getByText('龙华分店').click()
  await screen.getByLabelText('入库成本').fill('60')
  await screen.getByRole('button', { name: '确认入库' }).click()
  await expect.element(screen.getByRole('alert')).toHaveTextContent('入库成功')

  // Being in the document isn't enough: the new machine must be in view without scrolling.
  await expect.element(screen.getByText('诺基亚 3310')).toBeInViewport()
  await expect.element(screen.getByText(/在库数/)).toHaveTextContent(`在库数(新机)：${inStock(backOffice, 2, 2).length}台`)
  await expect.element(screen.getByText('龙华分店')).toBeVisible()
  await expect.element(screen.getByText('1 状态')).not.toBeInTheDocument()
  expect(top().scrollTop).toBe(0)
  // The branch that the user has chosen is still the one remembered.
  expect(asked(backOffice, '/erp/user/setting/update')).toEqual([])
})

test('a branch\'s figure leads to its machines, also when the branches come at the second try', async () => {
  // Launched without the stock route, so the statistics tab is where the branch is picked.
  const { backOffice } = await launch({ as: 'administrator' })
  await switchTab('/pages/statistic/index/index')
  await screen.getByText('华强北总店').click()
  await screen.getByText('龙华分店').click()
  // Put in place after the statistics tab has its branches, so the refusal meets the request that
  // the stock screen makes.
  const answerAgain = backOffice.answer('GET', '/system/shop/getUserShopList', { code: 500, msg: '服务繁忙' })
  await screen.getByText('在库数（台）').click()
  await screen.getByText('加载失败，点击重试').click()
  await expect.element(screen.getByText('加载失败，点击重试')).toBeVisible()
  answerAgain()
  await screen.getByText('加载失败，点击重试').click()
  // The branch asked for on the other tab has to outlast both failures; a fallback to the first
  // branch would show 华强北总店.
  await expect.element(screen.getByText('龙华分店')).toBeVisible()
  await expect.element(screen.getByText(/在库数/)).toHaveTextContent(`在库数(二手)：${inStock(backOffice, 2, 1).length}台`)
})

test('a store without machines is shown the ways to its first one', async () => {
  // Moves all machines in stock to status 3 before the first load, which leaves the list empty
  // without emptying the table.
  const { backOffice } = await launch({ as: 'administrator', open: route, before: ({ store }) => store.machines.update({ machineStatus: 2 }, { machineStatus: 3 }) })
  await expect.element(screen.getByText('待确认：28 台')).toBeVisible()
  const allow = backOffice.answer('GET', '/erp/check/checkReceipt', { code: 500, msg: '库存已满' })
  await screen.getByText('手动入库').click()
  await expect.element(screen.getByText('库存已满')).toBeVisible()
  // The check is made before the entry screen opens, so a refusal leaves the user where they were.
  expect(top().route).toBe(route)
  allow()
  await screen.getByText('手动入库').click()
  await expect.poll(() => top().route).toBe('/pages-store/start/manual-entry/index')

  // One machine is put back in stock while another screen is on top; on return the list has to
  // take the place of the hints.
  backOffice.store.machines.update(1, { machineStatus: 2 })
  back()
  await expect.element(screen.getByText('iPhone 13')).toBeVisible()
})

test('a visitor sees an empty stock and is asked to sign in', async () => {
  const { backOffice } = await launch()
  await switchTab(route)
  await expect.element(screen.getByText('暂无机器')).toBeVisible()
  await expect.element(screen.getByText('点击登录')).toBeVisible()
  await screen.getByText('全部').click()
  await expect.element(screen.getByText('暂无门店')).toBeVisible()
  // Without a signed-in user the app shows the empty stock by itself and asks for no rows at all.
  expect(asked(backOffice)).toEqual([])
})

/**
 * The row that each card case starts from. Its cost of 0 is deliberate next to the missing trade
 * price: a known zero reads ￥0, an unknown amount reads ￥--.
 */
const phone: Partial<StockRow> = { machineType: 1, fineness: '95新', productName: 'iPhone 13', betweentNum: 3, betweentDay: '3天', totalCost: 0, imeiNoFirst: '356789104512345' }

// Each case gives its name, the fields laid over `phone`, the texts that must appear and those
// that mustn't. A wholesale amount of '0' reads as unknown, unlike a total cost of 0. 结清 is also
// part of 未结清, so ruling it out rules out both labels.
test.each<[string, Partial<StockRow>, string[], string[]]>([
  ['a used machine', { batteryHealth: '85', systemVersion: '17.6' }, ['95新', '电池85%', '版本17.6', '成本:￥0', '同行:￥--', '复制'], ['新机', '结清']],
  ['a new machine', { machineType: 2, paymentStatus: 1, color: '黑色' }, ['新机', '黑色 95新', '未结清'], []],
  ['a machine without IMEI', { imeiNoFirst: '', retailAmount: '***', wholesaleAmount: '0' }, ['IMEI：--', '零售:￥***', '同行:￥--'], ['复制', '电池']],
])('the card of %s', async (_, fields, shown, absent) => {
  // The login route only lends its place: the component given for it draws nothing but the card.
  await launchScreens({ '/pages/common/login/index': defineComponent(() => () => h(ListCard, { item: { ...phone, ...fields } })) })
  const text = top().scroller!.querySelector('article')!.textContent
  for (const part of shown)
    expect(text).toContain(part)
  for (const part of absent)
    expect(text).not.toContain(part)
})

// The days lie on both sides of each limit: 14 is still plain, 15 and 29 are orange, and 30 is
// red.
test.each([[14, 'rgb(150, 151, 153)', 'white'], [15, 'rgb(252, 164, 64)', 'rgba(255, 158, 29, 0.15)'], [29, 'rgb(252, 164, 64)', 'rgba(255, 158, 29, 0.15)'], [30, 'rgb(238, 10, 36)', 'rgba(255, 29, 29, 0.15)']])(
  'after %i days in stock the text is %s',
  async (betweentNum, color, tint) => {
    await launchScreens({ '/pages/common/login/index': defineComponent(() => () => h(ListCard, { item: { ...phone, betweentNum } })) })
    // The text stays 3天 for all four, because only the number is replaced; the colour must follow
    // `betweentNum`, not the label.
    expect(getComputedStyle(screen.getByText('3天').element()).color).toBe(color)
    expect(top().scroller!.querySelector('article')!.style.background).toContain(tint)
  },
)
