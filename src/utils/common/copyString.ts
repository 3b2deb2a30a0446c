import type { Id } from '@/records/reply'
import { toast } from '@/framework'
import { writeClipboard } from '@/platform/clipboard'

/** `short` leaves the text out of the toast, or names what it is. Answers whether it was copied. */
export async function copyString(text: Id | null | undefined, short: boolean | string = false): Promise<boolean> {
  if (!text) {
    console.error('缺少复制所需的字符')
    return false
  }
  try {
    await writeClipboard(String(text))
    toast(short ? `${short === true ? '' : short}复制成功` : `复制成功：${text}`)
    return true
  }
  catch (error) {
    console.error('Not copied:', error)
    toast('复制失败')
    return false
  }
}
