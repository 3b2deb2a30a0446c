import type { Ref } from 'vue'
import type { Id } from '@/records/reply'
import { ref } from 'vue'
import { modal, toast, useScreen } from '@/framework'
import { playSound } from '@/platform/sounds'

/**
 * Machines found by one search after another, mostly by scans and without a look at the phone: each is answered by a
 * toast and a sound. Searches overlap, and all count.
 */
export function useCollecting<Row extends { orderId: Id }>() {
  const rows = ref([]) as Ref<Row[]>
  const text = ref('')
  const underWay = new Set<string>()

  useScreen().guardBack(async () => rows.value.length > 0 && !await modal({
    title: '提示',
    content: '离开后，列表中的机器不会保留',
    confirmText: '离开',
    cancelText: '留下',
    danger: true,
  }))

  return {
    rows,
    /** What is searched for. It goes once something is found, unless the user has typed on. */
    text,
    /** Adds the machines that the list lacks; `key` tells a repeat. Without a key all are added, and without a sound. */
    async find(search: () => Promise<Row[]>, key?: keyof Row) {
      const asked = text.value
      // Two quick taps are one search.
      if (underWay.has(asked))
        return
      underWay.add(asked)
      const found = await search().finally(() => underWay.delete(asked))
      if (found.length && text.value === asked)
        text.value = ''

      const once = found.filter(({ orderId }, at) => found.findIndex(row => row.orderId === orderId) === at)
      const fresh = key ? once.filter(row => rows.value.every(known => known[key] !== row[key])) : found
      rows.value.push(...fresh)
      if (!found.length)
        toast('未查找到商品')
      else if (!fresh.length)
        toast('重复扫描')
      if (key)
        playSound(fresh.length ? 'added' : found.length ? 'repeated' : 'missing')
    },
    remove: (...gone: Row[]) => rows.value = rows.value.filter(row => !gone.includes(row)),
  }
}
