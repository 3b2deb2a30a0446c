import type { ApiReply, Id } from '@/records/reply'
import { storeRequest } from '../client'

export const coSellingOperations = {
  /** True when one of the machines is sold already, on a platform. */
  getObligationByMachineIds: (machines: { machineIdList: Id[] }) =>
    storeRequest.ask<ApiReply<boolean | null>>('/erp/syncSell/getObligationByMachineIds', machines),
}
