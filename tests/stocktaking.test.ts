/*
 * Plays through stocktaking in a browser: batches are begun, counted by camera, search or typing,
 * and then ended, exported or deleted. Helpers tap, wait for texts and put codes before a
 * simulated camera, while the tests compare the screen with the back office's store and request
 * log. A batch has to be begun or resumed before anything is counted, and ending it depends on all
 * typed counts being saved. A second person acts either through direct requests or by being handed
 * the app.
 */
import type { BackOffice } from '#back-office/index'
import { expect, test, vi } from 'vitest'
import { userEvent } from 'vitest/browser'
import { refuse } from '#back-office/reply'
import { leaveField } from '@/framework'
import { topScreen, userBack } from '@/framework/stack'
import { playSound } from '@/platform/sounds'
import { standIn } from '@/platform/stand-in'
import { colleague, comeBack, launch, screen, shown, told } from './launch'

// With `spy` the real functions still run and their calls are recorded, which lets a test ask
// which sound came last.
vi.mock('@/platform/sounds', { spy: true })

const list = '/pages-store/library-check/common/index/index'
/**
 * Takes the last match, because a dialog or drawer opened over the page may repeat its words and
 * comes later in the document.
 */
const tap = (text: string | RegExp) => screen.getByText(text, { exact: true }).last().click()
const card = (text: string) => screen.getByRole('article').filter({ hasText: text })
const tab = (name: string | RegExp) => screen.getByRole('radio', { name }).click()
const isOn = (route: string) => expect.poll(() => topScreen()!.route).toBe(route)

/** What lies before the camera now; '' is nothing. */
const show = (code: string) => standIn.scanResult = code
/**
 * For waiting where nothing on the screen tells that the time has come, as when something must not
 * happen.
 */
const sleep = (ms: number) => new Promise(resolve => setTimeout(resolve, ms))

async function begin(kind: string, branch: string) {
  await tap('新增盘点')
  await tap('部分门店')
  // Pressed too early on purpose: with 部分门店 and no branch chosen, the batch must not start.
  await tap('开始盘点')
  await told('请选择门店')
  await tap(branch)
  await tap(kind)
  await tap('开始盘点')
}

/** Ends the newest batch, and opens what has become of it. */
async function end({ store }: BackOffice) {
  await tap('结束盘点')
  await tap('确认完成')
  await told('操作成功')
  await isOn(list)
  // The card is found by the start time of the store's last row, so the batch being ended has to
  // be the newest one. Asking for 已完成 as well waits until the list shows the new state.
  await card(store.stocktakings.rows.at(-1)!.stocktakingStartTime).filter({ hasText: '已完成' }).click()
}

/** The table behind the newest finished batch. */
async function exported() {
  // The clipboard is replaced so that the link can be read from the recorded call; the table is
  // then fetched from it.
  const copied = vi.spyOn(navigator.clipboard, 'writeText').mockResolvedValue()
  await screen.getByText('导出').first().click()
  await tap('复制下载链接')
  await told('复制成功，请用浏览器打开下载')
  return (await fetch(copied.mock.lastCall![0])).text()
}

/**
 * Lines of the batch whose status is still '0', which means not counted yet.
 */
const uncounted = ({ store }: BackOffice, stocktakingId: unknown) => store.stocktakingMachines.filter({ detailStatus: '0' }).filter(line => line.stocktakingId === stocktakingId).length

test('two people count the machines of a branch, and the finished batch tells what became of each', async () => {
  const { backOffice, handTo } = await launch({ as: 'administrator' })
  const { machines, stocktakings } = backOffice.store
  const branch = machines.filter({ machineStatus: 2, shopId: 2 })
  // Only machines with an IMEI can be scanned. Those without one still belong to the batch, so
  // `branch.length` includes them.
  const [one, two, sold, last] = branch.filter(({ imeiNoFirst }) => imeiNoFirst)
  const elsewhere = machines.get({ machineStatus: 2, shopId: 1 })
  // Clears whatever an earlier test left before the camera, which the scanner would otherwise read
  // as soon as it opens.
  show('')

  await tap('盘点')
  await begin('盘机器', '龙华分店')
  await shown(`应盘数量：${branch.length}台`)
  const { id } = stocktakings.rows.at(-1)!
  // Sold after the batch has begun, so the machine is on its list but no longer in stock when it
  // is scanned.
  await colleague(backOffice, 'administrator')('/erp/sell/outboundMachineBatch', { machineIds: [sold.machineId], sellAmount: 999, paymentStatus: '2', sellChannelId: 8 })

  await tap('扫码盘点')
  // The number is wrapped in other text here, so the app has to pick it out of what the camera
  // reads.
  for (const { imeiNoFirst, productName } of [one, two]) {
    show(`IMEI: ${imeiNoFirst}`)
    await told(`${productName},盘点成功`)
  }
  // Out of the picture, and back.
  show('')
  // Gives the scanner time to see the empty picture, so that the same number counts as a new scan
  // and not as one still held there.
  await sleep(1000)
  show(one.imeiNoFirst)
  await told('设备已被陈志强盘点，请勿重复操作')
  show(elsewhere.imeiNoFirst)
  await told(`[${elsewhere.imeiNoFirst}]不在本次盘点范围内`)
  show(sold.imeiNoFirst)
  await shown('销售金额：￥999')
  // The next machine waits for the answer.
  show('999999999999999')
  await tap('标记')
  await shown(/^999999999999999未在系统库存中/)
  await tap('标记')
  // One, two and the sold machine are off the open lines. The unknown number takes nothing off, as
  // it was never on the list, but it does count among the two 未在库.
  await expect.poll(() => uncounted(backOffice, id)).toBe(branch.length - 3)
  await expect.element(screen.getByText('未在库', { exact: true }).element().parentElement!).toHaveTextContent('未在库2')

  await handTo('clerk', list)
  await screen.getByText('继续盘点').first().click()
  await tap('IMEI搜索')
  const digits = screen.getByPlaceholder('请输入IMEI(后4位)')
  // Three digits are one too few, so the search is refused.
  await digits.fill(last.imeiNoFirst.slice(-3))
  await userEvent.keyboard('{Enter}')
  await told('请输入最少4位IMEI')
  // A hand scanner types one number after another.
  await userEvent.keyboard(`${one.imeiNoFirst}{Enter}`)
  await shown('设备已被陈志强盘点')
  await userEvent.keyboard(`${last.imeiNoFirst.slice(-4)}{Enter}`)
  await card(last.imeiNoFirst).getByRole('button', { name: '盘点' }).click()
  await tap('确认')
  await shown('设备已被林小芳盘点')
  // Typed without touching the field, so the focus must have come back to it after the
  // confirmation.
  await userEvent.keyboard(`${two.imeiNoFirst}{Enter}`)
  await shown('设备已被陈志强盘点')
  userBack('system')
  await tap('结束盘点')
  // Five while the batch runs: three machines found in stock plus the two marked as 未在库. Once it
  // is finished only the three are given as counted.
  await shown('实际盘到：5台')
  await tap('取消')
  await end(backOffice)

  await shown('实际盘到：3台')
  await tab('未在库(2)')
  await expect.element(card(sold.productName)).toMatchTextContent('已销售')
  await tab('库存正常(3)')
  await expect.element(card(last.imeiNoFirst)).toMatchTextContent('盘点人：林小芳')
  userBack('system')
  await isOn(list)
  const lines = (await exported()).split('\r\n')
  expect(lines.find(line => line.includes(last.imeiNoFirst))).toMatch(/"库存正常".*"林小芳"/)
  // Cells are quoted, so a line that starts with the quoted state belongs to that group: the sold
  // machine and the unknown number.
  expect(lines.filter(line => line.startsWith('"未在库"'))).toHaveLength(2)
})

test('counts typed one after another are all kept, and change no stock', async () => {
  // Each reload comes while the next count is typed.
  const replies = async (usual: Promise<Response>) => {
    // Holds back each reply for 60 ms, so that answers to one count overlap with the typing of the
    // next.
    await sleep(60)
    return usual
  }
  const { backOffice } = await launch({ as: 'administrator', open: list, replies })
  // Kept as text, because the rows themselves would change along with the store and comparing them
  // would always succeed.
  const stock = JSON.stringify(backOffice.store.accessoryPieces.rows)
  show('')
  await begin('盘配件', '华强北总店')
  const field = (name: string) => card(name).getByLabelText('盘点库存')
  await field('iPhone 15 液态硅胶壳').fill('36')
  // The fraction has to be dealt with, as the result below is a whole 少1个. The 17 of the next line
  // ends as 多2个, so 15 were expected.
  await field('iPhone 15 Pro 液态硅胶壳').fill('23.9')
  await field('iPhone 14 液态硅胶壳').fill('17')

  await tap('扫码盘点')
  show('PJ230126')
  await shown('确定')
  // The fields in the list carry the same label; the drawer's is the last.
  const drawer = screen.getByLabelText('盘点库存').last()
  await drawer.fill('')
  await tap('确定')
  await told('盘点库存数量不得为空')
  await drawer.fill('28')
  await tap('确定')
  await told('操作成功')
  show('690100000000')
  await screen.getByPlaceholder('请输入名称').fill('车充')
  await tap('标记')
  await told('请填写数量')
  await screen.getByPlaceholder('请输入数量').fill('2')
  await tap('标记')
  await told('标记成功')
  await tap('完成扫码')
  // Three typed counts and the scanned one make four; the accessory marked as unknown isn't among
  // them.
  await tab('已盘到(4)')
  await tap('库存缺少')
  await expect.element(card('iPhone 15 Pro 液态硅胶壳')).toMatchTextContent('少1个')
  await end(backOffice)

  for (const [state, names] of Object.entries({
    缺少: ['iPhone 15 Pro 液态硅胶壳少1个'],
    多出: ['iPhone 14 液态硅胶壳多2个'],
    未在库: ['车充'],
    正常: ['iPhone 15 液态硅胶壳', 'iPhone 13 液态硅胶壳'],
  })) {
    await tab(state)
    for (const name of names)
      await expect.element(card(name)).toBeVisible()
    // `elements` doesn't wait, so it comes after the cards are visible; the number shows that no
    // other accessory slipped into this group.
    expect(screen.getByRole('article').elements()).toHaveLength(names.length)
  }
  expect(JSON.stringify(backOffice.store.accessoryPieces.rows)).toBe(stock)
})

test('a count that is refused holds the end of its batch, and an emptied one takes the accessory back', async () => {
  const { backOffice } = await launch({ as: 'administrator', open: list })
  // Type 1 is a batch of accessories and status 0 a running one; the store has it from the start.
  const batch = backOffice.store.stocktakings.get({ stocktakingType: 1, stocktakingStatus: 0 })
  const typed = '/erp/erpStocktakingDetailAccessory/updateStocktakingById'
  await screen.getByText('继续盘点').first().click()
  const field = screen.getByLabelText('盘点库存').first()
  // A mere tap counts nothing.
  await field.click()
  const mend = backOffice.answer('POST', typed, () => refuse('请稍后再试'))
  await field.fill('3')
  // Ending has to wait for the count still being saved and stop when it is refused, or the batch
  // would close without it.
  await tap('结束盘点')
  await tap('确认完成')
  await told('有盘点库存未保存成功，请重新填写')
  await expect.element(field).toHaveValue('')
  expect(batch.stocktakingStatus).toBe(0)
  mend()
  // One request in all: the tap alone sent nothing, and the refused count wasn't sent a second
  // time.
  expect(backOffice.requests.filter(({ path }) => path === typed)).toHaveLength(1)

  await tab(/^已盘到/)
  const counted = screen.getByRole('article').first().getByLabelText('盘点库存')
  const line = backOffice.store.stocktakingAccessories.get({ stocktakingId: batch.id, detailStatus: '1' })
  await expect.element(counted).toHaveValue(String(line.stocktakingNumber))
  // A colleague has just counted it anew; a mere tap doesn't undo that.
  line.stocktakingNumber = 1
  await counted.click()
  // Takes the focus away from the field, which is when a changed count would be sent. Opening the
  // end dialog and cancelling it gives a wrong request the chance to show.
  await tap(/^应盘数量/)
  await tap('结束盘点')
  await tap('取消')
  expect(line.stocktakingNumber).toBe(1)
  await counted.fill('')
  await tap(/^应盘数量/)
  // An empty field means not counted, not zero, so the line goes back to status '0'.
  await expect.poll(() => line.detailStatus).toBe('0')
})

test('a half-typed count waits while a colleague counts; a lost answer costs nothing, and who goes back hears of a refusal', async () => {
  const { backOffice } = await launch({ as: 'administrator', open: list })
  const batch = backOffice.store.stocktakings.get({ stocktakingType: 1, stocktakingStatus: 0 })
  const line = backOffice.store.stocktakingAccessories.find({ stocktakingId: batch.id, detailStatus: '0' })!
  const path = '/erp/erpStocktakingDetailAccessory/updateStocktakingById'
  const sent = () => backOffice.requests.filter(request => request.path === path).map(({ body }) => body.stocktakingNumber)
  const resume = () => screen.getByText('继续盘点').first().click()
  await resume()
  const field = card(line.accessoryName).getByLabelText('盘点库存')
  // Quicker than the app, which selects a count that is tapped.
  ;(await field.findElement() as HTMLInputElement).focus()
  // Inserts at the caret without going through the app's selection, so the '2' typed later is
  // added to the '1' and gives 12.
  document.execCommand('insertText', false, '1')
  await colleague(backOffice, 'clerk')(path, { stocktakingId: batch.id, detailId: line.id, stocktakingNumber: 7 })
  // Taken after the colleague's count, because that request goes to the same path and is in the
  // log too.
  const before = sent().length
  comeBack()
  // Nothing should be sent while the field is half typed, and only a pause can show that.
  await sleep(300)
  expect(sent()).toHaveLength(before)
  await userEvent.keyboard('2')

  // The back arrow leaves the field, too.
  const mend = backOffice.answer('POST', path, async (usual) => {
    mend()
    await usual()
    throw new Error('offline')
  })
  leaveField()
  await userBack('arrow')
  await isOn(list)
  expect(sent().slice(before)).toEqual([12, 12])
  expect(line).toMatchObject({ stocktakingNumber: 12 })

  await resume()
  await screen.getByLabelText('盘点库存').first().fill('3')
  // This refusal stays in force. The first way back is held up by the message, and the second one
  // leaves all the same.
  backOffice.answer('POST', path, () => refuse('请稍后再试'))
  leaveField()
  await userBack('arrow')
  await told('有盘点库存未保存成功，请重新填写')
  await userBack('arrow')
  await isOn(list)
})

test('scanning goes on, whatever a code brings, and one hears what wasn\'t counted', async () => {
  const lastSound = () => vi.mocked(playSound).mock.lastCall![0]
  const { backOffice } = await launch({ as: 'administrator', open: list })
  const { machines, stocktakings, stocktakingMachines } = backOffice.store
  const { id: stocktakingId } = stocktakings.get({ stocktakingType: 0, stocktakingStatus: 0 })
  const line = stocktakingMachines.filter({ stocktakingId, detailStatus: '0' }).find(({ imei }) => imei)!
  show('')
  await screen.getByText('继续盘点').nth(1).click()
  await tap('扫码盘点')
  // Four ways for a scan to fail: a status the app doesn't know, a refusal with a message, one
  // with code 5002, and no answer at all. Each must give its own message and the sound for a miss.
  for (const [code, answer] of [
    ['unknown-status', async () => ({ code: 200, data: { machineStatus: 9 } })],
    ['refused', () => refuse('系统繁忙')],
    ['forbidden', () => refuse('', 5002)],
    [line.imei, () => { throw new Error('offline') }],
  ] as const) {
    const mend = backOffice.answer('GET', '/erp/erpStocktakingDetailMachine/submitMachineByScan', answer)
    show(code)
    await told({ 'unknown-status': '扫码错误', 'refused': '系统繁忙', 'forbidden': '没有权限', [line.imei]: '没有收到回复，请查看结果后再试' }[code]!)
    expect(lastSound()).toBe('missing')
    // Undone after each code, so that the last one, still in view, meets the usual reply and is
    // counted.
    mend()
  }
  // It is still before the camera.
  await told(`${machines.get(line.machineId!).productName},盘点成功`)
  expect(lastSound()).toBe('added')
})

test('there is one running batch of a kind and branch, until it is deleted', async () => {
  const { backOffice } = await launch({ as: 'administrator', open: list })
  await shown('上次盘库距离现在有：3天')
  // This branch already has a running machine batch, so no second one is started and the user is
  // pointed to the first.
  await begin('盘机器', '华强北总店')
  await shown(/^华强北总店于.*开始的机器盘点还未完成/)
  await tap('去处理')
  await isOn(list)
  await tap('盘点状态')
  await tap('未完成')
  // One running batch for machines and one for accessories, so both kinds may run side by side;
  // deleting the first leaves one.
  await expect.element(screen.getByRole('article')).toHaveLength(2)
  await card('机器').getByText('删除').click()
  await shown('确认删除该机器盘点？')
  await tap('确认')
  await told('删除成功')
  await expect.element(screen.getByRole('article')).toHaveLength(1)
  expect(backOffice.store.stocktakings.some({ stocktakingType: 0, stocktakingStatus: 0 })).toBe(false)
})

test('what is marked as found has no code of an earlier search; its name and count wait', async () => {
  const { backOffice } = await launch({ as: 'administrator', open: list })
  await begin('盘配件', '华强北总店')
  await tap('手动盘点')
  const find = async (text: string) => {
    await screen.getByPlaceholder('请输入配件名称/配件编码').fill(text)
    await userEvent.keyboard('{Enter}')
    await tap('去标记')
  }
  await find('690100000000')
  await expect.element(screen.getByPlaceholder('请输入编码')).toHaveValue('690100000000')
  await screen.getByPlaceholder('请输入数量').fill('2')
  // Not marking closes the form but keeps the count: the 2 typed here is what the later mark
  // sends.
  await tap('不标记')
  await find('车充')
  await tap('标记')
  await told('车充，已标记未在库')
  // The second search was for a name, so the code of the first one must not come along. The last
  // such request is taken from the log.
  expect(backOffice.requests.findLast(({ path }) => path.endsWith('markNotInStock'))!.body).toMatchObject({ accessoryName: '车充', accessoryNo: '', accessoryNum: 2 })
})
