/*
 * Turns a nested price list into the fault groups and faults of tenant 1. Ids come from positions:
 * a group's from its place in groups, a fault's from its place in the flattened list, with
 * faultGroupId tying the two together. The sample repair orders use faults 1 to 7 by number, so a
 * row inserted among those changes what the orders refer to.
 */
import type { StoreTables } from '../table'
import type { FaultGroup, FaultItem } from '@/records/repair-faults'
import type { Id } from '@/records/reply'
import { table } from '../table'

declare module '../table' {
  interface StoreTables {
    faultGroups: Table<Omit<FaultGroup, 'faultItemCount'> & { tenantId: Id }>
    faults: Table<FaultItem & { tenantId: Id }>
  }
}

type Row = [name: string, price: number | null, warrantyDay?: number | null, disclaimers?: string]

/**
 * Three faults a model make 30, with the ids 8 to 37. Prices climb with the position: a screen for
 * P60, at 9, costs 300 + 9 * 60 = 840.
 */
const models = ['iPhone 11', 'iPhone 12', 'iPhone 13', 'iPhone 14', 'iPhone 15', 'iPhone 16', 'Mate 40', 'Mate 50', 'Mate 60', 'P60']

const groups: [name: string, faults: Row[]][] = [
  ['屏幕', [
    ['外屏碎裂', 280, 90, '更换外屏后原有防水性能会下降'],
    ['内屏花屏', 520, 90, '更换后屏幕原彩显示可能失效'],
    ['触摸失灵', 350, 30],
  ]],
  ['电池', [
    ['电池老化', 159, 180, '更换后系统可能提示非原装电池'],
    ['无法充电', 80, 30],
  ]],
  ['主板', [
    ['不开机', null, null, '主板维修有风险，请先自行备份资料'],
    ['进水处理', 200, 0, '进水机不保修'],
  ]],
  // As many as a group may hold.
  ['按机型报价', models.flatMap((model, at): Row[] => [[`${model}换屏`, 300 + at * 60, 90], [`${model}换电池`, 120 + at * 20, 180], [`${model}换后盖`, 150 + at * 30, 30]])
    .map(([name, ...rest]) => [name.replaceAll(' ', ''), ...rest])],
  ['软件', []],
]

/**
 * A warranty left out becomes null, while an explicit 0, as for 进水处理, stays 0.
 */
export const store = (): Partial<StoreTables> => ({
  faultGroups: table('id', groups.map(([groupName], at) => ({ id: at + 1, tenantId: 1, groupName }))),
  faults: table('id', groups
    .flatMap(([, faults], at) => faults.map(([itemName, price, warrantyDay = null, disclaimers = '']) =>
      ({ tenantId: 1, itemName, price, warrantyDay, disclaimers, faultGroupId: at + 1, permanentFlag: 1, expireDay: null })))
    .map((fault, at) => ({ id: at + 1, ...fault }))),
})
