import { endProgress, showProgress, toast } from '@/framework'
import { saveToAlbum } from '@/platform/album'

/** Only this file is concerned; the next may be there. */
const missing = '下载图片失败'

const reasons: Record<string, string> = {
  accessDenied: '未开启相册权限，请开启后再试',
  downloadError: missing,
  argumentError: missing,
}

const codeOf = (error: unknown) => (error as { code?: string }).code ?? ''

const refusal = (error: unknown) => reasons[codeOf(error)] ?? '图片保存失败'

/** Puts a picture into the album. The user hears whether it is there. */
export async function savePicture(address: string, saved = '保存成功') {
  try {
    await saveToAlbum(address)
    toast(saved)
  }
  catch (error) {
    toast(refusal(error))
  }
}

interface Steps<File> {
  begin?: (at: number) => void
  saved?: (file: File) => void
  /** The user has had enough. */
  stopped: () => boolean
}

/** Puts files into the album, one after another. `told` says what isn't there, and why; it is empty when everything is. */
export async function saveEach<File extends { url: string, type?: 'image' | 'video' }>(files: readonly File[], { begin, saved, stopped }: Steps<File>) {
  let count = 0
  let reason = ''
  let denied = false
  for (const [at, file] of files.entries()) {
    begin?.(at)
    try {
      await saveToAlbum(file.url, file.type)
      count++
      saved?.(file)
    }
    catch (error) {
      reason = refusal(error)
      denied = codeOf(error) === 'accessDenied'
    }
    if (stopped() || (reason && reason !== missing))
      break
  }
  const told = count === files.length ? '' : [reason, count && `已保存${count}/${files.length}张`].filter(Boolean).join('，')
  return { all: count === files.length, told, denied }
}

/** Puts photos into the album. The user hears whether all are there, or how many. */
export async function savePhotos(addresses: string[]) {
  const total = addresses.length
  if (!total)
    return toast('无可保存的照片')

  const progress = showProgress('保存图片中... 请不要关闭页面', total)
  const { all, told } = await saveEach(addresses.map(url => ({ url })), {
    begin: at => progress.at = at + 1,
    stopped: () => progress.stopped,
  })
  endProgress(progress)
  toast(all ? '图片保存成功' : told)
}
