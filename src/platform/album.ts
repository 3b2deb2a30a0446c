import { isNative, system } from './device'
import { depart } from './stand-in'

/** Puts a picture, given as an http(s) or data address, into the phone's album. */
export async function saveToAlbum(picture: string): Promise<void> {
  if (!isNative)
    return depart('album', '已存入相册', picture)
  const { Media } = await import('@capacitor-community/media')
  // On Android an app's pictures lie in a folder of its own, made with the first one.
  const albumIdentifier = system() === 'android' ? `${(await Media.getAlbumsPath()).path}/Zelvo管家` : undefined
  await Media.savePhoto({ path: picture, albumIdentifier })
}
