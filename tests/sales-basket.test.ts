import { expect, test } from 'vitest'
import { userEvent } from 'vitest/browser'
import { open, topScreen, userBack } from '@/framework/stack'
import { standIn } from '@/platform/stand-in'
import { launch, screen, told } from './launch'

const mixed = '/pages-store/out-lib/pj-out-lib/index'
const fields = (label: string) => screen.getByLabelText(label, { exact: true })

async function search(placeholder: string, text: string) {
  await screen.getByPlaceholder(placeholder).fill(text)
  await userEvent.keyboard('{Enter}')
}

test('a basket of machines and accessories survives a restart and is sold at once', async () => {
  const { backOffice, restart } = await launch({ as: 'administrator', open: '/pages-store/library/accessory/index' })
  const { machines, accessories, accessoryPieces, accessorySales } = backOffice.store
  const cases = accessories.get({ accessoryName: 'iPhone 16 Pro 磁吸壳' })
  await screen.getByRole('article').filter({ hasText: cases.accessoryName }).getByText('出库').click()

  await search('IMEI(后4位)', '451')
  await expect.element(screen.getByText('请输入IMEI后搜索')).toBeVisible()
  await search('IMEI(后4位)', '2345')
  const [machine] = machines.filter(({ imeiNoFirst, machineStatus }) => imeiNoFirst.endsWith('2345') && machineStatus === 2)
  await expect.element(fields('销售价').first()).toHaveValue(String(machine.retailAmount))
  await fields('销售价').first().fill('2600.5')
  await fields('数量').fill('99')
  await expect.element(fields('数量')).toHaveValue('20')
  await fields('数量').fill('17')
  await expect.element(screen.getByText('总计：4113.5', { exact: true })).toBeVisible()

  await screen.getByText('选择', { exact: true }).click()
  await screen.getByRole('tab', { name: '礼品' }).click()
  await screen.getByRole('article').getByRole('button').last().click()
  await screen.getByText('选好了').click()
  await screen.getByRole('checkbox', { name: '赠品' }).last().click()
  userBack('system')
  await screen.getByText('保存', { exact: true }).click()

  await restart()
  await open(mixed)
  await expect.element(fields('销售价').first()).toHaveValue('2600.5')
  await expect.element(fields('数量').first()).toHaveValue('17')
  await screen.getByText('确认出库').click()
  await screen.getByRole('button', { name: '确认出库' }).last().click()
  await expect.element(screen.getByText('出库成功！')).toBeVisible()
  await expect.element(screen.getByText('配件数量: 2个')).toBeVisible()
  await expect.element(screen.getByText('销售金额: ¥4113.5')).toBeVisible()
  expect(machine.machineStatus).toBe(3)
  // The user's own branches gave them, sixteen and four.
  expect(accessoryPieces.filter({ accessoryId: cases.id }).map(({ residueNum }) => residueNum)).toEqual([0, 3])
  expect(accessorySales.rows.at(-1)).toMatchObject({ accessoryName: '品牌帆布袋', isGift: 2, sellNum: 1 })
  await open(mixed)
  await expect.element(screen.getByText('请添加配件（非必选）')).toBeVisible()
})

test('nothing unreadable is sold, and a machine that a colleague has sold leaves the basket', async () => {
  const { backOffice } = await launch({ as: 'clerk', open: '/pages-store/out-lib/machine-out-lib/index' })
  await screen.getByText('确认出库').click()
  await expect.element(screen.getByText('请先添加机器')).toBeVisible()
  const mine = backOffice.store.machines.filter({ machineStatus: 2, ownerId: 2 }).filter(({ imeiNoFirst }) => imeiNoFirst).slice(0, 2)
  for (const { imeiNoFirst } of mine) {
    standIn.scanResult = imeiNoFirst
    await screen.getByRole('button', { name: '扫码' }).last().click()
    await expect.element(screen.getByText(`IMEI：${imeiNoFirst}`)).toBeVisible()
  }
  await fields('销售价').first().fill('1..2')
  await screen.getByText('确认出库').click()
  await expect.element(screen.getByText('请填写机器销售价')).toBeVisible()
  await fields('销售价').first().fill('1200')
  await fields('销售价').last().fill('900')

  await screen.getByText('确认出库').click()
  await expect.element(screen.getByText('销售渠道')).toBeVisible()
  mine[0].machineStatus = 3
  await screen.getByRole('button', { name: '确认出库' }).last().click()
  await screen.getByText('知道了').click()
  await expect.element(screen.getByText(`IMEI：${mine[0].imeiNoFirst}`)).not.toBeInTheDocument()
  await screen.getByRole('button', { name: '确认出库' }).last().click()
  await expect.element(screen.getByText('机器数量: 1台')).toBeVisible()
  expect(topScreen()!.route).toBe('/pages-store/out-lib/out-lib-result/index')
  expect(backOffice.store.sales.rows.at(-1)).toMatchObject({ machineId: mine[1].machineId, sellAmount: 900 })
})

test('a store without customers is asked for one', async () => {
  await launch({ as: 'administrator', open: mixed, query: { accData: { id: 1, accessoryName: '液态硅胶壳', retailAmount: 39, invNum: 9 } }, before: backOffice =>
    void backOffice.answer('GET', '/erp/channel/getListFirst', { code: 200, data: null }) })
  await screen.getByText('确认出库').click()
  await screen.getByText('确认出库').last().click()
  await told('请选择销售渠道')
})

test('the sale of an accessory is corrected, and settled', async () => {
  const { backOffice } = await launch({ as: 'administrator' })
  const sale = backOffice.store.accessorySales.get(4)
  await open('/pages-store/statistic/accessory-detail/index', { id: 4 })
  await screen.getByText('修改', { exact: true }).click()
  await expect.element(fields('数量')).toBeDisabled()
  await fields('额外成本').fill('abc')
  await screen.getByText('保存', { exact: true }).click()
  await expect.element(screen.getByText('请输入正确的额外成本')).toBeVisible()
  await fields('额外成本').fill('')
  await fields('销售价').fill('19.9')
  await expect.element(screen.getByText('总计：￥59.70')).toBeVisible()
  await screen.getByText('已结清').click()
  await screen.getByText('保存', { exact: true }).click()
  await expect.element(screen.getByText('￥59.7', { exact: true })).toBeVisible()
  expect(sale).toMatchObject({ sellAmount: 19.9, otherAmount: 0, collectionStatus: 2, isGift: 1, sellNum: 3 })
})

test('amounts that the user may not see stay out of a correction, and a hidden price stops it unless the accessory was a gift', async () => {
  const correction = '/pages-store/statistic/accessory-detail/change'
  const { backOffice } = await launch({ as: 'clerk', open: correction, query: { id: 4 }, before: backOffice => void backOffice.answer('GET', '/erp/accessory/getAccessorySellDetailById', {
    code: 200,
    data: { id: 4, accessoryName: '散装数据线', sellAmount: '***', sellNum: 3, otherAmount: '***', isGift: 1, collectionStatus: null },
  }) })
  await expect.element(fields('额外成本')).toBeDisabled()
  await screen.getByText('保存', { exact: true }).click()
  await expect.element(screen.getByText('请输入正确的销售金额')).toBeVisible()
  await screen.getByRole('checkbox', { name: '赠品' }).click()
  await screen.getByText('保存', { exact: true }).click()
  await expect.poll(() => topScreen()!.route).not.toBe(correction)
  expect(backOffice.requests.find(({ path }) => path === '/erp/accessory/updateAccessorySellDetail')!.body).toMatchObject({ sellAmount: '', otherAmount: 0, isGift: 2, collectionStatus: 2 })
})
