/*
 * Walks two long journeys through the app, one as a store's administrator and one as a company, in
 * which later steps build on the state that earlier ones left. A machine is shared from the shop,
 * the path on its card is opened as the receiver would, and the same path is opened again once the
 * machine was taken off. The store's journey also fills in the profile, takes in a machine and
 * follows a saved QR picture to the shop; the company's begins with the search for a sold machine.
 */
import type { MiniProgramCard } from '@/platform/wechat'
import { expect, test } from 'vitest'
import { userEvent } from 'vitest/browser'
import { isInStock } from '#back-office/company-stock'
import { openAsReceiver } from '#back-office/tray/receiver'
import { open, topScreen, userBack } from '@/framework/stack'
import { standIn } from '@/platform/stand-in'
import { giveFiles } from './files'
import { fieldOf, launch, screen, shown, told } from './launch'
import { scan } from './printer'

/**
 * Exact names matter, since 确认 is also the beginning of 确认入库.
 */
const tap = (name: string) => screen.getByRole('button', { name, exact: true }).first().click()
const first = screen.getByRole('article').first()

/**
 * Waiting for another screen on top keeps a second call from starting at the one that is still
 * leaving. Ids are compared because two screens in the stack could share a route.
 */
async function goBack() {
  const { id } = topScreen()!
  userBack('arrow')
  await expect.poll(() => topScreen()!.id).not.toBe(id)
}

/** The path on the newest card that went to a chat. */
function receiver() {
  // Call this before the first share, as it takes over standIn.wechat. The function it returns
  // waits for exactly one card more than there were, so an earlier card can't be taken for the new
  // one.
  const cards: MiniProgramCard[] = []
  standIn.wechat = async card => void cards.push(card)
  return async (audience: string) => {
    const before = cards.length
    await screen.getByText(audience, { exact: true }).last().click()
    await expect.poll(() => cards).toHaveLength(before + 1)
    return cards.at(-1)!.miniProgram.path
  }
}

test('a store fills in its shop, offers a machine there, and whoever gets it shared sees their price until it is taken off', async () => {
  const { backOffice } = await launch({ as: 'administrator' })
  const send = receiver()

  await tap('小店设置')
  giveFiles(new File(['front'], 'front.png', { type: 'image/png' }))
  await screen.getByLabelText('添加').first().click()
  await screen.getByText('相册选照片').click()
  await shown('上传成功')
  await fieldOf('手机号').fill('13911112222')
  await screen.getByText('09:30 至 21:00').click()
  // The columns are start hour, start minute, end hour and end minute: 10, 00, 22, 30 becomes
  // 10:00-22:30. An item is looked up within its own column, as the same number can stand in
  // several.
  const columns = topScreen()!.popupPlace.querySelectorAll('.van-picker-column')
  ;['10', '00', '22', '30'].forEach((text, at) =>
    Array.from(columns[at]!.querySelectorAll('li')).find(item => item.textContent === text)!.click())
  await screen.getByText('确认', { exact: true }).click()
  await screen.getByText('定位', { exact: true }).click()
  await screen.getByPlaceholder('请输入地址').fill('深圳市华强北路1002号')
  await tap('确定')
  await tap('保存')
  await told('保存成功')
  await shown('营业时间：10:00-22:30')
  // 二楼B218 isn't typed in this test; it was in the profile before and has to survive the new
  // address.
  await shown('深圳市华强北路1002号二楼B218')

  await tap('开单')
  await screen.getByText('手动入库').click()
  await screen.getByText('iPhone 16 Plus').click()
  await screen.getByText('256G').click()
  await screen.getByLabelText('入库成本').fill('4321')
  await fieldOf('同行价').fill('4600')
  await fieldOf('零售价').fill('5100')
  await screen.getByRole('switch', { name: '小店', exact: true }).click()
  await screen.getByText('确认入库').click()
  await told('入库成功')
  await expect.poll(() => topScreen()!.route).toBe('/pages/library/index/index')

  await tap('首页')
  await expect.element(first).toMatchTextContent('iPhone 16 Plus')
  await first.getByLabelText('更多').click()
  await first.getByText('分享').click()
  const card = await send('顾客')
  await openAsReceiver(card)
  await shown('零售价：￥5100')
  await expect.element(screen.getByText(/4600/)).not.toBeInTheDocument()
  await tap('聊一聊')
  // The number is the one saved in the settings above, so the receiver's page must read the new
  // profile.
  await expect.poll(() => standIn.departures.at(-1)).toMatchObject({ kind: 'call', text: expect.stringContaining('13911112222') })
  await goBack()
  await userBack('arrow')

  await first.getByLabelText('更多').click()
  await first.getByText('下架').click()
  await tap('确认')
  await told('下架成功')
  // The card is the one sent while the machine was on offer, so its path stays the same and the
  // page has to notice the change.
  await openAsReceiver(card)
  await shown(/来晚了，商品已下架/)
  await tap('我知道了')

  await tap('二维码')
  await screen.getByText(/^同行 /).click()
  await tap('保存到相册')
  await told('保存成功')
  // The poster is read back from the saved picture, and its address goes into q in encoded form,
  // the way WeChat hands a scanned link to a page.
  const address = await scan(standIn.departures.at(-1)!.picture!)
  await open('/pages-store/mall/share-index/index', { q: encodeURIComponent(address) })
  await shown('华强手机店')
  const offered = backOffice.store.machines.filter({ tenantId: 1, storeMallFlag: 2, machineStatus: 2 })
  await expect.element(first).toMatchTextContent('同行价')
  // Which offered machine comes first isn't fixed, so its name is found through the text of the
  // card.
  const { productName } = offered.find(({ productName }) => first.element().textContent.includes(productName))!
  await first.getByRole('heading').click()
  await shown(productName)
  await shown(/^同行价：/)
  await expect.element(screen.getByText(/^零售价/)).not.toBeInTheDocument()
})

test('a company finds a sold machine from its home, shares another and takes it off', async () => {
  const { backOffice } = await launch({ as: 'company' })
  const send = receiver()
  const sold = backOffice.company.machines.of(1).rows.find(machine => !isInStock(machine))!
  await screen.getByText(/IMEI/).first().click()
  await tap('机器编号')
  await userEvent.fill(screen.getByRole('searchbox'), sold.machineNo)
  await tap('查询')
  await first.getByRole('heading').click()
  await expect.poll(() => topScreen()!).toMatchObject({ route: '/pages-company/publicPage/MachineDetail', query: { orderId: String(sold.orderId) } })
  // One step leaves the machine's page, the next the search, and the home is on top again.
  await goBack()
  await goBack()

  await screen.getByText('我的小店').click()
  await first.getByLabelText('更多').click()
  await first.getByText('分享').click()
  const card = await send('顾客')
  // The first card isn't fixed either, so the id comes from the query of the shared path:
  // ?tenantId=1&orderId=9001 would give '9001'.
  const { orderId } = Object.fromEntries(new URLSearchParams(card.split('?')[1]))
  await userBack('arrow')
  await first.getByLabelText('更多').click()
  await first.getByText('下架').click()
  await tap('确认')
  await told('下架成功')
  expect(backOffice.company.machines.get(orderId!).publishPlatforms).not.toContain('小店')

  await openAsReceiver(card)
  await shown(/来晚了，商品已下架/)
})
