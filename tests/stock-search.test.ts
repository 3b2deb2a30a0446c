import type { BackOffice } from '#back-office/index'
import type { MachineSearchItem } from '@/records/stock'
import { expect, test } from 'vitest'
import { userEvent } from 'vitest/browser'
import { defineComponent, h } from 'vue'
import FoundCard from '@/features/stock/FoundCard.vue'
import { back, open, switchTab, topScreen } from '@/framework/stack'
import { standIn } from '@/platform/stand-in'
import { storage } from '@/platform/storage'
import { launch, launchScreens, screen, shown } from './launch'

const inStock = '/pages-store/library/search/index'
const lookup = '/erp/stock/getMachineDetailByImei'

const top = () => topScreen()!
const asked = ({ requests }: BackOffice, path = lookup) => requests.filter(request => request.path === path).map(({ query }) => query.imei)
const field = screen.getByRole('searchbox')
const buttons = () => screen.getByRole('article').getByRole('button').elements().map(({ textContent }) => textContent!.trim())
const search = (text: string) => userEvent.fill(field, text).then(() => userEvent.keyboard('{Enter}'))

test('what was searched for is offered again; an emptied field ends a search', async () => {
  const { backOffice } = await launch({ as: 'administrator', open: inStock, before: () => storage.set('historyList', Array.from({ length: 19 }, (_, at) => `${1000 + at}`)) })
  await expect.element(field).toHaveFocus()
  await search('4512')
  await shown('IMEI：356789104512345')
  await search('0000')
  await shown('没有搜索到相关机器')
  // The 21st text makes room for the next one, too.
  expect(storage.get('historyList')).toEqual(['0000', '4512', ...Array.from({ length: 17 }, (_, at) => `${1000 + at}`)])

  const reply = Promise.withResolvers<void>()
  const found = backOffice.answer('GET', lookup, async (usual) => {
    await reply.promise
    return usual()
  })
  await search('3567')
  await userEvent.clear(field)
  reply.resolve()
  found()
  await screen.getByText('4512', { exact: true }).click()
  await expect.poll(() => screen.getByRole('article').elements().length).toBe(1)
  await userEvent.clear(field)
  await screen.getByText('清空历史').click()
  await shown('暂无历史记录')
  expect(storage.get('historyList')).toEqual([])
  expect(asked(backOffice)).toEqual(['4512', '0000', '3567', '4512'])
})

test('hundreds of machines are drawn page by page, and are up to date after a visit to one of them', async () => {
  const { backOffice } = await launch({ as: 'administrator', open: inStock, query: { searchValue: '3567' } })
  const rows = () => screen.getByRole('article').elements().length
  await expect.poll(rows).toBe(10)
  top().scroller!.scrollTop = 1e6
  await expect.poll(rows).toBe(20)
  await screen.getByRole('article').last().getByRole('heading').click()
  await expect.poll(() => top().route).toBe('/pages-store/library/edit-entry-lib/index')
  back()
  await expect.poll(() => asked(backOffice)).toEqual(['3567', '3567'])
  expect(rows()).toBeGreaterThanOrEqual(20)
})

test('a sale that completes a bookkeeping entry begins with its amount; that search offers nothing but sales', async () => {
  const { backOffice } = await launch({ as: 'administrator', open: inStock, query: { searchValue: '4512345', type: 'sell-out', flowId: 2, accountsAmount: '2560' } })
  await shown('IMEI：356789104512345')
  expect(buttons()).toEqual(['复制', '出库'])
  await screen.getByText('出库', { exact: true }).click()
  await expect.element(screen.getByLabelText('销售金额')).toHaveValue('2560')
  await screen.getByText('确认出库').click()
  await shown('机器数量: 1台')
  expect(backOffice.store.bookkeeping.get(2).machineId).toBe(1)
  // The result has taken the place of the search.
  await screen.getByText('返回', { exact: true }).click()
  await expect.poll(() => top().route).not.toBe(inStock)
})

test('from the home a machine is found wherever it is, and what became of it', async () => {
  const { backOffice } = await launch({ as: 'administrator' })
  await switchTab('/pages/mall/index/index')
  const again = backOffice.store.machines.get(({ returnSourceMachineId }) => !!returnSourceMachineId)
  standIn.scanResult = again.imeiNoFirst
  await screen.getByRole('button', { name: '扫码' }).first().click()
  await expect.element(field).toHaveValue(again.imeiNoFirst)
  const [now, before] = [screen.getByRole('article').nth(0), screen.getByRole('article').nth(1)]
  await expect.element(now.getByText('出库', { exact: true })).toBeVisible()
  await expect.element(before.getByText('已退货')).toBeVisible()
  await expect.element(before.getByText('退货入库')).not.toBeInTheDocument()
  for (const [card, route, machineId] of [
    [now, '/pages-store/library/edit-entry-lib/index', again.machineId],
    [before, '/pages-store/statistic/return-detail/index', again.returnSourceMachineId],
  ] as const) {
    await card.getByRole('heading').click()
    await expect.poll(() => [top().route, top().query]).toEqual([route, { machineId: String(machineId) }])
    back()
  }

  const sold = backOffice.store.machines.get({ machineStatus: 3 })
  await search(sold.imeiNoFirst)
  await shown('退货入库')
  // A colleague corrects the sale.
  Object.assign(backOffice.store.sales.get({ machineId: sold.machineId }), { sellAmount: 2000, collectionStatus: 2 })
  await screen.getByText('退货入库').click()
  await expect.element(screen.getByLabelText('退款金额')).toBeVisible()
  await screen.getByLabelText('退款金额').fill('100')
  await screen.getByText('确认', { exact: true }).click()
  await expect.poll(() => top().query).toMatchObject({ machineId: String(sold.machineId), returnAmount: '100', resetEntryLib: (Number(sold.purchaseAmount) - 1900).toFixed(2) })
})

test('codes that come as texts offer the same', async () => {
  const found = { productName: 'iPhone 13', machineType: '1', isAddZvt: true, isCosell: true }
  const { backOffice } = await launch({ as: 'administrator' })
  backOffice.answer('GET', '/erp/store/getMachineListByImei', { code: 200, current: [
    { ...found, machineId: 1, machineStatus: '2', storeMallFlag: '2' },
    { ...found, machineId: 2, machineStatus: '3', storeMallFlag: '1', sellType: '1' },
    { ...found, machineId: 3, machineStatus: '3', storeMallFlag: '1', sellType: '2' },
  ] })
  await open('/pages-store/mall/search/index', { searchValue: '4512' })
  await shown('下架小店')
  await expect.poll(() => screen.getByText('退货入库').elements()).toHaveLength(1)
  await shown('已退货')
})

test('a scan at the counter leads to the machine, and its sale to the records of its branch', async () => {
  const { backOffice } = await launch({ as: 'administrator' })
  backOffice.store.machines.update(1, { shopId: 2 })
  await switchTab('/pages/start/index/index')
  await screen.getByText('销 售').click()
  standIn.scanResult = '356789104512345'
  await screen.getByText('扫码出库').click()
  await shown('IMEI:356789104512345')
  await expect.poll(buttons).toEqual(['复制', '', '上架', '出库'])
  await screen.getByText('出库', { exact: true }).click()
  await screen.getByLabelText('销售金额').fill('2500')
  await screen.getByText('确认出库').click()
  await expect.poll(() => top().route).toBe('/pages-store/statistic/outlib-list/index')
  await shown('龙华分店')
  expect(backOffice.store.machines.get(1).machineStatus).toBe(3)
})

const phone = { machineType: 1, fineness: '95新', productName: 'iPhone 13', betweentNum: 3, betweentDay: '3天', totalCost: 900, imeiNoFirst: '356789104512345', paymentStatus: 1 }
const sale = { machineStatus: 3, sellType: 1, collectionStatus: 2, sellTime: '2026-12-01 10:00:00', sellAmount: 1000, sellGrossProfit: '***', sellChannelName: '张伟', sellRemark: '' }

test.each<[string, Partial<MachineSearchItem>, string[], string[]]>([
  ['in stock', { machineStatus: 2, retailAmount: 0 }, ['3天', '成本:￥900', '零售:￥--', '未结清'], ['销售']],
  ['that waits to be booked in', { machineStatus: 1 }, ['iPhone 13', 'IMEI：356789104512345'], ['3天', '成本', '销售']],
  ['that was sold', sale, ['2026-12-01 10:00:00', '入未结清', '出已结清', '销售金额:￥1000', '总成本:￥900', '毛利:￥***', '销售渠道：张伟', '出库备注:--'], ['3天', '同行', '已退货']],
  ['that came back', { ...sale, sellType: 2 }, ['已退货'], ['3天']],
])('the card of a machine %s', async (_, fields, texts, absent) => {
  await launchScreens({ '/pages/common/login/index': defineComponent(() => () => h(FoundCard, { machine: { ...phone, ...fields } as MachineSearchItem })) })
  const text = document.querySelector('article')!.textContent
  for (const part of texts)
    expect(text).toContain(part)
  for (const part of absent)
    expect(text).not.toContain(part)
})
