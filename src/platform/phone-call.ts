/*
 * Hands a number to the phone as a `tel:` address, or to `depart` in a browser.
 */
import { isNative } from './device'
import { depart } from './stand-in'

export function dial(number: string) {
  if (isNative)
    location.assign(`tel:${encodeURI(number)}`)
  else
    depart('call', number)
}
