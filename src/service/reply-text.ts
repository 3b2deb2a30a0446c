import type { ApiReply } from '@/records/reply'

/** Either a text, passed over whole, or a number. */
const texts = /"[^"\\]*(?:\\.[^"\\]*)*"/.source
const token = new RegExp(`${texts}|-?\\d+(?:\\.\\d+)?(?:e[+-]?\\d+)?`, 'gi')

/** Whole numbers too long for a JavaScript number (64-bit ids) become texts and so stay exact. */
const keepLongIds = (json: string) => /\d{16}/.test(json)
  ? json.replace(token, part => /^-?\d{16,}$/.test(part) && !Number.isSafeInteger(Number(part)) ? `"${part}"` : part)
  : json

/** What tells no code, such as a gateway's own error, is no reply of the back office: it gives undefined. */
export function parseReply(text: string): ApiReply | undefined {
  try {
    const reply = JSON.parse(keepLongIds(text))
    return typeof reply?.code === 'number' ? reply : undefined
  }
  catch {
    return undefined
  }
}
