import { isNative, system } from './device'
import { depart } from './stand-in'

/** Puts a picture, given as an http(s) or data address, into the phone's album. */
export async function saveToAlbum(picture: string): Promise<void> {
  if (!isNative)
    return depart('album', '已存入相册', picture)
  const { Media } = await import('@capacitor-community/media')
  if (system() === 'ios')
    return void await Media.savePhoto({ path: picture })
  // On Android an app's pictures lie in a folder of its own; it can be made only once.
  const name = 'Zelvo管家'
  await Media.createAlbum({ name }).catch(() => {})
  const { path } = await Media.getAlbumsPath()
  await Media.savePhoto({ path: picture, albumIdentifier: `${path}/${name}` })
}
