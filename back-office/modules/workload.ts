/*
 * Counts for each person the machines that stand with them at inspection or repair, and lists the
 * machines behind a single figure. Both answers filter `standingWith` through `isBehind`, so a
 * figure and its list follow the same rule. `stages` ties the figures to the status codes that the
 * list is later asked for.
 */
import type { Colleague } from '../company-stock'
import type { Operations } from '../operation'
import type { WorkloadMachine, WorkloadQuery, WorkloadRow } from '@/records/statistics'
import type { WorkRole } from '@/records/workbench'
import { sameId } from '@/utils/common/ids'
import { among } from '../matching'
import { paged } from '../reply'
import { hasRole, standingWith } from '../workbench'

interface Stage {
  role: WorkRole
  /** What the app asks for to see the machines behind each figure. */
  figures: Partial<Record<keyof WorkloadRow, string>>
  /** The states that "0" stands for. */
  total: number[]
}

/**
 * Shared by both stages, so a change here affects inspectors and repairers alike.
 */
const handed = { total: '0', toPurchaseReturn: '710', toSell: '530' }

/** By the state that a machine has while somebody works on it. */
const stages: Record<string, Stage> = {
  560: { role: 'repairer', figures: { ...handed, waitReceive: '540', repairing: '560', toCheck: '510' }, total: [710, 530, 510] },
  520: { role: 'checker', figures: { ...handed, waitReceive: '510', checking: '520', toRepair: '540' }, total: [520, 710, 530, 540] },
}

/**
 * Takes the stage and the question first and returns the filter for the machines. For repairers
 * "0" matches 710, 530 and 510, so machines in 560 are left out, while "560" matches just that
 * state.
 */
const isBehind = ({ total }: Stage, { userId, status }: Pick<WorkloadQuery, 'userId' | 'status'>) => ({ machine, work }: ReturnType<typeof standingWith>[number]) =>
  sameId(work.applyBy, userId) && among(status === '0' ? total : [status], machine.status)

/** Whoever has the role, or had it and left machines behind. */
function workload(call: Colleague, stage: Stage): WorkloadRow[] {
  // Fetched once and then counted for each user. A user with the role but no machines gets a row
  // of zeros.
  const machines = standingWith(call, stage.role)
  return call.own.users
    .filter(({ userId }) => hasRole(call, userId, stage.role) || machines.some(({ work }) => sameId(work.applyBy, userId)))
    .map(({ userId }) => ({
      userId,
      ...Object.fromEntries(Object.entries(stage.figures).map(([figure, status]) => [figure, machines.filter(isBehind(stage, { userId, status })).length])),
    }))
}

function machinesBehind(call: Colleague, query: WorkloadQuery): WorkloadMachine[] {
  // `beforeStatus` picks the stage, and a value other than 560 or 520 gives an empty list.
  const stage = stages[query.beforeStatus]
  return !stage
    ? []
    : standingWith(call, stage.role).filter(isBehind(stage, query)).map(({ machine, work }) => ({
        machineId: machine.orderId,
        machineNo: machine.machineNo,
        status: machine.status,
        productName: machine.productName,
        purchaseChannelName: call.own.channels.find(machine.purchaseChannelId)?.channelName ?? '',
        imei: machine.imeiNoFirst,
        distributorId: work.distributeBy,
        distributorTime: work.distributeTime,
      }))
}

export const company: Operations<'company'> = {
  'GET /erp/repair/getRepairStatisticsInTime/v3': call => paged(workload(call, stages[560])),
  'GET /erp/check/getCheckStatisticsInTime/v3': call => paged(workload(call, stages[520])),
  'GET /erp/store/getInventoryStaticsMachine': call => paged(machinesBehind(call, call.query as unknown as WorkloadQuery), call.query),
}
