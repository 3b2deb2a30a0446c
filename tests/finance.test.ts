/*
 * Checks the money screens against sums worked out from the store: debts to suppliers and from
 * customers, the figures of the day, and what a clerk may see of them. Expected values are
 * computed from the stored rows instead of being written down, so they follow the sample data.
 * Replies are replaced through backOffice.answer to delay a list, lose a settlement's reply or
 * send empty data. Settling changes the stored rows, so what is expected has to be noted before
 * the tap that settles.
 */
import { expect, test } from 'vitest'
import { userEvent } from 'vitest/browser'
import { back, open, topScreen } from '@/framework/stack'
import { comeBack, launch, screen } from './launch'

/**
 * Finds a label by its exact text and reads the bold number beside it. It doesn't wait and throws
 * when the label is missing, so figures that are still loading need expect.poll around it.
 */
const figure = (name: string) => screen.getByText(name, { exact: true }).element().parentElement!.querySelector('b')!.textContent.trim()

test('what a supplier is owed is settled, but for the one machine that is left out', async () => {
  const { backOffice } = await launch({ as: 'administrator', open: '/pages/statistic/index/index' })
  await expect.poll(() => figure('欠款供应商')).toBe('6')
  await screen.getByText('欠款供应商').click()
  await screen.getByRole('article').filter({ hasText: '远望数码城A203' }).click()

  // What came back counts with its new record.
  const owedNow = () => backOffice.store.machines.filter({ tenantId: 1, channelId: 5, paymentStatus: 1 }).filter(({ machineId }) => !backOffice.store.sales.some({ machineId, sellType: 2 }))
  // Noted before anything is settled; owedNow() asks the store again later, so the two can be
  // compared.
  const owed = owedNow()
  await expect.element(screen.getByText(/^共：/)).toHaveTextContent(`共：${owed.length} 台`)
  // One that has been sold already but is still owed for: selling a machine doesn't settle its
  // purchase.
  const kept = owed.find(({ machineStatus }) => machineStatus === 3)!
  // Whoever searches sees one machine, and settles no others, not even before it's there.
  await screen.getByText('批量结清').click()
  // Holds back the search result until the test lets it go, so that the batch button is tapped
  // while the list for the new search is still on its way. One machine ticked, and not the whole
  // former list, is the only right outcome.
  const found = Promise.withResolvers<void>()
  const answer = backOffice.answer('POST', '/erp/finance/getArrearsMachineList', async (usual) => {
    await found.promise
    return usual()
  })
  await screen.getByPlaceholder('请输入IMEI(后4位)').fill(kept.imeiNoFirst.slice(-4))
  await userEvent.keyboard('{Enter}')
  await screen.getByText('批量结清').click()
  found.resolve()
  await expect.element(screen.getByText(/已选：1台/)).toBeVisible()
  answer()
  await screen.getByText('取消', { exact: true }).click()
  await screen.getByPlaceholder('请输入IMEI(后4位)').fill('')
  // Waits for the full count to return, since the scrolling below would otherwise start from the
  // list of one.
  await expect.element(screen.getByText(/^共：/)).toHaveTextContent(`共：${owed.length} 台`)

  // All pages, or only some would be ticked.
  while (screen.getByRole('article').elements().length < owed.length)
    await userEvent.wheel(screen.getByRole('article').last(), { direction: 'down' })
  await screen.getByText('批量结清').click()
  // The batch starts with the loaded machines ticked, so this click takes the tick away from the
  // one to be kept.
  await screen.getByRole('article').filter({ hasText: kept.imeiNoFirst }).getByRole('checkbox').click()

  // Debts of 100, 200 and 300 with the 200 kept would have to read ¥400. Number() is needed
  // because amounts may be stored as text, and + would join them.
  const sum = owed.reduce((total, { purchaseAmount }) => total + Number(purchaseAmount), 0)
  await expect.element(screen.getByText(`¥${sum - Number(kept.purchaseAmount)}`)).toBeVisible()
  await screen.getByText('确认结清').click()
  await screen.getByText('确认', { exact: true }).click()
  await expect.element(screen.getByText(`成功结清${owed.length - 1}台机器`)).toBeVisible()
  await expect.poll(() => screen.getByRole('article').elements().length).toBe(1)
  // Compares whole records: the one left out is still owed and unchanged, and nothing else is
  // open.
  expect(owedNow()).toEqual([kept])
  await screen.getByText('详情').click()
  await expect.poll(() => topScreen()!.route).toBe('/pages-store/statistic/detail/index')

  // The answer gets lost: the list tells, and nothing stays ticked that is settled.
  back()
  // The settlement is carried out and only its reply fails. The empty list expected below can
  // therefore only come from asking again, not from the reply.
  backOffice.answer('POST', '/erp/finance/batchSettlement', async (usual) => {
    await usual()
    throw new Error('Connection lost')
  })
  await screen.getByText('批量结清').click()
  await screen.getByText('确认结清').click()
  await screen.getByText('确认', { exact: true }).click()
  await expect.element(screen.getByText('暂无机器')).toBeVisible()
  await expect.element(screen.getByText('确认结清')).not.toBeInTheDocument()
})

test('the day at a glance, and with its amounts covered', async () => {
  const { backOffice } = await launch({ as: 'administrator', open: '/pages/statistic/index/index' })
  // The latest day on which the store has a sale, not the clock's date. The sort goes by text, so
  // it relies on times that are written with the year first.
  const today = backOffice.store.sales.rows.map(({ sellTime }) => sellTime.slice(0, 10)).toSorted().at(-1)!
  // The shop is looked up through the machine that was sold, and only sales of type 1 count.
  const sold = backOffice.store.sales.filter({ sellType: 1 }).filter(({ sellTime, machineId }) => sellTime.startsWith(today) && backOffice.store.machines.get(machineId).shopId === 1)
  await expect.poll(() => figure('今日销售（台）')).toBe(String(sold.length))
  const amount = sold.reduce((total, { sellAmount }) => total + Number(sellAmount), 0)
  // Grouped and with two decimals, as in 12,800.00 for 12800.
  expect(figure('销售金额（元）')).toBe(amount.toLocaleString('en-US', { minimumFractionDigits: 2 }))
  await screen.getByText('数据隐藏').click()
  // Covering hides the four amounts, while the number of machines sold stays readable.
  expect(['今日销售（台）', '销售金额（元）', '毛利率', '在库成本（元）', '入库总成本'].map(figure)).toEqual([String(sold.length), ...Array.from({ length: 4 }).fill('*****')])
})

test('a branch\'s figures lead to what they count', async () => {
  const { backOffice } = await launch({ as: 'administrator', open: '/pages/statistic/index/index' })
  const branch = backOffice.store.shops.filter({ tenantId: 1 }).find(({ shopName }) => shopName.includes('龙华'))!
  // The dashes stand until the figures have loaded; the shop is changed only after that.
  await expect.poll(() => figure('今日销售（台）')).not.toBe('--')
  await screen.getByText(backOffice.store.shops.get(1).shopName, { exact: true }).click()
  await screen.getByRole('radio', { name: branch.shopName }).click()
  // Gives back a polling assertion on the newest request to a path, so that each caller can add
  // what it expects and wait for it.
  const asked = (path: string) => expect.poll(() => backOffice.requests.findLast(request => request.path === path))
  await screen.getByText('今日销售（台）', { exact: true }).click()
  // Here the shop travels in the query and is text; the stock request below carries it in its
  // body, where it stays a number.
  await asked('/erp/statistics/getOutboundMachineDetail').toMatchObject({ query: { shopId: String(branch.id) } })
  back()
  await screen.getByText('在库数（台）', { exact: true }).click()
  await asked('/erp/stock/selectMachineDetail').toMatchObject({ body: { shopId: branch.id } })
})

test('a clerk sees neither costs nor debts, until they are allowed to', async () => {
  const { backOffice } = await launch({ as: 'clerk', open: '/pages/statistic/index/index' })
  await expect.poll(() => figure('入库总成本')).toBe('***')
  await expect.element(screen.getByText('财务统计')).not.toBeInTheDocument()
  await screen.getByText('销售统计').click()
  await expect.element(screen.getByText('只有管理员角色可查看')).toBeVisible()
  // The right is granted in the store while the clerk stays signed in; after comeBack() the debts
  // have to appear without a new sign-in.
  backOffice.store.users.update(2, { isCost: 1 })
  comeBack()
  // Gives 0 until the label is drawn, so that figure isn't called on a missing element.
  await expect.poll(() => screen.getByText('欠款供应商').elements().length && figure('欠款供应商')).toMatch(/\d/)
})

test('a sale that names no customer is found among the debts, and settled', async () => {
  const { backOffice } = await launch({
    as: 'administrator',
    open: '/pages-store/finance/receivable/index',
    // Leaves no sale open and none with a customer, so the one reopened below is the only debt on
    // the list.
    before: ({ store }) => store.sales.update(sale => sale.sellType === 1, { sellChannelId: '', sellChannelName: '', collectionStatus: 2 }),
  })
  await expect.element(screen.getByText('老板，目前没有欠款哦~')).toBeVisible()
  // This is the stored row itself: reopening it changes the ledger, and the last line reads the
  // settlement from it.
  const sale = backOffice.store.sales.get({ tenantId: 1, sellType: 1 })
  sale.collectionStatus = 1
  back()
  await open('/pages-store/finance/receivable/index')
  // With a single debt the total can read the same amount, so the last match is taken.
  const debt = screen.getByText(`¥ ${sale.sellAmount}`, { exact: true }).last()

  // This back office takes nobody for everybody.
  const restore = backOffice.answer('POST', '/erp/finance/getArrearsMachineList', async usual => ({ ...await usual(), data: { totalUnclearedAmount: Number(sale.sellAmount) + 1 } }))
  // The total comes back 1 higher than the debt, so 3200 owed would be answered with 3201. The
  // machines found then can't all belong to this debt, and settling them has to be out of reach.
  await debt.click()
  await expect.element(screen.getByText(/合计超过该笔欠款/)).toBeVisible()
  await expect.element(screen.getByText('批量结清', { exact: true })).not.toBeInTheDocument()
  restore()
  back()

  await debt.click()
  await screen.getByText('批量结清').click()
  await screen.getByText('确认结清').click()
  await screen.getByText('确认', { exact: true }).click()
  await expect.element(screen.getByText('成功结清1台机器')).toBeVisible()
  expect(sale.collectionStatus).toBe(2)
})

// Each row names a screen, its query, the request to replace, the data it gets, and the texts that
// must show. Data may be missing altogether or be an object whose fields are null; both have to
// read as zero.
test.each([
  ['/pages-store/finance/receivable/index', {}, 'POST', '/erp/finance/getArrearsTotal', null, ['0', '¥ 0']],
  ['/pages-store/finance/receivable/index', {}, 'POST', '/erp/finance/getArrearsTotal', { num: null, totalAmount: null, detailList: null }, ['0', '¥ 0']],
  ['/pages-store/finance/details/index', { type: 2, channelId: 9 }, 'POST', '/erp/finance/getArrearsMachineList', null, ['财务详情']],
  ['/pages/finance/index/index', {}, 'GET', '/erp/finance/getArrearsStatistics', null, ['0']],
] as const)('where nothing is open, %s reads 0', async (route, query, method, path, data, shown) => {
  await launch({ as: 'administrator', open: route, query, before: backOffice => void backOffice.answer(method, path, { code: 200, rows: [], total: 0, data }) })
  for (const text of shown)
    await expect.element(screen.getByText(text, { exact: true }).first()).toBeVisible()
  // Dashes would mean that the screen still takes the empty answer for one that hasn't come.
  await expect.element(screen.getByText('--', { exact: true })).not.toBeInTheDocument()
})
