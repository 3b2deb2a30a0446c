import type { MachineRecord } from '../data/stock'
import type { Clerk } from '../machines'
import type { Operations } from '../operation'
import type { MachineSearchItem } from '@/records/stock'
import { reaches, rowOf } from '../machines'
import { ok } from '../reply'
import { soldAs } from '../sold-machines'

/** With its newest sale. */
function found(call: Clerk, machine: MachineRecord): Partial<MachineSearchItem> {
  const row = rowOf(call, machine)
  const [sale] = row.sellVOList
  return sale ? { ...row, ...soldAs(row, sale) } : row
}

export const store: Operations<'store'> = {
  /** In stock or sold; what waits to be booked in isn't the store's yet. A machine that came back has a record for each stay. */
  'GET /erp/store/getMachineListByImei': (call) => {
    const { imei } = call.query
    const records = call.own.machines
      .filter(machine => !!imei && machine.machineStatus !== 1 && machine.imeiNoFirst.includes(imei) && reaches(call.user, 'viewScope', machine))
      .sort((one, other) => other.createTime.localeCompare(one.createTime) || Number(other.machineId) - Number(one.machineId))
    const isNewest = (machine: MachineRecord) => records.find(({ imeiNoFirst }) => imeiNoFirst === machine.imeiNoFirst) === machine
    const rowsOf = (machines: MachineRecord[]) => machines.map(machine => found(call, machine))
    return ok(undefined, { current: rowsOf(records.filter(isNewest)), history: rowsOf(records.filter(machine => !isNewest(machine))) })
  },
}
