/*
 * Fills in the form that puts a machine on sale at Xianyu and checks what is stored as goods or as
 * a draft. The form opens in two ways: with a libraryId for a machine that is to become new goods,
 * and with an id for stored ones. Tests shape the data before the form loads, through the tables
 * or a replaced answer, then type, save or publish, and compare the stored row or the last
 * request. Some change the tables while the form is open, so the order of opening, changing and
 * saving matters.
 */
import { expect, test } from 'vitest'
import { userEvent } from 'vitest/browser'
import { open, topScreen, userBack } from '@/framework/stack'
import { launch, screen, shown, told } from './launch'

const editor = '/pages-store/xianyu/create-goods/index'
const tap = (name: string) => screen.getByRole('button', { name, exact: true }).click()
/**
 * Shops are ticked by their text, and a second tick takes the choice back.
 */
const tick = (name: string) => screen.getByText(name, { exact: true }).click()
const title = () => screen.getByPlaceholder('请输入商品标题，最多允许输入60个汉字')
const description = () => screen.getByPlaceholder('请输入商品描述')
/**
 * Two fields share this placeholder: the first is the price, nth(1) the original price.
 */
const price = () => screen.getByPlaceholder('0.00').first()

test('a machine goes on sale in two shops once the ended authorisation is renewed', async () => {
  const { backOffice } = await launch({ as: 'administrator', open: editor, query: { libraryId: 1 } })
  await expect.element(title()).toHaveValue('95新 苹果 iPhone 13 128G 午夜色')
  await tap('64GB')
  await tap('屏幕维修')
  await tap('电池更换')
  await title().fill('自用 iPhone 13')
  await price().fill('2600')
  await screen.getByPlaceholder('0.00').nth(1).fill('5999')
  // Shop 1 is chosen from the start; this adds shop 2, whose authorisation has ended. That gives
  // the stored list [1, 2].
  await tick('华强数码闲置')
  await tap('立即发布')
  await shown('闲鱼账号授权已过期')

  await tap('重新授权')
  await expect.poll(() => topScreen()!.route).toBe('/pages-store/tongshou/index/index')
  // The renewal itself is played by a new end date in the table. Going back then finds the form as
  // it was left, and the second attempt needs no more typing.
  Object.assign(backOffice.store.xianyuStores.get(2), { authorizeExpires: '2099-01-01 00:00:00' })
  await userBack('system')
  await tap('立即发布')
  await told('发布成功')
  // The list must match in length too, so the failed first attempt may not have left goods of its
  // own.
  expect(backOffice.store.xianyuGoods.filter({ machineId: 1 })).toMatchObject([{
    productStatus: 2,
    title: '自用 iPhone 13',
    memory: '64GB',
    priceAmount: '2600',
    originalAmount: '5999',
    xyStroreIdList: [1, 2],
    repairList: [{ valueName: '屏幕维修' }, { valueName: '电池更换' }],
  }])
})

test('a new text of the dealer\'s own takes the place of the old one, and what was typed stays', async () => {
  const { backOffice } = await launch({ as: 'administrator', open: editor, query: { libraryId: 1 } })
  // The second line is the dealer's own text as it is stored now, the first is typed by hand. Just
  // the second may be replaced.
  await description().fill('女生自用\n支持验货宝，七天无理由退货。')
  await tap('自定义描述')
  const own = screen.getByPlaceholder('设置后，将在描述中展示自定义内容')
  await expect.element(own).toHaveValue('支持验货宝，七天无理由退货。')
  // Angle brackets come out full-width, both in the form and in the stored text.
  await own.fill('<包邮>\n不议价')
  await tap('保存')
  await told('保存成功')
  // Saving leads back to the editor by itself; the description is read after that.
  await expect.poll(() => topScreen()!.route).toBe(editor)
  await expect.element(description()).toHaveValue('女生自用\n＜包邮＞\n不议价')
  expect(backOffice.store.xianyuDescriptions.rows[0].descValue).toBe('＜包邮＞\n不议价')
})

test('a draft tells what it lacks, one thing after another', async () => {
  const { backOffice } = await launch({
    as: 'administrator',
    before({ store }) {
      const draft = store.xianyuGoods.get({ productStatus: 1 })
      Object.assign(draft, { title: '', describes: '', images: [], priceAmount: '' })
    },
  })
  const draft = backOffice.store.xianyuGoods.get({ productStatus: 1 })
  await open(editor, { id: draft.id })
  const lacks = async (text: string) => {
    await tap('保存至草稿箱')
    await told(text)
  }
  await lacks('请输入标题')
  await title().fill('好手机')
  await lacks('请输入描述')
  await description().fill('很新')
  // The draft has this shop ticked, so the first tick leaves it without a shop and the next one
  // puts it back.
  await tick('华强二手优品')
  await lacks('请选择发布的闲鱼店铺')
  await tick('华强二手优品')
  await lacks('请至少上传一张商品图片')
  // What is lacking is found before sending, so none of the four attempts may reach the back
  // office.
  expect(backOffice.requests.some(({ path }) => path.endsWith('createDraftBox'))).toBe(false)
})

test('that the place to send from is missing is said once it is known', async () => {
  // The shop has no province, but that can't be known until the list of shops has loaded.
  const { backOffice } = await launch({ as: 'administrator', before: ({ store }) => void (store.xianyuStores.get(1).provinceName = '') })
  const failWith = (msg: string) => backOffice.answer('GET', '/erp/xy/store/getStoreList', { code: 500, msg })
  failWith('系统繁忙')
  await open(editor, { id: backOffice.store.xianyuGoods.get({ productStatus: 1 }).id })
  await told('系统繁忙')
  const restore = failWith('仍然繁忙')
  // Saving asks for the shops again after the failure. While that fails too, its own message is
  // shown and not the one about the missing place.
  await tap('保存至草稿箱')
  await told('仍然繁忙')
  restore()
  await tap('保存至草稿箱')
  await shown('闲鱼店铺未设置发货地')
})

test('a model is chosen from Xianyu\'s own catalogue', async () => {
  const { backOffice } = await launch({ as: 'company', open: '/pages-company/xianyu/create-goods/index', query: { id: 5007 } })
  await screen.getByText('品牌/型号').click()
  await screen.getByRole('tab', { name: '华为' }).click()
  // Without spaces and in other case it still has to find 'Mate 30 Pro'.
  await screen.getByPlaceholder('请输入该品牌的型号').fill('mate30PRO')
  // Sends the search form with its submit event, as the enter key would.
  await screen.getByPlaceholder('请输入该品牌的型号').element().closest('form')!.requestSubmit()
  await screen.getByRole('radio', { name: 'Mate 30 Pro' }).click()
  await shown('华为 Mate 30 Pro')

  // For code 5003 the message carries a shop's name, and the page asks for a new authorisation.
  const restore = backOffice.answer('POST', '/erp/xy/product/productRelease', { code: 5003, msg: '鹏城数码严选' })
  await tap('立即发布')
  await shown('您授权的闲鱼店铺已过期，请重新授权！')
  await tap('取消')
  restore()
  await tap('保存至草稿箱')
  await told('保存草稿箱成功')
  // The names from the catalogue are saved with the goods, which stay a draft after the refused
  // release.
  expect(backOffice.company.xianyuGoods.get(5007)).toMatchObject({ brandName: '华为', productName: 'Mate 30 Pro', productStatus: 1 })
})

test('a machine brings its first nine pictures, and the cents of its price can be corrected', async () => {
  const { backOffice } = await launch({ as: 'administrator' })
  const images = Array.from({ length: 11 }, (_, at) => `${at + 1}.png`)
  backOffice.answer('GET', '/erp/xy/product/getProductDetail', { code: 200, data: { machineId: 1, erpProductName: 'iPhone 13', images, priceAmount: 2599.5 } })
  await open(editor, { libraryId: 1 })
  await expect.element(price()).toHaveValue('2599.5')
  await price().click()
  // 2599.5 loses its 5 and becomes 2599.8; two steps left put the caret before the point, where 9
  // gives way to 7: 2597.8. On the way the field holds '2599.', and the point must survive that.
  await userEvent.keyboard('{End}{Backspace}8{ArrowLeft}{ArrowLeft}{Backspace}7{Enter}')
  await tap('保存至草稿箱')
  await told('保存草稿箱成功')
  expect(backOffice.store.xianyuGoods.rows.at(-1)).toMatchObject({ images: images.slice(0, 9), priceAmount: '2597.8' })
})

test.each([
  ['new goods, where it can be typed', '2600'],
  ['stored ones, where it stays', ''],
])('a price that the user may not see, in %s; a property without a name takes no other along', async (_, priceAmount) => {
  const { backOffice } = await launch({ as: 'administrator' })
  const replies: [path: string, data: unknown][] = [
    ['/erp/xy/product/getProductDetail', { machineId: 1, erpProductName: 'iPhone 13', erpMemory: 256, title: '自用', describes: '很新', repair: '', images: ['a.png'], priceAmount: '***', totalCost: '***' }],
    ['/erp/xy/getPropertyList', [{ key: 'memory', label: '存储容量', valueVOList: [{ valueId: 1 }, { valueId: 2, valueName: 256 }] }, { key: 'repair', label: '维修', valueVOList: [{ valueId: 3, valueName: '屏幕维修' }] }]],
  ]
  replies.forEach(([path, data]) => backOffice.answer('GET', path, { code: 200, data }))
  // The price doubles as the switch: with '2600' the form opens for a new machine, with an empty
  // one for a stored draft.
  await open(editor, priceAmount ? { libraryId: 1 } : { id: backOffice.store.xianyuGoods.get({ productStatus: 1 }).id })
  // The number 256 of the machine has to meet the number 256 of the catalogue as text, past a
  // first value that has no name.
  await expect.element(screen.getByRole('button', { name: '256' })).toHaveAttribute('aria-pressed', 'true')
  if (priceAmount)
    await price().fill(priceAmount)
  else
    await expect.element(price()).toBeDisabled()
  await tap('保存至草稿箱')
  await told('保存草稿箱成功')
  // For stored goods an empty price is sent, so the asterisks don't end up as a price.
  expect(backOffice.requests.findLast(({ path }) => path.endsWith('createDraftBox'))!.body).toMatchObject({ machineId: 1, memory: '256', priceAmount })
})

test('what a colleague has set meanwhile stays, but for the price that the user has typed', async () => {
  const { backOffice } = await launch({ as: 'administrator' })
  const draft = backOffice.store.xianyuGoods.get({ productStatus: 1 })
  await open(editor, { id: draft.id })
  await screen.getByPlaceholder('0.00').nth(1).fill('5999')
  // Changed while the form is open with older values. The typed 5999 wins over 4000; title and
  // price stay as the colleague set them.
  Object.assign(draft, { title: '换过屏幕', priceAmount: '2300', originalAmount: '4000', freightAmount: '', isMail: 1 })
  await tap('保存至草稿箱')
  await told('保存草稿箱成功')
  expect(draft).toMatchObject({ title: '换过屏幕', priceAmount: '2300', originalAmount: '5999', isMail: '1' })
})
