/*
 * Drives the purchase, arrival and cost adjustment screens of the company edition against the back
 * office that `launch` returns. A test acts through visible texts and placeholders, then compares
 * the screen with the back office's tables, or reads its recorded requests to see what was asked.
 * Special data goes in through `before`, or into the table rows ahead of the tap that fetches
 * them. Answers come later than taps, so what depends on them is polled.
 */
import type { Colleague } from '#back-office/company-stock'
import type { BackOffice } from '#back-office/index'
import { expect, test } from 'vitest'
import { userEvent } from 'vitest/browser'
import { bookIn } from '#back-office/company-purchases'
import { adjust, sell } from '#back-office/company-sales'
import { topScreen } from '@/framework/stack'
import { standIn } from '@/platform/stand-in'
import { launch, screen, shown } from './launch'

const list = '/pages-company/purchase/PurchaseList'
const arrivals = '/pages-company/arrivalOrder/List'
const records = '/pages-company/cost-adjustment/adjust-list'

const tap = (text: string) => screen.getByText(text, { exact: true }).first().click()
/**
 * Read at the moment of the call, so a list still loading gives too few cards or none; whoever
 * waits for an answer has to poll it.
 */
const cards = () => Array.from(document.querySelectorAll('article'), ({ textContent }) => textContent)
/**
 * Queries in the order they arrived: `[0]` is the first one asked, `at(-1)` the newest.
 */
const asked = ({ requests }: BackOffice, path: string) => requests.filter(request => request.path === path).map(({ query }) => query)

/** The first user of the first company, at work in the back office. */
const boss = ({ company }: BackOffice) => ({
  user: company.users.get(1),
  own: new Proxy(company, { get: (tables, name: keyof typeof company) => tables[name].of(1) }),
}) as unknown as Colleague

test('purchases are narrowed by state, supplier and package with "查询"', async () => {
  const { backOffice } = await launch({ as: 'company', open: list })
  await shown('已收货')
  const { channelName } = backOffice.company.channels.get({ tenantId: 1, businessType: 1, channelName: '龙岗回收老李' })

  await tap('未发货')
  await tap('请选择供应商')
  await screen.getByRole('button', { name: channelName }).click()
  await expect.poll(() => topScreen()!.route).toBe(list)
  // Choosing a state and a supplier filters nothing yet: the second request still has both empty,
  // until "查询" is tapped.
  await expect.poll(() => asked(backOffice, '/erp/purchase/list').length).toBe(2)
  expect(asked(backOffice, '/erp/purchase/list').at(-1)).toMatchObject({ status: '', channelId: '', isAsc: 'descending' })

  await tap('查询')
  // `every` also holds for an empty list, so without the length check a list still loading would
  // pass.
  await expect.poll(() => cards().length > 0 && cards().every(card => card.startsWith(channelName) && card.includes('未发货'))).toBe(true)

  standIn.scanResult = 'SF-none'
  await screen.getByLabelText('扫物流单号：').click()
  await screen.getByPlaceholder('请输入物流单号').click()
  await userEvent.keyboard('{Enter}')
  await shown('暂无数据')
  // The keyboard has made room for what is found.
  expect(document.activeElement).toBe(document.body)
  await tap('重置')
  await expect.poll(() => cards().length).toBe(10)
  await tap('排序↓')
  // The empty status shows that the reset dropped 未发货 as well; the tap itself turns descending
  // into ascending.
  await expect.poll(() => asked(backOffice, '/erp/purchase/list').at(-1)).toMatchObject({ status: '', isAsc: 'ascending' })
})

test('what is still to arrive has its totals, and each purchase its machines', async () => {
  const { backOffice } = await launch({ as: 'company', open: arrivals })
  const { machines, purchases } = backOffice.company
  // The total is worked out from the tables, so the test survives a change of the sample data: it
  // counts machines in status 220 whose purchase has arrivalType 5.
  const onTheirWay = machines.filter({ tenantId: 1, status: 220 }).filter(({ purchaseParentId }) => purchases.get(purchaseParentId).arrivalType === 5)
  await shown(`总数量：${onTheirWay.length}`)
  expect(asked(backOffice, '/erp/purchase/list')[0]).toMatchObject({ status: '220', isAsc: 'ascending', isTrue: 'true', sortFlag: '0', myRequired: 'true', activeModel: '1', activeModelValue: '1' })

  // Keeps the machines whose purchase has exactly 100 on the way. The sample data must hold such a
  // purchase, or `large[0]` is undefined.
  const large = onTheirWay.filter(({ purchaseParentId }, _, all) => all.filter(machine => machine.purchaseParentId === purchaseParentId).length === 100)
  large[0].imeiNoFirst = ''
  await tap('排序↑')
  await screen.getByText(/共 100 台/).click()
  await shown('数量：100 台')
  await shown('IMEI：--')
  await tap(large[0].productName)
  await expect.poll(() => topScreen()!.query).toEqual({ orderId: String(large[0].orderId) })
})

test('a purchase of several rows stands in as many cards, each with its state and its time', async () => {
  // Both rows share the order number CG1 and differ in machineId, so cards told apart by the order
  // number would collide.
  const row = { orderId: 'CG1', channelName: '个人回收', productCount: 2, purchaseAmount: '3000', purchaseTime: '2026-01-05T10:00:00' }
  const rows = [{ ...row, machineId: 1, status: '230' }, { ...row, machineId: 2, status: '220', logisticsNo: null }]
  await launch({ as: 'company', open: list, before: ({ answer }) => answer('GET', '/erp/purchase/list', { code: 200, rows, total: 2 }) })
  // Two patterns demand exactly two cards, in this order. The time loses its T:
  // 2026-01-05T10:00:00 is shown as 2026-01-05 10:00:00.
  await expect.poll(cards).toMatchObject([/已收货.*2026-01-05 10:00:00/s, /未收货.*2026-01-05 10:00:00/s].map(text => expect.stringMatching(text)))
})

test('who may see neither costs nor suppliers finds none in the books', async () => {
  await launch({ as: 'companyClerk', open: arrivals })
  await shown(/机器数量/)
  expect(document.body.textContent).not.toMatch(/供应商|总金额/)
  expect(cards().join()).not.toMatch(/¥/)

  // With totalCost granted the amounts appear while suppliers stay hidden, so one permission must
  // not bring the other.
  await launch({ as: 'companyClerk', open: arrivals, before: ({ company }) => company.accounts.update('demo2', { userDataPermissions: ['totalCost'] }) })
  await shown(/总金额/)
  await expect.poll(() => cards().join()).toMatch(/¥/)
  expect(document.body.textContent).not.toMatch(/供应商/)

  await launch({ as: 'companyClerk', open: records, before: ({ company }) => company.accounts.update('demo2', { userDataPermissions: ['totalIncome'] }) })
  await shown(/收入调整/)
  // On each card the amount and the kind 收入调整 stand together or are both missing: totalIncome
  // opens the amounts of income adjustments and no others.
  await expect.poll(() => cards().every(card => card.includes('调整金额') === card.includes('收入调整'))).toBe(true)
})

test('a phone is bought, sold and bought back, and a correction reaches its record and the profit', async () => {
  const { backOffice } = await launch({
    as: 'company',
    open: '/pages-company/sell-goods/index',
    before(backOffice) {
      const call = boss(backOffice)
      const supplier = backOffice.company.channels.get({ tenantId: 1, businessType: 1, channelName: '个人回收' })
      const customer = backOffice.company.channels.get({ tenantId: 1, businessType: 2, channelName: '门店散客' })
      const phone = { uuid: '1', productName: 'iPhone 13', imeiNoFirst: '350000000000017', purchaseAmount: '2000' }
      const purchase = { channelId: supplier.channelId, purchaseBy: 1, purchaseTime: '2026-01-05 10:00:00', paymentStatus: 0 }
      // The order id of this first booking is kept for the sale and the correction, as the later
      // booking uses the same IMEI.
      const [{ orderId }] = bookIn(call, [phone], purchase)
      expect(() => bookIn(call, [phone], purchase)).toThrow('350000000000017')

      // The Swedish locale writes local time as year-month-day and hours:minutes:seconds, the same
      // shape as purchaseTime above.
      const sale = { sellChannelId: customer.channelId, sellBy: 1, sellTime: new Date().toLocaleString('sv'), collectionStatus: '1' }
      sell(call, [{ orderId, sellOrderAmount: '2300' }], sale)
      expect(() => sell(call, [{ orderId, sellOrderAmount: '2300' }], sale)).toThrow('iPhone 13 350000000000017')
      // The same call was refused before; now that the phone is sold, it may be booked in again.
      bookIn(call, [phone], purchase)
      // Corrects the cost of the machine already sold: 2300 − 1950.5 leaves the profit of 349.5
      // expected below, and 1950.5 − 2000 the difference of −49.5.
      adjust(call, '110', [{ orderId, adjustedAmount: '1950.5', remark: '差价' }])
    },
  })
  await screen.getByPlaceholder('请输入IMEI(任意4位)').fill('350000000000017')
  await userEvent.keyboard('{Enter}')
  await shown('￥349.5')
  await tap('iPhone 13')
  await screen.getByRole('radio', { name: '总成本' }).click()
  await tap('调价记录')
  // The IMEI now belongs to two machines, the sold one and the one bought back, so the status is
  // needed to pick between them.
  const { machineNo } = backOffice.company.machines.get({ imeiNoFirst: '350000000000017', status: 620 })
  await expect.element(screen.getByPlaceholder('请选择机器编号(后4位)')).toHaveValue(machineNo)
  await shown('调整金额：¥2000 → ¥1950.5 (差额：-49.5)')
  await shown('操作人：王建国')
})

test('adjustments are found by a number', async () => {
  const { backOffice } = await launch({ as: 'company', open: records })
  // Reversed into the order of the screen, newest first. `toReversed` copies the list but not the
  // rows, so assigning to `first` changes the row it was given.
  const all = backOffice.company.adjustments.filter({ tenantId: 1 }).toReversed()
  const [first, other] = all
  Object.assign(first, { adjustReason: '999', createBy: 99 })
  await shown(`共查询到${all.length}条记录`)
  const searches = () => backOffice.requests.filter(({ path }) => /adjust/i.test(path)).length
  const before = searches()
  await tap('查询')
  await shown('请输入搜索内容')
  // An empty search is refused before it becomes a request; the message awaited above proves that
  // the tap has been handled.
  expect(searches()).toBe(before)

  standIn.scanResult = backOffice.company.machines.get(other.orderId).imeiNoFirst
  await screen.getByLabelText('扫码').click()
  await shown('共查询到1条记录')
  await tap('机器编号')
  await expect.element(screen.getByPlaceholder('请选择机器编号(后4位)')).toHaveValue('')
  // Changing the kind of number empties the field but keeps the result until the next search.
  expect(cards()).toHaveLength(1)
  await tap('重置')
  await shown(/调整\/-/)
  await expect.element(screen.getByPlaceholder('请输入IMEI(后4位)')).toBeVisible()
})
