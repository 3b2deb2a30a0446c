/*
 * Checks how free text becomes an address, first in the parser alone and then on the screens that
 * use it. Two tables run parseAddress over the regions of stores and of companies, which differ in
 * their codes and in how they treat cities without districts. The later tests launch the app,
 * choose regions by hand, paste texts and look at the rows that are saved. The clipboard module is
 * spied on, so that a test can decide what a read gives, and when.
 */
import { beforeAll, expect, test, vi } from 'vitest'
import { companyRegions } from '#back-office/regions'
import { parseAddress } from '@/features/addresses/parse-address'
import { storeRegions } from '@/features/addresses/regions'
import { userBack } from '@/framework/stack'
import { readClipboard } from '@/platform/clipboard'
import { launch, screen } from './launch'

// Keeps the real functions but wraps them, so that a test can replace a single read with one of
// the mock...Once calls.
vi.mock('@/platform/clipboard', { spy: true })

let regions: Awaited<ReturnType<typeof storeRegions>>
// Loaded before the tests run, but after the table below has been built: its rows can't use the
// regions, only the test body can.
beforeAll(async () => regions = await storeRegions())

// Each row holds the text, then the name, the phone, the region as province/city/district, and the
// street. Parts that weren't found leave their slashes: "河北省//" has only a province, and "//" has
// no region at all. What can't be placed for certain isn't dropped but stays in the street, as
// "桥西区" does when the province has two of them.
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
  // A city under another one begins the text, and a district that has its name for itself; a market doesn't.
  ['昆山市玉山镇人民南路888号 王伟 13500001111', '王伟', '13500001111', '江苏省/苏州市/昆山市', '玉山镇人民南路888号'],
  ['王伟 13500001111 仙桃市沔街大道1号', '王伟', '13500001111', '湖北省/省直辖县/仙桃市', '沔街大道1号'],
  ['余杭区文一西路969号', '', '', '浙江省/杭州市/余杭区', '文一西路969号'],
  ['东方市场1号 徐伟', '徐伟', '', '//', '东方市场1号'],
  // Short names that may be part of what follows stay in the street; those of streets are none.
  ['黄生 13500001111 深圳福田华强北远望数码城2楼B26', '黄生', '13500001111', '广东省/深圳市/福田区', '福田华强北远望数码城2楼B26'],
  ['江苏 昆山 玉山镇人民南路888号', '', '', '江苏省/苏州市/昆山市', '玉山镇人民南路888号'],
  ['广州天河路208号，阿强', '阿强', '', '//', '广州天河路208号'],
  ['青岛市南京路100号', '', '', '山东省/青岛市/', '南京路100号'],
  ['湖北恩施来凤县翔凤镇', '', '', '湖北省/恩施土家族苗族自治州/来凤县', '翔凤镇'],
  ['云南省大理州大理市下关镇', '', '', '云南省/大理白族自治州/大理市', '下关镇'],
  ['内蒙古呼和浩特新城区新华大街1号', '', '', '内蒙古自治区/呼和浩特市/新城区', '新华大街1号'],
  ['东莞市长安镇振安东路1号', '', '', '广东省/东莞市/长安镇', '振安东路1号'],
  // As shop platforms and chats give them.
  ['收货人\n张三丰\n手机号码\n86-13500001111\n所在地区\n四川省 成都市 双流区 西航港街道\n详细地址\n机场路1号手机维修部\n邮政编码：610200', '张三丰', '13500001111', '四川省/成都市/双流区', '西航港街道 机场路1号手机维修部'],
  ['王五，１３５００００１１１１，北京市朝阳区阜通东大街６号', '王五', '13500001111', '北京市/北京市/朝阳区', '阜通东大街6号'],
  ['1、邮寄地址：山东省济南市中区经四路1号\n2、收件人：古丽巴哈尔·买买提\n3、电话：0531-86000000', '古丽巴哈尔·买买提', '0531-86000000', '山东省/济南市/市中区', '经四路1号'],
  // The name stands after the street without a space, between other short words, or is a shop's.
  ['广东省深圳市福田区华强北路1002号赛格广场张三13500001111', '张三', '13500001111', '广东省/深圳市/福田区', '华强北路1002号赛格广场'],
  ['老板，寄到：合肥市蜀山区 徐伟 13500001111 颐高数码 2楼', '徐伟', '13500001111', '安徽省/合肥市/蜀山区', '颐高数码 2楼 老板'],
  ['华强北小李 13500001111 广东省深圳市福田区振兴路', '华强北小李', '13500001111', '广东省/深圳市/福田区', '振兴路'],
])('"%s" is read as an address', (text, name, phone, region, detail) => {
  // The three parts are joined to compare them in one string. Mobile numbers lose their hyphens
  // and the country's prefix, so "135-0000-1111" gives 13500001111, while a landline such as
  // 0531-86000000 keeps its hyphen.
  const read = parseAddress(text, regions)
  expect([read.name, read.phone, [read.province, read.city, read.area].join('/'), read.detail]).toEqual([name, phone, region, detail])
})

// The results are the phone, the codes of province, city and district, and the street. 东莞市 has no
// districts, so 441900 comes with 441999, the single entry below it. In "中山市中山市石岐街道1号" the city
// and that entry are both taken from the text, which leaves "石岐街道1号".
test.each([
  // Companies' cities without districts are the only one of themselves.
  ['Zelvo管家，0755-83661234-802，广东省东莞市长安镇长青南路303号', ['0755-83661234-802', '440000', '441900', '441999', '长安镇长青南路303号']],
  ['刘总 86612345 广东省中山市中山市石岐街道1号', ['86612345', '440000', '442000', '442099', '石岐街道1号']],
  ['甘肃省嘉峪关市 新华中路1号', ['', '620000', '620200', '620299', '新华中路1号']],
  // Four cities have a district of this name.
  ['刘总 13500001111 福建省福州市鼓楼区五四路1号', ['13500001111', '350000', '350100', '350102', '五四路1号']],
])('of "%s" a company takes the codes of the place, and landlines', (text, read) => {
  // The company's regions are there on import and need no loading first.
  const { phone, provinceCode, cityCode, areaCode, detail } = parseAddress(text, companyRegions)
  expect([phone, provinceCode, cityCode, areaCode, detail]).toEqual(read)
})

test('a city without districts can be chosen, and is its own district', async () => {
  const { backOffice } = await launch({
    as: 'company',
    open: '/pages-company/manage/addedForm/address-new-send',
    query: { channelId: 1 },
    // Set up through `before`, so that the screen already gets this list when it opens. The two
    // cities cover both forms of having no districts: an empty list and null.
    before: ({ answer }) => answer('GET', '/erp/address/list', { code: 200, data: [{ code: '440000', fullname: '广东省', children: [{ code: '441900', fullname: '东莞市', children: [] }, { code: '442000', fullname: '中山市', children: null }] }] }),
  })
  await screen.getByText('省市区', { exact: true }).click()
  // Confirmed without a choice, the picker takes the first province and its first city, and
  // repeats the city as the district.
  await screen.getByRole('button', { name: '确认', exact: true }).click()
  await expect.element(screen.getByText('广东省东莞市东莞市')).toBeVisible()
  await screen.getByPlaceholder(/^粘贴信息/).fill('刘总 13500001111 广东省中山市石岐街道1号')
  await expect.element(screen.getByText('广东省中山市中山市')).toBeVisible()
  await screen.getByText('保存地址').click()
  await expect.element(screen.getByRole('alert')).toHaveTextContent('添加成功')
  // The city's code and name fill the place of the district as well: 442000 is saved twice.
  expect(backOffice.company.channelAddresses.find({ contactName: '刘总', channelId: 1 })).toMatchObject({ cityCode: '442000', townCode: '442000', townName: '中山市' })
})

test('a pasted address is checked, saved and edited; the sixth is refused', async () => {
  const { backOffice } = await launch({ as: 'administrator', open: '/pages-store/my/address/index/index' })
  const { addresses } = backOffice.store
  await screen.getByRole('button', { name: '新增' }).click()

  // A refused read ends in a message that asks the user to paste by hand.
  vi.mocked(readClipboard).mockRejectedValueOnce(new Error('Not allowed'))
  await screen.getByText('粘贴并识别').click()
  await expect.element(screen.getByRole('alert')).toHaveTextContent('读取失败，请手动粘贴')
  // This text names no district, so the form can't be saved until one is chosen.
  vi.mocked(readClipboard).mockResolvedValueOnce('张三 13500001111 广东省深圳市 科技园路8号')
  await screen.getByText('粘贴并识别').click()
  await screen.getByText('确认').click()
  await expect.element(screen.getByRole('alert')).toHaveTextContent('请选择所在地区')
  // The choice begins where the text has led.
  await screen.getByText('所在地区', { exact: true }).click()
  await expect.element(screen.getByText('深圳市')).toBeVisible()
  await screen.getByText('福田区').click()
  // The form underneath has a button of the same name; the picker's is the last.
  await screen.getByRole('button', { name: '确认', exact: true }).last().click()
  await expect.element(screen.getByText('广东省/深圳市/福田区', { exact: true })).toBeVisible()
  await expect.element(screen.getByText('福田区')).not.toBeInTheDocument()
  await screen.getByText('确认').click()
  await expect.element(screen.getByText(/福田区科技园路8号/)).toBeVisible()
  // A store's codes are as long as their level needs, 44, 4403 and 440304, whereas a company's
  // have six digits throughout.
  expect(addresses.find({ userName: '张三' })).toMatchObject({ provinceCode: '44', cityCode: '4403', townCode: '440304', townName: '福田区' })

  await screen.getByRole('button', { name: '编辑' }).first().click()
  await screen.getByPlaceholder('请输入寄件人').fill('陈老板')
  await screen.getByText('确认').click()
  await expect.element(screen.getByText('陈老板')).toBeVisible()
  // Editing the name leaves the region and the default flag as they were.
  expect(addresses.get(1)).toMatchObject({ userName: '陈老板', townCode: '440304', defaultFlag: 1 })
  await screen.getByText('设为默认地址').last().click()
  await expect.element(screen.getByText('设置成功')).toBeVisible()
  // Only one address is the default: choosing the new one takes the flag from the old.
  expect(addresses.filter({ defaultFlag: 1 }).map(({ userName }) => userName)).toEqual(['张三'])

  // The id is left out so that each copy gets one of its own. The two copies bring the table up to
  // its limit of five.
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

test('what is typed while a text is read stays, a street keeps to its length, and a back asks before all is lost', async () => {
  await launch({ as: 'administrator', open: '/pages-store/my/address/add/index' })
  // The read stays open until the test resolves it, which leaves time to type a name in between.
  const copied = Promise.withResolvers<string>()
  vi.mocked(readClipboard).mockReturnValueOnce(copied.promise)
  await screen.getByText('粘贴并识别').click()
  await screen.getByPlaceholder('请输入寄件人').fill('陈老板')
  // The street is 30 times four characters, 120 in all; the field keeps 100 of them, which is 25
  // repetitions.
  copied.resolve(`张三 13500001111 广东省深圳市福田区${'华强北路'.repeat(30)}`)
  await expect.element(screen.getByPlaceholder('请输入手机号')).toHaveValue('13500001111')
  // The phone was empty and is filled from the text, but the name typed meanwhile isn't replaced
  // by "张三".
  await expect.element(screen.getByPlaceholder('请输入寄件人')).toHaveValue('陈老板')
  await expect.element(screen.getByPlaceholder('请输入详情地址')).toHaveValue('华强北路'.repeat(25))
  userBack('system')
  await expect.element(screen.getByText('离开后，已填写的内容不会保留')).toBeVisible()
})
