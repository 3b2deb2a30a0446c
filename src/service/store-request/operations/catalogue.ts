import type { ToldPropertyGroup } from '@/records/catalogue'
import type { Id } from '@/records/reply'
import { withChoices } from '../../operations/catalogue'
import { path } from '../../path'
import { storeRequest } from '../client'

export const catalogueOperations = {
  /** "0" asks for what every model has. */
  getPropertyAll: (productId: Id) =>
    withChoices(storeRequest.list<ToldPropertyGroup>(path`/erp/common/product/getPropertyAll/${productId}`)),
}
