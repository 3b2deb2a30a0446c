import type { RequestClient } from '../client'
import { catalogueOperations } from './catalogue'
import { coSellingOperations } from './co-selling'
import { marketplaceOperations } from './marketplace'
import { qualityOperations } from './quality'
import { settingOperations } from './settings'
import { xianyuOperations } from './xianyu'

/** What both back offices offer alike; some of it at a base path of their own. */
export const sharedOperations = (request: () => RequestClient, base: { catalogue: string, marketplaceDictionaries: string }) => ({
  ...catalogueOperations(request, base.catalogue),
  ...coSellingOperations(request),
  ...marketplaceOperations(request, base.marketplaceDictionaries),
  ...qualityOperations(request),
  ...settingOperations(request),
  ...xianyuOperations(request),
})
