import { drawSmall, quality, usual } from './photo-drawing'
import { answerOf } from './worker'

/** Beside the screen's own thread, which a large photo would hold up. Undefined where the web view can't. */
const compressBeside = async (photo: Blob, longest: number) =>
  answerOf<Blob | undefined>(new Worker(new URL('./photo-worker.ts', import.meta.url), { type: 'module' }), [photo, longest])

async function compressHere(address: string, longest: number): Promise<Blob> {
  const image = Object.assign(new Image(), { src: address })
  await image.decode()
  const canvas = drawSmall(image, image.naturalWidth, image.naturalHeight, longest, (width, height) =>
    Object.assign(document.createElement('canvas'), { width, height }))
  return new Promise((resolve, reject) =>
    canvas.toBlob(photo => photo ? resolve(photo) : reject(new Error('Not drawn')), 'image/jpeg', quality))
}

async function compress(address: string, longest: number): Promise<string> {
  try {
    const photo = await (await fetch(address)).blob()
    const small = await compressBeside(photo, longest).catch(() => undefined) ?? await compressHere(address, longest)
    return URL.createObjectURL(small)
  }
  catch (error) {
    // A format that the phone can't draw goes out as it is.
    console.warn('Not compressed:', error)
    return address
  }
}

/** One at a time: a phone's memory can't hold a dozen photos unpacked. */
let last: Promise<unknown> = Promise.resolve()

/**
 * A photo as it is sent, upright and no larger than needed: a JPEG under an address that `<img>` and `fetch` can read.
 * `longest` is the most pixels of a side, for photos whose small print somebody has to read.
 */
export function compressPhoto(address: string, longest = usual): Promise<string> {
  const compressed = last.then(() => compress(address, longest))
  last = compressed
  return compressed
}
