import type { Id } from '@/records/reply'
import type { MachineKind } from '@/records/stock'

/** What the stock tab is to show: where a machine has just come in, or the branch that a figure is about. */
export interface Arrival {
  /** The list stays at its own kind unless told. */
  kind?: MachineKind
  /** The list stays at its own branch unless told. */
  shopId?: Id
}

let newest: Arrival | undefined

/** When the stock tab next comes to light, it shows this, whatever it was narrowed to. */
export const showInStock = ({ kind, shopId }: Arrival) => void (newest = { kind, shopId })

export function takeArrival() {
  const arrival = newest
  newest = undefined
  return arrival
}
