/*
 * Looks up a platform's name by its code; the options are read at each call, so names appear once
 * the load ends.
 */
import type { Id } from '@/records/reply'
import { useOptions } from '@/composables/useOptions'
import { CompanyApi } from '@/service/company-request'
import { sameId } from '@/utils/common/ids'

/** `names(platType)`: '' for others, and until they are there. */
export function usePlatformNames() {
  const { options, load } = useOptions(CompanyApi.getAllPlatform)
  load()
  return (platType: Id) => options.value.find(({ code }) => sameId(code, platType))?.name ?? ''
}
