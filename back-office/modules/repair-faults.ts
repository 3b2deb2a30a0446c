/*
 * Maintains the catalogue of repair faults: groups, and the faults in them with price and warranty
 * days. A fault points to its group by `faultGroupId`; the routes check that group on saving and
 * delete the faults together with it.
 */
import type { Operations } from '../operation'
import type { FaultItem } from '@/records/repair-faults'
import { is } from '../matching'
import { given, ok, refuse } from '../reply'

/** Amounts and days arrive as typed; an emptied field is none. */
const numberOf = (typed: FaultItem['price']) => typed === null || typed === '' ? null : Number(typed)

/**
 * A field that wasn't sent becomes null before the conversion, which would otherwise make it NaN.
 * So '80' is stored as 80, '' and a missing value as null, and 0 stays 0.
 */
const toRecord = <Fault extends Partial<FaultItem>>(fault: Fault) =>
  ({ ...fault, price: numberOf(fault.price ?? null), warrantyDay: numberOf(fault.warrantyDay ?? null) })

export const store: Operations<'store'> = {
  'GET /erp/repair/fault/getFaultFirstList': ({ own }) =>
    ok(own.faultGroups.rows.map(group => ({ ...group, faultItemCount: own.faults.filter({ faultGroupId: group.id }).length }))),
  'GET /erp/repair/fault/getFaultItemByFaultFirstId': ({ own, query }) => {
    // The search ignores case, and without a name it matches every fault.
    const { id, faultName = '' } = given(query)
    return ok(own.faults.filter(({ faultGroupId, itemName }) => is(id, faultGroupId) && itemName.toLowerCase().includes(faultName.toLowerCase())))
  },

  'POST /erp/repair/fault/insertFaultFirstData': ({ own, body: { groupName } }) => {
    own.faultGroups.insert({ groupName })
    return ok()
  },
  'POST /erp/repair/fault/updateFaultFirstData': ({ own, body: { id, groupName } }) => {
    own.faultGroups.get(id).groupName = groupName
    return ok()
  },
  'GET /erp/repair/fault/deleteFaultFirstDataAndChild/:id': ({ own, params }) => {
    const { id } = own.faultGroups.get(params.id)
    own.faultGroups.remove(id)
    // Without this the faults would stay behind in a group that no longer exists.
    own.faults.remove({ faultGroupId: id })
    return ok()
  },

  'POST /erp/repair/fault/insertFaultItem': ({ own, body }) => {
    if (!own.faultGroups.some(body.faultGroupId))
      refuse('分类不存在')
    own.faults.insert(toRecord(body))
    return ok()
  },
  'POST /erp/repair/fault/updateFaultItem': ({ own, body }) => {
    // Checked on editing too, since the form can move a fault to another group.
    if (!own.faultGroups.some(body.faultGroupId))
      refuse('分类不存在')
    Object.assign(own.faults.get(body.id), toRecord(body))
    return ok()
  },
  'GET /erp/repair/fault/deleteFaultItem/:id': ({ own, params }) => {
    own.faults.remove(own.faults.get(params.id).id)
    return ok()
  },
}
