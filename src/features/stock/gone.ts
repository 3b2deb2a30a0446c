import type { Id } from '@/records/reply'
import { RequestFailure } from '@/service/failure'
import { StoreApi } from '@/service/store-request'

/** A deleted machine has no record. Whatever else goes wrong says nothing of it. */
export const hasNoRecord = (error: unknown) =>
  error instanceof RequestFailure && (error.empty || (error.refused && !error.forbidden))

async function isGone(machineId: Id) {
  try {
    const { data } = await StoreApi.getMachineById(machineId)
    return Number(data.machineStatus) !== 2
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
