import { accountOperations } from './operations/account'
import { catalogueOperations } from './operations/catalogue'
import { channelOperations } from './operations/channels'
import { fileOperations } from './operations/files'
import { lookupOperations } from './operations/lookups'
import { machineOperations } from './operations/machines'
import { printingOperations } from './operations/printing'
import { sellingOperations } from './operations/selling'
import { workbenchOperations } from './operations/workbench'
import { companyShared } from './shared'

export { companyRequest, webBaseUrl } from './client'

/** What screens ask of the company back office. */
export const CompanyApi = {
  ...companyShared,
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
