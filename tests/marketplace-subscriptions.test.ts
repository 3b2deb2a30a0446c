import { expect, test } from 'vitest'
import { defineComponent, h } from 'vue'
import { storeMarket } from '@/features/marketplace/markets'
import { useScreen } from '@/framework'
import { open } from '@/framework/stack'
import CityScreen from '@/pages/find-goods/select-city/index.vue'
import { standIn } from '@/platform/stand-in'
import { launch, launchScreens, screen, shown, told } from './launch'

const tap = (name: string) => screen.getByText(name, { exact: true }).first().click()
const isGone = (text: string) => expect.element(screen.getByText(text, { exact: true })).not.toBeInTheDocument()

test('a city stands under the letter of its reading, is found by name or pinyin, and the screen beneath follows', async () => {
  const asked: string[] = []
  const list = '/pages/find-goods/list/index'
  const { backOffice } = await launchScreens({
    [list]: defineComponent(() => {
      useScreen().expose({ reloadData: () => asked.push(storeMarket.place().selectCity) })
      return () => h('p', `城市：${storeMarket.place().selectCity}`)
    }),
    '/pages/find-goods/select-city/index': CityScreen,
  })
  backOffice.answer('GET', '/erp/zvt/getAllCity', { code: 200, data: ['上海市', null, '长沙市', '北京市', '重庆市'] })
  await open('/pages/find-goods/select-city/index')
  await expect.element(screen.getByRole('region', { name: 'C', exact: true })).toHaveTextContent('C长沙市重庆市')

  const search = async (text: string) => {
    await screen.getByPlaceholder('输入城市名或拼音').fill(text)
    ;(screen.getByPlaceholder('输入城市名或拼音').element() as HTMLInputElement).form!.requestSubmit()
  }
  for (const text of ['BEI jing', 'beijing', '北京']) {
    await search(text)
    await isGone('重庆市')
    await shown('北京市')
    await search('')
  }
  await search('没有的城市')
  await told('未搜索到相关城市')
  await shown('重庆市')

  standIn.position = null
  await tap('重新定位')
  await tap('取消')
  await shown('未授权')
  await tap('长沙市')
  await shown('城市：长沙市')
  expect(asked).toEqual(['全国', '长沙市'])
})

test('ten models are subscribed to at most, each with what is wanted of it', async () => {
  const { backOffice } = await launch({ as: 'company', open: '/pages-company/find-goods/subscribe/index' })
  const { subscriptions } = backOffice.company
  await tap('新增订阅')
  await tap('iPhone 16')
  await shown('99新')
  expect(screen.getByText('成色', { exact: true }).elements()).toHaveLength(1)
  expect(screen.getByText('新机', { exact: true }).elements()).toHaveLength(0)
  expect(screen.getByText('系统版本', { exact: true }).elements()).toHaveLength(0)
  await tap('99新')
  await tap('国行')
  await tap('国行')
  await screen.getByPlaceholder('请输入电池健康').fill('101')
  await tap('加入我的订阅')
  await told('电池健康不得大于100')
  await screen.getByPlaceholder('请输入电池健康').fill('100')
  await tap('加入我的订阅')
  await told('添加成功，即将返回')

  await shown('99新 电池100%')
  await isGone('新增订阅')
  expect(subscriptions.get({ productName: 'iPhone 16' })).toMatchObject({ categoryName: '手机', brandName: '苹果', memory: '', buyChannel: '', fineness: '99新', batteryHealth: '100' })

  await tap('删除')
  await screen.getByRole('dialog').getByText('确认', { exact: true }).click()
  await told('操作成功')
  await shown('新增订阅')
})

test('a subscription that gets another model keeps nothing of the last one', async () => {
  const { backOffice } = await launch({ as: 'administrator', open: '/pages/find-goods/subscribe/index' })
  const changed = backOffice.store.subscriptions.get({ productName: 'iPhone 14' })
  await screen.getByRole('article').filter({ hasText: 'iPhone 14' }).getByText('修改').click()
  await expect.element(screen.getByRole('button', { name: '128G' })).toHaveAttribute('aria-pressed', 'true')
  await tap('iPhone 14')
  await tap('华为')
  await tap('Mate 60')
  await screen.getByPlaceholder('版本示例：17.6.1').fill('4.2')
  await tap('加入我的订阅')
  await told('修改成功，即将返回')
  await shown('只可订阅10个型号')
  expect(changed).toMatchObject({ productName: 'Mate 60', brandName: '华为', memory: '', systemVersion: '4.2' })
  expect(backOffice.store.subscriptions.rows).toHaveLength(3)
})

test('the reminder turns once that is saved', async () => {
  const { backOffice } = await launch({ as: 'administrator', open: '/pages/find-goods/subscribe/index' })
  const reminder = screen.getByRole('switch', { name: '上新提醒' })
  const mend = backOffice.answer('POST', '/erp/user/setting/update', { code: 500, msg: '保存失败' })
  await reminder.click()
  await told('保存失败')
  await expect.element(reminder).not.toBeChecked()
  mend()
  await reminder.click()
  await expect.element(reminder).toBeChecked()
  expect(backOffice.store.settings.rows).toMatchObject([{ zvtSubscribeFlag: 1 }])
})
