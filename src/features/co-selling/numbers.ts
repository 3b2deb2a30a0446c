import type { EditionBase } from '../edition-base'

/** By which of its numbers a machine is found, at its last digits. */
const kinds = [
  { name: 'IMEI', field: 'imei', machines: true, queryType: '1' },
  { name: '机器编号', field: 'machineNo', queryType: '2' },
  { name: '平台采购编号', field: 'purchaseMachineNo', queryType: '3' },
] as const

export type NumberField = typeof kinds[number]['field']

/** A store knows only the IMEI. */
export const numberKinds = ({ name }: EditionBase) =>
  kinds.slice(0, name === 'store' ? 1 : undefined).map(kind => ({ ...kind, placeholder: `请输入${kind.name}（后4位）` }))
