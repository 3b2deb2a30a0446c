/*
 * Walks through the Xianyu order screens in a browser against a demo back office, and checks both
 * what the user sees and what the store then holds. Tests begin with `launch`, which hands over
 * the back office; its store is read or altered directly. `colleague` sends requests past the
 * screens, and `play` takes steps that happen on Xianyu itself, such as buying or asking for a
 * refund. Orders mostly are told apart by the IMEI or order number on their card, so a test has to
 * pick its order before it taps.
 */
import { expect, test } from 'vitest'
import { open, topScreen, userBack } from '@/framework/stack'
import { standIn } from '@/platform/stand-in'
import { colleague, launch, screen, shown, told } from './launch'
import { play } from './tray'

const orders = '/pages-store/xianyu/sell-order/index'
/**
 * A name given as a string also fits longer names that contain it, so several buttons can match;
 * the one latest in the document is taken.
 */
const tap = (name: string | RegExp) => screen.getByRole('button', { name }).last().click()
const tab = (name: RegExp) => screen.getByRole('radio', { name }).click()
const card = (text: string) => screen.getByRole('article').filter({ hasText: text })
const ship = (text: string) => card(text).getByText('去发货').click()

test('a phone is bought, sent with a scanned number, booked out, sent back, booked in, and goes on sale again', async () => {
  const { backOffice } = await launch({ as: 'administrator' })
  const ask = colleague(backOffice, 'administrator')
  const { xianyuGoods, machines, sales } = backOffice.store
  // The goods on sale that were listed last: comparing the other with the one sorts the times
  // downwards. The same record is looked up again by its id at the end.
  const goods = xianyuGoods.filter({ productStatus: 2 }).toSorted((one, other) => other.listingTime!.localeCompare(one.listingTime!))[0]
  const machine = machines.get(goods.machineId)
  const { imeiNoFirst, productName } = machine
  await play(ask, 'xianyu', productName, '买下并付款')

  await open(orders)
  await ship(imeiNoFirst)
  standIn.scanResult = 'JD0012345678'
  await tap('京东')
  await tap('扫快递单号')
  await tap('确认发货')
  await told('发货成功')
  await expect.element(card(imeiNoFirst)).not.toBeInTheDocument()
  expect(backOffice.requests.findLast(({ path }) => path === '/erp/xy/order/sendGoods')!.body)
    .toMatchObject({ deliveryType: 1, logisticsCode: 'jd', logisticsCompany: '京东快递', logisticsNo: 'JD0012345678', sender: '陈志强', senderMobile: '13800138000' })
  await tab(/^已发货/)
  await expect.element(card(imeiNoFirst)).toMatchTextContent('JD0012345678')
  // This books the machine out of stock and adds the sale whose `sellId` is read from the last row
  // below.
  await ask('/erp/sell/outboundMachineBatch', { machineIds: [machine.machineId], sellAmount: '3000', paymentStatus: '2' })

  // Each step builds on the one before. The seller's receipt isn't in the list: it is played only
  // after the machine has been booked in again.
  for (const step of ['买家申请退款', '卖家同意退货', '买家寄回'])
    await play(ask, 'xianyu', productName, step)
  await open('/pages-store/xianyu/service-order/index', { type: 3 })
  await card(imeiNoFirst).getByRole('heading').click()
  await shown('寄回单号：请前往闲鱼APP查看')
  // The parcel is there before the refund is made.
  expect(await ask('/erp/return/sellSaveMachineReceipt', { ...machine, sellId: sales.rows.at(-1)!.sellId, refundAmount: '3000' })).toMatchObject({ code: 200 })
  await play(ask, 'xianyu', productName, '卖家确认收货')

  await open('/pages-store/xianyu/goods-order/index', { type: 6 })
  await card(imeiNoFirst).getByText('发布').click()
  await tap('确认')
  await expect.element(card(imeiNoFirst)).not.toBeInTheDocument()
  // The same goods are back at status 2, by which they were picked at the start; no second record
  // is needed.
  expect(xianyuGoods.get(goods.id).productStatus).toBe(2)
})

test('a machine that is ordered elsewhere, too, goes out only after a warning', async () => {
  const { backOffice } = await launch({ as: 'administrator', open: orders })
  const { imeiNoFirst } = backOffice.store.machines.get(3)
  await ship(imeiNoFirst)
  await shown('该机器在Zelvo同售已下单')
  await expect.element(screen.getByText('确认发货（5s）')).toBeDisabled()
  // `exact` keeps the counting button 确认发货（5s） from matching, so the poll finds nothing until the
  // count is over. Eight seconds leave room for the five.
  await expect.poll(() => screen.getByRole('button', { name: '确认发货', exact: true }).query(), { timeout: 8000 }).toBeEnabled()
  await tap('确认发货')
  await shown('物流发货')
})

test('what a parcel lacks is said, and a courier whom the back office doesn\'t know goes by the name on its button', async () => {
  const { backOffice } = await launch({ as: 'company', open: '/pages-company/xianyu/sell-order/index' })
  // This is the record that the back office itself changes, not a copy, so the last check can read
  // the shipment from it.
  const order = backOffice.company.xianyuOrders.get({ tenantId: 1, orderStatus: 2 })
  await ship(order.xyOrderNo!)
  await tap('其他')
  // Each round sends first and fills the missing field afterwards. The first names the company,
  // which lets the second get as far as the missing number.
  for (const [lacks, field, text] of [['请填写快递公司', '请输入快递公司名称', '货拉拉'], ['未填写快递单号', '请输入快递单号', 'H1']]) {
    await tap('确认发货')
    await told(lacks)
    await screen.getByPlaceholder(field).fill(text)
  }
  // Another courier replaces the typed 货拉拉 while the number H1 stays, as the saved order shows.
  await tap('百世')
  // The refusal holds until `accept` is called. The form has to keep its entries meanwhile,
  // because the second attempt fills in nothing again.
  const accept = backOffice.answer('PUT', '/erp/xy/order/sendGoods', { code: 500, msg: '快递单号有误' })
  await tap('确认发货')
  await told('快递单号有误')
  accept()
  await tap('确认发货')
  await told('发货成功')
  expect(order).toMatchObject({ logisticsCompany: '百世', logisticsNo: 'H1', orderStatus: 3 })
})

test.each(['colleague', 'lost'] as const)('an order that went out already (%s) isn\'t sent once more', async (how) => {
  let losesNext = false
  // The flag is taken and cleared before the wait, so exactly one request loses its reply. That
  // request is rejected only after the back office has answered it, so the order is already
  // shipped when the screen sees a failure.
  async function replies(usual: Promise<Response>) {
    const isLost = losesNext
    losesNext = false
    const reply = await usual
    return isLost ? Promise.reject(new TypeError('Lost')) : reply
  }
  const { backOffice } = await launch({ as: 'company', replies })
  const order = backOffice.company.xianyuOrders.get({ tenantId: 1, orderStatus: 2 })
  await open('/pages-company/xianyu/sell-order/detail', { id: order.xyOrderId, type: 2 })
  await tap('去发货')
  await shown('顺丰')
  await screen.getByPlaceholder('请输入快递单号').fill('SF2')
  if (how === 'colleague')
    await colleague(backOffice, 'company')('/erp/xy/order/sendGoods', { xyOrderId: order.xyOrderId, logisticsCompany: '顺丰', logisticsNo: 'SF1' }, 'PUT')
  losesNext = how === 'lost'
  await tap('确认发货')
  await told('该订单已发货')
  // With a lost reply the first attempt did count, so its SF2 stands; a colleague's SF1 must not
  // be overwritten by the later SF2.
  expect(order.logisticsNo).toBe(how === 'lost' ? 'SF2' : 'SF1')
  await expect.poll(() => topScreen()!.route).not.toContain('xianyu')
})

test('each shop has its orders, and the chosen one stays; a failed load can be repeated', async () => {
  // One waiting order moves to the second shop before the app starts, so that shop has exactly one
  // card and a count of 1 on its tab.
  const { backOffice } = await launch({ as: 'administrator', before: ({ store }) => void (store.xianyuOrders.get({ orderStatus: 2 }).xyStroreId = 2) })
  const restore = backOffice.answer('GET', '/erp/xy/store/getStoreList', { code: 500, msg: '系统繁忙' })
  await open(orders)
  await told('系统繁忙')
  restore()
  await tap(/重试|重新加载/)
  await tab(/^华强数码闲置/)
  await expect.poll(() => screen.getByRole('article').elements().length).toBe(1)
  await expect.element(screen.getByRole('radio', { name: /^待发货/ })).toMatchTextContent(/待发货\s*1/)
  await screen.getByRole('article').getByRole('heading').click()
  await shown('买家已付款，等待卖家发货')
  await userBack('arrow')
  await expect.element(screen.getByRole('radio', { name: '华强数码闲置' })).toBeChecked()
})

test.each<[kind: 'sell' | 'service', type: number, seen: string[], unseen: string[]]>([
  ['sell', 1, ['等待买家付款', '下单时间：'], ['付款时间：', '去发货']],
  ['sell', 4, ['交易成功', '付款时间：', '成交时间：', '快递单号：'], ['去发货']],
  ['sell', 5, ['交易关闭', '无取消原因', '取消时间：'], ['待付款', '付款时间：']],
  ['service', 2, ['卖家同意退款，等待买家退货', '买家仅退款，无该时间'], ['寄回时间：']],
  ['service', 5, ['退款关闭', '退款原因：', '退款时间：'], ['待处理', '处理时间：']],
])('the detail of a %s order in state %i tells how far it is', async (kind, type, seen, unseen) => {
  const { backOffice } = await launch({ as: 'administrator' })
  // Every row gets this same answer, without state, times or reasons. What differs between the
  // rows therefore comes from `type` in the query, and texts such as 无取消原因 stand where a value is
  // absent.
  backOffice.answer('GET', '/erp/xy/order/getXyOrderDetail', { code: 200, data: { xyOrderId: 1, receivingName: '周', receivingPhone: '135', receivingAddress: '文三路1号' } })
  await open(`/pages-store/xianyu/${kind}-order/detail`, { id: 1, type: type as 1 })
  for (const text of seen)
    await shown(new RegExp(`^${text}`))
  // Looked for only after the expected texts are there; on a page still loading, absence would
  // prove nothing.
  for (const text of unseen)
    await expect.element(screen.getByText(text)).not.toBeInTheDocument()
  await screen.getByRole('button', { name: '复制', exact: true }).first().click()
  await told('复制成功：周135文三路1号')
})
