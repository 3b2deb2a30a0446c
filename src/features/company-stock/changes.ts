import type { CompanyMachine } from '@/records/company-stock'
import type { Id } from '@/records/reply'
import { emit, useAppEvent } from '@/framework'
import { CompanyApi } from '@/service/company-request'
import { sameId } from '@/utils/common/ids'

declare module '@/framework/events' {
  interface AppEvents {
    /** The user has changed these fields of a machine. */
    machineChanged: [fields: Partial<CompanyMachine> & { orderId: Id }]
  }
}

interface Machines {
  rows: readonly CompanyMachine[]
  /** A reply under way may still tell how it was before. */
  loading?: boolean
  refresh?: () => unknown
}

/** Wherever the user changes a machine, these rows follow. */
export function useMachineChanges(machines: () => Machines | undefined) {
  useAppEvent('machineChanged', (fields) => {
    const { rows, loading, refresh } = machines() ?? { rows: [] }
    Object.assign(rows.find(row => sameId(row.orderId, fields.orderId)) ?? {}, fields)
    if (loading)
      refresh?.()
  })
}

/** A machine has come onto a platform, or is off it: lists that are open follow. Only the back office knows where else it is on sale. */
export async function tellPlatforms(orderId: Id, changes: Partial<CompanyMachine> = {}) {
  const { data: { publishPlatforms } } = await CompanyApi.selectStockDetail(orderId)
  emit('machineChanged', { orderId, publishPlatforms, ...changes })
}
