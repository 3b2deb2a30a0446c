import type { Id } from './reply'

/** A repair order as the store's counter takes it in. */
export interface RepairOrder {
  orderTime: string
  channelId: Id
  channelName: string
  phone: string
  /** Where the customer came from. */
  source: number
  productId: Id
  productName: string
  imei: string
  /** Unlocks the customer's screen; goes into no log. */
  password: string
  /** The machine's condition. */
  notes: string
  /** The deposit. */
  frontAmount: string
  /** 1 repaired at once, 2 left with the store. */
  stayMachineStatus: number
  repairStatus: number
  payStatus: number
  /** Addresses of photos. */
  imageLists?: string[]
}

export interface FaultQuery {
  /** A group of faults; absent when all are searched. */
  id?: Id
  faultName?: string
}
