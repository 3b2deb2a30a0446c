/*
 * Drives the warehouse page in a browser as a keeper would, through its three tabs for arrivals,
 * handing out and accepting, and checks what the back office got and kept. A test launches the app
 * as some user, picks rows from the back office's tables, scans or ticks their numbers, and then
 * compares cards, messages, request bodies and row statuses. The rows are live objects: a test
 * changes them to play a colleague who is faster, and reads their status after the taps without
 * fetching them again. Steps that come between two taps therefore have to stay where they are.
 */
import type { BackOffice } from '#back-office/index'
import type { WorkbenchMachineRow } from '@/records/workbench'
import { expect, test, vi } from 'vitest'
import { userEvent } from 'vitest/browser'
import { back, open, topScreen } from '@/framework/stack'
import { playSound } from '@/platform/sounds'
import { standIn } from '@/platform/stand-in'
import { colleague, launch, screen, shown, told } from './launch'
import { connected } from './printer'

// With spy, the real module still runs and its calls are recorded, which is what lastSound reads.
vi.mock('@/platform/sounds', { spy: true })

const warehouse = '/pages-company/library-work/index'

/**
 * Takes the last match in document order, so that a dialog's button wins over one of the same text
 * that comes before it.
 */
const tap = (text: string) => screen.getByText(text, { exact: true }).last().click()
/**
 * Whitespace is stripped, so patterns for a card must be written without spaces. It reads the page
 * at once and doesn't wait, hence the polling wherever cards are still on their way.
 */
const cards = () => Array.from(document.querySelectorAll('article'), ({ textContent }) => textContent.replace(/\s+/g, ''))
/**
 * Compares the end of the path: '/receiveArrivals' doesn't take in '/receiveArrivalMachines', so
 * bookings by parcel and by machine are told apart.
 */
const bodiesTo = ({ requests }: BackOffice, end: string) => requests.filter(({ path }) => path.endsWith(end)).map(({ body }) => body)
/**
 * Needs a sound to have been played before; without a call there is no lastCall to index.
 */
const lastSound = () => vi.mocked(playSound).mock.lastCall![0]

async function find(number: string, kind = 'IMEI') {
  await screen.getByPlaceholder(`请输入${kind}`).fill(number)
  await tap('查询')
}

const machinesOf = ({ company }: BackOffice, status: number) => company.machines.filter({ tenantId: 1, status })

test('a parcel is found by its number, booked in and labelled; what the phone can\'t book in says so', async () => {
  const { backOffice } = await launch({ as: 'company', open: warehouse })
  const printer = await connected()
  const { purchases, machines } = backOffice.company
  // Two purchases share this parcel's number. Their order in the table counts: the refusal of type
  // 6 comes first, the exchange second, which the check for type 7 below confirms.
  const [refusal, exchange] = purchases.filter({ logisticsNo: purchases.get({ arrivalType: 6 }).logisticsNo })
  // Four characters but three digits: the space doesn't count towards the four that are asked for.
  await find('12 3', '物流单号')
  await told('至少4位')
  await find(refusal.logisticsNo, '物流单号')
  await shown('已查询：2 单')
  expect(cards()[0]).toMatch(/采购拒退.*入库并打印入库详情$/)
  expect(cards()[1]).toMatch(/采购换货入库请在PC端操作.*打印详情$/)
  expect(exchange.arrivalType).toBe(7)

  // A first purchase goes by its own number; a question that was turned down prints nothing later.
  const { purchaseParentId } = machinesOf(backOffice, 220).find(machine => purchases.get(machine.purchaseParentId).logisticsNo)!
  // Fifteen digits on a parcel are no IMEI.
  standIn.scanResult = purchases.get(purchaseParentId).logisticsNo = 'YT356789104512345'
  await tap('开始单扫')
  await shown('已查询：3 单')
  // The whole scan arrives as a parcel number, though fifteen digits stand in it.
  expect(backOffice.requests.at(-1)!.query.logisticsNo).toBe(standIn.scanResult)
  // Two quick clicks are answered by a single 取消. The plain booking that follows must then leave
  // the printer without labels, although printing had been asked for here.
  await screen.getByText('入库并打印').last().dblClick()
  await tap('取消')
  // The first such button belongs to the refusal, the last 入库并打印 to the scanned purchase, which
  // gives the order of the two bodies expected below.
  await screen.getByText('入库', { exact: true }).first().click()
  await tap('确定')
  await told('入库成功')
  await shown('已收货')
  expect(printer.labels).toHaveLength(0)
  await tap('入库并打印')
  await tap('确定')
  await told('打印成功')
  // One label for a machine. Since the refusal was booked in without printing, the count is that
  // of this purchase alone.
  const booked = machines.filter({ purchaseParentId })
  expect(printer.labels).toHaveLength(booked.length)
  expect(bodiesTo(backOffice, '/receiveArrivals')).toEqual([
    [{ orderId: refusal.purchaseParentId, arrivalType: 6 }],
    [{ orderId: purchaseParentId, arrivalType: 5 }],
  ])
  for (const machine of booked)
    expect(machine).toMatchObject({ status: 310, ownerId: 1 })

  await screen.getByText('详情').last().click()
  await shown('机器详情')
  // Parameters travel in the address as text, so type 5 comes back as '5'.
  expect(topScreen()!.query).toMatchObject({ oid: purchaseParentId, arrivalType: '5', editFinish: '' })
  await expect.poll(() => cards().length).toBeGreaterThan(0)
})

test('of a parcel that a colleague has opened, the rest is booked in; of one that is in already, labels can still be printed', async () => {
  const { backOffice } = await launch({ as: 'company', open: warehouse })
  const { purchases, machines } = backOffice.company
  const bookIn = colleague(backOffice, 'company')
  // More than one machine has to be waiting, or nothing would be left to book in after the
  // colleague has taken the first.
  const { purchaseParentId } = machinesOf(backOffice, 220).find(({ purchaseParentId }) => purchases.get(purchaseParentId).logisticsNo && machines.filter({ purchaseParentId, status: 220 }).length > 1)!
  const [first, ...others] = machines.filter({ purchaseParentId })
  await find(purchases.get(purchaseParentId).logisticsNo, '物流单号')
  // Comes after the search and before the tap, so the card on the page still shows the parcel as
  // it was before the colleague's booking.
  await bookIn('/erp/warehouse/receiveArrivalMachines', [{ parentId: purchaseParentId, machineNo: first.machineNo }])
  await tap('入库')
  await tap('确定')
  await told('入库成功')
  expect(others.map(({ status }) => status)).toEqual(others.map(() => 310))
  await tap('移除')

  const refusal = purchases.get({ arrivalType: 8 })
  await find(refusal.logisticsNo, '物流单号')
  await shown('未收货')
  // This time the colleague books in the whole purchase. The keeper's own attempt is then answered
  // with 已入库, and the card turns to received and offers printing.
  await bookIn('/erp/warehouse/receiveArrivals', [{ orderId: refusal.purchaseParentId, arrivalType: 8 }])
  await tap('入库')
  await tap('确定')
  await shown(/已入库/)
  await shown('已收货')
  await shown('打印')
})

test('scanned machines are booked in where it is known why they come; the others stay', async () => {
  const { backOffice } = await launch({ as: 'company', open: warehouse })
  const { purchases, machines } = backOffice.company
  await tap('扫码精准收货')
  await tap('确认入库')
  await told('请添加机器后操作')

  const ofType = (arrivalType: number) => machines.get({ purchaseParentId: purchases.get({ arrivalType }).purchaseParentId })
  // Types 6 and 11 can be booked in here; 7 and 12 are gathered as well but keep status 220 to the
  // end.
  const [nameless, exchange, sent, unknown] = [6, 7, 11, 12].map(ofType)
  await tap('机器编号')
  for (const [at, machine] of [exchange, unknown].entries()) {
    await find(machine.machineNo, '机器编号')
    await shown(`已查询：${at + 1} 台`)
  }
  // Just the exchange and the unknown one are gathered so far, so there is nothing to book in,
  // which is said after the question.
  await tap('确认入库')
  await tap('确定')
  await told('暂无可入库机器')

  // Two without an IMEI are two.
  sent.imeiNoFirst = ''
  // Two cards are there already, so the counts to wait for are 3 and 4.
  for (const [at, machine] of [nameless, sent].entries()) {
    await find(machine.machineNo, '机器编号')
    await shown(`已查询：${at + 3} 台`)
  }
  expect(lastSound()).toBe('added')
  // The same machine number a second time is refused with a sound of its own, and the count stays
  // at 4.
  await find(sent.machineNo, '机器编号')
  await told('重复扫描')
  expect(lastSound()).toBe('repeated')

  // With one of them a colleague is faster.
  nameless.status = 310
  // One machine that is in already holds up the whole request. It is named and dropped, 4 become
  // 3, and the second attempt sends the remaining one, which leaves 2.
  await tap('确认入库')
  await tap('确定')
  await told(`机器${nameless.machineNo}已入库，请勿重复操作`)
  await shown('已查询：3 台')
  await tap('确认入库')
  await tap('确定')
  await told('入库成功')
  await shown('已查询：2 台')
  // The second body repeats the machine that the first request carried in vain, without the one
  // that was named.
  expect(bodiesTo(backOffice, '/receiveArrivalMachines')).toEqual([[nameless, sent], [sent]].map(machines =>
    machines.map(({ purchaseParentId, machineNo }) => ({ parentId: purchaseParentId, machineNo }))))
  expect([nameless, exchange, sent, unknown].map(({ status }) => status)).toEqual([310, 220, 310, 220])

  // Gathered machines don't go by a slip of the finger, and what another tab looked for doesn't land here.
  await tap('待分货')
  await tap('留下')
  await shown('已查询：2 台')
  const { promise, resolve } = Promise.withResolvers<void>()
  // Holds the answer back until resolve is called, so that it arrives after the keeper has moved
  // to the other tab.
  backOffice.answer('GET', '/erp/warehouse/arrivalMachines', async (usual) => {
    await promise
    return usual()
  })
  await find(ofType(9).machineNo, '机器编号')
  await tap('待分货')
  await tap('离开')
  await shown('创建分货')
  resolve()
  // Waits for the late search to be the last request on record; checked earlier, the empty list
  // would prove nothing.
  await expect.poll(() => backOffice.requests.at(-1)!.path).toBe('/erp/warehouse/arrivalMachines')
  await shown('暂无数据')
  expect(cards()).toEqual([])
})

test('scanned machines go to an inspector, after the keeper has accepted them', async () => {
  const { backOffice } = await launch({ as: 'company', open: warehouse })
  const { handovers, machines } = backOffice.company
  await tap('待分货')
  await tap('机器编号')
  // Machines on their way back to this keeper: handed over to user 1 and, with an empty applyTime,
  // not accepted yet.
  const waiting = handovers.filter({ role: 'keeper', applyTime: '', applyBy: 1, status: 540 }).map(({ orderId }) => machines.get(orderId))
  const [free] = machinesOf(backOffice, 310)
  // One machine is in stock, the other still waits to be accepted. The second is why the keeper is
  // asked about accepting first.
  for (const { machineNo } of [free, waiting[0]])
    await find(machineNo, '机器编号')
  await shown('数量：2台')
  await tap('创建分货')
  await shown('未接收物品自动接收')
  await tap('确认')
  await shown('分货目的')
  await tap('确认分货')
  await told('请选择接收人')
  await tap('维修')
  await tap('请选择接收人')
  await tap('周海涛')
  // A change of purpose drops the receiver chosen for the former one: the name is gone from the
  // page, and another has to be picked.
  await tap('质检')
  await tap('请选择接收人')
  await expect.element(screen.getByText('周海涛')).not.toBeInTheDocument()
  await tap('吴静怡')
  await tap('确认分货')
  await told('操作成功')
  await shown('数量：0台')
  expect(bodiesTo(backOffice, '/distributeAdd')).toEqual([
    { distributeType: 1, intention: '500', userIdChecked: 4, distributeRemark: '', orderIds: [free.orderId, waiting[0].orderId] },
  ])
  // The new handovers are the last two rows, in the order of scanning.
  expect(handovers.rows.slice(-2)).toMatchObject([free, waiting[0]].map(({ orderId }) => ({ orderId, distributeBy: 1, applyBy: 4, role: 'checker', applyTime: '' })))
  expect([free, waiting[0]].map(({ status }) => status)).toEqual([510, 510])
})

test('of ticked machines, one that somebody took meanwhile is named; the others go with what belongs to them', async () => {
  const { backOffice } = await launch({ as: 'company', open: warehouse })
  const { machines } = backOffice.company
  await tap('待分货')
  // The last one in stock, so that it isn't among the three cards ticked below.
  const attached = machinesOf(backOffice, 310).at(-1)!
  // Takes the attached machine out of the rows and hangs it on the first of them. A reply without
  // that machine keeps its rows as they are, and with() leaves the usual array untouched.
  backOffice.answer('GET', '/erp/warehouse/distributable', async (usual) => {
    const { rows, ...reply } = await usual() as any
    const others = rows.filter(({ orderId }: WorkbenchMachineRow) => orderId !== attached.orderId)
    return { ...reply, rows: others.length < rows.length ? others.with(0, { ...others[0], orderMachines: [attached] }) : others }
  })
  await tap('待分货列表')
  await tap('批量分货')
  await told('请选择机器后操作')
  for (const at of [0, 1, 2])
    await screen.getByRole('checkbox', { name: '选择' }).nth(at).click()
  // Three ticks make four machines, as the first card brings its attached one along.
  await shown('已选：4 台')
  const chosen = cards().slice(0, 3).map(text => machines.find(({ machineNo }) => text.includes(machineNo))!)
  await tap('批量分货')
  await tap('请选择接收人')
  await tap('吴静怡')
  // The colleague acts when the ticks are set and the receiver is chosen. That machine ends at
  // 540, the other three at 510.
  await colleague(backOffice, 'company')('/erp/distribute/distributeAdd', { distributeType: 1, intention: '550', userIdChecked: 3, orderIds: [chosen[1].orderId] })
  await tap('确认分货')
  await shown('接收失败1台')
  await shown(`机器编号：${chosen[1].machineNo}`)
  await tap('确定')
  await shown('已选：0 台')
  expect([...chosen, attached].map(({ status }) => status)).toEqual([510, 540, 510, 510])
  expect(cards().join()).not.toContain(chosen[0].machineNo)

  // This answer gets lost.
  backOffice.answer('POST', '/erp/distribute/distributeAdd', async (usual) => {
    // The handover does go through before the connection breaks, so the page has to cope with not
    // knowing.
    await usual()
    throw new TypeError('Failed to fetch')
  })
  await screen.getByRole('checkbox', { name: '选择' }).first().click()
  await tap('批量分货')
  await tap('请选择接收人')
  await tap('吴静怡')
  await tap('确认分货')
  await tap('知道了')
  await expect.element(screen.getByText('确认分货')).not.toBeInTheDocument()
})

test('a scanner that types reads one after another, wherever the keeper gathers them', async () => {
  const { backOffice } = await launch({ as: 'company', open: warehouse })
  const { purchases, machines, handovers } = backOffice.company
  const back = handovers.filter({ role: 'keeper', applyTime: '', applyBy: 1 }).map(({ orderId }) => machines.get(orderId))
  const parcels = [6, 8].map(arrivalType => purchases.get({ arrivalType }).logisticsNo)
  const numbers = (rows: { machineNo: string }[]) => rows.slice(0, 2).map(({ machineNo }) => machineNo)
  // Tab, way of gathering, kind of number, and two codes to scan.
  const kinds = [
    ['待收货', '物流单号收货', '物流单号', parcels],
    ['待收货', '扫码精准收货', '机器编号', numbers(machinesOf(backOffice, 220))],
    ['待分货', '扫码分货', '机器编号', numbers(machinesOf(backOffice, 310))],
    ['待接收', '扫码接收', '机器编号', numbers(back)],
  ] as const
  for (const [tab, way, kind, codes] of kinds) {
    await tap(tab)
    await tap(way)
    if (kind === '机器编号')
      await tap(kind)
    // The field is clicked once for both codes: after a scan it must be ready for the next without
    // another tap.
    await screen.getByPlaceholder(`请输入${kind}`).click()
    for (const code of codes) {
      // The count must grow, not grow by one: the first parcel holds two purchases and brings two
      // cards.
      const before = cards().length
      await userEvent.keyboard(`${code}{Enter}`)
      await expect.poll(() => cards().length).toBeGreaterThan(before)
    }
    // From the last to the first, so that no card moves up before its button is clicked.
    for (const button of screen.getByText('移除').elements().toReversed())
      (button as HTMLElement).click()
    // The tab has to be empty before the next one is tapped, since leaving gathered machines
    // behind brings up a question.
    await expect.poll(cards).toEqual([])
  }
})

test.each([
  ['待收货', '扫码精准收货', '/erp/warehouse/receiveArrivalMachines', ['确认入库', '确定']],
  ['待分货', '扫码分货', '/erp/distribute/distributeAdd', ['创建分货', '请选择接收人', '王建国', '确认分货', '知道了']],
  ['待接收', '扫码接收', '/erp/store/handlerTake', ['批量接收', '确定']],
] as const)('%s, %s: without an answer, only what went through is gathered no more', async (tab, way, path, steps) => {
  const { backOffice } = await launch({ as: 'company', open: warehouse })
  const { handovers, machines } = backOffice.company
  // Functions, so that just the rows of the tab under test are looked up.
  const waiting = {
    待收货: () => machinesOf(backOffice, 220),
    待分货: () => machinesOf(backOffice, 310),
    待接收: () => handovers.filter({ role: 'keeper', applyTime: '', applyBy: 1 }).map(({ orderId }) => machines.get(orderId)),
  }[tab]()
  await tap(tab)
  await tap(way)
  await tap('机器编号')
  for (const [at, { machineNo }] of waiting.slice(0, 2).entries()) {
    await find(machineNo, '机器编号')
    await expect.poll(cards).toHaveLength(at + 1)
  }
  const [, left] = waiting
  const ofLeft = { orderId: left.orderId }
  // A copy, because the row itself changes with the request and could not be put back from a mere
  // reference.
  const before = structuredClone({ machine: left, handovers: handovers.filter(ofLeft) })
  backOffice.answer('POST', path, async (usual) => {
    // Both machines are processed, then the second is set back together with its handovers, and
    // the reply is lost. The page must find out by itself that the first went through.
    await usual()
    // The back office got no further than the first.
    Object.assign(left, before.machine)
    handovers.remove(ofLeft)
    before.handovers.forEach(handover => handovers.insert(handover))
    throw new Error('Connection lost')
  })
  for (const step of steps)
    await tap(step)
  await expect.poll(cards).toEqual([expect.stringContaining(left.machineNo)])
  await expect.element(screen.getByText('确认分货')).not.toBeInTheDocument()
})

test('the keeper accepts what comes back, scanned or ticked', async () => {
  const { backOffice } = await launch({ as: 'company', open: warehouse })
  const { handovers, machines } = backOffice.company
  const waiting = handovers.filter({ role: 'keeper', applyTime: '', applyBy: 1 }).map(({ orderId }) => machines.get(orderId))
  await tap('待接收')
  await tap('机器编号')
  for (const { machineNo } of waiting.slice(0, 2))
    await find(machineNo, '机器编号')
  await shown('数量：2台')
  await tap('批量接收')
  await shown('确定接收2台机器')
  await tap('确定')
  await told('操作成功')
  await shown('数量：0台')

  await tap('待接收列表')
  await shown(/分货人：/)
  await tap('全选')
  await shown('已选：10 台')
  await tap('批量接收')
  // A machine that a colleague has sold meanwhile.
  const sold = machines.find(({ machineNo }) => cards()[0].includes(machineNo))!
  sold.status = 620
  await tap('确定')
  await shown('接收失败1台')
  // The question is still fading above it.
  await screen.getByText('确定', { exact: true }).first().click()
  await shown('已选：0 台')
  // Two were scanned and ten ticked, of which the sold one failed: 2 + 10 - 1 = 11 are accepted.
  expect(handovers.filter({ role: 'keeper', applyTime: '', applyBy: 1 })).toHaveLength(waiting.length - 11)
  back()
})

test('who may see neither costs nor suppliers finds none with the arrivals', async () => {
  const { backOffice } = await launch({ as: 'companyClerk', open: warehouse })
  const { purchases, machines, channels } = backOffice.company
  const { purchaseParentId, channelId, logisticsNo } = purchases.get({ arrivalType: 9 })
  // The supplier's name, and the currency sign in both its widths.
  const hidden = [channels.get(channelId).channelName, /[¥￥]/]
  await find(logisticsNo, '物流单号')
  // Wait for the card first: an empty list would pass the checks for hidden text as well.
  await shown('已查询：1 单')
  hidden.forEach(text => expect(cards().join()).not.toMatch(text))
  await tap('详情')
  await shown('机器详情')
  await shown(`机器编号：${machines.get({ purchaseParentId }).machineNo}`)
  expect(document.body.textContent).not.toContain('采购价')
  back()
  await tap('扫码精准收货')
  await tap('机器编号')
  await find(machines.get({ purchaseParentId }).machineNo, '机器编号')
  await shown('已查询：1 台')
  hidden.forEach(text => expect(cards().join()).not.toMatch(text))

  const { orderId, machineNo } = machines.get({ status: 560 })
  await open('/pages-company/wx-workbench/underRepair/toRepair', { orderId, machineNo })
  await tap('待质检(复检)')
  // The clerk learns that something was used up, but the amount is masked.
  await shown('已消耗****')
})
