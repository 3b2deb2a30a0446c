import { expect, test } from 'vitest'
import { userEvent } from 'vitest/browser'
import { cardLinesOf } from '@/features/members/card-lines'
import { open, topScreen, userBack } from '@/framework/stack'
import { phonePattern } from '@/utils/common/patterns'
import { colleague, fieldOf, launch, screen, shown, told } from './launch'

const tap = (name: string) => screen.getByText(name, { exact: true }).last().click()
const button = (name: string) => screen.getByRole('button', { name, exact: true })
const usesOf = (card: string) => screen.getByRole('region', { name: card, exact: true }).getByRole('spinbutton')
const tick = (card: string) => screen.getByRole('checkbox', { name: new RegExp(`^${card}`) }).click()
/** As a phone's keyboard and a hand scanner do. */
async function type(label: string, text: string) {
  await fieldOf(label).click()
  await userEvent.keyboard(`${text}{Enter}`)
}
const arrivesAt = (route: string) => expect.poll(() => topScreen()!.route, { timeout: 4000 }).toBe(route)

const editor = '/pages-store/member/ck-manage/editing'
const sale = '/pages-store/member/ck-manage/buy-ck'
const writeOff = '/pages-store/member/ck-manage/write-off-ck'
const topUp = '/pages-store/member/vip-manage/recharge/index'
const detail = '/pages-store/member/vip-manage/detail'

test('a new member buys a new card, uses some of it and pays for more; the books tell the same', async () => {
  const { backOffice } = await launch({ as: 'administrator' })
  await tap('次卡')
  await tap('添加次卡')
  await shown('领卡后到期')
  await type('次卡名称', '焕新 10次卡')
  await type('次卡价格', '120')
  await type('可用次数', '10.5')
  await tap('保存')
  await shown('焕新10次卡')
  userBack('arrow')

  await tap('会员')
  await tap('添加会员')
  await shown('来源')
  await tap('选择')
  await tick('焕新10次卡')
  await tap('确认')
  await shown('总计：¥ 120.00')
  await type('客户姓名', '林小美')
  await type('手机号', '13500001111')
  await button('确认').first().click()
  await told('会员添加成功，即将返回')

  await screen.getByRole('article').filter({ hasText: '林小美' }).getByText('次卡核销').click()
  await usesOf('焕新10次卡').fill('3')
  await shown(/使用后剩余\s7\s次/)
  await tap('确认结算')
  await shown(/本次使用\s3\s次，剩余\s7\s次/)
  await tap('返回列表')

  await tap('林小美')
  await shown('基本信息')
  await tap('会员充值')
  await shown('收款金额')
  await usesOf('焕新10次卡').fill('5')
  await fieldOf('收款金额').fill('60.5')
  // A look at the cards undoes nothing: the money would be booked without the uses.
  await screen.getByRole('button', { name: /次卡：/ }).click()
  await shown('有效期：永久')
  userBack('arrow')
  await expect.element(usesOf('焕新10次卡')).toHaveValue('5')
  await tap('确认充值')
  await shown(/本次充值\s5\s次，剩余\s12\s次/)
  await tap('返回列表')
  await shown(/剩余12次/)

  await tap('充值记录')
  await shown('￥ 120.00')
  await tap('￥ 60.50')
  await shown(/本次充值\s5\s次，剩余\s12\s次/)
  await expect.element(screen.getByText('陈志强')).toBeVisible()
  userBack('arrow')
  await tap('消费记录')
  await screen.getByRole('article').getByText('次卡核销').click()
  await shown(/本次使用\s3\s次，剩余\s7\s次/)

  // Sales know them as a customer.
  const { rows } = await colleague(backOffice, 'clerk')('/erp/channel/getListBySort?channelType=1&keywords=林小美')
  expect(rows).toMatchObject([{ phone: '13500001111', vipFlag: 1 }])
})

test('a card that can\'t be is told field by field, and what is out of range is mended', async () => {
  const { backOffice } = await launch({ as: 'administrator', open: editor })
  const days = screen.getByPlaceholder('请输入', { exact: true })
  const steps: [message: string, mended: () => unknown][] = [
    ['请输入次卡名称', () => fieldOf('次卡名称').fill('贴膜')],
    ['请输入次卡价格', () => fieldOf('次卡价格').fill('-5')],
    ['次卡价格最小为0', () => expect.element(fieldOf('次卡价格')).toHaveValue('')],
    ['请输入次卡价格', () => fieldOf('次卡价格').fill('0')],
    ['请输入可用次数', () => fieldOf('可用次数').fill('0')],
    ['可用次数最小1次', () => expect.element(fieldOf('可用次数')).toHaveValue('1')],
  ]
  for (const [message, mended] of steps) {
    await tap('保存')
    await told(message)
    await mended()
  }
  await days.click()
  await tap('保存')
  await told('请输入到期天数')
  await days.fill('0')
  await tap('保存')
  await told('到期天数最小1天')
  await expect.element(days).toHaveValue('1')
  await tap('保存')
  await told('添加成功')
  expect(backOffice.store.punchCards.rows.at(-1)).toMatchObject({ cardName: '贴膜', cardPrice: 0, numberOfUsers: 1, permanentFlag: 0, expireDay: 1 })
})

test('a card is changed, searched and deleted', async () => {
  const { backOffice } = await launch({ as: 'administrator', open: '/pages-store/member/ck-manage/index' })
  const search = screen.getByRole('searchbox')
  await search.fill('新客')
  await userEvent.keyboard('{Enter}')
  await shown('共 1 张次卡')
  await tap('编辑')
  await tap('永久')
  await tap('保存')
  await told('编辑成功')
  await shown('有效期：永久')
  // The price of 0 went through untouched, and so did the days.
  expect(backOffice.store.punchCards.get({ cardName: '新客电池检测卡' })).toMatchObject({ cardPrice: 0, permanentFlag: 1, expireDay: 90 })

  await tap('删除')
  await expect.element(screen.getByRole('dialog')).toMatchTextContent('确认删除“新客电池检测卡”次卡吗？')
  await tap('确认删除')
  await told('删除成功')
  await shown('老板，未搜索到次卡~')
  await search.fill('')
  await shown('共 10 张次卡')
})

test('on a sale, ticks count once they are confirmed; the price follows the cards, not their uses', async () => {
  const { backOffice } = await launch({ as: 'clerk', open: sale, query: { vipId: 8 } })
  const amount = fieldOf.bind(undefined, '收款金额')
  await expect.element(button('确认购买')).toBeDisabled()
  await tap('选择')
  await tick('手机清洁5次卡')
  await tick('旧机消毒8次卡')
  await expect.element(screen.getByText('选择次卡（必选）')).toBeInTheDocument()
  await tap('确认')
  await shown('总计：¥ 129.90')

  await usesOf('旧机消毒8次卡').fill('1000')
  await usesOf('手机清洁5次卡').fill('0')
  await amount().fill('70')
  await button('移除').last().click()
  await expect.element(amount()).toHaveValue('50')

  // A search takes all ticks off, and a choice of nothing changes nothing.
  await tap('选择')
  await screen.getByRole('searchbox').fill('贴膜')
  await tap('搜索')
  await expect.element(screen.getByRole('checkbox', { name: /^手机清洁/ })).not.toBeInTheDocument()
  await tap('确认')
  await shown('总计：¥ 50.00')
  await amount().fill('-1')
  await tap('确认购买')
  await told('收款金额最小为0')
  await expect.element(amount()).toHaveValue('')
  await tap('确认购买')
  await shown('已成功为客户添加次卡')
  expect(backOffice.requests.findLast(({ path }) => path === '/erp/vip/insertCard')!.body).toEqual({
    channelId: '8',
    tenantId: '',
    rechargeBy: 2,
    rechargeMoney: null,
    remark: '',
    frequencyCardList: [{ cardId: '2', numberOfUsers: 0 }],
  })
  await tap('次卡核销')
  await arrivesAt(writeOff)
})

test('for a new member, ticks count at once and outlive a search, and so do uses that were set', async () => {
  const { backOffice } = await launch({ as: 'administrator', open: '/pages-store/member/vip-manage/add-vip' })
  await tap('储值充值')
  await told('开发中')
  await button('确认').first().click()
  await told('客户姓名不能为空')
  await fieldOf('客户姓名').fill('小周')
  await tap('女')
  await fieldOf('手机号').fill('1350000111')
  await button('确认').first().click()
  await told('手机号格式有误')
  await fieldOf('手机号').fill('0755-83261190-12')
  await button('确认').first().click()
  await told('请添加次卡')

  await tap('选择')
  await tick('新客电池检测卡')
  userBack('system')
  await expect.element(fieldOf('收款金额')).toHaveValue('')
  await usesOf('新客电池检测卡').fill('7')
  await tap('选择')
  await screen.getByRole('searchbox').fill('清洁')
  await tap('搜索')
  await tick('键盘清洁4次卡')
  userBack('system')
  await shown('总计：¥ 88.00')
  await expect.element(usesOf('新客电池检测卡')).toHaveValue('7')
  await button('移除').last().click()
  await button('确认').first().click()
  await told('会员添加成功，即将返回')
  const { channels, memberCards } = backOffice.store
  const { id } = channels.get({ channelName: '小周', vipFlag: 1 })
  expect(memberCards.filter({ channelId: id })).toMatchObject([{ cardName: '新客电池检测卡', numberOfUsers: 7 }])
})

test.each([
  [sale, '确认购买', '/erp/vip/insertCard', 'rechargeBy'],
  [topUp, '确认充值', '/erp/vip/insertVipCardRecharge', 'operator'],
] as const)('in %s, whoever is quicker than the list of the staff is booked as its receiver', async (route, pay, path, receiver) => {
  const late = Promise.withResolvers<void>()
  const { backOffice } = await launch({ as: 'clerk', open: route, query: { vipId: 8 }, before({ answer }) {
    const restore = answer('GET', '/system/user/getUsersByStatus', async () => {
      await late.promise
      restore()
      throw new Error('Lost')
    })
  } })
  if (route === sale) {
    await tap('选择')
    await tick('手机清洁5次卡')
    await tap('确认')
  }
  await tap(pay)
  // Who went back now would be booked without seeing it.
  await userBack('system')
  expect(topScreen()!.route).toBe(route)
  late.resolve()
  await expect.poll(() => backOffice.requests.find(asked => asked.path === path)?.body).toMatchObject({ [receiver]: 2 })
})

test('no more uses are written off than a card has left, whoever is quicker', async () => {
  const { backOffice } = await launch({ as: 'administrator', open: writeOff, query: { vipId: 8 } })
  const card = '屏幕保养6次卡'
  await shown('次卡剩余 5 天到期，请注意')
  await tap('确认结算')
  await told('请设置需要核销的次卡次数')
  await usesOf(card).fill('9')
  await shown(/使用后剩余\s0\s次/)

  const { id } = backOffice.store.memberCards.get({ cardName: card })
  await colleague(backOffice, 'clerk')('/erp/vip/cardWriteOff', { channelId: 8, writeOffDetailList: [{ id, useNum: 1 }], remark: '' })
  await tap('确认结算')
  await told(`“${card}”只剩2次，请刷新后重试`)
  await expect.element(usesOf(card)).toHaveValue('2')
  await tap('确认结算')
  await shown('结算成功!')
  expect(backOffice.requests.findLast(({ path }) => path === '/erp/vip/cardWriteOff')!.body.writeOffDetailList).toEqual([{ id, useNum: 2 }])
  expect(backOffice.store.memberCards.get(id).numberOfUsers).toBe(0)
})

test('without cards there is nothing to write off or top up', async () => {
  await launch({ as: 'administrator', open: writeOff, query: { vipId: 13 } })
  await shown('无次卡信息')
  await expect.element(button('确认结算')).toBeDisabled()
  await open(topUp, { vipId: 13 })
  await shown('未购买次卡')
  await tap('确认充值')
  await told('该会员未购买次卡')
})

test('records of any kind can be read, and cards tell why they are of no more use', async () => {
  const { backOffice } = await launch({ as: 'administrator', open: detail, query: { id: 10 } })
  backOffice.answer('GET', '/erp/vip/getVipConsumeRecordList', async (usual) => {
    const reply = await usual() as any
    Object.assign(reply.rows[0], { consumeType: 0, operateBy: '2', detailsItem: '{' })
    return reply
  })
  await tap('消费记录')
  await tap('未知消费')
  await shown('林小芳')
  await screen.getByText('储蓄结算').first().click()
  await shown('￥ 159.50')
  userBack('arrow')
  await tap('充值记录')
  await screen.getByText('储蓄充值').last().click()
  await shown('赠送金额：')
  await shown('￥ 50.00')

  await open('/pages-store/member/vip-manage/purchased/secondary-card', { vipId: 8 })
  const cards = screen.getByRole('article')
  await expect.element(cards.filter({ hasText: '数据迁移2次卡' })).toMatchTextContent('已用完')
  await expect.element(cards.filter({ hasText: '手机清洁5次卡' })).toMatchTextContent('已过期')
  expect(cardLinesOf({ detailsItem: '{"cardDetailList":null}' })).toEqual([])
})

const visit = { createTime: '2026-12-01 10:00:00', rechargeAmount: null }
const bought = { cardName: '贴膜10次卡', createTime: visit.createTime, numberOfUsers: 10 }
const member = { id: 8, channelName: '张伟', phone: '13911112222' }

test.each([
  ['/pages-store/member/vip-manage/record/recharge', 'getVipRechargeRecordList', { total: 2, rows: [{ ...visit, rechargeType: 1, operateBy: 1 }, { ...visit, rechargeType: 1, operateBy: 2 }] }, /储蓄充值.*￥ 0.00/],
  ['/pages-store/member/vip-manage/record/consumption', 'getVipConsumeRecordList', { total: 2, rows: [{ ...visit, consumeType: 2, operateBy: 1 }, { ...visit, consumeType: 2, operateBy: 2 }] }, /次卡核销/],
  ['/pages-store/member/vip-manage/purchased/secondary-card', 'getVipPurchaseCardList', { total: 2, rows: [bought, bought] }, /有效期：永久/],
  ['/pages-store/member/vip-manage/index', 'getVipList', { total: 2, rows: [{ ...member, vipOpenTime: '2026-10-25' }, { ...member, id: 9, vipOpenTime: '2026-10-25' }] }, /余额：¥ 0.00\s*次卡：0 张/],
] as const)('%s shows all that %s tells, and what isn\'t told is nothing', async (route, operation, reply, text) => {
  await launch({ as: 'administrator', open: route, query: { vipId: 8 }, before: ({ answer }) => answer('GET', `/erp/vip/${operation}`, { code: 200, ...reply }) })
  await expect.poll(() => screen.getByRole('article').elements().map(({ textContent }) => text.test(textContent))).toEqual([true, true])
})

test('codes that come as texts mark their choice, and a member may come without a list of cards', async () => {
  const { backOffice } = await launch({ as: 'administrator' })
  const secondIsChosen = () => expect.element(screen.getByRole('radio').nth(1)).toBeChecked()
  backOffice.answer('GET', '/erp/vip/selectVipDetail', { code: 200, data: { ...member, gender: '2', cardList: null } })
  await open('/pages-store/member/vip-manage/add-vip', { id: 8 })
  await secondIsChosen()
  await open(topUp, { vipId: 8 })
  await shown('未购买次卡')
  await open(writeOff, { vipId: 8 })
  await shown('无次卡信息')
  backOffice.answer('GET', '/erp/vip/getVipFrequencyCardList', { code: 200, total: 1, rows: [{ id: 1, idStr: '1', cardName: '贴膜卡', cardPrice: 50, numberOfUsers: 5, permanentFlag: '0', expireDay: 30 }] })
  await open(editor, { id: '1' })
  await secondIsChosen()
})

test.each([
  { id: 8, warning: '该会员还有次卡请谨慎删除！' },
  { id: 13, warning: '该会员还有余额请谨慎删除！' },
  { id: 10, warning: '该会员还有余额、次卡请谨慎删除！' },
])('whoever deletes a member is told what is lost with them: $warning', async ({ id, warning }) => {
  const { backOffice } = await launch({ as: 'administrator', open: '/pages-store/member/vip-manage/index' })
  const { channels, memberRecords } = backOffice.store
  const paid = memberRecords.filter({ channelId: id }).length
  await screen.getByRole('searchbox').fill(channels.get(id).phone.slice(-4))
  await userEvent.keyboard('{Enter}')
  await shown('共 1 位')
  await tap(channels.get(id).channelName)
  await tap('删除')
  await expect.element(screen.getByRole('dialog')).toMatchTextContent(warning)
  await tap('确认删除')
  await told('删除成功，即将返回')
  await shown('老板，未搜索到会员~')
  expect(channels.find(id)).toBeUndefined()
  expect(memberRecords.filter({ channelId: id })).toHaveLength(paid)
})

test('a member who is renamed is called so wherever they have dealt with the store', async () => {
  const { backOffice } = await launch({ as: 'administrator', open: detail, query: { id: 8 } })
  await tap('编辑')
  await shown('来源')
  await fieldOf('客户姓名').fill('张大伟')
  await tap('抖音')
  await button('确认').first().click()
  await told('会员修改成功，即将返回')
  await arrivesAt(detail)
  await shown('来源：抖音')
  const { sales, memberRecords } = backOffice.store
  expect(new Set([...sales.filter({ sellChannelId: 8 }).map(row => row.sellChannelName), ...memberRecords.filter({ channelId: 8 }).map(row => row.channelName)])).toEqual(new Set(['张大伟']))
})

test.each([
  ['12345678901', true],
  ['1234567890', false],
  ['83261', true],
  ['8326', false],
  ['0755-83261190-12', true],
  ['075583261190', true],
  ['0755', false],
  ['tel 83261190', false],
])('the phone number %s: %s', (number, passes) => {
  expect(phonePattern.test(number)).toBe(passes)
})

test.each([
  { what: 'a member', route: '/pages-store/member/vip-manage/add-vip', table: 'channels', field: '客户姓名', typed: 'channelName', colleagues: { phone: '13500007777' }, save: '确认', says: '会员修改成功，即将返回' },
  { what: 'a card', route: editor, table: 'punchCards', field: '次卡名称', typed: 'cardName', colleagues: { cardPrice: 66 }, save: '保存', says: '编辑成功' },
] as const)('$what keeps what a colleague has changed meanwhile', async ({ route, table, field, typed, colleagues, save, says }) => {
  const { backOffice: { store } } = await launch({ as: 'administrator' })
  const record = table === 'channels' ? store.channels.get({ tenantId: 1, vipFlag: 1 }) : store.punchCards.get({ tenantId: 1 })
  await open(route, { id: String(record.id) })
  await shown(field)
  await fieldOf(field).fill('改过')
  Object.assign(record, colleagues)
  await tap(save)
  await told(says)
  expect(record).toMatchObject({ ...colleagues, [typed]: '改过' })
})

test('a card is valid for as long as the user has typed, though a colleague has made it permanent', async () => {
  const { backOffice: { store } } = await launch({ as: 'administrator' })
  const card = Object.assign(store.punchCards.get({ tenantId: 1 }), { permanentFlag: 0, expireDay: 30 })
  await open(editor, { id: String(card.id) })
  await screen.getByPlaceholder('请输入', { exact: true }).fill('45')
  Object.assign(card, { permanentFlag: 1, expireDay: null })
  await tap('保存')
  await told('编辑成功')
  expect(card).toMatchObject({ permanentFlag: 0, expireDay: 45 })
})
