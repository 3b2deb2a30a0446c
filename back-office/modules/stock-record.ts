/*
 * Replaces a machine's pictures and shows the record of a deleted machine, each within the user's
 * scope.
 */
import type { Operations } from '../operation'
import { machineOf, reaches, rowOf } from '../machines'
import { ok, refuse } from '../reply'

export const store: Operations<'store'> = {
  'PUT /erp/machine/updateImages': (call) => {
    const machine = machineOf(call, call.body.machineId)
    if (!reaches(call.user, 'updateScope', machine))
      refuse('暂无权限修改该机器')
    machine.imageList = call.body.imageList
    return ok()
  },
  'GET /erp/machine/getMachineDelDetail': (call) => {
    const machine = call.own.deletedMachines.get(call.query.machineId)
    // Outside the user's viewScope the record is reported as nonexistent, which doesn't reveal
    // that it is there.
    return reaches(call.user, 'viewScope', machine) ? ok(rowOf(call, machine)) : refuse('记录不存在')
  },
}
