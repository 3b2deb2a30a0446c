import type { Amount } from './money'
import type { Id, PageQuery } from './reply'

/** A machine of a store. */
export interface StoreMachine {
  machineId: Id
  /** The supplier. */
  channelId: Id
  channelStr: string
  memory: string
  color: string
  fineness: string
  guarantee: string
  batteryHealth: string
  buyChannel: string
  systemVersion: string
  machinePropertyList: MachineProperty[]
  purchaseAmount: Amount
  otherCostsAmount: Amount
  wholesaleAmount: Amount
  retailAmount: Amount
  /** 2: in stock. */
  machineStatus: number
  /** 2: offered in the mini-shop. */
  storeMallFlag: number
}

export interface MachineProperty {
  /** Such as "batteryHealth". */
  propertyKey: string
  propertyValue: string
}

/** Where machines wait to be taken over from: 3 and 6 are outside recycling platforms, 9 the maker's assistant. */
export type ImportSource = 3 | 6 | 9

export interface ImportQuery extends PageQuery {
  source: ImportSource
  imei: string
}

/** Changes the properties of a machine in stock, or its model. */
export interface MachineChange extends Partial<StoreMachine> {
  machineId: Id
}
