/*
 * Tests the settlement screens of stores and companies: amounts due, payouts with their machines
 * and proofs, and the export by month. The tests tap through the tabs and compare both what is
 * shown and what was asked of the back office. `asked` reads the recorded requests, so the counts
 * include everything since the launch.
 */
import type { BackOffice } from '#back-office/index'
import { expect, test } from 'vitest'
import { topScreen, userBack } from '@/framework/stack'
import { standIn } from '@/platform/stand-in'
import { launch, screen, shown, told } from './launch'

const storeScreen = '/pages-store/tongshou/settlement-manage/index/index'
const companyScreen = '/pages-company/tongshou/settlement-manage/index/index'
const cards = () => screen.getByRole('article')
const tap = (name: string | RegExp) => screen.getByRole('button', { name }).first().click()
const choose = (name: RegExp) => screen.getByRole('radio', { name }).click()
/**
 * Gives the bodies of the requests whose path ends with this name, oldest first. The slash before
 * it keeps a longer name with the same ending from matching.
 */
const asked = ({ requests }: BackOffice, path: string) => requests.filter(request => request.path.endsWith(`/${path}`)).map(({ body }) => body as any)

test('what is due is listed by how its order ended, each with its own sum', async () => {
  const { backOffice } = await launch({ as: 'administrator', open: storeScreen })
  await expect.poll(() => asked(backOffice, 'getAppCenterMerchantDetailedList')).toMatchObject([{ orderStatus: '2', imei: '' }])
  expect(asked(backOffice, 'getCenterMerchantsSettlementInfoNum')).toMatchObject([{ orderStatus: '2', settlementType: 1 }])

  // Cancelled, it brings nothing.
  await tap('取消退款')
  await expect.element(cards().first()).toMatchTextContent(/待结算:￥0 ?总成本:￥-- ?预估毛利:￥--/)
  await tap('未出账')
  await shown('暂未出账，请耐心等待')
  await expect.element(screen.getByText(/^应结/)).not.toBeInTheDocument()
  // Two so far: the one at opening and one more for both taps since. What isn't billed yet shows a
  // hint in place of a sum.
  expect(asked(backOffice, 'getCenterMerchantsSettlementInfoNum')).toHaveLength(2)
  await tap('全部')
  await expect.poll(() => asked(backOffice, 'getAllPendingSettlementsList')).toMatchObject([{ orderStatus: null }])
  // The filter for everything drops the order status and uses settlement type 0, where the first
  // request had type 1.
  await expect.poll(() => asked(backOffice, 'getCenterMerchantsSettlementInfoNum').at(-1)).toMatchObject({ orderStatus: null, settlementType: 0 })

  const field = screen.getByPlaceholder('请输入IMEI(后4位)')
  // Three digits are one too few. The form is refused before anything is sent, so the list below
  // has still been asked for once.
  await field.fill('123')
  ;(field.element() as HTMLInputElement).form!.requestSubmit()
  await told('请输入最少4位IMEI')
  expect(asked(backOffice, 'getAllPendingSettlementsList')).toHaveLength(1)
})

test('a payout unfolds into its machines, and shows its proof', async () => {
  const { backOffice } = await launch({
    as: 'company',
    open: companyScreen,
    // Runs before the screen opens. Payout 31 gets a PDF, so that an image and a document can be
    // compared.
    before: ({ company }) => company.payouts.update(31, { settlementVoucherImage: 'https://zelvo.example/proof.pdf' }),
  })
  await choose(/已到账/)
  await expect.element(screen.getByRole('radio', { checked: true })).toHaveTextContent('已到账(3)')
  await expect.poll(() => screen.getByText('打款凭证').elements()).toHaveLength(2)
  await tap('打款凭证')
  await expect.element(screen.getByRole('img').last()).toBeVisible()
  await userBack('system')
  // The last proof is the PDF: it leaves the app as a link, while the first one opened as a
  // picture inside.
  await screen.getByText('打款凭证').last().click()
  await expect.poll(() => standIn.departures).toMatchObject([{ kind: 'link', text: 'https://zelvo.example/proof.pdf' }])

  const header = screen.getByRole('button', { name: '打款单号JS2300047261' })
  await header.click()
  await shown(/已结算:/)
  await header.click()
  await expect.element(screen.getByText(/已结算:/).first()).not.toBeInTheDocument()
  // Opened, closed and opened again: the machines are asked for at each opening, which makes two
  // requests.
  await header.click()
  await shown(/已结算:/)
  expect(asked(backOffice, 'getAppCenterMerchantDetailListByBatchId')).toHaveLength(2)
  await cards().first().getByText(/付款$/).click()
  await expect.poll(() => topScreen()!.route).toBe('/pages-company/tongshou/quality/index')
})

test('the tab tells payouts from orders, and what comes to nothing is 0', async () => {
  await launch({
    as: 'administrator',
    open: storeScreen,
    before({ answer }) {
      // A payout without an order number and without an amount. The time of payment still has to
      // appear, and the empty amount and the missing sums must read as 0.00.
      answer('POST', '/erp/centerSettlement/getAppCenterMerchantSettledList', { code: 200, total: 1, rows: [{ id: 31, orderNo: null, operateTime: '2026-03-02 10:00:00', settlementPayment: null }] })
      answer('POST', '/erp/centerSettlement/getCenterMerchantsSettlementInfoNum', { code: 200, data: null })
    },
  })
  await choose(/已到账/)
  await shown('打款时间:2026-03-02 10:00:00')
  await shown(/^共 ?0 ?台，总计：￥0.00$/)
  await shown(/^已到账：￥0.00$/)
})

test('the payouts of some months become a table', async () => {
  const { backOffice } = await launch({ as: 'administrator', open: storeScreen })
  await choose(/已到账/)
  // Last year, so that the chosen months lie in the past on whatever day the test runs.
  const year = new Date().getFullYear() - 1
  await tap('付款月份全部')
  for (const part of [`${year}年`, '02月'])
    (await screen.getByText(part, { exact: true }).findElement()).closest('li')!.click()
  await tap('确认')
  // The last day of February depends on the year, hence 28 or 29.
  await expect.poll(() => asked(backOffice, 'getAppCenterMerchantSettledList').at(-1).payTimeEnd).toMatch(/-02-2[89]$/)

  // The months are chosen across a turn of the year. In 2026, one step back leads to 2025 for
  // December and one step forward to 2026 for February.
  await tap('导出明细')
  await tap('上一年')
  await tap(`${year}-12`)
  await tap('下一年')
  await tap(`${year + 1}-02`)
  await tap('确认')
  await shown(`${year}年12月-${year + 1}年02月结算数据.xlsx`)
  // Whole months are sent: from the first day of the first one to the last day of the last one.
  expect(asked(backOffice, 'getExportUrl')).toEqual([{ payTimeStart: `${year}-12-01`, payTimeEnd: expect.stringMatching(`${year + 1}-02-2[89]`) }])
})
