import { toast } from '@/framework'
import { scan } from '@/platform/scanner'

/** What a bar code says; undefined when the user cancels, or holds another kind of code before the camera. */
export async function scanBarcode(): Promise<string | undefined> {
  const read = await scan()
  if (read?.isBarcode)
    return read.text
  if (read)
    toast('请扫描条形码')
}
