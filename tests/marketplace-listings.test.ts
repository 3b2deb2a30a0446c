/*
 * Drives the marketplace listing pages in a browser and checks three things against each other:
 * what the page shows, what the simulated back office stores, and which requests it received.
 * `launch` opens a route as an account, and its `before` hook can prepare data or replace answers
 * before the page asks for them. From there the tests tap by visible label and wait for a message
 * before they read the store, because the rows change while the page works. Two of the tests need
 * no stored rows, since they supply the listing themselves.
 */
import { expect, test } from 'vitest'
import { standIn } from '@/platform/stand-in'
import { colleague, launch, screen, shown, told } from './launch'

/**
 * Cards repeat the same labels, so this acts on the first match in the document. The exact name
 * keeps a longer label that contains the word from matching.
 */
const tap = (name: string) => screen.getByRole('button', { name, exact: true }).first().click()
const tab = (name: string) => screen.getByText(name, { exact: true }).first().click()
/**
 * Looks inside the dialog, so a button with the same label on the page behind can't be tapped
 * instead.
 */
const confirm = () => screen.getByRole('dialog').getByRole('button', { name: '确认', exact: true }).click()

test('a store takes a machine off, puts it up again and deletes it; without a price nothing is published', async () => {
  const { backOffice } = await launch({ as: 'administrator', open: '/pages-store/find-goods/orders/index', query: { tabsIndex: 1 } })
  const { marketplaceListings: listings, machines } = backOffice.store
  await expect.element(screen.getByRole('article').first()).toBeVisible()
  // The label is five characters long, counting the full-width colon, so `slice(5)` leaves the
  // bare number.
  const imei = screen.getByText(/^IMEI：/).first().element().textContent!.slice(5)
  const { machineId } = machines.get({ imeiNoFirst: imei, machineStatus: 2 })
  // Fetched once and read again after each step. The later expectations rely on the store changing
  // this very object instead of replacing it.
  const listing = listings.get({ machineId })

  await tap('下架')
  await shown('确认下架该机器？下架后，可在【已下架】查看')
  await confirm()
  await told('下架成功')
  await expect.element(screen.getByText(`IMEI：${imei}`)).not.toBeInTheDocument()
  expect(listing).toMatchObject({ machineStatus: 2, reason: '手动下架' })

  await tab('已下架')
  await expect.element(screen.getByText(`IMEI：${imei}`)).toBeVisible()
  const card = screen.getByRole('article').filter({ hasText: imei })
  // The price belongs to the machine's row, not to the listing's. The refused attempt must leave
  // the listing at status 2, and the same card must then publish it with 3000.
  machines.get(machineId).wholesaleAmount = ''
  await card.getByText('发布', { exact: true }).click()
  await confirm()
  await told('同行价不能为空，请填写后重新发布')
  expect(listing.machineStatus).toBe(2)
  machines.get(machineId).wholesaleAmount = 3000
  await card.getByText('发布', { exact: true }).click()
  await confirm()
  await told('发布成功')
  expect(listing.machineStatus).toBe(1)

  await tab('已售出')
  // Wait for the sold list before tapping: off-shelf cards have a 删除 button too, and a quick tap
  // could land on one of those.
  await shown('已删除')
  // Counted before the deletion because the tap takes whichever card comes first. The test checks
  // that one row fewer has status 4, not which one went.
  const before = listings.filter({ machineStatus: 4 }).length
  await tap('删除')
  await confirm()
  await told('删除成功')
  expect(listings.filter({ machineStatus: 4 })).toHaveLength(before - 1)
})

test('a machine that has gone leaves its page with nothing to do but to delete it', async () => {
  const { backOffice } = await launch({ as: 'administrator', open: '/pages-store/find-goods/orders/index', query: { tabsIndex: 1 } })
  const { machineId } = backOffice.store.marketplaceListings.get({ machineStatus: 1, tenantId: 1 })
  const { imeiNoFirst } = backOffice.store.machines.get(machineId)
  await screen.getByRole('article').filter({ hasText: imeiNoFirst }).click()
  await expect.element(screen.getByRole('button', { name: '下架' })).toBeVisible()
  // Sold by a request that bypasses the page, which therefore still offers 下架. Tapping it must be
  // refused, and the refusal must also make the page drop that button and offer 删除.
  await colleague(backOffice, 'administrator')('/erp/sell/outboundMachineBatch', { machineIds: [machineId], sellAmount: '2500', paymentStatus: '2' })
  await tap('下架')
  await confirm()
  await told('商品状态已变化，请刷新后重试')
  await expect.element(screen.getByRole('button', { name: '下架' })).not.toBeInTheDocument()
  await tap('删除')
  await confirm()
  await told('删除成功，即将返回')
})

test('a company narrows what is off the shelf by its reason, and sees no price that it may not see', async () => {
  // The permissions are removed before the page loads, so the very first prices arrive masked.
  const { backOffice } = await launch({ as: 'marketCompany', open: '/pages-company/zelvotang/orders/index', query: { tabsIndex: 2 }, before: ({ company }) => void company.accounts.update('demo5', { userDataPermissions: [] }) })
  await shown('下架原因：手动下架')
  await expect.element(screen.getByText('￥****').first()).toBeVisible()
  await screen.getByText('下架原因：全部').click()
  await screen.getByRole('radio', { name: '机器已售，自动下架' }).click()
  await expect.element(screen.getByText('下架原因：手动下架')).not.toBeInTheDocument()
  await expect.element(screen.getByRole('article').first()).toBeVisible()
  await expect.element(screen.getByRole('button', { name: '发布' })).not.toBeInTheDocument()
  // Shows that the reason went to the back office and the list wasn't just filtered on the page.
  // It reads the last request, so the new list has to be awaited first.
  expect(backOffice.requests.at(-1)!.query).toMatchObject({ offShelfReason: '机器已售，自动下架' })
})

test('a listing opens though nothing else is known of its machine', async () => {
  const listing = { id: 1, machineId: 5, productName: 'iPhone X' }
  // Given for both the report and the stock record, so whatever the page shows has to come from
  // the listing's own answer.
  const missing = { code: 500, msg: '记录不存在' }
  await launch({
    as: 'administrator',
    open: '/pages-store/find-goods/orders/index',
    query: { tabsIndex: 2 },
    before({ answer }) {
      // Both rows come from one listing. The second differs in id, name and `parentMachineStatus`,
      // and that status is what makes it read 已出库 and leaves it with 删除 alone.
      answer('GET', '/erp/zvt/getPage', { code: 200, rows: [listing, { ...listing, id: 2, productName: 'iPhone 8', parentMachineStatus: '3' }], total: 2 })
      answer('GET', '/erp/zvt/getProductDetail/1', { code: 200, data: { ...listing, machineStatus: '2', memory: '128G', images: ['', 'a.png'] } })
      answer('GET', '/erp/orderCheck/getOrderCheckDetail', missing)
      answer('GET', '/erp/stock/getMachineById/5', missing)
    },
  })
  // Reads the labels in document order, so the comparison below also fixes the order of the
  // buttons.
  const buttonsOf = (name: string) => screen.getByRole('article').filter({ hasText: name }).getByRole('button').elements().map(({ textContent }) => textContent.trim())
  await shown('已出库')
  expect([buttonsOf('iPhone X'), buttonsOf('iPhone 8')]).toEqual([['删除', '编辑', '发布'], ['删除']])

  await screen.getByText('iPhone X').click()
  await shown('128G')
  await expect.element(screen.getByRole('button', { name: '编辑' })).toBeVisible()
  expect(screen.getByRole('button', { name: '查看照片' }).elements()).toHaveLength(1)
})

test('a company reads its times to the second; what never reached the marketplace has no page there', async () => {
  const listing = { id: 1, zvOrderId: 9001, productName: 'iPhone X', releaseTime: '2026-05-06T07:08:09' }
  await launch({ as: 'marketCompany', open: '/pages-company/zelvotang/orders/index', query: { tabsIndex: 1 }, before: ({ answer }) => void answer('GET', '/erp/erpZvtMachine/getMachineListByStatus', { code: 200, rows: [listing], total: 1 }) })
  await shown('发布时间：2026-05-06 07:08:09')
  // Checked after the time is visible. Before the card is drawn, this would be null whatever the
  // card looked like.
  expect(document.querySelector('[data-route*="zelvotang/orders"] article .tappable')).toBeNull()
})

// Each row names an account, a page, the path that its list is read from, and the tab to change
// to.
test.each([
  ['marketCompany', '/pages-company/zelvotang/orders/index', '/erp/erpZvtMachine/getMachineListByStatus', '已下架'],
  ['administrator', '/pages-store/xianyu/goods-order/index', '/erp/xy/product/getForSaleList', '销售中'],
  ['administrator', '/pages/mall/index/index', '/erp/store/getShopMachineList', '平板'],
  ['administrator', '/pages-store/my/quality/custom-model/index', '/erp/checkTemplate/getTemplateList', '平板'],
] as const)('%s at %s: another tab is another list', async (as, open, path, name) => {
  const { backOffice } = await launch({ as, open, query: { tabsIndex: 1 } })
  await expect.element(screen.getByRole('article').first()).toBeVisible()
  // From here on the list's answer never arrives. The cards can therefore vanish only because the
  // tab changed, not because a new list replaced them.
  backOffice.answer('GET', path, () => new Promise(() => {}))
  // Anchored at the start only, so a tab may have more text after its name.
  await screen.getByRole('radio', { name: new RegExp(`^${name}`) }).click()
  await expect.poll(() => screen.getByRole('article').elements().length).toBe(0)
})

test('a scanned purchase number is searched for as it reads', async () => {
  const { backOffice } = await launch({ as: 'marketCompany', open: '/pages-company/zelvotang/create/query-machines/index', before: () => standIn.scanResult = 'XY202405120000123' })
  await tap('平台采购编号')
  await tap('扫码')
  await told('未查询到机器')
  // `toEqual` allows no further fields, and the number must go out with its letters, not cut down
  // to digits.
  expect(backOffice.requests.at(-1)!.body).toEqual({ queryType: '3', queryValue: 'XY202405120000123' })
})
