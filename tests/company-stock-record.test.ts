/*
 * Checks the record of a single machine: which sections and labels an account may see, and how
 * corrections made there reach the stored machine and its log. The tests go through openRecord,
 * which prepares the machine and the rights before the app starts, opens the record and hands back
 * the stored machine itself. Changes made in the app can therefore be read from that object, and
 * changes made to it show in the app after the next load.
 */
import type { CompanyMachineRecord } from '#back-office/data/company-stock'
import type { BackOffice } from '#back-office/index'
import type { Account } from './launch'
import { expect, test } from 'vitest'
import { userEvent } from 'vitest/browser'
import { refuse } from '#back-office/reply'
import { back, open, topScreen } from '@/framework/stack'
import { standIn } from '@/platform/stand-in'
import { launch, screen } from './launch'

const record = '/pages-company/publicPage/MachineDetail'
const top = () => topScreen()!

/** The first machine in that state, changed as the case needs it, in its record. */
async function openRecord(as: Account, status: number, changes: Partial<CompanyMachineRecord> = {}, right?: string[], before?: (backOffice: BackOffice) => unknown) {
  // The small company has its own tenant; the other accounts used here belong to tenant 1.
  const tenantId = as === 'smallCompany' ? 3 : 1
  // Looked up once before the launch and once after, by the same tenant and state. The changes
  // must therefore leave both alone, or the second look-up would hand back another machine than
  // the one prepared.
  const find = ({ company }: BackOffice) => company.machines.get({ tenantId, status })
  const { backOffice } = await launch({
    as,
    before(backOffice) {
      before?.(backOffice)
      Object.assign(find(backOffice), changes)
      // An empty list counts as given and takes the rights away; only leaving the argument out
      // keeps those the account has.
      if (right)
        backOffice.company.accounts.update('demo', { userDataPermissions: right })
    },
  })
  const machine = find(backOffice)
  await open(record, { orderId: machine.orderId })
  // The IMEI on the screen shows that the record has loaded, which the plain reads of the document
  // in headings() and labels() rely on, as they don't wait.
  await expect.element(screen.getByText(`IMEI:${machine.imeiNoFirst}`)).toBeVisible()
  return { backOffice, machine }
}

/**
 * Bound to the record's own route, so that other screens in the document don't count. The first
 * word of each heading is kept, and the first heading is left out.
 */
const headings = () => Array.from(document.querySelectorAll(`[data-route="${record}"] h2`), ({ textContent }) => textContent.trim().split(/\s/)[0]).slice(1)
const labels = () => Array.from(document.querySelectorAll(`[data-route="${record}"] dt`), ({ textContent }) => textContent.trim())

test('a company sees what belongs to its kind of business', async () => {
  await openRecord('company', 620, { isReturn: '1', paymentStatus: '5' })
  expect(headings()).toEqual(['销售信息', '采购信息', '调价信息', '质检信息', '维修信息', '上架信息'])
  await expect.element(screen.getByText('已冲抵')).toBeVisible()
  expect(labels()).toEqual(expect.arrayContaining(['销售服务费', '是否有售后：', '退货退款金额：']))
  expect(labels()).not.toContain('库龄：')
  // The repair fee belongs to the breakdown of the total cost, so that card has to be chosen
  // first.
  await screen.getByRole('radio', { name: '总成本' }).click()
  expect(labels()).toContain('送修工费')

  await openRecord('smallCompany', 620, { isReturn: '1' })
  expect(headings()).toEqual(['销售信息', '采购信息', '调价信息', '上架信息'])
  expect(labels().filter(label => label === '是否有售后：')).toHaveLength(1)
  expect(labels()).toContain('退货退款金额：')
  expect(labels()).not.toContain('销售服务费')

  // A machine in state 610 has no sale to tell of, so the section on it goes and the age in stock
  // is shown.
  await openRecord('smallCompany', 610)
  expect(headings()).toEqual(['采购信息', '调价信息', '上架信息'])
  expect(labels()).toContain('库龄：')
})

// An empty last column means no card at all. In state 620 income comes before cost if both may be
// seen; in state 610 cost does, and the right to see income shows nothing by itself.
test.each([
  [620, ['totalCost'], '总成本：'],
  [620, ['totalIncome'], '总收入：'],
  [620, ['totalCost', 'totalIncome'], '总收入：'],
  [610, ['totalCost', 'totalIncome'], '总成本：'],
  [610, ['totalIncome'], ''],
  [620, ['customer'], ''],
])('of a machine in state %i, who holds %o sees %s first', async (status, right, first) => {
  await openRecord('company', status, {}, right)
  const card = screen.getByText(/^总(?:成本|收入)：/)
  // Both captions are four characters long with their colon, so the slice cuts off the amount.
  // Comparing the whole array also proves that no second card stands there.
  expect(card.elements().map(({ textContent }) => textContent.slice(0, 4))).toEqual(first ? [first] : [])
  expect(screen.getByText('调价记录').elements()).toHaveLength(first ? 1 : 0)
  expect(screen.getByText('金额：', { exact: true }).elements()).toEqual([])
  expect(labels().includes('销售渠道：')).toBe(right.includes('customer'))
})

// State 620 needs the right "customer" before the channel is told, and 650 isn't opened by the
// right to see income. In state 610 it is told even to who holds nothing.
test.each([
  [620, [], false],
  [650, ['totalIncome'], false],
  [620, ['customer'], true],
  // Still a platform.
  [610, [], true],
])('the channel of a machine in state %i is told to who holds %o: %s', async (status, right, shows) => {
  await openRecord('company', status, {}, right)
  expect(labels().includes('上架渠道：')).toBe(shows)
})

test('the IMEI and the description are corrected, and the log tells', async () => {
  const { backOffice, machine } = await openRecord('company', 610, { phoneDescribe: '' })
  // The buttons share one caption and are told apart by their order: the first corrects the IMEI,
  // the second the description.
  await screen.getByText('修改').first().click()
  await screen.getByPlaceholder('请输入IMEI').fill('')
  await screen.getByText('确定').click()
  await expect.element(screen.getByText('请输入要修改的IMEI')).toBeVisible()

  // The call gives back a function that lifts the refusal again, used below as allow().
  const allow = backOffice.answer('POST', '/erp/purchase/productInfoAlter', () => refuse('该IMEI已存在'))
  // The code carries a caption and a full-width colon; only the fifteen digits may land in the
  // field.
  standIn.scanResult = 'IMEI：350000000000017'
  await screen.getByLabelText('扫码').click()
  await screen.getByText('确定').click()
  await expect.element(screen.getByText('该IMEI已存在')).toBeVisible()
  // After a refusal the number stays in the field, so that the same press can be repeated without
  // another scan.
  await expect.element(screen.getByPlaceholder('请输入IMEI')).toHaveValue('350000000000017')
  allow()
  await screen.getByText('确定').click()
  await expect.element(screen.getByText('IMEI:350000000000017')).toBeVisible()

  await screen.getByText('修改').nth(1).click()
  await screen.getByPlaceholder('请输入机器描述').click()
  await userEvent.keyboard('原装{Enter}无拆修')
  await screen.getByText('确定').click()
  await expect.element(screen.getByText('原装 无拆修').first()).toBeVisible()
  // Enter in this field makes a new line. It is stored as a line break, while the screen's text is
  // matched with a blank in its place.
  expect(machine).toMatchObject({ imeiNoFirst: '350000000000017', phoneDescribe: '原装\n无拆修' })

  await screen.getByText('日志').click()
  await expect.element(screen.getByText('详情：原装 无拆修')).toBeVisible()
  // The log numbers its entries from the oldest, so the latest correction bears the total count
  // and the purchase bears 1.
  const count = backOffice.company.operations.filter({ orderId: machine.orderId }).length
  await expect.element(screen.getByRole('heading', { name: `${count} 修改机器描述` })).toBeVisible()
  await expect.element(screen.getByRole('heading', { name: '1 采购', exact: true })).toBeVisible()
})

test('model and report need a model of the catalogue', async () => {
  // Without a product ID and with an empty report, both the button for the model and the one for
  // the report must lead to manual entry.
  const { machine } = await openRecord('company', 610, { productId: '' }, undefined, ({ answer }) => answer('GET', '/erp/orderCheck/getOrderCheckDetail', { code: 200, data: {} }))
  await screen.getByText('编辑').click()
  await expect.poll(() => top().route).toBe('/pages-company/purchase/manual-entry/index')
  back()
  await screen.getByRole('button', { name: '质检报告' }).click()
  await screen.getByText('去修改').click()
  await expect.poll(() => top().route).toBe('/pages-company/purchase/manual-entry/index')

  // Set on the stored machine while another screen is on top; going back makes the record load it.
  machine.productId = 15
  back()
  // A click before the loading is over would still act on the machine without a model.
  await expect.poll(() => document.querySelector('[role=progressbar]')).toBeNull()
  await screen.getByText('编辑').click()
  // Values in a query arrive as text, so 15 becomes '15'. Within the object passed to the report,
  // two steps further down, it stays a number.
  await expect.poll(() => top().query).toMatchObject({ orderId: String(machine.orderId), productId: '15', productName: machine.productName })
  back()
  await screen.getByRole('button', { name: '质检报告' }).click()
  await expect.poll(() => top().query).toMatchObject({ oid: String(machine.orderId), machObj: { productId: 15 } })
})
