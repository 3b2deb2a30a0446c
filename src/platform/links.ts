import { isNative } from './device'
import { depart } from './stand-in'

export function isWebAddress(text: string): boolean {
  try {
    return ['http:', 'https:'].includes(new URL(text).protocol)
  }
  catch {
    return false
  }
}

/** Opens the system's browser. Addresses come from outside: one that isn't http(s) is refused. */
export async function openLink(address: string): Promise<void> {
  if (!isWebAddress(address))
    throw new Error(`Not a web address: ${address}`)
  if (isNative)
    // The native shell hands every address but the app's own to the system.
    location.assign(address)
  else
    depart('link', address)
}
