/*
 * Reads and writes the clipboard, through the browser's own API or, on a phone, through the
 * plugin.
 */
import { isNative } from './device'

/**
 * Loaded on first use, so a browser never fetches it.
 */
const plugin = () => import('@capacitor/clipboard')

export async function writeClipboard(text: string): Promise<void> {
  if (!isNative)
    return navigator.clipboard.writeText(text)
  const { Clipboard } = await plugin()
  await Clipboard.write({ string: text })
}

/** Rejects when the user doesn't allow it. */
export async function readClipboard(): Promise<string> {
  if (!isNative)
    return navigator.clipboard.readText()
  const { Clipboard } = await plugin()
  return (await Clipboard.read()).value
}
