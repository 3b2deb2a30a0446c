import { expect, test } from 'vitest'
import { userEvent } from 'vitest/browser'
import { refuse } from '#back-office/reply'
import { runHooks, topScreen, userBack } from '@/framework/stack'
import { standIn } from '@/platform/stand-in'
import { launch, screen } from './launch'
import { connected, scan } from './printer'

const card = (name: string) => screen.getByRole('article').filter({ hasText: name })

test('accessories in stock: by category, by a scanned number, in each branch, with labels', async () => {
  const { backOffice } = await launch({ as: 'administrator', open: '/pages-store/library/accessory/index' })
  await expect.element(screen.getByText(/在库数/)).toHaveTextContent(`在库数：${backOffice.store.accessoryPieces.rows.reduce((sum, { residueNum }) => sum + residueNum, 0)}个`)
  await screen.getByRole('tab', { name: '充电' }).click()
  await screen.getByRole('radio', { name: '充电头' }).click()
  await expect.element(card('20W 快充充电头').getByText('总成本：940')).toBeVisible()
  await expect.element(card('数据线')).not.toBeInTheDocument()

  standIn.scanResult = 'https://www.zelvo.example'
  await screen.getByLabelText('扫码').click()
  await expect.element(screen.getByText('请扫描条形码')).toBeVisible()
  standIn.scanResult = backOffice.store.accessories.get({ accessoryName: 'iPhone 13 屏幕总成' }).accessoryNo
  await screen.getByLabelText('扫码').click()
  await expect.element(screen.getByText('扫码成功')).toBeVisible()
  await card('iPhone 13 屏幕总成').click()

  await expect.element(screen.getByRole('button', { name: /库存均价/ })).toHaveTextContent('￥322.86库存均价')
  await expect.element(screen.getByText('分店：龙华分店')).toBeVisible()
  const printer = await connected()
  await screen.getByText('打印', { exact: true }).click()
  await screen.getByRole('switch').click()
  await screen.getByRole('button', { name: '打印', exact: true }).last().click()
  await expect.element(screen.getByText('打印完成')).toBeVisible()
  expect(printer.labels).toHaveLength(7)
  expect(await scan(printer.labels[0].picture)).toBe(standIn.scanResult)

  // A colleague sells the last one.
  backOffice.store.accessoryPieces.update({}, { residueNum: 0 })
  userBack('system')
  await card('iPhone 13 屏幕总成').click()
  await screen.getByText('确定', { exact: true }).click()
  await expect.poll(() => topScreen()!.route).toBe('/pages-store/library/accessory/index')
  await expect.element(card('iPhone 13 屏幕总成').getByText('出库')).not.toBeInTheDocument()
})

test('accessories are picked out of one branch', async () => {
  let mend = () => {}
  const { backOffice: { store } } = await launch({ as: 'administrator', open: '/pages-store/out-lib/select-pj/index', before: backOffice => void (mend = backOffice.answer('GET', '/system/shop/getUserShopList', { code: 500, msg: '系统繁忙' })) })
  const retry = screen.getByText('加载失败，点击重试')
  await expect.element(retry).toBeVisible()
  mend()
  await retry.click()
  const count = (name: string) => card(name).getByRole('spinbutton')
  await count('iPhone 14 Pro 磁吸壳').fill('9')
  await expect.element(count('iPhone 14 Pro 磁吸壳')).toHaveValue('5')
  await card('Mate 60 Pro 透明壳').getByRole('button').last().click({ force: true })
  await expect.element(screen.getByText('库存不足，无法添加')).toBeVisible()

  await screen.getByPlaceholder('请输入配件名称/编号').fill('磁吸')
  await userEvent.keyboard('{Enter}')
  await card('充电宝').getByRole('button').last().click()
  await expect.element(count('iPhone 14 Pro 磁吸壳')).toHaveValue('5')
  await screen.getByText(/已选/).click()
  await expect.element(screen.getByText(/已选/)).toHaveTextContent('已选：6')
  await screen.getByLabelText('删除').first().click()
  await expect.element(screen.getByText(/已选/)).toHaveTextContent('已选：1')
  userBack('system')

  await screen.getByPlaceholder('请输入配件名称/编号').fill('')
  await screen.getByRole('button', { name: /所在分店/ }).click()
  await screen.getByText('龙华分店').click()
  await expect.element(screen.getByText(/已选/)).toHaveTextContent('已选：0')
  await expect.element(card('iPhone 16 Pro 磁吸壳').getByText('库存：4')).toBeVisible()

  // Where there are none, their categories go, too.
  await expect.element(screen.getByText('磁吸壳', { exact: true })).toBeVisible()
  await screen.getByRole('button', { name: /所在分店/ }).click()
  await screen.getByText('宝安分店').click()
  await expect.element(screen.getByText('暂未添加配件')).toBeVisible()
  await expect.element(screen.getByText('磁吸壳', { exact: true })).not.toBeInTheDocument()

  // A colleague books some in.
  store.accessoryPieces.update({ shopId: 2 }, { shopId: 3 })
  runHooks(topScreen()!, 'pullDown')
  await expect.element(card('iPhone 16 Pro 磁吸壳')).toBeVisible()
})

test.each([
  ['/pages-store/library/accessory/index', '/erp/accessory/getAccessoryListStatistics'],
  ['/pages-store/out-lib/select-pj/index', '/erp/accessory/getAccessoryListStatisticsForSelect'],
] as const)('what there is in %s is unknown until it is told, and then nothing is 0', async (route, path) => {
  const { backOffice } = await launch({ as: 'administrator', open: route, before: backOffice => void backOffice.answer('GET', path, () => refuse('系统繁忙')) })
  await expect.element(screen.getByText('系统繁忙')).toBeVisible()
  await expect.element(screen.getByText(/在库数/)).toHaveTextContent('在库数：--个')
  await expect.element(screen.getByRole('article').first()).toBeVisible()
  backOffice.answer('GET', path, { code: 200, data: null })
  runHooks(topScreen()!, 'pullDown')
  await expect.element(screen.getByText(/在库数/)).toHaveTextContent('在库数：0个')
  await expect.element(screen.getByText(/在库成本/)).toHaveTextContent('在库成本：￥0.00')
})
