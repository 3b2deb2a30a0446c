/*
 * Covers the basket in which machines and accessories are sold together: filling it, keeping it,
 * and selling it when the line or a colleague gets in the way. The hard case is a sale that was
 * stored but whose answer was lost. A machine's own status shows whether it went out, whereas
 * accessories need the user's word before they are sent again. Tests build these cases with
 * answer(), whose handler gets the usual reply as a function and may run it, delay it or drop its
 * result. The count of requests to the selling path, or of sales in the store, then tells whether
 * something was sold twice.
 */
import type { Answer } from '#back-office/index'
import { expect, test } from 'vitest'
import { userEvent } from 'vitest/browser'
import { open, topScreen, userBack } from '@/framework/stack'
import { standIn } from '@/platform/stand-in'
import { launch, screen, shown, told } from './launch'

const mixed = '/pages-store/out-lib/pj-out-lib/index'
const fields = (label: string) => screen.getByLabelText(label, { exact: true })

async function search(placeholder: string, text: string) {
  await screen.getByPlaceholder(placeholder).fill(text)
  await userEvent.keyboard('{Enter}')
}

test('a basket of machines and accessories survives a restart and is sold at once', async () => {
  const { backOffice, restart } = await launch({ as: 'administrator', open: '/pages-store/library/accessory/index' })
  const { machines, accessories, accessoryPieces, accessorySales } = backOffice.store
  const cases = accessories.get({ accessoryName: 'iPhone 16 Pro 磁吸壳' })
  await screen.getByRole('article').filter({ hasText: cases.accessoryName }).getByText('出库').click()

  // Three digits are too few: the user gets a hint instead of a search.
  await search('IMEI(后4位)', '451')
  await expect.element(screen.getByText('请输入IMEI后搜索')).toBeVisible()
  await search('IMEI(后4位)', '2345')
  const [machine] = machines.filter(({ imeiNoFirst, machineStatus }) => imeiNoFirst.endsWith('2345') && machineStatus === 2)
  // The price is proposed from the machine's record and can be overwritten.
  await expect.element(fields('销售价').first()).toHaveValue(String(machine.retailAmount))
  await fields('销售价').first().fill('2600.5')
  await fields('数量').fill('99')
  // The number typed is cut down to what is in stock, 16 and 4 pieces in two branches, so 99
  // becomes 20.
  await expect.element(fields('数量')).toHaveValue('20')
  await fields('数量').fill('17')
  // 2600.5 for the machine and 17 cases at 89 each, 1513, make 4113.5.
  await expect.element(screen.getByText('总计：4113.5', { exact: true })).toBeVisible()

  await screen.getByText('选择', { exact: true }).click()
  await screen.getByRole('tab', { name: '礼品' }).click()
  await screen.getByRole('article').getByRole('button').last().click()
  await screen.getByText('选好了').click()
  await fields('销售价').last().fill('25')
  // The bag adds 25 and makes 4138.5; marked as a gift it counts for nothing, and the total falls
  // back to 4113.5.
  await shown('总计：4138.5')
  await screen.getByRole('checkbox', { name: '赠品' }).last().click()
  await shown('总计：4113.5')
  userBack('system')
  await screen.getByText('保存', { exact: true }).click()

  await restart()
  await open(mixed)
  await expect.element(fields('销售价').first()).toHaveValue('2600.5')
  await expect.element(fields('数量').first()).toHaveValue('17')
  await screen.getByText('确认出库').click()
  await screen.getByRole('button', { name: '确认出库' }).last().click()
  await expect.element(screen.getByText('出库成功！')).toBeVisible()
  // Counts the kinds, not the pieces: 17 cases and one bag are 2.
  await expect.element(screen.getByText('配件数量: 2个')).toBeVisible()
  await expect.element(screen.getByText('销售金额: ¥4113.5')).toBeVisible()
  expect(machine.machineStatus).toBe(3)
  // The user's own branches gave them, sixteen and four.
  expect(accessoryPieces.filter({ accessoryId: cases.id }).map(({ residueNum }) => residueNum)).toEqual([0, 3])
  // isGift is 2 for a gift and 1 for an ordinary sale.
  expect(accessorySales.rows.at(-1)).toMatchObject({ accessoryName: '品牌帆布袋', isGift: 2, sellNum: 1 })
  // A sale must empty the kept basket, otherwise the same goods would be offered again on the next
  // visit.
  await open(mixed)
  await expect.element(screen.getByText('请添加配件（非必选）')).toBeVisible()
})

test('nothing unreadable is sold, and a machine that a colleague has sold leaves the basket', async () => {
  const { backOffice } = await launch({ as: 'clerk', open: '/pages-store/out-lib/machine-out-lib/index' })
  await screen.getByText('确认出库').click()
  await expect.element(screen.getByText('请先添加机器')).toBeVisible()
  // These are the store's own rows, so setting a status on one of them later changes what the back
  // office knows.
  const mine = backOffice.store.machines.filter({ machineStatus: 2, ownerId: 2 }).filter(({ imeiNoFirst }) => imeiNoFirst).slice(0, 2)
  for (const { imeiNoFirst } of mine) {
    // The result must be set before the button is tapped, since the scan returns at once whatever
    // stands here.
    standIn.scanResult = imeiNoFirst
    await screen.getByRole('button', { name: '扫码' }).last().click()
    await expect.element(screen.getByText(`IMEI：${imeiNoFirst}`)).toBeVisible()
  }
  // The field accepts the text, but it is no number; the sale stops before the sheet with the
  // channel opens.
  await fields('销售价').first().fill('1..2')
  await screen.getByText('确认出库').click()
  await expect.element(screen.getByText('请填写机器销售价')).toBeVisible()
  await fields('销售价').first().fill('1200')
  await fields('销售价').last().fill('900')

  await screen.getByText('确认出库').click()
  await expect.element(screen.getByText('销售渠道')).toBeVisible()
  // Sold by somebody else while the sheet is already open, so only the back office can notice it.
  // The refusal takes this machine out and leaves the other one, which the next tap sells for its
  // own 900.
  mine[0].machineStatus = 3
  await screen.getByRole('button', { name: '确认出库' }).last().click()
  await screen.getByText('知道了').click()
  await expect.element(screen.getByText(`IMEI：${mine[0].imeiNoFirst}`)).not.toBeInTheDocument()
  await screen.getByRole('button', { name: '确认出库' }).last().click()
  await expect.element(screen.getByText('机器数量: 1台')).toBeVisible()
  expect(topScreen()!.route).toBe('/pages-store/out-lib/out-lib-result/index')
  expect(backOffice.store.sales.rows.at(-1)).toMatchObject({ machineId: mine[1].machineId, sellAmount: 900 })
})

const film = { id: 1, accessoryName: '液态硅胶壳', retailAmount: 39, invNum: 9, sellNum: 1 }
const selling = '/erp/accessory/or/machine/sell'
/**
 * The last match is the button in the sheet when one is open, and the button of the screen when
 * none is.
 */
const button = (name: string) => screen.getByRole('button', { name, exact: true }).last()

const soldMeanwhile = '上次出库的机器已不在库存，一起出库的内容请查看“出库明细”'

/** Sold, but nobody hears of it. */
const loseReply: Answer = async (usual) => {
  // The sale has to be stored before the error is thrown. The other way round the test would
  // describe a sale that never took place.
  await usual()
  throw new Error('Connection lost')
}

test('accessories whose sale lost its answer are sold once more only if the user says so, also after a restart', async () => {
  const { backOffice, restart } = await launch({ as: 'administrator', open: mixed, query: { accData: film } })
  const sold = () => backOffice.store.accessorySales.filter({ accessoryId: 1 }).length
  // Counted before anything is sold, because the sample data may already hold sales of this
  // accessory.
  const before = sold()
  const found = backOffice.answer('POST', selling, loseReply)
  // The first tap opens the sheet, the second sends the sale. Waiting for 出库时间 in between keeps
  // the second tap from hitting the button below.
  const sell = async () => {
    await button('确认出库').click()
    await shown('出库时间')
    await button('确认出库').click()
  }
  await sell()
  await shown('可能已经保存成功，请先到“出库明细”查看，以免重复。')
  await button('知道了').click()
  // The sheet is still open after the warning, so one tap is enough to reach the question, and
  // cancelling sends nothing.
  await button('确认出库').click()
  await shown(/请确认这次不是重复提交/)
  await button('取消').click()
  found()

  // The doubt about the first sale must outlive the app, otherwise a restart would be a way around
  // the question.
  await restart()
  await open(mixed)
  // What is refused says nothing of the sale before.
  const accept = backOffice.answer('POST', selling, { code: 500, msg: '库存不足' })
  await sell()
  await button('继续提交').click()
  await told('库存不足')
  accept()
  // The refused attempt has sold nothing, but it doesn't settle whether the first one did, so the
  // question has to come again.
  await button('确认出库').click()
  await shown(/请确认这次不是重复提交/)
  await button('取消').click()
  // Only the sale whose answer was lost has been stored up to here; the refused and the cancelled
  // attempts added none. The confirmed one below makes two.
  expect(sold()).toBe(before + 1)
  await button('确认出库').click()
  await button('继续提交').click()
  await shown('出库成功！')
  expect(sold()).toBe(before + 2)
})

// Either the line breaks after the sale, or the answer stays out until the user restarts the app.
// In both cases the machine's status reveals the sale, while nothing reveals it for the accessory.
test.each(['lost', 'late'])('machines of a sale whose answer is %s leave the basket once they are sold; what may have gone with them goes out again only if the user says so', async (how) => {
  const { backOffice, restart } = await launch({ as: 'administrator', open: mixed, query: { accData: film } })
  const machine = backOffice.store.machines.filter({ machineStatus: 2, shopId: 1 }).find(({ imeiNoFirst }) => imeiNoFirst)!
  await search('IMEI(后4位)', machine.imeiNoFirst)
  await shown(`IMEI：${machine.imeiNoFirst}`)
  const arrived = Promise.withResolvers<void>()
  backOffice.answer('POST', selling, how === 'lost'
    ? loseReply
    : async (usual) => {
      // Stores the sale and reports it through arrived, then leaves the request open for good.
      await usual()
      arrived.resolve()
      return new Promise(() => {})
    })
  await button('确认出库').click()
  await shown('出库时间')
  await button('确认出库').click()
  if (how === 'lost') {
    await button('知道了').click()
  }
  else {
    // Restarting earlier could cut the request off before the sale is stored.
    await arrived.promise
    // Nobody waits that long.
    await restart()
    await open(mixed)
  }
  await told(soldMeanwhile)
  await shown('请添加机器（非必选）')
  // The accessory stays in the basket, and the notice tells the user to look up what went out with
  // the machine.
  await shown('液态硅胶壳')
  await button('确认出库').click()
  await shown('出库时间')
  await button('确认出库').click()
  await shown(/请确认这次不是重复提交/)
  await button('取消').click()
  // Only the first attempt was sent; the second ended at the question.
  expect(backOffice.requests.filter(({ path }) => path === selling)).toHaveLength(1)
})

// The user is quicker than the check of the machine's status. Whether its result arrives during
// the question or after a restart, the pending tap must not sell the accessory that is left over.
test.each(['at the question', 'on the next visit'])('accessories never go out alone when it turns out %s that the machines are sold', async (when) => {
  const { backOffice, restart } = await launch({ as: 'administrator', open: mixed, query: { accData: film } })
  const machine = backOffice.store.machines.filter({ machineStatus: 2, shopId: 1 }).find(({ imeiNoFirst }) => imeiNoFirst)!
  await search('IMEI(后4位)', machine.imeiNoFirst)
  await shown(`IMEI：${machine.imeiNoFirst}`)
  const known = Promise.withResolvers<void>()
  // Holds back the answer about the machine until the test releases it, so that the tap on 确认出库
  // comes first.
  backOffice.answer('GET', `/erp/stock/getMachineById/${machine.machineId}`, async (usual) => {
    await known.promise
    return usual()
  })
  backOffice.answer('POST', selling, loseReply)
  await button('确认出库').click()
  await shown('出库时间')
  await button('确认出库').click()
  await button('知道了').click()
  if (when === 'on the next visit') {
    await restart()
    await open(mixed)
  }
  await button('确认出库').click()
  if (when === 'at the question')
    await shown(/请确认这次不是重复提交/)
  known.resolve()
  await told(soldMeanwhile)
  // Even a yes to the question is void now, because the basket it was asked about has changed in
  // the meantime.
  if (when === 'at the question')
    await button('继续提交').click()
  // The count below means something only when nothing is under way any more and the sheet has
  // closed.
  await expect.element(screen.getByRole('progressbar')).not.toBeInTheDocument()
  await expect.element(screen.getByText('出库时间')).not.toBeInTheDocument()
  expect(backOffice.requests.filter(({ path }) => path === selling)).toHaveLength(1)
})

test('a sale that is answered without its number leads to the book of sales', async () => {
  const { backOffice } = await launch({ as: 'administrator', open: mixed, query: { accData: film } })
  // The sale is reported as done but without the number that leads to its result, so the list of
  // sales takes the place of the result screen. The basket is emptied all the same.
  backOffice.answer('POST', selling, { code: 200, data: null })
  await button('确认出库').click()
  await shown('出库时间')
  await button('确认出库').click()
  await expect.poll(() => topScreen()!.route).toBe('/pages-store/statistic/outlib-list/index')
  await open(mixed)
  await shown('请添加配件（非必选）')
})

test('a hand scanner on a slow line fills the basket, and what it has just read is sold, too', async () => {
  // Each reply takes 300 ms longer, so the scans come in faster than they are answered.
  const { backOffice } = await launch({ as: 'administrator', open: mixed, replies: async (usual) => {
    await new Promise(resolve => setTimeout(resolve, 300))
    return usual
  } })
  // Machines without a retail price are left out, because no price is typed here and an empty one
  // would stop the sale.
  const wanted = backOffice.store.machines.filter({ machineStatus: 2, shopId: 1 }).filter(({ imeiNoFirst, retailAmount }) => imeiNoFirst && Number(retailAmount)).slice(0, 5)
  await screen.getByPlaceholder('IMEI(后4位)').click()
  for (const { imeiNoFirst } of wanted)
    await userEvent.keyboard(`${imeiNoFirst}{Enter}`)
  // None of them is ordered.
  backOffice.answer('POST', '/erp/syncSell/getObligationByMachineIds', { code: 200, data: false })
  // Tapped without waiting for the five machines to appear: the sale has to wait for the searches
  // that are still open.
  await button('确认出库').click()
  await shown('出库时间')
  await button('确认出库').click()
  await shown('机器数量: 5台')
  expect(wanted.map(({ machineStatus }) => machineStatus)).toEqual([3, 3, 3, 3, 3])
})

test('what is sold is what stands in the basket, whatever the records say', async () => {
  // The record speaks of its last sale.
  const { backOffice } = await launch({ as: 'administrator', open: mixed, query: { accData: { ...film, isGift: 1, otherAmount: 8 } } })
  const machine = backOffice.store.machines.filter({ machineStatus: 2, shopId: 1 }).find(({ imeiNoFirst }) => imeiNoFirst)!
  // The price is kept as text with two decimals, so the field has to hold 2510.50 and not a
  // rewritten 2510.5.
  backOffice.store.machines.update(machine.machineId, { retailAmount: '2510.50' })
  await search('IMEI(后4位)', machine.imeiNoFirst)
  await shown(`IMEI：${machine.imeiNoFirst}`)
  await fields('销售价').first().click()
  // The caret goes behind 25, Backspace removes the 5 and 6 takes its place: 2510.50 becomes
  // 2610.50. If the field were rewritten at a key press, the caret would jump and the 6 would land
  // elsewhere.
  await userEvent.keyboard('{Home}{ArrowRight}{ArrowRight}{Backspace}6')
  await expect.element(fields('销售价').first()).toHaveValue('2610.50')
  await button('确认出库').click()
  await shown('出库时间')
  await button('确认出库').click()
  await shown('出库成功！')
  // The extra cost of 8 comes from the record and not from the user, so it is sent empty. The
  // price goes out as it was typed.
  expect(backOffice.requests.find(({ path }) => path === selling)!.body).toMatchObject({
    machineDetails: [{ machineId: machine.machineId, sellAmount: '2610.50' }],
    accessoryDetails: [{ id: 1, sellNum: 1, isGift: 1, otherAmount: '' }],
  })
})

test('who goes back twice in a hurry loses no basket', async () => {
  await launch({ as: 'administrator', open: mixed, query: { accData: film } })
  userBack('system')
  await shown('当前内容未保存,是否保存？')
  // The second step back closes the question only; the basket screen stays.
  userBack('system')
  await expect.element(screen.getByText('当前内容未保存,是否保存？')).not.toBeInTheDocument()
  await shown('液态硅胶壳')
  expect(topScreen()!.route).toBe(mixed)
  userBack('system')
  // Declining to save leaves the screen and drops the basket, as the next visit shows.
  await button('不保存').click()
  await expect.poll(() => topScreen()!.route).not.toBe(mixed)
  await open(mixed)
  await shown('请添加配件（非必选）')
})

// One basket breaks off in the middle of its text, the other can be read but holds an empty
// machine and no list of accessories. Neither may keep the screen from opening.
test.each([
  ['cut off', new Object('{"owner":"1/1","dataLi')],
  ['without its lines', { owner: '1/1', dataList: { machineList: [null] } }],
])('a basket that is %s begins anew', async (_, basket) => {
  await launch({ as: 'administrator', open: mixed, kept: { 'store-matchine-pj-outbound': basket } })
  await shown('请添加机器（非必选）')
})

test('whoever is quicker than the usual customer waits for them; a store without customers is asked for one', async () => {
  const asked = Promise.withResolvers<void>()
  const { backOffice } = await launch({ as: 'administrator', open: mixed, query: { accData: film }, before: backOffice =>
    void backOffice.answer('GET', '/erp/channel/getListFirst', async (usual) => {
      await asked.promise
      return usual()
    }) })
  await button('确认出库').click()
  await shown('请选择销售渠道')
  // Confirmed while the usual customer is still being fetched. The tap is not lost: once the
  // answer arrives, the sale goes through with that customer.
  await button('确认出库').click()
  asked.resolve()
  await shown('出库成功！')

  // With no customer to propose, the user has to choose one; the sale is stopped, and the field is
  // marked besides the message.
  backOffice.answer('GET', '/erp/channel/getListFirst', { code: 200, data: null })
  await open(mixed, { accData: film })
  await button('确认出库').click()
  await shown('出库时间')
  await button('确认出库').click()
  await told('请选择销售渠道')
  expect(screen.getByText('销售渠道', { exact: true }).element().closest('[data-marked]')).not.toBeNull()
})

test('a count is typed anew among what is picked', async () => {
  await launch({ as: 'administrator', open: '/pages-store/out-lib/select-pj/index' })
  await screen.getByRole('article').first().getByRole('button').last().click()
  const chosen = screen.getByText(/已选/)
  await chosen.click()
  const count = screen.getByRole('spinbutton').last()
  await count.click()
  // Backspace leaves the field empty for a moment. Neither may a 1 spring back, which would give
  // 12, nor may the line vanish before the 2 is typed.
  await userEvent.keyboard('{End}{Backspace}2')
  await expect.element(count).toHaveValue('2')
  await expect.element(chosen).toHaveTextContent('已选：2')
  // Emptied and confirmed with Enter, the count means none, and the accessory leaves the
  // selection.
  await userEvent.keyboard('{Backspace}{Enter}')
  await shown('暂未添配件')
})

test('the sale of an accessory is corrected, and settled', async () => {
  const { backOffice } = await launch({ as: 'administrator' })
  const sale = backOffice.store.accessorySales.get(4)
  await open('/pages-store/statistic/accessory-detail/index', { id: 4 })
  await screen.getByText('修改', { exact: true }).click()
  await expect.element(fields('数量')).toBeDisabled()
  await fields('额外成本').fill('abc')
  await screen.getByText('保存', { exact: true }).click()
  await expect.element(screen.getByText('请输入正确的额外成本')).toBeVisible()
  // What is given away has its costs, too.
  await screen.getByRole('checkbox', { name: '赠品' }).click()
  // A gift has no price to check, but its extra cost is still read, so the unreadable amount is
  // marked.
  await fields('额外成本').fill('1..2')
  await screen.getByText('保存', { exact: true }).click()
  await expect.element(fields('额外成本')).toHaveAttribute('data-marked')
  await screen.getByRole('checkbox', { name: '赠品' }).click()
  await fields('额外成本').fill('')
  await fields('销售价').fill('19.9')
  await userEvent.keyboard('{Enter}')
  // Three pieces at 19.9 make 59.70.
  await expect.element(screen.getByText('总计：￥59.70')).toBeVisible()
  await screen.getByText('已结清').click()
  await screen.getByText('保存', { exact: true }).click()
  await expect.element(screen.getByText('￥59.7', { exact: true })).toBeVisible()
  // The emptied extra cost is stored as 0, and the number of pieces stays at 3 because a
  // correction can't change it.
  expect(sale).toMatchObject({ sellAmount: 19.9, otherAmount: 0, collectionStatus: 2, isGift: 1, sellNum: 3 })
})

test('amounts that the user may not see stay out of a correction, and a hidden price stops it unless the accessory was a gift', async () => {
  const correction = '/pages-store/statistic/accessory-detail/change'
  // The clerk gets asterisks in place of both amounts. They must not be sent back as if they were
  // values.
  const { backOffice } = await launch({ as: 'clerk', open: correction, query: { id: 4 }, before: backOffice => void backOffice.answer('GET', '/erp/accessory/getAccessorySellDetailById', {
    code: 200,
    data: { id: 4, accessoryName: '散装数据线', sellAmount: '***', sellNum: 3, otherAmount: '***', isGift: 1, collectionStatus: null },
  }) })
  await expect.element(fields('额外成本')).toBeDisabled()
  await screen.getByText('保存', { exact: true }).click()
  await expect.element(screen.getByText('请输入正确的销售金额')).toBeVisible()
  // A gift needs no price, so the hidden one no longer stands in the way.
  await screen.getByRole('checkbox', { name: '赠品' }).click()
  await screen.getByText('保存', { exact: true }).click()
  await expect.poll(() => topScreen()!.route).not.toBe(correction)
  // The hidden price goes out empty and the hidden cost as 0, without the asterisks; the missing
  // collection status is sent as 2.
  expect(backOffice.requests.find(({ path }) => path === '/erp/accessory/updateAccessorySellDetail')!.body).toMatchObject({ sellAmount: '', otherAmount: 0, isGift: 2, collectionStatus: 2 })
})
