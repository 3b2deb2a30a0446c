import type { MiniShop } from '../shops'
import type { Text } from '@/components/machine/texts'
import type { CompanyShopMachine, SharedMachine } from '@/records/mini-shop-machines'
import type { Amount } from '@/records/money'
import type { CheckResult, QualityReport } from '@/records/quality'
import type { ApiReply, Id, Sparse } from '@/records/reply'
import type { MachineProperties, MachineProperty, StoreMachine } from '@/records/stock'
import { gradeTag, healthPercent } from '@/components/machine/texts'
import { openPrices } from '@/features/company-stock/prices'
import { storeReports, written } from '@/features/quality/reports'
import { CompanyApi } from '@/service/company-request'
import { StoreApi } from '@/service/store-request'
import { machinePropertyLabel } from '@/utils/common/machine-properties'
import { getCompanyReport } from '../requests'

export interface Price {
  name: string
  field: 'wholesaleAmount' | 'retailAmount'
}

/** A machine of either edition, as its page in the shop and a post about it tell of it. */
export interface ShownMachine extends Sparse<MachineProperties> {
  brandName?: string | null
  productName: string
  /** Before the name. */
  tag: Text
  wholesaleAmount?: Amount | null
  retailAmount?: Amount | null
  imeiNoFirst?: string | null
  machinePropertyList?: MachineProperty[] | null
  machineDescribe?: string | null
  /** The main picture. */
  homeImageUrl?: string | null
  imageList: { url: string, type?: 'image' | 'video' }[]
  isReport?: boolean | null
  /** Of the outside platform from which it came, and what its inspection has found. */
  source?: Id | null
  errList?: CheckResult[] | null
  sucList?: CheckResult[] | null
}

/** As the wire has it; a company's pictures are addresses only. */
export const shownMachine = (machine: StoreMachine | SharedMachine | CompanyShopMachine): ShownMachine => ({
  ...machine,
  batteryHealth: healthPercent(machine.batteryHealth ?? ''),
  tag: 'machineType' in machine && machine.machineType ? gradeTag(machine) : machine.fineness,
  imageList: (machine.imageList ?? [])
    .map(entry => typeof entry === 'string' ? { url: entry } : { url: entry.url, type: entry.type ?? undefined })
    .filter(({ url }) => url),
})

interface Tile {
  label: string
  value: Text
}

/** What machines are usually described by. */
const usualTiles = (machine: ShownMachine): Tile[] => [
  { label: '内存容量', value: machine.memory },
  { label: '机身颜色', value: machine.color },
  { label: '购买渠道', value: machine.buyChannel },
  { label: '电池健康', value: machine.batteryHealth },
  { label: '保修时长', value: machine.guarantee },
  { label: 'IMEI', value: machine.imeiNoFirst },
]

/** All that is stored of a machine. Not everybody is told that. */
const allTiles = (machine: ShownMachine): Tile[] => !machine.machinePropertyList
  ? usualTiles(machine)
  : [
      ...machine.machinePropertyList.map(({ propertyKey, propertyValue }) => ({
        label: machinePropertyLabel(propertyKey),
        value: propertyKey === 'batteryHealth' ? healthPercent(propertyValue) : propertyValue,
      })),
      { label: 'IMEI', value: machine.imeiNoFirst },
    ]

/** How much a page tells of a machine. */
export interface Telling {
  tiles: (machine: ShownMachine) => Tile[]
  /** With what the dealer says of it. */
  remark?: boolean
  /** The platforms whose inspection is shown. */
  inspected: number[]
}

export const inFull: Telling = { tiles: allTiles, remark: true, inspected: [2, 6] }
export const inShort: Telling = { tiles: usualTiles, remark: true, inspected: [2] }
export const shortest: Telling = { tiles: usualTiles, inspected: [2] }

interface Source {
  getMachine: (id: Id | undefined) => Promise<ApiReply<StoreMachine | CompanyShopMachine>>
  getReport: (id: Id) => Promise<ApiReply<QualityReport | null>>
  /** Those that the user may see. */
  prices: () => readonly Price[]
  telling: Telling
}

export const peerPrice: Price = { name: '同行价', field: 'wholesaleAmount' }
export const retailPrice: Price = { name: '零售价', field: 'retailAmount' }

/** Where a dealer's own machines come from. */
export const sources: Record<MiniShop['edition']['name'], Source> = {
  store: {
    getMachine: StoreApi.getMachineById,
    getReport: storeReports.getReport,
    prices: () => [peerPrice, retailPrice],
    telling: inFull,
  },
  company: {
    getMachine: CompanyApi.getShopMachineDetail,
    getReport: id => written(getCompanyReport(id)),
    prices: openPrices,
    telling: shortest,
  },
}
