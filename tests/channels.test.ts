/*
 * Covers a store's purchase and sales channels, from searching and editing them to picking one for
 * another screen and filling in the usual one before a save, and then the store's branches. Tests
 * act on the screen, wait for the alert and read the back office's rows afterwards.
 * backOffice.answer replaces the reply to one path and returns a function that brings the usual
 * reply back, which is how a failure and the recovery from it fit into one test. Two tests leave
 * the ordinary app aside: one mounts its own opener next to the real books, the other calls
 * fillDefaultChannel directly.
 */
import type { StoreChannel } from '@/records/channels'
import { expect, test } from 'vitest'
import { userEvent } from 'vitest/browser'
import { defineComponent, h } from 'vue'
import { refuse } from '#back-office/reply'
import { useChannelChoice } from '@/features/channels/channel-choice'
import { fillDefaultChannel } from '@/features/channels/default-channel'
import { topScreen, userBack } from '@/framework/stack'
import PurchaseBook from '@/pages-store/my/enter-channels/index.vue'
import SalesBook from '@/pages-store/my/out-channels/index.vue'
import { storage } from '@/platform/storage'
import { launch, launchScreens, screen } from './launch'

/**
 * expect.element keeps trying until the text fits, so a message still showing from the step before
 * does not fail the next check.
 */
const alert = () => expect.element(screen.getByRole('alert'))
const button = (name: string) => screen.getByRole('button', { name, exact: true })
const save = () => button('保存').click()

test('customers are searched by name or number, with or without members', async () => {
  await launch({ as: 'administrator', open: '/pages-store/my/out-channels/index' })
  await expect.element(screen.getByText('张伟')).toBeVisible()

  await screen.getByRole('switch').click()
  await expect.element(screen.getByText('张伟')).not.toBeInTheDocument()
  await expect.element(screen.getByText('李记手机维修')).toBeVisible()

  // With members left out, 1234 finds nobody. Turning the switch back brings up a member without
  // another tap on 搜索, so the switch has to search again with the text that is already typed.
  await screen.getByPlaceholder('请输入名称或手机号(后4位)').fill('1234')
  await button('搜索').click()
  await expect.element(screen.getByText('暂无数据')).toBeVisible()
  await screen.getByRole('switch').click()
  await expect.element(screen.getByText('王小明')).toBeVisible()
})

test('a supplier is added, changed and deleted', async () => {
  const { backOffice } = await launch({ as: 'administrator', open: '/pages-store/my/enter-channels/index' })
  const { channels } = backOffice.store
  const before = channels.rows.length
  const name = screen.getByPlaceholder('请输入供应商名称')
  const phone = screen.getByPlaceholder('请输入联系方式')

  await button('编辑').first().click()
  await expect.element(name).toHaveValue('华强北批发档口')
  // The row is fetched while it still bears its old name, and the same object shows the new name
  // after the save. channelSort is copied out beforehand, since comparing the row with itself
  // would prove nothing.
  const edited = channels.get({ channelName: '华强北批发档口' })
  const { channelSort } = edited
  await name.fill('华强北三楼')
  await save()
  await alert().toHaveTextContent('编辑成功')
  await expect.element(screen.getByText('华强北三楼')).toBeVisible()
  expect(edited).toMatchObject({ channelName: '华强北三楼', channelSort })

  // The next one begins empty, whatever was edited before.
  await button('新增').click()
  // Name and phone are both wrong here. The name is checked first, so 12345 is complained about
  // only once a name is there.
  await phone.fill('12345')
  await save()
  await alert().toHaveTextContent('请输入供应商名称')
  await name.fill(' 赛格 ')
  await save()
  await alert().toHaveTextContent('请输入正确手机号')
  await phone.fill('13500001111')

  // The back office refuses although the form is in order. The drawer must stay open with its
  // input, so that the same save can be repeated after lost() has restored the usual reply.
  const lost = backOffice.answer('POST', '/erp/channel/insertOrUpdate', () => refuse('渠道已满'))
  await save()
  await alert().toHaveTextContent('渠道已满')
  await expect.element(name).toHaveValue(' 赛格 ')
  lost()

  // The element itself is kept, not the locator, because a locator would look for the button again
  // when the drawer is already leaving.
  const closing = button('保存').element() as HTMLElement
  // 1200 ends up as 999 in the saved row. Enter in this field must not submit the form, which the
  // unchanged row count shows.
  await screen.getByRole('spinbutton').fill('1200')
  await userEvent.keyboard('{Enter}')
  expect(channels.rows).toHaveLength(before)
  await save()
  await alert().toHaveTextContent('新增成功')
  // A second tap meets a drawer that is on its way out.
  closing.click()
  expect(channels.rows).toHaveLength(before + 1)
  expect(channels.rows.at(-1)).toMatchObject({ channelType: 0, channelName: ' 赛格 ', phone: '13500001111', channelSort: 999 })

  // The new supplier stands first in the list, so first() reaches it. The count at the end also
  // covers the cancelled attempt: had 取消 deleted something, the second deletion would leave one
  // row fewer than before.
  await button('删除').first().click()
  await expect.element(screen.getByText('确认删除该进货渠道？')).toBeVisible()
  await button('取消').click()
  await button('删除').first().click()
  await button('确认删除').click()
  await alert().toHaveTextContent('删除成功')
  await expect.element(screen.getByText('赛格')).not.toBeInTheDocument()
  expect(channels.rows).toHaveLength(before)
})

const channel = { id: 8, channelType: 1, channelName: '张伟', phone: '13911112222', channelSort: 30, vipFlag: 1, isSystem: 0 } satisfies StoreChannel

// A purchase chooser receives only id and name, a sales chooser the whole row. Each callback
// writes under its own key, so comparing all of chosen also proves that the other chooser heard
// nothing.
test.each([
  { book: 'purchase', title: '选择进货渠道', answer: { id: 8, channelName: '张伟' } },
  { book: 'sales', title: '选择销售渠道', answer: channel },
] as const)('of two choosers on a screen, the one that opened the $book book hears what was picked', async ({ book, title, answer }) => {
  const chosen: Record<string, unknown> = {}
  // Takes the place of the login screen, where the test begins, and holds both choosers at once,
  // so that a reply meant for one could reach the other.
  const Opener = defineComponent(() => {
    const ways = {
      purchase: useChannelChoice('purchase', picked => chosen.purchase = picked),
      sales: useChannelChoice('sales', picked => chosen.sales = picked),
    }
    // The name passed in differs from the one listed under id 8, so 已选：张记 can only come from the
    // opener.
    return () => h('button', { onClick: () => ways[book]({ id: 8, channelName: '张记' }) }, '选择渠道')
  })
  const { backOffice } = await launchScreens({
    '/pages/common/login/index': Opener,
    '/pages-store/my/enter-channels/index': PurchaseBook,
    '/pages-store/my/out-channels/index': SalesBook,
  })
  // Both books read their rows from this path, so one reply serves either case.
  backOffice.answer('GET', '/erp/channel/getListBySort', { code: 200, rows: [{ ...channel, id: 7, channelName: '散客' }, channel], total: 2 })

  await screen.getByText('选择渠道').click()
  await expect.element(screen.getByText(title)).toBeVisible()
  await expect.element(screen.getByText('已选：张记')).toBeVisible()
  await button('编辑').first().click()
  await screen.getByRole('dialog').getByText('删除').click()
  await button('取消').click()
  expect(chosen).toEqual({})
  // Editing and a cancelled deletion are not a choice, so chosen is still empty. This step back
  // closes the dialog but leaves the book open for the pick that follows.
  await userBack('system')
  await screen.getByText('张伟').click()
  await expect.element(screen.getByText('选择渠道')).toBeVisible()
  expect(chosen).toEqual({ [book]: answer })
})

test.each([
  ['purchase', { channelId: '', channelName: '' }, { channelId: 1, channelName: '个人回收' }],
  ['sale', { sellChannelId: '', sellChannelIdStr: '' }, { sellChannelId: 7, sellChannelIdStr: '门店散客' }],
])('before a %s is saved, a usual channel that could not be had is asked for again', async (_, terms, filled) => {
  // fillDefaultChannel writes into the object it is given, under the names a purchase or a sale
  // uses. A refusal must neither throw nor fill anything, and must not be remembered: the second
  // call asks again and fills both fields.
  const { backOffice } = await launch({ as: 'administrator' })
  const reconnect = backOffice.answer('GET', '/erp/channel/getListFirst', () => refuse('查询失败'))
  await fillDefaultChannel(terms)
  expect(Object.values(terms)).toEqual(['', ''])
  reconnect()
  await fillDefaultChannel(terms)
  expect(terms).toEqual(filled)
})

test('a scanned machine is sold to the first customer where none is the usual one', async () => {
  const { backOffice } = await launch({ as: 'administrator', open: '/pages-store/start/scan-code-result/index', query: { imei: '356789104512345' } })
  // The reply is a success without a usual channel, so the sale falls back to the first customer,
  // number 7.
  backOffice.answer('GET', '/erp/channel/getListFirst', { code: 200, data: null })
  await button('出库').click()
  await screen.getByLabelText('销售金额').fill('2600')
  await button('确认出库').click()
  await expect.poll(() => topScreen()!.route).toBe('/pages-store/statistic/outlib-list/index')
  expect(backOffice.store.sales.rows.at(-1)).toMatchObject({ machineId: 1, sellChannelId: 7, sellChannelName: '门店散客' })
})

test('the administrator keeps the branches', async () => {
  const { backOffice } = await launch({ as: 'administrator', open: '/pages-store/my/store/index' })
  const shops = backOffice.store.shops.of(1)
  // Reads both marks at the moment of the call. A deletion and a saved edit must each leave them
  // true.
  const flags = () => ['kcDataStoreUpload', 'tjDataStoreUpload'].map(flag => storage.get(flag))
  const name = screen.getByPlaceholder('请输入分店名')

  await button('删除').last().click()
  await button('确认').click()
  await alert().toHaveTextContent('删除成功')
  await expect.element(screen.getByText('宝安分店')).not.toBeInTheDocument()
  expect(flags()).toEqual([true, true])
  // Cleared by hand so that the next checks can tell the cases apart: cancelling leaves both
  // undefined, saving sets them again.
  storage.remove('kcDataStoreUpload')
  storage.remove('tjDataStoreUpload')

  await button('编辑').last().click()
  await name.fill('不要了')
  await button('取消').click()
  await expect.element(screen.getByText('龙华分店')).toBeVisible()
  expect(flags()).toEqual([undefined, undefined])

  await button('编辑').last().click()
  await name.fill('龙华旗舰店')
  await save()
  await alert().toHaveTextContent('编辑分店成功')
  expect(flags()).toEqual([true, true])
  await expect.element(screen.getByText('龙华旗舰店')).toBeVisible()

  await button('新增').click()
  await save()
  await alert().toHaveTextContent('请输入分店名称')
  // Enter must take the focus off the field without saving. The list of names at the end would
  // show 福田分店 twice if both Enter and the tap had added it.
  await userEvent.type(name, '福田分店{Enter}')
  await expect.element(name).not.toHaveFocus()
  await save()
  await alert().toHaveTextContent('新增分店成功')
  await expect.element(screen.getByText('什么是分店管理？')).toBeVisible()
  await expect.element(screen.getByText('福田分店')).toBeVisible()
  expect(shops.rows.map(({ shopName }) => shopName)).toEqual(['华强北总店', '龙华旗舰店', '福田分店'])
})

test('a clerk cannot open a branch', async () => {
  // The edit screen is opened by its route, past any button that might be hidden from a clerk, so
  // the screen itself has to refuse.
  await launch({ as: 'clerk', open: '/pages-store/my/store/edit', query: { mode: 'add' } })
  await expect.element(screen.getByText('暂无权限,请联系管理员创建')).toBeVisible()
  await expect.element(button('保存')).not.toBeInTheDocument()
})
