import type { BackOffice } from '#back-office/index'
import type { Route } from '@/framework'
import { expect, test } from 'vitest'
import { userEvent } from 'vitest/browser'
import { refuse } from '#back-office/reply'
import { open } from '@/framework'
import { topScreen, userBack } from '@/framework/stack'
import { fieldOf, launch, screen, told } from './launch'

const purchase = '/pages-store/library/edit-entry-lib-price/index'
const reentry = '/pages-store/statistic/return-entry-lib/index'
const sale = '/pages-store/library/edit-entry-out-price/index'

const gone = (route: Route) => expect.poll(() => topScreen()!.route).not.toBe(route)
const sent = ({ requests }: BackOffice, path: string) => requests.filter(request => request.path === path).map(({ body }) => body as object)

/** The first machine that was sold, and is still owed for. */
function soldOne({ store }: BackOffice) {
  const sold = store.sales.get({ tenantId: 1, sellType: 1, collectionStatus: 1 })
  return { sold, machine: store.machines.get(sold.machineId) }
}

test('only what was touched of a purchase is changed', async () => {
  const { backOffice } = await launch({ as: 'administrator', open: purchase, query: { machineId: 1 }, before: ({ store }) =>
    void store.machines.update(1, { shopId: '', shopName: '', otherCostsAmount: 0 }) })
  const before = { ...backOffice.store.machines.get(1) }
  await expect.element(screen.getByText('不选择门店，直接入库')).toBeVisible()

  for (const [label, amount, message] of [
    ['其他成本', '0', '请输入正确的其他成本'],
    ['其他成本', '1000000.01', '其他成本不能大于100万'],
    ['其他成本', '12.5', ''],
    ['同行价', '12.5', '同行金额不能大于100万并且只能为整数'],
    ['同行价', '', ''],
    ['零售价', '0', '请输入正确的零售金额'],
  ] as const) {
    await fieldOf(label).fill(amount)
    if (!message)
      continue
    await screen.getByText('保存').click()
    await told(message)
  }
  await fieldOf('零售价').fill('2599')
  userBack('arrow')
  await screen.getByText('继续修改').click()
  await screen.getByText('保存').click()
  await told('修改成功')
  await gone(purchase)
  expect(backOffice.store.machines.get(1)).toEqual({ ...before, otherCostsAmount: 12.5, wholesaleAmount: '', retailAmount: 2599 })
})

test('amounts that a clerk may not see stay locked, and as they are', async () => {
  const { backOffice } = await launch({ as: 'clerk', open: purchase, query: { machineId: 2 } })
  const { purchaseAmount, wholesaleAmount } = backOffice.store.machines.get(2)
  await expect.element(screen.getByLabelText('入库成本')).toHaveValue('***')
  await expect.element(screen.getByLabelText('入库成本')).toBeDisabled()
  await expect.element(fieldOf('同行价')).toBeDisabled()
  await fieldOf('零售价').fill('6999')
  backOffice.store.users.update(2, { updateScope: 1 })
  await screen.getByText('保存').click()
  await told('修改成功')
  expect(sent(backOffice, '/erp/machine/updateWarehousing')).toMatchObject([{ purchaseAmount: '0', otherCostsAmount: '0', wholesaleAmount: '0', retailAmount: '6999' }])
  expect(backOffice.store.machines.get(2)).toMatchObject({ purchaseAmount, wholesaleAmount, retailAmount: 6999 })
})

test('what a record lacks is sent as the form has it', async () => {
  const { backOffice } = await launch({ as: 'administrator' })
  const { sold: { machineId, sellId } } = soldOne(backOffice)
  const lacking = { machineId, productName: 'iPhone 13', purchaseAmount: 900, sellVOList: [{ sellId, sellAmount: 1000, otherAmount: '***', collectionStatus: null }] }
  backOffice.answer('GET', `/erp/stock/getMachineById/${machineId}`, { code: 200, data: lacking })
  for (const [route, path, body] of [
    [purchase, '/erp/machine/updateWarehousing', { machineId, purchaseAmount: '900', wholesaleAmount: '', paymentStatus: '2', shopId: '', imeiNoFirst: '' }],
    [sale, '/erp/sell/updateOutbound', { machineId: String(machineId), sellId, sellAmount: '1000', otherAmount: '', paymentStatus: '2', sellChannelId: '', remark: '' }],
  ] as const) {
    await open(route, { machineId })
    await expect.element(screen.getByText('保存')).toBeVisible()
    if (route === sale)
      await expect.element(fieldOf('额外成本')).toBeDisabled()
    await screen.getByText('保存').click()
    await gone(route)
    expect(sent(backOffice, path)).toMatchObject([body])
  }
})

test('an IMEI that another machine in stock has is refused', async () => {
  const { backOffice } = await launch({ as: 'administrator', open: purchase, query: { machineId: 1 } })
  await expect.element(screen.getByText('IMEI', { exact: true })).toBeVisible()
  await fieldOf('IMEI').fill(backOffice.store.machines.get(2).imeiNoFirst)
  await screen.getByText('保存').click()
  await expect.element(screen.getByText('重复入库')).toBeVisible()
  expect(sent(backOffice, '/erp/machine/updateWarehousing')).toEqual([])
})

test('a machine that comes back is booked in once, at its new cost, and the sale reads as returned', async () => {
  const { backOffice } = await launch({ as: 'administrator' })
  const { sold, machine } = soldOne(backOffice)
  const { machineId, imeiNoFirst } = machine
  const count = backOffice.store.machines.rows.length
  await open('/pages-store/mall/search/index', { searchValue: imeiNoFirst })
  await screen.getByText('退货入库').click()
  await screen.getByLabelText('退款金额').fill('100')
  await screen.getByText('确认', { exact: true }).click()

  const cost = Number(machine.purchaseAmount) + 100
  await expect.element(screen.getByLabelText('入库成本')).toHaveValue(cost.toFixed(2))
  const button = screen.getByText('确认入库').element() as HTMLElement
  button.click()
  button.click()
  await told('保存成功')
  await expect.element(screen.getByText('历史状态')).toBeVisible()
  await expect.element(screen.getByText('退货入库')).not.toBeInTheDocument()
  expect(sent(backOffice, '/erp/return/sellSaveMachineReceipt')).toMatchObject([{ refundAmount: '100', isViewCost: false }])
  expect(backOffice.store.machines.rows).toHaveLength(count + 1)
  expect(backOffice.store.machines.rows.at(-1)).toMatchObject({ machineStatus: 2, purchaseAmount: cost, imeiNoFirst, returnSourceMachineId: machineId })
  expect(backOffice.store.sales.get(sold.sellId)).toMatchObject({ sellType: 2, refundAmount: 100, billAmount: 100 + Number(sold.sellAmount) })
  expect(machine.machineStatus).toBe(3)
})

test('a new cost below zero has to be typed, whoever may see costs; a price that is locked blocks nothing', async () => {
  const { backOffice } = await launch({ as: 'administrator' })
  const { sold, machine } = soldOne(backOffice)
  const { machineId, sellId, sellAmount, collectionStatus } = sold
  backOffice.answer('GET', `/erp/stock/getMachineById/v2/${machineId}`, { code: 200, data: { ...machine, purchaseAmountAuth: false, retailAmount: 99.5, retailAmountAuth: false, wholesaleAmount: '***', wholesaleAmountAuth: false } })
  await open(reentry, { machineId, sellId, sellAmount, collectionStatus, totalCostAmount: 1000, isViewCost: true, returnAmount: '0', resetEntryLib: '-500.00' })
  await screen.getByText('确认入库').click()
  await told('请输入正确的入库金额')
  await expect.element(fieldOf('零售价')).toHaveValue('***')
  await screen.getByLabelText('入库成本').fill('1')
  await screen.getByText('确认入库').click()
  await told('保存成功')
  expect(sent(backOffice, '/erp/return/sellSaveMachineReceipt')).toMatchObject([{ sellId: String(sold.sellId), retailAmount: '99.5', wholesaleAmount: '' }])
})

test('a sale is corrected as it was made', async () => {
  const { backOffice } = await launch({ as: 'administrator' })
  const { sold } = soldOne(backOffice)
  const before = { ...sold }
  await open(sale, { machineId: sold.machineId })
  await expect.element(screen.getByLabelText('销售金额')).toHaveValue(String(before.sellAmount))
  await screen.getByLabelText('销售金额').fill('0')
  await screen.getByText('保存').click()
  await told('请输入正确的销售金额')
  await screen.getByLabelText('销售金额').fill('1999.5')
  await userEvent.keyboard('{Enter}')
  await screen.getByText('已结清').click()
  await screen.getByText('保存').click()
  await told('修改成功')
  await gone(sale)
  expect(sent(backOffice, '/erp/sell/updateOutbound')).toHaveLength(1)
  expect(backOffice.store.sales.get(sold.sellId)).toEqual({ ...before, sellAmount: 1999.5, collectionStatus: 2 })
})

test('a correction leaves alone what a colleague has changed meanwhile', async () => {
  const { backOffice: { store } } = await launch({ as: 'administrator' })
  const { sold, machine } = soldOne({ store } as BackOffice)
  const accessorySale = store.accessorySales.get({ tenantId: 1, collectionStatus: 1, isGift: 1 })
  const order = store.repairOrders.get({ tenantId: 1, payStatus: 1 })
  for (const { route, query, field, record, typed, colleagues } of [
    { route: purchase, query: { machineId: 1 }, field: '内部备注', record: store.machines.get(1), typed: 'innerRemark', colleagues: { retailAmount: 2777, shopId: 2 } },
    { route: sale, query: { machineId: machine.machineId }, field: '出库备注', record: sold, typed: 'remark', colleagues: { collectionStatus: 2, sellAmount: 1888 } },
    { route: '/pages-store/statistic/accessory-detail/change', query: { id: accessorySale.id }, field: '出库备注', record: accessorySale, typed: 'remark', colleagues: { collectionStatus: 2 } },
    { route: '/pages-store/fittings/add/index', query: { id: 1 }, field: '配件名称', record: store.accessories.get(1), typed: 'accessoryName', colleagues: { retailAmount: 66 } },
    { route: '/pages-store/repair/billing/detail-change', query: { id: order.id }, field: '密码', record: order, typed: 'password', colleagues: { frontAmount: 77 } },
  ] as const) {
    await open(route, query as never)
    await expect.element(screen.getByText(field)).toBeVisible()
    await fieldOf(field).fill('改过')
    Object.assign(record, colleagues)
    await screen.getByText('保存', { exact: true }).last().click()
    await told('修改成功')
    await gone(route)
    expect(record, route).toMatchObject({ ...colleagues, [typed]: '改过' })
  }
})

test('nothing is corrected where it isn\'t known what there is by now', async () => {
  const { backOffice } = await launch({ as: 'administrator', open: purchase, query: { machineId: 1 } })
  await expect.element(screen.getByText('内部备注')).toBeVisible()
  await fieldOf('内部备注').fill('改过')
  const mend = backOffice.answer('GET', '/erp/stock/getMachineById/1', () => refuse('系统繁忙'))
  await screen.getByText('保存', { exact: true }).click()
  await told('系统繁忙')
  expect(backOffice.store.machines.get(1).innerRemark).not.toBe('改过')
  mend()
  await screen.getByText('保存', { exact: true }).click()
  await told('修改成功')
  expect(backOffice.store.machines.get(1).innerRemark).toBe('改过')
})
