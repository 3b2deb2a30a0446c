import type { EditionBase } from '../edition-base'
import { choose } from '@/framework'
import { choosePhotos, takePhoto } from '@/platform/camera'
import { compressPhoto } from '@/platform/images'
import { updateAvatar } from './requests'

const sources = [
  { name: '拍照', pick: takePhoto },
  { name: '从相册选择', pick: async () => (await choosePhotos(1))[0] },
]

/** Resolves with what sends the new picture; undefined when the user has taken none. */
export async function pickAvatar(edition: EditionBase) {
  const source = await choose(sources.map(({ name }) => name))
  const picked = source === undefined ? undefined : await sources[source]!.pick()
  return picked && (async () => updateAvatar(edition, await compressPhoto(picked)))
}
