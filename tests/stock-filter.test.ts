import type { InventoryFilter } from '@/features/stock/filter/inventory-filter'
import { expect, onTestFinished, test, vi } from 'vitest'
import { userEvent } from 'vitest/browser'
import { defineComponent, h, ref } from 'vue'
import FilterMenu from '@/features/stock/filter/filter-menu.vue'
import { emptyInventoryFilter, toStockFilter } from '@/features/stock/filter/inventory-filter'
import { topScreen, userBack } from '@/framework/stack'
import { useStoreUserInfoStore } from '@/store/modules/user-info'
import { quickRange } from '@/utils/common/quick-ranges'
import { launch, launchScreens, screen, shown } from './launch'

const model = (productName: string, productId: number, machineNum = 0) => ({ productName, productId, machineNum })
const tree = [
  {
    categoryId: 1,
    categoryName: '手机',
    brandData: [
      { brandName: '其他', productData: [model('老年机', 9)] },
      { brandName: '苹果', productData: [model('iPhone 13', 1, 3), model('iPhone 13 Pro', 2)] },
      { brandName: '华为', productData: [model('Mate 60', 3), model('nova 12', 4)] },
    ],
  },
  { categoryId: 2, categoryName: '平板', brandData: [{ brandName: '小米', productData: [model('Pad 6', 5)] }] },
]

/** The menu in the sticky head of a list; `changes` is what the list was told. */
async function showMenu(user = {}) {
  const changes: InventoryFilter[] = []
  const ready = ref(false)
  let menu!: InstanceType<typeof FilterMenu>
  const { backOffice } = await launchScreens({
    '/pages/common/login/index': defineComponent(() => () => ready.value && h('div', { style: 'height: 3000px' }, [
      h('h1', { style: 'height: 200px' }, '库存'),
      h('header', { style: 'position: sticky; top: 0; z-index: 10' }, [
        h('p', '表头'),
        h(FilterMenu, { ref: now => menu = now as typeof menu, sid: 7, onChange: now => changes.push(now) }),
      ]),
    ])),
  })
  const reply = (path: `/${string}`, data: unknown) => backOffice.answer('GET', path, { code: 200, data })
  reply('/erp/stock/getBandProductByParam', tree)
  reply('/erp/stock/getColorAndMemoryList', { memory: ['128GB', '256GB'], color: ['午夜色'] })
  reply('/erp/common/product/getFinenessList', ['99新', '95新'])
  reply('/erp/channel/getList', [{ id: 11, channelName: '张三' }, { id: 12, channelName: '李四' }])
  reply('/system/user/getSubUserList', [{ userId: 21, userName: '小王' }])
  useStoreUserInfoStore().userInfo = { tenantId: 5, ...user }
  ready.value = true
  return { backOffice, changes, menu: () => menu }
}

const tap = (text: string) => screen.getByText(text, { exact: true }).click()
const confirm = () => screen.getByText('确认').last().click()
const row = (name: string) => screen.getByRole('checkbox', { name })
const chips = () => [...document.querySelectorAll('header button:has(.van-icon-cross)')].map(chip => chip.textContent.trim())
/** Those that the list doesn't follow yet. */
const pale = () => [...document.querySelectorAll('header button .opacity-45')].map(text => text.textContent.trim())
const brands = () => [...document.querySelectorAll('[role=tab]')].map(tab => tab.textContent)

test('choices that could not be loaded are not said to be none', async () => {
  const { backOffice } = await showMenu()
  for (const [head, path, choice] of [['型号', '/erp/stock/getBandProductByParam', '苹果'], ['渠道', '/erp/channel/getList', '张三']] as const) {
    const allow = backOffice.answer('GET', path, { code: 500, msg: '服务繁忙' })
    await tap(head)
    const retry = screen.getByText('加载失败，点击重试')
    await expect.element(retry).toBeVisible()
    allow()
    backOffice.answer('GET', path, { code: 200, data: head === '型号' ? tree : [{ id: 11, channelName: '张三' }] })
    await retry.click()
    await expect.element(screen.getByText(choice)).toBeVisible()
    await tap(head)
  }

  const allow = ['/system/user/getSubUserList', '/erp/common/product/getFinenessList'].map(path => backOffice.answer('GET', path, { code: 500, msg: '服务繁忙' }))
  await tap('更多')
  const retry = screen.getByText('加载失败，点击重试')
  await retry.findElement()
  await tap('请选择入库人')
  await expect.poll(() => retry.elements().length).toBe(2)
  allow.forEach(found => found())
  backOffice.answer('GET', '/system/user/getSubUserList', { code: 200, data: [{ userId: 21, userName: '小王' }] })
  await retry.last().click()
  await expect.element(screen.getByText('小王')).toBeVisible()
})

test('models are gathered over brands, and the list hears of them with "确认"', async () => {
  const { backOffice, changes } = await showMenu()
  await tap('型号')
  await expect.element(row('iPhone 13 3台')).toBeVisible()
  expect(backOffice.requests.at(-1)!.query).toEqual({ tenantId: '5', shopId: '7', machineType: '1', storeMallFlag: '1', productName: '' })
  expect(brands()).toEqual(['苹果', '华为', '其他'])

  // A search holds for the next brand, too, and "全选" takes what it has found.
  await row('iPhone 13 3台').click()
  await screen.getByPlaceholder('请输入该品牌的型号').fill(' MATE6 ')
  await expect.element(row('iPhone 13 Pro')).toBeVisible()
  await tap('华为')
  await expect.element(row('nova 12')).not.toBeInTheDocument()
  await tap('全选')
  await tap('全选')
  expect(brands()).toEqual(['苹果1', '华为1', '其他'])
  expect(chips()).toEqual(['2 型号'])

  await userEvent.clear(screen.getByPlaceholder('请输入该品牌的型号'))
  await row('Mate 60').click()
  await expect.element(row('nova 12')).toBeVisible()
  expect(changes).toEqual([])
  await confirm()
  expect(changes).toEqual([{ ...emptyInventoryFilter(), model: ['iPhone 13'] }])

  // The one that is left offers its sizes.
  await tap('内存大小')
  await expect.element(screen.getByText('128GB')).toBeVisible()
  expect(backOffice.requests.at(-1)!.query).toEqual({ productId: '1', storeMallFlag: '1' })
  await tap('128GB')
  await tap('256GB')
  await confirm()
  expect(changes.at(-1)!.memoryList).toEqual(['128GB', '256GB'])
  expect(chips()).toEqual(['128GB +256GB', '1 型号'])

  // "全选" keeps the sizes, a tap forgets them.
  await tap('型号')
  await tap('平板')
  await tap('全选')
  expect(chips()).toEqual(['128GB +256GB', '2 型号'])
  await expect.element(screen.getByText('内存大小')).not.toBeInTheDocument()
  // What is still in force is never left out.
  await row('Pad 6').click()
  expect([chips(), pale()]).toEqual([['128GB +256GB', '1 型号'], ['型号', '内存大小', '128GB +256GB']])
  await tap('清除所选')
  expect(pale()).toEqual(['型号', '128GB +256GB', '1 型号'])
  await tap('手机')
  expect(brands()).toEqual(['苹果', '华为', '其他'])
  expect(changes).toHaveLength(2)
})

test('a model that no catalogue knows has no sizes', async () => {
  const { backOffice } = await showMenu()
  backOffice.answer('GET', '/erp/stock/getColorAndMemoryList', { code: 200, data: null })
  await tap('型号')
  await row('iPhone 13 Pro').click()
  await confirm()
  await tap('内存大小')
  await shown('暂无数据')
})

test('a found model is added and applied; the reply to the latest text counts', async () => {
  const { backOffice, changes } = await showMenu()
  const waiting: Record<string, () => void> = {}
  backOffice.answer('GET', '/erp/stock/getProductByParam', (_, { query: { productName } }) =>
    new Promise(resolve => waiting[productName] = () => resolve({ code: 200, data: [model(`found ${productName}`, 6)] })))
  await tap('型号')
  const field = screen.getByPlaceholder('请输入型号(模糊搜索)')
  await field.fill('a&b')
  await field.fill('c')
  await expect.poll(() => Object.keys(waiting)).toEqual(['a&b', 'c'])
  waiting.c()
  await expect.element(row('found c')).toBeVisible()
  waiting['a&b']()
  await new Promise(resolve => setTimeout(resolve, 30))
  await row('found c').click()
  expect(changes).toEqual([{ ...emptyInventoryFilter(), model: ['found c'] }])

  await tap('型号')
  await expect.element(field).toHaveValue('')
  await field.fill('c')
  await expect.poll(() => backOffice.requests.at(-1)!.path).toContain('getProductByParam')
  waiting.c()
  await row('found c').click()
  expect(changes).toHaveLength(1)
})

test('channels, statuses and the order reach the list under its own names', async () => {
  const { backOffice, changes } = await showMenu()
  await tap('渠道')
  await screen.getByPlaceholder('请输入渠道名称或手机号(后四位)').fill('8000')
  await userEvent.keyboard('{Enter}')
  await expect.poll(() => backOffice.requests.at(-1)!.query).toEqual({ channelType: '0', keywords: '8000' })
  await row('李四').click()
  // Left without "确认": the chip knows, the list doesn't yet.
  await tap('状态')
  expect([chips(), pale()]).toEqual([['1 渠道'], ['渠道', '1 渠道']])

  await row('已结清').click()
  await tap('Zelvo塘')
  await row('未共享').click()
  await tap('小店上架')
  await row('已上架').click()
  expect(chips()).toEqual(['1 渠道', '3 状态'])
  await row('已上架').click()
  expect(changes).toEqual([])
  await confirm()
  expect(toStockFilter(changes[0])).toMatchObject({ channelIdList: [12], paymentStatus: '2', zvtShare: '0', storeMallFlag: '' })
  expect(pale()).toEqual([])

  await tap('库龄')
  await tap('默认')
  expect(changes[1]).toMatchObject({ orderByColumn: 'emp.purchase_time', isAsc: '' })
  await tap('2 状态')
  expect(toStockFilter(changes[2])).toMatchObject({ channelIdList: [12], paymentStatus: '', zvtShare: '' })
  expect(chips()).toEqual(['1 渠道'])
})

test('prices stand the right way round, and one alone is both', async () => {
  const { changes } = await showMenu()
  await tap('更多')
  const lowest = screen.getByPlaceholder('最低价')
  const highest = screen.getByPlaceholder('最高价')
  await lowest.nth(0).fill('500')
  await highest.nth(1).fill('500')
  await lowest.nth(1).fill('1800')
  await lowest.nth(2).fill('900')
  await highest.nth(2).fill('80')
  await tap('99新')
  await expect.element(lowest.nth(1)).toHaveValue('500')
  expect(chips()).toEqual([])

  await confirm()
  expect(chips()).toEqual(['1 成色', '成本价：￥500-￥500', '同行价：￥500-￥500', '零售价：￥900-￥900'])
  await tap('成本价：￥500-￥500')
  expect(toStockFilter(changes.at(-1)!)).toMatchObject({ finenessList: ['99新'], purchaseAmountBegin: '', purchaseAmountEnd: '', retailAmountEnd: '900' })
  await tap('更多')
  await expect.element(lowest.nth(0)).toHaveValue('')
  await tap('重置')
  expect([chips(), changes.at(-1)!.finessList, changes.length]).toEqual([[], [], 3])
})

test.each([
  ['今日', '2027-01-15', '2027-01-15'],
  ['昨日', '2027-01-14', '2027-01-14'],
  ['本月', '2027-01-01', '2027-01-31'],
  ['上月', '2026-12-01', '2026-12-31'],
  ['本周', '2027-01-11', '2027-01-17'],
  ['近三月', '2026-10-15', '2027-01-15'],
  ['本年', '2027-01-01', '2027-12-31'],
] as const)('%s goes from %s to %s', (name, start, end) => {
  vi.useFakeTimers({ toFake: ['Date'], now: new Date(2027, 0, 15) })
  onTestFinished(() => void vi.useRealTimers())
  expect(quickRange(name)).toEqual([start, end])
})

test('days and person show at once, and go with the next change', async () => {
  const { changes, menu } = await showMenu()
  await tap('更多')
  await tap('请选择入库人')
  await tap('小王')
  await tap('请选择入库时间')
  await tap('上月')
  await confirm()
  const lastMonth = quickRange('上月')
  expect(chips()).toEqual([lastMonth.join('至'), '入库人：小王'])

  // One tap is a single day, a second one makes it a range. The future isn't on offer.
  const start = lastMonth[0].replace(/..$/, '28')
  const [end] = quickRange('本月')
  await tap(lastMonth.join(' - '))
  await screen.getByLabelText(start).click()
  await expect.element(screen.getByText(start)).toHaveLength(2)
  await screen.getByLabelText('下一月').click()
  await expect.element(screen.getByLabelText('下一月')).toBeDisabled()
  await screen.getByLabelText(end).click()
  await confirm()
  expect(changes).toEqual([])
  await userBack('system')
  await tap('入库人：小王')
  expect(toStockFilter(changes[0])).toMatchObject({ purchaseTimeBegin: start, purchaseTimeEnd: end, ownerId: '' })

  // "清除所选" tells the list at once, and leaves the drawer open.
  await tap('更多')
  await tap(`${start} - ${end}`)
  await tap('清除所选')
  expect(changes[1].dateRang).toEqual([])
  await confirm()
  await expect.element(screen.getByText('请选择入库时间')).toBeVisible()

  await tap('99新')
  await confirm()
  menu().resetData()
  await expect.poll(chips).toEqual([])
  expect(changes).toHaveLength(3)
})

test('who sees only their own machines isn\'t asked for a person', async () => {
  await showMenu({ allAuth: 0, viewScope: 2 })
  await tap('更多')
  await expect.element(screen.getByText('入库时间：')).toBeVisible()
  await expect.element(screen.getByText('入库人：')).not.toBeInTheDocument()
})

test('a panel hangs from its bar wherever that stands; back, its head and a tap beside it close it', async () => {
  await showMenu()
  await tap('状态')
  const panel = screen.getByRole('dialog', { name: '状态' })
  const gap = async () => (await panel.findElement()).getBoundingClientRect().top - document.querySelector('[aria-expanded=true]')!.getBoundingClientRect().bottom
  await expect.poll(gap).toBeCloseTo(0)
  await userBack('system')
  await expect.element(panel).not.toBeInTheDocument()

  screen.getByText('库存').element().closest('.overflow-y-auto')!.scrollTop = 600
  for (const close of ['状态', '表头']) {
    await tap('状态')
    await expect.poll(gap).toBeCloseTo(0)
    await tap(close)
    await expect.element(panel).not.toBeInTheDocument()
  }
})

test('the stock list keeps to the filter', async () => {
  await launch({ as: 'administrator', open: '/pages/library/index/index' })
  const machines = () => new Set([...topScreen()!.scroller!.querySelectorAll('article h3')].map(name => name.lastChild!.textContent!.trim()))
  await expect.poll(() => machines().size).toBeGreaterThan(1)
  await tap('型号')
  await screen.getByRole('checkbox', { name: /^iPhone 13 \d+台$/ }).click()
  await confirm()
  await expect.poll(machines).toEqual(new Set(['iPhone 13']))
  await tap('机身颜色')
  await tap('午夜色')
  await confirm()
  expect(chips()).toEqual(['午夜色', '1 型号'])
})
