import type { CatalogueModel } from '@/records/catalogue'
import type { Id } from '@/records/reply'
import { companyRequest } from '@/service/company-request/client'
import { path } from '@/service/path'

/** A brand's models without their series. */
export const getBrandProducts = (brandId: Id) =>
  companyRequest.list<CatalogueModel>(path`/erp/base/product/getProducts/${brandId}`)
