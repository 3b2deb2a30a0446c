/*
 * Checks how an administrator creates, edits and deletes operators, and what their rights then let
 * them see and do. Most tests work the screens and afterwards compare the back office's store,
 * since a message alone doesn't prove what was saved. The middle part calls the tree's plain
 * functions on one shared set of nodes, without a screen; the last test mounts the tree alone and
 * calls the operations it exposes. Rights are edited on a screen of their own, so a change there
 * takes two saves: one to return to the operator, one to send it.
 */
import type { Id } from '@/records/reply'
import { expect, test } from 'vitest'
import { h, ref } from 'vue'
import { refuse } from '#back-office/reply'
import NewTmTree from '@/components/new-tm-tree/new-tm-tree.vue'
import { afterTick, countTicked, dependencies, flatten, isLocked, leavesAmong, readTree, tickedParents } from '@/components/new-tm-tree/tree'
import { relaunch, switchTab } from '@/framework'
import { open, userBack } from '@/framework/stack'
import { storage } from '@/platform/storage'
import { launch, launchScreens, screen, shown } from './launch'

/**
 * Makes a new assertion on each call, which retries until the alert has the text. Alerts can
 * therefore follow one another without pauses in the test.
 */
const alert = () => expect.element(screen.getByRole('alert'))
const button = (name: string | RegExp) => screen.getByRole('button', { name, exact: true })
/**
 * Exact, because function names contain one another: 删除 alone would also match 删除机器.
 */
const box = (name: string) => screen.getByRole('checkbox', { name, exact: true })
const save = () => button('保存').click()

test('a new operator signs in with the last six digits and sees no costs', async () => {
  await launch({ as: 'administrator', open: '/pages-store/my/account/index' })
  const name = screen.getByPlaceholder('员工名称')
  const phone = screen.getByPlaceholder('联系方式即登录账号')

  // From here each save reports just the first thing wrong: no name, no phone, a number too short,
  // then a number that the seeded operator already has.
  await button('新增').click()
  await save()
  await alert().toHaveTextContent('请输入员工名称')
  await name.fill('赵磊')
  await save()
  await alert().toHaveTextContent('请输入联系方式')
  await phone.fill('1370013')
  await save()
  await alert().toHaveTextContent('手机号有误')
  await phone.fill('13800138001')
  await save()
  await alert().toHaveTextContent('该手机号已有账号')
  await phone.fill('13700137456')

  await screen.getByText('请选择店铺').click()
  // Ticked in the opposite order to the one shown afterwards, so the names must follow the list of
  // branches and not the taps.
  await box('龙华分店').click()
  await box('华强北总店').click()
  await screen.getByRole('dialog').getByText('保存').click()
  await expect.element(screen.getByText('华强北总店、龙华分店')).toBeVisible()

  // A new operator starts without single rights to assign; moving the switch brings the button. An
  // operator stored with `allAuth` 0 has it from the start.
  await expect.element(button('分配权限')).not.toBeInTheDocument()
  await screen.getByRole('switch').click()
  await button('分配权限').click()
  await expect.element(screen.getByRole('switch', { name: '查看成本价' })).not.toBeChecked()
  await save()
  await save()
  await alert().toHaveTextContent('新增店员成功')
  await expect.element(screen.getByText('13700137456')).toBeVisible()
  expect(storage.get('kcDataStoreUpload')).toBe(true)

  await relaunch('/pages/common/login/index')
  await screen.getByPlaceholder('请输入手机号').fill('13700137456')
  // The last six digits of 13700137456. Nobody typed a password when the account was made, so it
  // has to come from the number.
  await screen.getByPlaceholder('请输入密码').fill('137456')
  await button('登录').click()
  await screen.getByText('同意并登录').click()
  await expect.element(screen.getByText('赵磊')).toBeVisible()
  await switchTab('/pages/library/index/index')
  // The cost is masked while the retail price still has digits, which tells a withheld cost from
  // prices that are hidden altogether.
  await expect.element(screen.getByText(/成本:￥\*\*\*/).first()).toBeVisible()
  await expect.element(screen.getByText(/零售:￥\d/).first()).toBeVisible()
})

test('an operator is changed and deleted, the administrator is neither', async () => {
  const { backOffice } = await launch({ as: 'administrator', open: '/pages-store/my/account/index' })
  const { users, accounts } = backOffice.store
  const dialog = screen.getByRole('dialog')

  // `elements()` takes a snapshot and doesn't retry, so the list has to be there before the
  // buttons are counted. One edit button means the administrator's own row has none.
  await expect.element(screen.getByText('陈志强')).toBeVisible()
  expect(button('编辑').elements()).toHaveLength(1)
  await button('编辑').click()
  await expect.element(screen.getByPlaceholder('联系方式即登录账号')).toBeDisabled()
  await screen.getByText('华强北总店').click()
  // Ticked but then left by going back: the choice has to be dropped, which is why `shopId` is
  // still [1] after saving.
  await box('龙华分店').click()
  await userBack('system')
  await expect.element(dialog).not.toBeInTheDocument()
  await expect.element(screen.getByText('华强北总店')).toBeVisible()
  await screen.getByPlaceholder('员工名称').fill('林芳')
  await save()
  await alert().toHaveTextContent('编辑店员成功')
  await expect.element(screen.getByText('林芳')).toBeVisible()
  expect(users.get(2)).toMatchObject({ userName: '林芳', phonenumber: '13800138001', shopId: [1], viewScope: 2, sellData: 1 })

  // `answer` returns a function that takes the override away again. The first deletion is refused
  // with its reason; after `lost()` the same taps succeed.
  const lost = backOffice.answer('DELETE', '/system/user/2', () => refuse('该店员有未结清的单据'))
  await button('删除').click()
  await dialog.getByText('确认', { exact: true }).click()
  await alert().toHaveTextContent('该店员有未结清的单据')
  lost()
  await button('删除').click()
  await dialog.getByText('确认', { exact: true }).click()
  await alert().toHaveTextContent('删除成功')
  await expect.element(screen.getByText('林芳')).not.toBeInTheDocument()
  // The user and the login are separate records, and both have to go, or a deleted operator could
  // still sign in.
  expect([users.find(2), accounts.find('13800138001')]).toEqual([undefined, undefined])
})

test('who may not see the operators reads why', async () => {
  const { backOffice } = await launch({ as: 'administrator' })
  // The reason sent with the error code must reach the screen instead of an empty list, and a
  // retry must load the list once the answer is normal again.
  const restore = backOffice.answer('GET', '/system/user/getSubUserList', { code: 5002, msg: '只有店长可以查看' })
  await open('/pages-store/my/account/index')
  await shown('只有店长可以查看')
  restore()
  await screen.getByText('点击重试').click()
  await shown('林小芳')
})

test('branches that don\'t come are not none, and take nothing from an operator', async () => {
  // The override has to be in place during the launch, but is lifted later, so its undo function
  // is carried out of `before` in this variable.
  let restore = () => {}
  await launch({
    as: 'administrator',
    open: '/pages-store/my/account/edit',
    query: { mode: 'edit', userId: 2 },
    before: ({ answer }) => restore = answer('GET', '/system/shop/getList', () => refuse('系统繁忙')),
  })
  await screen.getByText('华强北总店').click()
  await expect.element(screen.getByText('加载失败，点击重试')).toBeVisible()
  // With no branches loaded, a save would send an empty choice and take away those the operator
  // has. The button therefore stays away until the retry succeeds.
  await expect.element(screen.getByRole('dialog').getByText('保存')).not.toBeInTheDocument()
  restore()
  await screen.getByText('加载失败，点击重试').click()
  await expect.element(box('华强北总店')).toBeChecked()
  await box('龙华分店').click()
  await screen.getByRole('dialog').getByText('保存').click()
  await expect.element(screen.getByText('华强北总店、龙华分店')).toBeVisible()
})

test('what a clerk sends to get more rights is refused', async () => {
  const { backOffice } = await launch({ as: 'clerk', open: '/pages-store/my/account/edit', query: { mode: 'edit', userId: 2 } })
  // The clerk edits his own record, user 2. The screen lets him move the switch; the refusal comes
  // from the back office, and the stored `allAuth` has to stay 0.
  await screen.getByRole('switch').click()
  await save()
  await alert().toHaveTextContent('暂无权限，请联系管理员')
  expect(backOffice.store.users.get(2).allAuth).toBe(0)
})

test('who has all rights is kept from nothing, whatever the switches were left at', async () => {
  // `allAuth` 1 has to outweigh the single rights set beside it, so every page opened below must
  // show its content.
  await launch({ as: 'clerk', open: '/pages/finance/index/index', before: ({ store }) =>
    void Object.assign(store.users.get(2), { allAuth: 1, isCost: 0, findGoods: 0, sellData: 2, xyView: 0 }) })
  await expect.element(screen.getByText('谁欠我钱（应收）')).toBeVisible()
  await switchTab('/pages/statistic/index/index')
  await expect.element(screen.getByText('今日销售（台）')).toBeVisible()
  await switchTab('/pages/find-goods/home/index')
  await expect.element(screen.getByText('质检报告专区')).toBeVisible()
  await open('/pages-store/xianyu/store/index')
  await expect.element(screen.getByText('销售中')).toBeVisible()
})

test('who may see only his own records changes no others', async () => {
  const { backOffice } = await launch({ as: 'administrator', open: '/pages-store/my/account/edit', query: { mode: 'edit', userId: 2 } })
  const scope = (name: string) => screen.getByText(name).first()
  // Waits until the dialog has gone, because the next choice looks for a dialog too and could
  // otherwise find the one that is closing.
  const choose = async (name: string, choice: string) => {
    await scope(name).click()
    await screen.getByRole('dialog').getByText(choice, { exact: true }).click()
    await expect.element(screen.getByRole('dialog')).not.toBeInTheDocument()
  }

  await button('分配权限').click()
  await choose('可查看的范围', '全部')
  await choose('可修改的范围', '全部')
  // Narrowing what he sees to his own records pulls the other scopes along: `updateScope` had just
  // been set to all and is stored as 2. The scope for deleting then opens no dialog, as there is
  // nothing left to choose.
  await choose('可查看的范围', '仅自己创建的')
  await scope('可删除的范围').click()
  await expect.element(screen.getByRole('dialog')).not.toBeInTheDocument()
  await screen.getByRole('switch', { name: '查看找货' }).click()
  await save()
  await save()
  await alert().toHaveTextContent('编辑店员成功')
  expect(backOffice.store.users.get(2)).toMatchObject({ viewScope: 2, updateScope: 2, delScope: 2, findGoods: 1, isCost: 0, isRetail: 1 })
})

test('the functions of an operator are ticked in a tree', async () => {
  const { backOffice } = await launch({ as: 'administrator', open: '/pages-store/my/account/edit', query: { mode: 'edit', userId: 2 } })
  await button('分配权限').click()
  await screen.getByText('功能权限').click()
  // Only one of the five functions in this group is ticked, so its box is neither on nor off.
  await expect.element(box('Zelvo同售')).toHaveAttribute('aria-checked', 'mixed')
  await expect.element(screen.getByText(/\(1\/5\)/)).toBeVisible()

  // A tap on the row opens a group; one on its box ticks all of it.
  await screen.getByText(/^库存/).click()
  await expect.element(box('查看删除记录')).not.toBeInTheDocument()
  // Locked until 查看库存 is ticked, so this first tap does nothing; the same tap counts after the
  // next one.
  await screen.getByText('修改机器信息').click()
  await expect.element(box('修改机器信息')).not.toBeChecked()
  await screen.getByText('查看库存').click()
  await screen.getByText('修改机器信息').click()
  await expect.element(box('修改机器信息')).toBeChecked()
  // Ticks the whole group, and the count includes groups as well as leaves. When one leaf is
  // unticked below, 6 becomes 4: the leaf goes, and so does its group, which is no longer
  // complete.
  await box('删除机器').click()
  await expect.element(screen.getByText(/\(6\/7\)/)).toBeVisible()
  // 查看删除记录 lies deeper than the one group opened so far, so everything has to be expanded before
  // it can be tapped.
  await screen.getByText('全部展开').click()
  await screen.getByText('查看删除记录').click()
  await screen.getByText('全部收起').click()
  await expect.element(box('查看库存')).not.toBeInTheDocument()

  // What was ticked is still there before it is saved with the operator.
  await save()
  await button('分配权限').click()
  await screen.getByText('功能权限').click()
  await expect.element(screen.getByText(/\(4\/7\)/)).toBeVisible()
  // Back to the operator first, then to the back office. The stored keys still contain the one
  // from before, as saving sends the whole selection.
  await save()
  await save()
  await alert().toHaveTextContent('编辑店员成功')
  expect(backOffice.store.accounts.get('13800138001').functionPurviewKey).toEqual(['store_delete', 'store_delete_batch', 'syncSell_select'])
})

// One reply never settles, the other is a refusal. In both cases the tree has nothing ticked, and
// saving that as a choice would wipe out the stored functions.
test.each([
  ['before the functions came', () => new Promise<never>(() => {})],
  ['after they failed to come', () => refuse('服务器繁忙')],
])('rules saved %s leave those that are stored', async (_, reply) => {
  const { backOffice } = await launch({ as: 'administrator', open: '/pages-store/my/account/edit', query: { mode: 'edit', userId: 2 } })
  const restore = backOffice.answer('GET', '/system/sysFunctionPurview/getFunctionPurviewByUserId/2', reply)
  await button('分配权限').click()
  await screen.getByText('功能权限').click()
  await save()
  await save()
  await alert().toHaveTextContent('编辑店员成功')
  restore()
  expect(backOffice.store.operators.get(2).selectedId).toEqual([61])
  expect(backOffice.store.accounts.get('13800138001').functionPurviewKey).toEqual(['syncSell_select'])
})

const names = { id: 'id', text: 'text', disableParentId: 'disableParentId' }
/**
 * Covers each kind of dependency: 12 needs 11, 131 needs 12 from inside another parent, 2 needs
 * 132 across the roots, and 3 needs 13, which is a parent. Node 4 is a parent without leaves.
 */
const nodes = flatten(readTree([
  { id: 1, children: [
    { id: 11 },
    { id: 12, disableParentId: 11 },
    { id: 13, children: [{ id: 131, disableParentId: 12 }, { id: 132 }] },
  ] },
  { id: 2, disableParentId: 132 },
  { id: 3, disableParentId: 13 },
  { id: 4, children: [] },
], names))
/**
 * Compares strictly, so it needs the id as written in the fixture, a number; the functions tested
 * also accept '12' for 12.
 */
const node = (id: Id) => nodes.find(other => other.id === id)!

// Each row gives the ticked ids, the node tapped, its new state and the ids expected, in order.
// Unticking 11 removes 12, which needs it, but keeps 131, which needs only 12. Ticking 1 appends
// 11, 12 and 131 despite their locks and doesn't repeat 132.
test.each<[what: string, before: Id[], id: Id, checked: boolean, after: Id[], multiple?: boolean]>([
  ['a ticked leaf comes last', [132, 11], 12, true, [132, 11, 12]],
  ['what depends on an unticked leaf goes with it, but nothing further', [11, '12', 131], 11, false, [131]],
  ['a parent brings its leaves, also locked ones', [132, 2], 1, true, [132, 2, 11, 12, 131]],
  ['what depends on the leaves of an unticked parent stays', [11, '131', 132, 2], 13, false, [11, 2]],
  ['a single choice takes the place of the last', [11], 2, true, [2], false],
  ['a single choice is taken back', [131, 132], 13, false, [], false],
])('%s', (_, before, id, checked, after, multiple = true) => {
  expect(afterTick(before, node(id), checked, { multiple, associativeNodeObj: dependencies(nodes) })).toEqual(after)
})

// Leaves given directly come first, followed by those a given parent brings: '13' and 2 become 2,
// 131, 132. Node 4 is ticked in every row, having no leaf that could be unticked.
test.each<[given: Id[], selected: Id[], ticked: Id[], count: number]>([
  [[], [], [4], 0],
  [['13', 2], [2, 131, 132], [13, 4], 3],
  [[12, 1], [12, 11, 131, 132], [1, 13, 4], 5],
])('of %j given, the leaves %j and the parents %j are ticked', (given, selected, ticked, count) => {
  expect(leavesAmong(nodes, given)).toEqual(selected)
  expect(tickedParents(nodes, selected)).toEqual(ticked)
  // Parents below the node count, the node itself doesn't: in the last row 11, 12, 131, 132 and 13
  // make 5.
  expect(countTicked(node(1), [...selected, ...ticked])).toBe(count)
})

test('a box is locked until its leaf is selected; a parent opens none', () => {
  const locked = (selected: Id[]) => nodes.filter(node => isLocked(node, selected)).map(({ id }) => id)
  expect(locked([])).toEqual([12, 131, 2, 3])
  // '11' opens 12 although it is a string, and 132 opens 2. 131 stays locked because 12 isn't
  // selected, and 3 stays locked even with both leaves of 13 selected.
  expect(locked(['11', 131, 132])).toEqual([131, 3])
})

test('a screen moves the tree by its operations', async () => {
  const list = ref([
    { id: 1, text: '库存', children: [{ id: 11, text: '查看' }, { id: 12, text: '删除', children: [{ id: 121, text: '批量' }] }] },
    { id: 2, text: '销售' },
  ])
  const selectedId = ref<Id[]>([12])
  const expandedId = ref<Id[]>([])
  const tree = ref<InstanceType<typeof NewTmTree>>()
  // The props are read inside the render function, so a later change of a ref reaches the tree,
  // and what the tree emits is written back to the same refs.
  await launchScreens({ '/pages/common/login/index': () => h(NewTmTree, {
    'ref': tree,
    'data': list.value,
    'selectedId': selectedId.value,
    'onUpdate:selectedId': ids => selectedId.value = ids,
    'expandedId': expandedId.value,
    'onUpdate:expandedId': ids => expandedId.value = ids,
  }) })
  const { checkAll, checkNode, getCheckedNodes, getNodePath, showNode, expandNode } = tree.value!
  // 12 is a parent, so the tree has already exchanged it for its leaf 121 on mounting.
  expect(selectedId.value).toEqual([121])

  // The results say whether something could be done: 9 doesn't exist and 2 has nothing to expand.
  // `checkNode` takes a string id and 1 for true.
  expect([checkNode('11', 1), checkNode(9, true), expandNode(2, true)]).toEqual([true, false, false])
  // With 11 ticked, both parents are complete and follow the leaves; asking for 'children' leaves
  // them out again.
  expect(selectedId.value).toEqual([121, 11, 1, 12])
  expect(getCheckedNodes('children')).toEqual([121, 11])
  expect(getNodePath(121)).toEqual([1, 12, 121])
  showNode(121)
  await expect.element(screen.getByText('批量')).toBeVisible()
  // Replaces what `showNode` had opened: 12 is no longer expanded, so its child disappears.
  expandedId.value = [1]
  await expect.element(screen.getByText('批量')).not.toBeInTheDocument()

  // Removes 12 together with 121. The count on the screen is awaited first, because `selectedId`
  // is read without retrying; it must then have lost the ids that no longer exist.
  list.value[0].children!.pop()
  await expect.element(screen.getByText(/\(1\/1\)/)).toBeVisible()
  expect(selectedId.value).toEqual([11])
  checkAll(0)
  expect(selectedId.value).toEqual([])
})
