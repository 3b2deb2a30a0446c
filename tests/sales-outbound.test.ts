import type { BackOffice } from '#back-office/index'
import type { Account } from './launch'
import dayjs from 'dayjs'
import { expect, test, vi } from 'vitest'
import { userEvent } from 'vitest/browser'
import { isInStock } from '#back-office/company-stock'
import { back, open } from '@/framework/stack'
import { playSound } from '@/platform/sounds'
import { standIn } from '@/platform/stand-in'
import { formatAmount, unilConverter } from '@/utils/common/amounts'
import { codeBeforeCamera } from './camera'
import { launch, screen, told } from './launch'

vi.mock('@/platform/sounds', { spy: true })

const sale = '/pages-company/sale/outbound/index'
const simpleSale = '/pages-company/simple-sale/outbound/index'
const adjustment = '/pages-company/cost-adjustment/index'
const shelfSale = '/pages-company/sale/shelf-sale/index'

const stockOf = ({ company }: BackOffice) => company.machines.filter(machine => machine.tenantId === 1 && isInStock(machine))
const bodiesTo = ({ requests }: BackOffice, end: string) => requests.filter(({ path }) => path.endsWith(end)).map(({ body }) => body)
const tap = (text: string) => screen.getByText(text, { exact: true }).last().click()
const counted = (count: number) => expect.element(screen.getByText(`已查询：${count} 台`)).toBeVisible()

async function find(number: string, kind = 'IMEI') {
  await screen.getByPlaceholder(`请输入${kind}`).fill(number)
  await tap('查询')
}

/** What lies before the camera now; '' is nothing. */
const show = (code: string) => standIn.scanResult = code

async function chooseCustomer(name: string) {
  await tap('请选择客户')
  await tap(name)
}

test('the camera reads a real code, once however long it stays, and rests while nobody sees it', async () => {
  const { backOffice } = await launch({ as: 'company', open: sale })
  await screen.getByLabelText('手电筒').click()
  await told('请先开启相机')
  await tap('开始连扫')
  await counted(1)
  expect(backOffice.requests.filter(({ query }) => query.imeiNo === codeBeforeCamera)).toHaveLength(1)

  // This camera has none.
  await screen.getByLabelText('手电筒').click()
  await told('无法打开手电筒')
  expect(screen.getByLabelText('手电筒').element().ariaPressed).toBe('false')

  const track = (document.querySelector('video')!.srcObject as MediaStream).getVideoTracks()[0]
  await open('/pages-company/publicPage/MachineDetail', { orderId: 9001 })
  expect(track.readyState).toBe('ended')
  back()
  await expect.poll(() => (document.querySelector('video')!.srcObject as MediaStream).active).toBe(true)
  await tap('关闭连扫')
  expect(document.querySelector('video')).toBeNull()
})

test('a camera that may not be used can be allowed later', async () => {
  await launch({ as: 'company', open: sale })
  const refused = vi.spyOn(navigator.mediaDevices, 'getUserMedia').mockRejectedValue(new DOMException('', 'NotAllowedError'))
  await tap('开始连扫')
  const retry = screen.getByText('无法使用相机，请允许后点击重试')
  await expect.element(retry).toBeVisible()
  refused.mockRestore()
  await retry.click()
  await counted(1)
})

test('machines are scanned one after another and sold to one customer', async () => {
  const { backOffice } = await launch({ as: 'company', open: sale })
  const machines = stockOf(backOffice).filter(({ imeiNoFirst, orderId }) => imeiNoFirst && orderId !== 9005).slice(0, 4)
  show(machines[0].imeiNoFirst)
  await tap('开始连扫')
  await counted(1)
  for (const [at, { imeiNoFirst }] of machines.slice(1).entries()) {
    show(imeiNoFirst)
    await counted(at + 2)
  }
  const cards = Array.from(document.querySelectorAll('article'), card => card.getBoundingClientRect())
  expect(cards.at(-1)!.bottom).toBeLessThan(screen.getByText(/总数量/).element().getBoundingClientRect().top)
  expect(cards.at(-1)!.bottom).toBeGreaterThan(document.querySelector('video')!.getBoundingClientRect().bottom)

  // Out of the picture, and back.
  show('')
  await new Promise(resolve => setTimeout(resolve, 1000))
  show(machines[0].imeiNoFirst)
  await told('重复扫描')
  show('99990000')
  await told('未查找到商品')
  expect(vi.mocked(playSound).mock.calls.flat().filter(name => name !== 'read').slice(-3)).toEqual(['added', 'repeated', 'missing'])
  show('')

  for (const [number, message] of [['  ', '请输入内容'], ['12 3', '请输入至少4位内容']]) {
    await find(number)
    await told(message)
  }

  await tap('批量出库')
  await told('请输入正确的销售金额')
  await tap('批量定价')
  await screen.getByRole('dialog').getByPlaceholder('0.00').fill('12.5')
  await tap('保存')
  await expect.element(screen.getByText('总金额 50.00')).toBeVisible()
  await screen.getByText('移除').first().click()
  await expect.element(screen.getByText('总金额 37.50')).toBeVisible()

  await tap('批量出库')
  await tap('确认出库')
  await told('请选择客户')
  await chooseCustomer('张伟')
  await tap('未收款')
  await screen.getByPlaceholder('请输入平台销售单号').fill('XY123')

  const allow = backOffice.answer('POST', '/erp/sell/saleOutbound', { code: 500, msg: '服务繁忙' })
  await tap('确认出库')
  await told('服务繁忙')
  allow()
  await screen.getByPlaceholder('请输入平台销售单号').fill('')
  await tap('确认出库')
  await told('销售出库成功')
  await expect.element(screen.getByText('总数量 0台')).toBeVisible()

  const [refusedSale, done] = bodiesTo(backOffice, '/saleOutbound')
  expect(refusedSale.orderList[0].sellPlatParentOrderId).toBe('XY123')
  expect(done).toMatchObject({ collectionStatus: '1', bankAccountId: null, sellBy: 1, isModifiedSalesTime: 0, sellPlatParentOrderId: '' })
  expect(done.orderList[0].sellPlatParentOrderId).not.toBe('XY123')
  for (const { orderId } of machines.slice(1))
    expect(backOffice.company.machines.get(orderId)).toMatchObject({ status: 620, sellOrderAmount: 12.5, sellChannelId: done.sellChannelId, publishPlatforms: [] })
})

test('a machine that is ordered or paid for is warned of, and one that a colleague has sold is named and leaves the list', async () => {
  const { backOffice } = await launch({ as: 'company', open: sale })
  const machine = backOffice.company.machines.get(9005)
  await find(machine.machineNo.slice(0, 3))
  await told('请输入至少4位内容')
  await tap('机器编号')
  await find(machine.machineNo, '机器编号')
  await counted(1)
  await screen.getByPlaceholder('0.00').fill('0')
  const listing = backOffice.company.listings.get({ machineId: 9005 })
  for (const productStatus of [5, 2] as const) {
    listing.productStatus = productStatus
    await tap('批量出库')
    await expect.element(screen.getByText('查看路径：请在【卖货-Zelvo同售】查看')).toBeVisible()
    await tap('暂不出库')
  }

  backOffice.company.listings.remove({ machineId: 9005 })
  await tap('批量出库')
  await chooseCustomer('张伟')
  await tap('未收款')
  const { status } = machine
  machine.status = 620
  await tap('确认出库')
  await told(`${machine.productName} ${machine.imeiNoFirst}不在库存中，请移除后重试`)
  await expect.element(screen.getByText('确认出库')).not.toBeInTheDocument()
  await expect.element(screen.getByText('总数量 0台')).toBeVisible()

  // Whoever sells another one to the same customer need not name them again.
  machine.status = status
  await find(machine.machineNo, '机器编号')
  await counted(1)
  await screen.getByPlaceholder('0.00').fill('0')
  await tap('批量出库')
  await expect.element(screen.getByRole('dialog').getByText('张伟')).toBeVisible()
})

test('a machine\'s cost shows by either of its names, and none for what isn\'t told', async () => {
  const rows = [{ orderId: 1, tatalCost: 2000 }, { orderId: 2, totalCost: '1500.5' }, { orderId: 3 }]
  await launch({ as: 'company', open: sale, before: ({ answer }) => answer('GET', '/erp/sell/searchSaleMachines', { code: 200, rows }) })
  await find('8691')
  await counted(3)
  expect(screen.getByText(/^总成本：/).elements().map(({ textContent }) => textContent)).toEqual(['总成本：¥2,000.00', '总成本：¥1,500.50', '总成本：¥--'])
})

test.each([
  ['companyClerk', 0, 7],
  ['companySeller', undefined, undefined],
] as [Account, number | undefined, number | undefined][])('%s sells on the simple screen, and sees what they may', async (as, isModifiedSalesTime, days) => {
  const { backOffice } = await launch({ as, open: simpleSale })
  const [machine] = stockOf(backOffice)
  await find(machine.imeiNoFirst)
  await counted(1)
  expect(document.body.textContent).not.toContain('总成本')
  await expect.element(screen.getByText(/零售价：/)).toBeVisible()

  await screen.getByPlaceholder('0.00').fill('0.00')
  await tap('批量出库')
  await told('请输入正确的销售金额')
  await screen.getByPlaceholder('0.00').fill('2600')
  await tap('批量出库')
  await chooseCustomer('张伟')
  await tap('未收款')
  if (days) {
    await screen.getByText('销售时间', { exact: true }).last().click()
    const inThisMonth = Math.min(days, dayjs().date())
    await expect.poll(() => document.querySelectorAll('.van-picker-column:nth-of-type(3) li').length).toBe(inThisMonth)
    await tap('确认')
  }
  else {
    await expect.element(screen.getByText('默认系统时间，不可修改')).toBeVisible()
  }
  await tap('确认出库')
  await told('销售出库成功')
  expect(bodiesTo(backOffice, '/saleOutbound')[0].isModifiedSalesTime).toBe(isModifiedSalesTime)
})

test('a wrong cost is corrected, and the machine and its log follow', async () => {
  const { backOffice } = await launch({ as: 'company', open: adjustment })
  const [machine, other] = stockOf(backOffice).filter(({ purchaseAmount }) => Number(purchaseAmount) > 100)
  const before = machine.purchaseAmount
  await find(machine.imeiNoFirst)
  await counted(1)
  // Many a scanner types what it reads.
  await find(machine.imeiNoFirst)
  await told('重复扫描')
  await counted(1)
  await tap('移除')
  await told('移出成功')
  standIn.scanResult = machine.imeiNoFirst
  await tap('开始单扫')
  await counted(1)

  const amount = screen.getByPlaceholder('0.00')
  await tap('确认调价')
  await told('调整后金额不能与调整前金额相同，请修改后继续')
  await amount.fill('')
  await tap('确认调价')
  await told('请填写调整后金额')
  for (const [typed, kept] of [['-8.765', '8.76'], ['1234567', '999999'], [String(Number(before) + 0.1), String(Number(before) + 0.1)]]) {
    await amount.fill(typed)
    await expect.element(amount).toHaveValue(kept)
  }
  await expect.element(screen.getByText('(差额0.1)')).toBeVisible()
  await tap('已付款')
  await tap('确认调价')
  await told('请选择付款账户')
  await tap('请选择付款账号')
  await tap('支付宝')
  await tap('开始连扫')
  await tap('确认调价')
  show(other.imeiNoFirst)
  await expect.element(screen.getByText('已查询：2 台')).toBeInTheDocument()
  await tap('确定')
  await told('调整成功')
  await counted(1)
  await expect.element(screen.getByText(`IMEI：${other.imeiNoFirst}`)).toBeVisible()
  expect(machine).toMatchObject({ purchaseAmount: Number(before) + 0.1, topAmount: before })
  expect(backOffice.company.adjustments.rows.at(-1)).toMatchObject({ orderId: machine.orderId, adjustReason: '110', beforeAmount: before })
})

test('a correction without an answer is listed on only until it is known to have gone through', async () => {
  const { backOffice } = await launch({ as: 'company', open: adjustment })
  const [machine] = stockOf(backOffice).filter(({ purchaseAmount }) => Number(purchaseAmount) > 100)
  const lookedUp = () => backOffice.requests.filter(({ path }) => path.endsWith('/selectMachineList')).length
  let arrives = false
  backOffice.answer('POST', '/erp/erpCostAdjust/insertErpCostAdjust', async (usual) => {
    if (arrives)
      await usual()
    throw new Error('Connection lost')
  })
  // What the user may not see doesn't go back.
  backOffice.answer('GET', '/erp/erpCostAdjustDetail/selectMachineList', async (usual) => {
    const { data, ...reply } = await usual() as { code: number, data: object[] }
    return { ...reply, data: data.map(row => ({ ...row, retailAmount: '***' })) }
  })
  await find(machine.imeiNoFirst)
  await screen.getByPlaceholder('0.00').fill('99')
  await tap('确认调价')
  await tap('确定')
  await tap('知道了')
  await expect.poll(lookedUp).toBe(2)
  await counted(1)

  arrives = true
  await tap('确认调价')
  await tap('确定')
  await tap('继续提交')
  await tap('知道了')
  await expect.element(screen.getByText('无记录')).toBeVisible()
  expect(backOffice.company.adjustments.filter({ orderId: machine.orderId, afterAmount: '99' })).toHaveLength(1)
})

test('what is scanned and sold makes today\'s profit, which follows a corrected purchase', async () => {
  const { backOffice } = await launch({ as: 'company', open: sale })
  const machines = stockOf(backOffice).filter(({ imeiNoFirst, orderId }) => imeiNoFirst && orderId !== 9005).slice(0, 2)
  const [first] = machines
  const cost = Number(first.purchaseAmount)
  for (const [at, { imeiNoFirst }] of machines.entries()) {
    show(imeiNoFirst)
    await tap('开始单扫')
    await counted(at + 1)
  }
  show(first.imeiNoFirst)
  await tap('开始单扫')
  await told('重复扫描')
  await tap('批量定价')
  await screen.getByRole('dialog').getByPlaceholder('0.00').fill('9000')
  await tap('保存')
  await tap('批量出库')
  await chooseCustomer('张伟')
  await tap('未收款')
  await tap('确认出库')
  await told('销售出库成功')

  await open('/pages-company/sell-goods/index')
  const card = screen.getByRole('article').filter({ hasText: first.imeiNoFirst })
  await expect.element(card.getByText(`￥${unilConverter(9000 - cost)}`)).toBeVisible()
  await expect.element(card.getByText('未收款')).toBeVisible()

  await open(adjustment)
  await find(first.imeiNoFirst)
  await screen.getByPlaceholder('0.00').fill(String(cost - 100))
  await tap('确认调价')
  await tap('确定')
  await told('调整成功')
  await tap('调整记录')
  await expect.element(screen.getByText(`调整金额：¥${cost} → ¥${cost - 100} (差额：-100)`)).toBeVisible()
  back()
  await expect.element(screen.getByText('无记录')).toBeVisible()
  back()
  await expect.element(card.getByText(`￥${unilConverter(9100 - cost)}`)).toBeVisible()
  await card.getByText(first.productName).click()
  await screen.getByRole('radio', { name: '总成本' }).click()
  await expect.element(screen.getByText(`¥ ${formatAmount(cost - 100)}`).first()).toBeVisible()
})

test('who sees no costs corrects incomes only', async () => {
  await launch({ as: 'companySeller', open: adjustment })
  await expect.element(screen.getByText('销售金额调价')).toBeVisible()
  expect(document.body.textContent).not.toContain('成本调整')
})

test('machines go on sale for the customer that was tapped', async () => {
  const { backOffice } = await launch({ as: 'company', open: shelfSale })
  const machine = stockOf(backOffice).find(({ status }) => status === 310)!
  const [first, second] = backOffice.company.channels.filter({ tenantId: 1, channelName: '张伟', businessType: 2 })
  await find('123', '机器编号')
  await told('请输入正确的机器编号')
  await find(machine.machineNo, '机器编号')
  await tap('上架')
  await tap('确定')
  await told('请选择客户')
  await tap('请选择客户')
  await screen.getByRole('radio', { name: '张伟' }).first().click()
  const number = screen.getByPlaceholder('请输入平台销售编号')
  await userEvent.type(number, 'AB-12 3')
  await expect.element(number).toHaveValue('AB123')
  show('AB-12 3')
  await screen.getByLabelText('扫平台销售编号:').click()
  await expect.element(number).toHaveValue('AB-12 3')
  await tap('确定')
  await told('提交成功')
  expect(machine).toMatchObject({ status: 610, sellChannelId: first.channelId, sellPlatParentOrderId: 'AB-12 3' })

  await tap('库存列表上架')
  await screen.getByText(/上 +架/).click()
  await told('请选择物品')
  await screen.getByRole('checkbox').first().click()
  await screen.getByText(/上 +架/).click()
  await tap('请选择客户')
  await screen.getByRole('radio', { name: '张伟' }).last().click()
  await tap('确定')
  await told('提交成功')
  const request = bodiesTo(backOffice, '/simpleGroundOn')[1]
  expect(request).toMatchObject({ sellChannelId: second.channelId, orderIds: [expect.anything()] })
  expect(request).not.toHaveProperty('orderId')
  await expect.element(screen.getByText('已选数量：0台')).toBeVisible()

  await open('/pages-company/library/search-imei/index', { searchVal: machine.imeiNoFirst })
  await expect.element(screen.getByText('销售上架中').last()).toBeVisible()
})
