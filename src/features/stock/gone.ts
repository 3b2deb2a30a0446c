import type { Id } from '@/records/reply'
import { RequestFailure } from '@/service/failure'
import { StoreApi } from '@/service/store-request'
import { sameId } from '@/utils/common/ids'

/** A deleted machine has no record. Whatever else goes wrong says nothing of it. */
export const hasNoRecord = (error: unknown) =>
  error instanceof RequestFailure && (error.empty || (error.refused && !error.forbidden))

async function isGone(machineId: Id) {
  try {
    const { data: { machineStatus } } = await StoreApi.getMachineById(machineId)
    // A record that doesn't say where its machine is says nothing of that.
    return !sameId(machineStatus ?? 2, 2)
  }
  catch (error) {
    return hasNoRecord(error)
  }
}

/** Which of these machines have left the stock, because a colleague has sold or deleted them. */
export async function findGone<Machine extends { machineId: Id }>(machines: readonly Machine[]): Promise<Machine[]> {
  const gone = await Promise.all(machines.map(({ machineId }) => isGone(machineId)))
  return machines.filter((_, at) => gone[at])
}
