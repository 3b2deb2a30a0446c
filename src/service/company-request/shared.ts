import { sharedOperations } from '../operations'
import { companyRequest } from './client'

/** What the other edition offers, too. */
export const companyShared = sharedOperations(() => companyRequest, { catalogue: '/erp/base/product', marketplaceDictionaries: '/erp/erpZvtDict' })
