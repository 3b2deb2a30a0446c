import type { ApiReply, Id } from '@/records/reply'
import { ref, shallowRef } from 'vue'
import { useBusy, useLatest, useScreen, withId } from '@/framework'

/** The one record that a screen is about: loaded at each show, and kept while it is loaded anew. */
export function useRecord<Row>(id: Id | undefined, load: (id: Id) => Promise<ApiReply<Row>>) {
  const record = shallowRef<Row>()
  const failed = ref(false)
  const newest = useLatest()
  const { loading, busy } = useBusy()

  async function refresh() {
    failed.value = false
    try {
      const { data } = await busy(() => newest(() => withId(id, () => load(id!))))
      record.value = data
    }
    catch (error) {
      failed.value = true
      throw error
    }
  }
  useScreen().onShow(refresh)

  return {
    get record() { return record.value },
    get loading() { return loading.value },
    get failed() { return failed.value && !record.value },
    refresh,
  }
}
