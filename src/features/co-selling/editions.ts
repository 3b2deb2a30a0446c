import type { Edition } from '../edition'
import type { Way } from '@/framework'
import type { CoSellListing, ListingPushRequest } from '@/records/co-selling'
import type { Id } from '@/records/reply'
import { useStoreUserInfoStore } from '@/store/modules/user-info'
import { hasSensitivityData } from '@/utils/common/hasSensitivityData'
import { checkStorePermi } from '@/utils/common/permission'
import { companyEdition, storeEdition } from '../edition'

export type CoSellingRight = 'syncSell_select' | 'syncSell_release' | 'syncSell_updatePrice' | 'syncSell_offSale' | 'syncSell_operate_syncUpdatePrice'

/** What differs between the co-selling of the two editions. */
export interface CoSellingEdition extends Edition {
  /** What the back office calls a machine. */
  idField: 'machineId' | 'orderId'
  /** Only a store's operators need rights for it. */
  may: (right: CoSellingRight) => boolean
  /** Whether the user may see these amounts of a machine. A store's prices arrive masked for who may not. */
  sees: (amount: 'totalCost' | 'peerPrice' | 'retailPrice') => boolean
  /** The machine in a `ListingPushRequest`. */
  subject: (id: Id, operateType: Id) => Pick<ListingPushRequest, 'zvMachineId' | 'orderId' | 'operateType'>
  /** Under which the phone remembers the platforms that were switched on. */
  switchesKey: string

  listings: '/pages-store/tongshou/zelvo-order/sell-order/index' | '/pages-company/tongshou/zv-orders/sell-order/index'
  journal: '/pages-store/tongshou/zelvo-order/sell-order/journal' | '/pages-company/tongshou/zv-orders/sell-order/journal'
  courierOrders: '/pages-store/tongshou/zelvo-order/e-commerce-orders/index' | '/pages-company/tongshou/zv-orders/e-commerce-orders/index'
  cityOrders: '/pages-store/tongshou/zelvo-order/same-city-order/index' | '/pages-company/tongshou/zv-orders/same-city-order/index'
  /** To the report and the prices of a machine that is to be listed. */
  publish: (id: Id) => Way
  /** To those of a listing: 4 while it waits for its review, 5 once it is rejected. */
  edit: (listing: Pick<CoSellListing, 'platProductId' | 'machineId' | 'orderId'>, operateType: 4 | 5) => Way
}

export const storeCoSelling: CoSellingEdition = {
  ...storeEdition,
  idField: 'machineId',
  may: right => checkStorePermi([right]),
  sees: amount => amount !== 'totalCost' || useStoreUserInfoStore().seesCosts,
  subject: (zvMachineId, operateType) => ({ zvMachineId, operateType }),
  switchesKey: 'storage_store_tongshou_platform_switch_key',
  listings: '/pages-store/tongshou/zelvo-order/sell-order/index',
  journal: '/pages-store/tongshou/zelvo-order/sell-order/journal',
  courierOrders: '/pages-store/tongshou/zelvo-order/e-commerce-orders/index',
  cityOrders: '/pages-store/tongshou/zelvo-order/same-city-order/index',
  publish: machineId => ['/pages-store/tongshou/zelvo-create/quality/index', { machineId }],
  edit: ({ platProductId, machineId }, operateType) => ['/pages-store/tongshou/quality/edit', { platProductId: platProductId!, machineId: machineId!, operateType }],
}

export const companyCoSelling: CoSellingEdition = {
  ...companyEdition,
  idField: 'orderId',
  may: () => true,
  sees: amount => hasSensitivityData([amount]),
  subject: orderId => ({ orderId }),
  switchesKey: 'storage_tongshou_platform_switch_key',
  listings: '/pages-company/tongshou/zv-orders/sell-order/index',
  journal: '/pages-company/tongshou/zv-orders/sell-order/journal',
  courierOrders: '/pages-company/tongshou/zv-orders/e-commerce-orders/index',
  cityOrders: '/pages-company/tongshou/zv-orders/same-city-order/index',
  publish: orderId => ['/pages-company/tongshou/zelvo-create/quality/index', { orderId }],
  edit: ({ platProductId, orderId }) => ['/pages-company/tongshou/quality/edit', { platProductId: platProductId!, orderId: orderId! }],
}
