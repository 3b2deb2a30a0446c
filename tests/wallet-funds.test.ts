/*
 * Moves money between the three pools of a wallet, buy, sell and deposit, and reads the movements
 * back in the list and on the page of details. The screens take yuan, while the store counts in
 * fen, so 123.45 typed is 12345 booked. Balances follow from the stored movements: tests compare
 * them before and after, clear them with `empty`, or book behind the screen's back with
 * `moveFunds`. A screen has to be waited for before the store is read, since a tap returns before
 * the request is answered.
 */
import type { Answer, BackOffice } from '#back-office/index'
import { expect, test } from 'vitest'
import { userEvent } from 'vitest/browser'
import { moveNames } from '#back-office/data/wallet'
import { balanceOf, moveFunds } from '#back-office/wallet'
import { open, topScreen } from '@/framework/stack'
import { launch, screen, shown, told } from './launch'
import { kept } from './samples/wallet-money'

const tap = (name: string) => screen.getByRole('button', { name, exact: true }).last().click()
const button = (name: string) => screen.getByRole('button', { name, exact: true })
const choose = (name: RegExp) => screen.getByRole('radio', { name }).click()
/**
 * The parameter hides the imported `screen` in here and is just a piece of the path. The cast is
 * for the type alone, as a composed string is no known route; the path at run time is the one
 * given.
 */
const openWallet = (screen: string, before?: (backOffice: BackOffice) => void) =>
  launch({ as: 'administrator', open: `/pages-store/my/wallet/${screen}` as '/pages-store/my/wallet/priceChange/index', kept, before })

/**
 * The order buy, sell, deposit is the one in which the tables and destructurings below expect the
 * figures.
 */
const balances = ({ store }: BackOffice) => (['buy', 'sell', 'deposit'] as const).map(pool => balanceOf(store, { tenantId: 1 }, pool))
const wallet = ({ store }: BackOffice) => store.wallets.get(1)
/**
 * Leaves the pools at nothing, so that a single `moveFunds` afterwards sets an exact balance.
 */
const empty = (backOffice: BackOffice) => backOffice.store.walletMovements.remove(() => true)

// Changes are in fen, ordered buy, sell, deposit. The first row takes 12345 from sell and gives
// 12345 to buy; each row adds up to 0, as no fee is taken.
test.each([
  ['priceChange/index', /卖货→采货/, '转出金额', [12345, -12345, 0], '资金互转完成'],
  ['priceChange/index', /采货→卖货/, '转出金额', [-12345, 12345, 0], '资金互转完成'],
  ['ensurePrice/recharge', /卖货资金充值/, '充值金额', [0, -12345, 12345], '充值完成'],
  ['ensurePrice/recharge', /采货资金充值/, '充值金额', [-12345, 0, 12345], '充值完成'],
  ['ensurePrice/withdrawal', /提现至采货资金/, '提现金额', [12345, 0, -12345], '提现完成'],
])('%s moves money: %s', async (route, way, label, changes, title) => {
  const { backOffice } = await openWallet(route)
  const before = balances(backOffice)
  await choose(way)
  await screen.getByLabelText(label).fill('123.45')
  await tap('确定')
  await expect.poll(() => topScreen()!).toMatchObject({ route: '/pages-store/my/wallet/common/result', query: { pageParams: { title, title2: '123.45' } } })
  // Differences are compared, so the sums that the samples start with don't matter.
  expect(balances(backOffice).map((fen, pool) => fen - before[pool])).toEqual(changes)
})

test('money moves once, although the answer got lost and the user tries again', async () => {
  const { backOffice } = await openWallet('priceChange/index')
  const [buy, sell] = balances(backOffice)
  // The usual handling runs to its end first, so the money has moved when the error is thrown.
  // Thrown before that, it would be a plain failure.
  const loseReply: Answer = async (usual) => {
    await usual()
    throw new Error('Connection lost')
  }
  const found = backOffice.answer('POST', '/erp/wallet/capitalTrade', loseReply)
  await tap('全部转出')
  await tap('确定')
  await shown(/资金明细/)
  await tap('知道了')
  // What is left is nothing, and the way that was chosen stays chosen.
  await shown('输入金额超过可转出余额')
  await expect.element(screen.getByRole('radio', { name: /卖货→采货/ })).toBeChecked()
  // All of sell has gone to buy, once. The deposit is left out.
  expect(balances(backOffice).slice(0, 2)).toEqual([buy + sell, 0])
  found()

  // The connection works again, yet a transfer soon after an unclear one asks for confirmation
  // first, even with another way and amount.
  await choose(/采货→卖货/)
  await screen.getByLabelText('转出金额').fill('1')
  await tap('确定')
  await shown(/请确认这次不是重复提交/)
  await tap('取消')
  expect(balances(backOffice).slice(0, 2)).toEqual([buy + sell, 0])
})

test('who comes too late sees what a colleague has left', async () => {
  const { backOffice } = await openWallet('priceChange/index')
  await tap('全部转出')
  const [, sell] = balances(backOffice)
  // The form still holds the whole of `sell`, while this leaves 100 fen. The request therefore
  // asks for too much, and the screen must then show ￥1.00.
  moveFunds(backOffice.store, wallet(backOffice), { operType: 5, from: 'sell', to: 'buy', money: sell - 100 })
  await tap('确定')
  await told('余额不足')
  await shown('卖货可用资金：￥1.00')
  await shown('输入金额超过可转出余额')
})

test('what can\'t be transferred isn\'t sent', async () => {
  const { backOffice } = await openWallet('priceChange/index', (backOffice) => {
    empty(backOffice)
    // 5000 fen are the limit: 50.01 is one fen too much, 50 just fits.
    moveFunds(backOffice.store, wallet(backOffice), { operType: 4, to: 'buy', money: 5000 })
  })
  const amount = screen.getByLabelText('转出金额')
  // The pool that holds something is chosen.
  await expect.element(screen.getByRole('radio', { name: /采货→卖货/ })).toBeChecked()
  await expect.element(button('确定')).toBeDisabled()
  await amount.fill('50.01')
  await shown('输入金额超过可转出余额')
  await expect.element(button('确定')).toBeDisabled()
  await amount.fill('50')
  await expect.element(button('确定')).toBeEnabled()
  // Untouched, the form kept its button disabled. A field that was filled and emptied can be
  // submitted and gets a hint.
  await amount.fill('')
  await tap('确定')
  await told('请输入金额')

  await choose(/卖货→采货/)
  // The sell pool is empty, so everything is 0.00, and that counts as no amount.
  await tap('全部转出')
  await expect.element(amount).toHaveValue('0.00')
  await tap('确定')
  await told('请输入金额')
  expect(backOffice.requests.filter(({ method }) => method === 'POST')).toEqual([])
})

// Required and paid are in fen. The figure is the required sum until more is paid: 30000 of 100000
// still reads 1,000.00, but 120000 reads 1,200.00 and opens the way to withdraw. A deposit paid in
// part leads to the general recharge page instead of the one for deposits.
test.each([
  [100000, 0, '1,000.00', '去缴纳', '/pages-store/my/wallet/ensurePrice/recharge'],
  [100000, 30000, '1,000.00', '继续缴纳', '/pages-store/my/wallet/recharge/index'],
  [100000, 100000, '1,000.00', '充值保证金', '/pages-store/my/wallet/ensurePrice/recharge'],
  [100000, 120000, '1,200.00', '提现保证金', '/pages-store/my/wallet/ensurePrice/withdrawal'],
])('of a deposit of %i fen, %i are paid', async (required, paid, figure, way, route) => {
  await openWallet('ensurePrice/index', (backOffice) => {
    empty(backOffice)
    wallet(backOffice).minDeposit = required
    // With 0 paid no movement is booked, and then no line may begin with 已缴纳.
    if (paid)
      moveFunds(backOffice.store, wallet(backOffice), { operType: 4, to: 'deposit', money: paid })
  })
  await shown(figure)
  expect(screen.getByText(/^已缴纳/).elements()).toHaveLength(paid ? 1 : 0)
  await screen.getByText(way).click()
  await expect.poll(() => topScreen()!.route).toBe(route)
})

test('every movement shows once, below its month, and rows of other kinds don\'t', async () => {
  const { backOffice } = await openWallet('priceDetails/index', ({ answer }) => void answer('POST', '/erp/wallet/capitalFlowList', async (usual) => {
    const reply = await usual()
    const rows = reply.rows as { dateKey: string }[]
    // The foreign row borrows the month of the first real one, so it can't be told by its date. On
    // a page without rows the key is just undefined.
    return { ...reply, rows: [{ type: 3, dateKey: rows[0]?.dateKey }, ...rows] }
  }))
  // The list is expected in the reverse of the store's order.
  const sides = backOffice.store.walletMovements.filter({ pool: 'buy' }).reverse()
  // A set keeps the first place of each month, so the order of the movements carries over to the
  // headings.
  const months = [...new Set(sides.map(({ submitTime }) => `${submitTime.slice(0, 4)}年${submitTime.slice(5, 7)}月`))]
  const entries = () => screen.getByRole('button', { name: /￥/ }).elements()
  await expect.poll(() => entries().length).toBeGreaterThan(0)
  // Scrolls until as many entries stand as there are movements. Entries shown twice would end the
  // loop too, but fail the comparison of times below.
  while (entries().length < sides.length)
    await userEvent.wheel(screen.getByRole('button', { name: /￥/ }).last(), { direction: 'down' })
  expect(entries().map(entry => entry.textContent.match(/\d{4}-\S+ [\d:]+/)![0])).toEqual(sides.map(({ submitTime }) => submitTime))
  // A month such as 2024年05月 has eight characters; what follows it in the heading is cut off.
  expect(screen.getByRole('heading', { level: 2 }).elements().map(head => head.textContent.trim().slice(0, 8))).toEqual(months)
})

test('the other funds begin without the movements of the first', async () => {
  const { backOffice } = await openWallet('priceDetails/index')
  const entries = screen.getByRole('button', { name: /￥/ })
  await expect.element(entries.first()).toBeVisible()
  const late = Promise.withResolvers<void>()
  // Set after the first list stands, so it holds back the answer for the other pool and leaves
  // time to see the list empty.
  backOffice.answer('POST', '/erp/wallet/capitalFlowList', async (usual) => {
    await late.promise
    return usual()
  })
  await choose(/卖货/)
  await expect.poll(() => entries.elements()).toHaveLength(0)
  late.resolve()
  await expect.element(entries.first()).toBeVisible()
})

test('a month without movements stays in sight, and can be left', async () => {
  const { backOffice } = await openWallet('priceDetails/index')
  const { walletMovements } = backOffice.store
  // The samples need sell movements outside this month, or nothing would be left to show once the
  // month is given up.
  const month = walletMovements.filter({ pool: 'buy' }).at(-1)!.submitTime.slice(0, 7)
  const named = `${month.replace('-', '年')}月`
  await screen.getByRole('button', { name: named }).click()
  // The wheels begin with the month that was tapped.
  await tap('确认')
  await shown('全部')

  // Removed from all pools, so the sell list has nothing in the month that is still chosen.
  walletMovements.remove(({ submitTime }) => submitTime.startsWith(month))
  await choose(/卖货/)
  await shown('暂无资金明细')
  await shown(named)
  await tap('全部')
  await shown(moveNames[walletMovements.filter({ pool: 'sell' }).at(-1)!.operType])
})

// Labels are compared whole and in order, so one too many fails as well. State 2 of kind 1 adds
// 退款金额 and has no 到账时间.
test.each([
  [1, 1, ['到账金额', '服务费', '交易类型', '提现银行', '操作人', '期末资金', '申请时间', '到账时间', '流水号']],
  [1, 2, ['退款金额', '到账金额', '服务费', '交易类型', '提现银行', '操作人', '期末资金', '申请时间', '流水号']],
  [3, 1, ['充值金额', '服务费', '交易类型', '支付方式', '支付卡号', '期末资金', '到账时间', '流水号']],
  [5, 1, ['到账金额', '交易类型', '期末资金', '申请时间', '到账时间', '流水号']],
  [8, 1, ['到账金额', '交易类型', '申请时间', '到账时间', '流水号']],
  [4, 1, ['交易类型', '期末资金', '到账时间', '流水号']],
] as const)('of a movement of kind %i in state %i, this is told', async (operType, payStatus, labels) => {
  const { backOffice } = await openWallet('priceDetails/index')
  // The samples must hold a movement for each pair, otherwise there is no `id` to take.
  const { id } = backOffice.store.walletMovements.filter({ operType, payStatus }).at(-1)!
  await open('/pages-store/my/wallet/priceDetails/details', { id })
  // This label ends each list above, so the details are there when the terms are read.
  await shown('流水号')
  expect(screen.getByRole('term').elements().map(term => term.textContent.trim())).toEqual(labels)
})
