import { BinaryBitmap, Code128Reader, DecodeHintType, GlobalHistogramBinarizer, HybridBinarizer, QRCodeReader, RGBLuminanceSource } from '@zxing/library'

/** Wide enough for the thin bars of a label that fills a third of the picture. */
const widest = 960

function greyOf(picture: ImageBitmap) {
  const scale = Math.min(1, widest / picture.width)
  const width = Math.round(picture.width * scale)
  const height = Math.round(picture.height * scale)
  const context = new OffscreenCanvas(width, height).getContext('2d', { willReadFrequently: true })!
  context.drawImage(picture, 0, 0, width, height)
  picture.close()
  const { data } = context.getImageData(0, 0, width, height)
  const grey = Uint8ClampedArray.from({ length: width * height }, (_, at) => (data[at * 4] + 2 * data[at * 4 + 1] + data[at * 4 + 2]) / 4)
  return new RGBLuminanceSource(grey, width, height)
}

const bars = new Code128Reader()
const squares = new QRCodeReader()
/** Looks for bars all over the picture, not only in its middle. */
const everywhere = new Map([[DecodeHintType.TRY_HARDER, true]])

function read(picture: ImageBitmap): string | undefined {
  const grey = greyOf(picture)
  const looks = [
    () => bars.decode(new BinaryBitmap(new GlobalHistogramBinarizer(grey)), everywhere),
    () => squares.decode(new BinaryBitmap(new HybridBinarizer(grey))),
  ]
  for (const look of looks) {
    try {
      return look().getText()
    }
    catch {
      // Most pictures show no code, or half of one.
    }
  }
}

/** Answers each picture with the text of the Code 128 or QR code on it. */
addEventListener('message', ({ data: picture }: MessageEvent<ImageBitmap>) => postMessage(read(picture)))
