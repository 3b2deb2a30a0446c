import type { Id } from './reply'
import type { ConsumedAccessory } from './workbench'

/** What a repair may use up. Its form names the machine, and the list the state "0" of accessories. */
export interface AccessoriesQuery {
  orderId: Id
  productId: Id
  machineNo?: string
  accessoriesStatus?: '0'
  flag?: 1
}

/** An accessory that a repair may use up, or a category of them. */
export interface RepairAccessory extends Omit<ConsumedAccessory, 'accessoriesAmount'> {
  /** Its category's id; 0 is a category itself. */
  parentId: Id
  accessoriesInventory: number
  /** What repairs have used so far. */
  usedAmount?: number | null
  /** What is chosen until the user says otherwise. */
  accessoriesAmount?: number | null
}
