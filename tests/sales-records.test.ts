import { expect, test } from 'vitest'
import { back, topScreen } from '@/framework/stack'
import { launch, screen } from './launch'

const route = '/pages-store/statistic/outlib-list/index'
const figure = (name: string) => screen.getByText(name, { exact: true }).element().parentElement!.querySelector('dd')!.textContent.trim()
const card = () => screen.getByRole('article')

/** The sales of one branch that still stand, reckoned anew. */
function reckoned({ store }: Awaited<ReturnType<typeof launch>>['backOffice'], isWanted: (sale: { sellUserId: unknown, sellTime: string }) => boolean = () => true) {
  const rows = store.sales.filter({ sellType: 1 }).filter(isWanted).map(sale => ({ sale, machine: store.machines.get(sale.machineId) })).filter(({ machine }) => machine.shopId === 1)
  const sum = (amounts: unknown[]) => amounts.reduce<number>((total, amount) => total + Number(amount), 0)
  return {
    count: rows.length,
    amount: sum(rows.map(({ sale }) => sale.sellAmount)),
    profit: sum(rows.map(({ sale, machine }) => Number(sale.sellAmount) - Number(sale.otherAmount) - Number(machine.purchaseAmount) - Number(machine.otherCostsAmount))),
    owed: sum(rows.filter(({ sale }) => sale.collectionStatus === 1).map(({ sale }) => sale.sellAmount)),
  }
}

const money = (amount: number) => amount.toLocaleString('en-US', { minimumFractionDigits: 2 })

test('the book of machine sales agrees with its figures, and follows its filter', async () => {
  const { backOffice } = await launch({ as: 'administrator', open: route, query: { type: 1 } })
  await screen.getByRole('radio', { name: '全部' }).click()
  const all = reckoned(backOffice)
  await expect.poll(() => ['销售台数', '销售金额', '销售毛利', '未结清'].map(figure)).toEqual([String(all.count), money(all.amount), money(all.profit), money(all.owed)])

  await screen.getByRole('button', { name: '型号' }).click()
  await screen.getByText('iPhone 13', { exact: true }).last().click()
  await screen.getByText('确认', { exact: true }).click()
  await expect.element(screen.getByRole('button', { name: '内存大小' })).toBeVisible()
  const phones = backOffice.store.machines.filter({ productName: 'iPhone 13', shopId: 1 }).map(({ machineId }) => machineId)
  const sold = backOffice.store.sales.filter(({ machineId }) => phones.includes(machineId))
  await expect.poll(() => card().elements().length).toBe(sold.length)

  await screen.getByRole('button', { name: '状态' }).click()
  await screen.getByRole('tab', { name: '出库结算' }).click()
  await screen.getByRole('checkbox', { name: '未结清' }).click()
  await screen.getByText('确认', { exact: true }).click()
  await expect.poll(() => card().elements().length).toBe(sold.filter(({ collectionStatus }) => collectionStatus === 1).length)

  await screen.getByRole('button', { name: '状态' }).click()
  await screen.getByRole('tab', { name: '退货状态' }).click()
  await screen.getByRole('checkbox', { name: '已退货' }).click()
  await screen.getByText('确认', { exact: true }).click()
  await expect.poll(() => backOffice.requests.findLast(({ path }) => path === '/erp/statistics/getOutboundMachineDetail')!.query).toMatchObject({ sellType: '2' })
})

test('accessories have a book of their own', async () => {
  const { backOffice } = await launch({ as: 'administrator', open: route, query: { type: 1 } })
  await screen.getByRole('button', { name: '配件' }).click()
  await expect.element(screen.getByText('赠品')).toBeVisible()
  // Who gives two films away has paid for them.
  expect(['销售数量', '销售金额', '销售毛利'].map(figure)).toEqual(['3', '49.00', '24.00'])
  await screen.getByRole('button', { name: '结清状态' }).click()
  await screen.getByRole('checkbox', { name: '已结清' }).click()
  await screen.getByText('确认', { exact: true }).click()
  await expect.poll(() => backOffice.requests.findLast(({ path }) => path === '/erp/accessory/getAccessorySellList')!.body).toMatchObject({ collectionStatus: 2 })
  await card().filter({ hasText: '液态硅胶壳' }).click()
  await expect.poll(() => topScreen()!.route).toBe('/pages-store/statistic/accessory-detail/index')
  back()
  await screen.getByText('导出数据').click()
  await screen.getByText('确认', { exact: true }).click()
  await expect.element(screen.getByText('Zelvo管家门店版-销售数据(配件).xlsx')).toBeVisible()
})

test('a clerk finds their own sales, without costs', async () => {
  const { backOffice } = await launch({ as: 'clerk', open: route, query: { type: 1 } })
  await screen.getByRole('radio', { name: '全部' }).click()
  const own = reckoned(backOffice, ({ sellUserId }) => sellUserId === 2)
  await expect.poll(() => ['销售台数', '销售金额', '销售毛利'].map(figure)).toEqual([String(own.count), money(own.amount), '***'])
  await expect.element(screen.getByText('导出数据')).not.toBeInTheDocument()
  await screen.getByText('退货入库').first().click()
  await expect.element(screen.getByText('当前账号暂无权限')).toBeVisible()
})

const soldMachine = { machineId: 1, productName: 'iPhone 13' }
const itsSale = { sellId: 1, machineId: 1, sellType: '1', sellAmount: 2600, collectionStatus: '2', sellTime: '2026-03-02 10:20:30', createTime: '2026-03-02 10:20:30', createBy: '陈志强' }
const accessorySale = { id: 1, accessoryName: '散装数据线', sellAmount: 25, sellNum: 1, isGift: '1', collectionStatus: '2' }

test.each([
  ['a list', route, { type: 1 }, 'GET', '/erp/statistics/getOutboundMachineDetail', { rows: [{ ...soldMachine, ...itsSale, fineness: '95新', remark: '送壳' }], total: 1 }, ['95新', '出库备注：送壳', '￥0', '退货入库'], []],
  ['figures without sales', route, { type: 1 }, 'GET', '/erp/statistics/getOutboundAmountDetail', { data: null }, ['0.00'], ['--']],
  ['a book without accessories', route, { type: 2 }, 'POST', '/erp/accessory/getAccessorySellList', { rows: [], total: 0, data: null }, ['0.00'], ['--']],
  ['a sale of accessories only', '/pages-store/out-lib/out-lib-result/index', { sellParentNo: 'XS1' }, 'GET', '/erp/sell/getAllSellDetailByParentNo', { data: { channelName: null, totalAmount: 25, machineSellDetailResps: null, accessorySellVOS: [{}] } }, ['机器数量: 0台', '配件数量: 1个'], []],
  ['a sold machine', '/pages-store/statistic/detail/index', { machineId: 1 }, 'GET', '/erp/stock/getMachineById/1', { data: { ...soldMachine, isReport: true, sellVOList: [{ ...itsSale, sellParentNo: 'XS1' }] } }, ['已出库', '质检报告', '修改', '分享单据', '退货入库'], []],
  ['a colleague\'s sale', '/pages-store/statistic/accessory-detail/index', { id: 1 }, 'GET', '/erp/accessory/getAccessorySellDetailById', { data: { ...accessorySale, sellAmount: '***', totalSellAmount: '***' } }, ['散装数据线', '已结清'], ['修改']],
] as const)('%s says what it knows', async (_, route, query, method, path, answer, shown, hidden) => {
  await launch({ as: 'administrator', open: route, query, before: backOffice => void backOffice.answer(method, path, { code: 200, ...answer }) })
  for (const text of shown)
    await expect.element(screen.getByText(text, { exact: true }).first()).toBeVisible()
  for (const text of hidden)
    await expect.element(screen.getByText(text, { exact: true })).not.toBeInTheDocument()
})
