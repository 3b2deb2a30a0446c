/*
 * Walks the wallet screens in a browser as an administrator and compares what the screen shows,
 * what the back office's store holds and what reached the console. The first test is one long
 * road: each step starts from the balance and the screen that the one before it left, so its steps
 * can't be reordered or run alone. Both tests take over the console before they launch the app, so
 * that what is written at start-up is searched as well.
 */
import { expect, test, vi } from 'vitest'
import { balanceOf } from '#back-office/wallet'
import { topScreen, userBack } from '@/framework/stack'
import { bank, writeDocument } from './bank'
import { giveFiles } from './files'
import { launch, screen, shown, told } from './launch'

const tap = (text: string) => screen.getByText(text, { exact: true }).last().click()
const home = '/pages-store/my/wallet/home/index'

async function type(digits: string) {
  for (const digit of digits)
    await screen.getByRole('group', { name: '数字键盘' }).getByText(digit, { exact: true }).click()
}

/**
 * Goes back one screen at a time and gives each step 50 ms before it reads the route again. It has
 * no limit, so the wallet's home must already lie further down in the stack.
 */
async function backHome() {
  while (topScreen()!.route !== home) {
    userBack('system')
    await new Promise(resolve => setTimeout(resolve, 50))
  }
}

/** Whatever the console gets. */
function listen() {
  const written: string[] = []
  for (const how of ['log', 'info', 'warn', 'error'] as const)
    vi.spyOn(console, how).mockImplementation((...parts) => void written.push(parts.map(part => part instanceof Error ? `${part.stack} ${String(part.cause)}` : typeof part === 'string' ? part : JSON.stringify(part)).join(' ')))
  return written
}

test('money comes in, fills the deposit, moves and is withdrawn; each step stands once in 资金明细', async () => {
  const written = listen()
  const { backOffice } = await launch({ as: 'administrator', open: home })
  const { walletMovements } = backOffice.store
  // The store isn't empty at the start; the slice from this count on leaves just the movements
  // that the test has caused.
  const begun = walletMovements.rows.length
  const balance = (pool: 'buy' | 'sell' | 'deposit') => balanceOf(backOffice.store, { tenantId: 1 }, pool)

  await shown('12,680.50')
  await tap('充值')
  await tap('非绑定卡充值')
  await screen.getByLabelText('充值金额').fill('1000')
  await tap('生成转账信息')
  await tap('已完成转账')
  await told('资金暂未到账，请稍后重试')
  await bank(backOffice, '充值码', '转账')
  await tap('已完成转账')
  await shown('充值到账')
  await tap('好的')
  // 1,000 yuan less the fee of 2, of which the deposit takes 700.
  await shown('12,978.50')
  // The store counts in cents: 100000 is 1,000 yuan, the 700 just taken and 300 that were there
  // before.
  expect(balance('deposit')).toBe(100000)

  await tap('买卖资金互转')
  await screen.getByRole('radio', { name: /^采货→卖货/ }).click()
  await screen.getByLabelText('转出金额').fill('500')
  await tap('确定')
  await shown('资金互转完成')
  await tap('好的')
  await shown('4,020.00')

  await tap('支付密码')
  await tap('确定')
  await type('123456')
  await told('支付密码不能是重复或连续的数字')
  await type('258036')
  await type('258036')
  await expect.poll(() => topScreen()!.route).toBe(home)
  await tap('提现')
  await screen.getByLabelText('提现金额').fill('300')
  await tap('提交')
  await type('258036')
  await shown('提现申请已提交')
  await tap('好的')
  await shown('3,720.00')

  await tap('资金明细')
  await shown('充值保证金')
  await tap('卖货')
  await shown('-￥300.00')
  // One recharge makes three rows: 99800 in, then 70000 out of one pool and into the other. The
  // transfer of 500 yuan makes a pair as well, the withdrawal a single row.
  expect(walletMovements.rows.slice(begun).map(({ pool, change }) => [pool, change])).toEqual([
    ['buy', 99800],
    ['buy', -70000],
    ['deposit', 70000],
    ['buy', -50000],
    ['sell', 50000],
    ['sell', -30000],
  ])
  await backHome()

  await tap('银行卡管理')
  await screen.getByText('解除绑定').first().click()
  await tap('发送短信')
  await told('验证码已发送')
  await type(backOffice.departures.at(-1)!.text.match(/验证码(\d{4})/)![1]!)
  await told('解除绑定成功')
  await tap('新增银行卡')
  await tap('请选择开户行')
  await tap('招商银行')
  await screen.getByPlaceholder('请输入银行卡号').fill('755912345676688')
  await screen.getByPlaceholder('请输入银行预留手机号').fill('13800138000')
  await tap('提交')
  await shown('提交完成')
  await tap('返回')
  await bank(backOffice, '招商银行（6688）转账一分钱', '校验通过')
  await backHome()
  await tap('银行卡管理')
  await shown('755912345676688')

  const log = written.join('\n')
  // Shows that requests do get logged; with an empty log the checks below would pass without
  // proving anything.
  expect(log).toContain('/erp/wallet/withdraw')
  for (const secret of ['258036', 'checkCode', '44030119880512001X', '755912345676688', '6222024000012340217'])
    expect(log).not.toContain(secret)
})

test('the log holds nothing of who applies', async () => {
  const written = listen()
  const { backOffice } = await launch({ as: 'administrator', open: '/pages-store/my/wallet/register/index', before: ({ store }) => store.wallets.get(1).status = 3 })
  // Laid down before the photo is picked, because the form is expected to fill in the number once
  // it has the picture.
  await writeDocument(backOffice, { kind: 'identity', name: '陈志强', cardNo: '310101199108050022' })
  // The index counts from zero, so this removes the second picture and makes room for the new one.
  await screen.getByLabelText('删除').nth(1).click()
  await screen.getByLabelText('添加法人身份证正面照片').click()
  giveFiles(new File(['photo'], 'photo.jpg', { type: 'image/jpeg' }))
  await tap('相册选照片')
  await expect.element(screen.getByPlaceholder('请输入身份号码')).toHaveValue('310101199108050022')
  await tap('提交')
  await shown('开通申请已提交')
  const { idCardImage } = backOffice.store.walletApplications.get(1)
  // The picture's blob address is searched for in the log too, so it first has to be certain that
  // there is one.
  expect(idCardImage).toMatch(/^blob:/)
  const log = written.join('\n')
  expect(log).toContain('/erp/wallet/auditSubmit')
  for (const secret of [idCardImage!, '310101199108050022', '6222024000012340217'])
    expect(log).not.toContain(secret)
})
