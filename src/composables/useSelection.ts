import type { Ref } from 'vue'
import type { Id } from '@/records/reply'
import { computed, ref, shallowRef } from 'vue'
import { holdsId, sameId } from '@/utils/common/ids'

interface SelectionOptions<Row> {
  key: keyof Row
  /** Which rows may be ticked; all unless given. */
  allows?: (row: Row) => boolean
}

/** Several rows of a list ticked for one action. The ticks outlive a reload of the rows, also one with other filters. */
export function useSelection<Row extends object>(rows: () => Row[], { key, allows = () => true }: SelectionOptions<Row>) {
  const active = ref(false)
  const ticked = shallowRef([]) as Ref<Row[]>
  const all = ref(false)
  const idOf = (row: Row) => row[key] as Id
  const ids = computed(() => ticked.value.map(idOf))
  const marked = computed(() => new Set(ids.value.map(String)))
  const has = (row: Row) => marked.value.has(String(idOf(row)))

  function clear() {
    ticked.value = []
    all.value = false
  }

  return {
    get active() { return active.value },
    get ids() { return ids.value },
    /** What is ticked, as it was then; some of it may not be in the list now. */
    get rows() { return ticked.value },
    allows,
    has,
    toggle(row: Row) {
      if (!allows(row))
        return
      ticked.value = has(row) ? ticked.value.filter(other => !sameId(idOf(other), idOf(row))) : [...ticked.value, row]
      all.value = ticked.value.length === rows().length
    },
    /** Takes the ticks off what is no longer there. */
    drop: (gone: readonly Id[]) => ticked.value = ticked.value.filter(row => !holdsId(gone, idOf(row))),
    /** The tick "全选": all loaded rows that may be ticked, or none. */
    get all() { return all.value && rows().every(row => !allows(row) || has(row)) },
    set all(chosen) {
      all.value = chosen
      ticked.value = chosen ? rows().filter(allows) : []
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
