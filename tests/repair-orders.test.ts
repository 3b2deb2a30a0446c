/*
 * Follows repair orders through billing, quote, parts, settlement and correction, and compares the
 * screens with the rows of a simulated back office. Each test launches the app in a role, acts
 * through the screens or calls the request functions directly, and then reads the store or the
 * recorded requests. The order constants near the top feed the tests that begin in the middle of
 * the road. Rows taken from the store are live, so numbers needed for a later comparison are read
 * before the action that changes them.
 */
import type { Route } from '@/framework'
import type { RepairOrder } from '@/records/repair'
import { expect, test } from 'vitest'
import { cancelPay, deleteRepairOrder, updateRepairOrder, updateRepairOrderDetail } from '@/features/repair/requests'
import { topScreen, userBack } from '@/framework/stack'
import { StoreApi } from '@/service/store-request'
import { giveFiles } from './files'
import { fieldOf, launch, screen, told } from './launch'
import { connected } from './printer'

const billing = '/pages/start/index/index'
const quote = '/pages-store/repair/billing/failure-quote'
const settlement = '/pages-store/repair/billing/settlement'
const success = '/pages-store/repair/billing/billing-success'
const partsPage = '/pages-store/repair/billing/add-repair-acc'
const correction = '/pages-store/repair/billing/detail-change'

/**
 * A string must match the whole button name, a pattern may match a part, and among several buttons
 * the first is taken.
 */
const tap = (name: string | RegExp) => screen.getByRole('button', typeof name === 'string' ? { name, exact: true } : { name }).first().click()
/** It stands, and nothing of the last screen is in the way. */
const opened = (route: Route) => expect.poll(() => topScreen()!.route).toBe(route)
const holds = (label: string, value: string) => expect.element(fieldOf(label)).toHaveValue(value)

/**
 * These are the fields of an unpaid order without faults. order spreads them into a new object for
 * each call, so a test can change its top level freely.
 */
const facts = { orderTime: '2026-03-02 10:20:30', channelId: 8, channelName: '张伟', phone: '13911112222', source: 1, productId: 1, productName: 'iPhone 13', imei: '', password: '', notes: '', frontAmount: '', stayMachineStatus: 1, repairStatus: 1, payStatus: 1 }
/**
 * The list price and the agreed price are separate fields; a test that overrides actualPrice
 * leaves price at 280.
 */
const fault = { itemId: 1, itemName: '外屏碎裂', price: 280, actualPrice: 280, warrantyDay: 90, repairUserId: 1, employeeName: '陈志强', faultCostAmount: '' }
const screenPart = { accessoryId: 20, accessoryName: 'iPhone 13 屏幕总成', accessoryNo: 'PJ230718', shopId: 1, shopName: '华强北总店', accessoryCostAmount: 320, useNum: 1 }
const battery = { ...screenPart, accessoryId: 23, accessoryName: 'iPhone 13 电池', accessoryCostAmount: 85 }
/**
 * Called without lines it gives an empty fault list, not a missing one.
 */
const order = (...lines: NonNullable<RepairOrder['orderFaultVOList']>): RepairOrder => ({ ...facts, orderFaultVOList: lines })

test('a phone is taken in, quoted with its parts and written on account; the next order begins empty', async () => {
  const { backOffice } = await launch({ as: 'administrator', open: billing })
  const printer = await connected()
  // The original call is kept, because the replacement below still has to do the printing.
  const [usual, label] = [printer.call, [] as string[]]
  printer.call = (operation, given: any, callback) => {
    // Only drawn texts are noted, in the order in which they are drawn, and every operation is
    // passed on unchanged.
    if (operation === 'drawText')
      label.push(given.text)
    return usual(operation, given, callback)
  }
  const { store } = backOffice
  // Looks the row up at each call, so the same function gives the stock before and after the
  // order.
  const leftOf = (accessoryName: string) => store.accessoryPieces.find({ accessoryId: store.accessories.get({ accessoryName }).id, shopId: 1 })!.residueNum
  // Both numbers must be read before the order is written, as the final checks are differences
  // from them.
  const [screens, orders] = [leftOf('iPhone 13 屏幕总成'), store.repairOrders.rows.length]

  await tap('维 修')
  await screen.getByText('门店散客').click()
  await screen.getByText('张伟').click()
  // Choosing the customer has to bring the phone number along; nobody types it here.
  await holds('手机号', '13911112222')
  await screen.getByText('请选择型号').click()
  await screen.getByText('iPhone 16 Plus').click()
  await fieldOf('密码').fill('135790')
  await fieldOf('定金').fill('100')
  await tap('留机')
  // Two quick texts in a row are joined by a full-width comma, as the label and the stored notes
  // show later.
  await tap('外观异常')
  await tap('开关机异常')
  // The file has to be ready before the album is opened.
  giveFiles(new File(['content'], 'picked', { type: 'image/png' }))
  await screen.getByLabelText('添加').click()
  await screen.getByText('相册选照片').click()
  await expect.element(screen.getByText('上传成功')).toBeVisible()
  await tap(/下一步/)

  await opened(quote)
  // The quote is refused three times for one reason each: no fault, then a custom fault without a
  // name, then one without a price. The name is asked for before the price.
  await tap('挂账开单')
  await told('请添加维修故障')
  await tap('选择')
  await opened('/pages-store/repair/fault/select')
  await screen.getByText('外屏碎裂').click()
  await tap('选好了')
  await opened(quote)
  await fieldOf('实收价').fill('250')
  await fieldOf('额外成本').fill('15.5')
  // Chosen once more, it is no second fault, and the price that was agreed stays.
  await tap('选择')
  await opened('/pages-store/repair/fault/select')
  await screen.getByText('外屏碎裂').click()
  await tap('选好了')
  await opened(quote)
  await tap('自定义')
  await tap('挂账开单')
  await told('故障名称不可为空')
  await screen.getByPlaceholder('请输入故障名称').fill('换按键')
  await tap('挂账开单')
  await told('实收价格不正确')
  // The custom fault is number two although 外屏碎裂 was chosen twice, so the second choice added no
  // line.
  const second = screen.getByRole('region', { name: '故障2' })
  await second.getByPlaceholder('请输入').first().fill('60.5')
  // 250 as agreed for the first fault plus 60.5 for the second. The advance of 100 is not taken
  // off in this sum.
  await expect.element(screen.getByText('￥310.50')).toBeVisible()

  await screen.getByText('未添加').click()
  await opened(partsPage)
  await tap('选择')
  await opened('/pages-store/out-lib/select-pj/index')
  await screen.getByRole('article').filter({ hasText: 'iPhone 13 屏幕总成' }).getByRole('button').last().click()
  await tap('选好了')
  await opened(partsPage)
  // The remaining stock already allows for the piece just chosen, though nothing has been saved
  // yet.
  await expect.element(screen.getByText(/华强北总店：库存剩余/)).toHaveTextContent(`华强北总店：库存剩余${screens - 1}个`)
  await tap('自定义')
  // The blank inside the name is deliberate: the stored part must be called 屏幕胶.
  await screen.getByPlaceholder('必填').fill('屏 幕胶')
  await tap('选好了')
  await told('请填写成本价')
  // A doubled point has to be tidied into 1.2, which the stored order confirms.
  await screen.getByPlaceholder('成本价').last().fill('1..2')
  await tap('选好了')
  // The count adds up pieces over all parts: one screen and one custom part.
  await expect.element(screen.getByText('已添加2')).toBeVisible()
  await tap('挂账开单')

  await expect.element(screen.getByText('待收款')).toBeVisible()
  await tap(/打印故障标签/)
  await told('打印成功')
  // The exact list fixes the order of the lines as well, and a missing IMEI is printed as two
  // dashes.
  expect(label).toEqual(['张伟', 'iPhone 16 Plus', '机况:外观异常，开关机异常', 'IMEI:--', '密码:135790'])
  const order = store.repairOrders.rows.at(-1)!
  // The refused attempts must have left no rows behind, so there is exactly one more.
  expect(store.repairOrders.rows).toHaveLength(orders + 1)
  expect(order).toMatchObject({ channelPhone: '13911112222', productName: 'iPhone 16 Plus', notes: '外观异常，开关机异常', frontAmount: 100, stayMachineStatus: 2, payStatus: 1 })
  expect(order.imageLists).toHaveLength(1)
  expect(order.orderFaultVOList[0]).toMatchObject({ faultCostAmount: 15.5, orderAccessoryVOList: [{ useNum: 1, accessoryCostAmount: 320 }, { accessoryName: '屏幕胶', accessoryCostAmount: 1.2, useNum: 1 }] })
  // Stock falls by the one screen used; the custom part has no influence on it.
  expect(leftOf('iPhone 13 屏幕总成')).toBe(screens - 1)

  await userBack('arrow')
  // The way back leads to a fresh form: no model, the default customer and no advance, although
  // all three had been set.
  await expect.element(screen.getByText('请选择型号')).toBeVisible()
  await expect.element(screen.getByText('门店散客')).toBeVisible()
  await holds('定金', '')
})

test('an order that is paid at once leaves the form empty, and a refused one names every reason', async () => {
  // Starts on the quote page with a finished order, which spares the test the billing form. Both
  // parts ask for 99 pieces, more than the branch has.
  const { backOffice } = await launch({ as: 'administrator', open: quote, query: { formData: order({ ...fault, actualPrice: 19.9, orderAccessoryVOList: [{ ...screenPart, useNum: 99 }, { ...battery, useNum: 99 }] }) } })
  const orders = backOffice.store.repairOrders.rows.length
  await tap('挂账开单')
  // One refusal has to list both shortages, not just the first.
  await expect.element(screen.getByText(/1、“iPhone 13 屏幕总成库存不足”\s*2、“iPhone 13 电池库存不足”/)).toBeVisible()
  await tap('确认')
  expect(backOffice.store.repairOrders.rows).toHaveLength(orders)

  // 99 screens and 99 batteries make 198.
  await screen.getByText('已添加198').click()
  await opened(partsPage)
  await tap('删除')
  // tap takes the first match, so this second one removes the battery that has moved up after the
  // screen was deleted.
  await tap('删除')
  await tap('选好了')
  await opened(quote)
  await tap(/下一步/)
  await opened(settlement)
  // The field holds the plain number 19.9, while the message after payment writes it with two
  // decimals.
  await holds('实收金额：', '19.9')
  await tap('确认收款')
  await expect.element(screen.getByText('¥19.90 已收款')).toBeVisible()
  expect(backOffice.store.repairOrders.rows.at(-1)).toMatchObject({ payStatus: 2, actualAmount: 19.9 })
  await tap('返回开单')
  await opened(billing)
  await expect.element(screen.getByText('请选择型号')).toBeVisible()
})

test('a look at another order leaves the one that is being written, and other work asks before it takes its place', async () => {
  await launch({ as: 'administrator', open: billing })
  await tap('维 修')
  await fieldOf('定金').fill('80')
  await screen.getByText('首页').click()
  await screen.getByText('维修', { exact: true }).click()
  await opened('/pages-store/repair/mall/index')
  // Opening an order from the list must not touch the draft with its advance of 80.
  await screen.getByRole('article').first().getByRole('heading').click()
  await tap('开单')
  await opened(billing)
  await holds('定金', '80')
  await tap('记 账')
  // Switching to the other kind of work brings up a question first, and choosing to go on writing
  // must leave the draft as it was.
  await tap('继续填写')
  await holds('定金', '80')
})

test('no payment is taken for an order that a colleague has changed', async () => {
  const { backOffice } = await launch({ as: 'administrator', open: '/pages-store/repair/mall/index' })
  // This is the store's own row, not a copy: changing it below changes what the server knows, and
  // the payment status can be read from it later.
  const known = backOffice.store.repairOrders.get({ imei: '356711200345678' })
  await screen.getByRole('article').filter({ hasText: known.imei! }).getByRole('heading').click()
  await tap('收款')
  await opened(settlement)
  // The settlement page is already open with the old amounts, so this stands for a change made
  // elsewhere in the meantime.
  known.frontAmount = 1
  await tap('确认收款')
  await told('订单金额已变更，请核对后再收款')
  await opened('/pages-store/repair/billing/detail')
  expect(known.payStatus).toBe(1)
  // The second attempt starts from the detail page and carries the new amounts, so the same
  // payment now goes through.
  await tap('收款')
  await opened(settlement)
  await tap('确认收款')
  await expect.poll(() => known.payStatus).toBe(2)
})

test('an order whose answer got lost is no second one from another step, and no fault is lost without a word', async () => {
  const { backOffice } = await launch({ as: 'administrator', open: quote, query: { formData: order(fault) } })
  const orders = backOffice.store.repairOrders.rows.length
  await tap(/下一步/)
  await opened(settlement)
  // The usual handler runs first and stores the order, then the error hides its answer. The app
  // cannot tell this from an order that never arrived.
  backOffice.answer('POST', '/erp/repair/createOrder', async (usual) => {
    await usual()
    throw new Error('Connection lost')
  })
  await tap('确认收款')
  await expect.element(screen.getByText(/请先到“维修订单”查看/)).toBeVisible()
  await tap('知道了')
  await userBack('arrow')
  await opened(quote)
  // This button is another way to send the same order, so the doubt about the first attempt must
  // follow it here too.
  await tap('挂账开单')
  await expect.element(screen.getByText(/请确认这次不是重复提交/)).toBeVisible()
  await tap('取消')
  // One row from the lost answer, none from the cancelled attempt.
  expect(backOffice.store.repairOrders.rows).toHaveLength(orders + 1)

  await fieldOf('实收价').fill('250')
  // Leaving with a changed price has to ask first; going on must bring 250 back unharmed.
  userBack('system')
  await tap('继续填写')
  await holds('实收价', '250')
})

test('an order goes no further than its first mistake', async () => {
  const { backOffice } = await launch({ as: 'administrator', open: billing })
  await tap('维 修')
  await fieldOf('手机号').fill('12345')
  // The phone number is checked before the model, which is also still missing. An empty number
  // passes, so the next complaint is about the model.
  await tap('直接开单')
  await told('请输入正确的手机号')
  await fieldOf('手机号').fill('')
  await tap(/下一步/)
  await told('请选择型号')
  await screen.getByText('请选择型号').first().click()
  await screen.getByText('iPhone 16 Plus').click()

  // The comma before a quick text needs its room, too.
  await fieldOf('机况').fill('好'.repeat(46))
  // 46 characters, a comma and the four of the quick text would make 51, so the tap must change
  // nothing.
  await tap('外观异常')
  await holds('机况', '好'.repeat(46))
  await fieldOf('机况').fill('好'.repeat(45))
  // With 45 characters the sum is exactly 50, and the text is added whole.
  await tap('外观异常')
  await holds('机况', `${'好'.repeat(45)}，外观异常`)

  // The upload is made to fail, which blocks the order until the picture is removed.
  backOffice.answer('POST', '/third/api/common/hw_obs/uploadFile', { code: 500, msg: '存储已满' })
  giveFiles(new File(['content'], 'picked', { type: 'image/png' }))
  await screen.getByLabelText('添加').click()
  await screen.getByText('相册选照片').click()
  await expect.element(screen.getByText('当前网络不稳定，请重新上传')).toBeVisible()
  await tap('直接开单')
  await told('请检查图片上传状态')
  await screen.getByLabelText('删除').click()
  await tap('直接开单')
  await opened(success)
  // An order may be written without faults. The untouched customer is stored as the walk-in one,
  // and having no pictures is stored as null.
  expect(backOffice.store.repairOrders.rows.at(-1)).toMatchObject({ channelName: '门店散客', imageLists: null, orderFaultVOList: [] })
})

test('parts keep to what the branch has and the fault holds; costs that a clerk may not see stay', async () => {
  const { backOffice } = await launch({ as: 'clerk' })
  // The cost of 300 differs from the usual 320 on purpose: it shows later whether the order's own
  // cost survived.
  const { data } = await StoreApi.createRepairOrder(order({ ...fault, orderAccessoryVOList: [{ ...screenPart, accessoryCostAmount: 300, useNum: 2 }] }))
  const { data: stored } = await StoreApi.getRepairOrderDetailById({ orderId: data!.orderId })
  // Read after the order was made, so its two screens are already gone from this number.
  const left = backOffice.store.accessoryPieces.find({ accessoryId: 20, shopId: 1 })!.residueNum
  expect(stored.orderFaultVOList![0]!.orderAccessoryVOList).toMatchObject([{ invNum: left, accessoryCostAmount: '***' }])

  const { open } = await import('@/framework')
  await open(quote, { formData: stored, type: 'editing' })
  await screen.getByText('已添加2').click()
  await opened(partsPage)
  await screen.getByPlaceholder('数量').fill('99')
  // The order may keep its own two pieces and take all that is left, so 99 is cut down to left +
  // 2.
  await expect.element(screen.getByPlaceholder('数量')).toHaveValue(String(left + 2))
  await expect.element(screen.getByText(/华强北总店：库存剩余/)).toHaveTextContent('华强北总店：库存剩余0个')
  await screen.getByPlaceholder('数量').fill('1')
  await tap('选好了')
  await opened(quote)
  await tap('保存')
  await expect.poll(() => topScreen()!.route).not.toBe(quote)
  // The clerk's page saw only asterisks, yet the stored cost is still 300, not lost and not reset
  // to 320.
  expect(backOffice.store.repairOrders.get(stored.id).orderFaultVOList[0]!.orderAccessoryVOList).toMatchObject([{ useNum: 1, accessoryCostAmount: 300 }])
  // Going from two pieces to one puts one back in stock.
  expect(backOffice.store.accessoryPieces.find({ accessoryId: 20, shopId: 1 })!.residueNum).toBe(left + 1)

  // Nobody has told how many of these there are.
  await open(partsPage, { accDataList: [screenPart] })
  await screen.getByPlaceholder('数量').fill('3')
  await expect.element(screen.getByPlaceholder('数量')).toHaveValue('3')

  // Nothing that stands in place of a hidden amount goes out.
  await updateRepairOrderDetail({ ...stored, grossProfit: '***' }).catch(() => {})
  // A new order has no earlier cost to keep. The amount goes out empty and the row ends up with
  // the accessory's 320.
  await StoreApi.createRepairOrder(order({ ...fault, orderAccessoryVOList: [{ ...screenPart, accessoryCostAmount: '***' }] }))
  // The recorded requests include the one refused to the clerk, so its body can be checked as
  // well. The first entry is the order made above with a real cost and is skipped below.
  const sent = backOffice.requests.filter(({ path }) => /updateRepairOrder|createOrder/.test(path)).map(({ body }) => body)
  const withoutCost = { orderFaultVOList: [{ orderAccessoryVOList: [{ accessoryCostAmount: '' }] }] }
  expect(sent.slice(1)).toMatchObject([withoutCost, { grossProfit: '' }, withoutCost])
  expect(backOffice.store.repairOrders.rows.at(-1)!.orderFaultVOList[0]!.orderAccessoryVOList).toMatchObject([{ accessoryCostAmount: 320 }])
})

test('a correction changes what was touched: another customer brings their phone, and who has taken the machine keeps it', async () => {
  const { backOffice } = await launch({
    as: 'administrator',
    open: correction,
    query: { id: 25 },
    // Prepares an order whose machine was taken away and that has one picture.
    before: ({ store }) => store.repairOrders.update(25, { stayMachineStatus: 3, imageLists: ['/one.png'] }),
  })
  // A deep copy is needed, because the comparison at the end must not see the changes made to the
  // row itself.
  const before = structuredClone(backOffice.store.repairOrders.get(25))
  await tap('即修')
  await told('已取机，无法修改留机状态')
  await screen.getByText('门店散客').click()
  await screen.getByText('张伟').click()
  await screen.getByLabelText('删除').click()
  await fieldOf('定金').fill('80')
  await tap('保存')
  await told('修改成功')
  // Comparing the whole row proves that nothing else moved. The refused change leaves the status
  // at 3, the phone follows the customer, and the last picture's removal leaves null.
  expect(backOffice.store.repairOrders.get(25)).toEqual({ ...before, channelId: 8, channelName: '张伟', channelPhone: '13911112222', frontAmount: 80, imageLists: null })
})

test('only the administrator cancels, corrects and deletes; a paid order stays, and a deleted one gives its parts back', async () => {
  const clerk = await launch({ as: 'clerk' })
  const { data: known } = await StoreApi.getRepairOrderDetailById({ orderId: 25 })
  // The calls are wrapped in functions so that each one starts only when its own rejection is
  // being awaited.
  for (const forbidden of [() => cancelPay(22), () => updateRepairOrderDetail(known), () => deleteRepairOrder(25)])
    await expect(forbidden()).rejects.toThrow('暂无权限')
  // Being refused is not enough; the payment must also be untouched.
  expect(clerk.backOffice.store.repairOrders.get(22).payStatus).toBe(2)

  const { backOffice: { store } } = await launch({ as: 'administrator' })
  const { data: paid } = await StoreApi.getRepairOrderDetailById({ orderId: 22 })
  expect(paid).toMatchObject({ totalAmount: 159, actualAmount: 159, grossProfit: 159 })
  // Even the administrator cannot alter a paid order, by either of the two requests.
  for (const change of [updateRepairOrder, updateRepairOrderDetail])
    await expect(change(paid)).rejects.toThrow('已结算状态不可修改订单')

  const screens = store.accessoryPieces.find({ accessoryId: 20, shopId: 1 })!
  // Copies the two numbers now, since screens is the live row and changes with the deletion.
  const { residueNum, totalCost } = { ...screens }
  await deleteRepairOrder(25)
  // Order 25 holds one screen at a cost of 320, so both the pieces and their total cost go back
  // up.
  expect(screens).toMatchObject({ residueNum: residueNum + 1, totalCost: Number(totalCost) + 320 })
  expect(store.repairOrders.some(25)).toBe(false)
})
