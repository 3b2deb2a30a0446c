import type { MiniShop } from '../shops'
import type { ShopLayout } from './layouts'
import type { WindowSource } from './requests'
import type { Route, Way } from '@/framework'
import type { Id } from '@/records/reply'
import { openPrices } from '@/features/company-stock/prices'
import { stockOperations } from '@/service/store-request/operations/stock'
import { companyShop, storeShop } from '../shops'
import { companySource, mallProductOff, storeSource } from './requests'

/** What differs between the shop windows that the dealers of the two editions have before them. */
export interface OwnWindow {
  shop: MiniShop
  source: WindowSource
  /** Until the user's settings say otherwise. */
  layout: ShopLayout
  /** The user chooses the order of the machines. */
  sorted: boolean
  settings: { name: string, way: Way }[]
  /** The prices that the user may see. */
  prices: () => readonly { name: string, field: 'wholesaleAmount' | 'retailAmount' }[]
  /** The machine as the shop shows it, and as the dealer keeps it. */
  detail: (id: Id) => Way
  record: (id: Id) => Way
  takeOff: (id: Id) => Promise<unknown>
  /** Where machines are put into an empty shop. */
  stock?: Route
}

export const storeWindow: OwnWindow = {
  shop: storeShop,
  source: storeSource,
  layout: 'three-diag',
  sorted: true,
  settings: [
    { name: '小店设置', way: '/pages-store/mall/store-setting/index' },
    { name: '分享设置', way: '/pages-store/mall/share-setting/index' },
  ],
  prices: () => [{ name: '同行', field: 'wholesaleAmount' }, { name: '零售', field: 'retailAmount' }],
  detail: machineId => ['/pages-store/mall/detail/index', { machineId }],
  record: machineId => ['/pages-store/library/edit-entry-lib/index', { machineId }],
  takeOff: machineId => stockOperations.offShelfBatch([machineId]),
  stock: '/pages/library/index/index',
}

const nothing = { code: 200, data: [] }
const none = { code: 200, data: null }

/** Before a visitor stands the shop of nobody. */
export const visitorWindow: OwnWindow = {
  ...storeWindow,
  shop: {
    ...storeShop,
    edition: {
      ...storeShop.edition,
      api: { ...storeShop.edition.api, getMallStoreInfo: async () => none, getSettingData: async () => none, updateSetting: async () => none },
    },
  },
  source: { ...storeSource, categories: async () => nothing },
}

export const companyWindow: OwnWindow = {
  shop: companyShop,
  source: companySource,
  layout: 'double',
  sorted: false,
  settings: [{ name: '设置', way: '/pages-company/mall/store-setting/index' }],
  prices: () => openPrices().map(({ name, field }) => ({ name: name.slice(0, 2), field })),
  detail: orderId => ['/pages-company/mall/detail/index', { orderId }],
  record: orderId => ['/pages-company/publicPage/MachineDetail', { orderId, type: 0 }],
  takeOff: mallProductOff,
}
