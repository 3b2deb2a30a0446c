import type { Text } from '@/components/machine/texts'
import type { ShownMachine } from '@/features/mini-shop/machine/shown'
import type { MarketplaceMachineDetail, StoreListing } from '@/records/marketplace'
import type { Amount } from '@/records/money'
import type { MachineProperty } from '@/records/stock'
import { healthPercent } from '@/components/machine/texts'

/** What own listings and the offers of others have in common. */
type Described = Pick<StoreListing & MarketplaceMachineDetail, 'productName' | 'memory' | 'color' | 'fineness' | 'buyChannel' | 'guarantee' | 'batteryHealth' | 'imeiNoFirst' | 'machineDescribe' | 'source' | 'errList' | 'sucList'>

/** Of pictures; some may be empty. */
type Addresses = readonly (string | null | undefined)[] | null | undefined
export const picturesIn = (addresses: Addresses) => (addresses ?? []).filter(address => !!address) as string[]

interface Shown {
  tag: Text
  price: Amount | null | undefined
  photos: Addresses
  /** Of what is wrong. They alone say little of a machine. */
  details?: Addresses
  machinePropertyList?: MachineProperty[] | null
}

/** A machine of the marketplace as its page presents it. */
export function presented(row: Described, { tag, price, photos, details, machinePropertyList }: Shown): ShownMachine {
  const pictures = picturesIn(photos).length ? picturesIn([...photos!, ...details ?? []]) : []
  const { memory, color, fineness, buyChannel, guarantee, imeiNoFirst, machineDescribe, source, errList, sucList } = row
  return {
    ...{ memory, color, fineness, buyChannel, guarantee, imeiNoFirst, machineDescribe, source, errList, sucList },
    productName: row.productName || '--',
    batteryHealth: healthPercent(String(row.batteryHealth ?? '')),
    machinePropertyList,
    tag,
    wholesaleAmount: price,
    homeImageUrl: pictures[0],
    imageList: pictures.map(url => ({ url })),
  }
}
