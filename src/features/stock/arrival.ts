import type { Id } from '@/records/reply'
import type { MachineKind } from '@/records/stock'

/** Where a machine has just come in. */
export interface Arrival {
  kind: MachineKind
  shopId: Id
}

let newest: Arrival | undefined

/** When the stock tab next comes to light, it goes where the machine is. */
export const showInStock = ({ kind, shopId }: Arrival) => void (newest = { kind, shopId })

export function takeArrival() {
  const arrival = newest
  newest = undefined
  return arrival
}
