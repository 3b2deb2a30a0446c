/*
 * Checks the wallet where things go wrong or come late: kept figures before the true ones, sparse
 * or broken answers, codes by SMS, and a request whose answer is lost. The tests replace single
 * answers of the back office, often holding one back with a promise or failing it after the work
 * is done, and then look at both the screen and the store. What is kept on the phone, and answers
 * set in the launch's before hook, must be in place before the first screen opens.
 */
import type { BackOffice } from '#back-office/index'
import { expect, test, vi } from 'vitest'
import { refuse } from '#back-office/reply'
import { open, topScreen, userBack } from '@/framework/stack'
import { bank } from './bank'
import { launch, screen, shown, told } from './launch'

/**
 * The wallet as an earlier visit left it on the phone, in cents: 60 is shown as 0.60. The two
 * pools add up to the total of 100.
 */
const kept = { 'store-wallet': { walletId: 1, balanceAll: 100, buyCapitalBalance: 60, sellCapitalBalance: 40 } }
const at = (route: string) => expect.poll(() => topScreen()!.route).toBe(route)
const tap = (text: string) => screen.getByText(text, { exact: true }).last().click()

test('the home shows what the phone still knows, then what is true, and later changes run', async () => {
  // Holds the answer about the wallet back until the kept figure has been seen. Without it the
  // true figure could arrive first and the check for 0.60 would fail at random.
  const answered = Promise.withResolvers<void>()
  const { backOffice } = await launch({
    as: 'administrator',
    open: '/pages-store/my/wallet/home/index',
    kept,
    before: ({ answer }) => answer('GET', '/erp/wallet/info', async (usual) => {
      await answered.promise
      return usual()
    }),
  })
  await shown('0.60')
  answered.resolve()
  await shown('12,680.50')

  await tap('银行卡管理')
  await shown('新增银行卡')
  await bank(backOffice, '招商银行（6688）充值', '转账', '98765.43')
  const seen = new Set<string>()
  userBack('system')
  // The poll is also the sampler: every 20 ms it notes the figure, and the set drops repeats. A
  // figure that jumped straight to its end would leave two values at most, so more than three
  // prove that it ran.
  await expect.poll(() => {
    const figure = document.querySelector('[data-route="/pages-store/my/wallet/home/index"] b')!.textContent
    seen.add(figure)
    return figure
  }, { interval: 20 }).toBe('114,215.93')
  expect(seen.size).toBeGreaterThan(3)
})

test('without a record of the wallet no way is open', async () => {
  await launch({
    as: 'administrator',
    open: '/pages-store/my/wallet/home/index',
    before({ answer }) {
      // The phone went out while it was written.
      localStorage.setItem('store-wallet', '{"walletId":1,"balan')
      answer('GET', '/erp/wallet/info', () => refuse('系统繁忙'))
    },
  })
  await told('系统繁忙')
  // Three unknown figures appear as "--", not as 0.00, which would pass for an empty wallet.
  expect(screen.getByText('--', { exact: true }).elements()).toHaveLength(3)
  await tap('充值')
  await told('钱包信息获取失败，请重试')
  expect(topScreen()!.route).toBe('/pages-store/my/wallet/home/index')
})

const home = '/pages-store/my/wallet/home/index'
const result = '/pages-store/my/wallet/common/result'

// The parameters come as nothing, as broken JSON, as encoded JSON or as an object. An empty target
// or one that can't be opened leads home, while an unknown jumpType stays on the result page. In
// the last row the title is empty, so the description is the text to look for.
test.each([
  [undefined, '请求成功', '好的', home],
  ['{"title":', '请求成功', '好的', home],
  [encodeURIComponent(JSON.stringify({ title: '充值到账', title2: '1,000.00', btnText: '返回', backNum: 0 })), '¥1,000.00', '返回', home],
  [{ btnType: 'jump', jumpUrl: '', btnText: '前往' }, '请求成功', '前往', home],
  [{ btnType: 'jump', jumpUrl: '/pages-store/my/wallet/gone', jumpType: 'redirectTo' }, '请求成功', '好的', home],
  [{ btnType: 'jump', jumpUrl: '/pages-store/my/wallet/introduction/index', jumpType: 'redirectTo' }, '请求成功', '好的', '/pages-store/my/wallet/introduction/index'],
  [{ btnType: 'jump', jumpUrl: home, jumpType: 'sideways', title: '', describe: '请稍候' }, '请稍候', '好的', result],
])('the result page, opened with %o', async (pageParams, text, button, leadsTo) => {
  // Home lies beneath the result page, so that the button has a screen to go back to.
  await launch({ as: 'administrator', open: home })
  await open(result, { pageParams })
  await shown(text)
  await tap(button)
  await at(leadsTo)
})

// Each answer lacks something: the whole record, a balance, a card number or a bank's name.
// Amounts are cents in strings: a minimum of 100000 reads 1000.00元. A card number may also be a
// JSON number, and its last four digits still have to come out right.
test.each([
  ['home/index', 'info', { walletId: 1 }, '0.00'],
  ['password/index', 'checkPwdSetting', null, '您还未设置支付密码，请设置后继续操作'],
  ['ensurePrice/index', 'bondInfo', null, '去缴纳'],
  ['ensurePrice/index', 'bondInfo', { minAmountPaid: '100000', amountPaid: '30000' }, '继续缴纳'],
  ['recharge/index', 'bondInfo', { minAmountPaid: '100000', amountPaid: '30000' }, /您当前保证金未满1000.00元/],
  ['ensurePrice/withdrawal', 'bondInfo', null, '初始化失败'],
  ['withdrawal/index', 'getBankList', [{ id: 1, bankName: '招商银行', bankCard: 6225880166886688 }], '招商银行 (6688)'],
  ['withdrawal/index', 'getBankList', [{ id: 1, bankName: '招商银行' }], '招商银行'],
  ['recharge/index', 'getBankList', [{ id: 1, bankCard: '6225880166886688' }], '--(6688)'],
] as const)('%s holds when %s tells no more than %o', async (screen, operation, data, text) => {
  // Here "screen" is the route's part from the table and hides the imported page object, so the
  // text is looked for with shown.
  await launch({ as: 'administrator', open: `/pages-store/my/wallet/${screen}`, kept, before: ({ answer }) => answer('GET', `/erp/wallet/${operation}`, { code: 200, data }) })
  await shown(text)
})

const cards = { as: 'administrator', open: '/pages-store/my/wallet/bankCard/index', kept } as const

/** The code of the last SMS. */
async function type(code: string) {
  for (const digit of code)
    await screen.getByRole('group', { name: '数字键盘' }).getByText(digit, { exact: true }).click()
}

/**
 * Takes the newest message, so it may be called only after the screen has told that the code was
 * sent; otherwise it reads an older code or finds no message.
 */
const sentCode = ({ departures }: BackOffice) => departures.at(-1)!.text.match(/验证码(\d{4})/)![1]!

test('a card is unbound with the code that the store gets, once', async () => {
  const { backOffice } = await launch(cards)
  const bound = () => backOffice.store.walletCards.filter({ type: '0', bound: true }).length
  const ask = async () => {
    await screen.getByText('解除绑定').first().click()
    await shown('138****8000')
  }
  await ask()
  await tap('发送短信')
  await told('验证码已发送')
  // The count has started to run by the time it is read, hence 8 or 9.
  await shown(/^重新发送[89]s$/)
  await type('0000')
  await told('验证码错误或已失效')

  // Who closes the drawer while the code is looked at wants nothing more.
  const answered = Promise.withResolvers<void>()
  // Keeps the check of the right code pending, so that the drawer can be closed in the middle of
  // it.
  const restore = backOffice.answer('GET', '/erp/wallet/checkCode', async (usual) => {
    await answered.promise
    return usual()
  })
  await type(sentCode(backOffice))
  // The keypad has to lie inside an inert element while the code is being checked, so that further
  // digits can't go in.
  await expect.poll(() => screen.getByRole('group', { name: '数字键盘' }).element().closest('[inert]')).toBeTruthy()
  userBack('system')
  await expect.element(screen.getByText('解绑银行卡')).not.toBeInTheDocument()
  answered.resolve()
  restore()
  await ask()
  // The late answer said that the code was right, and still both cards are bound, because the
  // drawer had been closed by then.
  expect(bound()).toBe(2)

  await tap('发送短信')
  await told('验证码已发送')
  await type(sentCode(backOffice))
  await told('解除绑定成功')
  expect(bound()).toBe(1)
  // Covers the whole test so far: neither the wrong code nor the abandoned attempt has sent a
  // request to unbind.
  expect(backOffice.requests.filter(({ path }) => path === '/erp/wallet/buildCard')).toHaveLength(1)
  await tap('资金提现卡')
  await tap('解除绑定')
  await shown('发送短信')

  // A colleague is faster.
  backOffice.store.walletCards.remove({ type: '1' })
  await tap('发送短信')
  await told('验证码已发送')
  await type(sentCode(backOffice))
  await shown('您还未绑定提现卡')
})

test('both steps with a code count from the last sending, and take a copied code', async () => {
  // The first paste yields six digits, which isn't a code of this kind and leaves the field at
  // zero digits. The second yields the four digits with blanks around them, which have to be cut
  // off.
  vi.spyOn(navigator.clipboard, 'readText').mockResolvedValueOnce('123456').mockResolvedValue(' 2468\n')
  // The last sending was four seconds ago, so the count stands at 3 to 5 instead of the 8 or 9
  // seen right after sending.
  const { backOffice } = await launch({ ...cards, kept: { ...kept, 'send-message-time': Date.now() - 4000 as never } })
  // No SMS is sent in this test, so the code that the clipboard holds is put into the store
  // directly.
  backOffice.store.smsCodes.insert({ phone: '13800138000', code: '2468' })
  await screen.getByText('解除绑定').first().click()
  await shown(/^重新发送[345]s$/)
  await screen.getByLabelText('已输入0位').click()
  await screen.getByLabelText('已输入0位').click()
  await told('解除绑定成功')
})

test('a card is asked for in the name of the wallet, and bound once the bank has checked it', async () => {
  const { backOffice } = await launch(cards)
  await tap('资金提现卡')
  await tap('新增银行卡')
  await shown('陈志强')
  await tap('提交')
  await told('请选择开户行')
  await tap('企业账户')
  await shown('深圳市华强北志强通讯有限公司')
  await tap('请选择开户行')
  // This bank asks for a branch as well. The change to another bank further down has to lift that
  // demand, or the form could not be sent.
  await tap('农村信用合作联社')
  await screen.getByPlaceholder('请输入银行卡号').fill('6214 8300 0000 0012 345')
  await tap('提交')
  await told('请选择开户支行')
  await tap('农村信用合作联社')
  await tap('招商银行')

  // The bank has it, but the answer is lost.
  const restore = backOffice.answer('POST', '/erp/wallet/buildCard', async (usual) => {
    // The usual handler runs first, so the card is recorded before the connection breaks. The
    // second attempt therefore meets a card that is already being checked.
    await usual()
    throw new Error('No connection')
  })
  await tap('提交')
  await shown(/可能已经提交成功/)
  restore()
  await tap('知道了')
  await tap('提交')
  await shown(/请确认这次不是重复提交/)
  await tap('继续提交')
  await told('该银行卡正在校验中，请勿重复提交')
  // The last request is the confirmed repeat. The blanks typed into the card number are gone, and
  // the mobile number, which was never filled in, goes as an empty string.
  expect(backOffice.requests.findLast(({ path }) => path.endsWith('buildCard'))!.body).toMatchObject({ type: '1', oprType: 1, bankType: 1, name: '深圳市华强北志强通讯有限公司', bankAccount: '6214830000000012345', reservedMobileNumber: '' })

  await bank(backOffice, '招商银行（2345）', '校验通过')
  userBack('system')
  await shown('6214830000000012345')
})
