import type { EditionBase } from './edition-base'
import type { sharedOperations } from '@/service/operations'
import { companyShared } from '@/service/company-request/shared'
import { storeShared } from '@/service/store-request/shared'
import { companyBase, storeBase } from './edition-base'

/** What differs between the twin screens of the two editions. */
export interface Edition extends EditionBase {
  /** What both back offices offer. */
  api: ReturnType<typeof sharedOperations>
}

export const storeEdition: Edition = { ...storeBase, api: storeShared }
export const companyEdition: Edition = { ...companyBase, api: companyShared }
