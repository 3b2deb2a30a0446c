/*
 * Checks Xianyu shops and goods on three levels: screens opened through `launch`, the rules for
 * goods called as plain functions, and a back office asked without any screen. Replies set with
 * `answer` hold until the function it returns is called, so a test restores them before it loads
 * again. Requests to `/demo/xianyu-shop` do what the shop's owner would do in the browser, and
 * `play` does the same for buyer and seller.
 */
import type { XianyuGoods, XianyuPropertyValue } from '@/records/xianyu'
import { expect, test } from 'vitest'
import { createBackOffice } from '#back-office/index'
import { defaultDescription, defaultTitle, earnings, goodsForm, goodsRequest, memoryOf, versionOf, withCustomText } from '@/features/xianyu/goods-rules'
import { open, topScreen, userBack } from '@/framework/stack'
import { standIn } from '@/platform/stand-in'
import { colleague, comeBack, launch, screen, shown, told } from './launch'
import { play } from './tray'

const hub = '/pages-store/tongshou/index/index'
/**
 * Unlike a tap on the last match, this needs a name that fits one button alone; where several
 * shops show the same button, the tests pick one with `nth`.
 */
const tap = (name: string | RegExp) => screen.getByRole('button', { name }).click()

test('the first shop is linked after all warnings, and whoever comes back from the browser sees it', async () => {
  const { backOffice } = await launch({ as: 'newStore' })
  const demo = colleague(backOffice, 'newStore')
  // The list stays empty even once the shop is linked, until `restore` is called. That has to
  // happen before `comeBack`, whose reload is to find the new shop.
  const restore = backOffice.answer('GET', '/erp/xy/store/getStoreAllList', { code: 200, data: [] })
  await open(hub, { tabIndex: 0 })
  await shown('暂未关联闲鱼店铺')
  await tap('关联店铺')
  for (const answer of ['我知道了', '我真的知道了', '我确定知道了'])
    await tap(answer)
  await shown('不支持换绑!')
  // The third answer doesn't open the link yet: a last notice counts down first, and only then
  // does the app leave for the browser.
  expect(standIn.departures).toEqual([])
  await expect.poll(() => standIn.departures.at(-1)?.kind, { timeout: 8000 }).toBe('link')

  // The link carries the shop's id, with which the demo request below completes the authorisation.
  const shop = new URL(standIn.departures.at(-1)!.text).searchParams.get('shop')
  await demo('/demo/xianyu-shop', { shop, name: '嘉怡的闲置' })
  restore()
  comeBack()
  await shown('嘉怡的闲置')
  await shown('全部商品')

  // A shop that is linked already asks for one confirmation, not three, before the second
  // departure.
  await tap('重新授权')
  await tap('我知道了')
  await expect.poll(() => standIn.departures).toHaveLength(2)
})

test('who leaves during the last warning links nothing', async () => {
  const { backOffice } = await launch({ as: 'newStore', open: hub, query: { tabIndex: 0 } })
  await tap('关联店铺')
  for (const answer of ['我知道了', '我真的知道了', '我确定知道了'])
    await tap(answer)
  await shown('4s后关闭')
  await userBack('system')
  await expect.element(screen.getByText(/s后关闭/)).not.toBeInTheDocument()
  // Longer than the four seconds that were left, so a countdown that outlived its screen would
  // have asked for the link by now.
  await new Promise(resolve => setTimeout(resolve, 4500))
  expect(backOffice.requests.some(({ path }) => path === '/erp/xy/getXyStoreAuthorizeLink')).toBe(false)
})

test('the place to send from is chosen for each shop, also in a city without districts', async () => {
  const { backOffice } = await launch({ as: 'administrator', open: hub, query: { tabIndex: 0 } })
  // The city has no districts, so its own name is expected as the district, too: 东莞市 twice.
  backOffice.answer('GET', '/erp/xy/getXyAddress', { code: 200, data: [{ code: 44, name: '广东省', children: [{ code: 4419, name: '东莞市', children: [] }] }] })
  // The second button belongs to shop 2; shop 1 must keep its 福田区.
  await screen.getByRole('button', { name: '发货地' }).nth(1).click()
  await tap('确认')
  await told('更新发货地成功')
  expect(backOffice.store.xianyuStores.get(2)).toMatchObject({ provinceName: '广东省', cityName: '东莞市', districtName: '东莞市' })
  expect(backOffice.store.xianyuStores.get(1)).toMatchObject({ districtName: '福田区' })
})

test('a company is reminded at each show while its authorisation is about to end, and sees its shop', async () => {
  await launch({ as: 'company', open: '/pages-company/xianyu/store/index' })
  await shown('闲鱼账号授权过期提醒')
  await tap('下次吧')
  await screen.getByText('查看').click()
  await expect.poll(() => topScreen()!.route).toBe('/pages-company/xianyu/store/detail')
  await shown('2209900101')
  await expect.element(screen.getByText('发货地：')).not.toBeInTheDocument()
  // 下次吧 puts the reminder off only until the screen is shown again, and coming back from the
  // detail is such a show.
  await userBack('system')
  await shown('闲鱼账号授权过期提醒')
})

test('a clerk with the right to Xianyu sees the counts alone, of nothing yet; a failed load can be repeated', async () => {
  // The right is given before the start, so that the app loads the user with it.
  const { backOffice } = await launch({ as: 'clerk', before: ({ store }) => store.users.get(2).xyView = 1 })
  // Statistics without data must read as 0 instead of breaking the screen.
  backOffice.answer('GET', '/erp/xy/product/getAllHeadStatistics', { code: 200, data: null })
  const restore = backOffice.answer('GET', '/erp/xy/store/getStoreStatistics', { code: 500, msg: '系统繁忙' })
  await open('/pages-store/xianyu/store/index')
  await told('系统繁忙')
  restore()
  await tap(/重试|重新加载/)
  await expect.element(screen.getByRole('button', { name: /^0\s*销售中/ })).toBeVisible()
  await expect.element(screen.getByText('华强二手优品')).not.toBeInTheDocument()
})

const values = (...names: string[]): XianyuPropertyValue[] => names.map((valueName, at) => ({ valueId: at + 1, valueName }))
const machine = { machineId: 1, erpFineness: '99新', erpBrandName: '华为', erpProductName: 'Mate 60 Pro', erpMemory: '12G+512G', erpColor: '青色', erpBuyChannel: '国行', erpBatteryHealth: '95%' }

test('memory and version go by their names on Xianyu', () => {
  const memories = values('12GB+256GB', '256G', '1TB', '12gb+512gb')
  // G and GB count as the same unit, so 12G+256G finds 12GB+256GB and 1T finds 1TB. Case does
  // matter: 12G+512G doesn't find 12gb+512gb, and without a match the result is undefined.
  expect(['12G+256G', '256GB', '1T', '12G+512G', null].map(memory => memoryOf(memories, memory)?.valueName)).toEqual(['12GB+256GB', '256G', '1TB', undefined, undefined])
  const versions = values('中国大陆版', '美版', '港版', '港澳台版', '其他版本')
  // Both 中国香港 and 中国台湾 have a version of their own to go to; a channel that fits none, or null,
  // falls back to 其他版本, so a version is found each time.
  expect(['国行', '美国', '中国香港', '中国台湾', '非国行', '', null].map(channel => versionOf(versions, channel)?.valueName))
    .toEqual(['中国大陆版', '美版', '港版', '港澳台版', '其他版本', '其他版本', '其他版本'])
})

test('goods begin as their machine, and stay as they were saved', () => {
  expect(defaultTitle(machine)).toBe('99新 华为 Mate 60 Pro 12G+512G 青色')
  const said = defaultDescription(machine, '包邮')
  expect(said).toBe('【内存】12G+512G\n【颜色】青色\n【渠道】国行\n【成色】99新\n【电池】95%\n包邮')
  // Only the shop's own closing text is exchanged; what was written by hand above it stays.
  expect(withCustomText(`手写的话\n${said}`, '包邮', '不议价')).toBe(`手写的话\n${said.replace('包邮', '不议价')}`)
  expect(withCustomText(said, '包邮', '')).toBe(defaultDescription(machine))

  const saved = { ...machine, id: 7, productId: 11, productName: '手选型号', brandId: 5, brandName: '手选品牌', title: '旧标题', isMail: 1, freightAmount: 10 }
  expect(goodsForm(saved, [], {})).toMatchObject({ model: { id: 11, name: '手选型号' }, title: '旧标题' })
  // A matched model goes before the saved one: 12 replaces 11. Without a match, the saved model
  // and title go before those of the machine.
  expect(goodsForm(saved, [], { thirdProductId: 12, thirdProductName: '匹配型号' }).model).toEqual({ id: 12, name: '匹配型号' })
  // With free postage the saved freight of 10 isn't sent along.
  expect(goodsRequest(goodsForm(saved, [], {}), saved, [])).toMatchObject({ id: 7, isMail: '1', freightAmount: '' })
  // The total is 1000 + 10 = 1010, and the profit 1010 - 800 = 210. A cost hidden as *** hides the
  // profit as well.
  expect(earnings({ priceAmount: '1000', freightAmount: '10' }, 800)).toEqual({ total: '￥1010', cost: '￥800', profit: '￥210.00' })
  expect(earnings({ priceAmount: '', freightAmount: '' }, '***')).toEqual({ total: '待计算', cost: '￥***', profit: '￥***' })
})

test('a machine is published, bought, sent back and published again; its sale takes it off', async () => {
  const backOffice = createBackOffice()
  const ask = colleague(backOffice, 'administrator')
  // Filtered anew at each call, so every check sees the current rows. Comparing with a list of one
  // also proves that two shops and a second publishing add no further record.
  const goodsOf = () => backOffice.store.xianyuGoods.filter({ machineId: 1 })

  const { data } = await ask('/erp/xy/product/getProductDetail?machineId=1')
  const goods: XianyuGoods = { ...goodsRequest({ ...goodsForm(data, [], {}), shopIds: [1, 2], priceAmount: '2500' }, data, []), images: ['a.png'] }
  expect(await ask('/erp/xy/product/createDraftBox', goods)).toMatchObject({ code: 200 })
  // The message names the shop that holds the release back. Once shop 2 has been authorised again,
  // the same request passes.
  expect(await ask('/erp/xy/product/productRelease', goods)).toEqual({ code: 5003, msg: '华强数码闲置' })
  await ask('/demo/xianyu-shop', { shop: 2 })
  expect(await ask('/erp/xy/product/productRelease', goods)).toMatchObject({ code: 200 })
  expect(goodsOf()).toMatchObject([{ productStatus: 2 }])

  await play(ask, 'xianyu', 'iPhone 13', '买下并付款')
  const { xyOrderId } = backOffice.store.xianyuOrders.rows.at(-1)!
  const shipment = { xyOrderId, logisticsCompany: '顺丰', logisticsNo: 'SF1' }
  expect(await ask('/erp/xy/order/sendGoods', shipment, 'PUT')).toMatchObject({ code: 200 })
  // The same shipment a second time is refused, since the order has already gone out.
  expect(await ask('/erp/xy/order/sendGoods', shipment, 'PUT')).toMatchObject({ code: 500 })
  for (const step of ['买家申请退款', '卖家同意退货', '买家寄回', '卖家确认收货'])
    await play(ask, 'xianyu', 'iPhone 13', step)
  const [{ id }] = goodsOf()
  // Publishing again goes by the id of the existing goods and comes after the whole return has
  // been played.
  expect(await ask(`/erp/xy/product/afterSalesPush/${id}`, {}, 'PUT')).toMatchObject({ code: 200 })

  await ask('/erp/sell/outboundMachineBatch', { machineIds: [1], sellAmount: '2400', paymentStatus: '2', sellChannelId: 8 })
  expect(goodsOf()).toMatchObject([{ productStatus: 5, remark: '机器已出库' }])
})
