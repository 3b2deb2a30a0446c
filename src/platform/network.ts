import { isNative } from './device'
import { standIn } from './stand-in'

export async function networkType(): Promise<'wifi' | 'cellular' | 'none' | 'unknown'> {
  if (!isNative)
    return standIn.network
  const { Network } = await import('@capacitor/network')
  const { connectionType } = await Network.getStatus()
  return connectionType
}
