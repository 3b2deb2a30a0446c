import type { ApiReply } from '@/records/reply'
import { ref, shallowRef } from 'vue'
import { useBusy, useLatest } from '@/framework'

/**
 * What there is to choose from: `useOptions(StoreApi.getSubUserList)`. The newest reply counts;
 * until it comes, and when it fails, the last options stay.
 */
export function useOptions<Query extends unknown[], Option>(ask: (...query: Query) => Promise<ApiReply<Option[] | null>>) {
  const options = shallowRef<Option[]>([])
  const failed = ref(false)
  const newest = useLatest()
  const { loading, busy } = useBusy()
  return {
    options,
    loading,
    /** The newest couldn't be had. */
    failed,
    async load(...query: Query) {
      let cause: unknown
      const reply = await busy(() => newest(() => ask(...query).catch(error => void (cause = error))))
      failed.value = !reply
      if (!reply)
        throw cause
      options.value = reply.data ?? []
    },
  }
}
