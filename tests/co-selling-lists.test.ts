/*
 * Follows co-selling through the screens of stores and companies: the hub with its channels, the
 * state of each platform's registration, the search for a machine, and the lists of what is on
 * offer. Expected figures are worked out from the back office's rows, not written down, so they
 * follow the data. Replies are replaced in the middle of a test to show that a screen asks again
 * after a tap or on return. Where only the request tells whether a filter was applied, the
 * recorded queries are checked.
 */
import type { BackOffice } from '#back-office/index'
import type { Account } from './launch'
import { expect, test } from 'vitest'
import { open, topScreen, userBack } from '@/framework/stack'
import { launch, screen, shown, told } from './launch'

const hub = '/pages-store/tongshou/index/index'
const companyHome = '/pages-company/tongshou/home/index'
const storeQuery = '/pages-store/tongshou/zelvo-create/query-machines/index'
const companyQuery = '/pages-company/tongshou/zelvo-create/query-machines/index'
const storeListings = '/pages-store/tongshou/zelvo-order/sell-order/index'
const companyListings = '/pages-company/tongshou/zv-orders/sell-order/index'

/**
 * A function, not a value, so that expect.poll reads the top screen anew on each try.
 */
const route = () => topScreen()!.route
const asked = ({ requests }: BackOffice, path: string) => requests.filter(request => request.path.endsWith(path))
const tap = (name: string | RegExp) => screen.getByRole('button', { name }).click()

// tabIndex 0 leads to 闲鱼C2C, 1 to Zelvo塘 and 3 to Zelvo同售, which is also where one lands without
// an index.
test.each<[who: Account, tabIndex: number | undefined, chosen: string, text: string]>([
  ['administrator', undefined, 'Zelvo同售', '电商订单'],
  ['administrator', 0, '闲鱼C2C', '华强二手优品'],
  ['clerk', 3, 'Zelvo同售', '电商订单'],
  ['clerk', 0, '闲鱼C2C', '暂无权限，请联系管理员'],
  ['clerk', 1, 'Zelvo塘', '只有管理员才能设置Zelvo塘店铺'],
])('the %s who asks for the channel %s comes to %s and reads "%s"', async (as, tabIndex, chosen, text) => {
  await launch({ as, open: hub, query: { tabIndex }, before: ({ store }) => store.marketplaceShops.remove(() => true) })
  await shown(text)
  await expect.element(screen.getByRole('radio', { checked: true })).toHaveTextContent(chosen)
})

test('whoever may not co-sell comes to Xianyu, and finds no way to it', async () => {
  // With his rights a clerk reaches Zelvo同售 by the same tabIndex 3. Once they are emptied he gets
  // the refusal that tab 0 shows, not a blank tab.
  await launch({ as: 'clerk', open: hub, query: { tabIndex: 3 }, before: ({ store }) => store.accounts.get('13800138001').functionPurviewKey = [] })
  await shown('暂无权限，请联系管理员')
  await expect.element(screen.getByRole('radio', { name: 'Zelvo同售' })).not.toBeInTheDocument()
})

test('a platform tells how far the registration is, or how one registers', async () => {
  const { backOffice } = await launch({ as: 'newStore' })
  // Builds the reply from pairs of platType and dataStatus. Object.entries hands out keys as text,
  // hence the conversion back to a number. Calling it again replaces the states for later
  // requests.
  const answer = (states: Record<number, number>) => backOffice.answer('GET', '/erp/erpPlatSaleCollectData/getSalePlatformStatusList', {
    code: 200,
    data: Object.entries(states).map(([platType, dataStatus]) => ({ platType: Number(platType), dataStatus })),
  })
  answer({ 2: 0, 3: 1, 4: 0, 6: 3 })
  await screen.getByText('卖货').click()

  for (const [platform, text] of [['拍拍寄卖', '审核中'], ['闲鱼其他', '待审核'], ['拼多多', '审核驳回'], ['抖音', '待上线']] as const) {
    await tap(platform)
    await told(text)
  }
  await tap('美团')
  await expect.element(screen.getByAltText('报名审核说明')).toBeVisible()
  await tap('关闭')

  // The setting arrives as text, and the text 'false' is truthy, so it has to be compared and not
  // merely tested. The same button shows both outcomes in turn, so the setting must be asked for
  // at each tap.
  for (const [msg, seen] of [['false', () => screen.getByText(/报名已截止/)], ['true', () => screen.getByAltText('同售客服')]] as const) {
    backOffice.answer('GET', '/system/config/configKey/tongshou.open', { code: 200, msg })
    await tap('饿了么')
    await expect.element(seen()).toBeVisible()
    await userBack('system')
  }

  await expect.element(screen.getByText('热销机型')).not.toBeInTheDocument()
  await tap(/Zelvo同售$/)
  await told('平台暂未开通')
  // The review has passed meanwhile.
  answer({ 2: 2 })
  // The same button was refused a moment ago. It gets through without the screen being reopened,
  // so the state has to be fetched again on the tap.
  await tap(/Zelvo同售$/)
  await expect.poll(route).toBe(storeQuery)
  await userBack('system')
  await shown('热销机型')
  await shown('改价神器')
})

test('a figure is "--" until it is known, and leads to its list', async () => {
  const { backOffice } = await launch({ as: 'company' })
  // The request fails outright, and the figure must stay "--", as a 0 would claim that nothing was
  // rejected. The tile still leads to its list, and coming back after lose() loads the real count.
  const lose = backOffice.answer('GET', '/erp/syncSell/getSyncSellMachineCount', () => {
    throw new Error('Lost')
  })
  await tap(/同售$/)
  // The figure stands before the label in the button's name, so the pattern is tied to the end and
  // fits both before and after the count is known.
  const rejected = screen.getByRole('button', { name: /审核驳回$/ })
  await expect.element(rejected).toHaveTextContent('--审核驳回')
  await rejected.click()
  await expect.poll(route).toBe(companyListings)
  await expect.element(screen.getByRole('radio', { checked: true }).last()).toHaveTextContent('审核驳回')
  lose()
  await userBack('system')
  await expect.element(rejected).toHaveTextContent(`${backOffice.company.listings.filter({ tenantId: 1, productStatus: 7 }).length}审核驳回`)
})

test('the contract to sign shows with the channel that needs it; a company without a shop on Paipai is led to one', async () => {
  const { backOffice } = await launch({ as: 'smallCompany', open: companyHome, query: { type: 2 } })
  await tap(/发布商品$/)
  await told('平台暂未开通')
  await expect.element(screen.getByText('去签署')).not.toBeInTheDocument()
  await screen.getByText('Zelvo同售').click()
  await shown('去签署')

  await screen.getByText('拍拍自有店铺').click()
  // Registration is open here, so what leads to the information screen is the missing shop and not
  // a closed registration.
  backOffice.answer('GET', '/system/config/configKey/tongshou.open', { code: 200, msg: 'true' })
  await tap('拍拍寄卖')
  await expect.poll(route).toBe('/pages-company/tongshou/information/index')
  expect(topScreen()!.query).toEqual({ type: '3' })
})

test('a store finds a machine by the end of its IMEI, and lists phones of the catalogue only', async () => {
  const { backOffice } = await launch({ as: 'administrator', open: storeQuery })
  const find = async (text: string) => {
    await screen.getByPlaceholder('请输入IMEI（后4位）').fill(text)
    await tap('查询')
  }
  // Three digits are too few to search by, so no request goes out. The recorded queries below hold
  // only the one for 0000.
  await find('234')
  await shown('请先查询机器')
  await find('0000')
  await told('未查询到机器')
  expect(asked(backOffice, '/getMachineInfo').map(({ query }) => query)).toEqual([{ queryType: '1', queryValue: '0000', platformType: '10' }])

  const phone = backOffice.store.machines.get(1)
  const { productId } = phone
  // Each case leaves one obstacle: first the wrong category, then the right category without a
  // productId. The row is changed in the back office, so the machine has to be searched for again
  // before 发布 sees it.
  for (const [change, text] of [
    [{ categoryId: 2 }, 'Zelvo同售只能发布手机类目'],
    [{ categoryId: 1, productId: '' }, '同售三方平台，型号需为系统内置型号，请重新选择'],
  ] as const) {
    Object.assign(phone, change)
    await find(phone.imeiNoFirst.slice(-4))
    await tap('发布')
    await told(text)
  }
  Object.assign(phone, { productId })
  await tap('查询')
  await tap('发布')
  await expect.poll(route).toBe('/pages-store/tongshou/zelvo-create/quality/index')

  // Published there, it is marked here.
  backOffice.store.listings.insert({ ...backOffice.store.listings.rows[0], id: 9999, machineId: 1, productStatus: 4 })
  // Nobody taps 查询 after coming back, so the screen must refresh its result by itself to show the
  // new state.
  await userBack('system')
  await shown('待审核')
  await expect.element(screen.getByRole('button', { name: '发布' })).not.toBeInTheDocument()
  await tap('重置')
  await shown('请先查询机器')
})

test('that a first search has found nothing is no word on the second', async () => {
  const { backOffice } = await launch({ as: 'administrator', open: storeQuery })
  const first = Promise.withResolvers<void>()
  // Both searches are held until the second has been asked for. Then 0000 is answered at once and
  // 2345 about 100 ms later, so the outdated "nothing found" arrives while the second search is
  // still under way.
  backOffice.answer('GET', '/erp/syncSell/getMachineInfo', async (usual, { query }) => {
    await first.promise
    if (query.queryValue === '2345')
      await new Promise(resolve => setTimeout(resolve, 100))
    return usual()
  })
  for (const text of ['0000', '2345']) {
    await screen.getByPlaceholder('请输入IMEI（后4位）').fill(text)
    await tap('查询')
  }
  first.resolve()
  await shown(/2345$/)
  // Now, and not once the toast has gone.
  expect(screen.getByRole('alert').query()).toBeNull()
})

test('a company finds machines and listings by each of their numbers', async () => {
  const { backOffice } = await launch({ as: 'company', open: companyQuery })
  const [machine] = backOffice.company.machines.filter({ orderId: 9001 })
  await tap('机器编号')
  await screen.getByPlaceholder('请输入机器编号（后4位）').fill(machine.machineNo.slice(-4))
  await tap('查询')
  await shown(new RegExp(machine.imeiNoFirst))
  expect(asked(backOffice, '/getMachineInfo').at(-1)!.query).toMatchObject({ queryType: '2' })

  await userBack('system')
  await open(companyListings)
  await shown(/发布时间：/)
  await tap('平台采购编号')
  await screen.getByPlaceholder('请输入平台采购编号（后4位）').fill('1234')
  // 1234 is left behind under another kind of number. The search must go by the kind now chosen
  // and come to exactly one listing.
  await tap('IMEI')
  await screen.getByPlaceholder('请输入IMEI（后4位）').fill(machine.imeiNoFirst)
  await tap('查询')
  await expect.poll(() => screen.getByText('同售日志').elements().length).toBe(1)
  await screen.getByText('锁定中').click()
  await expect.poll(() => asked(backOffice, '/getMachineList').at(-1)!.query).toMatchObject({ productStatus: '5', orderByColumn: '' })
})

test('a listing shows what its state is about, and leads to its report', async () => {
  const { backOffice } = await launch({ as: 'administrator', open: storeListings, query: { type: 2 } })
  const { listings } = backOffice.store
  const sold = listings.filter({ tenantId: 1, productStatus: 2 })
  // A listing holds several lines, each with a state of its own. Only sold lines count towards the
  // total and the rows, while the number of 台 counts listings.
  const lines = sold.flatMap(({ lines }) => lines.filter(({ productStatus }) => productStatus === 2))
  await shown(`共 ${sold.length} 台`)
  await shown(`总计 ${lines.reduce((sum, { retailAmount }) => sum + Number(retailAmount), 0)} 元`)
  // At most ten rows are expected at first: 12 sold lines give 10, and 4 give 4.
  await expect.poll(() => screen.getByRole('row', { name: /¥/ }).elements().length).toBe(Math.min(lines.length, 10))
  await screen.getByText(/付款时间：/).first().click()
  await expect.poll(route).toBe('/pages-store/tongshou/quality/index')
  await userBack('system')

  await screen.getByText('审核驳回').click()
  await screen.getByText(/驳回原因：/).first().click()
  await screen.getByText('销售中').click()
  // Taken as a number before the tap, since the filter run afterwards gives the new state.
  const onSale = listings.filter({ tenantId: 1, productStatus: 1 }).length
  await screen.getByRole('button', { name: '下架' }).first().click()
  await screen.getByRole('button', { name: '确认' }).click()
  await told('下架成功')
  expect(route()).toBe(storeListings)
  expect(listings.filter({ tenantId: 1, productStatus: 1 })).toHaveLength(onSale - 1)
})

test('a clerk without the rights sees listings without costs and buttons', async () => {
  await launch({ as: 'clerk', open: storeListings })
  // Waiting for the masked cost first proves that the listings have loaded; otherwise the missing
  // buttons could just mean an empty screen.
  await shown(/成本价：￥\*{3}/)
  await expect.element(screen.getByRole('button', { name: /改价|下架/ })).not.toBeInTheDocument()
})
