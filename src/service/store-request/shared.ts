import { sharedOperations } from '../operations'
import { storeRequest } from './client'

/** What the other edition offers, too. */
export const storeShared = sharedOperations(() => storeRequest, { catalogue: '/erp/common/product', marketplaceDictionaries: '/erp/dict' })
