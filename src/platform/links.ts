import type { Place } from './location'
import { isNative, system } from './device'
import { depart } from './stand-in'

const web = ['http:', 'https:']

function hasScheme(text: string, schemes: string[]) {
  try {
    return schemes.includes(new URL(text).protocol)
  }
  catch {
    return false
  }
}

export const isWebAddress = (text: string) => hasScheme(text, web)

/** Addresses come from outside: any other would let them start what they like on the phone. */
async function handToSystem(address: string, schemes: string[]) {
  if (!hasScheme(address, schemes))
    throw new Error(`Not a web address: ${address}`)
  if (isNative)
    // The native shell hands every address but the app's own to the system.
    location.assign(address)
  else
    depart('link', address)
}

/** Opens the system's browser. */
export const openLink = (address: string) => handToSystem(address, web)

/** Shows a document, which can be shared from there. */
export async function openDocument(address: string) {
  if (!isNative || !isWebAddress(address))
    return openLink(address)
  const { FileViewer } = await import('@capacitor/file-viewer')
  await FileViewer.openDocumentFromUrl({ url: address })
}

/** Opens a page of Apple's store. */
export const openStorePage = (address: string) => handToSystem(address, [...web, 'itms-apps:'])

/** Brings WeChat to the front. */
export const openWechat = () => handToSystem('weixin://', ['weixin:'])

/** Shows a place in the phone's own map app. */
export function openMap({ address, latitude, longitude }: Place) {
  const position = `${latitude},${longitude}`
  const name = encodeURIComponent(address)
  return system() === 'ios'
    ? handToSystem(`maps://?ll=${position}&q=${name}&z=18`, ['maps:'])
    : handToSystem(`geo:${position}?z=18&q=${position}(${name})`, ['geo:'])
}
