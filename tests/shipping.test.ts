/*
 * Tests the booking of parcels: choosing terms and machines, what a lost or refused booking leaves
 * behind, freight prices, pickup times and address books. `chooseTerms` and `chooseMachines` bring
 * the form to the point where it can be booked; `book` finds the button that does it. Tests then
 * change the answers, the data or the clock, and compare the screen with the back office's
 * parcels, machines and requests.
 */
import type { BackOffice } from '#back-office/index'
import dayjs from 'dayjs'
import { expect, onTestFinished, test, vi } from 'vitest'
import { userEvent } from 'vitest/browser'
import { topScreen } from '@/framework/stack'
import { saveToAlbum } from '@/platform/album'
import { colleague, launch, screen, shown, told } from './launch'

// Records the calls but still runs the real functions, so saving a picture works as usual and can
// be examined.
vi.mock('@/platform/album', { spy: true })

const book = () => screen.getByRole('button', { name: '预约快递并出库' })

/**
 * Tomorrow's slot is still to come at whatever hour the test runs. Both choices are needed before
 * a parcel can be booked.
 */
async function chooseTerms(payMethod = '寄付月结') {
  await screen.getByText('请选择取件时间').click()
  await screen.getByText('明天').click()
  await screen.getByText('10:00-11:00').click()
  await screen.getByText('请选择支付方式').click()
  await screen.getByText(payMethod).click()
}

/**
 * Takes the last digits of each number and waits until a machine ending in them is listed, so that
 * one search is over before the next begins. The numbers must differ, as their count is compared
 * with that of the machines added.
 */
async function chooseMachines(...numbers: string[]) {
  await screen.getByText('点击进入扫码/输入页面').click()
  for (const number of numbers) {
    await screen.getByPlaceholder('请扫码或输入IMEI/机器编号').fill(number)
    await screen.getByRole('button', { name: '搜索' }).click()
    await shown(new RegExp(`${number}$`))
  }
  await screen.getByText(/机器录好了/).click()
  await shown(`已添加 ${numbers.length}个机器`)
}

/**
 * Plays the courier's side: a colleague's request to the demo decides the open question `key`, for
 * example the pickup of a parcel, with a choice and an amount.
 */
const decide = (backOffice: BackOffice, key: string, choice: string, input: string) =>
  colleague(backOffice, 'company')('/demo/couriers', { key, choice, input })

test('machines leave the stock with one parcel, though its first booking got no answer', async () => {
  const { backOffice } = await launch({ as: 'company', open: '/pages-company/pvk/index' })
  const { machines, parcels, channels } = backOffice.company
  await chooseTerms()
  await chooseMachines('2345', '2702')

  await expect.element(book()).toBeEnabled()
  // Looks at the last estimate, as earlier ones may belong to a form that was only half filled in.
  // Two machines are estimated with a weight of 0.5.
  expect(backOffice.requests.findLast(({ path }) => path === '/erp/store/getPvkFreightEstimate')!.body).toMatchObject({ cargoTotalWeight: 0.5 })

  let lost = 0
  // Books the parcel first and then fails as `fetch` does without a connection. The app can't tell
  // this from a booking that never arrived.
  const answerAsUsual = backOffice.answer('POST', '/erp/store/sellOnlyOutBound', async (usual) => {
    lost++
    await usual()
    throw new TypeError('Failed to fetch')
  })
  await book().click()
  await shown(/请先到“查快递”查看/)
  await screen.getByText('知道了').click()
  // Restored before the second attempt, so that the app gets an answer this time.
  answerAsUsual()
  await book().click()
  await screen.getByText('继续提交').click()
  await shown('预约快递成功')
  // The second attempt got the usual answer, so just one reply was lost.
  expect(lost).toBe(1)

  // Two attempts, one parcel: the rest of the list has to be empty.
  const [parcel, ...others] = parcels.filter({ state: 0, operateType: '4' })
  expect(others).toEqual([])
  await shown(parcel.logisticsNo)
  // The expected array has two entries, so exactly these two machines went with the parcel, each
  // with the customer, the seller and no platform left to be published on.
  expect(machines.filter({ sellLogisticsNo: parcel.logisticsNo })).toMatchObject(Array.from({ length: 2 }, () => ({
    status: 614,
    sellChannelId: channels.find({ tenantId: 1, channelName: '李记手机维修' })!.channelId,
    sellBy: 1,
    publishPlatforms: [],
  })))
  await screen.getByText('保存图片').click()
  await told('保存图片成功')
  expect(saveToAlbum).toHaveBeenLastCalledWith(expect.stringMatching(/^data:image\/jpeg/))

  // A tap beside it closes the popup; the next parcel begins anew, from the same address.
  await screen.getByText('寄快递').click({ force: true })
  await shown('请选择取件时间')
  await shown('王仓管')
  // The courier collects the parcel and charges 15.5, which the list of parcels shows below as
  // 15.50 after a refresh.
  await decide(backOffice, `pickup-${parcel.orderId}`, '揽件', '15.5')
  await screen.getByLabelText('刷新').click()
  await told('刷新成功')
  await shown('￥253.00')
  await screen.getByText('查快递').click()
  await shown('￥ 15.50')
  await screen.getByText('查看物流').first().click()
  await shown(/2702$/)
  await screen.getByText('物流进度').click()
  await shown('顺丰速运已收取快件')
})

test('the next parcel doesn\'t hold what went with one whose booking got no answer', async () => {
  const { backOffice } = await launch({ as: 'company', open: '/pages-company/pvk/index' })
  await chooseTerms()
  await chooseMachines('2345')
  // The reply is lost for good here. The machine has left the stock, while the form still holds
  // it.
  backOffice.answer('POST', '/erp/store/sellOnlyOutBound', async (usual) => {
    await usual()
    throw new TypeError('Failed to fetch')
  })
  await book().click()
  await screen.getByText('知道了').click()
  // A look changes nothing.
  await screen.getByText('已添加 1个机器').click()
  await screen.getByText('机器录好了 (1台)，下一步').click()
  await screen.getByText('已添加 1个机器').click()
  // Adding another machine brings out that the first one, an iPhone 13, has gone with the earlier
  // parcel.
  await screen.getByPlaceholder('请扫码或输入IMEI/机器编号').fill('2702')
  await screen.getByRole('button', { name: '搜索' }).click()
  await told('iPhone 13已不在库存')
  await screen.getByText('机器录好了 (1台)，下一步').click()
  // The count is 1 as before, but for another machine: the one that has gone was dropped and the
  // new one taken in.
  await shown('已添加 1个机器')
})

test('a parcel can be booked from an address that was saved without its province', async () => {
  // No province and no district, as an incomplete record from the list would have it.
  const sender = { id: 1, userName: '仓库', userPhoneNumber: '13800138000', fullAddress: '华强北路1002号', cityName: '深圳市' }
  const { backOffice } = await launch({ as: 'company', open: '/pages-company/pvk/index', before: ({ answer }) => answer('GET', '/erp/erpUserAddress/list', { code: 200, data: [sender] }) })
  await chooseTerms()
  await chooseMachines('2345')
  await book().click()
  await shown('预约快递成功')
  // The missing province is sent as an empty string; the city goes along unchanged.
  expect(backOffice.requests.find(({ path }) => path === '/erp/store/sellOnlyOutBound')!.body).toMatchObject({ senderAddress: '华强北路1002号', senderProvince: '', senderCity: '深圳市' })
})

test('a parcel\'s machines have numbers, but no ids, and a handwritten one has no brand', async () => {
  // Equal in name and without ids, so the screen can't tell the rows apart by either. Both have to
  // be rendered, and the null brand must not show up in the heading.
  const rows = ['1', '2'].map(machineNo => ({ machineNo, productName: '手写机型X', brandName: null }))
  const parcel = { id: 1, logisticsNo: 'SF1', logisticsType: '1', type: '4', remark: '' }
  await launch({ as: 'company', open: '/pages-company/pvk/details/index', query: parcel, before: ({ answer }) => answer('GET', '/erp/sell/getSellOnlyOutDetail', { code: 200, rows, total: 2 }) })
  await expect.poll(() => Array.from(document.querySelectorAll('article h3'), ({ textContent }) => textContent)).toEqual(['手写机型X', '手写机型X'])
})

test('a refused booking says why and keeps what was filled in', async () => {
  const { backOffice } = await launch({ as: 'company', open: '/pages-company/pvk/index' })
  await chooseTerms()
  await chooseMachines('2345')
  // Changed behind the app's back: the form still shows the machine as available, and it is the
  // back office that refuses it.
  backOffice.company.machines.get({ imeiNoFirst: '356789104512345' }).status = 620
  await book().click()
  await shown('预约快递失败！')
  await shown(/iPhone 13 356789104512345不在库存中/)
  await screen.getByText('寄快递').click({ force: true })
  // The pickup time has survived the refusal.
  await shown('明天10:00-11:00')

  // Back in stock, but now the account holds too little, which gives a second reason to refuse.
  backOffice.company.machines.get({ imeiNoFirst: '356789104512345' }).status = 610
  backOffice.company.parvekAccounts.get(1).accountBalance = 5
  await book().click()
  await shown(/余额不足/)
  // The refusal must come before the machine leaves the stock, so its status is still 610.
  expect(backOffice.company.machines.get({ imeiNoFirst: '356789104512345' }).status).toBe(610)
})

test('a small company sends plain parcels; a price belongs to what it was asked for', async () => {
  const { backOffice } = await launch({ as: 'marketCompany', open: '/pages-company/pvk/index' })
  await chooseTerms('到付现结')
  await expect.element(screen.getByText('Zelvo-仅出库')).not.toBeInTheDocument()
  // Holds back the price for the courier with type 1, so that its answer arrives after another
  // courier has been chosen.
  const first = Promise.withResolvers<void>()
  backOffice.answer('POST', '/erp/store/getPvkFreightEstimate', async (usual, { body }) => {
    if (body.logisticsType === '1')
      await first.promise
    return usual()
  })
  await screen.getByRole('spinbutton').fill('2.5')
  await screen.getByPlaceholder(/请输入要发货的内容/).fill('5台小米手机')
  // Waits until the first courier's price has been asked for; otherwise there would be no late
  // answer to test.
  await expect.poll(() => backOffice.requests.at(-1)).toMatchObject({ path: '/erp/store/getPvkFreightEstimate', body: { cargoTotalWeight: '2.50', logisticsType: '1' } })
  await screen.getByText('京东快递').click()
  // The old price arrives now. Shown must be the one for the courier chosen last.
  first.resolve()
  await shown('￥14.60')
  await book().click()
  await shown('备注：5台小米手机')
  // Sent without machines, the parcel has operate type 5, where one with machines had 4.
  expect(backOffice.company.parcels.find({ remark: '5台小米手机', tenantId: 2 })).toMatchObject({ operateType: '5', payMethod: '2', state: 0 })
})

test('an hour that has passed is booked no more, and "一小时内" begins with the booking', async () => {
  const { backOffice } = await launch({ as: 'company', open: '/pages-company/pvk/index' })
  await chooseMachines('2345')
  await screen.getByText('请选择支付方式').click()
  await screen.getByText('到付现结').click()
  const { answer, requests } = backOffice
  // Fails without calling the usual answer, so nothing is booked; the attempts are still found in
  // `requests`.
  answer('POST', '/erp/store/sellOnlyOutBound', () => Promise.reject(new TypeError('Failed to fetch')))
  const booked = () => requests.filter(({ path }) => path === '/erp/store/sellOnlyOutBound').map(({ body }) => body)

  // Just the date is faked. Timers stay real, so that polling goes on, and the faked clock keeps
  // running from each time that is set.
  vi.useFakeTimers({ toFake: ['Date'], shouldAdvanceTime: true })
  // Registered at once, so the real clock returns even if an expectation below fails.
  onTestFinished(() => void vi.useRealTimers())
  // Tomorrow, so that the set times lie ahead of the app's start.
  const day = dayjs().add(1, 'day').format('YYYY-MM-DD')
  const at = (time: string) => vi.setSystemTime(dayjs(`${day} ${time}`).toDate())
  at('08:30')
  await screen.getByText('请选择取件时间').click()
  await screen.getByText('09:00-10:00').click()
  await expect.element(book()).toBeEnabled()
  // The slot from nine to ten was valid when chosen and has passed by now. The booking is stopped
  // before a request is made.
  at('13:42')
  await book().click()
  await told('请选择取件时间')
  expect(booked()).toEqual([])

  await screen.getByText('今天09:00-10:00').click()
  await screen.getByText('一小时内').click()
  await expect.element(book()).toBeEnabled()
  // The start is worked out at booking and not when the choice is made: 14:10 gives 15:10, and the
  // repetition at 14:20 gives 15:20. The slice cuts hours and minutes out of the date string.
  at('14:10')
  await book().click()
  await screen.getByText('知道了').click()
  at('14:20')
  await book().click()
  await screen.getByText('继续提交').click()
  await expect.poll(() => booked().map(({ sendStartTime }) => sendStartTime.slice(11, 16))).toEqual(['15:10', '15:20'])
  // It is the same booking, and calls no second courier.
  expect(new Set(booked().map(({ customOrderNo }) => customOrderNo)).size).toBe(1)

  // Nobody comes at night.
  await screen.getByText('知道了').click()
  at('20:05')
  await book().click()
  await told('请选择取件时间')
})

test('addresses that couldn\'t be loaded aren\'t missing', async () => {
  const lists = ['/erp/erpUserAddress/list', '/erp/channel/getAddressByChannelId']
  // Collects the functions that restore the usual answers. They are needed after the launch, but
  // the failing answers have to be in place before it.
  const answers: (() => void)[] = []
  await launch({ as: 'company', open: '/pages-company/pvk/index', before: ({ answer }) => answers.push(...lists.map(path => answer('GET', path, { code: 500, msg: '服务繁忙' }))) })
  const retries = screen.getByText('加载失败，点击重试')
  await expect.poll(() => retries.elements().length).toBe(2)
  // A failed request mustn't be taken for an empty list, or the user would be told to add
  // addresses that exist.
  await expect.element(screen.getByText(/请添加寄件地址|请点击“地址簿”/)).not.toBeInTheDocument()
  answers.forEach(usual => usual())
  await retries.first().click()
  await shown('王仓管')
  // The first retry has gone after its success, so `first()` now means the other list's.
  await retries.first().click()
  await expect.element(retries).not.toBeInTheDocument()
})

test('a scanner that types reads one machine after another', async () => {
  await launch({ as: 'company', open: '/pages-company/pvk/select-machine' })
  await screen.getByPlaceholder('请扫码或输入IMEI/机器编号').click()
  // Nothing is clicked between the numbers: after Enter, the field must have the focus and be
  // ready for the next one.
  await userEvent.keyboard('2345{Enter}2702{Enter}')
  await shown('机器录好了 (2台)，下一步')
})

test('what changes in an address book changes in the booking', async () => {
  const { backOffice } = await launch({ as: 'company', open: '/pages-company/pvk/index' })
  await screen.getByText('王仓管').click()
  await screen.getByRole('button', { name: '编辑' }).first().click()
  await screen.getByPlaceholder('详细地址').fill('振华路1号')
  await screen.getByText('保存地址').click()
  await shown('新增地址')
  await screen.getByLabelText('返回').click()
  // The booking holds the sender chosen earlier and has to show the new street when the user
  // returns.
  await shown('广东省深圳市福田区振华路1号')
  await screen.getByText('王仓管').click()
  await screen.getByRole('button', { name: '删除' }).first().click()
  await screen.getByRole('button', { name: '确认' }).click()
  await told('删除成功')
  await screen.getByLabelText('返回').click()
  // Another sender is left, as the count below shows, but it doesn't silently take the place of
  // the deleted one.
  await shown('请添加寄件地址')
  expect(backOffice.company.userAddresses.filter({ tenantId: 1 })).toHaveLength(1)
})

test('turned round, the list of parcels is seen from its beginning', async () => {
  const { backOffice } = await launch({ as: 'company', open: '/pages-company/pvk/index' })
  // `toSorted` leaves the rows alone; the date strings are compared as text, which puts the
  // earliest first.
  const [oldest] = backOffice.company.parcels.filter({ tenantId: 1 }).toSorted((one, other) => one.createTime.localeCompare(other.createTime))
  await screen.getByText('查快递').click()
  await shown('查看物流')
  // Scrolled down first, or the test would pass even if turning the list round left the position
  // as it was.
  topScreen()!.scroller!.scrollTop = 1000
  await screen.getByLabelText('排序').click()
  await expect.element(screen.getByText(`包裹单号：${oldest.logisticsNo}`)).toBeInViewport()
})
