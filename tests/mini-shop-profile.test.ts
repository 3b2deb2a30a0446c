/*
 * Drives the shop settings screens in a browser against a simulated back office, then compares
 * what was stored or sent. The first test takes one save through its checks, where a refused save
 * names what is missing, until a machine can be shared. The second lets the profile fail to load
 * and saves it unchanged after a retry, and the third reads the body sent for the receivers'
 * permissions. Replies are replaced through backOffice.answer, whose returned function lets the
 * usual reply through again.
 */
import type { ShareSetting } from '@/records/mini-shop'
import { expect, test } from 'vitest'
import { refuse } from '#back-office/reply'
import { open } from '@/framework'
import { topScreen } from '@/framework/stack'
import { standIn } from '@/platform/stand-in'
import { giveFiles } from './files'
import { fieldOf, launch, screen, told } from './launch'

const settings = '/pages-store/mall/store-setting/index'
const save = screen.getByText('保存', { exact: true })

/**
 * The file is laid ready before the taps that ask for it. The name also serves as content, so two
 * photos differ in their bytes.
 */
async function givePhoto(at: number, name: string) {
  giveFiles(new File([name], `${name}.png`, { type: 'image/png' }))
  await screen.getByLabelText('添加').nth(at).click()
  await screen.getByText('相册选照片').click()
}

test('a store that has just opened can share its machines once its shop has a name', async () => {
  const { backOffice } = await launch({ as: 'newStore' })
  const { machineId } = backOffice.store.machines.find({ tenantId: 2, machineStatus: 2 })!
  await open('/pages-store/mall/detail/index', { machineId })
  await screen.getByText('分享').click()
  await expect.element(screen.getByText(/请完善店铺信息后继续！/)).toBeVisible()
  await screen.getByText('去设置').click()

  const name = screen.getByPlaceholder('请输入店铺名称')
  await save.click()
  await told('请输入店铺名称')
  await name.fill('嘉怡手机')
  await save.click()
  await told('请定位店铺地址')

  // Its address says enough.
  standIn.position = null
  await screen.getByText('请定位店铺地址').last().click()
  await screen.getByPlaceholder('请输入地址').fill('深圳市华强北路1002号')
  await screen.getByText('确定').click()

  await save.click()
  await told('请输入负责人手机号')
  // Eleven digits aren't enough: a number beginning with 128 is refused, while one with 138
  // passes.
  await fieldOf('手机号').fill('12800138002')
  await save.click()
  await told('手机号有误')
  await fieldOf('手机号').fill('13800138002')

  // Confirming the picker untouched counts as incomplete. Cancelling leaves the hours empty, which
  // the save accepts, hence the tradeStartTime of '' at the end.
  await screen.getByText('几点 至 几点').click()
  await screen.getByText('确认').click()
  await told('请选择完整的营业时间')
  await screen.getByText('取消').click()

  // The code is on its way; without it, the shop would have none.
  const stored = Promise.withResolvers<void>()
  // Holding the upload until stored resolves makes sure that the next save meets an unfinished
  // photo.
  const upload = backOffice.answer('POST', '/third/api/common/hw_obs/uploadFile', async (usual) => {
    await stored.promise
    return usual()
  })
  await givePhoto(1, 'code')
  await save.click()
  await told('照片未上传完成，请稍候')
  stored.resolve()
  upload()
  await screen.getByText('上传成功').findElement()
  await givePhoto(0, 'front')
  await expect.poll(() => screen.getByText('上传成功').elements()).toHaveLength(2)
  // A colleague was faster; the shop still has one profile.
  const { id } = backOffice.store.miniShops.insert({ tenantId: 2, storeName: '嘉怡' })
  await save.click()
  await told('保存成功')
  // The row was inserted after the page had opened, so the save has to learn its id late; with
  // that id it updates the row in place of adding a second.
  expect(backOffice.requests.findLast(({ path }) => path.endsWith('/erp/store/insertOrUpdate'))!.body.id).toBe(id)

  await expect.poll(() => topScreen()!.route).toBe('/pages-store/mall/detail/index')
  expect(backOffice.store.miniShops.find({ tenantId: 2 })).toMatchObject({
    storeName: '嘉怡手机',
    addressDetailed: '深圳市华强北路1002号',
    address: '',
    latitude: 0,
    longitude: 0,
    phone: '13800138002',
    imageLists: [expect.any(String)],
    weChatCode: expect.stringMatching(/./),
    tradeStartTime: '',
  })
  await screen.getByText('分享').click()
  await expect.element(screen.getByText('分享至')).toBeVisible()
})

test.each([
  ['administrator', settings, 'store'],
  ['company', '/pages-company/mall/store-setting/index', 'company'],
] as const)('a profile of the %s that couldn\'t be loaded isn\'t overwritten, and one saved as it was stays so', async (as, route, edition) => {
  let allow = () => {}
  const { backOffice } = await launch({ as })
  allow = backOffice.answer('GET', '/erp/store/getList', () => refuse('系统繁忙'))
  await open(route)
  await expect.element(screen.getByText('加载失败，点击重试')).toBeVisible()
  // A save from a form that never got its data would replace the stored profile with blanks.
  await expect.element(save).not.toBeInTheDocument()
  allow()
  // A copy, so that a row changed in place by the save isn't compared with itself.
  const before = structuredClone(backOffice[edition].miniShops.get({ tenantId: 1 }))
  await screen.getByText('加载失败，点击重试').click()
  await expect.element(fieldOf('详细地址')).toHaveValue(before.address!)
  await save.click()
  await told('保存成功')
  expect(backOffice[edition].miniShops.filter({ tenantId: 1 })).toEqual([before])
})

test('what receivers may do is saved for every audience', async () => {
  const { backOffice } = await launch({ as: 'administrator' })
  backOffice.answer('GET', '/erp/share/getList', async (usual) => {
    const reply = await usual()
    const more = { name: '会员', list: [{ id: 9, settingsName: '可预订机器', settingsStatus: 0 }, { id: 10, settingsName: '可查看库存', settingsStatus: '1' }] }
    return { ...reply, data: [...reply.data as object[], more] }
  })
  await open('/pages-store/mall/share-setting/index')
  await screen.getByLabelText('同行可查看机器的IMEI').click()
  await screen.getByLabelText('会员可预订机器').click()
  await expect.element(screen.getByLabelText('会员可查看库存')).toBeChecked()
  await save.click()
  await told('保存成功')
  const sent: ShareSetting[] = backOffice.requests.at(-1)!.body
  // Id 9 went from 0 to 1 by its tap, while the untouched 10 goes back as the text '1' it came as.
  // The groups are flattened into one body.
  expect(sent.map(({ id, settingsStatus }) => [id, settingsStatus])).toEqual([[1, 0], [2, 1], [3, 0], [4, 1], [5, 1], [6, 0], [9, 1], [10, '1']])
})
