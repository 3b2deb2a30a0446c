import type { Text } from '@/components/machine/texts'
import type { ShownMachine } from '@/features/mini-shop/machine/shown'
import type { MarketplaceMachineDetail, StoreListing } from '@/records/marketplace'
import type { Amount } from '@/records/money'
import type { MachineProperty } from '@/records/stock'
import { withPercent } from '@/components/machine/texts'

/** What own listings and the offers of others have in common. */
type Described = Pick<StoreListing & MarketplaceMachineDetail, 'productName' | 'memory' | 'color' | 'fineness' | 'buyChannel' | 'guarantee' | 'batteryHealth' | 'imeiNoFirst' | 'machineDescribe' | 'source' | 'errList' | 'sucList'>

interface Shown {
  tag: Text
  price: Amount | null
  photos: string[] | null | undefined
  /** Photos of what is wrong. They alone say little of a machine. */
  details?: string[]
  machinePropertyList?: MachineProperty[]
}

/** A machine of the marketplace as its page presents it. */
export function presented(row: Described, { tag, price, photos, details = [], machinePropertyList = [] }: Shown): ShownMachine {
  const pictures = photos?.length ? [...photos, ...details] : []
  const { productName, memory, color, fineness, buyChannel, guarantee, imeiNoFirst, machineDescribe, source, errList, sucList } = row
  return {
    ...{ productName, memory, color, fineness, buyChannel, guarantee, imeiNoFirst, machineDescribe, source, errList, sucList },
    batteryHealth: withPercent(String(row.batteryHealth ?? '')),
    systemVersion: '',
    machinePropertyList,
    tag,
    wholesaleAmount: price ?? '',
    retailAmount: '',
    homeImageUrl: pictures[0] ?? '',
    imageList: pictures.map(url => ({ url, type: 'image' })),
    isReport: false,
  }
}
