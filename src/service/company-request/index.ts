import { accountOperations } from './operations/account'
import { addressOperations } from './operations/addresses'
import { catalogueOperations } from './operations/catalogue'
import { channelOperations } from './operations/channels'
import { companyStockOperations } from './operations/company-stock'
import { fileOperations } from './operations/files'
import { financeOperations } from './operations/finance'
import { homeOperations } from './operations/home'
import { inboundOperations } from './operations/inbound'
import { lookupOperations } from './operations/lookups'
import { marketplaceOperations } from './operations/marketplace'
import { miniShopOperations } from './operations/mini-shop'
import { operatorOperations } from './operations/operators'
import { paipaiOperations } from './operations/paipai'
import { printingOperations } from './operations/printing'
import { purchaseOperations } from './operations/purchase'
import { qualityOperations } from './operations/quality'
import { shippingOperations } from './operations/shipping'
import { statisticsOperations } from './operations/statistics'
import { workbenchOperations } from './operations/workbench'
import { xianyuOperations } from './operations/xianyu'
import { companyShared } from './shared'

export { companyRequest, webBaseUrl } from './client'

/** What screens ask of the company back office. */
export const CompanyApi = {
  ...companyShared,
  ...accountOperations,
  ...addressOperations,
  ...catalogueOperations,
  ...channelOperations,
  ...companyStockOperations,
  ...fileOperations,
  ...financeOperations,
  ...homeOperations,
  ...inboundOperations,
  ...lookupOperations,
  ...marketplaceOperations,
  ...miniShopOperations,
  ...operatorOperations,
  ...paipaiOperations,
  ...printingOperations,
  ...purchaseOperations,
  ...qualityOperations,
  ...shippingOperations,
  ...statisticsOperations,
  ...workbenchOperations,
  ...xianyuOperations,
}
