/*
 * Tests what happens to a form when saving goes wrong or the user leaves too early. Most tests
 * launch the app on a screen, replace one answer of the back office and then act as the user
 * would. `loseReply` plays the hard case, where the record is stored but the app can't know it.
 * The functions returned by `backOffice.answer` bring the usual answer back.
 */
import type { Answer } from '#back-office/index'
import type { RepairOrder } from '@/records/repair'
import { expect, test } from 'vitest'
import { open, topScreen, userBack } from '@/framework/stack'
import { standIn } from '@/platform/stand-in'
import { fieldOf, launch, screen, shown } from './launch'

const tapped = (name: string) => screen.getByRole('button', { name, exact: true }).click()

/** Done, but nobody hears of it. */
const loseReply: Answer = async (usual) => {
  // Has to come first: the back office stores the record before the error, which makes a blind
  // second attempt a duplicate.
  await usual()
  throw new Error('Connection lost')
}

test('a save without an answer may have been done: the user learns where to look, and nothing is saved twice unasked', async () => {
  const { backOffice } = await launch({ as: 'administrator', open: '/pages-store/my/enter-channels/index' })
  const found = backOffice.answer('POST', '/erp/channel/insertOrUpdate', loseReply)
  // Counts in the back office's data and not on the screen, so a duplicate would show even if the
  // list hid it.
  const stored = () => backOffice.store.channels.rows.filter(({ channelName }) => channelName.startsWith('老王')).length

  await tapped('新增')
  const name = screen.getByPlaceholder('请输入供应商名称')
  await name.fill('老王手机行')
  await tapped('保存')
  await shown('可能已经保存成功，请先到“进货渠道”查看，以免重复。')
  await tapped('知道了')
  // The list behind the form has been loaded anew.
  await expect.element(screen.getByText('老王手机行')).toBeInTheDocument()

  // The same form again, while replies still get lost. Now the app has to ask before it sends.
  await tapped('保存')
  await shown(/请确认这次不是重复提交/)
  await tapped('取消')
  // The one record comes from the save without a reply; the cancelled attempt added none.
  expect(stored()).toBe(1)
  await expect.element(name).toHaveValue('老王手机行')

  // From here on replies arrive. The form still asks, even with another name, because the first
  // outcome was never confirmed to it.
  found()
  await name.fill('老王分店')
  await tapped('保存')
  await tapped('继续提交')
  await shown('新增成功')
  // One from the lost reply and one from the confirmed save.
  expect(stored()).toBe(2)
})

test('another category is no repetition of the one whose answer got lost', async () => {
  const { backOffice } = await launch({ as: 'administrator', open: '/pages-store/fittings/category/index' })
  const found = backOffice.answer('POST', '/erp/accessory/insertAccessoryOneCategory', loseReply)
  const add = async (name: string) => {
    await screen.getByPlaceholder('必填').fill(name)
    await tapped('保存')
  }
  await tapped('新增')
  await add('贴膜')
  await tapped('知道了')
  // The usual answer returns before the second attempt, so the question that follows stems from
  // the remembered loss and not from a new one.
  found()
  await add('贴膜')
  await shown(/请确认这次不是重复提交/)
  await tapped('取消')
  // No confirmation is tapped here: a different name has to be saved straight away.
  await add('手机壳套')
  await shown('新增成功')
})

test('while something is saved, a way back waits: what is refused is still there', async () => {
  const { backOffice } = await launch({ as: 'administrator', open: '/pages-store/my/store/edit', query: { mode: 'add' } })
  const route = topScreen()!.route
  // Holds the answer back until `resolve`, so the test can press the back button while the save is
  // certainly still running.
  const saving = Promise.withResolvers<void>()
  backOffice.answer('POST', '/system/shop/insertOrUpdate', async () => {
    await saving.promise
    return { code: 500, msg: '保存失败' }
  })
  const name = screen.getByPlaceholder(/店名|门店名称/)
  await name.fill('东门店')
  await tapped('保存')
  await screen.getByRole('button', { name: '返回' }).click()
  // The tap on the way back had no effect, since the save was pending.
  expect(topScreen()!.route).toBe(route)
  saving.resolve()
  await shown('保存失败')
  await expect.element(name).toHaveValue('东门店')
  // With the save over, the same step leaves the screen.
  await userBack('arrow')
  expect(topScreen()!.route).not.toBe(route)
})

test('what the phone has no network to send is not sent', async () => {
  const { backOffice } = await launch({ as: 'administrator', open: '/pages-store/my/enter-channels/index' })
  // Checked before sending: the form reports it and no POST reaches the back office. Once
  // `network` is back, the same form saves without being filled in again.
  standIn.network = 'none'
  await tapped('新增')
  await screen.getByPlaceholder('请输入供应商名称').fill('老王手机行')
  await tapped('保存')
  await shown('请检查网络连接')
  expect(backOffice.requests.filter(({ method }) => method === 'POST')).toEqual([])
  standIn.network = 'wifi'
  await tapped('保存')
  await shown('新增成功')
})

test('who is sent to look whether a name was saved finds the new one', async () => {
  const { backOffice } = await launch({ as: 'administrator', open: '/pages-store/my/setting/index' })
  // The name is changed in the back office although the app hears of no success, so the settings
  // have to load it anew to show it.
  backOffice.answer('PUT', '/system/user/profile', loseReply)
  await screen.getByText('姓名').click()
  await screen.getByPlaceholder('请输入要修改的新名称').fill('陈老板')
  await tapped('确认修改')
  await shown('没有收到回复，请查看结果后再试')
  await userBack('arrow')
  await shown('陈老板')
})

/**
 * Just the fields this test needs; the cast keeps the compiler from asking for the rest of a
 * `RepairOrder`.
 */
const quoted = { productName: 'iPhone 13', orderFaultVOList: [{ itemId: 1, itemName: '外屏碎裂', actualPrice: 260, disclaimers: null }] } as RepairOrder

// Each row holds a form, its query and the label of a field. The label shows that the form has
// loaded and names the field that is changed.
test.each([
  ['/pages-store/repair/billing/failure-quote', { type: 'editing', formData: quoted }, '免责说明'],
  ['/pages-store/repair/billing/detail-change', { id: 25 }, '密码'],
  ['/pages-store/statistic/accessory-detail/change', { id: 2 }, '出库备注'],
  ['/pages-store/fittings/add/index', { id: 20 }, '配件名称'],
  ['/pages-store/my/account/edit', { mode: 'edit', userId: 2 }, '员工名称'],
] as const)('a way back from %s asks once something was changed, and only then', async (route, query, label) => {
  await launch({ as: 'administrator', open: '/pages-store/my/setting/index' })
  const edit = () => open(route, query)
  await edit()
  await shown(label)
  await userBack('arrow')
  // Nothing was changed, so the way back needs no answer.
  expect(topScreen()!.route).not.toBe(route)

  await edit()
  await shown(label)
  await fieldOf(label).fill('改过')
  // Not awaited, because the test itself has to answer the question that comes up.
  userBack('arrow')
  await shown(/不会保留/)
  await tapped('离开')
  // Polled, as the screen closes some time after the tap.
  await expect.poll(() => topScreen()!.route).not.toBe(route)
})
