/*
 * Drives the app in a browser against a simulated back office, first along one machine's way from
 * purchase to sale, then through a batch sale that a colleague and a lost reply disturb. Each test
 * starts its own back office with launch, taps through the screens, and compares what they say
 * with the rows in backOffice.store. The store is read directly because a screen can look right
 * while the ledger holds a sale too few or too many.
 */
import type { Id } from '@/records/reply'
import { expect, test } from 'vitest'
import { relaunch } from '@/framework'
import { runHooks, topScreen } from '@/framework/stack'
import { colleague, launch, screen, signInByHand } from './launch'

test('a machine is bought, found in stock and sold, and the clerk never learns its cost', async () => {
  const { backOffice } = await launch()
  await signInByHand('administrator')
  await screen.getByRole('button', { name: '开单' }).click()
  await screen.getByText('手动入库').click()
  await screen.getByText('iPhone 16 Plus').click()
  await screen.getByText('256G').click()
  await screen.getByLabelText('入库成本').fill('4321')
  await screen.getByText('确认入库').click()
  await expect.element(screen.getByText('入库成功')).toBeVisible()

  // A locator is looked up anew at each use: it means whichever card is on top at that moment, so
  // further down it can prove that the sold machine has gone.
  const first = screen.getByRole('article').first()
  await expect.element(first.getByText('iPhone 16 Plus')).toBeVisible()
  await expect.element(first.getByText('￥4321')).toBeVisible()
  await first.getByText('出库').click()
  await screen.getByLabelText('销售金额').fill('4800')
  await screen.getByText('销售渠道').click()
  await screen.getByText('李记手机维修').click()
  await screen.getByText('确认出库').click()
  await expect.element(screen.getByText('机器数量: 1台')).toBeVisible()
  await expect.element(screen.getByText('¥4800')).toBeVisible()
  await screen.getByText('返回', { exact: true }).click()
  await expect.element(first.getByText('iPhone 16 Plus')).not.toBeInTheDocument()
  expect(backOffice.store.sales.rows.at(-1)).toMatchObject({ sellAmount: 4800, sellChannelName: '李记手机维修' })

  await relaunch('/pages/common/login/index')
  await signInByHand('clerk')
  await screen.getByRole('button', { name: '库存' }).click()
  await expect.element(first.getByText('成本:￥***')).toBeVisible()
})

test('two sell from one stock, one of them on a bad line: stock and ledger are right, and each step is told', async () => {
  const { backOffice } = await launch({
    as: 'administrator',
    open: '/pages/library/index/index',
    before: ({ answer }) => answer('POST', '/erp/syncSell/getObligationByMachineIds', { code: 200, data: false }),
  })
  const dialog = screen.getByRole('dialog')
  // The order matters: these three have to be the rows behind the first three checkboxes, or the
  // notices below would name other machines.
  const [first, second, third] = backOffice.store.machines.filter({ machineStatus: 2, shopId: 1, machineType: 1 })
  const salesOf = ({ machineId }: { machineId: Id }) => backOffice.store.sales.filter({ machineId }).length

  await screen.getByText('批量操作').click()
  await screen.getByText('批量出库').click()
  for (const at of [0, 1, 2])
    await screen.getByRole('checkbox', { name: '选择' }).nth(at).click()
  // Sold only after it was ticked, so the selection now holds a machine that has left the stock.
  // Three ticked less this one gives the two expected below.
  expect(await colleague(backOffice, 'administrator')('/erp/sell/outboundMachineBatch', { machineIds: [first.machineId], sellAmount: '2500', paymentStatus: '2' }))
    .toMatchObject({ code: 200 })

  // The list is pulled down.
  await runHooks(topScreen()!, 'pullDown')
  await expect.element(screen.getByText(`${first.productName}已不在库存`)).toBeVisible()
  await screen.getByText('已选：2台').findElement()

  await screen.getByText('确认出库').click()
  await screen.getByLabelText('销售金额').fill('9000')
  // The sale is stored first and the reply fails afterwards, so the app sees an error for
  // something that did succeed.
  const found = backOffice.answer('POST', '/erp/sell/outboundMachineBatch', async (usual) => {
    await usual()
    throw new Error('Connection lost')
  })
  await dialog.getByText('确认出库').click()
  await expect.element(screen.getByText(/可能已经保存成功，请先到“出库明细”查看/)).toBeVisible()
  found()
  await screen.getByText('知道了').click()

  await expect.element(screen.getByText(`${second.productName}、${third.productName}已不在库存`)).toBeVisible()
  await expect.element(screen.getByLabelText('销售金额')).not.toBeInTheDocument()
  await expect.element(screen.getByText(/^已选：/)).not.toBeInTheDocument()
  // One sale each: the first by the colleague, the other two by the batch whose reply was lost. A
  // 2 would mean that something was sold twice.
  expect([first, second, third].map(salesOf)).toEqual([1, 1, 1])
  const rest = backOffice.store.machines.filter({ machineStatus: 2, shopId: 1, machineType: 1 }).length
  await expect.element(screen.getByText(/在库数/)).toHaveTextContent(`在库数(二手)：${rest}台`)
})
