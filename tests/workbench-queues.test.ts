/*
 * Drives the company's inspection and repair workbenches: receiving machines, finding them by
 * number, ticking them, handing them on and looking at what has gone. Most tests first ask lying
 * what a person holds, act on the screen, and then compare the store or the recorded requests with
 * that. To play a colleague or a broken connection they change the store's machines directly or
 * replace one answer, after the screen has loaded what it is going to rely on. The expected
 * numbers therefore come mostly from the store and not from the page.
 */
import type { BackOffice } from '#back-office/index'
import type { Account } from './launch'
import dayjs from 'dayjs'
import { expect, onTestFinished, test, vi } from 'vitest'
import { userEvent } from 'vitest/browser'
import { isInStock } from '#back-office/company-stock'
import { refuse } from '#back-office/reply'
import { isReceived, newestHandovers } from '#back-office/workbench'
import { back, open, topScreen, userBack } from '@/framework/stack'
import { comeBack, launch, screen } from './launch'

const inspection = '/pages-company/zj-workbench/checkOperate/index'
const repair = '/pages-company/wx-workbench/repairOperate/index'
/**
 * The user id behind each account, as it stands in applyBy of a hand-over.
 */
const ids = { company: 1, companyBuyer: 3, companySeller: 4 }

const choose = (name: string | RegExp) => screen.getByRole('radio', { name }).click()
const tap = (text: string | RegExp) => screen.getByText(text, { exact: true }).click()
const tick = (at = 0) => screen.getByRole('checkbox', { name: '选择' }).nth(at).click()
/**
 * Tells for each machine on view, in the order of the page, whether it is ticked; the length is
 * thus also the number of machines loaded.
 */
const ticks = () => screen.getByRole('checkbox', { name: '选择' }).elements().map(box => box.getAttribute('aria-checked') === 'true')
/**
 * Waits until nothing holds the top screen any more; before that the list may still be the old
 * one.
 */
const saved = () => expect.poll(() => topScreen()!.held).toBe(0)
const asked = ({ requests }: BackOffice, path: string) => requests.filter(request => request.path === path)

/** What somebody has, or is to receive. */
function lying({ company }: BackOffice, applyBy: number, role: string, received: boolean) {
  return [...newestHandovers({ own: company } as never).values()]
    .filter(handover => handover.applyBy === applyBy && handover.role === role && isReceived(handover) === received)
    .map(({ orderId }) => company.machines.get(orderId))
    .filter(isInStock)
}

async function find(number: string) {
  await screen.getByPlaceholder('请输入机器编号', { exact: true }).fill(number)
  await tap('查询')
}

test('batches are received whole or machine by machine; what is refused is named', async () => {
  const { backOffice } = await launch({ as: 'company', open: inspection })
  const before = lying(backOffice, 1, 'checker', true).length

  const card = screen.getByRole('article').filter({ hasText: '4台' })
  await card.getByRole('checkbox').click()
  // The returned function puts the usual answer back. The batch stays ticked after the refusal, so
  // the same button can be pressed again without a new choice.
  const allow = backOffice.answer('POST', '/erp/store/handlerTakeByBatchNo', () => refuse('服务繁忙'))
  await tap('批量接收')
  await expect.element(screen.getByText('服务繁忙')).toBeVisible()
  allow()
  await tap('批量接收')
  await expect.element(screen.getByText('领取成功')).toBeVisible()
  await expect.element(screen.getByText('批量接收')).not.toBeInTheDocument()
  expect(lying(backOffice, 1, 'checker', true)).toHaveLength(before + 4)

  // Back leads to the batches, and so does the last machine of one. What was sold is named, or was never there.
  await tap('29台')
  userBack('system')
  await tap('29台')
  await tap('全选')
  const { orderId } = backOffice.company.handovers.filter({ distributeBy: 3, applyBy: 1, role: 'checker', applyTime: '' }).at(-1)!
  // Done after the page has loaded, so the button still counts 29 although one of them can't be
  // received any more.
  backOffice.company.machines.get(orderId).status = 620
  await tap('接收(29个)')
  await expect.element(screen.getByText('接收失败1台')).toBeVisible()
  await tap('确定')
  // The 4 from the first batch and 28 of the 29 make 32; the refused machine doesn't hold back the
  // others.
  expect(lying(backOffice, 1, 'checker', true)).toHaveLength(before + 32)
  await expect.element(screen.getByText(/^批次/).first()).toBeVisible()
})

// Unlike test.each, test.for hands over each row as one array, which is why the callback takes it
// apart itself.
test.for<[account: keyof typeof ids & Account, route: typeof inspection | typeof repair, role: string, state: string, buttons: string[], result: string]>([
  ['companySeller', inspection, 'checker', '待质检', ['未验移单', '验完提交'], '/pages-company/zj-workbench/checkOperate/detail'],
  ['company', repair, 'repairer', '待维修', ['未修移单', '修完提交'], '/pages-company/wx-workbench/repairOperate/detail'],
])('%s finds a machine by its number, receives it and goes on with it', async ([account, route, role, state, buttons, result]) => {
  const { backOffice } = await launch({ as: account, open: route })
  // Taken from what still waits to be received, so the number is certain to raise the question
  // whether to receive it.
  const [{ orderId, machineNo }] = lying(backOffice, ids[account], role, false)
  await tap('扫码接收')
  // So short a number is turned down as such; the six digits used in a later test are looked up
  // and not found.
  await find('123')
  await expect.element(screen.getByText('请输入正确的机器编号')).toBeVisible()

  await find(machineNo)
  await expect.element(screen.getByText(`当前物品处于${state}状态,确定接收？`)).toBeVisible()
  await tap('确定')
  await expect.element(screen.getByText('领取成功')).toBeVisible()
  expect(lying(backOffice, ids[account], role, true).map(machine => machine.orderId)).toContain(orderId)
  for (const button of buttons)
    await expect.element(screen.getByText(button, { exact: true })).toBeVisible()

  await tap(buttons[1])
  await expect.poll(() => topScreen()!.route).toBe(result)
  // Back on the workbench the machine found is still there, so the second button can be used
  // without another search.
  back()
  await tap(buttons[0])
  await tap('仓管(未验还回)')
  await screen.getByText('请选择接收人').first().click()
  await screen.getByRole('radio', { name: '王建国' }).click()
  await tap('确定移单')
  await expect.element(screen.getByText('移单成功')).toBeVisible()
  await expect.element(screen.getByPlaceholder('请输入机器编号或IMEI码')).toBeVisible()
  // The last hand-over in the store has to be the one just made: the same machine, now for user 1
  // in the keeper's role.
  expect(backOffice.company.handovers.rows.at(-1)).toMatchObject({ orderId, applyBy: 1, role: 'keeper', statusChange: 1 })
})

test('a machine that the workbench is opened for can be received; one that was handed to somebody else can be seen only', async () => {
  const { backOffice } = await launch({ as: 'company' })
  const question = screen.getByText('当前物品处于待质检状态,确定接收？')
  await open(inspection, { machineNo: lying(backOffice, 1, 'checker', false)[0].machineNo })
  // Wait for the list first: a question that isn't there yet would also satisfy the check below.
  await expect.poll(() => asked(backOffice, '/erp/check/toBeCheckList')).toHaveLength(1)
  await expect.element(screen.getByText(/^批次/).first()).toBeVisible()
  // The number given on opening waits until receiving by number is chosen; the list of batches
  // asks nothing.
  await expect.element(question).not.toBeInTheDocument()
  await tap('扫码接收')
  await expect.element(question).toBeVisible()
  await tap('取消')

  // A machine on its way to user 4, while user 1 is signed in: it is shown with its number but has
  // no button to receive it.
  const [{ machineNo }] = lying(backOffice, 4, 'checker', false)
  await find(machineNo)
  await expect.element(screen.getByText('领取人非本人，无法领取')).toBeVisible()
  await expect.element(screen.getByText(`机器编号：${machineNo}`)).toBeVisible()
  await expect.element(screen.getByText('接收', { exact: true })).not.toBeInTheDocument()
})

test('of two that are handed on, the refused one is named and stays ticked', async () => {
  const { backOffice } = await launch({ as: 'company', open: inspection })
  const mine = lying(backOffice, 1, 'checker', true)
  backOffice.answer('POST', '/erp/distribute/distributeAdd', async (usual, { body }) => {
    // splice(1) cuts all but the first id out of the request itself, so the usual handler moves
    // one machine, and the second is reported as refused.
    const [refused] = body.orderIds.splice(1)
    await usual()
    return { code: 200, data: { failedList: [{ machineNo: backOffice.company.machines.get(refused).machineNo, resultMsg: '机器已锁定' }] } }
  })
  await choose(/质检中/)
  await expect.poll(() => ticks().length).toBeGreaterThan(1)
  await tick()
  await tick(1)
  await tap('未验移单(2个)')
  await tap('质检')
  await screen.getByText('请选择接收人').first().click()
  await screen.getByRole('radio', { name: '吴静怡' }).click()
  await tap('确定移单')
  await expect.element(screen.getByText('失败原因：机器已锁定')).toBeVisible()
  await tap('确定')
  // The count falls from 2 to 1: the machine that went loses its tick, the refused one keeps it
  // and can be tried again.
  await expect.element(screen.getByText('未验移单(1个)')).toBeVisible()
  expect(lying(backOffice, 1, 'checker', true)).toHaveLength(mine.length - 1)
})

test('a machine that was found stays only as long as it is there to be worked on, and the next isn\'t taken for it', async () => {
  const { backOffice } = await launch({ as: 'company', open: inspection })
  const [machine] = lying(backOffice, 1, 'checker', true)
  await tap('扫码接收')
  await find('123456')
  await expect.element(screen.getByText('未查询到机器')).toBeVisible()
  await find(machine.machineNo)
  await expect.element(screen.getByText('验完提交', { exact: true })).toBeVisible()
  comeBack()
  // Coming back to the app has to load the list anew. The machine is still with the user, so the
  // find has to outlast that.
  await expect.poll(() => asked(backOffice, '/erp/check/toBeCheckList')).toHaveLength(3)
  await expect.element(screen.getByText('验完提交', { exact: true })).toBeVisible()

  // The first six characters fit several machines, so that a whole list of finds is at stake.
  await find(machine.machineNo.slice(0, 6))
  const cards = screen.getByRole('article')
  await expect.poll(() => cards.elements().length).toBeGreaterThan(1)
  // The text of a card runs together without gaps. The match is lazy because the letters of "IMEI"
  // would otherwise count as part of the number.
  const [, machineNo] = /机器编号：(\w+?)(?=复制|IMEI|\s)/.exec(cards.first().element().textContent)!
  // Sold behind the page's back. Leaving the tab and returning has to clear the finds, not just
  // this machine, so no other card may take its place.
  backOffice.company.machines.get({ machineNo }).status = 620
  await choose(/质检中/)
  await choose(/待接收 /)
  await expect.element(screen.getByText('请先查询机器')).toBeVisible()
  expect(cards.elements()).toEqual([])
})

test('a hand-over whose answer got lost gives way to the list, which knows what has gone', async () => {
  const { backOffice } = await launch({ as: 'company', open: inspection })
  const mine = lying(backOffice, 1, 'checker', true)
  backOffice.answer('POST', '/erp/distribute/distributeAdd', async (usual) => {
    // The hand-over is carried out before the connection breaks, so the store has already moved
    // the machine when the screen reports trouble.
    await usual()
    throw new TypeError('Failed to fetch')
  })
  await choose(/质检中/)
  await expect.poll(() => ticks().length).toBeGreaterThan(0)
  await tick()
  await tap('未验移单(1个)')
  await tap('质检')
  await screen.getByText('请选择接收人').first().click()
  await screen.getByRole('radio', { name: '吴静怡' }).click()
  await tap('确定移单')
  await tap('知道了')
  // The form has to close by itself; left open, it would invite sending the same machine again.
  await expect.element(screen.getByText('确定移单')).not.toBeInTheDocument()
  expect(lying(backOffice, 1, 'checker', true)).toHaveLength(mine.length - 1)
})

test('machines under inspection are ticked across pages, looked for, and handed on', async () => {
  const { backOffice } = await launch({ as: 'company', open: inspection })
  const mine = lying(backOffice, 1, 'checker', true)
  await choose(/质检中/)
  await expect.poll(() => ticks().length).toBeGreaterThan(0)
  await tick()
  await tick(1)
  // With machines ticked, the button for a single one is out of use, so that it can't be mistaken
  // for the one that takes them all.
  await expect.element(screen.getByRole('button', { name: '验完提交', exact: true }).first()).toBeDisabled()
  // Scrolling to the last machine loads the next page. The two ticks from the first page have to
  // survive that.
  screen.getByRole('checkbox', { name: '选择' }).last().element().scrollIntoView()
  await expect.poll(() => ticks().length).toBe(mine.length)
  expect(ticks().filter(Boolean)).toHaveLength(2)

  await tap('未验移单(2个)')
  await tap('确定移单')
  await expect.element(screen.getByText('请选择接收人').last()).toBeVisible()
  await tap('维修')
  await screen.getByText('请选择接收人').first().click()
  await screen.getByRole('radio', { name: '周海涛' }).click()
  // A receiver belongs to a kind of work: going from repair to inspection drops the person chosen,
  // so the next attempt sends nothing until somebody is chosen again.
  await tap('质检')
  await tap('确定移单')
  expect(asked(backOffice, '/erp/distribute/distributeAdd')).toEqual([])
  await screen.getByText('请选择接收人').first().click()
  await screen.getByRole('radio', { name: '吴静怡' }).click()
  // The first line of a remark hands nothing on.
  await screen.getByPlaceholder('请输入备注').click()
  await userEvent.keyboard('屏幕{Enter}电池')
  expect(asked(backOffice, '/erp/distribute/distributeAdd')).toEqual([])
  await tap('确定移单')
  await expect.element(screen.getByText('移单成功')).toBeVisible()
  // Exactly one request in all, although the button was pressed three times; the line break typed
  // into the remark goes with it.
  expect(asked(backOffice, '/erp/distribute/distributeAdd')).toMatchObject([{ body: { distributeRemark: '屏幕\n电池', userIdChecked: 4, applyBy: 4, pageNum: 1, pageSize: 10 } }])
  await saved()
  // Two machines fewer, and no tick left over that could fall on the machines that moved up.
  await expect.poll(() => ticks()).toEqual(Array.from({ length: mine.length - 2 }).fill(false))

  // Hits come all at once, and the count stays that of all.
  const left = lying(backOffice, 1, 'checker', true)
  const search = screen.getByPlaceholder('请输入机器编号或IMEI码')
  await tap('查询')
  await expect.element(screen.getByText('请输入机器编号或IMEI码')).toBeVisible()
  await search.fill(left[0].machineNo)
  await tap('查询')
  // One hit, and it isn't ticked.
  await expect.poll(ticks).toEqual([false])
  await expect.element(screen.getByRole('radio', { name: /质检中/ })).toHaveTextContent(`质检中 ${left.length}`)
  await search.fill('no such number')
  await tap('查询')
  await expect.element(screen.getByText('未查询到相关物品信息')).toBeVisible()
  // Emptying the field is enough to bring the whole list back; the search button isn't pressed
  // here.
  await search.fill('')
  await expect.poll(() => ticks().length).toBeGreaterThan(5)
})

test('who may supplement memory and colour does so before the inspection, and the description stays as a colleague has just written it', async () => {
  // Gives every machine of the user a description before the list loads, so that there is an old
  // text which could wrongly be sent back.
  const { backOffice } = await launch({ as: 'company', open: inspection, before: ({ company }) => {
    for (const machine of lying({ company } as BackOffice, 1, 'checker', true))
      Object.assign(machine, { phoneDescribe: '边框有划痕' })
  } })
  await choose(/质检中/)
  // A locator is looked up anew at each use, so "first" later means the first machine that still
  // lacks its details.
  const bare = screen.getByRole('article').filter({ hasText: '点击补充内存颜色信息' })
  await bare.first().getByText('验完提交').click()
  await expect.element(screen.getByText('物品的内存颜色信息为空进行补充！')).toBeVisible()
  expect(topScreen()!.route).toBe(inspection)

  // It has a product and memory but no colour, so the form can offer colours to choose from, and
  // just the colour is missing.
  const machine = lying(backOffice, 1, 'checker', true).find(({ productId, pjtMemory, pjtColor }) => productId && pjtMemory && !pjtColor)!
  await screen.getByPlaceholder('请输入机器编号或IMEI码').fill(machine.machineNo)
  await tap('查询')
  await expect.poll(ticks).toHaveLength(1)
  // Changed after the list has loaded: the page still has the old text, and the request has to
  // carry this one.
  machine.phoneDescribe = '换过电池'
  await screen.getByRole('button', { name: /内存颜色/ }).click()
  await tap('确定')
  await expect.element(screen.getByText('颜色不能为空')).toBeVisible()
  await tap('请选择颜色')
  // The last radiogroup on the page is the one just opened; the tabs of the workbench are radios
  // too.
  await screen.getByRole('radiogroup').last().getByRole('radio').first().click()
  await tap('确定')
  await expect.element(screen.getByText('修改成功')).toBeVisible()
  expect(asked(backOffice, '/erp/purchase/productInfoAlter')).toMatchObject([{ body: { phoneDescribe: '换过电池' } }])
  expect(machine.pjtColor).toBeTruthy()
  await tap('验完提交')
  await expect.poll(() => topScreen()!.route).toBe('/pages-company/zj-workbench/checking/detail')

  // Where the catalogue has nothing to choose from, both are typed.
  back()
  await bare.first().getByRole('button', { name: /内存颜色/ }).click()
  await screen.getByPlaceholder('请输入颜色').fill('银色')
  await screen.getByPlaceholder('请输入内存').fill('64G')
  await tap('确定')
  await expect.poll(() => lying(backOffice, 1, 'checker', true)).toContainEqual(expect.objectContaining({ pjtColor: '银色', pjtMemory: '64G' }))
})

test('without that right nothing is checked; the ticked machines go to one form', async () => {
  const { backOffice } = await launch({ as: 'companySeller', open: inspection })
  await choose(/质检中/)
  await tap('全选')
  // The bracket tells the button with the count from the plain ones on the cards.
  await tap(/^验完提交\(/)
  await expect.poll(() => topScreen()!.route).toBe('/pages-company/zj-workbench/checking/detailBatch')
  expect((topScreen()!.query as { checkFinishedParams: object[] }).checkFinishedParams).toHaveLength(lying(backOffice, 4, 'checker', true).length)
  // The missing request shows that the check is left out altogether, and not that its result is
  // ignored.
  expect(asked(backOffice, '/erp/check/checkMemoryAndColor')).toEqual([])
  back()
  // The form may have finished these machines, so the ticks are gone on return.
  await expect.poll(() => ticks().some(Boolean)).toBe(false)
})

test('what was handed on at once shows machine by machine, and a machine as often as it went', async () => {
  const { backOffice } = await launch({ as: 'company', open: inspection })
  // The first two share their time, the first and the third their number. A list that told its
  // rows apart by only one of these would lose or mix up a row.
  const rows = [['JQ1', '2026-05-06 10:00:00'], ['JQ2', '2026-05-06 10:00:00'], ['JQ1', '2026-05-07 09:30:00']]
    .map(([machineNo, distributeTime]) => ({ machineNo, distributeTime, applyByName: '王建国' }))
  backOffice.answer('GET', '/erp/store/getDistributeDataByCurrentUser', { code: 200, rows, total: 3 })
  for (const tab of [/待确认/, '已完成']) {
    await choose(tab)
    await expect.poll(() => screen.getByRole('article').elements().map(card => /机器编号：(\w+)/.exec(card.textContent)?.[1])).toEqual(['JQ1', 'JQ2', 'JQ1'])
  }
})

test('what others have received within a week', async () => {
  const { backOffice } = await launch({ as: 'company', open: inspection })
  await choose('已完成')
  // Reckoned at the moment of the call, so after the clock has been moved below, day(0) is already
  // the next day.
  const day = (ago: number) => dayjs().subtract(ago, 'day').format('YYYY-MM-DD')
  await expect.poll(() => asked(backOffice, '/erp/store/getDistributeDataByCurrentUser').at(-1)!.query)
    .toMatchObject({ logo: '1', distributeStatu: '2', beginTime: day(7), endTime: day(0) })
  await tap(`${day(7)} 至 ${day(0)}`)
  await tap('今日')
  await tap('确认')
  await tap('查询')
  // Choosing today moves the beginning from seven days ago to the current date, and the list is
  // asked for again with it.
  await expect.poll(() => asked(backOffice, '/erp/store/getDistributeDataByCurrentUser').at(-1)!.query).toMatchObject({ beginTime: day(0) })
  await tap('重置')
  await expect.element(screen.getByText(`${day(7)} 至 ${day(0)}`)).toBeVisible()

  // The next morning.
  onTestFinished(() => void vi.useRealTimers())
  // Without fake timers this changes the date alone; timeouts go on running, and the polls below
  // depend on them.
  vi.setSystemTime(dayjs().add(1, 'day').toDate())
  // Leaving the workbench and returning is what makes it look at the date again: both ends of the
  // range have to move on by a day.
  await open('/pages-company/my/index/index')
  back()
  await expect.element(screen.getByText(`${day(7)} 至 ${day(0)}`)).toBeVisible()
  await expect.poll(() => asked(backOffice, '/erp/store/getDistributeDataByCurrentUser').at(-1)!.query).toMatchObject({ beginTime: day(7), endTime: day(0) })
})
