import { isNative } from './device'
import { standIn } from './stand-in'

/** A phone that can't tell may well have one. */
export async function hasNetwork(): Promise<boolean> {
  if (!isNative)
    return standIn.network !== 'none'
  const { Network } = await import('@capacitor/network')
  return Network.getStatus().then(({ connectionType }) => connectionType !== 'none', () => true)
}
