/*
 * Drives the screens around selling on outside platforms in a real browser, against a back office
 * whose requests and stored rows can be read. Each test launches the app anew as some account,
 * acts as a finger or keyboard would, and then compares what the screen says with what was sent or
 * stored. The first test is about layout alone, the next two about asking for a shop to be
 * registered, the rest about automatic price falls and the ranking of models.
 */
import type { Locator } from 'vitest/browser'
import { expect, onTestFinished, test } from 'vitest'
import { page, userEvent } from 'vitest/browser'
import { switchTab } from '@/framework'
import { open, topScreen, userBack } from '@/framework/stack'
import { launch, screen, shown, told } from './launch'

/** A finger on its middle meets the button itself. */
const isFree = (button: Locator) => expect.poll(() => {
  const element = button.element()
  // Both calls reckon in viewport coordinates, so the middle needs no conversion. Whatever lies on
  // top there is returned: the button or a child of it passes, a bar laid over it doesn't, and a
  // middle outside the viewport gives null, which contains() answers with false.
  const { left, top, width, height } = element.getBoundingClientRect()
  return element.contains(document.elementFromPoint(left + width / 2, top + height / 2))
}).toBe(true)

test.each([[320, 568], [375, 667], [430, 932]])('at %i × %i the deposit\'s bar leaves free what must be tapped', async (width, height) => {
  await page.viewport(width, height)
  // Registered before anything can fail, so that the tests after this one find the usual size even
  // if this one breaks off.
  onTestFinished(() => page.viewport(390, 844))

  await launch({ as: 'newStore', open: '/pages/start/index/index' })
  await isFree(screen.getByText('去缴纳'))
  await screen.getByText('记 账').click()
  for (const key of ['1', '.', '0', '删除', '确认'])
    await isFree(screen.getByRole('button', { name: key, exact: true }))

  await switchTab('/pages/library/index/index')
  await isFree(screen.getByText('去缴纳'))
  await isFree(screen.getByText('批量操作'))
  await screen.getByText('iPhone 11').findElement()
  // The browser cuts 10,000 down to the greatest possible offset, so this means the very end,
  // where the last entry comes closest to a bar at the bottom.
  topScreen()!.scroller!.scrollTop = 10_000
  await isFree(screen.getByText('出库', { exact: true }).last())

  await launch({ as: 'smallCompany' })
  await isFree(screen.getByText('去签署'))
  topScreen()!.scroller!.scrollTop = 10_000
  await isFree(screen.getByText('已销售物品'))
})

const button = (name: string) => screen.getByRole('button', { name, exact: true })

test('a company with a Paipai shop of its own asks to be called', async () => {
  const { backOffice } = await launch({ as: 'smallCompany', open: '/pages-company/tongshou/home/index', query: { type: 2 } })
  await button('拍拍寄卖').click()
  // Gives back a function rather than filling at once, so that the table below can be written down
  // first and the loop decides when each field is touched.
  const fill = (placeholder: string, text: string) => () => screen.getByPlaceholder(placeholder).fill(text)
  // Each step mends one thing and leaves the rest filled in, so the message must move on to the
  // next check. Blanks alone count as no name; with a name the missing number is told; ten digits
  // are refused, and eleven let the check for the shop's ID come up. The order of the steps is
  // therefore the order of the form's checks.
  const steps: [mend: () => unknown, message: string][] = [
    [fill('请输入姓名', '   '), '姓名不得为空'],
    [fill('请输入姓名', '何 永兴'), '手机号不得为空'],
    [fill('请输入手机号', '1390013900'), '请输入正确的手机号'],
    [async () => {
      await fill('请输入手机号', '13900139005')()
      await screen.getByText('我有店铺').click()
    }, '请输入京东商家ID'],
    [fill('请输入京东商家ID', '10086'), '请输入京东登录账号'],
  ]
  for (const [mend, message] of steps) {
    await mend()
    await button('提交').click()
    await told(message)
  }
  await fill('请输入京东登录账号', 'yongxing')()
  await screen.getByText('联系时间').click()
  await screen.getByText('具体时间段').click()
  await screen.getByText('01:00~02:00').click()
  await button('确认').click()
  await button('提交').click()
  await shown('已提交，请等待1个工作日内运营人员联系您!')
  await button('我知道了').click()
  await shown('待审核')

  const { body } = backOffice.requests.find(({ path }) => path.endsWith('/submitData'))!
  // The name typed as "何 永兴" arrives without its inner blank, and the hour picked arrives behind a
  // full date. The platform goes out as the text '3', but is stored as the number 3, which the
  // next line looks up.
  expect(body).toEqual({ platType: '3', haveShopStatus: 1, submitUser: '何永兴', phoneNumber: '13900139005', contactTime: expect.stringMatching(/^\d{4}-\d\d-\d\d 01:00~02:00$/), jdBusinessId: '10086', jdLoginAccount: 'yongxing' })
  expect(backOffice.company.platformRegistrations.of(3).rows).toMatchObject([{ platType: 3, dataStatus: 0 }])
})

test('a store asks without a word on shops, to be called at any time', async () => {
  const { backOffice } = await launch({ as: 'newStore', open: '/pages-store/tongshou/information/index', query: { type: 6 } })
  await screen.getByPlaceholder('请输入手机号').click()
  await userEvent.keyboard('13800138002{Enter}')
  await screen.getByPlaceholder('请输入姓名').click()
  await userEvent.keyboard('He Jiayi{Enter}')
  // Enter in either field mustn't send the form, not even when both are filled. This has to be
  // checked before the button is pressed.
  expect(backOffice.requests.some(({ path }) => path.endsWith('/submitData'))).toBe(false)
  await button('提交').click()
  await shown('已提交，请等待1个工作日内运营人员联系您!')
  // toEqual would fail on any further value, so this also proves that nothing about shops is sent
  // along. The blank in the name is dropped here too.
  expect(backOffice.requests.at(-1)!.body).toEqual({ platType: '6', submitUser: 'HeJiayi', phoneNumber: '13800138002', contactTime: expect.stringMatching(/ 随时联系$/) })
})

test('prices fall by themselves within bounds, and nobody leaves with settings that aren\'t saved', async () => {
  const route = '/pages-company/tongshou/changePrice-quick/index'
  const { backOffice } = await launch({ as: 'company', open: route })
  /** Hand by hand, and "完成" at the end, which saves nothing. */
  async function enter(label: string, text: string) {
    const field = screen.getByLabelText(label, { exact: true })
    await field.clear()
    await field.click()
    await userEvent.keyboard(`${text}{Enter}`)
  }
  await screen.getByRole('switch').click()
  // Switched on with nothing filled in, there is nothing valid to confirm yet.
  await expect.element(button('确认')).toBeDisabled()
  await enter('最低毛利', '0500.5')
  // From "0500.5" the leading zero and the fraction are dropped, so whole 500 remains.
  await expect.element(screen.getByLabelText('最低毛利')).toHaveValue('500')
  // Each pair lies just beyond a bound: 4 days is one over 3, a fall of 51 one over 50, and 9 one
  // under 10. In the first pair both are wrong, and the days are complained about first.
  for (const [days, fall, message] of [['4', '51', '天数范围仅限1-3天'], ['3', '51', '降价范围仅限10-50元'], ['3', '9', '降价范围仅限10-50元']]) {
    await enter('天数', days)
    await enter('降价', fall)
    await button('确认').click()
    await told(message)
  }
  await enter('降价', '50')
  // Neither the refused attempts nor Enter in the fields may have stored anything; the row below
  // must come from the question on leaving.
  expect(backOffice.company.priceDrops.rows).toEqual([])

  userBack('arrow')
  await shown('当前内容未保存,是否保存？')
  // The page has a button of the same name, and the dialog's comes after it in the document.
  await button('确认').last().click()
  await told('保存成功,即将返回')
  expect(backOffice.company.priceDrops.rows).toMatchObject([{ tenantId: 1, status: 2, minGross: 500, days: 3, fallAmount: 50 }])
  // The message announces the return before it happens, so the route gets up to four seconds to
  // change.
  await expect.poll(() => topScreen()!.route, { timeout: 4000 }).not.toBe(route)

  // Turned on and off again, nothing is lost.
  await open(route)
  await screen.getByRole('switch').click()
  await screen.getByRole('switch').click()
  userBack('arrow')
  await expect.poll(() => topScreen()!.route).not.toBe(route)
})

test('settings that did not load are neither saved nor asked about', async () => {
  const route = '/pages-store/tongshou/changePrice-quick/index'
  // The refusal must stand before the screen opens, since the settings are asked for on opening.
  await launch({ as: 'administrator', open: route, before: ({ answer }) => answer('GET', '/erp/syncUpdatePrice/getUpdatePriceConfig', { code: 500, msg: '稍后再试' }) })
  await told('稍后再试')
  await expect.element(button('确认')).not.toBeInTheDocument()
  userBack('arrow')
  await expect.poll(() => topScreen()!.route).not.toBe(route)
})

test('models that sell well are ranked over all pages, on each platform anew', async () => {
  const { backOffice } = await launch({ as: 'administrator', open: '/pages-store/tongshou/hot-model/index' })
  await shown(/^数据更新时间：\d{4}年/)
  topScreen()!.scroller!.scrollTop = 10_000
  // With ten to a page, rank 11 can stand there only if the second page was fetched and the
  // counting went on from the first.
  await shown(/^11$/)
  await screen.getByRole('checkbox', { name: '只看缺货' }).click()
  await screen.getByText('闲鱼鱼市').click()
  await screen.getByPlaceholder('请输入机型名称搜索').fill(' iphone ')
  await userEvent.keyboard('{Enter}')
  const asked = () => backOffice.requests.filter(({ path }) => path.endsWith('/getNewHotSalesProduct')).map(({ query }) => query)
  // The second page had been loaded, yet a new choice starts again at page 1. The blanks around
  // the name are cut off, and the checkbox stays in force on the other platform.
  await expect.poll(() => asked().at(-1)).toEqual({ scarceGoodsFlag: '1', channelType: '4', productName: 'iphone', pageNum: '1', pageSize: '10' })
  expect(asked()[0]).toEqual({ channelType: '3', productName: '', pageNum: '1', pageSize: '10' })
})
