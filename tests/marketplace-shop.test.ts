/*
 * Fills in the forms with which a dealer opens or changes a marketplace shop, then compares the
 * stored shop with what was entered. The phone's position comes from `standIn.position`, where
 * null means that it can't be had, and the tests switch it while a page is in use. Answers are
 * replaced to leave out the city, lose a reply or return no counts. Most checks concern what must
 * not happen: a second submission, a changed position, or a field lost on the way.
 */
import { expect, test } from 'vitest'
import { userEvent } from 'vitest/browser'
import { open } from '@/framework/stack'
import { standIn } from '@/platform/stand-in'
import { fieldOf, launch, screen, shown, told } from './launch'

/**
 * Takes the last match, unlike a tap on the first: where a label occurs more than once, the one
 * later in the document counts.
 */
const tap = (name: string) => screen.getByText(name, { exact: true }).last().click()

/** In a drawer that closes by itself. */
async function choose(row: string, choice: string) {
  await tap(row)
  await screen.getByRole('radio', { name: choice }).click()
  // The next tap must wait until the drawer has gone, or it could hit the drawer instead of the
  // form.
  await expect.element(screen.getByRole('dialog')).not.toBeInTheDocument()
}

async function chooseTypes() {
  await choose('请选择身份类型', '门店商家')
  await choose('请选择收机类型', '只收靓机')
  await choose('请选择卖机类型', '只卖靓机')
}

async function locate(address: string) {
  await tap('定位')
  await screen.getByPlaceholder('请输入地址').fill(address)
  await tap('确定')
}

test('a store opens its shop from the hub with a confirmed number, wherever the phone is, and finds it there', async () => {
  const { backOffice } = await launch({ as: 'newStore', open: '/pages-store/tongshou/index/index', query: { tabIndex: 1 }, before: () => standIn.position = null })
  await tap('下一步，填写信息')
  // Each step mends what the previous message complained about, so confirming must reach the next
  // complaint. The order of the rows is therefore the order in which the form checks its fields,
  // and the first step changes nothing.
  const rules: [mend: () => unknown, message: string][] = [
    [() => {}, '请输入您的店铺简称'],
    [() => fieldOf('简称').fill('嘉怡2店'), '店铺简称只能填写中文'],
    [() => fieldOf('简称').fill('嘉怡手机'), '请定位店铺地址'],
    [() => locate('深圳市华强北路1号'), '请输入手机号'],
    [() => fieldOf('手机号').fill('12345678901'), '请输入正确的手机号'],
    [() => fieldOf('手机号').fill('13699990001'), '请输入验证码'],
  ]
  for (const [mend, message] of rules) {
    await mend()
    await tap('确认开通')
    await told(message)
  }

  // The number needs no account.
  await tap('获取验证码')
  // The code is read from the store, since the test can't read it off the picture. It exists only
  // once the page has asked for one.
  await expect.poll(() => backOffice.store.captchas.rows.length).toBe(1)
  await screen.getByPlaceholder('请输入图片验证码').fill(backOffice.store.captchas.rows[0]!.text)
  await tap('确认')
  await told('验证码获取成功')
  await fieldOf('验证码').fill(backOffice.store.smsCodes.get('13699990001').code)

  await tap('请选择主营类目（最多选3项）')
  // The fourth choice, 手表, exceeds the limit of three. It is refused with a message and the first
  // three stay chosen.
  for (const name of ['手机', '平板', '耳机', '手表'])
    await screen.getByRole('checkbox', { name }).click()
  await told('主营类目最多选3项')
  await tap('取消')
  await shown('手机、平板、耳机')
  await chooseTypes()
  await fieldOf('微信号').fill('jiayi')
  await tap('展示')
  await tap('确认开通')
  await told('开通成功')

  await shown('店铺设置')
  expect(backOffice.store.marketplaceShops.get({ tenantId: 2 })).toMatchObject({ shopName: '嘉怡手机', addressDetailed: '深圳市华强北路1号', latitude: 0, address: '', shopStatus: 1, identityType: '门店商家' })
  // The confirmation code serves the check and must not be kept with the shop.
  expect(backOffice.store.marketplaceShops.get({ tenantId: 2 })).not.toHaveProperty('verCode')
  await shown('已发布')
})

test('a company changes its shop; what it leaves alone goes back as it came', async () => {
  // Whether it is shown was never said.
  const { backOffice } = await launch({ as: 'marketCompany', open: '/pages-company/zelvotang/index/index', before: ({ company }) => Object.assign(company.marketplaceShops.get({ tenantId: 2 }), { shopStatus: undefined }) })
  // A copy, because saving may change the stored row in place. At the end the whole row is
  // compared: apart from the new name, only the unset `shopStatus` may differ, and it becomes 2.
  const shop = { ...backOffice.company.marketplaceShops.get({ tenantId: 2 }) }
  await tap('店铺设置')
  await shown('微信号')
  await fieldOf('简称').fill('小陈靓机')
  await tap('保存')
  await told('保存成功')
  await shown('小陈靓机')
  expect(backOffice.company.marketplaceShops.get({ tenantId: 2 })).toEqual({ ...shop, shopName: '小陈靓机', shopStatus: 2 })
})

test('a shop\'s address can be written without the phone\'s position, and keeps the one that it has', async () => {
  const { backOffice } = await launch({ as: 'marketCompany', open: '/pages-company/zelvotang/store-edit/index', before: () => standIn.position = null })
  const shop = () => backOffice.company.marketplaceShops.get({ tenantId: 2 })
  // Taken as values before any edit, to show later that the old position survived.
  const { latitude, longitude } = shop()
  const write = async (address: string, isThere = false) => {
    await tap('定位')
    await screen.getByPlaceholder('请输入地址').fill('')
    // Typed key by key, because `{Enter}` is a key press for the keyboard, whereas `fill` would
    // enter it as text. In the address it makes a line break.
    await userEvent.keyboard(address)
    if (isThere)
      await tap('我现在就在店里，更新定位')
    await tap('确定')
  }
  await shown('微信号')
  await fieldOf('微信号').click()
  // Enter in a single-line field must not save the form. The count of `editShop` requests below
  // would show it.
  await userEvent.keyboard('{Enter}')
  await write('深圳市东门路8号{Enter}二楼', true)
  await shown('检测到手机关闭了定位功能或未授权定位权限，去授权？')
  await tap('取消')
  // Refusing the permission leaves the address drawer open, so it is confirmed again, this time
  // without a new position.
  await tap('确定')
  await tap('保存')
  await told('保存成功')
  expect(shop()).toMatchObject({ addressDetailed: '深圳市东门路8号\n二楼', latitude, longitude })
  expect(backOffice.requests.filter(({ path }) => path.endsWith('editShop'))).toHaveLength(1)

  // With a position available, the same steps must now replace the coordinates that were kept
  // before.
  standIn.position = { latitude: 22.6, longitude: 114.1 }
  await open('/pages-company/zelvotang/store-edit/index')
  await write('深圳市东门路9号', true)
  await tap('保存')
  await told('保存成功')
  expect(shop()).toMatchObject({ addressDetailed: '深圳市东门路9号', latitude: 22.6, longitude: 114.1 })
})

test('a company\'s new shop needs a city, and is opened once', async () => {
  const { backOffice } = await launch({
    as: 'company',
    open: '/pages-company/zelvotang/store-add/index',
    before: ({ answer }) => void answer('GET', '/erp/erpZvtShop/getAddress', { code: 200, data: { result: { address_component: { province: '', city: '' } } } }),
  })
  await fieldOf('简称').fill('鹏城数码')
  // Only here the position counts: the city is found by it.
  standIn.position = null
  await locate('某处')
  await shown('检测到手机关闭了定位功能或未授权定位权限，去授权？')
  await tap('取消')
  // Without a position the address wasn't taken over, so the form still asks for one.
  await tap('确认开通')
  await told('请定位店铺地址')
  await shown(/店铺所在的省市由手机定位得出/)
  standIn.position = { latitude: 22.6, longitude: 114.1 }
  await locate('某处')
  await fieldOf('手机号').fill('13900139000')
  await tap('请选择主营类目（最多选3项）')
  await screen.getByRole('checkbox', { name: '手机' }).click()
  await tap('取消')
  await chooseTypes()
  await fieldOf('微信号').fill('pengcheng')
  await tap('确认开通')
  await told('请定位店铺地址')
  const shops = () => backOffice.company.marketplaceShops.filter({ tenantId: 1 }).length
  // Nothing may be stored by the refused attempts, or the count of one at the end would prove
  // nothing.
  expect(shops()).toBe(0)

  // With 广东省 and 深圳市 in the answer, the form that was just refused can be confirmed without being
  // filled in again.
  backOffice.answer('GET', '/erp/erpZvtShop/getAddress', { code: 200, data: { result: { address_component: { province: '广东省', city: '深圳市' } } } })
  // The shop is registered before the reply is lost, so the page sees a failure although the shop
  // exists.
  backOffice.answer('POST', '/erp/erpZvtShop/registerShop', async (usual) => {
    await usual()
    throw new Error('Connection lost')
  })
  await tap('确认开通')
  await shown(/请先到“首页-Zelvo塘”查看/)
  await tap('知道了')
  // The second attempt must ask whether it is a repetition before anything is sent, which keeps
  // the number of shops at one.
  await tap('确认开通')
  await shown(/请确认这次不是重复提交/)
  expect(shops()).toBe(1)
})

test.each([
  ['administrator', '/pages-store/find-goods/stores/index', '/erp/zvt/getZvtHeadStatistics'],
  ['marketCompany', '/pages-company/zelvotang/index/index', '/erp/erpZvtMachine/getTotalCount'],
] as const)('the new shop of a %s counts nothing', async (as, open, path) => {
  // The counts arrive as null, as opposed to zeros, and the button must still read 0 in front of
  // its label.
  await launch({ as, open, before: ({ answer }) => void answer('GET', path, { code: 200, data: null }) })
  await expect.element(screen.getByRole('button', { name: /^0\s*已发布/ })).toBeVisible()
})
