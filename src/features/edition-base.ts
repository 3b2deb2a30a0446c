import type { PlainRoute, Twin, TwinPath } from '@/framework'
import type { Id } from '@/records/reply'
import type { RequestClient } from '@/service/client'
import { companyRequest } from '@/service/company-request/client'
import { storeRequest } from '@/service/store-request/client'
import { useCompanyAuthStore, useStoreAuthStore } from '@/store/modules/auth'
import { useCompanyUserInfoStore, useStoreUserInfoStore } from '@/store/modules/user-info'
import { amountMasks } from '@/utils/common/amounts'

/** An edition without its catalogue of operations: what stands on the first screens of a start needs no more. */
export interface EditionBase {
  name: 'store' | 'company'
  request: RequestClient
  /** `open(edition.screen('xianyu/goods-order/detail'), { id })` */
  screen: <Path extends TwinPath>(path: Path) => Twin<Path>
  auth: typeof useStoreAuthStore | typeof useCompanyAuthStore
  user: () => { userId?: Id, tenantId?: Id, userName?: string, phonenumber?: string, avatar?: string | null }
  /** In place of an amount that the user may not see. */
  amountMask: string
  /** Of the texts on the tab screens' title bar, and so of its background. */
  bar: 'black' | 'white'
  myScreen: PlainRoute
}

export const storeBase: EditionBase = {
  name: 'store',
  request: storeRequest,
  screen: path => `/pages-store/${path}`,
  auth: useStoreAuthStore,
  user: () => useStoreUserInfoStore().userInfo,
  amountMask: amountMasks.store,
  bar: 'black',
  myScreen: '/pages/my/index/index',
}

export const companyBase: EditionBase = {
  name: 'company',
  request: companyRequest,
  screen: path => `/pages-company/${path}`,
  auth: useCompanyAuthStore,
  user: () => useCompanyUserInfoStore().userInfo,
  amountMask: amountMasks.company,
  bar: 'white',
  myScreen: '/pages-company/my/index/index',
}
