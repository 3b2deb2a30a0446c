/*
 * Drives the real app through IMEI lookups in a browser and checks each outcome twice: by what the
 * screen shows and by the rows, points and requests of the back office that `launch` hands out.
 * Tests tap their way from screen to screen, waiting for a route or a text before the next step,
 * since navigation and replies are asynchronous. They steer the surroundings through back office
 * answers they replace for a while and through `standIn`, which plays the scanner and the payment.
 * Balances carry through a test, so each expected score builds on the steps before it.
 */
import { expect, test } from 'vitest'
import { userEvent } from 'vitest/browser'
import { ok, refuse } from '#back-office/reply'
import { open, switchTab } from '@/framework'
import { topScreen, userBack } from '@/framework/stack'
import { standIn } from '@/platform/stand-in'
import { giveFiles } from './files'
import { colleague, comeBack, launch, screen, told } from './launch'
import { connected, scan } from './printer'

/** Icons are letters to the browser, too. */
const tap = (name: string) => screen.getByRole('button', { name, exact: false }).first().click()
const shown = (text: string) => expect.element(screen.getByText(text, { exact: false }).first()).toBeVisible()
/**
 * Polls, so the next step does not act on the screen that is just being left.
 */
const opened = (route: string) => expect.poll(() => topScreen()!.route).toBe(route)
/**
 * One locator serves every test, because it looks for its elements only when used.
 */
const card = screen.getByRole('article')

const inquire = '/pages/start/index/inquire'
const services = '/pages-store/mall/guarantee/index'
const codeEntry = '/pages-store/mall/guarantee/imeiSearch'
const confirmForm = '/pages-store/start/confirm/index'

/**
 * Waits for the form itself, so it can follow directly on the tap that leads there. It enters only
 * condition, shop and cost; number and model must already have come from the lookup. It ends on
 * the stock list.
 */
async function bookIn() {
  await opened(confirmForm)
  await screen.getByText('95新').click()
  await screen.getByText('选择门店').click()
  await screen.getByText('龙华分店').click()
  await screen.getByLabelText('入库成本').fill('1900')
  await tap('确认入库')
  await told('入库成功')
  await opened('/pages/library/index/index')
}

/** As a hand holds the phone over a label that lies on a desk. */
async function photoOf(label: string) {
  // Without decoding, width and height could still be 0, and the proportion computed below would
  // be no number.
  const picture = Object.assign(new Image(), { src: label })
  await picture.decode()
  const canvas = new OffscreenCanvas(2400, 1800)
  const context = canvas.getContext('2d')!
  // JPEG has no transparency, so the ground needs a colour of its own.
  context.fillStyle = '#8A7A66'
  context.fillRect(0, 0, 2400, 1800)
  // With the origin in the middle, the label turns about its own centre, by 0.03 radians or nearly
  // 2 degrees.
  context.translate(1200, 900)
  context.rotate(0.03)
  // The label fills half the width and keeps its proportions: one of 400 × 300 is drawn 1200 ×
  // 900, from -600, -450.
  context.drawImage(picture, -600, -600 * picture.height / picture.width, 1200, 1200 * picture.height / picture.width)
  return new File([await canvas.convertToBlob({ type: 'image/jpeg', quality: 0.8 })], 'picked', { type: 'image/jpeg' })
}

// The machine has to be sold first, for the same photo is then tried twice: once with the machine
// gone, once with it back in stock.
test('a machine that comes back is known by a photo of its label, for points; in stock, it costs none', async () => {
  const { backOffice } = await launch({ as: 'administrator', open: '/pages-store/library/search/index', query: { searchValue: '356789104512345' } })
  const { machines, points } = backOffice.store
  const printer = await connected()
  await tap('打印')
  await told('打印成功')
  await tap('出库')
  await screen.getByLabelText('销售金额').fill('2600')
  await tap('确认出库')
  await shown('出库成功！')
  expect(machines.get(1).machineStatus).toBe(3)

  const photo = await photoOf(printer.labels[0].picture)
  const photograph = async () => {
    await switchTab('/pages/start/index/index')
    await tap('拍照入库 拍照自动识别型号')
    await tap('苹果(仅IMEI) 1积分')
    await screen.getByText('确认').click()
    await opened(inquire)
    giveFiles(photo)
    await tap('开始拍照')
  }
  await photograph()
  await bookIn()
  // The last row is a new one beside the sold machine. Model, memory and colour come from the
  // lookup, as `bookIn` enters none of them.
  expect(machines.rows.at(-1)).toMatchObject({ machineStatus: 2, imeiNoFirst: '356789104512345', productName: 'iPhone 13', memory: '128G', color: '午夜色' })
  expect(points.get(1).score).toBe(25)

  // The same photo again: the number is now in stock, so the balance stays at 25.
  await photograph()
  await shown('重复入库')
  await tap('在库存中查看')
  await expect.element(card).toMatchTextContent('356789104512345')
  expect(points.get(1).score).toBe(25)
})

test('points are bought for a lookup; its result becomes a poster and a machine in stock', async () => {
  const { backOffice } = await launch({ as: 'administrator', open: services })
  const pay = colleague(backOffice, 'administrator')
  await screen.getByRole('tab', { name: '三星' }).click()
  await tap('立即查询')
  await opened(codeEntry)
  await tap('立即查询')
  await told('请添加IMEI/序列号后操作')

  // The empty line does not count as a code: two typed and one scanned make three. At 30 points
  // each they need 90, more than the 26 at hand.
  await screen.getByRole('textbox').fill('359126073401183\n\n12345')
  standIn.scanResult = '12345'
  await tap('扫码查询')
  await told('请不要重复添加')
  standIn.scanResult = '359126073401191'
  await tap('扫码查询')
  await shown('已添加:3')
  await tap('立即查询')
  await shown('您的积分不足，请充值')
  await tap('去充值')

  // The first payment is answered late, the second is given up.
  const answers: ((said?: string) => void)[] = []
  const paths: string[] = []
  // Each payment stays open until the test calls its resolver, which lets it choose when and in
  // what order they end.
  standIn.miniProgram = path => new Promise((resolve) => {
    paths.push(path)
    answers.push(resolve)
  })
  await screen.getByRole('radio', { name: /￥90/ }).click()
  await tap('支付90')
  await tap('同意并支付')
  await expect.poll(() => answers.length).toBe(1)
  await tap('支付90')
  await expect.poll(() => answers.length).toBe(2)
  // This success belongs to an order the back office never saw paid, so it must not count as a
  // payment.
  answers[0]('success')
  answers[1]()
  await tap('支付90')
  await expect.poll(() => answers.length).toBe(3)
  const [, orderNo, description] = /orderNo=(\d+)&description=(.*)$/.exec(paths[2])!
  expect(description).toBe('Zelvo管家门店版-Lumidex充值90元')
  expect(screen.getByText('支付成功').query()).toBeNull()
  // Only the back office knows of the payment at this point; the third answer is still open.
  // Coming back alone must bring the new balance, 26 + 100 = 126.
  await pay('/third/wechat/paid', { orderNo })
  // The way back may be the phone's own: the answer comes late then, or never.
  comeBack()
  await shown('Lumidex积分:126')
  answers[2]('success')
  await told('支付成功')

  await opened(codeEntry)
  await shown('请确认您的IMEI/序列号否正确')
  await tap('确认')
  await expect.element(card.nth(1)).toMatchTextContent('失败原因：查询失败，请核对IMEI/序列号')
  // The failed code costs nothing, so two of the three are charged.
  expect(backOffice.store.points.get(1).score).toBe(26 + 100 - 60)

  const noShop = backOffice.answer('GET', '/erp/store/getList', () => refuse('系统繁忙'))
  await tap('生成图片')
  await told('系统繁忙')
  // Takes the refusal back, so the same button can succeed on the second try.
  noShop()
  await tap('生成图片')
  await tap('保存图片')
  await told('保存成功')
  expect(await scan(standIn.departures.at(-1)!.picture!)).toBe('https://www.zelvo.example/weixin-share?tenantId=1&type=customer')
  await tap('关闭')

  await tap('入库')
  await bookIn()
  expect(backOffice.store.machines.rows.at(-1)).toMatchObject({ imeiNoFirst: '359126073401183', brandName: '三星' })

  await open(services)
  await tap('查询记录')
  // These digits end the first code but not the one ending in 1191, which leaves a single card for
  // the checks below.
  await userEvent.fill(screen.getByRole('searchbox'), '1183')
  await userEvent.keyboard('{Enter}')
  await expect.element(card).toMatchTextContent('三星 型号 查询')
  await expect.element(card).toMatchTextContent('-30积分')
  await tap('查询结果')
  await tap('入库')
  await shown('重复入库')
  await tap('取消')
  userBack('arrow')
  await opened(services)
  await tap('充值记录')
  await expect.element(card.first()).toMatchTextContent('￥90')
  // All three orders are listed, though only one was paid.
  await expect.element(card).toHaveLength(3)
})

test('a company\'s result names no shop, and its first points are bought elsewhere', async () => {
  const { backOffice } = await launch({ as: 'company' })
  // Stands for an account without points; the screen has to show 0 for the missing data.
  const buyPoints = backOffice.answer('GET', '/erp/score/selecyByTenantId', { code: 200, data: null })
  await open('/pages-company/guarantee/index')
  await expect.element(screen.getByText('0', { exact: true })).toBeVisible()
  await tap('充值')
  await shown('请前往PC端充值')
  await tap('确定')
  buyPoints()
  await screen.getByRole('radio', { name: /苹果保修/ }).click()
  await tap('立即查询')
  await opened('/pages-company/guarantee/imeiSearch')
  await screen.getByRole('textbox').fill('F9GX4615Q6L4')
  await tap('立即查询')
  await tap('确认')
  await shown('苹果保修查询')
  await tap('生成图片')
  await tap('保存图片')
  await told('保存成功')
  expect(backOffice.requests.some(({ path }) => path === '/erp/store/getList')).toBe(false)
  // Unlike a shop's poster, this one holds no code that can be scanned.
  await expect(scan(standIn.departures.at(-1)!.picture!)).rejects.toThrow()
})

test('a lookup whose answer got lost is not paid for again, and stands in the log', async () => {
  const { backOffice } = await launch({ as: 'administrator', open: codeEntry, query: { params: { name: '苹果', type: '1', integral: 1 } } })
  // The lookup is carried out and charged before the error, so only the reply is lost.
  const answerAgain = backOffice.answer('POST', '/erp/ldx/imei/list', async (usual) => {
    await usual()
    throw new Error('Lost')
  })
  await screen.getByRole('textbox').fill('359126073401183')
  await tap('立即查询')
  await tap('确认')
  await shown('可能已经保存成功，请先到“查询记录”查看，以免重复。')
  await tap('知道了')
  await shown('查询异常')
  await tap('查询记录')
  await expect.element(card.first()).toMatchTextContent('359126073401183')
  userBack('arrow')
  await opened('/pages-store/mall/guarantee/resultSearch')
  // Counts requests, not points, so it also shows when nothing was sent.
  const paid = () => backOffice.requests.filter(({ path }) => path === '/erp/ldx/imei/list').length
  expect(backOffice.store.points.get(1).score).toBe(25)

  // Each lookup has a screen of its own; the same codes are asked about all the same.
  answerAgain()
  await tap('继续查询')
  await opened(codeEntry)
  await tap('立即查询')
  await tap('确认')
  await shown('请确认这次不是重复提交。')
  // The warning comes before sending: until the user goes on, the count stays at 1.
  expect(paid()).toBe(1)
  await tap('继续提交')
  await expect.element(card.first()).toMatchTextContent('359126073401183')
  expect(paid()).toBe(2)
})

test('a photo inbound goes on from the lookup that was paid for, also without a model in the catalogue', async () => {
  const { backOffice } = await launch({ as: 'administrator', open: inquire, query: { brand: '苹果' } })
  const match = '/erp/ldx/product/match'
  const answerAgain = backOffice.answer('GET', match, () => refuse('系统繁忙'))
  await tap('手动输入')
  // A hand scanner sends Enter after the number; points are spent by a tap.
  await userEvent.type(screen.getByRole('textbox'), '359126073401183{Enter}')
  expect(backOffice.store.points.get(1).score).toBe(26)
  await tap('立即查询')
  await told('系统繁忙')
  answerAgain()
  // The match now succeeds but names no model, which leads to choosing one by hand.
  backOffice.answer('GET', match, () => ok(null))
  await tap('立即查询')
  await told('该型号未匹配成功，请手动选择型号')
  await opened('/pages-store/start/manual-entry/index')
  await tap('iPhone 16 Plus')
  await opened(confirmForm)
  await expect.element(screen.getByPlaceholder('非必填（拨号页输入 *#06#）')).toHaveValue('359126073401183')
  // Two taps on the lookup cost one point in all, 26 - 1: the second went on from the result
  // already paid for.
  expect(backOffice.store.points.get(1).score).toBe(25)
})
