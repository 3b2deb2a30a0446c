import type { Accessory } from './accessories'
import type { Amount } from './money'
import type { StoreMachine } from './stock'

/** What one sale takes out of a store's stock. */
export interface OutboundDraft {
  machineList: OutboundMachineLine[]
  accessoryList: OutboundAccessoryLine[]
}

export interface OutboundMachineLine extends StoreMachine {
  sellAmount: Amount
}

export interface OutboundAccessoryLine extends Accessory {
  sellAmount: Amount
}

/** A machine typed in for a company inbound and not booked yet. */
export interface PurchaseDraft {
  /** Made on the device; unique within the basket. */
  uuid: string
  imeiNoFirst: string
  purchaseAmount: Amount
}
