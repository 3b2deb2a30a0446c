import type { Id } from './reply'
import type { ConsumedAccessory } from './workbench'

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
