/*
 * Stands at both ends of label printing: connected puts a preview printer into the shared standIn,
 * where the app looks for one, and scan decodes the picture of a printed label back into its text.
 */
import { BarcodeFormat, BinaryBitmap, DecodeHintType, HybridBinarizer, MultiFormatReader, RGBLuminanceSource } from '@zxing/library'
import { createPreviewPrinter } from '#back-office/labels/preview-printer'
import { standIn } from '@/platform/stand-in'

/** A printer beside the phone, switched on. */
export async function connected({ open = true } = {}) {
  const printer = createPreviewPrinter()
  printer.behaviour = 'prints'
  standIn.labelPrinter = printer
  if (open)
    await printer.call('openPrinter', { name: printer.name })
  return printer
}

/** What a scanner reads from a printed label. */
export async function scan(picture: string) {
  const image = new Image()
  image.src = picture
  // Width and height are 0 until the picture has loaded.
  await image.decode()
  const { width, height } = image
  const context = new OffscreenCanvas(width, height).getContext('2d')!
  context.drawImage(image, 0, 0)
  const { data } = context.getImageData(0, 0, width, height)
  // Pixels are four bytes each, so at * 4 is the red one; for black on white it serves as the
  // brightness.
  const grey = Uint8ClampedArray.from({ length: width * height }, (_, at) => data[at * 4]!)
  const hints = new Map<DecodeHintType, unknown>([[DecodeHintType.TRY_HARDER, true], [DecodeHintType.POSSIBLE_FORMATS, [BarcodeFormat.CODE_128, BarcodeFormat.QR_CODE]]])
  return new MultiFormatReader().decode(new BinaryBitmap(new HybridBinarizer(new RGBLuminanceSource(grey, width, height))), hints).getText()
}
