import type { MachineRecord } from '#back-office/data/stock'
import type { BackOffice } from '#back-office/index'
import type { Account } from './launch'
import { expect, test } from 'vitest'
import { userEvent } from 'vitest/browser'
import { offerOnMarketplace } from '#back-office/marketplace'
import { refuse } from '#back-office/reply'
import { back, open, topScreen, userBack } from '@/framework/stack'
import { standIn } from '@/platform/stand-in'
import { giveFiles } from './files'
import { fieldOf, launch, screen, told } from './launch'

const route = '/pages-store/library/edit-entry-lib/index'
const top = () => topScreen()!
const chip = (name: string) => screen.getByRole('button', { name, exact: true })
const isChosen = (name: string) => expect.element(chip(name)).toHaveAttribute('aria-pressed', 'true')
const saves = ({ requests }: BackOffice, path = '/erp/machine/updateBaseProperty') => requests.filter(request => request.path === path).map(({ body }) => body)

/** The first iPhone 13 in stock, changed as the case needs it, on its page. */
async function openMachine(changes: Partial<MachineRecord> = {}, { as = 'administrator', query = {}, isShared = false }: { as?: Account, query?: object, isShared?: boolean } = {}) {
  const { backOffice } = await launch({
    as,
    open: '/pages/library/index/index',
    before({ store }) {
      store.machines.update(1, changes)
      if (isShared)
        offerOnMarketplace({ own: store }, 1, 2300)
    },
  })
  await open(route, { machineId: 1, ...query })
  await expect.element(screen.getByRole('heading', { name: '入库信息' })).toBeVisible()
  return { backOffice, machine: backOffice.store.machines.get(1) as MachineRecord }
}

async function addPhoto() {
  giveFiles(new File(['content'], 'picked', { type: 'image/png' }))
  await screen.getByLabelText('添加').click()
  await screen.getByText('相册选照片').click()
}

test('quick corrections go out together, and the list beneath shows them', async () => {
  const { backOffice, machine } = await openMachine()
  for (const name of ['256G', '国行', '粉色'])
    (chip(name).element() as HTMLElement).click()
  await isChosen('256G')
  await told('修改成功')
  expect(saves(backOffice)).toEqual([expect.objectContaining({ machineId: 1, memory: '256G', color: '粉色', buyChannel: '', fineness: '95新' })])
  expect(machine.machinePropertyList).not.toContainEqual(expect.objectContaining({ propertyKey: 'buyChannel' }))

  // What is still being typed is saved on the way out, and a colleague's correction stays.
  Object.assign(machine, { fineness: '9新', machinePropertyList: [...machine.machinePropertyList!.filter(({ propertyKey }) => propertyKey !== 'fineness'), { propertyKey: 'fineness', propertyValue: '9新' }] })
  await screen.getByPlaceholder('请输入电池健康').fill('81')
  userBack('arrow')
  await expect.poll(() => top().route).toBe('/pages/library/index/index')
  await expect.element(screen.getByText('256G 粉色 9新 电池81%', { exact: false }).first()).toBeVisible()
  expect(saves(backOffice)).toHaveLength(2)
})

test.each([
  ['请输入电池健康', '101', '电池健康不能大于100'],
  ['版本示例：17.6.1', '17..6', '版本号格式有误'],
])('%s: %s gives way to what was there', async (placeholder, wrong, message) => {
  const { backOffice } = await openMachine({ batteryHealth: '88', systemVersion: '17.1', machinePropertyList: [] })
  const field = screen.getByPlaceholder(placeholder)
  const before = (field.element() as HTMLInputElement).value
  expect(before).toMatch(/^(?:88|17\.1)$/)
  await field.fill(wrong)
  await userEvent.tab()
  await told(message)
  await expect.element(field).toHaveValue(before)
  await field.fill('')
  await userEvent.tab()
  await told('修改成功')
  expect(saves(backOffice)).toHaveLength(1)
})

test('what is edited outlives a slow save and the reload after it', async () => {
  const { backOffice, machine } = await openMachine()
  const first = Promise.withResolvers<void>()
  const allow = backOffice.answer('PUT', '/erp/machine/updateBaseProperty', async (usual) => {
    await first.promise
    return usual()
  })
  await chip('256G').click()
  await expect.poll(() => saves(backOffice).length).toBe(1)
  await chip('粉色').click()
  await screen.getByPlaceholder('请输入电池健康').fill('7')
  allow()
  first.resolve()
  await expect.poll(() => machine.color).toBe('粉色')
  await told('修改成功')
  await expect.element(screen.getByPlaceholder('请输入电池健康')).toHaveValue('7')
  await isChosen('256G')
  expect(saves(backOffice).map(({ memory, color, batteryHealth }) => [memory, color, batteryHealth])).toEqual([['256G', '午夜色', '100'], ['256G', '粉色', '100']])

  // A refusal has been told; the next look shows what holds.
  backOffice.answer('PUT', '/erp/machine/updateBaseProperty', () => refuse('暂无权限修改该机器'))
  await chip('128G').click()
  await told('暂无权限修改该机器')
  await isChosen('128G')
  await screen.getByText('修改', { exact: true }).click()
  await expect.poll(() => top().route).toBe('/pages-store/library/edit-entry-lib-price/index')
  back()
  await isChosen('256G')
})

test('what was chosen without a connection goes out with the next choice', async () => {
  const { backOffice, machine } = await openMachine()
  const mend = backOffice.answer('GET', '/erp/stock/getMachineById/1', () => Promise.reject(new TypeError('Failed to fetch')))
  await chip('粉色').click()
  await told('请检查网络连接')
  mend()
  await isChosen('粉色')
  await chip('256G').click()
  await told('修改成功')
  expect(machine).toMatchObject({ color: '粉色', memory: '256G' })

  // There may be no next one.
  const heal = backOffice.answer('GET', '/erp/stock/getMachineById/1', () => Promise.reject(new TypeError('Failed to fetch')))
  await chip('午夜色').click()
  await told('请检查网络连接')
  heal()
  await userBack('system')
  await expect.poll(() => machine.color).toBe('午夜色')
})

test('what can be said of a model may not come, or be nothing: the rest of the machine is there', async () => {
  const { backOffice } = await launch({ as: 'administrator' })
  const groups = `/erp/common/product/getPropertyAll/${backOffice.store.machines.get(1).productId}`
  const answerAgain = backOffice.answer('GET', groups, () => refuse('查询失败'))
  await open(route, { machineId: 1 })
  await expect.element(chip('上架小店')).toBeVisible()
  answerAgain()
  await chip('加载失败，点击重试').click()
  await isChosen('95新')
  back()

  backOffice.answer('GET', groups, { code: 200, data: [] })
  await open(route, { machineId: 1 })
  await expect.element(chip('上架小店')).toBeVisible()
  await expect.element(chip('加载失败，点击重试')).not.toBeInTheDocument()
})

test('a shared machine keeps a grade; new ones have none', async () => {
  const { backOffice } = await openMachine({}, { isShared: true })
  await chip('95新').click()
  await isChosen('95新')
  await chip('9新').click()
  await told('修改成功')
  expect(saves(backOffice)).toMatchObject([{ fineness: '9新' }])

  const { backOffice: other } = await openMachine({ machineType: 2 })
  await expect.element(screen.getByText('成色')).not.toBeInTheDocument()
  await expect.element(screen.getByText('电池健康')).not.toBeInTheDocument()
  await chip('256G').click()
  await told('修改成功')
  expect(Object.keys(saves(other)[0])).not.toEqual(expect.arrayContaining(['fineness']))
})

test('photos are saved once they are stored, and nobody leaves one behind unasked', async () => {
  const { backOffice, machine } = await openMachine()
  const stored = machine.imageList.length
  const upload = Promise.withResolvers<void>()
  backOffice.answer('POST', '/third/api/common/hw_obs/uploadFile', async (usual) => {
    await upload.promise
    return usual()
  })
  await addPhoto()
  await expect.element(screen.getByText(`照片/视频（${stored + 1}/12）`)).toBeVisible()
  // A reload doesn't take away what is on its way.
  await chip('256G').click()
  await told('修改成功')
  userBack('arrow')
  await screen.getByText('继续上传').click()
  expect(saves(backOffice, '/erp/machine/updateImages')).toEqual([])
  upload.resolve()
  await expect.poll(() => machine.imageList.length).toBe(stored + 1)

  await screen.getByLabelText('删除').first().click()
  userBack('arrow')
  await expect.poll(() => top().route).toBe('/pages/library/index/index')
  expect(machine.imageList).toHaveLength(stored)
})

test('a report needs a model of the catalogue', async () => {
  const { machine } = await openMachine({ productId: '' })
  await screen.getByText('填写报告').click()
  await screen.getByText('去修改').click()
  await expect.poll(() => top().query).toEqual({ editModlID: '1', machineType: 'old' })
  machine.productId = 15
  back()
  await chip('粉色').click()
  await expect.poll(() => machine.color).toBe('粉色')
  await screen.getByText('填写报告').click()
  await expect.poll(() => top().query).toMatchObject({ machineId: '1', machObj: { productId: 15, color: '粉色' } })
})

test('a machine is sold from its page for a bookkeeping entry, or deleted there', async () => {
  const { backOffice, machine } = await openMachine({}, { query: { openOutLibDrawer: true } })
  await expect.element(screen.getByPlaceholder('0.00')).toHaveFocus()
  await userEvent.keyboard('2600')
  await screen.getByText('确认出库').click()
  await expect.element(screen.getByText('出库成功！')).toBeVisible()
  expect(machine.machineStatus).toBe(3)
  expect(saves(backOffice, '/erp/sell/outboundMachine')).toMatchObject([{ machineId: 1, sellAmount: '2600' }])
  await screen.getByText('返回', { exact: true }).click()
  await expect.poll(() => top().route).toBe('/pages/library/index/index')

  await open(route, { machineId: 2 })
  await screen.getByText('删除', { exact: true }).click()
  await screen.getByText('确认', { exact: true }).click()
  await told('已从库存中删除')
  await expect.poll(() => top().route).toBe('/pages/library/index/index')

  // A colleague deletes the next one.
  await open(route, { machineId: 3 })
  await screen.getByText('修改', { exact: true }).click()
  await expect.poll(() => top().route).not.toBe(route)
  backOffice.store.machines.remove(3)
  back()
  await told('记录不存在')
  await expect.poll(() => top().route).toBe('/pages/library/index/index')
})

test('a price is corrected by one digit, whatever cents and length the others came with', async () => {
  const { backOffice } = await launch({ as: 'administrator' })
  backOffice.answer('GET', '/erp/stock/getMachineById/1', { code: 200, data: {
    machineId: 1,
    productName: 'iPhone 13',
    shopName: '华强北总店',
    purchaseAmount: '2180.50',
    wholesaleAmount: '2310.00',
    retailAmount: '2510.00',
    machineDescribe: '好'.repeat(151),
  } })
  await open('/pages-store/library/edit-entry-lib-price/index', { machineId: 1 })
  await expect.element(screen.getByText('零售价')).toBeVisible()
  await expect.element(fieldOf('零售价')).toHaveValue('2510')
  await userEvent.click(fieldOf('零售价'))
  await userEvent.keyboard('{End}{Backspace}5{Enter}')
  expect(saves(backOffice, '/erp/machine/updateWarehousing')).toEqual([])
  await userEvent.click(fieldOf('外部备注'))
  await userEvent.keyboard('{Control>}{End}{/Control}{Backspace}坏了')
  await screen.getByText('保存').click()
  await told('修改成功')
  expect(saves(backOffice, '/erp/machine/updateWarehousing')).toMatchObject([{ purchaseAmount: '2180.50', wholesaleAmount: '2310', retailAmount: '2515', machineDescribe: `${'好'.repeat(150)}坏` }])
})

test('a deleted machine keeps its sale, its return and its pictures', async () => {
  const { backOffice } = await launch({ as: 'administrator', open: '/pages-store/library/delete-machine-detail/index', query: { machineId: 1003 } })
  await expect.element(screen.getByText('退货信息')).toBeVisible()
  await expect.element(screen.getByText('出库信息')).toBeVisible()
  back()
  await open('/pages-store/library/delete-machine-detail/index', { machineId: 1002 })
  await expect.element(screen.getByText('机器信息')).toBeVisible()
  expect(screen.getByText('出库信息').elements()).toEqual([])
  backOffice.store.deletedMachines.get(1001).imageList = backOffice.store.machines.get(2).imageList
  back()
  await open('/pages-store/library/delete-machine-detail/index', { machineId: 1001 })
  await screen.getByText('视频', { exact: true }).click()
  await expect.poll(() => document.querySelector('video')?.readyState).toBeGreaterThan(1)
})

/** The first machine that this user had booked in and that was sold, on its page. */
async function openSold(as: Account = 'administrator') {
  const { backOffice } = await launch({ as, open: '/pages/library/index/index' })
  const machine = backOffice.store.machines.get({ machineStatus: 3, ownerId: as === 'clerk' ? 2 : 1 }) as MachineRecord
  await open('/pages-store/statistic/detail/index', { machineId: machine.machineId })
  return { machine, sale: backOffice.store.sales.get({ machineId: machine.machineId }) }
}

test('the page of a sold machine follows its sale until the return', async () => {
  const { machine, sale } = await openSold()
  await expect.element(screen.getByText('已出库')).toBeVisible()
  const cards: string[] = []
  standIn.wechat = async ({ title, miniProgram }) => {
    cards.push(`${title} ${miniProgram.path}`)
  }
  await screen.getByText('分享单据').click()
  await expect.poll(() => cards).toEqual([`${sale.sellChannelName}，请查看核对您的销售单 pages-repairing/share-start-detail/index?sellParentNo=${sale.sellParentNo}`])
  await screen.getByText('修改', { exact: true }).first().click()
  await expect.poll(() => top()).toMatchObject({ route: '/pages-store/library/edit-entry-out-price/index', query: { machineId: String(machine.machineId) } })

  Object.assign(sale, { sellType: 2, refundAmount: 2000, billAmount: 2100, returnTime: '2026-12-23 10:00:00' })
  back()
  await expect.element(screen.getByText('已退货')).toBeVisible()
  await expect.element(screen.getByText('￥2100')).toBeVisible()
  for (const gone of ['修改', '退货入库', '分享单据'])
    expect(screen.getByText(gone, { exact: true }).elements()).toEqual([])
})

test('who may not see costs takes nothing back', async () => {
  const { machine } = await openSold('clerk')
  await expect.element(screen.getByText('￥***').first()).toBeVisible()
  await screen.getByText('退货入库').click()
  await told('当前账号暂无权限')

  machine.source = 6
  machine.errList = [{ name: '外壳', status: 'N', msg: '边框轻微磕碰' }]
  await open('/pages-store/statistic/return-detail/index', { machineId: machine.machineId })
  await expect.element(screen.getByText('已退货')).toBeVisible()
  await screen.getByText('繁星质检报告').click()
  await expect.element(screen.getByText('边框轻微磕碰')).toBeVisible()
})

test.each<[string, () => Promise<unknown>]>([
  ['offer', async () => {
    await chip('上架小店').click()
    await chip('确认').click()
  }],
  ['sell', async () => {
    await chip('出库').click()
    await screen.getByLabelText('销售金额').fill('2600')
    await chip('确认出库').click()
  }],
])('who wants to %s a machine that a colleague has deleted is led back', async (_, act) => {
  const { backOffice } = await openMachine()
  backOffice.store.machines.remove(1)
  await act()
  await expect.poll(() => top().route).toBe('/pages/library/index/index')
  await told('iPhone 13已不在库存')
})
