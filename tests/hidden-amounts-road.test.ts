/*
 * Walks through the app as users who see only part of the amounts, and checks the back office's
 * rows after the screens have been used. The first test is one long session whose steps build on
 * each other: a part renamed early is picked by its new name for a repair, and a machine sold
 * later is corrected and then returned. A snapshot taken at the start is compared with the same
 * rows near the end. The second test runs a shorter correction for three company roles.
 */
import { expect, test } from 'vitest'
import { userEvent } from 'vitest/browser'
import { relaunch, topScreen } from '@/framework/stack'
import { fieldOf, launch, screen, shown, told } from './launch'

/**
 * Where a text occurs more than once, the match latest in the document is pressed.
 */
const tap = (text: string | RegExp) => screen.getByText(text, { exact: true }).last().click()
const opened = (route: string) => expect.poll(() => topScreen()!.route).toBe(route)
/**
 * A locator looks up its elements at each use, so this one serves several screens.
 */
const card = screen.getByRole('article')

/** So many fields can't be changed, and tell nothing. */
const locked = (count: number) => expect.poll(() => screen.getByRole('textbox', { disabled: true }).elements().map(field => (field as HTMLInputElement).value)).toEqual(Array.from({ length: count }).fill('***'))

const machinePage = '/pages-store/library/edit-entry-lib/index'
/**
 * Picks fields by name, whatever their case: purchaseAmount and cost are kept, innerRemark is
 * dropped. The result is a new object, so a later change to an amount in the row doesn't reach it.
 */
const amountsIn = (record: object) => Object.fromEntries(Object.entries(record).filter(([name]) => /amount|cost|price|profit/i.test(name)))

// A body with a hidden amount isn't sent at all: tests/strict.ts.
test('a clerk who may see no price does a day\'s work, and every amount stands as it did', async () => {
  const { backOffice, handTo } = await launch({
    as: 'clerk',
    before({ store }) {
      store.users.update(2, { viewScope: 1, updateScope: 1, isRetail: 0 })
      store.accounts.update('13800138001', { functionPurviewKey: ['syncSell_select', 'syncSell_release', 'syncSell_updatePrice'] })
    },
  })
  const { machines, accessories, accessorySales, listings, repairOrders, sales } = backOffice.store
  // Keyed by the row objects themselves, so the check near the end reads their present amounts.
  // Rows added later aren't in the map.
  const stood = new Map(machines.rows.map(machine => [machine, amountsIn(machine)]))

  await relaunch(machinePage, { machineId: 1 })
  await tap('修改')
  // The count is exact: a fifth disabled field, or one that shows its value, fails as well.
  await locked(4)
  await fieldOf('内部备注').fill('换过电池')
  await tap('保存')
  await told('修改成功')
  await opened(machinePage)
  expect(machines.get(1).innerRemark).toBe('换过电池')

  await screen.getByRole('button', { name: '同售', exact: true }).click()
  await shown(/已开通/)
  await screen.getByRole('dialog').getByRole('button', { name: '同售', exact: true }).last().click()
  await screen.getByLabelText('统一售价').fill('2600')
  await tap('确认发布')
  await told('发布成功，审核通过后自动同售至平台')

  await relaunch(machinePage, { machineId: 2 })
  await screen.getByRole('button', { name: '同售', exact: true }).click()
  await tap('改价')
  await screen.getByLabelText('统一售价').fill('7001')
  await tap('确认改价')
  await told('操作成功')
  // Machine 1 was put up for sale at 2600 and machine 2 had its price changed to 7001. Both must
  // be stored as numbers, though they were typed as text.
  expect([1, 2].map(machineId => listings.find({ machineId })!.lines[0]!.retailAmount)).toEqual([2600, 7001])

  // A copy is needed: compared with the live row, the check after saving would hold whatever had
  // changed. Its purchase amount is also the expected cost in the repair below.
  const part = structuredClone(accessories.get(20))
  await relaunch('/pages-store/fittings/add/index', { id: part.id })
  await locked(1)
  await screen.getByPlaceholder(/示例/).fill('13 屏幕')
  await tap('保存')
  await told('修改成功')
  expect(accessories.get(part.id)).toEqual({ ...part, accessoryName: '13 屏幕' })

  await relaunch('/pages/start/index/index')
  await tap('维 修')
  await screen.getByText('请选择型号').click()
  await screen.getByText('iPhone 16 Plus').click()
  await tap(/下一步/)
  await opened('/pages-store/repair/billing/failure-quote')
  await tap('选择')
  await screen.getByText('外屏碎裂').click()
  await tap('选好了')
  await screen.getByText('未添加').click()
  await opened('/pages-store/repair/billing/add-repair-acc')
  await tap('选择')
  await screen.getByRole('tab', { name: '维修配件' }).click()
  // Finds the part by the name saved above, so this step depends on that one.
  await card.filter({ hasText: '13 屏幕' }).getByRole('spinbutton').fill('1')
  await tap('选好了')
  await shown(/库存剩余/)
  await tap('选好了')
  await shown('已添加1')
  await tap('挂账开单')
  await shown('待收款')
  const order = repairOrders.rows.at(-1)!
  // Reads the order anew at each call, once after opening it and once after editing. One fault
  // with one part gives a list within a list.
  const costs = () => order.orderFaultVOList.map(({ orderAccessoryVOList }) => orderAccessoryVOList!.map(({ accessoryCostAmount }) => accessoryCostAmount))
  expect(costs()).toEqual([[part.purchaseAmount]])
  await tap('维修单详情')
  await screen.getByText('编辑', { exact: true }).click()
  await shown('已添加1')
  await screen.getByPlaceholder('请输入').first().fill('300')
  await tap('保存')
  await shown('¥ 300.00')
  // The quote is now 300, but the part's cost must stay what it was.
  expect(costs()).toEqual([[part.purchaseAmount]])

  await relaunch('/pages-store/start/zelvo-detail/index', { machineId: 401 })
  await locked(2)
  await screen.getByLabelText('入库成本').fill('3900')
  await tap('确认入库')
  await told('入库成功')
  expect(machines.get(401)).toMatchObject({ machineStatus: 2, purchaseAmount: 3900 })
  // This machine's cost was entered on purpose, so it leaves the comparison. The delete works by
  // identity and needs the same object that the rows held.
  stood.delete(machines.get(401))

  await relaunch('/pages-store/out-lib/pj-out-lib/index')
  await screen.getByPlaceholder('IMEI(后4位)').fill('2345')
  await userEvent.keyboard('{Enter}')
  // The price starts out empty, neither masked nor filled in from the machine.
  await expect.element(screen.getByLabelText('销售价')).toHaveValue('')
  await tap('选择')
  await card.first().getByRole('button').last().click()
  await tap('选好了')
  await screen.getByLabelText('销售价').first().fill('2600')
  await tap('确认出库')
  await shown('销售渠道')
  // The first press leads to the sales channel, the second completes the sale.
  await tap('确认出库')
  await shown('出库成功！')
  // Both are kept as rows, not copies: the sale made at 2600 must read 2500 once it has been
  // corrected below.
  const [sale, accessorySale] = [sales.rows.at(-1)!, accessorySales.rows.at(-1)!]

  await relaunch('/pages-store/statistic/detail/index', { machineId: sale.machineId })
  await screen.getByText('修改', { exact: true }).first().click()
  await shown('是否结清')
  await screen.getByLabelText('销售金额').fill('2500')
  await tap('保存')
  await told('修改成功')
  await relaunch('/pages-store/statistic/accessory-detail/index', { id: accessorySale.id })
  await tap('修改')
  await screen.getByLabelText('销售价').fill('50')
  await tap('保存')
  await shown('￥50')
  expect([sale.sellAmount, accessorySale.sellAmount, accessorySale.cost]).toEqual([2500, 50, 28])

  // Costs are part of what a return comes to.
  backOffice.store.users.update(2, { isCost: 1 })
  await relaunch('/pages-store/statistic/detail/index', { machineId: sale.machineId })
  await tap('退货入库')
  await screen.getByLabelText('退给顾客金额').fill('2500')
  await tap('确认')
  await locked(2)
  await tap('确认入库')
  await told('保存成功')
  // A map keeps its order, so keys and values line up. The machine that was sold and returned is
  // compared too, if it was there at the start.
  expect([...stood.keys()].map(amountsIn)).toEqual([...stood.values()])

  await handTo('administrator', '/pages-store/library/search/index')
  await relaunch(machinePage, { machineId: machines.rows.at(-1)!.machineId })
  for (const amount of ['￥2180', '￥2310', '￥2510'])
    await shown(amount)
})

test.each([
  ['companyClerk', { ownerId: 2 }, { retailAmount: 999 }],
  ['companyBuyer', { purchaseBy: 3 }, { wholesaleAmount: 999 }],
  ['companySeller', {}, { wholesaleAmount: 999, retailAmount: 999 }],
] as const)('%s corrects a machine, and changes the prices that they see: %o', async (as, theirs, changes) => {
  const { backOffice } = await launch({ as })
  // The role's own condition narrows the search to a machine it may work on.
  const machine = backOffice.company.machines.get({ tenantId: 1, status: 610, ...theirs })
  const stood = amountsIn(machine)
  await relaunch('/pages-company/publicPage/MachineDetail', { orderId: machine.orderId })
  await tap('编辑')
  await shown('更多信息')
  const fields = { wholesaleAmount: '同行价', retailAmount: '零售价' }
  for (const [name, label] of Object.entries(fields)) {
    // The expected changes also say which fields are seen: companyClerk has only retailAmount
    // there, so 同行价 must be absent. That check doesn't wait, hence the wait for 更多信息 above.
    if (name in changes)
      await fieldOf(label).fill('999')
    else
      expect(screen.getByText(label, { exact: true }).elements()).toEqual([])
  }
  await tap('保存')
  await told('修改成功')
  // Amounts the role doesn't see must survive the saving, and the typed text must arrive as the
  // number 999.
  expect(amountsIn(machine)).toEqual({ ...stood, ...changes })
})
