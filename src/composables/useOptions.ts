import type { ApiReply } from '@/records/reply'
import { shallowRef } from 'vue'
import { useBusy, useLatest } from '@/framework'

/**
 * What there is to choose from: `useOptions(StoreApi.getSubUserList)`. The newest reply counts;
 * until it comes, and when it fails, the last options stay.
 */
export function useOptions<Query extends unknown[], Option>(ask: (...query: Query) => Promise<ApiReply<Option[] | null>>) {
  const options = shallowRef<Option[]>([])
  const newest = useLatest()
  const { loading, busy } = useBusy()
  return {
    options,
    loading,
    async load(...query: Query) {
      const { data } = await busy(() => newest(() => ask(...query)))
      options.value = data ?? []
    },
  }
}
