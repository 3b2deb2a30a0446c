import type { PagedReply, PageQuery } from '@/records/reply'
import type { WorkbenchMachineRow } from '@/records/workbench'
import { listDistributableMachines, listMachinesToAccept, searchArrivalMachines, searchDistributableMachines } from '../requests'

/** What a keeper does, each in two ways. */
export const tabs = [
  { state: 1, name: '待收货', ways: ['物流单号收货', '扫码精准收货'] },
  { state: 2, name: '待分货', ways: ['扫码分货', '待分货列表'] },
  { state: 3, name: '待接收', ways: ['扫码接收', '待接收列表'] },
] as const

export type KeeperWay = typeof tabs[number]['ways'][number]

/** Machines gathered by their numbers, each request with names of its own for them. */
export interface Gathering {
  numbers: { name: string, field: string }[]
  search: (number: object) => Promise<PagedReply<WorkbenchMachineRow>>
  /** Tells a repeat. */
  keyOf: (machine: WorkbenchMachineRow) => unknown
  /** Their number stands above them alone, not at the bottom, too. */
  uncounted?: boolean
  /** It stands at the bottom alone. */
  countedBelow?: boolean
}

const numbersAs = (imei: string, machineNo: string) => [
  { name: 'IMEI', field: imei, machines: true },
  { name: '机器编号', field: machineNo },
  { name: '平台采购编号', field: 'purchaseMachineNo' },
]

const byImei = ({ imeiNoFirst, orderId }: WorkbenchMachineRow) => imeiNoFirst || orderId

export const gatherings: Partial<Record<KeeperWay, Gathering>> = {
  扫码精准收货: { numbers: numbersAs('imeiNoFirst', 'machineNoLike'), search: searchArrivalMachines, keyOf: byImei, uncounted: true },
  扫码分货: { numbers: numbersAs('imeiNo', 'machineNo'), search: searchDistributableMachines, keyOf: byImei },
  扫码接收: {
    numbers: numbersAs('imeiNoFirst', 'machineNo'),
    search: number => listMachinesToAccept(number, { pageNum: 1, pageSize: 99 }),
    keyOf: ({ orderId }) => orderId,
    countedBelow: true,
  },
}

/** Machines to be ticked in a list. */
export const lists: Partial<Record<KeeperWay, (page: PageQuery) => Promise<PagedReply<WorkbenchMachineRow>>>> = {
  待分货列表: listDistributableMachines,
  待接收列表: page => listMachinesToAccept({}, page),
}

/** What goes where a machine goes, itself first. */
export const withAttached = (machine: WorkbenchMachineRow): WorkbenchMachineRow[] => [machine, ...(machine.orderMachines ?? []).flatMap(withAttached)]
