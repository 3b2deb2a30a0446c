import { cancelled } from './cancelled'
import { isNative } from './device'

const plugin = () => import('@capacitor/camera')

/** A browser's own file dialog; phones open their camera when `capture` asks for it. */
function pickFiles(options: { capture?: string, multiple?: boolean }): Promise<string[]> {
  const input = Object.assign(document.createElement('input'), { type: 'file', accept: 'image/*', hidden: true }, options)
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
    return (await pickFiles({ capture: 'environment' }))[0]
  const { Camera, CameraErrorCode } = await plugin()
  const photo = await Camera.takePhoto({ quality: 80 }).catch(cancelled(CameraErrorCode.TakePhotoCancelled))
  return photo?.webPath
}

/** At most `count` photos of the album, as addresses that `<img>` and `fetch` can read; none when the user cancels. */
export async function choosePhotos(count: number): Promise<string[]> {
  const multiple = count > 1
  if (!isNative)
    return (await pickFiles({ multiple })).slice(0, count)
  const { Camera, CameraErrorCode, MediaTypeSelection } = await plugin()
  const choice = await Camera
    .chooseFromGallery({ mediaType: MediaTypeSelection.Photo, allowMultipleSelection: multiple, limit: count, quality: 80 })
    .catch(cancelled(CameraErrorCode.ChooseMediaCancelled))
  // Older Android phones have a dialog without a limit.
  return (choice?.results ?? []).flatMap(({ webPath }) => webPath ?? []).slice(0, count)
}
