import type { Id, Sparse } from './reply'
import type { MachineModel } from './stock'

export interface CatalogueCategory {
  zvCategoryId: Id
  zvCategoryName: string
}

export interface CatalogueBrand {
  zvBrandId: Id
  zvBrandName: string
}

export interface CatalogueSeries {
  zvSeriesId: Id
  zvSeriesName: string
}

export interface CatalogueModel extends CatalogueBrand {
  zvProductId: Id
  zvProductName: string
  zvSeriesName: string
  zvCategoryName: string
}

/** A model as the search by name answers. */
export type FoundModel = Sparse<Required<MachineModel>, 'productId' | 'productName' | 'brandName'>

/** Stands before the models of its series, in one list with them. */
export interface SeriesHeading {
  zvProductId?: null
  zvSeriesName: string
}

export interface ModelQuery {
  /** Part of a model's name. */
  value?: string
  seriesId?: Id
}

export interface ProductPropertyGroup {
  /** The label, such as "内存". */
  key: string
  /** The field that the choice fills: `buyChannel` for a store, `buy_channel` for a company. */
  value: string
  list: { value: string }[]
}

/** As it arrives: what is typed in freely may have no list of choices. */
export type ToldPropertyGroup = Sparse<ProductPropertyGroup, 'key' | 'value'>

export interface GradeLevel {
  levelTypeId: Id
  levelTypeName: string
}

export interface GradeQuery {
  businessType: string
  /** "1" the grades among peers, "2" those of the platforms. */
  divisonType: '1' | '2'
}
