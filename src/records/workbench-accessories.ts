import type { ConsumedAccessory } from './workbench'

/** An accessory that a repair may use up, or a category of them. */
export interface RepairAccessory extends ConsumedAccessory {
  /** Its category's id; 0 is a category itself. */
  parentId: number
  accessoriesInventory: number
  /** What repairs have used so far. */
  usedAmount: number | null
}
