/*
 * Plays a worker at the inspection and repair forms in a browser, and holds what the forms show
 * against what the back office received and recorded. A test launches the app, picks machines by
 * status, opens a form by its route, taps visible texts and submits. The machine objects are the
 * back office's live records, so a test can change one behind the form's back and later read the
 * outcome from the same object. Helpers that depend on a reply poll for it. Besides plain
 * successes, the tests cover refused, masked and lost answers.
 */
import type { BackOffice } from '#back-office/index'
import type { RepairAccessory } from '@/records/workbench-accessories'
import { expect, test } from 'vitest'
import { userEvent } from 'vitest/browser'
import { refuse } from '#back-office/reply'
import { open } from '@/framework'
import { topScreen, userBack } from '@/framework/stack'
import { standIn } from '@/platform/stand-in'
import { orderStatusEnum } from '@/utils/common/machine-status'
import { fieldOf, launch, screen, shown } from './launch'

/**
 * The expectations below write these states as plain numbers: 520, 560 and 620 in this order.
 */
const { CHECK_ING, REPAIR_ING, SELLED } = orderStatusEnum

/**
 * Exact matching keeps "维修" from hitting "待维修". Where a text occurs more than once, the last match
 * in document order gets the click.
 */
const tap = (text: string) => screen.getByText(text, { exact: true }).last().click()
const isOn = (part: string) => expect.poll(() => topScreen()!.route).toContain(part)
const idle = () => expect.poll(() => topScreen()!.held).toBe(0)

/**
 * Reads the marked messages once, without polling, in document order. Comparing with toEqual
 * therefore checks the order of the fields as well.
 */
const lines = () => Array.from(document.querySelectorAll<HTMLElement>('[data-marked]'), ({ dataset }) => dataset.marked)

/** Machines that "demo" works on, each with a description. */
const under = ({ company }: BackOffice, { code }: { code: number }, count = 1) =>
  company.machines.filter({ tenantId: 1, status: code, ownerId: 1 }).slice(0, count).map(machine => Object.assign(machine, { phoneDescribe: '屏幕有划痕' }))

/** As a workbench hands them on. */
const rowsOf = (machines: ReturnType<typeof under>) => machines.map(({ orderId, machineNo, imeiNoFirst, productName, phoneDescribe }) =>
  ({ orderId, machineNo, imeiNoFirst, productName, phoneDescribe, distributeStatu: 2, distributeByName: '王建国', distributeTime: '' }))

const newest = ({ company }: BackOffice, orderId: unknown) => company.handovers.filter({ orderId } as object).at(-1)!
/**
 * Compares the end of the path, so "checkFinish" doesn't find a request to "checkFinishList",
 * while "Finish" finds an inspection as well as a repair. Gives undefined as long as no such
 * request was made.
 */
const bodyOf = ({ requests }: BackOffice, path: string) => requests.filter(request => request.path.endsWith(path)).at(-1)?.body

async function chooseReceiver(name: string) {
  await tap('接收人:')
  await tap(name)
}

async function chooseCustomer() {
  await tap('销售渠道:')
  await tap('王小明')
}

test('an inspected machine goes on sale with what the form holds', async () => {
  const { backOffice } = await launch({ as: 'company' })
  const [machine] = under(backOffice, CHECK_ING)
  await open('/pages-company/zj-workbench/checkOperate/detail', { orderId: machine.orderId })

  // Without a result the form asks for that alone; the fields that depend on the result are
  // checked on the next attempt.
  await tap('提交')
  await shown('请选择验货结果')
  await expect.element(screen.getByText('待送修')).not.toBeInTheDocument()
  await tap('待销售上架')
  await tap('提交')
  // Both gaps are marked at once. Filling one clears its mark without another submission, as the
  // next check shows.
  expect(lines()).toEqual(['请选择销售渠道', '请选择接收人'])
  await chooseCustomer()
  expect(lines()).toEqual(['请选择接收人'])

  await fieldOf('销售参考价:').fill('9.99')
  // A third decimal is cut, not rounded: 12999.999 arrives as 12999.99, where rounding would give
  // 13000.
  await fieldOf('销售参考价:').fill('12999.999')
  // The hyphen, the space and the Chinese character are dropped, which leaves XY5501 on the
  // machine.
  await fieldOf('平台销售编号:').fill('XY-55 01号')
  await tap('质检等级(同行):')
  await tap('B级')
  await chooseReceiver('王建国')
  // A colleague writes, too.
  machine.phoneDescribe = '边框有划痕'
  // The description was changed after the form had loaded. The form must not write its older copy
  // back, so the colleague's text has to survive the submission.
  await tap('提交')
  await shown('提交成功')
  await expect.poll(() => topScreen()!.route).not.toContain('checkOperate')

  const { channelId } = backOffice.company.channels.get({ tenantId: 1, businessType: 2, channelName: '王小明' })
  // The grade that was chosen goes out as a number, the one left alone as an empty string.
  expect(bodyOf(backOffice, 'checkFinish')).toMatchObject({ groundReference: '12999.99', groundAppearanceLevel: 11, groundNumLevel: '', repairItems: [], synchronizationPlatform: 0 })
  expect(machine).toMatchObject({ status: 530, sellChannelId: channelId, sellPlatParentOrderId: 'XY5501', phoneDescribe: '边框有划痕' })
  expect(newest(backOffice, machine.orderId)).toMatchObject({ applyBy: 1, role: 'keeper', applyTime: '' })
})

test('what was typed outlives a second tap on the result and a way back; a hand scanner\'s Enter records nothing', async () => {
  const { backOffice } = await launch({ as: 'company' })
  const machines = under(backOffice, CHECK_ING, 3)
  await open('/pages-company/zj-workbench/checking/detail', { orderId: machines[0].orderId })
  await tap('待销售上架')
  await chooseCustomer()
  await chooseReceiver('王建国')
  await fieldOf('平台销售编号:').fill('XY1')
  await userEvent.keyboard('{Enter}')
  // Tapping the result that is already chosen must not clear the fields. Choosing a different one
  // does, as the next test shows.
  await tap('待销售上架')
  // Not awaited, because the next tap has to answer the question that this way back raises.
  userBack('system')
  await tap('继续填写')
  await expect.element(fieldOf('平台销售编号:')).toHaveValue('XY1')

  await open('/pages-company/zj-workbench/checking/detailBatch', { checkFinishedParams: rowsOf(machines) })
  await tap('待销售上架')
  await chooseCustomer()
  await chooseReceiver('王建国')
  await tap('下一步')
  await shown('移除')
  // Has to be set before the scan button is tapped, as it is what the scan returns.
  standIn.scanResult = 'XY-2'
  await screen.getByRole('button', { name: '扫平台销售编号:' }).first().click()
  // The price goes to the third machine, and the second is then removed. This tells apart values
  // kept by machine from values kept by position in the list.
  await screen.getByPlaceholder('请输入销售参考价').nth(2).fill('800')
  await userEvent.keyboard('{Enter}')
  await screen.getByText('移除').nth(1).click()
  // From the list of prices, the way back leads to the form without a question. The next one would
  // leave the form, so it asks first.
  await userBack('system')
  await shown('下一步')
  userBack('system')
  await tap('继续填写')
  await fieldOf('机器描述:').fill('成色好')
  await tap('下一步')
  await shown('成色好')
  await expect.element(screen.getByPlaceholder('请输入平台销售编号').first()).toHaveValue('XY-2')
  const prices = screen.getByPlaceholder('请输入销售参考价')
  await expect.element(prices.nth(2)).toHaveValue('800')
  // The removal doesn't outlast the return to the form: all three machines are listed again, with
  // 800 still at the third.
  expect(prices.elements()).toHaveLength(3)
  // Neither Enter, on the single form or in the price list, may have sent a result.
  expect(backOffice.requests.filter(({ path }) => path.includes('Finish'))).toEqual([])
})

test('another result begins anew, and another role asks for its own people', async () => {
  const { backOffice } = await launch({ as: 'company' })
  const [machine] = under(backOffice, CHECK_ING)
  await open('/pages-company/zj-workbench/checking/detail', { orderId: machine.orderId })
  await tap('待销售上架')
  await fieldOf('销售参考价:').fill('2600')
  await chooseReceiver('王建国')

  // Changing the result drops the price of 2600 typed before; the request at the end carries an
  // empty groundReference.
  await tap('待维修')
  await expect.element(fieldOf('原因:')).toHaveValue('屏幕有划痕')
  await chooseReceiver('王建国')
  await tap('维修')
  await tap('提交')
  // The receiver was chosen before the role changed to repair. That choice no longer counts, so it
  // is asked for again.
  expect(lines()).toEqual(['请选择接收人'])
  await chooseReceiver('周海涛')
  await fieldOf('原因:').fill('换屏')
  await tap('提交')
  await expect.poll(() => machine.status).toBe(540)
  // The reason starts out as the machine's description, and what it is edited to replaces that
  // description.
  expect(machine.phoneDescribe).toBe('换屏')
  expect(newest(backOffice, machine.orderId)).toMatchObject({ applyBy: 3, role: 'repairer' })
  expect(bodyOf(backOffice, 'checkFinish')).toMatchObject({ groundReference: '', groundChannelId: '' })
})

// The reason travels differently. An inspection appends it to the description after a comma, while
// a repair sends it apart as repairRemark and leaves the description as it was.
test.each([
  ['inspection', CHECK_ING, { phoneDescribe: '屏幕有划痕,配置不符' }],
  ['repair', REPAIR_ING, { phoneDescribe: '屏幕有划痕', repairRemark: '配置不符', maintenanceCost: '' }],
] as const)('a machine that goes back to the supplier after its %s keeps its description', async (kind, state, body) => {
  const { backOffice } = await launch({ as: 'company' })
  const [machine] = under(backOffice, state)
  const { orderId, machineNo } = machine
  if (kind === 'inspection')
    await open('/pages-company/zj-workbench/checking/detail', { orderId })
  else
    await open('/pages-company/wx-workbench/underRepair/toRepair', { orderId, machineNo })
  await tap('待采购退货')
  await fieldOf('退货原因:').fill('配置不符')
  await chooseReceiver('王建国')
  await tap('提交')
  await expect.poll(() => machine.status).toBe(710)
  // The short ending fits the request of either kind, so both rows of the table share this check.
  expect(bodyOf(backOffice, 'Finish')).toMatchObject(body)
  expect(machine.phoneDescribe).toBe(body.phoneDescribe)
})

test('a repair costs labour and accessories, and a shortage refuses it', async () => {
  const { backOffice } = await launch({ as: 'company' })
  const { repairAccessories } = backOffice.company
  const [machine] = under(backOffice, REPAIR_ING)
  // Known starting costs, set before the form loads them, make the sums at the end checkable.
  Object.assign(machine, { maintenanceCost: 30, consumptionCost: 0 })
  const { orderId, machineNo } = machine
  const screenPart = repairAccessories.get({ accessoriesName: '国产高清屏总成' })
  const battery = repairAccessories.get({ accessoriesName: '大容量电池' })
  await open('/pages-company/wx-workbench/repairOperate/detail', { param: { orderId, machineNo } })
  // Taps the last button in the accessory's row, which adds one piece.
  const more = (name: string) => screen.getByRole('listitem').filter({ hasText: name }).getByRole('button').last().click()

  await tap('待质检(复检)')
  await shown('已消耗30')
  await tap('提交')
  expect(lines()).toEqual(['请选择接收人', '请选择消耗配件'])
  await chooseReceiver('王建国')

  await tap('消耗配件:')
  await more('国产高清屏总成')
  await tap('确认')
  await isOn('repairOperate/detail')
  // A second visit goes on with the first.
  await tap('消耗配件:')
  await tap('电池')
  await more('大容量电池')
  await tap('确认')
  await shown('大容量电池')
  await shown('国产高清屏总成')
  await fieldOf('维修工费:').fill('45.5')

  const stock = battery.accessoriesInventory
  // The stock runs out after the battery was chosen, so the shortage can only come to light on
  // submission.
  battery.accessoriesInventory = 0
  await tap('提交')
  await shown('大容量电池库存不足，仅剩0件')
  await idle()
  // A refusal must leave nothing half done: the machine is still in repair, and the labour of 45.5
  // isn't added yet.
  expect(machine).toMatchObject({ status: 560, maintenanceCost: 30 })
  battery.accessoriesInventory = stock
  machine.phoneDescribe = '边框有划痕'
  await tap('提交')
  await shown('提交成功')
  // Labour adds to what was there, 30 + 45.5 = 75.5. The accessories are counted apart and start
  // from 0.
  expect(machine).toMatchObject({ phoneDescribe: '边框有划痕', status: 510, maintenanceCost: 75.5, consumptionCost: 228 })
  // One piece fewer than the restored stock shows that the refused attempt took none.
  expect([screenPart.accessoriesInventory, battery.accessoriesInventory]).toEqual([13, stock - 1])
})

test('costs that a repairer may not see stay in the back office', async () => {
  const { backOffice } = await launch({ as: 'company' })
  const [{ orderId, machineNo }] = under(backOffice, REPAIR_ING)
  // Both answers are replaced before the form opens, so its first load already gets the masked
  // values.
  backOffice.answer('GET', `/erp/store/queryMaintenanceCost/${orderId}`, { code: 200, data: '***' })
  // Takes the usual reply and masks just the price in each row, so that the rest of the list stays
  // real.
  backOffice.answer('GET', '/erp/repair/accessories/getAccessoriesListWithParent', async (usual) => {
    const reply = await usual()
    return { ...reply, rows: (reply.rows as RepairAccessory[]).map(row => ({ ...row, accessoriesPrice: '***' })) }
  })
  await open('/pages-company/wx-workbench/underRepair/toRepair', { orderId, machineNo })
  await tap('待质检(复检)')
  await chooseReceiver('王建国')
  await tap('消耗配件:')
  await screen.getByRole('listitem').first().getByRole('button').last().click()
  await tap('确认')
  await tap('提交')
  await shown('提交成功')
  // A masked amount goes back as an empty string. Sending "***" or a made-up 0 would pass off as a
  // cost something the repairer never saw.
  expect(bodyOf(backOffice, 'repairFinish')).toMatchObject({ machineNo, originMaintenanceCost: '', repairItem: [{ accessoriesAmount: 1, accessoriesPrice: '' }] })
})

test.each([
  ['repairOperate/detail', undefined],
  ['underRepair/toRepair', '1'],
] as const)('%s asks for accessories as its list doesn\'t', async (form, flag) => {
  const { backOffice } = await launch({ as: 'company' })
  const [{ orderId, productId, machineNo }] = under(backOffice, REPAIR_ING)
  const query = { orderId, productId, machineNo }
  // One route takes its query wrapped in param, the other takes it flat.
  await (form === 'repairOperate/detail'
    ? open('/pages-company/wx-workbench/repairOperate/detail', { param: query })
    : open('/pages-company/wx-workbench/underRepair/toRepair', query))
  await tap('待质检(复检)')
  await tap('消耗配件:')
  await shown(/库存/)
  const ids = { orderId: String(orderId), productId: String(productId ?? '') }
  // Exactly two requests are expected, in this order. The first names the machine and carries a
  // flag on one form alone; the second, for choosing accessories, has flag "1" on both. Spreading
  // an undefined flag adds no key.
  expect(backOffice.requests.filter(({ path }) => path.endsWith('/getAccessoriesListWithParent')).map(({ query }) => query))
    .toEqual([{ ...ids, machineNo, ...flag && { flag } }, { ...ids, accessoriesStatus: '0', flag: '1' }])
})

test.each([
  ['companyClerk', true],
  ['companySeller', false],
] as const)('%s notes repairs of machines that have no seller yet, or of their own alone', async (as, ownOnly) => {
  const { backOffice } = await launch({ as, open: '/pages-company/repair/addIndex' })
  await tap('库存列表维修')
  // The list is requested after the tap, so its body has to be waited for before it can be taken
  // apart.
  await expect.poll(() => bodyOf(backOffice, '/simpleReceivedList')).toBeDefined()
  const { ownerId, sellBy } = bodyOf(backOffice, '/simpleReceivedList')
  // The clerk's request is limited by ownerId and the seller's isn't. Neither sends sellBy.
  expect([ownerId !== undefined, sellBy]).toEqual([ownOnly, undefined])
})

test('"否" sends no accessories, whatever was chosen before', async () => {
  const { backOffice } = await launch({ as: 'company' })
  const [{ orderId, machineNo }] = under(backOffice, REPAIR_ING)
  await open('/pages-company/wx-workbench/underRepair/toRepair', { orderId, machineNo })
  await tap('待质检(复检)')
  await expect.element(screen.getByText('待拆配件')).not.toBeInTheDocument()
  // The role comes before the receiver, since changing it would drop a receiver already chosen.
  await tap('质检')
  await chooseReceiver('吴静怡')
  await tap('消耗配件:')
  await screen.getByRole('listitem').first().getByRole('button').last().click()
  await tap('确认')
  await tap('否')
  await tap('提交')
  await shown('提交成功')
  // The accessory picked before "否" must not slip into the request.
  expect(bodyOf(backOffice, 'repairFinish')).toMatchObject({ accessoriesShow: false, repairItem: [] })
  expect(newest(backOffice, orderId)).toMatchObject({ applyBy: 4, role: 'checker' })
})

test('several machines get one result, each its price, and the refused ones are named', async () => {
  const { backOffice } = await launch({ as: 'company', open: '/pages-company/zj-workbench/checkOperate/index' })
  const machines = under(backOffice, CHECK_ING, 4)
  // An empty description next to filled ones shows both ways of joining: "" becomes "a&b=c#"
  // without a leading comma, and "屏幕有划痕" becomes "屏幕有划痕,a&b=c#".
  machines[0].phoneDescribe = ''
  await open('/pages-company/zj-workbench/checking/detailBatch', { checkFinishedParams: rowsOf(machines) })
  await tap('确认提交')
  await shown('请选择验货结果')
  await tap('待销售上架')
  await chooseCustomer()
  await tap('质检等级(平台):')
  await tap('A+级')
  await chooseReceiver('王建国')
  // These characters have a meaning in a URL query, so they would be mangled if the text went to
  // the next page unescaped.
  await fieldOf('机器描述:').fill('a&b=c#')
  await tap('下一步')

  await shown('a&b=c#')
  await screen.getByText('移除').nth(3).click()
  const prices = screen.getByPlaceholder('请输入销售参考价')
  for (const [at, price] of ['999.99', '12999', ''].entries())
    await prices.nth(at).fill(price)
  // Sold after the list was opened, so the page still offers it and the back office has to turn it
  // down.
  machines[1].status = SELLED.code
  await tap('确认提交')
  await shown('批量提交结果')
  await shown(machines[1].machineNo)
  await shown('成功:2台')
  await tap('我知道了')
  await isOn('checkOperate/index')

  // The first and third go on sale, the second stays sold, and the fourth, removed from the list,
  // is still in inspection.
  expect(machines.map(({ status }) => status)).toEqual([530, 620, 530, 520])
  expect([machines[0].phoneDescribe, machines[2].phoneDescribe]).toEqual(['a&b=c#', '屏幕有划痕,a&b=c#'])
  // The sold machine was sent along with its price; it is the back office that refuses it. An
  // empty price is allowed.
  expect(bodyOf(backOffice, 'checkFinishList').checkFinishedParams.map((item: any) => [item.salePrice, item.groundNumLevel])).toEqual([['999.99', '21'], ['12999', '21'], ['', '21']])
})

test('a simple repair leaves the machine where it is, with its new description', async () => {
  const { backOffice } = await launch({ as: 'company', open: '/pages-company/repair/addIndex' })
  const [machine] = backOffice.company.machines.filter({ tenantId: 1, status: 530 })
  machine.phoneDescribe = '旧描述'
  const { maintenanceCost } = machine

  const number = screen.getByPlaceholder('请输入机器编号')
  await number.fill('261')
  await tap('查询')
  await shown('请输入正确的机器编号')
  // The first four characters can fit several machines, so a choice follows, and confirming it
  // without a pick is refused.
  await number.fill(machine.machineNo.slice(0, 4))
  await tap('查询')
  await shown('选择维修的机器')
  await tap('确定')
  await shown('请选择！')
  await screen.getByRole('radio').filter({ hasText: machine.machineNo }).click()
  await tap('确定')
  await expect.element(fieldOf('机器描述:')).toHaveValue('旧描述')
  await fieldOf('维修项目:').fill('换电池')
  await fieldOf('机器描述:').fill('新电池')
  await fieldOf('维修工费:').fill('20')
  await tap('提交')
  await shown('提交成功')
  // The labour is added to the earlier cost, and the status stays 530.
  expect(machine).toMatchObject({ status: 530, phoneDescribe: '新电池', maintenanceCost: Number(maintenanceCost) + 20 })

  await tap('库存列表维修')
  const card = screen.getByRole('article').filter({ hasText: machine.machineNo })
  await card.getByText('去维修').click()
  await shown('维修工费:')
  // A colleague writes, too.
  machine.phoneDescribe = '边框有划痕'
  await tap('提交')
  await idle()
  // Each round expects what the one before it left. The first also proves that the untouched form
  // kept the colleague's text, the second that a description can be emptied.
  for (const [before, now] of [['边框有划痕', '又换屏'], ['又换屏', '']]) {
    await card.getByText('去维修').click()
    await expect.element(fieldOf('机器描述:')).toHaveValue(before)
    await fieldOf('机器描述:').fill(now)
    await tap('提交')
    await expect.poll(() => machine.phoneDescribe).toBe(now)
    await idle()
  }

  // Who may not ask for the machine repairs it all the same. The answer to a slip gets lost.
  backOffice.answer('GET', `/erp/purchase/selectStockDetail/${machine.orderId}`, () => refuse('', 5002))
  await card.getByText('去维修').click()
  await fieldOf('机器描述:').fill('写错了')
  // The usual handler runs first, so the repair is recorded before the answer fails. The page
  // can't tell this from a request that never arrived.
  const heal = backOffice.answer('POST', '/erp/repair/simpleRepairFinish', async (usual) => {
    await usual()
    throw new TypeError('Failed to fetch')
  })
  await tap('提交')
  await tap('知道了')
  heal()
  await fieldOf('机器描述:').fill('')
  await tap('提交')
  // After a lost answer the form asks before it sends again, and this tap agrees.
  await tap('继续提交')
  await expect.poll(() => machine.phoneDescribe).toBe('')
})

test('a simple repair whose answer got lost isn\'t noted twice, also after a look elsewhere', async () => {
  const addIndex = '/pages-company/repair/addIndex'
  const { backOffice } = await launch({ as: 'company', open: addIndex })
  async function repair(at: number) {
    await tap('库存列表维修')
    await screen.getByText('去维修').nth(at).click()
    await tap('提交')
  }
  // Unlike in the test before, the usual handler isn't called, so nothing gets recorded. The page
  // must ask in this case too.
  const answerAsUsual = backOffice.answer('POST', '/erp/repair/simpleRepairFinish', () => Promise.reject(new TypeError('Failed to fetch')))
  await repair(0)
  await tap('知道了')
  answerAsUsual()

  await tap('取消')
  await userBack('system')
  // The form is left and opened anew, so the memory of the unanswered submission has to outlive
  // the screen.
  await open(addIndex)
  await repair(0)
  const question = screen.getByText(/上次提交没有收到回复/)
  await expect.element(question).toBeVisible()
  await tap('取消')
  await expect.element(question).not.toBeInTheDocument()
  // Another machine is another repair.
  await tap('取消')
  // The question belongs to one machine: the second goes through without it.
  await repair(1)
  await shown('提交成功')
})
