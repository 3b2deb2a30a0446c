import { expect, test } from 'vitest'
import { relaunch } from '@/framework'
import { launch, screen } from './launch'

async function signIn(account: string) {
  await screen.getByPlaceholder('请输入手机号').fill(account)
  await screen.getByPlaceholder('请输入密码').fill('123456')
  await screen.getByText('登录', { exact: true }).click()
  await screen.getByText('同意并登录').click()
}

test('a machine is bought, found in stock and sold, and the clerk never learns its cost', async () => {
  const { backOffice } = await launch()
  await signIn('13800138000')
  await screen.getByRole('button', { name: '开单' }).click()
  await screen.getByText('手动入库').click()
  await screen.getByText('iPhone 16 Plus').click()
  await screen.getByText('256G').click()
  await screen.getByLabelText('入库成本').fill('4321')
  await screen.getByText('确认入库').click()
  await expect.element(screen.getByText('入库成功')).toBeVisible()

  const first = screen.getByRole('article').first()
  await expect.element(first.getByText('iPhone 16 Plus')).toBeVisible()
  await expect.element(first.getByText('￥4321')).toBeVisible()
  await first.getByText('出库').click()
  await screen.getByLabelText('销售金额').fill('4800')
  await screen.getByText('销售渠道').click()
  await screen.getByText('李记手机维修').click()
  await screen.getByText('确认出库').click()
  await expect.element(screen.getByText('机器数量: 1台')).toBeVisible()
  await expect.element(screen.getByText('¥4800')).toBeVisible()
  await screen.getByText('返回', { exact: true }).click()
  await expect.element(first.getByText('iPhone 16 Plus')).not.toBeInTheDocument()
  expect(backOffice.store.sales.rows.at(-1)).toMatchObject({ sellAmount: 4800, sellChannelName: '李记手机维修' })

  await relaunch('/pages/common/login/index')
  await signIn('13800138001')
  await screen.getByRole('button', { name: '库存' }).click()
  await expect.element(first.getByText('成本:￥***')).toBeVisible()
})
