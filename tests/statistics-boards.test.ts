import dayjs from 'dayjs'
import { expect, test } from 'vitest'
import { open } from '@/framework/stack'
import { works } from '@/pages-company/statistics/workload'
import { colleague, launch, screen, shown } from './launch'

const boards = '/pages-company/statistics/index'
const saleFigures = '/erp/report/saleBulletinBoard'

const tap = (text: string) => screen.getByText(text, { exact: true }).last().click()
/** The figure above or beside its name. */
const figure = (name: string) => screen.getByText(name, { exact: true }).element().parentElement!.querySelector('b, dd')!.textContent.trim()
const figures = (...names: string[]) => expect.poll(() => names.map(figure))

test('a sale leaves the stock on one board and counts on the other, as on the list of sold machines', async () => {
  const { backOffice } = await launch({ as: 'company', open: boards })
  const names = ['销售数量', '销售毛利', '销售上架中']
  await figures(...names).not.toContain('--')
  const [sold, profit, onSale] = names.map(name => Number(figure(name)))

  const machine = backOffice.company.machines.get({ tenantId: 1, status: 610, purchaseAdjustAmount: 0, maintenanceCost: 0 })
  const { channelId } = backOffice.company.channels.get({ tenantId: 1, businessType: 2 })
  await colleague(backOffice, 'company')('/erp/sell/saleOutbound', {
    orderList: [{ orderId: machine.orderId, sellOrderAmount: Number(machine.purchaseAmount) + 300 }],
    sellChannelId: channelId,
    sellBy: 1,
    nowDate: dayjs().format('YYYY-MM-DD HH:mm:ss'),
    collectionStatus: '0',
  })
  await screen.getByLabelText('刷新').click()
  await figures(...names).toEqual([sold + 1, profit + 300, onSale - 1].map(String))

  await open('/pages-company/sell-goods/index')
  await figures('销售台数', '毛利').toEqual([String(sold + 1), expect.stringMatching(new RegExp(`^${(profit + 300).toLocaleString('en')}\\b`))])
})

test('the days that were chosen hold for a refresh, and what failed can be asked for again', async () => {
  const { backOffice } = await launch({ as: 'company', open: boards })
  const asked = () => backOffice.requests.filter(({ path }) => path === saleFigures).map(({ body }) => body.params)
  await figures('毛利率').not.toEqual(['--'])
  const restore = backOffice.answer('POST', saleFigures, () => Promise.reject(new Error('Connection lost')))
  const firstOfMonth = dayjs().startOf('month').format('YYYY-MM-DD')
  await tap('选择时间')
  await screen.getByLabelText(firstOfMonth).click()
  await tap('确认')
  await shown('加载失败，点击重试')
  restore()

  // Without sales there is no row.
  backOffice.answer('POST', saleFigures, { code: 200, rows: [], total: 0 })
  await screen.getByLabelText('刷新').click()
  await figures('销售数量', '均台毛利', '毛利率').toEqual(['0', '0', '0%'])
  expect(asked().slice(-2)).toEqual(Array.from({ length: 2 }).fill({ beginTime: firstOfMonth, endTime: dayjs().format('YYYY-MM-DD') }))
})

test('whoever may see one board gets that one, and whoever may see one kind of work, that', async () => {
  const { backOffice, handTo } = await launch({ as: 'companyBuyer', open: boards })
  await figures('采购未发货').not.toEqual(['--'])
  await expect.element(screen.getByText('销售看板')).not.toBeInTheDocument()
  await expect.element(screen.getByText('在库')).not.toBeInTheDocument()
  expect(backOffice.requests.filter(({ path }) => /board/i.test(path))).toHaveLength(1)

  await handTo('companySeller', '/pages-company/statistics/repertory')
  await shown('质检中数量')
  await expect.element(screen.getByRole('button', { name: '维修', exact: true })).not.toBeInTheDocument()
})

test('behind each figure of somebody\'s work are as many machines', async () => {
  const { backOffice } = await launch({ as: 'company', open: '/pages-company/statistics/repertory' })
  const ask = colleague(backOffice, 'company')
  for (const { load, beforeStatus, totals, parts } of works) {
    const { data } = await load()
    for (const row of data) {
      const counts = await Promise.all([...totals, ...parts].map(async ([name,, status]) =>
        [name, (await ask(`/erp/store/getInventoryStaticsMachine?beforeStatus=${beforeStatus}&userId=${row.userId}&status=${status}`)).total]))
      expect(counts).toEqual([...totals, ...parts].map(([name, field]) => [name, row[field]]))
    }
    expect(data.some(({ total }) => total)).toBe(true)
  }

  await tap('质检')
  await screen.getByText('质检中数量').first().click()
  await expect.element(screen.getByRole('article').first()).toMatchTextContent(/机器编码：\d.*质检中.*采购渠道：.*分货人：王建国.*分货时间：\d/)
})
