import type { StoreRight } from '@/records/account'
import type { StockRow } from '@/records/stock'
import { useSelection } from '@/composables/useSelection'
import { modelsOf } from '@/features/sales/sale'
import { toast } from '@/framework'
import { checkStorePermi } from '@/utils/common/permission'
import { findGone } from './gone'

export interface BatchAction {
  name: string
  /** The right that it needs. */
  right?: StoreRight
  /** What confirms the ticked machines. Without it the action takes none, and begins at once. */
  confirm?: string
  /** Which machines may be ticked; all unless given. */
  allows?: (machine: StockRow) => boolean
  run: (machines: StockRow[]) => unknown
}

/**
 * What can be done with several machines of a list at once. Those that a colleague has sold lose their ticks, and the user
 * is told; while `isActing`, the action sees to that itself.
 */
export function useBatch(machines: () => StockRow[], actions: BatchAction[], isActing: () => unknown = () => false) {
  const chosen = shallowRef(actions[0])
  const selection = useSelection(machines, { key: 'machineId', allows: machine => chosen.value.allows?.(machine) ?? true })

  // What a filter hides keeps its tick; what a colleague has sold doesn't.
  watch(machines, async (now, before) => {
    const shown = new Set(now.map(({ machineId }) => machineId))
    // Beyond the end of a shorter list, rows may only wait to be loaded again.
    const missing = before.slice(0, now.length).filter(machine => selection.has(machine) && !shown.has(machine.machineId))
    if (!missing.length || isActing())
      return
    const gone = (await findGone(missing)).filter(selection.has)
    if (!gone.length || isActing())
      return
    selection.drop(gone.map(({ machineId }) => machineId))
    toast(`${modelsOf(gone)}已不在库存`)
  })

  return {
    get actions() { return actions.filter(({ right }) => !right || checkStorePermi([right])) },
    selection,
    get confirmText() { return chosen.value.confirm! },
    start(action: BatchAction) {
      if (!action.confirm)
        return action.run([])
      chosen.value = action
      selection.start()
    },
    confirm() {
      if (selection.rows.length)
        chosen.value.run(selection.rows)
      else
        toast('请选择机器')
    },
  }
}

export type Batch = ReturnType<typeof useBatch>
