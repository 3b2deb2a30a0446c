import type { MediaSaveOptions } from '@capacitor-community/media'
import { isNative, system } from './device'
import { depart, standIn } from './stand-in'

const refusal = (code: string) => Object.assign(new Error(code), { code })

async function pretendToSave(address: string, isVideo: boolean) {
  if (!standIn.album)
    throw refusal('accessDenied')
  const lost = () => {
    throw refusal('downloadError')
  }
  if (isVideo) {
    await fetch(address).catch(lost)
    return depart('album', '视频已存入相册')
  }
  const image = new Image()
  image.src = address
  await image.decode().catch(lost)
  depart('album', '已存入相册', address)
}

/**
 * Puts a picture or video, given as an http(s) or data address, into the phone's album, for which the phone asks the user first.
 * An error's `code` is "accessDenied" when they refuse, "downloadError" or "argumentError" when there is no such picture.
 */
export async function saveToAlbum(address: string, type: 'image' | 'video' = 'image'): Promise<void> {
  const isVideo = type === 'video'
  if (!isNative)
    return pretendToSave(address, isVideo)
  const { Media } = await import('@capacitor-community/media')
  const save = (options: MediaSaveOptions) => isVideo ? Media.saveVideo(options) : Media.savePhoto(options)
  if (system() === 'ios')
    return void await save({ path: address })
  // On Android an app's pictures lie in a folder of its own; it can be made only once.
  const name = 'Zelvo管家'
  await Media.createAlbum({ name }).catch(() => {})
  const { path } = await Media.getAlbumsPath()
  await save({ path: address, albumIdentifier: `${path}/${name}` })
}
