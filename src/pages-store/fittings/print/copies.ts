import type { Accessory } from '@/records/accessories'
import type { Id } from '@/records/reply'
import { computed, reactive, ref, watch } from 'vue'
import { useSelection } from '@/composables/useSelection'

/** What the counter takes. */
const most = 999

/** Which of the listed accessories get labels, and how many each. */
export function useCopies(listed: () => Accessory[]) {
  const copies = reactive(new Map<string, number>())
  const countOf = (id: Id) => copies.get(String(id)) ?? 0
  const selection = useSelection(listed, { key: 'id' })
  const asStock = ref(false)
  const total = computed(() => selection.ids.reduce((sum: number, id) => sum + countOf(id), 0))

  // At once: a count that the user changes ticks its row, and stays.
  watch(() => selection.ids, () => {
    for (const row of listed())
      copies.set(String(row.id), selection.has(row) ? countOf(row.id) || 1 : 0)
  }, { flush: 'sync' })

  return {
    selection,
    countOf,
    get total() { return total.value },
    set(row: Accessory, count: number) {
      // A counter also repeats what it was given.
      if (count === countOf(row.id))
        return
      copies.set(String(row.id), count)
      if (count > 0 && !selection.has(row))
        selection.toggle(row)
    },
    /** As many as there are pieces in stock. */
    get asStock() { return asStock.value },
    set asStock(now) {
      asStock.value = now
      for (const { id, invNum } of listed())
        copies.set(String(id), now ? Math.min(invNum || 0, most) : 0)
    },
    clear() {
      selection.stop()
      copies.clear()
      asStock.value = false
    },
    /** What is to be printed, in the order of the list. */
    get labels() {
      return listed().filter(selection.has).map(({ id }) => ({ accessoryManagementId: id, printNum: countOf(id) })).filter(({ printNum }) => printNum > 0)
    },
  }
}
