import type { Text } from '@/components/machine/texts'
import type { ShownMachine } from '@/features/mini-shop/machine/shown'
import type { MarketplaceMachineDetail, StoreListing } from '@/records/marketplace'
import type { Amount } from '@/records/money'
import type { MachineProperty } from '@/records/stock'
import { withPercent } from '@/components/machine/texts'

/** What own listings and the offers of others have in common. */
type Described = Pick<StoreListing & MarketplaceMachineDetail, 'productName' | 'memory' | 'color' | 'fineness' | 'buyChannel' | 'guarantee' | 'batteryHealth' | 'imeiNoFirst' | 'machineDescribe' | 'source' | 'errList' | 'sucList'>

/** A machine of the marketplace as its page presents it. */
export function presented(row: Described, { tag, price }: { tag: Text, price: Amount | null }, photos: string[], machinePropertyList: MachineProperty[] = []): ShownMachine {
  const { productName, memory, color, fineness, buyChannel, guarantee, imeiNoFirst, machineDescribe, source, errList, sucList } = row
  return {
    ...{ productName, memory, color, fineness, buyChannel, guarantee, imeiNoFirst, machineDescribe, source, errList, sucList },
    batteryHealth: withPercent(String(row.batteryHealth ?? '')),
    systemVersion: '',
    machinePropertyList,
    tag,
    wholesaleAmount: price ?? '',
    retailAmount: '',
    homeImageUrl: photos[0] ?? '',
    imageList: photos.map(url => ({ url, type: 'image' })),
    isReport: false,
  }
}
