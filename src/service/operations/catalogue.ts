import type { RequestClient } from '../client'
import type { CatalogueBrand, CatalogueCategory, CatalogueModel, CatalogueSeries, ModelQuery, ProductPropertyGroup, SeriesHeading, ToldPropertyGroup } from '@/records/catalogue'
import type { ApiReply, Id } from '@/records/reply'
import { path } from '../path'

/** What can be said of machines of one model. Each edition asks for it in its own way. */
export async function withChoices(question: Promise<ApiReply<ToldPropertyGroup[]>>): Promise<ApiReply<ProductPropertyGroup[]>> {
  const { data, ...reply } = await question
  return { ...reply, data: data.map(group => ({ ...group, list: group.list ?? [] })) }
}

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
