import type { FoundModel, GradeLevel, GradeQuery, ToldPropertyGroup } from '@/records/catalogue'
import type { Id } from '@/records/reply'
import { withChoices } from '../../operations/catalogue'
import { path } from '../../path'
import { companyRequest } from '../client'

export const catalogueOperations = {
  searchProducts: (query: { value: string }) =>
    companyRequest.list<FoundModel>('/erp/product/getProducts/search', { params: query }),
  /** The memories and colours that a model comes in. */
  getProductProperty: (productId: Id) =>
    companyRequest.record<Record<'memory' | 'color', { value: string }[]>>(path`/erp/base/product/getProductProperty/${productId}`),
  /** "0" asks for what every model has. */
  getProductPropertyAll: (productId: Id) =>
    withChoices(companyRequest.list<ToldPropertyGroup>(path`/erp/base/product/getProductPropertyAll/${productId}`)),
  listLevelTypes: (query: GradeQuery) =>
    companyRequest.list<GradeLevel>('/erp/level/typeList', { data: query }),
  listPurchaseLevelTypes: () =>
    companyRequest.page<Pick<GradeLevel, 'levelTypeName'>, unknown>('/erp/level/typeList1?divisonType=2&businessType=1'),
}
