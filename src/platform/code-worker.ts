import { codeOn } from './codes'

/** Wide enough for the thin bars of a label that fills a third of the picture. */
const widest = 960

function read(picture: ImageBitmap) {
  const scale = Math.min(1, widest / picture.width)
  const width = Math.round(picture.width * scale)
  const height = Math.round(picture.height * scale)
  const context = new OffscreenCanvas(width, height).getContext('2d', { willReadFrequently: true })!
  context.drawImage(picture, 0, 0, width, height)
  picture.close()
  const { data } = context.getImageData(0, 0, width, height)
  const grey = Uint8ClampedArray.from({ length: width * height }, (_, at) => (data[at * 4] + 2 * data[at * 4 + 1] + data[at * 4 + 2]) / 4)
  return codeOn(grey, width, height)
}

/** Answers each picture with the text of the Code 128 or QR code on it. */
addEventListener('message', ({ data: picture }: MessageEvent<ImageBitmap>) => postMessage(read(picture)))
