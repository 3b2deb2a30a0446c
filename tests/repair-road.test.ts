/*
 * Walks one accessory through the whole app: created, labelled, scanned into stock, used in a
 * repair, paid for, signed for and returned when the order is deleted. The steps share one launch
 * and depend on each other, so none can be moved or dropped alone. The expected amounts follow
 * from a cost of 80.5 and an advance of 100 entered along the way. At the end the same app is used
 * as a clerk, who is refused what the administrator could do.
 */
import { expect, test } from 'vitest'
import { relaunch, topScreen, userBack } from '@/framework/stack'
import { standIn } from '@/platform/stand-in'
import { giveFiles } from './files'
import { fieldOf, launch, screen, shown, signInByHand, told } from './launch'
import { connected, scan } from './printer'
import { stroke } from './signature'

/**
 * Any element with the text will do, not just a button, and the last one in the document is taken
 * when several match.
 */
const tap = (text: string | RegExp) => screen.getByText(text, { exact: true }).last().click()
const at = (route: string) => expect.poll(() => topScreen()!.route, { timeout: 5000 }).toBe(route)
/**
 * Waiting for the route first keeps the tap from hitting the same word on the screen that is being
 * left.
 */
async function tapAt(route: string, text: string) {
  await at(route)
  await tap(text)
}
const card = screen.getByRole('article')
/**
 * Reads the dd that shares a parent with the label. It reads once without waiting, so callers poll
 * when the number may still be loading.
 */
const figure = (name: string) => screen.getByText(name, { exact: true }).element().parentElement!.querySelector('dd')!.textContent.trim()

const home = '/pages/mall/index/index'
const accessories = '/pages-store/fittings/index/index'
const billing = '/pages/start/index/index'
const orders = '/pages-store/repair/mall/index'
const quote = '/pages-store/repair/billing/failure-quote'

/** Back to a tab, as a person goes. */
async function goHome() {
  while (topScreen()!.record.tab === undefined) {
    // The id is remembered so that the loop goes on only after this screen has gone. Otherwise the
    // next round could press back again on the same one.
    const { id } = topScreen()!
    userBack('arrow')
    await expect.poll(() => topScreen()!.id).not.toBe(id)
  }
}

async function chooseModel() {
  await screen.getByText('请选择型号').click()
  await screen.getByText('iPhone 16 Plus').click()
}

test('an accessory is made, booked in and used in a repair that is paid and signed for; deleted, the order gives it back', async () => {
  const { backOffice } = await launch()
  const printer = await connected()
  await signInByHand('administrator')

  await tapAt(home, '配件')
  await at(accessories)
  await tap('分类设置')
  await tap('新增')
  await screen.getByPlaceholder('必填').fill('维修耗材')
  await tap('保存')
  await shown('维修耗材')
  userBack('arrow')
  await at(accessories)
  await tap('新增配件')
  await screen.getByPlaceholder(/示例/).fill('16 Plus 屏幕')
  await tap('生成')
  await screen.getByText('必选').click()
  await screen.getByText('维修耗材').last().click()
  await tap('确认')
  await screen.getByRole('switch').click()
  await fieldOf('成本价').fill('80.5')
  await tap('保存并打印')
  await told('打印完成')
  await at(accessories)
  // The label just printed becomes what the camera will see, so booking in by scan works only if
  // the printed code is readable and belongs to this accessory.
  standIn.scanResult = await scan(printer.labels[0].picture)

  await goHome()
  await tap('开单')
  await tapAt(billing, '配件')
  await screen.getByText('选择配件入库').click()
  await tap('扫码')
  await screen.getByLabelText('数量').fill('5')
  // The first confirmation brings up the question for the branch; after the choice it has to be
  // confirmed again.
  await tap('确认入库')
  await screen.getByText('请选择入库到哪个分店').click()
  await screen.getByText('华强北总店').last().click()
  await tap('确认入库')
  await told('入库成功')
  await at('/pages-store/library/accessory/index')
  await screen.getByRole('tab', { name: '维修耗材' }).click()
  // The live stock row is kept and read again after the repair and after the deletion.
  const screens = backOffice.store.accessoryPieces.rows.at(-1)!
  expect(screens).toMatchObject({ shopId: 1, residueNum: 5 })
  await expect.element(card.filter({ hasText: '16 Plus 屏幕' })).toMatchTextContent('库存：5')

  await goHome()
  await tap('维 修')
  await screen.getByText('门店散客').click()
  await screen.getByText('张伟').click()
  await chooseModel()
  await fieldOf('定金').fill('100')
  await tap('留机')
  giveFiles(new File(['content'], 'picked', { type: 'image/png' }))
  await screen.getByLabelText('添加').click()
  await screen.getByText('相册选照片').click()
  await shown('上传成功')
  await tap(/下一步/)
  await at(quote)
  await tap('选择')
  await screen.getByText('外屏碎裂').click()
  await tap('选好了')
  await at(quote)
  await screen.getByText('未添加').click()
  await at('/pages-store/repair/billing/add-repair-acc')
  await tap('选择')
  await screen.getByRole('tab', { name: '维修耗材' }).click()
  // Two pieces at 80.5 each, which gives the cost of 161 in the profit further on.
  await card.filter({ hasText: '16 Plus 屏幕' }).getByRole('spinbutton').fill('2')
  await tap('选好了')
  await shown(/华强北总店：库存剩余/)
  await tap('选好了')
  await shown('已添加2')
  await tap('自定义')
  const itsName = screen.getByPlaceholder('请输入故障名称')
  // The new fault must take the focus by itself, ready for typing.
  await expect.element(itsName).toHaveFocus()
  await itsName.fill('换按键')
  await screen.getByRole('region', { name: '故障2' }).getByPlaceholder('请输入').first().fill('60')
  await tap('挂账开单')

  await shown('待收款')
  // Writing the order on account already takes the two pieces out of the five.
  expect(screens.residueNum).toBe(3)
  await tap(/打印故障标签/)
  await told('打印成功')
  await tap('维修单详情')
  // 280 for the screen and 60 for the buttons, less the 100 paid in advance.
  await shown('¥ 240.00')
  await tap('收款')
  await tap('确认收款')
  await shown('已结算')
  // 100 in advance and 240 now, less two screens.
  await shown('¥ 179.00')
  await tap('取机')
  await expect.element(screen.getByText('请在白色区域签名')).toBeVisible()
  // The signature has to be drawn before it is saved.
  stroke()
  await tap('保存')
  await shown('已取机')
  await shown('取机签字：')

  await goHome()
  await tap('首页')
  await tapAt(home, '维修')
  await at(orders)
  const order = card.filter({ hasText: 'iPhone 16 Plus' })
  await expect.element(order).toMatchTextContent('已结算')
  // Waits for a digit, because the figures are turned into numbers next and a placeholder would
  // spoil the comparison.
  await expect.poll(() => figure('维修毛利')).toMatch(/\d/)
  const [count, profit] = [figure('维修单量'), figure('维修毛利')].map(Number)
  await order.getByRole('heading').click()
  await tap('更多')
  await tap('删除订单')
  await tap('确认')
  await at(orders)
  // The deleted order must leave the statistics with its whole profit of 179, not just vanish from
  // the list.
  await expect.poll(() => [figure('维修单量'), figure('维修毛利')].map(Number)).toEqual([count - 1, profit - 179])
  // All five pieces are back, and 5 × 80.5 is 402.5.
  expect(screens).toMatchObject({ residueNum: 5, totalCost: 402.5 })

  await goHome()
  await tap('开单')
  await at(billing)
  await chooseModel()
  await tap(/下一步/)
  await at(quote)
  await tap('选择')
  await screen.getByText('外屏碎裂').click()
  await tap('选好了')
  await at(quote)
  await tap(/下一步/)
  await tap('确认收款')
  // The full 280 is taken: the advance of 100 from the earlier order must not carry over.
  await shown('¥280.00 已收款')
  await tap('返回开单')
  await shown('请选择型号')
  await shown('门店散客')

  // The app returns to the login page without a new launch, so the clerk must not inherit the
  // administrator's rights.
  await relaunch('/pages/common/login/index')
  await signInByHand('clerk')
  await tapAt(home, '维修')
  await at(orders)
  await card.first().getByRole('heading').click()
  await tap('撤销收款')
  await told('只有管理员可操作')
  await tap('更多')
  // The menu is opened once for both entries, so the first refusal must leave the second within
  // reach.
  for (const name of ['修改订单', '删除订单']) {
    await tap(name)
    await told('只有管理员可操作：修改/删除')
  }
})
