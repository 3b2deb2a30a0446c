import { sharedOperations } from '../operations'
import { companyRequest } from './client'
import { accountOperations } from './operations/account'
import { catalogueOperations } from './operations/catalogue'
import { channelOperations } from './operations/channels'
import { fileOperations } from './operations/files'
import { lookupOperations } from './operations/lookups'
import { machineOperations } from './operations/machines'
import { printingOperations } from './operations/printing'
import { sellingOperations } from './operations/selling'
import { workbenchOperations } from './operations/workbench'

export { companyRequest, webBaseUrl } from './client'

/** What screens ask of the company back office. */
export const CompanyApi = {
  ...sharedOperations(() => companyRequest, { catalogue: '/erp/base/product', marketplaceDictionaries: '/erp/erpZvtDict' }),
  ...accountOperations,
  ...catalogueOperations,
  ...channelOperations,
  ...fileOperations,
  ...lookupOperations,
  ...machineOperations,
  ...printingOperations,
  ...sellingOperations,
  ...workbenchOperations,
}
