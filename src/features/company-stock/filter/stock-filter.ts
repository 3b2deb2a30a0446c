import type { Option } from '../options'
import type { InventoryQuery } from '@/records/company-stock'
import type { Id } from '@/records/reply'
import { anyOption } from '../options'

/** The two ways to look at the stock. The one by model can't be narrowed as far. */
export type StockView = 'machines' | 'models'

/** A model, or without one the whole brand. */
export interface ModelChoice {
  categoryId: Id
  brandId: Id
  productId?: Id
}

export type SingleChoiceType = 'machineStatus' | 'provider' | 'users'
export type SingleChoices = Record<SingleChoiceType, Option>

export interface CompanyStockFilter extends SingleChoices {
  models: ModelChoice[]
  /** What the panel "更多筛选" offers. */
  more: InventoryQuery
  purchaseDates: string[]
}

export const emptyStockFilter = (): CompanyStockFilter =>
  ({ machineStatus: anyOption, provider: anyOption, users: anyOption, models: [], more: {}, purchaseDates: [] })

/** A query's fields for the choices; those of any are left out. */
export function singleChoiceFields(view: StockView, { machineStatus, provider, users }: SingleChoices): InventoryQuery {
  const status = Number(machineStatus.id) || undefined
  const supplier = provider.id || undefined
  return {
    status,
    purchaseChannelId: supplier,
    ownerId: users.id || undefined,
    ...view === 'machines' && { statusList: status ? [status] : undefined, channelId: supplier },
  }
}
