/*
 * Checks what leaves the shop and what its receivers may see: cards for chats, the pages they
 * open, posters, and posts for the moments. Cards and departures are caught by standIn, so titles,
 * paths, pictures and copied text can be compared without WeChat or an album. Prices run through
 * several tests, because the type in a link and the way a page was opened decide which of them may
 * appear. The tests of drawn text and of captions call their helpers directly and launch no app.
 */
import type { MiniProgramCard } from '@/platform/wechat'
import type { SharedMachine } from '@/records/mini-shop-machines'
import type { MachineProperties } from '@/records/stock'
import { expect, test, vi } from 'vitest'
import { canOpen, openAsReceiver } from '#back-office/tray/receiver'
import { captionOf } from '@/features/mini-shop/moments/captions'
import { open } from '@/framework'
import { topScreen, userBack } from '@/framework/stack'
import { standIn } from '@/platform/stand-in'
import { drawPicture, loadPicture, writeLines } from '@/utils/common/drawing'
import { launch, screen, told } from './launch'
import { scan } from './printer'

/**
 * Has to run before the share, as it replaces the handler that takes the cards. The array fills
 * later, which is why callers poll it.
 */
function wechat() {
  const cards: MiniProgramCard[] = []
  standIn.wechat = async card => void cards.push(card)
  return cards
}

test.each([
  ['administrator', '/pages-store/mall/detail/index', { machineId: 2 }, '顾客', '【华强手机店】给你分享了【iPhone 15 Pro Max】', 'pages-mall/share-detail/index?tenantId=1&machineId=2&uId=1&type=customer'],
  ['company', '/pages-company/mall/detail/index', { orderId: 9001 }, '同行', '【鹏城数码优选】给你分享了【iPhone 13】', 'pages-company/mall/share-detail/index?tenantId=1&orderId=9001&uId=1&type=peer'],
] as const)('%s shares a machine', async (as, route, query, audience, title, path) => {
  await launch({ as, open: route, query })
  const cards = wechat()
  // The pattern wants a digit after ￥, so a price that is still empty or masked doesn't count as a
  // loaded machine.
  await expect.element(screen.getByText(/^同行价：￥\d/)).toBeVisible()
  await screen.getByText('分享', { exact: true }).click()
  await screen.getByText(audience, { exact: true }).click()
  await expect.poll(() => cards).toMatchObject([{ title, miniProgram: { path } }])
  // One more chat may follow.
  await expect.element(screen.getByText('分享至')).toBeVisible()
  await screen.getByText('朋友圈').click()
  await expect.element(screen.getByText('文案一')).toBeVisible()
  // Query values arrive as text, so a machineId of 2 is expected as '2'. The uId of whoever shares
  // is added on the way.
  expect(topScreen()!.query).toEqual({ ...Object.fromEntries(Object.entries(query).map(([name, id]) => [name, String(id)])), uId: '1' })
})

// In the store's rows the type decides which of the two prices shows. The company's link shows the
// retail price even to a peer, so its row hides 同行价 although the type is peer.
test.each([
  ['pages-mall/share-detail/index?tenantId=1&machineId=2&uId=1&type=customer', '零售价：￥7300', '同行价'],
  ['pages-mall/share-detail/index?tenantId=1&machineId=2&uId=1&type=peer', '同行价：￥6730', '零售价'],
  ['/pages-company/mall/share-detail/index?tenantId=1&orderId=9001&uId=1&type=peer', '零售价：￥2510', '同行价'],
])('whoever opens %s sees "%s" and no "%s"', async (path, price, hidden) => {
  const { backOffice } = await launch({
    as: path.includes('company') ? 'company' : 'administrator',
    before({ store, company }) {
      // A storeMallFlag of 2, or 小店 among the publishPlatforms, puts a machine on offer. Without
      // it the receiver's page would turn the machine away from the start.
      store.machines.get(2).storeMallFlag = 2
      company.machines.get(9001).publishPlatforms = ['小店']
    },
  })
  // Paths come with and without a leading slash, and both forms have to be accepted.
  expect(canOpen(path)).toBe(true)
  await openAsReceiver(path)
  await expect.element(screen.getByText(price)).toBeVisible()
  await expect.element(screen.getByText(hidden)).not.toBeInTheDocument()
  await screen.getByText('聊一聊').click()
  const shops = path.includes('company') ? backOffice.company.miniShops : backOffice.store.miniShops
  await expect.poll(() => standIn.departures).toMatchObject([{ kind: 'call', text: expect.stringContaining(shops.get({ tenantId: 1 }).phone!) }])
  await userBack('arrow')

  // The store's machine is sold and the company's withdrawn. Both are set whichever row runs; the
  // path opened next is the same as before.
  backOffice.store.machines.get(2).machineStatus = 3
  backOffice.company.machines.get(9001).publishPlatforms = []
  await openAsReceiver(path)
  await expect.element(screen.getByText(/来晚了，商品已下架/)).toBeVisible()
  await expect.element(screen.getByText(price)).not.toBeInTheDocument()
  const { route } = topScreen()!
  await screen.getByText('我知道了').click()
  await expect.poll(() => topScreen()!.route).not.toBe(route)
})

test('the shop can be called while its machine is still on the way', async () => {
  const { backOffice } = await launch({ as: 'administrator' })
  const { phone } = backOffice.store.miniShops.get({ tenantId: 1 })
  // This reply never settles, so the machine stays on its way for the whole test and the phone
  // number has to come from another request.
  backOffice.answer('GET', '/erp/api/store/getMachineById/2', () => new Promise(() => {}))
  await open('/pages-store/mall/share-detail/index', { machineId: 2, tenantId: 1, type: 'customer' })
  await screen.getByText('聊一聊').click()
  await expect.poll(() => standIn.departures).toMatchObject([{ kind: 'call', text: expect.stringContaining(phone!) }])
})

test('a store\'s own page of a machine keeps the peer price from whoever opens it out of the moments', async () => {
  const { backOffice } = await launch({ as: 'administrator', before: ({ store }) => store.machines.get(2).storeMallFlag = 2 })
  // Everybody is told less of it than its dealer.
  backOffice.answer('GET', '/erp/api/store/getMachineById/2', async (usual) => {
    // The property list is taken out, the flags become the text '2' and machineType is null, so
    // the page has to manage without the list and with text in place of numbers.
    const { machinePropertyList, ...machine } = (await usual()).data as SharedMachine
    return { code: 200, data: { ...machine, storeMallFlag: '2', machineStatus: '2', machineType: null, fineness: '充新' } }
  })
  // The type is peer in both rounds, so the scene alone makes the difference. Under 1154 there is
  // no peer price and the properties show once (1 - 0); under 1001 the peer price shows once and
  // the properties don't (1 - 1).
  for (const [scene, peerPrices, button] of [[1154, 0, '更多商品'], [1001, 1, '分享']] as const) {
    standIn.launchScene = scene
    await open('/pages-store/mall/detail/index', { machineId: 2, tenantId: 1, type: 'peer' })
    await expect.element(screen.getByText(button, { exact: true })).toBeVisible()
    await expect.element(screen.getByText('零售价：￥7300')).toBeVisible()
    // elements() doesn't wait, so a count of zero means something only because the button and the
    // retail price were awaited first.
    expect(screen.getByText('同行价：￥6730').elements()).toHaveLength(peerPrices)
    for (const text of ['内存容量', '充新'])
      expect(screen.getByText(text).elements()).toHaveLength(1 - peerPrices)
  }
})

test('a drawn text breaks into lines within its width, and the picture is as high as they are', async () => {
  async function linesOf(text: string) {
    // Counts lines by the height of the picture. Writing starts at y = 20 and writeLines returns
    // the y after the last line, so two lines give 80, the picture is 80 - 20 = 60 high, and 60 /
    // 30 = 2.
    const { naturalHeight } = await loadPicture(await drawPicture(200, 'drawn', (canvas) => {
      canvas.font = '20px sans-serif'
      return writeLines(canvas, text, { x: 0, y: 20, width: 200, lineHeight: 30 }) - 20
    }))
    return naturalHeight / 30
  }
  // The newline breaks a text whose halves would fit on one line. Forty digits have no space to
  // break at, yet are split: at roughly 11 pixels each they take about 445, which needs three
  // lines of 200.
  expect(await Promise.all(['短', '一行\n两行', '九十九新国行无拆修在保', '1'.repeat(40), 'iPhone 15 Pro Max 原色钛金属'].map(linesOf))).toEqual([1, 2, 2, 3, 2])
})

test.each([
  ['administrator', '/pages-store/mall/create-qrcode/index', 'peer', 'weixin-share'],
  ['company', '/pages-company/mall/create-qrcode/index', 'customer', 'qy-weixin-share'],
] as const)('the poster of the %s leads to the shop', async (as, route, type, page) => {
  await launch({
    as,
    open: route,
    query: { type },
    // Another host's picture can't be drawn.
    before: ({ store, company }) => [store, company].forEach(({ users }) => users.get(1).avatar = 'https://pictures.example/logo.png'),
  })
  await screen.getByAltText('小店二维码').findElement()
  await screen.getByText('保存到相册').click()
  await told('保存成功')
  const [{ picture }] = standIn.departures
  expect(picture).toMatch(/^data:image\/jpeg/)
  // Scanning the saved picture proves that the code is still readable in the finished poster, next
  // to whatever else was drawn.
  expect(await scan(picture!)).toBe(`https://www.zelvo.example/${page}?tenantId=1&type=${type}&uId=1`)

  standIn.album = false
  await screen.getByText('保存到相册').click()
  await told('未开启相册权限，请开启后再试')
})

const known = { brandName: '苹果', productName: 'iPhone 13', memory: '128G', color: '粉色', fineness: '95新', buyChannel: '国行', guarantee: '2026-03-01', batteryHealth: '92%', retailAmount: 2490 }
const unknown: Partial<MachineProperties> = { guarantee: '', batteryHealth: '' }

// In template 3 an empty guarantee keeps its label, an empty battery takes its whole line along,
// and a masked amount leaves the price label bare. Template 2 has no labels to keep, so it drops
// all three, a price of 0 included, and ends with the space after 国行.
test.each([
  ['1', {}, '【品牌】 苹果\n【型号】 iPhone 13\n【容量】 128G\n【颜色】 粉色\n【成色】 95新\n【版本】 国行\n【保修】 2026-03-01\n【电池】 92%\n【价格】 ￥2490'],
  ['3', { ...unknown, retailAmount: '***' }, '【品牌】 苹果\n【型号】 iPhone 13\n【容量】 128G\n【颜色】 粉色\n【成色】 95新\n【版本】 国行\n【保修】 \n【价格】 '],
  ['2', {}, '苹果 iPhone 13 128G 粉色 95新 国行 保修2026-03-01 电池92% ￥2490'],
  ['2', { ...unknown, retailAmount: 0 }, '苹果 iPhone 13 128G 粉色 95新 国行 '],
] as const)('template %s tells %o', (template, changes, caption) => {
  expect(captionOf({ ...known, ...changes } as unknown as Parameters<typeof captionOf>[0], template)).toBe(caption)
})

test('a post for the moments is ready once its text is copied and every picture is in the album', async () => {
  // The spy keeps the test off the system clipboard, which may need a permission, and its last
  // call holds the newest caption.
  const copied = vi.spyOn(navigator.clipboard, 'writeText').mockResolvedValue()
  const { backOffice } = await launch({ as: 'administrator' })
  const machine = backOffice.store.machines.get(2)
  const { imageList } = machine
  // with() returns a new array, so imageList stays whole for the second visit. The broken entry at
  // index 1 is one of four, hence 3/4 in the message.
  machine.imageList = imageList.with(1, { url: 'data:image/png,broken', type: 'image' })
  await open('/pages-store/mall/share-moments/index', { machineId: 2, uId: 1 })

  await screen.getByText('复制文案+保存图片').click()
  await told('下载图片失败，已保存3/4张')
  await expect.poll(() => screen.getByText('已保存至相册').elements()).toHaveLength(3)
  // Those three aren't saved twice.
  await screen.getByText('复制文案+保存图片').click()
  // Just the broken picture is left to try, so the departures stay at three.
  await told('下载图片失败')
  expect(standIn.departures).toHaveLength(3)
  expect(copied.mock.lastCall![0]).toMatch(/^【品牌】 苹果\n[\s\S]+\n 点击查看：https:/)

  await screen.getByText('文案三(纯文本)').click()
  // Another template makes a new post, and the marks of the earlier one go.
  await expect.element(screen.getByText('已保存至相册')).not.toBeInTheDocument()
  await screen.getByText('仅复制文案').click()
  await told('文案复制成功')
  expect(copied.mock.lastCall![0]).not.toContain('点击查看')

  await userBack('arrow')
  // For the second visit the whole list is back and the departures are emptied, so that the list
  // below holds nothing of the first.
  machine.imageList = imageList
  standIn.departures = []
  await open('/pages-store/mall/share-moments/index', { machineId: 2, uId: 1 })
  // Ticking the box leaves the link out of the copied text, which had it by default on the first
  // visit.
  await screen.getByRole('checkbox').click()
  await screen.getByText('复制文案+保存图片').click()
  await expect.element(screen.getByText('去朋友圈发布吧~')).toBeVisible()
  expect(copied.mock.lastCall![0]).not.toContain('点击查看')
  // The order counts: three pictures, then the video, and WeChat is opened after the last of them
  // is stored. Saving them takes a while, hence the longer timeout.
  await expect.poll(() => standIn.departures.map(({ text }) => text), { timeout: 5000 })
    .toEqual(['已存入相册', '已存入相册', '已存入相册', '视频已存入相册', 'weixin://'])

  standIn.album = false
  await screen.getByText('复制文案+保存图片').click()
  await expect.element(screen.getByText(/请点击确定允许授权/)).toBeVisible()
})
