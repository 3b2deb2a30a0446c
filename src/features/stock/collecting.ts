import type { Ref } from 'vue'
import type { Id } from '@/records/reply'
import { onScopeDispose, ref } from 'vue'
import { askBeforeLoss } from '@/composables/leaving'
import { Superseded, toast, useScreen } from '@/framework'
import { playSound } from '@/platform/sounds'

/**
 * Machines found by one search after another, mostly by scans and without a look at the phone: each is answered by a
 * toast and a sound. Searches overlap, and all count.
 */
export function useCollecting<Row extends { orderId: Id }>({ passing }: { /** One search brings them back: nobody is asked before they go. */ passing?: boolean } = {}) {
  const rows = ref([]) as Ref<Row[]>
  const text = ref('')
  const underWay = new Set<string>()
  let gone = false
  onScopeDispose(() => gone = true)

  const remove = (...gone: Row[]) => void (rows.value = rows.value.filter(row => !gone.includes(row)))

  /** Gathering them again would take a while. */
  const mayLose = askBeforeLoss(() => rows.value.length > 0, '列表中的机器', '留下')
  if (!passing)
    useScreen().guardBack(async () => !await mayLose())

  return {
    rows,
    mayLose,
    /** What is searched for. It goes once something is found, unless the user has typed on. */
    text,
    /** Adds the machines that the list lacks; `key` tells a repeat. */
    async find(search: () => Promise<Row[]>, key: keyof Row | ((row: Row) => unknown)) {
      const asked = text.value
      // Two quick taps are one search.
      if (underWay.has(asked))
        return
      underWay.add(asked)
      const found = await search().finally(() => underWay.delete(asked))
      if (gone)
        throw new Superseded('Found for a list that is gone')
      if (found.length && text.value === asked)
        text.value = ''

      const once = found.filter(({ orderId }, at) => found.findIndex(row => row.orderId === orderId) === at)
      const keyOf = (row: Row) => typeof key === 'function' ? key(row) : row[key]
      const known = new Set(rows.value.map(keyOf))
      const fresh = once.filter(row => !known.has(keyOf(row)))
      rows.value.push(...fresh)
      if (!found.length)
        toast('未查找到商品')
      else if (!fresh.length)
        toast('重复扫描')
      playSound(fresh.length ? 'added' : found.length ? 'repeated' : 'missing')
    },
    remove,
    /** After a lost answer, those that have gone through after all leave the list; what can't be told stays. Tells whether any did. */
    async leaveDone(isDone: (row: Row) => Promise<boolean>) {
      const asked = [...rows.value]
      const answers = await Promise.all(asked.map(row => isDone(row).catch(() => false)))
      const done = asked.filter((_, at) => answers[at])
      remove(...done)
      return done.length > 0
    },
  }
}
