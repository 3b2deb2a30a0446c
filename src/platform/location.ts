import { isNative } from './device'
import { standIn } from './stand-in'

export interface Place {
  address: string
  latitude: number
  longitude: number
}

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
