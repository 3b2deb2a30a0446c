import { expect, test } from 'vitest'
import { fieldOf, launch, screen, shown, told } from './launch'

const tap = (name: string) => screen.getByText(name, { exact: true }).last().click()

/** In a drawer that closes by itself. */
async function choose(row: string, choice: string) {
  await tap(row)
  await screen.getByRole('radio', { name: choice }).click()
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

test('a store opens its shop from the hub with a confirmed number, and finds it there', async () => {
  const { backOffice } = await launch({ as: 'newStore', open: '/pages-store/tongshou/index/index', query: { tabIndex: 1 } })
  await tap('下一步，填写信息')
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
  await expect.poll(() => backOffice.store.captchas.rows.length).toBe(1)
  await screen.getByPlaceholder('请输入图片验证码').fill(backOffice.store.captchas.rows[0]!.text)
  await tap('确认')
  await told('验证码获取成功')
  await fieldOf('验证码').fill(backOffice.store.smsCodes.get('13699990001').code)

  await tap('请选择主营类目（最多选3项）')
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
  expect(backOffice.store.marketplaceShops.get({ tenantId: 2 })).toMatchObject({ shopName: '嘉怡手机', cityName: '深圳市', address: '', shopStatus: 1, identityType: '门店商家' })
  expect(backOffice.store.marketplaceShops.get({ tenantId: 2 })).not.toHaveProperty('verCode')
  await shown('已发布')
})

test('a company changes its shop; what it leaves alone goes back as it came', async () => {
  // Whether it is shown was never said.
  const { backOffice } = await launch({ as: 'marketCompany', open: '/pages-company/zelvotang/index/index', before: ({ company }) => Object.assign(company.marketplaceShops.get({ tenantId: 2 }), { shopStatus: undefined }) })
  const shop = { ...backOffice.company.marketplaceShops.get({ tenantId: 2 }) }
  await tap('店铺设置')
  await shown('微信号')
  await fieldOf('简称').fill('小陈靓机')
  await tap('保存')
  await told('保存成功')
  await shown('小陈靓机')
  expect(backOffice.company.marketplaceShops.get({ tenantId: 2 })).toEqual({ ...shop, shopName: '小陈靓机', shopStatus: 2 })
})

test('a place in no city opens no shop of a company', async () => {
  const { backOffice } = await launch({
    as: 'company',
    open: '/pages-company/zelvotang/store-add/index',
    before: ({ answer }) => void answer('GET', '/erp/erpZvtShop/getAddress', { code: 200, data: { result: { address_component: { province: '', city: '' } } } }),
  })
  await fieldOf('简称').fill('鹏城数码')
  await locate('某处')
  await fieldOf('手机号').fill('13900139000')
  await tap('请选择主营类目（最多选3项）')
  await screen.getByRole('checkbox', { name: '手机' }).click()
  await tap('取消')
  await chooseTypes()
  await fieldOf('微信号').fill('pengcheng')
  await tap('确认开通')
  await told('请定位店铺地址')
  expect(backOffice.company.marketplaceShops.some({ tenantId: 1 })).toBe(false)
})

test.each([
  ['administrator', '/pages-store/find-goods/stores/index', '/erp/zvt/getZvtHeadStatistics'],
  ['marketCompany', '/pages-company/zelvotang/index/index', '/erp/erpZvtMachine/getTotalCount'],
] as const)('the new shop of a %s counts nothing', async (as, open, path) => {
  await launch({ as, open, before: ({ answer }) => void answer('GET', path, { code: 200, data: null }) })
  await expect.element(screen.getByRole('button', { name: /^0\s*已发布/ })).toBeVisible()
})
