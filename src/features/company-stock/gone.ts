import type { Id } from '@/records/reply'
import { sameId } from '@/utils/common/ids'

/**
 * Whether a search by its own number no longer finds a machine: it was sold, sent or handed on. Of one without a number
 * nobody can tell.
 */
export const isGone = async ({ orderId, machineNo }: { orderId: Id, machineNo?: string | null }, search: (machineNo: string) => Promise<readonly { orderId: Id }[]>) =>
  !!machineNo && !(await search(machineNo)).some(machine => sameId(machine.orderId, orderId))
