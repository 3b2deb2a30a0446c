import type { CompanyMachine } from '@/records/company-stock'
import type { Id } from '@/records/reply'
import { useAppEvent } from '@/framework'
import { sameId } from '@/utils/common/ids'

declare module '@/framework/events' {
  interface AppEvents {
    /** The user has changed these fields of a machine. */
    machineChanged: [fields: Partial<CompanyMachine> & { orderId: Id }]
  }
}

interface Machines {
  rows: readonly (Partial<CompanyMachine> & { orderId: Id })[]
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
