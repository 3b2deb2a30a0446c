import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { topScreen, userBack } from '@/framework/stack'
import { colleague, launch, screen, shown, told } from './launch'

const tap = (text: string | RegExp) => screen.getByText(text, { exact: true }).last().click()
const choose = (name: string) => screen.getByRole('radio', { name, exact: true }).click()
const card = (text: string | RegExp) => screen.getByRole('article').filter({ hasText: text })
const isOn = (route: string) => expect.poll(() => topScreen()!.route).toBe(route)
const figure = (name: string) => screen.getByText(name, { exact: true }).element().parentElement!.querySelector('dd, b')!.textContent.trim()
const figures = (...names: string[]) => expect.poll(() => names.map(figure))
const day = (ago: number) => {
  const date = new Date()
  date.setDate(date.getDate() - ago)
  return date.toLocaleDateString('sv')
}

async function goBackTo(route: string) {
  while (topScreen()!.route !== route) {
    const { id } = topScreen()!
    userBack('arrow')
    await expect.poll(() => topScreen()!.id).not.toBe(id)
  }
}

test('a sale raises the figures of its day; taken back, it counts as returned only', async () => {
  const { backOffice } = await launch({ as: 'administrator', open: '/pages/statistic/index/index' })
  await tap('华强北总店')
  await tap('龙华分店')
  // Today only the other branch has sold.
  await figures('今日销售（台）').toEqual(['0'])
  await screen.getByText('销售统计').click()
  await isOn('/pages-store/member/analyze/sale-statistics')
  const names = ['销售总数', '毛利', '退货数']
  await figures(...names).not.toContain('--')
  const [sold, profit, returned] = names.map(name => Number(figure(name)))

  const { machineId, purchaseAmount, otherCostsAmount } = backOffice.store.machines.get({ machineStatus: 2, productName: 'iPhone 13' })
  const cost = Number(purchaseAmount) + Number(otherCostsAmount)
  await colleague(backOffice, 'administrator')('/erp/sell/outboundMachineBatch', { machineIds: [machineId], sellAmount: cost + 500, paymentStatus: '2', sellChannelId: 8 })
  await choose('本月')
  await choose('今日')
  await figures(...names).toEqual([sold + 1, profit + 500, returned].map(String))

  await card(day(0)).click()
  await expect.element(screen.getByText(`${day(0)} 销售明细`)).toBeVisible()
  await card(`毛利:￥500`).getByRole('heading').click()
  await tap('退货入库')
  await screen.getByLabelText('退给顾客金额').fill(String(cost + 500))
  await tap('确认')
  await tap('确认入库')
  await told('保存成功')
  await goBackTo('/pages-store/member/analyze/sale-details')
  await expect.element(card('已退货').first()).toMatchTextContent(`退款金额:￥${cost + 500}`)
  await goBackTo('/pages-store/member/analyze/sale-statistics')
  await figures(...names).toEqual([sold, profit, returned + 1].map(String))

  await choose('按客户汇总')
  for (const [text, column] of [['销售金额优先', 'sell_total_cost'], ['毛利优先', 'gross_profit'], ['毛利率优先', 'gross_profit_rate'], ['退货数优先', 'return_num'], ['销售数量优先', 'sell_num']]) {
    await screen.getByRole('button', { name: /优先$/ }).click()
    await tap(text)
    await expect.poll(() => backOffice.requests.findLast(({ path }) => path === '/erp/statistics/sellAnalysisDetail')!.body.orderByColumn).toBe(column)
  }
})

test('days without a purchase stand in the chart; each view ranks its rows, and leads to the machines', async () => {
  const { backOffice } = await launch({ as: 'administrator', open: '/pages-store/member/analyze/wareEntry-statistics' })
  const chart = screen.getByRole('figure')
  await expect.element(chart).toMatchTextContent(day(0))
  await page.elementLocator(chart.element().querySelector('svg')!).click()
  const today = backOffice.store.machines.filter({ tenantId: 1 }).filter(({ machineStatus, purchaseTime }) => machineStatus !== 1 && purchaseTime.startsWith(day(0)))
  await expect.element(screen.getByRole('status')).toMatchTextContent(`${day(0)}入库数：${today.length}`)

  await choose('上月')
  const last = new Date(new Date().getFullYear(), new Date().getMonth(), 0)
  await expect.poll(() => chart.element().querySelector('polyline')!.getAttribute('points')!.split(' ').length).toBe(last.getDate())
  const asked = backOffice.requests.length
  await tap('日期排序')
  await tap('入库数优先')
  const counts = () => screen.getByRole('article').elements().map(({ textContent }) => Number(/入库数：(\d+)/.exec(textContent)![1]))
  await expect.poll(counts).toEqual(counts().toSorted((one, other) => other - one))
  expect(backOffice.requests).toHaveLength(asked)

  await choose('按入库人汇总')
  await tap('入库数优先')
  await tap('均台成本优先')
  await expect.poll(() => backOffice.requests.at(-1)!.body).toMatchObject({ type: 2, orderByColumn: 'avg_cost', isAsc: 'desc' })
  await expect.element(screen.getByLabelText('第1名')).toBeVisible()
  const best = screen.getByRole('article').first()
  const count = /入库数：(\d+)/.exec(best.element().textContent)![1]
  await best.click()
  await isOn('/pages-store/member/analyze/purchase-details')
  await figures('入库总数').toEqual([count])
})

test('models without an id stand side by side and lead to their machines; where nothing was bought, the sums are 0', async () => {
  const { backOffice } = await launch({ as: 'administrator', open: '/pages-store/member/analyze/wareEntry-statistics' })
  backOffice.answer('POST', '/erp/statistics/procurementAnalysisSum', { code: 200, data: null })
  backOffice.answer('POST', '/erp/statistics/procurementAnalysisDetail', { code: 200, total: 2, rows: ['手写机型X', '手写机型Y'].map(name => ({ name, invNum: 1, totalCost: null, avgCost: null })) })
  await choose('按型号汇总')
  await figures('入库总数', '入库总成本').toEqual(['0', '¥ 0'])
  await expect.element(card('手写机型X')).toMatchTextContent('总成本：¥ 0.00')
  backOffice.answer('POST', '/erp/statistics/selectStatisticsReportForm', { code: 200, total: 0, rows: [], data: null })
  await card('手写机型Y').click()
  await shown('手写机型Y 进货明细')
  await expect.poll(() => backOffice.requests.at(-1)).toMatchObject({ path: '/erp/statistics/selectStatisticsReportForm', body: { type: 1, name: '手写机型Y' } })
  await figures('入库总数').toEqual(['0'])
})

test('repairs have one count here and in their list; who may not see costs sees no profit', async () => {
  const { backOffice, handTo } = await launch({ as: 'administrator', open: '/pages-store/member/analyze/repair-statistics' })
  await choose('本月')
  await figures('维修单量').not.toEqual(['--'])
  const [orders, profit] = ['维修单量', '维修毛利（元）'].map(figure)
  await tap('维修单量')
  await isOn('/pages-store/repair/mall/index')
  await figures('维修单量', '维修毛利').toEqual([orders, String(Number(profit.replaceAll(',', '')))])
  await expect.element(screen.getByRole('tab', { selected: true })).toMatchTextContent(/本\s*月/)
  await goBackTo('/pages-store/member/analyze/repair-statistics')

  // Who has the most faults has the fewest orders.
  const usually = backOffice.answer('POST', '/erp/repair/repairStatisticsData', async (usual) => {
    const reply = await usual() as Awaited<ReturnType<typeof usual>> & { rows: object[] }
    return { ...reply, rows: reply.rows.map((row, at) => ({ ...row, repairOrderNum: at + 1 })) }
  })
  await choose('按维修员汇总')
  await expect.element(card(/维修单量：\d+单/).first()).toBeVisible()
  const asked = backOffice.requests.length
  for (const count of ['故障数量', '维修单量']) {
    await screen.getByRole('button', { name: /优先$/ }).click()
    await tap(`${count}优先`)
    const counts = () => screen.getByRole('article').elements().map(({ textContent }) => Number(textContent.split(`${count}：`)[1]!.match(/^\d+/)![0]))
    await expect.poll(counts).toEqual(counts().toSorted((one, other) => other - one))
  }
  expect(backOffice.requests).toHaveLength(asked)
  usually()

  await handTo('clerk', '/pages-store/member/analyze/repair-statistics')
  await choose('本月')
  await figures('维修单量', '成本合计（元）', '维修毛利（元）', '维修毛利率').toEqual([orders, '***', '***', '***'])
})

test('what members pay and use is told by kind and day, down to the single record', async () => {
  const { backOffice } = await launch({ as: 'administrator', open: '/pages-store/member/analyze/vip-statistics', before: ({ store }) => {
    const [entry] = store.memberRecords.rows
    const record = { ...entry, type: 1 as const, kind: 'topUp' as const, cards: [], operateBy: '1', remark: '' }
    store.memberRecords.remove(() => true)
    // As they come, newest first: today, yesterday, today.
    for (const [channelName, ago, amount] of [['甲', 0, 100], ['乙', 1, 0.1], ['丙', 0, 30]] as const)
      store.memberRecords.insert({ ...record, id: undefined, channelName, amount, giftAmount: 20.2, createTime: `${day(ago)} 10:00:00` })
  } })
  await choose('会员储值')
  await figures('充值总计（元）', '赠送总计（元）').toEqual(['130.00', '40.40'])
  await screen.getByText('更多时间').click()
  await screen.getByLabelText('上一月').click()
  await screen.getByLabelText(/-01$/).click()
  await screen.getByLabelText('下一月').click()
  await screen.getByLabelText(day(0)).click()
  await tap('确认')
  await figures('充值总计（元）').toEqual(['130.10'])
  await expect.poll(() => screen.getByRole('heading', { level: 3 }).elements().map(({ textContent }) => textContent.trim())).toEqual([day(0), day(1)])
  expect(screen.getByRole('button', { name: /10:00:00/ }).elements().map(({ textContent }) => textContent.trim()[0])).toEqual(['丙', '甲', '乙'])

  await tap('￥0.1充￥20.3')
  await shown('¥ 20.20')
  await shown('陈志强')
  userBack('arrow')
  const answered = Promise.withResolvers<void>()
  backOffice.answer('GET', '/erp/channel/getVipCardWriteOffList', async (usual) => {
    await answered.promise
    return usual()
  })
  await choose('次卡核销')
  // No top-up stands among the uses, not even for a moment.
  await expect.element(screen.getByRole('button', { name: /10:00:00/ })).not.toBeInTheDocument()
  answered.resolve()
  await figures('核销次数（次）', '核销人数（人）').toEqual(['0', '0'])

  // One day in the calendar is that day.
  await screen.getByText(/至\d/).click()
  await screen.getByLabelText('上一月').click()
  const first = screen.getByLabelText(/-01$/)
  const { ariaLabel } = first.element()
  await first.click()
  await tap('确认')
  await expect.poll(() => backOffice.requests.findLast(({ path }) => path.includes('getVipCardWriteOffList'))!.query).toMatchObject({ startTime: ariaLabel, endTime: ariaLabel })
})

test('a clerk finds purchases and sales closed', async () => {
  await launch({ as: 'clerk', open: '/pages/statistic/index/index' })
  for (const name of ['今日入库', '销售统计']) {
    await screen.getByText(name, { exact: true }).click()
    await told('只有管理员角色可查看')
  }
})
