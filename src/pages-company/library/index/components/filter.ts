import type { InventoryQuery } from '@/records/company-machines'
import type { Id } from '@/records/reply'

/** The two ways to look at the stock. The one by model can't be narrowed as far. */
export type StockView = 'machines' | 'models'

export interface Option {
  /** '' is any. */
  id: Id
  name: string
}

export const anyOption: Option = { id: '', name: '全部' }

/** What the three lists of single choices hold. */
export interface SingleChoices {
  machineStatus: Option
  provider: Option
  users: Option
}

export type SingleChoiceType = keyof SingleChoices

export const noChoices = (): SingleChoices => ({ machineStatus: anyOption, provider: anyOption, users: anyOption })

/** A query's fields for a choice; those of any are left out. */
export function singleChoiceFields(view: StockView, { machineStatus, provider, users }: SingleChoices): InventoryQuery {
  const given = (id: Id) => id === '' ? undefined : id
  const status = Number(machineStatus.id) || undefined
  const supplier = given(provider.id)
  return {
    status,
    purchaseChannelId: supplier,
    ownerId: given(users.id),
    ...view === 'machines' && { statusList: status ? [status] : undefined, channelId: supplier },
  }
}

/** What a head says: the choice, or what there is to choose. */
export function headText(name: string, chosen: Option, short = true) {
  if (chosen.name === anyOption.name)
    return name
  return short && chosen.name.length > 2 ? `${chosen.name.slice(0, 2)}...` : chosen.name
}
