/*
 * Tests the home screens of the company and the store, and what is reached from them: the search,
 * the editor of often-used functions and the personal centre. Each test launches the app, often
 * after changing the back office's data in a hook, then acts on the screen. Results are read from
 * the page, from the route on top of the stack and from the back office's list of requests. That
 * list grows through a whole test, also across a restart, so the expected counts are totals.
 */
import type { BackOffice } from '#back-office/index'
import type { Account } from './launch'
import { expect, onTestFinished, test } from 'vitest'
import { userEvent } from 'vitest/browser'
import { refuse } from '#back-office/reply'
import { switchTab } from '@/framework'
import { doubleTap } from '@/framework/double-tap'
import { topScreen, userBack } from '@/framework/stack'
import { logo } from '@/pictures'
import { standIn } from '@/platform/stand-in'
import { launch, screen, told } from './launch'

const home = '/pages-company/home/index/index'
const editor = '/pages-company/home/index-more/index'

/**
 * A function, so that a poll reads the route afresh at each try.
 */
const route = () => topScreen()!.route
/**
 * Matches the end of a path, whatever the method, so a configuration key such as tongshou.open is
 * enough to find its request.
 */
const asked = ({ requests }: BackOffice, path: string) => requests.filter(request => request.path.endsWith(path))

/**
 * Hands out the account's own arrays: a test that splices them changes the menu which the app then
 * loads.
 */
const sectionsOf = ({ company }: BackOffice) => company.accounts.get('demo').menu[0].children
const sectionOf = (backOffice: BackOffice, title: string) => sectionsOf(backOffice).find(({ perms }) => perms === title)!.children

// Eight is the limit: splice(8) keeps the first eight functions and no way to more is needed,
// while splice(9) leaves one too many. The menu must hold at least nine to begin with.
test.each([
  ['8 main functions', false, (main: unknown[]) => main.splice(8)],
  ['9 main functions', true, (main: unknown[]) => main.splice(9)],
])('with %s the way to more of them shows: %s', async (_, shows, cut) => {
  await launch({
    as: 'company',
    before: backOffice => cut(sectionOf(backOffice, '主要功能')),
  })
  await expect.element(screen.getByText('采购单')).toBeVisible()
  // These two checks look only once, so the menu must already be on the screen, which the line
  // above waits for.
  expect(screen.getByText('更多', { exact: true }).elements()).toHaveLength(shows ? 1 : 0)
  expect(screen.getByText('（点击更多可编辑）').elements()).toHaveLength(shows ? 1 : 0)
})

test('the home leads where the menu says, and tells what isn\'t there yet', async () => {
  const { backOffice } = await launch({
    as: 'company',
    before(backOffice) {
      // The first and third entries get paths that lead nowhere: one is no route, the other looks
      // like a route the app doesn't have. Both must end in the same message. The second entry is
      // skipped.
      const [shop, , xianyu] = sectionOf(backOffice, '顶部功能')
      shop!.path = '?'
      xianyu!.path = '/pages-company/of-a-later-version'
      // Takes out the second section, 主要功能, whose title must then be missing from the home.
      sectionsOf(backOffice).splice(1, 1)
    },
  })
  for (const name of ['我的小店', '闲鱼']) {
    await screen.getByText(name).click()
    await told('开发中')
  }
  expect(route()).toBe(home)
  await expect.element(screen.getByText('主要功能')).not.toBeInTheDocument()

  // The shop check decides the way: 1 leads to adding a store, 0 to the index. Each round sets its
  // answer before the tap and goes back at the end, so that the next one starts from the home.
  for (const [answer, opened] of [[1, '/pages-company/zelvotang/store-add-first/index'], [0, '/pages-company/zelvotang/index/index']] as const) {
    backOffice.answer('GET', '/erp/erpZvtShop/checkZvtShop', { code: 200, data: answer })
    await screen.getByText('Zelvo塘').first().click()
    await expect.poll(route).toBe(opened)
    await userBack('system')
  }

  // A plus sign and an escape show whether the text passes unharmed. Decoded once too often as a
  // query, it would arrive as "35 67+".
  standIn.scanResult = '35+67%2B'
  await screen.getByLabelText('扫码').click()
  await expect.poll(route).toBe('/pages-company/home/search/index')
  expect(topScreen()!.query).toEqual({ searchValue: '35+67%2B' })
})

// The ways to close are functions, run only once the pop-up is there. The backdrop is clicked near
// its corner, as a click goes to the centre by default, where the pop-up may lie.
test.each([
  ['its close mark', () => screen.getByRole('button', { name: '关闭' }).click()],
  ['the backdrop', () => userEvent.click(document.querySelector('.van-overlay')!, { position: { x: 5, y: 5 } })],
  ['the way back', () => userBack('system')],
])('a pop-up closed by %s doesn\'t come again', async (_, close) => {
  const { backOffice, restart } = await launch({ as: 'company', before: ({ company }) => company.popUps.insert({ userId: 1, imgUrl: logo }) })
  await expect.element(screen.getByRole('button', { name: '关闭' })).toBeVisible()
  await close()
  await expect.element(screen.getByRole('button', { name: '关闭' })).not.toBeInTheDocument()
  // Closing must report the pop-up as read exactly once, whichever way was taken.
  expect(asked(backOffice, '/readPopUp')).toHaveLength(1)
  await restart()
  await expect.element(screen.getByText('采购单')).toBeVisible()
  // One request from each start. Waiting for the second makes sure the app has asked again before
  // the pop-up is found missing.
  await expect.poll(() => asked(backOffice, '/getUserPopUp')).toHaveLength(2)
  await expect.element(screen.getByRole('button', { name: '关闭' })).not.toBeInTheDocument()
})

const entries = ['卖货', '保修', '打印', '次卡', '维修', '维修开单', '配件', '会员', '新增员工', '盘点']

// The order counts too. Without an account the list is the clerk's, with no 新增员工.
test.each<[Account | undefined, string[]]>([
  ['administrator', entries],
  ['clerk', entries.filter(name => name !== '新增员工')],
  [undefined, entries.filter(name => name !== '新增员工')],
])('the ways from the store\'s home of %s', async (as, expected) => {
  const { backOffice } = await launch({ as })
  if (!as)
    await switchTab('/pages/mall/index/index')
  // Counts only buttons on the store's own home and in sections without a label, so other screens
  // in the document and labelled sections don't mix in.
  const names = () => Array.from(document.querySelectorAll('[data-route="/pages/mall/index/index"] section:not([aria-label]) button'), ({ textContent }) => textContent!.trim())
  await expect.poll(names).toEqual(expected)

  await screen.getByText('保修').click()
  if (as) {
    await expect.poll(route).toBe('/pages-store/mall/guarantee/index')
    await userBack('system')
  }
  else {
    await told('请登录后继续')
    // Nobody's shop is empty, and nobody asks for it.
    await expect.element(screen.getByText('快去库存上架机器吧~')).toBeInTheDocument()
    expect(backOffice.requests.map(({ path }) => path).filter(path => /getCategoryAll|getSettingData|getPopUp/.test(path))).toEqual([])
  }
  // This way is open to a visitor too: unlike 保修, it asks nobody to sign in.
  await screen.getByText('维修开单').click()
  await expect.poll(route).toBe('/pages/start/index/index')
  await expect.element(screen.getByText('维修状态')).toBeVisible()
})

// With co-selling open, the number of new orders shows, or nothing when it is 0. When it isn't
// open, the invitation shows if registration is "true". With no status and registration "false",
// nothing shows.
test.each([
  [{ isOpen: true }, 3, 'true', '新订单3个'],
  [{ isOpen: true }, 0, 'true', ''],
  [{ isOpen: false }, 0, 'true', '一机六卖，抢先报名'],
  [null, 0, 'false', ''],
])('co-selling %j with %i orders, registration "%s": "%s"', async (status, orders, registration, expected) => {
  const { backOffice } = await launch({
    as: 'administrator',
    before({ answer, store }) {
      answer('GET', '/erp/syncSell/getSyncSellStatus', { code: 200, data: status })
      answer('GET', '/erp/syncSell/getOrderDeliveryCount', { code: 200, data: orders })
      store.configuration.update('tongshou.open', { configValue: registration })
    },
  })
  await expect.poll(() => asked(backOffice, 'tongshou.open')).toHaveLength(1)
  await expect.element(screen.getByText('小店商品')).toBeVisible()
  // Removes the entry's own name from the text around it, so "卖货新订单3个" leaves "新订单3个". Polled, as
  // the answers may arrive after the entry has been drawn.
  await expect.poll(() => screen.getByText('卖货').element().closest('div')!.textContent!.replace('卖货', '').trim()).toBe(expected)
})

const search = '/pages-company/home/search/index'

test('a company finds a machine by any of its numbers, also one that was sold', async () => {
  const { backOffice } = await launch({ as: 'company', open: search })
  const sold = backOffice.company.machines.find({ tenantId: 1, status: 620 })!
  await screen.getByText('查询', { exact: true }).click()
  await told('请输入搜索内容')
  // An empty search is stopped in the app and never reaches the back office.
  expect(asked(backOffice, '/getItemList')).toHaveLength(0)

  await screen.getByText('机器编号').click()
  await screen.getByPlaceholder('请选择机器编号(后4位)').fill(sold.machineNo)
  await screen.getByText('查询', { exact: true }).click()
  await expect.element(screen.getByText('数量：1 台')).toBeVisible()
  // One request, in which only the chosen kind of number is filled; the others go as empty
  // strings.
  expect(asked(backOffice, '/getItemList').map(({ body }) => body)).toEqual([{ pageNum: 1, pageSize: 10, imeiNoFirst: '', machineNo: sold.machineNo, purchaseMachineNo: '', queryAllStatus: 1, ownerId: '' }])
  // What was found stays while another number is typed.
  await screen.getByText('平台采购编号').click()
  await expect.element(screen.getByPlaceholder('请输入平台采购编号(后4位)')).toHaveValue('')
  await screen.getByText(sold.productName).click()
  // The id is a number in the row but text in the route's query.
  await expect.poll(() => topScreen()).toMatchObject({ route: '/pages-company/publicPage/MachineDetail', query: { orderId: String(sold.orderId) } })
  await userBack('system')
  await screen.getByText('重置').click()
  await expect.element(screen.getByText('数量：0 台')).toBeVisible()
})

test('a machine that was found and then corrected is copied as it is now', async () => {
  const { backOffice } = await launch({ as: 'company', open: search })
  const machine = backOffice.company.machines.find({ tenantId: 1, status: 610 })!
  await screen.getByPlaceholder('请输入IMEI(后4位)').fill(machine.imeiNoFirst)
  await screen.getByText('查询', { exact: true }).click()
  await screen.getByText(machine.productName).click()
  await screen.getByText('修改').first().click()
  await screen.getByPlaceholder('请输入IMEI').fill('350000000000017')
  await screen.getByText('确定').click()
  await told('修改成功')
  await userBack('system')
  // The list must show the new number on return, without the test pressing search again.
  await expect.element(screen.getByText('IMEI：350000000000017')).toBeVisible()
})

test.each<[Account, number | string, string[]]>([
  ['companyClerk', 2, []],
  ['companyBuyer', '', ['总成本']],
  ['companySeller', '', ['总收入']],
])('%s searches the machines of "%s", and sees %j', async (as, ownerId, amounts) => {
  // The number comes with the route, so the search runs without a tap.
  const { backOffice } = await launch({ as, open: search, query: { searchValue: '35678' } })
  await expect.element(screen.getByText(/^IMEI：35678/).first()).toBeVisible()
  // The clerk's search is confined to owner 2; the buyer and the seller send an empty owner.
  expect(asked(backOffice, '/getItemList').map(({ body }) => [body.imeiNoFirst, body.ownerId])).toEqual([['35678', ownerId]])
  // Looks at the first machine found. A match without hits gives null, which becomes the empty
  // list expected for the clerk.
  expect(document.querySelector(`[data-route="${search}"] article`)!.textContent!.match(/总成本|总收入/g) ?? []).toEqual(amounts)
})

/**
 * Reads the panel once, without waiting: a caller must poll it or first wait for something on the
 * screen.
 */
const functions = (panel: string) => screen.getByRole('region', { name: panel }).getByRole('button').elements().map(({ textContent }) => textContent!.trim())

test('the user chooses and orders what stands on the home', async () => {
  const { backOffice } = await launch({ as: 'company' })
  await screen.getByText('更多', { exact: true }).click()
  await screen.getByRole('button', { name: '编辑' }).click()
  // The home already holds eight functions, so a ninth is refused until one is removed.
  await screen.getByLabelText('添加质检模版').click()
  await told('最大可添加8个')
  // While editing, a tap on a function must not open it.
  await screen.getByText('采购单').click()
  expect(route()).toBe(editor)

  // Eight less two, plus two, less one leaves seven. The drag then puts 创建维修 just before 手动入库, as
  // the order below expects.
  await screen.getByLabelText('移除采购单').click()
  await screen.getByLabelText('移除Parvek').click()
  for (const name of ['创建维修', '质检模版'])
    await screen.getByLabelText(`添加${name}`).click()
  await screen.getByLabelText('移除质检模版').click()
  await userEvent.dragAndDrop(screen.getByText('创建维修'), screen.getByText('手动入库'))

  await screen.getByRole('button', { name: '完成' }).click()
  await told('保存成功')
  // Who is in a hurry doesn't wait for the toast to end.
  await userBack('arrow')
  expect(route()).toBe(home)

  const order = ['到货通知单', '创建维修', '手动入库', '销售出库', '上架销售', '已销售物品', '成本/收入调整']
  // A single saving carries the whole list, with sort counting from 0 in the order shown.
  expect(asked(backOffice, '/putUserOftenMenu').map(({ body }) => body.map(({ menuName, sort }: any) => [menuName, sort])))
    .toEqual([order.map((name, sort) => [name, sort])])
  await expect.poll(() => functions('主要功能')).toEqual([...order, '更多'])
})

test('the last function stays, and a group comes and goes with its functions', async () => {
  await launch({
    as: 'company',
    open: editor,
    before(backOffice) {
      const main = sectionOf(backOffice, '主要功能')
      main.splice(2)
      // Both remaining functions are chosen, which leaves their group empty and so hidden. The
      // list is copied so that it doesn't share the menu's array.
      backOffice.company.oftenUsed.insert({ userId: 1, chosen: [...main] })
    },
  })
  await expect.element(screen.getByText('工作台', { exact: true })).toBeVisible()
  expect(screen.getByText('主要功能').elements()).toHaveLength(0)
  // A long press begins to edit, too.
  await userEvent.click(screen.getByText('采购单'), { delay: 700 })
  await screen.getByLabelText('移除采购单').click()
  await expect.element(screen.getByText('主要功能')).toBeVisible()
  // With one function left, its remove button must be gone, so the home can't be emptied.
  await expect.element(screen.getByLabelText('移除到货通知单')).not.toBeInTheDocument()
  await screen.getByLabelText('添加采购单').click()
  await expect.element(screen.getByText('主要功能')).not.toBeInTheDocument()
})

test('a menu that did not load is not saved over the stored one', async () => {
  const { backOffice } = await launch({
    as: 'company',
    open: editor,
    before: ({ answer }) => answer('GET', '/system/app/menu/getUserNotSettingOftenMenu', () => refuse('查询失败')),
  })
  const retry = screen.getByText('加载失败，点击重试')
  await expect.element(retry).toBeVisible()
  await screen.getByRole('button', { name: '编辑' }).click()
  await expect.element(screen.getByRole('button', { name: '完成' })).not.toBeInTheDocument()
  // Hands the request back to its usual answer, so that the retry can succeed.
  backOffice.answer('GET', '/system/app/menu/getUserNotSettingOftenMenu', usual => usual())
  await retry.click()
  await expect.element(screen.getByText('采购单')).toBeVisible()
})

test('a double tap begins to edit, and doesn\'t end it at once', async () => {
  const { backOffice } = await launch({ as: 'company', open: editor })
  doubleTap.within = 300
  // The setting is shared by the whole module, so it is put back even when the test fails.
  onTestFinished(() => void (doubleTap.within = 0))
  // The second click may land on what has taken the place of 编辑; it must neither end the editing
  // nor save.
  await screen.getByRole('button', { name: '编辑' }).dblClick()
  await expect.element(screen.getByRole('button', { name: '完成' })).toBeVisible()
  expect(asked(backOffice, '/putUserOftenMenu')).toHaveLength(0)
})

test('who leaves while editing is asked, and stays when saving fails', async () => {
  const { backOffice } = await launch({ as: 'company', open: editor })
  const edit = async () => {
    await screen.getByRole('button', { name: '编辑' }).click()
    // Not awaited, so the test can go on to look for the question while the back is still under
    // way.
    userBack('system')
    await expect.element(screen.getByText('当前内容未保存,是否保存？')).toBeVisible()
  }
  // Keeps the function that lifts the refusal; once it has been called, the same saving succeeds.
  const end = backOffice.answer('POST', '/system/app/menu/putUserOftenMenu', () => refuse('保存失败'))
  await edit()
  await screen.getByText('保存', { exact: true }).click()
  await told('保存失败')
  expect(route()).toBe(editor)

  // What was refused isn't stored: the next back asks again.
  end()
  userBack('system')
  await screen.getByText('保存', { exact: true }).click()
  await told('保存成功')
  // Leaving may take longer than the second a poll allows by default, so it gets more time.
  await expect.poll(route, { timeout: 2500 }).toBe(home)

  await screen.getByText('更多', { exact: true }).click()
  await edit()
  // Going back while the question is open only closes the question: the user stays and is still
  // editing.
  await userBack('system')
  await expect.element(screen.getByRole('button', { name: '完成' })).toBeVisible()
  userBack('system')
  await screen.getByText('不保存').click()
  await expect.poll(route).toBe(home)
  // The refused saving and the one that succeeded; leaving with 不保存 adds none.
  expect(asked(backOffice, '/putUserOftenMenu')).toHaveLength(2)
})

// Several roles are joined by a slash, but an administrator's role stands alone and hides the
// others: 库管 with 系统管理员 gives just 管理员. Without roles there is no badge at all.
test.each([
  ['companyClerk', ['销售', '采购'], '销售 / 采购', ['客户管理', '打印机', '质检模版']],
  ['company', ['库管', '系统管理员'], '管理员', ['供应商管理', '客户管理', '打印机', '质检模版', '同售配置']],
  ['companyClerk', [], undefined, ['客户管理', '打印机', '质检模版']],
] as const)('the personal centre of %s with the roles %j', async (as, roles, badge, entries) => {
  await launch({
    as,
    open: '/pages-company/my/index/index',
    // The condition holds for every user, so the roles apply whoever is signed in.
    before: ({ company }) => company.users.update(() => true, { roles: roles.map(roleName => ({ roleName })) }),
  })
  const name = await screen.getByText(as === 'company' ? '王建国' : '李晓梅').findElement()
  expect(name.nextElementSibling?.textContent).toBe(badge)
  expect(functions('常用功能')).toEqual(entries)
})

test('the code of customer service goes into the album once it has been fetched anew', async () => {
  await launch({ as: 'company', open: '/pages-company/my/index/index' })
  await screen.getByText('客服中心').click()
  // Remembers the address of the picture on the screen, to compare it with the one that is saved.
  const shown = (await screen.getByAltText('客服二维码').findElement()).getAttribute('src')
  await screen.getByText('保存相册').click()
  await told('保存成功')
  const { picture } = standIn.departures.at(-1)!
  // The saved picture's address ends in a timestamp and differs from the one shown, so a copy
  // cached under the old address can't serve for it.
  expect(picture).toMatch(/\?timestamp=\d+$/)
  expect(picture).not.toBe(shown)
})
