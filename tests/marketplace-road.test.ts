import type { MarketplaceMachine } from '@/records/marketplace'
import { expect, test } from 'vitest'
import { colleague, launch, screen, shown, told } from './launch'

const tap = (name: string) => screen.getByRole('button', { name, exact: true }).first().click()

test('a company publishes a machine with report and price: other dealers find it, until it is taken off', async () => {
  const { backOffice } = await launch({ as: 'marketCompany', open: '/pages-company/zelvotang/index/index' })
  const { machines, marketplaceListings, reports } = backOffice.company
  const machine = machines.get(({ tenantId, status, orderId }) => tenantId === 2 && status === 610 && reports.some(orderId))
  marketplaceListings.remove({ machineId: machine.orderId })
  machine.imeiNoFirst = '356000000097531'

  await screen.getByText('发布商品').click()
  await screen.getByPlaceholder('请输入IMEI', { exact: false }).fill('7531')
  await tap('查询')
  await tap('发布')
  await shown('下一步，商品定价')
  await tap('下一步，商品定价')
  const price = screen.getByPlaceholder('0.00')
  await price.fill('0123')
  await tap('确认发布')
  await told('请输入正确的同行价')
  await price.fill('3210')
  await tap('确认发布')
  await shown('发布成功！')
  expect(machine.wholesaleAmount).toBe(3210)
  await tap('继续发布')
  await expect.element(screen.getByText('已发布')).toBeVisible()

  const find = async () => (await colleague(backOffice, 'administrator')('/erp/zvt/find/goods/getMachineByPosition', { orderByColumn: 'distance', isAsc: 'asc', lat: 0, lng: 0 })).rows as MarketplaceMachine[]
  expect(await find()).toContainEqual(expect.objectContaining({ productName: machine.productName, wholesaleAmount: 3210, phoneNumber: '13900139004' }))
  await tap('下架')
  await tap('确认')
  await told('下架成功')
  expect(await find()).not.toContainEqual(expect.objectContaining({ wholesaleAmount: 3210 }))
})
