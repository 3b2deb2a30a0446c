/*
 * Drives the app through its visible labels and checks how machines that came from outside
 * platforms go from waiting (machineStatus 1) into stock (machineStatus 2) or off the waiting
 * list. A test begins with launch, which gives it the app and a back office; it then acts on the
 * screen and mostly judges the result by the records in backOffice.store. Those records are live:
 * booking in changes the same object that the test picked beforehand, and a test that writes to
 * one plays a colleague acting behind the open page. Old values therefore have to be copied out
 * before the booking. Answers replaced with backOffice.answer must be in place before the page
 * asks for them.
 */
import { expect, test } from 'vitest'
import { userEvent } from 'vitest/browser'
import { refuse } from '#back-office/reply'
import { open } from '@/framework'
import { topScreen, userBack } from '@/framework/stack'
import { colleague, fieldOf, launch, screen, shown, told } from './launch'

/**
 * Choosing another model leads back to this route, so the tests also use it to tell that the
 * choice is finished.
 */
const detail = '/pages-store/start/zelvo-detail/index'

/**
 * The name must match exactly, or 入库 would also find 确认入库. Several cards carry the same button,
 * and a click needs one element, hence first().
 */
const tap = (name: string) => screen.getByRole('button', { name, exact: true }).first().click()
const opened = (route: string) => expect.poll(() => topScreen()!.route).toBe(route)
/**
 * A locator is looked up anew at each use, so this one constant serves on whatever screen is on
 * top.
 */
const card = screen.getByRole('article')

test('the assistant\'s machine goes into stock with its photos and prices under another model, and two others are removed', async () => {
  const { backOffice } = await launch({ as: 'administrator', open: '/pages/start/index/index' })
  const { machines, deletedMachines } = backOffice.store
  // The test searches by number, counts photos and compares the retail price, so it needs a
  // waiting record that has all three.
  const [wanted] = machines.filter({ machineStatus: 1, source: 9 }).filter(({ imeiNoFirst, imageList, retailAmount }) => imeiNoFirst && imageList.length && retailAmount)
  await tap('Zelvo助手入库 待确认：28台')
  await screen.getByPlaceholder('请输入IMEI搜索(任意四位)').fill(wanted.imeiNoFirst.slice(-5))
  await userEvent.keyboard('{Enter}')
  // The expectation holds only when one card is left, so it waits for the search to take effect.
  // Without it the next tap could book in the first machine of the unfiltered list.
  await expect.element(card).toMatchTextContent(wanted.productName)
  await tap('入库')

  await shown(`照片/视频（${wanted.imageList.length}/12）`)
  await expect.element(fieldOf('零售价')).toHaveValue(String(wanted.retailAmount))
  const properties = screen.getByText(wanted.memory, { exact: true })
  await expect.element(properties).toBeVisible()
  // Typed before the model is changed, so that the later check can show that the change keeps what
  // the user entered.
  await fieldOf('内部备注').fill('先验机')
  await screen.getByText('型号', { exact: true }).click()
  await tap('iPhone 16 Plus')
  await opened(detail)
  await shown('iPhone 16 Plus')
  await expect.element(fieldOf('内部备注')).toHaveValue('先验机')
  await tap('确认入库')
  await told('入库成功')
  await opened('/pages/library/index/index')
  await expect.element(card.first()).toMatchTextContent('iPhone 16 Plus')
  // The record was picked before the booking and isn't fetched again: the back office changes it
  // in place. The source stays 9 although the machine is now in stock.
  expect(wanted).toMatchObject({ machineStatus: 2, source: 9, productName: 'iPhone 16 Plus', innerRemark: '先验机', ownerId: 1, shopName: '华强北总店' })
  expect(wanted.imageList[0].url).toBeTruthy()

  await tap('开单')
  // One of the 28 was booked in above, so the button has to say 27 by now.
  await tap('Zelvo助手入库 待确认：27台')
  await tap('批量移除')
  await screen.getByRole('checkbox', { name: '选择' }).first().click()
  await screen.getByRole('checkbox', { name: '选择' }).nth(1).click()
  await screen.getByRole('checkbox', { name: '选择' }).nth(2).click()
  await tap('确认移除')
  // A colleague has just booked the third one in.
  const [taken] = machines.filter({ machineStatus: 1, source: 9 }).toSorted((one, other) => other.createTime.localeCompare(one.createTime)).slice(2)
  // Written straight into the store, so the open list still shows the machine as waiting and
  // ticked. The sorting above, newest first, has to agree with the order on screen, or slice(2)
  // would give another machine than the third tick.
  taken.machineStatus = 2
  await tap('确认')
  // Three were ticked and one was taken meanwhile, so two are removed. Of 27 waiting machines 27 -
  // 1 - 2 = 24 remain, which both the list and the button on the start page must show.
  await told('已移除2台，其余机器已被处理')
  await shown('24')
  await userBack('system')
  await userBack('system')
  await shown('Zelvo助手入库')
  await expect.element(screen.getByRole('button', { name: 'Zelvo助手入库 待确认：24台' })).toBeVisible()
  // Machines removed from the waiting list don't turn up among the deleted ones of the stock.
  expect(deletedMachines.filter({ source: 9 })).toHaveLength(0)
  expect(machines.some(taken.machineId)).toBe(true)
})

test('nothing goes that nobody sees, nor what a colleague has booked in', async () => {
  const { backOffice } = await launch({ as: 'administrator', open: '/pages-store/start/zelvo-entry/index' })
  const { machines } = backOffice.store
  // A function, because the number of waiting machines changes during the test and must be counted
  // afresh.
  const waiting = () => machines.filter({ machineStatus: 1, source: 9 })
  const before = waiting().length
  const sought = waiting().find(({ imeiNoFirst }) => imeiNoFirst)!
  const ticks = screen.getByRole('checkbox', { name: '选择' })
  await tap('批量移除')
  await ticks.nth(0).click()
  await ticks.nth(1).click()
  await shown('已选：2台')
  await screen.getByPlaceholder('请输入IMEI搜索(任意四位)').fill(sought.imeiNoFirst)
  await userEvent.keyboard('{Enter}')
  // A new search drops the two ticks. If they were kept, the removal below would also take
  // machines that are no longer on screen.
  await shown('已选：0台')
  // The click on the next line needs a single checkbox, so the list must first have shrunk to the
  // one match.
  await expect.poll(() => ticks.elements()).toHaveLength(1)
  await ticks.click()
  await tap('确认移除')
  await tap('确认')
  await told('移除成功')
  // Just one is gone: the two ticked before the search are still waiting.
  expect(waiting()).toHaveLength(before - 1)
  expect(machines.some(sought.machineId)).toBe(false)

  await userEvent.clear(screen.getByPlaceholder('请输入IMEI搜索(任意四位)'))
  await tap('取消')
  const taken = waiting().filter(({ imeiNoFirst }) => imeiNoFirst).toSorted((one, other) => other.createTime.localeCompare(one.createTime))[0]!
  // The card must be on screen before the status changes below, or there would be nothing left to
  // press 移除 on.
  await expect.element(card.filter({ hasText: taken.imeiNoFirst })).toBeVisible()
  // Not every record says where its machine is.
  backOffice.answer('GET', `/erp/machine/getMachineByIdV2/${taken.machineId}`, { code: 200, data: { machineId: taken.machineId, productName: taken.productName } })
  taken.machineStatus = 2
  await card.filter({ hasText: taken.imeiNoFirst }).getByText('移除').click()
  await tap('确认')
  // With a single machine that is already taken there is nothing to count, so the message differs
  // from the one for a batch that was removed in part.
  await told('所选机器已被处理')
  expect(machines.some(taken.machineId)).toBe(true)
})

test('nothing is saved before all is known, and nothing that a colleague has booked in', async () => {
  // Set inside the before hook and called much later; the empty function gives it a value until
  // then.
  let answerAgain = () => {}
  // The hook runs before the page opens, so the page's first question about the properties is
  // already refused. What answer returns puts the usual answer back.
  const { backOffice } = await launch({ as: 'clerk', open: detail, query: { machineId: 401 }, before: (backOffice) => {
    answerAgain = backOffice.answer('GET', `/erp/common/product/getPropertyAll/${backOffice.store.machines.get(401).productId}`, () => refuse('查询失败'))
  } })
  const waiting = backOffice.store.machines.get(401)
  const cost = waiting.purchaseAmount
  await shown('加载失败，点击重试')
  await screen.getByLabelText('入库成本').fill('3900')
  await tap('确认入库')
  // Pressing the button with the properties missing brings the failure up again and saves nothing,
  // although a cost was entered.
  await shown('加载失败，点击重试')
  expect(waiting.machineStatus).toBe(1)

  answerAgain()
  await screen.getByText('加载失败，点击重试').click()
  // The grade is one of the properties, so its appearance shows that the second attempt has
  // brought them.
  await shown('95新')
  // The administrator's request goes directly to the back office. The clerk's form stays open and
  // knows nothing of it.
  await colleague(backOffice, 'administrator')('/erp/purchase/saveVarIdotMachineReceipt', { machineId: 401, shopId: 1, machineType: '1', purchaseAmount: String(cost), imeiNoFirst: '' })
  await tap('确认入库')
  await told('该机器已入库或已移除，请刷新后重试')
  // The clerk had typed 3900, so an unchanged cost and owner 1 show that the late booking
  // overwrote nothing.
  expect(waiting).toMatchObject({ ownerId: 1, purchaseAmount: cost })
})

test('who may not see what the platform says tells the cost, and leaves the prices as they are', async () => {
  const { backOffice } = await launch({ as: 'clerk', open: detail, query: { machineId: 401 } })
  const waiting = backOffice.store.machines.get(401)
  // Copied before the booking, because comparing the live record with itself afterwards would
  // prove nothing.
  const { wholesaleAmount } = waiting
  await shown('同行价')
  await expect.element(fieldOf('同行价')).toBeDisabled()
  await tap('确认入库')
  await told('请输入正确的入库金额')
  await screen.getByLabelText('入库成本').fill('3900')
  await tap('确认入库')
  await told('入库成功')
  // Prices that are hidden from the clerk must not travel back as '***'. The next check shows the
  // other half: the stored wholesale price is still the old one.
  expect(JSON.stringify(backOffice.requests.map(({ body }) => body))).not.toContain('***')
  expect(waiting).toMatchObject({ machineStatus: 2, purchaseAmount: 3900, wholesaleAmount })
})

test('an inspection is counted where its findings aren\'t told, and a model of which nothing can be said is booked in', async () => {
  const { backOffice } = await launch({ as: 'administrator' })
  // The row gives the number 3 but no findings, so the page has to show the count by itself. The
  // answer is set before the list is opened, which is why launch opens no page here.
  backOffice.answer('GET', '/erp/purchase/getVarIdoToBeStore', { code: 200, total: 1, rows: [{ machineId: 68, productName: 'iPhone 11', createTime: '2026-12-01 10:00:00', abnormalCount: 3 }] })
  await open('/pages-store/start/varido-entry/index')
  await shown('3项')
  const waiting = backOffice.store.machines.get(68)
  // An empty list is a successful answer, unlike the refusal in the test above, so the booking may
  // go on without any property.
  backOffice.answer('GET', `/erp/common/product/getPropertyAll/${waiting.productId}`, { code: 200, data: [] })
  await tap('入库')
  await screen.getByLabelText('入库成本').fill('900')
  await tap('确认入库')
  await told('入库成功')
  expect(waiting).toMatchObject({ machineStatus: 2, purchaseAmount: 900 })
})

test('a new machine stays new under another model', async () => {
  const { backOffice } = await launch({ as: 'administrator', open: '/pages/start/index/index' })
  const waiting = backOffice.store.machines.find({ machineStatus: 1, machineType: 2, source: 9 })!
  await open(detail, { machineId: waiting.machineId })
  await screen.getByText('型号', { exact: true }).click()
  await tap('iPhone 16 Plus')
  await opened(detail)
  await shown('iPhone 16 Plus')
  // A new machine has no grade, and choosing another model must not bring the row back.
  await expect.element(screen.getByText('成色', { exact: true })).not.toBeInTheDocument()
  // The cost is filled in only where the record has none, so the test works with either kind of
  // record.
  if (!waiting.purchaseAmount)
    await screen.getByLabelText('入库成本').fill('4000')
  await tap('确认入库')
  await told('入库成功')
  expect(waiting).toMatchObject({ machineStatus: 2, machineType: 2, productName: 'iPhone 16 Plus' })
})

test('under a model typed by hand a machine keeps its memory and colour, and as a new one it has no grade', async () => {
  const { backOffice } = await launch({ as: 'administrator', open: detail, query: { machineId: 401 } })
  const waiting = backOffice.store.machines.get(401)
  // Both are taken from the record before it changes. A model typed by hand offers no properties
  // to choose from, so they must come through from the old record.
  const { memory, color } = waiting
  await shown('成色')
  await screen.getByText('型号', { exact: true }).click()
  await screen.getByText('新机', { exact: true }).click()
  await tap('手写型号')
  await screen.getByPlaceholder('请输入具体型号+内存+颜色').fill('工程机')
  await tap('确认')
  await opened(detail)
  await shown('工程机')
  await screen.getByLabelText('入库成本').fill('3900')
  await tap('确认入库')
  await told('入库成功')
  expect(waiting).toMatchObject({ machineType: 2, productName: '工程机', memory, color, fineness: '' })
})

test('a platform gets the store\'s code, and its list an order', async () => {
  const { backOffice } = await launch({ as: 'administrator', open: '/pages-store/start/fanxing-entry/index' })
  await tap('授权码')
  await expect.element(screen.getByRole('img', { name: '授权码' })).toBeVisible()
  await userBack('system')
  // Collects the order asked for in each list request, oldest first, so the last entry belongs to
  // the latest click.
  const orders = () => backOffice.requests.filter(({ path }) => path.endsWith('getToBeStoreListBySource')).map(({ query }) => query.isAsc)
  for (const order of ['desc', 'asc', '']) {
    await screen.getByText('时间排序').click()
    // The request follows the click with some delay. The next click must wait for it, or two steps
    // of the cycle could run together.
    await expect.poll(() => orders().at(-1)).toBe(order)
  }
})
