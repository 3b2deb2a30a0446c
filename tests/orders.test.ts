/*
 * Tests the screens where a shop lists its orders and books a courier, above all when something
 * goes wrong on the way. The pickup hours are computed and checked without a screen; the other
 * tests launch the app, override single replies and read either the recorded requests or the
 * stored order. A message shows what the user learns, while the requests and the store show what
 * really happened. Orders are chosen by their properties, as their ids come from the seeded data.
 */
import type { OrderRecord } from '#back-office/data/orders'
import dayjs from 'dayjs'
import { expect, onTestFinished, test, vi } from 'vitest'
import { pickupSlots } from '@/features/shipping/pickup-slots'
import { open } from '@/framework'
import { userBack } from '@/framework/stack'
import { launch, screen, shown, told } from './launch'

const list = '/pages-store/tongshou/zelvo-order/e-commerce-orders/index'
const detail = '/pages-store/tongshou/zelvo-order/e-commerce-orders/detail'
const tap = (name: string | RegExp) => screen.getByRole('button', { name }).last().click()

// At 14:25:10 there is the coming hour, ending 15:25:10, plus five full hours from 15:00 to 20:00,
// so 6. At 07:30 nobody comes within the hour, and the slots from 09:00 make 11. A slot's value is
// its end.
test.each([
  ['14:25:10', 6, { label: '一小时内', value: '2026-03-02 15:25:10' }, { label: '19:00-20:00', value: '2026-03-02 20:00:00' }],
  ['07:30:00', 11, { label: '09:00-10:00', value: '2026-03-02 10:00:00' }, { label: '19:00-20:00', value: '2026-03-02 20:00:00' }],
  ['20:00:00', 0, undefined, undefined],
])('at %s a courier can still come within %i hours', (time, count, first, last) => {
  const slots = pickupSlots('2026-03-02', `2026-03-02 ${time}`)
  expect([slots.length, slots[0], slots.at(-1)]).toEqual([count, first, last])
})

test('each tab asks for its own orders, by its own days', async () => {
  const { backOffice } = await launch({ as: 'administrator', open: list })
  // Looks up the latest request on each call, so it can be polled after a tap; it needs one
  // request to have been made, hence the wait for the total first.
  const asked = () => backOffice.requests.findLast(({ path }) => path === '/erp/syncSell/getOrderList')!.query
  await shown('总计 12 个订单')
  expect(asked()).toMatchObject({ orderStatus: '1', orderType: '3', isAsc: 'asc', orderByColumn: 'parent.order_time' })

  await screen.getByText('已收货', { exact: true }).click()
  await tap('完成时间')
  await tap('上月')
  await tap('确认')
  await expect.poll(() => asked().successStartTime).toMatch(/-01$/)
  const { orderStartTime, successStartTime, orderByColumn } = asked()
  // Choosing days of completion also fills `orderStartTime` with the same day, and the tab sorts
  // by payment instead of order time.
  expect([orderStartTime, orderByColumn]).toEqual([successStartTime, 'parent.pay_time'])
  // One button goes round three states: ascending, descending and no order at all.
  for (const isAsc of ['asc', 'desc', '']) {
    await tap(/最新下单在上/)
    await expect.poll(() => asked().isAsc).toBe(isAsc)
  }

  await screen.getByText('已取消', { exact: true }).click()
  await expect.poll(() => asked().orderStatus).toBe('4')
  // The days chosen on the other tab must not follow to this one.
  expect(asked().orderStartTime).toBe('')
  await shown('买家不想要了')
  await shown('查看物流')
  await expect.element(screen.getByText('打单')).not.toBeInTheDocument()
  await expect.element(screen.getByText('收货地址').first()).not.toBeInTheDocument()
})

test('a parcel that has not been anywhere yet has no route, and that is no failure', async () => {
  // The request succeeds with null as its data, which has to read as no route yet and not as an
  // error.
  await launch({ as: 'administrator', open: list, query: { type: 2 }, before: ({ answer }) => answer('POST', '/erp/syncSell/getLogisticsInformation', { code: 200, data: null }) })
  await screen.getByText('查看物流').first().click()
  await shown('暂无物流信息')
})

/**
 * Finds an unsent order of one platform that can really be shipped. Machine 53 is left out because
 * its booking is refused.
 */
const waiting = (orders: OrderRecord[], platType: number) => orders.find(order => order.orderStatus === 1 && order.orderType === 3 && order.platType === platType && order.orderDetailList[0].machineId !== 53)!

test('a booking without an answer calls no second courier', async () => {
  const { backOffice } = await launch({ as: 'administrator' })
  const order = waiting(backOffice.store.orders.rows, 5)
  await open(detail, { id: order.id })
  // The usual handler runs first, so the courier is booked; only the reply is lost. The app has to
  // find out the order's real state and must not offer the booking again.
  backOffice.answer('POST', '/erp/syncSell/syncSellDelivery', async (usual) => {
    await usual()
    throw new Error('The reply is lost')
  })
  await tap('预约快递')
  await tap('预约快递并出库')
  await shown('卖家已发货，等待买家收货')
  await shown('打单')
  await expect.element(screen.getByRole('button', { name: '预约快递', exact: true })).not.toBeInTheDocument()
})

test('an hour that has passed is booked no more; an address that didn\'t load isn\'t missing', async () => {
  // Registered before the clock is touched, so real time returns even if an expectation fails
  // halfway.
  onTestFinished(() => void vi.useRealTimers())
  let load = () => {}
  const { backOffice } = await launch({ as: 'administrator', before: ({ answer }) => load = answer('GET', '/erp/erpTenantAddress/getDefaultAddress', { code: 500, msg: '服务繁忙' }) })
  await open(detail, { id: waiting(backOffice.store.orders.rows, 5).id })
  await tap('预约快递')
  await shown('加载失败，点击重试')
  await expect.element(screen.getByText('请添加寄件地址')).not.toBeInTheDocument()
  // The message must name the failed load; asking for an address would send the user to add one
  // that already exists.
  await tap('预约快递并出库')
  await told('服务繁忙')
  load()

  await tap(/上门取件时间/)
  await screen.getByRole('tab', { name: '明天' }).click()
  await screen.getByRole('radio', { name: '09:00-10:00' }).click()
  // 13:00 in two days lies after the slot chosen for tomorrow, so that choice has expired.
  const later = dayjs().add(2, 'day').startOf('day').add(13, 'hour')
  // Only `Date` is faked, and it keeps advancing; real timers go on serving the screen and the
  // retrying expectations.
  vi.useFakeTimers({ toFake: ['Date'], shouldAdvanceTime: true, now: later.toDate() })
  await tap('预约快递并出库')
  await told('请选择取件时间')
  await tap(/上门取件时间/)
  await screen.getByRole('radio', { name: '一小时内' }).click()
  // 一小时内 was chosen at 13:00 and is booked at 14:00. It has to be counted from the booking, so
  // 15:00 is sent and not 14:00.
  vi.setSystemTime(later.add(1, 'hour').toDate())
  await tap('预约快递并出库')
  await shown('下单成功')
  expect(backOffice.requests.find(({ path }) => path === '/erp/syncSell/syncSellDelivery')!.body.sendStartTime).toMatch(/ 15:00:\d\d$/)
})

test('what was sold elsewhere can\'t be sent, and says so; 京东 comes for 拍拍 only', async () => {
  const { backOffice } = await launch({ as: 'administrator' })
  // Machine 53 is the one whose booking the back office refuses, as it is no longer in stock.
  const order = backOffice.store.orders.rows.find(({ orderDetailList: [{ machineId }] }) => machineId === 53)!
  await open(detail, { id: order.id })
  await tap('预约快递')
  await expect.element(screen.getByRole('button', { name: '京东' })).toHaveAttribute('aria-pressed', 'true')
  await expect.element(screen.getByText('上门取件时间')).not.toBeInTheDocument()
  await tap('预约快递并出库')
  await shown('下单失败')
  await shown(/已不在库存中，无法发货/)
  await tap('重新预约快递')
  await shown('寄/收件地址')
  expect(backOffice.requests.some(({ path }) => path === '/erp/syncSell/noticePaiPai')).toBe(true)
  // Going back shows the order still waiting: the refused booking has changed nothing.
  await userBack('system')
  await shown('买家已付款，等待卖家发货')
})

test('without an address to send from nothing is booked; a machine without its listing has no report', async () => {
  const { backOffice } = await launch({ as: 'administrator', before: ({ store }) => store.addresses.remove(() => true) })
  // The only kind of order with two machines; the last of them has no listing, so its report can't
  // be asked for.
  const order = backOffice.store.orders.rows.find(({ orderDetailList }) => orderDetailList.length === 2)!
  await open(detail, { id: order.id })
  await screen.getByText('查看报告').last().click()
  await told('缺少platProductId')
  await tap('预约快递')
  await tap('预约快递并出库')
  await told('请添加寄件地址')
  // Both attempts end in a message, and the order remains unsent.
  expect(order.orderStatus).toBe(1)
})
