/*
 * Runs the app's Pinia-style stores against a launched app and a back office that the tests
 * control. Each test calls launch before it uses a store, then calls the store's methods directly
 * and reads state, storage, the screen or the recorded requests. backOffice.requests holds what
 * was sent, and backOffice.answer sets the reply for one method and path. The tests share a theme:
 * what belongs to one user or session must survive a restart or a return, but never reach the next
 * one.
 */
import type { PurchaseDraft } from '@/records/baskets'
import { expect, test } from 'vitest'
import { standIn } from '@/platform/stand-in'
import { storage } from '@/platform/storage'
import { useCompanyAuthStore, useStoreAuthStore } from '@/store/modules/auth'
import { useInboundBasket, useOutboundBasket } from '@/store/modules/baskets'
import { useCompanyXianyuStore } from '@/store/modules/company-xianyu'
import { useLocationStore } from '@/store/modules/location'
import { useStoreQualityCategoryStore } from '@/store/modules/quality-category'
import { useStorePermissionStore } from '@/store/modules/store-permission'
import { useStoreWallet } from '@/store/modules/wallet'
import { checkStorePermi } from '@/utils/common/permission'
import { launch, screen } from './launch'

/**
 * The cast lets a draft go without the other fields of PurchaseDraft. Amounts may be numbers or
 * text, since the basket has to total both.
 */
const draft = (uuid: string, imeiNoFirst: string, purchaseAmount: number | string) => ({ uuid, imeiNoFirst, purchaseAmount }) as PurchaseDraft

test('the inbound basket counts, checks and outlives a restart', async () => {
  const { backOffice, restart } = await launch({ as: 'company' })
  await screen.getByText('王建国').findElement()
  const basket = useInboundBasket()
  await basket.setDataList([draft('a', '111', 100), draft('b', '222', 0.5)])
  // A second setDataList adds to the rows and doesn't replace them: 2 + 1 = 3. The text '20' must
  // be added as a number, so 100 + 0.5 + 20 gives '120.50'.
  await basket.setDataList([draft('c', '333', '20')])
  expect([basket.dataListTotal, basket.dataListTotalFee]).toEqual([3, '120.50'])

  // No row has the uuid x, and the refused draft must not slip in as a new row: the list read
  // after the restart has just b and c.
  await expect(basket.updateDataList(draft('x', '', 0))).rejects.toThrow()
  await basket.updateDataList(draft('b', '223', 1))
  await basket.removeDataList(['a'])

  // Emptied in place, so that the count below covers checkImei alone.
  backOffice.requests.length = 0
  // 333 belongs to row c, so asking for row b finds the duplicate in the basket itself, and no
  // request is needed.
  expect(await basket.checkImei('333', 'b')).toEqual({ imei: '333', msg: '手动入库有IMEI重复' })
  expect(backOffice.requests).toHaveLength(0)
  const stock = backOffice.answer('POST', '/erp/purchase/checkPurchaseSimpleProductImei', { code: 200, msg: '校验成功' })
  // Row c may keep its own 333, so the basket has no objection and the back office decides. Both
  // of its replies have code 200: the msg tells a free number (false) from one in stock.
  expect(await basket.checkImei('333', 'c')).toBe(false)
  stock()
  backOffice.answer('POST', '/erp/purchase/checkPurchaseSimpleProductImei', { code: 200, msg: '已存在' })
  expect(await basket.checkImei('444', 'c')).toEqual({ imei: '444', msg: '库存中有IMEI重复' })

  await restart()
  // The store is fetched anew, because the earlier basket variable belongs to the app before the
  // restart.
  expect(useInboundBasket().dataList.map(({ uuid }) => uuid)).toEqual(['b', 'c'])

  // Nor does the next user share their machines unasked.
  storage.set('storage_zvtflag_switch_key', '1')
  await useCompanyAuthStore().userLogOut()
  expect([useInboundBasket().dataList, storage.get('storage_zvtflag_switch_key')]).toEqual([[], undefined])
})

test('an outbound basket is found only by the user who filled it, and is gone after signing out', async () => {
  await launch({ as: 'administrator' })
  await screen.getByText('陈志强').findElement()
  const auth = useStoreAuthStore()
  const basket = useOutboundBasket()
  await basket.setDataList({ machineList: [], accessoryList: [] })

  // The same basket object follows whoever is signed in: the second account sees an empty array,
  // and the first finds its two lists again on return.
  await auth.userLogin({ account: '13800138001', password: '123456' })
  expect(basket.dataList).toEqual([])
  await auth.userLogin({ account: '13800138000', password: '123456' })
  expect(basket.dataList).toEqual({ machineList: [], accessoryList: [] })

  storage.set('storage_mall_switch_key', true)
  useStoreWallet().setData({ walletId: 1 } as never)
  // An empty text in place of a wallet must leave the stored one alone.
  useStoreWallet().setData('')
  expect(useStoreWallet().getWallet).toEqual({ walletId: 1 })
  await auth.userLogOut()
  expect(basket.dataList).toEqual([])
  // Reading the keys into one array shows by position which of them outlived the sign-out.
  expect(['storage_mall_switch_key', 'store-matchine-pj-outbound', 'store-wallet', 'store-token'].map(key => storage.get(key)))
    .toEqual([undefined, undefined, undefined, undefined])
})

test('what the last session was allowed, a late answer doesn\'t allow the next', async () => {
  const { backOffice } = await launch({ as: 'company' })
  // Held open by hand, so that both replies arrive after the sessions are cleared.
  const late = Promise.withResolvers<void>()
  for (const path of ['/erp/xy/store/getStoreStatistics', '/system/tenant/getTenantPurview']) {
    backOffice.answer('GET', path, async () => {
      await late.promise
      return { code: 200, authStatus: 3, data: { accountDetail: 1, eleFlag: 1 } }
    })
  }
  const company = useCompanyXianyuStore()
  const store = useStorePermissionStore()
  useStoreAuthStore().token = 'theirs'
  // Neither call is awaited here: both must have begun under the old session before clearStorage
  // runs.
  const answers = [company.updatePermission(), store.updatePermission()]
  useCompanyAuthStore().clearStorage()
  useStoreAuthStore().clearStorage()
  late.resolve()
  // Whether an outdated update resolves or rejects doesn't matter, but both must have ended before
  // the state is read, or the check would pass too early.
  await Promise.allSettled(answers)
  expect([company.isPermission, store.showAccountDetail, store.showElm]).toEqual([false, false, 0])
})

test('a sign-in ends the other edition\'s session even when the user record does not come', async () => {
  const { backOffice } = await launch({ as: 'administrator' })
  // Set after the launch, so that the failure meets the new sign-in and not the administrator's
  // start.
  backOffice.answer('GET', '/system/user/getInfo', { code: 500, msg: '系统繁忙' })
  await expect(useCompanyAuthStore().userLogin({ account: 'demo', password: '123456' })).rejects.toMatchObject({ code: 500 })
  // The sign-in rejects, yet the company session stands and the store's token and user are gone.
  // Clearing the other edition therefore can't wait for the user record.
  expect([storage.get('store-token'), storage.get('store-userInfo'), useCompanyAuthStore().isLogin]).toEqual([undefined, undefined, true])
})

test('the position is asked for once, and a refusal leads to the settings', async () => {
  // The position is refused before the app starts, so no earlier place can be on hand.
  const { backOffice } = await launch({ as: 'administrator', before: () => standIn.position = null })
  const location = useLocationStore()
  // A refusal resolves with its message and doesn't throw. With false as the second argument no
  // dialog opens; the call without arguments below does open it.
  expect(await location.initLocation(false, false)).toBe('getLocation:fail')
  expect(screen.getByText('去授权').query()).toBeNull()
  expect(await location.initLocation()).toBe('getLocation:fail')
  await screen.getByText('去授权', { exact: true }).click()
  expect(standIn.departures).toMatchObject([{ text: 'app-settings:' }])

  standIn.position = { latitude: 22.5, longitude: 114 }
  const place = await location.initLocation()
  expect(place).toMatchObject({ latitude: 22.5, longitude: 114, city: expect.any(String) })
  // Latitude comes first in the query, joined to the longitude by a comma.
  expect(backOffice.requests.at(-1)!.query).toEqual({ location: '22.5,114', refresh: '0' })
  // With the position refused again, a fresh request would give the fail message. Getting
  // provinceCity shows that the kept place was used.
  standIn.position = null
  expect(await location.initLocation()).toEqual(location.provinceCity)

  standIn.position = { latitude: 20, longitude: 115 }
  backOffice.answer('GET', '/erp/zvt/getAddress', { code: 200, data: { result: null } })
  // Passing true asks again in spite of the kept place. An address without a result leaves
  // province and city empty but keeps the new coordinates.
  expect(await location.initLocation(true)).toEqual({ province: '', city: '', latitude: 20, longitude: 115 })
})

test('rights: any one asked key passes, a star passes all, nothing asked passes nobody', async () => {
  const passes = checkStorePermi as (keys: string[]) => boolean
  await launch({ as: 'clerk' })
  await screen.getByText('林小芳').findElement()
  // The clerk passes the first list by one key out of two. Case counts, and asking for the star is
  // not the same as holding it.
  expect([['store_delete', 'syncSell_select'], ['store_delete'], ['SYNCSELL_SELECT'], ['*:*:*'], []].map(passes))
    .toEqual([true, false, false, false, false])
  await useStoreAuthStore().userLogin({ account: '13800138000', password: '123456' })
  expect([['anything'], []].map(passes)).toEqual([true, false])

  const tenant = useStorePermissionStore()
  // Object.assign returns the store itself, so each flag is read back through its getter. Null
  // counts as allowed; 0 does not.
  expect([1, null, 0].map(flag => Object.assign(tenant, { accountDetail: flag }).showAccountDetail)).toEqual([true, true, false])
  expect(['2', 3, 4, 0, ''].map(useStoreQualityCategoryStore().isOpenCategory)).toEqual([true, true, false, false, false])
})
