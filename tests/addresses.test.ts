import { beforeAll, expect, test, vi } from 'vitest'
import { parseAddress } from '@/features/addresses/parse-address'
import { storeRegions } from '@/features/addresses/regions'
import { readClipboard } from '@/platform/clipboard'
import { launch, screen } from './launch'

vi.mock('@/platform/clipboard', { spy: true })

let regions: Awaited<ReturnType<typeof storeRegions>>
beforeAll(async () => regions = await storeRegions())

test.each([
  ['张三，13500001111，广东省深圳市南山区科技园路8号阳光小区', '张三', '13500001111', '广东省/深圳市/南山区', '科技园路8号阳光小区'],
  ['收件人: 欧阳娜娜\n手机号码: 135-0000-1111\n所在地区: 上海市浦东新区\n详细地址: 世纪大道100号', '欧阳娜娜', '13500001111', '上海市/上海市/浦东新区', '世纪大道100号'],
  ['广东 深圳 南山区 科技园 李四 +86 13500001111', '李四', '13500001111', '广东省/深圳市/南山区', '科技园'],
  ['王五13500001111重庆市城口县葛城街道1号 2栋', '王五', '13500001111', '重庆市/县/城口县', '葛城街道1号 2栋'],
  ['吉林市船营区解放路9号', '', '', '吉林省/吉林市/船营区', '解放路9号'],
  // Two cities of the province have a district of that name.
  ['河北省桥西区中山路1号，赵六', '赵六', '', '河北省//', '桥西区中山路1号'],
  ['南山区科技园路8号', '', '', '//', '南山区科技园路8号'],
  ['你好', '你好', '', '//', ''],
  ['深圳龙华区民治大道1号 张三 手机13500001111', '张三', '13500001111', '广东省/深圳市/龙华区', '民治大道1号'],
  ['张三收/13500001111/地址广东省/深圳市/南山区 科技园路1号', '张三', '13500001111', '广东省/深圳市/南山区', '科技园路1号'],
  ['【张三】【13500001111】海南路8号', '张三', '13500001111', '//', '海南路8号'],
  ['广东省深圳市宝安区固戍社区，李雷收，电话13500001111', '李雷', '13500001111', '广东省/深圳市/宝安区', '固戍社区'],
])('"%s" is read as an address', (text, name, phone, region, detail) => {
  const read = parseAddress(text, regions)
  expect([read.name, read.phone, [read.province, read.city, read.area].join('/'), read.detail]).toEqual([name, phone, region, detail])
})

test('a pasted address is checked, saved and edited; the sixth is refused', async () => {
  const { backOffice } = await launch({ as: 'administrator', open: '/pages-store/my/address/index/index' })
  const { addresses } = backOffice.store
  await screen.getByRole('button', { name: '新增' }).click()

  vi.mocked(readClipboard).mockRejectedValueOnce(new Error('Not allowed'))
  await screen.getByText('粘贴并识别').click()
  await expect.element(screen.getByRole('alert')).toHaveTextContent('读取失败，请手动粘贴')
  vi.mocked(readClipboard).mockResolvedValueOnce('张三 13500001111 广东省深圳市 科技园路8号')
  await screen.getByText('粘贴并识别').click()
  await screen.getByText('确认').click()
  await expect.element(screen.getByRole('alert')).toHaveTextContent('请选择所在地区')
  // The choice begins where the text has led.
  await screen.getByText('所在地区', { exact: true }).click()
  await expect.element(screen.getByText('深圳市')).toBeVisible()
  await screen.getByText('福田区').click()
  await screen.getByRole('button', { name: '确认', exact: true }).last().click()
  await expect.element(screen.getByText('广东省/深圳市/福田区', { exact: true })).toBeVisible()
  await expect.element(screen.getByText('福田区')).not.toBeInTheDocument()
  await screen.getByText('确认').click()
  await expect.element(screen.getByText(/福田区科技园路8号/)).toBeVisible()
  expect(addresses.find({ userName: '张三' })).toMatchObject({ provinceCode: '44', cityCode: '4403', townCode: '440304', townName: '福田区' })

  await screen.getByRole('button', { name: '编辑' }).first().click()
  await screen.getByPlaceholder('请输入寄件人').fill('陈老板')
  await screen.getByText('确认').click()
  await expect.element(screen.getByText('陈老板')).toBeVisible()
  expect(addresses.get(1)).toMatchObject({ userName: '陈老板', townCode: '440304', defaultFlag: 1 })
  await screen.getByText('设为默认地址').last().click()
  await expect.element(screen.getByText('设置成功')).toBeVisible()
  expect(addresses.filter({ defaultFlag: 1 }).map(({ userName }) => userName)).toEqual(['张三'])

  const [{ id: _, ...sample }] = addresses.rows as [typeof addresses.rows[0]]
  addresses.insert(sample)
  addresses.insert(sample)
  // The limit counts all, not only what was found.
  await screen.getByPlaceholder('请输入姓名/电话/地址').fill('林小芳')
  await screen.getByText('搜索').click()
  await expect.element(screen.getByText('陈老板')).not.toBeInTheDocument()
  await screen.getByRole('button', { name: '新增' }).click()
  await expect.element(screen.getByRole('alert')).toHaveTextContent('最多可创建5个地址')
})
