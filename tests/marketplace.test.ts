import type { MarketplaceQuery } from '@/records/marketplace'
import { expect, test } from 'vitest'
import { userBack } from '@/framework/stack'
import { standIn } from '@/platform/stand-in'
import { comeBack, launch, screen, shown, told } from './launch'

const tap = (name: string | RegExp) => screen.getByText(name, { exact: true }).last().click()
const cards = () => screen.getByRole('article')
const titles = () => cards().elements().map(card => card.querySelector('h3 > span:last-child')!.textContent)

test('a store finds a model among the offers of a city, by its properties and in its order', async () => {
  const { backOffice } = await launch({ as: 'administrator', open: '/pages/find-goods/home/index' })
  const searches = () => backOffice.requests.filter(({ path }) => path.endsWith('getMachineByPosition'))
  const asked = () => searches().at(-1)!.body as MarketplaceQuery

  await screen.getByRole('button', { name: '99新' }).click()
  await tap('华为')
  await shown('1成色')
  expect(asked()).toMatchObject({ brandId: '2', finenessList: ['99新'], cityName: '', isQualityReport: 0 })
  await tap('1成色')
  await tap('属性')
  await told('请选择单一型号后再筛选属性')

  // Chosen models take the place of the brand.
  await tap('型号')
  await tap('iPhone 13')
  await tap('确认')
  await expect.poll(titles).toEqual(['iPhone 13', 'iPhone 13', 'iPhone 13'])
  await expect.element(screen.getByText('华为')).not.toBeInTheDocument()
  await tap('属性')
  await tap('128G')
  await tap('确认')
  await expect.poll(titles).toHaveLength(2)
  await tap('距离优先')
  await tap('低价优先')
  await expect.poll(() => cards().first().element().textContent).toContain('￥2280')

  await tap('全国')
  const before = searches().length
  await tap('北京市')
  await expect.poll(titles).toHaveLength(1)
  expect(searches()).toHaveLength(before + 1)
  expect(asked()).toMatchObject({ brandId: '', memory: '128G', finenessList: [], cityName: '北京市', orderByColumn: 'a.wholesale_amount', isAsc: 'asc' })
  // Whoever looks at a machine finds the list as it was.
  await cards().first().click()
  await shown('联系同行时请说明是：Zelvo塘上看到的')
  await userBack('system')
  await screen.getByRole('button', { name: 'iPhone 13' }).click()
  await expect.poll(titles).toContain('nova 12 Pro')
  expect(searches()).toHaveLength(before + 2)
  expect(asked()).toMatchObject({ productIds: [], memory: '' })
})

test('where nothing of the marked brand is on offer, the next takes its place, and its models that of the chosen ones', async () => {
  await launch({ as: 'company', open: '/pages-company/find-goods/list/index' })
  await tap('型号')
  await tap('小米')
  await tap('小米14')
  await tap('确认')
  await expect.poll(titles).toEqual(['小米14'])
  await tap('全国')
  await tap('北京市')
  await shown('暂无数据')
  await tap('型号')
  await expect.element(screen.getByRole('tab', { selected: true })).toHaveTextContent('苹果')
  await tap('iPhone 14 Pro')
  await tap('确认')
  await expect.poll(titles).toEqual(['iPhone 14 Pro'])
})

test('a clerk who may not buy reads why; a visitor finds everything', async () => {
  const { backOffice } = await launch({ as: 'clerk', open: '/pages/find-goods/home/index' })
  await shown('暂无权限，请联系管理员')
  expect(backOffice.requests.filter(({ path }) => path.includes('/find/goods/'))).toEqual([])

  await launch({ open: '/pages/find-goods/home/index' })
  await expect.element(cards().first()).toBeVisible()
  await tap('管理我的订阅')
  await told('请登录后继续')
})

test('without a position there are no distances; once it is known, the list asks again', async () => {
  await launch({ as: 'administrator', before: () => standIn.position = null, open: '/pages/find-goods/list/index', query: { pageParams: { id: '95', name: 'realme', fineness: [] } } })
  await shown('未开启定位，开启后为您推荐附近优质机器')
  await tap('开启定位')
  expect(standIn.departures).toMatchObject([{ text: 'app-settings:' }])
  comeBack()
  await tap('realme')
  await expect.element(cards().first()).toBeVisible()
  await expect.element(screen.getByText(/^距离\d/)).not.toBeInTheDocument()
  standIn.position = { latitude: 22.5, longitude: 114 }
  comeBack()
  await expect.element(screen.getByText(/^距离\d/).first()).toBeVisible()
})

test('a machine\'s page shows what there is of it, and leads to its dealer', async () => {
  const { backOffice } = await launch({ as: 'administrator', open: '/pages/find-goods/list/index', before: ({ company }) => company.marketplaceListings.remove(() => true) })
  const { dealers, dealerOffers } = backOffice.store
  const [inspected, reported] = [900277, 900112].map(id => dealerOffers.get(id))
  dealerOffers.remove(({ id }) => ![inspected, reported].some(offered => offered.id === id))
  const show = async ({ offer }: typeof inspected) => {
    await tap(offer.productName)
    await shown('联系同行时请说明是：Zelvo塘上看到的')
  }

  // The coordinates lead there without an address, too.
  dealers.get(inspected.dealerId).addressDetailed = ''
  await show(inspected)
  await expect.element(screen.getByRole('region', { name: '繁星质检报告' })).toBeVisible()
  await tap('微信')
  await told(`已复制微信号：${dealers.get(inspected.dealerId).wechatUrl}`)
  await tap('电话')
  await tap('导航')
  await expect.poll(() => standIn.departures.map(({ kind, text }) => kind === 'call' ? text : text.split(':')[0])).toEqual([dealers.get(inspected.dealerId).phoneNumber, 'geo'])

  dealers.get(reported.dealerId).shopStatus = 2
  await userBack('system')
  // It was corrected since the report.
  reported.offer.memory = '999G'
  await show(reported)
  await shown(/999G/)
  for (const [name, answer] of [['导航', '店铺未设置定位'], ['微信', '店铺未设置微信'], ['电话', '店铺未设置手机号']]) {
    await tap(name)
    await told(answer)
  }
})
