/*
 * Drives the registration, sign-in, password, profile and cancellation screens by the words a user
 * reads, against a back office that each test gets from its own launch. The helpers below fill
 * fields by placeholder and tap buttons by name, and read captchas and SMS codes straight from the
 * back office's tables. Most steps end by waiting for a message or an element, because the next
 * step needs the screen that the last one leads to. What the screens don't show is checked in the
 * tables, in the recorded requests and in storage.
 */
import type { BackOffice } from '#back-office/index'
import { expect, test, vi } from 'vitest'
import { open } from '@/framework'
import { topScreen, userBack } from '@/framework/stack'
import { standIn } from '@/platform/stand-in'
import { storage } from '@/platform/storage'
import { useStoreAuthStore } from '@/store/modules/auth'
import { launch, screen, told } from './launch'

const fill = (placeholder: string, text: string) => screen.getByPlaceholder(placeholder).fill(text)
/**
 * The name has to match as a whole, or "确认" would also find "确认修改" and "确认停用账号".
 */
const tap = (name: string) => screen.getByRole('button', { name, exact: true }).click()

/**
 * Answers the captcha dialog with the text of the newest row. The picture has to be visible first:
 * before that the newest row may be missing or belong to an earlier picture.
 */
async function readCaptcha({ store }: BackOffice) {
  await expect.element(screen.getByAltText('验证码')).toBeVisible()
  await fill('请输入图片验证码', store.captchas.rows.at(-1)!.text)
  await tap('确认')
}

const lastCode = (backOffice: BackOffice, phone: string) => backOffice.store.smsCodes.get(phone).code

/**
 * Taps one key of the number pad for each digit, in order. Nothing is tapped afterwards: the last
 * digit submits the code, so callers look for the outcome at once.
 */
async function type(code: string) {
  for (const digit of code)
    await screen.getByRole('button', { name: digit, exact: true }).click()
}

/**
 * Needs the sign-in screen to be open. The consent dialog comes after the button, and the wait for
 * the "首页" button ensures that a caller goes on only with a session.
 */
async function signIn(account: string, password: string) {
  await fill('请输入手机号', account)
  await fill('请输入密码', password)
  await tap('登录')
  await screen.getByText('同意并登录').click()
  await expect.element(screen.getByRole('button', { name: '首页' })).toBeVisible()
}

test('a store registers with the code it was sent, and signs in', async () => {
  const { backOffice } = await launch()
  await tap('我要注册')
  // The form is checked before a captcha is shown: an empty one asks for the user name, and a
  // repeated password that lacks its last character is refused further down.
  await tap('获取验证码')
  await told('请输入用户名')
  await fill('请输入用户名', '新安数码店老板')
  await fill('请输入手机号，用于登录系统', '13800138000')
  await fill('请输入密码', 'abc123')
  await fill('请再次输入密码', 'abc12')
  await tap('获取验证码')
  await told('两次密码输入不一致')
  await fill('请再次输入密码', 'abc123')
  await fill('邀请码（非必填）', 'ZV138000')
  await tap('获取验证码')
  // That a number is taken comes out only after the captcha has been answered.
  await readCaptcha(backOffice)
  await told('该手机号已注册')

  // Who goes back to correct the number stays there, whatever comes of the first one.
  const checked = Promise.withResolvers<void>()
  // Holds back the check of the number until the test resolves the promise, so that the user can
  // leave the captcha while the reply is still on its way. The reply then says that the number is
  // free.
  const end = backOffice.answer('GET', '/system/api/checkPhone', async () => {
    await checked.promise
    return { code: 200 }
  })
  await readCaptcha(backOffice)
  await userBack('system')
  checked.resolve()
  // Without this wait the route would be compared before the late reply had a chance to change it.
  await expect.poll(() => document.querySelector('[role=progressbar]')).toBeNull()
  expect(topScreen()!.route).toBe('/pages/common/register/store-register/index')
  // Gives the check of numbers back to the back office for the rest of the test.
  end()
  await fill('请输入手机号，用于登录系统', '13700137000')
  await tap('获取验证码')
  await screen.getByAltText('验证码').findElement()
  // A wrong captcha still leads on to the code screen, which then says that nothing was sent and
  // offers to send again.
  await fill('请输入图片验证码', 'no')
  await tap('确认')
  await told('图形验证码错误')
  await expect.element(screen.getByText('验证码未能发送至')).toBeVisible()
  await tap('重新发送')
  await readCaptcha(backOffice)
  await expect.element(screen.getByText('验证码已通过短信发送至')).toBeVisible()
  await expect.element(screen.getByText('+86 13700137000')).toBeVisible()
  // The countdown starts at 60 and runs while the test looks, so the first three values are
  // accepted.
  await expect.element(screen.getByText(/^(60|59|58)秒后重新发送$/)).toBeVisible()

  // A corrected number doesn't wait for the wrong one's minute; coming back to it does.
  for (const [phone, codes] of [['13700137001', 2], ['13700137001', 2], ['13700137000', 3]] as const) {
    await userBack('system')
    await fill('请输入手机号，用于登录系统', phone)
    await tap('获取验证码')
    await readCaptcha(backOffice)
    await expect.element(screen.getByText(/秒后重新发送$/)).toBeVisible()
    expect(backOffice.departures).toHaveLength(codes)
  }

  // Read after the loop, because its last round sends to this number once more.
  const code = lastCode(backOffice, '13700137000')
  // Changes only the last digit and keeps it a single one: 1239 becomes 1230, as (9 + 1) % 10 is
  // 0.
  await type(`${code.slice(0, 3)}${(Number(code[3]) + 1) % 10}`)
  await told('验证码错误或已失效')
  // The refused digits stay in place, so deleting one and typing the right one completes the code.
  await tap('删除')
  await type(code[3]!)
  await told('注册成功')
  await expect.element(screen.getByPlaceholder('请输入手机号')).toHaveValue('13700137000')
  expect(JSON.stringify(localStorage)).not.toContain('abc123')

  await signIn('13700137000', 'abc123')
  await expect.element(screen.getByText('新安数码店老板')).toBeVisible()
  // The invitation code typed in the form has tied the new number to tenant 1.
  expect(backOffice.store.invitations.some({ tenantId: 1, phonenumber: '13700137000' })).toBe(true)
})

test('a forgotten password is set anew in return for a code', async () => {
  const { backOffice } = await launch()
  await tap('忘记密码')
  await tap('获取验证码')
  await told('请输入正确的手机号')
  await fill('请输入手机号，用于登录系统', '13800138001')
  await tap('获取验证码')
  await fill('请输入图片验证码', 'no')
  // Kept to recognise the picture that the wrong answer uses up. Without the wait for another row,
  // readCaptcha could type the text of the old one.
  const [first] = backOffice.store.captchas.rows
  await tap('确认')
  await told('图形验证码错误')
  await expect.poll(() => backOffice.store.captchas.rows.at(-1)).not.toBe(first)
  await readCaptcha(backOffice)
  await told('验证码获取成功')

  // The wait goes on where the user left it, or is over.
  await userBack('system')
  // The stored end of the wait is in seconds. Moving it back by 20 leaves about 40 of 60, and by
  // 61 puts it in the past, so the test needn't wait. It is changed while the screen is closed and
  // takes effect when that opens again.
  const { phone, until } = storage.get<{ phone: string, until: number }>('login_code_countdown_timestamp')!
  storage.set('login_code_countdown_timestamp', { phone, until: until - 20 })
  await tap('忘记密码')
  await expect.element(screen.getByText(/^(40|39|38)秒后重新获取$/)).toBeVisible()
  await userBack('system')
  storage.set('login_code_countdown_timestamp', { phone, until: until - 61 })
  await tap('忘记密码')
  await expect.element(screen.getByText('获取验证码')).toBeVisible()

  await fill('请输入手机号，用于登录系统', '13800138001')
  // No second code is requested: the one sent before the screen was left twice still counts.
  await fill('请输入验证码', lastCode(backOffice, '13800138001'))
  await fill('请输入密码', '654321')
  await fill('请再次输入密码', '654321')
  await tap('重置密码')
  await told('密码重置成功，请重新登录')
  await signIn('13800138001', '654321')
})

test('a company applies for an account', async () => {
  const { backOffice } = await launch()
  await screen.getByRole('tab', { name: '企业版' }).click()
  await tap('我要注册')
  await fill('请输入公司名称', '宝安数码')
  await fill('请输入手机号', '13700137002')
  // Each submission names one missing choice, in the order of the form, and the round then makes
  // that choice. After the third round nothing is missing.
  for (const [choice, message] of [['5-10人', '请选择团队规模'], ['同行', '请选择主要业务模式'], ['表格', '请选择主要之前用什么管库存']] as const) {
    await tap('提交')
    await told(message)
    await screen.getByText(choice).click()
  }
  standIn.system = 'ios'
  // Has to be in place before the form is sent. The spy still passes the warnings on to the
  // console.
  const logged = vi.spyOn(console, 'warn')
  await tap('提交')
  await told('注册成功')
  expect(backOffice.requests.find(({ path }) => path === '/system/api/user/register')!.body).toEqual({
    companyName: '宝安数码',
    mobile: '13700137002',
    teamSize: '5-10人',
    businessModel: '同行',
    manageInvType: '表格',
    password: 580317,
    code: 4817,
    terminalType: 6,
  })
  // The password and the code go out with the request, but may not show up in a warning.
  expect(JSON.stringify(logged.mock.calls)).not.toMatch(/580317|4817/)
  await expect.poll(() => topScreen()!.route).toBe('/pages/common/login/index')
})

test('a company account is registered with a code', async () => {
  const { backOffice } = await launch()
  const step = await open('/pages/common/verify-code/company-verify-code/index')
  // The screen is opened directly, so the test hands over the form that it expects as an event.
  step.emit('registerForm', { registerData: { companyName: '宝安数码', mobile: '13700137003', password: 'abc123', repeatPassword: 'abc123' } })
  await told('验证码获取成功')
  // Company codes lie in a table of their own, which lastCode doesn't read.
  await type(backOffice.company.smsCodes.get('13700137003').code)
  await told('注册成功')
  expect(backOffice.company.accounts.some({ account: '13700137003', password: 'abc123' })).toBe(true)
})

test('users change their name, number and password', async () => {
  const { backOffice } = await launch({ as: 'clerk', open: '/pages/my/index/index' })
  await screen.getByText('编辑').click()
  await screen.getByText('姓名').click()
  await fill('请输入要修改的新名称', '林芳')
  await tap('确认修改')
  await told('修改成功')
  await expect.element(screen.getByText('林芳')).toBeVisible()
  expect(topScreen()!.route).toBe('/pages/my/index/index')

  await open('/pages-store/my/setting/edit-phone')
  await fill('请输入新手机号', '13700137004')
  await tap('获取验证码')
  await readCaptcha(backOffice)
  await told('验证码获取成功')
  await fill('请输入验证码', lastCode(backOffice, '13700137004'))
  await tap('确认修改')
  // A changed number ends the session, and the user signs in with the new one.
  await expect.element(screen.getByPlaceholder('请输入手机号')).toBeVisible()
  await signIn('13700137004', '123456')

  await open('/pages-store/my/setting/edit-password')
  // Goes round the limits: 5 and 21 characters are refused for their length, while 20 pass and
  // lead to the next check, that of the repeated password.
  for (const [password, repeated, message] of [
    ['12345', '12345', '请设置6-20位的登录密码'],
    ['1'.repeat(21), '', '请设置6-20位的登录密码'],
    ['1'.repeat(20), '', '请再次输入密码'],
    ['654321', '654322', '两次输入的密码不一致，请检查'],
  ] as const) {
    await fill('请输入设置6-20位登录密码', password)
    await fill('请再次输入密码', repeated)
    await tap('确认修改')
    await told(message)
  }
  // The last round has left 654321 in the first field, so only the repetition needs correcting.
  await fill('请再次输入密码', '654321')
  await tap('确认修改')
  await expect.element(screen.getByPlaceholder('请输入手机号')).toBeVisible()
  expect(useStoreAuthStore().isLogin).toBe(false)
  // Remembered as it is now.
  await expect.element(screen.getByPlaceholder('请输入手机号')).toHaveValue('13700137004')
  await expect.element(screen.getByPlaceholder('请输入密码')).toHaveValue('654321')
  await signIn('13700137004', '654321')
})

test('a cancelled account leaves nothing on the phone', async () => {
  const { backOffice } = await launch({ as: 'administrator', open: '/pages-store/my/setting/confirm-cancellation' })
  // Planted to show that cancelling clears more than the session.
  storage.set('store-repair', '1')
  await fill('请输入密码', '000000')
  // The space at the end is enough to have the sentence refused.
  await fill('请输入 "我确认注销并停用"', '我确认注销并停用 ')
  await tap('确认停用账号')
  await told('请填写 “我确认注销并停用”')
  await fill('请输入 "我确认注销并停用"', '我确认注销并停用')
  await tap('确认停用账号')
  await screen.getByText('确认注销').click()
  await told('密码错误')
  // A wrong password cancels nothing and leaves the user signed in.
  expect(useStoreAuthStore().isLogin).toBe(true)

  await fill('请输入密码', '123456')
  await tap('确认停用账号')
  await screen.getByText('确认注销').click()
  await expect.element(screen.getByPlaceholder('请输入手机号')).toBeVisible()
  expect(backOffice.store.accounts.find('13800138000')).toBeUndefined()
  expect(storage.get('store-token')).toBeUndefined()
  expect(storage.get('store-repair')).toBeUndefined()
})
