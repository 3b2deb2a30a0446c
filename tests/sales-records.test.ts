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
})

test('accessories have a book of their own', async () => {
  await launch({ as: 'administrator', open: route, query: { type: 1 } })
  await screen.getByRole('button', { name: '配件' }).click()
  await expect.element(screen.getByText('赠品')).toBeVisible()
  // Who gives two films away has paid for them.
  expect(['销售数量', '销售金额', '销售毛利'].map(figure)).toEqual(['3', '49.00', '24.00'])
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
