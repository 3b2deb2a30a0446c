import type { MachineRecord } from '#back-office/data/stock'
import type { BackOffice } from '#back-office/index'
import { expect, test, vi } from 'vitest'
import { open } from '@/framework'
import { topScreen } from '@/framework/stack'
import { colleague, launch, screen, shown, told } from './launch'

const stockTab = '/pages/library/index/index'

const usedInFirstShop = ({ store }: BackOffice) => store.machines.filter({ machineStatus: 2, shopId: 1, machineType: 1 }) as [MachineRecord, MachineRecord, MachineRecord, ...MachineRecord[]]
const cardOf = ({ imeiNoFirst }: MachineRecord) => screen.getByRole('article').filter({ hasText: imeiNoFirst })
const tap = (name: string) => screen.getByRole('button', { name, exact: true }).click()

async function startBatch(name: string) {
  await tap('批量操作')
  await screen.getByText(name).click()
}

test('a machine goes into the mini-shop and out of it, and onto the marketplace, without its list losing its place', async () => {
  const { backOffice } = await launch({ as: 'administrator', open: stockTab })
  const [machine] = usedInFirstShop(backOffice)
  const card = cardOf(machine)

  await card.getByText('上架小店').click()
  await shown('确认上架到小店？')
  await tap('取消')
  expect(machine.storeMallFlag).toBe(1)
  await card.getByText('上架小店').click()
  await tap('确认')
  await told('上架成功')
  await card.getByText('下架小店').click()
  await shown('确认从小店下架此机器？')
  machine.wholesaleAmount = ''
  await tap('确认')
  await told('下架成功')
  await expect.element(card.getByText('上架小店')).toBeVisible()
  await card.getByText('上架小店').click()
  await shown('未填写零售价或同行价，确认上架到小店？')
  await tap('取消')

  await card.getByText('共享').click()
  await tap('确认同步')
  await told('同行价不能为空，请填写后重新发布')
  machine.wholesaleAmount = 2310
  await card.getByText('共享').click()
  await tap('确认同步')
  await told('同步成功')
  await expect.element(card.getByText('已共享')).toBeDisabled()
  expect(machine.storeMallFlag).toBe(1)
  expect(backOffice.store.marketplaceListings.get({ machineId: machine.machineId }).machineStatus).toBe(1)
})

test.each<[string, Partial<MachineRecord>, number, string]>([
  ['a model typed by hand', { productId: '', fineness: '' }, 0, '共享至“Zelvo塘”，型号需为系统内置型号，请重新选择'],
  ['a used machine without a grade', { fineness: '' }, 0, '共享至“Zelvo塘”，成色为必填项，请选择'],
  ['a new machine, which has no grade', { fineness: '', machineType: 2 }, 0, '确认将机器同步至“Zelvo塘”小程序？'],
  ['a store without a marketplace shop', {}, 1, '暂未开通“Zelvo塘”店铺'],
  ['a clerk of such a store', {}, 2, '只有管理员才能设置Zelvo塘店铺'],
])('sharing %s', async (_, fields, shop, message) => {
  await launch({
    as: 'administrator',
    open: '/pages-store/library/search/index',
    query: { searchValue: '4512345' },
    before: ({ store, answer }) => {
      store.machines.update({ imeiNoFirst: '356789104512345' }, fields)
      answer('GET', '/erp/zvt/getShopAuth', { code: 200, data: shop })
    },
  })
  await screen.getByText('共享', { exact: true }).click()
  await shown(message)
})

test('a machine that a customer has ordered is deleted only after a warning, and the record says by whom', async () => {
  const { backOffice } = await launch({ as: 'administrator', open: stockTab })
  const ordered = backOffice.store.machines.get(backOffice.store.listings.get({ productStatus: 5 }).machineId)
  const remove = () => cardOf(ordered).getByRole('button', { name: '删除' }).click()
  await remove()
  await expect.element(screen.getByText('确认删除（5s）')).toBeDisabled()
  await tap('暂不删除')
  await remove()
  await expect.element(screen.getByText('确认删除（1s）')).toBeDisabled()
  await tap('确认删除')
  await shown('确认从库存中删除该机器？')
  await tap('确认')
  await told('已从库存中删除')
  await expect.element(cardOf(ordered)).not.toBeInTheDocument()
  expect(backOffice.store.machines.find(ordered.machineId)).toBeUndefined()
  expect(backOffice.store.deletedMachines.get(ordered.machineId)).toMatchObject({ delUserName: '陈志强', storeMallFlag: 1 })

  await screen.getByLabelText('删除记录').click()
  await expect.element(cardOf(ordered)).toBeVisible()
})

test('several machines at once: only those that it makes sense for, and not those that a colleague has sold', async () => {
  const { backOffice } = await launch({ as: 'administrator', open: stockTab })
  const machines = usedInFirstShop(backOffice).slice(0, 10)
  const outside = machines.filter(({ storeMallFlag }) => storeMallFlag === 1)
  await startBatch('批量上架小店')
  await tap('确认上架')
  await told('请选择机器')
  await screen.getByText('全选').click()
  await shown(`已选：${outside.length}台`)

  await colleague(backOffice, 'administrator')('/erp/sell/outboundMachineBatch', { machineIds: [outside[0]!.machineId], sellAmount: '2500', paymentStatus: '2' })
  await tap('确认上架')
  await tap('确认')
  await told(`${outside[0]!.productName}已不在库存`)
  await shown(`已选：${outside.length - 1}台`)
  await tap('确认上架')
  await tap('确认')
  await told(`${outside.length - 1}台机器上架成功`)
  expect(machines.slice(1).map(({ storeMallFlag }) => storeMallFlag)).toEqual(machines.slice(1).map(() => 2))

  await startBatch('批量删除')
  const removed = [machines[1]!, machines[3]!]
  for (const machine of removed)
    await cardOf(machine).getByRole('checkbox', { name: '选择' }).click()
  await tap('确认删除')
  await shown(`确认从库存中删除该机器？ 2台：${removed.map(({ productName }) => productName).join('、')}`)
  await tap('确认')
  await told('已从库存中删除')
  await shown('批量操作')

  await startBatch('批量共享')
  await tap('确认同步')
  await told('后台正在同步中，请稍候在【我的-Zelvo塘】查看')
  const stock = backOffice.store.machines.filter({ machineStatus: 2, tenantId: 1 })
  const isShared = ({ machineId }: MachineRecord) => backOffice.store.marketplaceListings.some({ machineId })
  expect(stock.filter(machine => !isShared(machine))).toEqual(stock.filter(({ productId }) => !productId))
})

test('the administrator takes the whole stock away as a table', async () => {
  const copied = vi.spyOn(navigator.clipboard, 'writeText').mockResolvedValue()
  const { backOffice } = await launch({ as: 'administrator', open: stockTab })
  await tap('导出')
  await tap('复制下载链接')
  await told('复制成功，请用浏览器打开下载')
  const table = await (await fetch(copied.mock.lastCall![0])).text()
  const stock = backOffice.store.machines.filter({ machineStatus: 2, tenantId: 1 })
  expect(table.split('\r\n')).toHaveLength(1 + stock.length)
  expect(table).toContain('"iPhone 13","128G","午夜色","95新","\t356789104512345","2180"')
})

test('a clerk deletes what they may, where the list knows', async () => {
  const { backOffice } = await launch({ as: 'clerk', open: stockTab, before: ({ store }) => store.accounts.update('13800138001', { functionPurviewKey: ['store_delete'] }) })
  const { rows } = await colleague(backOffice, 'clerk')('/erp/stock/selectMachineDetail', { machineType: '1', pageNum: 1, pageSize: 10 })
  const shut = rows.find(({ isDelAuth }: { isDelAuth: boolean }) => !isDelAuth)
  await expect.element(cardOf(shut)).toBeVisible()
  await expect.element(cardOf(shut).getByRole('button', { name: '删除' })).not.toBeInTheDocument()
  await open('/pages-store/library/search/index', { searchValue: shut.imeiNoFirst })
  await expect.element(cardOf(shut).getByRole('button', { name: '删除' })).toBeVisible()
})

test('a clerk without these rights neither deletes nor exports', async () => {
  await launch({ as: 'clerk', open: stockTab, before: ({ store }) => store.accounts.update('13800138001', { functionPurviewKey: ['store'] }) })
  await tap('批量操作')
  await shown('批量出库')
  expect(topScreen()!.route).toBe(stockTab)
  for (const name of ['删除', '导出', '批量删除'])
    await expect.element(screen.getByText(name)).not.toBeInTheDocument()
  await expect.element(screen.getByRole('button', { name: '删除' })).not.toBeInTheDocument()
})
