/*
 * Sells two machines, an accessory and a gift on credit and follows the sale through the books
 * until nothing is owed. Figures are read from the screen before and after a step and compared
 * with each other, so the test depends little on the sample data. The basket has to survive a
 * restart halfway, and what is settled for the machines is checked apart from what is settled for
 * the accessory. Helpers at the top wait for a screen to change before the next tap.
 */
import { expect, test } from 'vitest'
import { userEvent } from 'vitest/browser'
import { topScreen, userBack } from '@/framework/stack'
import { launch, screen, shown } from './launch'

const told = (text: string) => expect.element(screen.getByRole('alert')).toMatchTextContent(text)
/**
 * Takes the last match: a sheet above the screen can have a button of the same name, as 确认出库 does.
 */
const tap = (name: string) => screen.getByRole('button', { name, exact: true }).last().click()
const card = screen.getByRole('article')
const fields = (label: string) => screen.getByLabelText(label, { exact: true })
const figure = (name: string) => screen.getByText(name, { exact: true }).element().parentElement!.querySelector('b, dd')!.textContent.trim()

async function search(text: string, placeholder?: string) {
  await userEvent.fill(placeholder ? screen.getByPlaceholder(placeholder) : screen.getByRole('searchbox'), text)
  await userEvent.keyboard('{Enter}')
}

/**
 * Waits until another screen is on top. Without this a quick second step would act on the screen
 * that is just leaving.
 */
async function goBack() {
  const { id } = topScreen()!
  userBack('arrow')
  await expect.poll(() => topScreen()!.id).not.toBe(id)
}

async function goHome() {
  // Compares with undefined because a tab numbered 0 would be taken for none by a plain truth
  // test.
  while (topScreen()!.record.tab === undefined)
    await goBack()
}

test('a basket is sold on credit, the customer pays, and books and figures follow', async () => {
  const { backOffice, restart } = await launch({ as: 'administrator' })
  const { machines, accessories, accessoryPieces, sales } = backOffice.store
  const cases = accessories.get({ accessoryName: 'iPhone 16 Pro 磁吸壳' })
  // The stock of an accessory is spread over several pieces, so what is left is the sum of their
  // remainders.
  const left = () => accessoryPieces.filter({ accessoryId: cases.id }).reduce((sum, { residueNum }) => sum + residueNum, 0)
  const before = left()
  const wanted = machines.filter({ machineStatus: 2, shopId: 1 }).filter(({ imeiNoFirst }) => imeiNoFirst).slice(0, 2)

  await tap('库存')
  await shown('IMEI查询')
  await screen.getByText('配件', { exact: true }).click()
  await card.filter({ hasText: cases.accessoryName }).getByText('出库').click()
  for (const { imeiNoFirst } of wanted) {
    // Each machine must stand in the basket before the next search, as the prices below are filled
    // in by position.
    await search(imeiNoFirst.slice(-4), 'IMEI(后4位)')
    await shown(`IMEI：${imeiNoFirst}`)
  }
  await screen.getByText('选择', { exact: true }).click()
  await screen.getByRole('tab', { name: '礼品' }).click()
  await card.getByRole('button').last().click()
  await screen.getByText('选好了').click()
  await screen.getByRole('checkbox', { name: '赠品' }).last().click()
  await fields('销售价').first().fill('2000')
  await fields('销售价').nth(1).fill('1000.5')
  userBack('system')
  await screen.getByText('保存', { exact: true }).click()

  await restart()
  await tap('开单')
  await screen.getByText('销 售').click()
  await screen.getByText('机器/配件出库').click()
  // The price typed before the restart proves that the saved basket came back, not a new one with
  // proposed prices.
  await expect.element(fields('销售价').nth(1)).toHaveValue('1000.5')
  await tap('确认出库')
  await screen.getByText('未结清', { exact: true }).click()
  await screen.getByText('销售渠道').click()
  const customer = backOffice.store.channels.filter({ tenantId: 1, channelType: 1, vipFlag: 0 }).at(-1)!
  await screen.getByText(customer.channelName, { exact: true }).last().click()
  await shown(customer.channelName)
  await tap('确认出库')
  await shown('出库成功！')
  await tap('出库明细')
  await expect.element(card.first()).toMatchTextContent('出未结清')
  expect(left()).toBe(before - 1)
  const sale = sales.rows.at(-1)!
  // Each machine has its own row, joined by sellParentNo. toSorted() compares as text, which puts
  // 1000.5 before 2000 here.
  expect(sales.filter({ sellParentNo: sale.sellParentNo }).map(({ sellAmount }) => Number(sellAmount)).toSorted()).toEqual([1000.5, 2000])

  await goHome()
  await tap('统计')
  // The figure may not be loaded yet, so the test waits for a digit before it keeps the number.
  await expect.poll(() => figure('欠款客户')).toMatch(/\d/)
  const owing = figure('欠款客户')
  await screen.getByText('欠款客户').click()
  await card.filter({ hasText: customer.channelName }).click()
  await screen.getByText('批量结清').click()
  await tap('确认结清')
  await tap('确认')
  await told('成功结清')
  await shown('暂无机器')
  await goHome()
  // The customer's whole debt for machines was settled in one go, so exactly one debtor fewer is
  // left.
  await expect.poll(() => figure('欠款客户')).toBe(String(Number(owing) - 1))

  await screen.getByText('查看明细').click()
  await expect.element(card.first()).toMatchTextContent('出已结清')
  await expect.poll(() => figure('销售毛利')).toMatch(/\d/)
  const profit = figure('销售毛利')
  await tap('配件')
  // The profit changes once the accessories are loaded; only then does the card below belong to
  // them.
  await expect.poll(() => figure('销售毛利')).not.toBe(profit)
  await card.filter({ hasText: cases.accessoryName }).first().click()
  // Settling the machines has left the accessory of the same sale open, so it is settled by a
  // correction of its own.
  await shown('未结清')
  await screen.getByText('修改', { exact: true }).click()
  await fields('销售价').fill('100')
  await screen.getByText('已结清', { exact: true }).click()
  await tap('保存')
  await shown('￥100')
  await goBack()
  await expect.element(card.filter({ hasText: cases.accessoryName }).first()).toMatchTextContent('出已结清')
  await expect.poll(() => figure('未结清')).toBe('0.00')
})
