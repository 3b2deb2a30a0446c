/*
 * Follows orders from purchase to payout or cancellation, with the tests acting for everyone
 * outside the app. `play` takes a step for the buyer, courier or platform through `ask`, which
 * sends requests to the same back office the app uses; the app's own steps are tapped on screen.
 * Orders, machines, listings and sales are then compared in the store, since one step has to
 * change several of them together. The steps build on each other and can't be reordered.
 */
import { expect, test } from 'vitest'
import { createBackOffice } from '#back-office/index'
import { open } from '@/framework'
import { colleague, launch, screen, shown, told } from './launch'
import { connected, scan } from './printer'
import { play } from './tray'

/**
 * A name matches by part, so several buttons may fit; the last one in the document is tapped.
 */
const tap = (name: string | RegExp) => screen.getByRole('button', { name }).last().click()
const card = (text: string) => screen.getByRole('article').filter({ hasText: text })

test('a phone is ordered, sent with its waybill, received and paid out; another comes back', async () => {
  const { backOffice } = await launch({ as: 'administrator', open: '/pages/library/index/index' })
  const printer = await connected()
  const ask = colleague(backOffice, 'administrator')
  const { machines, sales, listings } = backOffice.store
  const { imeiNoFirst } = machines.get(2)
  // Entries are picked by the last four digits, tied to the end of the name so that the same
  // digits elsewhere don't match.
  const phone = new RegExp(`${imeiNoFirst.slice(-4)}$`)
  await play(ask, 'orders', phone, '闲鱼零售')
  await play(ask, 'orders', phone, '付款')
  // The newest row is the order just placed. It is read again after shipping, when it has its
  // `logisticsNo`, so it has to be the stored record itself.
  const order = backOffice.store.orders.rows.at(-1)!
  expect(listings.get({ machineId: 2 }).productStatus).toBe(2)
  expect(await ask('/erp/syncSell/getObligationByMachineIds', { machineIdList: [2] })).toMatchObject({ data: true })

  await open('/pages-store/tongshou/zelvo-order/e-commerce-orders/index')
  await screen.getByPlaceholder('请输入IMEI').fill(imeiNoFirst)
  // Submits the form as the keyboard's search key would. The single card is then awaited, so that
  // the next tap can't fall on another order.
  await screen.getByPlaceholder('请输入IMEI').element().closest('form')!.requestSubmit()
  await expect.poll(() => screen.getByRole('article').elements().length).toBe(1)
  await card(imeiNoFirst).getByText('预约快递').click()
  await tap(/上门取件时间/)
  await screen.getByRole('tab', { name: '明天' }).click()
  await screen.getByRole('radio', { name: '10:00-11:00' }).click()
  await shown('明天10:00-11:00')
  await tap('预约快递并出库')
  await shown('下单成功')
  // The slot 10:00-11:00 is sent as its end, 11:00:00. The sale is dated by the payment, not by
  // the moment of shipping.
  expect(backOffice.requests.findLast(({ path }) => path === '/erp/syncSell/syncSellDelivery')!.body).toMatchObject({ sellTime: order.payTime, sendStartTime: expect.stringMatching(/ 11:00:00$/), logisticsType: 1 })
  // The waybill comes with a copy for the courier, who brings his own.
  backOffice.answer('POST', '/erp/print/sendGoodsPrinter', async (usual) => {
    const { data, ...reply } = await usual()
    // `flat` makes two waybills whether the usual reply holds one or a list. Only one label may
    // come out of the printer all the same.
    return { ...reply, data: [data, data].flat() }
  })
  await tap('打单')
  await told('打印成功')
  expect(printer.labels).toHaveLength(1)
  // Reads the code back from the printed picture, which proves that the label belongs to this
  // order.
  expect(await scan(printer.labels[0].picture)).toBe(order.logisticsNo)
  await tap('我知道了')
  await shown('暂无订单')

  const price = Number(order.orderDetailList[0].amount)
  expect(machines.get(2).machineStatus).toBe(3)
  // The sale is booked at 98.4% of the price, so 1000 would give 984; `toBeCloseTo` semantics with
  // one digit allow for rounding.
  expect(sales.get({ machineId: 2 })).toMatchObject({ sellChannelName: '闲鱼零售', collectionStatus: 1, sellTime: order.payTime, sellAmount: expect.closeTo(price * 0.984, 1) })

  const name = new RegExp(`${order.platOrderNo.slice(-4)}$`)
  await play(ask, 'orders', name, '签收')
  // Asks anew on each call. Receipt brings the phone into the list of what is due, 1, and the
  // payout takes it out, 0.
  const due = async () => (await ask('/erp/centerSettlement/getAppCenterMerchantDetailedList', { orderStatus: '2', imei: imeiNoFirst })).total
  expect(await due()).toBe(1)
  await play(ask, 'orders', /^待打款/, '打款')
  expect(await due()).toBe(0)
  const { rows: [payout] } = await ask('/erp/centerSettlement/getAppCenterMerchantSettledList', { imei: imeiNoFirst })
  // The payout is a batch, so the phone has to be looked for among its details.
  const { data: paid } = await ask(`/erp/centerSettlement/getAppCenterMerchantDetailListByBatchId?settlementBatchId=${payout.id}`)
  expect(paid.map(({ imei }: { imei: string }) => imei)).toContain(imeiNoFirst)
  const { msg } = await ask('/erp/centerSettlement/getExportUrl', {})
  expect(await (await fetch(msg)).text()).toContain(order.platOrderNo)
  expect(sales.get({ machineId: 2 }).collectionStatus).toBe(1)
})

test('a company follows what its PC ships; within the city a rider takes the machine away', async () => {
  const { backOffice } = await launch({ as: 'company', open: '/pages-company/tongshou/zv-orders/e-commerce-orders/index' })
  const ask = colleague(backOffice, 'company')
  const { orders, machines } = backOffice.company
  const order = orders.filter({ orderType: 3, orderStatus: 1 }).at(-2)!
  const machineOf = ({ orderDetailList: [{ machineId }] }: typeof order) => machines.get(machineId!)
  const name = ({ platOrderNo }: typeof order) => new RegExp(`${platOrderNo.slice(-4)}$`)
  await shown('请在PC端【同售-Zelvo同售-电商订单-待发货】发货')
  // The app only points to the PC for this order, so the shipment is played from outside and the
  // screen then has to show the result.
  await play(ask, 'orders', name(order), 'PC端发货')
  await screen.getByText('已发货').click()
  await card(machineOf(order).imeiNoFirst).getByText('查看物流').click()
  await shown('顺丰速运已收取快件')
  expect(machineOf(order)).toMatchObject({ status: 620, collectionStatus: '1', sellLogisticsNo: order.logisticsNo })

  const inCity = orders.get({ orderType: 2, orderStatus: 1 })
  // Each step is offered by the state the one before it leaves, so the list has to be played in
  // this order.
  for (const step of ['接单', '拣货完成', '骑手取货', '送达'])
    await play(ask, 'orders', name(inCity), step)
  expect(inCity.orderStatus).toBe(6)
  expect(machineOf(inCity).status).toBe(620)
})

test('a buyer cancels: in time, the machine can be sold anew; too late, it stays sold', async () => {
  // No app is launched: only the records matter here.
  const backOffice = createBackOffice()
  const ask = colleague(backOffice, 'administrator')
  const { orders, listings, machines } = backOffice.store
  const [waiting, sent] = [1, 2].map(orderStatus => orders.filter({ orderType: 3, orderStatus })[0])
  for (const { platOrderNo } of [waiting, sent])
    await play(ask, 'orders', new RegExp(`${platOrderNo.slice(-4)}$`), '取消')
  const states = [waiting, sent].map(({ orderStatus, orderDetailList: [{ machineId }] }) => [orderStatus, listings.get({ machineId: machineId! }).productStatus, machines.get(machineId!).machineStatus])
  // Each row holds order, listing and machine. Both orders end at 4, but only the unsent one puts
  // its listing at 3 and its machine back to 2; the sent machine keeps 3, as sold.
  expect(states).toEqual([[4, 3, 2], [4, 2, 3]])
})
