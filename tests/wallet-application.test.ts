/*
 * Plays a new store's way to its wallet on the real screens, from the application form with its
 * photos and banks to the rejection, the second application and the two cards. The helpers work
 * the screen as a user would, while `writeDocument` and `bank` change what the simulated back
 * office reads from a photo or decides. Results are checked on the screen or in
 * `backOffice.requests`, the log of what was sent. Scripted replies from `backOffice.answer` stay
 * in force until the function they return is called.
 */
import type { BackOffice } from '#back-office/index'
import { expect, test } from 'vitest'
import { userEvent } from 'vitest/browser'
import { showAgain, topScreen } from '@/framework/stack'
import { bank, writeDocument } from './bank'
import { giveFiles } from './files'
import { launch, screen, shown, told } from './launch'

const form = '/pages-store/my/wallet/register/index'
/**
 * Where the text stands more than once, the last one in the document is tapped.
 */
const tap = (text: string) => screen.getByText(text, { exact: true }).last().click()
const field = (placeholder: string) => screen.getByPlaceholder(placeholder)

/** The wallet is released to the second store, too. */
const released = ({ store }: BackOffice) => void (store.configuration.get('wallet_ids').configValue = '1,2')
/**
 * A `before` of its own replaces `released`, so a test that seeds data has to release the wallet
 * itself.
 */
const apply = (before = released) => launch({ as: 'newStore', open: form, before })

const photo = (size = 60_000) => new File([new Uint8Array(size)], 'photo.jpg', { type: 'image/jpeg' })

/**
 * The file is handed over before the tap that picks from the album. Upload and recognition may
 * still run when this returns, so callers wait for their effects.
 */
async function photograph(caption: string, file = photo()) {
  await screen.getByLabelText(`添加${caption}`).click()
  giveFiles(file)
  await tap('相册选照片')
}

const captions = ['营业执照副本正面照片', '法人身份证正面照片', '法人身份证反面照片', '法人手持身份证正面照片', '法人手持身份证反面照片'] as const

/**
 * The placeholder is tapped as plain text to open the list. Bank and branch are chosen in the same
 * way.
 */
async function chooseBank(placeholder: string, name: string) {
  await tap(placeholder)
  await field('请输入银行名称').fill(name)
  await tap(name)
}

test('a store applies, is rejected, applies again and gets its wallet with both cards', async () => {
  const { backOffice } = await launch({ as: 'newStore', open: '/pages/my/index/index', before: released })
  await tap('立即开通')
  await shown('使用Zelvo一年可获取借款额度，最低30万')
  await tap('立即开通')
  await expect.element(field('请输入企业名称')).toHaveValue('嘉怡手机店')
  expect(screen.getByText('请先完善企业信息/企业法人信息').elements()).toHaveLength(2)

  await writeDocument(backOffice, { kind: 'licence', name: '福田区嘉怡手机店', cardNo: '92440300MA5H1A2B3C', type: 3 })
  // The check digit is wrong on purpose: the weighted sum of the first 17 digits is 208, and 208
  // mod 11 is 10, which calls for a final 2. The form must take over what was read and still
  // refuse it.
  await writeDocument(backOffice, { kind: 'identity', name: '何嘉怡', cardNo: '310101199108050023' })
  await tap('提交')
  await told('请上传营业执照正面')
  for (const caption of captions)
    await photograph(caption)
  await expect.element(field('请输入身份号码')).toHaveValue('310101199108050023')
  // The field began with the store's own name, so what the licence says has replaced it.
  await expect.element(field('请输入企业名称')).toHaveValue('福田区嘉怡手机店')

  await tap('提交')
  await told('身份号码格式不正确')
  await field('请输入身份号码').fill('310101199108050022')
  await tap('提交')
  await told('请选择充值卡开户行')
  // This bank also needs its branch. The second card, at 招商银行, gets through without one.
  await chooseBank('请选择充值卡开户行', '农村信用合作联社')
  await tap('提交')
  await told('请选择充值卡开户支行')
  await chooseBank('请选择充值卡开户支行', '广东省福田区农村信用合作联社')
  await field('请输入充值卡卡号').fill('6217281234500007766')
  await chooseBank('请选择提现卡开户行', '招商银行')
  await field('请输入提现卡卡号').fill('6214830000001234')

  // Only "true" is a success.
  const restore = backOffice.answer('POST', '/erp/wallet/auditSubmit', { code: 200, data: false })
  await tap('提交')
  await told('提交失败，请重试')
  expect(topScreen()!.route).toBe(form)
  // From here on the usual answer is back, and the same filled form can be sent again.
  restore()
  await tap('提交')
  await shown('开通申请已提交')
  await tap('确定')
  await shown('正在审核中')

  await bank(backOffice, '申请开通钱包', '拒绝', '营业执照照片不清晰')
  // The decision fell in the back office while the screen stood, so the screen has to be shown
  // anew before it can tell of it.
  await showAgain()
  await tap('审核未通过，重新申请')
  await shown('营业执照照片不清晰')
  await expect.element(field('请输入提现卡卡号')).toHaveValue('6214830000001234')
  // One 删除 for each of the five captions: the photos came back with the form, which can be sent
  // again untouched.
  expect(screen.getByLabelText('删除').elements()).toHaveLength(5)
  await tap('提交')
  await tap('确定')
  await bank(backOffice, '申请开通钱包', '通过')
  await bank(backOffice, '待签署合同', '签署')
  await showAgain()
  await tap('查看')
  await tap('银行卡管理')
  await shown('6217281234500007766')
  await tap('资金提现卡')
  await shown('6214830000001234')
})

test('what was read from a photo counts only while the photo is there', async () => {
  const { backOffice } = await apply()
  // Holds back the answer about the identity card until the photo is gone and another name is
  // typed.
  const answered = Promise.withResolvers<void>()
  backOffice.answer('GET', '/erp/wallet/idCardInfo', async () => {
    await answered.promise
    return { code: 200, data: { name: '何嘉怡', cardNo: '310101199108050022' } }
  })
  await photograph('法人身份证正面照片')
  await shown('正在识别')
  await screen.getByLabelText('删除').click()
  await field('请输入姓名').fill('何小怡')
  answered.resolve()
  // A second upload gives the late answer time to arrive before the name is looked at.
  await photograph('法人身份证反面照片')
  await expect.poll(() => backOffice.requests.filter(({ path }) => path.includes('uploadFile')).length).toBe(2)
  await expect.element(field('请输入姓名')).toHaveValue('何小怡')
})

test('a photo goes out as it was taken, up to 5 MB', async () => {
  const { backOffice } = await apply()
  // One byte above the limit, which counts 1 MB as 1,000,000 bytes.
  await photograph('营业执照副本正面照片', photo(5_000_001))
  await told('文件大小最大5MB')
  await photograph('营业执照副本正面照片', photo(5_000_000))
  // A single entry shows that the larger file was not sent, and its size that the photo wasn't
  // compressed.
  await expect.poll(() => backOffice.requests.filter(({ path }) => path.includes('uploadFile')).map(({ body }) => body.file.size)).toEqual([5_000_000])
})

test('a company has company accounts, whoever says that it is one', async () => {
  const { backOffice } = await apply(({ store }) => {
    // The cast will do, as `released` reads nothing but `store`.
    released({ store } as BackOffice)
    store.walletApplications.insert({ tenantId: 2, companyName: '嘉怡手机店', companyId: '92', idName: '何嘉怡', idCard: '31', authPhone: '13800138002', auditType: 3, buyBuildCardType: 0, sellBuildCardType: 1 })
  })
  const personal = screen.getByRole('radio', { name: /个人账户/ })
  await expect.element(personal.first()).toHaveAttribute('aria-checked', 'true')
  await writeDocument(backOffice, { kind: 'licence', name: '深圳市嘉怡科技有限公司', cardNo: '91440300MA5H1A2B3C', type: 2 })
  await photograph('营业执照副本正面照片')
  await expect.element(personal.first()).toHaveAttribute('aria-checked', 'false')
  // Once the licence names a company, a tap can't bring the personal account back.
  await personal.first().click()
  await expect.element(personal.first()).toHaveAttribute('aria-checked', 'false')
})

test('the bank search waits for a second character, and answers the last one typed', async () => {
  const { backOffice } = await apply(({ store }) => {
    released({ store } as BackOffice)
    // Without a bank name the placeholder stands in the form, and that is what the next step taps.
    store.walletApplications.insert({ ...store.walletApplications.get(1), tenantId: 2, buyCapitalBankOpenName: '' })
  })
  const asked = () => backOffice.requests.filter(({ path }) => path.includes('backingBank')).map(({ query }) => query.keyWord)
  await tap('请选择充值卡开户行')
  await shown('中国工商银行')
  await field('请输入银行名称').click()
  await userEvent.keyboard('中')
  // Typed apart from the first character, so that a search for 中 alone would show in the log.
  await userEvent.keyboard('国农')
  await shown('中国农业银行')
  await userEvent.keyboard('业')
  await expect.element(screen.getByText('中国建设银行')).not.toBeInTheDocument()
  expect(asked()[0]).toBe('')
  expect(asked()).not.toContain('中')
  expect(asked().at(-1)).toBe('中国农业')
  await field('请输入银行名称').fill('')
  await shown('中国建设银行')
  // Not every bank has a number.
  backOffice.answer('GET', '/erp/wallet/backingBank', { code: 200, data: [{ bankName: '南山村镇银行' }, { bankName: '龙华村镇银行' }] })
  await field('请输入银行名称').fill('村镇')
  await shown('南山村镇银行')
  await shown('龙华村镇银行')
})
