import { expect, test } from 'vitest'
import { topScreen } from '@/framework/stack'
import { storage } from '@/platform/storage'
import { giveFiles } from './files'
import { colleague, launch, screen, shown, told } from './launch'

const message = '/pages-company/my/message/index'
const tap = (text: string) => screen.getByText(text, { exact: true }).last().click()

test('a company user changes their picture', async () => {
  const { backOffice } = await launch({ as: 'companyBuyer', open: message })
  await shown('采购 / 维修')
  giveFiles(new File(['<svg xmlns="http://www.w3.org/2000/svg" width="9" height="9"/>'], 'one.svg', { type: 'image/svg+xml' }))
  await tap('头像')
  await tap('从相册选择')
  await expect.poll(() => document.querySelector(`[data-route="${message}"] img`)!.getAttribute('src')).toContain('blob:')
  expect(backOffice.requests.find(({ path }) => path.endsWith('/avatar'))!.body.user).toBe('photograph')
})

test('whoever cancels their account can\'t sign in and gets no machines, and records still name them', async () => {
  const { backOffice } = await launch({ as: 'companySeller', open: message })
  await tap('注销账号')
  await tap('已清楚风险，确认注销')
  await tap('取消')
  expect(backOffice.requests.some(({ method }) => method === 'PUT')).toBe(false)

  await tap('注销账号')
  await tap('已清楚风险，确认注销')
  // The account is gone, even if the sign-out isn't heard.
  backOffice.answer('DELETE', '/auth/logout', () => Promise.reject(new Error('Connection lost')))
  await tap('确认注销')
  await expect.poll(() => topScreen()!.route, { timeout: 4000 }).toBe('/pages/common/login/index')
  expect(backOffice.requests.find(({ method }) => method === 'PUT')!.body).toEqual({ status: 1, userId: 4 })
  expect(storage.get('company-token')).toBeUndefined()
  await tap('企业版')
  await screen.getByPlaceholder('请输入账号').fill('demo4')
  await screen.getByPlaceholder('请输入密码').fill('123456')
  await tap('登录')
  await tap('同意并登录')
  await told('账号或密码错误')

  const ask = colleague(backOffice, 'company')
  const { orderId } = backOffice.company.machines.get({ tenantId: 1, status: 310 })
  expect(await ask('/erp/distribute/distributeAdd', { orderIds: [orderId], userIdChecked: 4, intention: 500 })).toMatchObject({ code: 500, msg: '接收人的账号已注销，请重新选择' })
  const named = async (roleKey: string) => (await ask(`/system/user/getUserInfoByRoleKeys?roleKey=${roleKey}`)).data.map(({ userName }: { userName: string }) => userName)
  expect(await named('checker')).not.toContain('吴静怡')
  expect(await named('')).toContain('吴静怡')
})
