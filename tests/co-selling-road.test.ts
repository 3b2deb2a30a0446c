/*
 * Follows machines along the whole way of a listing, across several pages and with a reviewer's
 * decision in between. Two tests use the app as a dealer would, while a colleague's session passes
 * or rejects the listing behind its back. The third does without pages and talks to the back
 * office alone, beginning with an inbound form. Each step relies on the state that the one before
 * has left, so their order can't be changed.
 */
import type { BackOffice } from '#back-office/index'
import { expect, test } from 'vitest'
import { createBackOffice } from '#back-office/index'
import { switchTab } from '@/framework'
import { topScreen, userBack } from '@/framework/stack'
import { colleague, launch, screen, shown, told } from './launch'

/**
 * Takes the first of several buttons with that name. Where the page and the drawer both have one,
 * the drawer's is looked up on its own.
 */
const tap = (name: string | RegExp) => screen.getByRole('button', { name, exact: true }).first().click()
const card = (text: string) => screen.getByRole('article').filter({ hasText: text })
const price = (platform: string) => screen.getByLabelText(`${platform}售价`, { exact: true })

/** The figure at the name leads there. */
const follow = (name: string, figure: number) => screen.getByRole('button', { name: `${figure} ${name}` }).click()

async function goBack() {
  // Screens are told apart by id, since two of them can have the same route.
  const { id } = topScreen()!
  await userBack('arrow')
  await expect.poll(() => topScreen()!.id).not.toBe(id)
}

/** The maker's people look at the listing, as in the demo tray. */
async function review(backOffice: BackOffice, as: 'administrator' | 'company', id: number | string, choice: '通过' | '驳回', input = '') {
  // Checking the reply here makes a refused review fail at once, and not later at a page that
  // shows the old state.
  expect(await colleague(backOffice, as)('/demo/reviews', { key: String(id), choice, input })).toMatchObject({ code: 200 })
}

test('a phone from the stock is listed, corrected while it waits, passed, repriced and taken off; its journal tells every step', async () => {
  const { backOffice } = await launch({ as: 'administrator' })
  const { listings } = backOffice.store
  // Counted before the phone is listed; the page is later expected to show one more.
  const waiting = listings.filter({ tenantId: 1, productStatus: 4 }).length
  await switchTab('/pages/library/index/index')
  // Looked up afresh at each use, so it finds the card again after the tabs have been switched and
  // the list has changed.
  const phone = card('356789104512345')
  await phone.getByText('同售', { exact: true }).click()
  // A colleague has priced it since the list was loaded.
  backOffice.store.machines.get(1).retailAmount = 2488
  await screen.getByRole('dialog').getByText('同售', { exact: true }).last().click()
  await expect.element(price('美团')).toHaveValue('2488')
  // 1800 is less than the phone has cost, so the loss is asked about. After cancelling, the drawer
  // is still open for a better price.
  await price('统一').fill('1800')
  await tap('确认发布')
  await shown('亏损')
  await tap('取消')
  await price('统一').fill('2600')
  await tap('确认发布')
  await told('发布成功，审核通过后自动同售至平台')

  await switchTab('/pages/mall/index/index')
  await screen.getByText('卖货').click()
  await follow('待审核', waiting + 1)
  await card('356789104512345').getByText('撤销').click()
  await screen.getByText('重新编辑').click()
  await tap('细微划痕')
  // The button for fine scratches was the first of that name; this text confirms that it belonged
  // to the screen.
  await shown(/屏幕外观细微划痕/)
  await tap('确认发布')
  // Only this price differs from the 2600 of the others, so the journal can later name 美团 alone
  // with its change from 2555 to 2499.
  await price('美团').fill('2555')
  await screen.getByRole('dialog').getByRole('button', { name: '确认发布' }).click()
  await told('发布成功，审核通过后自动同售至平台')

  await expect.element(card('356789104512345').getByText('¥ 2555')).toBeVisible()
  await review(backOffice, 'administrator', listings.get({ machineId: 1 }).id, '通过')
  await screen.getByText('销售中').click()
  await card('356789104512345').getByText('改价').click()
  await price('美团').fill('2499')
  await tap('确认改价')
  await told('操作成功')
  await switchTab('/pages/library/index/index')
  // The card on the other tab has to learn of the sale without the app being launched again.
  await expect.element(phone).toMatchTextContent('Zelvo同售')

  await phone.getByText('同售', { exact: true }).click()
  await tap('下架')
  await tap('确认')
  await told('下架成功')
  await expect.element(phone).toMatchTextContent('暂未发布到任何平台售卖')

  await switchTab('/pages/mall/index/index')
  await screen.getByText('卖货').click()
  // Counted only now, so the phone that was just taken off is included.
  await follow('已下架', listings.filter({ tenantId: 1, productStatus: 3 }).length)
  await card('356789104512345').getByText('同售日志').click()
  // Newest first. The longer 提交审核：重新编辑 has to stand before 提交审核, which it contains: the first
  // match counts, and both entries would otherwise be read as the shorter one. An entry that
  // matches nothing gives undefined and fails the comparison.
  const steps = ['下架：商家主动下架', '改价：美团由2555元改为2499元', '审核通过，同售至平台', '提交审核：重新编辑', '提交审核']
  await expect.poll(() => screen.getByRole('article').elements().map(({ textContent }) => steps.find(step => textContent.includes(step)))).toEqual(steps)
})

test('a company lists a machine that it finds by its number, and edits it once it is rejected', async () => {
  const { backOffice } = await launch({ as: 'company', open: '/pages-company/tongshou/home/index' })
  const { machines, listings } = backOffice.company
  const machine = machines.get(9014)
  await tap(/Zelvo同售$/)
  await tap('机器编号')
  // The search takes the last four characters of the machine's number.
  await screen.getByPlaceholder('请输入机器编号（后4位）').fill(machine.machineNo.slice(-4))
  await tap('查询')
  await tap('发布')
  // Serves the new listing and the correction alike. It waits for a price to be filled in, as
  // confirming earlier would send an empty one.
  const publish = async () => {
    await shown(/各项检测|检测发现/)
    await tap('确认发布')
    await expect.element(price('拍拍寄卖')).not.toHaveValue('')
    await screen.getByRole('dialog').getByRole('button', { name: '确认发布' }).click()
    await told('发布成功，审核通过后自动同售至平台')
  }
  await publish()
  await shown('待审核')

  const listing = listings.get({ machineId: 9014 })
  // The reason given here has to appear on the card of the rejected listing.
  await review(backOffice, 'company', listing.id, '驳回', '照片太暗')
  await goBack()
  await follow('审核驳回', listings.filter({ tenantId: 1, productStatus: 7 }).length)
  await expect.element(card(machine.imeiNoFirst)).toMatchTextContent('驳回原因：照片太暗')
  await card(machine.imeiNoFirst).getByText('编辑').click()
  await publish()
  // The row found after the first publishing has changed, so the correction has reused it and made
  // no second listing.
  expect(listing.productStatus).toBe(4)
})

test('what an inbound form offers can be edited, and goes off sale with its machine', async () => {
  const backOffice = createBackOffice()
  const ask = colleague(backOffice, 'administrator')
  // Amounts are texts, as a form sends them. switchSyncSell is what has the machine listed along
  // with its receipt, and it makes the retail price compulsory.
  const phone = {
    shopId: 1,
    machineType: '1',
    categoryId: 1,
    categoryName: '手机',
    productId: 15,
    productName: 'iPhone 13',
    imeiNoFirst: '356789109999999',
    purchaseAmount: '2000',
    retailAmount: '2400',
    wholesaleAmount: '2200',
    imageList: [{ url: 'photo-1', type: 'image' }],
    switchSyncSell: '1',
  }
  expect(await ask('/erp/purchase/saveMachineReceipt', { ...phone, retailAmount: '' })).toMatchObject({ code: 500, msg: '请填写正确的售价' })
  expect(await ask('/erp/purchase/saveMachineReceipt', phone)).toMatchObject({ code: 200 })
  const { machineId } = backOffice.store.machines.get({ imeiNoFirst: phone.imeiNoFirst })
  // Asked anew at each call, because the status changes between the calls.
  const listing = async () => (await ask(`/erp/syncSell/getMachineDetailInfo?machineId=${machineId}`)).data
  const { id, platProductId, platDetailList } = await listing()
  // Platform 4 is the one for dealers and gets the wholesale price of 2200; the other four get the
  // retail price of 2400. All of them wait for review.
  expect(platDetailList).toMatchObject([1, 2, 3, 4, 5].map(platType => ({ platType, retailAmount: platType === 4 ? 2200 : 2400, productStatus: 4 })))
  const { data: report } = await ask(`/erp/syncSell/selectReportByMachineId?platProductId=${platProductId}`)
  // The form's photo and its purchase amount have become the report's, so the listing can be
  // edited like one made on the page.
  expect(report).toMatchObject({ categoryName: '手机', templateId: 1, totalCost: 2000, erpMachineImageList: [{ viewType: 1, imgUrl: 'photo-1' }] })
  expect(report.reportContentList).toHaveLength(7)

  const lines = [{ platType: 3, retailAmount: '2300' }]
  // A listing under review already blocks a second one for the same machine.
  expect(await ask('/erp/syncSell/listingPush', { zvMachineId: machineId, operateType: 3, machineChannelVOS: lines })).toMatchObject({ code: 500, msg: '该机器已同售，请勿重复发布' })
  await ask('/demo/reviews', { key: String(id), choice: '通过' })
  // Once it has passed, the listing is on sale and can't be withdrawn like one that waits.
  expect(await ask(`/erp/syncSell/revoke?id=${id}&status=3`)).toMatchObject({ code: 500 })
  await ask('/erp/sell/outboundMachineBatch', { machineIds: [machineId], sellAmount: '2350', sellChannelId: 8, paymentStatus: 2 })
  // Nobody takes the listing off here; selling the machine does, and it leaves its own reason.
  expect(await listing()).toMatchObject({ productStatus: 3, delistingReason: '机器已出库' })
  // The same push as before now fails for another reason: the old listing is no obstacle any more,
  // but the machine has left the stock.
  expect(await ask('/erp/syncSell/listingPush', { zvMachineId: machineId, operateType: 3, machineChannelVOS: lines })).toMatchObject({ code: 500, msg: '机器不在库存中，请刷新后重试' })
  const { rows } = await ask(`/erp/syncSell/getOperationLogByPlatType?machineId=${machineId}&platType=10`)
  // Newest first, and only what took effect: the refused pushes and the refused withdrawal have
  // left no entry.
  expect(rows.map(({ operateContent }: { operateContent: string }) => operateContent)).toEqual(['下架：机器已出库', '审核通过，同售至平台', '提交审核'])
})
