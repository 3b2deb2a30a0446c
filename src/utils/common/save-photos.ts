import { endProgress, showProgress, toast } from '@/framework'
import { saveToAlbum } from '@/platform/album'

/** Only this photo is concerned; the next may be there. */
const missing = '下载图片失败'

const reasons: Record<string, string> = {
  accessDenied: '未开启相册权限，请开启后再试',
  downloadError: missing,
  argumentError: missing,
}

/** Puts photos into the album, one after another. The user hears whether all are there, or how many. */
export async function savePhotos(addresses: string[]) {
  const total = addresses.length
  if (!total)
    return toast('无可保存的照片')

  const progress = showProgress('保存图片中... 请不要关闭页面', total)
  let saved = 0
  let reason = ''
  for (const [at, address] of addresses.entries()) {
    progress.at = at + 1
    try {
      await saveToAlbum(address)
      saved++
    }
    catch (error) {
      reason = reasons[(error as { code?: string }).code ?? ''] ?? '图片保存失败'
    }
    if (progress.stopped || (reason && reason !== missing))
      break
  }
  endProgress(progress)
  toast(saved === total ? '图片保存成功' : [reason, saved && `已保存${saved}/${total}张`].filter(Boolean).join('，'))
}
