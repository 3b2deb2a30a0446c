import { drawSmall, quality } from './photo-drawing'
import { turnedByCamera } from './photo-orientation'

const newCanvas = (width: number, height: number) => new OffscreenCanvas(width, height)

/** Not every web view minds here how the phone was held. */
async function decodesUpright() {
  const canvas = newCanvas(2, 1)
  // Without one there is nothing to encode.
  canvas.getContext('2d')
  const { height } = await createImageBitmap(turnedByCamera(await canvas.convertToBlob({ type: 'image/jpeg' })))
  return height === 2
}

async function compress(photo: Blob, longest: number) {
  if (!await decodesUpright())
    return
  const bitmap = await createImageBitmap(photo)
  return drawSmall(bitmap, bitmap.width, bitmap.height, longest, newCanvas).convertToBlob({ type: 'image/jpeg', quality })
}

/** Answers with a smaller JPEG, or with nothing where it can't make one. */
addEventListener('message', async ({ data: [photo, longest] }: MessageEvent<[Blob, number]>) =>
  postMessage(await compress(photo, longest).catch(() => undefined)))
