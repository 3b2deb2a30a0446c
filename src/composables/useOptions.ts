import type { ApiReply } from '@/records/reply'
import { ref, shallowRef } from 'vue'
import { reasonOf, Superseded, useBusy, useLatest } from '@/framework'

/**
 * What there is to choose from: `useOptions(StoreApi.getSubUserList)`. The newest reply counts;
 * until it comes, and when it fails, the last options stay.
 */
export function useOptions<Query extends unknown[], Option>(ask: (...query: Query) => Promise<ApiReply<Option[]> | Option[]>) {
  const options = shallowRef<Option[]>([])
  const failed = ref<boolean | string>(false)
  const newest = useLatest()
  const { loading, busy } = useBusy()
  return {
    options,
    loading,
    /** The newest couldn't be had. A text says why it is forbidden. */
    failed,
    async load(...query: Query) {
      try {
        const reply = await busy(() => newest(() => ask(...query)))
        options.value = Array.isArray(reply) ? reply : reply.data
        failed.value = false
      }
      catch (error) {
        if (!(error instanceof Superseded))
          failed.value = reasonOf(error)
        throw error
      }
    },
  }
}
