import type { RequestClient } from '../client'
import { catalogueOperations } from './catalogue'
import { coSellingOperations } from './co-selling'
import { homeOperations } from './home'
import { marketplaceOperations } from './marketplace'
import { miniShopOperations } from './mini-shop'
import { orderOperations } from './orders'
import { printingOperations } from './printing'
import { qualityOperations } from './quality'
import { settingOperations } from './settings'
import { shippingOperations } from './shipping'
import { xianyuOperations } from './xianyu'

/** What both back offices offer alike; some of it at a base path of their own. */
export const sharedOperations = (request: () => RequestClient, base: { catalogue: string, marketplaceDictionaries: string }) => ({
  ...catalogueOperations(request, base.catalogue),
  ...coSellingOperations(request),
  ...homeOperations(request),
  ...marketplaceOperations(request, base.marketplaceDictionaries),
  ...miniShopOperations(request),
  ...orderOperations(request),
  ...printingOperations(request),
  ...qualityOperations(request),
  ...settingOperations(request),
  ...shippingOperations(request),
  ...xianyuOperations(request),
})
