/*
 * Follows money into a wallet by bank transfer and out of it by withdrawal, with the fees and the
 * payment password in between. The first two tests call the plain functions for fees and rates;
 * the others launch one of the wallet's pages, type on the on-screen keys and compare the screen
 * with the store. Many of them break an answer at a chosen moment, either refusing or losing it
 * after the work is done, to see that nothing happens twice and that the screen finds out what
 * really holds. The store counts in fen, the screens in yuan.
 */
import type { Answer, BackOffice } from '#back-office/index'
import { expect, test } from 'vitest'
import { balanceOf } from '#back-office/wallet'
import { expectedOf } from '@/features/wallet/fees'
import { topScreen, userBack } from '@/framework/stack'
import { toPercent } from '@/utils/common/amounts'
import { bank } from './bank'
import { launch, screen, shown, told } from './launch'
import { kept } from './samples/wallet-money'

const tap = (name: string) => screen.getByRole('button', { name, exact: true }).last().click()
/**
 * The exact name matters: 绑定卡充值 is also a part of 非绑定卡充值.
 */
const choose = (name: string | RegExp) => screen.getByRole('radio', { name, exact: true }).click()
const amount = (label: string) => screen.getByLabelText(label, { exact: true })
const button = (name: string) => screen.getByRole('button', { name, exact: true })

/**
 * The password keys are buttons, tapped one by one. The sixth digit sends the entry off, so there
 * is no confirming tap.
 */
async function type(digits: string) {
  for (const digit of digits)
    await tap(digit)
}

/** The page with the result stands, and says this. */
const ended = (title: string, title2: string) => expect.poll(() => topScreen()!).toMatchObject({
  route: '/pages-store/my/wallet/common/result',
  query: { pageParams: { title, title2 } },
})

/** Done, but nobody hears of it. */
const loseReply: Answer = async (usual) => {
  // Without waiting here, the error could come before the work is done, and the case would be an
  // ordinary failure.
  await usual()
  throw new Error('Connection lost')
}

const balance = ({ store }: BackOffice, pool: 'buy' | 'sell' | 'deposit') => balanceOf(store, { tenantId: 1 }, pool)

/**
 * 0.1 %, but at least 200 and at most 5000 fen.
 */
const rate = { rate: '0.001', minRate: 200, maxRate: 5000 }
// Columns are amount, rate, fee and what arrives, in fen. 100000 × 0.001 is 100, raised to 200;
// 10000000 × 0.001 is 10000, cut to 5000. The share 31.5 has to round up to 32.
test.each([
  [100000, rate, 200, 99800],
  [1000000, rate, 1000, 999000],
  [10000000, rate, 5000, 9995000],
  [9999, rate, 0, 0],
  // As a float, this share is 31.499999999999996.
  [30000, { rate: 0.00105, minRate: 0, maxRate: 5000 }, 32, 29968],
  [30000, { rate: 0, minRate: 0, maxRate: 0 }, 0, 30000],
])('of %i fen at %o, %i are taken and %i arrive', (fen, rate, fee, arrives) => {
  // 10000 fen is the least amount: 9999 is one short, so neither a fee nor an arrival is expected.
  expect(expectedOf(fen, 10000, rate)).toEqual({ fee, arrives })
})

test('a rate reads as it was meant', () => {
  // `map` passes the index as well, so a second parameter of `toPercent` would receive it here.
  expect(['0.007', 0.001, '0.0105', 0, undefined].map(toPercent)).toEqual(['0.7%', '0.1%', '1.05%', '0%', '0%'])
})

const recharge = { as: 'administrator', open: '/pages-store/my/wallet/recharge/index', kept } as const

test('money from any card comes with a code, which stays open until it has come', async () => {
  const { backOffice } = await launch(recharge)
  const before = balance(backOffice, 'buy')
  await shown(/您当前保证金未满1000.00元/)
  await choose('非绑定卡充值')
  await shown(/请勿使用非绑卡直接转账/)
  await tap('生成转账信息')
  await told('请输入充值金额')

  await amount('充值金额').fill('99.99')
  await shown('请输入大于100元的金额')
  await expect.element(button('生成转账信息')).toBeDisabled()
  // The third decimal is cut, not rounded, which would give 1000.01.
  await amount('充值金额').fill('1000.009')
  await expect.element(amount('充值金额')).toHaveValue('1000.00')
  // 100000 fen at 0.1 % would cost 100, so the minimum of 200 applies and 99800 arrive.
  await expect.element(screen.getByText(/预计到账/)).toHaveTextContent('预计到账 998.00元(服务费2.00元)服务费率 0.1%')
  await tap('生成转账信息')

  await shown('转账信息')
  const [{ uniqueCode }] = backOffice.store.walletTopUps.rows
  // Going to the other way and back must bring the same code again.
  await choose('绑定卡充值')
  await shown('已绑的银行卡')
  await choose('非绑定卡充值')
  await shown(uniqueCode)

  await tap('已完成转账')
  // Tapped while the check for the money is still under way, so it is put off with 请稍后 and the
  // code stays open.
  await tap('重新充值其他金额')
  await told('请稍后')
  await told('资金暂未到账，请稍后重试')
  await bank(backOffice, uniqueCode, '转账')
  await tap('已完成转账')
  await ended('充值到账', '1,000.00')
  // The deposit is filled first.
  expect(balance(backOffice, 'deposit')).toBe(100000)
  // Of the 99800 fen that arrive, 70000 go into what the deposit lacked, and 29800 stay in buy.
  expect(balance(backOffice, 'buy')).toBe(before + 99800 - 70000)
})

test('which code is open is asked anew when an answer got lost, and nobody pays to a closed one', async () => {
  const { backOffice } = await launch(recharge)
  const codes = () => backOffice.store.walletTopUps.rows.map(({ state }) => state)
  await choose('非绑定卡充值')
  await amount('充值金额').fill('500')
  // One path serves two questions. With money 0 it is answered as usual, with an amount the code
  // is made but the reply lost, so the screen can learn of the code just by asking again.
  // `loseReply` ignores its second argument.
  const found = backOffice.answer('GET', '/erp/wallet/topUp', (usual, { query }) => query.money === '0' ? usual() : loseReply(usual, {} as never))
  await tap('生成转账信息')
  await shown('请按照以下转账信息进行转账')
  expect(codes()).toEqual(['open'])
  found()

  const cancelled = backOffice.answer('GET', '/erp/wallet/unCodeCancel', loseReply)
  // This one fails before the back office does anything, unlike the cancelling above, which is
  // carried out.
  const restored = backOffice.answer('GET', '/erp/wallet/topUp', () => {
    throw new Error('Connection lost')
  })
  await tap('重新充值其他金额')
  await tap('确定')
  await shown('加载失败，点击重试')
  // The code is cancelled by now, though the screen can't know it. The old transfer details must
  // not stay, or somebody might pay to them.
  await expect.element(screen.getByText('转账信息')).not.toBeInTheDocument()
  restored()
  cancelled()
  await tap('加载失败，点击重试')
  await expect.element(amount('充值金额')).toHaveValue('500')
  expect(codes()).toEqual(['cancelled'])
})

test('of one wallet one code is open: who asks for another finds the colleague\'s', async () => {
  const { backOffice } = await launch(recharge)
  await choose('非绑定卡充值')
  await amount('充值金额').fill('500')
  // Inserted after the form has opened, so the screen learns of it from the answer to its own
  // request.
  backOffice.store.walletTopUps.insert({ tenantId: 1, money: 300000, state: 'open', uniqueCode: 'CZ300300' })
  await tap('生成转账信息')
  await told('您有一笔转账尚未完成，请先完成或取消')
  await shown('CZ300300')
})

test('without a bound card there is a way to bind one, and what can\'t be loaded has its name', async () => {
  const { backOffice } = await launch({ ...recharge, before: ({ store }) => store.walletCards.remove(() => true) })
  // Leaves the bound card first, so that choosing it again asks for the account while the empty
  // answer is in force.
  await choose('非绑定卡充值')
  const restore = backOffice.answer('GET', '/erp/wallet/getPublicAccount', { code: 200, data: null })
  await choose('绑定卡充值')
  await told('出错啦:收款账户信息获取失败')
  restore()
  await tap('加载失败，点击重试')
  await screen.getByText('添加银行卡').click()
  await expect.poll(() => topScreen()!).toMatchObject({ route: '/pages-store/my/wallet/bankCard/addCard', query: { cardType: '0' } })
})

const withdrawal = { as: 'administrator', open: '/pages-store/my/wallet/withdrawal/index', kept } as const
/**
 * Used as `before`, so that the page opens with a password already set and the drawer asks for it
 * directly.
 */
const withPassword = ({ store }: BackOffice) => store.wallets.get(1).password = '135790'
const withdrawn = ({ store }: BackOffice) => store.walletMovements.filter({ operType: 1, payStatus: 0 }).length

/**
 * Ends with the drawer open and nothing typed. The wallet needs a password, or the page would ask
 * to set one first.
 */
async function askForPassword(yuan: string) {
  await amount('提现金额').fill(yuan)
  await tap('提交')
  await shown('请输入支付密码')
}

test('a store sets its first payment password and withdraws', async () => {
  const { backOffice } = await launch(withdrawal)
  const before = balance(backOffice, 'sell')
  await amount('提现金额').fill('5')
  await tap('提交')
  await told('最低提现金额10.00元')
  // One fen above the balance is refused; the whole balance, filled in below, is allowed.
  await amount('提现金额').fill(String((before + 1) / 100))
  await shown('输入金额超过可提现余额')
  await expect.element(button('提交')).toBeDisabled()
  await amount('提现金额').fill(String(before / 100))
  await expect.element(button('提交')).toBeEnabled()
  await amount('提现金额').fill('200')
  await choose(/快速到账/)
  await shown(/服务费5.00元/)
  await tap('提交')

  await told('请先设置支付密码')
  await tap('确定')
  // After a refusal the entry starts empty, so the next six digits can follow without deleting.
  for (const weak of ['111111', '123456', '987654']) {
    await type(weak)
    await told('支付密码不能是重复或连续的数字')
  }
  await type('135790')
  await shown('再次确认支付密码')
  await type('135791')
  await told('两次密码不一致，请重新输入')
  // A mismatch leads back to the first entry, so the password is typed twice in one go.
  await type('135790135790')
  await told('设置成功')

  // The amount outlives the trip to the password page, but the withdrawal has to be submitted
  // again.
  await expect.element(amount('提现金额')).toHaveValue('200')
  await tap('提交')
  await type('135791')
  await told('支付密码错误')
  await type('135790')
  await ended('提现申请已提交', '200.00')
  expect(topScreen()!.query).toMatchObject({ pageParams: { describe: '款项将在30分钟内转至您的银行卡' } })
  // The fee of 5.00 comes out of the 200 yuan, so the balance falls by 20000 fen and not by 20500.
  expect(balance(backOffice, 'sell')).toBe(before - 20000)
})

test('the password drawer gives one result: a closed one withdraws nothing, and keys typed on do neither', async () => {
  const { backOffice } = await launch({ ...withdrawal, before: withPassword })
  const before = withdrawn(backOffice)
  // The reply below reads this variable when a request comes in, so a new promise put here later
  // holds back the second check.
  let checking = Promise.withResolvers<void>()
  backOffice.answer('GET', '/erp/wallet/payPwsVer', async (usual) => {
    await checking.promise
    return usual()
  })
  await askForPassword('200')
  await type('135790')
  // Closes the drawer while the right password is still being checked. The approval comes too late
  // and must not withdraw.
  await userBack('system')
  checking.resolve()
  await expect.element(screen.getByText('请输入支付密码')).not.toBeInTheDocument()
  await expect.element(amount('提现金额')).toHaveValue('200')

  checking = Promise.withResolvers()
  await tap('提交')
  await type('135790')
  const key = button('0').element() as HTMLElement
  // During the check the keys lie in an inert part of the page, so further taps can't add digits
  // or send a second time.
  expect(key.closest('[inert]')).not.toBeNull()
  checking.resolve()
  await ended('提现申请已提交', '200.00')
  // One more in total, so the closed drawer added none.
  expect(withdrawn(backOffice)).toBe(before + 1)
})

test('only an accepted withdrawal is one, and a lost answer leads to where it shows', async () => {
  const { backOffice } = await launch({ ...withdrawal, before: withPassword })
  const before = withdrawn(backOffice)
  const funds = balance(backOffice, 'sell')
  // Code and message speak of success; `data` alone says that nothing was accepted.
  const refused = backOffice.answer('POST', '/erp/wallet/withdraw', { code: 200, msg: '操作成功', data: false })
  await askForPassword('200')
  await type('135790')
  await told('提现未提交成功，请重试')
  await expect.element(amount('提现金额')).toHaveValue('200')
  expect(topScreen()!.route).toBe(withdrawal.open)
  refused()

  const found = backOffice.answer('POST', '/erp/wallet/withdraw', loseReply)
  await askForPassword('200')
  await type('135790')
  await shown(/资金明细-卖货/)
  await tap('知道了')
  // The balance is read anew after the lost answer and is lower by 20000 fen, which shows that the
  // withdrawal was made.
  await shown(`卖货可用资金：￥${((funds - 20000) / 100).toLocaleString('en-US', { minimumFractionDigits: 2 })}`)
  found()
  await askForPassword('200')
  await type('135790')
  await shown(/请确认这次不是重复提交/)
  await tap('取消')
  expect(withdrawn(backOffice)).toBe(before + 1)
})

test('a rate is found by its kind, wherever it stands', async () => {
  const { backOffice } = await launch({ ...withdrawal, before: (backOffice) => {
    withPassword(backOffice)
    // The list has a single rate, of kind 1, in first place. Taken by position it would go to the
    // way chosen at first, which must stay without a rate and so disabled.
    backOffice.answer('GET', '/erp/wallet/rateList', { code: 200, data: [{ realType: 1, rate: 0.007, minRate: 500, maxRate: 20000, minQuota: 10000 }] })
  } })
  await amount('提现金额').fill('2000')
  await expect.element(button('提交')).toBeDisabled()
  await choose(/快速到账/)
  // 200000 × 0.007 is 1400 fen, between the limits of 500 and 20000.
  await shown(/服务费14.00元/)
  await tap('提交')
  await type('135790')
  await ended('提现申请已提交', '2,000.00')
  // The amount goes out in fen and before the fee, and the fee itself isn't sent.
  expect(backOffice.requests.find(({ path }) => path.endsWith('/withdraw'))!.body).toEqual({ walletId: 1, bankId: 3, money: 200000, withdrawType: 1 })
})

test('a first password whose answer got lost turns out to be set', async () => {
  const { backOffice } = await launch({ ...withdrawal, open: '/pages-store/my/wallet/password/index' })
  backOffice.answer('POST', '/erp/wallet/settingPwd', loseReply)
  await tap('确定')
  await type('135790135790')
  await told('没有收到回复，请查看结果后再试')
  // That a reset is offered shows that the page has found the password set.
  await screen.getByText('重置支付密码').click()
  await shown('输入短信验证码')
})

test('who has forgotten the password proves the phone and chooses another', async () => {
  const { backOffice } = await launch({ ...withdrawal, before: withPassword })
  await askForPassword('200')
  await tap('忘记密码')
  await shown('发送短信验证码至 138****8000')
  await tap('发送短信')
  await told('验证码已发送')
  // The code exists in the store once the message is sent, so it can't be read any earlier.
  await type(backOffice.store.smsCodes.get('13800138000').code)
  await shown('请输入6位数字新密码')
  await type('246802')
  await shown('请再次输入6位数字新密码')
  await type('246803')
  await told('两次密码不一致，请重试')

  const refused = backOffice.answer('POST', '/erp/wallet/settingPwd', { code: 200, data: false })
  await type('246802246802')
  await told('支付密码未保存，请重试')
  refused()
  // A failed save keeps the digits: deleting the last one and typing it again completes the same
  // password and sends it once more.
  await tap('删除')
  await type('2')
  await told('设置完成,即将返回')
  await expect.poll(() => topScreen()!.route).toBe(withdrawal.open)
  expect(backOffice.store.wallets.get(1).password).toBe('246802')
})
