/*
 * Puts a company's machine on sale on several platforms at once and checks what has to be in place
 * before. Defaults from the settings page fill in text and place, the listing page offers the
 * platforms that are open to the machine, and a tap on 同售发布 sends them off. Tests take something
 * away first, such as price, place or pictures, and supply it by way of the pages. Most of them
 * use machine 9002 and end with its row among the Xianyu goods.
 */
import { expect, test } from 'vitest'
import { refuse } from '#back-office/reply'
import { topScreen, userBack } from '@/framework/stack'
import { giveFiles } from './files'
import { launch, screen, shown, told } from './launch'

const listing = '/pages-company/tongshou/index/index'
const tap = (name: string) => screen.getByRole('button', { name, exact: true }).click()

test('the defaults write the text of a listing, and the stock tells where a machine is on sale', async () => {
  const { backOffice } = await launch({ as: 'company', open: '/pages-company/tongshou/setting/index' })
  // A tap puts the placeholder and a line break at the end of the text, so the order of the taps
  // is the order of the lines.
  await tap('型号')
  await tap('颜色')
  await expect.element(screen.getByPlaceholder('请输入描述')).toHaveValue('#型号#\n#颜色#\n')
  await tap('保存')
  await told('保存成功')
  await expect.poll(() => topScreen()!.route).not.toBe('/pages-company/tongshou/setting/index')

  await screen.getByText('库存', { exact: true }).click()
  const machine = backOffice.company.machines.get(9002)
  // The second card is machine 9002, the one whose row is compared.
  await screen.getByText('发布', { exact: true }).nth(1).click()
  await screen.getByText('闲鱼', { exact: true }).click()
  // The placeholders have been replaced by the machine's own model and colour.
  await expect.element(screen.getByPlaceholder('请输入描述')).toHaveValue(`${machine.productName}\n${machine.pjtColor}`)
  await screen.getByPlaceholder('请输入标题').fill('自用机')
  await tap('保存')
  // A colleague is faster with the price.
  machine.retailAmount = 6999
  // No price was typed, so the one that holds at this moment goes out: 6999, not the one the form
  // had loaded.
  await tap('同售发布')
  await told('同售成功')
  expect(backOffice.company.xianyuGoods.get({ machineId: 9002 })).toMatchObject({ productStatus: 2, title: '自用机', priceAmount: '6999' })
  await userBack('system')
  await expect.element(screen.getByText('下架', { exact: true }).nth(1)).toBeVisible()
  await screen.getByText('下架', { exact: true }).nth(1).click()
  await tap('下架')
  await told('下架成功')
  await shown('还没同售到任何平台哦~')
  // The machine itself keeps a list of where it is on sale, and that must be empty again too.
  expect(backOffice.company.machines.get(9002).publishPlatforms).toEqual([])
})

test('the defaults keep a city without districts', async () => {
  const { backOffice } = await launch({
    as: 'company',
    open: '/pages-company/tongshou/setting/index',
    before: ({ answer }) => answer('GET', '/erp/erpXyConfig/getXyConfig', { code: 200, data: { id: 1, provinceCode: '440000', provinceName: '广东省', cityCode: '441900', cityName: '东莞市', districtName: null } }),
  })
  // The address is joined from the parts that exist, with neither a trailing slash nor the word
  // null.
  await shown('广东省/东莞市')
  await tap('保存')
  await told('保存成功')
  // A missing district goes back as an empty text instead of null.
  expect(backOffice.requests.at(-1)!.body).toMatchObject({ detailedAddress: '广东省/东莞市', districtName: '' })
})

test('a place of which nothing is told takes nothing else along', async () => {
  await launch({
    as: 'company',
    open: listing,
    query: { orderId: 9002, type: 'release' },
    before: ({ answer }) => answer('GET', '/erp/store/getAuthByOrderId', { code: 200, data: { code: 5001, msg: null } }),
  })
  // Waiting for the platform that is there comes first; before the page has loaded, the other
  // would be absent anyway.
  await expect.element(screen.getByRole('checkbox', { name: '闲鱼' })).toBeVisible()
  await expect.element(screen.getByRole('checkbox', { name: '小店' })).not.toBeInTheDocument()
})

test('what has worked is not done again when the rest failed', async () => {
  const { backOffice } = await launch({ as: 'company', open: listing, query: { orderId: 9002, type: 'release' } })
  // Refuses the second platform while Xianyu goes through, so a single tap ends half done.
  const restore = backOffice.answer('POST', '/erp/store/productRelease', () => refuse('小店繁忙'))
  await tap('同售发布')
  await told('小店繁忙')
  await expect.element(screen.getByRole('checkbox', { name: '闲鱼' })).not.toBeInTheDocument()
  restore()
  await tap('同售发布')
  await told('同售成功')
  // Two taps, one release: the platform that worked was gone from the choice before the second.
  expect(backOffice.requests.filter(({ path }) => path === '/erp/xy/product/productRelease')).toHaveLength(1)
})

test('a price and a place of its own lift what a machine lacks', async () => {
  const { backOffice } = await launch({
    as: 'company',
    before({ company }) {
      company.machines.update(9002, { retailAmount: '' })
      Object.assign(company.xianyuConfig.get(1), { provinceCode: '', provinceName: '' })
    },
    open: listing,
    query: { orderId: 9002, type: 'release' },
  })
  await shown('请完善发货地')
  await expect.element(screen.getByRole('checkbox', { name: '闲鱼' })).toBeDisabled()
  await screen.getByText('请完善发货地').click()
  // Zero counts as no price, so the form stays open with its message.
  await screen.getByPlaceholder('0.00').first().fill('0')
  await tap('保存')
  await told('请输入正确的定价')
  await screen.getByPlaceholder('0.00').first().fill('1999')
  // Confirming the picker as it opens takes its first entries, which is the address expected
  // below.
  await screen.getByText('请设置发货地').click()
  await tap('确认')
  await tap('保存')
  await tap('同售发布')
  await told('同售成功')
  // Price and place belong to the listing: the machine and the defaults had none to give.
  expect(backOffice.company.xianyuGoods.get({ machineId: 9002 })).toMatchObject({ productStatus: 2, priceAmount: '1999', senderAddress: '北京市/北京市/东城区' })
})

test('a machine without pictures goes on sale with those of its new report', async () => {
  const { backOffice } = await launch({
    as: 'company',
    // Without its report the machine has no pictures from there either, so the keeper has to write
    // a new one.
    before({ company }) {
      company.machines.update(9002, { images: [] })
      company.reports.remove(9002)
    },
    open: listing,
    query: { orderId: 9002, type: 'release' },
  })
  await shown('请完善商品图片')
  await expect.element(screen.getByRole('checkbox', { name: '闲鱼' })).toBeDisabled()
  await screen.getByText('未填写').click()
  await tap('质检报告')
  // The file must lie ready before the album is opened, as that is when it is picked up.
  giveFiles(new File(['front'], 'front.png', { type: 'image/png' }))
  await screen.getByLabelText('添加屏幕正面').click()
  await screen.getByText('相册选照片').click()
  await expect.element(screen.getByLabelText('添加屏幕正面')).not.toBeInTheDocument()
  await tap('仅保存')
  await told('保存成功')
  await expect.poll(() => topScreen()!.route).toBe('/pages-company/publicPage/MachineDetail')
  // Going back to the listing has to bring in the new pictures, since Xianyu was barred for lack
  // of them.
  await userBack('arrow')
  await tap('同售发布')
  await told('同售成功')
  expect(backOffice.company.xianyuGoods.get({ machineId: 9002 }).images).toEqual(backOffice.company.machines.get(9002).images)
})
