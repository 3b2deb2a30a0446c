import { accessoryOperations } from './operations/accessories'
import { accountOperations } from './operations/account'
import { addressOperations } from './operations/addresses'
import { billingOperations } from './operations/billing'
import { catalogueOperations } from './operations/catalogue'
import { channelOperations } from './operations/channels'
import { coSellingOperations } from './operations/co-selling'
import { fileOperations } from './operations/files'
import { financeOperations } from './operations/finance'
import { importOperations } from './operations/imports'
import { inboundOperations } from './operations/inbound'
import { lookupOperations } from './operations/lookups'
import { marketplaceOperations } from './operations/marketplace'
import { memberOperations } from './operations/members'
import { miniShopOperations } from './operations/mini-shop'
import { operatorOperations } from './operations/operators'
import { orderOperations } from './operations/orders'
import { printingOperations } from './operations/printing'
import { qualityOperations } from './operations/quality'
import { repairOperations } from './operations/repair'
import { saleOperations } from './operations/sales'
import { shopOperations } from './operations/shops'
import { statisticsOperations } from './operations/statistics'
import { stockOperations } from './operations/stock'
import { stocktakingOperations } from './operations/stocktaking'
import { walletOperations } from './operations/wallet'
import { xianyuOperations } from './operations/xianyu'
import { storeShared } from './shared'

export { storeRequest, webBaseUrl } from './client'

/** What screens ask of the store back office. */
export const StoreApi = {
  ...storeShared,
  ...accessoryOperations,
  ...accountOperations,
  ...addressOperations,
  ...billingOperations,
  ...catalogueOperations,
  ...channelOperations,
  ...coSellingOperations,
  ...fileOperations,
  ...financeOperations,
  ...importOperations,
  ...inboundOperations,
  ...lookupOperations,
  ...marketplaceOperations,
  ...memberOperations,
  ...miniShopOperations,
  ...operatorOperations,
  ...orderOperations,
  ...printingOperations,
  ...qualityOperations,
  ...repairOperations,
  ...saleOperations,
  ...shopOperations,
  ...statisticsOperations,
  ...stockOperations,
  ...stocktakingOperations,
  ...walletOperations,
  ...xianyuOperations,
}
