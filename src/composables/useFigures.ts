import type { PageQuery } from '@/records/reply'
import { shallowRef } from 'vue'
import { useLatest } from '@/framework'
import { call } from '@/framework/errors'

/**
 * Figures above a list that come by a request of their own. They are undefined, "--" on the screen, until those of the
 * newest question are known; asked for once more, they stay until the answer comes.
 */
export function useFigures<Query extends object, Figures>(load: (query: Query) => Promise<{ data: Figures }>) {
  const figures = shallowRef<Figures>()
  const newest = useLatest()
  let asked = ''

  return {
    get value() { return figures.value },
    /** One of them. What a known answer leaves out is 0. */
    count<Name extends keyof Figures>(name: Name) {
      return figures.value ? figures.value[name] ?? 0 : undefined
    },
    ask(query: Query) {
      const { pageNum, pageSize, ...filter } = query as Partial<PageQuery>
      const question = JSON.stringify(filter)
      if (question !== asked)
        figures.value = undefined
      asked = question
      call(async () => figures.value = (await newest(() => load(query))).data)
    },
    /** What is known without asking; nothing unless given. */
    set(known?: Figures) {
      call(() => newest(async () => figures.value = known))
    },
  }
}
