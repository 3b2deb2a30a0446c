import type { Id } from '@/records/reply'
import { ref } from 'vue'
import { toggled } from '@/utils/common/ids'

interface SelectionOptions<Row> {
  key: keyof Row
  /** Which rows may be ticked; all unless given. */
  allows?: (row: Row) => boolean
}

/** Several rows of a list ticked for one action. The ticks outlive a reload of the rows. */
export function useSelection<Row extends object>(rows: () => Row[], { key, allows = () => true }: SelectionOptions<Row>) {
  const active = ref(false)
  const ids = ref<Id[]>([])
  const all = ref(false)
  const idOf = (row: Row) => row[key] as Id

  function clear() {
    ids.value = []
    all.value = false
  }

  return {
    get active() { return active.value },
    get ids() { return ids.value },
    allows,
    has: (row: Row) => ids.value.includes(idOf(row)),
    toggle(row: Row) {
      const id = idOf(row)
      if (!allows(row))
        return
      ids.value = toggled(ids.value, id)
      all.value = ids.value.length === rows().length
    },
    /** The tick "全选": all loaded rows that may be ticked, or none. */
    get all() { return all.value && rows().every(row => !allows(row) || ids.value.includes(idOf(row))) },
    set all(ticked) {
      all.value = ticked
      ids.value = ticked ? rows().filter(allows).map(idOf) : []
    },
    start() {
      clear()
      active.value = true
    },
    stop() {
      clear()
      active.value = false
    },
  }
}

export type Selection<Row extends object> = ReturnType<typeof useSelection<Row>>
