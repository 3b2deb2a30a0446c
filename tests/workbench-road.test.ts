/*
 * Follows machines through the whole workshop as different people handle them in turn, all against
 * one back office. Each handover has to be finished before the phone changes hands, because the
 * next person finds the machine by the state the last one left it in. The records are read
 * straight from the back office's tables and compared with what the screens say. A second, shorter
 * road covers a batch in which one machine changes state midway.
 */
import { expect, test } from 'vitest'
import { open } from '@/framework'
import { topScreen } from '@/framework/stack'
import { fieldOf, launch, screen, shown, told } from './launch'
import { connected } from './printer'

const warehouse = '/pages-company/library-work/index'
const inspection = '/pages-company/zj-workbench/checkOperate/index'
const repair = '/pages-company/wx-workbench/repairOperate/index'

const tap = (text: string | RegExp) => screen.getByText(text, { exact: true }).last().click()
const choose = (name: string | RegExp) => screen.getByRole('radio', { name }).click()
const cardOf = (text: string) => screen.getByRole('article').filter({ hasText: text })
/**
 * Wants the exact route, so it also serves to wait until a form has closed and its list is on top
 * again.
 */
const isOn = (route: string) => expect.poll(() => topScreen()!.route).toBe(route)

async function find(number: string, kind: string) {
  await screen.getByPlaceholder(`请输入${kind}`, { exact: true }).fill(number)
  await tap('查询')
}

async function handTo(name: string) {
  await tap('接收人:')
  await tap(name)
}

async function offerTo(customer: string) {
  await tap('销售渠道:')
  await tap(customer)
}

test('two machines go from a parcel through inspection and repair back into the warehouse', async () => {
  // Renamed because handTo here picks a receiver within a form, while this one passes the phone to
  // another role and opens a screen.
  const { backOffice, handTo: handPhoneTo } = await launch({ as: 'company', open: warehouse })
  const { machines, purchases, handovers } = backOffice.company
  const printer = await connected()
  // Needs a parcel with a tracking number and at least two machines in state 220, as one is to go
  // on sale directly and the other to be repaired.
  const arrival = purchases.rows.find(({ purchaseParentId, logisticsNo }) => logisticsNo && machines.filter({ purchaseParentId, status: 220 }).length > 1)!
  const [good, broken] = machines.filter({ purchaseParentId: arrival.purchaseParentId })

  await find(arrival.logisticsNo, '物流单号')
  await tap('入库并打印')
  await tap('确定')
  await told('打印成功')
  expect(printer.labels.length).toBeGreaterThan(1)
  await choose('待分货')
  await tap('机器编号')
  for (const [at, { machineNo }] of [good, broken].entries()) {
    await find(machineNo, '机器编号')
    // The count rises with each machine found, 1 and then 2, so neither replaces the other.
    await shown(`数量：${at + 1}台`)
  }
  await tap('创建分货')
  await tap('请选择接收人')
  await tap('吴静怡')
  await tap('确认分货')
  await told('操作成功')

  await handPhoneTo('companySeller', inspection)
  // Read after the batch was created, when the last handover belongs to it.
  const { batchNo } = handovers.rows.at(-1)!
  await cardOf(batchNo).getByRole('checkbox').click()
  await tap('批量接收')
  await told('领取成功')
  // Anchored at the start alone, so whatever follows the name in the label doesn't matter.
  await choose(/^质检中/)
  await cardOf(good.machineNo).getByText('验完提交').click()
  await tap('待销售上架')
  await offerTo('王小明')
  await fieldOf('销售参考价:').fill('2600')
  await tap('质检等级(同行):')
  await tap('A级')
  await handTo('王建国')
  await tap('提交')
  await isOn(inspection)
  await cardOf(broken.machineNo).getByText('验完提交').click()
  await tap('待维修')
  await tap('维修')
  await handTo('周海涛')
  await tap('提交')
  await isOn(inspection)

  await handPhoneTo('companyBuyer', repair)
  await tap('扫码接收')
  await find(broken.machineNo, '机器编号')
  await shown(/确定接收/)
  await tap('确定')
  await told('领取成功')
  await tap('修完提交')
  await tap('待销售上架')
  await offerTo('王小明')
  await tap('消耗配件:')
  // One piece each of the first two accessories, which makes the consumption cost checked below
  // greater than 0.
  for (const at of [0, 1])
    await screen.getByRole('listitem').nth(at).getByRole('button').last().click()
  await tap('确认')
  await fieldOf('维修工费:').fill('50')
  await handTo('王建国')
  await tap('提交')
  await isOn(repair)

  await handPhoneTo('company', warehouse)
  await choose('待接收')
  await tap('待接收列表')
  for (const { machineNo } of [good, broken])
    await cardOf(machineNo).getByRole('checkbox').click()
  await tap('批量接收')
  await shown('确定接收2台机器')
  await tap('确定')
  await told('操作成功')
  // The direct way and the detour through repair end in the same state.
  expect([good, broken].map(({ status }) => status)).toEqual([530, 530])

  await open('/pages-company/publicPage/MachineDetail', { orderId: broken.orderId })
  await shown('待销售上架')
  expect(broken).toMatchObject({ maintenanceCost: 50, sellChannelId: good.sellChannelId })
  expect(Number(broken.consumptionCost)).toBeGreaterThan(0)
  // Narrowed to this one screen, so that text from another screen in the document can't satisfy
  // the checks.
  const record = document.querySelector('[data-route="/pages-company/publicPage/MachineDetail"]')!.textContent
  expect(record).toMatch(/首次质检人：\s*吴静怡/)
  expect(record).toMatch(/首次维修人：\s*周海涛/)
  await tap('日志')
  const steps = ['由王建国收货入库', '由王建国交给吴静怡（质检）', '质检结果为「待维修」，由吴静怡交给周海涛（维修）', '维修结果为「待销售上架」，由周海涛交给王建国（库管）', '王建国作为库管接收']
  // Collects the steps that are still missing, so a failure names them.
  await expect.poll(() => steps.filter(step => !document.body.textContent.includes(step))).toEqual([])

  await handPhoneTo('companySeller', inspection)
  await choose(/^已完成/)
  // The inspector's finished list holds both, including the machine that went on to repair.
  for (const { machineNo } of [good, broken])
    await expect.element(cardOf(machineNo)).toBeVisible()
})

test('of several inspected machines, one sold meanwhile is named, and the others go on sale', async () => {
  const { backOffice } = await launch({ as: 'companySeller', open: inspection })
  await choose(/^质检中/)
  // 4 is the id of the inspector whose phone this is.
  const [sold, ...others] = backOffice.company.machines.filter({ tenantId: 1, status: 520, ownerId: 4 }).slice(0, 3)
  for (const { machineNo } of [sold, ...others])
    await cardOf(machineNo).getByRole('checkbox').click()
  await tap('验完提交(3个)')
  // Sold after it was selected, so the form still counts three machines and the refusal comes on
  // submission.
  sold.status = 620
  await tap('待销售上架')
  await offerTo('王小明')
  await handTo('王建国')
  await tap('下一步')
  for (const at of [0, 1, 2])
    await screen.getByPlaceholder('请输入销售参考价').nth(at).fill(`${1000 + at}`)
  await tap('确认提交')
  await shown('批量提交结果')
  await shown(sold.machineNo)
  await tap('我知道了')
  await isOn(inspection)
  // The status is taken from each record here, after the submission, and so is the new one.
  for (const { machineNo, status } of others) {
    expect(status).toBe(530)
    await expect.element(cardOf(machineNo)).not.toBeInTheDocument()
  }
})
