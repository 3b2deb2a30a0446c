/*
 * Lists machines with an inspection report and corrects rejected listings, in the store and the
 * company edition. A test opens the page for creating or editing, ticks results, confirms, and
 * confirms once more in the drawer with the prices. What was sent is read from the recorded
 * requests, what came of it from the stored listings. The report has to be on the page before the
 * first confirmation, hence the waits for one of its texts.
 */
import type { ListingPushRequest } from '@/records/co-selling'
import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { open, topScreen, userBack } from '@/framework/stack'
import { launch, screen, shown, told } from './launch'

/**
 * While the drawer is open, 确认发布 stands both on the page and in the drawer, so the second
 * confirmation is looked up inside the drawer instead.
 */
const button = (name: string) => screen.getByRole('button', { name, exact: true })
const drawer = () => screen.getByRole('dialog').last()
const price = (platform: string) => drawer().getByLabelText(`${platform}售价`, { exact: true })

/** A result of an item. */
async function result(item: string, name: string) {
  // Results of different items can have the same name, so the button is looked for only in the
  // block around the item's heading.
  const heading = screen.getByRole('heading', { name: item, exact: true })
  // Reading the element right afterwards doesn't wait, so the heading has to be there by now.
  await expect.element(heading).toBeVisible()
  return page.elementLocator(heading.element().parentElement!).getByRole('button', { name, exact: true })
}

/**
 * The first price is for the new listing, the second for its correction. `created` and `edited`
 * are what the push holds besides the report and the prices. What comes from the page's query
 * turns into text, such as 9002 into '9002' and 5 into '5'.
 */
const editions = {
  administrator: {
    side: 'store',
    id: 1,
    prices: ['2600', '2500'],
    create: ['/pages-store/tongshou/zelvo-create/quality/index', { machineId: 1 }],
    edit: ['/pages-store/tongshou/quality/edit', { machineId: 1, operateType: 5 }],
    created: { zvMachineId: '1', operateType: 1 },
    edited: { zvMachineId: '1', operateType: '5' },
  },
  company: {
    side: 'company',
    id: 9002,
    prices: ['7300', '7200'],
    create: ['/pages-company/tongshou/zelvo-create/quality/index', { orderId: 9002 }],
    edit: ['/pages-company/tongshou/quality/edit', { orderId: 9002 }],
    created: { orderId: '9002' },
    edited: { orderId: '9002' },
  },
} as const

test.each(Object.keys(editions) as (keyof typeof editions)[])('%s: a machine is listed with its report, and the rejected listing corrected', async (as) => {
  const { side, id, prices: [first, second], create, edit, created, edited } = editions[as]
  const { backOffice } = await launch({ as })
  const below = topScreen()!.route
  // Looked up at each call, as the listing doesn't exist until the first push.
  const listing = () => backOffice[side].listings.find({ machineId: id })!
  const pushed = () => {
    // The latest push counts, because the correction sends a second one to the same path. Setting
    // the report and prices apart lets the rest be compared exactly, so that an extra field would
    // be noticed.
    const { machineReportVO, machineChannelVOS, ...rest }: ListingPushRequest = backOffice.requests.findLast(({ path }) => path === '/erp/syncSell/listingPush')!.body
    return { report: machineReportVO!, platforms: machineChannelVOS.map(({ platType, retailAmount }) => `${platType}: ${retailAmount}`), rest }
  }

  await open(create[0], create[1] as never)
  await (await result('屏幕外观', '碎裂')).click()
  await shown(/屏幕外观碎裂/)
  // A colleague's, meanwhile.
  backOffice[side].machines.get(id).retailAmount = 7790
  await button('确认发布').click()
  // The 7790 was set after the page had opened, so the machine's price has to be fetched when the
  // drawer opens.
  await expect.element(price('美团')).toHaveValue('7790')
  await drawer().getByRole('switch', { name: '同售至零售' }).click()
  await price('统一').fill(first)
  await drawer().getByRole('button', { name: '确认发布' }).click()
  await told('发布成功，审核通过后自动同售至平台')
  await expect.poll(() => topScreen()!.route).toBe(below)
  const { report, rest } = pushed()
  expect(rest).toEqual(created)
  // appearanceImg keeps an entry for a place without a photo, and imgList leaves it out: photos a,
  // none, b give [a, null, b] in the first and [a, b] in the second.
  expect(report.appearanceImg).toEqual(report.realshotFile.map(({ imgUrl }) => imgUrl ?? null))
  // retailAmount remains the machine's own 7790, whatever prices were entered for the platforms.
  expect(report).toMatchObject({ retailAmount: 7790, fineness: report.finenessValue, errorContent: report.finenessContent, imgList: report.realshotFile.filter(({ imgUrl }) => imgUrl) })

  // Its reviewer has found something, and what is remembered for the next machine doesn't matter here.
  Object.assign(listing(), { productStatus: 7 })
  // Only 拍拍寄卖 is left in the listing. 美团 was on a moment ago and has to be disabled all the same,
  // because a correction goes by the listing's lines.
  listing().lines = listing().lines.filter(({ platType }) => platType === 3)
  const [photo] = listing().report!.erpMachineImageList!
  // Its photo has to be pushed again with this viewType, too; its address is looked for in the
  // report that is sent.
  photo.viewType = 99
  await open(edit[0], { ...edit[1], platProductId: listing().platProductId } as never)
  // The result ticked for the new listing comes back from the stored report, and the one ticked
  // next is added to it.
  await expect.element(await result('屏幕外观', '碎裂')).toHaveAttribute('aria-pressed', 'true')
  await (await result('边框', '变形')).click()
  await shown(/边框变形/)
  await button('确认发布').click()
  // The drawer begins with the price of the listing, not with the machine's 7790.
  await expect.element(price('拍拍寄卖')).toHaveValue(first)
  await expect.element(price('美团')).toBeDisabled()
  await price('拍拍寄卖').fill(second)
  await drawer().getByRole('button', { name: '确认发布' }).click()
  await told('发布成功，审核通过后自动同售至平台')
  expect(pushed()).toMatchObject({ rest: edited, platforms: [`3: ${second}`], report: { appearanceImg: expect.arrayContaining([photo.imgUrl]) } })
  // The same listing goes from rejected back to under review.
  expect(listing().productStatus).toBe(4)
  expect(listing().report!.errorList!.map(({ name }) => name)).toEqual(expect.arrayContaining(['屏幕外观', '边框']))
})

test('a machine is listed as it is now, not as its report once said', async () => {
  const { backOffice } = await launch({ as: 'administrator' })
  const { store, requests, answer } = backOffice
  const { zvFineness } = store.reports.get(9)
  // The machine is changed after its report was stored, so the two disagree about the colour and
  // the number, and the machine has to win.
  store.machines.update(9, { color: '青绿色', imeiNoFirst: '356789104500017' })
  const asked = () => requests.filter(({ path }) => path === '/erp/syncSell/queryXyYxPrice')
  // Gives the report that goes out with the request for the price caps, which is made when the
  // drawer opens. Nothing is published for it.
  const reportFor = async (machineId: number) => {
    // Counted beforehand, or the second call could take the first call's request for its own.
    const before = asked().length
    await open('/pages-store/tongshou/zelvo-create/quality/index', { machineId })
    await shown(/各项检测|检测发现|功能正常/)
    await button('确认发布').click()
    await expect.poll(() => asked().length).toBeGreaterThan(before)
    return asked().at(-1)!.body.machineReportVO
  }
  expect(await reportFor(9)).toMatchObject({ color: '青绿色', imei: '356789104500017', goodsLevel: zvFineness ?? '' })

  // The usual answer is kept and only two grades are added. They differ, so that the result shows
  // which one is used: 95新, the grade at purchase.
  answer('GET', '/erp/stock/getMachineById/1', async (usual) => {
    const { data, ...reply } = await usual()
    return { ...reply, data: { ...data as object, fineness: '99新', purchaseGoodsLevel: '95新' } }
  })
  // The first step back closes the drawer, the second leaves the page.
  await userBack('system')
  await userBack('system')
  expect(await reportFor(1)).toMatchObject({ goodsLevel: '95新' })
})

test('answers to a template of the dealer\'s own are not taken over, its photos are', async () => {
  const { backOffice } = await launch({ as: 'administrator' })
  const { templateType, erpMachineImageList } = backOffice.store.reports.get(9)
  // Makes sure the stored report is of the kind that this test is about.
  expect(templateType).toBe(1)
  const below = topScreen()!.route
  await open('/pages-store/tongshou/zelvo-create/quality/index', { machineId: 9 })
  await shown(/全部检测项·61/)
  // No finding is taken over from the other template, so everything counts as working, while each
  // of the report's photos is there with its button for deletion.
  await shown('功能正常')
  expect(screen.getByLabelText('删除').elements()).toHaveLength(erpMachineImageList!.length)

  // Nobody has written anything yet.
  await userBack('system')
  // The page closes without a question, as taking over photos doesn't count as a change by the
  // user.
  await expect.poll(() => topScreen()!.route).toBe(below)
})

test('a company is asked about a loss by what its listing says of the cost', async () => {
  const { backOffice } = await launch({ as: 'company' })
  // In a company, the machineId of a listing is the number that the pages call orderId.
  const { platProductId, machineId: orderId } = backOffice.company.listings.find(({ tenantId, productStatus }) => tenantId === 1 && productStatus === 7)!
  // The report says nothing of it.
  backOffice.answer('GET', '/erp/syncSell/selectReportByMachineId', async (usual) => {
    const reply = await usual()
    return { ...reply, data: { ...reply.data as object, totalCost: null } }
  })
  // With the report's cost gone, these 6000 are the only cost the page is told; a price of 1000 is
  // far below them.
  backOffice.answer('GET', '/erp/syncSell/getMachineDetailInfo', { code: 200, data: { platDetailList: [{ platType: 3, retailAmount: 9950, totalCost: 6000 }] } })
  await open('/pages-company/tongshou/quality/edit', { platProductId, orderId })
  await shown(/各项检测|检测发现/)
  await button('确认发布').click()
  await price('拍拍寄卖').fill('1000')
  await drawer().getByRole('button', { name: '确认发布' }).click()
  await shown('毛利有亏损，确认卖出？')
})

test('who corrects a listing without seeing its costs tells none', async () => {
  const { backOffice } = await launch({ as: 'clerk', before: ({ store }) => store.accounts.update('13800138001', { functionPurviewKey: ['syncSell_select', 'syncSell_release'] }) })
  // Machine 28 is left out because it is no phone, and its listing can't be corrected here.
  const { platProductId, machineId } = backOffice.store.listings.find(({ productStatus, machineId }) => productStatus === 7 && machineId !== 28)!
  await open('/pages-store/tongshou/quality/edit', { platProductId, machineId, operateType: 5 })
  await shown(/各项检测|检测发现/)
  await button('确认发布').click()
  await expect.element(price('拍拍寄卖')).not.toHaveValue('')
  await drawer().getByRole('button', { name: '确认发布' }).click()
  await told('发布成功，审核通过后自动同售至平台')
  // Masked costs come in as '***' and must not be sent back in the body of any request.
  expect(JSON.stringify(backOffice.requests.map(({ body }) => body))).not.toContain('***')
})

test('only the listing of a phone is corrected', async () => {
  const { backOffice } = await launch({ as: 'administrator' })
  const { platProductId } = backOffice.store.listings.find({ machineId: 28 })!
  await open('/pages-store/tongshou/quality/edit', { platProductId, machineId: 28, operateType: 5 })
  await shown('仅支持“手机”类目，请检查类目')
  await expect.element(button('确认发布')).not.toBeInTheDocument()
})
