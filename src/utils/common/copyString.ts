import { toast } from '@/framework'
import { writeClipboard } from '@/platform/clipboard'

/** `short` leaves the text out of the toast. */
export async function copyString(text: string | null | undefined, short = false) {
  if (!text)
    return console.error('缺少复制所需的字符')
  try {
    await writeClipboard(text)
    toast(short ? '复制成功' : `复制成功：${text}`)
  }
  catch (error) {
    console.error('Not copied:', error)
    toast('复制失败')
  }
}
