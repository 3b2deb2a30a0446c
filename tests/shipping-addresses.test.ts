/*
 * Tests the two address books of a company, receivers and senders. The first test follows one
 * address from pasted text through its refusals to a saved default, and then links it to a
 * customer. The second works on senders with a search in place. Both compare the screen with the
 * back office's tables at the end of the important steps.
 */
import { expect, test } from 'vitest'
import { userEvent } from 'vitest/browser'
import { launch, screen, shown, told } from './launch'

test('a pasted address is read as it is typed, and becomes the usual receiver', async () => {
  const { backOffice } = await launch({ as: 'company', open: '/pages-company/pvk/address-receive', query: { type: 0 } })
  const { channelAddresses } = backOffice.company
  await screen.getByRole('button', { name: '新增地址' }).click()
  const box = screen.getByPlaceholder(/粘贴信息/)
  await box.fill('刘倩 13728801156 广东省东莞市长安镇振安东路1号')
  // This city has no districts, so its own name stands in the district's place, too; it is saved
  // as `townName` below.
  await shown('广东省东莞市东莞市')
  await expect.element(screen.getByPlaceholder('姓名', { exact: true })).toHaveValue('刘倩')

  // A text without a region takes the earlier one away, its codes, too.
  await box.fill('刘倩 13728801156 振安东路1号')
  await screen.getByText('保存地址').click()
  await told('地区不能为空')
  // The region is back, but the phone number has ten digits, one too few for a mobile phone.
  await box.fill('刘倩 1372880115 广东省东莞市振安东路1号')
  await screen.getByPlaceholder('联系方式').fill('1372880115')
  await screen.getByText('保存地址').click()
  await told('联系方式格式错误')
  // A landline with its area code is accepted.
  await screen.getByPlaceholder('联系方式').fill('0769-85331122')
  await screen.getByPlaceholder('姓名', { exact: true }).fill('刘倩')
  // An emptied box takes nothing with it, and a second line saves nothing.
  await box.fill('')
  await screen.getByPlaceholder('详细地址').click()
  // Goes to the end of the address and adds a line break. Enter has to stay within the field and
  // not submit the form.
  await userEvent.keyboard('{Control>}{End}{/Control}{Enter}2楼')
  await screen.getByText('设为默认地址').click()
  await screen.getByText('保存地址').click()
  await told('添加成功')
  await shown('刘倩')
  // Exactly one default is expected, so the earlier one has lost its mark. The codes belong to the
  // region read from the text, and the second line is kept.
  expect(channelAddresses.filter({ tenantDefaultFlag: 1, tenantId: 1 })).toMatchObject([{ contactName: '刘倩', detailedAddress: expect.stringMatching(/^振安东路1号.*\n2楼$/), cityCode: '441900', townCode: '441999', townName: '东莞市' }])

  // Nobody would buy what is sent there.
  await screen.getByText('刘倩').click()
  await told('当前地址没有关联客户，无法出库')
  await screen.getByRole('button', { name: '编辑' }).first().click()
  await screen.getByText('请选择地址关联的客户(非必填)').click()
  await screen.getByText('李记手机维修').click()
  await shown('李记手机维修')
  await screen.getByText('保存地址').click()
  await told('修改成功')
  await shown('新增地址')
  // Editing just the customer must leave the default mark and the region's codes alone.
  expect(channelAddresses.find({ contactName: '刘倩' })).toMatchObject({ tenantDefaultFlag: 1, townCode: '441999', channelId: backOffice.company.channels.find({ channelName: '李记手机维修', tenantId: 1 })!.channelId })
})

test('senders are found, made the default and deleted; a refused default keeps the mark where it was', async () => {
  const { backOffice } = await launch({ as: 'company', open: '/pages-company/pvk/address-send' })
  const { userAddresses } = backOffice.company
  await shown('王仓管')
  // The search stays in place until the end, so the buttons below belong to the one sender it
  // leaves.
  await screen.getByPlaceholder('请输入姓名/电话/地址').fill('大浪')
  await expect.element(screen.getByText('王仓管')).not.toBeInTheDocument()

  // Refuses the default for address 101 until `answerAsUsual` is called. The button must then
  // still offer to set it.
  const answerAsUsual = backOffice.answer('GET', '/erp/erpUserAddress/updateDefault/101', { code: 500, msg: '系统繁忙' })
  await screen.getByText('设为默认地址').click()
  await told('系统繁忙')
  await expect.element(screen.getByText('设为默认地址')).toBeEnabled()
  answerAsUsual()
  await screen.getByText('设为默认地址').click()
  await told('设置默认成功')
  // One default per company: the mark has moved, not multiplied.
  expect(userAddresses.filter({ defaultFlag: 1, tenantId: 1 })).toMatchObject([{ userName: '林小芳' }])

  await screen.getByText('删除').click()
  await screen.getByRole('button', { name: '确认' }).click()
  await told('删除成功')
  // The list is empty because the search hides the other sender, who hasn't been deleted.
  await shown('没有地址')
})
