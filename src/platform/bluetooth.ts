import { isNative } from './device'
import { standIn } from './stand-in'

/** Whether Android's switch is on; iOS doesn't tell, and asks the user by itself. */
export async function isBluetoothOn(): Promise<boolean> {
  if (!isNative)
    return standIn.bluetooth
  const { Shell } = await import('./shell')
  return (await Shell.isBluetoothOn()).on
}

/** Android counts a search for Bluetooth devices as looking for the phone's place. */
export async function maySearchBluetooth(): Promise<boolean> {
  if (!isNative)
    return standIn.position !== null
  const { Geolocation } = await import('@capacitor/geolocation')
  // Rejects where the phone's location services are off; Android then finds no devices either.
  const permissions = await Geolocation.requestPermissions({ permissions: ['coarseLocation'] }).catch(() => undefined)
  return permissions?.coarseLocation === 'granted'
}
