import type { RequestClient } from '../client'
import type { CatalogueBrand, CatalogueCategory, CatalogueModel, CatalogueSeries, ModelQuery, SeriesHeading } from '@/records/catalogue'
import type { Id } from '@/records/reply'
import { path } from '../path'

/** The model catalogue: the same questions at a base path of each edition's own. */
export const catalogueOperations = (request: () => RequestClient, base: string) => ({
  getCategoryAll: () =>
    request().list<CatalogueCategory>(`${base}/getCategoryAll`),
  getBrands: (categoryId: Id) =>
    request().list<CatalogueBrand>(base + path`/getBrands/${categoryId}`),
  getSeriesList: (brandId: Id) =>
    request().list<CatalogueSeries>(base + path`/getSeriesList/${brandId}`),
  getSeriesAndProductList: (brandId: Id, query: ModelQuery) =>
    request().list<CatalogueModel | SeriesHeading>(base + path`/getSeriesAndProductList/${brandId}`, { params: query }),
})
