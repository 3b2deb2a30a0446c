import type { BitArray, Result } from '@zxing/library'
import { BinaryBitmap, Code128Reader, DecodeHintType, GlobalHistogramBinarizer, HybridBinarizer, NotFoundException, QRCodeReader, RGBLuminanceSource } from '@zxing/library'

/** The library's own loses count when something dark stands before the bars, be it the table under the label. */
class BarReader extends Code128Reader {
  override decodeRow(at: number, row: BitArray, hints?: Map<DecodeHintType, any>): Result {
    const rest = row.clone()
    const size = rest.getSize()
    let dark = rest.getNextSet(0)
    while (dark < size) {
      try {
        return super.decodeRow(at, rest, hints)
      }
      catch {
        // Wipes out what stands before the next light gap, which may be the margin of the bars.
        let gap = 0
        while (dark < size && gap < size / 100) {
          const light = rest.getNextUnset(dark)
          for (let x = dark; x < light; x++)
            rest.flip(x)
          dark = rest.getNextSet(light)
          gap = dark - light
        }
      }
    }
    throw new NotFoundException()
  }
}

const bars = new BarReader()
const squares = new QRCodeReader()
/** Looks for bars all over the picture, not only in its middle. */
const everywhere = new Map([[DecodeHintType.TRY_HARDER, true]])

/** The text of the Code 128 or QR code on a picture, given as the brightness of its pixels. */
export function codeOn(grey: Uint8ClampedArray, width: number, height: number): string | undefined {
  const picture = new RGBLuminanceSource(grey, width, height)
  const looks = [
    () => bars.decode(new BinaryBitmap(new GlobalHistogramBinarizer(picture)), everywhere),
    () => squares.decode(new BinaryBitmap(new HybridBinarizer(picture))),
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
