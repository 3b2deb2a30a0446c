import { accessoryOperations } from './operations/accessories'
import { accountOperations } from './operations/account'
import { businessOperations } from './operations/business'
import { channelOperations } from './operations/channels'
import { coSellingOperations } from './operations/co-selling'
import { fileOperations } from './operations/files'
import { lookupOperations } from './operations/lookups'
import { marketplaceOperations } from './operations/marketplace'
import { miniShopOperations } from './operations/mini-shop'
import { printingOperations } from './operations/printing'
import { repairOperations } from './operations/repair'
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
  ...businessOperations,
  ...channelOperations,
  ...coSellingOperations,
  ...fileOperations,
  ...lookupOperations,
  ...marketplaceOperations,
  ...miniShopOperations,
  ...printingOperations,
  ...repairOperations,
  ...stockOperations,
  ...stocktakingOperations,
  ...walletOperations,
  ...xianyuOperations,
}
