import { isNative } from './device'
import { standIn } from './stand-in'

/** GCJ-02, as maps in China want it. Rejects when the user refuses or the phone doesn't know. */
export async function currentPosition(): Promise<{ latitude: number, longitude: number }> {
  if (!isNative) {
    if (!standIn.position)
      throw new Error('Location permission refused')
    return { ...standIn.position }
  }
  const [{ Geolocation }, { default: gcoord }] = await Promise.all([import('@capacitor/geolocation'), import('gcoord')])
  const { coords } = await Geolocation.getCurrentPosition()
  const [longitude, latitude] = gcoord.transform([coords.longitude, coords.latitude], gcoord.WGS84, gcoord.GCJ02)
  return { latitude, longitude }
}

export interface Place {
  address: string
  latitude: number
  longitude: number
}

/** There is no map to choose on: it is where the phone is, under the address that the user writes. Undefined when they cancel. */
export async function choosePlace(writeAddress: () => Promise<string | undefined>): Promise<Place | undefined> {
  const position = await currentPosition()
  const address = await writeAddress()
  return address ? { address, ...position } : undefined
}
