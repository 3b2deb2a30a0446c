import type { PlainRoute, Twin, TwinPath } from '@/framework'
import type { RequestClient } from '@/service/client'
import type { sharedOperations } from '@/service/operations'
import { CompanyApi, companyRequest } from '@/service/company-request'
import { StoreApi, storeRequest } from '@/service/store-request'
import { useCompanyAuthStore, useStoreAuthStore } from '@/store/modules/auth'
import { useCompanyUserInfoStore, useStoreUserInfoStore } from '@/store/modules/user-info'

/** What differs between the twin screens of the two editions. */
export interface Edition {
  name: 'store' | 'company'
  request: RequestClient
  /** What both back offices offer. */
  api: ReturnType<typeof sharedOperations>
  /** `open(edition.screen('xianyu/goods-order/detail'), { id })` */
  screen: <Path extends TwinPath>(path: Path) => Twin<Path>
  auth: typeof useStoreAuthStore | typeof useCompanyAuthStore
  user: () => { userName?: string, avatar?: string }
  /** Of spinners and ticks. */
  color: string
  /** Of links and other coloured texts, dark enough to read. */
  textColor: string
  /** Of the tab screens' title bar. */
  bar: { background: string, text: 'black' | 'white' }
  /** The class of main buttons. */
  button: string
  myScreen: PlainRoute
}

export const storeEdition: Edition = {
  name: 'store',
  request: storeRequest,
  api: StoreApi,
  screen: path => `/pages-store/${path}`,
  auth: useStoreAuthStore,
  user: () => useStoreUserInfoStore().userInfo,
  color: 'var(--color-store)',
  textColor: '#D98200',
  bar: { background: '#FFFFFF', text: 'black' },
  button: 'bg-store-button text-black',
  myScreen: '/pages/my/index/index',
}

export const companyEdition: Edition = {
  name: 'company',
  request: companyRequest,
  api: CompanyApi,
  screen: path => `/pages-company/${path}`,
  auth: useCompanyAuthStore,
  user: () => useCompanyUserInfoStore().userInfo,
  color: '#116CCA',
  textColor: '#116CCA',
  bar: { background: '#116CCA', text: 'white' },
  button: 'bg-company-button text-white',
  myScreen: '/pages-company/my/index/index',
}
