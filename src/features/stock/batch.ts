import type { StockRow } from '@/records/stock'
import { useSelection } from '@/composables/useSelection'
import { toast } from '@/framework'

export interface BatchAction {
  name: string
  /** What confirms the ticked machines. */
  confirm: string
  /** Which machines may be ticked; all unless given. */
  allows?: (machine: StockRow) => boolean
  run: (machines: StockRow[]) => unknown
}

/** What can be done with several machines of a list at once. */
export function useBatch(machines: () => StockRow[], actions: BatchAction[]) {
  const chosen = shallowRef(actions[0])
  const selection = useSelection(machines, { key: 'machineId', allows: machine => chosen.value.allows?.(machine) ?? true })

  return {
    actions,
    selection,
    get confirmText() { return chosen.value.confirm },
    start(action: BatchAction) {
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
