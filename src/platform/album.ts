import { isNative, system } from './device'
import { depart, standIn } from './stand-in'

const refusal = (code: string) => Object.assign(new Error(code), { code })

async function pretendToSave(picture: string) {
  if (!standIn.album)
    throw refusal('accessDenied')
  const image = new Image()
  image.src = picture
  await image.decode().catch(() => {
    throw refusal('downloadError')
  })
  depart('album', '已存入相册', picture)
}

/**
 * Puts a picture, given as an http(s) or data address, into the phone's album, for which the phone asks the user first.
 * An error's `code` is "accessDenied" when they refuse, "downloadError" or "argumentError" when there is no such picture.
 */
export async function saveToAlbum(picture: string): Promise<void> {
  if (!isNative)
    return pretendToSave(picture)
  const { Media } = await import('@capacitor-community/media')
  if (system() === 'ios')
    return void await Media.savePhoto({ path: picture })
  // On Android an app's pictures lie in a folder of its own; it can be made only once.
  const name = 'Zelvo管家'
  await Media.createAlbum({ name }).catch(() => {})
  const { path } = await Media.getAlbumsPath()
  await Media.savePhoto({ path: picture, albumIdentifier: `${path}/${name}` })
}
