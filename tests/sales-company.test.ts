import type { Asked } from '#back-office/index'
import dayjs from 'dayjs'
import { expect, onTestFinished, test, vi } from 'vitest'
import { userEvent } from 'vitest/browser'
import { standIn } from '@/platform/stand-in'
import { colleague, comeBack, launch, screen, shown, told } from './launch'

const day = (moment = dayjs()) => moment.format('YYYY-MM-DD')
const tap = (text: string) => screen.getByText(text, { exact: true }).last().click()

const books = {
  full: {
    route: '/pages-company/sell-goods/index',
    list: '/erp/sell/getSoldList',
    summary: '/erp/data/sell/toBeSellData',
    days: ({ query }: Asked) => [query['params[beginTime]'], query['params[endTime]']],
    fields: ({ query }: Asked) => query,
    names: { supplier: 'channelId', customer: 'marketingChannel', imei: 'imeiNo' },
  },
  simple: {
    route: '/pages-company/simple-sell-goods/index',
    list: '/erp/purchase/simpleStoreOutedList',
    summary: '/erp/data/simple/sell/toBeSellData',
    days: ({ body }: Asked) => [body.sellBeginTime, body.sellEndTime],
    fields: ({ body }: Asked) => body,
    names: { supplier: 'channelId', customer: 'sellChannelId', imei: 'imeiNoFirst' },
  },
} as const

test.each(['full', 'simple'] as const)('the %s list of sold machines follows days, choices and IMEI', async (kind) => {
  const { route, list, summary, days, fields, names } = books[kind]
  const { backOffice } = await launch({ as: 'company', open: route })
  const asked = (path: string) => backOffice.requests.filter(request => request.path === path)
  const last = () => asked(list).at(-1)!
  await expect.poll(() => asked(list).length).toBe(1)
  expect(days(last())).toEqual([day(), day()])
  expect(fields(last())).not.toHaveProperty(names.supplier)

  // The same choice once more asks anew.
  await tap('今日')
  await expect.poll(() => [asked(list).length, asked(summary).length]).toEqual([2, 2])
  await tap('上月')
  const lastMonth = dayjs().subtract(1, 'month')
  await expect.poll(() => days(last())).toEqual([day(lastMonth.startOf('month')), day(lastMonth.endOf('month'))])

  // A choice counts with "确认", a second one replaces the first, and a second tap takes it back.
  await tap('销售渠道')
  await screen.getByRole('checkbox', { name: '李记手机维修' }).click()
  await screen.getByRole('checkbox', { name: '王小明' }).click()
  const { channelId } = backOffice.company.channels.get({ tenantId: 1, businessType: 2, channelName: '王小明' })
  await tap('确认')
  await expect.poll(() => String(fields(last())[names.customer])).toBe(String(channelId))
  expect(fields(last())).toMatchObject({ [names.supplier]: '', sellBy: '' })
  await tap('销售人')
  await screen.getByPlaceholder('请输入销售人名称').fill('海')
  await userEvent.keyboard('{Enter}')
  await expect.poll(() => screen.getByRole('checkbox').elements().map(({ textContent }) => textContent.trim())).toEqual(['周海涛'])
  await tap('销售人')
  await screen.getByRole('button', { name: '王小明' }).click()
  await expect.poll(() => fields(last())[names.customer]).toBe('')

  await screen.getByPlaceholder(/请输入IMEI/).fill('8691')
  const before = asked(list).length
  await userEvent.keyboard('{Enter}')
  await expect.poll(() => fields(last())[names.imei]).toBe('8691')
  expect(asked(list).length).toBe(before + 1)
})

test('days of one\'s own span half a year at most, and go to today unless they end', async () => {
  const { backOffice } = await launch({ as: 'company', open: books.full.route })
  const last = () => books.full.days(backOffice.requests.filter(({ path }) => path === books.full.list).at(-1)!)
  const start = dayjs().subtract(1, 'year').startOf('month').date(10)
  const cell = (date: dayjs.Dayjs) => screen.getByRole('button', { name: day(date), exact: true })

  await tap('选择时间')
  await screen.getByLabelText('上一年').click()
  await cell(start).click()
  await expect.element(cell(start.date(9))).toBeDisabled()
  for (let month = 0; month < 6; month++)
    await screen.getByLabelText('下一月').click()
  await expect.element(cell(start.add(6, 'month'))).toBeEnabled()
  await expect.element(cell(start.add(6, 'month').date(11))).toBeDisabled()
  await tap('确认')
  await expect.poll(last).toEqual([day(start), day()])

  await screen.getByText(/至今天/).first().click()
  await tap('清除所选')
  await tap('确认')
  await expect.poll(last).toEqual([day(), day()])
  await expect.element(screen.getByRole('radio', { name: '今日' })).toBeChecked()
})

test('figures wait for the answer to the newest question, and the user\'s rights hold', async () => {
  const { backOffice } = await launch({ as: 'companySeller', open: books.full.route })
  await shown('总收入')
  expect(document.body.textContent).not.toMatch(/供应商|总成本|毛利/)
  const [machine] = backOffice.company.machines.filter({ tenantId: 1, status: 620 }).toSorted((one, other) => other.sellTime.localeCompare(one.sellTime))
  Object.assign(machine, { paymentStatus: '5', collectionStatus: '1' })

  backOffice.answer('GET', books.full.summary, () => new Promise(() => {}))
  await tap('昨日')
  await expect.poll(() => Array.from(document.querySelectorAll('dd'), ({ textContent }) => textContent.trim())).toEqual(['--', '--'])
  await tap('本月')
  await expect.poll(() => document.querySelector('article')?.textContent).toMatch(/^\s*\S+ \S+\s*未收款/)
})

const sale = '/pages-company/sale/outbound/index'
const counted = (count: number) => shown(`已查询：${count} 台`)

test.each([sale, '/pages-company/simple-sale/outbound/index'] as const)('on %s a scanner that types reads machine after machine, and its Enter sells none', async (open) => {
  const { backOffice } = await launch({ as: 'company', open })
  const machines = backOffice.company.machines.filter({ tenantId: 1, status: 530 }).filter(({ imeiNoFirst }) => imeiNoFirst).slice(0, 5)
  // It doesn't wait for answers, and what its user may not see goes nowhere.
  backOffice.answer('GET', '/erp/sell/searchSaleMachines', async (usual) => {
    const { rows, ...reply } = await usual() as { code: number, rows: object[] }
    await new Promise(resolve => setTimeout(resolve, 300))
    return { ...reply, rows: rows.map(row => ({ ...row, purchaseAmount: '***' })) }
  })
  await screen.getByPlaceholder('请输入IMEI').click()
  await userEvent.keyboard(machines.map(({ imeiNoFirst }) => `${imeiNoFirst}{Enter}`).join(''))
  await counted(5)

  await tap('批量定价')
  await screen.getByRole('dialog').getByPlaceholder('0.00').click()
  await userEvent.keyboard('2600{Enter}')
  await tap('保存')
  await tap('批量出库')
  await tap('请选择客户')
  await tap('张伟')
  await tap('未收款')
  for (const [placeholder, typed] of [['请输入包裹单号', 'SF1023'], ['请输入平台销售单号', 'XY-7'], ['请填写备注', '自提']]) {
    const field = screen.getByPlaceholder(placeholder)
    await field.click()
    await userEvent.keyboard(`${typed}{Enter}`)
    // Such numbers begin with letters.
    expect((field.element() as HTMLInputElement).inputMode).toBe('')
  }
  const sold = () => backOffice.requests.filter(({ path }) => path === '/erp/sell/saleOutbound').map(({ body }) => body)
  expect(sold()).toEqual([])

  // The form has lain there overnight.
  vi.useFakeTimers({ toFake: ['Date'], shouldAdvanceTime: true, now: dayjs().add(1, 'day').toDate() })
  onTestFinished(() => void vi.useRealTimers())
  comeBack()
  await tap('确认出库')
  await told('销售出库成功')
  expect(sold()).toMatchObject([{ nowDate: expect.stringContaining(day()), sellLogisticsNo: 'SF1023', sellPlatParentOrderId: 'XY-7', remark: '自提', orderList: machines.map(({ orderId }) => ({ orderId, sellOrderAmount: '2600', purchaseAmount: '' })) }])
})

test.each([
  ['IMEI', 'imeiNo', 'IMEI2:356789104512345', '356789104512345'],
  ['机器编号', 'machineNo', 'JQ202405120000123', 'JQ202405120000123'],
  ['平台采购编号', 'purchaseMachineNo', 'XY202405120000123', 'XY202405120000123'],
  ['平台销售编号', 'platParentOrderIdSelect', 'xy-202405120000123', 'xy-202405120000123'],
])('a code under %s is searched for as it should', async (kind, field, code, number) => {
  const { backOffice } = await launch({ as: 'company', open: sale })
  await tap(kind)
  standIn.scanResult = code
  await tap('开始单扫')
  await expect.poll(() => backOffice.requests.findLast(({ path }) => path === '/erp/sell/searchSaleMachines')?.query).toEqual({ [field]: number })
})

test('who sees only their own sales puts machines on sale that have no seller yet', async () => {
  const { backOffice } = await launch({ as: 'companySeller', open: '/pages-company/sale/shelf-sale/index' })
  const asked = () => backOffice.requests.filter(({ path }) => path.endsWith('/simpleReceivedList')).map(({ body }) => body)
  const [machine] = backOffice.company.machines.filter({ tenantId: 1, status: 310 })
  await screen.getByPlaceholder('请输入机器编号').fill(machine.machineNo)
  await tap('查询')
  await shown(`机器编号：${machine.machineNo}`)
  await tap('库存列表上架')
  const card = screen.getByRole('article').first()
  for (const [at, name] of ['IMEI', '机器编号'].entries()) {
    await card.getByText('复制').nth(at).click()
    await told(`${name}复制成功`)
  }
  expect(asked()).toHaveLength(2)
  for (const field of ['ownerId', 'purchaseBy', 'sellBy'])
    asked().forEach(body => expect(body).not.toHaveProperty(field))

  await card.getByRole('checkbox').click()
  await screen.getByText(/上 +架/).click()
  await tap('请选择客户')
  await tap('王小明')
  await screen.getByPlaceholder('请输入平台销售编号').click()
  await userEvent.keyboard('XY1{Enter}')
  expect(backOffice.requests.some(({ path }) => path.endsWith('/simpleGroundOn'))).toBe(false)
  await tap('确定')
  await told('提交成功')
})

test('what was sold though the answer got lost isn\'t sold to the next customer', async () => {
  const { backOffice } = await launch({ as: 'company', open: sale })
  const machines = backOffice.company.machines.filter({ tenantId: 1, status: 530 }).filter(({ imeiNoFirst }) => imeiNoFirst).slice(0, 3)
  await screen.getByPlaceholder('请输入IMEI').click()
  await userEvent.keyboard(machines.map(({ imeiNoFirst }) => `${imeiNoFirst}{Enter}`).join(''))
  await counted(3)
  await tap('批量定价')
  await screen.getByRole('dialog').getByPlaceholder('0.00').fill('2600')
  await tap('保存')
  await tap('批量出库')
  await tap('请选择客户')
  await tap('张伟')
  await tap('未收款')
  backOffice.answer('POST', '/erp/sell/saleOutbound', async (usual, { body }) => {
    body.orderList.pop()
    await usual()
    throw new TypeError('Failed to fetch')
  })
  await tap('确认出库')
  await tap('知道了')
  await counted(1)
  await tap('批量出库')
  await shown('请选择客户')
})

test('machines that a colleague has sold don\'t keep the others from going on sale', async () => {
  const { backOffice } = await launch({ as: 'company', open: '/pages-company/sale/shelf-sale/index' })
  await tap('库存列表上架')
  for (const at of [0, 1])
    await screen.getByRole('checkbox').nth(at).click()
  await screen.getByText(/上 +架/).click()
  await tap('请选择客户')
  await tap('王小明')
  const { rows: [sold, other] } = await colleague(backOffice, 'company')('/erp/purchase/simpleReceivedList?pageNum=1&pageSize=10', { statusList: ['530'] })
  backOffice.company.machines.get(sold.orderId).status = 620
  await tap('确定')
  await shown('已选数量：1台')
  await tap('确定')
  await told('提交成功')
  expect(backOffice.company.machines.get(other.orderId).status).toBe(610)
})

test('a machine that went on sale though the answer got lost is ticked no more', async () => {
  const { backOffice } = await launch({ as: 'company', open: '/pages-company/sale/shelf-sale/index' })
  await tap('库存列表上架')
  await screen.getByRole('checkbox').first().click()
  await shown('已选数量：1台')
  await screen.getByText(/上 +架/).click()
  await tap('请选择客户')
  await tap('王小明')
  backOffice.answer('POST', '/erp/sell/simpleGroundOn', async (usual) => {
    await usual()
    throw new TypeError('Failed to fetch')
  })
  await tap('确定')
  await shown('已选数量：0台')
  // Nor can it be put on sale again.
  await expect.element(screen.getByRole('button', { name: '确定', exact: true })).not.toBeInTheDocument()
})
