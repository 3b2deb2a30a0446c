/*
 * Follows machines through the whole marketplace in a browser, from stock or purchase entry
 * through report and price to another dealer's screen. Pages are operated as one account while
 * `colleague` or `handTo` brings in a second one on the same back office, so both sides see one
 * state. Several tests replace an answer to delay it or to lose it, then check what the page shows
 * meanwhile and what was really stored. The steps build on each other: a machine needs a report
 * before it can be priced, and a price before it can be published.
 */
import type { MarketplaceMachine } from '@/records/marketplace'
import { expect, test } from 'vitest'
import { userEvent } from 'vitest/browser'
import { open, userBack } from '@/framework/stack'
import { standIn } from '@/platform/stand-in'
import { giveFiles } from './files'
import { colleague, launch, screen, shown, told } from './launch'

const tap = (name: string) => screen.getByRole('button', { name, exact: true }).first().click()

test('a company publishes a machine with report and price: other dealers find it, until it is taken off', async () => {
  const { backOffice } = await launch({ as: 'marketCompany', open: '/pages-company/zelvotang/index/index' })
  const { machines, marketplaceListings, reports } = backOffice.company
  // The machine must be the company's own, have status 610 and already have a report, or the road
  // to pricing would be longer than the steps below.
  const machine = machines.get(({ tenantId, status, orderId }) => tenantId === 2 && status === 610 && reports.some(orderId))
  // Any existing listing is removed so that the single one expected at the end comes from this
  // test.
  marketplaceListings.remove({ machineId: machine.orderId })
  // The last four digits are the 7531 searched for below. Without images of its own, the machine
  // can only show photos that its report has.
  Object.assign(machine, { imeiNoFirst: '356000000097531', images: [], wholesaleAmount: 3000 })

  await screen.getByText('发布商品').click()
  await screen.getByPlaceholder('请输入IMEI', { exact: false }).fill('7531')
  await tap('查询')
  await tap('发布')
  await shown('下一步，商品定价')
  // A colleague's, meanwhile.
  machine.wholesaleAmount = '3180.00'
  // Holds back the stock detail until the test lets it go. Meanwhile the page knows only the 3000
  // it read earlier, although the machine already costs 3180.
  const late = Promise.withResolvers<void>()
  // The usual answer is worked out after the release, so it carries the price of that moment.
  // `answer` returns a function that ends the replacement.
  const soon = backOffice.answer('GET', `/erp/purchase/selectStockDetail/${machine.orderId}`, usual => late.promise.then(usual))
  await tap('下一步，商品定价')
  const price = screen.getByPlaceholder('0.00')
  // Nothing goes out before anybody could read for how much.
  await expect.element(price).toHaveValue('3000')
  // Confirming stays impossible while 3000 is still a possibly outdated price.
  await expect.element(screen.getByRole('button', { name: '确认发布' })).toBeDisabled()
  late.resolve()
  soon()
  // It takes whole yuan.
  await expect.element(price).toHaveValue('3180')
  // Left alone, it is what the machine has by now.
  machine.wholesaleAmount = ''
  await tap('确认发布')
  await told('请输入正确的同行价')
  // The release is carried out first and only its reply is lost. The page can't know that it
  // succeeded, so it must report the doubt and allow another try.
  const found = backOffice.answer('POST', '/erp/erpZvtMachine/release', async (usual) => {
    await usual()
    throw new Error('Connection lost')
  })
  // The second is a slip.
  for (const typed of ['3210', '32100']) {
    await price.fill(typed)
    await tap('确认发布')
    // Proves that the release took effect although the page saw an error. 3210 is stored first,
    // then 32100.
    await expect.poll(() => machine.wholesaleAmount).toBe(Number(typed))
    await told('没有收到回复，请查看结果后再试')
  }
  found()
  await price.fill('3210')
  await tap('确认发布')
  await shown('发布成功！')
  expect(screen.getByRole('alert').elements()).toEqual([])
  // By now the release has been carried out three times, with 3210, 32100 and 3210 again. There
  // must still be one listing, and the last price counts.
  expect(marketplaceListings.filter({ machineId: machine.orderId })).toHaveLength(1)
  expect(machine.wholesaleAmount).toBe(3210)
  await tap('查看详情')
  await shown('￥3210')
  // The report's photos are the machine's.
  await shown(/^1\/\d$/)
  await expect.element(screen.getByText('电话')).not.toBeInTheDocument()
  await userBack('system')
  await expect.element(screen.getByText('已发布')).toBeVisible()

  // Asks afresh at each call, as an account of another dealer. The zero coordinates stand for an
  // unknown position, which this check doesn't need.
  const find = async () => (await colleague(backOffice, 'administrator')('/erp/zvt/find/goods/getMachineByPosition', { orderByColumn: 'distance', isAsc: 'asc', lat: 0, lng: 0 })).rows as MarketplaceMachine[]
  expect(await find()).toContainEqual(expect.objectContaining({ productName: machine.productName, wholesaleAmount: 3210, phoneNumber: '13900139004' }))
  await tap('下架')
  await tap('确认')
  await told('下架成功')
  // Recognised by its price, which was typed above, so no other offer may cost 3210.
  expect(await find()).not.toContainEqual(expect.objectContaining({ wholesaleAmount: 3210 }))
})

test('what a store offers reaches a company that wants it, until the store has sold it', async () => {
  let early = ''
  const { backOffice } = await launch({
    as: 'company',
    open: '/pages-company/find-goods/home/index',
    before({ company, answer }) {
      company.subscriptions.remove(() => true)
      // The handler can call `mend` because it first runs when a request arrives, after the
      // constant is set. It ends its own replacement, so later requests get their answer without
      // delay.
      const mend = answer('GET', '/erp/erpZvtSubscribe/getSubscribeList', async (usual) => {
        // Leaves the page time to draw before its text is taken, while it still waits to learn
        // what is wanted.
        await new Promise(resolve => setTimeout(resolve, 300))
        early = document.body.textContent
        mend()
        return usual()
      })
    },
  })
  const { machines, marketplaceListings } = backOffice.store
  const machine = machines.get(({ machineId, productName }) => productName === 'iPhone 15' && marketplaceListings.some({ machineId, machineStatus: 1 }))
  // A locator searches anew at each use, so it can be made before the card exists. It goes by the
  // price alone and needs that price to be unique among the visible cards.
  const card = screen.getByRole('article').filter({ hasText: `￥${machine.wholesaleAmount}` })

  await shown('暂未设置购机偏好')
  // Until it was known that nothing is wanted, nothing was said of what there is.
  expect(early).toContain('管理我的订阅')
  expect(early).not.toContain('暂无数据')
  await tap('去设置')
  await tap('新增订阅')
  await screen.getByText('iPhone 15', { exact: true }).click()
  await screen.getByText('加入我的订阅', { exact: true }).click()
  await told('添加成功，即将返回')
  await shown('上新提醒')
  await userBack('system')
  await expect.element(card.getByText(/^距离1\.\dkm/)).toBeVisible()
  await card.getByRole('button', { name: '电话' }).click()
  expect(standIn.departures).toMatchObject([{ kind: 'call', text: '13800138000' }])

  // The store sells the machine while the company still has its card on the screen, so the tap
  // below opens something that is gone.
  await colleague(backOffice, 'administrator')('/erp/sell/outboundMachineBatch', { machineIds: [machine.machineId], sellAmount: '4500', paymentStatus: '2' })
  await card.click()
  await shown(/来晚了，商品已下架/)
  await tap('我知道了')
  await expect.element(card).not.toBeInTheDocument()
})

test('who may not see the price for other dealers publishes a machine for what it has', async () => {
  // The permissions are narrowed to one that doesn't cover the price for other dealers, so the
  // page must not offer the price field.
  const { backOffice } = await launch({ as: 'company', before: ({ company }) => void company.accounts.update('demo', { userDataPermissions: ['totalCost'] }) })
  const { machines, reports, marketplaceListings } = backOffice.company
  // This user can't enter a price, so the machine must already have one above zero.
  const machine = machines.get(({ tenantId, status, orderId, wholesaleAmount }) => tenantId === 1 && status === 610 && Number(wholesaleAmount) > 0 && reports.some(orderId))
  // The price is kept as a value here because the row itself may change. The comparison at the end
  // would otherwise check the row against itself.
  const { orderId, wholesaleAmount } = machine
  // Its report knows what it is.
  machine.categoryId = ''
  await open('/pages-company/zelvotang/create/quality/index', { orderId })
  await tap('下一步，商品定价')
  // The machine no longer tells its category, so this id has to come from the report.
  expect(backOffice.requests.find(({ path }) => path.endsWith('getTemplateExample'))!.query).toEqual({ categoryId: '1' })
  await shown('确认发布')
  await expect.element(screen.getByPlaceholder('0.00')).not.toBeInTheDocument()
  await tap('确认发布')
  await shown('发布成功！')
  expect(machine.wholesaleAmount).toBe(wholesaleAmount)
  expect(marketplaceListings.get({ machineId: orderId })).toMatchObject({ machineStatus: 1 })
})

test('what is corrected after a report was written is what other dealers read', async () => {
  const { backOffice, handTo } = await launch({
    as: 'company',
    open: '/pages-company/purchase-enter-library/index/index',
    before: ({ company }) => void company.marketplaceShops.insert({ ...company.marketplaceShops.get({ tenantId: 2 }), id: 99, tenantId: 1 }),
  })
  const choose = (text: string) => screen.getByText(text, { exact: true }).first().click()
  await choose('手动选择')
  await choose('iPhone 13 Pro系列')
  await tap('iPhone 13 Pro')
  for (const value of ['256G', '远峰蓝色'])
    await choose(value)
  const imei = screen.getByPlaceholder('必填')
  await imei.fill('356000000011111')
  await screen.getByLabelText('采购金额').fill('3000')
  await tap('填写报告')
  await shown('苹果 iPhone 13 Pro 256G 远峰蓝色')
  const pixel = await fetch('data:image/png;base64,iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNk+M9QDwADhgGAWjR9awAAAABJRU5ErkJggg==')
  // Handed over before the album is chosen, so that the picker finds a file waiting.
  giveFiles(new File([await pixel.blob()], 'picked', { type: 'image/png' }))
  await screen.getByLabelText('添加屏幕正面').click()
  await choose('相册选照片')
  await expect.element(screen.getByLabelText('删除')).toBeVisible()
  await tap('保存')

  // The report is already saved with 远峰蓝色 and the first IMEI. Changing both now makes the report
  // differ from what is entered into stock.
  await choose('银色')
  await imei.fill('356000000022222')
  await tap('完成录入')
  await choose('全选')
  await tap('确认')
  await choose('请选择供应商')
  await choose('8号仓回收')
  await choose('请选择付款账户')
  await choose('支付宝')
  await tap('确认入库')
  await told('录入成功，请在采购订单中查看')
  const machine = backOffice.company.machines.get({ imeiNoFirst: '356000000022222' })
  // Once more in stock.
  Object.assign(machine, { pjtMemory: '512G', imeiNoFirst: '356000000033333' })

  await open('/pages-company/zelvotang/create/query-machines/index')
  await screen.getByPlaceholder('请输入IMEI', { exact: false }).fill('33333')
  await tap('查询')
  await tap('发布')
  await shown('苹果 iPhone 13 Pro 512G 银色')
  await tap('下一步，商品定价')
  await screen.getByPlaceholder('0.00').click()
  // Enter in the price field must not publish by itself. The count of release requests below would
  // otherwise exceed one.
  await userEvent.keyboard('3456{Enter}')
  await tap('确认发布')
  await shown('发布成功！')
  expect(backOffice.requests.filter(({ path }) => path.endsWith('release'))).toHaveLength(1)
  // Publishing also brings the stored report up to date, not just the listing that others read.
  expect(backOffice.company.reports.get(machine.orderId)).toMatchObject({ productName: 'iPhone 13 Pro', memory: '512G', color: '银色', imei: '356000000033333' })

  await handTo('administrator', '/pages/find-goods/list/index')
  await screen.getByRole('article').filter({ hasText: '￥3456' }).click()
  await shown('联系同行时请说明是：Zelvo塘上看到的')
  // The whitespace is stripped so that the layout between the parts doesn't matter. It is polled
  // because reading the document directly doesn't wait for the page to fill.
  await expect.poll(() => document.querySelector('[data-route$="find-goods/detail/index"]')!.textContent.replace(/\s/g, '')).toMatch(/iPhone13Pro512G银色IMEI：356000000033333/)
})
