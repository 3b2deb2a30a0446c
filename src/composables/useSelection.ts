import type { MaybeRefOrGetter, Ref } from 'vue'
import type { Id } from '@/records/reply'
import { computed, ref, shallowRef, toValue, watch } from 'vue'
import { holdsId } from '@/utils/common/ids'

interface SelectionOptions<Row> {
  /** A field that every row is sure to have: ticks go by it. */
  key: { [Field in keyof Row]-?: Row[Field] extends Id ? Field : never }[keyof Row]
  /** Which rows may be ticked; all unless given. */
  allows?: (row: Row) => boolean
  /** What leaves the list, such as a machine that a colleague has taken, is no longer ticked; a getter says when the rows are all there are. */
  whileListed?: MaybeRefOrGetter<boolean>
}

/** Several rows of a list ticked for one action. The ticks outlive a reload of the rows, also one with other filters unless said otherwise. */
export function useSelection<Row extends object>(rows: () => Row[], { key, allows = () => true, whileListed }: SelectionOptions<Row>) {
  const active = ref(false)
  const ticked = shallowRef([]) as Ref<Row[]>
  const idOf = (row: Row) => row[key] as Id
  const ids = computed(() => ticked.value.map(idOf))
  const marked = computed(() => new Set(ids.value.map(String)))
  const has = (row: Row) => marked.value.has(String(idOf(row)))

  const without = (gone: readonly Id[]) => ticked.value.filter(row => !holdsId(gone, idOf(row)))
  const clear = () => ticked.value = []

  watch(rows, (now) => {
    // What may no longer be ticked couldn't be unticked, either.
    const refused = now.filter(row => has(row) && !allows(row))
    if (refused.length)
      ticked.value = without(refused.map(idOf))
    if (!toValue(whileListed))
      return
    const there = new Set(now.map(row => String(idOf(row))))
    ticked.value = ticked.value.filter(row => there.has(String(idOf(row))))
  })

  return {
    get active() { return active.value },
    get ids() { return ids.value },
    /** What is ticked, as it was then; some of it may not be in the list now. */
    get rows() { return ticked.value },
    allows,
    has,
    toggle(row: Row) {
      if (allows(row))
        ticked.value = has(row) ? without([idOf(row)]) : [...ticked.value, row]
    },
    /** Takes the ticks off what is no longer there. */
    drop: (gone: readonly Id[]) => ticked.value = without(gone),
    /** The tick "全选": all loaded rows that may be ticked, or none of them. */
    get all() { return rows().some(has) && rows().every(row => !allows(row) || has(row)) },
    set all(chosen) {
      const others = without(rows().map(idOf))
      ticked.value = chosen ? [...others, ...rows().filter(allows)] : others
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
