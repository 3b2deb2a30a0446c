import { cancelled } from './cancelled'
import { isNative } from './device'

const plugin = () => import('@capacitor/camera')

/** A browser's own file dialog; phones open their camera when `capture` asks for it. */
function pickFiles(options: { accept: 'image/*' | 'video/*', capture?: string, multiple?: boolean }): Promise<string[]> {
  const input = Object.assign(document.createElement('input'), { type: 'file', hidden: true }, options)
  // Outside the page some browsers drop the choice.
  document.body.append(input)
  input.click()
  return new Promise((resolve) => {
    const finish = () => {
      input.remove()
      resolve(Array.from(input.files ?? [], file => URL.createObjectURL(file)))
    }
    input.addEventListener('change', finish)
    input.addEventListener('cancel', finish)
  })
}

/** An address that `<img>` and `fetch` can read; undefined when the user cancels. */
export async function takePhoto(): Promise<string | undefined> {
  if (!isNative)
    return (await pickFiles({ accept: 'image/*', capture: 'environment' }))[0]
  const { Camera, CameraErrorCode } = await plugin()
  const photo = await Camera.takePhoto({ quality: 80 }).catch(cancelled(CameraErrorCode.TakePhotoCancelled))
  return photo?.webPath
}

/** An address that `<video>` and `fetch` can read; undefined when the user cancels. */
export async function recordVideo(): Promise<string | undefined> {
  if (!isNative)
    return (await pickFiles({ accept: 'video/*', capture: 'environment' }))[0]
  const { Camera, CameraErrorCode } = await plugin()
  const video = await Camera.recordVideo({ isPersistent: false }).catch(cancelled(CameraErrorCode.RecordVideoCancelled))
  return video?.webPath
}

async function chooseFromAlbum(kind: 'Photo' | 'Video', count: number): Promise<string[]> {
  const multiple = count > 1
  if (!isNative)
    return (await pickFiles({ accept: kind === 'Photo' ? 'image/*' : 'video/*', multiple })).slice(0, count)
  const { Camera, CameraErrorCode, MediaTypeSelection } = await plugin()
  const choice = await Camera
    .chooseFromGallery({ mediaType: MediaTypeSelection[kind], allowMultipleSelection: multiple, limit: count, quality: 80 })
    .catch(cancelled(CameraErrorCode.ChooseMediaCancelled))
  // Older Android phones have a dialog without a limit.
  return (choice?.results ?? []).flatMap(({ webPath }) => webPath ?? []).slice(0, count)
}

/** At most `count` photos of the album, as addresses that `<img>` and `fetch` can read; none when the user cancels. */
export const choosePhotos = (count: number) => chooseFromAlbum('Photo', count)

/** A video of the album, as an address that `<video>` and `fetch` can read; undefined when the user cancels. */
export const chooseVideo = async (): Promise<string | undefined> => (await chooseFromAlbum('Video', 1))[0]
