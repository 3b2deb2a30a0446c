import type { Way } from '@/framework'
import type { Id } from '@/records/reply'
import { sameId } from '@/utils/common/ids'

/** Where a machine is looked at: in stock, at its sale, or at its return. */
export function wayToMachine({ machineId, machineStatus, sellType }: { machineId: Id, machineStatus?: Id | null, sellType?: Id | null }): Way {
  if (sameId(machineStatus, 2))
    return ['/pages-store/library/edit-entry-lib/index', { machineId }]
  return [sameId(sellType, 2) ? '/pages-store/statistic/return-detail/index' : '/pages-store/statistic/detail/index', { machineId }]
}
