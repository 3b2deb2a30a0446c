import type { Asked } from '#back-office/index'
import dayjs from 'dayjs'
import { expect, test } from 'vitest'
import { userEvent } from 'vitest/browser'
import { launch, screen, shown } from './launch'

const day = (moment = dayjs()) => moment.format('YYYY-MM-DD')
const tap = (text: string) => screen.getByText(text, { exact: true }).last().click()

const books = {
  full: {
    route: '/pages-company/sell-goods/index',
    list: '/erp/sell/getSoldList',
    summary: '/erp/data/sell/toBeSellData',
    days: ({ query }: Asked) => [query['params[beginTime]'], query['params[endTime]']],
    fields: ({ query }: Asked) => query,
    names: { supplier: 'channelId', customer: 'marketingChannel', imei: 'imeiNo' },
  },
  simple: {
    route: '/pages-company/simple-sell-goods/index',
    list: '/erp/purchase/simpleStoreOutedList',
    summary: '/erp/data/simple/sell/toBeSellData',
    days: ({ body }: Asked) => [body.sellBeginTime, body.sellEndTime],
    fields: ({ body }: Asked) => body,
    names: { supplier: 'channelId', customer: 'sellChannelId', imei: 'imeiNoFirst' },
  },
} as const

test.each(['full', 'simple'] as const)('the %s list of sold machines follows days, choices and IMEI', async (kind) => {
  const { route, list, summary, days, fields, names } = books[kind]
  const { backOffice } = await launch({ as: 'company', open: route })
  const asked = (path: string) => backOffice.requests.filter(request => request.path === path)
  const last = () => asked(list).at(-1)!
  await expect.poll(() => asked(list).length).toBe(1)
  expect(days(last())).toEqual([day(), day()])
  expect(fields(last())).not.toHaveProperty(names.supplier)

  // The same choice once more asks anew.
  await tap('今日')
  await expect.poll(() => [asked(list).length, asked(summary).length]).toEqual([2, 2])
  await tap('上月')
  const lastMonth = dayjs().subtract(1, 'month')
  await expect.poll(() => days(last())).toEqual([day(lastMonth.startOf('month')), day(lastMonth.endOf('month'))])

  // A choice counts with "确认", a second one replaces the first, and a second tap takes it back.
  await tap('销售渠道')
  await screen.getByRole('checkbox', { name: '李记手机维修' }).click()
  await screen.getByRole('checkbox', { name: '王小明' }).click()
  const { channelId } = backOffice.company.channels.get({ tenantId: 1, businessType: 2, channelName: '王小明' })
  await tap('确认')
  await expect.poll(() => String(fields(last())[names.customer])).toBe(String(channelId))
  expect(fields(last())).toMatchObject({ [names.supplier]: '', sellBy: '' })
  await tap('销售人')
  await screen.getByPlaceholder('请输入销售人名称').fill('海')
  await userEvent.keyboard('{Enter}')
  await expect.poll(() => screen.getByRole('checkbox').elements().map(({ textContent }) => textContent.trim())).toEqual(['周海涛'])
  await tap('销售人')
  await screen.getByRole('button', { name: '王小明' }).click()
  await expect.poll(() => fields(last())[names.customer]).toBe('')

  await screen.getByPlaceholder(/请输入IMEI/).fill('8691')
  const before = asked(list).length
  await userEvent.keyboard('{Enter}')
  await expect.poll(() => fields(last())[names.imei]).toBe('8691')
  expect(asked(list).length).toBe(before + 1)
})

test('days of one\'s own span half a year at most, and go to today unless they end', async () => {
  const { backOffice } = await launch({ as: 'company', open: books.full.route })
  const last = () => books.full.days(backOffice.requests.filter(({ path }) => path === books.full.list).at(-1)!)
  const start = dayjs().subtract(1, 'year').startOf('month').date(10)
  const cell = (date: dayjs.Dayjs) => screen.getByRole('button', { name: day(date), exact: true })

  await tap('选择时间')
  await screen.getByLabelText('上一年').click()
  await cell(start).click()
  await expect.element(cell(start.date(9))).toBeDisabled()
  for (let month = 0; month < 6; month++)
    await screen.getByLabelText('下一月').click()
  await expect.element(cell(start.add(6, 'month'))).toBeEnabled()
  await expect.element(cell(start.add(6, 'month').date(11))).toBeDisabled()
  await tap('确认')
  await expect.poll(last).toEqual([day(start), day()])

  await screen.getByText(/至今天/).click()
  await tap('清除所选')
  await tap('确认')
  await expect.poll(last).toEqual([day(), day()])
  await expect.element(screen.getByRole('radio', { name: '今日' })).toBeChecked()
})

test('figures wait for the answer to the newest question, and the user\'s rights hold', async () => {
  const { backOffice } = await launch({ as: 'companySeller', open: books.full.route })
  await shown('总收入')
  expect(document.body.textContent).not.toMatch(/供应商|总成本|毛利/)
  const [machine] = backOffice.company.machines.filter({ tenantId: 1, status: 620 }).toSorted((one, other) => other.sellTime.localeCompare(one.sellTime))
  Object.assign(machine, { paymentStatus: '5', collectionStatus: '1' })

  backOffice.answer('GET', books.full.summary, () => new Promise(() => {}))
  await tap('昨日')
  await expect.poll(() => Array.from(document.querySelectorAll('dd'), ({ textContent }) => textContent.trim())).toEqual(['--', '--'])
  await tap('本月')
  await expect.poll(() => document.querySelector('article')?.textContent).toMatch(/^\s*\S+ \S+\s*未收款/)
})
