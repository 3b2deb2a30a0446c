import { isNative } from './device'

export async function writeClipboard(text: string): Promise<void> {
  if (!isNative)
    return navigator.clipboard.writeText(text)
  const { Clipboard } = await import('@capacitor/clipboard')
  await Clipboard.write({ string: text })
}
