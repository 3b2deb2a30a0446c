/*
 * Exercises the shop window in the store's and the company's edition: its filters and looks,
 * taking machines off, and what receivers of a shared shop get to see. The tests read the cards on
 * the topmost screen and hold them against the requests that the back office recorded. Late and
 * failed replies are arranged through backOffice.answer, while sales and listings made elsewhere
 * are written straight into its store. A switch back to the shop's tab, or a return to its page,
 * then has to bring such changes in.
 */
import type { BackOffice } from '#back-office/index'
import type { Account } from './launch'
import type { Route } from '@/framework'
import { expect, test } from 'vitest'
import { userEvent } from 'vitest/browser'
import { refuse } from '#back-office/reply'
import { switchTab } from '@/framework'
import { navigation, topScreen, userBack } from '@/framework/stack'
import { standIn } from '@/platform/stand-in'
import { launch, screen, told } from './launch'

/**
 * Matching the end of the path lets one short name fit the endpoints of the dealer, the company
 * and the receivers.
 */
const asked = ({ requests }: BackOffice, path: string) => requests.filter(request => request.path.endsWith(path))
/**
 * Undefined until a first list was asked for, so callers that may be early poll it.
 */
const lastQuery = (backOffice: BackOffice) => asked(backOffice, '/getShopMachineList').at(-1)?.query
const route = () => topScreen()!.route
/** On the screen that shows; the home may lie beneath. */
const cards = () => Array.from(document.querySelectorAll(`[data-route="${route()}"] [aria-label=小店商品] article`))
const names = () => cards().map(card => card.querySelector('h3 > span:last-child')!.textContent)
/**
 * element() throws unless exactly one button matches, so this also checks that one choice at a
 * time is pressed.
 */
const chosen = () => screen.getByRole('button', { pressed: true }).element().textContent!.trim()
const companyShop = '/pages-company/mall/index/index'

test('a dealer finds machines in the shop window by category, brand, model, IMEI and order', async () => {
  const { backOffice } = await launch({ as: 'administrator' })
  await expect.element(screen.getByText('小店商品')).toBeVisible()
  await expect.poll(names).toHaveLength(10)
  // Filters that aren't set go out as empty strings, and numbers travel as text.
  const first = { categoryId: '1', brandId: '', brandIndex: '0', productName: '', productNames: '', imei: '', pageNum: '1', pageSize: '10', orderByColumn: 'em.store_mall_listing_time desc, em.machine_id', isAsc: 'desc' }
  expect(lastQuery(backOffice)).toEqual(first)

  await screen.getByText('排序').click()
  await screen.getByText('上架时间从近到远').click()
  await screen.getByText('同行价从低到高').click()
  await expect.poll(() => names()[0]).toBe('iPhone 11')

  await screen.getByText('机型').click()
  await screen.getByRole('tab', { name: '小米' }).click()
  await screen.getByRole('radio', { name: 'Redmi K70' }).click()
  await expect.poll(names).toEqual(['Redmi K70', 'Redmi K70'])
  expect(chosen()).toBe('Redmi K70')
  // The model is sent both as productName and as the first of productNames. isAsc is still 'asc',
  // so the order chosen before outlives a change of model.
  expect(lastQuery(backOffice)).toMatchObject({ 'productName': 'Redmi K70', 'productNames[0]': 'Redmi K70', 'brandIndex': '2', 'isAsc': 'asc' })

  await screen.getByRole('button', { name: 'vivo' }).click()
  // The expected list is narrowed to the names on screen, so either model may be out of stock.
  // What remains checked is their order by price and that no other model slips in.
  await expect.poll(names).toEqual(['X100 Pro', 'iQOO 12'].filter(name => names().includes(name)))
  expect(screen.getByRole('button', { name: 'Redmi K70' }).elements()).toHaveLength(0)

  await screen.getByRole('radio', { name: '平板' }).click()
  // Another category drops the brand chosen in the former one, which may not exist there.
  await expect.poll(chosen).toBe('全部')
  const field = screen.getByPlaceholder('请输入IMEI(任意4位)查询')
  await field.fill('0000')
  // Counted after the digits are typed. Two requests may follow: one from Enter, and one from
  // emptying the field, which needs no Enter.
  const before = asked(backOffice, '/getShopMachineList').length
  await userEvent.keyboard('{Enter}')
  await expect.element(screen.getByText('快去库存上架机器吧~')).toBeVisible()
  await field.fill('')
  await expect.poll(names).not.toHaveLength(0)
  expect(asked(backOffice, '/getShopMachineList')).toHaveLength(before + 2)
})

test('how the shop looks is saved as it is chosen, and stands the next time', async () => {
  const { backOffice, restart } = await launch({ as: 'administrator' })
  await expect.element(screen.getByAltText('店铺图片').first()).toBeVisible()
  // Two taps at once, however busy the machine is.
  const change = screen.getByText('切换风格').element() as HTMLElement
  // Native clicks run one right after the other, whereas a locator's click would be awaited and
  // let the screen change in between.
  change.click()
  change.click()
  await expect.element(screen.getByText(/上新 \d+/)).toBeVisible()
  await screen.getByText('布局').click()
  await screen.getByText('单图').click()
  const saved = () => asked(backOffice, '/setting/update').map(({ body }) => body)
  // The choices may be saved in one request or several, so the bodies are merged in order and a
  // later value wins: { shopStyle: 2 } and { shopShow: 1 } give the expected object.
  await expect.poll(() => Object.assign({}, ...saved())).toEqual({ shopStyle: 2, shopShow: 1 })

  await restart()
  await expect.element(screen.getByText(/上新 \d+/)).toBeVisible()
  await expect.element(screen.getByRole('button', { name: '下架' }).first()).toBeVisible()
})

test('settings that come late undo no choice', async () => {
  const late = Promise.withResolvers<void>()
  await launch({
    as: 'administrator',
    // The usual reply is made first and held afterwards, so it carries the settings as they were
    // when asked for, without the choice made meanwhile.
    before: ({ answer }) => answer('GET', '/erp/user/setting/getSettingData', async (usual) => {
      const reply = await usual()
      await late.promise
      return reply
    }),
  })
  await screen.getByText('切换风格').click()
  late.resolve()
  await expect.element(screen.getByText(/上新 \d+/)).toBeVisible()
})

// A row brings the way to the question in its edition and a reading of whether the machine is
// listed. One reading is a flag and the other an array, so both are compared as JSON, which also
// keeps the earlier state if the array is changed in place.
test.each<[Account, Route, () => Promise<unknown>, (backOffice: BackOffice) => unknown]>([
  ['administrator', '/pages/mall/index/index', async () => {
    await screen.getByLabelText('更多').first().click()
    await screen.getByRole('button', { name: '下架' }).click()
  }, ({ store }) => store.machines.get(2).storeMallFlag],
  ['company', companyShop, async () => {
    await screen.getByLabelText('布局').click()
    await screen.getByText('两列').click()
    await screen.getByRole('button', { name: '下架' }).first().click()
  }, ({ company }) => company.machines.get(9001).publishPlatforms],
])('%s takes a machine off the shop, and begins with the first category again', async (as, open, tap, isListed) => {
  const { backOffice } = await launch({ as, open })
  await expect.poll(names).toHaveLength(10)
  await screen.getByRole('button', { name: '苹果' }).click()
  // The brand filter has to be in force before the machine goes; otherwise the return to 全部 below
  // would prove nothing.
  await expect.poll(() => lastQuery(backOffice)?.brandId).not.toBe('')
  const [first] = names()
  const before = JSON.stringify(isListed(backOffice))

  await tap()
  await screen.getByText('取消').click()
  expect(JSON.stringify(isListed(backOffice))).toBe(before)
  // Cancelling closed the question, so the whole way to it is taken again.
  await tap()
  await screen.getByText('确认', { exact: true }).click()
  await told('下架成功')
  await expect.poll(chosen).toBe('全部')
  await expect.poll(() => names()[0]).not.toBe(first)
  expect(JSON.stringify(isListed(backOffice))).not.toBe(before)
  expect(route()).toBe(open)
})

test('the first machine listed appears, as do those of new categories', async () => {
  // A storeMallFlag of 1 keeps the machines of this store out of the shop. With no category to
  // show, no list is asked for either, as the count of zero below confirms.
  const { backOffice } = await launch({ as: 'newStore', before: ({ store }) => store.machines.update({ tenantId: 2 }, { storeMallFlag: 1 }) })
  await screen.getByText('去上架').click()
  await expect.poll(route).toBe('/pages/library/index/index')
  expect(asked(backOffice, '/getShopMachineList')).toHaveLength(0)

  // The rows belong to the back office itself, so an assignment changes what its next reply holds.
  const [one, other] = backOffice.store.machines.of(2).rows
  one!.storeMallFlag = 2
  await switchTab('/pages/mall/index/index')
  await expect.poll(names).toEqual([one!.productName])

  // The last of its category was sold, and one of another came.
  await switchTab('/pages/library/index/index')
  // Status 3 sells the one machine of the first category. The shop must leave that category for
  // 平板, or it would keep asking for an empty one.
  one!.machineStatus = 3
  Object.assign(other!, { storeMallFlag: 2, categoryId: 2, categoryName: '平板' })
  await switchTab('/pages/mall/index/index')
  await expect.poll(names).toEqual([other!.productName])
})

test('a late reply brings no brands of another category', async () => {
  const { backOffice } = await launch({ as: 'administrator' })
  await expect.element(screen.getByRole('button', { name: '荣耀' })).toBeInTheDocument()
  // Filled in once brands of category 1 are asked for, so that this reply can be let go by hand.
  // Other categories are answered at once and overtake it.
  let arrive = () => {}
  backOffice.answer('GET', '/erp/stock/getBrandAll', async (usual, { query }) => {
    if (query.categoryId === '1')
      await new Promise<void>(resolve => arrive = resolve)
    return usual()
  })
  await screen.getByRole('radio', { name: '手表' }).click()
  await screen.getByRole('radio', { name: '手机' }).click()
  await screen.getByRole('radio', { name: '手表' }).click()
  await expect.element(screen.getByRole('button', { name: '苹果' })).toBeInTheDocument()
  arrive()
  // A reply that is ignored leaves nothing to wait for, so a short pause gives it the time to show
  // up wrongly.
  await new Promise(resolve => setTimeout(resolve, 50))
  expect(screen.getByRole('button', { name: '荣耀' }).elements()).toHaveLength(0)
})

test('models wait for brands that are late, and a brand goes with its last machine', async () => {
  const { backOffice } = await launch({ as: 'administrator' })
  await expect.poll(names).toHaveLength(10)
  const late = Promise.withResolvers<void>()
  backOffice.answer('GET', '/erp/stock/getBrandAll', async (usual) => {
    await late.promise
    return usual()
  })
  await screen.getByRole('radio', { name: '手表' }).click()
  // The dialog opens while the brands are still held back, so its models have to appear in it
  // afterwards, without being opened again.
  await screen.getByText('机型').click()
  late.resolve()
  await screen.getByRole('dialog').getByRole('radio').first().click()
  await expect.poll(chosen).not.toBe('全部')
  const { brandId } = lastQuery(backOffice)!

  await switchTab('/pages/library/index/index')
  // Sells the brand's machines in every category. The id in the query is text, hence String()
  // before comparing.
  backOffice.store.machines.of(1).rows.filter(machine => String(machine.brandId) === brandId).forEach(machine => machine.machineStatus = 3)
  await switchTab('/pages/mall/index/index')
  await expect.poll(chosen).toBe('全部')
})

test('categories that did not load can be asked for again', async () => {
  // The refusal has to be in place before the launch, since the shop asks for its categories as it
  // opens.
  const { backOffice } = await launch({ as: 'company', open: companyShop, before: ({ answer }) => answer('GET', '/erp/store/getCategoryAll', () => refuse('查询失败')) })
  const retry = screen.getByText('加载失败，点击重试')
  await expect.element(retry).toBeVisible()
  // A later answer for the same path takes the place of the refusal.
  backOffice.answer('GET', '/erp/store/getCategoryAll', usual => usual())
  await retry.click()
  await expect.poll(names).toHaveLength(10)
})

/**
 * Takes labels and amounts in the order in which they stand on the first card. Stars belong to the
 * amount, so a masked ￥*** is found too; without any match the result is null, which the test
 * turns into an empty list.
 */
const prices = () => cards()[0]!.textContent.match(/同行价?|零售|￥[\d.*-]+/g)
const shared = (type: string) => ({ tenantId: 1, type })

// The clerk gets the peer price masked, while the company's buyer has no retail price at all. The
// poster's row carries tenant and type only within the encoded address in q, so the page has to
// unpack it. Without a type, as in the last row, no price may show.
test.each<[string, Account, Route, object | undefined, string[]]>([
  ['the dealer', 'administrator', '/pages/mall/index/index', undefined, ['同行', '￥6730', '零售', '￥7300']],
  ['a clerk who may not see the peer price', 'clerk', '/pages/mall/index/index', undefined, ['同行', '￥***', '零售', '￥7300']],
  ['a company\'s buyer', 'companyBuyer', companyShop, undefined, ['同行', '￥2310']],
  ['another dealer', 'administrator', '/pages-store/mall/share-index/index', shared('peer'), ['同行价', '￥6730']],
  ['a customer', 'administrator', '/pages-store/mall/share-index/index', shared('customer'), ['￥7300']],
  ['who reads a poster', 'administrator', '/pages-store/mall/share-index/index', { q: encodeURIComponent('https://shop.example/weixin-share?tenantId=1&type=customer&uId=1') }, ['￥7300']],
  ['nobody in particular', 'administrator', '/pages-store/mall/share-index/index', { tenantId: 1 }, []],
])('the prices before %s, in the shop and on a machine\'s page', async (_, as, open, query, expected) => {
  await launch({ as, open, query })
  await expect.poll(names).not.toHaveLength(0)
  expect(prices() ?? []).toEqual(expected)

  await screen.getByRole('article').first().getByRole('heading').click()
  // False only when the movement is over and the route has changed; before that, the text read
  // below could be that of the shop.
  await expect.poll(() => navigation.moving || route() === open).toBe(false)
  const onItsPage = () => document.querySelector(`[data-route="${route()}"]`)!.textContent.match(/￥[\d.*-]+/g)
  // The machine's page may word its labels differently, so only the amounts are compared: 同行,
  // ￥6730, 零售, ￥7300 becomes ￥6730, ￥7300.
  await expect.poll(() => onItsPage() ?? []).toEqual(expected.filter(text => text.startsWith('￥')))
})

test('whoever got a shop shared reaches it, and its machines', async () => {
  const { backOffice } = await launch({
    as: 'administrator',
    open: '/pages-store/mall/share-index/index',
    query: { ...shared('customer'), uId: 2, indexStyle: 2 },
    // These looks belong to user 2, whom the link names in uId, and not to the account that opens
    // it.
    before: ({ store }) => store.settings.insert({ userId: 2, shopStyle: 1, shopShow: 2 }),
  })
  await expect.element(screen.getByText('不知道买什么？')).toBeVisible()
  await screen.getByText('联系电话').click()
  await screen.getByText('导航此处').click()
  // The part after the question mark is cut off, and of the coordinates just the whole degrees are
  // fixed.
  expect(standIn.departures.map(({ kind, text }) => [kind, text.split('?')[0]])).toEqual([['call', '13800138000'], ['link', expect.stringMatching(/^geo:22\.\d+,114\.\d+$/)]])
  // Emptied behind the open page, so the two messages below appear only if coming back from the
  // machine reads the profile again. The coordinates aren't touched: an empty address is enough to
  // count as no location.
  backOffice.store.miniShops.update({ tenantId: 1 }, { addressDetailed: '', phone: '' })
  await screen.getByText('iPhone 16', { exact: true }).click()
  await expect.poll(() => topScreen()).toMatchObject({ route: '/pages-store/mall/share-detail/index', query: { type: 'customer', tenantId: '1' } })
  await userBack('system')
  await expect.element(screen.getByText('导航此处')).toBeVisible()
  await screen.getByText('导航此处').click()
  await told('店铺未设置定位')
  await screen.getByText('联系电话').click()
  await told('店铺未设置手机号')

  // Asks the receivers' endpoint directly, because a field that no screen shows would still travel
  // in the reply. Finding iPhone 16 first makes sure that the reply holds machines, as an empty
  // one would pass the second check by itself.
  const reply = JSON.stringify(await (await backOffice.fetch(new Request(`${location.origin}/lite-api/erp/api/store/getShopMachineList?tenantId=1`))).json())
  expect(reply).toContain('iPhone 16')
  expect(reply).not.toMatch(/purchaseAmount|totalCost|channelName|innerRemark/)
})

test('without a shop no machines are asked for', async () => {
  // The link has a type but no tenantId, so the page has no shop to ask for and must stop with its
  // message.
  const { backOffice } = await launch({ as: 'administrator', open: '/pages-store/mall/share-index/index', query: { type: 'peer' } })
  await told('访问异常，请截图联系客服')
  expect(asked(backOffice, '/api/store/getShopMachineList')).toHaveLength(0)
})
