import { expect, test, vi } from 'vitest'
import { refuse } from '#back-office/reply'
import { open, topScreen } from '@/framework/stack'
import { standIn } from '@/platform/stand-in'
import { giveFiles } from './files'
import { launch, screen, shown, told } from './launch'

const my = { as: 'administrator', open: '/pages/my/index/index' } as const

test.each([
  [1, '正在审核中', undefined, undefined],
  [2, '签署合同，开通钱包', undefined, undefined],
  [3, '审核未通过，重新申请', '/pages-store/my/wallet/register/index', undefined],
  [4, '立即开通', '/pages-store/my/wallet/introduction/index', undefined],
  [5, '查看', '/pages-store/my/wallet/home/index', '12,680.50'],
])('with the wallet in state %i the card says "%s"', async (status, text, leadsTo, balance = '0.00') => {
  await launch({ ...my, before: ({ store }) => store.wallets.get(1).status = status })
  await expect.element(screen.getByText(text)).toBeVisible()
  await expect.element(screen.getByText(balance).first()).toBeVisible()
  await screen.getByText(text).click()
  await expect.poll(() => topScreen()!.route).toBe(leadsTo ?? my.open)
})

test('until the wallet is released to the tenant, every way to it tells so', async () => {
  await launch({ ...my, before: ({ store }) => store.configuration.get('wallet_ids').configValue = '11, 1' })
  await screen.getByText('内测中').click()
  await expect.element(screen.getByText(/钱包功能正在内测中/)).toBeVisible()
  await screen.getByText('确定').click()
  await screen.getByText('采货资金(元)').click()
  await expect.element(screen.getByText(/钱包功能正在内测中/)).toBeVisible()
})

test.each(['/system/config/configKey/wallet_ids', '/erp/wallet/openStatus'])('without an answer from %s nothing is said of the wallet', async (path) => {
  let restore = () => {}
  await launch({ ...my, before: ({ answer }) => restore = answer('GET', path, () => refuse('系统繁忙')) })
  await expect.element(screen.getByText('加载失败，点击重试')).toBeVisible()
  expect(screen.getByText('--', { exact: true }).elements()).toHaveLength(2)
  restore()
  // Whoever taps a way is led there once the wallet is known.
  await screen.getByText('采货资金(元)').click()
  await expect.poll(() => topScreen()!.route).toBe('/pages-store/my/wallet/home/index')
})

test('a clerk finds no way to branches and operators', async () => {
  await launch({ as: 'clerk', open: my.open })
  await expect.element(screen.getByText('销售渠道')).toBeVisible()
  await expect.element(screen.getByText('店员管理')).not.toBeInTheDocument()
})

test('a dealer invites others and sees what came of it', async () => {
  await launch({ as: 'administrator', open: '/pages-store/my/distribution/index' })
  const cards: unknown[] = []
  standIn.wechat = async card => void cards.push(card)
  await expect.element(screen.getByText('我的邀请人：自己注册')).toBeVisible()
  await screen.getByText('保存分销码').click()
  await told('保存成功')
  expect(standIn.departures.at(-1)).toMatchObject({ kind: 'album', picture: expect.stringContaining('data:image') })
  await screen.getByText('分享给好友').click()
  await expect.poll(() => cards).toMatchObject([{
    title: '【陈志强】邀请你使用【Zelvo管家】，已有9999+同行正在使用',
    miniProgram: { path: '/pages/common/register/index?scene=ZV138000' },
  }])

  await screen.getByText('成交记录').click()
  await expect.element(screen.getByText('年度会员（￥1980）')).toBeVisible()
  await expect.element(screen.getByText('2,179.00').last()).toBeVisible()
  await screen.getByText('邀请记录').click()
  await expect.element(screen.getByText('南山数码城')).toBeVisible()
  expect(screen.getByText('复制').elements()).toHaveLength(2)
})

test('an invitation code that didn\'t come can be asked for again, and a failed invitation goes out once', async () => {
  const refused = ['/system/dis/getDistributionCenter', '/third/api/common/miniapp/getRegisterQrcode']
  const restores: (() => void)[] = []
  await launch({
    as: 'administrator',
    open: '/pages-store/my/distribution/index',
    before: ({ answer }) => restores.push(...refused.map(path => answer('GET', path, () => refuse('系统繁忙')))),
  })
  const retry = screen.getByText('加载失败，点击重试')
  await expect.element(retry).toBeVisible()
  restores[0]!()
  await retry.click()
  await expect.element(screen.getByText('ZV138000')).toBeVisible()
  restores[1]!()
  await retry.click()
  await expect.element(screen.getByAltText('邀请二维码')).toBeVisible()

  const share = vi.fn().mockRejectedValue(new Error('Not sent'))
  standIn.wechat = share
  await screen.getByText('分享给好友').click()
  await told('分享失败')
  expect(share).toHaveBeenCalledTimes(1)
})

test('the code of customer service goes into the album, for WeChat to open it there', async () => {
  await launch({ as: 'administrator', open: '/pages-store/my/service/index' })
  await screen.getByText('保存相册', { exact: true }).click()
  await told('保存成功')
  expect(standIn.departures.at(-1)).toMatchObject({ kind: 'album', picture: screen.getByAltText('售前咨询二维码').element().getAttribute('src') })
})

test('feedback goes out once everything on it is stored', async () => {
  const { backOffice } = await launch({ as: 'clerk', open: '/pages-store/my/feedback/index' })
  const stored = Promise.withResolvers<void>()
  backOffice.answer('POST', '/third/api/common/hw_obs/uploadFileReturnObsUrl', async (usual) => {
    await stored.promise
    return usual()
  })
  giveFiles(new File(['picture'], 'one.png', { type: 'image/png' }))
  await screen.getByLabelText('添加').first().click()
  await screen.getByText('相册选照片').click()
  const submit = screen.getByText('提交')
  const text = screen.getByPlaceholder(/^说说您的需求/)
  for (const [description, message] of [['', '请输入需求描述'], ['一二三四五六七八九', '请输入10个字以上'], ['希望可以按颜色统计库存', '照片未上传完成或上传失败']] as const) {
    await text.fill(description)
    await submit.click()
    await told(message)
  }
  stored.resolve()
  await expect.element(screen.getByText('上传成功')).toBeVisible()
  await screen.getByText('产品改进').click()
  await submit.click()
  await told('您的声音就是我们最大的支持，谢谢您的反馈')
  expect(backOffice.requests.at(-1)!.body).toEqual({
    demandSource: 'APP',
    type: '2',
    demandDescribe: '希望可以按颜色统计库存',
    imageFirstUrl: expect.stringContaining('blob:'),
  })
  await expect.element(text).toHaveValue('')
})

test('a company sends its feedback to its own back office', async () => {
  const { backOffice } = await launch({ as: 'company', open: '/pages-company/my/feedback/index' })
  giveFiles(new File(['picture'], 'one.png', { type: 'image/png' }))
  await screen.getByLabelText('添加').first().click()
  await screen.getByText('相册选照片').click()
  await expect.element(screen.getByText('上传成功')).toBeVisible()
  await screen.getByPlaceholder(/^说说您的需求/).fill('希望可以按颜色统计库存')
  await screen.getByText('提交').click()
  await told('您的声音就是我们最大的支持，谢谢您的反馈')
  expect(backOffice.company.feedback.rows).toMatchObject([{ type: '1', imageFirstUrl: expect.any(String) }])
})

test('what comes late has the place that it had at the last start: nothing moves under a finger', async () => {
  const { backOffice, restart } = await launch({ as: 'administrator' })
  const places = async () => {
    const sell = screen.getByText('卖货').element().getBoundingClientRect().top
    await open('/pages/my/index/index')
    await shown('销售渠道')
    return [sell, screen.getByText('分店管理').element().getBoundingClientRect().left]
  }
  await expect.poll(() => document.querySelector('.van-swipe')).toBeTruthy()
  const known = await places()

  for (const path of ['/system/sysBannerInfo/list', '/system/config/configKey/sys.open.dis'])
    backOffice.answer('GET', path, () => new Promise(() => {}))
  await restart()
  expect(await places()).toEqual(known)
})
