/*
 * Drives the repair screens in a browser against a simulated back office and compares what the
 * user sees with what the store holds. Each test begins with launch, which sets the role, the
 * first screen and its query, and goes on by tapping visible texts. Rows taken from
 * backOffice.store are live: a tap changes them, and a test changes them itself to play a
 * colleague at another phone. Replies are replaced through answer(), whose returned function lifts
 * the replacement again. Store checks that follow a tap without a visible result are polled, since
 * the request is still under way.
 */
import { expect, test, vi } from 'vitest'
import { userEvent } from 'vitest/browser'
import { open, topScreen, userBack } from '@/framework/stack'
import { quickRange } from '@/utils/common/quick-ranges'
import { comeBack, launch, screen } from './launch'
import { stroke } from './signature'

const list = '/pages-store/repair/mall/index'
const detail = '/pages-store/repair/billing/detail'
/**
 * Reads the value that stands beside a caption: the element with exactly this text, then the dd
 * under the same parent. It looks once and throws when the caption is missing, so call it inside
 * expect.poll, which tries again.
 */
const figure = (name: string) => screen.getByText(name, { exact: true }).element().parentElement!.querySelector('dd')!.textContent.trim()
const cards = () => screen.getByRole('article')

/**
 * Loads the signature kept with an order and returns the picture with the four bytes (red, green,
 * blue, alpha) of the pixel at 2,2. The non-null assertion only quiets the type: an order without
 * a signature makes decode() reject, and the test fails there.
 */
async function pictureOf({ takeMachineSign }: { takeMachineSign: string | null }) {
  const picture = new Image()
  picture.src = takeMachineSign!
  // Width, height and drawImage need the decoded picture; before this they would give 0 and draw
  // nothing.
  await picture.decode()
  const context = new OffscreenCanvas(picture.width, picture.height).getContext('2d')!
  context.drawImage(picture, 0, 0)
  return { picture, corner: [...context.getImageData(2, 2, 1, 1).data] }
}

test('a machine left in the shop goes back to who signs for it', async () => {
  const { backOffice } = await launch({ as: 'clerk', open: detail, query: { id: 25 } })
  // Looks the order up at each call, so every check sees its state at that moment.
  const order = () => backOffice.store.repairOrders.get(25)
  await screen.getByText('取机', { exact: true }).click()
  await screen.getByText('保存', { exact: true }).click()
  await expect.element(screen.getByText('请签名')).toBeVisible()
  stroke()
  // Wipes the stroke just made, so the save that follows has nothing to send and the status must
  // still be 2.
  await screen.getByText('重写').click()
  await screen.getByText('保存', { exact: true }).click()
  expect(order().stayMachineStatus).toBe(2)

  // A refused signature can be sent again.
  stroke()
  // Refuses each retrieval until accept() is called. The stroke has to survive the refusal,
  // because the second save is tapped without signing again.
  const accept = backOffice.answer('POST', '/erp/repair/machineRetrieval', { code: 500, msg: '签名未保存' })
  await screen.getByText('保存', { exact: true }).click()
  await expect.element(screen.getByText('签名未保存')).toBeVisible()
  accept()
  await screen.getByText('保存', { exact: true }).click()
  await expect.element(screen.getByText('取机时间：')).toBeVisible()
  await expect.element(screen.getByText('取机', { exact: true })).toBeDisabled()
  await expect.element(screen.getByText('重写')).not.toBeInTheDocument()
  // The refused attempt went to the same path, so the last request is the accepted one. The file
  // name has the shape of a UUID, 36 hex digits and hyphens, followed by .png.
  expect(backOffice.requests.findLast(({ path }) => path === '/erp/repair/machineRetrieval')!.body.signFile.name).toMatch(/^[\da-f-]{36}\.png$/)
  // Black on nothing couldn't be seen on the dimmed screen.
  expect((await pictureOf(order())).corner).toEqual([255, 255, 255, 255])
})

test('who signs across the whole phone is read upright, and who has signed before only confirms', async () => {
  const { backOffice: { store } } = await launch({ as: 'clerk', open: detail, query: { id: 25 } })
  await open('/pages-store/repair/billing/signature', { id: 25 })
  stroke('mouse')
  await screen.getByText('保存签名').click()
  await expect.element(screen.getByText('取机时间：')).toBeVisible()
  const { picture: { width, height } } = await pictureOf(store.repairOrders.get(25))
  // A signature written along the length of the phone would be taller than wide if it were stored
  // as drawn; wider than high shows that it was turned.
  expect(width).toBeGreaterThan(height)

  // Order 20 already has a signature, so the tap leads to a question instead of the signing pad,
  // and confirming alone moves the status to 3.
  await open(detail, { id: 20 })
  await screen.getByText('取机', { exact: true }).click()
  await expect.element(screen.getByText('顾客已签名，确定取机？')).toBeVisible()
  await screen.getByText('确认', { exact: true }).click()
  await expect.poll(() => store.repairOrders.get(20).stayMachineStatus).toBe(3)
})

// The clerk finds the buttons but is refused by a message, while 编辑 is missing altogether. The
// administrator then goes through the same order 22 in the sequence that its state allows.
test('an order shows what it has come to; only the administrator takes a payment back, corrects and deletes', async () => {
  await launch({ as: 'clerk', open: detail, query: { id: 22 } })
  await expect.element(screen.getByText('实收金额：')).toBeVisible()
  await expect.element(screen.getByText('编辑')).not.toBeInTheDocument()
  await screen.getByText('撤销收款').click()
  await expect.element(screen.getByText('只有管理员可操作')).toBeVisible()
  await screen.getByText('更多').click()
  // The menu is opened once for both names, so it has to stay open after the first refusal.
  for (const name of ['修改订单', '删除订单']) {
    await screen.getByText(name).click()
    await expect.element(screen.getByText('只有管理员可操作：修改/删除')).toBeVisible()
  }

  const { backOffice: { store } } = await launch({ as: 'administrator', open: list })
  const orders = () => cards().elements().length
  // Four orders at the start; the administrator deletes one, which leaves 3, and the colleague's
  // removal further down leaves 2.
  await expect.poll(orders).toBe(4)
  await screen.getByText('iPhone 11').click()
  await screen.getByText('更多').click()
  await screen.getByText('修改订单').click()
  // A settled order can't be corrected even by the administrator. Only after the payment is taken
  // back does it return to 待收款 and accept a new repair status.
  await expect.element(screen.getByText('已结算状态不可修改订单')).toBeVisible()
  await screen.getByText('取消', { exact: true }).click()
  await screen.getByText('撤销收款').click()
  await screen.getByText('确认', { exact: true }).click()
  await expect.element(screen.getByText('待收款')).toBeVisible()
  await expect.element(screen.getByText('实收金额：')).not.toBeInTheDocument()

  await screen.getByText('维修状态变更').click()
  await screen.getByText('等待配件').click()
  await screen.getByText('确认修改').click()
  await expect.element(screen.getByText('修改成功')).toBeVisible()
  // payStatus 1 comes from taking the payment back, repairStatus 3 from choosing 等待配件.
  expect(store.repairOrders.get(22)).toMatchObject({ payStatus: 1, repairStatus: 3 })

  await screen.getByText('更多').click()
  await screen.getByText('删除订单').click()
  await screen.getByText('确认', { exact: true }).click()
  await expect.poll(() => topScreen()!.route, { timeout: 3000 }).toBe(list)
  await expect.poll(orders).toBe(3)

  // The customer pays once, and what a colleague has just agreed with them.
  await screen.getByText('iPhone 13', { exact: true }).click()
  await expect.element(screen.getByText('维修状态变更')).toBeVisible()
  // Found only after the screen has loaded, and changed directly in the store, so the screen knows
  // nothing of it and still offers 收款.
  const order = store.repairOrders.find({ productName: 'iPhone 13', payStatus: 1 })!
  order.payStatus = 2
  await screen.getByText('收款', { exact: true }).click()
  // The tap has to read the order again: it shows the payment as made instead of opening the
  // payment screen.
  await expect.element(screen.getByText('撤销收款')).toBeVisible()
  order.payStatus = 1
  // Returning to the app makes the screen load the order anew, which brings 收款 back after
  // payStatus was reset to 1.
  comeBack()
  await expect.element(screen.getByText('撤销收款')).not.toBeInTheDocument()
  order.orderFaultVOList[0].actualPrice = 301
  await screen.getByText('收款', { exact: true }).click()
  await expect.element(screen.getByText('应收金额=合计金额-定金')).toBeVisible()
  // The price was raised to 301 behind the screen's back, so this amount can come only from a
  // fresh read. It may appear more than once, hence the check for at least one.
  expect(screen.getByText('￥301').elements()).not.toHaveLength(0)
  await userBack('arrow')

  // What they have deleted is left at the first tap that needs it.
  await screen.getByText('维修状态变更').click()
  // Removed while the choice of status is open, so confirming meets an order that is gone and the
  // user lands on the list.
  store.repairOrders.remove({ productName: 'iPhone 13' })
  await screen.getByText('确认修改').click()
  await expect.poll(() => topScreen()!.route).toBe(list)
  await expect.poll(orders).toBe(2)
})

test('the list, its figures and its filter agree; days of the user\'s own give way to a quick choice', async () => {
  // The lone comma is an empty start and an empty end, which leaves the list unlimited: the
  // figures must match all rows of the store.
  const { backOffice } = await launch({ as: 'administrator', open: list, query: { dayText: '全部', dayVal: ',' } })
  const { repairOrders, users } = backOffice.store
  // Adds up the faults of all given orders. Number() is needed because a price held as text would
  // be joined to the sum instead of added; no orders give 0.
  const charged = (orders: typeof repairOrders.rows) => orders.flatMap(({ orderFaultVOList }) => orderFaultVOList).reduce((sum, { actualPrice }) => sum + Number(actualPrice), 0)
  // Compares both figures in one poll, so they have to be right at the same moment, not one after
  // the other.
  const agrees = (orders: typeof repairOrders.rows) => expect.poll(() => [figure('维修单量'), figure('维修金额')]).toEqual([String(orders.length), String(charged(orders))])
  await agrees(repairOrders.rows)

  const { userId, userName } = users.get(2)
  await screen.getByRole('button', { name: '维修员' }).click()
  await screen.getByRole('checkbox', { name: userName }).click()
  await screen.getByText('确认', { exact: true }).click()
  await screen.getByRole('button', { name: '收款状态' }).click()
  // The second takes the place of the first.
  await screen.getByRole('checkbox', { name: '已结算' }).click()
  await screen.getByRole('checkbox', { name: '待收款' }).click()
  await screen.getByText('确认', { exact: true }).click()
  // The expected result is worked out from the store alone. An order counts once if at least one
  // of its faults is this user's, and its whole charge counts, including faults repaired by
  // others.
  const found = repairOrders.filter(order => order.payStatus === 1 && order.orderFaultVOList.some(({ repairUserId }) => repairUserId === userId))
  await agrees(found)
  await expect.poll(() => cards().elements().length).toBe(found.length)

  // Every change of filter asks for the list again, so only the latest request tells which days
  // are in force.
  const asked = () => backOffice.requests.findLast(({ path }) => path === '/erp/repair/getRepairOrderList')!.query
  const days = ['2024-05-01', '2024-05-31']
  await open(list, { dayText: '自定义', dayVal: days.join() })
  await expect.element(screen.getByText('2024-05-01至2024-05-31')).toBeVisible()
  expect(asked()).toMatchObject({ startTime: days[0], endTime: days[1] })
  // Days of the user's own match no quick choice, so no tab may look selected.
  await expect.element(screen.getByRole('tab', { selected: true })).not.toBeInTheDocument()
  await screen.getByRole('tab', { name: '今 日' }).click()
  const [today] = quickRange('今日')
  // Today is a range of one day: the same date is sent as start and end.
  await expect.poll(asked).toMatchObject({ startTime: today, endTime: today })
  await expect.element(screen.getByText('2024-05-01至2024-05-31')).not.toBeInTheDocument()
})

test('faults are picked out of groups and searches, and go to whoever asked', async () => {
  await launch({ as: 'administrator' })
  const chooser = await open('/pages-store/repair/fault/select')
  const answer = vi.fn()
  // The listener must be in place before 选好了 is tapped, since the chosen faults are handed over at
  // that moment.
  chooser.on('onFaultListData', answer)
  await screen.getByText('外屏碎裂').click()
  await screen.getByText('内屏花屏').click()
  await screen.getByRole('tab', { name: '主板' }).click()
  // Nobody has given it a price.
  await screen.getByText('不开机').click()
  await expect.element(screen.getByRole('tab', { name: '屏幕 2' })).toBeVisible()
  await expect.element(screen.getByText('¥ 800.00')).toBeVisible()

  await screen.getByPlaceholder('请输入故障名称').fill('花屏')
  await userEvent.keyboard('{Enter}')
  // The search finds a fault that is already picked, so this tap takes it out again and the count
  // on the tab drops from 2 to 1.
  await screen.getByText('内屏花屏').click()
  // The customer calls, and asks for the price.
  comeBack()
  await screen.getByText('取消').click()
  await expect.element(screen.getByRole('tab', { name: '屏幕 1' })).toBeVisible()
  await screen.getByText('管理').click()
  await expect.element(screen.getByText(/若继续管理故障，已选项将被清空!!!/)).toBeVisible()
  // Declining to manage the faults keeps the picks; agreeing would have emptied them.
  await screen.getByText('取消').click()
  await screen.getByText('选好了').click()
  // Two of the three picks are left. The fault without a price is handed over with 0 for price and
  // warranty days, so the receiver can calculate with them.
  expect(answer).toHaveBeenCalledExactlyOnceWith([expect.objectContaining({ itemName: '外屏碎裂', price: 280 }), expect.objectContaining({ itemName: '不开机', price: 0, warrantyDay: 0 })])
})

test('an order of which little is told can be worked on; its codes may come as texts', async () => {
  // The reply has to be in place before the first screen asks for the order, which is why it is
  // set in before and not after launch.
  await launch({ as: 'administrator', open: detail, query: { id: 22 }, before: backOffice => void backOffice.answer('GET', '/erp/repair/getRepairOrderDetailById', {
    code: 200,
    data: { id: 22, orderNo: 'WX22', stayMachineStatus: '2', repairStatus: '6', payStatus: '2', channelName: null, orderFaultVOList: null },
  }) })
  // The codes arrive as '2', '6' and '2' and must still find their labels; the missing list of
  // faults shows its own text instead of breaking the screen.
  for (const text of ['未取机', '维修完成', '已结算', '未添加故障信息', '实收金额：', '撤销收款'])
    await expect.element(screen.getByText(text, { exact: true })).toBeVisible()
  await screen.getByText('取机', { exact: true }).click()
  await expect.element(screen.getByText('请在白色区域签名')).toBeVisible()
})
