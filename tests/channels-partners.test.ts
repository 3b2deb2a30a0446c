/*
 * Drives the company's customer and supplier screens as a user would, by visible text, and then
 * compares the messages on screen with the rows in the back office that launch returns. Each test
 * launches for itself, so none relies on rows left by another. Within a test the order matters: a
 * refused save leaves the form as it was, and the next steps only add what was still lacking.
 * Records are read after the message that reports the save, since the change is not certain to be
 * there before it.
 */
import { expect, test } from 'vitest'
import { userBack } from '@/framework/stack'
import { launch, screen, shown, told } from './launch'

/**
 * Matching is exact because 确认 is also the beginning of 确认保存, and a locator that fits two buttons
 * cannot be clicked.
 */
const button = (name: string) => screen.getByRole('button', { name, exact: true })
const customers = { as: 'company', open: '/pages-company/manage/index', query: { type: 'custom' } } as const

test('a new customer is listed under their letter, with an address in a city without districts', async () => {
  const { backOffice } = await launch(customers)
  const { channels, channelAddresses } = backOffice.company
  await shown('东莞同行刘总')
  await button('新增客户').click()
  await button('确认保存').click()
  await told('请输入名称')

  await screen.getByPlaceholder('请输入客户名称').fill('佛山周老板')
  await screen.getByText('请选择默认账户').click()
  await screen.getByText('微信收款').click()
  await button('确认保存').click()
  await told('请选择客户类型')
  await screen.getByText(/^同行贸易/).click()
  await screen.getByText('请选择省市区').click()
  await shown('北京市')
  // The picker is confirmed untouched, so it gives the first entry of each column: 110000, 110100
  // and 110101, read as 北京市北京市东城区.
  await button('确认').click()
  await shown('北京市北京市东城区')
  await button('确认保存').click()
  await told('新增成功')
  // 佛 is read "fo", which puts the customer under F.
  await expect.element(screen.getByRole('region', { name: 'F' }).getByText('佛山周老板')).toBeVisible()
  const partner = channels.find({ channelName: '佛山周老板' })!
  expect(partner).toMatchObject({ tenantId: 1, businessType: 2, channelType: 100, collectionType: '-1', sellReturnChargebackType: 1, enable: 'N', feeType: null, feeRate: null, provinceCode: '110000', address: ['110000', '110100', '110101'], townName: '东城区', commen: 0 })

  await screen.getByText('佛山周老板').click()
  await screen.getByText('地址簿').click()
  await shown('没有地址')
  await button('新增地址').click()
  // One pasted line fills name, number and region. 东莞市 has no districts, so the city stands in for
  // its own district: the region reads 广东省东莞市东莞市 and is stored with townCode 441999.
  await screen.getByPlaceholder(/^粘贴信息/).fill('周先生 0769-85331206 广东省东莞市长安镇振安东路1号')
  await shown('广东省东莞市东莞市')
  await screen.getByText('设为默认地址').click()
  await button('保存地址').click()
  await told('添加成功')
  await shown('0769-85331206')
  expect(channelAddresses.find({ channelId: partner.channelId })).toMatchObject({ townCode: '441999', townName: '东莞市', defaultFlag: 1, tenantDefaultFlag: 0 })
  await button('编辑').click()
  await shown('修改地址')
  // These are ten digits, one short of a mobile number, while the landline with its area code was
  // accepted above.
  await screen.getByPlaceholder('联系方式').fill('1346666777')
  await button('保存地址').click()
  await told('请输入合法手机号/座机')
})

test('what was given up is not saved with the next change, and a fee is checked', async () => {
  const { backOffice } = await launch(customers)
  const { channels, channelAddresses } = backOffice.company
  // The spread takes a copy, so the old values survive even if the row is changed in place; the
  // comparison at the end needs them.
  const before = { ...channels.find({ tenantId: 1, channelName: '李记手机维修' })! }
  await screen.getByText('李记手机维修').click()
  await shown('客户详情')
  // A change on the way makes it an edit.
  await screen.getByPlaceholder('请输入联系方式').fill('不要了')
  await shown('修改客户')
  await button('取消').click()
  await expect.element(screen.getByPlaceholder('请输入联系方式')).toHaveValue(before.supplierPartnerPhone!)
  await screen.getByText('修改', { exact: true }).click()

  await screen.getByText('默认账户').click()
  await screen.getByText('支付宝').click()
  // 是 is stored as enable 'Y' and 百分比 as feeType 0. With the fee switched on, a type and then a
  // rate are demanded before anything is saved.
  await screen.getByText('是').click()
  await button('确认').click()
  await told('请选择服务类型')
  await screen.getByText('请选择服务类型').first().click()
  await screen.getByText('百分比').click()
  const rate = screen.getByPlaceholder('请输入服务费配比')
  // 30.01 lies just above the limit, the empty text gives no rate, and 2.555 has a third decimal.
  // The limit itself, 30, is accepted afterwards.
  for (const [typed, refusal] of [['30.01', '服务配比不能超过30%'], ['', '请输入服务费配比'], ['2.555', '请输入正确的服务费配比值']] as const) {
    await rate.fill(typed)
    await button('确认').click()
    await told(refusal)
  }
  await rate.fill('30')
  // A colleague has changed something else meanwhile.
  channels.get(before.channelId).supplierPartnerPhone = '13900002222'
  await button('确认').click()
  await told('修改成功')
  // The form was loaded with the former phone number, yet 13900002222 must survive: a save may not
  // write back fields the user left alone. Comparing the whole record also catches a change in a
  // field nobody thought of.
  expect(channels.get(before.channelId)).toEqual({ ...before, supplierPartnerPhone: '13900002222', bankAccountId: 3, enable: 'Y', feeType: 0, feeRate: '30' })

  // The usual receiver has moved, and stays the usual one.
  await screen.getByText('李记手机维修').click()
  await screen.getByText('地址簿').click()
  await button('编辑').click()
  await screen.getByPlaceholder('详细地址').fill('民治大道182号')
  await button('保存地址').click()
  await told('修改成功')
  expect(channelAddresses.find({ channelId: before.channelId })).toMatchObject({ detailedAddress: '民治大道182号', tenantDefaultFlag: 1 })
})

test('only who never dealt with the company can be deleted, and the list stays where it was', async () => {
  const { backOffice } = await launch(customers)
  const { channels } = backOffice.company
  // Starts from the list and ends at the confirmation; the caller awaits the outcome, because it
  // may be a refusal.
  const remove = async (name: string) => {
    await screen.getByText(name).click()
    await screen.getByText('删除', { exact: true }).click()
    await button('确定').click()
  }
  await remove('东莞同行刘总')
  await told('东莞同行刘总已有往来机器，不能删除')
  // A refused deletion leaves the details open, so the list has to be reached by going back. After
  // a successful one the list returns by itself.
  await userBack('system')
  await remove('惠州新开档口')
  await told('删除成功')
  await expect.element(screen.getByText('惠州新开档口')).not.toBeInTheDocument()
  expect(channels.some({ channelName: '惠州新开档口' })).toBe(false)

  await screen.getByText('门店散客').click()
  await expect.element(screen.getByPlaceholder('请输入客户名称')).toBeDisabled()
  await expect.element(screen.getByText('删除')).not.toBeInTheDocument()
  await userBack('system')

  // Only the button searches.
  await screen.getByPlaceholder('请输入客户名称').fill('赵')
  // 义乌数码城 does not contain the typed 赵, so it tells the states apart: still listed after typing,
  // gone after 查询, back after 重置.
  await shown('义乌数码城')
  await button('查询').click()
  await expect.element(screen.getByText('义乌数码城')).not.toBeInTheDocument()
  await button('重置').click()
  await shown('义乌数码城')
})

test('a company that only trades with dealers has suppliers of one type', async () => {
  const { backOffice } = await launch({ as: 'smallCompany', open: '/pages-company/manage/index', query: { type: 'supplier' } })
  await screen.getByText('华强北批发档口').click()
  await screen.getByText('修改', { exact: true }).click()
  await expect.element(screen.getByText('供应商类型')).not.toBeInTheDocument()
  await expect.element(screen.getByText('启动服务费')).not.toBeInTheDocument()
  await button('确认').click()
  await told('修改成功')
  // The type was never offered on the form, yet the save goes through and the supplier has to hold
  // purchaseReturnChargebackType 1.
  expect(backOffice.company.channels.find({ tenantId: 3, channelName: '华强北批发档口' })).toMatchObject({ purchaseReturnChargebackType: 1 })
})
